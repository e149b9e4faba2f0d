using System.Numerics;
namespace Art.Interface;

/// <summary>A copy of a stored picture on the screen: its upper left corner and the ways along its upper and left edge, in the window's pixels.</summary>
/// <param name="Sheet">None for a figure, sprite or effect of the game that stands here: the window draws it itself.</param>
/// <param name="Colour">Multiplied in: premultiplied red, green, blue, alpha from the lowest byte on.</param>
/// <param name="Guest">Its number among those that the window draws.</param>
public readonly record struct Piece(PictureSheet? Sheet, SKRectI Part, Vector2 Corner, Vector2 Right, Vector2 Down, uint Colour, int Guest = -1);

/// <summary>
/// Writes with single letters that are kept white and coloured when they are copied: new words and numbers cost nothing
/// once their letters were seen. Outlines are fatter letters underneath.
/// </summary>
public sealed class Writer(PictureStore store, List<Piece> to)
{
    /// <param name="Fat">Of the outline, in parts of the size; 0 for the letters themselves.</param>
    /// <param name="Own">Takes the colour of the text and of its marks.</param>
    public readonly record struct Pass(Hue Colour, float Fat, bool Own = false);

    static readonly Pass[] plain = [new(default, 0, true)], outlined = [new(Palette.Ink, .1f), new(default, 0, true)];

    /// <summary>"plain", "outline", or "shout" with a rim in a colour; without a word light text gets an outline.</summary>
    public static Pass[] Passes(StyleWords style, Hue colour) => style.Kind switch
    {
        "plain" => plain,
        "shout" => [new(Palette.Ink, .2f), new(style.Tone("red"), .135f), new(Palette.Ink, .075f), new(default, 0, true)],
        "" when colour.Brightness < .62f => plain,
        _ => outlined,
    };

    readonly record struct LetterKey(string Letter, int Size, int Fat, int Shift, bool Heavy, bool Japanese);

    readonly Dictionary<LetterKey, Stored> letters = [];

    /// <summary>Lets go of letters whose sheets are gone.</summary>
    public void Tidy()
    {
        foreach (var (key, glyph) in letters)
            if (glyph.Gone) letters.Remove(key);
    }

    /// <param name="pixels">Size in quarters of a pixel.</param>
    /// <param name="fat">Width of the outline in eighths.</param>
    Stored Glyph(string letter, bool japanese, int pixels, int fat, int shift, bool heavy, int width, int height, int pad)
    {
        var key = new LetterKey(letter, pixels, fat, shift, heavy, japanese);
        if (letters.TryGetValue(key, out var glyph) && store.Has(glyph)) return glyph;
        return letters[key] = Paint(key, width, height, pad);
    }

    Stored Paint(LetterKey key, int width, int height, int pad) => store.Add(width, height, pad, canvas =>
        Letters.DrawLetter(canvas, key.Letter, key.Shift / 4f, height / 2f, key.Size / 4f, Hue.White, outline: key.Fat / 8f, heavy: key.Heavy, edge: Hue.White, japanese: key.Japanese), trimmed: true);

    /// <summary>One line; <paramref name="at"/> is its start at middle height. <paramref name="right"/> and <paramref name="down"/> say how the text's own units lie on the screen.</summary>
    /// <param name="k">Pixels for a unit with which letters are painted: it stays while a text grows or shrinks.</param>
    public void Write(SetLetter[] line, float size, float k, Vector2 at, Vector2 right, Vector2 down, Pass[] passes, Hue colour, float alpha, SKRect clip)
    {
        var upright = right.Y == 0 && down.X == 0 && MathF.Abs(right.X - k) < k * .01f;
        var pixels = (int)MathF.Round(size * k * 4);
        if (pixels < 8) return;
        var sharp = pixels / 4f;
        Vector2 x = upright ? Vector2.UnitX : right / k, y = upright ? Vector2.UnitY : down / k;
        for (var i = 0; i < passes.Length; i++)
        {
            var layer = passes[i];
            // What lies under a letter goes before it, or the dark rim would shine through a text that fades.
            var seen = MathF.Pow(alpha * colour.A, passes.Length - i);
            foreach (var letter in line)
            {
                if (letter.IsPicture || letter.Text == " " || letter.Text == "　") continue;
                var pen = at + right * letter.X;
                var shift = 0;
                if (upright)
                {
                    // Thin letters keep their places between the pixels, in quarters; the even rows of Chinese characters need none.
                    if (letter.Text[0] < 0x2E80) shift = (int)((pen.X - MathF.Floor(pen.X)) * 4);
                    pen = new(shift > 0 ? MathF.Floor(pen.X) : MathF.Round(pen.X), MathF.Round(pen.Y));
                }
                var heavy = passes.Length > 1;
                var fat = (int)MathF.Round(layer.Fat * sharp * 8);
                var pad = (int)MathF.Ceiling(sharp * (.16f + layer.Fat * 1.6f)) + 2;
                var text = letter.Text;
                int w = (int)MathF.Ceiling(letter.Width * k) + 2, h = (int)MathF.Ceiling(sharp * 1.1f);
                var glyph = Glyph(text, letter.Japanese, pixels, fat, shift, heavy, w, h, pad);
                var tint = layer.Own ? letter.Colour ?? colour with { A = 1 } : layer.Colour;
                var part = glyph.Seen;
                Add(glyph.Sheet!, part, pen + x * (part.Left - glyph.Part.Left - pad) + y * (part.Top - glyph.Part.Top - pad - h / 2), x * part.Width, y * part.Height, Pack(tint, seen), clip);
            }
        }
    }

    /// <summary>Adds a piece, cut where a list ends.</summary>
    public void Add(PictureSheet sheet, SKRectI part, Vector2 corner, Vector2 right, Vector2 down, uint colour, SKRect clip)
    {
        if ((colour >> 24) == 0) return;
        Vector2 end = corner + right + down, low = Vector2.Min(Vector2.Min(corner, end), Vector2.Min(corner + right, corner + down)), high = Vector2.Max(Vector2.Max(corner, end), Vector2.Max(corner + right, corner + down));
        if (high.X <= clip.Left || low.X >= clip.Right || high.Y <= clip.Top || low.Y >= clip.Bottom) return;
        if (right.Y == 0 && down.X == 0 && right.X > 0 && down.Y > 0 && (low.X < clip.Left || low.Y < clip.Top || high.X > clip.Right || high.Y > clip.Bottom))
        {
            float kx = part.Width / right.X, ky = part.Height / down.Y;
            int left = (int)(MathF.Max(0, clip.Left - low.X) * kx), top = (int)(MathF.Max(0, clip.Top - low.Y) * ky);
            int off = (int)(MathF.Max(0, high.X - clip.Right) * kx), under = (int)(MathF.Max(0, high.Y - clip.Bottom) * ky);
            part = new(part.Left + left, part.Top + top, part.Right - off, part.Bottom - under);
            if (part.Width <= 0 || part.Height <= 0) return;
            corner += new Vector2(left / kx, top / ky);
            (right, down) = (new(part.Width / kx, 0), new(0, part.Height / ky));
        }
        to.Add(new(sheet, part, corner, right, down, colour));
    }

    public static uint Pack(Hue c, float alpha)
    {
        var a = Math.Clamp(c.A * alpha, 0, 1);
        static uint Byte(float part) => (uint)Math.Clamp(part * 255 + .5f, 0, 255);
        return Byte(c.R * a) | Byte(c.G * a) << 8 | Byte(c.B * a) << 16 | Byte(a) << 24;
    }
}
