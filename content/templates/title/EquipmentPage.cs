/*
 * Builds the page of one hero: his portrait, stats and skills on the left, his figure on a podium,
 * and the slots he fills on the right. Build makes the templates and signs first, then the tree,
 * in which Hero, Figure, Worn and SlotCell each add a part. They write their widgets into
 * m.PageHeroSlots through As, so that object is complete only when Build returns.
 */
using Halvemont.MobileGameBrivor.MaintitleUI;
using static Content.Title.DetailView;
using HeroDetail = Halvemont.MobileGameBrivor.MaintitleUI.PrefabLinker.HeroDetail;

namespace Content.Title;

/// <summary>The hero between what he can do and what he wears.</summary>
static class EquipmentPage
{
    /// <summary>
    /// Slot is the width of one slot cell and HeroTall the canvas height of a person of 1.8 m.
    /// Three cells with their gaps take 3 * 236 + 2 * 18 = 744 of the 830 units of the panel, so a
    /// wider Slot soon leaves it.
    /// </summary>
    const float Slot = 236, HeroTall = 590;

    internal static SceneObject Build(Manager m)
    {
        // The three templates assigned next are children of the page below, so they have to exist
        // before Ui.Page is called.
        var page = m.PageHeroSlots;
        (page.AttributePrefab, page.SlotPrefab, page.CategoryPrefab) = (Stat(424, 60), SlotCell(), ShelfView.Tab(184));
        (page.Health, page.Armor, page.Speed, page.Regeneration) = (Ui.Sign("heart"), Ui.Sign("shield"), Ui.Sign("boot"), Ui.Sign("bag"));
        var all = Ui.Page("Equipment", "sunset", null,
            Hero(page),
            Ui.Picture("Podium", new(LowerLeft, 560, 120, 450, 120), "podium"),
            Ui.Space("Stand", new(LowerLeft, 770, 182, 0, 0),
                Figure("Figure").As(out page.Skeleton),
                Figure("Costume figure").As(out page.SkeletonCostume)),
            Make("Tap", Widget<Button>(LowerLeft, 590, 180, 390, 660, b => b.Style = "none")).As(out Button tap),
            Ui.Press("Card", new(LowerLeft, 655, 34, 260, 84), "<icon=info> 名片", "teal", () => HeroDetail.Instance?.Refesh()),
            Ui.Line("Tabs", new(LowerRight, -64, 858, 790, 78), 10).As(out page.CategoryGroup),
            Worn(page),
            Ui.Tag("Talent hint", new(LowerRight, -270, 920, 66, 44), "!", 26, "badge", Hidden).As(out SceneObject talentHint),
            page.AttributePrefab.Object, page.SlotPrefab.Object, page.CategoryPrefab.Object).As(out page.Root).As(out FocusArea keys);
        // keys, tap and talentHint come out of the tree above, so they can be used only from here
        // on.
        keys.Remembers = true;
        (page.SkeletonTappers, page.HintsTalent) = ([tap], [talentHint]);
        return all;
    }

    /// <summary>Who he is and what he can do.</summary>
    static SceneObject Hero(Manager.Character page) =>
        Ui.Panel("Hero", new(LowerLeft, 44, 34, 480, 900), "", "red", With<KQMaintitleHeroIcon>(i =>
        {
            // This runs while the icon component is being made, which lets the face and the level
            // go straight into its fields. The stats column is 4 * 66 = 264 high: four lines of 60
            // with three gaps of 6 need 258.
            i.Asset = KQAsset.playerAsset;
            return
            [
                Ui.Picture("Face", new(UpperLeft, 28, -30, 140, 140), "portrait red", Ui.View("Icon", Spot.Inside(8)).As(out i._icon)),
                Ui.Text("Name", new(UpperLeft, 186, -34, 266, 64), "", 46, anchor: TextAnchor.MiddleLeft).As(out page.HeroName),
                Ui.Text("Lv", new(UpperLeft, 186, -102, 60, 56), "Lv", 36, Ui.Bark, TextAnchor.MiddleLeft),
                Ui.Text("Level", new(UpperLeft, 242, -102, 120, 56), "", 46, Ui.Bark, TextAnchor.MiddleLeft).As(out i._level),
                Ui.Column("Stats", new(Upper, 0, -188, 424, 4 * 66), 6).As(out page.AttributeGroup),
                Skill("Trait", 236, page.Trait),
                Skill("Skill", 24, page.Skill),
            ];
        })).As(out page.HeroIcon);

