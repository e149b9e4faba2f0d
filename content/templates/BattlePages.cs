/*
 * Builds the pages for options, defeat, victory and loading, each hidden at first and with an
 * animator, and stores their controls in the battle, its Setting and the page manager. BattleHud
 * puts the four beside the control page. For options and defeat the tree is finished first; only
 * then does the key focus get its first button and ClickSounds go over the page. LootCell makes a
 * single piece of loot, not a page.
 */
using static Content.Widgets.Ui;

namespace Content.Templates;

/// <summary>The pages of a battle behind which the fight stands still or is over.</summary>
static class BattlePages
{
    // Options

    public static SceneObject Options(KQBattleManager battle, KQBattle.KQUIBattleManager pages)
    {
        // The controls made below are stored in this object, so battle.Setting must exist before
        // the page is built.
        var options = battle.Setting;
        // The lines are numbered from above and lie 108 apart, starting at -88: Music at -88,
        // Quality at -412, Switches at -520. The row of keys has a fixed -632 and won't follow if
        // a line is added. Back answers both escape and pause; the Options button of the control
        // page answers pause too, so one key leads in and out.
        var page = Make("Options page", Filling<Image>(0, i => i.Style = "dim"), Hidden, With<StandsStill>(), With<WidgetGroup>(),
            With<FocusArea>(), With<Animator>(a => a.Clips = Motions.Popup),
            Picture("Card", new(Centre, 0, -10, 1120, 860), "panel orange",
                Picture("Ribbon", new(Upper, 0, 50, 640, 108), "banner orange",
                    Text("Title", new(Centre, 0, 7, 420, 90), "暫停", 58, Colour.White, style: "outline")),
                Volume("Music", 0, "music").As(out options.Music),
                Volume("Sound", 1, "sound").As(out options.SoundEffect),
                Volume("Voice", 2, "shout").As(out options.Voice),
                Line("Quality line", 3, "eye", "畫質",
                    Slider("Quality", new(MiddleRight, 0, 0, 520, 70), "orange", 2).As(out options.Resolution),
                    Step(-436, "省電"), Step(-220, "標準"), Step(-4, "清晰")),
                Line("Switches", 4, "pin", "固定搖桿",
                    Switch("Fixed stick", new(MiddleLeft, 276, 0, 130, 70), false).As(out options.FixedStick),
                    Icon("Turn sign", new(MiddleRight, -462, 0, 58, 58), "crosshair"),
                    Text("Turn name", new(MiddleRight, -170, 0, 272, 64), "自動面向敵人", 38, Ink, TextAnchor.MiddleLeft),
                    Switch("Turn", new(MiddleRight, 0, 0, 130, 70), true).As(out options.TurnsToEnemies)),
                Space("Keys", new(Upper, 0, -632, 1000, 56),
                    Keys(0, 84, "武器", [Key.J, Key.K], [Key.Joystick2, Key.Joystick0]), Keys(252, 70, "道具", [Key.L], [Key.Joystick3]),
                    Keys(460, 130, "絕招", [Key.Space], [Key.Joystick5]), Keys(755, 70, "手上的武器", [Key.M], [])),
                Press("Retry", new(LowerLeft, 44, 44, 280, 92), "<icon=refresh> 重來", "teal", battle.TryAgain),
                Press("Back", new(Lower, 0, 34, 410, 112), "<icon=play> 繼續戰鬥", "green strong", () => pages.pageIsolate("control"),
                    b => b.OnEscape = b.OnPause = true).As(out options.BackButton),
                Press("Give up", new(LowerRight, -44, 44, 280, 92), "<icon=exit> 放棄", "red", battle.quitMissionThenGotoMainTitle)))
            .As(out pages._stateOption).As(out FocusArea keys);
        (options.Resolution.Max, options.Resolution.WholeNumbers, options.Resolution.Value) = (2, true, 2);
        // BackButton and keys are both filled by the long expression above, so the first focus
        // can't be set earlier.
        keys.First = options.BackButton;
        ClickSounds.GiveTo(page);
        return page;
    }

