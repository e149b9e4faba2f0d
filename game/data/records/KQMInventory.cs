/// <summary>An item with a field for everything: the weapons.</summary>
public class KQMInventory : KQMSheetItemBase, IKQMInventory, IKQMGun
{
    public string BackgroundStory { get; set; } = "";
    public int Weight { get; set; }
    public bool ShellEjectiing { get; set; }
    public int ReduceClipPerShoot { get; set; }
    public string? WarmingUpSfx;
    public string? Feature { get; set; }
    public string SpecialFeature { get; set; } = "";
    public bool GachyaAvailable { get; set; }
    public string BattleDropAvailable { get; set; } = "";
    /// <summary>
    /// Kept apart from HandHeldBuff: setting one does not fill the other.
    /// </summary>
    public KQMBuff[] HandHeldBuffes = [];
    public string Category = "";
    public Minion idMinion { get; set; }
    /// <summary>
    /// A bare file name. The base puts "ShellIcons/" before it for the Slave slot and
    /// "InventoryIcon/" for the rest, and shows a pistol if the file is missing.
    /// </summary>
    public string? SpriteName;
    public Pose pose { get; set; }
    public ItemCategory slot { get; set; }
    public byte rare { get; set; }
    /// <summary>
    /// A field cannot implement an interface property, so the explicit member at the end hands out
    /// this same array. Writing to an element through either one changes the item.
    /// </summary>
    public KQBackendDataItem.Attribute[] attributesFix = [];
    public uint price { get; set; }
    public byte ModificationSucketCount { get; set; }
    public float health { get; set; }
    public float armor { get; set; }
    public float speed { get; set; }
    public string? handRight { get; set; }
    public string? handLeft { get; set; }
    public float cooldown { get; set; }
    public float duration { get; set; }
    public string? skeletonFoodName;
    public byte count { get; set; }
    public KQMBuff? HandHeldBuff { get; set; }
    public IKQMAttack[] attacks { get; set; } = [];
    public string Description = "";
    /// <summary>
    /// Set this before Id is first read: the base parses it into an ItemId and keeps a result other
    /// than 0, so a later change would not reach Id.
    /// </summary>
    public string id { get; set; } = "";
    public string Name { get; set; } = "";

    public override string ItemIdInString => id;
    public override string? ItemSprite => SpriteName;
    public override string? SkeletonFood => skeletonFoodName;
    public override ItemCategory Slot => slot;

    public byte MaxModificationSocketCount => ModificationSucketCount;
    public string category(Brivor.Language language) => Category;
    /// <summary>
    /// The language is ignored, here as in category and description, so the item shows the same
    /// text in all languages.
    /// </summary>
    public string name(Brivor.Language language) => Name;
    public string description(Brivor.Language language) => Description;
    KQBackendDataItem.Attribute[] IKQMInventory.attributesFix => attributesFix;
}
