/*
 * Draws the hero's page and leads from it to the item and talent pages. Entry loads the voices,
 * hides both figures and calls Refresh, which redraws stats, tabs, slots, figure, trait and skill
 * for the tab held in _tab. A click on a tab changes _tab and calls Refresh again. A click on a
 * slot goes through PickFor, which prepares the inventory page before moving there; a click on a
 * talent tier tells TalentSelection its tier first.
 */
using System.Globalization;
using Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker;
using Slot = KQBackendHeroSlot.Name;

namespace Halvemont.MobileGameBrivor.Maintitle2;

public partial class Manager
{
    /// <summary>What the hero wears, carries and has learned.</summary>
    public partial class Character : PageSkeleton
    {
        /// <summary>
        /// The order must match the table in ShowTabs, where a cell's index is cast to this type. A
        /// new tab has to be put at the same position in both.
        /// </summary>
        public enum Tab { Action, Defensive, Talent, Costume }

        const string WeightFormat = "{0}/{1}";
        const float Unusable = .3f;                                 // opacity

        static readonly Slot[] weapons = [Slot.weaponMajor, Slot.weaponMinor, Slot.subWeaponMajor];
        static readonly Slot[] body = [Slot.armor, Slot.shoes, Slot.pants, Slot.belt, Slot.assaultKit, Slot.gloves];
        static readonly Colour ground = new(.96f, .95f, .98f), tooHeavy = new(.8f, .1f, .15f), usual = new(.11f, .063f, .157f);

        [SceneSet]
        public sealed class TraitData
        {
            [SceneSet] public Image? Icon;
            [SceneSet] public Label? Name, Category, Description;

            /// <summary>
            /// Each target may be missing from the scene; its assignment is then skipped and the
            /// others still run.
            /// </summary>
            public void Show(Sprite? icon, string name, string category, string description)
            {
                Icon?.Sprite = icon;
                Name?.Text = name;
                Category?.Text = category;
                Description?.Text = description;
            }
        }

        /// <summary>Where the hero stands; the figure on it shows him.</summary>
        [SceneSet] public Skeleton? Skeleton, SkeletonCostume;
        [SceneSet] public KQMaintitleHeroIcon? HeroIcon;
        [SceneSet] public Label? HeroName;
        [SceneSet] public Transform? AttributeGroup, CategoryGroup, Slots;
        [SceneSet] public KQMaintitleCell? AttributePrefab;
        [SceneSet] public PrefabLinker.Tab? CategoryPrefab;
        [SceneSet] public HeroSlotCell? SlotPrefab;
        [SceneSet] public SceneObject? SkeletonPage, TelentPage, CostumePage, Enhance;
        [SceneSet] public TraitData Trait = new(), Skill = new();
        [SceneSet] public List<Button> SkeletonTappers = [];
        [SceneSet] public List<SceneObject> Hints = [], HintsTalent = [];
        [SceneSet] public Sprite? Health, Armor, Speed, Regeneration;

        /// <summary>
        /// Must be set before an open talent tier is clicked, because the click writes Tier through
        /// it. Drawing the tiers works without it, since LevelOf is static.
        /// </summary>
        public TalentSelection TalentSelection = null!;

        Tab _tab;

        public override string TitleName => "裝備";

        static KQBackendDataHero Hero => Hub.CurrentHero;

        public override IEnumerator Entry()
        {
            Enter();
            // Loaded on each entry, so that after a change of the main hero the taps speak with
            // the voice of the new one.
            LoadVoices();
            // With both figures dark, Refresh finds none active and builds one even if the page
            // opens on the talent tab.
            Skeleton?.Object.SetActive(false);
            SkeletonCostume?.Object.SetActive(false);
            Refresh();
            yield break;
        }

        public void Refresh()
        {
            foreach (var hint in Hints) hint.SetActive(_tab == Tab.Action && !Me.Achievements.Contains(KQBackend.Achievement.tutorialEquipment));
            foreach (var hint in HintsTalent) hint.SetActive(HasTalents
                && !Me.Achievements.Contains(KQBackend.Achievement.tutorialSkill));
            // _tab outlives a visit, so it may still say Talent when a hero below the first tier's
            // level is shown. It has to fall back before the tabs and slots are drawn, as that
            // hero's talent tab is hidden.
            if (_tab == Tab.Talent && !HasTalents) _tab = Tab.Action;
            var card = Me.PublicForm.Hero!;
            HeroIcon?.apply(card);
            var model = Hero.GetModelData();
            HeroName?.Text = model?.Name ?? "";
            ShowStats(card);
            ShowTabs();

            CostumePage?.SetActive(_tab == Tab.Costume);
            TelentPage?.SetActive(_tab == Tab.Talent);
            // Weapons and armour share one page; only the slots drawn below differ.
            SkeletonPage?.SetActive(_tab is Tab.Action or Tab.Defensive);
            Enhance?.SetActive(_tab != Tab.Talent);                 // what is learned can't be hammered
            switch (_tab)
            {
                case Tab.Action: ItemSlots(weapons); break;
                case Tab.Defensive: ItemSlots(body); break;
                case Tab.Costume: ItemSlots([Slot.cloth]); break;
                default: TalentTiers(); break;
            }
            // Talents change nothing of what is seen of him, but he must be there when the page opens with them.
            if (_tab != Tab.Talent || Skeleton?.Object.ActiveSelf != true && SkeletonCostume?.Object.ActiveSelf != true)
                SkeletonAnimation(_tab == Tab.Costume ? SkeletonCostume : Skeleton, card);
            // The steps above get by without a model. Trait and skill are read from it, so without
            // one they are left as they were.
            if (model == null) return;
            Trait.Show(model.trait?.icon, model.trait?.Name ?? "", "被動天賦", model.trait?.description(Hub.language) ?? "");
            Skill.Show(model.skillSpriteMaintitle, model.skill.name, "特技", model.skill.description);
        }

