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

    static readonly Vector2 left = new(0, .5f);

    public static SceneObject Build(KQBattleManager battle)
    {
        var hud = Screen("Hud", AboveStreet);
        var pages = hud.Add<KQBattle.KQUIBattleManager>(u => u._battleManager = battle);
        battle.uiGoodsManager._prefab = Resources.Load<KQBattleUIGoodsCell>("Ui/GoodsCell");
        (battle._uiBattle, battle._canvas) = (pages, hud.Get<Canvas>());
        SceneObject[] layers =
        [
            Flash(pages),
            Banners(battle),
            Ultimate(battle),                                           // his second passes over a sign that hangs longer
            Thing("Pages", Filling<Widget>(), ControlPage(battle, pages), StoryPage(battle), BattlePages.Options(battle, pages),
                BattlePages.Defeat(battle, pages), BattlePages.Victory(battle, pages), BattlePages.Loading(battle)),
            Skip(battle),
            Black(pages),
        ];
        foreach (var layer in layers) layer.Transform.SetParent(hud.Transform, keepWorldPose: false);
        var skill = pages.uiSlots!._skill!;
        (skill._fxDuration, skill._fxActive) = (hud.Transform.Child("Ultimate/Heat")!.Object, hud.Transform.Child("Ultimate/Entrance")!.Object);
        return hud;
    }

    // The player fights

    static SceneObject ControlPage(KQBattleManager battle, KQBattle.KQUIBattleManager pages)
    {
        var page = Thing("Control", Filling<Widget>(), Hidden,
            Stick(battle, pages),
            HeroPlate(battle, out var furyBuilds, out var furyRuns),
            Quest(battle),
            Thing("Stage", Widget<Label>(UpperRight, -150, -26, 560, 56,
                l => { battle._stageNowName = l; (l.FontSize, l.Anchor, l.Style, l.Wraps) = (36, TextAnchor.MiddleRight, "outline", false); })),
            Arrows(pages),
            Protectee(battle),
            Buttons(battle, pages, furyBuilds, furyRuns),
            Thing("RuntimeUi", Filling<Widget>()));
        var options = Press("Options", new(UpperRight, -26, -22, 104, 100), "<icon=pause>", "orange", () => pages.pageIsolate("option"),
            b => b.OnPause = b.OnLeave = true);
        options.Transform.SetParent(page.Transform, keepWorldPose: false);
        (battle._SettingButton, battle._pageUIControl, battle.RuntimeUiGroup, pages._stateControl) = (options, page, page.Transform.Child("RuntimeUi"),
            page.Transform);
        return page;
    }

    static SceneObject Stick(KQBattleManager battle, KQBattle.KQUIBattleManager pages)
    {
        static Trait Round(float size, string style) => With<Image>(i =>
        {
            (i.AnchorMin, i.AnchorMax, i.Pivot, i.Position, i.Size) = (default, default, new(.5f), new(250, 240), new(size));
            (i.Style, i.CatchesPointer) = (style, false);
        });
        var ground = Thing("Base", Round(300, "ring"));
        var knob = Thing("Knob", Round(132, "round cream"));
        var stick = Thing("Stick", Filling<Widget>(), ground, knob, With<KQImplosionInput>(i => (i._leftBase, i._leftStick) = (ground.Get<Image>(),
            knob.Get<Image>())));
        battle.InputManger = pages.inputManager = stick.Get<KQImplosionInput>();
        return stick;
    }

    /// <summary>Who fights, how he is, how furious, and what works on him.</summary>
    static SceneObject HeroPlate(KQBattleManager battle, out SceneObject furyBuilds, out SceneObject furyRuns)
    {
        furyBuilds = Gauge("Fury", new(UpperLeft, 168, -104, 330, 30), "bar orange parts 3");
        furyRuns = Gauge("Rage", new(UpperLeft, 168, -104, 330, 30), "bar red");
        var texts = Thing("Texts", Widget<Widget>(UpperLeft, 64, 0, 460, 200), With<Layout>(l => l.Spacing = new(4)));
        var icons = Thing("Icons", Widget<Widget>(UpperLeft, 0, 0, 56, 200), With<Layout>(l => l.Spacing = new(4)));
        var cell = Thing("Text cell", Widget<Widget>(UpperLeft, 0, 0, 460, 46),
            Thing("Text", Filling<Label>(0, l => (l.FontSize, l.Anchor, l.Style, l.Wraps) = (26, TextAnchor.MiddleLeft, "outline", false))));
        cell.Add<KQMaintitleCell>(c => c.Text = cell.GetBelow<Label>());
        var picture = Thing("Icon cell", Widget<Widget>(UpperLeft, 0, 0, 46, 46), Thing("Icon", Filling<Image>(0, i => i.CatchesPointer = false)));
        picture.Add<KQMaintitleCell>(c => c.Image = picture.GetBelow<Image>());
        var templates = Thing("Templates", Hidden, cell, picture);
        return Thing("Hero", Widget<Widget>(UpperLeft, 24, -20, 560, 420),
            furyBuilds, furyRuns,
            Thing("Health", Widget<Slider>(UpperLeft, 140, -46, 420, 50,
                s => { battle._sliderHpMine = s; (s.Style, s.Interactable, s.CatchesPointer) = ("bar green", false, false); })),
            Thing("Face", Widget<Image>(UpperLeft, 0, 0, 168, 168, i => (i.Style, i.CatchesPointer) = ("portrait teal", false)),
                Thing("Icon", Filling<Image>(12, i => { battle._heroIcon = i; i.CatchesPointer = false; }))),
            Thing("Buffs", Widget<Widget>(UpperLeft, 8, -196, 540, 200), texts, icons, templates, With<BuffDisplayer>(b =>
            {
                battle.BuffDisplayer = b;
                (b.TextContainer, b.RuntimeIconContainer, b.TextPrefab, b.IconPrefab) = (texts.Transform, icons.Transform, cell.Get<KQMaintitleCell>(),
                    picture.Get<KQMaintitleCell>());
            })));
    }

    static SceneObject Gauge(string name, Spot spot, string style, float value = 0) =>
        Thing(name, With<Slider>(s => { spot.Apply(s); (s.Style, s.Value, s.Interactable, s.CatchesPointer) = (style, value, false, false); }));

    /// <summary>What is to be done, and the health of whom it is about.</summary>
    static SceneObject Quest(KQBattleManager battle)
    {
        var text = Thing("Text", Widget<Label>(Upper, 30, -8, 500, 52, l => (l.FontSize, l.Style, l.Wraps) = (34, "outline", false)));
        var health = Gauge("Target health", new(Lower, 30, 18, 480, 26), "bar yellow parts 8", 1);
        health.SetActive(false);
        (battle.questText, battle.targetHpSlider) = (text.Get<Label>(), health.Get<Slider>());
        return battle.questGroup = Thing("Quest", Widget<Widget>(Upper, 0, -20, 660, 108), Hidden,
            Thing("frame", Filling<Image>(0, i => (i.Style, i.CatchesPointer) = ("board", false)), Icon("Target", new(left, 22, 2, 76, 76), "target")),
            text, health);
    }

    static SceneObject Arrows(KQBattle.KQUIBattleManager pages)
    {
        var right = Arrow("Go right", new(1, .5f), -1, "前進");
        var back = Arrow("Go left", left, 1, "後退");
        (pages._gogogoRight, pages._gogogoLeft) = (right, back);
        return Thing("Arrows", Filling<Widget>(), right, back);
    }

    static AnimatorClips Beckon(int way) => new AnimatorClips("arrow")
        .State("call", .9f, s => s.Move("Arrow", default, new(26 * way, 0), curve: new(new(0, 0), new(.35f, 1), new(.6f, -.2f), new(1, 0))).Pulse("Text"),
            loop: true);

    static SceneObject Arrow(string name, Vector2 side, int inward, string text) =>
        Thing(name, Widget<Widget>(side, inward * 56, -40, 400, 180), Hidden, With<Animator>(a => a.Clips = Beckon(-inward)),
        Thing("Arrow", Widget<Image>(side, 0, 0, 190, 166, i => (i.Style, i.CatchesPointer, i.Pivot, i.Position) = ("arrow green", false, new(.5f),
            new(inward * 95, 0))), Turned(inward > 0 ? 180 : 0)),
        Text("Text", new(side, inward * 204, 0, 190, 120), text, 68, Colour.White, inward > 0 ? TextAnchor.MiddleLeft : TextAnchor.MiddleRight, "shout green"));

    static SceneObject Protectee(KQBattleManager battle)
    {
        var arrow = Thing("Way", Filling<Widget>(), Icon("Point", new(left, -46, 0, 60, 60), "back"));
        var mark = Thing("Protectee", With<Image>(i => (i.AnchorMin, i.AnchorMax, i.Size, i.Style, i.CatchesPointer) = (default, default, new(112),
            "round yellow", false)),
            arrow, Icon("Sign", new(Centre, 0, 2, 78, 78), "target"), Hidden, With<Animator>(a => a.Clips = glow));
        return Thing("Protectee place", Filling<Widget>(), mark, With<ProtecteeMark>(p => (p.Battle, p.Mark, p.Arrow) = (battle, mark.Get<Widget>(),
            arrow.Transform)));
    }

    /// <summary>At the edge behind which somebody is.</summary>
    public static SceneObject EdgeMark() => Thing("Mark", With<Image>(i => (i.AnchorMin, i.AnchorMax, i.Size, i.Style, i.CatchesPointer) = (default, default,
        new(104), "round red", false)),
        Icon("Sign", new(Centre, 0, 4, 74, 74), "warning"), With<Animator>(a => a.Clips = glow));

    /// <summary>Somebody for hire, with his price.</summary>
    public static SceneObject Goods()
    {
        var icon = Icon("Icon", new(Centre, 0, 14, 112, 112), "question");
        var price = Text("Price", new(Lower, 0, 6, 150, 44), "", 32, Colour.White, style: "outline");
        return Thing("Goods", With<Button>(b => (b.Size, b.Style) = (new(160, 176), "tile orange")), icon, price,
            With<KQBattleUIGoodsCell>(c => (c.icon, c.price) = (icon.Get<Image>(), price.Get<Label>())));
    }

    // What the thumbs press

    static SceneObject Buttons(KQBattleManager battle, KQBattle.KQUIBattleManager pages, SceneObject furyBuilds, SceneObject furyRuns)
    {
        var fire = Thing("Fire", Disc(1718, 876, 132, "red"), With<AttackButton>(a => battle.AttackButton = a),
            Icon("Icon", new(Centre, 0, 8, 158, 158), "crosshair"), KeyName(132, Key.M));
        SceneObject[] holders = [Holder("Slot 1", 1500, 960), Holder("Slot 2", 1514, 776), Holder("Slot 3", 1640, 652), Holder("Slot 4", 1380, 868)];
        var skill = Skill(furyBuilds, furyRuns);
        var bar = Thing("Slots", Filling<Widget>(), fire, skill);
        SceneObject[] keys = [.. KQGhostPlayer.itemKeys.Select((key, i) => Thing("Key place",
            With<Widget>(w => (w.AnchorMin, w.AnchorMax, w.Pivot, w.Position, w.Size) = Rectangle(holders[i])), KeyName(Thumb, key.Key, key.Button)))];
        foreach (var part in holders.Concat(keys)) part.Transform.SetParent(bar.Transform, keepWorldPose: false);
        pages.uiSlots = bar.Add<KQBattleUISlots>(s =>
        {
            (s.weaponMajor, s.weaponMinor, s.subMajor, s.subMinor) = (holders[0].Transform, holders[1].Transform, holders[2].Transform, holders[3].Transform);
            s.keys = keys;
            (s._skill, s.prefabs) = (skill.Get<KQBattleUISkill>(), Resources.Load<KQBattleUiSlot>("Ui/BattleSlot"));
        });
        bar.Add<ThumbRow>(row =>
        {
            row.Parts = [Part(skill, 0), .. holders.Select((it, i) => Part(it, 3 - i)), .. keys.Select((it, i) => Part(it, 3 - i)),
                Part(fire, 4, keysOnly: true)];
            row.Arrow = pages._gogogoRight!.Get<Widget>();
        });
        return bar;

        static ThumbRow.Part Part(SceneObject it, int number, bool keysOnly = false) => new()
        {
            Widget = it.Get<Widget>(), Thumb = it.Get<Widget>()!.Position, Number = number, Name = it.Transform.Child("Key")?.Object.Get<Widget>(),
            KeysOnly = keysOnly,
        };
    }

    /// <summary>A round button, by its middle as counted from the screen's upper left corner.</summary>
    static Trait Disc(float x, float y, float radius, string tone, Action<Button>? fields = null) => With<Button>(b =>
    {
        Place(b, x, y, radius);
        b.Style = $"round {tone}";
        fields?.Invoke(b);
    });

    static void Place(Widget it, float x, float y, float radius) =>
        (it.AnchorMin, it.AnchorMax, it.Pivot, it.Position, it.Size) = (LowerRight, LowerRight, new(.5f),
            new(x - Engine.Screen.Width, Engine.Screen.Height - y), new(2 * radius));

    static SceneObject Holder(string name, float x, float y) => Thing(name, With<Widget>(w => Place(w, x, y, Thumb)));

    static (Vector2, Vector2, Vector2, Vector2, Vector2) Rectangle(SceneObject holder)
    {
        var it = holder.Get<Widget>()!;
        return (it.AnchorMin, it.AnchorMax, it.Pivot, it.Position, it.Size);
    }

    static SceneObject KeyName(float radius, Key key, Key button = Key.None)
    {
        var name = Thing("Key", With<Label>(l =>
        {
            (l.AnchorMin, l.AnchorMax, l.Pivot, l.Position, l.Size) = (Upper, Upper, new(.5f), new(0, -radius * .06f), new(120, 40));
            (l.FontSize, l.Style, l.Wraps) = (24, "pill night", false);
        }));
        name.Add<KeyCap>(k => (k.Label, k.Keys, k.Buttons) = (name.Get<Label>(), [key], button == Key.None ? [] : [button]));
        return name;
    }

    static readonly AnimatorClips slotMotions = new AnimatorClips("slot")
        .State("ItemSlotEnabled", .35f, s => s.Count("Icon"))
        .State("itemSlotDisabled", .1f)
        .State("ItemSlotActive", .8f, s => s.Pulse("Icon", .1f), loop: true);

    /// <summary>One of the hero's things; which key presses it depends on where it stands.</summary>
    public static SceneObject Slot()
    {
        var icon = Icon("Icon", new(Centre, 0, 4, 104, 104), "question");
        var works = Thing("Works", Filling<Widget>(), Gauge("Rim", Spot.Sized(2 * Thumb - 6, 2 * Thumb - 6), "pie yellow rim", 1));
        var recharges = Thing("Recharges", Filling<Widget>(), Gauge("Pie", Spot.Sized(2 * Thumb - 6, 2 * Thumb - 6), "pie yellow"));
        var seconds = Text("Seconds", new(Centre, 0, 4, 130, 80), "", 58, Colour.White, style: "outline");
        var count = Thing("Count", With<Label>(l =>
        {
            (l.AnchorMin, l.AnchorMax, l.Pivot, l.Size) = (Lower, Lower, new(.5f), new(130, 44));
            (l.FontSize, l.Style, l.Wraps) = (30, "pill night", false);
        }));
        return Thing("Slot", With<Button>(b => (b.Size, b.Style) = (new(2 * Thumb), "round violet")), icon, works, recharges, seconds,
            Thing("Counts", Filling<Widget>(), count),
            With<Animator>(a => a.Clips = slotMotions),
            With<KQBattleUiSlot>(s =>
            {
                (s._icon, s.labelCount, s.Count, s.CountGroup) = (icon.Get<Image>(), seconds.Get<Label>(), count.Get<Label>(), count.Transform.Parent?.Object);
                (s._duration.group, s._duration.slider) = (works, works.GetBelow<Slider>());
                (s._cooling.group, s._cooling.slider) = (recharges, recharges.GetBelow<Slider>());
            }));
    }

    static readonly AnimatorClips glow = new AnimatorClips("glow").State("glow", .9f, s => s.Pulse("", .1f), loop: true);
    static SceneObject Skill(SceneObject furyBuilds, SceneObject furyRuns)
    {
        Trait Glow(string tone) => Thing("Glow", Widget<Slider>(Centre, 0, 0, 212, 212,
            i => (i.Style, i.Value, i.Interactable, i.CatchesPointer) = ($"pie {tone} rim", 1, false, false)), With<Animator>(a => a.Clips = glow));
        var (ready, raging) = (Thing("Ready", Filling<Widget>(), Glow("yellow")), Thing("Raging", Filling<Widget>(), Glow("red")));
        var icon = Icon("Icon", new(Centre, 0, 6, 126, 126), "SkillIcon/BattleUI_Skill_Cherry");
        var percent = Thing("Percent", With<Label>(l =>
        {
            (l.AnchorMin, l.AnchorMax, l.Pivot, l.Size) = (Lower, Lower, new(.5f), new(150, 46));
            (l.Text, l.FontSize, l.Style, l.Wraps) = ("0", 32, "pill night", false);
        }));
        return Thing("Skill", Disc(1812, 634, 86, "orange"), icon, ready, raging, percent, KeyName(86, Key.Space, Key.Joystick5), With<KQBattleUISkill>(s =>
        {
            (s._icon, s._percent) = (icon.Get<Image>(), percent.Get<Label>());
            (s._cooling._group, s._cooling._bar, s._cooling._glow) = (furyBuilds.Transform, furyBuilds.Get<Slider>(), ready.GetBelow<Image>());
            (s._duration._group, s._duration._bar, s._duration._glow) = (furyRuns.Transform, furyRuns.Get<Slider>(), raging.GetBelow<Image>());
            (s.Rizade, s.Vizoro, s.Videro, s.Vodi) = (Face("Rizade"), Face("Vizoro"), Face("Videro"), Face("Vodi"));
        }));
    }

    static Sprite? Face(string hero) => Resources.Load<Sprite>("ShellIcons/Icon_" + hero);

    static readonly AnimatorClips cutIn = new AnimatorClips("cut-in").State("cut", 1.1f, s => s
        .Fade("", 0, 1, 0, .1f).Fade("", 1, 0, .9f, 1.1f).Scale("Strip", .1f, 1, 0, .2f, Ease.Out)
        .Move("Face", new(-1100, 0), default, 0, .3f, Ease.Out).Move("Face", default, new(120, 0), .3f, 1.1f, Ease.Even)
        .Move("Words", new(1100, 0), default, .05f, .35f, Ease.Out).Move("Words", default, new(-90, 0), .35f, 1.1f, Ease.Even));

    static readonly AnimatorClips heat = new AnimatorClips("heat")
        .State("glow", 1.1f, s => s.Fade("", .45f, .8f, 0, .55f).Fade("", .8f, .45f, .55f, 1.1f), loop: true);

    /// <summary>The hero looks into the picture, and it glows until his fury is spent.</summary>
    static SceneObject Ultimate(KQBattleManager battle)
    {
        SceneObject Banner(string name, string tone, string words) =>
            Thing(name, Filling<Widget>(), Hidden, With<WidgetGroup>(), With<Animator>(a => a.Clips = cutIn),
            Thing("Strip", Widget<Image>(Centre, 0, 120, 2040, 360, i => (i.Style, i.CatchesPointer) = ($"tile {tone}", false))),
            Thing("Face", Widget<Image>(Centre, -440, 150, 420, 420, i => i.CatchesPointer = false)),
            Text("Words", new(Centre, 260, 120, 1000, 240), words, 150, Yellow, style: "shout red"));
        SceneObject rizade = Banner("Rizade", "red", "怒火全開！"), others = Banner("Others", "violet", "必殺時刻！");
        var glow = Thing("Heat", Filling<Image>(0, i => (i.Style, i.CatchesPointer) = ("vignette orange", false)), Hidden, With<Animator>(a => a.Clips = heat));
        var entrance = Thing("Entrance", Filling<Widget>(), Hidden, rizade, others);
        (battle._ultimatePepper, battle._ultimateCherry) = (rizade.Transform, others.Transform);
        return Thing("Ultimate", Filling<Widget>(), glow, entrance);
    }

    // The story

    static SceneObject StoryPage(KQBattleManager battle)
    {
        // The dark strips of a film.
        static SceneObject Strip(string name, float side) => Thing(name, With<Image>(i =>
            (i.AnchorMin, i.AnchorMax, i.Pivot, i.Size, i.Style, i.CatchesPointer) = (new(0, side), new(1, side), new(.5f, side), new(0, 92), "flat black", false)));
        var page = Dialogue("Story", "none", "red", Strip("Upper strip", 1), Strip("Lower strip", 0))
            .As(out battle._pagePortraitDialogue).As(out KQBattleUIDialoguePortrait box);
        box.left.text!.Verbatim = box.left.name!.Verbatim = true;
        battle._dialogueIsolate = box;
        return page;
    }

    static SceneObject Skip(KQBattleManager battle)
    {
        var skip = Press("Skip", new(UpperRight, -34, -30, 230, 88), "<icon=play> 跳過", "violet", battle.skipCutSceneWarning, b => b.OnPause = true);
        skip.SetActive(false);
        return battle._pageSkipWarning = skip;
    }

    // What comes and goes

    static readonly AnimatorClips banner = new AnimatorClips("banner").State("open", 2, s => s
        .Fade("", 0, 1, 0, .12f).Scale("", 1.7f, 1, 0, .28f, Ease.Over).Fade("", 1, 0, 1.75f, 2));
    static readonly AnimatorClips alarm = new AnimatorClips("alarm").State("open", .3f, s => s.Fade("", 0, 1).Scale("", 1.5f, 1, ease: Ease.Over), then: "warn")
        .State("warn", .8f, s => s.Pulse("", .06f), loop: true);

    static SceneObject Banners(KQBattleManager battle)
    {
        SceneObject Sign(string name, string text, string tone, string sign, AnimatorClips clips) =>
            Thing(name, Widget<Image>(Centre, 0, 190, 960, 170, i => (i.Style, i.CatchesPointer) = ($"banner {tone}", false)), Hidden,
            With<WidgetGroup>(), With<Animator>(a => a.Clips = clips), Text("Text", new(Centre, 0, 10, 660, 150), $"<icon={sign}> {text}", 82, Yellow,
                style: "shout"));
        var wave = Sign("Wave ready", "", "orange", "flame", banner);
        battle._waveNumber = wave.GetBelow<Label>(includeInactive: true);
        battle._waveNumber!.FontSize = 60;
        (battle._uiStart, battle._uiWaveReady) = (Sign("Start", "戰鬥開始！", "green", "swords", banner), wave);
        (battle._uiEnemyIncoming, battle._uiBossIncoming) = (Sign("Enemies", "敵人來襲！", "red", "warning", alarm),
            Sign("Boss", "頭目來襲！", "cherry", "skull", alarm));
        (battle._defendenceMode, battle._escortMode) = (Sign("Defend", "保護目標！", "blue", "shield", banner), Sign("Escort", "護送目標！", "teal", "people", banner));
        return Thing("Banners", Filling<Widget>(), battle._uiStart, battle._uiWaveReady, battle._uiEnemyIncoming, battle._uiBossIncoming,
            battle._defendenceMode, battle._escortMode);
    }

    static readonly AnimatorClips blood = new AnimatorClips("blood").State("flash", .7f, s => s.Fade("", .9f, 0));
    static readonly AnimatorClips blink = new AnimatorClips("black").State("blink", 1.1f, s => s.Fade("", 0, 1, 0, .15f).Fade("", 1, 0, .55f, 1.1f));

    static SceneObject Flash(KQBattle.KQUIBattleManager pages) =>
        Thing("Blood", Filling<Image>(0, i => (i.Style, i.CatchesPointer) = ("vignette red", false)), Hidden,
        With<Animator>(a => { a.Clips = blood; pages._bloodScreen = a; }));

    static SceneObject Black(KQBattle.KQUIBattleManager pages) =>
        pages._stateTransitBlack = Thing("Black", Filling<Image>(0, i => (i.Style, i.CatchesPointer) = ("flat black", false)), Hidden,
            With<Animator>(a => a.Clips = blink));
}
