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
/// Keeps painted pieces on sheets. What is added is only noted; <see cref="Finish"/> paints all of it on all cores before
/// the picture goes to the screen. When it gets crowded, the sheet that was unused for longest is wiped.
/// </summary>
/// <param name="side">Of a shared sheet in pixels.</param>
public sealed class PictureStore(int side = 2048)
{
    /// <summary>Pixels of the longest side that a picture may be asked for. Its margins come on top.</summary>
    public const int Longest = 3900;
    const int Most = 4096;                                          // with margins
    const int MostPages = 5;
    const int Large = 900_000;                                      // pixels from which a picture gets a sheet of its own
    const int KeepLarge = 600;                                      // ticks that an unused one stays

    readonly List<(Stored Stored, Action<SKCanvas> Paint)> missing = [];
    readonly List<PictureSheet> sheets = [];
    long tick;

    public IReadOnlyList<PictureSheet> Sheets => sheets;

    /// <summary>Pages that the window may forget; it empties the list.</summary>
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

    /// <param name="paint">Gets a canvas whose 0,0 is the picture's corner inside the margin.</param>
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

    public void Finish()
    {
        if (missing.Count == 0) return;
        var fresh = new Fresh[missing.Count];
        void Paint(int i)
        {
            fresh[i] = new(missing[i].Stored.Part, missing[i].Paint);
            missing[i].Stored.Ink?.Value = fresh[i].Ink();
        }
        if (missing.Count < 3) for (var i = 0; i < missing.Count; i++) Paint(i);
        else Parallel.ForEach(Enumerable.Range(0, missing.Count).OrderByDescending(i => missing[i].Stored.Part.Width * missing[i].Stored.Part.Height), Paint);
        for (var i = 0; i < missing.Count; i++) missing[i].Stored.Sheet!.Fresh.Add(fresh[i]);
        missing.Clear();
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
        if (shared.Count >= MostPages && shared.MinBy(p => p.LastUsed) is { } oldest && oldest.LastUsed < tick)
        {
            oldest.Wipe();
            return (oldest, oldest.Room(w, h)!.Value);
        }
        var fresh = new PictureSheet(side, side) { LastUsed = tick };
        sheets.Add(fresh);
        return (fresh, fresh.Room(w, h)!.Value);
    }
}
