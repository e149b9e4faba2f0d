/*
 * Builds the shop as one page with four sub-pages: capsules, luck, the prizes won and the seasoned
 * items of the day. Build makes the patterns once, shares them among the builders of the sub-pages
 * and then hides all four. Leaf records the object of a sub-page in page.SubPage, which Build
 * needs afterwards. Show makes a separate tree that TitlePages lists later, so it covers the shop,
 * yet it fills fields of the same m.PageShop as Capsules does.
 */
using Halvemont.MobileGameBrivor.Maintitle2.Shop;
using static Content.Title.DetailView;

namespace Content.Title;

/// <summary>The shop: chickens full of prizes, luck by the day, and what was won.</summary>
static class ShopPages
{
    [Kept("data")] static readonly AnimatorClips sparks = new AnimatorClips("sparks")
        .State("burst", .7f, s => s.Scale("", .3f, 1.4f, ease: Ease.Out).Fade("", 1, 0, .3f, .7f));
    /// <summary>
    /// One turn takes 24 seconds, or 15 degrees a second. The even speed, and an end at -360 that
    /// looks the same as 0, keep the loop free of a jerk.
    /// </summary>
    [Kept("data")] static readonly AnimatorClips turning = new AnimatorClips("turning")
        .State("turn", 24, s => s.Turn("", 0, -360, ease: Ease.Even), loop: true);

    /// <summary>The same prizes fly out of the capsule first.</summary>
    const float Flown = 1;                                          // seconds
    /// <summary>
    /// Prizes and Name are widgets in Won, so a new name there must be carried over here. Both come
    /// in at 1 second, and the clip runs on to 1 + .4 = 1.4 seconds.
    /// </summary>
    [Kept("data")] static readonly AnimatorClips shown = new AnimatorClips("shown")
        .State("show", Flown + .4f, s => s.Pop("Prizes", Flown).Appear("Prizes", Flown).Appear("Name", Flown));

    /// <summary>
    /// The figures in Capsules and Show take this name. The icon path in Capsules spells it out
    /// again, so change both together.
    /// </summary>
    const string Chicken = "slave_pet_chicken_Huge";

    internal static SceneObject Build(Manager m)
    {
        var (item, option, prize) = (ItemCell(124), Option(), ItemCell(200));
        // The capsule tab stands for three sub-pages, the luck tab for one. With a width of 300
        // the tabs run from 1040 to 1340 and from 1350 to 1650.
        var shop = Ui.Page("Shop", "redroof", null,
            Tab("Capsule tab", 1040, "<icon=gift> 小雞扭蛋", m.PageShop, m.PageShopPostGacha, m.PageGachyaSeasoned),
            Tab("Luck tab", 1350, "<icon=luck> 人品爆發", m.PageShopEnergy),
            Capsules(m.PageShop, option, item),
            Luck(m.PageShopEnergy, option),
            Won(m.PageShopPostGacha, prize),
            Seasoned(m.PageGachyaSeasoned, prize, () => m.Fire(Manager.PageTrigger.ShopGachya)),
            item.Object, option.Object, prize.Object);
        // This has to follow Ui.Page, because Leaf sets SubPage while the page is being built. A
        // sub-page left out of this list would get no Root here and would not be hidden.
        foreach (var page in (ReadOnlySpan<ShopSubPage>)[m.PageShop, m.PageShopEnergy, m.PageShopPostGacha, m.PageGachyaSeasoned])
        {
            page.Root = shop;
            page.SubPage!.SetActive(false);
        }
        return shop;
    }

    static SceneObject Tab(string name, float x, string text, ShopSubPage page, params ShopSubPage[] more)
    {
        var tab = ShelfView.Tab(300);
        (tab.Object.Name, tab.Text!.Text, page.Tab) = (name, text, tab.Button);
        // The tab is a pattern used directly instead of copied. A pattern has a size but no place
        // and starts hidden, so it is placed here and switched on below.
        new Spot(LowerLeft, x, 858, 300, 78).Apply(tab.Button!);
        tab.Object.SetActive(true);
        tab.Object.Add<Lit>(l => (l.Pages, l.Tab) = ([page, .. more], tab));
        return tab.Object;
    }

    static SceneObject Leaf(ShopSubPage page, string name, params ReadOnlySpan<Trait> parts) => page.SubPage = Make(name, [Filling<Widget>(), .. parts]);

    static ShopOption Option() => Pattern<ShopOption>("Offer", 236, 236, "card", c =>
    [
        Ui.View("Chosen", Spot.Whole, "card yellow", Hidden).As(out c.Selected),
        Ui.View("Icon", new(Upper, 0, -16, 150, 150)).As(out c.Image),
        Ui.Text("Text", new(Lower, 0, 16, 210, 58), "", 44).As(out c.Text),
    ]);

