/*
 * Builds the title's map page as one tree of objects and hands the parts that are needed later to
 * the Manager and its PageWorldMap. Build is the way in: it lays backdrop, city, white flash,
 * lower bar, upper bar and mode panel in that order. City, Foot and Head each make one branch and
 * fill the fields through As(out ...) on the way, so those fields hold nothing useful until Build
 * has run. The small helpers turn a point or a few words into a placed object. Movement is only
 * described here, as clips that are given to Animators.
 */
using Halvemont.MobileGameBrivor.MaintitleUI;

namespace Content.Title;

/// <summary>Home: the city with its missions, and the ways to all other pages.</summary>
static class MapPage
{
    /// <summary>
    /// Wide and High are the size of the map picture, and the points in places, before and after
    /// are measured on it. Mark is the side of a mission's badge. High also gives the height of a
    /// Tip, so a change of the map's height reaches those too.
    /// </summary>
    const float Wide = 2400, High = 1080, Mark = 92;

    /// <summary>Where the missions lie, from the map's upper left corner, and where the road comes from and goes to.</summary>
    [Kept("data")] static readonly Vector2[] places =
    [
        new(304, 786), new(440, 714), new(462, 559), new(462, 402), new(542, 268), new(680, 314), new(704, 475), new(721, 627),
        new(788, 772), new(934, 793), new(1008, 661), new(1028, 502), new(1038, 344), new(1155, 245), new(1285, 319), new(1304, 476),
        new(1311, 633), new(1383, 771), new(1534, 786), new(1598, 649), new(1614, 489), new(1626, 334), new(1749, 243), new(1877, 330),
        new(1892, 483), new(1941, 632), new(2074, 669), new(2158, 543), new(2162, 387), new(2271, 288),
    ];
    /// <summary>
    /// These points only shape the road and get no anchor, so no mission can stand on them. The
    /// first lies 60 left of the map and the last 70 beyond its width of 2400, which lets the road
    /// run out over both edges instead of ending in sight.
    /// </summary>
    [Kept("data")] static readonly Vector2[] before = [new(-60, 640), new(120, 720)], after = [new(2470, 250)];

    /// <summary>
    /// City, Foot and Head are the names of objects under the page's root, so a part that is
    /// renamed there has to be renamed here. The city is fully visible after .3 seconds but shrinks
    /// from 1.12 to its own size until .6, the end of the state, while the two bars come in from
    /// below and above.
    /// </summary>
    [Kept("data")] static readonly AnimatorClips arrival = new AnimatorClips("map")
        .State("MapAnimtor", .6f, s => s.Fade("City", .2f, 1, 0, .3f).Scale("City", 1.12f, 1, 0, .6f, Ease.Out)
            .Slide("Foot", 0, -220, .15f).Slide("Head", 0, 140, .1f))
        .State("idle", .02f);

    /// <summary>
    /// The pin falls from 8 to 0 in the first .6 seconds and climbs back to 8 in the second. The
    /// loop thus ends where it begins and doesn't jump; a change to one Move needs the same change
    /// in the other.
    /// </summary>
    [Kept("data")] static readonly AnimatorClips here = new AnimatorClips("here")
        .State("hop", 1.2f, s => s.Pulse("Rays", .1f)
            .Move("Pin", new Vector2(0, 8), Vector2.Zero, 0, .6f, Ease.In)
            .Move("Pin", Vector2.Zero, new Vector2(0, 8), .6f, 1.2f, Ease.Out), loop: true);
    /// <summary>
    /// The purses have an Animator of their own, apart from the arrival of the page, so that their
    /// slide can be played while the rest stands still.
    /// </summary>
    [Kept("data")] static readonly AnimatorClips purses = new AnimatorClips("purses").State("GoldAnimtor", .6f, s => s.Slide("", 0, 140, .2f));
    /// <summary>
    /// The white stays full for .05 seconds and is gone at .45, just when the state ends.
    /// </summary>
    [Kept("data")] static readonly AnimatorClips change = new AnimatorClips("change").State("flash", .45f, s => s.Fade("", 1, 0, .05f, .45f));

    /// <summary>
    /// The order of the children is the order in which they lie over one another: the flash covers
    /// the city but not the bars, and the mode panel comes over everything. Brivor.Instance and its
    /// Model must be there before this is called, because Foot looks through the stages while it
    /// builds.
    /// </summary>
    internal static SceneObject Build(Manager m)
    {
        var map = m.PageWorldMap;
        return Ui.Space("Map page", Spot.Whole, With<FocusArea>(f => f.Remembers = true), With<Animator>(a => a.Clips = arrival),
            Ui.View("Beyond the map", Spot.Whole, "flat night"),
            City(map),
            Ui.View("Change", Spot.Whole, "flat white", With<Animator>(a => a.Clips = change), Hidden).As(out map.WorldMapTransition),
            Foot(m), Head(m), ModePanel.Build().As(out map.GameModeSelection)).As(out map.Root).As(out m._AnimatorMap);
    }

