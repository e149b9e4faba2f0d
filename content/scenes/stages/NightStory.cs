/*
 * Builds the streets of the second chapter and of mission 1-7 by filling the fields of one script
 * per mission. Plans ties a scene name to a builder; the builder gets a StageSet, makes camera
 * stretches, passages, spawn places, actors and fighters in metres along the street, and stores
 * them in the script. The earlier missions have a named field for each place, while those from 2-5
 * on take groups, where the order of the children is what tells them apart. Casts, figures and
 * parents are made last, from things already placed. Small helpers such as Passage, Milestone and
 * Walker keep the shared measures in one spot.
 */
namespace Content.Scenes.Stages;

/// <summary>
/// Chapter 2 and the citizen of mission 1-7. Streets are shown in stretches; places that two stretches use lie between them.
/// </summary>
static class NightStory
{
    /// <summary>Metres: an actor who leaves is out of the picture after so many.</summary>
    const float OutOfSight = 16;

    /// <summary>Metres: that a passage is deep, and the middle of the walkway.</summary>
    const float Behind = 24, Middle = 3;

    /// <summary>
    /// The numbers after @ are the same metres that the builders use, so a shop and the scene
    /// before it have to be moved together: the dentist at 79 and his queue, or the tea shops and
    /// the girl's way.
    /// </summary>
    public static readonly Dictionary<string, StagePlan> Plans = new()
    {
        ["mapSunset4_story07"] = new(Citizen, 150, "-car", "shop=抬頭手機行|低頭修理|eye@21", "bench@26", "shop=街尾到了|請抬頭|eye@128"),
        ["mapNight1_story11"] = new(Sleepless, 124, "-car", "shop=不夜城宵夜|明天再瘦|bowl@21", "stall@26"),
        ["mapNight2_story12"] = new(Neon, 124, "-car", "shop=霓虹燈管行|亮到鄰居搬走|star@21", "flag@17", "flag@25.5"),
        ["mapNight2_story13"] = new(Dance, 124, "-car", "gap@16", "shop=土風舞教室|踩到腳算你的|music@22", "speaker@17", "speaker@26.5"),
        ["mapNight3_story14"] = new(Doctor, 150, "-car", "shop=博士牙科|三個學位 零個麻醉|tooth@21", "bike@26", "shop=博士牙科|三個學位 零個麻醉|tooth@79"),
        ["mapNight4_story15"] = new(Schoolgirl, 150, "-car", "shop=放學補習班|放學就是上學|book@21", "shop=珍奶本店|二店在前面|boba@84", "shop=珍奶二店|三店在前面|boba@97", "shop=珍奶三店|半糖少冰|boba@110", "shop=珍奶四店|本店在後面|boba@127", "bike@16.5", "bike@26"),
        ["mapNight5_story16"] = new(Dancers, 140, "-car", "shop=街舞用品|膝蓋另售|music@21", "speaker@16.5", "speaker@25.8"),
        ["mapNight6_story17"] = new(BothSides, 170, "-car", "shop=和平派出所|今日打到九折|fist@21", "policecar@27"),
        ["mapNight7_story18"] = new(Squad, 150, "-car", "-power", "shop=停電百貨|手扶梯請用爬的|star@21", "flag@16.5", "flag@25.5", "-vending"),
        ["mapNight7_story19"] = new(Tower, 90, "-car", "gap@15", "shop=繳費中心|摸黑也收|coin@21", "boxes@26"),
        ["mapNight7_story20"] = new(Divuv, 90, "-car", "shop=粉紅毛沙龍|自然捲免費|scissors@21", "flag@17", "luggage@26"),

        // Other scripts of the same missions
        ["mapNight6_story17 test"] = new(set => set.Script<KQStageStoryTest0923>(s => WholeStreet(set, s)), 170, "-car") { District = "night" },
        ["mapNight7_story20 dorga"] = new(WalkingDivuv, 110, "-car") { District = "night" },
        ["mapNight1_story11 empty"] = new(set => set.Script<KQStageStoryEmpty>(), 60, "-car") { District = "night" },
    };

    // ---- 1-7

