/*
 * Drives a summoned gunner by two states: a round of shooting, which is also its idle state, and a
 * row of punches. Each reset builds both anew and puts the punches in place of the states for
 * being hurt, repelled or pulled; an enemy in reach leads there too. The gun and the legs run as
 * routines of their own beside the shooting state, and leaving that state stops both. Arms play on
 * animation track 0 and legs on track 1, so it can walk while it fires.
 */
using Halvemont.KQ.Shell;

/// <summary>Chairman Hat: walks towards the enemy with a machine gun in each arm, and uses the arms on who comes near or hits it.</summary>
public class KQShellCherryTitan : KQShellMinionSummoned, ILowerAnimator
{
    /// <summary>Seconds: of raising and lowering the guns, of fire, between two looks for a target, and from its end to its last bang.</summary>
    const float Raising = 1.33f, Fire = 10, Look = 1, Dying = 2.133f;

    /// <summary>Seconds for which nobody can control it: longer than any fight.</summary>
    const float Free = 1000;

    /// <summary>Which numbers of the talent are the shares of its owner's strength.</summary>
    const int Gun = 1, Fists = 2;
    const float GunFireSize = 1.3f;

    readonly KQLowerAnimator lowerAnimator;
    SceneObject gunPoint = null!;
    KQStateMeleeMinion stateMelee = null!;
    KQShellStateAction stateShoot = null!;
    IEnumerator? updateLower;
    Routine? shootingRoutine;

    public KQShellCherryTitan() => lowerAnimator = new KQLowerAnimator(this, this);

    protected override KQMAbility.Ids Talent => KQMAbility.Ids.Cherry5Titan;
    protected override int HealthNumber => 3;
    protected override IKQShellState Answer => stateMelee;
    public override KQModel.Minion DataId => KQModel.Minion.CherryTitan;
    /// <summary>
    /// Takes the place of the base class's chase, so the end of its appearance leads straight into
    /// shooting.
    /// </summary>
    public override IKQShellState? StateIdle => stateShoot;

    /// <summary>It has learned what its owner has.</summary>
    public override bool contains(KQMAbility.Ids ability) => Owner?.contains(ability) ?? false;

    public override void awake()
    {
        base.awake();
        gunPoint = MakeGunFire(GunFireSize);
    }

    public override void afterStateReset()
    {
        base.afterStateReset();
        AddBuff(new KQMBuff(KQMBuff.Ids.controlFree) { duration = Free });
        stateShoot = new KQShellStateAction(this, shoot);
        // Hung on the exit and not put at the end of shoot(), which is not reached when another
        // state cuts the round short.
        stateShoot.OnExit += _ => Cease();
        stateMelee = new KQStateMeleeMinion(this, [Attack("CherryTitanMelee1"), Attack("CherryTitanMelee2")], aaMinion);
        // It has no owner yet.
        stateMelee.onEnter += () => stateMelee.DamageScaler = OwnersStrength(Fists);
        // The base reset has already listed its own death state, which must go before the field is
        // overwritten, or it would stay in the list beside the new one.
        states.Remove(stateDead);
        stateDead = new KQShellDead(this, die);
        states.AddRange([stateShoot, stateMelee, stateDead]);
        stateHurt = stateFaint = stateRepel = statePull = stateBlowaway = stateBallHurt = stateMelee;
    }

    IEnumerator shoot()
    {
        skeletonAnimation.Set(0, "upper_ShootPre_WHMG", false);
        skeletonAnimation.Queue(0, "upper_ShootLoop_WHMG", true);
        skeletonAnimation.Queue(0, "upper_ShootFinish_WHMG", false, Fire);
        skeletonAnimation.Queue(0, "upper_Idle", true);
        lowerAnimator.Rest();
        // Walk() does not end by itself; the handle kept here lets Cease() stop it.
        MivolAlarm.Replace(ref updateLower, Walk());
        rootMethod = RootMethod.PathFinding;
        var fists = Attack("CherryTitanMelee1");
        yield return Wait(Raising);

        ShowGunFire(gunPoint);
        var gun = OwnersAttack(KQModel.Attack.CherryTitanMachinegun, Gun, KQAudio.Group.gunFireHMG);
        shootingRoutine = KQBattle.machineGun(new KQShellOffensive(gun, this), this);
        // Ten turns, with seconds from 0 to 9, make up the 10 of fire.
        for (var seconds = 0f; seconds < Fire; seconds += Look)
        {
            var enemy = KQObserver.Calculate(Position, Team.enemy).nearest;
            if (enemy is { } target)
            {
                MovingTarget = target;
                FaceRight = target.X > Position.X;
                gunPoint.Transform.Rotation = FaceTurn;
            }
            yield return Wait(Look);
            // The enemy's place is one Look old by now, its own is fresh. An attack with distance
            // 2 and radius 1 would have a Reach of 2.5 metres; at that or more it goes on
            // shooting.
            if (enemy is not { } there || Vector3.Distance(there, Position) >= Reach(fists)) continue;
            state = stateMelee;
            yield break;
        }
        yield return Wait(Raising);
        state = StateIdle;
    }

    void Cease()
    {
        MivolAlarm.Instance?.StopRoutine(shootingRoutine);
        MivolAlarm.Cancel(updateLower);
        (shootingRoutine, updateLower) = (null, null);
        gunPoint.SetActive(false);
        // Empties the leg track, so that no step goes on under the next state's animation and
        // isPlaying turns false.
        skeletonAnimation.Clear(1);
    }

    IEnumerator die()
    {
        skeletonAnimation.Clear();
        skeletonAnimation.Set(0, "whole_Died", false);
        yield return new WaitSeconds(Dying);
        KQPool.spawnFx("FxTitanBroken", Position);
        BlowUp(Dying);
    }

    // ---- Its legs

    IEnumerator Walk()
    {
        while (true)
        {
            lowerAnimator.update();
            yield return null;
        }
    }

    public bool isPlaying => skeletonAnimation.Current(1) != null;
    public void playLowerStand() => skeletonAnimation.Set(1, "lower_Idle", true);
    public void playLowerWalkForward() => skeletonAnimation.Set(1, "lower_Walk", true);
    public void playLowerWalkBackward() => skeletonAnimation.Set(1, "lower_Walk_Back", true);
}
