/*
 * Lays out the story stages of the third chapter, with a few further scripts. The table at the top
 * maps a scene name to a StagePlan whose first argument is one of the builder methods below it. A
 * builder attaches the stage's script to the StageSet and, in a callback, fills the script's
 * fields with sections, places, actors, sounds and hazards. Positions are mostly offsets from
 * set.Start, or from set.Right for things near the end. Order inside a callback matters where a
 * later line reads a section or actor made by an earlier one.
 */
namespace Content.Scenes.Stages;

/// <summary>Chapter 3, under the red roofs, and the second telling of mission 2-7.</summary>
static class RedStory
{
    const float Middle = 3, Back = 4.8f;                            // metres into the depth
    /// <summary>
    /// Folder that Say puts before the spoken words, so the final slash is needed.
    /// </summary>
    const string Sheriff = "Voice/警長Story/";

    /// <summary>
    /// Dark is set entry by entry here, so a new stage is dark only if its own line says so. As the
    /// entries go through the indexer, a repeated key replaces the earlier plan without an error.
    /// </summary>
    public static readonly Dictionary<string, StagePlan> Plans = new()
    {
        ["red_story21"] = new(FirstShadows, 124, "-car", "roofed=影子裁縫|量身不量影|scissors@21", "jar@26"),
        ["red_story22"] = new(Vadiz, 160, "-car", "roofed=博士鞋行|煞車另購|star@21", "bench@26"),
        ["red_story23"] = new(Celebrity, 110, "-car", "roofed=巨星戲棚|觀眾自備心跳|star@21", "flag@16.6", "flag@26"),
        ["red_story24"] = new(SheriffIsBack, 110, "-car", "roofed=警長帽店|換帽不換人|star@21", "boxes@26"),
        ["red_story25"] = new(LightsOut, 130, "-car", "roofed=燈油蠟燭行|關燈才有生意|moon@21", "jar@26"),
        ["red_story26"] = new(Squad, 130, "-car", "roofed=帶路茶館|掌櫃走在後面|boba@21", "lion@26.5") { Dark = true },
        ["red_story27"] = new(NobodyBehind, 140, "-car", "gap@16", "roofed=別回頭推拿|後面有人|eye@22", "tree@16") { Dark = true },
        ["red_story28"] = new(Trembling, 124, "-car", "roofed=試刀行|試完請自行就醫|scissors@21", "jar@17"),
        ["red_story29"] = new(Push, 124, "-car", "roofed=屋頂修繕|師傅怕高|wrench@21", "boxes@16.5", "boxes@26"),
        ["red_story30"] = new(Zorori, 110, "-car", "roofed=索洛立餐館|請問幾位|bowl@21", "roofed=索洛立的宅邸|專收害怕的客人|eye@46", "lion@16.5", "lion@26") { Dark = true },
        ["Story30CutsceneScene"] = new(Aftermath, 60, "-car", "-tree", "roofed=索洛立餐館|請問幾位|bowl@23") { District = "redroof", Dark = true },

        // Other scripts of the same missions
        ["red_story27 test"] = new(InOneBreath, 124, "-car") { District = "redroof", Dark = true },
        ["mapNight6_story17 remake"] = new(Rookies, 150, "-car") { District = "night" },
    };

    // ---- 3-1 and 3-2

    static void FirstShadows(StageSet set) => set.Script<KQSceneStory21>(s =>
    {
        (s._trigger1, s._trigger2, s._trigger3) = (set.Exit("Way 1", set.Start + 18), set.Exit("Way 2", set.Start + 36), set.Exit("Way 3", set.Start + 52));
        s.BossPos = set.Places("Shadow", set.Start + 60, set.Start + 61.8f, set.Start + 63.6f);
        // X is added to Start while Z is used as it is, so the second shadow stands 4 behind the
        // start.
        s.Loose = [.. (((float X, float Z)[])[(6, 1.6f), (-4, 2.4f), (9, 3.4f)]).Select(at => set.LooseShadow("ZombieDidaDaZez", set.Start + at.X, at.Z))];
    });

