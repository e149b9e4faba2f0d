/// <summary>Mission 1-6: two brutes block the road.</summary>
public class KQStory6 : KQSunsetCityStoryManager
{
    /// <summary>The first fight has no way out; its entry only keeps the numbers.</summary>
    [SceneSet(Minimum = 3)] public KQSectionData[] section = [];
    [SceneSet(Minimum = 2)] public Transform[] bosspos = [];
    public KQShellMinion?[] Bossass = [];

    public override IEnumerator sectionInitial()
    {
        Bossass = new KQShellMinion?[2];
        StageSpawn(Minion.ZombieBadass_melee);
        Hub.StageId = KQModel.Stage.story0006;
        yield return StartRoutine(Briefing("1_6", BattleManager.PrisonCameraAtHeroPosition));
        ClearToNextSection();
    }

    public override IEnumerator section01() => sectionTriggerGo(section[1], true);
    public override IEnumerator section02() => sectionTriggerGo(section[2], true);

    public override IEnumerator section03()
    {
        yield return new WaitSeconds(1);
        BattleManager.StoryMode();
        MyHero?.Talk("!");
        yield return new WaitSeconds(1);
        BattleManager.watchAndFollow(bosspos[1]);
        for (var i = 0; i < Bossass.Length; i++) Bossass[i] = Waiting(Minion.ZombieBadass_melee, bosspos[i]);
        yield return new WaitSeconds(1.5f);
        BattleManager.ControlMode();
        BattleManager.PrisonCameraAtHeroPosition();
        ClearToVictory();
    }

    public override Theme TroopTheme => Theme.RedRoof;

    public override TroopDataQueues GetTroopQueues() => new(
    [
        .. QueuesByRule(3, only: [Minion.ZombieDidaDaZez, Minion.ZombieOrvik, Minion.ZombieBabe_Katana, Minion.boss_Ziroruz, Minion.boss_Zorori]),
        new(new TroopWrapper(Minion.ZombieDidaDaZez, 10)),
    ]);
}
