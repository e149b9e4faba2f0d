/// <summary>The plain dead show themselves, the elite follows, and at the end come two Ziroruz.</summary>
public class KQRoutineStageChallengeZiroruz : KQRoutineChallengeManager
{
    /// <summary>Scenery of the first, the second and the last section.</summary>
    [SceneSet(Minimum = 3)] public SceneObject[] Guards = [];
    /// <summary>
    /// The first show takes eleven places, one per unit, so a shorter array would break it. The
    /// three arrays below match the counts of their shows in the same way.
    /// </summary>
    [SceneSet(Minimum = 11)] public Transform[] Saiste = [];
    [SceneSet(Minimum = 4)] public Transform[] Katana = [];
    [SceneSet(Minimum = 3)] public Transform[] Chobby = [];
    [SceneSet(Minimum = 3)] public Transform[] Badass = [];

    /// <summary>They leave when it becomes serious.</summary>
    [SceneSet(Needed = true)] public SceneObject? polices;

    /// <summary>
    /// Names the kinds of the four shows in advance, so that Opening can spawn them into the pool
    /// before the first fight. A kind changed in a section should be changed here too.
    /// </summary>
    public override IEnumerator sectionInitial() =>
        Opening(Minion.ZombieDidaDaZez, Minion.ZombieChobby_melee, Minion.ZombieChobby_ranged, Minion.ZombieBadass_melee);

    public override IEnumerator section01()
    {
        yield return StartRoutine(Show(1, Minion.ZombieDidaDaZez, Saiste, 11, 1.8f));
        // The scenery changes only after the show has run out, while the hero is still without
        // control.
        Guards[0].SetActive(true);
        GiveControl();
        FightOn(1);
    }

    public override IEnumerator section02()
    {
        yield return StartRoutine(Show(2, Minion.ZombieChobby_melee, Katana, 4, 2.5f));
        Guards[1].SetActive(true);
        polices!.SetActive(false);
        GiveControl();
        FightOn(2);
    }

    public override IEnumerator section03()
    {
        yield return StartRoutine(Show(3, Minion.ZombieChobby_ranged, Chobby, 3, 2.5f));
        GiveControl();
        FightOn(3);
    }

    public override IEnumerator section04()
    {
        // Comes without the announcement that the other three shows have.
        yield return StartRoutine(Show(4, Minion.ZombieBadass_melee, Badass, 3, 2, announced: false));
        Guards[2].SetActive(true);
        GiveControl();
        // No trigger follows: clearing the handmade queue wins the stage.
        ClearToVictory();
    }

    /// <summary>
    /// Both Ziroruz stand in a single troop of two, so they come together.
    /// </summary>
    public override TroopDataQueues GetTroopQueues() => Queues(Theme.EliteZombies,
        new(TroopGroup.Standard3), new(TroopGroup.Standard4), new(TroopGroup.StandardChallenge), new(Minion.boss_Ziroruz, 2));
}