    static void Vadiz(StageSet set) => set.Script<KQStory22>(s =>
    {
        const float ahead = 7;                                      // metres from the hero: all of her is in his picture
        var ways = set.WaysTo<KQSectionData22>(17, 36, 55, 72, 86);
        (s._section1, s._section2, s._section3, s._section4, s._section5) = (ways[0], ways[1], ways[2], ways[3], ways[4]);
        // Four of the five ways get a runaway, 7 beyond their left locator. The last way has none.
        // The locator is read here, so the ways must exist first.
        foreach (var way in ways[..4]) way.Animator = Runaway(set, way, way.LocatorLeft!.Position.X + ahead);
        s.KeepMove = set.Place("Stroll", set.Start + 90);
        // A figure of its own for the chase, apart from the four runaways. It starts hidden, and
        // the Chased component on it holds it for the script.
        var chased = set.Actor("boss_Vadiz", set.Start, shown: false);
        s.Chased = chased.Object.Add<Chased>(it => it.Figure = chased);
        s.ExclamationMark = Make("!", Hidden, At(set.Start + ahead, 2.9f, Middle), With<WorldText>(t => (t.Text, t.Size) = ("！", 1)));
    });

    /// <summary>She stands there, and runs once the animator is enabled.</summary>
    static Animator Runaway(StageSet set, KQSectionData way, float x)
    {
        const float seconds = 2.4f;
        // The figure stands at zero because the holder made below carries x. The clip can then
        // move it from 0 to 18 in the holder's own space, wherever the way lies.
        var figure = set.Actor("boss_Vadiz", 0, 0);
        figure.FlipX = true;
        // The animator is created disabled, otherwise she would run at once. The clip finds the
        // figure by the name boss_Vadiz, and switches it off at 2.3 of its 2.4 seconds, just
        // before the run ends.
        var place = Make("Vadiz", At(x, 0, Middle), figure.Object, With<Animator>(a => (a.Enabled, a.Clips) = (false, new AnimatorClips("runaway")
            .State("run", seconds, s => s.Move("boss_Vadiz", default, new(18, 0), ease: Ease.In).Switch("boss_Vadiz", seconds - .1f, false)))));
        place.Transform.SetParent(way.Transform);
        return place.Get<Animator>()!;
    }

    // ---- 3-3

    static void Celebrity(StageSet set) => set.Script<KQStory23>(s =>
    {
        // An offset, not a position: WaysTo takes it bare, while places and actors add Start. The
        // ways end at 14, 28, 40 and 54, so the fiddler at 20 stands inside the second, the one to
        // defend.
        const float stage = 20;
        var ways = set.WaysTo(stage - 6, stage + 8, stage + 20, stage + 34);
        (s._section0, s._sectionDefence1, s._sectionKeepGoing, s._sectionKeepGoing2) = (ways[0], ways[1], ways[2], ways[3]);
        // Must come before the concert effect, which is parented to this target.
        s._defenceTarget = set.Fiddler(set.Start + stage, 3.8f);
        // Among so many people she is found by her music.
        set.Effect("FX_Concert", set.Start + stage, 3.8f, shown: true).Transform.SetParent(s._defenceTarget.Transform);
        // Listeners with a positive X, to the right of the fiddler, are mirrored and the one on
        // the left is not, so the two sides look in opposite directions.
        s._audience = set.Cast("Audience", true, (((float X, float Z, string Look)[])[(-3, 4.6f, "popular"), (2, 1.6f, "classic"), (4.2f, 4.6f, "dresser"), (4.9f, 2.2f, "popular")])
            .Select(at => { var listener = set.Actor("ZombieDidaDaZez", set.Start + stage + at.X, at.Z, look: at.Look); listener.FlipX = at.X > 0; return listener; }));
        (s.wraof_A, s.wraof_loop, s.FX_Exit) = (set.Sound("BGM/violin-intro"), set.Sound("BGM/violin"), set.Sound("Audio/fxExit"));
        // Only the main piece repeats. The intro before it is left to play once.
        s.wraof_loop.Loop = true;
        s.hikari = set.Effect("FxExitLight", set.Start + stage, 3.8f).Add<Animator>(a => a.Clips = new AnimatorClips("light").State("shine", 1));
    });

