using Halvemont.MobileGameBrivor.MaintitleUI;
using static Content.Title.DetailView;

namespace Content.Title;

/// <summary>The hero between what he can do and what he wears.</summary>
static class EquipmentPage
{
    const float Slot = 236, HeroTall = 590;

    internal static SceneObject Build(Manager m)
    {
        var page = m.PageHeroSlots;
        var (stat, slot, tab) = (Stat(424, 66), SlotCell(), ShelfView.Tab(184));
        var stats = Ui.Column("Stats", new(Upper, 0, -190, 424, 4 * 76), 10);
        var left = Ui.Panel("Hero", new(LowerLeft, 44, 34, 480, 900), "", "red",
            Ui.Picture("Face", new(UpperLeft, 28, -30, 140, 140), "portrait red", Ui.View("Icon", Spot.Inside(8))),
            Ui.Text("Name", new(UpperLeft, 186, -34, 266, 64), "", 46, anchor: TextAnchor.MiddleLeft),
            Ui.Text("Lv", new(UpperLeft, 186, -102, 60, 56), "Lv", 36, Ui.Bark, TextAnchor.MiddleLeft),
            Ui.Text("Level", new(UpperLeft, 242, -102, 120, 56), "", 46, Ui.Bark, TextAnchor.MiddleLeft), stats,
            Skill("Trait", 210),
            Skill("Skill", 24));
        left.Add<KQMaintitleHeroIcon>(i => (i._icon, i._level, i.Asset) = (left.Part<Image>("Face/Icon"), left.Part<Label>("Level"), KQAsset.playerAsset));

        var slots = Ui.Cells("Slots", new(Centre, 0, 64, 3 * Slot + 2 * 18, 2 * 300 + 18), new(Slot, 300), 18);
        var tabs = Ui.Line("Tabs", new(LowerRight, -64, 858, 790, 78), 10);
        var right = Ui.Panel("Equipment", new(UpperRight, -44, -214, 830, 832), "", "orange", slots,
            Note("Items", "點一格，換一件"),
            Note("Talents", "每升五級，多一項絕活"),
            Note("Costumes", "打殭屍，也要穿得體面"),
            Ui.Press("Enhance", new(LowerRight, -34, 30, 330, 104), "<icon=hammer> 強化工廠", "violet", () => Modification.Instance?.Enter()));

        slots.Add<Centred>(c => (c.Cells, c.Middle, c.Ground, c.Around) = (slots.Part<Layout>(), new(0, 64), right.Part<Image>(), 214));

        var hint = Ui.Pointer("Hint", new(UpperLeft, 100, -180, 84, 84), "up");
        var hintTalent = Ui.Tag("Talent hint", new(LowerRight, -270, 920, 66, 44), "!", 26, "badge", Hidden);
        var all = Ui.Page("Equipment", "sunset", null, left,
            Ui.Picture("Podium", new(LowerLeft, 560, 120, 450, 120), "podium"),
            Ui.Space("Stand", new(LowerLeft, 770, 182, 0, 0), Figure("Figure"), Figure("Costume figure")),
            Thing("Tap", Widget<Button>(LowerLeft, 590, 180, 390, 660, b => b.Style = "none")),
            Ui.Press("Card", new(LowerLeft, 655, 34, 260, 84), "<icon=info> 名片", "teal"), tabs, right, hintTalent, stat.Object,
            slot.Object, tab.Object);
        all.Part<Button>("Body/Card").Clicked.Wire(() => Halvemont.MobileGameBrivor.MaintitleUI.PrefabLinker.HeroDetail.Instance?.Refesh());
        all.Part<FocusArea>().Remembers = true;
        right.Put(hint);

        (page.Root, page.HeroIcon, page.HeroName) = (all, left.Part<KQMaintitleHeroIcon>(), left.Part<Label>("Name"));
        (page.AttributeGroup, page.AttributePrefab, page.CategoryGroup, page.CategoryPrefab) = (stats.Transform, stat, tabs.Transform, tab);
        (page.Slots, page.SlotPrefab) = (slots.Transform, slot);
        (page.SkeletonPage, page.TelentPage, page.CostumePage) = (Child("Items"), Child("Talents"), Child("Costumes"));
        (page.Skeleton, page.SkeletonCostume) = (all.Part<Skeleton>("Body/Stand/Figure"), all.Part<Skeleton>("Body/Stand/Costume figure"));
        page.SkeletonTappers = [all.Part<Button>("Body/Tap")];
        (page.Health, page.Armor, page.Speed, page.Regeneration) = (Ui.Sign("heart"), Ui.Sign("shield"), Ui.Sign("boot"), Ui.Sign("bag"));
        (page.Hints, page.HintsTalent) = ([hint], [hintTalent]);
        Tell(page.Trait, "Trait");
        Tell(page.Skill, "Skill");
        return all;

        SceneObject Child(string name) => right.At(name);
        void Tell(Manager.Character.TraitData data, string name)
        {
            (data.Icon, data.Name, data.Category) = (left.Part<Image>(name + "/Icon"), left.Part<Label>(name + "/Name"), left.Part<Label>(name + "/Kind"));
            data.Description = left.Part<Label>(name + "/Text");
        }
    }

    static SceneObject Figure(string name) => Thing(name, Scaled(Skeleton.Unit * HeroTall / 1.8f), With<Skeleton>(), Hidden);

    static SceneObject Note(string name, string text) => Ui.Text(name, new(LowerLeft, 36, 44, 420, 76), text, 32, Ui.Bark, TextAnchor.MiddleLeft);

    static SceneObject Skill(string name, float y) =>
        Ui.Picture(name, new(Lower, 0, y, 432, 176), "soft",
            Ui.View("Icon", new(UpperLeft, 12, -12, 76, 76)),
            Ui.Text("Name", new(UpperLeft, 100, -10, 320, 44), "", 32, anchor: TextAnchor.MiddleLeft),
            Ui.Text("Kind", new(UpperLeft, 100, -54, 320, 34), "", 24, Ui.Moss, TextAnchor.MiddleLeft),
            Ui.Text("Text", new(Lower, 0, 8, 408, 78), "", 25, Ui.Bark, TextAnchor.UpperLeft));

    static HeroSlotCell SlotCell()
    {
        var cell = Pattern("Slot", Slot, 300, "none",
            Ui.View("Ground", Spot.Whole, "card"),
            Ui.View("Frame", new(Upper, 0, -16, 196, 196), Ui.View("Icon", Spot.Inside(18))),
            Ui.Text("Text", new(Lower, 0, 14, Slot - 24, 68), "", 28),
            Ui.Tag("New", new(UpperRight, 6, 8, 66, 44), "新", 24, "badge", Hidden), With<WidgetGroup>());
        cell.Add<HeroSlotCell>(c =>
        {
            (c.Button, c.ColorFrame, c.RareFrame) = (cell.Part<Button>(), cell.Part<Image>("Ground"), cell.Part<Image>("Frame"));
            (c.Image, c.Text, c.New, c.CanvasGroup) = (cell.Part<Image>("Frame/Icon"), cell.Part<Label>("Text"), cell.At("New"), cell.Part<WidgetGroup>());
        });
        return cell.Part<HeroSlotCell>();
    }
}
