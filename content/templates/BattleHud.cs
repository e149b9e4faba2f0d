/*
 * Builds the object tree of the battle screen in code and, while building, writes its parts into
 * the fields of the battle manager and the page manager through As(out ...). Build is the entry:
 * it makes the control page first, since a later part reads what that page has stored, then lays
 * out the flash, the signs, the hero's entrance and the pages. Smaller methods each return one
 * branch, and static clips hold the motions. Goods, Slot and EdgeMark make single pieces that
 * stand apart from Build's tree.
 */
using static Content.Widgets.Ui;

namespace Content.Templates;

/// <summary>
/// The interface of a battle. Pages are siblings, of which one is shown; what comes and goes lies above them. The buttons
/// name the keys that do the same.
/// </summary>
static class BattleHud
{
    const int AboveStreet = 10;

    /// <summary>The radius of a slot's button.</summary>
    const float Thumb = 74;

    /// <summary>
    /// The battle must come with its uiGoodsManager in place, as the first line writes into it. The
    /// fields of both managers are filled on the way, so code outside should read them only after
    /// Build has returned.
    /// </summary>
    public static SceneObject Build(KQBattleManager battle)
    {
        battle.uiGoodsManager._prefab = Resources.Load<KQBattleUIGoodsCell>("Ui/GoodsCell");
        return Screen("Hud", AboveStreet, With<KQBattle.KQUIBattleManager>(pages =>
        {
            (battle._uiBattle, pages._battleManager) = (pages, battle);
            // This call can't move down into the Pages entry: the elements of the list are
            // evaluated from the top, and Ultimate, which stands above Pages, reads
            // pages.uiSlots._skill. Buttons sets uiSlots while the control page is made, so
            // without this call coming first it would not be set yet.
            var control = ControlPage(battle, pages);
            return
            [
                Flash(pages),
                Banners(battle),
                Ultimate(battle, pages.uiSlots!._skill!),               // his second passes over a sign that hangs longer
                Make("Pages", Filling<Widget>(), control, StoryPage(battle), BattlePages.Options(battle, pages),
                    BattlePages.Defeat(battle, pages), BattlePages.Victory(battle, pages), BattlePages.Loading(battle)),
                Press("Skip", new(UpperRight, -34, -30, 230, 88), "<icon=play> 跳過", "violet", battle.skipCutSceneWarning, b => b.OnPause = true, Hidden)
                    .As(out battle._pageSkipWarning),
                Make("Black", Filling<Image>(0, i => (i.Style, i.CatchesPointer) = ("flat black", false)), Hidden,
                    With<Animator>(a => a.Clips = blink)).As(out pages._stateTransitBlack),
            ];
        })).As(out battle._canvas);
    }

    // The player fights

    static SceneObject ControlPage(KQBattleManager battle, KQBattle.KQUIBattleManager pages)
    {
        // Two methods fill each of these: HeroPlate gives the group and the bar beside the
        // portrait, Skill gives the glow round the button and hands both layouts to
        // KQBattleUISkill. The same pair must therefore go to both. The two bars take the same
        // rectangle, 330 by 30, so one covers the other if both are shown.
        KQBattleUISkill.Layout furyBuilds = new(), furyRuns = new();
        return Make("Control", Filling<Widget>(), Hidden,
            Stick().As(out battle.InputManger).As(out pages.inputManager),
            HeroPlate(battle, furyBuilds, furyRuns),
            Quest(battle),
            Make("Stage", Widget<Label>(UpperRight, -150, -26, 560, 56,
                l => (l.FontSize, l.Anchor, l.Style, l.Wraps) = (36, TextAnchor.MiddleRight, "outline", false))).As(out battle._stageNowName),
            Space("Arrows", Spot.Whole,
                Arrow("Go right", MiddleRight, -1, "前進").As(out pages._gogogoRight),
                Arrow("Go left", MiddleLeft, 1, "後退").As(out pages._gogogoLeft)),
            Protectee(battle),
            Buttons(battle, pages, Skill(furyBuilds, furyRuns)),
            Space("RuntimeUi", Spot.Whole).As(out battle.RuntimeUiGroup),
            Press("Options", new(UpperRight, -26, -22, 104, 100), "<icon=pause>", "orange", () => pages.pageIsolate("option"),
                b => b.OnPause = b.OnLeave = true)
                .As(out battle._SettingButton)).As(out battle._pageUIControl).As(out pages._stateControl);
    }

