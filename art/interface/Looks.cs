/*
 * Reads a widget's style text into words and holds the table that says how each kind is painted.
 * StyleWords.Of gives the parsed, shared form of a text; its Kind matches the keys of Looks.All,
 * and the entry found there brings a margin and a Draw that takes the kit, the box, the words and
 * the state. Simple entries call a Kit body directly, the others a method below the table. Colours
 * and numbers are looked up in the words at drawing time, with a fallback chosen by each look.
 */
using System.Globalization;
namespace Art.Interface;

/// <summary>A widget's style in words: what it is, then colours, a number and further wishes in any order: "panel red", "cell 4", "bar green parts 3".</summary>
public sealed class StyleWords
{
    /// <summary>
    /// Shared by all callers and touched only under its lock. Entries are never removed, so it
    /// grows with each different text, and texts that differ only in spacing are kept apart.
    /// </summary>
    static readonly Dictionary<string, StyleWords> known = [];

    readonly string[] words;
    readonly Hue[] colours;

    /// <summary>
    /// Reached only through Of. An instance does not change after this, which is why one can be
    /// handed to many callers.
    /// </summary>
    StyleWords(string text)
    {
        words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        Kind = words.Length == 0 ? "" : words[0];
        // Keeps colours in the order they are written, wherever they stand after the kind: the
        // first is Tone, the second is Second.
        colours = [.. words.Skip(1).Where(Palette.Has).Select(Palette.Get)];
        // The first whole number that is not negative, or -1 if there is none: "bar green parts 3"
        // gives 3. Words that are no number and negative numbers both count as -1 and are passed
        // over.
        Number = words.Skip(1).Select(w => int.TryParse(w, CultureInfo.InvariantCulture, out var n) ? n : -1).FirstOrDefault(n => n >= 0, -1);
    }

    public static StyleWords Of(string text)
    {
        // Looking up and adding happen under one lock, so two threads asking for the same new text
        // get the same object.
        lock (known) return known.TryGetValue(text, out var it) ? it : known[text] = new(text);
    }

    public string Kind { get; }
    public int Number { get; }
    public IEnumerable<string> Rest => words.Skip(1);
    /// <summary>
    /// Skips the kind, so "rim" as first word is no wish. A start of 1 is allowed in an array of
    /// one word but throws in an empty one, hence the 0.
    /// </summary>
    public bool Has(string word) => Array.IndexOf(words, word, 1 <= words.Length ? 1 : 0) >= 0;
    /// <summary>
    /// Counts the kind as word 0, so the first wish is at 1.
    /// </summary>
    public string Word(int at, string other = "") => words.Length > at ? words[at] : other;
    public Hue Tone(string other) => colours.Length > 0 ? colours[0] : Palette.Get(other);
    /// <summary>
    /// Needs two colours in the text: with "panel red" the tone is red and the second one is still
    /// the fallback.
    /// </summary>
    public Hue Second(string other) => colours.Length > 1 ? colours[1] : Palette.Get(other);
}

/// <summary>What each style looks like. One line each; <see cref="Kit"/> holds the bodies.</summary>
static class Looks
{
    /// <summary>
    /// One signature for all looks, so that the table can hold them side by side; a look that does
    /// not change with the state ignores the last argument.
    /// </summary>
    internal delegate void Draw(Kit kit, Box r, StyleWords words, WidgetState state);

    /// <param name="Margin">How far shadow, outline and halo reach beyond the rectangle.</param>
    internal sealed record Look(int Margin, Draw Draw);

