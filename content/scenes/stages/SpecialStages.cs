/*
 * Keeps a table from scene name to StagePlan: a delegate that furnishes the street, its length and
 * its district. StageScenes merges the table with the other plan lists and registers its scenes.
 * Nothing here is built until a scene is opened; then the delegate receives a StageSet, puts
 * places, units and props into it, and adds the stage script with its fields filled. Positions are
 * metres, mostly counted from set.Start, so places that belong together have to be moved together.
 * Stages with more to arrange have their own methods below the table.
 */
using Content.Templates;

namespace Content.Scenes.Stages;

/// <summary>Stages that no mission leads to: "./workbench run HappySkull" opens one. Each is named after its script.</summary>
static class SpecialStages
{
    /// <summary>Metres: a street for one fight in one place, and one with a few walks.</summary>
    const float Arena = 56, Walks = 96;

    /// <summary>
    /// StageScenes pours this into one dictionary with the other lists, and a name that occurs in
    /// two of them makes that constructor throw. Within this initializer a repeated key would
    /// silently replace the earlier entry instead. The district must not be empty, or StageScenes
    /// does not offer the scene by its plan alone.
    /// </summary>
    public static readonly Dictionary<string, StagePlan> Plans = new()
    {
        // More routines
        ["KQRedRoutineStage08"] = Red(SheriffsPost, Arena),
        ["KQRedRoutineStage09"] = Red(set => set.Script<KQRedRoutineStage09>(s => s.posTarget = set.Place("Sheriff's goal", set.Start + 10)), Arena),
        ["KQRedRoutineDefenceCitizen"] = Red(Citizen, 76),
        ["KQRedRoutineStageDefenceThenGogogo"] = Red(Celebrity, Walks),
        ["KQRoutineSunsetDefenceBonus"] = new(Officer, Walks, "-car") { District = "sunset" },
        ["KQRoutineSunsetKillngGogogo"] = Sunset(set => set.Script<KQRoutineSunsetKillngGogogo>(s =>
            (s.trigger1, s.trigger2, s.trigger3) = (Way(set, 1), Way(set, 2), Way(set, 3))), Walks),
        ["InfinityMission"] = Night(set =>
        {
            // Its enemies are those whom a mission's row names.
            Brivor.Instance.StageId = KQModel.Stage.story_2_0011;
            // The script gets no places. It is added after StageId is set, and both happen anew
            // whenever the scene is dressed.
            set.Script<InfinityMission>();
        }, Walks),
        ["KQRoutineGreen1"] = Green(set => set.Script<KQRoutineGreen1>(s =>
            (s.telportTo, s.trigger1, s.trigger2) = (set.Place("Landing", set.Start + 4), Way(set, 1), Way(set, 2))), Walks),
        ["GreenCity_Routine_GoKillZombies"] = Green(set => set.Script<GreenCity_Routine_GoKillZombies>(), Arena),
        ["GreenCity_Routine_SleepCop"] = Green(set => set.Script<GreenCity_Routine_SleepCop>(s => s.SleepCop = set.Place("Sleeper", set.Start + 4, 4.4f)), Arena),
        ["GreenCity_Routine_SleepDog"] = Green(set => set.Script<GreenCity_Routine_SleepDog>(s => s.Shinnipori = set.Place("Brute", set.Start + 6)), Arena),

        // Chickens, and a race
        ["Murl_Escort"] = Green(Chickens, 150),
        ["Murl_NightCityRace"] = Night(Race, 130),

        // Troops by the clock
        ["KQStageRandom"] = Night(set => set.Script<KQStageRandom>(s => (s.spawningPoint1, s.spawningPoint3) = (set.Spawn("Right", set.Start + 12), set.Spawn("Left", set.Start - 8))), Arena),
        ["KQStageWaveShop"] = new(Shop, Arena, "-car") { District = "night" },
        ["HappySkull"] = Night(set => set.Script<HappySkull>(s =>
        {
            s.PrisonerGuards = set.Stretch("Guards", set.Left, set.Right);
            (s.SpawningPoint0, s.SpawningPoint1, s.SpawningPoint2) = (set.Spawn("Middle", set.Start + 8), set.Spawn("Right", set.Start + 15), set.Spawn("Left", set.Start - 6));
        }), Arena),
        ["GirlFriend"] = Sunset(set => set.Script<GirlFriend>(s =>
        {
            (s.SpawningPoint0, s.Boss) = (set.Spawn("Right", set.Start + 12), set.Spawn("Boss", set.Start + 17));
            (s.Food1, s.Food2, s.Food3) = (Food(set, "BattleSupplyHpSmall", 0), Food(set, "BattleSupplyHpSmall", 1), Food(set, "BattleSupplyHp", 2));
        }), Arena),
        ["StageZombieParty"] = Night(set => set.Script<StageZombieParty>(s =>
            (s.ZombieSpawningPoint1, s.ZombieSpawningPoint2, s.ZombieSpawningPoint3) = (set.Spawn("Left", set.Start - 7), set.Spawn("Right", set.Start + 12), set.Spawn("Stage", set.Start + 16))), Arena),
        ["Turn"] = Night(set => set.Script<Turn>(s =>
        {
            (s.S0sp, s.S1sp, s.S2sp) = (set.Spawn("First", set.Start + 10), set.Spawn("Second", set.Start + 32), set.Spawn("Third", set.Start + 54));
            (s.S0pg, s.S1pg, s.S2pg) = (set.Stretch("Part 1", set.Left, set.Start + 14), set.Stretch("Part 2", set.Left, set.Start + 36, shown: false), set.Stretch("Part 3", set.Left, set.Right, shown: false));
        }), Walks),
        ["ZombieBridge"] = Night(set => set.Script<ZombieBridge>(s =>
        {
            (s.Caramakabe, s.Supply) = (set.Stretch("Guards", set.Left, set.Right), Food(set, "BattleSupplyHp", 1));
            (s.ZombieSpawningPoint1, s.Boss, s.Boss1, s.Boss2) = (set.Spawn("Bridge", set.Start + 13), set.Spawn("Boss", set.Start + 15), set.Spawn("Left hand", set.Start + 12), set.Spawn("Right hand", set.Start + 17));
        }), Arena),

        // For those who work on the game
        ["AutoTest"] = Sunset(set => set.Script<AutoTest>(s => (s.gogogo1, s.gogogo2) = (Way(set, 1), Way(set, 2))), Walks),
        ["OXILStageMaster"] = Sunset(set => set.Script<OXILStageMaster>(s => s.OXILZombie = set.Spawn("Zombies", set.Start + 11)), Arena),
        ["KQStageExample"] = Sunset(Example, Arena),
        ["KQStageExample2"] = Sunset(set => set.Script<KQStageExample2>(s => s.positionOrvik = set.Spawn("Zombies", set.Start + 10)), Arena),
        ["KQStageGreenCityTest"] = Green(set => set.Script<KQStageGreenCityTest>(s => s.BossVadizTest = set.Unit<KQShell>(Minion.boss_Vadiz, set.Start + 9)), Arena),
        ["MinionPratice"] = Green(set => set.Script<MinionPratice>(s => (s.SandBag, s.Police) = (Sandbag.Hang(set.Start - 3, 3), StageSet.Copy("Shells/PracticePolice", set.Start + 4).GetBelow<PoliceCtrl>()!)), Arena),
        ["KQStageDebug"] = Sunset(set => set.Script<KQStageDebug>(s =>
        {
            // Kept in a local because the script's field and the bone follower below must refer to
            // the same skeleton.
            var figure = set.Figure("Vizoro", set.Start + 3, 4, "");
            (s._point, s._skeletonAnimation) = (set.Spawn("Zombies", set.Start + 9), figure.Get<Skeleton>());
            s._root = Make("Root", With<BoneFollower>(f => f.Skeleton = figure.Get<Skeleton>())).Get<BoneFollower>();
        }), Arena),
        ["JuskStageManager"] = Sunset(Zones, 160),
        ["KQStageTestBalance"] = Sunset(Balance, Arena),
        ["JuskStage2"] = Night(set => set.Script<JuskStage2>(s => s._gogogoGroup = set.Group("Ways", Way(set, 1).Transform, Way(set, 2).Transform)), Walks),
    };

