/*
 * Fills one group of pooled cells with minions, troops or spawn patterns, and sends in whichever
 * entry is clicked. A click handler passes the cell's index to minion or troop, which check it
 * against the list, create the enemies at places of the chosen Pattern and store the action in the
 * settings as JSON. The key 1 reads that action back and takes the same path without a cell. The
 * pattern list has to be filled by its tab before its cells can be clicked, and its choice holds
 * for later spawns of either kind.
 */
using System.Globalization;
using Newtonsoft.Json;

/// <summary>For tuning enemies: a list from which one is sent in at once. The key 1 does the last thing again, also after a restart.</summary>
public class KQStageTestBalance : KQStageManager2
{
    /// <summary>
    /// Json.NET writes enums as numbers by default, so a stored action holds 0 or 1. Another order
    /// here would change what stored actions mean, and Minion at 0 is also what an empty record
    /// gives.
    /// </summary>
    public enum Type { Minion, Troop }

    public sealed class RecordAction
    {
        public Type Type;
        public int Index;
    }

    public sealed class Test
    {
        public bool Boo2 = true;
        public int Number = 1;

        /// <summary>
        /// Field initializers run before the constructor body, so this logs True even when the
        /// caller sets Boo2 in an object initializer, which is applied only afterwards.
        /// </summary>
        public Test() => Log.Info($"{Boo2}");
    }

    const string LastActionKey = "BalanceTestLastAction";

    [SceneSet(Needed = true)] public Transform? ContentsGroup;
    [SceneSet(Needed = true)] public KQMaintitleCell? PrefabCell;

    /// <summary>From where they come.</summary>
    [SceneSet] public new Pattern Pattern = Pattern.Center;
    [SceneSet(Needed = true)] public Label? Status;
    [SceneSet] public TestingSandbag[] Sandbags = [];
    [SceneSet] public List<Minion> minions = [];
    [SceneSet] public List<Sheet.Troop.rowIds> _troops = [];

    /// <summary>
    /// Filled by PatternTab and read by patterClicked with the index of the cell, so the cells and
    /// this array must come from the same call.
    /// </summary>
    Pattern[] patterns = [];

    /// <summary>
    /// Gives control at once and sets no rule for clearing, so nothing in this routine leads on to
    /// another section.
    /// </summary>
    public override IEnumerator sectionInitial()
    {
        BattleManager.ControlMode();
        yield break;
    }

    protected override void OnUpdate()
    {
        // The key is tested first, so the settings are read and parsed only in the frame in which
        // it goes down.
        if (!Input.WentDown(Key.Digit1) || LastAction is not { } last) return;
        if (last.Type == Type.Troop) troop(last.Index);
        else if (last.Type == Type.Minion) minion(last.Index);
    }

    /// <summary>None when the settings hold something else.</summary>
    public RecordAction? LastAction
    {
        get
        {
            try
            {
                // With nothing stored, "{}" gives a record with its defaults, Type Minion and
                // Index 0: the key then sends in the first minion of the list. A stored "null"
                // gives null, and OnUpdate does nothing.
                return JsonConvert.DeserializeObject<RecordAction>(Settings.GetText(LastActionKey, "{}"));
            }
            catch (JsonException error)
            {
                Log.Warning($"the last action could not be read: {error.Message}", this);
                return null;
            }
        }
        set => Settings.Set(LastActionKey, JsonConvert.SerializeObject(value));
    }

    // The list

    public void MinionTab() => Fill(minions.Count, i => minions[i].ToString(), minionClicked);
    /// <summary>
    /// A troop without a row in the sheet still gets its cell: the missing group only leaves the
    /// text after the name empty.
    /// </summary>
    public void TroopTab() => Fill(_troops.Count, i => string.Create(CultureInfo.InvariantCulture, $"{_troops[i]} {Sheet.Troop.Instance.GetRow(_troops[i])?._group}"), troopClicked);

    public void PatternTab()
    {
        patterns = Enum.GetValues<Pattern>();
        Fill(patterns.Length, i => patterns[i].ToString(), patterClicked);
    }

    void Fill(int count, Func<int, string> text, Action<KQMaintitleCell> clicked) =>
        MIVOL.Utility.UIContainerRefresh<KQMaintitleCell>(new MIVOL.Utility.UIContainer<int, KQMaintitleCell>
        {
            Parent = ContentsGroup!,
            Prefab = PrefabCell!,
            Count = count,
            bornCallback = cell =>
            {
                // A cell that comes back from the pool answers to one list only.
                cell.Clicked -= patterClicked;
                // Removing a handler that is not attached does nothing, so nobody has to know
                // which list the cell served before. A new list with its own handler needs its own
                // line here, or one click on a reused cell would do two things.
                cell.Clicked -= troopClicked;
                cell.Clicked -= minionClicked;
                cell.Clicked += clicked;
                // The index is read when the cell is born, and the text is made from the list of
                // this call. Hidden labels are searched too.
                if (cell.Object.GetBelow<Label>(includeInactive: true) is { } label) label.Text = text(cell.index);
            },
        });

    public void Clean()
    {
        // Cells that the pool does not take back are only switched off, so they stay children of
        // the group.
        foreach (var cell in ContentsGroup!.Children)
            if (!MivolPoolPoolKit.despawn(cell.Object)) cell.Object.SetActive(false);
    }

    public void Init() { }
    public void callTest(Test test) => Log.Info($"{test.Number}", this);

    public void minionClicked(KQMaintitleCell cell) => minion(cell.index);
    public void troopClicked(KQMaintitleCell cell) => troop(cell.index);

    public void patterClicked(KQMaintitleCell cell)
    {
        // Only the choice is kept; spawining looks up the positions at each spawn, so the change
        // holds from the next enemy on.
        Pattern = patterns[cell.index];
        Status!.Text = $"{Pattern} changed";
    }

    // Sending in

    public void minion(int index)
    {
        // Asked before the list is touched, because the index may come from the settings and not
        // from a cell.
        if (!Known(index, minions.Count)) return;
        spawining(minions[index]);
        Did(Type.Minion, index, minions[index].ToString());
    }

    /// <summary>One of each kind.</summary>
    public void troop(int index)
    {
        // An index outside the list is logged by Known, a missing row ends it silently. In both
        // cases Did is not reached, so the last good action stays stored.
        if (!Known(index, _troops.Count) || Sheet.Troop.Instance.GetRow(_troops[index]) is not { } row) return;
        foreach (var pair in new Troop([row]).Pairs) spawining(pair.Minion);
        Did(Type.Troop, index, _troops[index].ToString());
    }

    /// <summary>The lists may have changed since the action was stored.</summary>
    bool Known(int index, int count)
    {
        if (index >= 0 && index < count) return true;
        Log.Warning($"there is no entry {index} in the list", this);
        return false;
    }

    void Did(Type type, int index, string what)
    {
        Status!.Text = $"{what}/{Pattern}";
        // The setter writes at once, for instance {"Type":1,"Index":3} for the fourth troop. The
        // pattern is not stored, so a repeat after a restart uses the one the scene starts with.
        LastAction = new() { Type = type, Index = index };
    }

    /// <summary>
    /// The place is drawn anew for each enemy, so the members of one troop can appear at different
    /// positions of the pattern.
    /// </summary>
    public void spawining(Minion kind) =>
        BattleManager.CreateMinion(kind, BattleManager.teamEnemy, MIVOL.Utility.RandomChoose(PositionsPattern(Pattern)));
}
