/*
 * Fills a card with a player's name, level, hero stats, attributes, worn items and learned
 * talents. OnStart makes the component reachable through Instance and hides the card.
 * ShowCharacterDetail asks for the player's own card through Refesh, while Refresh takes any
 * player's public data. Equips and Abilities each fill a fixed array and pass themselves to the
 * container utility, with UpdateCell drawing a single entry.
 */
using System.Text;
using Slot = KQBackendHeroSlot.Name;

namespace Halvemont.MobileGameBrivor.MaintitleUI.PrefabLinker;

/// <summary>A player's public card: his hero with all that it wears, knows and can do.</summary>
public class HeroDetail : Component
{
    /// <summary>
    /// This order is the order of the cells on the card, and its length sizes the array in Equips.
    /// </summary>
    static readonly Slot[] slots = [Slot.weaponMajor, Slot.weaponMinor, Slot.subWeaponMajor, Slot.gloves, Slot.assaultKit, Slot.belt, Slot.armor, Slot.pants,
        Slot.shoes];

    [SceneSet] public SceneObject? Root;
    [SceneSet] public Image? Frame, Icon;
    [SceneSet] public Label? Name, Level, Instruction, Health, Armor, Speed, Weight, Attributes;
    [SceneSet(Minimum = 6)] public Sprite[] SpriteFrame = [];
    [SceneSet] public Equips equips = new();
    [SceneSet] public Abilities abilities = new();

    /// <summary>
    /// Shared between GetAllAttributes, which fills it, and Refresh, which looks at its length
    /// afterwards.
    /// </summary>
    readonly StringBuilder sb = new();

    /// <summary>
    /// Null until OnStart has run; if several cards start, the last one stays here.
    /// </summary>
    [field: WorldState] public static HeroDetail? Instance { get; private set; }

    protected override void OnStart()
    {
        Instance = this;
        Root?.SetActive(false);
    }

    /// <summary>The player's own card.</summary>
    public void Refesh() => Refresh(Me.PublicForm);

    public void Refresh(KQBackendDataUserOther user)
    {
        Root?.SetActive(true);
        if (user.Hero is not { } hero) return;
        // The cast drops the fraction, so an average rarity of 3.9 gets frame 3.
        Frame?.Sprite = FrameOf((int)hero.Equipments.AvergeRare());
        Icon?.Sprite = hero.GetCostumeIcon();
        Name.ShowName(user.Username);
        Level?.Text = $"Lv:{user.level} 最高輸出紀錄：{user.DPSRecord}";
        if (Instruction != null) (Instruction.Text, Instruction.Verbatim) = (user.introduction.PlainMessage(), true);
        Health?.Text = $"{KQFormula.health(hero)}";
        Armor?.Text = $"{KQFormula.armor(hero)}";
        // Two decimals are kept here, so 3.456 becomes 3.46, while health and armour go out as the
        // formula gives them.
        Speed?.Text = KQMaintitleEquipment.Number(MathF.Round(KQFormula.speedRun(hero), 2));
        Weight?.Text = $"{hero.Weight}";
        Attributes?.Text = GetAllAttributes(hero);
        // Must follow GetAllAttributes, which leaves its raw lines in sb. The length tells whether
        // there was any line at all, whatever the wrapper put around them.
        Attributes?.Object.SetActive(sb.Length > 0);
        equips.Refresh(this, hero.Equipments);
        abilities.Refresh(hero);
    }

    /// <summary>
    /// Keeps any rarity within the array: with six sprites, 7 gives the last one and -1 the first.
    /// The array must hold at least one sprite, as Clamp throws when the upper bound is below the
    /// lower.
    /// </summary>
    Sprite FrameOf(int rare) => SpriteFrame[Math.Clamp(rare, 0, SpriteFrame.Length - 1)];

    public string GetAllAttributes(KQBackendDataOtherHero hero)
    {
        sb.Clear();
        foreach (var group in Enum.GetValues<KQMAttribute.Group>())
        {
            var value = KQFormula.value(group, hero);
            // Leaves out values from 0 up to just under 0.01: 0.004 becomes 0.4 and floors to 0. A
            // small negative such as -0.004 floors to -1 and is kept.
            if (MathF.Floor(value * 100) == 0) continue;
            var line = KQMaintitleEquipment.WrappSingleAttribute(Hub.Model.attributes.Find(attribute => attribute.group == group), value);
            if (line.Length > 0) sb.Append(line).Append('\n');
        }
        // Only the copy is trimmed of its last line break; sb stays as it is for Refresh.
        return KQMaintitleEquipment.WrapperAttribute(sb.ToString().TrimEnd());
    }

