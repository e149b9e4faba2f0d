using System.Globalization;
namespace Art.Interface;

/// <summary>Paints the pictures that the game names by resource path, from the recipes of the picture book.</summary>
public sealed class Pictures
{
    readonly PictureBook book;
    readonly Faces faces;
    readonly PictureArchive archive;

    /// <param name="store">Folder of painted figures.</param>
    public Pictures(PictureBook book, string store)
    {
        this.book = book;
        Painter = new(store);
        faces = new(Painter);
        archive = new(store);
    }

    public PictureBook Book => book;

    /// <summary>Of the people in the pictures; the street shows the same ones.</summary>
    public Art.Figures.Painter Painter { get; }

    /// <summary>Room that outlines need beyond the picture's rectangle, in units.</summary>
    public int Margin(string name) => Fills(name) ? 0 : book.Find(name) != null ? 8 : Look(name)?.Margin ?? 8;

    /// <summary>Nothing shines through it, up to its edges.</summary>
    internal bool Fills(string name) => book.Find(name) is { Kind: "backdrop" or "poster" };

    /// <summary>Grounds of the interface stand in the world too: health bars, speech bubbles.</summary>
    static Looks.Look? Look(string name) => Looks.All.GetValueOrDefault(StyleWords.Of(name).Kind);

    /// <summary>Fills the largest square in the rectangle; backdrops fill all of it. A mistake in a text leaves a plain sign and is logged.</summary>
    public void Paint(SKCanvas canvas, string name, Box r)
    {
        try
        {
            if (PropPainters.Paint(canvas, name, SKRect.Create(r.X, r.Y, r.W, r.H))) return;
            if (book.Find(name) is { } recipe) Paint(canvas, recipe, r);
            else if (Look(name) is { } look) look.Draw(new Kit(canvas), r, StyleWords.Of(name), WidgetState.Normal);
            else
            {
                Log.Missing($"there is no picture \"{name}\"");
                Sign(canvas, "question", r.CX, r.CY, r.H);
            }
        }
        catch (FormatException error)
        {
            Log.Missing($"the picture \"{name}\" cannot be drawn: {error.Message}");
            new Kit(canvas).Fill(r.Pad(r.W * .2f, r.H * .2f), Palette.Get("lock"), 8);
        }
    }

