public abstract partial class KQStageManager2
{
    /// <summary>A stage's worth of waves by rule: weak ones first, a breather past the middle, the strongest at the end.</summary>
    public class AutoTroop
    {
        public static readonly Curve UsualStrength = new(new CurveKey(0, 0), new CurveKey(.5f, .7f), new CurveKey(.6f, .2f), new CurveKey(1, 1));

        /// <summary>The share of the waves that chance adds, and the strengths of groups.</summary>
        const float MoreWaves = .5f;
        const int Levels = 4;

        static readonly (Theme Theme, Minion[] Kinds)[] families =
        [
            (Theme.BasicZombies, [Minion.ZombieDidaDaZez, Minion.ZombieOrvik, Minion.ZombieBabe_Katana, Minion.ZombieChobby_melee, Minion.ZombieChobby_ranged, Minion.ZombieBadass_melee, Minion.ZombieBadass_gatling, Minion.boss_Ziroruz]),
            (Theme.EliteZombies, [Minion.EliteDidaDaZez, Minion.EliteBabe_chainsaw, Minion.EliteBadass_gatling, Minion.EliteBadass_melee, Minion.EliteChobby_melee, Minion.EliteChobby_ranged, Minion.ZombieSkullRefection, Minion.ZombieSkullDefence, Minion.ZombieSkullSpeed]),
            (Theme.ShadowZombies, [Minion.ShadowAssasin, Minion.ShadowBabe_Katana, Minion.ShadowBadass_gatling, Minion.ShadowBadass_melee, Minion.ShadowChobby_melee, Minion.ShadowChobby_ranged, Minion.ShadowOrvik, Minion.ShadowDidaDaZez, Minion.boss_Zorori]),
        ];

        public Curve EnemyGroupCurve = UsualStrength;
        public byte BaseWavesInOneClear = 10;
        public Theme TroopTheme = Theme.NightCity;

        /// <summary>Who never comes, whatever the theme.</summary>
        public KQCollection<Minion> BlackList = [];

        /// <summary>How many clear calls share the waves.</summary>
        public byte ClearCount = 4;

        public List<TroopClearedQueue> GetTroopQeues()
        {
            Minion[] barred = [.. BlackList, .. BlackListTheme()];
            var budget = BaseWavesInOneClear + Chance.Game.Value * BaseWavesInOneClear * MoreWaves;
            var levels = new List<int>();
            for (var i = 0; i < budget; i++) levels.Add((int)(EnemyGroupCurve.At(i / budget) * Levels));
            levels.Add(Levels);

            var size = levels.Count / ClearCount;
            var queues = new List<TroopClearedQueue>();
            for (var i = 0; i < ClearCount; i++)
            {
                var queue = Draw(barred, [.. levels.Skip(i * size).Take(i == ClearCount - 1 ? levels.Count : size)]);
                if (queue.Count > 0) queue[0] = new(queue[0].Troop, Pattern.Center, Pattern.Right);
                queues.Add(queue);
            }
            return queues;
        }

        /// <summary>Some themes know only loners among the weak. One after another they are no fight: then stronger groups come.</summary>
        static TroopClearedQueue Draw(Minion[] barred, int[] levels)
        {
            for (var stronger = 0; ; stronger++)
            {
                var queue = new TroopClearedQueue(levels.Select(level => new TroopWrapper(barred, GetGroupByLevel(level + stronger))));
                if (stronger == Levels || queue.Any(wave => wave.Pairs.Sum(pair => pair.Count) > 1)) return queue;
            }
        }

        /// <summary>Everybody whom the theme doesn't know.</summary>
        public List<Minion> BlackListTheme()
        {
            HashSet<Minion> welcome = [Minion.none, .. families.Where(family => TroopTheme.HasFlag(family.Theme)).SelectMany(family => family.Kinds)];
            return [.. Enum.GetValues<Minion>().Where(kind => !welcome.Contains(kind))];
        }

        /// <summary>A black list for stages that name their guests. An empty cell of a troop's row is nobody, and bars no row.</summary>
        public static IEnumerable<Minion> AllBut(IEnumerable<Minion> welcome) => Enum.GetValues<Minion>().Except([.. welcome, Minion.none]);

        public static TroopGroup GetGroupByLevel(int level) => level switch
        {
            <= 1 => TroopGroup.Standard1,
            2 => TroopGroup.Standard2,
            3 => TroopGroup.Standard3,
            _ => TroopGroup.Standard4,
        };
    }
}
