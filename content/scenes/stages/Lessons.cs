/*
 * Builds the tutorial pages and the small hints beside the controls, and puts them into the fields
 * of two story scripts. Fixed Lesson records say what a page shows; Build turns one into a hidden
 * page with the acting hero, perhaps a foe, and the button with its key, and hands the moving
 * parts to a LessonPage. The page calls back into the script or its controller when it has been
 * learnt. Animation clips find their targets by object name, so the names given in Build and in
 * the clips have to agree.
 */
using static Content.Widgets.Ui;
using Place = KQBackendHeroSlot.Name;

namespace Content.Scenes.Stages;

/// <summary>
/// The pages of the first evening say nothing. On the left the player's hero does it, on the right is the button that does
/// it, as it lies under the thumb, with its key. Using it turns the page.
/// </summary>
static class Lessons
{
    const int AboveBattle = 30, AboveControls = 12;

    /// <summary>Canvas units of somebody of 1.8 m, and his feet below the middle.</summary>
    const float Tall = 620, Floor = -330;

    /// <summary>
    /// These paths do more than find a picture: Build compares a lesson's icon with Blade, Hammer
    /// and Rifle to decide whether the hero holds it.
    /// </summary>
    const string Dash = "InventoryIcon/icon_Skills_Dash_3", Rifle = "InventoryIcon/weapon_Rifle_M16_1", Grenade = "InventoryIcon/standard_grenade";
    const string Blade = "InventoryIcon/icon_Weapon_PepperEX_NormalMelee_1", Hammer = "InventoryIcon/icon_Weapon_CherryEX_Sledgehammer_1";

    static readonly string[] combo = ["whole_Melee_EquipEX_Combo1", "whole_Melee_EquipEX_Combo2", "whole_Melee_EquipEX_Combo3"];
    static readonly string[] ultimate = ["whole_CherrySkill_Ultimate", "whole_CherrySkill_Ultimate_loop", "whole_SkillEX_Start", "whole_SkillEX_DashAttack",
        "whole_Skill_disco", "whole_Skill_BackSliding"];

    /// <summary>
    /// The page slides in for .45 s and then shows the press again and again. The curve reaches the
    /// full press at .32 of 1.1 s, about .35 s, which is when the wave sets out from the button.
    /// The key of -.25 lets the button spring back past its size, to about 1.035, before it rests.
    /// </summary>
    static readonly AnimatorClips opens = new AnimatorClips("lesson")
        .State("open", .45f, s => s.Appear("").Slide("Stage", -500, 0).Pop("Control", .12f), then: "press")
        .State("press", 1.1f, s => s.Scale("Control", 1, .86f, curve: new(new(0, 0), new(.2f, 0), new(.32f, 1), new(.5f, 1), new(.62f, -.25f), new(.8f, 0),
            new(1, 0)))
            .Scale("Wave", .8f, 1.7f, .35f, 1.1f, Ease.Out).Fade("Wave", .9f, 0, .35f, 1.1f), loop: true);
    /// <summary>
    /// One turn in 24 s for ordinary pages; the next one needs 7 s and belongs to the lessons
    /// marked Great.
    /// </summary>
    static readonly AnimatorClips turns = new AnimatorClips("rays").State("turn", 24, s => s.Turn("", 0, 360, ease: Ease.Even), loop: true);
    static readonly AnimatorClips turnsFast = new AnimatorClips("rays").State("turn", 7, s => s.Turn("", 0, 360, ease: Ease.Even), loop: true);
    static readonly AnimatorClips points = new AnimatorClips("hint").State("point", .9f, s => s.Pulse("", .08f), loop: true);

    /// <summary>Rays where it hits, and whoever is hit flies back and comes again.</summary>
    static readonly AnimatorClips blow = new AnimatorClips("blow").State("rest", .1f, s => s.Fade("Flash", 0, 0))
        .State("hit", .42f, s => s.Scale("Flash", .35f, 1.15f, 0, .12f, Ease.Out).Fade("Flash", 1, 0, .16f, .34f)
            .Move("Foe", default, new(150, 26), 0, .13f, Ease.Out).Move("Foe", new(150, 26), default, .2f, .42f), then: "rest");