    /// <summary>What the hero wears.</summary>
    [SceneSet]
    public sealed class Equips : MIVOL.IUIContainer<IKQMInventory?, Maintitle2.PrefabLinker.UserInStage>
    {
        [SceneSet] public Transform? parent;
        [SceneSet] public Maintitle2.PrefabLinker.UserInStage? prefab;

        /// <summary>
        /// Entry i belongs to slots[i]. An empty slot stays in the array as null, so the other
        /// items keep their places.
        /// </summary>
        readonly IKQMInventory?[] datas = new IKQMInventory?[slots.Length];
        /// <summary>
        /// Set by Refresh before the cells are drawn, since UpdateCell takes its frames from it.
        /// </summary>
        HeroDetail heroDetail = null!;

        public Transform Parent => parent!;
        public Maintitle2.PrefabLinker.UserInStage Prefab => prefab!;
        public IList<IKQMInventory?> Datas => datas;

        public static IKQMInventory? slot(KQBackendDataOtherHeroEquips equips, Slot slotName) => equips.Item(slotName)?.GetModelData();

        public void Refresh(HeroDetail owner, KQBackendDataOtherHeroEquips equips)
        {
            heroDetail = owner;
            for (var i = 0; i < slots.Length; i++) datas[i] = slot(equips, slots[i]);
            // Parent and Prefab promise a value that is not null, so the container may only be
            // refreshed after this check.
            if (parent != null && prefab != null) MIVOL.Utility.UIContainerRefresh<IKQMInventory?, Maintitle2.PrefabLinker.UserInStage>(this);
        }

        public void UpdateCell(IKQMInventory? data, Maintitle2.PrefabLinker.UserInStage cell)
        {
            cell.Clear();
            // An empty slot gets its frame switched off; rarity 0 merely gives FrameOf a number to
            // work with.
            if (cell.Frame != null) (cell.Frame.Enabled, cell.Frame.Sprite) = (data != null, heroDetail.FrameOf(data?.rare ?? 0));
            if (cell.Image != null) (cell.Image.Enabled, cell.Image.Sprite) = (data != null, data?.sprite);
        }
    }

    /// <summary>What the hero has learned, by tier.</summary>
    [SceneSet]
    public sealed class Abilities : MIVOL.IUIContainer<Sprite?, KQMaintitleCell>
    {
        [SceneSet] public Transform? parent;
        [SceneSet] public KQMaintitleCell? prefab;

        readonly Sprite?[] datas = new Sprite?[AbilityTiers.Tiers];

        public Transform Parent => parent!;
        public KQMaintitleCell Prefab => prefab!;
        public IList<Sprite?> Datas => datas;

        public void Refresh(KQBackendDataOtherHero hero)
        {
            // The array is reused, and the loop writes only to tiers with a known talent. Without
            // clearing, icons of the player shown before would remain in the others.
            Array.Clear(datas);
            // The place comes from the unlock level: twice LevelsPerTier gives 2 - 1 = 1, the
            // second tier. Levels below the first tier are clamped to 0 and those beyond the last
            // to the last. Should two talents fall into one tier, the later one is shown.
            foreach (var id in hero.Abilities)
                if (id != KQMAbility.Ids.None && hero.GetModelData()?.abilities.FirstOrDefault(talent => talent.id == id) is { } known)
                    datas[Math.Clamp(known.levelUnlock / AbilityTiers.LevelsPerTier - 1, 0, AbilityTiers.Tiers - 1)] = known.icon;
            if (parent != null && prefab != null) MIVOL.Utility.UIContainerRefresh<Sprite?, KQMaintitleCell>(this);
        }

        public void UpdateCell(Sprite? data, KQMaintitleCell cell)
        {
            cell.Clear();
            if (cell.Image != null) (cell.Image.Enabled, cell.Image.Sprite) = (data != null, data);
        }
    }
}

/// <summary>A button for the player's own card.</summary>
public class ShowCharacterDetail : Component
{
    /// <summary>
    /// Does nothing as long as no card has started.
    /// </summary>
    public void Show() => HeroDetail.Instance?.Refesh();
}