    /// <summary>
    /// These four helpers only fill in the district. They take no wishes, so entries that need
    /// "-car" call the StagePlan constructor and set District themselves.
    /// </summary>
    static StagePlan Red(Action<StageSet> dress, float length) => new(dress, length) { District = "redroof" };
    static StagePlan Sunset(Action<StageSet> dress, float length) => new(dress, length) { District = "sunset" };
    /// <summary>
    /// Chooses the night district; the plan's separate Dark flag stays false.
    /// </summary>
    static StagePlan Night(Action<StageSet> dress, float length) => new(dress, length) { District = "night" };
    static StagePlan Green(Action<StageSet> dress, float length) => new(dress, length) { District = "green" };

    /// <summary>A way out every so many metres.</summary>
    static KQSectionData Way(StageSet set, int number, float every = 16) =>
        set.Section($"Way {number}", set.Start + (number - 1) * every, set.Start + number * every, exit: set.Start + number * every - 2);

    /// <summary>
    /// Each place is two metres farther right and one metre deeper than the one before: place 0 is
    /// at Start + 1 and depth 1.5, place 2 at Start + 5 and depth 3.5. The item starts hidden, so
    /// the script has to bring it out.
    /// </summary>
    static SceneObject Food(StageSet set, string name, int place) => StageSet.Copy($"Misc/{name}[dropItem]", set.Start + 1 + 2 * place, 1.5f + place, shown: false);

