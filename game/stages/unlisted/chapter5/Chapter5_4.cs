/*
 * Plays an ambush by two rows of cops on a hero who travels with the sheriff and three policemen.
 * The base class HellCitySquad supplies Police, Trigger, Spawn and Advance, and Advance ends the
 * opening by waiting on Trigger[0]. After a first fight, section02 sets up the whole scene: the
 * right row steps forward, then the left, the allies are gathered behind the hero, and after the
 * dialogue both rows become enemies at once. Two more sections hold the fight and the ending.
 */
using static KQModel.TroopGroup;

/// <summary>Mission 5-4: ten policemen from both sides collect a toll that they have just invented.</summary>
public class Chapter5_4 : HellCitySquad
{
    /// <summary>
    /// Closer is negative, so the cops march the opposite way from the policemen, whose distance in
    /// HellCitySquad is a positive 6.
    /// </summary>
    const float Closer = -3, BehindHero = 10;           // metres
    const int Each = 5;

    /// <summary>
    /// The attribute holds for both arrays, so each row needs five. StepForward reads the first of
    /// a row and couldn't work with an empty one.
    /// </summary>
    [SceneSet(Minimum = Each)] public KQShellMinion[] BadCopL = [], BadCopR = [];
    [SceneSet] public Skeleton[] BadRAnim = [];

    public override TroopDataQueues GetTroopQueues() => new(
        new TroopClearedQueue(new(Standard2, Pattern.Right), new(Standard1, Pattern.Right), new(Standard1, Pattern.Left), new(Standard1, Pattern.Right)),
        new TroopClearedQueue(new(Standard3, Pattern.Right), new(Standard1, Pattern.Left), new(Standard2, Pattern.Right), new(Standard1)),
        new TroopClearedQueue(new(Standard1), new(Standard1), new(Standard2), new(Standard2)),
        new TroopClearedQueue(new(Standard3, Pattern.Left), new(Standard2), new(Standard1), new(Standard2)));

    public override IEnumerator sectionInitial()
    {
        Spawn();
        // Needs the array that Spawn has just made; before that Police is empty.
        Cops(Police);
        yield return new WaitSeconds(2.6f);
        BattleManager.StoryMode();
        yield return StartRoutine(Advance());
    }

    public override IEnumerator section01() => Fight(() => ClearToTriggerToNextSection(Trigger[1]));

    // ---- The toll

    public override IEnumerator section02()
    {
        // They have to be active before StepForward initialises them and sends them off.
        foreach (var cop in (KQShellMinion[])[.. BadCopL, .. BadCopR]) cop.Object.SetActive(true);
        foreach (var figure in BadRAnim) figure.FlipX = true;
        BattleManager.StoryMode();
        yield return new WaitSeconds(1);
        StepForward(BadCopR);
        yield return new WaitSeconds(2);
        // The row is held only now, because the two seconds before were its time to march. The
        // left row gets the same further down.
        foreach (var cop in BadCopR) cop.StoryMode();
        StepForward(BadCopL);
        // Worked out once, so all allies land on the same point: with the hero at X 30 that is X
        // 20.
        var place = HeroPosition - Vector3.UnitX * BehindHero;
        Log.Info($"{place}");
        // The dead are left out, and so they are neither moved nor put into story mode.
        foreach (var ally in Living([Sheriff, .. Police]))
        {
            ally.Position = place;
            ally.StoryMode();
        }
        yield return new WaitSeconds(2);
        foreach (var cop in BadCopL) cop.StoryMode();
        FollowHero();
        yield return Dialouge("5_4_1");
        // Both rows join the fight together and only after the dialogue, although StepForward gave
        // them their team earlier.
        Enlist([.. BadCopL, .. BadCopR], BattleManager.teamEnemy);
        BattleManager.ControlMode();
        BattleManager.UIEnemyIncoming();
        ClearToTriggerToNextSection(Trigger[2]);
    }

    void StepForward(KQShellMinion[] cops)
    {
        // The whole row is initialised before anyone marches, so that they set off together.
        foreach (var cop in cops) cop.initialize(BattleManager.teamEnemy, appear: false);
        March(cops, Closer);
        BattleManager.watchAndFollow(cops[0].Transform);
    }

    public override IEnumerator section03() => Fight(ClearToNextSection);
    public override IEnumerator section04() => Ending();
}
