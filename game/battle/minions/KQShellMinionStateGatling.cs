/// <summary>A salvo of grenades: the first place is marked, and from there they creep after the nearest enemy.</summary>
public class KQShellMinionStateGatling(KQShellMinionBadassGatlingElite gunner)
    : KQShellStateAction(nameof(KQShellMinionStateGatling), Longest, gunner, () => { })
{
    /// <summary>Seconds: of the whole state at most, of the spin-up, of fire at most, and of lowering the gun.</summary>
    const float Longest = 10, SpinUp = 1.2f, Fire = 8, Lowering = 2;

    /// <summary>Metres: where the grenades come down, how far to the sides, how wide they burst; and where when the enemy stands behind.</summary>
    const float Nearest = 6, Farthest = 7, Aside = 2, Burst = 1, WhenBehind = 12;

    /// <summary>How much of the way to the enemy the aim goes from shot to shot.</summary>
    const float Creeping = .5f;

    /// <summary>Metres below its middle at which the gunner aims.</summary>
    const float AimBelow = 1;

    IEnumerator? _routine;

    public override void enter(KQShell shell)
    {
        base.enter(shell);
        gunner.rootMethod = KQShell.RootMethod.PathFinding;
        MivolAlarm.Replace(ref _routine, fire());
    }

    public override void exit(KQShell shell)
    {
        base.exit(shell);
        MivolAlarm.Cancel(_routine);
        _routine = null;
        gunner.ExitShoot();
    }

    Routine Wait(float seconds) => MivolAlarm.WaitForLocalTimeScale(seconds, gunner.GetTimeSpeed);

    IEnumerator fire()
    {
        var weapon = gunner.mAttack("EliteBadassGatling")!;
        gunner.ShootEntry();
        var aim = TargetPosition(KQObserver.Calculate(gunner.Position, gunner.Team.enemy).nearest ?? gunner.Position);
        gunner.Warn(aim, Burst);
        yield return Wait(SpinUp);
        EventLog.Write($"{gunner.data.id}#{gunner.Object.LifeNumber} shoots {weapon.id} after {SpinUp / Clock.Step:0} ticks");
        for (var shot = KQShellMinionBadassGatling.SilentShots; shot < Fire / weapon.cooldown; shot++)
        {
            gunner.rootMethod = KQShell.RootMethod.PathFinding;
            if (!gunner.HoldsFire(aim)) gunner.Lob(aim, weapon, Burst);
            gunner.KeepDistance(autoFacing: false);
            yield return Wait(weapon.cooldown);
            aim = TargetPosition(aim);
        }
        gunner.skeletonAnimation.Set(1, "upper_Finish_EquipHMG", false);
        yield return Wait(Lowering);
        gunner.state = gunner.StateIdle;
    }

    /// <summary>Halfway from the last aim to the nearest enemy, as far as the gun can be pointed.</summary>
    public Vector3 TargetPosition(Vector3 last)
    {
        var at = gunner.Position;
        var enemy = KQObserver.Calculate(at, gunner.Team.enemy).nearest ?? last;
        var way = Vector3.Lerp(last, enemy, Creeping) - at;
        way.Z = Math.Clamp(way.Z, -Aside, Aside);
        var place = at + way.Unit() * Math.Clamp(way.Length(), Nearest, Farthest);
        if (way.X * gunner.faceInFloat < 0) place = at + new Vector3(gunner.faceInFloat * WhenBehind, 0, 0);
        return place with { Y = at.Y - AimBelow };
    }
}