    // ---- 3-4 and 3-5

    static void SheriffIsBack(StageSet set) => set.Script<KQStory24>(s =>
    {
        (s.pos1, s.turret) = (set.Place("Post", set.Start + 32), set.Unit<KQShellMinionChobbyRangedTurret>(Minion.ZombieChobbyRangedTurret, set.Start + 52, shown: false));
        // Two ways are made, but the script receives only the second, from 30 to 60. The sheriff
        // at 50 and the turret at 52 are within it.
        s._sectionDrama = set.WaysTo(30, 60)[1];
        // He comes down from above and stays near the wall. His new hat shines.
        var sheriff = set.Actor("storySherifMember", 0, 0, "whole_Idle_EquipSMG_sheriff");
        sheriff.FlipX = true;
        // The light is a child of the hidden holder, so showing the holder brings out the sheriff
        // and his shine together.
        s._sheriff = Make("Sheriff", Hidden, At(set.Start + 50, 0, Back), sheriff.Object, Make("Light", With<Particles>(p => p.Effect = "FxExitLight"))).Transform;
        // The officer is in no hurry because he has called it. It doesn't stop for him either.
        set.Taxi(it => (it.First, it.Pause, it.HurtsHeroes) = (10, 9, .06f));
    });

    static void LightsOut(StageSet set) => set.Script<KQStory25>(s =>
    {
        var ways = set.WaysTo(26, 48, 68);
        (s._section0, s._sectionPoliceBabe, s._sectionGogogo) = (ways[0], ways[1], ways[2]);
        // Five past the end of the first way, and so inside the policewomen's own section, which
        // runs from 26 to 48.
        s._posBabe = set.Place("Policewomen", set.Start + 31);
        s.Giant = set.LooseShadow("ZombieBadass_gatling", set.Start, 5.6f);
        // Thrown on the lit fronts: on the road it would be black on black, and half of it below the words.
        (s.Giant.Transform.LocalEuler, s.Giant.Transform.LocalScale) = (default, s.Giant.Transform.LocalScale * new Vector3(2.2f, 1.4f, 1));
        // White leaves the shadow's colours as they are, and only the alpha of .92 lets a little
        // of the wall through.
        s.Giant.Object.Get<SkeletonView>()!.Colour = new(1, 1, 1, .92f);
        s.Giant.Figure!.FlipX = true;                               // his gun points at the hero
        s.Giant.Enabled = false;                                    // it stays there
        // This hides the whole object, whereas the line above stops one component. When the object
        // is activated later, that component is still off and the giant doesn't wander.
        s.Giant.Object.SetActive(false);
        set.GiantFoot();
    });

    // ---- The sheriff: 3-6 to 3-9

    static void Squad(StageSet set) => set.Script<KQStory26>(s =>
    {
        // The script takes the whole array here, not single ways, so the count and order of these
        // numbers are part of what it gets.
        s._section0 = set.WaysTo(14, 42, 66);
        var entrance = set.Start + 12.5f;
        s._section0[0].Animator = set.Effect("FxExitLight", entrance).Add<Animator>(a => a.Clips = new AnimatorClips("light").State("shine", 1));
        // Half a metre before the entrance at 12.5, so the hero reaches the trigger before the
        // spot where the light and the sheriff are.
        s.EventTrigger = set.Exit("First way", set.Start + 12);
        (s._posHero, s.SheriffPos, s.SherifTarget) = (set.Place("Audience", set.Start + 16), set.Place("Sheriff", entrance), set.Place("Out of the dark", set.Start + 78));
        // The squad queues to the left of the entrance, 1.2 apart, with the first man nearest to
        // it.
        s.CopPos = set.Places("Squad", entrance - 1.4f, entrance - 2.6f, entrance - 3.8f);
        s.Lamp = set.Effect("FX_CarriedLamp", entrance);
        set.PoweredTo = set.Start + 4;
        set.LiveWire(it => (it.HurtsHeroes, it.Pause) = (.22f, 8));
        s.PrisonGuard_S4 = set.Stretch("Last fight", set.Start + 56, set.Right, shown: false);
    });

