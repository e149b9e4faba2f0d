using KQModel;
using Sheet;
using static KQMAttribute.Group;

namespace KQSheet;

/// <summary>A piece of armour with one stat of its own.</summary>
public class KQMSheetArmor : KQMSheetItemBase, IKQMInventory
{
    readonly ArmorRow row;

    /// <summary>Enters itself into the items, unless its rarity is no number.</summary>
    public KQMSheetArmor(ItemMap items, string rowid) : this(Sheet.Armor.Instance.GetRow(rowid)!)
    {
        if (Rare != null) items[rowid] = this;
    }

    public KQMSheetArmor(ArmorRow row)
    {
        this.row = row;
        Rare = int.TryParse(row._rare, out var rarity) ? rarity : null;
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
        Health = Cells.NumberOr(row._health) * KQMHero.StandardHealth;
        Armor = Cells.NumberOr(row._armor);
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
    public override string SkeletonFood => "";
    public override ItemCategory Slot => Category;
    public override SkeletonData? skeletonFood => null;

    public int Weight => row._weight;
    public bool ShellEjectiing => false;
    public Minion idMinion => Minion.none;
    public string BackgroundStory => Cells.ForHub(row._backgroundstory, row._backgroundstoryen);
    public string SpecialFeature => row._suitname;
    public Pose pose => Pose.none;
    public ItemCategory slot => Category;
    public byte rare => (byte)(Rare ?? 0);
    public string category(Brivor.Language language) => Cells.ForHub(row._slot, row._sloten);
    public KQBackendDataItem.Attribute[] attributesFix => Stat.Group == None ? [] : [Stat];
    public uint price => 0;
    public byte MaxModificationSocketCount => 2;
    public float health => Health;
    public float armor => Armor;
    public float speed => 0;
    public string? handRight => null;
    public string? handLeft => null;
    public float cooldown => 0;
    public float duration => 0;
    public byte count => 0;
    public IKQMAttack[] attacks => [];
    public bool GachyaAvailable => row._gacha.Length > 0;
    public string BattleDropAvailable => row._battledrop;

    public string id => row.Id;
    public string Name => name(Brivor.Instance.language);
    public string name(Brivor.Language language) => Cells.ForHub(row._name, row._nameen);
    public string description(Brivor.Language language) => Cells.ForHub(row._feature, row._featureen);
}