    static void Citizen(StageSet set) => set.Script<KQStageStory7>(s =>
    {
        // The first number is where he starts and the others are his stops. Six of the milestones
        // below lie exactly on stops, 46, 60, 74, 88, 102 and 128, and have to move with them.
        s._escort = Walker(set, "Escortee", 28, 46, 60, 74, 88, 102, 116, 128, 134);
        s._escortSkeleton = s._escort.SkeletalAnimation;
        s._initCamGuard = set.Stretch("First", 20, 40);
        // Lies just before the police at 32 and the bullies from 34 on, so the hero enters it as
        // he comes up to them.
        s._trigger0 = Passage(set, 27);
        (s._escortTrigger01, s._escortTrigger02, s._escortTrigger08, s._escortTrigger03) = (Milestone(set, 34), Milestone(set, 46), Milestone(set, 60),
            Milestone(set, 74));
        (s._escortTrigger04, s._escortTrigger05, s._escortTrigger07) = (Milestone(set, 88), Milestone(set, 102), Milestone(set, 128));
        s._bullys = [set.Fighter<KQShell>(Minion.ZombieDidaDaZez, 34, 2), set.Fighter<KQShell>(Minion.ZombieOrvik, 35, 4),
            set.Fighter<KQShell>(Minion.ZombieDidaDaZez, 36)];
        s.Polices = [set.Fighter<KQShellMinion>(Minion.PoliceDidaDaZez_baton, 32, 2, left: false),
            set.Fighter<KQShellMinion>(Minion.PoliceDidaDaZez_baton, 32.4f, 4, left: false)];
        // One of the two policemen from the list above, not a third one, so the list must be
        // filled first.
        s.LeashOwner = s.Polices[0];
        s.FX_Exit = set.Sound("Audio/fxExit");
        (s._supply0, s._supply1) = (set.Supply("First help", 26), set.Supply("Second help", 68));
        (s._tutoring_Escort, s._toturing_Background) = set.Lesson("保護市民", "他邊走邊看手機，誰也叫不動。\n跟著他，別讓殭屍打斷他的影片。\n<color=red>他一倒下，任務就失敗！</color>", s.endTutoring2);
        // Prefix and letter together name a field of the script: "_pos" with "G" fills _posG. The
        // letters have to match existing fields, and the ranges follow the citizen's way, from 45
        // to 137.
        set.Spawns(s, "_pos", "G H J K", 45, 55, inTurn: true);
        // The names are out of numerical order, and with inTurn that order counts; sorting them
        // would give the places to other fields.
        set.Spawns(s, "_posO", "1 4 5 6 2 3 10 11 12 7 8 9", 55, 69, inTurn: true);
        set.Spawns(s, "_posZ", "1 2 3 4 5 6", 69, 83, inTurn: true);
        set.Spawns(s, "_pos", "P Q R S T U", 83, 97, inTurn: true);
        set.Spawns(s, "_pos", "V W X Y", 100, 112, inTurn: true);
        set.Spawns(s, "_pos2", "A B C D E F G H I J K L", 112, 137, inTurn: true);
    });

    /// <summary>Counts also for a hero who is already a little further.</summary>
    static MivolHVSConditionCollider Passage(StageSet set, float x) => set.Trigger($"Passage {x}", x + Behind / 2, shown: false, width: Behind);

    /// <summary>
    /// Makes a named place for every stop and hands them to the caller in the order given, so the
    /// distances have to be listed as they are walked.
    /// </summary>
    static KQDefenceTargetEscort Walker(StageSet set, string cast, float from, params float[] way) =>
        Templates.Objectives.Caller(cast, from, Middle, [.. way.Select(x => set.Place($"{cast} to {x}", x))]);

    /// <summary>A place on somebody's way, hidden until it counts.</summary>
    static MivolEventCollider Milestone(StageSet set, float x)
    {
        var place = set.Exit($"Milestone {x}", x);
        // Switched off after it is made; the reference stays good, and the script can switch it on
        // when its turn comes.
        place.Object.SetActive(false);
        return place;
    }

    // ---- 2-1

    static void Sleepless(StageSet set) => set.Script<KQStageStory11>(s =>
    {
        set.Prop("energy_tower", 28, 5.4f);                         // the chapter is about it
        (s._camGuard1, s._camGuard2, s._camGuard3) = (set.Stretch("1", 20, 40), set.Stretch("2", 46, 70, shown: false),
            set.Stretch("3", 76, 104, shown: false));
        (s._trigger1, s._trigger3, s._trigger4) = (Passage(set, 30), Passage(set, 45), Passage(set, 75));
        // Letters missing from a row are used in another row or not at all; a letter listed twice
        // would overwrite the first place.
        set.Spawns(s, "_pos", "A B C D E F G H I J M N", 24, 44);
        set.Spawns(s, "_pos", "O Q", 50, 64);
        set.Spawns(s, "_pos", "R S T", 71, 75);
        set.Spawns(s, "_pos", "U V W", 80, 98);
        set.Spawns(s, "_pos2", "G H I J K L P Q R", 80, 104);
        // Twelve children get out of one taxi.
        const float stop = 60;
        (s._taxi, s._taxiStop, var children) = (set.Car("taxi", stop), set.Place("Taxi stop", stop), Line(set, 12, stop));
        // Car and children hang on the stop, so that moving the stop brings them all. The children
        // stand in pairs: 0 and 1 at .7 m left and right of 60 and depth 3.4, 2 and 3 at 1.85 m
        // and depth 4.1, and so on to 6.45 m for the last.
        foreach (var part in children.Append(s._taxi.Transform)) part.SetParent(s._taxiStop);
        // Twenty-four places: 0 to 11 lie in the street and 12 to 23 around the taxi. Swapping the
        // two halves would let the wrong ones step out of the car.
        s._posExtraA = [.. set.Spawns("Extra", 12, 24, 44), .. children];
    });

    /// <summary>To the left and to the right of a car in turn, each beyond the one before.</summary>
    static Transform[] Line(StageSet set, int people, float x) =>
        [.. Enumerable.Range(0, people).Select(i => set.Place($"Out {i}", x + (i % 2 * 2 - 1) * (.7f + i / 2 * 1.15f), 3.4f + i / 2 % 2 * .7f))];

    /// <summary>
    /// There are three spots, .9 m apart, and the remainder goes round them: of nine people,
    /// numbers 0, 3 and 6 share the left one.
    /// </summary>
    static Transform[] Doors(StageSet set, int people, float x) => [.. Enumerable.Range(0, people).Select(i => set.Place($"Door {i}", x + (i % 3 - 1) * .9f, 3.2f))];