    static void SheriffsPost(StageSet set)
    {
        // One section covers everything from the start to the right end, with its exit at the very
        // end. It has to exist before the group and the script below can use it.
        var end = set.Section("End", set.Start, set.Right, exit: set.Right);
        set.Group("Sceneries", end.Transform);
        set.Script<KQRedRoutineStage08>(s => (s.target, s.sectionEnd) = (set.Place("Sheriff's post", set.Start + 9), end));
    }

    static void Citizen(StageSet set)
    {
        // Way 1 ends at Start + 16 with its exit at Start + 14, so the scene around the citizen,
        // at Start + 20, begins four metres beyond it.
        var (way, middle) = (Way(set, 1), set.Start + 20);
        var car = set.Prop("police_car", middle + 7, 4.8f);
        set.Script<KQRedRoutineDefenceCitizen>(s =>
        {
            (s.section1, s.escortee, s.policeCar) = (way, set.Caller(middle), car);
            // The animator is added to the car itself, so carShake and policeCar act on the same
            // object.
            s.carShake = car.Add<Animator>(a => a.Clips = RedRoutines.Car);
            (s.PoliceLeft, s.PoliceRight) = (set.Unit<KQShellMinion>(Minion.PoliceDidaDaZez_pistol, middle - 2), set.Unit<KQShellMinion>(Minion.PoliceDidaDaZez_pistol, middle + 2));
            // At Start + 24, between the right-hand policeman at Start + 22 and the car at Start +
            // 27.
            s.ZombieAttack = set.Unit<KQShellMinion>(Minion.ZombieDidaDaZez, middle + 4, 4);
            // Unlike the attacker above, this one is handed over only as a skeleton, not as a
            // unit.
            s.ZombieFall = set.Figure("ZombieDidaDaZez", middle + 5, 1.5f, "", left: true).Get<Skeleton>();
        });
    }

