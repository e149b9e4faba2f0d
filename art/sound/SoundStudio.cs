using System.Collections.Concurrent;
using Theatre.Sound;

namespace Art.Sound;

/// <summary>
/// Renders what the game's clips sound like. Effects are kept for the run, voices as long as there is room, music
/// only on disk: the store holds it as wave files, and the mixer reads them piece by piece.
/// </summary>
/// <param name="store">a folder that several programs may share</param>
public sealed class SoundStudio(SoundBook book, string store)
{
    /// <summary>Effects up to this many seconds come in several takes.</summary>
    const float Short = .9f;
    const int Takes = 4;
    /// <summary>Seconds that the first screens have for themselves.</summary>
    const int FirstScreens = 8;
    /// <summary>Spoken lines that stay in memory; a line takes about 200 kB.</summary>
    const int VoicesKept = 60;

    readonly ConcurrentDictionary<string, Lazy<Samples?>> effects = new(StringComparer.OrdinalIgnoreCase), voices = new(StringComparer.OrdinalIgnoreCase);
    readonly ConcurrentQueue<string> spoken = new();
    readonly Lock recording = new();
    readonly Band band = new(book);
    Samples? unsaved;                                               // the last song that the disk didn't take

    public SoundBook Book => book;

    /// <summary>
    /// Renders all effects, then the songs that the store does not have yet, so that no fight waits for them. Meant for
    /// a thread of low priority behind the first screens, and stays on it. Spare songs wait until somebody asks.
    /// </summary>
    public void Prepare()
    {
        foreach (var name in book.Names) Effect(name);
        Thread.Sleep(TimeSpan.FromSeconds(FirstScreens));
        foreach (var song in book.Songs.Where(song => !song.Spare))
            if (Music("BGM/" + song.Name, 1) == null) return;       // a disk that refuses this one has no room for the others
    }

    /// <summary>An effect or a spoken line. Nothing when the path is unknown or its text can't be rendered.</summary>
    public Samples? Load(AudioClip clip) => clip.Kind == SoundKind.Voice ? Voice(clip.Path) : Effect(clip.Path);

    /// <summary>The clip if it was rendered before; never waits.</summary>
    public Samples? Ready(AudioClip clip) =>
        (clip.Kind == SoundKind.Voice ? voices : effects).TryGetValue(clip.Path, out var made) && made.IsValueCreated ? made.Value : null;

    internal MusicFile? Open(AudioClip clip)
    {
        lock (recording)
        {
            if (Music(clip.Path) is { } file) return Try(clip.Path, () => new MusicFile(file));
            return unsaved != null && unsaved.Name == book.Song(clip.Path)?.Name ? new MusicFile(unsaved) : null;
        }
    }

    Samples? Effect(string path) => effects.GetOrAdd(path, p => new Lazy<Samples?>(() => Try(p, () =>
    {
        if (book.Effect(p) is not { } sound) return null;
        var name = p[(p.LastIndexOf('/') + 1)..];
        var patch = new Patch(sound);
        var takes = Enumerable.Range(0, sound.Loops || sound.Seconds > Short ? 1 : Takes)
            .Select(take => Samples.From(name, sound.Loops, patch.Effect(name, take)).Values).ToArray();
        return new Samples(name, 1, takes[0], sound.Loops) { Takes = takes, Sway = takes.Length > 1 || sound.Loops ? 0 : patch.Vary };
    }))).Value;

    Samples? Voice(string path) => voices.GetOrAdd(path, p => new Lazy<Samples?>(() =>
    {
        spoken.Enqueue(p);
        if (spoken.Count > VoicesKept && spoken.TryDequeue(out var old)) voices.TryRemove(old, out _);
        return Try(p, () => book.Line(p) is { } line ? Samples.From(p[(p.LastIndexOf('/') + 1)..], false, Speech.Render(line)) : null);
    })).Value;

    /// <summary>The wave file of a song, rendered if the store does not have it yet. That takes a second or two.</summary>
    public string? Music(string path)
    {
        // Never behind a song that is made in the background: that one has time, and who listens has not.
        lock (recording) return Music(path, Math.Max(1, Environment.ProcessorCount / 2), recorded => unsaved = recorded);
    }

    /// <param name="refused">Gets a song that the disk doesn't take.</param>
    string? Music(string path, int cores, Action<Samples>? refused = null)
    {
        if (book.Song(path) is not { } song) return null;
        var file = Path.Combine(store, $"{song.Name}-{band.Mark(song)}.wav");
        return Try(path, () =>
        {
            if (File.Exists(file) && MusicFile.IsWhole(file)) return file;
            if (refused != null && unsaved?.Name == song.Name) return null;
            var recorded = band.Render(song, cores);
            try
            {
                Directory.CreateDirectory(store);
                ForgetOld(song.Name);
                recorded.Save(file);
            }
            catch (Exception error) when (SafeFile.IsRefusal(error))
            {
                // Who listens and who prepares may make the same song at once, and some systems don't replace a file that is being played.
                if (File.Exists(file) && MusicFile.IsWhole(file)) return file;
                Log.Warning($"{song.Name} is not stored: {error.Message}");
                refused?.Invoke(recorded);
                return null;
            }
            // What rendering leaves behind is large and would stay for long.
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
            return file;
        });
    }

    /// <summary>All mistakes in the sound texts, found without rendering.</summary>
    public List<string> Check()
    {
        var faults = new List<string>(book.Faults);
        foreach (var name in book.Names)
            if (book.Effect(name) is { } sound)
                Note(name, () => new Patch(sound).Check());
        faults.AddRange(book.Songs.SelectMany(song => song.Slips.Select(slip => $"songs/{song.Name}.txt: {slip}")));
        foreach (var song in book.Songs)
            Note($"songs/{song.Name}.txt", () =>
            {
                foreach (var part in new Score(song).Parts)
                    if (!book.Instruments.ContainsKey(part.Instrument)) throw new FormatException($"unknown instrument \"{part.Instrument}\"");
            });
        return faults;

        void Note(string where, Action read)
        {
            try { read(); }
            catch (FormatException error) { faults.Add($"{where}: {error.Message}"); }
        }
    }

    /// <summary>Renders a song without the store, for measuring.</summary>
    public Samples Record(SongText song) => band.Render(song, Environment.ProcessorCount);

    /// <summary>Drops recordings of earlier versions that no other program has made lately.</summary>
    void ForgetOld(string song)
    {
        foreach (var file in Directory.GetFiles(store, song + "-????????.wav"))
            if (File.GetLastWriteTimeUtc(file) < DateTime.UtcNow.AddDays(-7)) File.Delete(file);
    }

    static T? Try<T>(string path, Func<T?> render) where T : class
    {
        try
        {
            return render();
        }
        catch (Exception error) when (error is FormatException or InvalidDataException or IOException or UnauthorizedAccessException)
        {
            Log.Missing($"{path} stays silent: {error.Message}");
            return null;
        }
    }
}