    static SceneObject Stick()
    {
        // The pivot is .5, so the position is that of the middle, and ring and knob share the
        // centre (250, 240). The ring of 300 leaves 250 - 150 = 100 free on the left. Neither
        // picture catches the pointer, so they don't take a touch away from what lies under them.
        static SceneObject Round(string name, float size, string style) => Make(name, With<Image>(i =>
        {
            (i.AnchorMin, i.AnchorMax, i.Pivot, i.Position, i.Size) = (default, default, new(.5f), new(250, 240), new(size));
            (i.Style, i.CatchesPointer) = (style, false);
        }));
        return Space("Stick", Spot.Whole, With<KQImplosionInput>(i =>
            [Round("Base", 300, "ring").As(out i._leftBase), Round("Knob", 132, "round cream").As(out i._leftStick)]));
    }

    /// <summary>Who fights, how he is, how furious, and what works on him.</summary>
    static SceneObject HeroPlate(KQBattleManager battle, KQBattleUISkill.Layout furyBuilds, KQBattleUISkill.Layout furyRuns) =>
        Space("Hero", new(UpperLeft, 24, -20, 560, 420),
            Gauge("Fury", new(UpperLeft, 168, -104, 330, 30), "bar orange parts 3").As(out furyBuilds._group).As(out furyBuilds._bar),
            Gauge("Rage", new(UpperLeft, 168, -104, 330, 30), "bar red").As(out furyRuns._group).As(out furyRuns._bar),
            Gauge("Health", new(UpperLeft, 140, -46, 420, 50), "bar green").As(out battle._sliderHpMine),
            View("Face", new(UpperLeft, 0, 0, 168, 168), "portrait teal", View("Icon", Spot.Inside(12)).As(out battle._heroIcon)),
            Space("Buffs", new(UpperLeft, 8, -196, 540, 200), With<BuffDisplayer>(b =>
            [
                Column("Texts", new(UpperLeft, 64, 0, 460, 200), 4).As(out b.TextContainer),
                Column("Icons", new(UpperLeft, 0, 0, 56, 200), 4).As(out b.RuntimeIconContainer),
                Make("Templates", Hidden,
                    Space("Text cell", new(UpperLeft, 0, 0, 460, 46), With<KQMaintitleCell>(c =>
                    [
                        Make("Text", Filling<Label>(0, l => (l.FontSize, l.Anchor, l.Style, l.Wraps) = (26, TextAnchor.MiddleLeft, "pill night", false)))
                            .As(out c.Text),
                    ])).As(out b.TextPrefab),
                    Space("Icon cell", new(UpperLeft, 0, 0, 46, 46), With<KQMaintitleCell>(c => [View("Icon", Spot.Whole).As(out c.Image)]))
                        .As(out b.IconPrefab)),
            ])).As(out battle.BuffDisplayer));

    /// <summary>What is to be done, and the health of whom it is about.</summary>
    static SceneObject Quest(KQBattleManager battle) =>
        Space("Quest", new(Upper, 0, -20, 660, 108), Hidden,
            View("frame", Spot.Whole, "board", Icon("Target", new(MiddleLeft, 22, 2, 76, 76), "target")),
            Make("Text", Widget<Label>(Upper, 30, -8, 500, 52, l => (l.FontSize, l.Style, l.Wraps) = (34, "outline", false))).As(out battle.questText),
            Gauge("Target health", new(Lower, 30, 18, 480, 26), "bar yellow parts 8", 1, Hidden).As(out battle.targetHpSlider)).As(out battle.questGroup);

    /// <summary>
    /// The sign of the push along X is in way: 1 moves the arrow 26 to the right, -1 to the left.
    /// The curve reaches the full distance at .35 of the time, swings a little past the start at .6
    /// and ends at 0 where it began, so the loop has no jump. Arrow and Text are children that the
    /// animated object must have under these names.
    /// </summary>
    static AnimatorClips Beckon(int way) => new AnimatorClips("arrow")
        .State("call", .9f, s => s.Move("Arrow", default, new(26 * way, 0), curve: new(new(0, 0), new(.35f, 1), new(.6f, -.2f), new(1, 0))).Pulse("Text"),
            loop: true);