    static void Celebrity(StageSet set)
    {
        var stage = set.Start + 19;
        // With the stage at Start + 19, the parts run 0 to 19, 11 to 27, 30 to 46, and 46 to the
        // right end, counted from Start. The first two overlap by eight metres. The concert's
        // exit, at 30, lies beyond its own end, exactly where the third part begins.
        KQSectionData[] parts =
        [
            set.Section("Way", set.Start, stage, exit: stage - 6), set.Section("Concert", stage - 8, stage + 8, exit: stage + 11),
            set.Section("On", stage + 11, stage + 27, exit: stage + 25), set.Section("End", stage + 27, set.Right, exit: set.Right),
        ];
        set.Group("Parts", parts.Select(part => part.Transform));
        // The fields are filled by index, so a part inserted into the array above shifts the ones
        // after it.
        set.Script<KQRedRoutineStageDefenceThenGogogo>(s =>
        {
            (s.section0, s.sectionDefence1, s.sectionKeepGoing, s.sectionKeepGoing2) = (parts[0], parts[1], parts[2], parts[3]);
            s.defenceTarget = set.Fiddler(stage, 3.8f);
            s.bodyGuards = [set.Unit<KQShell>(Minion.PoliceBadass_melee, stage - 2.5f), set.Unit<KQShell>(Minion.PoliceBadass_melee, stage + 2.5f)];
        });
    }

    /// <summary>
    /// Adds the script and leaves the furnishing to the overload, which takes a script that already
    /// exists and can be called from elsewhere in the assembly.
    /// </summary>
    static void Officer(StageSet set) => set.Script<KQRoutineSunsetDefenceBonus>(s => Officer(set, s));

    internal static void Officer(StageSet set, KQRoutineSunsetDefenceBonus s)
    {
        // Everything hangs on this point, at Start + 17. The way ends here, the post runs from 17
        // to 35, and the escort from 31 to 55, so the escort begins at the post's first exit, four
        // metres before the post ends.
        var post = set.Start + 17;
        (s.section1, s.sectionDefence, s.sectionEscort) = (set.Section("Way", set.Start, post, exit: set.Start + 13), set.Section("Post", post, post + 18, exit: post + 14), set.Section("Escort", post + 14, post + 38, exit: post + 34));
        // It is passed twice: who has fought beyond it needn't go back.
        s.sectionDefence.ExitTrigger = set.Exit("Beyond the post", post + 20, width: 12);
        s.NPC = set.Unit<KQShellMinion>(Minion.PoliceBadass_melee, post);
        // Even indices stand in front and odd ones at the back: from left to right the depths are
        // 1.6, 4.4, 1.6, 4.4, two zombies on each side of the officer.
        s.zombies = [.. new[] { -3.5f, -2, 2, 3.5f }.Select((aside, i) => set.Unit<KQShell>(Minion.ZombieDidaDaZez, post + aside, i % 2 == 0 ? 1.6f : 4.4f))];
        s.Bd = set.Place("Shadow", post + 22);
        // They are broad: all in one row at the back, and before them whom the picture is about.
        const float row = 4.4f, front = 1.5f;
        // Seven places around Start + 55, where the escort section ends. Their order is the order
        // of the script's array and not that from left to right: index 0 is at -1.2 in the back
        // row, and index 6 is the single place in front.
        s.GachiCopPos = [.. (((float X, float Z)[])[(-1.2f, row), (-5.3f, row), (-3.3f, row), (1.2f, row), (3.3f, row), (5.3f, row), (0, front)])
            .Select((at, i) => set.Place($"Photograph {i}", post + 38 + at.X, at.Z))];
    }

    /// <summary>The mark grows for as long as the hero must still stay.</summary>
    [Kept("data")] static readonly AnimatorClips hiring = new AnimatorClips("hiring").State("rest", 1).State("Wait", 3, s => s.Scale("", 1, 1.8f, ease: Ease.Even));

