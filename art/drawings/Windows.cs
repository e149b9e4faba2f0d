/*
 * Paints upper-floor windows from a table that gives each word a drawing, a spacing and a cooling
 * flag. A drawing works outward from the middle of the sill with y up, so its sides lie at -w / 2
 * and w / 2 and whatever hangs below the sill has a negative y. Later strokes cover earlier ones,
 * so the order of calls decides what stands in front. Sliding and Arched each serve two words,
 * Laundry dresses the balcony, and the variation comes from the ink's Chance.
 */
using Art.Streets;
using static Art.Pen.Paths;
namespace Art.Drawings;

/// <summary>The windows of upper floors, by the words of a district. The origin is the middle of the sill.</summary>
/// <param name="Bay">Metres from one to the next.</param>
/// <param name="Cooled">Air conditioners may hang below them.</param>
public sealed record Window(Window.Drawing Draw, float Bay = 1.55f, bool Cooled = true)
{
    const float Wide = 2.2f;

    public delegate void Drawing(StreetInk i, float w, float h, Hue wall, Hue accent);

    /// <summary>
    /// Words must match exactly, case included; the indexer throws for one that is not here.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Window> All = new Dictionary<string, Window>
    {
        ["grille"] = new((i, w, h, wall, accent) =>
        {
            var l = -w / 2;
            var frame = wall.Light(.35f);
            Houses.Pane(i, Rect(l, 0, w, h, .03f));
            i.Line(frame, .07f, 0, 0, 0, h);
            var bars = i.Chance.Maybe(.5f) ? (Hue)0xC8C4CC : accent.Mix(0x9A9AA8, .6f);
            // The plants come before the bars so that they stand behind them.
            if (i.Chance.Maybe(.6f))
                for (var x = l + .2f; x < -l - .1f; x += .34f)
                    i.Bush(x, .17f, .2f, .2f, i.Theme.Leaf, 5, .6f);
            // Eight bars at seven equal steps: for w = 1.2 they run from -.66 to .66. The end lies
            // .02 further out, so rounding cannot lose the last one.
            for (var x = l - .06f; x <= -l + .08f; x += (w + .12f) / 7)
                i.Line(bars, .035f, x, -.05f, x, h * .8f);
            i.Line(bars, .05f, l - .08f, h * .8f, -l + .08f, h * .8f);
            i.Line(bars, .04f, l - .08f, h * .45f, -l + .08f, h * .45f);
            i.Box(l - .12f, -.14f, w + .24f, .11f, bars, .02f, .03f, .7f);
        }),
        ["balcony"] = new((i, w, h, wall, accent) =>
        {
            var l = -w / 2;
            var frame = wall.Light(.35f);
            // Reaches .3 below the sill like a door; the parapet, painted later, hides its foot up
            // to .16.
            Houses.Pane(i, Rect(l + .1f, -.3f, w * .62f, h + .2f, .03f));
            i.Line(frame, .06f, l + .1f + w * .31f, -.3f, l + .1f + w * .31f, h - .1f);
            var cx = l; // washing line
            i.Line(i.Theme.Line, .025f, l - .1f, h * .72f, -l + .1f, h * .76f);
            for (var k = 0; k < 3; k++)
            {
                // Steps add up from the left edge. With w = 1.2 and steps of .4, clothes hang at
                // -.2 and .2, and the third, at .6, is dropped for passing .4.
                cx += i.Chance.Between(.3f, .55f);
                if (cx < -l - .2f)
                    Laundry(i, cx, h * .73f);
            }
            i.Box(l - .14f, -.46f, w + .28f, .62f, i.Chance.Maybe(.5f) ? accent.Mix(wall, .5f) : wall.Light(.2f), .05f, .07f);
            for (var x = l + .1f; x < -l; x += .28f)
                i.Line(wall.Times(i.Theme.Shade), .05f, x, -.32f, x, .02f);
        }, Wide),
        ["planter"] = new((i, w, h, wall, accent) =>
        {
            var l = -w / 2;
            var frame = wall.Light(.35f);
            Houses.Pane(i, Rect(l, .1f, w, h - .05f, .16f));
            i.Line(frame, .06f, 0, .1f, 0, h);
            i.Box(l - .15f, -.2f, w + .3f, .3f, i.Theme.Wood, .04f, .05f, .8f);
            for (var x = l; x < -l; x += .3f)
                i.Bush(x + .08f, .17f, .24f, .2f, i.Theme.Leaf.Mix(0xA8CC6A, i.Chance.Between(0, .4f)), 5, .7f);
            for (var k = 0; k < 3; k++)
                i.Fill(Oval(i.Chance.Between(l, -l), .22f, .06f, .06f), accent.Light(.3f));
        }),
        ["round"] = new((i, w, h, wall, _) =>
        {
            var frame = wall.Light(.35f);
            // Sized by h alone. The pane's radius is .1 h smaller, which leaves a ring of frame.
            i.Ball(0, h * .5f, h * .52f, h * .52f, frame, .05f);
            Houses.Pane(i, Oval(0, h * .5f, h * .42f, h * .42f));
            i.Line(frame, .05f, -h * .42f, h * .5f, h * .42f, h * .5f);
            i.Line(frame, .05f, 0, h * .08f, 0, h * .92f);
        }),
        ["gothic"] = new((i, w, h, wall, _) => Arched(i, wall, w * .36f, h, a => $"M{-a} 0 L{-a} {h * .62f} Q{-a} {h * .9f} 0 {h * 1.16f} Q{a} {h * .9f} {a} {h * .62f} L{a} 0 Z"), Cooled: false),
        ["arch"] = new((i, w, h, wall, _) => Arched(i, wall, w * .36f, h, a => $"M{-a} 0 L{-a} {h * .6f} C{-a} {h * 1.08f} {a} {h * 1.08f} {a} {h * .6f} L{a} 0 Z")),
        ["slide"] = new((i, w, h, wall, accent) => Sliding(i, w, h, wall, accent, 2)),
        ["wide"] = new((i, w, h, wall, accent) => Sliding(i, w, h, wall, accent, 4), Wide),
    };

