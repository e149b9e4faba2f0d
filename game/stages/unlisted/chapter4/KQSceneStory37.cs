/// <summary>Mission 4-7: five against five in the street, and next to them somebody who only wanted to care for his hair.</summary>
public class KQSceneStory37 : GreenCityPatrol
{
    const float Between = 2.9f;                                     // metres from one to the other
    const int Pairs = 5;
    /// <summary>
    /// An offset in metres that section02 adds to HeroFeet2.
    /// </summary>
    static readonly Vector3 towardsDivuv = new(4, 0, 2);

    [SceneSet(Needed = true)] public KQShell? BossDivuv;
    [SceneSet(Needed = true)] public Transform? HeroFeet, HeroFeet2;
    [SceneSet(Minimum = Pairs)] public Transform[] FightClub = [];
    public KQShellMinion[] CopFight = [], ZbFight = [];

    public override IEnumerator sectionInitial()
    {
        Hub.StageId = KQModel.Stage.story_2_0037;
        MivolPoolPoolKit.PreSpawn(Minion.PoliceBabe_rifle, Minion.PoliceDidaDaZez_pistol, Minion.PoliceOrvik, Minion.PoliceBadass_gatling, Minion.PoliceDidaDaZez_baton);
        yield return StartRoutine(Patrol(Police3_Weak, "4_7"));
    }

    public override IEnumerator section01() => Fight(() => ClearToTriggerToNextSection(Trigger[1]), after: 2);

    public override IEnumerator section02()
    {
        yield return new WaitSeconds(2);
        BattleManager.FreePrisonerCamera();
        BossDivuv!.Object.SetActive(true);
        // This moves the mark itself: from (10, 0, 0) it goes to (14, 0, 2). The camera looks at
        // the new spot below, and section03 sends the hero there. Running the section twice would
        // shift it twice.
        HeroFeet2!.Position += towardsDivuv;
        BattleManager.StoryMode();
        FightClubCip();
        if (MyHero is { } hero) hero.MovingTarget = HeroFeet!.Position;
        yield return new WaitSeconds(3);
        MyHero?.FaceRight = true;                                    // the fight is there
        yield return Dialouge("4_7_1");
        BattleManager.StoryMode();
        BattleManager.watchAndFollow(HeroFeet2);
        yield return new WaitSeconds(3);
        yield return Dialouge("4_7_2");
        FollowHero();
        BattleManager.PrisonCameraAtHeroPosition();
        // So far he was part of the scenery. He is hidden during the fight and comes back in
        // section03.
        BossDivuv.Object.SetActive(false);
        BattleManager.ControlMode();
        ClearToTriggerToNextSection(Trigger[2]);
    }

    /// <summary>
    /// Duels returns two arrays in the order of the two kinds: the policemen go to CopFight, the
    /// elites to ZbFight. The slice limits it to five places.
    /// </summary>
    public void FightClubCip() => (CopFight, ZbFight) = Duels(FightClub[..Pairs], Between, Minion.PoliceDidaDaZez_baton, Minion.EliteDidaDaZez);

    public override IEnumerator section03()
    {
        yield return new WaitSeconds(2);
        BattleManager.StoryMode();
        BossDivuv!.Object.SetActive(true);
        // Makes an opponent of him. His figure is switched on first, and ClearToVictory follows
        // when he already belongs to the enemy's team.
        BossDivuv.initialize(BattleManager.teamEnemy, appear: true);
        BattleManager.FreePrisonerCamera();
        if (MyHero is { } hero) hero.MovingTarget = HeroFeet2!.Position;
        yield return new WaitSeconds(3);
        BattleManager.ControlMode();
        BattleManager.PrisonCameraAtHeroPosition();
        ClearToVictory();
    }
}