    /// <summary>What he wears, his talents or his costumes, by the tab above.</summary>
    static SceneObject Worn(Manager.Character page)
    {
        // The three notes lie on the same spot, so they can be read only one at a time; the page
        // gets each of them to switch by tab. Slots, ground and hint are kept for the line after
        // the tree. There slots.Middle repeats the (0, 64) at which the cells are placed, and 214
        // is what two rows leave of the panel's height: 832 - (2 * 300 + 18). Change the cells or
        // the panel, and these numbers must follow.
        var panel = Ui.Panel("Equipment", new(UpperRight, -44, -214, 830, 832), "", "orange",
            Ui.Cells("Slots", new(Centre, 0, 64, 3 * Slot + 2 * 18, 2 * 300 + 18), new(Slot, 300), 18, With<Centred>())
                .As(out page.Slots).As(out Centred slots),
            Note("Items", "點一格，換一件").As(out page.SkeletonPage),
            Note("Talents", "每升五級，多一項絕活").As(out page.TelentPage),
            Note("Costumes", "打殭屍，也要穿得體面").As(out page.CostumePage),
            Ui.Press("Enhance", new(LowerRight, -34, 30, 330, 104), "<icon=hammer> 強化工廠", "violet", () => Modification.Instance?.Enter()).As(out page.Enhance),
            Ui.Pointer("Hint", new(UpperLeft, 131, -352, 60, 60), "up").As(out SceneObject hint)).As(out Image ground);
        (slots.Middle, slots.Ground, slots.Around, page.Hints) = (new(0, 64), ground, 214, [hint]);
        return panel;
    }

    /// <summary>
    /// Scales the skeleton so that 1.8 m become HeroTall canvas units, about 328 per metre. Both
    /// figures stand on the same point and start hidden.
    /// </summary>
    static SceneObject Figure(string name) => Make(name, Scaled(Skeleton.Unit * HeroTall / 1.8f), With<Skeleton>(), Hidden);

    static SceneObject Note(string name, string text) => Ui.Text(name, new(LowerLeft, 36, 44, 420, 76), text, 32, Ui.Bark, TextAnchor.MiddleLeft);

    /// <summary>
    /// Fills the data object it is given instead of returning widgets, so trait and skill share one
    /// layout. At y 24 and 236 with a height of 202 they leave a gap of 10; a taller box would make
    /// them overlap.
    /// </summary>
    static SceneObject Skill(string name, float y, Manager.Character.TraitData data) =>
        Ui.Picture(name, new(Lower, 0, y, 432, 202), "soft",
            Ui.View("Icon", new(UpperLeft, 12, -12, 76, 76)).As(out data.Icon),
            Ui.Text("Name", new(UpperLeft, 100, -10, 320, 44), "", 32, anchor: TextAnchor.MiddleLeft).As(out data.Name),
            Ui.Text("Kind", new(UpperLeft, 100, -54, 320, 34), "", 24, Ui.Moss, TextAnchor.MiddleLeft).As(out data.Category),
            Ui.Text("Text", new(Lower, 0, 10, 408, 100), "", 30, Ui.Bark, TextAnchor.UpperLeft).As(out data.Description));

    /// <summary>
    /// The canvas group covers only the ground, frame and icon. Text and New are its siblings, so
    /// fading the group leaves them as they are.
    /// </summary>
    static HeroSlotCell SlotCell() => Pattern<HeroSlotCell>("Slot", Slot, 300, "none", c =>
    [
        Ui.Space("Pale", Spot.Whole, With<WidgetGroup>(g => c.CanvasGroup = g),             // not the words: they say when it opens
            Ui.View("Ground", Spot.Whole, "card").As(out c.ColorFrame),
            Ui.View("Frame", new(Upper, 0, -16, 196, 196), Ui.View("Icon", Spot.Inside(18)).As(out c.Image)).As(out c.RareFrame)),
        Ui.Text("Text", new(Lower, 0, 14, Slot - 24, 68), "", 28).As(out c.Text),
        Ui.Tag("New", new(UpperRight, 6, 8, 66, 44), "新", 24, "badge", Hidden).As(out c.New),
    ]);
}