    /// <summary>
    /// Keyed by StyleWords.Kind. The margin has to grow along with any outline, shadow or halo that
    /// is made wider. Looks that go down when pressed keep their foot in place: "tile" drops its
    /// top by 8 and cuts its lip from 12 to 4, so the face keeps its height.
    /// </summary>
    internal static readonly Dictionary<string, Look> All = new()
    {
        // Grounds
        ["flat"] = new(0, (k, r, w, _) => k.Fill(r, w.Tone("white"))),
        ["dim"] = new(0, (k, r, w, _) => k.Fill(r, Palette.Get("night").Mix(Palette.Ink, .5f).Fade(.76f))),
        ["backdrop"] = new(0, (k, r, w, _) => Backdrop.Paint(k, r, w.Word(1, "sunset"), !w.Has("plain"))),
        ["citymap"] = new(0, (k, r, w, _) => CityMap.Paint(k, r, w.Rest)),
        ["pin"] = new(12, Pin),
        ["rays"] = new(2, Rays),
        ["head"] = new(16, Head),
        ["panel"] = new(26, (k, r, w, _) => k.Panel(r, w.Tone("orange"), w.Second("paper"), paper: true)),
        ["paper"] = new(26, (k, r, w, _) => k.Panel(r, w.Tone("orange"), w.Second("paper"), paper: true)),   // a panel that can be pressed
        ["card"] = new(20, (k, r, w, _) => k.Slab(r, w.Tone("cream"), 18, 0, 6, 4, 0, gloss: false)),
        ["board"] = new(24, (k, r, w, _) => k.Slab(r, w.Tone("night"), 18, MathF.Min(8, r.H * .08f), 6, 5, 6, gloss: false)),
        ["soft"] = new(2, (k, r, w, _) => k.Fill(r, w.Tone("cream"), 14)),
        ["portrait"] = new(20, (k, r, w, _) => k.Portrait(r, w.Tone("teal"))),
        ["podium"] = new(20, Podium),

        // Signs and ribbons
        ["ribbon"] = new(20, (k, r, w, _) => k.Slab(r, w.Tone("orange"), 12, 7, 7, 5, 5)),
        ["banner"] = new(26, (k, r, w, _) => k.Banner(r, w.Tone("red"))),
        ["pill"] = new(8, Pill),
        ["nameplate"] = new(16, Nameplate),
        ["badge"] = new(10, Badge),
        ["bubble"] = new(20, (k, r, w, _) => k.Bubble(r, w.Tone("white"), w.Number < 0 ? .3f : w.Number / 100f)),
        ["purse"] = new(12, (k, r, w, _) => k.Purse(r)),
        ["tag"] = new(16, (k, r, w, _) => k.Slab(r, w.Tone("red"), 10, 4, 5, 4, 3)),

        // Cells and gauges
        ["cell"] = new(16, (k, r, w, s) => Cell(k, r, w, s)),
        ["bar"] = new(14, (k, r, w, _) => k.Bar(r, w.Tone("green"), Parts(w), w.Has("straight"))),
        ["emptybar"] = new(14, (k, r, w, _) => k.Bar(r, null, Parts(w), w.Has("straight"))),
        ["track"] = new(14, (k, r, w, _) => k.Bar(r, w.Tone("orange"), 0, straight: true)),
        ["gauge"] = new(8, Gauge),
        ["pie"] = new(0, Pie),
        ["cooldown"] = new(0, (k, r, w, _) => k.Fill(r, Palette.Ink.Fade(.6f), 18)),

        ["vignette"] = new(0, Vignette),

        // What can be pressed
        ["button"] = new(26, (k, r, w, s) => k.Button(r, w.Tone("orange"), s, w.Has("strong"))),
        ["round"] = new(26, Round),
        ["tile"] = new(26, (k, r, w, s) => k.Slab(s == WidgetState.Pressed ? r with { Y = r.Y + 8, H = r.H - 8 } : r, Shade(w.Tone("orange"), s), 24, 0, s == WidgetState.Pressed ? 4 : 12, 6, 7, dots: true)),
        ["row"] = new(14, (k, r, w, s) => k.Slab(r, w.Has("chosen") ? Palette.Get("yellow") : Shade(w.Tone("cream"), s), 16, 0, 6, 4, 0, gloss: w.Has("chosen"))),
        ["tab"] = new(20, (k, r, w, s) => k.Slab(r with { Y = r.Y + 8, H = r.H + 20 }, Palette.Get("dusk").Light(s == WidgetState.Hover ? .2f : 0), 18, 0, 0, 6, 0)),
        ["tabon"] = new(20, (k, r, w, _) => k.Slab(r with { Y = r.Y - 4, H = r.H + 32 }, w.Tone("orange"), 18, 0, 0, 6, 0)),
        ["switch"] = new(14, (k, r, w, s) => k.Switch(r, w.Has("on"), s)),
        ["field"] = new(18, (k, r, w, _) => k.Field(r, w.Has("edited"))),
        ["knob"] = new(14, (k, r, _, _) => k.Knob(r)),
        ["halo"] = new(30, Halo),
        ["lamp"] = new(8, Lamp),
        ["ring"] = new(8, Ring),
        ["arrow"] = new(24, Arrow),
    };

    /// <summary>
    /// The number counts only beside the word "parts"; "parts" without a number gives -1, which
    /// becomes 0 and so no dividers.
    /// </summary>
    static int Parts(StyleWords w) => w.Has("parts") ? Math.Max(0, w.Number) : 0;

