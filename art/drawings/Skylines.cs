/*
 * Draws distant buildings by a district's word, each from a width, a height, one base colour and a
 * level of detail. Tower and eco fill their outline through Body, which adds a shaded right side,
 * then put windows inside it with a clip, and last what sticks out. Dark derives the shadow tone
 * that the painters share. i.Lit is a switch on the ink: it is set around marks that glow and must
 * go back to false, or the marks after them would count as lit too. Picks come from i.Chance in
 * drawing order, so a new pick shifts the ones after it.
 */
using Art.Streets;
using static Art.Pen.Paths;
namespace Art.Drawings;

/// <summary>
/// The buildings far away, by the words of a district: few tones, no outlines. The further away, the fewer marks. The origin
/// is the middle of the foot.
/// </summary>
public sealed record Skyline(Skyline.Drawing Draw)
{
    /// <param name="w">From 4.5 m just behind the houses to 24 m far away; so does <paramref name="h"/> grow, from 3.6 m to 46 m.</param>
    /// <param name="detail">0: a silhouette, 2: just behind the houses.</param>
    public delegate void Drawing(StreetInk i, float w, float h, Hue c, int detail);

    /// <summary>They rise behind it.</summary>
    public bool Hills { get; init; }
    /// <summary>One building of three is high, the others are low.</summary>
    public bool Towers { get; init; }
    /// <summary>Just behind the houses every third building is a tree; [2, 3]: every second and every third.</summary>
    public int[] Trees { get; init; } = [3];

    /// <summary>
    /// An entry that sets nothing, such as the tower, keeps Hills and Towers false and Trees at
    /// [3]. The spire's empty list leaves no number for a tree.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Skyline> All = new Dictionary<string, Skyline>
    {
        ["tower"] = new((i, w, h, c, detail) =>
        {
            var l = -w / 2;
            var dark = Dark(i, c);
            // 0 has a mast and a box on the roof, 1 a smaller storey on top, 2 a slanting roof, 3
            // round corners and a billboard when near, 4 bands instead of windows, with mast and
            // box.
            var kind = i.Chance.Int(0, 4);
            if (kind == 1)
            {
                i.Fill(Rect(l + w * .22f, h - .1f, w * .5f, h * .16f), c);
                i.Fill(Rect(l + w * .22f + w * .35f, h - .1f, w * .15f, h * .16f), dark);
            }
            // The slanting roof climbs from h * .86 on the left to h on the right. The other body
            // starts at -1, so that its lower corners, round for kind 3, lie below the ground.
            var body = kind == 2 ? Poly(l, 0, l, h * .86f, -l, h, -l, 0) : Rect(l, -1, w, h + 1, kind == 3 ? .5f : 0);
            Body(i, body, w, c, i.Chance.Between(.2f, .36f));
            i.In(body, () =>
            {
                if (kind == 4)
                    for (var y = 1.2f; y < h - .6f; y += 1.25f) i.Fill(Rect(l + .3f, y, w * .6f, .5f), dark);
                else if (detail > 0) Windows(i, new(l + .4f, 1, -l - .3f, h - .5f), .85f, 1.25f, c);
            });
            if (kind is 0 or 4)
            {
                i.Line(c, .12f, l + w * .3f, h, l + w * .3f, h + 2);
                i.Fill(Rect(l + w * .5f, h - .1f, w * .25f, .9f), c);
            }
            if (kind == 3 && detail > 0) Billboard(i, w, h, c);
        }),
        ["pagoda"] = new((i, w, h, c, detail) =>
        {
            // One storey for each .42 of the width, from one to five: w = 10 and h = 10 give 2, h
            // = 30 would give 7 and is held at 5.
            var n = Math.Clamp((int)(h / (w * .42f)), 1, 5);
            // The further away, the more haze in the roof, so that it sinks into the distance like
            // the walls.
            var roof = i.Theme.Roof.Mix(0xFFE6D0, .35f).Mix(i.Theme.Haze, detail switch { 0 => .72f, 1 => .45f, _ => .15f });
            float fh = h / n, ww = w * .62f;
            for (var k = 0; k < n; k++)
            {
                // Each storey is narrower than the one below: of five, the top one has 1 - .55 * 4
                // / 5 = .56 of the lowest one's width.
                float y = k * fh, q = ww * (1 - .55f * k / n);
                i.Fill(Rect(-q / 2, y, q, fh), detail == 0 ? c : c.Light(.25f));
                if (detail > 0) Windows(i, new(-q / 2 + .2f, y + fh * .2f, q / 2, y + fh * .7f), .9f, 1.1f, c);
                // The eaves reach .78 q to each side, past the wall's .5 q. The ridge may rise to
                // 1.08 of the storey's height; the next wall is drawn later and covers what sticks
                // into it.
                float e = q * .78f, ry = y + fh * .72f, rh = MathF.Min(fh * .36f, q * .24f);
                i.Fill(Svg($"M{-e} {ry + .35f} Q{-e * .6f} {ry} 0 {ry} Q{e * .6f} {ry} {e} {ry + .35f} Q{q * .5f} {ry + .4f} {q * .36f} {ry + rh} L{-q * .36f} {ry + rh} Q{-q * .5f} {ry + .4f} {-e} {ry + .35f} Z"), roof);
                i.Fill(Rect(-q * .5f, ry - .25f, q, .3f), Dark(i, c));
            }
        }) { Hills = true, Towers = true },
        ["spire"] = new((i, w, h, c, detail) =>
        {
            if (i.Chance.Maybe(.45f)) Crag(i, w, h, c, detail);
            else HornedTower(i, w, h, c, detail);
        }) { Trees = [] },
        ["eco"] = new((i, w, h, c, detail) =>
        {
            var l = -w / 2;
            var body = Rect(l, -2, w, h + 2, w * .34f);
            Body(i, body, w, c);
            if (detail > 0) i.In(body, () => Windows(i, new(l + .4f, 1, -l - .2f, h - 1), 1, 1.3f, c));
            // Belts of green every 3.2 m. The blobs are .8 apart with a radius of .62, so they
            // join; the extra .1 lets the last one reach the right edge in spite of rounding.
            for (var y = h * .35f; y < h - 1; y += 3.2f)
                for (var x = l; x <= -l + .1f; x += .8f) Blob(i, x, y, .62f, i.Theme.Leaf.Mix(c, .55f));
            for (var x = l * .55f; x <= -l * .6f; x += .7f) Blob(i, x, h + .2f, .8f, i.Theme.Leaf.Mix(c, .5f));
        }) { Hills = true, Trees = [2, 3] },
    };

