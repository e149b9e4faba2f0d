/// <summary>Eight troops of whoever happens to be around. The tougher the kind, the fewer come.</summary>
public class KQStageRandom : KQTimedStage
{
    /// <summary>The health that a troop brings altogether, more or less.</summary>
    const float Health = 150;
    /// <summary>
    /// Eight is the number of releases further down: two in sectionInitial, two in section01, three
    /// by the clock and a last one in section02. A release added or removed there needs the same
    /// change here.
    /// </summary>
    const int Troops = 8, ExtraDida = 2;

    /// <summary>
    /// The extra entries are weights: ZombieDidaDaZez stands here once through its range and twice
    /// through Repeat, so three entries out of the whole array are his.
    /// </summary>
    static readonly Minion[] kinds =
    [
        .. Kinds(Minion.EliteBabe_chainsaw, Minion.ZombieDidaDaZez),
        .. Enumerable.Repeat(Minion.ZombieDidaDaZez, ExtraDida),
        .. Kinds(Minion.PoliceDidaDaZez_pistol, Minion.PoliceBadass_gatling),
    ];

    [SceneSet(Needed = true)] public Transform? spawningPoint1, spawningPoint3;
    [SceneSet] public Transform? spawningPoint2, spawningPoint4;

    Troop[] _troops = [];

    /// <summary>
    /// Both ends are included: values 5 and 7 give 7 - 5 + 1 = 3 kinds. The kinds come from the
    /// order of the enum, so a member put between the two ends joins in by itself.
    /// </summary>
    static IEnumerable<Minion> Kinds(Minion first, Minion last) => Enumerable.Range((int)first, last - first + 1).Select(kind => (Minion)kind);

    /// <summary>
    /// Drawn once and kept, because troopRandom draws anew at each read; troopsCalledOnlyOnce can
    /// then give the same eight however often it is read.
    /// </summary>
    protected override void OnCreated() => _troops = [.. Enumerable.Range(0, Troops).Select(_ => troopRandom)];

    public Troop troopRandom
    {
        get
        {
            var kind = MIVOL.Utility.choose(kinds);
            var balance = (Hub.Model.shells.find(kind) as IKQMMinion)?.balance ?? 0;
            // The cast cuts off the fraction: a balance of 40 gives 150 / 40 + 1 = 4.75, so 4
            // come. A tiny balance of 0.5 would give 301 and is held at 255, the most a byte
            // takes. Without a positive balance one comes, and nothing is divided by zero.
            return new(kind, (byte)(balance > 0 ? Math.Min(byte.MaxValue, Health / balance + 1) : 1));
        }
    }

    public override Troop[] troopsCalledOnlyOnce => _troops;

    public override IEnumerator sectionInitial() => Release(spawningPoint1!, ClearToNextSection, 0, 10);
    public override IEnumerator section01() => Release(spawningPoint3!, ClearToNextSection, 0, 10);

    public override IEnumerator section02()
    {
        BattleManager.UIEnemyIncoming();
        // The empty action keeps the end of the section open, since one more troop follows after
        // the wait; only then is victory asked for.
        yield return StartRoutine(Release(spawningPoint1!, static () => { }, 0, 10, 20));
        yield return new WaitSeconds(5);
        ReleaseTroop(spawningPoint3!);
        ClearToVictory();
    }
}
