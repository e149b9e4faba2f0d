/*
 * Runs the mission as a chain of sections, each of which arranges the way to the next: a collider
 * the hero walks into, an area that has to be cleared, or the last fight. sectionInitial opens
 * with the hero hidden, shows a policeman on his round and creates the arrays that CopBattle fills
 * in section01. There three pairs face each other under protection until the camera has shown
 * them. The enemies of the later fights are described by the queues from GetTroopQueues, and
 * section05 closes with a dialogue and the victory.
 */
using static KQModel.TroopGroup;

/// <summary>Mission 5-1: hell is hot, and the policeman who went for change doesn't come back.</summary>
public class Chapter5_1 : KQHellCityManager
{
    const float Silence = 5.5f;                                     // seconds
    const float Beat = 8, Apart = 3;                                // metres: of the policeman's round, and between two who face each other
    /// <summary>
    /// Passed to Armour for both sides of the staged fight. section01 takes the protection away
    /// again.
    /// </summary>
    const float Untouchable = 999;
    const int Pairs = 3;

    [SceneSet(Needed = true)] public MivolEventCollider? DramaPos;

    /// <summary>Three policemen who face three zombies, and where the one on his round begins.</summary>
    [SceneSet(Minimum = 4)] public Transform[] CopPos = [];
    [SceneSet(Minimum = 3)] public KQSectionData[] Trigger = [];
    public KQShellMinion[] GoodCop = [], BadCop = [];
    public KQShellMinion? DialogueCop;

    /// <summary>
    /// The hero makes no entrance of his own at the start; sectionInitial hides him and shows him
    /// when the silence is over.
    /// </summary>
    public override bool HeroAppearState => false;

    /// <summary>
    /// Four queues with 3, 4, 4 and 4 groups. A group without a pattern uses the default of its
    /// type.
    /// </summary>
    public override TroopDataQueues GetTroopQueues() => new(
        new TroopClearedQueue(new(Standard2, Pattern.Left), new(Standard1, Pattern.Left), new(Standard1, Pattern.Left)),
        new TroopClearedQueue(new(Standard3, Pattern.Left), new(Standard1), new(Standard2), new(Standard1)),
        new TroopClearedQueue(new(Standard1), new(Standard1), new(Standard2), new(Standard2)),
        new TroopClearedQueue(new(Standard3, Pattern.Left), new(Standard2), new(Standard1), new(Standard2)));

    public override IEnumerator sectionInitial()
    {
        MyHero?.Object.SetActive(false);
        BattleManager.StoryMode();
        yield return new WaitSeconds(Silence);
        Spawn();
        MyHero?.Object.SetActive(true);
        ShowHero();
        if (MyHero is { } hero) hero.FaceRight = false;
        DialogueCopSpawn();
        yield return new WaitSeconds(5);
        yield return Dialouge("5_1_1");
        if (DialogueCop is { } cop)
        {
            cop.FaceRight = false;
            // Back to where his round began. With the mark at x 20, DialogueCopSpawn sent him to x
            // 28, and now he returns. Three seconds later he is switched off.
            cop.MovingTarget = CopPos[3].Position;
        }
        yield return new WaitSeconds(3);
        DialogueCop?.Object.SetActive(false);
        BattleManager.UIStart();
        yield return new WaitSeconds(.5f);
        BattleManager.ControlMode();
        HeroTriggerToNextSection(DramaPos!, true);
    }

    /// <summary>
    /// Creates the arrays with three empty places and loads the two kinds in advance. The fighters
    /// themselves come in CopBattle.
    /// </summary>
    public void Spawn()
    {
        (GoodCop, BadCop) = (new KQShellMinion[Pairs], new KQShellMinion[Pairs]);
        MivolPoolPoolKit.PreSpawn(Minion.PoliceDidaDaZez_baton, Minion.EliteDidaDaZez);
    }

    /// <summary>
    /// DialogueCop stays null when npc yields nobody, which is why sectionInitial tests it again
    /// before sending him back.
    /// </summary>
    public void DialogueCopSpawn()
    {
        DialogueCop = npc(Minion.PoliceDidaDaZez_baton, CopPos[3].Position);
        if (DialogueCop is not { } cop) return;
        Shell_Story(cop, path: false);
        cop.MovingTarget = CopPos[3].Position + Vector3.UnitX * Beat;
    }

    // ---- Three against three

    public override IEnumerator section01()
    {
        BattleManager.StoryMode();
        MyHero?.Talk("哼~?");
        CopBattle();
        yield return new WaitSeconds(2.6f);
        BattleManager.watchAndFollow(CopPos[1]);
        yield return new WaitSeconds(3);
        // Until here, 5.6 seconds after they appeared, neither side could lose its fighters. Now
        // the protection that Armour gave is removed from both, and the survivors of the police
        // get the hero as Owner.
        foreach (var fighter in Living([.. GoodCop, .. BadCop])) fighter.RemoveAllBuffWithId(KQMBuff.Ids.SkullDefence);
        foreach (var cop in Living(GoodCop)) cop.Owner = MyHero;
        BattleManager.ControlMode();
        BattleManager.FreePrisonerCamera();
        BattleManager.UIShowGogogoRight();
        FollowHero();
        ClearToTriggerToNextSection(Trigger[0]);
    }

    /// <summary>
    /// Needs Spawn to have run, because it writes into the arrays by index. With the policeman at x
    /// 10 his zombie stands at x 13, and the two look at each other.
    /// </summary>
    public void CopBattle()
    {
        for (var i = 0; i < Pairs; i++)
        {
            GoodCop[i] = npc(Minion.PoliceDidaDaZez_baton, CopPos[i].Position)!;
            BadCop[i] = npcMinion(Minion.EliteDidaDaZez, CopPos[i].Position + Vector3.UnitX * Apart, BattleManager.teamEnemy)!;
            (GoodCop[i].FaceRight, BadCop[i].FaceRight) = (true, false);
            Armour(GoodCop[i], Untouchable, "");
            Armour(BadCop[i], Untouchable, "");
        }
    }

    public override IEnumerator section02()
    {
        // Two seconds of rest before the camera is bound to the hero and the next area counts.
        yield return new WaitSeconds(2);
        BattleManager.PrisonCameraAtHeroPosition();
        MyHero?.Talk("hmmhuh...");
        ClearToTriggerToNextSection(Trigger[1]);
    }

    public override IEnumerator section03() => Fight(() => ClearToTriggerToNextSection(Trigger[2]));
    /// <summary>
    /// The last fight needs no trigger: when it is cleared, section05 follows directly.
    /// </summary>
    public override IEnumerator section04() => Fight(ClearToNextSection, announced: true);

    public override IEnumerator section05()
    {
        yield return new WaitSeconds(2);
        BattleManager.StoryMode();
        FollowHero();
        yield return new WaitSeconds(2);
        yield return Dialouge("5_1_2");
        BattleManager.victory();
    }
}
