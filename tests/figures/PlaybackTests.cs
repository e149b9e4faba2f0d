/*
 * Checks what an animated figure reports and how it stands as its clips advance. Most tests call
 * Hero, which writes their clips to a temporary folder, builds a figure from them and notes its
 * events in log as "track:event". They then call Set or Queue and go on with Advance, which
 * without an argument moves the figure by a sixtieth of a second. The later tests load the real
 * art and examine the whole cast, its motions and its drawings.
 */
using Art.Figures;
using Theatre.Figures;

namespace Tests.Figures;

/// <summary>The clock of the fight: what a clip reports and when, without any picture.</summary>
public class PlaybackTests
{
    static readonly string Content = Path.Combine(AppContext.BaseDirectory, "art");
    readonly List<string> log = [];

    /// <summary>A hero who knows a few clips written for the test.</summary>
    Figure Hero(string clips)
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        Directory.CreateDirectory(Path.Combine(folder, "motion"));
        Directory.CreateDirectory(Path.Combine(folder, "figures"));
        foreach (var file in new[] { "kit", "human", "rizade" }) File.Copy(Path.Combine(Content, "figures", file + ".svg"), Path.Combine(folder, "figures", file + ".svg"));
        // Each test clip is made of "stand", so this pose has to be defined ahead of them.
        File.WriteAllText(Path.Combine(folder, "motion", "rizade.txt"), "stand = lean 0\n" + clips);
        var figure = new Figure(new Cast(folder).Body("rizade"));
        // The folder can go at once, because the figure plays from what has been read into memory.
        Directory.Delete(folder, true);
        // These handlers are attached first, so an event is in the log before a test's own handler
        // reacts to it.
        figure.Cued += (track, cue) => log.Add($"{track}:{cue.Name}");
        figure.Completed += (track, passes) => log.Add($"{track}:done{passes}");
        figure.Ended += track => log.Add($"{track}:end");
        return figure;
    }

    static void Ticks(Figure figure, int count)
    {
        for (var i = 0; i < count; i++) figure.Advance();
    }

    [Fact]
    public void Cues_arrive_once_in_order_on_every_pass_and_track()
    {
        var figure = Hero("hit: 0 stand | .2 stand @melee | .25 stand @melee | .5 stand");
        figure.Set(0, "hit", true);
        // One long step covers the whole clip. Both cues must still come, in the order of their
        // times, before the pass is reported.
        figure.Advance(.5f);
        Assert.Equal(["0:melee", "0:melee", "0:done1"], log);
        Ticks(figure, 30);
        // The next 30 ticks are exactly one more pass, and the count of passes goes on to 2.
        Assert.Equal(["0:melee", "0:melee", "0:done2"], log.Skip(3));

        log.Clear();
        figure.Set(0, "hit");
        figure.Set(1, "hit");
        // Setting a clip over another reports an end, which does not belong to the count below.
        log.Clear();
        Ticks(figure, 60);
        // Two cues on each of two tracks. The 60 ticks are twice the clip's length, so a clip that
        // does not repeat gives its cues once.
        Assert.Equal(4, log.Count(l => l.EndsWith("melee")));
        Assert.Equal("hit", figure[0].Current!.Clip.Name);                           // finished, but still there
    }

    /// <summary>A hit pause holds the figure before the clip of the hit has begun.</summary>
    [Fact]
    public void Who_is_struck_in_a_lunge_is_seen_where_it_has_carried_him_until_time_goes_on()
    {
        var figure = Hero("lunge: 0 stand | .5 stand go 1\nhurt: 0 stand | .3 stand");
        figure.Set(0, "lunge");
        Ticks(figure, 30);
        figure.FlipX = true;
        figure.Set(0, "hurt");
        figure.Rest();
        // Neither the turn nor the new clip changes the distance already covered; only the next
        // tick does.
        Assert.Equal(1, figure.Way, .01f);
        Ticks(figure, 1);
        Assert.Equal(0, figure.Way);
    }

    [Fact]
    public void What_comes_back_into_sight_does_not_glide_out_of_how_it_was_last_seen()
    {
        var figure = Hero("lie: 0 stand turn -90 | 1 stand turn -90\nup: 0 stand | 1 stand");
        float Head() => figure.Bone(figure.Body.Mark("head")!.Value.Bone).Y;
        figure.Set(0, "up");
        Ticks(figure, 30);
        var standing = Head();
        figure.Set(0, "lie");
        Ticks(figure, 30);
        // Y grows downwards, so a lying head has the larger value.
        Assert.True(Head() > standing + 50);
        figure.Vanish();
        figure.Rest();
        figure.Set(0, "up");
        Ticks(figure, 1);
        // After a single tick the head is back at standing height. A blend from the lying pose
        // would leave it somewhere between.
        Assert.Equal(standing, Head(), 1f);
    }

    [Fact]
    public void Ends_are_told_inside_set_and_never_by_clearing()
    {
        var figure = Hero("a: 0 stand | 1 stand\nb: 0 stand | 1 stand\nc: 0 stand | 1 stand");
        var ends = 0;
        figure.Set(0, "a");
        figure.Ended += _ => ends++;
        figure.Set(0, "b");
        // The end of "a" is reported before Set returns, without a tick.
        Assert.Equal(1, ends);
        figure.Clear(0);
        Assert.Equal(1, ends);
        figure.Set(0, "a");
        figure.Queue(0, "c");
        Ticks(figure, 59);
        // The clip lasts 60 ticks, so after 59 it still plays. On the next one it ends and the
        // queued clip takes its place.
        Assert.Equal(1, ends);
        Ticks(figure, 1);
        Assert.Equal(2, ends);
        Assert.Equal("c", figure[0].Current!.Clip.Name);
    }

    [Theory]
    [InlineData(true, .4f, 0, .4f)]      // a repeating clip: at its next loop end
    [InlineData(true, .4f, .3f, .3f)]    // above zero: after the start of the one before
    [InlineData(false, 1, 4, 4)]         // a finished clip holds its pose meanwhile
    [InlineData(false, 1, -.2f, .8f)]    // below zero: before the end
    public void Queued_clips_start_on_time(bool loop, float length, float delay, float start)
    {
        // The invariant format writes a decimal point whatever the machine's language; a comma
        // would not suit the motion file.
        var figure = Hero(FormattableString.Invariant($"a: 0 stand | {length} stand\nb: 0 stand | 1 stand"));
        figure.Set(0, "a", loop);
        figure.Queue(0, "b", false, delay);
        // Rounding guards against products such as .8 * 60 that come out slightly off a whole
        // number, where a bare cast could lose a tick.
        var ticks = (int)MathF.Round(start * 60);
        Ticks(figure, ticks - 1);
        Assert.Equal("a", figure[0].Current!.Clip.Name);
        Ticks(figure, 1);
        Assert.Equal("b", figure[0].Current!.Clip.Name);
    }

    static float Seen(Figure figure, string piece) => figure.Bone(figure.Body.Mark(piece)!.Value.Bone).X;

    [Fact]
    public void Who_lies_does_not_stand_up_for_a_moment_when_the_game_starts_a_clip_from_rest()
    {
        // The new clip begins in the pose in which the old one ends, so the head should hardly
        // move at any moment of the change.
        var figure = Hero("lie: 0 stand turn -90 | 1 stand turn -90\nrise: 0 stand turn -90 | 1 stand");
        figure.Set(0, "lie");
        Ticks(figure, 20);
        var head = Seen(figure, "head");
        figure.Rest();
        figure.Set(0, "rise");
        figure.Enabled = false;                                                      // struck, it stands still for some ticks
        Ticks(figure, 3);
        // While the figure is disabled its ticks do not move it, yet it must already show the
        // lying pose and not a standing one.
        Assert.Equal(head, Seen(figure, "head"), 1f);
        figure.Enabled = true;
        Ticks(figure, 1);
        Assert.Equal(head, Seen(figure, "head"), 5f);
    }

    [Fact]
    public void Who_is_carried_backwards_steps_backwards()
    {
        Figure Walk(float way, int ticks)
        {
            // The leg swings back in .5 s and forward in 1.5 s. With equal halves, a clip played
            // the wrong way round could look right.
            var figure = Hero("walk loop: 0 stand leg 30 | .5 stand leg -30 | 2 stand leg 30");
            figure.Set(0, "walk", true);
            for (var i = 0; i < ticks; i++)
            {
                // The way carried is given anew before each tick, and its sign decides in which
                // direction the clip runs.
                figure.Moved = new(way, 0);
                figure.Advance();
            }
            return figure;
        }
        // Ninety ticks forwards reach 1.5 s. Thirty ticks backwards from 0 reach -.5 s, which is
        // also 1.5 s in a loop of 2 s.
        Assert.Equal(Seen(Walk(.02f, 90), "foot"), Seen(Walk(-.02f, 30), "foot"), 1f);
    }

    [Fact]
    public void Handlers_may_change_the_track_and_missing_clips_change_nothing()
    {
        var figure = Hero("a: 0 stand | .1 stand @one | .1 stand @two | .5 stand\nb: 0 stand | 1 stand");
        figure.Queue(0, "a");                                                        // an empty track: at once
        Assert.Equal("a", figure[0].Current!.Clip.Name);
        // This replaces the clip in the middle of a step. The second cue has the same time and
        // lies within the same step, but must not come, since its clip has ended.
        figure.Cued += (_, cue) => figure.Set(0, "b");
        figure.Advance(.5f);
        Assert.Equal(["0:one", "0:end"], log);
        // An unknown name gives null and leaves the track as it is.
        Assert.Null(figure.Set(0, "no such clip"));
        Assert.Equal("b", figure[0].Current!.Clip.Name);
    }

    [Fact]
    public void Root_motion_adds_up_over_loops_and_follows_the_facing()
    {
        var figure = Hero("a: 0 stand | .5 stand go 1");
        figure.Set(0, "a", true);
        figure.FlipX = true;
        var way = 0f;
        for (var i = 0; i < 60; i++)
        {
            figure.Advance();
            // Travel is the way of the last tick alone, so it has to be added up after each one.
            way += figure.Travel;
        }
        // Two passes of .5 s carry the figure 1 each, and the facing turns the sign. The jump back
        // to the clip's start must not count as a way.
        Assert.Equal(-2, way, 3);
    }

    [Fact]
    public void A_tick_allocates_nothing()
    {
        var cast = new Cast(Content);
        var figure = new Figure(cast.Body("vodi"));
        figure.Hold("weapon", cast.HeldThings.Find("rifle"));
        figure.Set(0, "lower_Run", true);
        figure.Set(1, "upper_ShootLoop_EquipRifle", true);
        // These ticks come first so that one-time allocations, such as those for a first pass
        // through the clips, stay out of the measurement.
        Ticks(figure, 300);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Ticks(figure, 600);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void Every_name_that_the_game_plays_has_its_motion_events_and_length()
    {
        var cast = new Cast(Content);
        // A null fault means that the name is in order. Figure and name are kept beside the fault,
        // so a failure tells where to look.
        var faults = MotionNames.Read(Path.Combine(Content, "motion", "asked.txt")).Select(a => (a.Figure, a.Name, Fault: MotionNames.Fault(cast, a))).Where(a => a.Fault != null);
        Assert.Empty(faults);
    }

    [Fact]
    public void Everybody_in_the_cast_can_be_built_and_moved_and_holds_what_the_list_says()
    {
        var cast = new Cast(Content);
        var missing = new List<string>();
        foreach (var role in cast.Roles)
        {
            var figure = cast.Figure(role);
            // Nothing is compared here: the motion only has to be found and shown without an
            // exception.
            foreach (var motion in figure.Body.Moves.Authored) figure.Show(figure.Body.Moves.Find(motion)!, .3);       // whatever it has for limbs
            missing.AddRange(role.Held.Where(h => figure.Held(h.Key) == null).Select(h => $"{role.Id}: {h.Key}={h.Value}"));
        }
        Assert.Empty(missing);
        // Drawings shared by several roles are checked once. A mistake is thrown by Painter.Check
        // and fails the test.
        Parallel.ForEach(cast.Roles.Select(r => cast.Body(r).Drawing).Append(cast.HeldThings.Drawing).Distinct(), Painter.Check);
    }

    [Fact]
    public void A_mistake_in_a_source_is_named_with_its_place()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        foreach (var part in new[] { "figures", "motion" }) Directory.CreateDirectory(Path.Combine(folder, part));
        foreach (var file in new[] { "kit", "human" }) File.Copy(Path.Combine(Content, "figures", file + ".svg"), Path.Combine(folder, "figures", file + ".svg"));
        File.WriteAllText(Path.Combine(folder, "figures", "odd.svg"), """
            <svg xmlns="http://www.w3.org/2000/svg" base="human.svg" motion="odd">
              <g id="torso" pivot="200,264">
                <circle class="purpel" cx="200" cy="200" r="40"/>
              </g>
            </svg>
            """);
        File.WriteAllText(Path.Combine(folder, "motion", "odd.txt"), "stand = lean 0\nwave: 0 stand | .5 stnd\n");
        // Loading succeeds in spite of both mistakes. The colour is found when the drawing is
        // checked, and the pose when its clip is first asked for.
        var body = new Cast(folder).Body("odd");
        // The number in brackets is the line in the source, counted from 1: the circle stands on
        // the third line of the drawing, the clip on the second of the motion file.
        Assert.Equal("odd.svg(3): no colour 'purpel'", Assert.ThrowsAny<FormatException>(() => Painter.Check(body.Drawing)).Message);
        var motion = Assert.Throws<FormatException>(() => body.Moves.Find("wave")).Message;
        Assert.StartsWith("odd.txt(2): ", motion);
        Assert.Contains("stnd", motion);
        Directory.Delete(folder, true);
    }

    /// <summary>Legs and arms play on tracks of their own; a shot must still be felt in the knees, and leave no trace.</summary>
    [Theory]
    [InlineData("upper_Shoot_EquipRifle", true)]
    [InlineData("upper_ReloadMagazine_EquipRifle", false)]
    public void Only_a_shot_goes_down_into_the_legs(string upper, bool felt)
    {
        Vector2 Foot(string? above, int ticks)
        {
            var figure = new Figure(new Cast(Content).Body("rizade"));
            figure.Set(0, "lower_Idle", true);
            if (above != null) figure.Set(1, above);
            Ticks(figure, ticks);
            // Measured from the thigh, so that a movement of the whole body does not count as one
            // of the leg.
            return figure.Point("foot") - figure.Point("thigh");
        }
        // Both figures idle for the same number of ticks, so a difference can come only from the
        // clip on the upper track. It must show after 3 ticks and be gone after 60.
        Assert.Equal(felt, Vector2.Distance(Foot(upper, 3), Foot(null, 3)) > .01f);
        Assert.True(Vector2.Distance(Foot(upper, 60), Foot(null, 60)) < .001f);
    }

    /// <summary>A player must be able to see an enemy's blow coming.</summary>
    [Fact]
    public void Enemies_raise_their_arm_before_they_strike()
    {
        var cast = new Cast(Content);
        string[] heroes = ["rizade", "vizoro", "vodi", "videro"];
        var sudden = new List<string>();
        foreach (var role in cast.Roles.Where(r => !heroes.Contains(r.Figure)))
        {
            var moves = cast.Body(role).Moves;
            // Only the first blow of a motion counts, and the name pattern passes over motions
            // that have none. The limit lies just under .1 s, so a blow written at .1 is not
            // reported because of rounding.
            foreach (var motion in moves.Authored)
                if (moves.Find(motion)!.Cues.FirstOrDefault(c => c.Name is "melee" or "attack_Normal") is { Name: not null } blow && blow.Time < .0999f)
                    sudden.Add($"{role.Id}: {motion} strikes after {blow.Time} s");
        }
        Assert.Empty(sudden);
    }
}
