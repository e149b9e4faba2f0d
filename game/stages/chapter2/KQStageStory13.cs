/// <summary>Mission 2-3: the hero disturbs a dance.</summary>
public class KQStageStory13 : KQStageManager
{
    /// <summary>Seconds between two troops, and until the second half of a wave.</summary>
    const float Beat = .5f, Breather = 4;
    /// <summary>
    /// The cut to the dancers in watchElite doesn't pass this rate and takes the default of
    /// watchAndFollow.
    /// </summary>
    const float CameraRate = .15f;

    /// <summary>Seconds of the great number, which ends when the last of them has shown his steps.</summary>
    const float Dancing = 8.3f;

    /// <summary>Seconds for which others dance on whom the hero disturbs.</summary>
    const float Interrupted = 7;
    const string Steps = "whole_Skill_disco";

    /// <summary>Metres from the hero to the middle of the floor.</summary>
    const float BeforeHero = 2.5f;

    // The dance
    [SceneSet] public SceneObject? _eliteDrama;
    [SceneSet] public Transform? _watchPoint;
    /// <summary>
    /// chobbyDance needs at least one of the first and two of the second; LookOver and section01 go
    /// through both arrays whole.
    /// </summary>
    [SceneSet] public Skeleton[] _eliteChobbys = [], _DidaDaZezs = [];

    /// <summary>They look on, and fight for the dancers.</summary>
    [SceneSet] public KQShellMinion[] TBB = [];

    /// <summary>For the great number: the floor with the places on it, the mirror ball with its lights, and the song.</summary>
    [SceneSet] public Transform? _floor;
    [SceneSet] public SceneObject? _disco;
    [SceneSet] public AudioSource? _song;

    [SceneSet] public SceneObject? _camGuard1, _camGuard2, _camGuard3;
    [SceneSet] public MivolHVSConditionCollider? _trigger1, _trigger2, _trigger3;
    [SceneSet] public Transform? _posA, _posB, _posC, _posD, _posE, _posF, _posG, _posH, _posI, _posJ, _posK, _posL, _posM,
        _posN, _posO, _posP, _posQ, _posR, _posS, _posT, _posU, _posV, _posW, _posX, _posY, _posZ,
        _pos2A, _pos2B, _pos2C, _pos2D, _pos2E, _pos2F, _pos2G, _pos2H, _pos2I, _pos2J, _pos2K, _pos2M, _pos2N, _pos2O;

    /// <summary>
    /// Shared by the talk and the dance, which run side by side. It starts true and is only ever
    /// set to false in this class, so the dance can't be started again on the same stage.
    /// </summary>
    bool bDance = true;

    // ---- The dance

    public override IEnumerator sectionInitial()
    {
        Hub.StageId = KQModel.Stage.story_2_0013;
        _camGuard1!.SetActive(true);
        BattleManager.StoryMode();
        // The section doesn't wait for the intro. The way to the fight leads through
        // dialogueIntro, watchElite and afterDialogue, which calls goToSection(1); chobbyDance
        // runs beside it and leads nowhere.
        MivolAlarm.Coroutine(dialogueIntro());
        yield return new WaitSeconds(1);
    }

    public virtual IEnumerator dialogueIntro()
    {
        LookAtHero();
        yield return new WaitSeconds(4.8f);
        MyHero!.Talk("...");
        _eliteDrama!.SetActive(true);
        yield return new WaitSeconds(1.5f);
        // Both start together, as the dance must go on while the camera moves and the talk begins.
        MivolAlarm.Coroutine(watchElite());
        MivolAlarm.Coroutine(chobbyDance());
    }

    public IEnumerator watchElite()
    {
        BattleManager.watchAndFollow(_watchPoint!);
        yield return new WaitSeconds(1);
        // Arranged before Say, so that LookOver is in place when the line it belongs to comes up.
        WithLine(beforeLast: 0, LookOver);
        Say("2_3_1", afterDialogue());
    }