    /// <summary>
    /// The sign inward points from the edge to the middle of the screen and mirrors the whole
    /// group: 1 at the left edge, -1 at the right. At the right the group stands at -56, the
    /// picture in it at -95 and the text at -204. With the pivot in the middle, 95 is half the
    /// picture's width of 190, so it touches the group's edge and can be turned by 180 in place.
    /// Beckon gets -inward, hence the arrow pushes outward.
    /// </summary>
    static SceneObject Arrow(string name, Vector2 side, int inward, string text) =>
        Make(name, Widget<Widget>(side, inward * 56, -40, 400, 180), Hidden, With<Animator>(a => a.Clips = Beckon(-inward)),
        Make("Arrow", Widget<Image>(side, 0, 0, 190, 166, i => (i.Style, i.CatchesPointer, i.Pivot, i.Position) = ("arrow green", false, new(.5f),
            new(inward * 95, 0))), Turned(inward > 0 ? 180 : 0)),
        Text("Text", new(side, inward * 204, 0, 190, 120), text, 68, Colour.White, inward > 0 ? TextAnchor.MiddleLeft : TextAnchor.MiddleRight, "shout green"));

    /// <summary>
    /// ProtecteeMark sits on a space over the whole screen and holds the mark as a child, which
    /// starts hidden. Being outside the mark, the component isn't hidden along with it.
    /// </summary>
    static SceneObject Protectee(KQBattleManager battle) => Space("Protectee place", Spot.Whole, With<ProtecteeMark>(p =>
    {
        p.Battle = battle;
        return
        [
            Make("Protectee", Mark("round yellow", 112),
                Space("Way", Spot.Whole, Icon("Point", new(MiddleLeft, -46, 0, 60, 60), "back")).As(out p.Arrow),
                Icon("Sign", new(Centre, 0, 2, 78, 78), "target"), Hidden, With<Animator>(a => a.Clips = glow)).As(out p.Mark),
        ];
    }));

    /// <summary>
    /// Both anchors are the corner (0, 0) and no position is set: whoever shows the mark has to
    /// place it, counting from that corner.
    /// </summary>
    static Trait Mark(string style, float size) => With<Image>(i =>
        (i.AnchorMin, i.AnchorMax, i.Size, i.Style, i.CatchesPointer) = (default, default, new(size), style, false));

    /// <summary>At the edge behind which somebody is.</summary>
    public static SceneObject EdgeMark() =>
        Make("Mark", Mark("round red", 104), Icon("Sign", new(Centre, 0, 4, 74, 74), "warning"), With<Animator>(a => a.Clips = glow));

    /// <summary>Somebody for hire, with his price.</summary>
    public static SceneObject Goods() => Make("Goods", With<Button>(b => (b.Size, b.Style) = (new(160, 176), "tile orange")), With<KQBattleUIGoodsCell>(c =>
    [
        Icon("Icon", new(Centre, 0, 14, 112, 112), "question").As(out c.icon),
        Text("Price", new(Lower, 0, 6, 150, 44), "", 32, Colour.White, style: "outline").As(out c.price),
    ]));

    // What the thumbs press