    static void NobodyBehind(StageSet set) => set.Script<KQStory27>(s =>
    {
        var ways = set.WaysTo(20, 40, 58);
        (s._section1, s._section2, s._section3) = (ways[0], ways[1], ways[2]);
        s._sectionEnd = set.Section("End", set.Right - 20, set.Right, exit: set.Right);
        // Negative offsets put the squad behind the start, 1.5 apart.
        s.CopPos = set.Places("Squad", set.Start - 1.5f, set.Start - 3, set.Start - 4.5f);
        // The stalker's limit is read from the exit trigger of the second way, so moving that way
        // moves the limit too. The ways have to be made before this line.
        set.Stalker("ShadowAssasin", it => (it.To, it.First, it.Pause, it.HurtsHeroes) = (ways[1].ExitTrigger!.Transform.Position.X, 2, 4, .4f));
        s.SherifClips = [Say("大家跟好，我殿後……我是說前面！")];
        (s.SheriffGoGoGo, s.Victory) = (Say("跟我來，走走走！"), Say("我就說後面沒人嘛。"));
    });

    /// <summary>
    /// The spoken line is also the resource's name, so changing one character in a caller asks for
    /// another clip. The exclamation mark checks nothing at run time.
    /// </summary>
    static AudioClip Say(string words) => Resources.Load<AudioClip>(Sheriff + words)!;

    static void InOneBreath(StageSet set) => set.Script<KQStory27_test>(s =>
    {
        // Three equal stretches of 24. The third serves as the end section, so unlike the other
        // telling of this mission the end is not measured from set.Right.
        var ways = set.WaysTo(24, 48, 72);
        (s._section1, s._section2, s._sectionEnd) = (ways[0], ways[1], ways[2]);
    });

    static void Trembling(StageSet set) => set.Script<KQStory28>(s =>
    {
        // The setup of the officer is shared and lives in SpecialStages. It receives the script as
        // well as the set.
        SpecialStages.Officer(set, s);
        s._target = set.Place("Far from here", set.Right - 10);
        set.SawBlade(it => (it.HurtsHeroes, it.Pause) = (.24f, 9));
    });

    static void Push(StageSet set) => set.Script<KQStory29>(s =>
    {
        // Measured from the right edge, so it follows the stage's width, while the two ways below
        // keep their distance from the start.
        s.delayMovePos = set.Place("Down there", set.Right - 10);
        var ways = set.WaysTo(20, 42);
        (s._sectionData, s.Last) = (ways[0], ways[1]);
        s.SherifSerif = Say("我沒有在抖，是風！");
        set.Gale(it => it.HurtsHeroes = .17f);
    });

    // ---- 3-10

    static void Zorori(StageSet set) => set.Script<KQStory30>(s =>
    {
        // The second way begins at 22. The sheriff at 24 and Zorori at 26.2 therefore meet just
        // inside the boss section.
        var ways = set.WaysTo(22, 42);
        (s._section0, s._sectionBoss) = (ways[0], ways[1]);
        (s.pos, s.posBoss) = (set.Place("Sheriff", set.Start + 24), set.Place("Zorori", set.Start + 26.2f));
        s.GetsAway = set.PoliceCar(it => (it.First, it.Pause, it.HurtsHeroes) = (12, 9, .06f));
        // The car is configured first and then put to sleep, so it does nothing until its object
        // is activated.
        s.GetsAway.Object.SetActive(false);
    });