    // ---- 2-2

    static void Neon(StageSet set) => set.Script<KQStageStory12>(s =>
    {
        (s._camGuard1, s._camGuard2, s._camGuard3) = (set.Stretch("1", 20, 40), set.Stretch("2", 46, 70, shown: false),
            set.Stretch("3", 76, 104, shown: false));
        (s._trigger1, s._trigger2, s._trigger3) = (Passage(set, 26), Passage(set, 45), Passage(set, 75));
        // Placed before the next lines flip her, give her a way out and put that animator into the
        // cast.
        s._vadiz = set.Actor("boss_Vadiz", 34);
        s._vadiz.FlipX = true;
        s._vadizAnimator = set.Leaving(s._vadiz, OutOfSight, 13);     // she has the last word on her way
        s._drama = set.Cast("Drama", true, s._vadizAnimator);
        s._watchPoint = set.Place("Watch", 32.5f);
        // Made hidden; the script has them as fighters, as figures and as the enemy list, three
        // views of the same three units.
        s.EliteDidaDaZezs = [.. (((float X, float Z)[])[(30.6f, 1.4f), (32.2f, 3), (31, 4.6f)])
            .Select(at => set.Fighter<KQShellMinion>(Minion.EliteDidaDaZez, at.X, at.Z, shown: false))];
        s._animEliteDidaDaZezs = StageSet.Figures(s.EliteDidaDaZezs);
        s._fightingsEnemy = [.. s.EliteDidaDaZezs];
        set.Spawns(s, "_pos", "D E F G H I", 26, 44);
        set.Spawns(s, "_pos", "J K L P Q V W X", 48, 72);
        set.Spawns(s, "_pos", "S T U", 71, 75);
        set.Spawns(s, "_pos2", "A B C D E F", 86, 104);
        // Eighteen places in four runs: 0 to 3 in the street, 4 and 5 just before the next passage
        // at 75, 6 to 13 in the street again, 14 to 17 near the passage. The runs are not sorted
        // by distance, so joining them would change who comes where.
        s._pos4A = [.. set.Spawns("4A", 4, 48, 70), .. set.Spawns("4A", 2, 71, 75), .. set.Spawns("4A", 8, 48, 70), .. set.Spawns("4A", 4, 70, 76)];
        s._pos4B = set.Spawns("4B", 3, 82, 92);
    });

    // ---- 2-3

    static void Dance(StageSet set) => set.Script<KQStageStory13>(s =>
    {
        (s._camGuard1, s._camGuard2, s._camGuard3) = (set.Stretch("1", 20, 40), set.Stretch("2", 46, 70, shown: false),
            set.Stretch("3", 76, 104, shown: false));
        (s._trigger1, s._trigger2, s._trigger3) = (Passage(set, 29), Passage(set, 45), Passage(set, 75));
        // The strong one dances at 33 with a partner 1.8 m to either side, and the camera's watch
        // point is the same 33.
        s._eliteChobbys = [set.Actor("EliteChobby_melee", 33)];
        s._DidaDaZezs = [set.Actor("ZombieDidaDaZez", 34.8f, 2.2f, "whole_Idle_dresser"), set.Actor("ZombieDidaDaZez", 31.2f, 2.2f, "whole_Idle_dresser")];
        s._eliteDrama = set.Cast("Dance", false, [.. s._eliteChobbys, .. s._DidaDaZezs]);
        s._watchPoint = set.Place("Watch", 33);
        // Fighters in their own right, standing hidden to the right of the dancers at 36.5 to
        // 38.5; the dancers themselves are mere actors.
        s.TBB = [set.Fighter<KQShellMinion>(Minion.ZombieDidaDaZez, 36.5f, 1.8f, shown: false),
            set.Fighter<KQShellMinion>(Minion.ZombieBabe_Katana, 37.5f, 3.4f, shown: false),
            set.Fighter<KQShellMinion>(Minion.ZombieDidaDaZez, 38.5f, 4.8f, shown: false)];
        set.Spawns(s, "_pos", "A B C D E F G H I", 26, 44);
        set.Spawns(s, "_pos", "J L N P Q R", 48, 70);
        set.Spawns(s, "_pos", "K M O", 70, 75);
        // The great number: two rows, the strong one in the middle of the first.
        const float floor = 58, apart = 1.7f;
        // The second row is shifted by half a column, .85 m, so that it shows between the first:
        // column 0 stands at 58 in front and at 58.85 behind. Column -4 exists in the second row
        // alone and evens out that shift to the right.
        Transform Dancer(int column, int row) => set.Place($"Dancer {column} {row}", floor + (column + .5f * row) * apart, row == 0 ? 1.7f : 4.2f);
        (s._posS, s._posT, s._posU, s._posV, s._posW, s._posX, s._posY) = (Dancer(-1, 0), Dancer(1, 0), Dancer(-2, 0), Dancer(0, 0), Dancer(2, 0), Dancer(-3, 0), Dancer(3, 0));
        (s._posZ, s._pos2A, s._pos2B, s._pos2C, s._pos2D, s._pos2E, s._pos2F) = (Dancer(0, 1), Dancer(-1, 1), Dancer(1, 1), Dancer(-2, 1), Dancer(2, 1), Dancer(-3, 1), Dancer(-4, 1));
        s._disco = set.MirrorBall(floor);
        s._floor = set.Place("Dance floor", floor);
        // Runs after the places, the ball and the floor exist, since the ! would hide a missing
        // one until SetParent fails. Afterwards the fourteen places and the ball move as one with
        // the floor.
        foreach (var part in (Transform?[])[s._posS, s._posT, s._posU, s._posV, s._posW, s._posX, s._posY, s._posZ, s._pos2A, s._pos2B, s._pos2C, s._pos2D, s._pos2E, s._pos2F, s._disco.Transform])
            part!.SetParent(s._floor);
        s._song = set.Sound("BGM/disco");
        set.Spawns(s, "_pos2", "G H I J", 92, 100);
        // Reaches from 82 to 104 and so encloses the stretch of the four places above, at 92 to
        // 100.
        set.Spawns(s, "_pos2", "K M N O", 82, 104);
    });