    static SceneObject Buttons(KQBattleManager battle, KQBattle.KQUIBattleManager pages, SceneObject skill)
    {
        // The radius 132 is given twice, to Disc for the button and to KeyName for the label at
        // its upper rim; change both together.
        var fire = Make("Fire", Disc(1718, 876, 132, "red"), With<AttackButton>(),
            Icon("Icon", new(Centre, 0, 8, 158, 158), "crosshair"), KeyName(132, Key.M)).As(out battle.AttackButton);
        // The order counts: the indices 0 to 3 become weaponMajor, weaponMinor, subMajor and
        // subMinor below, and the same index picks the key from itemKeys.
        SceneObject[] holders = [Holder("Slot 1", 1500, 960), Holder("Slot 2", 1514, 776), Holder("Slot 3", 1640, 652), Holder("Slot 4", 1380, 868)];
        // Makes one key label for each entry of itemKeys, on a widget of its own that takes over
        // the rectangle of the holder with the same index. More than four entries would run past
        // the end of holders and throw.
        SceneObject[] keys = [.. KQGhostPlayer.itemKeys.Select((key, i) => Make("Key place",
            With<Widget>(w => (w.AnchorMin, w.AnchorMax, w.Pivot, w.Position, w.Size) = Rectangle(holders[i])), KeyName(Thumb, key.Key, key.Button)))];
        var bar = Space("Slots", Spot.Whole, [fire, skill, .. holders, .. keys]);
        // This must be set before ControlPage returns, as Build reads its _skill for the hero's
        // entrance. The skill isn't made from the slot prefab: it is the finished button, whose
        // component is passed on.
        pages.uiSlots = bar.Add<KQBattleUISlots>(s =>
        {
            (s.weaponMajor, s.weaponMinor, s.subMajor, s.subMinor) = (holders[0].Transform, holders[1].Transform, holders[2].Transform, holders[3].Transform);
            (s.keys, s._skill, s.prefabs) = (keys, skill.Get<KQBattleUISkill>(), Resources.Load<KQBattleUiSlot>("Ui/BattleSlot"));
        });
        // The row reads the arrow to the right, so Arrows has to be built before Buttons. The
        // order of the arguments in ControlPage sees to that.
        bar.Add<ThumbRow>(row =>
        {
            // A holder and the key label over it are two parts with the same number, 3 - i: Slot 1
            // and its key both get 3, Slot 3 and its key both get 1. The pairing breaks if only
            // one of the two lists is reordered.
            row.Parts = [Part(skill, 0), .. holders.Select((it, i) => Part(it, 3 - i)), .. keys.Select((it, i) => Part(it, 3 - i)),
                Part(fire, 4, keysOnly: true)];
            (row.Arrow, row.Group) = (pages._gogogoRight!.Get<Widget>(), bar.Add<WidgetGroup>());
        });
        return bar;

        // Thumb copies the position as it is now, so a part has to be made after Disc or Place has
        // set the widget and before anything moves it. Name is null for a bare holder, which has
        // no KeyCap below it; fire, skill and the key places have one, and it is found even while
        // inactive.
        static ThumbRow.Part Part(SceneObject it, int number, bool keysOnly = false) => new()
        {
            Widget = it.Get<Widget>(), Thumb = it.Get<Widget>()!.Position, Number = number, Name = it.GetBelow<KeyCap>(includeInactive: true)?.Get<Widget>(),
            KeysOnly = keysOnly,
        };
    }

    /// <summary>A round button, by its middle as counted from the screen's upper left corner.</summary>
    static Trait Disc(float x, float y, float radius, string tone, Action<Button>? fields = null) => With<Button>(b =>
    {
        // The place and the style come first, so fields can still override them; null leaves both
        // as they are.
        Place(b, x, y, radius);
        b.Style = $"round {tone}";
        fields?.Invoke(b);
    });

    /// <summary>
    /// Turns a middle counted from the upper left corner into an offset from the lower right one,
    /// with Y growing upward. On a screen of 1920 by 1080 the fire button at (1718, 876) gets
    /// (-202, 204), and its radius of 132 gives a size of 264, so it ends 70 short of the right
    /// edge. The anchor keeps that distance from the corner.
    /// </summary>
    static void Place(Widget it, float x, float y, float radius) =>
        (it.AnchorMin, it.AnchorMax, it.Pivot, it.Position, it.Size) = (LowerRight, LowerRight, new(.5f),
            new(x - Engine.Screen.Width, Engine.Screen.Height - y), new(2 * radius));

    /// <summary>
    /// An empty place with neither picture nor button: KQBattleUISlots gets its Transform, together
    /// with the prefab of a slot.
    /// </summary>
    static SceneObject Holder(string name, float x, float y) => Make(name, With<Widget>(w => Place(w, x, y, Thumb)));

    /// <summary>
    /// The order of the five must match the assignment where the key places are made. They are all
    /// Vector2, so the compiler would not notice a swap.
    /// </summary>
    static (Vector2, Vector2, Vector2, Vector2, Vector2) Rectangle(SceneObject holder)
    {
        var it = holder.Get<Widget>()!;
        return (it.AnchorMin, it.AnchorMax, it.Pivot, it.Position, it.Size);
    }

