/// <summary>Mission 4-10: Doctor Vadiz presents her graduates. At each fifth of her health that she loses she calls six more.</summary>
public class KQSceneStory40 : KQGreenCityStoryManager
{
    const string Burst = "FX_Explosion_Air_Big_FatZombie";
    const int Reinforcements = 6;

    /// <summary>Shares of her health below which the next phase begins, and the share at which she gives up.</summary>
    const float Second = .8f, Third = .6f, Fourth = .4f, Last = .2f, Beaten = .05f;
    /// <summary>
    /// Added to the first policeman's place, it puts the hero half a metre to the left and two
    /// metres along negative z.
    /// </summary>
    static readonly Vector3 besidePolice = new(-.5f, 0, -2);

    [SceneSet(Needed = true)] public KQShell? BossVadiz;
    [SceneSet(Minimum = 1)] public Transform[] SpawnPos = [];
    [SceneSet(Minimum = 3)] public Transform[] Cop3Pos = [];
    [SceneSet(Minimum = 5)] public Transform[] ZombiesPos = [];
    public KQShellMinion[] Cop3 = [], Zombies = [];
    /// <summary>
    /// Set by the first GiveUp. Her death and the health watch of section04 can both lead there,
    /// and the ending must run once.
    /// </summary>
    bool over;

    /// <summary>What she shows. Her entrance is no dance: it is played once.</summary>
    void Act(string motion, bool loop = true)
    {
        var figure = BossVadiz!.skeletonAnimation;
        // Clearing first drops whatever was still queued, so an idle left over from an earlier act
        // can't follow the new one.
        figure.Clear();
        figure.Set(0, motion, loop);
        if (!loop) figure.Queue(0, "whole_Idle", true);
    }

    // ---- The graduates

    public override IEnumerator sectionInitial()
    {
        Hub.StageId = KQModel.Stage.story_2_0040;
        MivolPoolPoolKit.PreSpawn(Minion.PoliceBabe_rifle, Minion.PoliceBadass_melee, Minion.PoliceBadass_gatling, Minion.EliteDidaDaZez);
        BattleManager.FreePrisonerCamera();
        BattleManager.StoryMode();
        BossVadiz!.initialize(BattleManager.teamEnemy, appear: true);
        // Attached from the start, so a blow that kills her outright ends the mission even if her
        // health skips the remaining phases.
        BossVadiz.Died += (_, _) => GiveUp();
        BattleManager.StoryMode();
        BossVadiz.FaceRight = false;
        BattleManager.WatchAt(ZombiesPos[0].Position);
        yield return new WaitSeconds(3.5f);
        Act("whole_Melee_EquipNothing2_start");
        yield return new WaitSeconds(2.2f);
        Act("whole_starting", loop: false);
        ZombiesTroop();
        yield return new WaitSeconds(1);
        Cops();
        // Policeman i walks to place i, so Cop3Pos must be at least as long as Cop3.
        for (var i = 0; i < Cop3.Length; i++) Cop3[i].MovingTarget = Cop3Pos[i].Position;
        yield return new WaitSeconds(5);
        yield return Dialouge("4_10");
        yield return new WaitSeconds(1);
        KQPool.spawnFx("ExplodeGround00", BossVadiz.PositionFeet);
        Act("whole_WalkBack");
        yield return new WaitSeconds(1.5f);
        if (MyHero is { } hero)
        {
            // Position and target get the same value, so he stays beside the police instead of
            // walking to an older target.
            hero.Position = hero.MovingTarget = KQShell.Standing(Cop3Pos[0].Position + besidePolice);
            hero.state = hero.stateAppear;
            FollowHero();
        }
        yield return new WaitSeconds(1);
        yield return Dialouge("4_10_1");
        Armour(BossVadiz, effect: "FX_BirthSmoke_N");
        yield return new WaitSeconds(.9f);
        yield return Dialouge("4_10_2");

        BattleManager.ControlMode();
        // Policemen and graduates were actors until here. Both get their battle mode and
        // pathfinding back together, so neither side starts early.
        foreach (var unit in Living([.. Cop3, .. Zombies]))
        {
            unit.BattleMode();
            unit.pathfinding = true;
        }
        BattleManager.PrisonCameraAtHeroPosition();
        // Starts the chain: below .8 of her health comes section 1, which sets the watch for .6,
        // and so on. It is set last, when the introduction is over.
        Below(BossVadiz, Second, 1);
    }