    // ---- 2-4

    static void Doctor(StageSet set) => set.Script<KQStageStory14>(s =>
    {
        (s._camGuard1, s._camGuard2) = (set.Stretch("1", 20, 38), set.Stretch("2", 44, 66, shown: false));
        (s._camGuard3, s._camGuard4) = (set.Stretch("3", 72, 94, shown: false), set.Stretch("4", 100, 124, shown: false));
        (s._trigger1, s._trigger2, s._trigger3, s._trigger4) = (Passage(set, 29), Passage(set, 43), Passage(set, 71), Passage(set, 99));
        set.Spawns(s, "_pos", "A B C F G H J K L", 24, 42);
        // Places between two stretches: the first ends at 38 and the second begins at 44, so
        // whoever appears here is met on the way.
        set.Spawns(s, "_pos", "D E", 39, 44);
        set.Spawns(s, "_pos", "I P Q R S T U V W X Y Z", 46, 70);
        set.Spawns(s, "_pos", "M N O", 66, 71);
        set.Spawns(s, "_pos2", "A B C D E F", 46, 70);
        set.Spawns(s, "_pos2", "M N O P Q R S T U V W X", 74, 98);
        // They queue for the dentist.
        (s._pos2G, s._pos2H, s._pos2I, s._pos2J, s._pos2K, s._pos2L) = (Patient(0), Patient(1), Patient(2), Patient(3), Patient(4), Patient(5));
        // Number 0 stands at 79.4, by the dentist's shop at 79, and the queue runs back to the
        // left, 1.15 m apart, to 73.65 for number 5. The function may stand below its use because
        // it is local.
        Transform Patient(int number) => set.Place($"Patient {number}", 79.4f - number * 1.15f, 4.6f);
        set.Spawns(s, "_pos3", "A B C D E F", 104, 126);

        (s._heroFinalPosition, s._heroFinalTrigger) = (set.Place("Meeting", 112), Passage(set, 112));
        (s._watchPoint, s._watchPoint2) = (set.Place("Watch", 115), set.Place("Watch the police", 110));
        s._vadiz = set.Actor("boss_Vadiz", 117.5f);
        s._vadiz.FlipX = true;
        // Needs the actor from above. A positive distance takes her off to the right.
        s._vadizAnimator = set.Leaving(s._vadiz, OutOfSight, 4);
        // The hero's meeting place at 112 lies between them: two strong ones at 116, and three at
        // 107 and 108 who are turned the other way with left: false. That closes him in from both
        // sides.
        s._fightingsEnemy =
        [
            set.Fighter<KQShellMinion>(Minion.EliteChobby_melee, 116, 4.8f, shown: false),
            set.Fighter<KQShellMinion>(Minion.ZombieDidaDaZez, 108, 4.6f, shown: false, left: false),
            set.Fighter<KQShellMinion>(Minion.ZombieDidaDaZez, 107, 3, shown: false, left: false),
            set.Fighter<KQShellMinion>(Minion.ZombieDidaDaZez, 108, 1.4f, shown: false, left: false),
            set.Fighter<KQShellMinion>(Minion.EliteChobby_melee, 116, 1.2f, shown: false),
        ];
        // Built from the list, so figure and fighter share an index; the same holds for the police
        // below.
        s._eliteChobbys = StageSet.Figures(s._fightingsEnemy);
        // They rise once: the motion is not looped, and they are hidden until then. The effect at
        // 110.2 lies midway between the two.
        s._fightingsAlly =
        [
            set.Fighter<KQShell>(Minion.PoliceDidaDaZez_baton, 110, 4.6f, shown: false, motion: "whole_Revive", left: false, loop: false),
            set.Fighter<KQShell>(Minion.PoliceDidaDaZez_baton, 110.4f, 1.4f, shown: false, motion: "whole_Revive", left: false, loop: false),
        ];
        s._policeAnim = StageSet.Figures(s._fightingsAlly);
        s._FX_Revival = set.Effect("FX_Revival", 110.2f);
    });

    // ---- 2-5

    static void Schoolgirl(StageSet set)
    {
        // Set before the script is made, and apart from it: the traffic belongs to the street.
        // Four values are given, and the rest stay as they are.
        set.Taxi(it => (it.To, it.First, it.Pause, it.HurtsHeroes) = (54, 8, 12, .08f));
        set.Script<KQStageStory15>(s => SendHome(set, s));
    }

