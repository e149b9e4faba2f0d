/*
 * Composes PNG contact sheets from the cast. Write is a lazy iterator: a sheet is painted only
 * when the caller asks for the next file name, and the outline sheet replaces all others. LineUp
 * first poses and measures everybody to find the rows, then makes the bitmap and draws. Weapons
 * fills a fixed grid from one atlas. The sheets share one stage, whose scale Write sets again
 * after each motion sheet.
 */
using Engine.Figures;
using SkiaSharp;

namespace Art.Figures;

/// <summary>Contact sheets of the whole cast: everybody in colour, everybody as a black outline, weapons, faces and motions.</summary>
public sealed class FigureGallery(Cast cast, Painter painter)
{
    static readonly SKColor Paper = SKColor.Parse("#f3d9a4"), Ink = SKColor.Parse("#3a2446");
    const float GameScale = .5f;                                                    // a hero is 200 pixels tall on a screen of 1080 lines

    readonly FigureStage stage = new(cast, painter) { Scale = .75f };

    /// <summary>Paints all sheets into a folder and returns the files.</summary>
    public IEnumerable<string> Write(string folder, bool outline = false)
    {
        if (outline)
        {
            yield return LineUp(Path.Combine(folder, "outlines.png"), Shuffled(), outline: true);
            yield break;
        }
        yield return LineUp(Path.Combine(folder, "cast.png"), cast.Roles);
        yield return Weapons(Path.Combine(folder, "weapons.png"));
        foreach (var figure in cast.Roles.GroupBy(r => r.Figure))
        {
            // The later Prepend comes out in front, so the line reads figure, skin, then key=value
            // for each thing held, taken from the first role with this figure.
            var who = string.Join(' ', figure.First().Held.Select(h => $"{h.Key}={h.Value}").Prepend(figure.First().Skin).Prepend(figure.Key));
            var clips = cast.Body(figure.Key).Moves.Authored.Where(m => !m.Contains('.')).ToList();
            var file = Path.Combine(folder, $"motion-{figure.Key}.png");
            MotionSheet.Write(stage, file, 10, .3f, [.. clips.Select(c => $"{who} : {c}")]);
            // The motion sheet works on the same stage, so the scale is set back whatever value it
            // was left with.
            stage.Scale = .75f;
            yield return file;
        }
    }

    /// <summary>Figures side by side at game size, standing, each with its name unless they are outlines.</summary>
    public string LineUp(string file, IEnumerable<Role> roles, bool outline = false, string clip = "idle")
    {
        const int width = 1900, gap = 14;
        var places = new List<(Role Role, Figure Figure, float X, int Row)>();
        var heights = new List<float> { 0 };
        var x = (float)gap;
        foreach (var role in roles)
        {
            var figure = cast.Figure(role);
            // The pose comes before the measuring, since the bounds depend on it. A body without
            // "whole_Idle" plays "upper_Idle" whatever clip was asked for.
            FigureStage.Play(figure, figure.Body.Moves.Find("whole_Idle") == null ? "upper_Idle" : clip, .3f);
            var box = stage.Bounds(figure, GameScale);
            // With x at 1800 a figure 90 wide would need 1904 of 1900 pixels, so it opens a new
            // row.
            if (x + box.Width + gap > width) { x = gap; heights.Add(0); }
            // Bounds are relative to the figure's own origin; taking Left away puts its visible
            // left edge at x.
            places.Add((role, figure, x - box.Left, heights.Count - 1));
            // The tallest figure sets the row. If it rises 200 above its feet the row is 234 high;
            // the ground lies 20 above the row's end, which leaves 14 over the head and room for
            // the name.
            heights[^1] = Math.Max(heights[^1], -box.Top + 34);
            x += Math.Max(box.Width, outline ? 0 : role.Id.Length * 6.2f) + gap;
        }
        using var bitmap = new SKBitmap(width, (int)heights.Sum() + 10);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(outline ? SKColors.White : Paper);
        using var font = new SKFont(SKTypeface.Default, 11);
        using var text = new SKPaint { Color = Ink, IsAntialias = true };
        // SrcIn keeps the alpha of the layer and replaces its colour by black. It works on the
        // finished layer at Restore, so the whole figure turns into one flat shape.
        using var black = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(SKColors.Black, SKBlendMode.SrcIn) };
        foreach (var (role, figure, at, row) in places)
        {
            var ground = heights.Take(row + 1).Sum() - 20;
            if (outline) canvas.SaveLayer(black);
            stage.Draw(canvas, figure, at, ground, GameScale, shadow: !outline);
            if (outline) canvas.Restore();
            else canvas.DrawText(role.Id, at + stage.Bounds(figure, GameScale).Left, ground + 16, SKTextAlign.Left, font, text);
        }
        FigureStage.Save(bitmap, file);
        return file;
    }

    /// <summary>Everything that can be held, twice the size it has in the game.</summary>
    public string Weapons(string file, float scale = .75f)
    {
        var props = cast.Props();
        var atlas = painter.Atlas(props.Drawing, scale);
        const int columns = 9, wide = 215, high = 130;
        var names = props.Names.ToList();
        // Rounds the rows up: 20 names make (20 + 8) / 9 = 3 rows, 390 pixels.
        using var bitmap = new SKBitmap(columns * wide, (names.Count + columns - 1) / columns * high);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(Paper);
        using var font = new SKFont(SKTypeface.Default, 11);
        using var text = new SKPaint { Color = Ink, IsAntialias = true };
        foreach (var (i, name) in names.Index())
        {
            var region = atlas.Regions[props.Find(name)!.Picture];
            // Whole-number division gives the cell: item 10 lies at 215,130. Pictures only shrink,
            // never grow: one 414 wide gets a fit of 207 / 414 = .5.
            float x = i % columns * wide, y = i / columns * high, fit = Math.Min(1, Math.Min((wide - 8f) / region.Width, (high - 22f) / region.Height));
            stage.Draw(canvas, atlas, props.Find(name)!.Picture, SKRect.Create(x + 4, y + 4 + (high - 22 - region.Height * fit) / 2, region.Width * fit, region.Height * fit));
            canvas.DrawText(name, x + 4, y + high - 5, SKTextAlign.Left, font, text);
        }
        FigureStage.Save(bitmap, file);
        return file;
    }

    /// <summary>The cast in an order that betrays nobody, the same every time.</summary>
    public IEnumerable<Role> Shuffled(int seed = 7)
    {
        // ToArray makes a copy, so the shuffle leaves the order of the cast itself alone.
        var all = cast.Roles.ToArray();
        new Random(seed).Shuffle(all);
        return all;
    }
}