    /// <summary>
    /// The common answer to the state for looks that have no body of their own in Kit for it; a
    /// disabled widget loses its tone altogether.
    /// </summary>
    static Hue Shade(Hue tone, WidgetState state) => state switch
    {
        WidgetState.Disabled => Palette.Get("lock"),
        WidgetState.Hover => tone.Light(.22f),
        WidgetState.Pressed => tone.Deep(.1f),
        _ => tone,
    };

    /// <summary>The dark strip at the head of a page, deeper under the title.</summary>
    static void Head(Kit kit, Box r, StyleWords w, WidgetState _)
    {
        // Goes 20 beyond the top and sides, so the ink there falls outside the rectangle and only
        // the foot shows an outline. The foot steps up by 24 between 38.2% and 40% of the width:
        // on 1000 the slope runs from 382 to 400.
        using var bar = Paths.Rounded([new(r.X - 20, r.Y - 20), new(r.Right + 20, r.Y - 20), new(r.Right + 20, r.Bottom - 24), new(r.X + r.W * .4f, r.Bottom - 24), new(r.X + r.W * .382f, r.Bottom), new(r.X - 20, r.Bottom)], 10);
        kit.Stroke(bar, Palette.Ink, 14);
        kit.Fill(bar, w.Tone("night"));
        kit.In(bar, () => kit.Halftone(new(r.X, r.Y, r.W, r.H), Palette.Get("dusk"), 18));
    }

    /// <summary>A shield whose tip shows where.</summary>
    static void Pin(Kit kit, Box r, StyleWords w, WidgetState _)
    {
        // The straight sides end at 78% of the height; the rest narrows to the tip at the middle
        // of the foot.
        var foot = r.Bottom - r.H * .22f;
        using var all = Paths.Rounded([new(r.X, r.Y), new(r.Right, r.Y), new(r.Right, foot), new(r.CX, r.Bottom), new(r.X, foot)], 16);
        kit.Stroke(all, Palette.Ink, 12);
        kit.Fill(all, w.Tone("teal"));
        kit.In(all, () => kit.Rays(r.CX, r.CY, r.H, 14, w.Tone("teal").Light(.25f)));
    }

    static void Podium(Kit kit, Box r, StyleWords w, WidgetState _)
    {
        using var foot = Paths.Oval(r.CX, r.Y + r.H * .62f, r.W / 2, r.H * .38f);
        using var top = Paths.Oval(r.CX, r.Y + r.H * .4f, r.W / 2, r.H * .38f);
        using var inner = Paths.Oval(r.CX, r.Y + r.H * .4f, r.W * .42f, r.H * .3f);
        // Both strokes come before both fills. The foot's fill then hides the ink of the upper
        // disc where they overlap, and the two share one outline; stroking and filling them in
        // turn would draw a line between them.
        kit.Stroke(foot, Palette.Ink, 14);
        kit.Stroke(top, Palette.Ink, 14);
        kit.Fill(foot, w.Second("cherry"));
        kit.Fill(top, w.Tone("amber"));
        kit.Fill(inner, Palette.Get("yellow"));
    }

    static void Pill(Kit kit, Box r, StyleWords w, WidgetState _)
    {
        using var all = Kit.Quad(r, r.H / 2);
        kit.Stroke(all, Palette.Ink, 7);
        kit.Fill(all, w.Tone("night"));
    }

    /// <summary>A person's name, with a tip that shows whose.</summary>
    static void Nameplate(Kit kit, Box r, StyleWords w, WidgetState _)
    {
        using var plate = Kit.Quad(r, r.H / 2);
        // Starts 4 inside the plate so that the union has an overlap, and ends 12 below the
        // rectangle, in the margin.
        using var tip = Paths.Rounded([new(r.CX - 13, r.Bottom - 4), new(r.CX + 13, r.Bottom - 4), new(r.CX, r.Bottom + 12)], 2);
        using var all = plate.Op(tip, SKPathOp.Union)!;
        kit.Stroke(all, Palette.Ink, 9);
        // On top of the wider ink: 2 of this colour show round the plate, then 2.5 of ink.
        kit.Stroke(all, w.Second("yellow"), 4);
        kit.Fill(all, w.Tone("night"));
    }

    /// <summary>What lies over a bar in the street: round ends and a highlight.</summary>
    static void Gauge(Kit kit, Box r, StyleWords w, WidgetState _)
    {
        // Only a stroke, so the bar underneath stays visible. The path lies 2 outside the box and
        // the ink is 8 wide, so it covers the outer 2 of the bar and hides its square ends.
        using var edge = Kit.Quad(r.Pad(-2), r.H / 2 + 2);
        kit.Stroke(edge, Palette.Ink, 8);
        // Begins and ends half a height from the sides, clear of the round ends.
        kit.Fill(new Box(r.X + r.H * .5f, r.Y + r.H * .24f, r.W - r.H, r.H * .2f), Hue.White.Fade(.5f), r.H * .1f);
    }

