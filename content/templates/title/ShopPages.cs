using Halvemont.MobileGameBrivor.Maintitle2.Shop;
using static Content.Title.DetailView;

namespace Content.Title;

/// <summary>The shop: chickens full of prizes, luck by the day, and what was won.</summary>
static class ShopPages
{
    [Kept("data")] static readonly AnimatorClips sparks = new AnimatorClips("sparks")
        .State("burst", .7f, s => s.Scale("", .3f, 1.4f, ease: Ease.Out).Fade("", 1, 0, .3f, .7f));
    [Kept("data")] static readonly AnimatorClips turning = new AnimatorClips("turning")
        .State("turn", 24, s => s.Turn("", 0, -360, ease: Ease.Even), loop: true);

    internal static SceneObject Build(Manager m)
    {
        var (item, option) = (ItemCell(124), Option());
        var prize = PrizeCell();
        var shop = Ui.Page("Shop", "redroof", null,
            Tab("Capsule tab", 1040, "<icon=gift> 小雞扭蛋", m.PageShop),
            Tab("Luck tab", 1350, "<icon=luck> 人品爆發", m.PageShopEnergy),
            Capsules(m.PageShop, option, item),
            Luck(m.PageShopEnergy, option),
            Won(m.PageShopPostGacha, prize),
            Seasoned(m.PageGachyaSeasoned, prize),
            item.Object, option.Object, prize.Object);
        foreach (var page in (ReadOnlySpan<ShopSubPage>)[m.PageShop, m.PageShopEnergy, m.PageShopPostGacha, m.PageGachyaSeasoned])
        {
            page.Root = shop;
            page.SubPage!.SetActive(false);
        }
        (m.PageShop.Tab, m.PageShopEnergy.Tab) = (shop.Part<Button>("Body/Capsule tab"), shop.Part<Button>("Body/Luck tab"));
        return shop;
    }

    static SceneObject Tab(string name, float x, string text, ShopSubPage page)
    {
        var tab = ShelfView.Tab(300);
        (tab.Object.Name, tab.Text!.Text) = (name, text);
        new Spot(LowerLeft, x, 858, 300, 78).Apply(tab.Button!);
        tab.Object.SetActive(true);
        tab.Object.Add<Lit>(l => (l.Page, l.Tab) = (page, tab));
        return tab.Object;
    }

    static SceneObject Leaf(ShopSubPage page, string name, params ReadOnlySpan<Trait> parts) => page.SubPage = Thing(name, [Filling<Widget>(), .. parts]);

    static ShopOption Option()
    {
        var cell = Pattern("Offer", 236, 236, "card",
            Ui.View("Chosen", Spot.Whole, "card yellow", Hidden),
            Ui.View("Icon", new(Upper, 0, -16, 150, 150)),
            Ui.Text("Text", new(Lower, 0, 16, 210, 58), "", 44));
        cell.Add<ShopOption>(c =>
        {
            (c.Button, c.Selected, c.Image, c.Text) = (cell.Part<Button>(), cell.At("Chosen"), cell.Part<Image>("Icon"), cell.Part<Label>("Text"));
        });
        return cell.Part<ShopOption>();
    }

    static CellSqureItem PrizeCell() => ItemCell(200);

    static SceneObject Figure(string name, string unit, float x, float y, float tall, string motion) =>
        Ui.Space(name, new(LowerLeft, x, y, 0, 0),
            Thing("Figure", Scaled(Skeleton.Unit * tall), With<Skeleton>(s => (s.Data, s.StartAnimation) = (new(unit), motion))));

    /// <summary>What it costs, beside the money's sign.</summary>
    static SceneObject Price(Spot spot)
    {
        var buy = Ui.Press("Buy", spot, "", "green strong");
        buy.Put(Ui.Icon("Gem", new(MiddleLeft, 54, 5, 84, 84), "gem"));
        return buy;
    }

    // Capsules