    /// <summary>
    /// From here on the script gets groups in place of lettered fields, so a child's position in
    /// its group matters: adding or removing one shifts those behind it.
    /// </summary>
    static void SendHome(StageSet set, KQStageStory15 s)
    {
        s._camguardGroup = set.Group("Guards", set.Stretch("1", 20, 50, shown: false).Transform, set.Stretch("2", 50, 74, shown: false).Transform);
        // The second and third spans, 54 to 78 and 65 to 89, overlap; Passage makes them hidden,
        // so they need not count at once.
        s._tiggerGroup = set.Group("Triggers", Passage(set, 29).Transform, Passage(set, 54).Transform, Passage(set, 65).Transform);
        // Seventy-nine places in order: 0 to 8 while the hero is alone, then the six parts of the
        // escort from 9, 18, 29, 36, 52 and 64. Changing one count moves the beginnings after it.
        s._posGroup = set.Group("Places",
        [
            .. set.Spawns("Alone", 9, 26, 50), .. set.Spawns("Escort 1", 9, 84, 94), .. set.Spawns("Escort 2", 11, 92, 104),
            .. set.Spawns("Escort 3", 7, 98, 108),
            .. set.Spawns("Escort 4", 16, 108, 120), .. set.Spawns("Escort 5", 12, 116, 128), .. set.Spawns("Escort 6", 15, 124, 136),
        ]);
        s._WatchPoint = set.Place("Watch", 34);
        s._zombieKidGroup = [.. (((float X, float Z)[])[(32, 1.6f), (33.4f, 4.4f), (34.6f, 2.6f), (36, 4), (36.8f, 1.4f)])
            .Select(at => set.Actor("ZombieOrvik", at.X, at.Z, shown: false))];
        // Takes the children made just above, so it comes after them.
        s._badassGroup2 = set.Cast("Children", true, s._zombieKidGroup);

        s._escort = Walker(set, "Schoolgirl", 70, 80, 90, 100, 110, 120, 134);
        // Looks for the shops by the beginning of their titles. The four tea shops in this
        // mission's plan share it, at 84, 97, 110 and 127; giving one another title there takes it
        // out of this list.
        s.TeaShops = set.Doors("珍奶");
        s._exit = set.Place("Exit", 128);
        // The two wait behind the exit at 128, near her last stop at 134, and join her in the
        // "Escort" cast.
        s._chainsawSkeletonAnimation = [set.Actor("EliteBabe_chainsaw", 129, motion: "whole_Idle_EquipChainsaw"),
            set.Actor("EliteBabe_chainsaw", 131, 4.6f, "whole_Idle_EquipChainsaw")];
        s.EscortDrama = set.Cast("Escort", true, [s._escort, .. s._chainsawSkeletonAnimation]);
        // Seven points run along her way, and then come 82, 106 and 114, which lie between them.
        // The order is the index, so sorting the list would exchange them.
        s._escortTiggerGroup = set.Group("Her way", ((float[])[78, 86, 94, 102, 110, 118, 129, 82, 106, 114]).Select(x => Milestone(set, x).Transform));
        // Multiplication and remainder go from left to right before the sum: numbers 0, 1 and 2
        // stand at depths 1.4, 2.9 and 4.4, and number 3 comes back to 1.9. So a longer list stays
        // on the walkway. The units are made hidden.
        List<KQShellMinion> Waiting(params (Minion Kind, float X)[] units) =>
            [.. units.Select((unit, i) => set.Fighter<KQShellMinion>(unit.Kind, unit.X, 1.4f + i * 1.5f % 4, shown: false))];
        s._fightingsEnemy = Waiting((Minion.ZombieDidaDaZez, 79));
        s._extraEnemy0 = Waiting((Minion.ZombieDidaDaZez, 89));
        s._extraEnemy1 = Waiting((Minion.ZombieDidaDaZez, 113));
        s._extraEnemy2 = Waiting((Minion.ZombieBadass_melee, 124), (Minion.ZombieDidaDaZez, 122));
        s.fx_light = set.Sound("Audio/fxExit");
    }

    // ---- 2-6