    /// <summary>Keys, so wide together, and what they use.</summary>
    static SceneObject Keys(float x, float width, string meaning, Key[] keys, Key[] buttons) =>
        Space($"Keys of {meaning}", new(MiddleLeft, x, 0, 320, 56), With<KeyCap>(k =>
        {
            (k.Keys, k.Buttons) = (keys, buttons);
            // The cap is made without text, and its label goes to the KeyCap along with the keys.
            // Meaning starts 12 after the cap: a width of 84 puts it at 96.
            return
            [
                Text("Cap", new(MiddleLeft, 0, 0, width, 50), "", 30, Colour.White, style: "pill night").As(out k.Label),
                Text("Meaning", new(MiddleLeft, width + 12, 0, 240, 50), meaning, 32, Ink, TextAnchor.MiddleLeft).As(out k.Meaning),
            ];
        }));

    /// <summary>One of the five lines, from above.</summary>
    static SceneObject Line(string name, int number, string sign, string text, params ReadOnlySpan<Trait> what) =>
        Space(name, new(Upper, 0, -88 - number * 108, 1000, 90),
            [Icon("Sign", new(MiddleLeft, 0, 0, 58, 58), sign), Name(text), .. what]);

    /// <summary>
    /// Line passes fixed words. Volume passes none and hands the label to its VolumeGroup instead.
    /// </summary>
    static SceneObject Name(string text) => Text("Name", new(MiddleLeft, 80, 0, 300, 64), text, 38, Ink, TextAnchor.MiddleLeft);

    /// <summary>
    /// The label's middle is 54 below that of the line. With half its height, 17, its top lies at
    /// 37, just clear of the slider, whose lower rim is at 35.
    /// </summary>
    static SceneObject Step(float x, string text) => Text(text, new(MiddleRight, x, -54, 80, 34), text, 24, Bark);

    /// <summary>
    /// Repeats the formula for the place from Line, -88 - number * 108. Change both together, or
    /// the volumes and the other lines no longer share one grid.
    /// </summary>
    static SceneObject Volume(string name, int number, string sign) =>
        Space(name, new(Upper, 0, -88 - number * 108, 1000, 90), Icon("Sign", new(MiddleLeft, 0, 0, 58, 58), sign), With<VolumeGroup>(v =>
        [
            Name("").As(out v.Text),
            Make("Lamp", Widget<Toggle>(MiddleLeft, 318, 0, 46, 46, t => t.Style = "lamp")).As(out v.Toggle),
            Slider("Slider", new(MiddleRight, 0, 0, 520, 70), "green", 1).As(out v.Slider),
        ]));

    // Defeat

    /// <summary>The page waits until the hero has hit the ground.</summary>
    static readonly AnimatorClips fall = new AnimatorClips("defeat").State("open", 2.4f, s => s
        .Fade("", 0, 1, 1.1f, 1.5f).Slide("Head", 0, 260, 1.2f).Pop("Count", 1.5f).Slide("Foot", 0, -320, 1.6f)
            .Call(2.3f, nameof(MivolAnimationEvent.evetnTriggers)));
    /// <summary>
    /// The state still has no motion. TheFinalCountDown makes the number strike: it shrinks from
    /// 1.7 to its own size in .3 of the .4 seconds.
    /// </summary>
    static readonly AnimatorClips tick = new AnimatorClips("tick").State("still", .1f)
        .State("TheFinalCountDown", .4f, s => s.Scale("", 1.7f, 1, 0, .3f, Ease.Over));

