/*
 * Describes ten stages, one builder method per script, and publishes them as plans; the builders
 * are delegates, so nothing is placed until a StageSet runs one. A builder first works out a few
 * anchors in metres, mostly from set.Start and Part, and then gives set.Script a callback that
 * fills the script's fields with fighters, places and passages. Inside a callback the order
 * counts: a field that is read from another one, such as the figures of a list of fighters, is
 * filled after it.
 */
namespace Content.Scenes.Stages;

/// <summary>The missions of the fifth chapter. No table row leads to them yet: each scene is named after its script.</summary>
static class HellStory
{
    const float Part = StageSet.Part;

    /// <summary>
    /// The keys are taken from the script classes with nameof, so renaming a class renames its
    /// scene key as well. Whoever looks a stage up by a written name has to follow.
    /// </summary>
    public static readonly Dictionary<string, StagePlan> Plans = new()
    {
        [nameof(Chapter5_1)] = Hell(Change, 140),
        [nameof(Chapter5_2)] = Hell(Lavatory, 150),
        [nameof(Chapter5_3)] = Hell(Ice, 130),
        [nameof(Chapter5_4)] = Hell(Toll, 140),
        [nameof(Chapter5_5)] = Hell(Earthquake, 150),
        [nameof(Chapter5_6)] = Hell(Diet, 130),
        [nameof(Chapter5_7)] = Hell(Gymnastics, 130),
        [nameof(Chapter5_8)] = Hell(PocketMoney, 150),
        [nameof(Chapter5_9)] = Hell(Crossing, 130),
        [nameof(Chapter5_10)] = Hell(Exam, 90),
    };

    /// <summary>
    /// The "-car" entry and the district hold for the whole chapter; a change here reaches the ten
    /// plans at once.
    /// </summary>
    static StagePlan Hell(Action<StageSet> dress, float length) => new(dress, length, "-car") { District = "hell" };

    /// <summary>
    /// Finds its target by the name "chicken" and carries it 28 to the left in 16 seconds, an even
    /// 1.75 a second. It neither loops nor leads on to another state.
    /// </summary>
    static readonly AnimatorClips outing = new AnimatorClips("outing").State("walk", 16, s => s.Move("chicken", default, new(-28, 0), ease: Ease.Even));

    static void Change(StageSet set)
    {
        // The ways begin one Part after the start here, while most stages of the chapter begin
        // them at set.Start itself.
        var (drama, ways) = (set.Start + 9, set.Ways(3, set.Start + Part));
        set.Script<Chapter5_1>(s =>
        {
            (s.DramaPos, s.Trigger) = (set.Exit("Drama", drama), ways);
            s.CopPos = [set.Place("Police 1", drama + 6, 1.4f), set.Place("Police 2", drama + 6.6f), set.Place("Police 3", drama + 6, 4.6f),
                set.Place("Round", set.Start - 11, 2)];
        });
        // A family for whom it is never too hot
        foreach (var (who, behind) in ((string, float)[])[("slave_pet_chicken_Huge", 0), ("pet_chicken_Normal", 2.2f), ("pet_chicken_Normal", 3.2f),
            ("pet_chicken_Normal", 4.1f)])
        {
            // Built at 0, 0 because the "Outing" object made below supplies the place in the
            // street, and the clip moves the bird inside that parent. The second number of the
            // pair sets the followers back by 2.2, 3.2 and 4.1, on the right of the big one, since
            // the walk goes left.
            var chicken = set.Actor(who, 0, 0, "pet_chicken_Walk");
            chicken.FlipX = true;
            Make("Outing", At(set.Start + 10 + behind, 0, 2), chicken.Object, With<Animator>(a => a.Clips = outing));
            // Has to match the name in the outing clip, or the clip has nobody to move.
            chicken.Object.Name = "chicken";
        }
    }

