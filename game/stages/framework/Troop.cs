using System.Globalization;
using MIVOL;
using Sheet;

public abstract partial class KQStageManager
{
    public readonly record struct Pair(Minion Minion, byte Count);

    /// <summary>Enemies that come together, in the order in which they come.</summary>
    public class Troop
    {
        /// <summary>Counts in words: at least so many, and up to as many more.</summary>
        const string Few = "少許", Group = "一群", Crowd = "大群";

        protected readonly List<Pair> _pairs = [];

        public Minion Minion { get; set; }
        public byte Count { get; set; }
        public IReadOnlyList<Pair> Pairs => Minion == Minion.none ? [.. _pairs] : [new(Minion, Count), .. _pairs];

        public Troop() { }
        public Troop(Minion minion, byte count) => (Minion, Count) = (minion, count);
        public Troop(params Pair[] pairs) => _pairs.AddRange(pairs);

        /// <summary>One of the rows, by weight.</summary>
        public Troop(TroopRow[] rowsArray) => _pairs.AddRange(Draw(rowsArray));
        public Troop(params TroopGroup[] groups) : this(GetRows(null, groups)) { }
        public Troop(IEnumerable<Minion>? blackList, params TroopGroup[] groups) : this(GetRows(blackList, groups)) { }

        /// <summary>The rows of these groups that name nobody on the black list, and somebody who exists.</summary>
        public static TroopRow[] GetRows(IEnumerable<Minion>? blackList, params TroopGroup[] groups)
        {
            HashSet<Minion> barred = [.. blackList ?? []];
            var names = groups.Select(group => group.ToString()).ToHashSet();
            return [.. Sheet.Troop.Instance.Rows.Where(row => names.Contains(row._group) && Cells(row).Any(cell => cell.Kind != Minion.none) && !Cells(row).Any(cell => barred.Contains(cell.Kind)))];
        }

        static (Minion Kind, string Count)[] Cells(TroopRow row) =>
        [
            (Kind(row._enemy), row._count), (Kind(row._enemy_2), row._count_2), (Kind(row._enemy_3), row._count_3),
            (Kind(row._enemy_4), row._count_4), (Kind(row._enemy_5), row._count_5),
        ];

        static Minion Kind(string cell) => Utility.ParseEnum<Minion>(cell);

        static IEnumerable<Pair> Draw(TroopRow[] rows)
        {
            var lots = rows.SelectMany(row => Enumerable.Repeat(row, Math.Max(row._weight, 0))).ToList();
            if (lots.Count == 0) return [new(Minion.ZombieDidaDaZez, 1)];
            return [.. Cells(Utility.RandomChooseNonAlloc(lots)!).Where(cell => cell.Kind != Minion.none).Select(cell => new Pair(cell.Kind, CountOf(cell.Count)))];
        }

        /// <summary>What a cell may say.</summary>
        public static IEnumerable<string> Counts => [Few, Group, Crowd, .. Enumerable.Range(0, byte.MaxValue + 1).Select(count => count.ToString(CultureInfo.InvariantCulture))];

        static byte CountOf(string text) => text switch
        {
            Group => Around(5),
            Crowd => Around(10),
            Few => Around(2),
            "" => 1,
            _ => byte.Parse(text, CultureInfo.InvariantCulture),
        };

        static byte Around(int count) => (byte)(count + count * Chance.Game.Value);
    }

    /// <summary>Troops of one unit each, from runs of the same kind.</summary>
    protected static Troop[] Singles(params (Minion Kind, int Times)[] runs) =>
        [.. runs.SelectMany(run => Enumerable.Range(0, run.Times).Select(_ => new Troop(run.Kind, 1)))];
}
