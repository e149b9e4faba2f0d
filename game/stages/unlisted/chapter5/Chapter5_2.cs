/*
 * Leads from three officers shown in the distance to an escort of the sheriff and a last fight
 * against those same officers. Each section prepares its scene and then names the condition for
 * the next one: a trigger, a cleared field or the end of the escort. Spawn must run first, because
 * it makes the array that BadCopSpawn fills in section01. The officers in BadBossCop are only
 * figures to look at until section04 makes them enemies. Unlike the sections before it, the last
 * one waits for no condition and calls the victory itself.
 */
using static KQModel.TroopGroup;

/// <summary>Mission 5-2: the sheriff has locked himself in. Outside three officers wait who have changed sides.</summary>
public class Chapter5_2 : KQHellCityManager
{
    const float SlowCamera = .01f;
    /// <summary>
    /// The second is smaller than the first, so a sheriff who has just been moved is 2 m inside the
    /// limit and isn't due to be moved again at once.
    /// </summary>
    const float TooFar = 12, Nearer = 10;                           // metres from the sheriff to the hero

    /// <summary>They stand there from the beginning, and have time.</summary>
    [SceneSet(Minimum = 3)] public KQShellMinion[] BadBossCop = [];
    [SceneSet(Minimum = 3)] public Skeleton[] BadBossAnim = [];
    [SceneSet(Minimum = 3)] public KQSectionData[] Trigger = [];
    /// <summary>
    /// One place for each entry of the queue in BadCopSpawn, matched by index.
    /// </summary>
    [SceneSet(Minimum = 4)] public Transform[] BadCopPos = [];

    [SceneSet(Needed = true)] public Transform? PosTarget, HeroPos;
    [SceneSet(Needed = true)] public SceneObject? FxExit;
    public KQShellMinion[] BadCop = [];

    public override TroopDataQueues GetTroopQueues() => new(
        new TroopClearedQueue(new(Standard2, Pattern.Left), new(Standard3, Pattern.Left), new(Standard1, Pattern.Right), new(Standard1, Pattern.Left)),
        new TroopClearedQueue(new(Standard3, Pattern.Left), new(Standard2), new(Standard2), new(Standard1)),
        new TroopClearedQueue(new(Standard3), new(Standard1), new(Standard2), new(Standard2)),
        new TroopClearedQueue(new(Standard3, Pattern.Right), new(Standard2, Pattern.Right), new(Standard1, Pattern.Right), new(Standard1, Pattern.Right)),
        new TroopClearedQueue(new(Standard3, Pattern.Left), new(Standard2, Pattern.Right), new(Standard2, Pattern.Right), new(Standard1)));

    public override IEnumerator sectionInitial()
    {
        Spawn();
        BattleManager.StoryMode();
        yield return new WaitSeconds(2);
        foreach (var officer in BadBossAnim) officer.FlipX = true;
        yield return new WaitSeconds(3);
        // The camera goes there a second before the motions begin, so that their start is seen.
        BattleManager.watchAndFollow(BadBossCop[0].Transform, SlowCamera);
        yield return new WaitSeconds(1);
        BadBossAnim[0].Set(0, "whole_Melee_EquipHMG", false);
        BadBossAnim[1].Set(0, "whole_Spawn", false);
        BadBossAnim[2].Set(0, "whole_Spawn", false);
        yield return new WaitSeconds(2.6f);
        if (MyHero is { } hero) BattleManager.watchAndFollow(hero.display, SlowCamera);
        yield return new WaitSeconds(2);
        BattleManager.UIStart();
        BattleManager.ControlMode();
        ClearToTriggerToNextSection(Trigger[0]);
    }

    public void Spawn()
    {
        // Four places, as many as the queue in BadCopSpawn has entries. A longer queue needs a
        // longer array here and more positions in BadCopPos.
        BadCop = new KQShellMinion[4];
        MivolPoolPoolKit.PreSpawn(Minion.ZombieDidaDaZez, Minion.ZombieChobby_ranged);
    }

    // ---- The queue

    public override IEnumerator section01()
    {
        BattleManager.StoryMode();
        yield return new WaitSeconds(2);
        // Set before the dialogue, so the hero can walk to his place while the others talk.
        if (MyHero is { } hero) hero.MovingTarget = HeroPos!.Position;
        yield return Dialouge("5_2_1");
        BadCopSpawn();
        yield return new WaitSeconds(2);
        BattleManager.uiGogogo(true);
        BattleManager.ControlMode();
        ClearToTriggerToNextSection(Trigger[1]);
    }

    public void BadCopSpawn()
    {
        (Minion Kind, bool Right)[] queue =
            [(Minion.ZombieDidaDaZez, false), (Minion.ZombieDidaDaZez, true), (Minion.ZombieChobby_ranged, true), (Minion.ZombieChobby_ranged, false)];
        for (var i = 0; i < queue.Length; i++)
        {
            BadCop[i] = npcMinion(queue[i].Kind, BadCopPos[i].Position, BattleManager.teamEnemy)!;
            BadCop[i].FaceRight = queue[i].Right;
            // They are made after the battle has gone into story mode, so each one is set to idle
            // and to story mode by itself.
            BadCop[i].state = BadCop[i].StateIdle;
            BadCop[i].StoryMode();
        }
    }

    // ---- The sheriff

    public override IEnumerator section02()
    {
        BattleManager.StoryMode();
        yield return Dialouge("5_2_2");
        // He becomes visible here, but joins the hero's team only after the dialogue, when the
        // effect at the exit has been switched off.
        Sheriff!.Object.SetActive(true);
        FxExit!.SetActive(true);
        yield return new WaitSeconds(1.6f);
        yield return Dialouge("5_2_3");
        FxExit.SetActive(false);
        Sheriff.initialize(BattleManager.teamHero, appear: false);
        BattleManager.ControlMode();
        // Must be set before the escort starts: it is where he walks when no enemy is left to
        // chase.
        Sheriff.ChaseState.MoveToWhenNoEnemiese = PosTarget;
        // The section stays here until the escort routine has ended, and only then asks for a
        // cleared field.
        yield return BattleManager.EscortMode(Sheriff, "");
        ClearToNextSection();
    }

    public override IEnumerator section03() => Fight(() => ClearToTriggerToNextSection(Trigger[2]));

    public override IEnumerator section04()
    {
        var hero = HeroPosition;
        // Looks only at a sheriff left behind on the left. With the hero at X 40 and the sheriff
        // at 27 the gap is 13, so the place asked for is X 30. A gap of exactly 12, or a sheriff
        // to the right of the hero, changes nothing.
        if (hero.X - Sheriff!.Position.X > TooFar) Sheriff.Position = KQShell.Standing(hero - Vector3.UnitX * Nearer);
        foreach (var officer in BadBossCop)
        {
            // From here the three officers of the opening scene are real enemies. This comes
            // before ClearToNextSection, so they are on the field when it is called.
            officer.initialize(BattleManager.teamEnemy, appear: false);
            officer.BattleMode();
        }
        ClearToNextSection();
        // Nothing here waits, but C# needs a yield somewhere to make the method an iterator.
        yield break;
    }

    public override IEnumerator section05()
    {
        BattleManager.StoryMode();
        BattleManager.watchAndFollow(Sheriff!.display);
        Sheriff.skeletonAnimation.Set(0, "whole_Idle_EquipSMG_sheriff", false);
        yield return new WaitSeconds(3);
        BattleManager.victory();
    }
}