    /// <summary>
    /// The middle of the label sits .06 of the radius below the upper rim: 4.44 for a slot with
    /// radius 74, 7.92 for the fire button. Key.None stands for no second key and becomes an empty
    /// list, not a list that holds None.
    /// </summary>
    static SceneObject KeyName(float radius, Key key, Key button = Key.None) => Make("Key", With<Label>(l =>
    {
        (l.AnchorMin, l.AnchorMax, l.Pivot, l.Position, l.Size) = (Upper, Upper, new(.5f), new(0, -radius * .06f), new(120, 40));
        (l.FontSize, l.Style, l.Wraps) = (24, "pill night", false);
    }), With<KeyCap>(k => (k.Label, k.Keys, k.Buttons) = (k.Get<Label>(), [key], button == Key.None ? [] : [button])));

    /// <summary>A number on the lower rim of a round button.</summary>
    static SceneObject Rim(string name, Vector2 size, int font, string text = "") => Make(name, With<Label>(l =>
    {
        (l.AnchorMin, l.AnchorMax, l.Pivot, l.Size) = (Lower, Lower, new(.5f), size);
        (l.Text, l.FontSize, l.Style, l.Wraps) = (text, font, "pill night", false);
    }));

    /// <summary>
    /// The spelling of the names counts for whoever plays a state, including the small i of
    /// itemSlotDisabled. That state has no motion, and ItemSlotActive alone loops. Icon is the
    /// child that Slot makes under this name.
    /// </summary>
    static readonly AnimatorClips slotMotions = new AnimatorClips("slot")
        .State("ItemSlotEnabled", .35f, s => s.Count("Icon"))
        .State("itemSlotDisabled", .1f)
        .State("ItemSlotActive", .8f, s => s.Pulse("Icon", .1f), loop: true);

    /// <summary>One of the hero's things; which key presses it depends on where it stands.</summary>
    public static SceneObject Slot() => Make("Slot", With<Button>(b => (b.Size, b.Style) = (new(2 * Thumb), "round violet")),
        With<Animator>(a => a.Clips = slotMotions), With<KQBattleUiSlot>(s =>
        [
            Icon("Icon", new(Centre, 0, 4, 104, 104), "question").As(out s._icon),
            Space("Works", Spot.Whole, Gauge("Rim", Spot.Sized(2 * Thumb - 6, 2 * Thumb - 6), "pie yellow rim", 1).As(out s._duration.slider))
                .As(out s._duration.group),
            Space("Recharges", Spot.Whole, Gauge("Pie", Spot.Sized(2 * Thumb - 6, 2 * Thumb - 6), "pie yellow").As(out s._cooling.slider))
                .As(out s._cooling.group),
            Text("Seconds", new(Centre, 0, 4, 130, 80), "", 58, Colour.White, style: "outline").As(out s.labelCount),
            Space("Counts", Spot.Whole, Rim("Count", new(130, 44), 30).As(out s.Count)).As(out s.CountGroup),
        ]));

    /// <summary>
    /// Shared by the protectee's mark, the edge marks and the rings round the skill button, so a
    /// change of its .9 seconds shows on all of them.
    /// </summary>
    static readonly AnimatorClips glow = new AnimatorClips("glow").State("glow", .9f, s => s.Pulse("", .1f), loop: true);

    static SceneObject Skill(KQBattleUISkill.Layout furyBuilds, KQBattleUISkill.Layout furyRuns)
    {
        // The out parameter hides the static clips of the same name, hence BattleHud.glow inside.
        // Each call below stores its ring in a different layout.
        static SceneObject Glow(string tone, out Image? glow) =>
            Gauge("Glow", new(Centre, 0, 0, 212, 212), $"pie {tone} rim", 1, With<Animator>(a => a.Clips = BattleHud.glow)).As(out glow);
        // Here the layouts get their roles: furyBuilds serves as _cooling, furyRuns as _duration.
        // Their groups and bars come from HeroPlate; the glows are added below. The radius 86
        // comes again in KeyName and has to follow a change here.
        return Make("Skill", Disc(1812, 634, 86, "orange"), With<KQBattleUISkill>(s =>
        {
            (s._cooling, s._duration) = (furyBuilds, furyRuns);
            (s.Rizade, s.Vizoro, s.Videro, s.Vodi) = (Face("Rizade"), Face("Vizoro"), Face("Videro"), Face("Vodi"));
            return
            [
                Icon("Icon", new(Centre, 0, 6, 126, 126), "SkillIcon/BattleUI_Skill_Cherry").As(out s._icon),
                Space("Ready", Spot.Whole, Glow("yellow", out furyBuilds._glow)),
                Space("Raging", Spot.Whole, Glow("red", out furyRuns._glow)),
                Rim("Percent", new(150, 46), 32, "0").As(out s._percent),
                KeyName(86, Key.Space, Key.Joystick5),
            ];
        }));
    }

