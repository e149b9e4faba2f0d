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

        /// <summary>Bars everybody else.</summary>
        public IEnumerable<Minion> Only { init => BlackList = [.. Enum.GetValues<Minion>().Except(value)]; }

        /// <summary>How many clear calls share the waves.</summary>
        public byte ClearCount = 4;

        public List<TroopClearedQueue> GetTroopQeues()
        {
            Minion[] barred = [.. BlackList, .. BlackListTheme()];
            var budget = BaseWavesInOneClear + Chance.Game.Value * BaseWavesInOneClear * MoreWaves;
            var waves = new List<TroopWrapper>();
            for (var i = 0; i < budget; i++)
                waves.Add(new(barred, GetGroupByLevel((int)(EnemyGroupCurve.At(i / budget) * Levels))));
            waves.Add(new(barred, TroopGroup.Standard4));

            var size = waves.Count / ClearCount;
            var queues = new List<TroopClearedQueue>();
            for (var i = 0; i < ClearCount; i++)
            {
                var queue = new TroopClearedQueue(waves.Skip(i * size).Take(i == ClearCount - 1 ? waves.Count : size));
                if (queue.Count > 0) queue[0] = new(queue[0].Troop, Pattern.Center, Pattern.Right);
                queues.Add(queue);
            }
            return queues;
        }

        /// <summary>Everybody whom the theme doesn't know.</summary>
        public List<Minion> BlackListTheme()
        {
            HashSet<Minion> welcome = [Minion.none, .. families.Where(family => TroopTheme.HasFlag(family.Theme)).SelectMany(family => family.Kinds)];
            return [.. Enum.GetValues<Minion>().Where(kind => !welcome.Contains(kind))];
        }

        public static TroopGroup GetGroupByLevel(int level) => level switch
        {
            <= 1 => TroopGroup.Standard1,
            2 => TroopGroup.Standard2,
            3 => TroopGroup.Standard3,
            _ => TroopGroup.Standard4,
        };
    }
}
