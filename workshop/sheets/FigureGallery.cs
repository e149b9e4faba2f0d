/*
 * Paints the cast onto sheets and saves them as pictures. Write is an iterator: it checks the
 * name, paints a sheet and returns its path only as the caller steps on. LineUp, Faces and Weapons
 * paint one picture each and can be called alone, while motions go through MotionSheet. They share
 * one easel, whose Scale has to be .75 again after a motion sheet. Figures get their pose or face
 * before they are measured, because the measure depends on it.
 */
using Art.Figures;
using SkiaSharp;
using Theatre.Figures;

namespace Workbench.Sheets;

/// <summary>Contact sheets of the whole cast: everybody in colour, everybody as a black outline, weapons, faces and motions.</summary>
sealed class FigureGallery(Cast cast, Painter painter)
{
    static readonly SKColor Paper = SKColor.Parse("#f3d9a4"), Ink = SKColor.Parse("#3a2446");
    const float GameScale = .5f;                                                    // a hero is 200 pixels tall on a screen of 1080 lines

    const int ClipsOnSheet = 12;

    readonly FigureEasel easel = new(cast, painter) { Scale = .75f };

    /// <summary>Each look once: some have several names, and food is not of the cast.</summary>
    IEnumerable<Role> Everybody => cast.Roles.Where(r => r.Figure != "dish").DistinctBy(r => (r.Figure, r.Skin, string.Join(' ', r.Held)));

    /// <summary>Paints all sheets into a folder and returns the files.</summary>
    /// <param name="only">A figure or somebody of the cast; his looks and motions alone.</param>
    public IEnumerable<string> Write(string folder, bool outline = false, string? only = null)
    {
        // The outlines come alone, and a name in only is not looked at.
        if (outline)
        {
            yield return LineUp(Path.Combine(folder, "outlines.png"), Shuffled(), outline: true);
            yield break;
        }
        // A figure's name must match exactly, an Id in upper or lower case. One figure can bring
        // several roles, one for each look.
        var shown = Everybody.Where(r => only == null || r.Figure == only || string.Equals(r.Id, only, StringComparison.OrdinalIgnoreCase)).ToList();
        if (shown.Count == 0) throw new ArgumentException($"nobody is called \"{only}\"");
        yield return LineUp(Path.Combine(folder, "cast.png"), shown);
        if (only == null)
        {
            yield return Faces(Path.Combine(folder, "faces.png"));
            yield return Weapons(Path.Combine(folder, "weapons.png"));
        }
        // Roles with the same figure share its motions, so the first one's skin and things stand
        // for all of them.
        foreach (var figure in shown.GroupBy(r => r.Figure))
        {
            // The later Prepend ends up in front: the figure, its skin, then slot=thing for
            // whatever it holds.
            var who = string.Join(' ', figure.First().Held.Select(h => $"{h.Key}={h.Value}").Prepend(figure.First().Skin).Prepend(figure.Key));
            // Clips with a dot in their name, like those that Standing picks for a kind of weapon,
            // are left out. The others go 12 to a sheet, so 30 clips give files 1 to 3.
            var clips = cast.Body(figure.Key).Moves.Authored.Where(m => !m.Contains('.')).ToList();
            foreach (var (number, some) in clips.Chunk(ClipsOnSheet).Index())
            {
                var file = Path.Combine(folder, $"motion-{figure.Key}-{number + 1}.png");
                MotionSheet.Write(easel, file, 10, .3f, [.. some.Select(c => $"{who} : {c}")]);
                // The easel is shared, so the next sheet must find it at its usual scale.
                easel.Scale = .75f;
                yield return file;
            }
        }
    }

