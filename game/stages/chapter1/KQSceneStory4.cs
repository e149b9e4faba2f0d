/// <summary>Mission 1-4: the night market holds out until its fattest guest arrives.</summary>
public class KQSceneStory4 : KQSunsetCityStoryManager
{
    [SceneSet(Needed = true)] public Transform? BossPos;
    public KQShellMinion? FatBoss;

    public override IEnumerator sectionInitial()
    {
        MivolPoolPoolKit.PreSpawn(Minion.ZombieChobby_melee);
        SherifWalkin();
        yield return new WaitSeconds(5);
        yield return Dialouge("1_4");
        BattleManager.ControlMode();
        ClearToTriggerToNextSection();
    }

    public override IEnumerator section01() => Fight(ClearToTriggerToNextSection, after: 1);
    public override IEnumerator section02() => Fight(ClearToTriggerToNextSection, after: 1);

    public override IEnumerator section03()
    {
        BattleManager.StoryMode();
        MyHero?.Talk("!");
        yield return new WaitSeconds(1);
        BattleManager.watchAndFollow(BossPos!);
        FatBoss = npcMinion(Minion.ZombieChobby_melee, BossPos!.Position, BattleManager.teamEnemy);
        if (FatBoss != null)
        {
            FatBoss.StoryMode();
            FatBoss.FaceRight = false;
        }
        yield return new WaitSeconds(2.5f);
        FollowHero();
        BattleManager.PrisonCameraAtHeroPosition();
        BattleManager.ControlMode();
        yield return new WaitSeconds(1);
        ClearToNextSection();
    }

    public override IEnumerator section04()
    {
        yield return new WaitSeconds(4);
        BattleManager.victory();
    }

    public override TroopDataQueues GetTroopQueues() => new(
    [
        .. new AutoTroop
        {
            ClearCount = 3,
            EnemyGroupCurve = enemyGroupCurve,
            TroopTheme = Theme.BasicZombies,
            BlackList = [Minion.ZombieBadass_gatling, Minion.ZombieBadass_melee, Minion.ZombieChobby_melee, Minion.ZombieChobby_ranged],
        }.GetTroopQeues(),
        new(new TroopWrapper(Minion.ZombieOrvik_diddy, 10)),
    ]);
}
