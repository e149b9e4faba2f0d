/// <summary>Keeps her distance: a burst from afar, and a flip backwards when somebody comes near.</summary>
public class KQShellMinionBabeRifle : KQShellMinion
{
    /// <summary>Metres from which she flips away; seconds between two flips and bursts, of a flip, of a burst, and between two looks.</summary>
    const float TooNear = 3, FlipPause = 2, BurstPause = 10, FlipTime = .83f, Burst = 5, Look = .5f;
    const float FireSize = .8f;

    SceneObject gunpoint = null!;
    IEnumerator? checkClosing;
    Routine? machinegun;
    List<AudioClip>? AudioClips;

    public override KQModel.Minion DataId => KQModel.Minion.PoliceBabe_rifle;
    public override IEnumerable<AudioClip>? GetPoliceAudioClip() => AudioClips ??= PoliceClips("BabeRifle", KQShellMinionBabeKatanaPolice.Voices);

    public override void awake()
    {
        base.awake();
        gunpoint = MakeGunFire(FireSize);
    }

    public override void afterStateReset()
    {
        base.afterStateReset();
        var rifle = Attack("policeBabeRifle");
        var backflip = new KQShellStateAction("backflip", FlipTime, this, Flip);
        // Both start as null because the parts form a ring: shooting needs them for its watcher,
        // and fire needs shooting. The lambda reads them only when the state begins, by which time
        // both are assigned below.
        KQBehaviourTeam<IKQShellState> away = null!, fire = null!;
        var shooting = new KQShellStateAction(this, () => shoot(rifle, away, fire));
        // Hung on the exit, so the gun also falls silent when something other than the end of
        // shoot breaks the burst off.
        shooting.OnExit += _ => Cease();
        away = new KQShellBehaviourTeam(Team.enemy!, this, TooNear, FlipPause, backflip) { IgnoreProtectee = true };
        fire = new KQShellBehaviourTeamFront(Team.enemy!, this, rifle.distance, BurstPause, shooting) { IgnoreProtectee = true };
        states.AddRange([shooting, backflip]);
        ChaseState.behavioursSet(away, fire);
        PoliceSerif("BabeRifle", KQShellMinionBabeKatanaPolice.Voices);
    }

    void Flip()
    {
        skeletonAnimation.Clear();
        skeletonAnimation.Set(0, "whole_Skill_Backsliding", false);
        // The flip plays once, so the idle pose is queued behind it; otherwise nothing would
        // follow the flip on this track.
        skeletonAnimation.Queue(0, aaMinion.IdleName, true);
    }

    IEnumerator shoot(IKQMAttack rifle, KQBehaviourTeam<IKQShellState> away, KQBehaviourTeam<IKQShellState> fire)
    {
        ActionVoice();
        skeletonAnimation.Set(0, "whole_Aim_EquipRifle", false);
        skeletonAnimation.Queue(0, "whole_ShootLoop_EquipRifle", true);
        // With no such clip the length counts as 0, and she fires without the time to aim.
        var aiming = skeletonAnimation.Find("whole_Aim_EquipRifle")?.Length ?? 0;
        yield return Wait(aiming);
        ShowGunFire(gunpoint);
        EventLog.Write($"{LogName} shoots {rifle.id} after {aiming / Clock.Step:0} ticks");
        machinegun = KQBattle.machineGun(new KQShellOffensive(rifle, this), gunpoint.Transform, this);
        // The watch begins only with the first shot, so nobody coming near cuts the aiming short
        // through it. It ends the state from outside, while this routine still waits out Burst.
        MivolAlarm.Replace(ref checkClosing, Watch(away, fire));
        yield return Wait(Burst);
        state = StateIdle;
    }

    /// <summary>Stops when somebody comes near, or nobody is left in the line of fire.</summary>
    IEnumerator Watch(KQBehaviourTeam<IKQShellState> away, KQBehaviourTeam<IKQShellState> fire)
    {
        while (true)
        {
            yield return new WaitSeconds(Look);
            // Firing goes on only while both hold: she has no cause to flip, and at least one
            // living enemy still passes the check of fire. At a look every .5 seconds, a burst of
            // 5 has room for about ten.
            if (!away.Executable && Team.enemy!.Alives.Any(fire.CheckMemberOkay)) continue;
            state = StateIdle;
            yield break;
        }
    }

    /// <summary>
    /// Both handles are set only once the firing starts, so an exit during the aiming finds them
    /// null. They are emptied here so that the next burst does not meet old ones.
    /// </summary>
    void Cease()
    {
        MivolAlarm.Instance?.StopRoutine(machinegun);
        MivolAlarm.Cancel(checkClosing);
        (machinegun, checkClosing) = (null, null);
        gunpoint.SetActive(false);
    }
}