    /// <summary>
    /// For Rizade this loads ShellIcons/Icon_Rizade. The result may be null, so a reader of the
    /// four face fields has to reckon with a missing picture.
    /// </summary>
    static Sprite? Face(string hero) => Resources.Load<Sprite>("ShellIcons/Icon_" + hero);

    // Above the heads: the hero strikes hardest just then.
    static readonly AnimatorClips cutIn = new AnimatorClips("cut-in").State("cut", 1.1f, s => s
        .Fade("", 0, 1, 0, .1f).Fade("", 1, 0, .9f, 1.1f).Scale("Strip", .1f, 1, 0, .2f, Ease.Out)
        .Move("Face", new(-1100, 0), default, 0, .3f, Ease.Out).Move("Face", default, new(120, 0), .3f, 1.1f, Ease.Even)
        .Move("Words", new(1100, 0), default, .05f, .35f, Ease.Out).Move("Words", default, new(-90, 0), .35f, 1.1f, Ease.Even));

    /// <summary>
    /// Swells from .45 to .8 in the first .55 seconds and sinks back in the next .55, so that end
    /// and start meet when it loops.
    /// </summary>
    static readonly AnimatorClips heat = new AnimatorClips("heat")
        .State("glow", 1.1f, s => s.Fade("", .45f, .8f, 0, .55f).Fade("", .8f, .45f, .55f, 1.1f), loop: true);

    /// <summary>The hero looks into the picture, and it glows until his fury is spent.</summary>
    static SceneObject Ultimate(KQBattleManager battle, KQBattleUISkill skill)
    {
        // The clip cutIn moves the children Strip, Face and Words by name; rename one and its
        // motion loses its target. The face is left without a picture here.
        static SceneObject Banner(string name, string tone, string words) =>
            Space(name, Spot.Whole, Hidden, With<WidgetGroup>(), With<Animator>(a => a.Clips = cutIn),
                View("Strip", new(Upper, 0, -130, 2040, 130), $"tile {tone}"),
                View("Face", new(Upper, -300, -90, 190, 190)),
                Text("Words", new(Upper, 110, -138, 640, 120), words, 78, Yellow, style: "shout red"));
        // The banners are hidden inside the hidden Entrance, so one appears only when both it and
        // Entrance are shown. The skill component holds Heat and Entrance while the battle holds
        // the two banners, so an entrance takes both of them.
        return Space("Ultimate", Spot.Whole,
            View("Heat", Spot.Whole, "vignette orange", Hidden, With<Animator>(a => a.Clips = heat)).As(out skill._fxDuration),
            Space("Entrance", Spot.Whole, Hidden,
                Banner("Rizade", "red", "怒火全開！").As(out battle._ultimatePepper),
                Banner("Others", "violet", "必殺時刻！").As(out battle._ultimateCherry)).As(out skill._fxActive));
    }

    // The story

    static SceneObject StoryPage(KQBattleManager battle)
    {
        // The dark strips of a film.
        static SceneObject Strip(string name, float side) => Make(name, With<Image>(i =>
            (i.AnchorMin, i.AnchorMax, i.Pivot, i.Size, i.Style, i.CatchesPointer) =
                (new(0, side), new(1, side), new(.5f, side), new(0, 92), "flat black", false)));
        // The number given to Strip, 1 for above and 0 for below, is the Y of both anchors and of
        // the pivot. So each strip lies just inside its edge, 92 high; its width of 0 is added to
        // anchors that already span the screen.
        var page = Dialogue("Story", "none", "red", Strip("Upper strip", 1), Strip("Lower strip", 0))
            .As(out battle._pagePortraitDialogue).As(out KQBattleUIDialoguePortrait box);
        // These can be set only now, since box gets its value from the chain above.
        box.left.text!.Verbatim = box.left.name!.Verbatim = true;
        battle._dialogueIsolate = box;
        return page;
    }