    static void Chickens(StageSet set)
    {
        var ways = set.Ways(5, set.Start, 18, beforeEnd: 3);
        // The light, the mark, the zone and the second chicken place are all measured from here,
        // so they move together.
        var hire = set.Start + 44;
        set.Script<Murl_Escort>(s =>
        {
            // The fifth way goes to index 0 and the first four follow at 1 to 4. Anyone who
            // changes the number of ways must change these indices too.
            s.Trigger = [ways[4], .. ways[..4]];
            s.DramaChickenPos = set.Places("Audience", set.Start + 3, set.Start + 4, set.Start + 5, set.Start + 6, set.Start + 7);
            s.ChickenPosition = set.Places("Chickens", set.Start + 2, hire + 2);
            s.Finishline = set.Place("Finish", set.Start + 98);
            // The script is not given this light. It marks the finish only as long as both use the
            // same 98 metres.
            Make("Finish light", At(set.Start + 98, 0, 3), With<Particles>(p => p.Effect = "FX_Exit"));
            s.CamGuard = set.Stretch("Last part", set.Left, set.Right, shown: false);
            (s.LightInstruction, s.HelpAnim) = (Hidden("Light", "FxExitLight", hire), set.Prop("position_mark", hire, 5.5f));
            // The zone reaches a metre and a half to either side of the mark. The next statement
            // reads both ChickTrigger and HelpAnim, so it has to come after their assignments.
            s.ChickTrigger = StreetParts.Zone("Hiring", hire - 1.5f, hire + 1.5f, With<ChickenTrigger>()).Get<ChickenTrigger>();
            (s.HireChicken, s.ChickTrigger!.anim) = (s.ChickTrigger.Object, s.HelpAnim.Add<Animator>(a => a.Clips = hiring));
        });

        // Vocabulary.Hidden is written out because the bare name would mean this local function.
        static SceneObject Hidden(string name, string effect, float x) => Make(name, At(x, 0, 3), Vocabulary.Hidden, With<Particles>(p => p.Effect = effect));
    }

    static void Race(StageSet set) => set.Script<Murl_NightCityRace>(s =>
    {
        s.PositionK = set.Place("Pursuers", set.Start - 7);
        // Half comes first, then the finish. The finish is measured from the right end, so it
        // moves with the length of the plan while the half does not.
        s.Trigger = [set.Trigger("Half", set.Start + 38), set.Trigger("Finish", set.Right - 8)];
        // They stand at Start + 46, 48 and 50, at depths 1.5, 3 and 4.5: a slanting line that
        // begins eight metres beyond the half trigger.
        s.skullspeed = [.. Enumerable.Range(0, 3).Select(i => set.Unit<KQShellMinion>(Minion.ZombieSkullSpeed, set.Start + 46 + 2 * i, 1.5f + 1.5f * i))];
    });

    static void Shop(StageSet set)
    {
        // The money text and the row of cells start empty, and the button gets no action here. All
        // three are handed to the script below.
        SceneObject money = Ui.Text("Money", new(Upper, 0, -50, 400, 60), "", 44, Ui.Yellow), cells = Make("Cells", Widget<Widget>(Centre, 0, 0, 900, 190)), go = Ui.Press("Go", new(Lower, 0, 36, 320, 96), "下一波", "green");
        cells.Add<Layout>(l => (l.Kind, l.Spacing) = (LayoutKind.Horizontal, new(16)));
        var shop = Ui.Screen("Shop", 40, Ui.Panel("Goods", new(Centre, 0, 0, 1000, 480), "雇幫手", "orange", money, cells, go));
        // The shop is closed when the stage begins; the script receives the whole screen as
        // canvasUiGoods.
        shop.SetActive(false);
        set.Script<KQStageWaveShop>(s =>
        {
            (s.canvasUiGoods, s.textFund, s.cellGroup, s.buttonProcceed) = (shop, money.Get<Label>(), cells.Transform, go.Get<Button>());
            (s.spawningPointLeft, s.spawningPointRight, s.defenceTarget) = (set.Spawn("Left", set.Start - 10), set.Spawn("Right", set.Start + 15), set.Fiddler(set.Start + 3, 4));
            // One guard on each side of the fiddler, who stands at Start + 3.
            s.bodyGuards = [set.Unit<KQShell>(Minion.PoliceDidaDaZez_baton, set.Start + 5), set.Unit<KQShell>(Minion.PoliceDidaDaZez_pistol, set.Start + 1)];
            // Six obstacles, four metres apart, from Start - 9 to Start + 11. The row lies between
            // the two spawning points at -10 and +15.
            s.obstacles = [.. Enumerable.Range(0, 6).Select(i => set.Prop("obstacle", set.Start - 9 + 4 * i, 5.7f).Add<KQClearableObstacle>())];
        });
    }