    // On the map

    static SceneObject City(Manager.WorldMap map)
    {
        // Story and commissions get the same anchors, one for each place, so moving a point moves
        // both. The order of places counts: the first, at 304, 786, becomes "Mission 1", and the
        // road visits the points in the same order.
        map.StoryLine = map.ContractPositions = [.. places.Select((at, i) => Anchor($"Mission {i + 1}", at))];
        // Has to be made before the city below, which takes the pattern's object in as a child of
        // the map.
        map.Prefab = Mission();
        map.IconStory = Look("round white");
        (map.BossZiroruz, map.BossDivuv, map.BossZorori, map.BossVadiz) = (Boss("Ziroruz"), Boss("MrDivuv"), Boss("Zorori"), Boss("Vadiz"));
        map.DefaultBosst = Ui.Sign("skull");
        // The road goes to the picture as part of its style, as pairs parted by blanks: "-60,640
        // 120,720 304,786 ..." and so on to "2470,250". With two points before and one after the
        // 30 places that makes 33. Since the places themselves are used, road and missions can't
        // drift apart.
        var road = string.Join(' ', before.Concat(places).Concat(after).Select(at => $"{at.X},{at.Y}"));
        // The map keeps its width of 2400 inside a view that fills the screen, and the view
        // scrolls it sideways only. The hint is a point of 2 by 2 with its arrow hung below: the
        // arrow's upper edge lies 52 under the point and a badge reaches 46 down, so 6 stay free
        // between them.
        var city = Make("City", Filling<ScrollView>(),
            Ui.Picture("Map", new(Centre, 0, 0, Wide, High), $"citymap {road}", Group("Anchors", map.StoryLine.Select(at => at.Object)),
                District("郊區", new(640, 166), "orange"),
                District("市中心", new(1290, 164), "violet"),
                District("暗區", new(1990, 150), "red"),
                Ui.Space("Missions", Spot.Whole).As(out map.MissionsGroup),
                Ui.Space("Mission hint", new(Centre, 0, 0, 2, 2), Hidden,
                    Ui.View("Arrow", new(Centre, 0, -98, 92, 92), Ui.Sign("up"), With<Animator>(a => a.Clips = Motions.Pointing))).As(out SceneObject hint),
                map.Prefab.Object).As(out map.Map)).As(out ScrollView view);
        (view.Horizontal, view.Vertical, view.Content) = (true, false, map.Map);
        // The field takes several hints, but one arrow is built, so it has to be moved to the
        // mission it should point at.
        map.HintMission = [hint];
        return city;
    }

    /// <summary>
    /// The name is part of the resource's path, "MrDivuv" becoming "ShellIcons/Icon_MrDivuv", so it
    /// must match the picture's name to the letter. The result may be null.
    /// </summary>
    static Sprite? Boss(string name) => Resources.Load<Sprite>($"ShellIcons/Icon_{name}");

    /// <summary>
    /// Makes a box of 2 by 2 whose middle is the point. The places count downwards but a Spot
    /// counts upwards, hence the turned sign: 304, 786 gives left 303 and top -785, and the middle
    /// is 304, -786.
    /// </summary>
    static Transform Anchor(string name, Vector2 at) => Ui.Space(name, new(UpperLeft, at.X - 1, 1 - at.Y, 2, 2)).Transform;

    /// <summary>
    /// Centres the ribbon of 400 by 60 on its point in the same way: 640, 166 gives left 440 and
    /// top -136. Whoever changes the size has to change the 200 and the 30, which are its halves.
    /// </summary>
    static SceneObject District(string name, Vector2 at, string tone) =>
        Ui.Tag(name, new(UpperLeft, at.X - 200, 30 - at.Y, 400, 60), name, 36, $"ribbon {tone}");