    static void Dancers(StageSet set) => set.Script<KQStageStory16>(s =>
    {
        // The first stretch is hidden too, unlike in missions 2-1 to 2-4, where it is shown from
        // the beginning.
        s._camguardGroup = set.Group("Guards", set.Stretch("1", 20, 40, shown: false).Transform, set.Stretch("2", 46, 64, shown: false).Transform,
            set.Stretch("3", 70, 88, shown: false).Transform, set.Stretch("4", 94, 114, shown: false).Transform);
        // Five passages for four stretches: 45, 69 and 93 lie one metre before the next stretch,
        // and 106 is inside the last one, before the dance at 114.
        s._tiggerGroup = set.Group("Triggers", ((float[])[28, 45, 69, 93, 106]).Select(x => Passage(set, x).Transform));
        // Sixty-six places, not in the order of the street: "Between 2 and 3" and "3" come after
        // "End". The twelve called "Unused" still hold the numbers 0 to 11; without them, every
        // later place would move down by twelve.
        s._posGroup = set.Group("Places",
        [
            .. set.Spawns("Unused", 12, 30, 40), .. set.Spawns("1", 9, 24, 42), .. set.Spawns("Between 1 and 2", 3, 41, 45), .. set.Spawns("2", 15, 46, 68),
            .. set.Spawns("Between 3 and 4", 10, 88, 94), .. set.Spawns("End", 5, 102, 118), .. set.Spawns("Between 2 and 3", 6, 65, 69),
            .. set.Spawns("3", 6, 72, 90),
        ]);
        s._badassgroup = [set.Fighter<KQShellMinion>(Minion.EliteBadass_melee, 114, motion: "whole_Bullying_EquipNothing"),
            set.Fighter<KQShellMinion>(Minion.EliteChobby_melee, 112, 1.6f), set.Fighter<KQShellMinion>(Minion.EliteChobby_melee, 116, 1.6f)];
        s._enemySkeletons = StageSet.Figures(s._badassgroup);
        // The next line stops his loop and starts him at the end of the motion, so he lies there
        // from the first picture on and is not seen falling.
        var beaten = set.Actor("ZombieDidaDaZez", 114.3f, 2.4f, "whole_Dead");
        (beaten.StartLoop, beaten.StartsAtEnd) = (false, true);
        // The three fighters and the beaten one play together; the last is an actor and stays out
        // of the group that fights.
        s._badassDrama = set.Cast("Dance", false, [.. s._badassgroup, beaten]);
        s._watchPoint = set.Place("Watch", 114);
        (s._disco, s._song) = (set.MirrorBall(110), set.Sound("BGM/disco"));
    });

    // ---- 2-7

    static void WholeStreet(StageSet set, KQStageStory17Walk s)
    {
        s._camguardGroup = set.Group("Guards", (((float From, float To)[])[(20, 46), (54, 76), (84, 104), (112, 132), (138, 150)])
            .Select(it => set.Stretch($"From {it.From}", it.From, it.To, shown: false).Transform));
        // Nine passages, the first five in the order of the street and the rest close together
        // near its end. 138 comes after 142, so the index does not follow the distance.
        s._tiggerGroup = set.Group("Triggers", ((float[])[30, 52, 82, 110, 140, 141, 142, 138, 149]).Select(x => Passage(set, x).Transform));
        s._supplyGroup = set.Group("Supplies", ((float[])[40, 66, 94, 122]).Select(x => set.Supply($"Help {x}", x).Transform));
        // Sixty-five places. "At the first passage" comes fifth, at 37 to 39, though it lies
        // further back than the group before it. The groups after it begin at 40, 52, 55, 58 and
        // 61.
        s._posGroup = set.Group("Places",
        [
            .. set.Spawns("1", 12, 26, 50), .. set.Spawns("Between 1 and 2", 12, 42, 52), .. set.Spawns("2", 9, 54, 80),
            .. set.Spawns("Between 2 and 3", 4, 78, 82),
            .. set.Spawns("At the first passage", 3, 48, 52), .. set.Spawns("3", 12, 86, 108), .. set.Spawns("4", 3, 114, 130),
            .. set.Spawns("Between 3 and 4", 3, 107, 110), .. set.Spawns("The strong", 3, 124, 130), .. set.Spawns("Last", 4, 114, 134),
        ]);
        // This field takes the object itself, where other fields of the kind take the place.
        s._heroFinalPos = set.Place("Out", 152).Object;
    }

    static void BothSides(StageSet set) => set.Script<KQStageStory17>(s =>
    {
        // Comes first and fills the street; the lines after it add what this mission has besides.
        WholeStreet(set, s);
        s._watchPoint = set.Place("Watch", 34);
        // They call the hero, so they stand in his picture.
        s._PoliceModels = [set.Actor("DorkyPolice_Nazi", 23.9f, 2, "whole_Idle"),
            set.Actor("PoliceDidaDaZez_pistol", 24.7f, 4.4f, "whole_Idle_EquipPisto")];
        s._fightDrama = set.Cast("Police", true, s._PoliceModels);
        // Fighters, and not models like the two above, waiting further on at 44 and 45, near the
        // end of the first stretch.
        s._fightingsAlly = [set.Fighter<KQShell>(Minion.PoliceDidaDaZez_baton, 44, 2, left: false),
            set.Fighter<KQShell>(Minion.PoliceDidaDaZez_baton, 45, 4, left: false)];
        s._fightDrama2 = set.Cast("More police", false, s._fightingsAlly);
    });

    // ---- 2-8