    /// <summary>
    /// The clip fall keeps the page clear for 1.1 seconds, fades it in by 1.5 and calls
    /// evetnTriggers at 2.3, just before its end at 2.4. The page carries the MivolAnimationEvent
    /// for that call, and battle.DefatAnimatorEvent receives the component, so the battle can tell
    /// when the page has opened.
    /// </summary>
    public static SceneObject Defeat(KQBattleManager battle, KQBattle.KQUIBattleManager pages)
    {
        battle._prefabCellItem = Resources.Load<KQBattleUILootsCell>("Ui/LootCell");
        // Head, Count and Foot are moved by fall under these names and must keep them. Count has
        // an animator of its own besides, for tick. The title and the words of Revive are blank
        // here; their labels go to pages.Fallen and pages.RevivePrice, to be written before the
        // page is of use.
        var page = Make("Defeat page", Filling<Image>(0, i => i.Style = "dim"), Hidden, With<StandsStill>(s => s.Grey = true), With<WidgetGroup>(),
            With<FocusArea>(f => f.WaitsForRest = true), With<Animator>(a => a.Clips = fall), With<MivolAnimationEvent>(e => battle.DefatAnimatorEvent = e),
            Purse("Gems", new(UpperRight, -40, -30, 280, 66), "coin", "0").Words(out pages._gemsRevive),
            Picture("Head", new(Upper, 0, -56, 1000, 190), "banner red",
                Text("Title", new(Centre, 0, 12, 620, 170), "", 108, Yellow, style: "shout").As(out pages.Fallen)),
            Make("Count", Widget<Label>(Upper, -680, -36, 360, 230, l => (l.Text, l.FontSize, l.Style, l.Wraps) = ("13", 200, "shout red", false)),
                With<Animator>(a => a.Clips = tick)).As(out battle.FinalCountDown).As(out battle.TheFinalCountDownAnimatior),
            Panel("Losing", new(Centre, 0, 154, 1260, 216), "<icon=bag> 現在離開會失去這些裝備", "red",
                Cells("Items", new(Upper, 0, -62, 1180, 150), new(122), 16).As(out battle._losingItems)),
            Space("Foot", new(Lower, 0, 50, 1300, 150),
                Press("Revive", new(Centre, 0, 6, 520, 124), "", "green strong").As(out pages.revive).Words(out pages.RevivePrice),
                Press("Home", new(MiddleLeft, 0, 0, 330, 104), "<icon=home> 回城", "red", pages.toMainTitle,
                    parts: Tag("Locks again", new(Upper, 0, 40, 270, 50), "<icon=lock> 重新上鎖", 28, "pill red", Hidden).As(out battle.LocksAgain)),
                // Where the thumb has just struck lies what asks first.
                Press("Try again", new(MiddleRight, 0, 0, 330, 104), "<icon=refresh> 重來", "teal", battle.TryAgain).As(out Button again)))
            .As(out pages._stateDefeat).As(out FocusArea keys);
        keys.First = again;                                         // it asks first; who hammers on a key pays no gems
        // Comes after the tree is complete, so that the buttons of the page are there to be given
        // their sounds.
        ClickSounds.GiveTo(page);
        return page;
    }

    // Victory

    static readonly AnimatorClips cheer = new AnimatorClips("victory").State("open", 2, s => s
        .Fade("", 0, 1, 0, .15f).Scale("Banner", 2.4f, 1, 0, .45f, Ease.Over)
        .Pop("Trophy", .4f).Appear("Trophy", .4f)
        .Call(2, nameof(MivolAnimationEvent.evetnTriggers)));

    /// <summary>
    /// Has no buttons and so no FocusArea, and it doesn't carry StandsStill as options and defeat
    /// do. The clip cheer calls evetnTriggers when its 2 seconds end, and the battle holds the
    /// component for it in _resultAnimationEnd.
    /// </summary>
    public static SceneObject Victory(KQBattleManager battle, KQBattle.KQUIBattleManager pages) =>
        Make("Victory page", Filling<Widget>(), Hidden, With<WidgetGroup>(), With<Animator>(a => a.Clips = cheer),
            With<MivolAnimationEvent>(e => battle._resultAnimationEnd = e),
            Icon("Trophy", new(Centre, 0, 404, 190, 190), "trophy"),
            View("Banner", new(Centre, 0, 220, 1180, 230), "banner red",
                Text("Title", new(Centre, 0, 14, 860, 210), "大獲全勝！", 140, Yellow, style: "shout"))).As(out pages._stateVictory);

    /// <summary>
    /// In spite of its name the state runs from clear to black, in .5 seconds.
    /// </summary>
    static readonly AnimatorClips curtain = new AnimatorClips("loading").State("PlayReverse", .5f, s => s.Fade("", 0, 1));

    /// <summary>
    /// The assignment yields its value, so the same object is kept in _pageLoading and returned to
    /// the tree.
    /// </summary>
    public static SceneObject Loading(KQBattleManager battle) =>
        battle._pageLoading = Make("Loading", Filling<Image>(0, i => i.Style = "flat black"), Hidden, With<Animator>(a => a.Clips = curtain));

    /// <summary>A piece of loot in the frame of its rarity.</summary>
    public static SceneObject LootCell() => Picture("Loot", new(UpperLeft, 0, 0, 122, 122), "cell 0",
        With<KQBattleUILootsCell>(c => [Icon("Icon", new(Centre, 0, 3, 100, 100), "question").As(out c._icon)]))
            .As(out KQBattleUILootsCell cell).As(out cell.frame);
}
