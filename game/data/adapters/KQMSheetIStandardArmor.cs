using KQModel;
using Sheet;

namespace KQSheet;

public class KQMSheetIStandardArmor : KQMSheetItemBase, IKQMInventory
{
    readonly StandardItemArmorRow row;

    public KQMSheetIStandardArmor(string id)
    {
        row = StandardItemArmor.Instance.GetRow(id)!;
        armor = Cells.NumberOr(row._armor);
        slot = Cells.Named<ItemId>(id) switch
        {
            ItemId.standard_armor => ItemCategory.Armor,
            ItemId.standard_assaultkit => ItemCategory.AssaultKit,
            ItemId.standard_belt => ItemCategory.Belt,
            ItemId.standard_gloves => ItemCategory.Gloves,
            ItemId.standard_pants => ItemCategory.Pants,
            ItemId.standard_shoes => ItemCategory.Shoes,
            _ => ItemCategory.Accessory,
        };
    }

    public override string ItemIdInString => row.Id;
    public override string ItemSprite => row._sprite;
    public override string SkeletonFood => "";
    public override ItemCategory Slot => slot;

    public int Weight => 0;
    public bool ShellEjectiing => false;
    public Minion idMinion => Minion.none;
    public string BackgroundStory => "Standard Armor";
    public string SpecialFeature => "";
    public Pose pose => Pose.smg;
    public ItemCategory slot { get; }
    public byte rare => 3;
    public string category(Brivor.Language language) => "Standard Armor";
    public KQBackendDataItem.Attribute[] attributesFix => [];
    public uint price => 0;
    public byte MaxModificationSocketCount => 0;
    public float health => row._hp * KQMHero.StandardHealth;
    public float armor { get; }
    public float speed => 0;
    public string handRight => "";
    public string handLeft => "";
    public float cooldown => 0;
    public float duration => 0;
    public byte count => 0;
    public IKQMAttack[] attacks => [];
    public bool GachyaAvailable => false;
    public string BattleDropAvailable => "";

    public string id => row.Id;
    public string Name => row.Id;
    public string name(Brivor.Language language) => row.Id;
    public string description(Brivor.Language language) => row.Id;
}
