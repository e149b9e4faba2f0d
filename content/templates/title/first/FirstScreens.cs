using Content.Templates;
using KQMaintitle;
using static Content.Title.First.FirstParts;

namespace Content.Title.First;

/// <summary>The whole first title: pages that take each other's place, with one strip above them all.</summary>
static class FirstScreens
{
    /// <summary>Gives the way to every screen by its name.</summary>
    internal static (SceneObject Root, IReadOnlyList<(string Name, Action Open)> Screens) Build(KQMaintitleManager m)
    {
        var entrance = Ui.Page("Entrance", "sunset", Ui.Head("夕陽城", "home", null));
        entrance.SetActive(false);
        var bar = Ui.Space("Top bar", new(UpperRight, 0, 0, 1220, Ui.Band));
        var title = new FirstTitle(m, bar.Add<KQMaintitleTopbar>()) { Entrance = entrance };
        SceneObject none = Ui.Space("Nothing", new(Centre, 0, 0, 0, 0));
        SceneObject commands = Ui.Tag("Commands", new(LowerLeft, 0, -50, 280, 44), "<icon=people> 社交中", 24, "pill violet", Hidden);

        SceneObject? status = null;
        KQMaintitleSignup? leaving = null;
        var mission = MissionScreen.Build(title);
        var (bag, slots) = BagScreen.Build(title, () => MivolFSM.transit(status!));
        status = StatusScreen.Build(title, slots, bag);
        var heroes = HeroScreen.Build(title);
        SceneObject social = SocialScreen.Build(title, commands);
        SceneObject store = StoreScreen.Build(title, none);
        SceneObject casino = CasinoScreen.Build(title);
        SceneObject talents = TalentScreen.Build(title);
        SceneObject account = AccountScreens.Settings(title, () => leaving!.logout());
        SceneObject parts = PartsScreen.Build();
        var initial = Ui.Picture("Initialize", Spot.Whole, "backdrop sunset",
            Ui.Text("Text", new(Centre, 0, 0, 900, 120), "特工報到中…", 60, Colour.White, style: "outline"));
        var team = TeamScreen.Build(title, () => MivolFSM.transit(account));
        SceneObject[] all = [initial, entrance, mission.Object, bag, status, team, social, store, casino, talents, account];
        var pages = Thing("Pages", [Filling<Widget>(), .. all.Select(page => (Trait)page)]);

        // Over the pages: what a battle has brought, and one item of it.
        m._pageResult = new();
        var result = BattleResult.Page(m._pageResult);
        result.SetActive(false);
        m._pageResult._prefab = Loot(result);
        result.Put(Ui.Press("Home", new(LowerRight, -90, 78, 280, 90), "<icon=check> 好", "green strong", () => result.SetActive(false)));
        result.Part<Button>("Home").OnEscape = true;
        result.Put(Ui.Press("Next", new(LowerRight, -390, 78, 380, 90), "<icon=go> 下一關", "red", m.nextStage));
        result.Add<FocusArea>();
        mission._pageResult = result;
        m._itemDetail = ItemCard.Build();

        var main = Ui.Space("Main", Spot.Whole, pages, heroes.Object, bar, parts, result, m._itemDetail.Object);
        var warning = Ui.Picture("Offline", Spot.Whole, "backdrop night", Hidden,
            Ui.Text("Text", new(Centre, 0, 0, 1200, 120), "網路怪怪的…再試一次？", 60, Colour.White, style: "outline"));
        var (signUp, loading, offline) = AccountScreens.SignUp(title, main, heroes.Object);
        leaving = signUp.Part<KQMaintitleSignup>();
        Bar(title.Topbar, bar, none, commands);
        (title.Topbar._pageHero, title.Topbar._pageMain, title.Topbar._pageStages) = (heroes.Object, pages, mission._pageStage);
        title.Topbar._pageMission = mission.Object;
        (m._stateMainpage, m._stateOfflineWarning, m._pageInitialize, m._pageEntrance, m._pageMission) = (main, warning, initial, entrance, mission);
        m._topBar = title.Topbar;
        (m.PageModification, m.playerAsset) = (parts.Part<Halvemont.KQ.UIController.PageModification>(), KQAsset.playerAsset);

        void Open(SceneObject page)
        {
            MivolFSM.transit(main);
            heroes.Object.SetActive(false);
            pages.SetActive(true);
            MivolFSM.transit(page);
        }
        void Missions(bool contracts)
        {
            Open(entrance);
            KQMaintitleMission.isContracts = contracts;
            Open(mission.Object);
        }
        void Heroes()
        {
            MivolFSM.transit(main);
            title.Topbar.popHeroSelectionPage();
        }
        void Bag()
        {
            slots.slotsShow("Weapon");
            Open(bag);
        }
        EntranceScreen.Fill(title, entrance, mission, none,
            ("Missions", "target", "任務", "red strong", () => Missions(false)),
            ("Contracts", "medal", "合約", "orange", delegate { }),
            ("Status", "heart", "狀態", "orange", () => Open(status)),
            ("Heroes", "swords", "特工", "violet", Heroes),
            ("Talents", "star", "天賦", "violet", () => Open(talents)),
            ("Team", "people", "隊伍", "green", () => Open(team)),
            ("Parts", "factory", "改裝", "green", m.showModificationPage),
            ("Account", "gear", "帳號", "teal", () => Open(account)), ("Long contracts", "lock", "長約", "teal", delegate { }),
            ("Social", "shout", "社交", "teal", () => Open(social)),
            ("Store", "gem", "商店", "teal", () => Open(store)),
            ("Casino", "gift", "賭場", "teal", () => Open(casino)));
        return (Ui.Space("States", Spot.Whole, main, warning, signUp, loading, offline), [
            ("入口", () => Open(entrance)),
            ("任務", () => Missions(false)),
            ("合約", () => Missions(true)),
            ("狀態", () => Open(status)),
            ("裝備", Bag),
            ("特工", Heroes),
            ("天賦", () => Open(talents)),
            ("隊伍", () => Open(team)),
            ("社交", () => Open(social)),
            ("商店", () => Open(store)),
            ("賭場", () => Open(casino)),
            ("設定", () => Open(account)),
            ("改裝", m.showModificationPage),
            ("帳號", () => MivolFSM.transit(signUp)),
            ("結果", () => { Open(mission.Object); result.SetActive(true); m._pageResult.apply(Brivor.Instance.BattleResult, m.onLootPick); })]);
    }

