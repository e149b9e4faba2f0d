/*
 * Models a standard item from its row and from the standard attacks that name it as their owner.
 * Slot and pose are not in the table but follow from the id through a switch, so a new standard
 * item needs a case there as well as a row. Rarity, count and socket count are the same for each
 * of these items, whatever the row holds.
 */
using Sheet;

namespace KQSheet;

/// <summary>A standard weapon, grenade, food or drink: the measure of all others.</summary>
public class KQMSheetIStandardAction : KQMSheetTableItem
{
    readonly StandItemActionRow row;

    /// <summary>
    /// Slot and pose are assigned as a pair, so a case cannot set one and forget the other. The id
    /// standard_food gives Food with the eat pose. An id that has no case becomes a melee item with
    /// the smg pose.
    /// </summary>
    public KQMSheetIStandardAction(string id)
    {
        row = StandItemAction.Instance.GetRow(id)!;
        // Ownership is an exact match on _belonging, and table order is kept. An item without
        // attack rows gets an empty array and not null.
        attacks = [.. StandardAttack.Instance.Rows.Where(attack => attack._belonging == id).Select(attack => new KQMSheetStandardAttack(attack))];
        cooldown = Cells.Number(row, row._cooldown);
        (slot, pose) = Cells.Named<ItemId>(id) switch
        {
            ItemId.standard_melee_gunblade => (ItemCategory.Melee, Pose.gunBlade),
            ItemId.standard_melee_hammer => (ItemCategory.Melee, Pose.hammer),
            ItemId.standard_weapon_katana => (ItemCategory.Melee, Pose.katana),
            ItemId.standard_weapon_shield => (ItemCategory.Melee, Pose.shield),
            ItemId.standard_weapon_hmg => (ItemCategory.Gun, Pose.hmg),
            ItemId.standard_weapon_pistol => (ItemCategory.Gun, Pose.handgun),
            ItemId.standard_weapon_pistol_hightAttackSpeed => (ItemCategory.Gun, Pose.handgun),
            ItemId.standard_weapon_rifle => (ItemCategory.Gun, Pose.rifle),
            ItemId.standard_weapon_shotgun => (ItemCategory.Gun, Pose.shotgun),
            ItemId.standard_weapon_smg => (ItemCategory.Gun, Pose.smg),
            ItemId.standard_weapon_sniper => (ItemCategory.Gun, Pose.snipper),
            ItemId.standard_grenade => (ItemCategory.Grenade, Pose.throwing),
            ItemId.standard_food => (ItemCategory.Food, Pose.eat),
            ItemId.standard_potion => (ItemCategory.Potion, Pose.none),
            _ => (ItemCategory.Melee, Pose.smg),
        };
    }

    public override string ItemIdInString => row.Id;
    public override string ItemSprite => row._sprite;
    public override string SkeletonFood => row._skeletonfood;
    /// <summary>
    /// It repeats the lower-case slot, so the two names cannot disagree.
    /// </summary>
    public override ItemCategory Slot => slot;
    public override string Special => row._special;

    /// <summary>
    /// This holds for each standard item, including blades, food and drinks.
    /// </summary>
    public override bool ShellEjectiing => true;
    public override string BackgroundStory => "Standard Action";
    public override Pose pose { get; }
    public override ItemCategory slot { get; }
    /// <summary>
    /// The rarity is fixed and not read from the row, so editing the table does not change it.
    /// </summary>
    public override byte rare => 3;
    public override string category(Brivor.Language language) => "Standard Action";
    public override byte MaxModificationSocketCount => 2;
    public override float speed => row._movespeed;
    public override string handRight => row._handright;
    public override string handLeft => row._handleft;
    public override float cooldown { get; }
    public override float duration => row._duration;
    public override byte count => 2;
    public override IKQMAttack[] attacks { get; }

    /// <summary>
    /// The row id serves as name and description in each language, so no translation is looked up.
    /// </summary>
    public override string name(Brivor.Language language) => row.Id;
    public override string description(Brivor.Language language) => row.Id;
}