    static void Lavatory(StageSet set)
    {
        var (ways, door) = (set.Ways(3, set.Start), set.Start + 2 * Part + 2);
        // Counted from the right end and not from the start, so the gang keeps its distance to the
        // end when the length in the plan changes.
        var gang = set.Right - 10;
        // Brings the third exit to 14 m before the gang. The with expression replaces X and keeps
        // height and depth; the ! relies on Ways having given this way an exit trigger.
        ways[2].ExitTrigger!.Transform.Position = ways[2].ExitTrigger!.Transform.Position with { X = gang - 14 };
        set.Script<Chapter5_2>(s =>
        {
            s.Trigger = ways;
            s.BadBossCop =
            [
                set.Fighter<KQShellMinion>(Minion.PoliceBadass_gatling, gang, 3), set.Fighter<KQShellMinion>(Minion.PoliceDidaDaZez_pistol, gang - 1.6f, 1.4f),
                set.Fighter<KQShellMinion>(Minion.PoliceDidaDaZez_baton, gang - 1.4f, 4.6f),
            ];
            // Reads the list filled just above, so it cannot move up.
            s.BadBossAnim = StageSet.Figures(s.BadBossCop);
            s.BadCopPos = [set.Place("Queue 1", set.Start + Part + 7, 3), set.Place("Queue 2", set.Start + Part + 5.6f, 4.4f),
                set.Place("Queue 3", set.Start + Part + 4, 1.4f), set.Place("Queue 4", set.Start + Part + 9, 2)];
            s.HeroPos = set.Place("End of the queue", set.Start + Part + 1);
            // Hidden at first, on the same spot as the exit effect; the lavatory stands a little
            // deeper, at 5.4 against 4.6.
            s.Sheriff = set.Fighter<KQShellMinion>(Minion.storySherif, door, 4.6f, shown: false);
            s.FxExit = set.Effect("FX_Exit", door, 4.6f);
            set.Prop("lavatory", door, 5.4f);
            // With the exit at gang - 14 and this at gang - 8, the place lies 6 m beyond the exit
            // and still 8 m short of the gang.
            s.PosTarget = set.Place("Way home", gang - 8);
        });
    }

    static void Ice(StageSet set)
    {
        var (ways, group) = (set.Ways(3, set.Start), set.Start + 2 * Part + 8);
        set.Script<Chapter5_3>(s =>
        {
            (s.Trigger, s.ZGroupPos) = (ways, set.Place("Sleepers", group));
            // Six sleepers from group - 3 to group + 3.5. The remainder of i by 3 gives the depths
            // 1.2, 2.9 and 4.6 and makes numbers 2 and 5 the other kind; the even ones are set to
            // the left, the odd ones not.
            s.ZombieGroup = [.. Enumerable.Range(0, 6).Select(i => set.Fighter<KQShellMinion>(i % 3 == 2 ? Minion.ZombieOrvik : Minion.ZombieDidaDaZez,
                group - 3 + 1.3f * i, 1.2f + 1.7f * (i % 3), left: i % 2 == 0))];
        });
    }

    static void Toll(StageSet set)
    {
        var (ways, gate) = (set.Ways(3, set.Start), set.Start + 2 * Part);
        // Five calls give a zigzag: even numbers carry a baton at x, odd ones a pistol 1.2 further
        // right, at depths 1 to 5. They start hidden.
        KQShellMinion Collector(float x, int i) => set.Fighter<KQShellMinion>(i % 2 == 0 ? Minion.PoliceDidaDaZez_baton : Minion.PoliceDidaDaZez_pistol,
            x + (i % 2) * 1.2f, 1 + i, shown: false);
        set.Script<Chapter5_4>(s =>
        {
            s.Trigger = ways;
            s.BadCopR = [.. Enumerable.Range(0, 5).Select(i => Collector(gate + 13, i))];
            s.BadCopL = [.. Enumerable.Range(0, 5).Select(i => Collector(gate + 8, i))];
            // One list for both groups: figures 0 to 4 belong to the right group, 5 to 9 to the
            // left one.
            s.BadRAnim = StageSet.Figures([.. s.BadCopR, .. s.BadCopL]);
        });
    }

    static void Earthquake(StageSet set)
    {
        var ways = set.Ways(3, set.Start);
        set.Script<Chapter5_5>(s =>
        {
            (s.Trigger, s.ZororiPos) = (ways, set.Place("Crack", set.Start + 3 * Part + 16));
            // Takes its X from ZororiPos, which the line above must have set; moving the crack
            // moves the boss with it.
            s.BossZorori = set.Fighter<KQShell>(Minion.boss_Zorori, s.ZororiPos.Position.X, shown: false);
        });
    }