    /// <summary>Figures side by side at game size, standing, each with its name unless they are outlines.</summary>
    public string LineUp(string file, IEnumerable<Role> roles, bool outline = false)
    {
        const int width = 1900, gap = 14;
        // Places are worked out first, since the height of the bitmap is known only when the last
        // row is filled.
        var places = new List<(Role Role, Figure Figure, float X, int Row)>();
        var heights = new List<float> { 0 };
        var x = (float)gap;
        foreach (var role in roles)
        {
            var figure = cast.Figure(role);
            figure.Play(Standing(figure), .3f);
            var box = easel.Bounds(figure, GameScale);
            // For example, 1700 + 190 + 14 is more than 1900, so that figure opens a new row.
            if (x + box.Width + gap > width) { x = gap; heights.Add(0); }
            // Left is measured from the feet, so taking it away puts the figure's left edge, not
            // its feet, at x.
            places.Add((role, figure, x - box.Left, heights.Count - 1));
            // Top is negative above the feet. If the tallest figure has 100, the row is 134 high:
            // the ground lies 20 above its lower edge, the name 4 above it, and 14 stay free on
            // top.
            heights[^1] = Math.Max(heights[^1], -box.Top + 34);
            // A long name can need more room than its figure; it is reckoned at 6.2 pixels a
            // letter.
            x += Math.Max(box.Width, outline ? 0 : role.Id.Length * 6.2f) + gap;
        }
        using var bitmap = new SKBitmap(width, (int)heights.Sum() + 10);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(outline ? SKColors.White : Paper);
        using var font = new SKFont(SKTypeface.Default, 11);
        using var text = new SKPaint { Color = Ink, IsAntialias = true };
        // SrcIn keeps the alpha of the layer and makes its colour black. A shadow would become
        // part of the shape, so outlines are drawn without one.
        using var black = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(SKColors.Black, SKBlendMode.SrcIn) };
        foreach (var (role, figure, at, row) in places)
        {
            var ground = heights.Take(row + 1).Sum() - 20;
            if (outline) canvas.SaveLayer(black);
            easel.Draw(canvas, figure, at, ground, GameScale, shadow: !outline);
            if (outline) canvas.Restore();
            else canvas.DrawText(role.Id, at + easel.Bounds(figure, GameScale).Left, ground + 16, SKTextAlign.Left, font, text);
        }
        return Png.Save(bitmap, file);
    }

    /// <summary>Standing at ease with what it holds: a blade is carried unlike a gun.</summary>
    static string Standing(Figure figure) => figure.Held("weapon") is { Kind.Length: > 0 } held ? "idle." + held.Kind : "idle";

    /// <summary>Every figure calm, shouting, hurt and dead.</summary>
    public string Faces(string file)
    {
        const int columns = 4, cell = 240;
        var figures = Everybody.DistinctBy(r => (r.Figure, r.Skin.Contains("police"), r.Skin.Contains("girl"))).ToList();
        using var bitmap = new SKBitmap(columns * 2 * cell, (figures.Count + 1) / 2 * cell);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(Paper);
        foreach (var (i, role) in figures.Index())
            foreach (var (c, face) in new[] { "calm", "shout", "hurt", "dead" }.Index())
            {
                var figure = cast.Figure(role);
                figure.Show(cast.Body(role).Moves.Expression(face), 0);
                // Two figures share a row with four cells each: the sixth figure's third face is
                // in column 1 * 4 + 2 = 6 of row 2, both counted from 0.
                var box = SKRect.Create((i % 2 * columns + c) * cell, i / 2 * cell, cell, cell);
                canvas.Save();
                canvas.ClipRect(box);
                var head = easel.Face(figure);
                // Draw multiplies by Body.Size again, so dividing by it here makes the longer side
                // of a head fill 1 / 1.3, about 77 %, of the cell, however large the figure is.
                var scale = cell / (Math.Max(head.Width, head.Height) * 1.3f) / figure.Body.Size;
                easel.Draw(canvas, figure, box.MidX - head.MidX * scale * figure.Body.Size, box.MidY - head.MidY * scale * figure.Body.Size, scale, shadow: false);
                canvas.Restore();
            }
        return Png.Save(bitmap, file);
    }

    /// <summary>Everything that can be held, twice the size it has in the game.</summary>
    public string Weapons(string file, float scale = .75f)
    {
        var held = cast.HeldThings;
        var atlas = painter.Atlas(held.Drawing, scale);
        const int columns = 9, wide = 215, high = 130;
        var names = held.Names.ToList();
        using var bitmap = new SKBitmap(columns * wide, (names.Count + columns - 1) / columns * high);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(Paper);
        using var font = new SKFont(SKTypeface.Default, 11);
        using var text = new SKPaint { Color = Ink, IsAntialias = true };
        foreach (var (i, name) in names.Index())
        {
            var region = atlas.Regions[held.Find(name)!.Picture];
            // Large things shrink, small ones keep their size: a region of 414 x 100 gets a fit of
            // .5 and is drawn 207 x 50, centred in the 108 pixels above the name.
            float x = i % columns * wide, y = i / columns * high, fit = Math.Min(1, Math.Min((wide - 8f) / region.Width, (high - 22f) / region.Height));
            easel.Draw(canvas, atlas, held.Find(name)!.Picture, SKRect.Create(x + 4, y + 4 + (high - 22 - region.Height * fit) / 2, region.Width * fit, region.Height * fit));
            canvas.DrawText(name, x + 4, y + high - 5, SKTextAlign.Left, font, text);
        }
        return Png.Save(bitmap, file);
    }

    /// <summary>The cast in an order that betrays nobody, the same every time.</summary>
    public IEnumerable<Role> Shuffled(int seed = 7)
    {
        var all = Everybody.ToArray();
        // The fixed seed gives the same order as long as the cast stays the same.
        new Random(seed).Shuffle(all);
        return all;
    }
}
