/// <summary>The hire shop of a battle: its money buys allies on the spot.</summary>
[SceneSet]
public class KQBattleUIGoodsManager
{
    const string Price = "${0}";
    static readonly Colour tooDear = new(.5f, .5f, .5f);

    [SceneSet] public uint fund;
    [SceneSet] public Label? textFund;
    [SceneSet] public KQBattleUIGoodsCell? _prefab;

    Transform? _group;
    /// <summary>
    /// Set together with _group by the refresh that takes arguments. The one without arguments
    /// redraws from both, and does nothing until a group has been given.
    /// </summary>
    KQMBattleGoods[] _goodsData = [];

    /// <summary>Whom the hired ones follow.</summary>
    public IKQTeamMember? ownerForNewCrew { get; set; }

    public void refresh()
    {
        if (_group.IsAlive()) refresh(_group, _goodsData);
    }

    public void refresh(Transform group, KQMBattleGoods[] goodsData)
    {
        (_group, _goodsData) = (group, goodsData);
        if (textFund.IsAlive()) textFund.Text = string.Format(Price, fund);
        foreach (var child in group.Children) MivolPoolPoolKit.despawn(child.Object);
        for (var i = 0; i < goodsData.Length; i++)
        {
            if (MivolPoolPoolKit.spawn(_prefab, group.Position, despawnAfter: 0, limited: false) is not { } cell) return;
            cell.Transform.SetParent(group);
            MIVOL.Utility.RestTransform(cell.Transform);
            // A byte can number 256 goods at most, so a longer list can't be told apart by this
            // index.
            cell.index = (byte)i;
            // Grey is only a hint, since the click compares again. With a fund of 100, a price of
            // 100 stays white and 120 turns grey.
            cell.Show(Hub.Model.shells.find(goodsData[i].minion)?.icon, string.Format(Price, goodsData[i].price), fund < goodsData[i].price ? tooDear : Colour.White);
            // A pooled cell may still carry this handler from its last use. Removing it first
            // keeps one click from buying twice, and removing an absent handler does nothing.
            cell.onSelect -= onSelectCell;
            cell.onSelect += onSelectCell;
        }
    }

    public void onSelectCell(KQBattleUIGoodsCell cell)
    {
        var (goods, place) = (_goodsData[cell.index], cell.Transform.Position);
        // The fund is unsigned, so this check also guards the subtraction below: 50 less 80 would
        // wrap round to 4294967266.
        if (fund < goods.price)
        {
            KQAudio.SpawnAudioSource(place, KQAudio.Group.uiButtonNegative);
            return;
        }
        // Nobody pays for whom there is no room.
        if (Hub.BattleManager is not { MyHero: { } hero } battle || Hire(goods.minion, hero) is not { } unit) return;
        unit.initialize(battle.teamAlly, appear: true);
        unit.Owner = ownerForNewCrew;
        KQAudio.SpawnAudioSource(place, KQAudio.Group.gainCoin);
        // Money goes only once the unit stands. The redraw then greys what has become too dear:
        // 300 less 200 leaves 100, too little for a price of 150.
        fund -= goods.price;
        refresh();
    }

    static KQShell? Hire(KQModel.Minion kind, KQShellHero hero) =>
        MivolPoolPoolKit.spawn((Hub.Model.shells.find(kind) as IKQMMinion)?.prefab, hero.Position, despawnAfter: 0);
}

public class KQBattleUIGoodsCell : Component, IPointerClick
{
    [SceneSet(Needed = true)] public Image? icon;
    [SceneSet(Needed = true)] public Label? price;

    /// <summary>Its place among the goods.</summary>
    public byte index { get; set; }
    /// <summary>
    /// The empty delegate lets a click pass without a null check while nobody listens.
    /// </summary>
    public event Action<KQBattleUIGoodsCell> onSelect = delegate { };

    public void Show(Sprite? picture, string cost, Colour colour)
    {
        (icon!.Sprite, icon.Colour) = (picture, colour);
        (price!.Text, price.Colour) = (cost, colour);
    }

    public void OnPointerClick(PointerEvent pointer) => onSelect(this);
}
