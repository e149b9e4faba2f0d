/*
 * Plays effects from the game's book, or from small books written here, and judges what they draw.
 * Most tests own a LiveEffects: Spawn starts an effect, Advance moves it on by a sixtieth of a
 * second, and Draw gives the quads of that moment. A quad names its sprite by the index in
 * Book.Sprites, so tests look that index up first. The last test uses the Particles component
 * instead, which the ticks of the world drive.
 */
using Theatre.Effects;
using Tests.Engine;

namespace Tests.Effects;

public sealed class EffectTests : WorldTest
{
    /// <summary>
    /// Read once from beside the test program, so the text has to be copied there by the build. The
    /// tests share it and keep what is playing in a LiveEffects of their own.
    /// </summary>
    static readonly EffectBook Book = new(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "art/effects/effects.txt")));

    static void Steps(LiveEffects stage, int count)
    {
        for (var i = 0; i < count; i++) stage.Advance();
    }

    [Fact]
    public void Every_effect_of_the_game_reads_and_ends_when_it_says()
    {
        Assert.Empty(Book.Faults);
        Assert.All(Book.Effects.Where(e => e.Emitters.Length > 0), effect =>
        {
            var stage = new LiveEffects(Book, 4);
            // The upper-case name shows that case does not matter, and Value throws if nothing was
            // spawned.
            var id = stage.Spawn(effect.Name.ToUpperInvariant(), default)!.Value;
            // An effect of .5 s gets 33 steps, three to spare, and must then be over. One that
            // loops must still live after 600.
            Steps(stage, effect.Loops ? 600 : (int)(effect.Length * 60) + 3);
            Assert.Equal(effect.Loops, stage.Lives(id));
            stage.Stop(id);
            // What was already emitted may outlast Stop, but not by more than five seconds.
            Steps(stage, 300);
            Assert.Equal(0, stage.Count);
        });
    }

    [Fact]
    public void What_warns_shows_the_exact_radius_at_any_scale()
    {
        var danger = Book.Sprites.ToList().IndexOf("danger");
        var warnings = Book.Effects.Where(e => e.Radius > 0 && Array.Exists(e.Emitters, m => m.Sprite == danger)).ToList();
        // Assert.All passes on an empty list, so one known warning must be in it. Otherwise a
        // renamed sprite, with index -1, would leave nothing to check.
        Assert.Contains(warnings, e => e.Name == "FX_WayWarning_Circle");
        Assert.All(warnings, effect =>
        {
            var stage = new LiveEffects(Book, 4);
            stage.Move(stage.Spawn(effect.Name, default)!.Value, default, Quaternion.Identity, new(2));
            var shown = 0f;
            for (var i = 0; i < 120; i++)
            {
                stage.Advance();
                // U spans the full width of a quad, so half its length is the radius. The largest
                // of 120 steps counts, as the size may change on the way: at scale 2 a radius of
                // 1.5 must show as 3.
                foreach (ref readonly var quad in stage.Draw())
                    if (quad.Sprite == danger)
                        shown = MathF.Max(shown, quad.U.Length() / 2);
            }
            Assert.Equal(effect.Radius * 2, shown, .04f);
        });
    }

    /// <summary>After its last bite nobody needs to walk around it: the rim once stayed for five more seconds.</summary>
    [Theory]
    [InlineData("FX_GroundPoison_L", 1, 4.5f)]
    [InlineData("fxPoisionPool", 0, 4.75f)]
    public void A_pool_of_poison_has_its_red_rim_as_long_as_it_bites(string pool, float first, float last)
    {
        var rim = Book.Sprites.ToList().IndexOf("hoop");
        var stage = new LiveEffects(Book, 4);
        stage.Spawn(pool, default);
        List<float> seen = [];
        for (var tick = 1; tick <= 600; tick++)
        {
            stage.Advance();
            foreach (ref readonly var quad in stage.Draw())
                if (quad.Sprite == rim) seen.Add(tick / 60f);
        }
        // Min throws when no rim was seen at all. For a first bite at 1 s the rim must appear
        // between .9 and 1.1 s.
        Assert.InRange(seen.Min(), first - .1f, first + .1f);
        // The rim may not go before the last bite, nor stay more than .6 s after it: 4.5 allows
        // 4.5 to 5.1 s.
        Assert.InRange(seen.Max(), last, last + .6f);
    }

    [Fact]
    public void However_many_blasts_follow_one_another_three_flashes_in_a_second_are_the_most()
    {
        var star = Book.Sprites.ToList().IndexOf("star");
        var stage = new LiveEffects(Book);
        var flashes = new List<int>();
        for (var (step, before) = (0, false); step < 600; step++)
        {
            // Every 12 steps makes five blasts a second, more than may flash.
            if (step % 12 == 0) stage.Spawn("ExplodeGround00", new(step % 9, 0, 0));
            stage.Advance();
            var shines = stage.Draw().ToArray().Any(quad => quad.Sprite == star);
            // Only the step in which the star appears counts, so a star that stays for several
            // steps is one flash.
            if (shines && !before) flashes.Add(step);
            before = shines;
        }
        Assert.NotEmpty(flashes);
        // Each flash closes a window of 60 steps: for one at step 100 the steps 41 to 100 count.
        // It is in its own window, hence at least 1.
        Assert.All(flashes, last => Assert.InRange(flashes.Count(flash => flash > last - 60 && flash <= last), 1, 3));
    }

    /// <summary>
    /// Two weapons that nobody had held yet once flashed four times a second, and small blasts did in turn with large ones. An
    /// ultimate comes too seldom for that.
    /// </summary>
    [Fact]
    public void Whatever_hits_a_crowd_five_times_a_second_flashes_three_times_at_most()
    {
        var street = new EffectFlashes(Book);
        var quick = Book.Effects.Where(e => e is { Loops: false, Emitters.Length: > 0, Name: not "VodiUltiamteFx" });
        var blast = Book.Find("ExplodeAir00")!;
        // Danger gives a text when it finds something and null otherwise, and OfType drops the
        // nulls. All threads share the one street, so Danger must not keep changing state in it.
        Assert.Empty(quick.AsParallel().SelectMany(e => new[] { street.Danger(12, 2, e), street.Danger(12, 2, blast, e) }).OfType<string>());
    }

    /// <summary>Each blow shows its effect for a second: one that never ends hung there as a ball of light, and a sweep left many.</summary>
    [Fact]
    public void What_a_blow_shows_ends_by_itself()
    {
        // The names come from the fxhit cells of four tables. A name that the book lacks fails the
        // test too, as Find then gives null.
        var shown = ((string[])["Weapon", "Attack", "StandardAttack", "Grenade"]).SelectMany(table => TableCheck.NamesIn(table, "fxhit"));
        Assert.DoesNotContain(shown, effect => Book.Find(effect.Name)!.Loops);
    }

    [Fact]
    public void The_same_seed_draws_the_same_picture_and_nothing_is_allocated()
    {
        var names = Book.Effects.Select(e => e.Name).ToArray();
        int Picture(uint seed)
        {
            var stage = new LiveEffects(Book, seed: seed);
            // HashCode takes a new random seed in each process, so its results may be compared
            // within one run but never stored as expected values.
            var hash = new HashCode();
            for (var i = 0; i < 600; i++)
            {
                stage.Spawn(names[i % names.Length], new(i % 9, .9f, i % 6));
                stage.Advance();
                foreach (ref readonly var quad in stage.Draw()) hash.Add((quad.At, quad.U, quad.Colour));
            }
            return hash.ToHashCode();
        }
        Assert.Equal(Picture(1), Picture(1));
        Assert.NotEqual(Picture(1), Picture(2));

        var steady = new LiveEffects(Book);
        // Looping effects do not run out, so both runs below have the same kind of work.
        for (var i = 0; i < 50; i++) steady.Spawn("FX_PlusArmor_Loop", default);
        void Run()
        {
            for (var i = 0; i < 60; i++)
            {
                steady.Advance();
                steady.Draw();
            }
        }
        // The first run pays for what is made only once, such as buffers that grow; the second
        // must then do without any allocation.
        Run();
        // Counted for this thread alone, so tests on other threads do not disturb the result.
        var before = GC.GetAllocatedBytesForCurrentThread();
        Run();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void A_mistake_names_its_line_and_word_and_costs_only_itself()
    {
        var book = new EffectBook("paint red 1 ff0000\n_base :\n    a disc n=2 wobble=3\n    b disc paint=red\nchild : _base@1 scale=2\n    a n=5\n    c disc size=tall\norphan : nobody", "mine.txt");
        Assert.Contains(book.Faults, f => f.StartsWith("mine.txt, line 3:", StringComparison.Ordinal) && f.Contains("wobble"));
        Assert.Contains(book.Faults, f => f.StartsWith("mine.txt, line 7:", StringComparison.Ordinal) && f.Contains("tall"));
        Assert.Contains(book.Faults, f => f.StartsWith("mine.txt, line 8:", StringComparison.Ordinal) && f.Contains("nobody"));
        var child = book.Find("CHILD")!;
        Assert.Equal((2, 1f), (child.Scale, Assert.Single(child.Emitters).At));
        // With an unknown base the whole effect is left out, not kept empty.
        Assert.Null(book.Find("orphan"));
    }

    [Fact]
    public void An_effect_with_too_many_emitters_is_seen_without_the_last_ones()
    {
        var book = new EffectBook("crowd :\n" + string.Join('\n', Enumerable.Range(1, 17).Select(i => $"    disc{i} disc")));
        Assert.Contains("line 18: crowd", Assert.Single(book.Faults));
        var stage = new LiveEffects(book);
        stage.Spawn("crowd", default);
        stage.Advance();
        Assert.Equal(16, stage.Draw().Length);
    }

    [Fact]
    public void An_effect_lives_with_its_object()
    {
        Particles.Provide(Book);
        var thing = new SceneObject("thing");
        var loop = thing.Add<Particles>(p => p.Effect = "FX_GreenFog");
        Ticks(30);
        var born = loop.Count;
        // Enough must be alive here for the fall in number after the restart to show.
        Assert.True(born > 5);

        Clock.Pause(this);
        Ticks(30);
        // While the clock is paused nothing is born and nothing dies.
        Assert.Equal(born, loop.Count);
        Clock.Resume(this);

        thing.SetActive(false);
        thing.SetActive(true);
        Ticks(1);
        Assert.InRange(loop.Count, 0, born - 1);                    // begun anew

        loop.Emit(40);
        // Emit adds its particles inside the call, without waiting for a tick.
        Assert.True(loop.Count >= 40);
        thing.Destroy();
        // Destroy takes effect at the end of a tick, so the count is asked for only afterwards.
        Ticks(1);
        Assert.Equal(0, Particles.World!.Count);

        new SceneObject("other").Add<Particles>(p => p.Effect = "no such effect");
        Assert.Contains(Logged, l => l.Contains("no such effect"));
    }
}