    static void Aftermath(StageSet set)
    {
        set.Script<KQStory30Cutscene>(s =>
        {
            s.enegy_explosion = set.Sound("Audio/energyExplosion");
            // He is created hidden, and the script gets his object rather than the actor, so the
            // mirroring has to be done here.
            var sheriff = set.Actor("storySherifMember", set.Start + 3.2f, motion: "whole_Idle_EquipSMG_sheriff", shown: false);
            (sheriff.FlipX, s._sheriff) = (true, sheriff.Object);
        });
        // The wrecks and the energy stand outside the callback because no field of the script
        // refers to them.
        set.Prop("police_car/wreck", set.Start + 5, Back);
        set.Prop("obstacle/broken", set.Start - 5, Back);
        set.Prop("tomb/broken", set.Start + 8.4f, Back);
        // The house gathers strength until it bursts.
        var core = set.Start + 2.5f;
        // The track names must match the children made below. These begin hidden and join in at 5,
        // 6.5 and 8 seconds, then go out together at 10.6. The state lasts until 12, which leaves
        // 1.4 seconds with none of them showing.
        Make("Energy", At(core, 0, Middle), With<Animator>(a => a.Clips = new AnimatorClips("energy").State("gather", 12, s => s
                .Switch("Spark", 5, true).Switch("Glow", 6.5f, true).Switch("Aura", 8, true).Switch("Spark", 10.6f, false).Switch("Glow", 10.6f, false).Switch("Aura", 10.6f, false))),
            Make("Spark", Hidden, With<Particles>(p => p.Effect = "FxDivuvCharge")), Make("Glow", Hidden, At(-1.5f, 0, 1), With<Particles>(p => p.Effect = "FxDivuvCharge")),
            Make("Aura", Hidden, With<Particles>(p => p.Effect = "FxZororiSpikeAura")));
    }

    // ---- 2-7 again

    static void Rookies(StageSet set) => set.Script<KQStory17>(s =>
    {
        // A way covers only the 10 before its exit, so there are gaps: the first runs from 1 to 11
        // and the second from 24 to 34.
        s.Trigger = [.. ((float[])[11, 34, 50, 66, 82, 98]).Select((x, i) => set.Section($"Way {i}", set.Start + x - 10, set.Start + x, exit: set.Start + x))];
        // The places are not sorted from left to right: the fourth, at 25, lies between the second
        // and the third. Sorting them would change which index gets which place.
        s.First_ZombiesPos = set.Places("First fight", set.Start + 23, set.Start + 24.5f, set.Start + 26, set.Start + 25, set.Start + 27.5f);
        // The barrier at 17 falls in the gap between the first two ways, ahead of the first fight
        // at 23.
        var barrier = set.Wall("Barrier", set.Start + 17);
        barrier.SetActive(true);
        // The index matters. Entry 0 is the closed road, with the barrier and three obstacles
        // across the depth in one group, so they can be switched as one. Entry 1 is the police
        // car, hidden at first.
        s.War_In_The_Wall =
        [
            set.Group("Closed", barrier.Transform, set.Prop("obstacle", set.Start + 17, 1.4f).Transform, set.Prop("obstacle", set.Start + 17.3f, 3.2f).Transform, set.Prop("obstacle", set.Start + 17.6f, 5).Transform).Object,
            set.Prop("police_car", set.Start + 92, 5.2f, shown: false),
        ];
        // The four wait hidden between 91.5 and 95, around the police car at 92 and inside the
        // last way, which runs from 88 to 98.
        s.PoliceSaistes2 = [.. (((Minion Kind, float X, float Z)[])[(Minion.PoliceDidaDaZez_baton, 93, 1.6f), (Minion.PoliceBadass_gatling, 95, 4.4f), (Minion.PoliceOrvik, 94.4f, 2.6f), (Minion.PoliceDidaDaZez_pistol, 91.5f, 3)])
            .Select(it => set.Unit<KQShellMinion>(it.Kind, set.Start + it.X, it.Z, shown: false))];
    });
}