    static void Example(StageSet set) => set.Script<KQStageExample>(s =>
    {
        s.trigger1 = set.Trigger("Goal", set.Start + 12);
        // The goal of the call is two metres beyond the trigger above.
        s.defenceTarget = set.Caller(set.Start + 3, 3, set.Place("Goal of the call", set.Start + 14));
        (s.spawningPoint1, s.spawningPoint2, s.spawningPoint3, s.spawningPoint4) = (set.Spawn("1", set.Start + 8), set.Spawn("2", set.Start + 10), set.Spawn("3", set.Start - 6), set.Spawn("4", set.Start + 14));
    });

    /// <summary>Nine zones in one place: the built-in list of instructions begins in the sixth.</summary>
    static void Zones(StageSet set) => set.Script<JuskStageManager>(s =>
    {
        // Takes a function and not a finished transform, so that each zone gets an object of its
        // own even though all of them lie in the same place.
        Transform[] Zones(Func<Transform> make) => [.. Enumerable.Range(0, JuskStageManager.TOTAL_ZOOM_NUMBER).Select(_ => make())];
        s._startLocationGroups = Zones(() => set.Place("Start", set.Start));
        s._camGuardGroups = Zones(() => set.Stretch("Guard", set.Left, set.Right, shown: false).Transform);
        // Hidden, and four metres before the first position of the groups below.
        s._tiggerGroupsZoom5 = [set.Trigger("Begin", set.Start + 14, shown: false)];
        (s._posZoom5Group0, s._posZoom5Group1) = (Nine("First"), Nine("Second"));

        // Places one metre apart from Start + 18 on, as many as the script's constant allows. Both
        // groups cover the same positions but have separate objects.
        Transform Nine(string name) => set.Group(name, set.Places(name, [.. Enumerable.Range(0, JuskStageManager.MAX_POSITION_IN_GROUP).Select(i => set.Start + 18f + i)]));
    });

    static void Balance(StageSet set)
    {
        // The script comes first because the buttons below take its methods as their actions.
        // Kinds without a shell among the resources are left out, which means that every shell is
        // looked up when the scene opens.
        var script = set.Script<KQStageTestBalance>(s => (s.minions, s._troops) = ([.. Enum.GetValues<Minion>().Where(kind => Resources.Load<SceneObject>($"Shells/[{kind}]") != null)], [.. Enum.GetValues<Sheet.Troop.rowIds>()]));
        SceneObject status = Ui.Text("Status", new(UpperLeft, 30, -160, 480, 50), ""), list = Ui.List("List", new(UpperLeft, 30, -300, 480, 640), 4);
        (script.Status, script.ContentsGroup) = (status.Get<Label>(), list.Get<ScrollView>()!.Content!.Transform);
        // The template is fetched by its KQMaintitleCell, so Cell has to add that component.
        script.PrefabCell = World.Template(Cell).Get<KQMaintitleCell>();
        // The buttons are 150 wide and begin 160 apart. The first three fill the 480 of the list
        // below them, and Clean begins at its right edge, at 510.
        Ui.Screen("Choice", 40, status, list,
            Ui.Press("Minions", new(UpperLeft, 30, -216, 150, 70), "Minion", "red", script.MinionTab),
            Ui.Press("Troops", new(UpperLeft, 190, -216, 150, 70), "Troop", "red", script.TroopTab),
            Ui.Press("Patterns", new(UpperLeft, 350, -216, 150, 70), "Pattern", "red", script.PatternTab),
            Ui.Press("Clean", new(UpperLeft, 510, -216, 150, 70), "Clean", "cream", script.Clean));

        static SceneObject Cell()
        {
            var cell = Ui.Press("Cell", Spot.Tall(48), "", "orange");
            cell.Add<KQMaintitleCell>();
            return cell;
        }
    }
}
