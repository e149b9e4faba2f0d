/// <summary>Mission 1-2: three fights on the way to the sheriff's lunch, then six small ones who have found it first.</summary>
public class KQSceneStory2 : KQStageManager2
{
    /// <summary>The ambush; the camera looks at its last place.</summary>
    const int Ambush = 6;

    /// <summary>
    /// Both entries are read, section[0] by the first fight and section[1] by the second, so fewer
    /// than two would end in an index error.
    /// </summary>
    [SceneSet(Minimum = 2)] public KQSectionData[] section = [];
    [SceneSet(Minimum = Ambush)] public Transform[] Ospawn = [];

    public KQShellMinion?[] orvikLegion = [];

    public override IEnumerator sectionInitial()
    {
        StageSpawn(Minion.ZombieOrvik);
        // Needed before section03, which writes by index: slot i holds the zombie that comes at
        // Ospawn[i].
        orvikLegion = new KQShellMinion?[Ambush];
        yield return StartRoutine(Briefing("1_2", SherifWalkin));
        BattleManager.PrisonCameraAtHeroPosition();
        yield return new WaitSeconds(1);
        ClearToTriggerToNextSection();
    }

    public override IEnumerator section01() => sectionTriggerGo(section[0], true);
    public override IEnumerator section02() => sectionTriggerGo(section[1], true);

    public override IEnumerator section03()
    {
        yield return new WaitSeconds(1);
        BattleManager.StoryMode();
        MyHero?.Talk("!");
        yield return new WaitSeconds(1);
        // Index 5, the last of the six places. The camera is sent there .6 seconds before the
        // zombies come, so that their arrival is seen.
        BattleManager.watchAndFollow(Ospawn[Ambush - 1]);
        yield return new WaitSeconds(.6f);
        for (var i = 0; i < Ambush; i++) orvikLegion[i] = npcMinion(Minion.ZombieOrvik, Ospawn[i].Position, BattleManager.teamEnemy);
        yield return new WaitSeconds(1);
        BattleManager.ControlMode();
        BattleManager.PrisonCameraAtHeroPosition();
        ClearToNextSection();
    }

    public override IEnumerator section04() => Win(after: 3);

    public override Theme TroopTheme => Theme.BasicZombies;

    public override TroopDataQueues GetTroopQueues()
    {
        var drawn = QueuesByRule(3, only: [Minion.ZombieDidaDaZez]);
        // Goes into the last of the drawn queues, on top of what the rule has put there. An empty
        // draw would throw at ^1.
        drawn[^1].Add(new(Minion.ZombieOrvik, 10));
        // The five ZombieOrvik stand in a queue of their own before the drawn ones, so the first
        // queue is the same in each game.
        return new([new(new TroopWrapper(Minion.ZombieOrvik, 5)), .. drawn]);
    }
}
