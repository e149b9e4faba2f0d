using static Content.Widgets.Ui;

namespace Content.Templates;

/// <summary>The pages of a battle behind which the fight stands still or is over.</summary>
static class BattlePages
{
    // Options

    public static SceneObject Options(KQBattleManager battle, KQBattle.KQUIBattleManager pages)
    {
        var options = battle.Setting;
        options.Music = Volume("Music", 0, "music");
        options.SoundEffect = Volume("Sound", 1, "sound");
        options.Voice = Volume("Voice", 2, "shout");
        var quality = Slider("Quality", new(new(1, .5f), 0, 0, 520, 70), "orange", 2);
        options.Resolution = quality.Get<Slider>()!;
        (options.Resolution.Max, options.Resolution.WholeNumbers, options.Resolution.Value) = (2, true, 2);
        var stick = Switch("Fixed stick", new(new(0, .5f), 276, 0, 130, 70), false);
        var turns = Switch("Turn", new(new(1, .5f), 0, 0, 130, 70), KQBattleManager.TurnsToEnemies, on => battle.autoFace(on ? 1 : 0));
        options.FixedStick = stick.Get<Toggle>();
        var back = Press("Back", new(Lower, 0, 34, 410, 112), "<icon=play> 繼續戰鬥", "green strong", () => pages.pageIsolate("control"),
            b => b.OnEscape = b.OnPause = true);
        options.BackButton = back.Get<Button>();
        var page = Thing("Options page", Filling<Image>(0, i => i.Style = "dim"), Hidden, With<StandsStill>(), With<WidgetGroup>(),
            With<FocusArea>(f => f.First = options.BackButton), With<Animator>(a => a.Clips = Motions.Popup),
            Thing("Card", Widget<Image>(Centre, 0, -10, 1120, 860, i => i.Style = "panel orange"),
                Thing("Ribbon", Widget<Image>(Upper, 0, 50, 640, 108, i => i.Style = "banner orange"),
                    Text("Title", new(Centre, 0, 7, 420, 90), "暫停", 58, Colour.White, style: "outline")),
                options.Music.Object, options.SoundEffect.Object, options.Voice.Object,
                Line("Quality line", 3, "eye", "畫質", quality, Step(-436, "省電"), Step(-220, "標準"), Step(-4, "清晰")),
                Line("Switches", 4, "pin", "固定搖桿", stick,
                    Icon("Turn sign", new(new(1, .5f), -462, 0, 58, 58), "crosshair"),
                    Text("Turn name", new(new(1, .5f), -170, 0, 272, 64), "自動面向敵人", 38, Ink, TextAnchor.MiddleLeft), turns),
                Press("Retry", new(LowerLeft, 44, 44, 280, 92), "<icon=refresh> 重來", "teal", battle.TryAgain),
                back,
                Press("Give up", new(LowerRight, -44, 44, 280, 92), "<icon=exit> 放棄", "red", battle.quitMissionThenGotoMainTitle)));
        ClickSounds.GiveTo(page);
        pages._stateOption = page.Transform;
        return page;
    }

    /// <summary>One of the five lines, from above.</summary>
    static SceneObject Line(string name, int number, string sign, string text, params ReadOnlySpan<Trait> what) => Thing(name,
        [Widget<Widget>(Upper, 0, -88 - number * 108, 1000, 90), Icon("Sign", new(new(0, .5f), 0, 0, 58, 58), sign),
            Text("Name", new(new(0, .5f), 80, 0, 300, 64), text, 38, Ink, TextAnchor.MiddleLeft), .. what]);

    static SceneObject Step(float x, string text) => Text(text, new(new(1, .5f), x, -54, 80, 34), text, 24, Bark);

    static VolumeGroup Volume(string name, int number, string sign)
    {
        var slider = Slider("Slider", new(new(1, .5f), 0, 0, 520, 70), "green", 1);
        var lamp = Switch("Lamp", new(new(0, .5f), 276, 0, 130, 70), true);
        var line = Line(name, number, sign, "", lamp, slider);
        return line.Add<VolumeGroup>(v => (v.Slider, v.Toggle, v.Text) = (slider.Get<Slider>(), lamp.Get<Toggle>(),
            line.Transform.Child("Name")!.Object.Get<Label>()));
    }

    // Defeat

    /// <summary>The page waits until the hero has hit the ground.</summary>
    static readonly AnimatorClips fall = new AnimatorClips("defeat").State("open", 2.4f, s => s
        .Fade("", 0, 1, 1.1f, 1.5f).Slide("Head", 0, 260, 1.2f).Pop("Count", 1.5f).Slide("Foot", 0, -320, 1.6f)
            .Call(2.3f, nameof(MivolAnimationEvent.evetnTriggers)));
    static readonly AnimatorClips tick = new AnimatorClips("tick").State("still", .1f)
        .State("TheFinalCountDown", .4f, s => s.Scale("", 1.7f, 1, 0, .3f, Ease.Over));