    /// <summary>Panes in a frame, and now and then an awning above them.</summary>
    static void Sliding(StreetInk i, float w, float h, Hue wall, Hue accent, int panes)
    {
        var l = -w / 2;
        var frame = wall.Light(.35f);
        i.Box(l - .08f, -.06f, w + .16f, h + .02f, frame, .04f, .05f);
        Houses.Pane(i, Rect(l + .03f, .05f, w - .06f, h - .2f, .02f));
        i.Line(frame, .07f, 0, 0, 0, h - .1f);
        // Adds bars at the quarter points, so any count above 2 gives four panes.
        if (panes > 2)
        {
            i.Line(frame, .06f, l / 2, 0, l / 2, h - .1f);
            i.Line(frame, .06f, -l / 2, 0, -l / 2, h - .1f);
        }
        if (i.Chance.Maybe(.5f))
        {
            i.Shape(Poly(l - .15f, h - .08f, l - .05f, h + .2f, -l + .05f, h + .2f, -l + .15f, h - .08f), accent.Mix(wall, .35f), .05f, .8f);
        }
    }

    /// <summary>
    /// The shape receives half the width and returns a closed outline as SVG path data, standing on
    /// the sill.
    /// </summary>
    static void Arched(StreetInk i, Hue wall, float a, float h, Func<float, string> shape)
    {
        var p = Svg(shape(a));
        // A stroke straddles its path and the pane then covers the inner half. Outside remain .085
        // of frame and, beyond it, .045 of dark rim.
        i.Stroke(p, i.Theme.Line, .26f);
        i.Stroke(p, wall.Light(.18f), .17f);
        Houses.Pane(i, p);
        i.Line(i.Theme.Line, .05f, 0, 0, 0, h * 1.1f);
        // Stays below .6 h, where both outlines still have straight sides, so the bar ends exactly
        // on them.
        i.Line(i.Theme.Line, .05f, -a, h * .55f, a, h * .55f);
    }

    /// <summary>
    /// The point is the middle of the garment's upper edge; the cloth hangs down from it.
    /// </summary>
    static void Laundry(StreetInk i, float x, float y)
    {
        Hue c = i.Chance.Pick<Hue>([0xF0E8E0, 0xE88A9A, 0x7AB0D0, 0xF0C860]);
        if (i.Chance.Maybe(.5f))
            i.Shape(Svg("M-.2 0 L.2 0 L.32 -.18 L.2 -.26 L.17 -.2 L.17 -.52 L-.17 -.52 L-.17 -.2 L-.2 -.26 L-.32 -.18 Z").Moved(x, y), c, .04f, .7f);
        else
            i.Shape(Svg("M-.16 0 L.16 0 L.17 -.24 L.02 -.16 L-.17 -.24 Z").Moved(x, y), c, .03f, .7f);
    }
}
