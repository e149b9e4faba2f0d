/// <summary>Somebody puts out food before each of the later waves. At the end she comes herself.</summary>
public class GirlFriend : KQTimedStage
{
    [SceneSet] public SceneObject? PrisonerGuards;
    [SceneSet(Needed = true)] public Transform? SpawningPoint0, Boss;
    [SceneSet(Needed = true)] public SceneObject? Food1, Food2, Food3;

    /// <summary>
    /// The twelve entries match what the sections ask for: three numbers in Release, then three,
    /// three and two points in ReleaseTogether, and one ReleaseTroop. Whoever adds a troop should
    /// keep the two sides equal.
    /// </summary>
    public override Troop[] troopsCalledOnlyOnce =>
    [
        new(Minion.ZombieDidaDaZez, 7), new(Minion.ZombieDidaDaZez, 7), new(Minion.ZombieBabe_Katana, 3),
        new(Minion.ZombieChobby_melee, 1), new(Minion.ZombieDidaDaZez, 5), new(Minion.ZombieDidaDaZez, 5),
        new(Minion.ZombieBabe_Katana, 2), new(Minion.EliteBabe_chainsaw, 1), new(Minion.ZombieDidaDaZez, 10),
        new(Minion.ZombieDidaDaZez, 20), new(Minion.ShadowBabe_Katana, 1), new(Minion.ShadowChobby_melee, 1),
    ];

    public override IEnumerator sectionInitial() => Release(SpawningPoint0!, ClearToNextSection, 5, 12, 20);

    public override IEnumerator section01()
    {
        Food1!.SetActive(true);
        yield return new WaitSeconds(1.5f);
        BattleManager.UIEnemyIncoming();
        // One argument for each troop, so naming the same point three times lets three troops out
        // there together.
        ReleaseTogether(SpawningPoint0, SpawningPoint0, SpawningPoint0);
        ClearToNextSection();
    }

    public override IEnumerator section02()
    {
        Food2!.SetActive(true);
        yield return new WaitSeconds(1.5f);
        BattleManager.UIEnemyIncoming();
        // The camera turns to Boss before the wave is let out and stays for three seconds. The
        // condition for going on is set only when it is back with the hero.
        BattleManager.watchAndFollow(Boss!);
        ReleaseTogether(SpawningPoint0, SpawningPoint0, SpawningPoint0);
        yield return new WaitSeconds(3);
        FollowHero();
        ClearAfterwards(ClearToNextSection);
    }

    public override IEnumerator section03()
    {
        Food3!.SetActive(true);
        yield return new WaitSeconds(2);
        BattleManager.uiBossIncoming();
        ReleaseTogether(SpawningPoint0, SpawningPoint0);
        yield return new WaitSeconds(1);
        // The camera is there before the last troop is released, so that its arrival is seen. The
        // other two troops have had a second's start.
        BattleManager.watchAndFollow(Boss!);
        ReleaseTroop(Boss!);
        yield return new WaitSeconds(2);
        FollowHero();
        ClearAfterwards(ClearToVictory);
    }
}
