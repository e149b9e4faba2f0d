/*
 * Models an item row that can be eaten, drunk or used. The row constructor parses the numbers and
 * chooses the slot from the category word. If the damage cell is numeric, it also builds an attack
 * and takes the duration from another column. The constructor with an item map builds on that one
 * and then registers the model, and texts are read from the row on access.
 */
using Sheet;

namespace KQSheet;

/// <summary>Food, a drink or a skill item.</summary>
public class KQMSheetItem : KQMSheetTableItem
{
    const float PointsPerDamageCell = 100;

    readonly byte uses;

    /// <summary>Enters itself into the items, unless its rarity is no number.</summary>
    public KQMSheetItem(ItemMap items, string rowid) : this(Item.Instance.GetRow(rowid)!)
    {
        // The raw cell is parsed again because rare already holds a fallback and can't show
        // whether the cell had a number. The range of a byte applies, so "300" keeps an item out
        // just as a word does. The key is _itemid and not the row id used for the lookup.
        if (byte.TryParse(Row._rare, out _)) items[Row._itemid] = this;
    }

    public KQMSheetItem(ItemRow row)
    {
        Row = row;
        rare = Cells.ByteOr(row._rare);
        cooldown = Cells.NumberOr(row._cooldown);
        uses = Cells.ByteOr(row._count);
        duration = Cells.NumberOr(row._foodeating);
        // The category word must match exactly, and other text gives Action.
        slot = row._category switch
        {
            "手雷" => ItemCategory.Grenade,
            "飲品類" => ItemCategory.Potion,
            "食品類" => ItemCategory.Food,
            "技能" => ItemCategory.Utility,
            _ => ItemCategory.Action,
        };
        // A number here makes the item an attack. The duration set from _foodeating above is then
        // replaced by the delay, so this block has to come after it. A damage cell of 1.5 gives
        // 150 points.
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
    }

    public ItemRow Row { get; }
    /// <summary>
    /// It is null when the damage cell holds no number, and attacks is then empty.
    /// </summary>
    public KQMAttack? AttackData { get; }

    public override string ItemIdInString => Row._itemid;
    public override string ItemSprite => Row._icon;
    public override string SkeletonFood => Row._skeleton;
    public override ItemCategory Slot => slot;
    public override string Special => Row._special;

    public override int Weight => Row._weight;
    public override string BackgroundStory => Cells.ForHub(Row._backgroundstory, Row._backgroundstoryen);
    public override string SpecialFeature => Cells.ForHub(Row._descriptioncustomer, Row._descriptioncustomeren);
    public override ItemCategory slot { get; }
    public override byte rare { get; }
    public override string category(Brivor.Language language) => language == Brivor.Language.English ? Row._categoryen : Row._category;
    public override byte MaxModificationSocketCount => 1;
    public override float cooldown { get; }
    public override float duration { get; }
    /// <summary>
    /// A stored count of 0 is reported as one use, while 3 stays 3.
    /// </summary>
    public override byte count => uses == 0 ? (byte)1 : uses;
    /// <summary>
    /// The array is new on each access but holds the same AttackData, so a change to that object
    /// shows up in later reads.
    /// </summary>
    public override IKQMAttack[] attacks => AttackData == null ? [] : [AttackData];
    public override bool GachyaAvailable => Row._gachya.Length > 0;
    public override string BattleDropAvailable => Row._battledrop;

    public override string name(Brivor.Language language) => Cells.ForHub(Row._name, Row._nameen);
    public override string description(Brivor.Language language) =>
        Cells.Filled(Row, language == Brivor.Language.English ? Row._descriptionen : Row._description);
}
