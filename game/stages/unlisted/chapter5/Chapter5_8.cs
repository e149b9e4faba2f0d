/// <summary>Mission 5-8: zombies pray for money, and two have found a quicker way to it.</summary>
public class Chapter5_8 : KQHellCityManager
{
    [SceneSet(Minimum = 1)] public KQShellMinion[] Z4Money = [];

    /// <summary>Four who pray and two who collect.</summary>
    [SceneSet(Minimum = 6)] public Skeleton[] Z4MAnim = [];
    [SceneSet(Needed = true)] public Transform? DramaPos;
    [SceneSet(Minimum = 4)] public KQSectionData[] Trigger = [];
    [SceneSet(Minimum = 6)] public Transform[] ZomPos = [];
    public KQShellMinion[] Assassin = [];

    public override int ClearCount => 5;

    public void Spawn()
    {
        // Six, because section03 takes a place from ZomPos for each index.
        Assassin = new KQShellMinion[6];
        MivolPoolPoolKit.PreSpawn(Minion.ShadowAssasin);
    }

    public void Drama()
    {
        // Indexes 2 to 4 are turned, which takes in the second pair of those who pray and the
        // first collector. Figure 4 is turned and figure 5 is not, so if both start the same way,
        // the two collectors end up facing opposite ways.
        foreach (var figure in Z4MAnim[2..5]) figure.FlipX = true;
        // Indexes 0 to 3 pray and 4 and 5 collect. Both motions repeat, so they last through the
        // two dialogues.
        Play(Z4MAnim[..4], "whole_Skill_Summon", true);
        Play(Z4MAnim[4..6], "whole_Bullying", true);
    }

    public override IEnumerator sectionInitial()
    {
        Spawn();
        BattleManager.StoryMode();
        yield return new WaitSeconds(5);
        Drama();
        BattleManager.watchAndFollow(Z4Money[0].display);           // the hero asks what they do there
        yield return Dialouge("5_8_1");
        BattleManager.watchAndFollow(DramaPos!);
        yield return Dialouge("5_8_2");
        yield return new WaitSeconds(2);
        // They turn into enemies only when the talking is over, and just before the camera goes
        // back to the hero.
        Enlist(Z4Money, BattleManager.teamEnemy);
        if (MyHero is { } hero) BattleManager.watchAndFollow(hero.Transform);
        BattleManager.ControlMode();
        BattleManager.UIStart();
        BattleManager.FreePrisonerCamera();
        ClearToTriggerToNextSection(Trigger[0]);
    }

    public override IEnumerator section01() => Fight(() => ClearToTriggerToNextSection(Trigger[1]));
    public override IEnumerator section02() => Fight(() => ClearToTriggerToNextSection(Trigger[2]));

    public override IEnumerator section03()
    {
        // All six appear at once when the section begins, without a wait. Assassin must have been
        // sized by Spawn, or the loop would make none.
        for (var i = 0; i < Assassin.Length; i++) Assassin[i] = npcMinion(Minion.ShadowAssasin, ZomPos[i].Position, BattleManager.teamEnemy)!;
        // The fourth trigger, which is why this mission asks for four while the others here ask
        // for three or fewer.
        ClearToTriggerToNextSection(Trigger[3]);
        yield break;
    }

    public override IEnumerator section04() => Fight(ClearToNextSection, announced: true);
    public override IEnumerator section05() => Ending();
}
