/*
 * Models a standard piece of armour from its row. The constructor parses the armour value and
 * derives the slot from the id, while health is worked out on access. Rarity, pose and the
 * category text are the same for each piece.
 */
using Sheet;

namespace KQSheet;

public class KQMSheetIStandardArmor : KQMSheetTableItem
{
    readonly StandardItemArmorRow row;

    public KQMSheetIStandardArmor(string id)
    {
        row = StandardItemArmor.Instance.GetRow(id)!;
        armor = Cells.NumberOr(row._armor);
        // The id standard_belt gives Belt. An id without a case becomes an Accessory, so a new
        // kind of armour has to be added here.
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
    public override ItemCategory Slot => slot;

    public override string BackgroundStory => "Standard Armor";
    public override Pose pose => Pose.smg;
    public override ItemCategory slot { get; }
    public override byte rare => 3;
    public override string category(Brivor.Language language) => "Standard Armor";
    /// <summary>
    /// The cell is a share: 0.2 gives a fifth of the standard health.
    /// </summary>
    public override float health => row._hp * KQMHero.StandardHealth;
    public override float armor { get; }

    public override string name(Brivor.Language language) => row.Id;
    public override string description(Brivor.Language language) => row.Id;
}
