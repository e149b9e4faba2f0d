public partial class KQBattleManager
{
    /// <summary>What the enemy of one drop index carries.</summary>
    public struct DropPair
    {
        List<IKQMInventory>? items;

        public int EnemyIndex { get; set; }
        public IReadOnlyList<IKQMInventory> GetItems() => items ??= [];
    }

    readonly List<DropPair> _dropPairs = [];
    readonly List<IKQMInventory> _itemPicked = [];

    public DropPair GetDropData(int index) => _dropPairs.Find(pair => pair.EnemyIndex == index);

    public void itemPickingRegister(IKQMInventory? item)
    {
        if (item == null) return;
        Log.Info($"Picked Item:{item.Name}");
        _itemPicked.Add(item);
    }
}
