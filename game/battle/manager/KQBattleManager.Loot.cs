using Halvemont.MobileGameBrivor.Model;

/// <summary>
/// What the battle drops and which enemy carries it, decided once at the start. Enemies are known by their drop index:
/// their place in the stage's list of those who may carry something.
/// </summary>
public partial class KQBattleManager
{
    const string EveryStage = "yes";
    const int RareFrom = 4;

    /// <summary>What the enemy of one drop index carries. Copies share their lists.</summary>
    public struct DropPair
    {
        List<IKQMInventory>? items;
        List<Material>? materials;

        public DropPair(int index) => (EnemyIndex, items, materials) = (index, [], []);

        public int EnemyIndex { get; set; }
        public IReadOnlyList<IKQMInventory> GetItems() => items ??= [];
        public ReadonlyMaterials GetMaterials() => new((materials ??= []).CountBy(it => it).ToDictionary());

        /// <summary>The items, once: whatever brings them into the street, nothing drops twice.</summary>
        internal readonly IKQMInventory[] Take()
        {
            IKQMInventory[] taken = [.. items ?? []];
            items?.Clear();
            return taken;
        }

        internal readonly void Add(IKQMInventory item) => items?.Add(item);
        internal readonly void Add(Material material) => materials?.Add(material);
    }

    readonly List<DropPair> _dropPairs = [];

    /// <summary>An index that carries nothing gives an empty pair.</summary>
    public DropPair GetDropData(int index) => _dropPairs.Find(pair => pair.EnemyIndex == index);

    /// <summary>What enemies were to carry whom the script has never sent in, or who are still alive.</summary>
    public void DropTheRest(Vector3 position)
    {
        foreach (var pair in _dropPairs) KQShell.DropItem(pair.EnemyIndex, position, null);
    }

    void PlanLoot()
    {
        if (StageManager == null || MyHero?.backendHero is not { } card) return;
        var amount = (int)(Hub.StageData.dropAmountMax + KQFormula.value(KQMAttribute.Group.increase_enemy_drop_item_amount, card));
        var items = GetItemsForDrop(amount);
        Log.Info("Items will drop:" + string.Concat(items.Select(item => item.Name + " ")));

        List<DropPair> weighted = [];
        foreach (var kind in StageManager.MinionsWillDropItem)
        {
            var pair = new DropPair(_dropPairs.Count);
            _dropPairs.Add(pair);
            weighted.AddRange(Enumerable.Repeat(pair, (Hub.Model.shells.find(kind) as IKQMMinion)?.rareWeight ?? 0));
        }
        foreach (var item in items) MIVOL.Utility.choose(weighted).Add(item);
        foreach (var material in MaterialForDrop()) MIVOL.Utility.choose(weighted).Add(material);
    }

    public Material[] MaterialForDrop()
    {
        var boost = Hub.Mission.MaterialBoost;
        return
        [
            .. Hub.StageData.BasicMaterial.SelectMany(pair => Enumerable.Repeat(pair.Key, Math.Max(0, pair.Value))),
            .. boost == null ? [] : Enumerable.Repeat(boost.Material, Math.Max(0, boost.Number)),
        ];
    }

    /// <summary>How often items of a rarity drop on the player's difficulty.</summary>
    public static float WeightScaller(byte rare)
    {
        var rows = Sheet.DropWeight.Instance.Rows;
        var row = rows[Math.Min(Me.Difficulty, rows.Count - 1)];
        return rare switch
        {
            1 => row._rarebasicpercent1,
            2 => row._rarebasicpercent2,
            3 => row._rarebasicpercent3,
            4 => row._rarebasicpercent4,
            5 => row._rarebasicpercent5,
            _ => 0,
        };
    }

    /// <summary>All that may drop in the present mission, with the number of its lots.</summary>
    static List<(IKQMInventory Item, int Lots)> LootPool()
    {
        var (stage, luck) = (Hub.Mission.Stage, Hub.LuckEffectRate);
        var pool = new List<(IKQMInventory, int)>();
        foreach (var item in Hub.Model.inventory)
        {
            if (item.BattleDropAvailable != EveryStage && (item.BattleDropAvailable != stage || string.IsNullOrEmpty(stage))) continue;
            var weight = WeightScaller(item.rare) * 1000;
            if (item.rare >= RareFrom) weight *= luck;
            if (weight > 0) pool.Add((item, (int)MathF.Ceiling(weight)));
        }
        return pool;
    }

    /// <summary>The pool with every lot: to look at. Draws go by the numbers alone.</summary>
    public static IReadOnlyList<IKQMInventory> GetAllItemsForDrop() => [.. LootPool().SelectMany(entry => Enumerable.Repeat(entry.Item, entry.Lots))];

    /// <summary>Independent draws; none from an empty pool.</summary>
    public static IKQMInventory[] GetItemsForDrop(int amount)
    {
        if (amount <= 0) return [];
        var pool = LootPool();
        var lots = pool.Sum(entry => entry.Lots);
        if (lots == 0) return [];
        var drawn = new IKQMInventory[amount];
        for (var i = 0; i < amount; i++)
        {
            var lot = Chance.Game.Range(0, lots);
            var at = 0;
            while (lot >= pool[at].Lots) lot -= pool[at++].Lots;
            drawn[i] = pool[at].Item;
        }
        return drawn;
    }
}
