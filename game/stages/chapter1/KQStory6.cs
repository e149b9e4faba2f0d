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
        Brivor.Instance.StageId = KQModel.Stage.story0006;
        BattleManager.StoryMode();
        BattleManager.PrisonCameraAtHeroPosition();
        yield return new WaitSeconds(5);
        yield return Dialouge("1_6");
        BattleManager.ControlMode();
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
        for (var i = 0; i < Bossass.Length; i++)
        {
            if ((Bossass[i] = npcMinion(Minion.ZombieBadass_melee, bosspos[i].Position, BattleManager.teamEnemy)) is not { } brute) continue;
            brute.StoryMode();
            brute.FaceRight = false;
        }
        yield return new WaitSeconds(1.5f);
        FollowHero();
        BattleManager.ControlMode();
        BattleManager.PrisonCameraAtHeroPosition();
        ClearToVictory();
    }

    public override TroopDataQueues GetTroopQueues() => new(
    [
        .. new AutoTroop
        {
            ClearCount = 3,
            EnemyGroupCurve = enemyGroupCurve,
            TroopTheme = Theme.RedRoof,
            Only = [Minion.ZombieDidaDaZez, Minion.ZombieOrvik, Minion.ZombieBabe_Katana, Minion.boss_Ziroruz, Minion.boss_Zorori],
        }.GetTroopQeues(),
        new(new TroopWrapper(Minion.ZombieDidaDaZez, 10)),
    ]);
}