    /// <summary>
    /// The outer space has no size and only marks the point x, y. The figure inside it is scaled by
    /// tall, so place and scale can be changed apart.
    /// </summary>
    static SceneObject Figure(string name, string unit, float x, float y, float tall, string motion, out Skeleton? figure) =>
        Ui.Space(name, new(LowerLeft, x, y, 0, 0),
            Make("Figure", Scaled(Skeleton.Unit * tall), With<Skeleton>(s => (s.Data, s.StartAnimation) = (new(unit), motion))).As(out figure));

    /// <summary>What it costs, beside the money's sign.</summary>
    static SceneObject Price(float high) =>
        Ui.Press("Buy", new(Lower, 0, 34, 430, high), "", "green strong", parts: Ui.Icon("Gem", new(MiddleLeft, 54, 5, 84, 84), "coin"));

    // Capsules

    static SceneObject Capsules(Gacha page, ShopOption option, CellSqureItem item)
    {
        (page.OptionPrefab, page.ItenPrefab) = (option, item);
        page.ChickenIcon = Resources.Load<Sprite>("ShellIcons/Icon_slave_pet_chicken_Huge");
        // OfType drops the null of a sound that did not load, so the array can be shorter than the
        // list of paths: with one of the four missing it holds three clips.
        page.TapToPew = [.. new[] { "Audio/TapToPew", "Audio/TapToPew_2", "Audio/TapToPew_3", "Audio/TapToPew_4" }.Select(path => Resources.Load<AudioClip>(path)).OfType<AudioClip>()];
        // Podium, chicken and the unseen tap button share the middle x = 520: 210 + 620 / 2, 520
        // and 260 + 520 / 2. Move them together, or the taps no longer meet the chicken.
        var leaf = Leaf(page, "Capsules",
            Ui.Picture("Podium", new(LowerLeft, 210, 250, 620, 150), "podium"),
            Figure("Chicken", Chicken, 520, 330, 205, "", out page.Chicken),
            Make("Tap", Widget<Button>(LowerLeft, 260, 320, 520, 480, b => b.Style = "none")).As(out page.Tapper),
            Ui.Panel("Seasoned", new(LowerLeft, 50, 34, 900, 190), $"今日季節單品 ×{Gacha.SeasonedBoost}", "violet",
                Ui.Line("Today", new(MiddleLeft, 34, -8, 560, 124), 14).As(out page.SeasonedGroup),
                Ui.Press("More", new(MiddleRight, -34, -6, 250, 92), "<icon=eye> 單品", "violet").As(out page.SeasonedButton)),
            Ui.Panel("Offer", new(LowerRight, -50, 34, 860, 832), "", "red",
                Ui.Text("Title", new(Upper, 0, -14, 780, 76), "", 52).As(out page.Title),
                Ui.Line("Offers", new(Upper, 0, -110, 2 * 236 + 40, 236), 40).As(out page.OptionsGroup),
                Ui.List("Texts", new(Lower, 0, 176, 800, 306), 6, Text("Text", 34, Ui.Bark).As(out page.Description)),
                Price(128).As(out page.Buy).Words(out page.BuyText),
                Ui.Pointer("Hint", new(Lower, 260, 60, 84, 84), "back").As(out SceneObject hint)));
        page.Hints = [hint];
        return leaf;
    }

    /// <summary>The opening of a capsule covers the page; its prizes go on flying whatever comes after it.</summary>
    internal static SceneObject Show(Manager m)
    {
        var page = m.PageShop;
        // The dim picture, the start mark and the flying prize are siblings, so hiding the picture
        // does not hide the other two. Start is 2 x 2 because only its position counts.
        return Ui.Space("Prizes", Spot.Whole,
            Ui.Picture("Show", Spot.Whole, "dim", Hidden,
                Ui.View("Rays", new(Centre, 0, 0, 1500, 1500), Look("rays yellow"), With<Animator>(a => a.Clips = turning)),
                Figure("Chick", Chicken, 960, 290, 230, "", out page.SkeletonChick)).As(out page.ChickPerformance),
            Ui.Space("Start", new(Centre, 0, -40, 2, 2)).As(out page.PositionExplodeStartPosition),
            Ui.Space("Flying prize", new(Centre, 0, 0, 150, 150), Hidden, With<PhysicGachyaItem>(p =>
            [
                Ui.View("Frame", Spot.Whole).As(out p.Frame),
                Ui.View("Icon", Spot.Inside(14)).As(out p.Icon),
            ])).As(out page.ChickPrefab));
    }

