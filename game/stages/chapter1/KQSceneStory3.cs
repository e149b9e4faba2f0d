/// <summary>Mission 1-3: whoever called for help in the alley carries a sword, and so does her sister.</summary>
public class KQSceneStory3 : KQSunsetCityStoryManager
{
    /// <summary>
    /// HeroGoes is an index into katanagirlsPos, not a count: index 4 asks for at least five
    /// places, of which the girls take 0 and 1.
    /// </summary>
    const int Girls = 2, HeroGoes = 4;
    const float Walks = 2;                                          // seconds

    [SceneSet(Needed = true)] public KQSectionData? lasttrigger;

    /// <summary>Where the girls appear (0, 1), and where the hero goes to (4).</summary>
    [SceneSet(Minimum = HeroGoes + 1)] public Transform[] katanagirlsPos = [];

    public KQShellMinion?[] katanagirls = [];

    public override IEnumerator sectionInitial()
    {
        MivolPoolPoolKit.PreSpawn(Minion.ZombieDidaDaZez, Minion.ZombieBabe_Katana);
        // Four slots, but katanagirlsSpawn fills only 0 and 1. Whoever reads the array has to
        // expect null in the others.
        katanagirls = new KQShellMinion?[4];
        yield return StartRoutine(Briefing("1_3", SherifWalkin));
        ClearToNextSection();
        BattleManager.PrisonCameraAtHeroPosition();
    }

    public override IEnumerator section01() => Fight(ClearToTriggerToNextSection, after: 1);
    /// <summary>
    /// This fight hands over lasttrigger, where the one before it names no trigger. It is read only
    /// when the fight calls back, not when the section starts.
    /// </summary>
    public override IEnumerator section02() => Fight(() => ClearToTriggerToNextSection(lasttrigger!), after: 1);

    public override IEnumerator section03()
    {
        BattleManager.UIEnemyIncoming();
        BattleManager.PrisonCameraAtHeroPosition();
        BattleManager.StoryMode();
        if (MyHero is { } hero)
        {
            hero.MovingTarget = katanagirlsPos[HeroGoes].Position;
            hero.Talk("!");
        }
        // The hero has these two seconds to walk to his place before the girls appear.
        yield return new WaitSeconds(2);
        katanagirlsSpawn();
        BattleManager.StoryMode();
        // The hero is asked for again, because he may have gone during the wait. He turns left,
        // while the girls are made with right: true.
        if (MyHero is { } surprised) surprised.FaceRight = false;
        yield return new WaitSeconds(2);
        BattleManager.ControlMode();
        ClearToNextSection();
    }

    public void katanagirlsSpawn()
    {
        for (var i = 0; i < Girls; i++) katanagirls[i] = Waiting(Minion.ZombieBabe_Katana, katanagirlsPos[i], right: true);
    }

    public override IEnumerator section04()
    {
        yield return new WaitSeconds(2);
        BattleManager.StoryMode();
        // Started without waiting, so that the walk and the ending run side by side. With a yield
        // here the ending would begin two seconds later.
        StartRoutine(ToTheStation());
        yield return StartRoutine(Ending("1_3_2", after: 0, silence: 0));
    }

    /// <summary>Who was lost stands before the police station, and the hero comes to him, wherever the fight has led.</summary>
    IEnumerator ToTheStation()
    {
        // The same place, index 4, to which section03 has sent him.
        BattleManager.LeadTo(katanagirlsPos[HeroGoes].Position);
        yield return new WaitSeconds(Walks);
        MyHero?.FaceRight = true;
    }

    public override Theme TroopTheme => Theme.BasicZombies;

    /// <summary>
    /// The rule draws from what is left when these four kinds are taken out.
    /// </summary>
    public override TroopDataQueues GetTroopQueues() => new(QueuesByRule(4, without: [Minion.ZombieBadass_gatling, Minion.ZombieBadass_melee, Minion.ZombieChobby_melee, Minion.ZombieChobby_ranged]));
}
