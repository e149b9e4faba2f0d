/*
 * Feeds a Mixer with lists of sounds and measures the samples that it gives back. Sound has the
 * studio prepare a clip; Hear passes the list to Follow, waits until the mixer has taken up that
 * many sounds, and draws the wanted seconds through Mix. A loop missing from the next list fades
 * out, whereas an effect that ends by itself plays on, so the order of Hear and Follow calls
 * decides what a test measures.
 */
using Art.Sound;
using Theatre.Sound;

namespace Tests.Sound;

/// <summary>What reaches the sound card, without one.</summary>
public sealed class MixerTests : IDisposable
{
    static readonly SoundBook Book = Content.Catalogue.Sounds;

    readonly string store = Directory.CreateTempSubdirectory("sound").FullName;
    readonly SoundStudio studio;
    readonly Mixer mixer;

    public MixerTests() => mixer = new Mixer(studio = new SoundStudio(Book, store));

    public void Dispose()
    {
        mixer.Dispose();
        Directory.Delete(store, true);
    }

    HeardSound Sound(long start, string path, bool loops = false, float volume = 1)
    {
        var clip = Book.Find(path)!;
        if (clip.Kind == SoundKind.Music) studio.Music(path);
        else studio.Load(clip);
        return new HeardSound(start, clip, 0, volume, 0, 1, loops);
    }

    float[] Hear(double seconds, params HeardSound[] sounds)
    {
        mixer.Follow([.. sounds]);
        // A sound may be taken up only after Follow has returned, and mixing too early would
        // measure silence. Without sounds the condition holds at once.
        Assert.True(SpinWait.SpinUntil(() => mixer.Sounding >= sounds.Length, 60_000));
        return Mix(seconds);
    }

    float[] Mix(double seconds)
    {
        var samples = new float[(int)(seconds * SoundBook.Rate) * 2];
        mixer.Mix(samples);
        return samples;
    }

    static float Level(float[] x) => MathF.Sqrt(x.Average(v => v * v));
    /// <summary>
    /// Samples alternate left and right, so neighbours in one channel are two apart. Only the left
    /// is looked at: [0, 9, .1, 9, .4, 9] gives .3.
    /// </summary>
    static float Steepest(float[] x) => Enumerable.Range(1, x.Length / 2 - 1).Max(i => Math.Abs(x[i * 2] - x[i * 2 - 2]));

    [Fact]
    public void A_stopped_loop_fades_instead_of_clicking()
    {
        var hum = Sound(1, "Audio/ufoSucking", loops: true);
        var before = Hear(.5, hum);
        var after = Hear(.1);
        Assert.True(Level(before) > .02f);
        // The last frame of the hum is put in front, so that a jump at the seam counts as well.
        // 1000 frames later the fade must be over.
        Assert.True(Steepest([.. before[^2..], .. after]) < 2 * Steepest(before));
        Assert.Equal(0, Level(after[2000..]));
        Assert.Equal(0, mixer.Sounding);
    }

    [Fact]
    public void A_loop_does_not_drone_on_while_the_next_scene_is_loaded()
    {
        Hear(.5, Sound(1, "Audio/ufoSucking", loops: true));
        mixer.EndLoops();
        Assert.Equal(0, Level(Mix(.1)[2000..]));
    }

    [Fact]
    public void A_sound_that_ends_by_itself_is_heard_to_its_end_once()
    {
        var coin = Sound(1, "Audio/gainCoin");
        Hear(coin.Clip.Length - .1, coin);
        // The coin has left the list with .1 s still to go, and must be heard in them. The next .1
        // s carries it past its end; given again with the same Start, it must stay silent.
        Assert.True(Level(Hear(.09)) > 0);
        Hear(.1);
        mixer.Follow([coin]);
        Assert.Equal(0, Level(Mix(.1)));
    }

