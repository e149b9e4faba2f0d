/// <summary>
/// Mission 1-9: a policeman lies in the street from beginning to end. Then he gets up and goes home. So do
/// those who lie around him, but earlier, and they are no policemen.
/// </summary>
public class KQStory9 : KQStageManager2
{
    /// <summary>Of the places: where the hero waits, what the last picture shows, and where the policeman lies.</summary>
    const int HeroWaits = 4, LastPicture = 5, Bed = 6;
    const float WayHome = 20, Beside = .3f;                         // metres
    /// <summary>
    /// The index of each is also its index in Pos and in boss, so these three take Pos[0] to
    /// Pos[2]. A fifth would overrun boss, which has four slots.
    /// </summary>
    static readonly Minion[] ambush = [Minion.ZombieChobby_melee, Minion.ZombieBadass_gatling, Minion.ZombieBabe_Katana];

    [SceneSet(Minimum = 3)] public KQSectionData[] section = [];
    /// <summary>
    /// Seven, since Bed is index 6.
    /// </summary>
    [SceneSet(Minimum = 7)] public Transform[] Pos = [];
    [SceneSet(Needed = true)] public KQShellMinion? copBadass_M;
    [SceneSet] public Skeleton[] Sleepers = [];
    public KQShellMinion?[] boss = [];

    public override IEnumerator sectionInitial()
    {
        Hub.StageId = KQModel.Stage.story0009;
        MivolPoolPoolKit.PreSpawn([.. ambush, Minion.PoliceBadass_melee]);
        boss = new KQShellMinion?[4];
        CopassSpawn();
        yield return StartRoutine(Briefing("1_9", BattleManager.PrisonCameraAtHeroPosition, then: 1));
        BattleManager.PrisonCameraAtHeroPosition();
        ClearToTriggerToNextSection(section[0]);
    }

    /// <summary>
    /// Spawns nobody: it lays the scene's own policeman in his bed, turned left and in story mode,
    /// where he stays until CopassM_Active gets him up.
    /// </summary>
    public void CopassSpawn()
    {
        BattleManager.FreePrisonerCamera();
        copBadass_M!.Position = Pos[Bed].Position;
        copBadass_M.StoryMode();
        copBadass_M.FaceRight = false;
    }

    public override IEnumerator section01() => sectionTriggerGo(section[1], true);
    public override IEnumerator section02() => sectionTriggerGo(section[2], true);

    /// <summary>Who gets up no longer lies there.</summary>
    public override void onMinionSpawned(IKQTeamMember shell, int index)
    {
        // Only the distance along X counts, and only the first sleeper still shown is hidden: one
        // spawned at 10.2 hides the sleeper at 10, one at 10.5 doesn't. Hidden sleepers are passed
        // over, so a second spawn at the same spot can take another one close by.
        if (Sleepers.FirstOrDefault(sleeper => sleeper.Object.ActiveSelf && MathF.Abs(sleeper.Transform.Position.X - shell.Position.X) < Beside) is { } awake)
            awake.Object.SetActive(false);
    }

    public override IEnumerator section03()
    {
        BattleManager.StoryMode();
        if (MyHero is { } hero) hero.MovingTarget = Pos[HeroWaits].Position;
        yield return new WaitSeconds(.5f);
        MyHero?.Talk("!?");
        yield return new WaitSeconds(1);
        BossSpawn();
        yield return new WaitSeconds(1.3f);
        BattleManager.PrisonCameraAtHeroPosition();
        BattleManager.ControlMode();
        // Takes the places of all sleepers, also of those hidden already.
        Lair = [.. Sleepers.Select(sleeper => sleeper.Transform.Position)];
        ClearToNextSection();
    }

    public void BossSpawn()
    {
        for (var i = 0; i < ambush.Length; i++) boss[i] = npcMinion(ambush[i], Pos[i].Position, BattleManager.teamEnemy);
        BattleManager.StoryMode();
    }

    public override IEnumerator section04()
    {
        // Runs beside this section, whose waits before the talk add up to .5 + 1.5 + 2.9 = 4.9
        // seconds. The policeman stirs after 5, so he gets up just after the talk has begun.
        // Whoever changes a wait on one side has to adjust the other.
        StartRoutine(CopassM_Active());
        yield return new WaitSeconds(.5f);
        BattleManager.StoryMode();
        BattleManager.FreePrisonerCamera();
        BattleManager.KillAllEnemies();
        yield return new WaitSeconds(1.5f);
        BattleManager.watchAndFollow(Pos[LastPicture]);
        // A second sweep, for whoever may have come in the 1.5 seconds since the first.
        BattleManager.KillAllEnemies();
        if (MyHero is { } hero) hero.MovingTarget = Pos[HeroWaits].Position;
        yield return new WaitSeconds(2.9f);
        // Asked for anew, because the hero may be gone after the wait; he is turned only once he
        // has had time to walk to his place.
        if (MyHero is { } waiting) waiting.FaceRight = true;
        yield return Dialouge("1_9_1");
        yield return new WaitSeconds(1);
        BattleManager.victory();
    }

    /// <summary>He doesn't wait for the talk to end.</summary>
    public IEnumerator CopassM_Active()
    {
        var cop = copBadass_M!;
        yield return new WaitSeconds(5);
        cop.skeletonAnimation.Set(0, "whole_Revive_EquipNothing", false);
        yield return new WaitSeconds(.3f);
        cop.initialize(BattleManager.teamHero, appear: false);
        cop.StoryMode();
        yield return new WaitSeconds(1);
        cop.Talk("?");
        cop.BeCameraPrisoned = false;
        yield return new WaitSeconds(1);
        cop.FaceRight = false;
        // Twenty metres to the left of the last picture's place: if that is at X 50, he heads for
        // 30, hence the turn to the left before. He sets off 7.3 seconds after the section began.
        cop.MovingTarget = Pos[LastPicture].Position - Vector3.UnitX * WayHome;
    }

    public override Theme TroopTheme => Theme.RedRoof;

    public override TroopDataQueues GetTroopQueues() => new(
    [
        .. QueuesByRule(3, without: [Minion.ShadowOrvik, Minion.ShadowAssasin, Minion.ShadowBabe_Katana, Minion.ShadowBadass_gatling, Minion.ShadowBadass_melee, Minion.ShadowChobby_melee, Minion.ShadowChobby_ranged, Minion.ShadowDidaDaZez]),
        new(new TroopWrapper(Minion.ZombieDidaDaZez, 10)),
    ]);
}