    static void Diet(StageSet set)
    {
        // Two ways that begin 6 m late; the table stands another 6 m after their two Parts.
        var (ways, table) = (set.Ways(2, set.Start + 6), set.Start + 6 + 2 * Part + 6);
        set.Script<Chapter5_6>(s =>
        {
            s.Trigger = ways;
            // Shadows from Start + 13 to Start + 20.5, at depths 1.4, 3 and 4.6 in rotation, so
            // that neighbours do not fall in one row.
            s.BombPos = [.. Enumerable.Range(0, 6).Select(i => set.Place($"Shadow {i}", set.Start + 13 + 1.5f * i, 1.4f + 1.6f * (i % 3)))];
            s.ChubPos = [.. Enumerable.Range(0, 4).Select(i => set.Place($"Guest {i}", table + 2 * i, i % 2 == 0 ? 1.8f : 4.2f))];
        });
    }

    static void Gymnastics(StageSet set)
    {
        var (ways, gym) = (set.Ways(3, set.Start), set.Start + 15);
        set.Script<Chapter5_7>(s =>
        {
            s.Trigger = ways;
            // Number 0 is the instructor, alone at gym and depth 3. The four others stand on a
            // slant before him, from 2.1 m and depth 1.2 to 5.4 m and depth 4.8.
            s.BadCop = [.. Enumerable.Range(0, 5).Select(i => set.Fighter<KQShellMinion>(i == 0 ? Minion.PoliceDidaDaZez_baton : Minion.PoliceBadass_melee,
                gym + (i == 0 ? 0 : 1 + 1.1f * i), i == 0 ? 3 : 1.2f + 1.2f * (i - 1)))];
            s.BadCopAnim = StageSet.Figures(s.BadCop);
        });
    }

    static void PocketMoney(StageSet set)
    {
        var (ways, shrine) = (set.Ways(4, set.Start), set.Start + 13);
        (Minion Kind, float X, float Z)[] cast =
        [
            (Minion.ZombieDidaDaZez, -1.6f, 1.6f), (Minion.ZombieDidaDaZez, -1.6f, 4.4f), (Minion.ZombieDidaDaZez, 1.6f, 1.6f),
            (Minion.ZombieDidaDaZez, 1.6f, 4.4f),
            (Minion.ZombieChobby_melee, 8.2f, 3), (Minion.ZombieChobby_melee, 5.6f, 3),
        ];
        set.Script<Chapter5_8>(s =>
        {
            (s.Trigger, s.DramaPos) = (ways, set.Place("Collection", shrine + 7));
            // Keeps the order of the cast table: the four at the corners of the shrine come first,
            // the two heavy ones last.
            s.Z4Money = [.. cast.Select(one => set.Fighter<KQShellMinion>(one.Kind, shrine + one.X, one.Z, left: false))];
            s.Z4MAnim = StageSet.Figures(s.Z4Money);
            s.ZomPos = [.. Enumerable.Range(0, 6).Select(i => set.Place($"Assassin {i}", set.Start + 3 * Part + 3 + 2 * i, 1.2f + 1.8f * (i % 3)))];
        });
        // Stands midway between the two heavy ones at 5.6 and 8.2, next to the drama place at
        // shrine + 7.
        set.Actor("PoliceDidaDaZez_baton", shrine + 6.9f, 2.9f, "whole_Fear_Loop1");
    }

    static void Crossing(StageSet set)
    {
        var (ways, crossing) = (set.Ways(3, set.Start), set.Start + 24);
        set.Script<Chapter5_9>(s =>
        {
            s.Trigger = ways;
            // Five places: 0 to 3 are a slanting row, and the last, number 4, is the way out 22 m
            // further on.
            s.ZomPos = [.. Enumerable.Range(0, 4).Select(i => set.Place($"Small one {i}", crossing + 1.2f * i, 2 + .7f * i)), set.Place("Away", crossing + 22)];
            s.BadassPos = set.Places("Wall", set.Start + 3 * Part + 3, set.Start + 3 * Part + 5, set.Start + 3 * Part + 7, set.Start + 3 * Part + 9);
        });
    }

    static void Exam(StageSet set)
    {
        var desk = set.Start + 13;
        set.Script<Chapter5_10>(s =>
        {
            // Set before the next line, which asks for this fighter's figure.
            s.Zorori = set.Fighter<KQShell>(Minion.boss_Zorori, desk);
            (s.ZororiAnim, s.ZomPos) = (StageSet.FigureOf(s.Zorori), set.Place("Class", desk - 5, 4.4f));
        });
    }
}
