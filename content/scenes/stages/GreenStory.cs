/*
 * Furnishes the streets of ten missions. Green gives each plan the same district and decor, and
 * the plan's method then places triggers, posts and figures and hands them to the mission's
 * script. Six of the missions go through the generic Patrol, which makes the ways and the three
 * policemen's posts before the mission adds its own fields. Most landmarks are counted in
 * stretches from set.Start, so that a fight lies beyond or between the ways that lead to it.
 */
namespace Content.Scenes.Stages;

/// <summary>The missions of the fourth chapter. No table row leads to them yet: each scene is named after its script.</summary>
static class GreenStory
{
    const float Part = StageSet.Part;

    /// <summary>
    /// The keys follow the names of the script classes, so renaming a class renames its scene.
    /// Finds lists some of these scenes as plain strings, which would not follow.
    /// </summary>
    public static readonly Dictionary<string, StagePlan> Plans = new()
    {
        [nameof(KQSceneStory31)] = Green(FreshAir, 100),
        [nameof(KQSceneStory32)] = Green(HandsUp, 140),
        [nameof(KQSceneStory33)] = Green(Listeners, 150),
        [nameof(KQSceneStory34)] = Green(Concert, 110),
        [nameof(KQSceneStory35)] = Green(Photograph, 130),
        [nameof(KQSceneStory36)] = Green(Disagreement, 140),
        [nameof(KQSceneStory37)] = Green(HairCare, 150),
        [nameof(KQSceneStory38)] = Green(Patrol, 130),
        [nameof(KQSceneStory39)] = Green(Eclipse, 170),
        [nameof(KQSceneStory40)] = Green(Graduation, 90),
    };

    static StagePlan Green(Action<StageSet> dress, float length) => new(dress, length, "-car") { District = "green" };

    /// <summary>Where three policemen stop beside the hero.</summary>
    static Transform[] Posts(StageSet set) => [set.Place("Post 1", set.Start + 2.4f, 1.6f), set.Place("Post 2", set.Start + 3.6f, 3.2f),
        set.Place("Post 3", set.Start + 2.6f, 4.8f)];

    /// <summary>
    /// The type parameter lets the mission's own fields be filled with their proper type, while the
    /// constraint guarantees Cop3Pos and Trigger.
    /// </summary>
    static void Patrol<T>(StageSet set, int ways, Action<T> fields) where T : GreenCityPatrol, new()
    {
        var areas = set.Ways(ways, set.Start);
        set.Script<T>(s =>
        {
            (s.Cop3Pos, s.Trigger) = (Posts(set), areas);
            // This runs last, so a mission may replace what was set above: Concert puts its own
            // three guards into Cop3Pos.
            fields(s);
        });
    }

    static void FreshAir(StageSet set)
    {
        // The exit is the very end of the section, and the place for the deep breath lies seven
        // metres past it.
        var way = set.Section("Way", set.Start, set.Start + Part, exit: set.Start + Part);
        set.Script<KQSceneStory31>(s => (s.Trigger, s.Pos) = (way, set.Place("Deep breath", set.Start + Part + 7)));
    }

    static void HandsUp(StageSet set)
    {
        var (ways, guard) = (set.Ways(2, set.Start, 24), set.Start + 60);
        set.Script<KQSceneStory32>(s =>
        {
            s.Trigger = ways;
            // One array serves two groups: summoners at index 0 to 2, guards at 3 to 5. Another
            // summoner would push the guards along.
            s.Pos = [.. set.Places("Summoners", set.Start + 32, set.Start + 33.4f, set.Start + 34.8f), set.Place("Guard 1", guard, 3),
                set.Place("Guard 2", guard + .6f, 4.8f), set.Place("Guard 3", guard + .3f, 1.2f)];
            s.HeroFeet = set.Place("Before the guard", guard - 1.8f);
        });
    }

    static void Listeners(StageSet set) => Patrol<KQSceneStory33>(set, 3, s =>
    {
        // The stage lies nine metres past the third and last way, and the seats are offsets from
        // it, so the audience moves with the stage.
        var stage = set.Start + 3 * Part + 9;
        s.DefenceTarget = set.Fiddler(stage, 4.2f);
        s.HeroFeet = set.Place("In the front row", stage - 6.4f);
        s.AudiencePos = Around(set, (-2.4f, 4.9f), (2.6f, 4.6f), (-3, 3.3f), (-2.2f, 1.8f), (2.2f, 2.4f), (-4.4f, 4.5f), (-4.2f, 1.9f));
        Transform[] Around(StageSet street, params (float X, float Z)[] seats) =>
            [.. seats.Select((seat, i) => street.Place($"Seat {i}", stage + seat.X, seat.Z))];
    });

    static void Concert(StageSet set)
    {
        var stage = set.Start + Part + 8;
        Patrol<KQSceneStory34>(set, 1, s =>
        {
            s.DefenceTarget = set.Fiddler(stage, 4);
            s.HeroFeet = set.Place("At the stage", stage - 3);
            // This replaces the posts at the start of the street, as the police here guard the
            // stage from its right side.
            s.Cop3Pos = [set.Place("Guard 1", stage + 3, 1.4f), set.Place("Guard 2", stage + 4, 3), set.Place("Guard 3", stage + 3.2f, 4.8f)];
            s.AudiencePos = [.. (((float X, float Z)[])[(-4.6f, 1.2f), (-5.2f, 2.6f), (-4.8f, 4), (-6.2f, 1.8f), (-6.6f, 3.3f), (-6, 4.9f)])
                .Select((seat, i) => set.Place($"Seat {i}", stage + seat.X, seat.Z))];
            // Index 0 is 20 metres ahead of the stage and index 1 is 10 metres behind it, so the
            // order decides from which side he is seen.
            s.ZiroruzPos = set.Places("Doctor", stage + 20, stage - 10);
        });
    }