        void ShowStats(KQBackendDataOtherHero card)
        {
            // Cut down to a whole number, so 99.9 shows as 99.
            static string Whole(float value) => ((int)MathF.Floor(value)).ToString(CultureInfo.InvariantCulture);
            (string Name, string Value, Sprite? Icon)[] stats =
            [
                ("生命", Whole(KQFormula.health(card)), Health),
                ("護甲", Whole(KQFormula.armor(card)), Armor),
                ("走速", Whole(KQFormula.speedRun(card)), Speed),
                ("負重", string.Format(CultureInfo.InvariantCulture, WeightFormat, Hero.Slots.TotalWeight, Hero.GetWeightCapacity()), Regeneration),
            ];
            if (AttributeGroup != null && AttributePrefab != null) MIVOL.Utility.UIContainerRefresh(AttributeGroup, AttributePrefab, stats, (stat, cell) =>
            {
                cell.Clear();
                // The weight row is recognised by its Regeneration sprite, so another row given
                // the same sprite would be coloured with it. The warning colour needs a weight
                // above the capacity: 20/20 is still usual, 21/20 is not.
                if (cell.Text != null) (cell.Text.Text, cell.Text.Colour) = (stat.Value,
                    stat.Icon == Regeneration && Hero.Slots.TotalWeight > Hero.GetWeightCapacity() ? tooHeavy : usual);
                cell.Text2?.Text = stat.Name;
                cell.Image?.Sprite = stat.Icon;
            });
        }

        // Tabs

        public static bool HasTalents => Hero.Level >= AbilityTiers.LevelsPerTier;

        /// <summary>Until he has looked at his talents. What another hero has learned waits for who has the level for it.</summary>
        public static bool HasNewTalent => HasTalents && Hub.Inbox.Exists(news => news.type == KQBackendNews.Type.TalentUnlocked);

        void ShowTabs()
        {
            (string Name, bool New)[] tabs =
            [
                ("武器", Hub.HasNew(ItemCategory.Action)), ("防具", Hub.HasNew(ItemCategory.Body)),
                ("天賦", HasNewTalent), ("時裝", Hub.HasNew(HeroCostume(Hero.Name))),
            ];
            if (CategoryGroup != null && CategoryPrefab != null) MIVOL.Utility.UIContainerRefresh(CategoryGroup, CategoryPrefab, tabs, (tab, cell) =>
            {
                cell.Clear();
                // The position in the table above is the tab: index 2 is Talent.
                var at = (Tab)cell.index;
                cell.Chosen = at == _tab;
                cell.New?.SetActive(tab.New);
                cell.Text?.Text = tab.Name;
                // The talent tab is hidden rather than left out of the table. Leaving it out would
                // move the costumes to index 2, and a click there would open the talents.
                cell.Object.SetActive(at != Tab.Talent || HasTalents);
                cell.Click = _ =>
                {
                    _tab = at;
                    Refresh();
                };
            });
        }

        public static bool HasItem(ItemCategory category) => Me.Inventory.HasItem(category);
        public bool HasItemInCategory(ItemCategory category) => HasItem(category);

        /// <summary>
        /// The names of hero and category don't match for Rizade and Vizoro, so the pairs are
        /// spelled out. A hero without a line here shares the general Costume category.
        /// </summary>
        public static ItemCategory HeroCostume(KQMHero.Name hero) => hero switch
        {
            KQMHero.Name.Rizade => ItemCategory.CostumePepper,
            KQMHero.Name.Vizoro => ItemCategory.CostumeCherry,
            KQMHero.Name.Vodi => ItemCategory.CostumeVodi,
            KQMHero.Name.Videro => ItemCategory.CostumeVidero,
            _ => ItemCategory.Costume,
        };

        // Equipment