    public static SceneObject Defeat(KQBattleManager battle, KQBattle.KQUIBattleManager pages)
    {
        var items = Thing("Items", Widget<Widget>(Upper, 0, -62, 1180, 150),
            With<Layout>(l => (l.Kind, l.Cell, l.Spacing) = (LayoutKind.Grid, new(122), new(16))));
        var revive = Press("Revive", new(Centre, 0, 6, 520, 124), "", "green strong", fields: b => pages.revive = b);
        (pages.RevivePrice, battle._losingItems) = (revive.GetBelow<Label>(), items.Transform);
        var gems = Purse("Gems", new(UpperRight, -40, -30, 280, 66), "gem", "0");
        pages._gemsRevive = gems.Transform.Child("Amount")!.Object.Get<Label>();
        battle._prefabCellItem = Resources.Load<KQBattleUILootsCell>("Ui/LootCell");
        var page = Thing("Defeat page", Filling<Image>(0, i => i.Style = "dim"), Hidden, With<StandsStill>(s => s.Grey = true), With<WidgetGroup>(),
            With<FocusArea>(f => f.First = pages.revive),
            With<Animator>(a => a.Clips = fall), With<MivolAnimationEvent>(e => battle.DefatAnimatorEvent = e),
            gems,
            Thing("Head", Widget<Image>(Upper, 0, -96, 1000, 190, i => i.Style = "banner red"),
                Text("Title", new(Centre, 0, 12, 700, 170), "", 108, Yellow, style: "shout")),
            Thing("Count", Widget<Label>(Centre, 0, 130, 400, 230,
                l => { battle.FinalCountDown = l; (l.Text, l.FontSize, l.Style, l.Wraps) = ("13", 200, "shout red", false); }),
                With<Animator>(a => { a.Clips = tick; battle.TheFinalCountDownAnimatior = a; })),
            Panel("Losing", new(Centre, 0, -104, 1260, 216), "<icon=bag> 現在離開會失去這些裝備", "red", items),
            Thing("Foot", Widget<Widget>(Lower, 0, 50, 1300, 150), revive,
                Press("Try again", new(left, 0, 0, 330, 104), "<icon=refresh> 重來", "teal", battle.TryAgain),
                Press("Home", new(right, 0, 0, 330, 104), "<icon=home> 回城", "red", pages.toMainTitle)));
        ClickSounds.GiveTo(page);
        (pages._stateDefeat, pages.Fallen) = (page.Transform, page.Transform.Child("Head/Title")!.Object.Get<Label>());
        return page;
    }

    static readonly System.Numerics.Vector2 left = new(0, .5f), right = new(1, .5f);

    // Victory

    static readonly AnimatorClips cheer = new AnimatorClips("victory").State("open", 2, s => s
        .Fade("", 0, 1, 0, .15f).Scale("Banner", 2.4f, 1, 0, .45f, Ease.Over)
        .Pop("Trophy", .4f).Appear("Trophy", .4f)
        .Call(2, nameof(MivolAnimationEvent.evetnTriggers)));

    public static SceneObject Victory(KQBattleManager battle, KQBattle.KQUIBattleManager pages)
    {
        var page = Thing("Victory page", Filling<Widget>(), Hidden, With<WidgetGroup>(), With<Animator>(a => a.Clips = cheer),
            With<MivolAnimationEvent>(e => battle._resultAnimationEnd = e),
            Icon("Trophy", new(Centre, 0, 404, 190, 190), "trophy"),
            Thing("Banner", Widget<Image>(Centre, 0, 220, 1180, 230, i => (i.Style, i.CatchesPointer) = ("banner red", false)),
                Text("Title", new(Centre, 0, 14, 860, 210), "大獲全勝！", 140, Yellow, style: "shout")));
        pages._stateVictory = page.Transform;
        return page;
    }

    static readonly AnimatorClips curtain = new AnimatorClips("loading").State("PlayReverse", .5f, s => s.Fade("", 0, 1));

    public static SceneObject Loading(KQBattleManager battle) =>
        battle._pageLoading = Thing("Loading", Filling<Image>(0, i => i.Style = "flat black"), Hidden, With<Animator>(a => a.Clips = curtain));

    /// <summary>A piece of loot in the frame of its rarity.</summary>
    public static SceneObject LootCell()
    {
        var icon = Icon("Icon", new(Centre, 0, 3, 100, 100), "question");
        return Thing("Loot", Widget<Image>(UpperLeft, 0, 0, 122, 122, i => i.Style = "cell 0"), icon,
            With<KQBattleUILootsCell>(c => (c._icon, c.frame) = (icon.Get<Image>(), icon.Transform.Parent?.Object.Get<Image>())));
    }
}