    public IEnumerator chobbyDance()
    {
        // One leads and the first two others follow. The range throws if there are fewer than two.
        var (star, chorus) = (_eliteChobbys[0], _DidaDaZezs[..2]);
        chorus[0].FlipX = true;
        yield return new WaitSeconds(1.168f);
        star.FlipX = true;
        (float After, Action Step)[] steps =
        [
            (1.334f, () => { foreach (var dancer in (Skeleton[])[star, .. chorus]) dancer.FlipX = !dancer.FlipX; }),
            (1.334f, () => star.Set(0, "whole_Kickballs_EquipNothing", true)),
            (1.334f, () => Play(chorus, "whole_Kickballs_dresser", false)),
            (4.733f, () => Play(chorus, "whole_Idle_dresser", false)),
        ];
        // Each wait counts from the step before. From the start of the dance, the star turns at
        // 1.168 s and the steps fall at about 2.5, 3.84, 5.17 and 9.9 s.
        foreach (var (after, step) in steps)
        {
            if (!bDance) yield break;
            yield return new WaitSeconds(after);
            // Asked again after the wait, because LookOver may have come meanwhile. If it comes at
            // 4.5 s, the step due at 5.17 is dropped and the next round leaves the loop. Without
            // this check the chorus would start to kick again after being told to stand idle.
            if (bDance) step();
        }
        bDance = false;
    }

    /// <summary>All of a sudden nobody dances, and the hero is the only one who doesn't stand still.</summary>
    void LookOver()
    {
        // Cleared before the dancers are set to idle, so that the waiting dance doesn't overwrite
        // them with its next step.
        bDance = false;
        foreach (var dancer in (Skeleton[])[.. _eliteChobbys, .. _DidaDaZezs])
        {
            dancer.FlipX = true;
            dancer.Set(0, "whole_Idle", true);
        }
    }

    public virtual IEnumerator afterDialogue()
    {
        yield return new WaitSeconds(.2f);
        BattleManager.ControlMode();
        // The guests are switched on first and then initialized as enemies, while the dancers are
        // still to be seen; section01 takes those away.
        foreach (var guest in TBB)
        {
            guest.Object.SetActive(true);
            guest.initialize(BattleManager.teamEnemy, appear: true);
        }
        bDance = false;
        BattleManager.UIStart();
        goToSection(1);
    }

    // ---- The first stretch

    public override IEnumerator section01()
    {
        // The smoke rises where the dancers stand, just before they are hidden, and covers their
        // going.
        foreach (var dancer in (Skeleton[])[.. _eliteChobbys, .. _DidaDaZezs]) KQPool.spawnFx("FX_BirthSmoke_S", dancer.Transform.Position);
        _eliteDrama!.SetActive(false);
        yield return new WaitSeconds(1);
        Arrow(2);
        WhenHeroComes(_trigger1!, () => goToSection(2));
    }

    public override IEnumerator section02()
    {
        HideArrow(2);
        // Called before the release, so that it is in force when the three appear; section05 keeps
        // the same order.
        Busy(Steps, Interrupted);
        ReleaseTogether(_posA, _posB, _posC);
        ClearToNextSection();
        // There is no other yield in this method, and without one it wouldn't compile as an
        // iterator.
        yield break;
    }

    public override IEnumerator section03()
    {
        _JuskUtility.ShowQuestText(false, "");
        Arrow(.5f, until: 3);
        foreach (var pause in ReleaseInTurn(Beat, _posD, _posE, _posF, _posG, _posH, _posI)) yield return pause;
        yield return new WaitSeconds(Breather);
        // The same six places once more, after the breather of 4 s: twelve troops in this wave.
        foreach (var pause in ReleaseInTurn(Beat, _posD, _posE, _posF, _posG, _posH, _posI)) yield return pause;
        ClearToNextSection();
    }

    public override IEnumerator section04()
    {
        Arrow(.5f, until: 3);
        yield return new WaitSeconds(1);
        WhenHeroComes(_trigger2!, _camGuard1!, _camGuard2!, section: 5);
    }

    // ---- The second

    public override IEnumerator section05() => Assault(
        Then(() => Busy(Steps, Interrupted)),
        ReleaseInTurn(Beat, _posJ, _posK, _posL, _posM, _posN, _posO), Pause(Breather), ReleaseInTurn(Beat, _posP, _posQ, _posR, _posM, _posN, _posO));

    public override IEnumerator section06() => Assault(ReleaseInTurn(Beat, _posJ, _posK, _posL, _posM, _posN, _posO));