    /// <summary>What a page is about.</summary>
    sealed record Lesson(string Icon, Key Key, Key Button, string Tone, Place Holds, string[] Motions)
    {
        /// <summary>
        /// A lesson without a key is the one about walking: it gets four arrow caps in place of one
        /// and passes no keys to the page.
        /// </summary>
        public bool Moves => Key == Key.None;
        public string Upper { get; init; } = "";
        public bool Great { get; init; }
        /// <summary>
        /// Left empty, there is no second figure, no flash and no blow, and the hero stands nearer
        /// the middle.
        /// </summary>
        public string Foe { get; init; } = "";
        /// <summary>
        /// Read when there is a Foe, and ignored otherwise.
        /// </summary>
        public string FoeDoes { get; init; } = "whole_Idle";

        /// <summary>The blow throws him so far that both begin further to the left, and the button lies further to the right: nobody lands behind it.</summary>
        public float Thrown { get; init; }

        /// <summary>The hero leaves him behind.</summary>
        public bool Escape { get; init; }
    }

    static readonly Lesson move = new("boot", Key.None, Key.None, "cream", Place.weaponMajor, ["lower_Run"]) { Upper = "upper_Run_EquipEX" };
    /// <summary>
    /// Escape turns the scene round: the foe stands at -480 behind the hero at 130, is not flipped,
    /// and no hit is shown.
    /// </summary>
    static readonly Lesson dash = new(Dash, Key.L, Key.Joystick3, "violet", Place.weaponMajor, ["whole_Skill_Sprint"]) { Foe = "ZombieDidaDaZez",
        FoeDoes = "whole_Melee_EquipNothing", Escape = true };
    static readonly Lesson strike = new(Hammer, Key.J, Key.Joystick2, "red", Place.weaponMajor, combo) { Foe = "ZombieDidaDaZez",
        FoeDoes = "whole_InjuredA_EquipNothing" };
    /// <summary>
    /// Legs and arms are separate motions here, "lower_" in the list and "upper_" in Upper, so that
    /// the next lesson can exchange the legs alone.
    /// </summary>
    static readonly Lesson shoot = new(Rifle, Key.K, Key.Joystick0, "orange", Place.weaponMinor, ["lower_Idle"]) { Upper = "upper_ShootLoop_EquipRifle",
        Foe = "ZombieDidaDaZez", FoeDoes = "whole_InjuredB_EquipNothing" };
    static readonly Lesson shootAndMove = shoot with { Motions = ["lower_WalkBack"], FoeDoes = "whole_Walk_EquipNothing" };
    /// <summary>
    /// Emptying Foe is enough to take him off the page; the FoeDoes copied from shoot then has no
    /// effect.
    /// </summary>
    static readonly Lesson reload = shoot with { Icon = "bullet", Upper = "upper_ReloadMagazine_EquipRifle", Foe = "" };
    /// <summary>
    /// With 360 thrown, the hero moves from -230 to -320, the foe from 250 to -110 and the button
    /// from 470 to 590.
    /// </summary>
    static readonly Lesson bomb = new(Grenade, Key.L, Key.Joystick3, "leaf", Place.weaponMajor, ["whole_Skill_Throw"]) { Foe = "ZombieDidaDaZez",
        FoeDoes = "whole_GreatInjured_EquipNothing", Thrown = 360 };
    static readonly Lesson fury = new("flame", Key.Space, Key.Joystick5, "red", Place.weaponMajor, ultimate) { Great = true };

