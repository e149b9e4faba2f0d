/*
 * Assembles the whole first title and connects it to the manager. FirstTitle is the shared state:
 * each builder reads from it what earlier ones left there and adds its own result, so the order of
 * the steps matters. The top bar comes first, then the pages, then the main view that holds both,
 * and last the fields of the top bar and manager that point to finished pages. The result is the
 * root object and a list of named actions that open each screen.
 */
using Content.Templates;

namespace Content.Title.First;

/// <summary>The whole first title: pages that take each other's place, with one strip above them all.</summary>
static class FirstScreens
{
    /// <summary>Gives the way to every screen by its name.</summary>
    internal static (SceneObject Root, IReadOnlyList<(string Name, Action Open)> Screens) Build(KQMaintitleManager m)
    {
        var title = new FirstTitle(m);
        // Has no size and shows nothing; it stands for "no commands" among the top bar's command
        // views.
        var noCommands = Ui.Space("Nothing", new(Centre, 0, 0, 0, 0));
        var commands = Ui.Tag("Commands", new(LowerLeft, 0, -50, 280, 44), "<icon=people> 社交中", 24, "pill violet", Hidden);
        // Must run before Pages: this sets title.Topbar, which the screens copy into their
        // components as they are built.
        var bar = Bar(title, noCommands, commands);
        // Fills title.Pages, title.Heroes and title.Mission, which the next lines read, Result
        // among them.
        Pages(title, noCommands, commands);
        title.Main = Ui.Space("Main", Spot.Whole, title.Pages!, title.Heroes!.Object, bar,
            PartsScreen.Build().As(out m.PageModification), Result(title), ItemCard.Build().As(out m._itemDetail));
        // Hangs beside Main and not inside it, so it can be shown while Main is hidden.
        var warning = Ui.Picture("Offline", Spot.Whole, "backdrop night", Hidden,
            Ui.Text("Text", new(Centre, 0, 0, 1200, 120), "網路怪怪的…再試一次？", 60, Colour.White, style: "outline"));
        var root = Ui.Space("States", Spot.Whole, [title.Main, warning, .. AccountScreens.SignUp(title)]);

        (title.Topbar._pageHero, title.Topbar._pageMain, title.Topbar._pageStages) = (title.Heroes.Object, title.Pages, title.Mission!._pageStage);
        // The top bar was built before any page, so its links to them can only be set now.
        title.Topbar._pageMission = title.Mission.Object;
        (m._stateMainpage, m._stateOfflineWarning, m._pageEntrance, m._pageMission) = (title.Main, warning, title.Entrance, title.Mission);
        (m._topBar, m.playerAsset) = (title.Topbar, KQAsset.playerAsset);
        return (root, Ways(title));
    }

    /// <summary>
    /// Most entries go through title.Open, which brings back Main and hides the hero screen before
    /// it changes the page. The sign-up screen is moved to directly, because it stands beside Main
    /// and Open would switch to Main first.
    /// </summary>
    static (string Name, Action Open)[] Ways(FirstTitle title) =>
    [
        ("入口", () => title.Open(title.Entrance)),
        ("任務", () => title.OpenMissions(false)),
        ("合約", () => title.OpenMissions(true)),
        ("狀態", () => title.Open(title.Status)),
        ("裝備", title.OpenBag),
        ("特工", title.OpenHeroes),
        ("天賦", title.OpenTalents),
        ("隊伍", () => title.Open(title.Team)),
        ("社交", () => title.Open(title.Social)),
        ("商店", () => title.Open(title.Store)),
        ("賭場", () => title.Open(title.Casino)),
        ("設定", () => title.Open(title.Account)),
        ("改裝", title.Manager.showModificationPage),
        ("帳號", () => MivolFSM.transit(title.SignUp!.Object)),
        ("結果", () =>
        {
            title.Open(title.Mission!.Object);
            // Two fields share this name: the mission's is the view to show, the manager's is the
            // object that fills it with the battle's result.
            title.Mission._pageResult!.SetActive(true);
            title.Manager._pageResult!.apply(Brivor.Instance.BattleResult, title.Manager.onLootPick);
        }),
    ];

    /// <summary>Later ones are built with what earlier ones have given to the title.</summary>
    static void Pages(FirstTitle title, SceneObject noCommands, SceneObject commands)
    {
        // Comes first because HeroScreen copies title.Entrance into its list. For the same reason
        // the entrance can't yet know the mission page, which is linked at the end.
        title.Entrance = EntranceScreen.Build(title, noCommands);
        title.Mission = MissionScreen.Build(title);
        title.Bag = BagScreen.Build(title);
        title.Heroes = HeroScreen.Build(title);
        // The hero screen is left out on purpose of layout: it hangs in Main beside Pages, which
        // is why FirstTitle.Open has to hide it separately.
        title.Pages = Make("Pages", Filling<Widget>(),
            Ui.Picture("Initialize", Spot.Whole, "backdrop sunset",
                Ui.Text("Text", new(Centre, 0, 0, 900, 120), "特工報到中…", 60, Colour.White, style: "outline")).As(out title.Manager._pageInitialize),
            title.Entrance, title.Mission.Object, title.Bag,
            StatusScreen.Build(title).As(out title.Status),
            TeamScreen.Build(title).As(out title.Team),
            SocialScreen.Build(title, commands).As(out title.Social),
            StoreScreen.Build(title, noCommands).As(out title.Store),
            CasinoScreen.Build(title).As(out title.Casino),
            TalentScreen.Build(title).As(out title.Talents),
            AccountScreens.Settings(title).As(out title.Account));
        // Closes the circle between the two pages, now that both exist.
        title.Entrance.Get<KQMaintitle.KQMaintitleEntrance>()!._pageMission = title.Mission;
    }