    /// <summary>The great number: they come one by one to dance under the mirror ball, and fight when the music stops.</summary>
    public override IEnumerator section07() => Assault(
        Then(() => StartRoutine(GreatNumber())),
        ReleaseInTurn(Beat, _posS, _posT, _posU, _posV, _posW, _posX, _posY, _posZ, _pos2A, _pos2B, _pos2C, _pos2D, _pos2E, _pos2F));

    /// <summary>Everybody who comes dances under the mirror ball, and fights when the music stops.</summary>
    IEnumerator GreatNumber()
    {
        // The floor carries the places, so it is moved before the music starts, and the dancers
        // come in front of the hero wherever he stands.
        BringBeforeHero(_floor!, BeforeHero);
        // Busy is handed over as an action, so Disco decides when its 8.3 s begin. The fourteenth
        // troop comes about 6.5 s after the first, which leaves nearly 2 s for his steps; more
        // troops or a longer Beat need a longer Dancing.
        yield return StartRoutine(Disco(_disco!, _song!, () => Busy(Steps, Dancing)));
    }

    public override IEnumerator section08()
    {
        Arrow(.5f);
        yield return new WaitSeconds(1);
        WhenHeroComes(_trigger3!, _camGuard2!, _camGuard3!, section: 9);
    }

    // ---- The third

    public override IEnumerator section09()
    {
        LastFight();
        HideArrow(1);
        yield return new WaitSeconds(3);
        BattleManager.StoryMode();
        BattleManager.watchAndFollow(_pos2G!, CameraRate);
        BattleManager.uiBossIncoming();
        // Four come at one stroke while the camera is on _pos2G. It stays there for .833 + 1 s,
        // and the StoryMode between them must come before control is given back.
        ReleaseTogether(_pos2G, _pos2H, _pos2I, _pos2J);
        yield return new WaitSeconds(.833f);
        BattleManager.StoryMode();                                  // for those who have come meanwhile
        yield return new WaitSeconds(1);
        BattleManager.watchAndFollow(MyHero!.DisplayTransform, CameraRate);
        BattleManager.ControlMode();
        yield return new WaitSeconds(4);
        foreach (var pause in ReleaseInTurn(Beat, _pos2K, _pos2M, _pos2N, _pos2O)) yield return pause;
        yield return new WaitSeconds(Breather);
        // Places of the second stretch serve again for the last three.
        foreach (var pause in ReleaseInTurn(Beat, _posK, _posM, _posO)) yield return pause;
        ClearToNextSection();
    }

    /// <summary>
    /// Follows when section09 is cleared. Whoever is left is killed before the story mode, and
    /// victory comes one second after the start.
    /// </summary>
    public override IEnumerator section10()
    {
        _JuskUtility.killAllEmenies();
        yield return new WaitSeconds(.5f);
        BattleManager.StoryMode();
        yield return new WaitSeconds(.5f);
        BattleManager.victory();
    }

    /// <summary>
    /// Kinds return in separate pairs, so the order has to be kept when a wave is changed.
    /// </summary>
    public override Troop[] troopsCalledOnlyOnce => Singles(
        (Minion.EliteChobby_melee, 1), (Minion.ZombieDidaDaZez, 4), (Minion.ZombieChobby_ranged, 1), (Minion.ZombieDidaDaZez, 9),
        (Minion.ZombieBabe_Katana, 1), (Minion.ZombieDidaDaZez, 1), (Minion.ZombieBabe_Katana, 1), (Minion.ZombieOrvik, 3), (Minion.ZombieOrvik_diddy, 3),
        (Minion.EliteChobby_melee, 1), (Minion.ZombieDidaDaZez, 2), (Minion.EliteDidaDaZez, 3), (Minion.ZombieBadass_gatling, 1), (Minion.ZombieDidaDaZez, 5),
        (Minion.ZombieBadass_melee, 1), (Minion.ZombieDidaDaZez, 3), (Minion.ZombieChobby_ranged, 1), (Minion.ZombieDidaDaZez, 4), (Minion.ZombieOrvik_diddy, 2),
        (Minion.ZombieChobby_melee, 1), (Minion.EliteChobby_melee, 1), (Minion.ZombieDidaDaZez, 24));
}
