/// <summary>What all heroes have in common. Equipment and talents make the difference.</summary>
public abstract class KQMHero : IKQMHero
{
    /// <summary>The heroes.</summary>
    public enum Name
    {
        /// <summary>
        /// These names are part of asset paths, such as "Portraits/Vodi", and of the text id, so
        /// renaming one means renaming its files too.
        /// </summary>
        Rizade, Vizoro, Vodi, Videro, StandardHero,
    }

    public const float SpeedRun = 5.175f;
    /// <summary>
    /// This is not what hp returns; that is the private Health, 50.
    /// </summary>
    public const float StandardHealth = 100;

    const int Health = 50;
    const float SpeedWalk = 1.3f;
    const float SecondsFreeOfControl = 2;

    readonly List<KQMShell.Tag> listTags = [KQMShell.Tag.Human];
    /// <summary>
    /// Empty until the text id is first read, which is how the getter knows that it still has to
    /// build it.
    /// </summary>
    string textId = "";

    /// <summary>A hero's ultimate in words and a picture.</summary>
    public record struct Skill(string name, string description, Sprite? sprite);

    /// <summary>
    /// Must stay the same for the life of the instance: the text id is cached on first read and
    /// would not follow a change, while the switches and asset paths below would.
    /// </summary>
    public abstract Name id { get; }
    public abstract string name(Brivor.Language language);
    public abstract string description(Brivor.Language language);
    public abstract IReadOnlyList<IKQMLine> lines { get; }
    public abstract IKQMAnimationHero? animation(Pose pose);
    public abstract IReadOnlyList<IKQMAbility> abilities { get; }
    public abstract Pose[] poses { get; }
    public abstract IKQMAbility? trait { get; }
    public abstract Skill skill { get; }
    public abstract Sprite? skillSpriteMaintitle { get; }
    public abstract float skillCooldown { get; }
    public abstract float skillDuration { get; }
    public abstract KQAudio.Group soundFxAppear { get; }
    public abstract KQAudio.Group soundFxDie { get; }
    public abstract KQAudio.Group soundFxHitBlade { get; }
    public abstract KQAudio.Group soundFxHitBullet { get; }

    /// <summary>
    /// Converts the enum once and keeps the text, so later reads build no new string. It is
    /// explicit because the public id is the enum value.
    /// </summary>
    string IKQMObject.id => textId.Length > 0 ? textId : textId = id.ToString();
    string IKQMObject.Name => name(Hub.language);

    public int hp => Health;
    public int armor => 0;
    public int resistence => 0;
    public int healthRegenerate => 0;
    public float AttackScaler => 1;
    public float speedWalk => SpeedWalk;
    public float speedRun => SpeedRun;
    public float timeControlFree => SecondsFreeOfControl;
    public string skin => "";
    public float Avoid => 0;

    public IReadOnlyList<KQMShell.Tag> tags
    {
        get
        {
            // A field initializer cannot read id, so Vodi's second tag is added on the first read.
            // The count then goes from 1 to 2, which stops further adds. Another tag in the
            // initial list would make this test fail and leave Zombie out.
            if (id == Name.Vodi && listTags.Count == 1) listTags.Add(KQMShell.Tag.Zombie);
            return listTags;
        }
    }

    /// <summary>
    /// The switch binds tighter than the bitwise or, so its result is added to the classic bit:
    /// Rizade gets CostumeClassic | CostumePepper. A new hero without a case here falls to None.
    /// </summary>
    public ItemCategory Costume => ItemCategory.CostumeClassic | id switch
    {
        Name.Rizade => ItemCategory.CostumePepper,
        Name.Vizoro => ItemCategory.CostumeCherry,
        Name.Vodi => ItemCategory.CostumeVodi,
        Name.Videro => ItemCategory.CostumeVidero,
        _ => ItemCategory.None,
    };

    public KQAudio.Group sfxDuringUltimate =>
        id == Name.Vizoro ? KQAudio.Group.battleUltimateCherryScreen : KQAudio.Group.battleUltimatePepperScreen;

    /// <summary>
    /// Looked up in the inventory on each read, and null if nothing is found. StandardHero, like a
    /// new hero without a case, gets the M16.
    /// </summary>
    public IKQMInventory? defaultWeapon => Hub.Model.inventory.find(id switch
    {
        Name.Rizade => ItemId.icon_Weapon_PepperEX_NormalMelee_1,
        Name.Vizoro => ItemId.icon_Weapon_CherryEX_Sledgehammer_1,
        Name.Vodi => ItemId.icon_Weapon_VodiEX_Katana_1,
        Name.Videro => ItemId.icon_Weapon_VidovEX_NormalShield_1,
        _ => ItemId.weapon_Rifle_M16_1,
    });

    /// <summary>
    /// Rizade has a picture of its own and the others share the Cherry one. In sfxDuringUltimate it
    /// is Vizoro that stands apart, so a new hero needs a look at both.
    /// </summary>
    public Sprite? skillSpriteBattle =>
        ModelAssets.Load<Sprite>(id == Name.Rizade ? "SkillIcon/BattleUI_Skill_Pepper" : "SkillIcon/BattleUI_Skill_Cherry");
    public KQShellHero? prefab => ModelAssets.Load<KQShellHero>(string.Format(KQFactory.HEROPATH, id));
    public Sprite? portrait => ModelAssets.Load<Sprite>("Portraits/" + id);
    public Sprite? icon => ModelAssets.Load<Sprite>("ShellIcons/Icon_" + id);
    /// <summary>
    /// A hero without a skeleton file borrows hero_Cherry. The portrait, icon and prefab have no
    /// such fallback and can be null.
    /// </summary>
    public SkeletonData? skeletonAnimation =>
        ModelAssets.Load<SkeletonData>("SkeletonAnimations/hero_" + id, "SkeletonAnimations/hero_Cherry");

    /// <summary>The look of a hero in a costume; the classic one is the hero's own.</summary>
    public static SkeletonData? GetSkeletonPrefab(Name hero, string? id) =>
        id == nameof(ItemId.costumeClassic)
            ? Hub.Model.heros.find(hero)?.skeletonAnimation
            : ModelAssets.Load<SkeletonData>("SkeletonAnimations/" + id);

    /// <summary>
    /// Without a cloth item, or without an id on it, the card counts as wearing costumeClassic,
    /// which the other overload turns into the hero's own skeleton. Any other costume is loaded by
    /// its id, with no fallback.
    /// </summary>
    public static SkeletonData? GetSkeletonPrefab(KQBackendDataOtherHero card) =>
        GetSkeletonPrefab(card.Name, card.Equipments.Item(KQBackendHeroSlot.Name.cloth)?.IdData ?? nameof(ItemId.costumeClassic));
}