    [Theory, InlineData(0), InlineData(1000)]
    public void A_song_that_was_cut_short_when_the_machine_went_off_is_recorded_anew(int left)
    {
        var file = studio.Music("BGM/victory")!;
        var whole = new FileInfo(file).Length;
        // OpenWrite keeps what the file holds, so SetLength leaves its first 0 or 1000 bytes.
        using (var cut = File.OpenWrite(file)) cut.SetLength(left);
        studio.Music("BGM/victory");
        Assert.Equal(whole, new FileInfo(file).Length);
    }

    [Fact]
    public void A_disk_that_takes_no_songs_does_not_silence_them()
    {
        // A plain file stands where the studio's folder should be, so nothing can be stored under
        // it.
        var file = Path.Combine(store, "no folder");
        File.WriteAllText(file, "");
        using var here = new Mixer(new SoundStudio(Book, file));
        var song = new HeardSound(1, Book.Find("BGM/violin-intro")!, 0, 1, 0, 1, true);
        here.Follow([song]);
        Assert.True(SpinWait.SpinUntil(() => here.Sounding == 1, 60_000));
        for (var seconds = 0f; seconds < song.Clip.Length; seconds += .1f)
        {
            here.Mix(new float[SoundBook.Rate / 5]);
            here.Follow([song]);
        }
        var samples = new float[SoundBook.Rate * 4];                // from its beginning again
        here.Mix(samples);
        Assert.True(Level(samples) > .02f);
    }

    [Fact]
    public void Music_gives_way_while_somebody_speaks()
    {
        var song = Sound(1, "BGM/violin-intro");
        var alone = Hear(2, song)[^(SoundBook.Rate * 2)..];
        mixer.Follow([]);
        Hear(1);
        // The new Start makes it another sound to the mixer, begun anew, so both measurements
        // cover the same second of the song.
        var again = song with { Start = 2 };
        // The line itself is kept inaudible, so that only the music is measured.
        var line = Sound(3, "Voice/RudStory/大家快跑，後面有殭屍！大家快跑，後面有殭屍！", volume: .0001f);
        var below = Hear(2, again, line)[^(SoundBook.Rate * 2)..];
        // 20 * log10(.63) is about -4 dB, so the music must fall to between .61 and .65 of its
        // level.
        Assert.InRange(20 * MathF.Log10(Level(below) / Level(alone)), -4.3f, -3.7f);
    }

    [Fact]
    public void A_song_that_begins_softly_among_blasts_is_heard_after_them()
    {
        HeardSound[] blasts = [.. Enumerable.Range(1, 40).Select(start => Sound(start, "Audio/ufoSucking", loops: true))];
        var song = Sound(41, "BGM/disco", loops: true, volume: .3f);
        Hear(.1, blasts);
        // The song comes last and at volume .3, when forty loops already sound. Once they are
        // dropped and have faded, it must still be there.
        mixer.Follow([.. blasts, song]);
        Hear(.1, song);
        Assert.True(Level(Hear(.5, song)) > 0);
    }

    [Fact]
    public void A_crowd_of_effects_leaves_voices_their_place()
    {
        HeardSound[] Drills(int count) => [.. Enumerable.Range(1, count).Select(i => Sound(i, "Audio/chainsaw", loops: true))];
        var one = Level(Hear(2, Drills(1))[^SoundBook.Rate..]);
        var many = Level(Hear(2, Drills(20))[^SoundBook.Rate..]);
        // Twenty unrelated drills of equal strength would add up to 10 * log10(20) = 13 dB over
        // one. At most 9 are allowed, so the mixer has to hold the effects back.
        Assert.InRange(20 * MathF.Log10(many / one), 0, 9);
    }

    [Fact]
    public void The_same_blast_never_sounds_twice_the_same()
    {
        float[] Blast(int start)
        {
            var heard = Hear(2.5, Sound(start, "Audio/explodeSmall", volume: .05f));   // no limiter at work
            mixer.Follow([]);
            return heard;
        }
        Assert.NotEqual(Blast(1), Blast(2));
    }

    [Fact]
    public void Many_blasts_at_once_stay_within_range()
    {
        var all = Hear(1, [.. Enumerable.Range(0, 30).Select(i => Sound(i + 1, "Audio/explode"))]);
        Assert.InRange(all.Max(Math.Abs), .5f, .98f);
    }
}
