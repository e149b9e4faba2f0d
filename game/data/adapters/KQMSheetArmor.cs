/*
 * Turns one row of the armour table into an item model. The row constructor parses rarity, slot,
 * health, armour and a single bonus stat once, while texts, sprite and weight are read from the
 * row on each access. The constructor that takes an item map runs the row constructor first and
 * then registers the result under the row id. The overrides at the end pass the parsed values on
 * under the names that KQMSheetTableItem declares.
 */
using Sheet;
using static KQMAttribute.Group;

namespace KQSheet;

/// <summary>A piece of armour with one stat of its own.</summary>
public class KQMSheetArmor : KQMSheetTableItem
{
    readonly ArmorRow row;

    /// <summary>Enters itself into the items, unless its rarity is no number.</summary>
    public KQMSheetArmor(ItemMap items, string rowid) : this(Sheet.Armor.Instance.GetRow(rowid)!)
    {
        // The chained constructor has already run here, so Rare is settled before it is tested.
        if (Rare != null) items[rowid] = this;
    }

    public KQMSheetArmor(ArmorRow row)
    {
        this.row = row;
        // A cell of "3" gives 3. An empty cell or a word gives null, which keeps the piece out of
        // the map and reads as 0 through the lower-case rare.
        Rare = int.TryParse(row._rare, out var rarity) ? rarity : null;
        // The cell must match one of these characters exactly. Other text gives None, and the
        // piece is still built.
        Category = row._slot switch
        {
            "手" => ItemCategory.Gloves,
            "膝" => ItemCategory.AssaultKit,
            "腰" => ItemCategory.Belt,
            "胸" => ItemCategory.Armor,
            "腿" => ItemCategory.Pants,
            "鞋" => ItemCategory.Shoes,
            _ => ItemCategory.None,
        };
        // Health is a share of the hero's standard health, so a cell of 0.05 gives a twentieth of
        // it, whereas armour below is taken as it stands.
        Health = Cells.NumberOr(row._health) * KQMHero.StandardHealth;
        Armor = Cells.NumberOr(row._armor);
        // The pairs are tried in this order and a numeric cell replaces the Stat of an earlier
        // one: a row with both _critical and _movespeed filled keeps only the speed. Reordering
        // the list changes the result for such rows.
        foreach (var (cell, group) in (ReadOnlySpan<(string, KQMAttribute.Group)>)
            [
                (row._critical, increase_critical_strike_chance_percent),
                (row._damageup, increase_damage_percent),
                (row._attackspeed, increase_attack_speed_percent),
                (row._cooldown, increase_charge_percent),
                (row._reloadspeedup, increase_reload_speed_percent),
                (row._plushealth, increase_health_percent),
                (row._persecondhealth, increase_health_regenerate_max_hp_percent_per_second),
                (row._plusarmor, increase_armor_percent),
                (row._movespeed, increase_speed_percent),
            ])
            if (Cells.IsNumber(cell, out var amount)) Stat = new(group, amount);
    }

    public int? Rare { get; }
    public float Health { get; }
    public float Armor { get; }
    public ItemCategory Category { get; }

    /// <summary>The last filled stat counts.</summary>
    public KQBackendDataItem.Attribute Stat { get; }

    public override string ItemIdInString => row.Id;
    public override string ItemSprite => row._sprite;
    public override ItemCategory Slot => Category;
    public override SkeletonData? skeletonFood => null;

    public override int Weight => row._weight;
    public override string BackgroundStory => Cells.ForHub(row._backgroundstory, row._backgroundstoryen);
    public override string SpecialFeature => row._suitname;
    public override byte rare => (byte)(Rare ?? 0);
    public override string category(Brivor.Language language) => Cells.ForHub(row._slot, row._sloten);
    /// <summary>
    /// A group of None means no stat, and callers then get an empty array instead of an entry
    /// without effect.
    /// </summary>
    public override KQBackendDataItem.Attribute[] attributesFix => Stat.Group == None ? [] : [Stat];
    public override byte MaxModificationSocketCount => 2;
    public override float health => Health;
    public override float armor => Armor;
    public override bool GachyaAvailable => row._gacha.Length > 0;
    public override string BattleDropAvailable => row._battledrop;

    public override string name(Brivor.Language language) => Cells.ForHub(row._name, row._nameen);
    /// <summary>
    /// The English text needs both the language and a filled cell; otherwise _feature is returned,
    /// so a missing translation does not show as a blank.
    /// </summary>
    public override string description(Brivor.Language language) => language == Brivor.Language.English && row._featureen != "" ? row._featureen : row._feature;
}
