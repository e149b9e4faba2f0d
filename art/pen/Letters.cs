using System.Collections.Concurrent;
namespace Art.Pen;

public enum Align { Left, Center, Right }

/// <summary>Text in Traditional Chinese: the platform's own font, measured, wrapped by Chinese rules, drawn with an outline. Here y points down.</summary>
public static class Letters
{
    // Asked for a face that has a character, some systems answer with the Japanese one: so known families come first.
    static readonly string[] Families = ["Microsoft JhengHei UI", "Microsoft JhengHei", "PingFang TC", "Noto Sans CJK TC", "Noto Sans TC", "Source Han Sans TC", "Heiti TC", "WenQuanYi Zen Hei"];
    static readonly string[] JapaneseFamilies = ["Yu Gothic UI", "Meiryo UI", "Hiragino Sans", "Noto Sans CJK JP", "Noto Sans JP", "Source Han Sans JP"];
    static readonly string[] SerifFamilies = ["Noto Serif CJK TC", "Noto Serif TC", "Source Han Serif TC", "Songti TC", "PMingLiU", "MingLiU"];
    const string NoStart = "，。、！？：；」』）】》…％%)!?,.:;’”～", NoEnd = "「『（【《(“‘";

    public static readonly SKTypeface Face = Find(Families) ?? Brought("Noto Sans CJK TC") ?? SKFontManager.Default.MatchCharacter(null, SKFontStyle.Bold, ["zh-Hant"], '國') ?? SKTypeface.Default;
    public static readonly SKTypeface Serif = Find(SerifFamilies) ?? Face;

    static readonly SKTypeface Japanese = Find(JapaneseFamilies) ?? Brought("Noto Sans CJK JP") ?? Face;

    static readonly ConcurrentDictionary<(string Letter, bool Japanese), float> advances = [];
    static readonly ConcurrentDictionary<string, SKTypeface> strangers = [];
    [ThreadStatic] static Dictionary<(SKTypeface, int), SKFont>? fonts;

    static SKTypeface? Find(string[] families)
    {
        foreach (var family in families)
        {
            if (SKFontManager.Default.MatchFamily(family, SKFontStyle.Bold) is not { FamilyName.Length: > 0 } face) continue;
            using var font = new SKFont(face);
            if (font.ContainsGlyph('國')) return face;
        }
        return null;
    }

    /// <summary>A face that lies beside the program: not every Linux has Chinese letters, so a published folder brings some.</summary>
    static SKTypeface? Brought(string family)
    {
        for (var number = 0; SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "letters.ttc"), number) is { } face; number++)
            if (face.FamilyName == family) return face;
        return null;
    }

    public static SKFont Font(float size) => Font(size, Face);

    static SKFont Font(float size, SKTypeface face)
    {
        fonts ??= [];
        var halves = (int)MathF.Round(size * 2);
        if (!fonts.TryGetValue((face, halves), out var font)) fonts[(face, halves)] = font = new SKFont(face, halves / 2f) { Edging = SKFontEdging.Antialias, Subpixel = true, Hinting = SKFontHinting.None };
        return font;
    }

    public static float Width(string text, float size) => Font(size).MeasureText(text);

    /// <summary>A text with kana wants the Japanese forms of its characters and points.</summary>
    public static bool IsJapanese(string text) => text.AsSpan().ContainsAnyInRange('ぁ', 'ヺ');

    /// <summary>How far a single letter moves the pen; measured once for all sizes.</summary>
    public static float Advance(string letter, float size, bool japanese = false) =>
        advances.GetOrAdd((letter, japanese), static key => Font(100, FaceOf(key.Letter, key.Japanese)).MeasureText(key.Letter) / 100) * size;

    /// <summary>Our own face, or another one of the platform for a letter that ours lacks.</summary>
    static SKTypeface FaceOf(string letter, bool japanese) => japanese && Font(100, Japanese).ContainsGlyphs(letter) ? Japanese : Font(100).ContainsGlyphs(letter) ? Face : strangers.GetOrAdd(letter, static l =>
    {
        var other = SKFontManager.Default.MatchCharacter(null, SKFontStyle.Bold, ["zh-Hant", "zh-Hans", "ja"], char.ConvertToUtf32(l, 0));
        if (other == null) Engine.Log.Missing($"no font has the letter \"{l}\"");
        return other ?? Face;
    });

    /// <summary>One letter as it stands, whatever it means elsewhere.</summary>
    public static void DrawLetter(SKCanvas canvas, string letter, float x, float y, float size, Hue colour, float outline = 0, bool heavy = false, Hue? edge = null, bool japanese = false) =>
        Draw(canvas, letter, Font(size, FaceOf(letter, japanese)), x, y + size * .37f, size, colour, outline, heavy, edge);

    /// <summary>Draws one line, its middle height at y, and returns its width.</summary>
    public static float Draw(SKCanvas canvas, string text, float x, float y, float size, Hue colour, Align align = Align.Left, float outline = 0, bool heavy = false, Hue? edge = null)
    {
        var width = Width(text, size);
        if (align == Align.Center) x -= width / 2;
        if (align == Align.Right) x -= width;
        Draw(canvas, text, Font(size), x, y + size * .37f, size, colour, outline, heavy, edge);
        return width;
    }

    static void Draw(SKCanvas canvas, string text, SKFont font, float x, float y, float size, Hue colour, float outline, bool heavy, Hue? edge)
    {
        using var brush = new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
        void Write(Hue hue, float at)
        {
            brush.Color = hue;
            canvas.DrawText(text, x, at, SKTextAlign.Left, font, brush);
        }
        if (outline > 0)
        {
            var around = edge ?? Palette.Ink;
            brush.Style = SKPaintStyle.Stroke;
            brush.StrokeWidth = outline * 2;
            Write(around, y);
            Write(around, y + outline * .55f);
        }
        // Digits gain weight; dense Chinese characters would clog.
        var thicker = heavy && !text.Any(c => c > 0x2E80);
        brush.Style = thicker ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
        brush.StrokeWidth = thicker ? size * .045f : 0;
        Write(colour, y);
    }

    /// <summary>Whether a line may end between two characters.</summary>
    public static bool MayBreak(char before, char after) => !NoStart.Contains(after) && !NoEnd.Contains(before) && !(char.IsAsciiLetterOrDigit(before) && char.IsAsciiLetterOrDigit(after))
        && !(before is ',' or '.' or ':' or '+' or '-' && char.IsAsciiDigit(after));
}
