using Art.Interface;
using Art.Pen;
using SkiaSharp;

namespace Desktop.Drawing;

/// <summary>Single pictures and texts that stand in the world, painted when they are first seen.</summary>
sealed class Signs
{
    const float PixelsPerMetre = 130;                               // what the camera shows at the front of the strip
    const float Letter = 48;                                        // texts are written in this size, then enlarged: no size costs anything new
    const float OnPaper = 30, PaperStep = 16;                       // letters for which paper is painted; its widths go in steps, so that texts share it
    const float Dark = .25f;                                        // darker letters get no outline: it would clog them

    static readonly SKRect everywhere = new(-1e6f, -1e6f, 1e6f, 1e6f);

    readonly PictureStore store = new(1024);
    readonly List<Piece> pieces = [];
    readonly Dictionary<Sprite, Stored> sprites = [];
    readonly Dictionary<string, SetLetter[][]> texts = [];
    readonly Sheets sheets = new();
    readonly Pictures pictures;
    readonly Writer writer;

    public Signs(Pictures pictures)
    {
        this.pictures = pictures;
        writer = new(store, pieces);
    }

    public void Begin()
    {
        store.BeginTick();
        if (texts.Count > 500) texts.Clear();
    }

    /// <summary>Paints what was just asked for and brings it to the graphics card.</summary>
    void Settle()
    {
        store.Finish();
        sheets.Update(store.Sheets, store.Dropped);
    }

    /// <summary>Where a sprite's picture lies; it may reach beyond the sprite's rectangle by that part of its width and height.</summary>
    public (Spot Spot, float MarginX, float MarginY) Of(Sprite sprite)
    {
        var k = PixelsPerMetre;
        int w = (int)MathF.Ceiling(sprite.Size.X * k), h = (int)MathF.Ceiling(sprite.Size.Y * k);
        if (!sprites.TryGetValue(sprite, out var stored) || !store.Has(stored))
            sprites[sprite] = stored = store.Add(w, h, pictures.Margin(sprite.Name), canvas => pictures.Paint(canvas, sprite.Name, new(0, 0, w, h)));
        Settle();
        return (Sheets.Spot(stored.Sheet!, stored.Part), (float)stored.Margin / w, (float)stored.Margin / h);
    }

    /// <summary>A text with its middle at a pixel of the game's screen, counted from the upper left corner. On paper it grows upwards with each line: below it somebody speaks.</summary>
    /// <param name="paper">What lies below it; empty for nothing.</param>
    public void Write(Batch batch, string text, string paper, Vector2 middle, float size, Colour colour)
    {
        if (!texts.TryGetValue(text, out var lines)) texts[text] = lines = [.. text.Split('\n').Select(line => TextSetting.Of(line.Trim(), Letter, 0, 0, false).Lines[0].Letters)];
        var width = 0f;
        foreach (var line in lines) width = MathF.Max(width, Width(line));
        if (width == 0) return;
        pieces.Clear();
        var hue = new Hue(colour.R, colour.G, colour.B, colour.A);
        var passes = Writer.Passes(StyleWords.Of(hue.Brightness < Dark ? "plain" : "outline"), hue);
        var above = (lines.Length - 1) * TextSetting.Leading / 2;   // letters from the middle of the first line to that of the text
        for (var i = 0; i < lines.Length; i++)
            writer.Write(lines[i], Letter, 1, new((width - Width(lines[i])) / 2, (i * TextSetting.Leading - above) * Letter), Vector2.UnitX, Vector2.UnitY, passes, hue, colour.A, everywhere);
        Settle();
        var k = size / Letter;
        if (paper != "")
        {
            middle.Y -= above * size;
            Lay(batch, paper, ref middle, width * k, above * 2, size, colour.A);
        }
        var start = middle - new Vector2(width / 2 * k, 0);
        foreach (var piece in pieces)
            batch.Add(Sheets.Spot(piece.Sheet!, piece.Part), new(start + piece.Corner * k, 0), new(piece.Right * k, 0), new(piece.Down * k, 0), piece.Colour);
    }

    static float Width(SetLetter[] line) => line.Length == 0 ? 0 : line[^1].X + line[^1].Width;

    /// <summary>Paper as large as its text. What would stick out of the picture is moved into it.</summary>
    /// <param name="more">Letters by which it is higher than for a single line.</param>
    void Lay(Batch batch, string paper, ref Vector2 middle, float width, float more, float size, float alpha)
    {
        var k = size / OnPaper;
        var area = new Vector2(MathF.Ceiling(width / k / PaperStep + 2) * PaperStep, OnPaper * (1.7f + more));
        var tail = paper.StartsWith("bubble") ? Kit.Tail : 0;
        var half = area.X / 2 * k;
        if (middle.X > 0 && middle.X < Screen.Width) middle.X = Math.Clamp(middle.X, half + PaperStep, Screen.Width - half - PaperStep);
        var (spot, marginX, marginY) = Of(new(paper, (area + new Vector2(0, tail)) / PixelsPerMetre));
        var full = new Vector2(area.X * (1 + 2 * marginX), (area.Y + tail) * (1 + 2 * marginY)) * k;
        var corner = middle - new Vector2(full.X / 2, (area.Y / 2 + (area.Y + tail) * marginY) * k);
        batch.Add(spot, new(corner, 0), new(full.X, 0, 0), new(0, full.Y, 0), Tint.Of(1, 1, 1, alpha));
    }
}