    static SceneObject Capsules(Gacha page, ShopOption option, CellSqureItem item)
    {
        const string chicken = "slave_pet_chicken_Huge";
        var (options, seasoned) = (
            Ui.Line("Offers", new(Upper, 0, -110, 2 * 236 + 40, 236), 40),
            Ui.Line("Today", new(MiddleLeft, 34, -8, 560, 124), 14));
        var texts = Ui.List("Texts", new(Lower, 0, 176, 800, 306), 6, Text("Text", 29, Ui.Bark));
        var panel = Ui.Panel("Offer", new(LowerRight, -50, 34, 860, 832), "", "red",
            Ui.Text("Title", new(Upper, 0, -26, 780, 76), "", 52), options, texts,
            Price(new(Lower, 0, 34, 430, 128)));
        var show = Ui.Picture("Show", Spot.Whole, "dim", Hidden,
            Ui.View("Rays", new(Centre, 0, 0, 1500, 1500), Look("rays yellow"), With<Animator>(a => a.Clips = turning)),
            Figure("Chick", chicken, 960, 290, 230, ""));
        // Prizes go on flying when the page has changed below them.
        var start = Ui.Space("Start", new(Centre, 0, -40, 2, 2));
        var flying = Ui.Space("Flying prize", new(Centre, 0, 0, 150, 150), Hidden,
            Ui.View("Frame", Spot.Whole),
            Ui.View("Icon", Spot.Inside(14)));
        flying.Add<PhysicGachyaItem>(p => (p.Frame, p.Icon) = (flying.Part<Image>("Frame"), flying.Part<Image>("Icon")));
        var hint = Ui.Pointer("Hint", new(Lower, 260, 60, 84, 84), "back");
        panel.Put(hint);
        var leaf = Leaf(page, "Capsules",
            Ui.Picture("Podium", new(LowerLeft, 210, 250, 620, 150), "podium"),
            Figure("Chicken", chicken, 520, 330, 205, ""),
            Thing("Tap", Widget<Button>(LowerLeft, 260, 320, 520, 480, b => b.Style = "none")),
            Ui.Panel("Seasoned", new(LowerLeft, 50, 34, 900, 190), $"今日季節單品 ×{Gacha.SeasonedBoost}", "violet", seasoned,
                Ui.Press("More", new(MiddleRight, -34, -6, 250, 92), "<icon=eye> 單品", "violet")),
            panel);

        (page.OptionsGroup, page.OptionPrefab, page.SeasonedGroup, page.ItenPrefab) = (options.Transform, option, seasoned.Transform, item);
        (page.Title, page.Description) = (panel.Part<Label>("Title"), texts.Part<ScrollView>().Content!.Object.Part<Label>("Text"));
        page.BuyText = panel.Part<Label>("Buy/Text");
        (page.Buy, page.Tapper, page.SeasonedButton) = (panel.Part<Button>("Buy"), leaf.Part<Button>("Tap"), leaf.Part<Button>("Seasoned/More"));
        (page.Chicken, page.SkeletonChick) = (leaf.Part<Skeleton>("Chicken/Figure"), show.Part<Skeleton>("Chick/Figure"));
        page.ChickenIcon = Resources.Load<Sprite>("ShellIcons/Icon_slave_pet_chicken_Huge");
        (page.ChickPerformance, page.PositionExplodeStartPosition, page.ChickPrefab) = (show, start.Transform, flying.Part<PhysicGachyaItem>());
        page.Hints = [hint];
        page.TapToPew = [.. new[] { "Audio/TOY_Squeeky_Bright_mono" }.Select(path => Resources.Load<AudioClip>(path)).OfType<AudioClip>()];
        return leaf;
    }

    /// <summary>The opening of a capsule covers the page, and its prizes whatever comes after it.</summary>
    internal static SceneObject Show(Manager m)
    {
        var (show, start, prize) = (m.PageShop.ChickPerformance!, m.PageShop.PositionExplodeStartPosition!.Object, m.PageShop.ChickPrefab!.Object);
        return Ui.Space("Prizes", Spot.Whole, show, start, prize);
    }

    static SceneObject Won(PostGacha page, CellSqureItem cell)
    {
        var row = Ui.Cells("Prizes", new(Centre, 0, 50, 5 * 200 + 4 * 40, 2 * 200 + 40), new(200), 40);
        row.Add<Centred>(c => (c.Cells, c.Middle, c.Columns) = (row.Part<Layout>(), new(0, 60), 5));
        var leaf = Leaf(page, "Won",
            Ui.Panel("Won", new(Lower, 0, 34, 1500, 832), "<icon=gift> 恭喜獲得", "yellow", row,
                Ui.Text("Name", new(Centre, 0, -190, 1200, 64), "", 44),
                Ui.Press("Leave", new(Lower, 0, 36, 420, 126), "<icon=check> 收下", "green strong")));
        (page.GachaItemsGroup, page.ItenPrefab, page.Leave, page.Name) = (row.Transform, cell, leaf.Part<Button>("Won/Leave"), leaf.Part<Label>("Won/Name"));
        leaf.Add<FocusArea>(f => f.First = page.Leave);
        return leaf;
    }