    /// <summary>Over the pages: what a battle has brought.</summary>
    static SceneObject Result(FirstTitle title)
    {
        var m = title.Manager;
        // Must exist before BattleResult.Page, which takes it as its argument.
        m._pageResult = new();
        var result = BattleResult.Page(m._pageResult);
        result.SetActive(false);
        result.Add<FocusArea>();
        // A pattern for the cells of loot. It hangs in the result view but stays inactive itself.
        m._pageResult._prefab = Loot();
        result.Put(m._pageResult._prefab.Object,
            Ui.Press("Home", new(LowerRight, -90, 78, 280, 90), "<icon=check> 好", "green strong", () => result.SetActive(false), b => b.OnEscape = true),
            Ui.Press("Next", new(LowerRight, -390, 78, 380, 90), "<icon=go> 下一關", "red", m.nextStage));
        // Stores the view in the mission and returns the same object for Main, so title.Mission
        // must be built by now.
        return title.Mission!._pageResult = result;
    }

    /// <summary>A touch offers to look at it or to sell it.</summary>
    static KQBattleUILootsCell Loot()
    {
        // The cell comes from the battle's own parts; only the shortcuts and the "Sold" tag are
        // added here. Both start hidden and are held by the cell, so it can show them later.
        var all = BattlePages.LootCell().As(out KQBattleUILootsCell cell);
        all.SetActive(false);
        all.Put(
            Ui.Space("Shortcuts", Spot.Whole, Hidden,
                Ui.Press("Look", new(Upper, 0, 8, 130, 66), "<icon=info>", "teal", cell.gotoDetail),
                Ui.Press("Sell", new(Lower, 0, -8, 130, 66), "<icon=cash>", "red", cell.AskToSell)).As(out cell.shortCutGroup),
            Ui.Tag("Sold", new(Lower, 0, 4, 110, 44), "賣了", 26, "pill red", Hidden).As(out cell.selled));
        return cell;
    }

    /// <summary>
    /// Leaves its component in title.Topbar as well as returning the view. The labels start empty
    /// and are handed to the component to be filled.
    /// </summary>
    static SceneObject Bar(FirstTitle title, params ReadOnlySpan<SceneObject> commands)
    {
        // A point without size, 320 from the right edge, from which the commands of all pages
        // hang; each command sets its own offset from there.
        var pages = Make("Commands page", [Widget<Widget>(LowerRight, -320, 0, 0, 0), .. commands]);
        return Ui.Space("Top bar", new(UpperRight, 0, 0, 1220, Ui.Band), With<KQMaintitleTopbar>(bar =>
        {
            bar.playerAsset = KQAsset.playerAsset;
            return
            [
                Ui.View("Face", new(UpperLeft, 20, -10, 88, 88), "portrait red", With<KQMaintitleHeroIcon>(i =>
                {
                    i.Asset = KQAsset.playerAsset;
                    return
                    [
                        Ui.View("Icon", Spot.Inside(6)).As(out i._icon),
                        Ui.Text("Level", new(LowerRight, 8, -8, 46, 42), "", 26, Colour.White, style: "outline").As(out i._level),
                    ];
                })).As(out bar._heroIcon),
                Ui.Text("Name", new(UpperLeft, 124, -10, 330, 50), "", 34, Colour.White, TextAnchor.MiddleLeft, "outline").As(out bar.username),
                Ui.Text("Squad", new(UpperLeft, 124, -56, 76, 38), "小隊", 26, Ui.Yellow, TextAnchor.MiddleLeft),
                Ui.Text("Level", new(UpperLeft, 200, -56, 100, 38), "", 30, Colour.White, TextAnchor.MiddleLeft, "outline").As(out bar._level),
                Ui.Purse("Gems", new(UpperRight, -330, -22, 230, 62), "coin", "").Words(out bar.gem),
                Ui.Purse("Cash", new(UpperRight, -36, -22, 270, 62), "cash", "").Words(out bar.money),
                Ui.Press("Invitation", new(UpperRight, -590, -14, 110, 84), "<icon=shout>", "red", bar.acceptInvite, parts: Hidden).As(out bar._networkInvite),
                pages,
            ];
        })).As(out title.Topbar!);
    }
}