    static SceneObject Won(PostGacha page, CellSqureItem cell)
    {
        page.ItenPrefab = cell;
        // The grid has room for two rows of five: 5 * 200 + 4 * 40 = 1160 by 2 * 200 + 40 = 440.
        // The FocusArea comes after the panel because page.Leave is filled while the panel is
        // built.
        return Leaf(page, "Won",
            Ui.Panel("Won", new(Lower, 0, 34, 1500, 832), "<icon=gift> 恭喜獲得", "yellow",
                Ui.Cells("Prizes", new(Centre, 0, 50, 5 * 200 + 4 * 40, 2 * 200 + 40), new(200), 40,
                    With<Centred>(c => (c.Middle, c.Columns) = (new(0, 60), 5)), With<WidgetGroup>()).As(out page.GachaItemsGroup),
                Ui.Text("Name", new(Centre, 0, -190, 1200, 64), "", 44, parts: With<WidgetGroup>()).As(out page.Name),
                With<Animator>(a => a.Clips = shown),
                Ui.Press("Leave", new(Lower, 0, 36, 420, 126), "<icon=check> 收下", "green strong").As(out page.Leave)),
            With<FocusArea>(f => f.First = page.Leave));
    }

    static SceneObject Seasoned(GachyaSeasoned page, CellSqureItem cell, Action back)
    {
        page.OptionPrefab = cell;
        return Leaf(page, "Seasoned",
            Ui.Panel("Seasoned", new(Lower, 0, 34, 1500, 832), "今日季節單品", "violet",
                Ui.Cells("Today", new(Centre, 0, 40, 100, 100), new(200), 60, With<Centred>(c => c.Middle = new(0, 110))).As(out page.OptionsGroup),
                Ui.Text("Text", new(Lower, 0, 176, 1200, 100), $"今天的扭蛋裡，牠們最愛藏這幾樣。機率是平常的 {Gacha.SeasonedBoost} 倍，明天就換別的。", 36, Ui.Bark),
                Ui.Press("Draw", new(Lower, 0, 36, 420, 126), "<icon=gift> 小雞扭蛋", "green strong", back)));
    }

    // Luck

    static SceneObject Luck(Energy page, ShopOption option)
    {
        // Counted from the right edge, Then takes 24 to 144, the arrow 166 to 218 and Now 240 to
        // 360. Name ends 388 from the left, which leaves 12 before Now in a row of 760.
        static SceneObject Change(string name, string sign, string text, float y, out Label? now, out Label? then) =>
            Ui.Picture(name, new(Lower, 0, y, 760, 76), "soft",
                Ui.Icon("Sign", new(MiddleLeft, 12, 0, 60, 60), sign),
                Ui.Text("Name", new(MiddleLeft, 88, 0, 300, 64), text, 34, Ui.Bark, TextAnchor.MiddleLeft),
                Ui.Text("Now", new(MiddleRight, -240, 0, 120, 64), "", 42, anchor: TextAnchor.MiddleRight).As(out now),
                Ui.Icon("Arrow", new(MiddleRight, -166, 0, 52, 52), "go"),
                Ui.Text("Then", new(MiddleRight, -24, 0, 120, 64), "", 46, Ui.Moss, TextAnchor.MiddleRight).As(out then));
        (page.OptionPrefab, page.ItemSprite) = (option, Ui.Sign("luck"));
        var leaf = Leaf(page, "Luck",
            Ui.View("Sparks", new(LowerLeft, 120, 160, 800, 800), Look("rays yellow"),
                With<WidgetGroup>(), With<Animator>(a => a.Clips = sparks), Hidden).As(out page.Fx),
            Ui.Picture("Podium", new(LowerLeft, 140, 170, 760, 160), "podium"),
            Figure("Left", "pet_chicken_Scar", 300, 250, 420, "Loop", out var left),
            Figure("Middle", "slave_pet_chicken_Bigger", 520, 240, 330, "Loop", out var middle),
            Figure("Right", "pet_chicken_Normal", 745, 250, 420, "Loop", out var right),
            Make("Tap", Widget<Button>(LowerLeft, 180, 250, 680, 500, b => b.Style = "none")).As(out page.Tapper),
            Ui.Panel("Offer", new(LowerRight, -50, 34, 860, 832), "", "green",
                Ui.Text("Title", new(Upper, 0, -14, 780, 76), "", 52).As(out page.Title),
                Ui.Line("Offers", new(Upper, 0, -110, 3 * 236 + 2 * 24, 236), 24).As(out page.OptionsGroup),
                Ui.Text("Text", new(Upper, 0, -362, 780, 126), "", 29, Ui.Bark, TextAnchor.UpperLeft).As(out page.Description),
                Change("Luck", "luck", "人品", 266, out page.CurrentLuck, out page.AfterLuck),
                Change("Days", "clock", "爆發天數", 180, out page.CurrentDays, out page.AfterDays),
                Price(124).As(out page.Buy)));
        // The three figures are filled during the Leaf call, so the array can only be made after
        // it. Its order is the one on the screen, from left to right.
        page.skeletonAnimations = [left!, middle!, right!];
        return leaf;
    }
}