    // What comes and goes

    static readonly AnimatorClips banner = new AnimatorClips("banner").State("open", 2, s => s
        .Fade("", 0, 1, 0, .12f).Scale("", 1.7f, 1, 0, .28f, Ease.Over).Fade("", 1, 0, 1.75f, 2));

    /// <summary>Warnings are seen for long: they strike in the middle, then hang below the board, where they cover nobody.</summary>
    static readonly AnimatorClips alarm = new AnimatorClips("alarm")
        .State("open", 1.1f, s => s.Fade("", 0, 1, 0, .12f).Scale("", 2.2f, 1.35f, 0, .28f, Ease.Over).Scale("", 1.35f, 1, .8f, 1.1f, Ease.In)
            .Move("", new(0, -150), new(0, -150), 0, .8f).Move("", new(0, -150), default, .8f, 1.1f, Ease.In), then: "warn")
        .State("warn", .8f, s => s.Pulse("", .06f), loop: true);

    static SceneObject Banners(KQBattleManager battle)
    {
        // Plays banner: the sign is in after .12 seconds and fades out between 1.75 and 2, so it
        // vanishes by itself.
        static SceneObject Sign(string name, string text, string tone, string sign) =>
            View(name, new(Centre, 0, 250, 960, 170), $"banner {tone}", Hidden, With<WidgetGroup>(), With<Animator>(a => a.Clips = banner),
                Text("Text", new(Centre, 0, 10, 660, 150), $"<icon={sign}> {text}", 82, Yellow, style: "shout"));
        // Plays alarm instead: open takes 1.1 seconds and passes into warn, which loops without
        // end. Unlike a sign it doesn't fade out, so it stays until it is hidden from outside. It
        // rests 140 below the upper edge, but for the first .8 seconds it strikes 150 lower.
        static SceneObject Warning(string name, string text, string tone, string sign) =>
            View(name, new(Upper, 0, -140, 700, 124), $"banner {tone}", Hidden, With<WidgetGroup>(), With<Animator>(a => a.Clips = alarm),
                Text("Text", new(Centre, 0, 7, 480, 110), $"<icon={sign}> {text}", 60, Yellow, style: "shout"));
        // Wave ready is made with the flame and no words. Its label is handed out as _waveNumber,
        // through which the battle can write the text.
        var all = Space("Banners", Spot.Whole,
            Sign("Start", "戰鬥開始！", "green", "swords").As(out battle._uiStart),
            Sign("Wave ready", "", "orange", "flame").As(out battle._uiWaveReady).Words(out battle._waveNumber),
            Warning("Enemies", "敵人來襲！", "red", "warning").As(out battle._uiEnemyIncoming),
            Warning("Boss", "頭目來襲！", "cherry", "skull").As(out battle._uiBossIncoming),
            Sign("Defend", "保護目標！", "blue", "shield").As(out battle._defendenceMode),
            Sign("Escort", "護送目標！", "teal", "people").As(out battle._escortMode));
        // Replaces the size 82 that Sign gives each label, and has to wait until the chain above
        // has set _waveNumber.
        battle._waveNumber.FontSize = 60;
        return all;
    }

    static readonly AnimatorClips blood = new AnimatorClips("blood").State("flash", .7f, s => s.Fade("", .9f, 0));
    /// <summary>
    /// The state blink darkens in .15 seconds, keeps black up to .55 and is clear again at 1.1. The
    /// state stays leaves out the darkening and has just the clearing, at the same times, so it
    /// suits a screen that is black already.
    /// </summary>
    static readonly AnimatorClips blink = new AnimatorClips("black")
        .State("blink", 1.1f, s => s.Fade("", 0, 1, 0, .15f).Fade("", 1, 0, .55f, 1.1f))
        .State("stays", 1.1f, s => s.Fade("", 1, 0, .55f, 1.1f));

    static SceneObject Flash(KQBattle.KQUIBattleManager pages) =>
        View("Blood", Spot.Whole, "vignette red", Hidden, With<Animator>(a => a.Clips = blood)).As(out pages._bloodScreen);
}