    static void Photograph(StageSet set)
    {
        // Unlike the other landmarks this counts from the beginning of the street and not from
        // set.Start, so the ways and volunteers stay put if the start moves.
        const float vadiz = 74;
        // The exits fall at 46, 57, 61 and 65, each ending a section ten metres wide, so the last
        // three overlap. ToArray makes the sections once; a lazy query would make new ones each
        // time it is read.
        var ways = new[] { vadiz - 28, vadiz - 17, vadiz - 13, vadiz - 9 }.Select((x, i) => set.Section($"Way {i}", x - 10, x, exit: x)).ToArray();
        set.Script<KQSceneStory35>(s =>
        {
            (s.Trigger, s.Cop3Pos) = (ways, Posts(set));
            s.BossVadiz = set.Actor("boss_Vadiz", vadiz);
            (s.VadizPos, s.Hero) = (set.Place("Doctor", vadiz), set.Place("Opening", set.Start + 1));
            s.ZombiePos = [.. (((float X, float Z)[])[(-5.6f, 1.4f), (-5, 4.6f), (-4.2f, 3), (-3.4f, 1.2f), (-2.8f, 4.8f), (-7, 3)])
                .Select((at, i) => set.Place($"Volunteer {i}", vadiz + at.X, at.Z))];
            // The fourth place is the hero's, so it has to stay last.
            s.DeadPos = [set.Place("Lies 1", vadiz - 5.4f, 1.4f), set.Place("Lies 2", vadiz - 1.6f, 4.6f), set.Place("Lies 3", vadiz - .4f, 1.8f),
                set.Place("Lies the hero", vadiz - 3)];
            // The flash fills the whole screen, so it must not catch the pointer, or whatever lies
            // under it could not be clicked.
            s.WhiteBomb = Make("Flash", Filling<Image>(0, i => (i.Style, i.CatchesPointer) = ("flat white", false)), Hidden);
            Ui.Screen("Photograph", 90, s.WhiteBomb);
        });
    }

    static void Disagreement(StageSet set) => Patrol<KQSceneStory36>(set, 3, s =>
    {
        var ring = set.Start + 3 * Part + 8;
        s.HeroFeet = set.Place("Spectator", ring - 3.4f);
        s.FightClub = [set.Place("Pair 1", ring, 1.2f), set.Place("Pair 2", ring + 1, 3), set.Place("Pair 3", ring, 4.8f)];
    });

    static void HairCare(StageSet set) => Patrol<KQSceneStory37>(set, 3, s =>
    {
        // Three ways but only two stretches are counted here: the ring lies five metres into the
        // third, not beyond the last way.
        var ring = set.Start + 2 * Part + 5;
        s.HeroFeet = set.Place("Spectator", ring - 4);
        s.HeroFeet2 = set.Place("Before the salon", ring + 8, 1.6f);
        s.BossDivuv = set.Fighter<KQShell>(Minion.boss_MrDivuv, ring + 16, shown: false);
        // Even pairs stand at the ring and odd ones 4.4 metres further on, each a metre deeper
        // than the one before: pair 3 is at ring + 4.4, depth 4.
        s.FightClub = [.. Enumerable.Range(0, 5).Select(i => set.Place($"Pair {i}", ring + (i % 2 == 0 ? 0 : 4.4f), 1 + i))];
    });

    /// <summary>
    /// Ways and posts are all this mission sets, so there are no fields to add.
    /// </summary>
    static void Patrol(StageSet set) => Patrol<KQSceneStory38>(set, 3, _ => { });

    static void Eclipse(StageSet set) => Patrol<KQSceneStory39>(set, 4, s =>
    {
        s.ZombiesPos = set.Places("Summoners", set.Start + 11, set.Start + 12.2f, set.Start + 13.4f, set.Start + 14.6f, set.Start + 15.8f);
        s.ZororiPos = set.Place("Eclipse", set.Start + 4 * Part + 17);
        // The boss takes his X from ZororiPos, which therefore has to be set first.
        s.BossZorori = set.Fighter<KQShell>(Minion.boss_Zorori, s.ZororiPos.Position.X, shown: false);
    });

    static void Graduation(StageSet set)
    {
        var stage = set.Start + 18;
        set.Script<KQSceneStory40>(s =>
        {
            s.BossVadiz = set.Fighter<KQShell>(Minion.boss_Vadiz, stage);
            // The graduates stand three metres apart, from 8 before the stage to 4 behind it,
            // which leaves the doctor's own spot free.
            s.SpawnPos = set.Places("Graduates", stage - 8, stage - 5, stage - 2, stage + 1, stage + 4);
            s.Cop3Pos = [set.Place("Police 1", stage - 5.4f, 3.4f), set.Place("Police 2", stage - 6.8f, 4.8f), set.Place("Police 3", stage - 7.2f, 1.4f)];
            s.ZombiesPos = [set.Place("Best pupil", stage - 3.4f, 3), set.Place("Pupil 2", stage - 2.6f, 1.4f), set.Place("Pupil 3", stage - 2.4f, 4.6f),
                set.Place("Pupil 4", stage - 1.4f, 2.2f), set.Place("Pupil 5", stage - 1.2f, 3.9f)];
        });
    }
}