    /// <summary>The game's own sign, for the system it runs on.</summary>
    public SKBitmap Emblem(int side)
    {
        var bitmap = new SKBitmap(new SKImageInfo(side, side, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        TitlePicture.Emblem(canvas, faces, new(0, 0, side, side));
        return bitmap;
    }

    void Paint(SKCanvas canvas, Recipe e, Box all)
    {
        var side = MathF.Min(all.W, all.H);
        var r = all.Mid(side, side);
        switch (e.Kind)
        {
            case "sign": Sign(canvas, e.Word(0), r); break;
            case "item": Item(canvas, e, r); break;
            case "held": Held(canvas, e, r); break;
            case "armour": Armour(canvas, e, r); break;
            case "talent": Medal(canvas, e.Word(0), e.Word(1, "red,gold"), r); break;
            case "ability": Medal(canvas, book.Meaning(e.Word(0)).Sign, HeroColours(e.Word(0)), r); break;
            case "attribute": Attribute(canvas, e.Word(0), r); break;
            case "unit": Unit(canvas, e, r); break;
            case "portrait": faces.Bust(canvas, e.Word(0), all); break;
            case "group": faces.Group(canvas, e.Words, all); break;
            case "poster": Poster(canvas, e, all); break;
            case "backdrop": Backdrop.Paint(new Kit(canvas), all, e.Word(0), true); break;
            case "tier": Tier(canvas, int.Parse(e.Word(0), CultureInfo.InvariantCulture), r); break;
            default: throw new FormatException($"nobody knows the kind \"{e.Kind}\"");
        }
    }

    /// <summary>The game opens with one, and painting it takes a third of a second: the next start reads it.</summary>
    void Poster(SKCanvas canvas, Recipe e, Box all)
    {
        var scale = canvas.TotalMatrix;
        var size = new SKSizeI(Math.Max(1, (int)MathF.Round(all.W * scale.ScaleX)), Math.Max(1, (int)MathF.Round(all.H * scale.ScaleY)));
        var texts = new DirectoryInfo(Theatre.Figures.Cast.Main.Folder).EnumerateFiles("*.*", SearchOption.AllDirectories).Max(file => file.LastWriteTimeUtc);
        var name = FormattableString.Invariant($"{string.Join(' ', e.Words)} {size.Width} {size.Height} {texts.Ticks}");
        if (archive.Find(name, 1) is not [var poster])
        {
            poster = new(Painted(), default);
            archive.Keep(name, [poster]);
        }
        using var image = poster.Pixels.ToImage();
        canvas.DrawImage(image, all, SKSamplingOptions.Default);

        unsafe PackedPicture Painted()
        {
            using var bitmap = new SKBitmap(new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
            using var own = new SKCanvas(bitmap);
            own.Scale(size.Width / all.W, size.Height / all.H);
            TitlePicture.Paint(own, faces, all with { X = 0, Y = 0 }, e.Word(0), e.Words[1..]);
            own.Flush();
            return PackedPicture.Of((uint*)bitmap.GetPixels(), size.Width, size.Height, size.Width);
        }
    }

    static void Draw(SKCanvas canvas, Sketch sketch, Box r) => sketch.Draw(canvas, r.X, r.Y, r.W);

    static void Draw(SKCanvas canvas, Sketch sketch, float cx, float cy, float size) => sketch.Draw(canvas, cx - size / 2, cy - size / 2, size);

    void Sign(SKCanvas canvas, string name, Box r) => Sign(canvas, name, r.CX, r.CY, r.W);

    /// <summary>Small signs need thick lines, which would swallow a large one.</summary>
    void Sign(SKCanvas canvas, string name, float cx, float cy, float size)
    {
        const float Small = 110, Thinnest = .42f;                   // pixels; part of the usual width
        var line = Math.Clamp(Small / size, Thinnest, 1);
        var sign = new Sketch { Outer = 8 * line, Inner = 5 * line, Depth = 9 * line };
        Draw(canvas, sign.Add(book.Sign(name) ?? throw new FormatException($"there is no sign \"{name}\"")), cx, cy, size);
    }

    static Sketch Item(string shapes, string colours, int level = 0) => new Sketch { Outer = 4.4f, Inner = 2.6f, Depth = 5 }.Add(shapes, Names(colours), level: level);

    static Dictionary<string, string> Names(string colours)
    {
        var names = colours.Split(',');
        if (names.Length < 2) throw new FormatException($"\"{colours}\" are no colours");
        return new() { ["a"] = names[0], ["b"] = names[1], ["m"] = names.Length > 2 ? names[2] : "steel", ["g"] = names.Length > 3 ? names[3] : "black" };
    }

    void Item(SKCanvas canvas, Recipe e, Box r)
    {
        var level = int.TryParse(e.Option("level"), out var n) ? n : 0;
        var item = Item(book.Item(e.Word(0))!, e.Word(1), level);
        Draw(canvas, e.Words.Contains("turned") ? item.Fit(5, 5, 90, 90, -36) : item.Fit(9, 9, 82, 82), r);
        if (e.Option("on") is not "" and var sign) Sign(canvas, sign, r.CX - r.W * .03f, r.CY - r.H * .03f, r.W * .5f);
        Corner(canvas, e, r);
    }

    /// <summary>A small sign at the lower right tells apart what has the same shape.</summary>
    void Corner(SKCanvas canvas, Recipe e, Box r)
    {
        if (e.Option("with") is not "" and var sign) Sign(canvas, sign, r.X + r.W * .8f, r.Y + r.H * .8f, r.W * .34f);
    }

    /// <summary>Something as it lies in the hand, or one for each hand.</summary>
    static void Held(SKCanvas canvas, Recipe e, Box r)
    {
        if (e.Word(1) is not "" and var other)
        {
            Faces.Held(canvas, other, new(r.X + r.W * .38f, r.Y + r.H * .42f, r.W * .6f, r.H * .56f));
            r = new(r.X, r.Y, r.W * .9f, r.H * .9f);
        }
        Faces.Held(canvas, e.Word(0), r);
    }

    void Armour(SKCanvas canvas, Recipe e, Box r)
    {
        var (sign, colours) = book.Meaning(e.Word(0));
        var level = int.TryParse(e.Word(1), out var n) ? n : 3;
        var part = e.Word(2).ToLower(CultureInfo.InvariantCulture) switch { "shoes" => "boots", var other => other };
        if (book.Item(part) is not { } shapes) throw new FormatException($"there is no armour \"{part}\"");
        var metal = level switch { >= 5 => "rose,cherry", 4 => "gold,black", _ => "steel,black" };
        Draw(canvas, Item(shapes, $"{colours},{metal}", level).Fit(9, 9, 82, 82), r);
        Sign(canvas, sign, r.X + r.W * .8f, r.Y + r.H * .8f, r.W * .34f);
    }

    /// <summary>A face, and beside it what tells its owner from others of the same looks: the weapon, or a sign.</summary>
    void Unit(SKCanvas canvas, Recipe e, Box r)
    {
        var weapon = Faces.Weapon(e.Word(0));
        faces.Head(canvas, e.Word(0), weapon == null ? r : new(r.X, r.Y, r.W * .88f, r.H * .88f));
        Corner(canvas, e, r);
        if (weapon != null) Faces.Held(canvas, weapon, new(r.X + r.W * .52f, r.Y + r.H * .56f, r.W * .48f, r.H * .48f));
    }

    static string HeroColours(string name) =>
        name.Contains("Pepper", StringComparison.OrdinalIgnoreCase) ? "red,orange,gold" : name.Contains("Cherry", StringComparison.OrdinalIgnoreCase) ? "cherry,pink,lilac"
        : name.Contains("Vodi", StringComparison.OrdinalIgnoreCase) ? "blue,sky,steel" : name.Contains("Videro", StringComparison.OrdinalIgnoreCase) ? "violet,lilac,gold" : "teal,mint,steel";

    void Medal(SKCanvas canvas, string sign, string colours, Box r)
    {
        Draw(canvas, Item(book.Item("medal")!, colours), r);
        Sign(canvas, sign, r.CX, r.CY - r.H * .01f, r.W * .54f);
    }

    /// <summary>A stat: its sign on a card in the colour of its meaning, with a green arrow, for even what shrinks is for the better.</summary>
    void Attribute(SKCanvas canvas, string name, Box r)
    {
        var (sign, colours) = book.Meaning(name);
        Draw(canvas, Item("a q 16 8 8 92 8 92 92 8 92; b^ p 0 0 64 0 20 100 0 100", colours), r);
        var signs = sign.Split('+');
        if (signs.Length == 1) Sign(canvas, sign, r.CX, r.CY, r.W * .62f);
        else
        {
            Sign(canvas, signs[0], r.CX + r.W * .06f, r.CY - r.H * .08f, r.W * .58f);
            var small = new Box(r.X + r.W * .04f, r.Y + r.H * .5f, r.W * .46f, r.H * .46f);
            if (book.Sign(signs[1]) == null) faces.Head(canvas, signs[1], small);
            else Sign(canvas, signs[1], small.Pad(small.W * .06f, small.H * .06f));
        }
        Sign(canvas, "up", r.X + r.W * .82f, r.Y + r.H * .8f, r.W * .32f);
    }

    /// <summary>Difficulties: a skull that gets wilder colours, horns and stars.</summary>
    void Tier(SKCanvas canvas, int tier, Box r)
    {
        string[] colours = ["lock,cream,steel", "green,mint,steel", "blue,sky,steel", "violet,lilac,lilac", "orange,yellow,gold", "red,orange,gold", "black,cherry,rose"];
        if (tier >= 4) Draw(canvas, Item("bone t 16 3 24 30 4 18 0 -6; bone t 16 3 76 30 96 18 100 -6", "red,gold"), r);
        Draw(canvas, Item(book.Item("medal")!, colours[Math.Clamp(tier, 0, colours.Length - 1)]), r);
        Sign(canvas, "skull", r.CX, r.CY - r.H * .06f, r.W * .5f);
        for (var i = 0; i < Math.Min(tier, 6); i++) Sign(canvas, "star", r.CX + (i - (tier - 1) / 2f) * r.W * .15f, r.Y + r.H * .86f, r.W * .19f);
    }
}