    static SceneObject Seasoned(GachyaSeasoned page, CellSqureItem cell)
    {
        var row = Ui.Cells("Today", new(Centre, 0, 40, 100, 100), new(200), 60);
        row.Add<Centred>(c => (c.Cells, c.Middle) = (row.Part<Layout>(), new(0, 50)));
        var leaf = Leaf(page, "Seasoned",
            Ui.Panel("Seasoned", new(Lower, 0, 34, 1500, 832), "今日季節單品", "violet", row,
                Ui.Text("Text", new(Lower, 0, 90, 1200, 120), $"今天的扭蛋裡，牠們最愛藏這幾樣。機率是平常的 {Gacha.SeasonedBoost} 倍，明天就換別的。", 36, Ui.Bark)));
        (page.OptionsGroup, page.OptionPrefab) = (row.Transform, cell);
        return leaf;
    }

    // Luck

    static SceneObject Luck(Energy page, ShopOption option)
    {
        var options = Ui.Line("Offers", new(Upper, 0, -110, 3 * 236 + 2 * 24, 236), 24);
        SceneObject Change(string name, string sign, string text, float y) =>
            Ui.Picture(name, new(Lower, 0, y, 760, 76), "soft",
                Ui.Icon("Sign", new(MiddleLeft, 12, 0, 60, 60), sign),
                Ui.Text("Name", new(MiddleLeft, 88, 0, 300, 64), text, 34, Ui.Bark, TextAnchor.MiddleLeft),
                Ui.Text("Now", new(MiddleRight, -240, 0, 120, 64), "", 42, anchor: TextAnchor.MiddleRight),
                Ui.Icon("Arrow", new(MiddleRight, -166, 0, 52, 52), "go"),
                Ui.Text("Then", new(MiddleRight, -24, 0, 120, 64), "", 46, Ui.Moss, TextAnchor.MiddleRight));
        var panel = Ui.Panel("Offer", new(LowerRight, -50, 34, 860, 832), "", "green",
            Ui.Text("Title", new(Upper, 0, -26, 780, 76), "", 52), options,
            Ui.Text("Text", new(Upper, 0, -362, 780, 126), "", 29, Ui.Bark, TextAnchor.UpperLeft),
            Change("Luck", "luck", "人品", 266),
            Change("Days", "clock", "爆發天數", 180),
            Price(new(Lower, 0, 34, 430, 124)));
        var fx = Ui.View("Sparks", new(LowerLeft, 120, 160, 800, 800), Look("rays yellow"), With<WidgetGroup>(), With<Animator>(a => a.Clips = sparks), Hidden);
        var leaf = Leaf(page, "Luck", fx,
            Ui.Picture("Podium", new(LowerLeft, 140, 170, 760, 160), "podium"),
            Figure("Left", "pet_chicken_Scar", 300, 250, 420, "Loop"),
            Figure("Middle", "slave_pet_chicken_Bigger", 520, 240, 330, "Loop"),
            Figure("Right", "pet_chicken_Normal", 745, 250, 420, "Loop"),
            Thing("Tap", Widget<Button>(LowerLeft, 180, 250, 680, 500, b => b.Style = "none")), panel);
        (page.OptionsGroup, page.OptionPrefab, page.ItemSprite) = (options.Transform, option, Ui.Sign("luck"));
        (page.Tapper, page.Buy, page.Fx) = (leaf.Part<Button>("Tap"), panel.Part<Button>("Buy"), fx);
        page.skeletonAnimations = [leaf.Part<Skeleton>("Left/Figure"), leaf.Part<Skeleton>("Middle/Figure"), leaf.Part<Skeleton>("Right/Figure")];
        (page.Title, page.Description) = (panel.Part<Label>("Title"), panel.Part<Label>("Text"));
        (page.CurrentLuck, page.AfterLuck, page.CurrentDays) = (panel.Part<Label>("Luck/Now"), panel.Part<Label>("Luck/Then"), panel.Part<Label>("Days/Now"));
        page.AfterDays = panel.Part<Label>("Days/Then");
        return leaf;
    }
}

/// <summary>The tab of the counter at which the player stands.</summary>
sealed class Lit : Component
{
    public ShopSubPage? Page;
    [SceneSet] public Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker.Tab? Tab;

    protected override void OnUpdate() => Tab?.Chosen = Page?.SubPage is { ActiveSelf: true };
}
