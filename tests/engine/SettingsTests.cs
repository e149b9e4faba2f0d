/*
 * Checks that settings survive reopening, damaged files, an interrupted save and a locked file,
 * and that a folder can be taken only once at a time. Each test has a temporary folder of its own,
 * and Settings.Open on the same folder stands for a new start of the program. The tests write
 * damaged or half-finished files there by hand and then look at which values are found.
 */
namespace Tests.Engine;

public sealed class SettingsTests : WorldTest, IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("settings").FullName;

    public void Dispose()
    {
        // Settings has to leave the folder before it is deleted.
        Settings.Open(null);
        Directory.Delete(folder, true);
    }

    [Fact]
    public void Values_come_back_with_their_types_and_a_broken_file_is_set_aside()
    {
        Settings.Open(folder);
        Settings.Set("whole", 3);
        Settings.Set("part", 2f);
        Settings.Set("text", "維卓");
        Settings.Open(folder);
        Assert.Equal((3, 2f, "維卓"), (Settings.GetInt("whole"), Settings.GetFloat("part"), Settings.GetText("text")));
        // A value of another type reads like a missing one: zero or an empty text, without an
        // exception.
        Assert.Equal((0, 0f, ""), (Settings.GetInt("text"), Settings.GetFloat("nothing"), Settings.GetText("whole")));

        var file = Assert.Single(Directory.GetFiles(folder));
        File.WriteAllText(file, "{ \"whole\": 3, \"pa");
        Settings.Open(folder);
        Assert.False(Settings.Has("whole"));
        Assert.Single(Logged);
        Settings.Set("whole", 4);
        Settings.Flush();
        // The two files are the damaged one, kept aside, and the newly saved one.
        Assert.Equal(2, Directory.GetFiles(folder).Length);
        Settings.Open(folder);
        Assert.Equal(4, Settings.GetInt("whole"));

        // This save leaves the former one, with 4, as a fallback. It is used when the file with 5
        // is cut off.
        Settings.Set("whole", 5);
        Settings.Flush();
        File.WriteAllText(file, "{ \"whole\": 5, \"pa");
        Settings.Open(folder);
        Assert.Equal(4, Settings.GetInt("whole"));                  // those from before
    }

    [Theory, InlineData("{ \"whole\": 5 }", 5), InlineData("{ \"whole\": 5, \"pa", 4)]
    public void A_program_that_is_ended_while_it_saves_loses_nothing(string draft, int found)
    {
        // The main file is missing here, and only the former save and a draft exist. A complete
        // draft wins; one that is cut off gives way to the former save.
        var file = Path.Combine(folder, "settings.json");
        File.WriteAllText(file + ".before", "{ \"whole\": 4 }");
        File.SetLastWriteTimeUtc(file + ".before", DateTime.UtcNow.AddYears(1));               // the clock has been set back since
        File.WriteAllText(file + ".new", draft);
        Settings.Open(folder);
        Assert.Equal(found, Settings.GetInt("whole"));
        File.WriteAllText(file + ".new", "{ \"who");                // and once more, in the next evening's first save
        Settings.Open(folder);
        // The draft has just been spoilt, so the value must by now be stored somewhere else.
        Assert.Equal(found, Settings.GetInt("whole"));
    }

    /// <summary>A virus scanner or a backup was looking at them.</summary>
    [Fact]
    public void What_nobody_could_read_is_not_written_over()
    {
        Settings.Open(folder);
        Settings.Set("whole", 3);
        Settings.Flush();
        using (File.Open(Path.Combine(folder, "settings.json"), FileMode.Open, FileAccess.ReadWrite, FileShare.None)) Settings.Open(folder);
        // The file could not be read, so this value must not be saved: it would replace a file
        // that still holds 3.
        Settings.Set("part", 2f);
        Settings.Open(folder);
        Assert.Equal((3, false), (Settings.GetInt("whole"), Settings.Has("part")));
    }

    [Fact]
    public void Only_one_program_plays_in_a_folder()
    {
        Assert.True(FolderLock.Take(folder));
        Assert.False(FolderLock.Take(folder));
        Task.Delay(100).ContinueWith(_ => FolderLock.Release());    // it was closed a moment ago, and still saves
        // The call waits until the other task lets go after about 100 ms; the 20 seconds are only
        // the limit.
        Assert.True(FolderLock.Take(folder, TimeSpan.FromSeconds(20)));
        FolderLock.Release();
    }
}
