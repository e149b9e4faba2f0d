using System.Runtime.CompilerServices;

namespace Art.Interface;

/// <summary>Where a picture lies, and how far it reaches beyond what it was asked for: shadows and outlines.</summary>
/// <param name="Life">Of the sheet when it was painted: a wiped sheet holds it no longer.</param>
/// <param name="Ink">Gets the part that isn't empty as soon as it is painted.</param>
public readonly record struct Stored(PictureSheet? Sheet, SKRectI Part, int Margin, int Life, StrongBox<SKRectI>? Ink = null)
{
    /// <summary>What of it has to be copied.</summary>
    public SKRectI Seen => Ink is { Value.IsEmpty: false } ink ? ink.Value : Part;

    /// <summary>Its sheet was wiped or given up.</summary>
    public bool Gone => Sheet == null || Sheet.Life != Life;
}

/// <summary>
/// Keeps painted pieces on sheets. What is added is only noted; <see cref="Finish"/> has all of it painted on all cores
/// before it goes to the screen. When it gets crowded, the sheet that was unused for longest is wiped.
/// </summary>
/// <param name="side">Of a shared sheet in pixels.</param>
/// <param name="meanwhile">Called now and then while somebody waits for long.</param>
public sealed class PictureStore(int side = 2048, Action? meanwhile = null)
{
    /// <summary>Pixels of the longest side that a picture may be asked for. Its margins come on top.</summary>
    public const int Longest = 3900;
    const int Most = 4096;                                          // with margins
    const int MostShared = 5;
    const int Large = 900_000;                                      // pixels from which a picture gets a sheet of its own
    const int KeepLarge = 600;                                      // ticks that an unused one stays
    const int Few = 40_000;                                         // pixels of letters that are painted before another thread would be awake
    const int Step = 10;                                            // milliseconds

    readonly List<(Stored Stored, Action<SKCanvas> Paint)> missing = [];
    readonly List<PictureSheet> sheets = [];
    Task<(Stored Stored, Fresh Fresh, SKRectI Ink)[]>? painting;
    long tick;

    public IReadOnlyList<PictureSheet> Sheets => sheets;

    /// <summary>Something is being painted beside the game.</summary>
    public bool Painting => painting != null;

    /// <summary>Sheets that the window may forget; it empties the list.</summary>
    public List<PictureSheet> Dropped { get; } = [];

    public void BeginTick()
    {
        tick++;
        for (var i = sheets.Count - 1; i >= 0; i--)
        {
            var sheet = sheets[i];
            if (IsShared(sheet) || tick - sheet.LastUsed < KeepLarge) continue;
            Drop(i);
        }
    }

    void Drop(int number)
    {
        sheets[number].Wipe();
        Dropped.Add(sheets[number]);
        sheets.RemoveAt(number);
    }

    /// <summary>Gives everything up: the pictures are wanted in another size.</summary>
    public void Clear()
    {
        while (sheets.Count > 0) Drop(sheets.Count - 1);
    }

    /// <summary>Whether a picture is still there. Asking keeps it.</summary>
    public bool Has(in Stored it)
    {
        if (it.Gone) return false;
        it.Sheet!.LastUsed = tick;
        return true;
    }

    /// <param name="paint">Gets a canvas whose 0,0 is the picture's corner inside the margin. Other threads call it while the game goes on: all that it holds has to stay as it is.</param>
    /// <param name="trimmed">Looks for its empty edges: worth it for what is copied often.</param>
    public Stored Add(int width, int height, int margin, Action<SKCanvas> paint, bool trimmed = false)
    {
        width = Math.Clamp(width + 2 * margin, 1, Most);
        height = Math.Clamp(height + 2 * margin, 1, Most);
        var (sheet, part) = Room(width, height);
        sheet.LastUsed = tick;
        var stored = new Stored(sheet, part, margin, sheet.Life, trimmed ? new() : null);
        missing.Add((stored, canvas => { canvas.Translate(margin, margin); paint(canvas); }));
        return stored;
    }

    /// <param name="patience">Milliseconds to wait; after them the painting goes on beside the game.</param>
    /// <returns>Whether everything is there that was added.</returns>
    public bool Finish(int patience = Timeout.Infinite)
    {
        while (painting != null || missing.Count > 0)
        {
            painting ??= Begin(here: patience == Timeout.Infinite && meanwhile == null || missing.TrueForAll(it => it.Stored.Ink != null) && missing.Sum(it => it.Stored.Part.Width * it.Stored.Part.Height) < Few);
            if (!Wait(painting, patience)) return false;
            foreach (var (stored, fresh, ink) in painting.Result)
            {
                stored.Ink?.Value = ink;
                if (stored.Gone) fresh.Dispose();
                else stored.Sheet!.Fresh.Add(fresh);
            }
            painting = null;
        }
        return true;
    }

    bool Wait(Task task, int patience)
    {
        if (patience != Timeout.Infinite || meanwhile == null) return task.Wait(patience);
        while (!task.Wait(Step)) meanwhile();
        return true;
    }

    Task<(Stored, Fresh, SKRectI)[]> Begin(bool here)
    {
        var all = missing.ToArray();
        missing.Clear();
        // A thread of its own: the shared ones may be busy with a street or a song.
        var task = new Task<(Stored, Fresh, SKRectI)[]>(() => Paint(all), TaskCreationOptions.LongRunning);
        if (here) task.RunSynchronously();
        else task.Start();
        return task;
    }

    static (Stored, Fresh, SKRectI)[] Paint((Stored Stored, Action<SKCanvas> Paint)[] all)
    {
        var painted = new (Stored, Fresh, SKRectI)[all.Length];
        void One(int i)
        {
            var (stored, paint) = all[i];
            var fresh = new Fresh(stored.Part, paint);
            painted[i] = (stored, fresh, stored.Ink != null ? fresh.Ink() : default);
        }
        if (all.Length < 3) for (var i = 0; i < all.Length; i++) One(i);
        else Parallel.ForEach(Enumerable.Range(0, all.Length).OrderByDescending(i => all[i].Stored.Part.Width * all[i].Stored.Part.Height), One);
        return painted;
    }

    bool IsShared(PictureSheet sheet) => sheet.Width == side && sheet.Height == side;

    (PictureSheet, SKRectI) Room(int w, int h)
    {
        if (w * h >= Large || w > side - 8 || h > side - 8)
        {
            var own = new PictureSheet(w + 4, h + 4) { LastUsed = tick };
            sheets.Add(own);
            return (own, own.Room(w, h)!.Value);
        }
        foreach (var sheet in sheets)
            if (IsShared(sheet) && sheet.Room(w, h) is { } room) return (sheet, room);
        var shared = sheets.Where(IsShared).ToList();
        if (shared.Count >= MostShared && shared.MinBy(sheet => sheet.LastUsed) is { } oldest && oldest.LastUsed < tick)
        {
            oldest.Wipe();
            return (oldest, oldest.Room(w, h)!.Value);
        }
        var fresh = new PictureSheet(side, side) { LastUsed = tick };
        sheets.Add(fresh);
        return (fresh, fresh.Room(w, h)!.Value);
    }
}
