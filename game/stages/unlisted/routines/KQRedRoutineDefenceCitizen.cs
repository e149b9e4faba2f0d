/// <summary>A citizen must finish his call. Two policemen guard him, a car explodes, and three more come out of the smoke.</summary>
public class KQRedRoutineDefenceCitizen : KQRedRoutineStage
{
    const int Reinforcements = 3;
    const float Between = .4f;                                      // seconds from one to the next
    const float Feet = KQShell.Hip;
    const string Bang = "ExplodeGround00", Light = "FxExitLight";

    [SceneSet(Needed = true)] public KQSectionData? section1;
    [SceneSet(Needed = true)] public KQDefenceTargetEscort? escortee;
    [SceneSet(Needed = true)] public KQShellMinion? PoliceLeft, PoliceRight;
    [SceneSet] public Skeleton? ZombieFall;
    [SceneSet(Needed = true)] public KQShellMinion? ZombieAttack;
    [SceneSet(Needed = true)] public SceneObject? policeCar;
    [SceneSet] public Animator? carShake;

    /// <summary>
    /// The cast cuts off the fraction: a base of 5 gives 12.5 and so 12, and a base of 20 gives 50.
    /// A base above 102 gives more than 255, which a byte cannot hold.
    /// </summary>
    public override byte BaseWavesInOneClear => (byte)(base.BaseWavesInOneClear * 2.5f);

    public override IEnumerator sectionInitial()
    {
        StageSpawn(Minion.PoliceDidaDaZez_baton);
        StageSpawn(Minion.PoliceOrvik);
        BattleManager.PrisonCameraAtHeroPosition();
        yield return new WaitSeconds(5);
        ClearToTriggerToNextSection(section1!);
        // Subscribed once, after the opening wait. From then on each Hurted puts him into the stop
        // state, whatever he was doing.
        escortee!.Hurted += (_, _) => Stay();
    }

    void Stay() => escortee!.state = KQDefenceTargetEscort.State.stop;

    public override IEnumerator section01()
    {
        // The poses come first. The units are initialised and put into their idle states only
        // afterwards.
        Stage();
        escortee!.Initialize();
        foreach (var cop in (KQShellMinion[])[PoliceLeft!, PoliceRight!])
        {
            cop.initialize(BattleManager.teamHero, appear: true);
            cop.state = cop.StateIdle;
        }
        ZombieAttack!.initialize(BattleManager.teamEnemy, appear: true);
        // The attacker stands there from the start, but its receiver stays off until the wait for
        // EscortMode is over and the clear condition is set.
        ZombieAttack.AttackReceiver.active = false;
        ZombieAttack.state = ZombieAttack.StateIdle;
        yield return BattleManager.EscortMode(escortee, "");
        ClearToNextSectionWithoutChangeCameralWall();
        ZombieAttack.AttackReceiver.active = true;
        yield return new WaitSeconds(2.1f);
        // The same halt as after a hit, here 2.1 seconds after the attacker's receiver was
        // switched on.
        Stay();
    }

    /// <summary>
    /// Sets the tableau for the opening. The left policeman draws his pistol once and then has the
    /// idle clip queued, while the right one gets the same draw with the last argument true.
    /// ZombieFall may be missing and is then passed over.
    /// </summary>
    void Stage()
    {
        PoliceLeft!.FaceRight = false;
        PoliceLeft.skeletonAnimation.Set(0, "whole_Shoot_EquipPisto", false);
        PoliceLeft.skeletonAnimation.Queue(0, "whole_Idle", true);
        PoliceRight!.skeletonAnimation.Set(0, "whole_Shoot_EquipPisto", true);
        ZombieFall?.Set(0, "whole_DeadBackward", false);
        ZombieAttack!.skeletonAnimation.Set(0, "whole_Melee_EquipNothing3", true);
        ZombieAttack.FaceRight = false;
        escortee!.SkeletalAnimation.Set(0, "whole_IdleStop_EquipCellphone", true);
    }

    public override IEnumerator section02()
    {
        yield return new WaitSeconds(3);
        BattleManager.watchAndFollow(policeCar!.Transform);
        carShake?.Play("DefenceCitizenCarShake");
        yield return new WaitSeconds(2);
        // The car is only switched off, not destroyed, because its Transform still gives the place
        // for the explosion and for each newForce.
        policeCar.SetActive(false);
        KQPool.spawnFx(Bang, policeCar.Transform.Position);
        for (var i = 0; i < Reinforcements; i++)
        {
            // No wait before the first man: they come at 0, 0.4 and 0.8 seconds.
            if (i > 0) yield return new WaitSeconds(Between);
            newForce();
        }
        yield return new WaitSeconds(2);
        FollowHero();
        BattleManager.UIEnemyIncoming();
        yield return new WaitSeconds(2);
        ClearToNextSection();
    }

    /// <summary>
    /// Subtracting a half spreads the men to both sides of the car: a Value of 0.2 puts one 0.3 to
    /// the left, 0.8 puts one 0.3 to the right. Feet lifts him above the car's own position.
    /// </summary>
    public void newForce() => npc(Minion.PoliceDidaDaZez_baton, policeCar!.Transform.Position + new Vector3(Chance.Game.Value - .5f, Feet, 0));

    public override IEnumerator section03()
    {
        yield return new WaitSeconds(2);
        BattleManager.UIEnemyIncoming();
        ClearToNextSection();
    }

    public override IEnumerator section04()
    {
        yield return new WaitSeconds(5);
        BattleManager.StoryMode();
        BattleManager.watchAndFollow(escortee!.DisplayTransform);
        escortee.state = KQDefenceTargetEscort.State.victory;
        yield return new WaitSeconds(2);
        // Feet is taken off here, so that the light starts below his Position by the height which
        // newForce adds.
        KQPool.spawnFx(Light, escortee.Position - Vector3.UnitY * Feet);
        yield return new WaitSeconds(2);
        // Victory is called directly, nine seconds into this section, and waits for no further
        // clearing.
        BattleManager.victory();
    }
}
