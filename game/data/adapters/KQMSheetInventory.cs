using KQModel;
using Sheet;

namespace KQSheet;

/// <summary>A hired ally or a costume.</summary>
public class KQMSheetInventory : KQMSheetItemBase, IKQMInventory
{
    readonly InventoryRow row;

    public KQMSheetInventory(InventoryRow row)
    {
        this.row = row;
        attacks = [.. StandardAttack.Instance.Rows.Where(attack => attack._belonging == row._itemid).Select(attack => new KQMSheetStandardAttack(attack))];
        if (attacks.Length == 0)
            attacks = [.. Sheet.Attack.Instance.Rows.Where(attack => attack._belonging == row._itemid).Select(attack => new KQMSheetAttack(attack))];
        idMinion = Cells.Named<Minion>(row._ai);
        pose = Cells.Named<Pose>(row._pose);
        slot = Cells.Named<ItemCategory>(row._slot);
        rare = (byte)Cells.Whole(row, row._rare);
        MaxModificationSocketCount = (byte)Cells.Whole(row, row._attributerandomtake);
        cooldown = Cells.Number(row, row._cooldown);
        duration = Cells.NumberOr(row._duration);
        count = (byte)Cells.NumberOr(row._count);
    }

    public override string ItemIdInString => row._itemid;
    public override string ItemSprite => row._sprite;
    public override string SkeletonFood => row._skeletonfood;
    public override ItemCategory Slot => slot;

    public int Weight => 0;
    public bool ShellEjectiing => false;
    public Minion idMinion { get; }
    public string BackgroundStory => row._backgroundstory;
    public string SpecialFeature => Cells.ForHub(row._feature, row._featureen);
    public Pose pose { get; }
    public ItemCategory slot { get; }
    public byte rare { get; }
    public string category(Brivor.Language language) => row._category;
    public KQBackendDataItem.Attribute[] attributesFix => [];
    public uint price => 0;
    public byte MaxModificationSocketCount { get; }
    public float health => 0;
    public float armor => 0;
    public float speed => 1;
    public string handRight => row._handright;
    public string handLeft => row._handleft;
    public float cooldown { get; }
    public float duration { get; }
    public byte count { get; }
    public IKQMAttack[] attacks { get; }
    public bool GachyaAvailable => row._gachya.Length > 0;
    public string BattleDropAvailable => row._battledrop;

    public string id => row._itemid;
    public string Name => name(Brivor.Instance.language);
    public string name(Brivor.Language language) =>
        Cells.Translated(language, row._name, row._en, row._fr, row._ja, row._es, row._ru, row._de);
    public string description(Brivor.Language language) =>
        Cells.Translated(language, row._description, row._en_2, row._fr_2, row._ja_2, row._es_2, row._ru_2, row._de_2);
}
