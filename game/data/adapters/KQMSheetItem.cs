using Sheet;

namespace KQSheet;

/// <summary>Food, a drink or a skill item.</summary>
public class KQMSheetItem : KQMSheetTableItem
{
    const float PointsPerDamageCell = 100;

    readonly ItemRow row;
    readonly byte uses;

    /// <summary>Enters itself into the items, unless its rarity is no number.</summary>
    public KQMSheetItem(ItemMap items, string rowid) : this(Item.Instance.GetRow(rowid)!)
    {
        if (byte.TryParse(row._rare, out _)) items[row._itemid] = this;
    }

    public KQMSheetItem(ItemRow row)
    {
        this.row = row;
        rare = Cells.ByteOr(row._rare);
        cooldown = Cells.NumberOr(row._cooldown);
        uses = Cells.ByteOr(row._count);
        duration = Cells.NumberOr(row._foodeating);
        slot = row._category switch
        {
            "手雷" => ItemCategory.Grenade,
            "飲品類" => ItemCategory.Potion,
            "食品類" => ItemCategory.Food,
            "技能" => ItemCategory.Utility,
            _ => ItemCategory.Action,
        };
        if (Cells.IsNumber(row._damage, out var damage))
        {
            duration = Cells.NumberOr(row._delay);
            AttackData = new KQMAttack
            {
                damage = damage * PointsPerDamageCell,
                radius = Cells.NumberOr(row._radius),
                FxHitName = row._fxhit,
                distance = 5,
                tags = [KQMAttack.Tag.subweapon],
                SfxHit = [row._sfxhit],
                SfxLaunch = [row._sfxlaunch],
            };
        }

        // These are eaten until the hero does something else.
        if (row._icon is "icon_Food_IronCake" or "icon_Food_SpicySubSandwich") duration = float.PositiveInfinity;
    }

    public KQMAttack? AttackData { get; }

    public override string ItemIdInString => row._itemid;
    public override string ItemSprite => row._icon;
    public override string SkeletonFood => row._skeleton;
    public override ItemCategory Slot => slot;

    public override int Weight => row._weight;
    public override string BackgroundStory => Cells.ForHub(row._backgroundstory, row._backgroundstoryen);
    public override string SpecialFeature => Cells.ForHub(row._descriptioncustomer, row._descriptioncustomeren);
    public override ItemCategory slot { get; }
    public override byte rare { get; }
    public override string category(Brivor.Language language) => language == Brivor.Language.English ? row._categoryen : row._category;
    public override byte MaxModificationSocketCount => 1;
    public override float cooldown { get; }
    public override float duration { get; }
    public override byte count => uses == 0 ? (byte)1 : uses;
    public override IKQMAttack[] attacks => AttackData == null ? [] : [AttackData];
    public override bool GachyaAvailable => row._gachya.Length > 0;
    public override string BattleDropAvailable => row._battledrop;

    public override string name(Brivor.Language language) => Cells.ForHub(row._name, row._nameen);
    public override string description(Brivor.Language language) => language == Brivor.Language.English ? row._descriptionen : row._description;
}
