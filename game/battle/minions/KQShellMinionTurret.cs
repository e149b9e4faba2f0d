/// <summary>Mr. Hat: stands where it was put, and shoots.</summary>
public class KQShellMinionTurret : KQShellMinionSummoned
{
    /// <summary>Seconds: after which it takes aim anew, between two bangs, and from its end to its last bang.</summary>
    const float AimLasts = 10, Bangs = .1f, Smoking = 2;

    /// <summary>Which number of the talent is the share of its owner's strength.</summary>
    const int Strength = 1;

    /// <summary>
    /// Made in awake. The setter of FaceRight needs it, so nothing may turn the turret earlier.
    /// </summary>
    SceneObject _gunpoint = null!;
    /// <summary>
    /// This and the gun's routine are set by Fire and kept only until Cease.
    /// </summary>
    IEnumerator? shootSound;
    Routine? _machingun;
    KQShellStateAction _stateShoot = null!;

    protected override KQMAbility.Ids Talent => KQMAbility.Ids.CherrySkillTurret;
    protected override int HealthNumber => 2;
    /// <summary>
    /// As this is the shooting state itself, a push while it shoots changes nothing: toControlState
    /// skips a state that is already the answer.
    /// </summary>
    protected override IKQShellState Answer => _stateShoot;
    public override KQModel.Minion DataId => KQModel.Minion.CherryTurret;
    public override IKQShellState? StateIdle => _stateShoot;

    public override bool FaceRight
    {
        get => base.FaceRight;
        set
        {
            base.FaceRight = value;
            _gunpoint.Transform.Rotation = FaceTurn;
        }
    }

    public override void awake()
    {
        base.awake();
        _gunpoint = MakeGunFire();
    }

    public override void afterStateReset()
    {
        base.afterStateReset();
        AddBuff(KQMBuff.Ids.controlFree);
        // These states leave the list, and further down their fields point to shooting, so whoever
        // asks for a repel or a faint gets the gun instead.
        states.RemoveAll(state => state is KQShellStateRepel or KQShellStateBlowaway);
        states.Remove(stateFaint);
        _stateShoot = new KQShellStateAction("shoot", AimLasts, this, Fire);
        // Each way out of shooting, death included, has to stop the gun and its noise, which run
        // as routines of their own.
        _stateShoot.OnExit += _ => Cease();
        stateDead = new KQShellDead(this, _dead);
        states.AddRange([_stateShoot, stateDead]);
        stateBlowaway = stateHurt = stateFaint = stateRepel = _stateShoot;
    }

    void Fire()
    {
        rootMethod = RootMethod.Physics;
        LookAtNearest();
        ShowGunFire(_gunpoint);
        var gun = OwnersAttack(KQModel.Attack.CherryTurretMachinegun, Strength);
        _machingun = KQBattle.machineGun(new KQShellOffensive(gun, this), _gunpoint.Transform, this);
        skeletonAnimation.Rest();
        skeletonAnimation.Set(0, "whole_ShotLoop", true);
        MivolAlarm.Replace(ref shootSound, KQBattle._repeating(0, Bangs, Bang, this));
    }

    void Bang()
    {
        // Silent while its own time stands still, though the repetition goes on.
        if (TimeSpeed > 0) KQAudio.SpawnAudioSource(Position, KQAudio.Group.Turret_Single);
    }

    void Cease()
    {
        _gunpoint.SetActive(false);
        MivolAlarm.Cancel(shootSound);
        MivolAlarm.Instance?.StopRoutine(_machingun);
        (shootSound, _machingun) = (null, null);
    }

    void LookAtNearest()
    {
        // Without an enemy it keeps its side; one at the very same X makes FaceRight false.
        if (KQObserver.Calculate(Position, Team.enemy).nearest is { } enemy) FaceRight = enemy.X > Position.X;
    }

    public override void UpdatePerSecond()
    {
        base.UpdatePerSecond();
        // Only while it shoots, so a dying turret no longer turns.
        if (state == _stateShoot) LookAtNearest();
    }

    IEnumerator _dead()
    {
        aaMinion.playDieLite();
        yield return new WaitSeconds(Smoking);
        // Despawns the turret as its last step, so nothing should follow it here.
        BlowUp(Smoking);
    }
}