    /// <summary>A touch offers to look at it or to sell it.</summary>
    static KQBattleUILootsCell Loot(SceneObject result)
    {
        var all = BattlePages.LootCell();
        var cell = all.Part<KQBattleUILootsCell>();
        cell.shortCutGroup = Ui.Space("Shortcuts", Spot.Whole, Hidden,
            Ui.Press("Look", new(Upper, 0, 8, 130, 66), "<icon=info>", "teal", cell.gotoDetail),
            Ui.Press("Sell", new(Lower, 0, -8, 130, 66), "<icon=cash>", "red", cell.sell));
        cell.selled = Ui.Tag("Sold", new(Lower, 0, 4, 110, 44), "賣了", 26, "pill red", Hidden);
        all.SetActive(false);
        all.Put(cell.shortCutGroup, cell.selled);
        result.Put(all);
        return cell;
    }

    static void Bar(KQMaintitleTopbar bar, SceneObject all, params ReadOnlySpan<SceneObject> pages)
    {
        var face = Ui.View("Face", new(UpperLeft, 20, -10, 88, 88), "portrait red",
            Ui.View("Icon", Spot.Inside(6)),
            Ui.Text("Level", new(LowerRight, 8, -8, 46, 42), "", 26, Colour.White, style: "outline"));
        face.Add<KQMaintitleHeroIcon>(i => (i._icon, i._level, i.Asset) = (face.Part<Image>("Icon"), face.Part<Label>("Level"), KQAsset.playerAsset));
        all.Put(face,
            Ui.Text("Name", new(UpperLeft, 124, -10, 330, 50), "", 34, Colour.White, TextAnchor.MiddleLeft, "outline"),
            Ui.Text("Squad", new(UpperLeft, 124, -56, 76, 38), "小隊", 26, Ui.Yellow, TextAnchor.MiddleLeft),
            Ui.Text("Level", new(UpperLeft, 200, -56, 100, 38), "", 30, Colour.White, TextAnchor.MiddleLeft, "outline"),
            Ui.Purse("Gems", new(UpperRight, -330, -22, 230, 62), "gem", ""),
            Ui.Purse("Cash", new(UpperRight, -36, -22, 270, 62), "cash", ""),
            Ui.Press("Invitation", new(UpperRight, -590, -14, 110, 84), "<icon=shout>", "red", bar.acceptInvite),
            Thing("Commands page", [Widget<Widget>(LowerRight, -320, 0, 0, 0), pages[0], pages[1]]));
        (bar.username, bar._level, bar.gem) = (all.Part<Label>("Name"), all.Part<Label>("Level"), all.Part<Label>("Gems/Amount"));
        bar.money = all.Part<Label>("Cash/Amount");
        (bar._heroIcon, bar.playerAsset, bar._networkInvite) = (face.Part<KQMaintitleHeroIcon>(), KQAsset.playerAsset, all.At("Invitation"));
        bar._networkInvite.SetActive(false);
    }
}
