/*
 * Builds the stages of the red routines from a private table that maps a scene name to a
 * StagePlan. A plan carries a builder that attaches the stage's script to the StageSet and fills
 * its fields, followed by layout strings. Short builders are lambdas inside the table, while the
 * two longer ones are the methods below it. Readers go through the public property, which hands
 * out copies with Dark switched on, so the table itself doesn't mention it.
 */
namespace Content.Scenes.Stages;

static class RedRoutines
{
    /// <summary>The car in which somebody has locked the sheriff, and the one that explodes.</summary>
    [Kept("data")] internal static readonly AnimatorClips Car = new AnimatorClips("car").State("Still", .1f)
        .State("sheriffSuckOut", 1.2f, Shake).State("DefenceCitizenCarShake", 1.2f, Shake, loop: true);

    /// <summary>They play in the dark zone.</summary>
    public static IEnumerable<KeyValuePair<string, StagePlan>> Plans => plans.Select(plan => KeyValuePair.Create(plan.Key, plan.Value with { Dark = true }));

    /// <summary>
    /// Entries are written through the indexer, so a repeated key would silently replace the
    /// earlier plan instead of throwing. Keys are compared letter by letter, odd spellings
    /// included.
    /// </summary>
    static readonly Dictionary<string, StagePlan> plans = new()
    {
        ["redRoutineKillingGogogo"] = new(set => set.Script<KQRedRoutineStageGogogo>(), 96, "roofed=往右走茶館|到了再往右|boba@21", "tree@26.5"),
        ["redRoutineKillingGogogo 1"] = new(set => set.Script<KQRedRoutineStageGogogo1>(), 96, "gap@15", "roofed=再往右走茶館|又是你|boba@21", "jar@17", "boxes@26"),
        ["redRoutineFollowSheiff"] = new(set => set.Script<KQRedRoutineStage07>(), null, "roofed=跟團旅行社|導遊走丟了|eye@21", "bench@26"),
        ["redRoutineGogogoTheDefenceDidadazez"] = new(set => set.Script<KQRedRoutineGogogoThenDefenceTsiabibha>(), 96, "roofed=電鋸保養|請勿試用|wrench@21",
            "boxes@26"),
        ["redRoutineSheriffGogogo"] = new(SheriffInTheCar, null, "-car", "roofed=開鎖師傅|車裡有人加價|wrench@21"),
        ["redRoutine3BabePoliceEscort"] = new(set => set.Script<KQRedRoutine3BabePolices>(s =>
            (s.sectionPoliceBabe, s.posBabe) = (set.Section("To the policewomen", set.Start, set.Start + 20, exit: set.Start + 15),
                set.Place("Policewomen", set.Start + 20))), null, "roofed=女警宿舍|訪客請先投降|heart@21", "plant@26"),
        ["redRoutineGachimuchiCop"] = new(StrongCops, 100, "roofed=兄貴武館|都是好意|fist@21", "lion@16.5", "lion@26"),
        ["StandardEscortBadAss"] = new(set => set.Script<KQRedRoutineEscortPoliceChobby>(s =>
            (s.pos1, s.turret) = (set.Place("Post", set.Start + 32), set.Unit<KQShellMinionChobbyRangedTurret>(Minion.ZombieChobbyRangedTurret, set.Start + 52,
                shown: false))), 96, "roofed=猛男接送|不急不急|fist@21", "jar@26"),
    };

    /// <summary>
    /// Both shaking states use these turns. A turn begins at the angle and second where the last
    /// one stopped: 0 to 5, to -5, to 6, and back to 0 at 1.2. That is also the length of the
    /// states, so the looped one starts over without a jump.
    /// </summary>
    static void Shake(AnimatorState s) =>
        s.Turn("Picture", 0, 5, 0, .15f).Turn("Picture", 5, -5, .15f, .4f).Turn("Picture", -5, 6, .4f, .7f).Turn("Picture", 6, 0, .7f, 1.2f, Ease.Over);

    static void SheriffInTheCar(StageSet set)
    {
        // The car, the sheriff and the hero's place hang on this value. With Start at 10 the car
        // is at 15, the sheriff at 16 and the audience at 19.5.
        var carX = set.Start + 5;
        var drama = set.Section("Car", set.Start, set.Start + 16, exit: set.Start + 16);
        var it = set.Prop("police_car", carX, 4.6f);
        it.Transform.SetParent(drama.Transform);
        // The animator sits on the car but is handed to the section, through which the script can
        // reach it.
        drama.Animator = it.Add<Animator>(a => a.Clips = Car);
        var goal = set.Section("Goal", set.Right - 16, set.Right, exit: set.Right);
        set.Group("Dramas", drama.Transform);
        set.Script<KQRedRoutineStage06>(s =>
        {
            (s.section0, s.section3) = (drama, goal);
            (s.posHero, s.sheriff) = (set.Place("Audience", carX + 4.5f), set.Unit<KQShellMinion>(Minion.storySherif, carX + 1, shown: false));
            // The unit has to be in s.sheriff before its figure can be looked up. The new skin
            // goes into a copy of the data made by "with", so the instance it had before is not
            // altered.
            var figure = StageSet.FigureOf(s.sheriff);
            figure.Data = figure.Data! with { Skin = "member" };        // the hat that he wears in this district since 3-4
        });
    }

    static void StrongCops(StageSet set)
    {
        var meeting = set.Start + 20;
        // The order is middle, then the inner pair, then the outer pair. With Start at 0 that
        // gives 20, 17, 23, 15 and 25, and the script's five fields take them in this order.
        var places = set.Places("Shinnipori", meeting, meeting - 3, meeting + 3, meeting - 5, meeting + 5);
        set.Script<KQRedRoutineGachimuchiCop>(s =>
        {
            // The exit lies 9 before the section's right edge, at Start + 11, while the two later
            // sections have theirs at the edge itself. The three join without gaps: 0 to 20, 20 to
            // 29 and 29 to 50 from Start.
            s.trigger1 = set.Section("Way 1", set.Start, meeting, exit: meeting - 9);
            s.trigger2 = set.Section("Way 2", meeting, meeting + 9, exit: meeting + 9);
            s.trigger3 = set.Section("Way 3", meeting + 9, meeting + 30, exit: meeting + 30);
            (s.Shinnipori1, s.Shinnipori2, s.Shinnipori3, s.Shinnipori4, s.Shinnipori5) = (places[0], places[1], places[2], places[3], places[4]);
        });
    }
}
