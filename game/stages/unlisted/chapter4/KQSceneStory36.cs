/// <summary>Mission 4-6: three strong policemen and three strong shadows have a disagreement. The hero is asked not to bet.</summary>
public class KQSceneStory36 : GreenCityPatrol
{
    const float Between = 2.5f;                                     // metres from one to the other
    const int Pairs = 3;
    const float OfBrawl = 1, OfStance = 3;                          // seconds

    [SceneSet(Needed = true)] public Transform? HeroFeet;
    [SceneSet(Minimum = Pairs)] public Transform[] FightClub = [];
    public KQShellMinion[] SBadass = [], Copass = [];

    public override IEnumerator sectionInitial()
    {
        Hub.StageId = KQModel.Stage.story_2_0036;
        MivolPoolPoolKit.PreSpawn(Minion.PoliceBabe_rifle, Minion.PoliceDidaDaZez_pistol, Minion.PoliceOrvik, Minion.PoliceBadass_gatling, Minion.ShadowBadass_melee);
        yield return StartRoutine(Patrol(Police3_Weak, "4_6"));
    }

    public override IEnumerator section01() => Fight(() => ClearToTriggerToNextSection(Trigger[1]), after: 2);
    public override IEnumerator section02() => Fight(() => ClearToTriggerToNextSection(Trigger[2]), after: 2);

    public override IEnumerator section03()
    {
        yield return new WaitSeconds(2);
        BattleManager.FreePrisonerCamera();
        BattleManager.StoryMode();
        ShadowAss();
        foreach (var unit in Living<KQShell>([MyHero, .. Cop3])) unit.MovingTarget = HeroFeet!.Position;
        yield return new WaitSeconds(OfBrawl);
        foreach (var unit in Living([.. Copass, .. SBadass])) unit.StoryMode(); // a shadow that leaps would land behind the hero
        yield return new WaitSeconds(OfStance);
        BattleManager.StoryMode();
        MyHero?.FaceRight = true;                                    // the fight is there
        yield return Dialouge("4_6_1");
        BattleManager.PrisonCameraAtHeroPosition();
        BattleManager.ControlMode();
        ClearToVictory();
    }

    /// <summary>Each has eyes only for the other.</summary>
    public void ShadowAss()
    {
        (Copass, SBadass) = Duels(FightClub[..Pairs], Between, Minion.PoliceBadass_melee, Minion.ShadowBadass_melee);
        foreach (var (cop, shadow) in Copass.Zip(SBadass)) (cop.Owner, shadow.Owner) = (shadow, cop);
    }
}