    /// <summary>A round badge with its number; the last one of a city has the boss in front, with how far its challenge is.</summary>
    static StageCell Mission() => Pattern<StageCell>("Mission", Mark, Mark, "none", c =>
    [
        Ui.Space("Current", new(Centre, 0, 0, 10, 10), With<Animator>(a => a.Clips = here), Hidden,
            Ui.View("Rays", new(Centre, 0, 0, 184, 184), Look("rays yellow")),
            Ui.View("Pin", new(Centre, 0, 84, 78, 88), Look("pin teal"),
                Ui.View("Hero", new(Upper, 0, -3, 68, 68)).As(out c.Hero))).As(out c.Current),
        Ui.Space("Badge", new(Centre, 0, 0, 76, 76),
            Ui.View("Boost", Spot.Whole).As(out c.Boost),
            Make("Number", Filling<Label>(0, l => (l.FontSize, l.Wraps, l.Position) = (36, false, new(0, 2)))).As(out c.Text)),
        Ui.Gauge("Boss", new(Lower, 0, -14, 92, 20), "bar orange", 0,
            Ui.View("Face", new(Lower, 0, 14, 100, 100)).As(out c.Image)).As(out c.Slider),
        Ui.Tag("Order", new(Lower, 0, -22, 90, 36), "", 26, "pill red").As(out c.Text2),
    ]);

    // Above: who he is and what he has

    static SceneObject Head(Manager m)
    {
        // Each Tip further down belongs to a button above it: the button goes into the Button of a
        // pair and the explanation into its Tip. What shows the player's luck and gems goes to the
        // Manager itself instead. The text for "Energy" is left empty here and has to be filled in
        // through the Tip's Text.
        var map = m.PageWorldMap;
        var head = Ui.Head("城市地圖", "pin", Leave,
            Ui.Text("Player", new(UpperLeft, 476, -18, 480, 76), "", 36, Ui.Rose, TextAnchor.MiddleLeft).As(out m.config.ChangeUsername.CurrentUsername),
            Round("Energy button", 980, "bolt").As(out map.TipPairEnergy.Button),
            Round("Friends button", 1068, "people").As(out map.TipPairFriendship.Button),
            Round("First blood button", 1156, "swords").As(out map.TipPairLuck.Button),
            Ui.Space("Purses", Spot.Whole, With<Animator>(a => a.Clips = purses),
                Make("Luck button", Widget<Button>(UpperRight, -330, -18, 300, 62, b => b.Style = "purse"),
                    Ui.View("Lock", new(MiddleLeft, -10, 0, 76, 76), Look("round white"),
                        Ui.Icon("Sign", new(Centre, 0, 2, 60, 60), "luck")).As(out map.LockIcon),
                    Ui.Gauge("Meter", new(MiddleLeft, 74, 0, 120, 28), "bar green parts 3 straight", 1).As(out m.Luck),
                    Ui.Text("Percent", new(MiddleRight, -20, 0, 90, 50), "", 28, Colour.White, TextAnchor.MiddleRight).As(out m.LuckPercent))
                    .As(out map.TipMoralBar.Button),
                Make("Gems button", Widget<Button>(UpperRight, -40, -18, 250, 62, b => b.Style = "purse"),
                    Ui.Icon("Sign", new(MiddleLeft, -8, 0, 74, 74), "coin"),
                    Ui.Text("Amount", new(MiddleRight, -24, 0, 150, 56), "", 34, Colour.White, TextAnchor.MiddleRight).As(out m.Gems))
                    .As(out map.TipGold.Button)).As(out m.TopRight),
            Tip("Gold", "黑市金幣", "黑市金幣能抽小雞扭蛋、換取人品爆發，也能解鎖其他特工。首次通關、每日首殺與限時任務都會給。").As(out map.TipGold.Tip),
            Tip("Energy", "人品爆發", "", "前往補充").As(out map.TipPairEnergy.Tip),
            Tip("Friends", "友情加成", $"帶著其他玩家的特工出動，人品效果再提升 {Brivor.FriendBonus:0%}。", "選擇夥伴").As(out map.TipPairFriendship.Tip),
            Tip("First blood", "每日首殺", "今天第一場挑戰或章節頭目，多得黑市金幣一枚。").As(out map.TipPairLuck.Tip),
            LuckPanel.Build(map.TipMoralBar));
        // Ui.Head makes a button for going back, but from the map that way leads out of the game.
        // So its label is replaced by the exit sign, and its action is Leave, which asks first.
        head.WayBack().Words(out var back);
        back.Text = "<icon=exit>";
        return head;
    }

    /// <summary>The game fills the screen: whatever he plays with, here it ends.</summary>
    static void Leave() => Brivor.Instance.PopMessegeFill("離開遊戲？", App.Quit, Brivor.Instance.PopMessegeClear);

    /// <summary>
    /// Here x is the distance from the left edge. The three buttons stand at 980, 1068 and 1156,
    /// steps of 88, which leaves 14 between circles of 74.
    /// </summary>
    static SceneObject Round(string name, float x, string sign) =>
        Make(name, Widget<Button>(UpperLeft, x, -12, 74, 74, b => b.Style = "round white"), Ui.Icon("Sign", new(Centre, 0, 2, 52, 52), sign));

