/// <summary>Wakes when the hero comes near, and lets its dead out until it is smashed or empty.</summary>
public class JuskTomb : JuskItemOnHurt
{
    public const float playHurtDelay = 1.2f;                        // seconds

    public JuskTombTriggerReport? triggerReporter;
    bool bEnd;

    /// <summary>
    /// Replaces the base count, which breaks at 0: here the tomb breaks below 0. From _HP 4, four
    /// hits leave 3, 2, 1 and 0 and only shake it; the fifth leaves -1 and smashes it. Hits count
    /// only once it has woken and while nothing is playing.
    /// </summary>
    public override void onHurt(object? sender, KQAttackReceiver.AttackReceiverArgs args)
    {
        if (bEnd || _Anim!.Enabled || triggerReporter is not { isPlayingAnim: false, bShowed: true }) return;
        _HP--;
        if (_HP >= 0)
        {
            MivolAlarm.Coroutine(playHurt());
            return;
        }
        bEnd = true;
        _attackReciver!.onHurt -= onHurt;
        MivolAlarm.Coroutine(playOff());
    }

    public override IEnumerator playHurt()
    {
        // Held for the whole shake, so that spawnZombie, if it ends meanwhile, leaves the closing
        // to this routine through bTryEndSpawn.
        triggerReporter!.isPlayingAnim = true;
        yield return MivolAlarm.Coroutine(Shake("TombOnHurt", playHurtDelay));
        triggerReporter.isPlayingAnim = false;
        if (!triggerReporter.bTryEndSpawn) yield break;
        triggerReporter.isPlayingAnim = true;                       // it closes for good
        // The animator stays enabled and isPlayingAnim stays true, so onHurt refuses further hits.
        Play(_Anim!, "TombOff");
    }

    public IEnumerator playOff()
    {
        // Tells spawnZombie to stop before its next light.
        triggerReporter!.bDestroied = true;
        MivolAlarm.Coroutine(triggerReporter.ExplodeTomb());
        yield return new WaitSeconds(.1f);
    }
}

public class JuskTombTriggerReport : Component
{
    /// <summary>Seconds: of waking, until the first light, between a zombie and the next light, of the light, until the end, until the wreck.</summary>
    const float Waking = .5f, UntilFirst = 1.5f, BetweenZombies = 3, Light = .5f, UntilEnd = 1.5f, UntilWreck = .2f;

    /// <summary>
    /// Shared with JuskTomb: it reads the first two to decide whether a hit counts, sets bDestroied
    /// to stop the rising, and reads bTryEndSpawn after a shake.
    /// </summary>
    public bool isPlayingAnim, bShowed, bDestroied, bTryEndSpawn;

    [SceneSet] public Animator? animBack, animFront;

    /// <summary>Who lies in it, in the order in which they rise.</summary>
    [SceneSet] public List<KQShellMinion> enemy = [];
    [SceneSet] public SceneObject? DestroyedTombObject;
    [SceneSet] public Collider? AttackReceiveColliedr, TriggerColliedr;
    [SceneSet] public SceneObject? ghostFire1, ghostFire2;
    bool exploded;

    protected override void OnTriggerEnter(Collider other)
    {
        if (bShowed || Hub.BattleManager?.MyHero is not { } hero || hero.trigger != other) return;
        // Set before the routines start: bShowed lets the tomb wake only once, and isPlayingAnim
        // keeps hits out until notPlayingAnim clears it.
        isPlayingAnim = bShowed = true;
        Play(animBack, "TombOn");
        StartRoutine(notPlayingAnim());
        StartRoutine(spawnZombie());
    }

    static void Play(Animator? animator, string animation)
    {
        if (animator == null) return;
        animator.Enabled = true;
        animator.Play(animation);
    }

    static void Rest(Animator? animator)
    {
        animator?.Enabled = false;
    }

    public IEnumerator notPlayingAnim()
    {
        yield return new WaitSeconds(Waking);
        isPlayingAnim = false;
        Rest(animBack);
    }

    /// <summary>Nobody rises while somebody talks, nor when the mission is decided.</summary>
    static bool Rests => Hub.BattleManager is { FightGoesOn: false };

    /// <summary>
    /// Without pauses, three zombies rise at about 2, 5.5 and 9 seconds (1.5 + .5, then 3 + .5
    /// each), and the end comes at about 10.5.
    /// </summary>
    public IEnumerator spawnZombie()
    {
        for (var i = 0; i < enemy.Count; i++)
        {
            yield return new WaitSeconds(i == 0 ? UntilFirst : BetweenZombies);
            Rest(animFront);
            // Checked once a round, before the light: a zombie whose light is already on still
            // rises.
            if (bDestroied) yield break;
            while (Rests) yield return null;
            Play(animFront, "TombLight");
            yield return new WaitSeconds(Light);
            while (Rests) yield return null;
            enemy[i].Object.SetActive(true);
            enemy[i].initialize(Hub.BattleManager!.teamEnemy, appear: true);
            enemy[i].state = enemy[i].StateIdle;
        }
        yield return new WaitSeconds(UntilEnd);
        // In the middle of a shake the end is only noted, and playHurt closes the tomb when the
        // shake is over.
        if (isPlayingAnim) bTryEndSpawn = true;
        else StartRoutine(ExplodeTomb());
    }

    public IEnumerator ExplodeTomb()
    {
        // Both a smashed tomb and an empty one come here, and one can follow the other, so only
        // the first call does anything.
        if (exploded) yield break;
        exploded = true;
        ghostFire1?.SetActive(false);
        ghostFire2?.SetActive(false);
        KQPool.spawnFx("ExplodeGroundFatZombie", (animBack?.Transform ?? Transform).Position);
        Hub.BattleManager?.ShakeCamera(Brivor.CameraShakingPatern.ManholeSpawn);
        animBack?.Object.SetActive(false);
        yield return new WaitSeconds(UntilWreck);
        DestroyedTombObject?.SetActive(true);
        // The wreck takes no more hits, and its trigger is switched off too.
        AttackReceiveColliedr?.Enabled = false;
        TriggerColliedr?.Enabled = false;
    }
}