    public static void Tree(StreetInk i, float w, float h, Hue c, int detail)
    {
        var l = -w / 2;
        var dark = Dark(i, c);
        i.Fill(Rect(-.2f, 0, .4f, h * .5f), dark);
        // Four dark blobs first and four in the base colour over them give the crown depth. The
        // light ones that follow stay left of the middle, because shadows lie on the right here.
        for (var k = 0; k < 8; k++) Blob(i, i.Chance.Between(l * .7f, -l * .7f), h * i.Chance.Between(.45f, .85f), w * .26f, k < 4 ? dark : c);
        for (var k = 0; k < 3; k++) Blob(i, i.Chance.Between(l * .5f, 0), h * i.Chance.Between(.7f, .85f), w * .16f, c.Light(.10f));
    }

    /// <summary>With a thread of lava.</summary>
    static void Crag(StreetInk i, float w, float h, Hue c, int detail)
    {
        var l = -w / 2;
        // Shifts the peak by up to 15% of the width to either side; the shade and the lava are
        // measured from it too, so they follow.
        var m = i.Chance.Between(-.15f, .15f) * w;
        var body = Poly(l * 1.5f, 0, l * .8f, h * .42f, l * .5f, h * .47f, m - w * .08f, h * .9f, m + w * .08f, h * .86f, -l * .55f, h * .4f, -l * .9f, h * .33f, -l * 1.6f, 0);
        i.Fill(body, c);
        // The shaded shape runs far past the rock, to w * 2, and relies on the clip to end at its
        // edge.
        i.In(body, () => i.Fill(Poly(m, h, m + w * .1f, h * .55f, m - w * .05f, h * .3f, m + w * .2f, 0, w * 2, 0, w * 2, h), Dark(i, c)));
        i.Lit = true;
        i.Line(i.Theme.Glow.Mix(i.Theme.Far[2], detail == 0 ? .6f : .35f), w * .035f, m, h * .87f, m + w * .03f, h * .66f, m - w * .06f, h * .48f, m + w * .04f, h * .25f, m, 0);
        i.Lit = false;
    }