    /// <summary>An explanation over the map. A touch anywhere closes it.</summary>
    static SceneObject Tip(string name, string title, string text, string more = "") =>
        Ui.Space(name, new(Upper, 0, 0, 1920, High), With<Tip>(t =>
        {
            // The card is 110 higher where there is a button. The text ends 290 below the upper
            // edge; the button takes 28 to 124 from the lower one, so at 440 there are 26 between
            // them, and at 330 the text alone has 40 below it.
            var card = Ui.Picture("Card", new(Centre, 0, 0, 900, more == "" ? 330 : 440), "panel teal",
                Ui.Heading("Title", new(UpperLeft, 26, 34, 800, 64), title, 40, "ribbon teal"),
                Ui.Text("Text", new(Upper, 0, -60, 800, 230), text, 34).As(out t.Text));
            // Without a word for the button none is made and Postive stays unset. That is so for
            // "Gold" and "First blood", so code that wires Postive must expect to find nothing
            // there.
            if (more != "") card.Put(Ui.Press("More", new(Lower, 0, 28, 320, 96), more, "green strong", parts: With<KQMaintitleCell>()).As(out t.Postive));
            return
            [
                Make("Shade", Filling<Button>(0, b => (b.Style, b.OnEscape) = ("dim", true)), With<FocusArea>(),
                    With<Animator>(a => a.Clips = Motions.Popup), Hidden, card).As(out t.Neative),
            ];
        }));

    // Below: where he can go

    static SceneObject Foot(Manager m)
    {
        // Tiles that are given an action are wired here; the others are only handed to the map and
        // do nothing until something is wired to their Button. News and ladder are also kept as
        // locals, since the lines below still need them: the news tile's badge serves as the
        // counter, and the ladder's tile is shown or hidden once, by the stages known at this
        // moment.
        var map = m.PageWorldMap;
        var foot = Ui.Space("Foot", new(Lower, 0, 0, 1920, 200),
            Ui.Line("Tabs", new(LowerLeft, 30, 22, 1100, 144), 8,
                Tile("Gears", "裝備", "bag", "teal").As(out map.HeroSlots),
                Tile("Followers", "約聘", "people", "orange").As(out map.SlaveResource),
                Tile("Factory", "改裝", "factory", "violet", () => m.Fire(Manager.PageTrigger.Factory)).As(out map.Factory),
                Tile("Armour factory", "防具", "shield", "violet", () => m.Fire(Manager.PageTrigger.FactoryDefensive)),
                Tile("Shop", "商店", "shop", "red").As(out map.Shop),
                Tile("Ladder", "天梯", "up", "red", m.ShowLadder).As(out SceneObject ladder),
                Tile("News", "信箱", "mail", "violet", map.ShowInbox).As(out WorldMapTab news),
                Tile("Settings", "設定", "gear", "blue").As(out map.Setting)).As(out map.Facilities),
            Ui.Press("Zone", new(LowerLeft, 36, 200, 200, 80), "進入", "green").As(out map.ZoneEntry),
            Board(map));
        (map.NewsHint, map.NewsCount) = (news.New, news.New!.Get<Label>());
        // A ladder without steps needs no way to it.
        ladder.SetActive(Brivor.Instance.Model.stages.Exists(stage => stage.group == Ladder.StageGroup));
        return foot;
    }

    /// <summary>
    /// The tile of a page, with the WorldMapTab through which its sign, name, badge and pointer can
    /// be changed later. The badge starts hidden.
    /// </summary>
    static SceneObject Tile(string name, string text, string sign, string tone, Action? press = null)
    {
        // The arguments choose the other Tile, the one that takes parts; it adds the button and
        // puts these parts behind it.
        var tile = Tile(name, tone, press, With<WorldMapTab>(t =>
        [
            Ui.Icon("Icon", new(Upper, 0, -10, 82, 82), sign).As(out t.Icon),
            Ui.Text("Name", new(Lower, 0, 8, 130, 44), text, 31, Colour.White, style: "outline").As(out t.Name),
            Ui.Tag("New", new(UpperRight, 8, 10, 60, 44), "!", 26, "badge", Hidden).As(out t.New),
            Ui.Pointer("Hint", new(Upper, 0, 78, 70, 70), "down").As(out t.Hint),
        ])).As(out WorldMapTab tab);
        // The button is added by the other Tile, out of reach of the lambda that fills the tab, so
        // the tab can be given it only when the tile is complete.
        tab.Button = tile.Get<Button>();
        return tile;
    }