        public static string EmptySlotName(Slot slot) => slot switch
        {
            Slot.armor => "胸",
            Slot.pants => "腿",
            Slot.shoes => "鞋",
            Slot.gloves => "手",
            Slot.belt => "腰",
            Slot.assaultKit => "膝",
            _ => "空",
        };

        /// <summary>
        /// A cell's index picks the slot from the array, so the array's order is the order on
        /// screen: with the body slots, index 2 is the pants. Fill has already reset the cell, and
        /// only the differences are set here.
        /// </summary>
        public void ItemSlots(Slot[] slotsNames) => Fill(slotsNames.Length, cell =>
        {
            var (name, category) = (slotsNames[cell.index], KQBackendHeroSlot.GetSlotByName(slotsNames[cell.index]));
            cell.New?.SetActive(Hub.HasNew(category));
            // Asks whether the inventory holds anything of this category, not whether the slot is
            // filled. An empty slot is thus bright and clickable as soon as there is something to
            // put in it; otherwise it is dim and gets no click.
            var usable = HasItem(category);
            cell.CanvasGroup?.Alpha = usable ? 1 : Unusable;
            if (usable) cell.Click = _ => PickFor(name, category);
            // A slot without an item and an item without a model end the same way, with the name
            // of the empty place.
            if (Hero.Slots[name].GetItem()?.GetModelData() is { } model)
            {
                cell.Image?.Sprite = model.sprite;
                cell.Text?.Text = model.ShownName();
                cell.RareFrame?.Sprite = Manager.RareFrame(model.rare);
            }
            else emptyCell(cell, name);
        });

        /// <summary>
        /// Shared by equipment and talents. The common look is set first and the caller's part runs
        /// last, so what fill sets, such as a rarity frame, replaces the default. Without a
        /// container or prefab nothing is drawn.
        /// </summary>
        void Fill(int count, Action<HeroSlotCell> fill)
        {
            if (Slots == null || SlotPrefab == null) return;
            MIVOL.Utility.UIContainerRefresh(Slots, SlotPrefab, count, cell =>
            {
                cell.Clear();
                cell.ColorFrame?.Colour = ground;
                cell.RareFrame?.Sprite = Manager.RareFrame(0);
                fill(cell);
            });
        }

        static void emptyCell(HeroSlotCell cell, Slot slot)
        {
            cell.Image?.Enabled = false;
            cell.Text?.Text = EmptySlotName(slot);
        }

        /// <summary>The item page opens, and what is chosen there goes into this place.</summary>
        void PickFor(Slot name, ItemCategory category)
        {
            // The callback keeps this local slot, so the item goes to the place that was clicked
            // even if SlotSelected has changed by then.
            var slot = SlotSelected = Hero.Slots[name];
            var items = Manager.PageInventory;
            items.Category = category;
            // Category and callback must both be set before the trigger is fired, because the
            // inventory page works with them. When nothing is selected, null is still handed to
            // Wear, but no sound is played.
            items.PostiveCallback = () =>
            {
                Hero.Slots.Wear(slot, items.Selected);
                if (items.Selected != null) KQAudio.Play2D(KQAudio.Group.uiEquiped);
            };
            Manager.Fire(PageTrigger.Positive);
        }

        // Talents

        void TalentTiers()
        {
            // Comes before Ids is read: the cells below index ids by tier, from 0 to Tiers - 1, so
            // there has to be an entry for each.
            Hero.AbilitieTiers.CleanAndFill();
            var (ids, talents) = (Hero.AbilitieTiers.Ids, Hero.GetModelData()?.abilities ?? []);
            Fill(AbilityTiers.Tiers, cell =>
            {
                var (tier, level) = (cell.index, TalentSelection.LevelOf(cell.index));
                var open = Hero.Level >= level;
                // Marks just the tier whose level is the one reached in the last battle result,
                // and only while the news of it is still in the inbox. Opening the talent page
                // removes that news and so the mark.
                cell.New?.SetActive(HasNewTalent && Hub.BattleResult.levelHero.to == level);
                cell.CanvasGroup?.Alpha = open ? 1 : Unusable;
                // Null if the tier is closed, if nothing is learned in it, or if the model doesn't
                // know the id. In each case the cell shows the tier's level in place of a talent.
                var talent = open && ids[tier] != KQMAbility.Ids.None ? talents.FirstOrDefault(known => known.id == ids[tier]) : null;
                if (cell.Image != null) (cell.Image.Enabled, cell.Image.Sprite) = (talent != null, talent?.icon);
                cell.Text?.Text = talent?.Name ?? $"Level : {level}";
                if (open) cell.Click = _ =>
                {
                    // Tier goes first, since the talent page reads it on entry to decide what to
                    // list.
                    TalentSelection.Tier = tier;
                    Manager.Fire(PageTrigger.Talent);
                };
            });
        }
    }
}
