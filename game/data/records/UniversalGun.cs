/*
 * Lets a gun be described by setting plain fields and then used wherever an IKQMInventory is
 * expected. Explicit members pass the fields on to the interface, and what a gun does not need
 * answers with a fixed 0, null or empty value. The base class turns the id into an ItemId and the
 * picture name into a sprite.
 */
namespace Halvemont.MobileGameBrivor.Model;

/// <summary>A gun by plain fields, beside those of the tables.</summary>
public class UniversalGun : KQMSheetItemBase, IKQMInventory
{
    public string BackgroundStory { get; set; } = "";
    public int Weight { get; set; }
    public bool ShellEjectiing { get; set; }
    public string Feature { get; set; } = "";
    public string SpecialFeature { get; set; } = "";
    public bool GachyaAvailable { get; set; }
    public string BattleDropAvailable { get; set; } = "";
    public KQMBuff? HandHeldBuff { get; set; }
    /// <summary>
    /// The texts serve all languages, since name and description ignore the one asked for. Set id
    /// before Id is first read, because the base caches the parsed value.
    /// </summary>
    public string ChineseName = "", ChineseDescription = "", id = "";
    /// <summary>
    /// A file name that hides the base property of the same name, which loads the picture. On this
    /// class sprite is therefore text, and only the base or the interface gives the Sprite.
    /// </summary>
    public new string sprite = "";
    public Pose pose;
    public float speed;
    public byte rare;
    public IKQMAttack[] attacks = [];

    /// <summary>
    /// A pose without a case shows its enum name, so a new kind of gun still gets a readable
    /// category.
    /// </summary>
    public static string CategoryGun(Pose pose) => pose switch
    {
        Pose.smg => "衝鋒槍",
        Pose.handgun => "手槍",
        Pose.rifle => "步槍",
        Pose.hmg => "重機槍",
        Pose.gunBlade => "槍刀",
        Pose.hammer => "雙手槌",
        Pose.shield => "槍盾",
        Pose.katana => "雙手刀",
        Pose.snipper => "狙擊槍",
        Pose.shotgun => "散彈槍",
        _ => pose.ToString(),
    };

    public override string ItemIdInString => id;
    public override string? ItemSprite => sprite;
    public override string? SkeletonFood => null;
    public override ItemCategory Slot => ItemCategory.Gun;
    /// <summary>
    /// Returns null outright, because the base would load its fallback food for an item without
    /// one.
    /// </summary>
    public override SkeletonData? skeletonFood => null;

    /// <summary>
    /// Needs base, since plain sprite is the file name here. The base reads that name back through
    /// ItemSprite: "x" loads "InventoryIcon/x".
    /// </summary>
    Sprite? IKQMInventory.sprite => base.sprite;
    Pose IKQMInventory.pose => pose;
    float IKQMInventory.speed => speed;
    byte IKQMInventory.rare => rare;
    IKQMAttack[] IKQMInventory.attacks => attacks;
    public Minion idMinion => Minion.none;
    public ItemCategory slot => ItemCategory.Gun;
    public string category(Brivor.Language language) => CategoryGun(pose);
    public KQBackendDataItem.Attribute[] attributesFix => [];
    public uint price => 0;
    public byte MaxModificationSocketCount => 2;
    public float health => 0;
    public float armor => 0;
    /// <summary>
    /// The picture's name also names what the right hand holds, so changing sprite changes both.
    /// </summary>
    public string? handRight => sprite;
    public string? handLeft => "";
    public float cooldown => 0;
    public float duration => 0;
    public byte count => 0;

    string IKQMObject.id => id;
    public string Name => ChineseName;
    public string name(Brivor.Language language) => ChineseName;
    public string description(Brivor.Language language) => ChineseDescription;
}