    static void Badge(Kit kit, Box r, StyleWords w, WidgetState _)
    {
        using var all = Kit.Quad(r, r.H / 2);
        kit.Stroke(all, Palette.Ink, 9);
        // White over the middle of the ink: outside the fill 1.5 of white show, then 3 of ink.
        kit.Stroke(all, Hue.White, 3);
        kit.Fill(all, w.Tone("red"));
    }

    static void Cell(Kit kit, Box r, StyleWords w, WidgetState state)
    {
        if (w.Has("chosen") || state == WidgetState.Hover)
        {
            // Drawn before the cell, which covers its inner part. The corner grows with the width
            // as the cell's own does.
            using var halo = Kit.Quad(r.Pad(-3), 22 * r.W / 120);
            // Chosen goes before hover: a chosen cell under the pointer keeps the wide yellow
            // ring.
            kit.Stroke(halo, Palette.Ink, w.Has("chosen") ? 20 : 14);
            kit.Stroke(halo, Palette.Get(w.Has("chosen") ? "yellow" : "white"), w.Has("chosen") ? 12 : 6);
        }
        // A style without a number is an empty cell; "cell 0" is a filled one without pips.
        if (w.Number < 0) kit.EmptyCell(r);
        else kit.Cell(r, w.Number);
    }

    static void Round(Kit kit, Box r, StyleWords w, WidgetState state)
    {
        var radius = MathF.Min(r.W, r.H) / 2;
        var down = state == WidgetState.Pressed ? 5 : 0;
        // The disc sinks by 5 and its shadow shortens by as much, so the shadow stays where it
        // was: 0 + 8 and 5 + 3 both end 8 below the centre.
        kit.Disc(r.CX, r.CY + down, radius, Shade(w.Tone("orange"), state), 8 - down);
    }

    /// <summary>In how many steps a round gauge goes: each is a picture of its own.</summary>
    internal const int PieSteps = 48;

    /// <summary>What is still missing of a round thing, clockwise up to the top; in 48ths. A "rim" shows only what is there.</summary>
    static void Pie(Kit kit, Box r, StyleWords w, WidgetState _)
    {
        // The number tells how many steps are missing, so 0 is complete and 48 is nothing yet. No
        // number at all, read as -1, is held at 0.
        var share = Math.Clamp(w.Number, 0, PieSteps) / (float)PieSteps;
        var rim = w.Has("rim");
        if (!rim)
        {
            using var shape = new SKPathBuilder();
            shape.MoveTo(r.CX, r.CY);
            // Ends at the top whatever the share: "pie 12" is a quarter, starting at 180 degrees
            // and sweeping 90 to the top. The sweep stops at 359.9 because ArcTo takes it modulo
            // 360, and a full turn would leave no arc. False joins the arc to the centre by a
            // line, which makes the wedge.
            shape.ArcTo(r, -90 + 360 * (1 - share), MathF.Min(359.9f, 360 * share), false);
            shape.Close();
            using var path = shape.Detach();
            kit.Fill(path, Palette.Ink.Fade(.58f));
        }
        // Nothing there means no ring. A complete pie has none either, but a complete rim is drawn
        // as a full ring.
        if (share == 1 || (share == 0 && !rim)) return;
        using var edge = new SKPathBuilder();
        // Runs clockwise from the top to where the dark wedge begins: "pie 12" sweeps 270 degrees.
        // Set 4 inwards, so that the stroke of 8 ends at the rectangle.
        edge.AddArc(r.Pad(4), -90, MathF.Min(359.9f, 360 * (1 - share)));
        using var ring = edge.Detach();
        kit.Stroke(ring, w.Tone("yellow"), 8);
    }

