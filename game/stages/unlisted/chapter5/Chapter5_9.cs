/// <summary>Mission 5-9: four very small policemen know the way, and take it.</summary>
public class Chapter5_9 : KQHellCityManager
{
    /// <summary>
    /// Both are indexes into ZomPos. Places 0 to 3 are where the four start, so the camera looks at
    /// the last one's place, and place 4 is where they go. That makes the five that ZomPos needs.
    /// </summary>
    const int Picture = 3, Away = 4;                                // of the places

    [SceneSet(Minimum = 5)] public Transform[] ZomPos = [];
    [SceneSet(Minimum = 3)] public KQSectionData[] Trigger = [];
    [SceneSet(Minimum = 4)] public Transform[] BadassPos = [];
    public KQShellMinion?[] ZombieDrama = [], ZombieBadass = [];

    public void Spawn()
    {
        (ZombieDrama, ZombieBadass) = (new KQShellMinion?[4], new KQShellMinion?[4]);
        MivolPoolPoolKit.PreSpawn(Minion.ZombieOrvik_diddyPolice, Minion.EliteBadass_melee);
    }

    public void Drama()
    {
        // Runs over the array from Spawn, which therefore has to be called first. An entry may
        // stay null.
        for (var i = 0; i < ZombieDrama.Length; i++) ZombieDrama[i] = Waiting(Minion.ZombieOrvik_diddyPolice, ZomPos[i]);
    }

    public override IEnumerator sectionInitial()
    {
        Spawn();
        Drama();
        yield return new WaitSeconds(5);
        BattleManager.StoryMode();
        yield return Dialouge("5_9_1");
        BattleManager.watchAndFollow(ZomPos[Picture]);
        yield return Dialouge("5_9_2");
        foreach (var zombie in Living(ZombieDrama))
        {
            zombie.FaceRight = true;
            // With their own search for a way switched off, they are simply given the target in
            // the next line.
            zombie.pathfinding = false;
            zombie.MovingTarget = ZomPos[Away].Position;
        }
        yield return new WaitSeconds(3);
        if (MyHero is { } hero) BattleManager.watchAndFollow(hero.Transform);
        // Hidden, not killed, and only after the camera has turned to the hero. Living is asked
        // again, since three seconds have passed.
        foreach (var zombie in Living(ZombieDrama)) zombie.Object.SetActive(false);
        BattleManager.UIStart();
        BattleManager.ControlMode();
        ClearToTriggerToNextSection(Trigger[0]);
    }

    public override IEnumerator section01() => Fight(() => ClearToTriggerToNextSection(Trigger[1]));
    public override IEnumerator section02() => Fight(() => ClearToTriggerToNextSection(Trigger[2]));

    public override IEnumerator section03()
    {
        // Fills the four places made by Spawn, one for each index in BadassPos. A null is simply
        // kept, as nobody reads the entries afterwards.
        for (var i = 0; i < ZombieBadass.Length; i++) ZombieBadass[i] = npcMinion(Minion.EliteBadass_melee, BadassPos[i].Position, BattleManager.teamEnemy);
        BattleManager.UIEnemyIncoming();
        // The four are already on the field here, so it is their defeat that opens the way to the
        // ending.
        ClearToNextSection();
        yield break;
    }

    public override IEnumerator section04() => Ending("5_9_3");
}
