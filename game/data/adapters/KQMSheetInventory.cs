/*
 * Models an inventory row together with the attacks that belong to its item id. The constructor
 * looks for those attacks in the standard table first and in the ordinary attack table only if
 * that finds none. It also parses enums and numbers once, while texts are translated on each
 * access. The slot comes from the row and is returned under both of its names.
 */
using Sheet;

namespace KQSheet;

/// <summary>A hired ally or a costume.</summary>
public class KQMSheetInventory : KQMSheetTableItem
{
    readonly InventoryRow row;

    public KQMSheetInventory(InventoryRow row)
    {
        this.row = row;
        attacks = [.. StandardAttack.Instance.Rows.Where(attack => attack._belonging == row._itemid).Select(attack => new KQMSheetStandardAttack(attack))];
        // One match in the standard table is enough to hide the item's rows in the attack table,
        // because the two are not merged. With no match in either, attacks is an empty array.
        if (attacks.Length == 0)
            attacks = [.. Sheet.Attack.Instance.Rows.Where(attack => attack._belonging == row._itemid).Select(attack => new KQMSheetAttack(attack))];
        idMinion = Cells.Named<Minion>(row._ai);
        pose = Cells.Named<Pose>(row._pose);
        slot = Cells.Named<ItemCategory>(row._slot);
        // The cast keeps only the low eight bits in unchecked code, so the cell has to stay
        // between 0 and 255; 256 would come out as 0. The same goes for the socket count below.
        rare = (byte)Cells.Whole(row, row._rare);
        MaxModificationSocketCount = (byte)Cells.Whole(row, row._attributerandomtake);
        cooldown = Cells.Number(row, row._cooldown);
        duration = Cells.NumberOr(row._duration);
        // The cast drops the fraction, so 2.9 counts as 2.
        count = (byte)Cells.NumberOr(row._count);
    }

    public override string ItemIdInString => row._itemid;
    public override string ItemSprite => row._sprite;
    public override string SkeletonFood => row._skeletonfood;
    public override ItemCategory Slot => slot;

    public override Minion idMinion { get; }
    public override string BackgroundStory => row._backgroundstory;
    public override string SpecialFeature => Cells.ForHub(row._feature, row._featureen);
    public override Pose pose { get; }
    public override ItemCategory slot { get; }
    public override byte rare { get; }
    public override string category(Brivor.Language language) => row._category;
    public override byte MaxModificationSocketCount { get; }
    public override float speed => 1;
    public override string handRight => row._handright;
    public override string handLeft => row._handleft;
    public override float cooldown { get; }
    public override float duration { get; }
    public override byte count { get; }
    public override IKQMAttack[] attacks { get; }
    public override bool GachyaAvailable => row._gachya.Length > 0;
    public override string BattleDropAvailable => row._battledrop;

    public override string name(Brivor.Language language) =>
        Cells.Translated(language, row._name, row._en, row._fr, row._ja, row._es, row._ru, row._de);
    /// <summary>
    /// The language columns ending in _2 belong to the description and those without it to the
    /// name, so the two sets must not be swapped.
    /// </summary>
    public override string description(Brivor.Language language) =>
        Cells.Translated(language, row._description, row._en_2, row._fr_2, row._ja_2, row._es_2, row._ru_2, row._de_2);
}