    static void Squad(StageSet set) => set.Script<KQStageStory18>(s =>
    {
        // Kept apart because the script wants this stretch twice, as a field and as the first
        // child of the guards; both are the same object.
        s.CamGuard01 = set.Stretch("1", 20, 44, shown: false);
        // The car and the nine who get out of it share this number, so that they stay together.
        const float car = 81;
        s._car = set.Car("policecar", car);
        s._camguardGroup = set.Group("Guards", s.CamGuard01.Transform, set.Stretch("2", 50, 70, shown: false).Transform,
            set.Stretch("3", 76, 94, shown: false).Transform, set.Stretch("4", 100, 122, shown: false).Transform);
        s._tiggerGroup = set.Group("Triggers", ((float[])[31, 49, 75, 99, 127, 134]).Select(x => Passage(set, x).Transform));
        // Eighty-nine places. The car's nine are 40 to 48, on three spots beside the car, and
        // "Out" is the last, number 88, and a single place; a run added before them would shift
        // both.
        s._posGroup = set.Group("Places",
        [
            .. set.Spawns("1", 18, 26, 46), .. set.Spawns("Between 1 and 2", 6, 45, 50), .. set.Spawns("2", 8, 52, 74),
            .. set.Spawns("Between 1 and 2 again", 1, 49, 50), .. set.Spawns("2 again", 7, 54, 74),
            .. Doors(set, 9, car), .. set.Spawns("3", 3, 78, 98), .. set.Spawns("4", 9, 102, 124), .. set.Spawns("The strong", 3, 114, 120), .. set.Spawns("4 again", 24, 102, 126),
            set.Place("Out", 138),
        ]);
        // Visible from the start at 25 to 27.4, before the first passage at 31, and cast as a
        // squad below.
        s._fightingsAlly = [.. (((float X, float Z)[])[(25, 1.4f), (26, 3), (25, 4.6f), (27.4f, 2.2f)])
            .Select(at => set.Fighter<KQShell>(Minion.PoliceDidaDaZez_baton, at.X, at.Z, motion: "whole_Idle_EquipMelee"))];
        s.policeAlly = set.Cast("Squad", true, s._fightingsAlly);
    });

    // ---- 2-9

    static void Tower(StageSet set) => set.Script<KQStageStory19>(s =>
    {
        // The whole fight is measured from here: picture, enemies and the lady's entrance move
        // along when it changes. Of the 78 paired places at the two ends, 75 are taken, 37 pairs
        // and one more from the left, so the three strong ones hold the numbers 75 to 77.
        const float tower = 30;                                     // in the first picture, at its right
        // A copy, so the loaded structure itself stays as it was. The position, the health bar and
        // the script's target are read from this copy afterwards.
        s._defenceTarget = Resources.Load<SceneObject>("Structures/EnergyTower")!.Copy(new(tower, 0, 4), Quaternion.Identity)
            .Get<JuskDefenceEnergyTower>();
        set.Prop("energy_tower", tower, 5.6f);                      // what is defended is its core
        (s._defence, s.EscortHPBar) = (s._defenceTarget!.Transform, s._defenceTarget._hpBar!.Transform);
        // The picture reaches from 23 to 37. The two ends where enemies appear, 17 to 21 and 39 to
        // 43, lie outside it, so nobody springs up in view.
        s._camguardGroup = set.Group("Guards", set.Stretch("1", tower - 7, tower + 7, shown: false).Transform);
        // Left without children: the script gets a group to read, but no passage is laid on this
        // street.
        s._tiggerGroup = set.Group("Triggers");
        // From both ends of the picture in turn: there is a way to the tower, and time to stand in it.
        var (left, right) = (set.Spawns("Left", 39, tower - 13, tower - 9), set.Spawns("Right", 39, tower + 9, tower + 13));
        // The three strong ones come side by side: the camera shows their coming.
        s._posGroup = set.Group("Places", [.. left.Zip(right).SelectMany(pair => (Transform[])[pair.First, pair.Second]).Take(75), .. set.Spawns("The strong", 3, tower - 13, tower - 7, inTurn: true)]);
        s._fightingsAlly = [.. (((float X, float Z)[])[(25, 1.6f), (26.4f, 4.6f), (27.6f, 2.4f)])
            .Select(at => set.Fighter<KQShell>(Minion.PoliceDidaDaZez_baton, at.X, at.Z, motion: "whole_Idle_EquipMelee", left: false))];
        s._policeAlly = set.Cast("Police", true, s._fightingsAlly);

        s._watchVadizPoint = set.Place("Watch", tower + 13);
        // Stands at 46 behind her five servants, 3 m beyond the watch point, and leaves to the
        // right.
        s._vadizSkeleton = set.Actor("boss_Vadiz", tower + 16);
        s._vadizAnimator = set.Leaving(s._vadizSkeleton, OutOfSight, 4);
        s._vadizDrama = set.Cast("Vadiz", true, s._vadizAnimator);
        // The ranged ones stand at 44, behind the melee ones at 40 and 41.6.
        s._chobbyRangeSkeletons = [set.Actor("ZombieChobby_ranged", tower + 14, 4.8f), set.Actor("ZombieChobby_ranged", tower + 14, 1.2f)];
        s._chobbyMeleeSkeletons = [set.Actor("ZombieChobby_melee", tower + 11.6f, 4.4f), set.Actor("ZombieChobby_melee", tower + 11.6f, 1.6f),
            set.Actor("ZombieChobby_melee", tower + 10)];
        // One puff for each servant at his own place, the ranged first and then the melee. It
        // reads their positions, so it has to come after both lists, and keeps their order.
        s._birthSmokes = [.. ((Skeleton[])[.. s._chobbyRangeSkeletons, .. s._chobbyMeleeSkeletons])
            .Select(zombie => set.Effect("FX_BirthSmoke_N", zombie.Transform.Position.X, zombie.Transform.Position.Z))];
        s._enemyDrama = set.Cast("Servants", false, [.. s._chobbyRangeSkeletons, .. s._chobbyMeleeSkeletons]);
    });

    // ---- 2-10

