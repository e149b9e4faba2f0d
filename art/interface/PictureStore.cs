using System.Runtime.CompilerServices;

namespace Art.Interface;

/// <summary>Where a picture lies, and how far it reaches beyond what it was asked for: shadows and outlines.</summary>
/// <param name="Life">Of the page when it was painted: a wiped page holds it no longer.</param>
/// <param name="Ink">Gets the part that isn't empty as soon as it is painted.</param>
public readonly record struct Stored(PicturePage? Page, SKRectI Part, int Margin, int Life, StrongBox<SKRectI>? Ink = null)
{
    /// <summary>What of it has to be copied.</summary>
    public SKRectI Seen => Ink is { Value.IsEmpty: false } ink ? ink.Value : Part;

    /// <summary>Its page was wiped or given up.</summary>
    public bool Gone => Page == null || Page.Life != Life;
}

/// <summary>
/// Keeps painted pieces on pages. What is added is only noted; <see cref="Finish"/> paints all of it on all cores before
/// the picture goes to the screen. When it gets crowded, the page that was unused for longest is wiped.
/// </summary>
/// <param name="side">Of a shared page in pixels.</param>
public sealed class PictureStore(int side = 2048)
{
    const int MostPages = 5;
    const int Large = 900_000;                                      // pixels from which a picture gets a page of its own
    const int KeepLarge = 600;                                      // ticks that an unused one stays

    readonly List<(Stored Stored, Action<SKCanvas> Paint)> missing = [];
    readonly List<PicturePage> pages = [];
    long tick;

    public IReadOnlyList<PicturePage> Pages => pages;

    /// <summary>Pages that the window may forget; it empties the list.</summary>
    public List<PicturePage> Dropped { get; } = [];


    public void BeginTick()
    {
        tick++;
        for (var i = pages.Count - 1; i >= 0; i--)
        {
            var page = pages[i];
            if (IsShared(page) || tick - page.LastUsed < KeepLarge) continue;
            Drop(i);
        }
    }

    void Drop(int number)
    {
        pages[number].Wipe();
        Dropped.Add(pages[number]);
        pages.RemoveAt(number);
    }

    /// <summary>Gives everything up: the pictures are wanted in another size.</summary>
    public void Clear()
    {
        while (pages.Count > 0) Drop(pages.Count - 1);
    }

    /// <summary>Whether a picture is still there. Asking keeps it.</summary>
    public bool Has(in Stored it)
    {
        if (it.Gone) return false;
        it.Page!.LastUsed = tick;
        return true;
    }

    /// <param name="paint">Gets a canvas whose 0,0 is the picture's corner inside the margin.</param>
    /// <param name="trimmed">Looks for its empty edges: worth it for what is copied often.</param>
    public Stored Add(int width, int height, int margin, Action<SKCanvas> paint, bool trimmed = false)
    {
        width = Math.Clamp(width + 2 * margin, 1, 4096);
        height = Math.Clamp(height + 2 * margin, 1, 4096);
        var (page, part) = Room(width, height);
        page.LastUsed = tick;
        var stored = new Stored(page, part, margin, page.Life, trimmed ? new() : null);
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
        for (var i = 0; i < missing.Count; i++) missing[i].Stored.Page!.Fresh.Add(fresh[i]);
        missing.Clear();
    }

    bool IsShared(PicturePage page) => page.Width == side && page.Height == side;

    (PicturePage, SKRectI) Room(int w, int h)
    {
        if (w * h >= Large || w > side - 8 || h > side - 8)
        {
            var own = new PicturePage(w + 4, h + 4) { LastUsed = tick };
            pages.Add(own);
            return (own, own.Room(w, h)!.Value);
        }
        foreach (var page in pages)
            if (IsShared(page) && page.Room(w, h) is { } room) return (page, room);
        var shared = pages.Where(IsShared).ToList();
        if (shared.Count >= MostPages && shared.MinBy(p => p.LastUsed) is { } oldest && oldest.LastUsed < tick)
        {
            oldest.Wipe();
            return (oldest, oldest.Room(w, h)!.Value);
        }
        var fresh = new PicturePage(side, side) { LastUsed = tick };
        pages.Add(fresh);
        return (fresh, fresh.Room(w, h)!.Value);
    }
}
