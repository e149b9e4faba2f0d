/// <summary>Mission 1-4: the night market holds out until its fattest guest arrives.</summary>
public class KQSceneStory4 : KQSunsetCityStoryManager
{
    const float Served = 2.5f;                                      // metres before the hero

    [SceneSet(Needed = true)] public Transform? BossPos;
    [SceneSet(Needed = true)] public SceneObject? Stew;
    public KQShellMinion? FatBoss;

    public override IEnumerator sectionInitial()
    {
        MivolPoolPoolKit.PreSpawn(Minion.ZombieChobby_melee);
        yield return StartRoutine(Briefing("1_4", SherifWalkin));
        ClearToTriggerToNextSection();
    }

    public override IEnumerator section01() => Fight(ClearToTriggerToNextSection, after: 1);
    public override IEnumerator section02() => Fight(ClearToTriggerToNextSection, after: 1);

    public override IEnumerator section03()
    {
        BattleManager.StoryMode();
        MyHero?.Talk("!");
        yield return new WaitSeconds(1);
        // The camera goes to the place before the boss is made there, and has 2.5 seconds for him
        // until it follows the hero again.
        BattleManager.watchAndFollow(BossPos!);
        FatBoss = Waiting(Minion.ZombieChobby_melee, BossPos!);
        yield return new WaitSeconds(2.5f);
        // The picture is back at the hero before ControlMode gives him to the player, who would
        // else steer somebody out of sight.
        FollowHero();
        BattleManager.PrisonCameraAtHeroPosition();
        BattleManager.ControlMode();
        yield return new WaitSeconds(1);
        ClearToNextSection();
    }

    /// <summary>The stew that was promised.</summary>
    public override IEnumerator section04()
    {
        // A hero at x = 10 who looks left gets the stew at 7.5, one who looks right at 12.5.
        // Without a hero the pattern fails and the positive distance counts. Ground.Nearest then
        // has the last word on the place.
        var place = Ground.Nearest(HeroPosition + Vector3.UnitX * (MyHero is { FaceRight: false } ? -Served : Served));
        KQPool.spawnFx("FX_BirthSmoke_N", place);
        // Moved before it is switched on, or it would show for a moment where the scene keeps it.
        Stew!.Transform.Position = place;
        Stew.SetActive(true);
        BattleManager.Pot = Stew.Transform;
        yield return new WaitSeconds(4);
        // Victory is called here directly and not through Win, since the four seconds before it
        // belong to the stew.
        BattleManager.victory();
    }

    public override Theme TroopTheme => Theme.BasicZombies;

    /// <summary>
    /// The drawn queues come first and the ten ZombieOrvik_diddy last.
    /// </summary>
    public override TroopDataQueues GetTroopQueues() => new(
    [
        .. QueuesByRule(3, without: [Minion.ZombieBadass_gatling, Minion.ZombieBadass_melee, Minion.ZombieChobby_melee, Minion.ZombieChobby_ranged]),
        new(new TroopWrapper(Minion.ZombieOrvik_diddy, 10)),
    ]);
}