    /// <summary>
    /// Fills the script's page and hint fields, so it has to run before the script shows any of
    /// them. Pages and hints lie on two canvases with their own layers.
    /// </summary>
    public static void Print(KQStory1_mod s)
    {
        var canvas = Screen("Lessons", AboveBattle);
        var hints = Screen("Hints", AboveControls);
        // Made before the pages, because their callbacks are methods of this controller.
        var controller = canvas.Add<_JuskTutoringStory01>(c => c._KQStory1_mod = s);
        s._tutoringBackground = Below(canvas, Make("Dark", Filling<Image>(0, i => i.Style = "dim"), Hidden));

        SceneObject Sheet(string name, Lesson lesson, Action turn) => Below(canvas, Build(name, lesson, turn));
        s._tutoring_Move = Sheet("Move", move, controller.EndStickmoveTutoring);
        s._tutoring_Dash = Sheet("Dash", dash, controller.EndDashTutoring);
        // A blade lesson in two steps. This page shows the hero shooting from afar, and using the
        // button goes on to "Near", where he strikes.
        s._tutoring_Melee_Pepper01 = Sheet("Far", strike with { Icon = Blade, Motions = ["lower_Idle"], Upper = "upper_ShootLoop_EquipHandgun",
            FoeDoes = "whole_InjuredB_EquipNothing" }, controller.ContinuePepperMeleeTutoring02);
        s._tutoring_Melee_Pepper02 = Sheet("Near", strike with { Icon = Blade }, controller.EndMeleeTutoring);
        s._tutoring_Melee_Cherry = Sheet("Melee", strike, controller.EndMeleeTutoring);
        // The three gun pages form a chain: shooting leads to shooting while walking, that to
        // reloading, and reloading ends it. The controller gets the same objects as the script,
        // since it turns from one to the next.
        s._tutoring__Gun01 = controller.Tutoring_Gun01 = Sheet("Gun", shoot, controller.ContinueGunTutoring02);
        s._tutoring__Gun02 = controller.Tutoring_Gun02 = Sheet("Gun and walk", shootAndMove, controller.ContinueGunTutoring03);
        s._tutoring__Gun03 = controller.Tutoring_Gun03 = Sheet("Reload", reload, controller.EndGunTutoring);
        s._tutoring_Grenade = Sheet("Grenade", bomb, controller.EndGrenadeTutoring);
        // Both heroes share one lesson but get an object each, because the script keeps them in
        // separate fields.
        s._tutoring_Skill_Pepper = Sheet("Slow motion", fury, controller.EndSkillTutoring);
        s._tutoring_Skill_Cherry = Sheet("Hat man", fury, controller.EndSkillTutoring);

        SceneObject Hint(string name, out Label text, float x = 0, float y = 0) => Below(hints, Build(name, x, y, out text));
        // Two hints on the same spot: this one's text is not kept, the next one's is, and the next
        // also carries the key caps.
        s._tipsMoveBase = Hint("Stick", out _, -710, -300);
        s._tipsMoveText = Hint("Move", out s._text_MoveText!, -710, -300);
        Below(s._tipsMoveText, Caps(new(Centre, 0, -134, 220, 52), 32, [Key.W, Key.A, Key.S, Key.D], [Key.Up, Key.Left, Key.Down, Key.Right]));
        s._tips_Dash = Hint("Dash", out s._text_Dash!);
        s._TipsMelee_Pepper = Hint("Blade", out s._text_Melee_Pepper!);
        s._TipsMelee_Cherry = Hint("Hammer", out s._text_Melee_Cherry!);
        s._tips_Gun = Hint("Gun", out s._text_Gun!);
        s._tips_Grenade = Hint("Grenade", out s._text_Grenade!);
        s._tips_Skill_solt_Pepper = Hint("Slow motion", out s._text_Skill_solt_Pepper!);
        s._tips_Skill_Cherry = Hint("Hat man", out s._text_Skill_Cherry!);
    }

    /// <summary>Three pages that the script itself turns.</summary>
    public static void Print(KQSunsetStory1_later s)
    {
        // No controller and no dark sheet in this script, so the page's own button has to do the
        // darkening.
        var canvas = Screen("Lessons", AboveBattle);
        SceneObject Sheet(string name, Lesson lesson)
        {
            var sheet = Below(canvas, Build(name, lesson, s.ConfirmTutorial));
            // Replaces the "none" that Build gave; the button fills the screen, so its style dims
            // the whole battle.
            sheet.Get<Button>()!.Style = "dim";
            return sheet;
        }
        (s.MovingTutorial, s.AttackTutorial, s.TutorialUltimate) = (Sheet("Move", move), Sheet("Attack", strike), Sheet("Ultimate", fury));
    }

