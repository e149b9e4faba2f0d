/*
 * Holds what a SoundBook tells of lengths, kinds and faults against what a SoundStudio makes of
 * the same entries. Find leads from a path to a clip with its kind and length, and Load or Record
 * gives the rendered sound to compare it with. The tests share the catalogue's Book, except the
 * last, which writes a small folder of texts with planned mistakes and builds its own book from
 * that.
 */
using Art.Sound;
using Theatre.Sound;

namespace Tests.Sound;

/// <summary>What the game knows of its sounds without rendering them, against what is rendered.</summary>
public sealed class SoundBookTests
{
    static readonly SoundBook Book = Content.Catalogue.Sounds;

    [Fact]
    public void The_texts_have_no_faults() => Assert.Empty(new SoundStudio(Book, "").Check());

    [Fact]
    public void No_melody_rubs_against_what_accompanies_it()
    {
        foreach (var score in Book.Songs.Select(s => new Score(s)))
        {
            // Only notes and overlaps longer than .4 of a beat count, so short passing notes may
            // touch.
            var held = score.Beat * .4;
            var sung = score.Parts.Where(p => p.Kind == "tune" && p.Name != "riff").SelectMany(p => p.Notes).Where(n => n.Length > held);
            var below = score.Parts.Where(p => p.Kind is "chords" or "bass").SelectMany(p => p.Notes).ToArray();
            // A sung note counts once, however many notes below it clash. One semitone either way
            // is a rub, and so is a semitone above one or more octaves: 73 over 60 is 13, and 13 %
            // 12 = 1. But 71 over 60 is 11 and passes.
            var rubs = sung.Count(n => below.Any(b =>
                Math.Min(n.Time + n.Length, b.Time + b.Length) - Math.Max(n.Time, b.Time) > held && ((int)n.Midi - (int)b.Midi is -1 or 1 || n.Midi > b.Midi && (int)(n.Midi - b.Midi) % 12 == 1)));
            Assert.True(rubs <= 2, $"{score.Name}: {rubs} rubs");
        }
    }

    [Fact]
    public void Every_effect_lasts_as_long_as_the_game_believes_and_ends_without_a_click()
    {
        var studio = new SoundStudio(Book, "");
        // Effects are rendered in parallel, and each returns its faults instead of asserting, so
        // that one run names them all.
        var wrong = Book.Names.Where(n => Book.Effect(n) != null).AsParallel().SelectMany(path =>
        {
            var known = Book.Find(path)!;
            var made = studio.Load(known);
            if (made == null) return [$"{path} can't be rendered"];
            var faults = new List<string>();
            foreach (var take in made.Takes)
            {
                if (Math.Abs(take.Length / (float)SoundBook.Rate - known.Length) > .0001f) faults.Add($"{path} lasts {take.Length / (float)SoundBook.Rate} s, not {known.Length}");
                // The cast to int comes before Math.Abs, which would throw for the lowest 16-bit
                // value, -32768, as it has no positive counterpart.
                if (take.Max(x => Math.Abs((int)x)) is < 500 or > 32000) faults.Add($"{path} is silent or clips");
                // A loop is excused, since its end runs on into its beginning. Other takes must
                // start and stop within 150 of zero, so that there is no step to hear.
                if (!made.Loops && (Math.Abs((int)take[0]) > 150 || Math.Abs((int)take[^1]) > 150)) faults.Add($"{path} clicks at its ends");
            }
            return faults;
        }).ToArray();
        Assert.Empty(wrong);
    }

    [Theory]
    [InlineData("Voice/RizadeStory/快跑！")]
    [InlineData("Voice/VadizStory/你們……以為自己贏了嗎？")]
    [InlineData("Voice/警察 狀態台詞/警察_啊啊啊啊")]
    [InlineData("Voice/發鈔中請稍候")]
    [InlineData("Voice/SomebodyNewStory/…")]
    [InlineData("Voice/Vadiz （通訊）Story/聽得到嗎？@Angry")]
    [InlineData("Voice/警長 （會員）Story/外星人送的，會員禮。")]
    [InlineData("Voice/RudStory/Stop! What are you doing, zombies everywhere!")]
    [InlineData("BGM/violin-intro")]
    public void A_line_and_a_song_last_as_long_as_the_game_believes(string path)
    {
        var known = Book.Find(path)!;
        var made = known.Kind == SoundKind.Music ? new SoundStudio(Book, "").Record(Book.Song(path)!) : new SoundStudio(Book, "").Load(known)!;
        Assert.Equal(known.Length, made.Seconds, .0001);
        Assert.InRange(known.Length, .2f, 30);
    }

