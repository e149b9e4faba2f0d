using System.Collections.Concurrent;

namespace Theatre.Sound;

/// <summary>How the game names its sounds: the folders of effects, voices and songs, and whose voice a line without a speaker has.</summary>
/// <param name="SpeakerEnds">Folders that hold the lines of one speaker bear his name with one of these behind it.</param>
public sealed record SoundPaths(string Effects, string Voices, string Music, string Anybody, params string[] SpeakerEnds);

/// <summary>
/// Knows every sound of the game by its path and how long it lasts, from the texts alone. So a run without a sound
/// card waits exactly as long as one that is heard.
/// </summary>
public sealed class SoundBook
{
    /// <summary>Samples a second of everything that is rendered.</summary>
    public const int Rate = 44100;

    readonly SoundPaths paths;
    readonly Dictionary<string, SoundText> effects;
    readonly Dictionary<string, SongText> songs = new(StringComparer.OrdinalIgnoreCase);
    readonly Babble babble;
    readonly List<string> faults = [];
    readonly ConcurrentDictionary<string, AudioClip?> clips = new(StringComparer.OrdinalIgnoreCase);

    /// <param name="folder">where the sound texts lie</param>
    public SoundBook(string folder, SoundPaths paths)
    {
        this.paths = paths;
        Folder = folder;
        effects = ReadSounds("effects");
        Instruments = ReadSounds("instruments");
        babble = new Babble(ReadSounds("voices"), Read("syllables.txt"), paths);
        var scores = Path.Combine(folder, "songs");
        foreach (var file in Directory.Exists(scores) ? Directory.GetFiles(scores, "*.txt").Order(StringComparer.Ordinal) : Enumerable.Empty<string>())
            ReadSong(Path.GetFileNameWithoutExtension(file));
    }

    public string Folder { get; }

    /// <summary>What is wrong in the texts, each with file, line and word. Such lines are left out.</summary>
    public IReadOnlyList<string> Faults => faults;

    public Dictionary<string, SoundText> Instruments { get; }
    public IEnumerable<SongText> Songs => songs.Values.Distinct();
    public IEnumerable<string> Speakers => babble.Speakers;

    /// <summary>The paths of all effects and songs. Voices have no list: everybody can say everything.</summary>
    public IEnumerable<string> Names => effects.Where(e => !e.Value.Family).Select(e => $"{paths.Effects}/{e.Key}").Concat(songs.Keys.Select(s => $"{paths.Music}/{s}"));

    /// <summary>The clip at a path: one object for each, none for an unknown one.</summary>
    public AudioClip? Find(string path) => clips.GetOrAdd(path, Make);

    AudioClip? Make(string path)
    {
        if (Effect(path) is { } effect) return Clip(path, SoundKind.Effect, effect.Seconds);
        if (Song(path) is { } song) return Clip(path, SoundKind.Music, (float)song.Seconds);
        return Line(path) is { } line ? Clip(path, SoundKind.Voice, line.Seconds) : null;
    }

    static AudioClip Clip(string path, SoundKind kind, float length) => new(path[(path.LastIndexOf('/') + 1)..], length) { Path = path, Kind = kind };

    /// <summary>Folders between that of the effects and the name are there for people; a blank counts as "_".</summary>
    public SoundText? Effect(string path) =>
        In(path, paths.Effects) is { } name && effects.TryGetValue(name[(name.LastIndexOf('/') + 1)..].Replace(' ', '_'), out var sound) && !sound.Family ? sound : null;

    public SongText? Song(string path) => songs.GetValueOrDefault(In(path, paths.Music) ?? In(path, paths.Effects) ?? "");

    public Line? Line(string path) => In(path, paths.Voices) is { } line ? babble.Read(line) : null;

    static string? In(string path, string folder) =>
        path.Length > folder.Length && path[folder.Length] == '/' && path.StartsWith(folder, StringComparison.OrdinalIgnoreCase) ? path[(folder.Length + 1)..] : null;

    Dictionary<string, SoundText> ReadSounds(string name) => SoundText.ReadAll(name + ".txt", Read(name + ".txt"), faults);

    void ReadSong(string name)
    {
        try
        {
            var song = new SongText(name, Read($"songs/{name}.txt"));
            foreach (var file in song.Files.Prepend(name)) songs[file] = song;
        }
        catch (FormatException e)
        {
            faults.Add($"songs/{name}.txt: {e.Message}");
        }
    }

    string Read(string name)
    {
        var file = Path.Combine(Folder, name);
        if (File.Exists(file)) return File.ReadAllText(file);
        faults.Add($"{name}: missing");
        return "";
    }
}