    static SceneObject Below(SceneObject canvas, SceneObject part)
    {
        // The part keeps its local place, so the numbers in Build count from the new parent and
        // not from the world.
        part.Transform.SetParent(canvas.Transform, keepWorldPose: false);
        return part;
    }

    /// <summary>
    /// The stage is put together first, then the control, and last the page that holds both.
    /// LessonPage is filled at the end because it refers to the hero, the icon and the stage's
    /// animator.
    /// </summary>
    static SceneObject Build(string name, Lesson lesson, Action learnt)
    {
        var size = lesson.Great ? 470 : 360;
        // Three cases: 130 when he runs from somebody, -60 when he is alone, and otherwise -230,
        // less a quarter of the throw.
        var actor = Figure("Hero", lesson.Escape ? 130 : lesson.Foe == "" ? -60 : -230 - lesson.Thrown / 4, "Vizoro", lesson.Great ? 1.25f : 1);
        var stage = Make("Stage", Widget<Widget>(Centre, -420, 0, 900, 900),
            Picture("Rays", new(Centre, -60, 20, lesson.Great ? 1500 : 1000, lesson.Great ? 1500 : 1000), lesson.Great ? "rays orange" : "rays yellow",
                With<Animator>(a => a.Clips = lesson.Great ? turnsFast : turns)),
            actor);
        if (lesson.Foe != "")
        {
            var foe = Figure("Foe", lesson.Escape ? -480 : 250 - lesson.Thrown, lesson.Foe, 1);
            var figure = foe.GetBelow<Skeleton>()!;
            // A foe on the right is flipped towards the hero; one who is left behind already looks
            // the right way.
            figure.FlipX = !lesson.Escape;
            figure.Object.Add<LessonExtra>(e => e.Motion = lesson.FoeDoes);
            Below(stage, foe);
        }
        var struck = lesson.Foe != "" && !lesson.Escape;
        if (struck)
        {
            // Has no size of its own and serves as a handle: the group lets the blow clip fade
            // rays, core and word together by the name "Flash".
            Below(stage, Make("Flash", Widget<Widget>(Centre, 110, 10, 0, 0), With<WidgetGroup>(),
                Picture("Rays", new(Centre, 0, 0, 430, 430), "rays red"),
                Picture("Core", new(Centre, 0, 0, 250, 250), "rays white"),
                Text("Word", new(Centre, 0, 8, 300, 160), "砰！", 104, Yellow, style: "shout red")));
            if (!lesson.Escape) stage.Add<Animator>(a => a.Clips = blow);
        }
        var sign = Icon("Icon", new(Centre, 0, 8, size * .64f, size * .64f), lesson.Icon);
        // Does not catch the pointer, so a click on the picture reaches the page-wide button
        // behind it, the one that is wired.
        var button = Make("Turn", Widget<Image>(Centre, 0, 0, size, size, i => (i.Style, i.CatchesPointer) = ($"round {lesson.Tone}", false)), sign);
        var right = 470 + lesson.Thrown / 3;
        var control = Make("Control", Widget<Widget>(Centre, right, -10, size, size), button);
        // The single cap sits 20 above the upper edge of the button, at 200 for a size of 360.
        foreach (var key in lesson.Moves ? Arrows(size) : [Cap(lesson.Key, lesson.Button, 0, size / 2 + 20)]) Below(control, key);
        return Make(name, Filling<Button>(0, b => b.Style = "none"), Hidden, With<WidgetGroup>(), With<FocusArea>(f => f.WaitsForRest = true),
            With<Animator>(a => a.Clips = opens),
            stage, Picture("Wave", new(Centre, right, -10, size * 1.2f, size * 1.2f), lesson.Moves ? "ring" : "ring bare"), control,
            With<LessonPage>(p =>
            {
                (p.Learnt, p.Moves, p.Actor, p.Motions, p.Upper, p.Holds) =
                    (learnt, lesson.Moves, actor.GetBelow<Skeleton>(), lesson.Motions, lesson.Upper, lesson.Holds);
                p.Get<Button>()!.Clicked.Wire(p.OnClick);
                // A lesson on J accepts M as well. The cap still shows the lesson's own key.
                p.Keys = lesson.Moves ? [] : lesson.Key == Key.J ? [Key.J, Key.M, lesson.Button] : [lesson.Key, lesson.Button];
                // For the three weapons the page gets the icon's image; other lessons pass null,
                // so a reader must expect it.
                p.Held = lesson.Icon is Blade or Hammer or Rifle ? sign.Get<Image>() : null;
                // The clip begins at "rest" and goes back there by itself after a hit, so somebody
                // has to start "hit"; the page gets the animator for that. Null without a struck
                // foe.
                p.Blow = struck ? stage.Get<Animator>() : null;
            }));
    }

