/// <summary>Shadows, and at the end Zorori, twice.</summary>
public class KQRedRoutineStageChallenge : KQRoutineChallengeManager
{
    const float Seconds = 2;                                        // of a show

    /// <summary>
    /// The minimum equals the count that section01 passes to Show, which takes one place per unit.
    /// The other arrays of places follow the same rule.
    /// </summary>
    [SceneSet(Minimum = 5)] public Transform[] SSaiste = [];
    [SceneSet(Minimum = 4)] public Transform[] Assasin = [];

    /// <summary>Closes the street while the assassins are fought.</summary>
    [SceneSet(Needed = true)] public SceneObject? wall;
    [SceneSet(Minimum = 3)] public Transform[] SChobby = [];
    [SceneSet(Minimum = 4)] public Transform[] SAssasin = [];

    /// <summary>The ground of the last fight.</summary>
    [SceneSet(Needed = true)] public SceneObject? lastground;

    public override IEnumerator sectionInitial() =>
        Opening(Minion.ShadowDidaDaZez, Minion.ShadowBabe_Katana, Minion.ShadowChobby_ranged, Minion.ShadowAssasin);

    public override IEnumerator section01()
    {
        yield return StartRoutine(Show(1, Minion.ShadowDidaDaZez, SSaiste, 5, Seconds));
        GiveControl();
        FightOn(1);
    }

    public override IEnumerator section02()
    {
        yield return StartRoutine(Show(2, Minion.ShadowAssasin, Assasin, 4, Seconds));
        GiveControl();
        FightOn(2);
        // Lifts the camera's bounds for this fight, while the wall closes the street in their
        // stead until section03 takes it away.
        BattleManager.FreePrisonerCamera();
        wall!.SetActive(true);
    }

    public override IEnumerator section03()
    {
        // Must come before the show, in which the hero walks to his next place.
        wall!.SetActive(false);
        yield return StartRoutine(Show(3, Minion.ShadowChobby_ranged, SChobby, 3, Seconds));
        GiveControl();
        FightOn(3);
    }

    public override IEnumerator section04()
    {
        yield return StartRoutine(Show(4, Minion.ShadowBabe_Katana, SAssasin, 4, Seconds, announced: false));
        lastground!.SetActive(true);
        GiveControl();
        // Trigger[0] to Trigger[3] served the opening and the first three sections. The last fight
        // has no way out to walk to and ends the stage when it is cleared.
        ClearToVictory();
    }

    /// <summary>
    /// The two bosses are separate troops of one queue, the story form first, so they are not put
    /// into a single troop.
    /// </summary>
    public override TroopDataQueues GetTroopQueues() => Queues(Theme.ShadowZombies,
        new(TroopGroup.Standard3), new(TroopGroup.Standard4), new(TroopGroup.StandardChallenge), new(Minion.boss_Zorori_Story, 1), new(Minion.boss_Zorori, 1));
}