    static void Divuv(StageSet set) => set.Script<KQStageStory20>(s =>
    {
        // The fight, the wall, the marks and the lady's flight are counted back from this number.
        const float divuv = 62;
        // Copied at the height of the hip and not at 0, unlike the tower, whose copy stands on the
        // ground.
        s.Divuv = Resources.Load<SceneObject>("Shells/[boss_Divuv]")!.Copy(new(divuv, KQShell.Hip, 3), Quaternion.Identity)
            .Get<BossDivuvPrefabLinker>();
        s._watchDivuv = set.Place("Watch", divuv - 3);
        s.HeroPosition = set.Place("Mark", divuv - 9);
        // From 49 to 58.5. The wall at 60.4 lies just beyond, so the hero is stopped shortly after
        // the end of the stretch and does not walk into the boss.
        s.CameraGuadBattle = set.Stretch("Fight", divuv - 13, divuv - 3.5f, shown: false);
        s._divuvCollider = set.Wall("Divuv's belly", divuv - 1.6f);
        s._divuvCollider.SetActive(true);
        s._fightingsAlly =
        [
            set.Fighter<KQShell>(Minion.PoliceDidaDaZez_baton, 25, 1.4f, motion: "whole_Idle_EquipMelee", left: false),
            set.Fighter<KQShell>(Minion.PoliceDidaDaZez_baton, 25, 4.6f, motion: "whole_Idle_EquipMelee", left: false),
            set.Fighter<KQShell>(Minion.PoliceDidaDaZez_pistol, 26.6f, 2.2f, motion: "whole_Idle_EquipPisto", left: false),
        ];
        s._policeAlly = set.Cast("Police", true, s._fightingsAlly);
        (s._vadizDrama, s._enemyDrama) = (set.Cast("Vadiz", false), set.Cast("Servants", false));
        s._HeroKillDivuvPosition = set.Place("After the fight", divuv - 10);
        // Hidden at 47 until the fight is over, behind the hero's place at 52.
        s._vadizSkeleton2 = set.Actor("boss_Vadiz", divuv - 15, shown: false);
        // A negative distance leads to the left: 26 m from 47 take her to 21, well past the place
        // at 40 where the hero follows her. The name picks another clip than the usual one.
        s._vadizAnimator2 = set.Leaving(s._vadizSkeleton2, -OutOfSight - 10, 3.5f, "vadiz2RunAway");
        s._HeroFinalPosition = set.Place("After her", divuv - 22);
        (s._posGroup, s._tiggerGroup, s._camguardGroup) = (set.Group("Places"), set.Group("Triggers"), set.Group("Guards"));
    });

    /// <summary>
    /// Another script on a street of the same mission, laid out without the helpers for passages:
    /// its triggers stand where they are named, with the size that set.Trigger gives them.
    /// </summary>
    static void WalkingDivuv(StageSet set) => set.Script<KQStageStory20_dorga>(s =>
    {
        const float divuv = 66;
        s._camguardGroup = set.Group("Guards", set.Stretch("1", 20, 42, shown: false).Transform, set.Stretch("2", 48, 66, shown: false).Transform);
        s._tiggerGroup = set.Group("Triggers", set.Trigger("0", 90).Transform, set.Trigger("1", 91).Transform);
        s._posGroup = set.Group("Places", set.Spawns("1", 2, 30, 42));
        s.ClosingDoorTrigger = set.Trigger("Door", 48);
        // Six fires 2 m apart, beginning 2 m before the door trigger at 48.
        s._GroundFire = set.Group("Fire", set.Places("Fire", 46, 48, 50, 52, 54, 56));
        // The actor for the scene stands in the same spot as the hidden fighter below; the one can
        // be exchanged for the other without a jump, as both take their place from divuv.
        s._divuvDramaSkeleton = set.Actor("boss_MrDivuv", divuv);
        s._divuvDramaSkeleton.FlipX = true;
        s._divuvDrama = set.Cast("Divuv", true, s._divuvDramaSkeleton);
        s._RealDivuv = set.Fighter<KQShell>(Minion.boss_MrDivuv, divuv, shown: false);
        s._watchDivuv = set.Place("Watch", divuv - 3);
        s._fightingsAlly = [set.Fighter<KQShell>(Minion.PoliceDidaDaZez_baton, 25, 1.4f, motion: "whole_Idle_EquipMelee", left: false),
            set.Fighter<KQShell>(Minion.PoliceDidaDaZez_pistol, 26, 4.4f, motion: "whole_Idle_EquipPisto", left: false)];
        s._policeAlly = set.Cast("Police", true, s._fightingsAlly);
        // A cast with nobody in it, so the script has something to call though no servants appear
        // here.
        s._enemyDrama = set.Cast("Servants", false);
        s._vadizSkeleton = set.Actor("boss_Vadiz", 48);
        // Takes her from 48 to 32, past the hero's last place at 40, which is why that place lies
        // to the left of the fight.
        s._vadizAnimator2 = set.Leaving(s._vadizSkeleton, -OutOfSight, 3.5f, "vadiz2RunAway");
        s._vadizDrama = set.Cast("Vadiz", false, s._vadizAnimator2);
        (s._HeroKillDivuvPosition, s._HeroFinalPosition) = (set.Place("After the fight", 54), set.Place("After her", 40));
    });
}