    /// <summary>
    /// Scales so that 1.8 m become 620 canvas units, or 775 at size 1.25. Floor grows by the same
    /// factor, which keeps the larger figure in the same proportion to the middle.
    /// </summary>
    static SceneObject Figure(string name, float x, string cast, float size) => Make(name, Widget<Widget>(Centre, x, Floor * size, 0, 0),
        Make("Figure", Scaled(Skeleton.Unit * Tall * size / 1.8f), With<Skeleton>(s => s.Data = new(cast))));

    static SceneObject Cap(Key key, Key button, float x, float y) => Caps(new(Centre, x, y, 200, 110), 76, [key], [button]);

    static SceneObject Caps(Spot spot, int size, Key[] keys, Key[] buttons)
    {
        var cap = Text("Keys", spot, "", size, Colour.White, style: "pill night");
        // Several keys stand in one label and must stay on one line.
        cap.Get<Label>()!.Wraps = false;
        // KeyCap gets the label together with both lists, keyboard and controller, and the text is
        // left to it.
        cap.Add<KeyCap>(c => (c.Label, c.Keys, c.Buttons) = (cap.Get<Label>(), keys, buttons));
        return cap;
    }

    /// <summary>Around the middle, as they lie on the keyboard.</summary>
    static SceneObject[] Arrows(float size)
    {
        // For a size of 360 this is 230 up and down. Sideways it is 20 more, as a cap is wider
        // than it is high.
        var far = size / 2 + 50;
        return [Cap(Key.W, Key.Up, 0, far), Cap(Key.S, Key.Down, 0, -far), Cap(Key.A, Key.Left, -far - 20, 0), Cap(Key.D, Key.Right, far + 20, 0)];
    }

    /// <summary>A ring around the control that it is hung on, or so far from the screen's middle, and a word above it.</summary>
    static SceneObject Build(string name, float x, float y, out Label text)
    {
        // An x of 0 means that the hint hangs on a control at the right: its word goes to the
        // upper left, aligned right. Any other x puts the word centred above. Only x is tested, so
        // a hint moved in y alone still counts as hung.
        var label = Make("Text", Widget<Label>(Centre, x == 0 ? -170 : 60, x == 0 ? 148 : 130, 420, 60,
            l => (l.FontSize, l.Anchor, l.Style, l.Wraps) = (32, x == 0 ? TextAnchor.MiddleRight : TextAnchor.MiddleCenter, x == 0 ? "bubble 85" : "bubble",
                false)));
        text = label.Get<Label>()!;
        // Lets the pointer through, so the ring does not take touches from the control beneath it.
        return Make(name, Widget<Widget>(Centre, x, y, 200, 200), Hidden, With<WidgetGroup>(g => g.CatchesPointer = false),
            Picture("Ring", new(Centre, 0, 0, 210, 210), x == 0 ? "ring bare" : "ring", With<Animator>(a => a.Clips = points)), label);
    }
}