    /// <summary>
    /// battleVictory_music shows that the folder alone doesn't settle the kind, and BGM/explode
    /// that a known name under the wrong folder finds nothing.
    /// </summary>
    [Theory]
    [InlineData("Audio/explode", SoundKind.Effect)]
    [InlineData("audio/EXPLODE", SoundKind.Effect)]
    [InlineData("Audio/Coin 01", SoundKind.Effect)]
    [InlineData("Audio/殭屍壯漢/殭屍壯漢09", SoundKind.Effect)]
    [InlineData("Audio/TOY_Squeeky_Bright_mono", SoundKind.Effect)]
    [InlineData("Audio/battleVictory_music", SoundKind.Music)]
    [InlineData("BGM/brivor_2", SoundKind.Music)]
    [InlineData("BGM/Silence Madness (C3_fixed)", SoundKind.Music)]
    [InlineData("Voice/VodiStory/哈哈", SoundKind.Voice)]
    [InlineData("Audio/", null)]
    [InlineData("Audio/throat", null)]
    [InlineData("Audio/no such sound", null)]
    [InlineData("BGM/no such song", null)]
    [InlineData("BGM/explode", null)]
    [InlineData("Voice/VodiStory/", null)]
    [InlineData("Voice/Story/哈哈", null)]
    [InlineData("explode", null)]
    public void A_path_finds_its_sound_or_none(string path, SoundKind? kind)
    {
        var clip = Book.Find(path);
        Assert.Equal(kind, clip?.Kind);
        // The same instance must come back in whatever case the path is written. For a path
        // without a sound both sides are null, which Same accepts.
        Assert.Same(clip, Book.Find(path.ToUpperInvariant()));
        if (clip != null) Assert.Equal(path[(path.LastIndexOf('/') + 1)..], clip.Name, ignoreCase: true);
    }

    [Fact]
    public void Every_sound_song_and_line_of_the_tables_exists()
    {
        string[] columns = ["filename", "filename_2", "filename_3", "filename_4", "filename_5"];
        // Empty cells are skipped: a row needn't fill all five columns, nor a stage name its music
        // or a line its file.
        var asked = global::Sheet.Audio.Instance.Rows.SelectMany(r => columns.Select(c => r.GetStringData(c))).Where(f => f != "").Select(f => "Audio/" + f)
            .Concat(global::Sheet.Stage.Instance.Rows.Select(r => r.GetStringData("bgm")).Where(f => f != "").Select(f => "BGM/" + f))
            .Concat(global::Sheet.StoryLine.Instance.Rows.Where(r => r.GetStringData("file") != "").Select(r => $"Voice/{r.GetStringData("name")}Story/{r.GetStringData("file")}"));
        Assert.DoesNotContain(asked, path => Book.Find(path) == null);
    }

    [Fact]
    public void A_mistake_in_a_text_names_its_place_and_spares_the_rest()
    {
        var folder = Directory.CreateTempSubdirectory("sound").FullName;
        File.WriteAllText(Path.Combine(folder, "effects.txt"), """
            good : loud=-20
              a sine 440 d=.2
            bad : loud=-20
              a sine 440 d=.1
              b sine 440 dd=.1
              c trumpet 440
            worse < nobody
            endless : speed=0
            """);
        Directory.CreateDirectory(Path.Combine(folder, "songs"));
        // The form names a section B for which no chords follow. The unknown word "gian" in the
        // next song is looked for in the studio's Check instead of the book's Faults.
        File.WriteAllText(Path.Combine(folder, "songs", "short.txt"), "tempo 120\nkey C major\nform A B\nchords A C\n");
        File.WriteAllText(Path.Combine(folder, "songs", "loud.txt"), "tempo 120\nkey C major\nform A\nchords A C\npart kick drum good gian=-4\n");
        var book = new SoundBook(folder, Content.Catalogue.SoundPaths);
        Assert.Contains(book.Faults, f => f.StartsWith("effects.txt:5:") && f.Contains("\"dd\""));
        Assert.Contains(book.Faults, f => f.StartsWith("effects.txt:6:") && f.Contains("\"trumpet\""));
        Assert.Contains(book.Faults, f => f.StartsWith("effects.txt:7:") && f.Contains("\"nobody\""));
        Assert.Contains(book.Faults, f => f.StartsWith("effects.txt:8:") && f.Contains("speed"));
        Assert.Contains(book.Faults, f => f.StartsWith("songs/short.txt:") && f.Contains("\"B\""));
        Assert.Contains(new SoundStudio(book, "").Check(), f => f.StartsWith("songs/loud.txt:") && f.Contains("\"gian\""));
        Assert.NotNull(book.Find("Audio/good"));
        // Two of its three steps are faulty, yet the effect must still be found.
        Assert.NotNull(book.Find("Audio/bad"));
        Directory.Delete(folder, true);
    }
}