    public void Cops() => Cop3 = Police3_Strong(Cop3Pos);

    public void ZombiesTroop()
    {
        Zombies = EliteDidaDaZez_Spawn(ZombiesPos, 5);
        foreach (var zombie in Zombies)
        {
            zombie.FaceRight = false;
            zombie.skeletonAnimation.Set(0, "whole_Skill_Summon_Loop", true);
        }
    }

    // ---- Her health leads from phase to phase

    public override IEnumerator section01() => Phase(() => Below(BossVadiz!, Third, 2));
    /// <summary>
    /// The threshold watched here is that of the next phase: section 2 began below .6, and below .4
    /// it hands over to section 3.
    /// </summary>
    public override IEnumerator section02() => Phase(() => Below(BossVadiz!, Fourth, 3));
    public override IEnumerator section03() => Phase(() => Below(BossVadiz!, Last, 4));
    /// <summary>
    /// The last phase has no section to lead to, so it watches her health itself. The handler stays
    /// attached, and GiveUp ignores further calls.
    /// </summary>
    public override IEnumerator section04() => Phase(() => BossVadiz!.Hp.onChange += health =>
    {
        if (health.rate < Beaten) GiveUp();
    });

    /// <summary>
    /// Shared by the four phases. The health lock goes on before the first wait and comes off just
    /// before watch is called, so the next threshold is observed when the reinforcements are there.
    /// The waits add up to 5.2 seconds: 2, 1, six times .2, and 1.
    /// </summary>
    IEnumerator Phase(Action watch)
    {
        BossVadiz!.AddBuff(BossVadiz, Lock());
        yield return new WaitSeconds(2);
        BattleManager.StoryMode();
        BattleManager.FreePrisonerCamera();
        BattleManager.watchAndFollow(BossVadiz.display);
        Act("whole_Melee_EquipNothing3");
        yield return new WaitSeconds(1);
        for (var i = 0; i < Reinforcements; i++)
        {
            // Drawn once per graduate and kept, so that the burst goes off where he appears.
            var place = MIVOL.Utility.choose(SpawnPos)!.Position + Chance.Game.InSphere();
            SpawnMinion(Minion.EliteDidaDaZez, place);
            KQPool.spawnFx(Burst, place);
            BattleManager.StoryMode();
            yield return new WaitSeconds(.2f);
        }
        yield return new WaitSeconds(1);
        Act("whole_starting", loop: false);
        BattleManager.ControlMode();
        // This ends the lock, long before its duration of 999 would.
        BossVadiz.RemoveAllBuffWithId(KQMBuff.Ids.HealthLock);
        BattleManager.PrisonCameraAtHeroPosition();
        watch();
    }

    static KQMBuff Lock() => new(KQMBuff.Ids.HealthLock) { duration = 999, value = 1 };

    /// <summary>Also when one blow takes all that was left, in whatever phase.</summary>
    void GiveUp()
    {
        if (over) return;
        // Set before KillAllEnemies, so that a death reported from there finds the flag and
        // doesn't start the ending again.
        over = true;
        BattleManager.LastBlow([BossVadiz!]);
        BattleManager.StoryMode();
        BossVadiz!.AddBuff(BossVadiz, Lock());
        BattleManager.KillAllEnemies();
        goToSection(5);
    }

    public override IEnumerator section05()
    {
        BattleManager.StoryMode();
        BattleManager.FreePrisonerCamera();
        BattleManager.watchAndFollow(BossVadiz!.display);
        BossVadiz.skeletonAnimation.Clear();
        // Not looped, so she falls once. Clear has removed the queued idle that would otherwise
        // follow.
        BossVadiz.skeletonAnimation.Set(0, "whole_Dead", false);
        yield return new WaitSeconds(2.6f);
        yield return Dialouge("4_10_3");
        yield return new WaitSeconds(2);
        KQPool.spawnFx(Burst, BossVadiz.Position);
        BossVadiz.Object.SetActive(false);
        yield return new WaitSeconds(3);
        FollowHero();
        yield return Dialouge("4_10_4");
        BattleManager.victory();
    }
}
