/// <summary>
/// The script of a stage whose enemies come in queues: one queue for each clear call, each queue a list of waves, each wave
/// with the ways in which it may enter.
/// </summary>
public abstract partial class KQStageManager2 : KQStageManager
{
    /// <summary>From where a wave comes. Attacks from the back begin at the front.</summary>
    public enum Pattern { Right, Left, Center, Both, BackAttack, BackAttackLeft, Standstill }

    /// <summary>Nine of fourteen waves come from the right.</summary>
    [Kept("data")] static readonly Pattern[] BasicPatterns =
        [.. Enumerable.Repeat(Pattern.Right, 9), Pattern.Left, Pattern.Both, Pattern.Center, Pattern.BackAttack, Pattern.BackAttackLeft];

    /// <summary>One wave.</summary>
    public class TroopWrapper : Troop
    {
        readonly Pattern[] _positions;

        public IReadOnlyList<Pattern> Positoins => _positions;
        public Troop Troop => this;

        public TroopWrapper(Minion minion, byte count, params Pattern[] positions) : base(minion, count) => _positions = OrBasic(positions);
        public TroopWrapper(TroopGroup group, params Pattern[] positions) : base([group]) => _positions = OrBasic(positions);
        public TroopWrapper(IEnumerable<Minion>? blacklist, TroopGroup group, params Pattern[] positions) : base(blacklist, group) => _positions = OrBasic(positions);
        public TroopWrapper(Troop troop, params Pattern[] positions) : base([.. troop.Pairs]) => _positions = OrBasic(positions);

        static Pattern[] OrBasic(Pattern[] positions) => positions.Length > 0 ? positions : BasicPatterns;
    }

    /// <summary>The waves of one clear call.</summary>
    public class TroopClearedQueue : KQCollection<TroopWrapper>
    {
        public TroopClearedQueue(params TroopWrapper[] waves) => AddRange(waves);
        public TroopClearedQueue(IEnumerable<TroopWrapper> waves) => AddRange(waves);
    }

    /// <summary>All queues of a stage, in the order of its clear calls.</summary>
    public class TroopDataQueues(IEnumerable<TroopClearedQueue> queues) : System.Collections.ObjectModel.ReadOnlyCollection<TroopClearedQueue>([.. queues])
    {
        public TroopDataQueues(params TroopClearedQueue[] queues) : this((IEnumerable<TroopClearedQueue>)queues) { }
    }

    /// <summary>How strong the waves are, from the stage's beginning to its end.</summary>
    [SceneSet] public Curve enemyGroupCurve = AutoTroop.UsualStrength;

    TroopDataQueues? _troopQueues;
    public TroopDataQueues TroopQueues => _troopQueues ??= GetTroopQueues();
    bool GotTroopQueues;

    public virtual byte BaseWavesInOneClear => 10;
    public virtual int ClearCount => 4;
    public virtual Theme TroopTheme => Theme.NightCity;
    public virtual KQModel.Stage StageId => throw new InvalidProgramException($"{GetType().Name} has no stage id");

    /// <summary>Asked once. A script that lists its waves itself overrides it.</summary>
    public virtual TroopDataQueues GetTroopQueues()
    {
        if (GotTroopQueues) throw new InvalidOperationException("call this method only once");
        GotTroopQueues = true;
        return new(QueuesByRule(ClearCount, BaseWavesInOneClear));
    }

    /// <summary>As strong as the scene's curve says. Some of the theme's kinds may stay at home, or only a few come.</summary>
    protected List<TroopClearedQueue> QueuesByRule(int clearCalls, byte waves = 10, IEnumerable<Minion>? without = null, IEnumerable<Minion>? only = null) => new AutoTroop
    {
        BaseWavesInOneClear = waves,
        EnemyGroupCurve = enemyGroupCurve,
        ClearCount = (byte)clearCalls,
        TroopTheme = TroopTheme,
        BlackList = [.. without ?? [], .. only == null ? [] : AutoTroop.AllBut(only)],
    }.GetTroopQeues();

    /// <summary>All waves of all queues: so the table of the first scripts serves these too.</summary>
    public sealed override Troop[] troopsCalledOnlyOnce => [.. TroopQueues.SelectMany(queue => queue)];

    public sealed override void ReleaseTroop(params Transform[] locations) => throw new InvalidOperationException("Don't use this in StageManager 2");
}