    /// <summary>Light that is lost outwards: no ray ends as a board.</summary>
    static void Rays(Kit kit, Box r, StyleWords w, WidgetState _)
    {
        var tone = w.Tone("yellow");
        // Nearly even up to three quarters of the radius, then down to nothing exactly where the
        // rays end, so their cut ends are not seen.
        using var shader = SKShader.CreateRadialGradient(new(r.CX, r.CY), r.W / 2, [tone.Fade(.9f), tone.Fade(.8f), tone.Fade(0)], [0, .75f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        // Only the shape comes from the kit; the fill needs a paint with a shader in place of one
        // flat colour.
        using var rays = Kit.RaysOf(r.CX, r.CY, r.W / 2, 12, 0);
        kit.Canvas.DrawPath(rays, paint);
    }

    /// <summary>Colour that comes in from the edges of the picture.</summary>
    static void Vignette(Kit kit, Box r, StyleWords w, WidgetState _)
    {
        var tone = w.Tone("red");
        // The radius is 62% of the width and the first half of it stays clear. The side edges lie
        // about 81% of the way out, where the tone has roughly a third of its strength; the
        // corners are further out and stronger.
        using var shader = SKShader.CreateRadialGradient(new(r.CX, r.CY), r.W * .62f, [tone.Fade(0), tone.Fade(.12f), tone.Fade(.85f)], [.5f, .72f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        kit.Canvas.DrawRect(r.X, r.Y, r.W, r.H, paint);
    }

    /// <summary>The focus. Nothing else wears this ring: main buttons and what is chosen shine yellow.</summary>
    static void Halo(Kit kit, Box r, StyleWords w, WidgetState _)
    {
        // The path lies 13 outside the box, so ink 30 wide reaches from 2 inside to 28 outside,
        // with the white from 6 to 20 between two dark lines. Nothing is filled: the widget shows
        // through the middle.
        using var all = Kit.Quad(r.Pad(-13), 26, MathF.Min(r.H, 120) * .05f);
        kit.Stroke(all, Palette.Ink, 30);
        kit.Stroke(all, Hue.White, 14);
    }

    /// <summary>Only tells whether something is on: it must not look like a switch.</summary>
    static void Lamp(Kit kit, Box r, StyleWords w, WidgetState _)
    {
        var (radius, on) = (MathF.Min(r.W, r.H) / 2, w.Has("chosen"));
        using var all = Paths.Oval(r.CX, r.CY, radius);
        kit.Stroke(all, Palette.Ink, 9);
        kit.Fill(all, Palette.Get(on ? "green" : "night"));
        using var shine = Paths.Oval(r.CX - radius * .25f, r.CY - radius * .3f, radius * .3f);
        // The highlight stays when the lamp is off, only much fainter, so it still looks like
        // glass.
        kit.Fill(shine, Hue.White.Fade(on ? .8f : .15f));
    }

    /// <summary>The ground of the on-screen stick.</summary>
    static void Ring(Kit kit, Box r, StyleWords w, WidgetState _)
    {
        // 4 smaller than the box allows, as the stroke puts 3 of its 6 outside the path.
        var radius = MathF.Min(r.W, r.H) / 2 - 4;
        using var all = Paths.Oval(r.CX, r.CY, radius);
        if (!w.Has("bare")) kit.Fill(all, Palette.Ink.Fade(.34f));
        kit.Stroke(all, Hue.White.Fade(.75f), 6);
        // "bare" leaves only the circle, without ground or tips.
        if (w.Has("bare")) return;
        for (var i = 0; i < 4; i++)
        {
            kit.Canvas.Save();
            // The tip is built pointing right and turned by 0, 90, 180 and 270 degrees about the
            // centre. Save and Restore stand inside the loop, or each turn would add to the one
            // before.
            kit.Canvas.RotateDegrees(i * 90, r.CX, r.CY);
            using var tip = Paths.Rounded([new(r.CX + radius * .8f, r.CY - 16), new(r.CX + radius * .92f, r.CY), new(r.CX + radius * .8f, r.CY + 16)], 2);
            kit.Fill(tip, Hue.White.Fade(.85f));
            kit.Canvas.Restore();
        }
    }

    /// <summary>The way on: a fat arrow to the right.</summary>
    static void Arrow(Kit kit, Box r, StyleWords w, WidgetState _)
    {
        // The shaft takes the left 48% of the width and the middle half of the height; the head
        // spans the full height.
        float neck = r.X + r.W * .48f, upper = r.Y + r.H * .25f, lower = r.Y + r.H * .75f;
        using var all = Paths.Rounded([new(r.X, upper), new(neck, upper), new(neck, r.Y), new(r.Right, r.CY), new(neck, r.Bottom), new(neck, lower), new(r.X, lower)], 8);
        // Widest first: outside the fill 6 of white show, then 7 of ink.
        kit.Stroke(all, Palette.Ink, 26);
        kit.Stroke(all, Hue.White, 12);
        kit.Fill(all, w.Tone("green"));
        // Starts at the middle and runs past the foot; In holds it to the arrow, so only the lower
        // half darkens.
        kit.In(all, () => kit.Fill(new Box(r.X, r.CY, r.W, r.H), w.Tone("green").Deep(.2f)));
    }
}