    /// <summary>Narrow, a wide crown, two horns.</summary>
    static void HornedTower(StreetInk i, float w, float h, Hue c, int detail)
    {
        // Half the shaft, half the crown, and the measure for the crown's height. The horns end at
        // h + 2.2 ch, above the given height: for w = 10 that is 4.84 more.
        float b = w * .3f, cr = w * .4f, ch = w * .22f;
        Body(i, Svg($"M{-b * 1.15f} 0 L{-b} {h - ch} L{-cr} {h} Q{-cr * 1.35f} {h + ch} {-cr * .9f} {h + ch * 2.2f} Q{-cr * .9f} {h + ch} {-cr * .4f} {h + ch * .7f} L{cr * .4f} {h + ch * .7f} Q{cr * .9f} {h + ch} {cr * .9f} {h + ch * 2.2f} Q{cr * 1.35f} {h + ch} {cr} {h} L{b} {h - ch} L{b * 1.15f} 0 Z"), w, c, .38f);
        i.Fill(Rect(-b, h - ch * 1.15f, 2 * b, ch * .22f), Dark(i, c));
        // A silhouette stops here, before the light is switched on, and takes no picks for
        // windows.
        if (detail == 0) return;
        i.Lit = true;
        // Rows at .25, .41, .57 and .73 of the height, two windows in each, and each window is
        // there with a chance of .6.
        for (var y = h * .25f; y < h * .8f; y += h * .16f)
            foreach (var x in new[] { -.45f, .15f })
                if (i.Chance.Maybe(.6f)) i.Fill(Svg("M-.3 0 L-.3 .7 Q0 1.4 .3 .7 L.3 0 Z").Moved(x * b + .1f, y, w * .1f), i.Theme.Glow.Mix(i.Theme.Far[1], .35f));
        i.Lit = false;
    }

    /// <summary>
    /// The posts start .2 below the roof so that they meet it. The words are placed at h + 1.25,
    /// the middle of a board from h + .4 to h + 2.1, and share its light when the theme has neon.
    /// </summary>
    static void Billboard(StreetInk i, float w, float h, Hue c)
    {
        i.Lit = i.Theme.Neon > 0;
        i.Line(c, .2f, -w * .25f, h - .2f, -w * .25f, h + 1);
        i.Line(c, .2f, w * .25f, h - .2f, w * .25f, h + 1);
        i.Fill(Rect(-w * .36f, h + .4f, w * .72f, 1.7f, .1f), i.Theme.Neon > 0 ? i.Chance.Pick(i.Theme.Accents).Mix(c, .6f) : c.Light(.10f));
        i.Text(i.Chance.Pick<string>(["好累", "便宜", "想睡", "發財"]), 0, h + 1.25f, 1.25f, c.Dark(.3f));
        i.Lit = false;
    }

    /// <summary>
    /// Mixing the base colour back in keeps the shadow close to it, so that a building stays a calm
    /// shape of few tones.
    /// </summary>
    static Hue Dark(StreetInk i, Hue c) => c.Times(i.Theme.Shade).Mix(c, .45f);

    /// <param name="side">How much of it lies in the shadow.</param>
    static void Body(StreetInk i, SKPath body, float w, Hue c, float side = .3f)
    {
        i.Fill(body, c);
        // For w = 10 and side = .3 the shadow starts at x = 2. Its width and the 99 are simply
        // more than a building needs; the clip cuts it to the outline.
        i.In(body, () => i.Fill(Rect(w / 2 - w * side, 0, w, 99), Dark(i, c)));
    }

    /// <param name="dx">From one to the next, twice as much as one is wide.</param>
    static void Windows(StreetInk i, SKRect wall, float dx, float dy, Hue c)
    {
        // y points up, so Top is the lower edge of the wall and Bottom the upper one. The margins
        // keep a window, half a step in size, from crossing the far edges.
        for (var y = wall.Top; y < wall.Bottom - dy * .6f; y += dy)
            for (var x = wall.Left; x < wall.Right - dx * .5f; x += dx)
            {
                // With LitWindows at .5 about 30% of the windows shine. Lit also chooses the
                // colour on the next line, so it is reset after the fill.
                i.Lit = i.Chance.Maybe(i.Theme.LitWindows * .6f);
                i.Fill(Rect(x, y, dx * .5f, dy * .5f), i.Lit ? i.Theme.Glow.Mix(c, .45f) : Dark(i, c));
                i.Lit = false;
            }
    }

    static void Blob(StreetInk i, float x, float y, float r, Hue c) => i.Fill(Oval(x, y, r, r * .82f), c);
}