    /// <summary>
    /// The bare tile: a button in a tone, with whatever parts the caller brings. The board uses it
    /// directly where a tile needs its own picture, tag or gauge instead of a WorldMapTab.
    /// </summary>
    static SceneObject Tile(string name, string tone, Action? press, params ReadOnlySpan<Trait> parts) => Make(name,
        [With<Button>(b =>
        {
            (b.Size, b.Style) = (new(144, 138), $"tile {tone}");
            if (press != null) b.Clicked.Wire(press);
        }), .. parts]);

    /// <summary>The team, what the map shows, the difficulty and its last mission.</summary>
    static SceneObject Board(Manager.WorldMap map)
    {
        // Must come before the tree below, which takes in the pattern's object and the seats.
        map.PrefCell = Seat();
        map.EmptyUser = Ui.Sign("plus");
        map.TeamSeats = [Place("Seat 1", 70), Place("Seat 2", 178), Place("Seat 3", 266)];
        // This Wide hides the class's own, which is the width of the map. Three tiles of 144 with
        // two gaps of 14 need 460, so Ways has 2 to spare; the crew gets the remaining 780 - 462 =
        // 318. A fourth tile needs larger numbers in both.
        const float Wide = 780, Ways = 462;
        return Ui.Picture("Board", new(LowerRight, -30, 14, Wide, 160), "panel orange",
            Ui.Space("Crew", new(MiddleLeft, 0, 0, Wide - Ways, 160),
                Group("Seats", map.TeamSeats.Select(s => s.Object)),
                Ui.Space("Team", Spot.Whole).As(out map.TeamGroup), map.PrefCell.Object),
            Ui.Line("Ways", new(MiddleRight, -14, 3, Ways, 138), 14,
                Tile("Switch", "任務", "target", "orange").As(out map.SwitchMap),
                Tile("Difficulty", "green", null,
                    Ui.View("Icon", new(Upper, 0, -6, 90, 90)).As(out map.DifficultyTierIcon),
                    Ui.Tag("Level", new(Upper, 42, -58, 60, 38), "", 26, "pill night").As(out map.DifficultyTierLevel),
                    Ui.Text("Name", new(Lower, 0, 8, 130, 44), "難度", 31, Colour.White, style: "outline"),
                    Ui.Tag("Hint", new(UpperRight, 8, 10, 60, 44), "!", 26, "badge").As(out map.DifficultyHint)).As(out map.DifficultyTier),
                Tile("Ultra", "red", null,
                    Ui.View("Boss", new(Upper, 0, 16, 96, 96)).As(out map.UltraIcon),
                    Ui.Text("Name", new(Lower, 0, 30, 130, 36), "究極", 28, Colour.White, style: "outline"),
                    Ui.Gauge("Progress", new(Lower, 0, 10, 112, 18), "bar yellow parts 3 straight").As(out map.UltraProgress))
                    .As(out map.UltraStage),
                With<Snug>(s =>
                {
                    // The row needs its Layout already on the object, or this fails while the page
                    // is built. Snug then gets the crew's 318 as what lies around the tiles and
                    // the full 780 as the most the board may take.
                    s.Get<Layout>()!.Fits = true;                   // a beginner has no difficulties to choose from
                    (s.Rows, s.Wide, s.Around, s.Most) = (s.Get<Widget>(), true, Wide - Ways, Wide);
                })));
    }

    /// <summary>
    /// A point without a picture, 2 by 2 like the anchors on the map: x 178 gives a box from 177 to
    /// 179, so its middle is the seat, 4 above the board's middle line.
    /// </summary>
    static Transform Place(string name, float x) => Ui.Space(name, new(MiddleLeft, x - 1, 4, 2, 2)).Transform;

    /// <summary>
    /// The pattern for one member of the team. Face and level start empty, and "Busy" and "Hint"
    /// start hidden, so whoever uses a cell has to fill the first two and switch on the others.
    /// </summary>
    static CurrentTeammateCell Seat() => Pattern<CurrentTeammateCell>("Mate", 112, 124, "none", c =>
    [
        Ui.View("Ground", Spot.Whole, "portrait teal"),
        Ui.View("Face", new(Centre, 0, 6, 100, 100)).As(out c.Image),
        Ui.Tag("Level", new(Lower, 0, -10, 110, 38), "", 24, "pill night").As(out c.Text),
        Ui.Tag("Busy", new(Upper, 0, 6, 110, 36), "忙碌", 22, "pill red", Hidden).As(out c.Busy),
        Ui.Tag("Hint", new(UpperRight, 8, 10, 60, 44), "!", 26, "badge", Hidden).As(out c.Hint),
    ]);
}
