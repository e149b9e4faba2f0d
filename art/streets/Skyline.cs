/*
 * Paints single far buildings, each standing on height 0 with its middle at x 0. Tower picks a way
 * of building by style, and any style it does not name becomes a plain block of one of five kinds.
 * Its local functions share the ink, the size and the colours: Body fills an outline and shades
 * its right side, Windows sets a grid of panes, which detail 0 leaves out. Lit is raised for marks
 * that glow and lowered again after them.
 */
using static Art.Pen.Paths;
namespace Art.Streets;

/// <summary>Buildings far away: few tones, no outlines. The further away, the fewer marks.</summary>
public static class Skyline
{
    /// <summary>One building of a skyline. detail 0 = silhouette only.</summary>
    public static void Tower(StreetInk i, string style, float w, float h, Hue c, int detail)
    {
        var R = i.Chance;
        var dark = c.Times(i.Theme.Shade).Mix(c, .45f);
        var lite = c.Light(.10f);
        var l = -w / 2;
        SKPath body;
        // The dark band starts at w / 2 - w * side and runs past the right edge, up to 99; the
        // clip trims it to the outline. With w 10 and side .3 it begins at x 2.
        void Body(SKPath p, float side = .3f)
        {
            i.Fill(p, c);
            i.In(p, () => { i.Fill(Rect(-l - w * side, 0, w, 99), dark); });
        }
        void Windows(float x0, float x1, float y0, float y1, float sx, float sy)
        {
            if (detail == 0)
                return;
            // A pane fills half a step, so these limits keep the last one short of x1 and y1:
            // across from 0 to 3 in steps of 1, panes begin at 0, 1 and 2, and the last ends at
            // 2.5.
            for (var y = y0; y < y1 - sy * .6f; y += sy)
                for (var x = x0; x < x1 - sx * .5f; x += sx)
                {
                    var lit = R.Maybe(i.Theme.LitWindows * .6f);
                    i.Lit = lit;
                    i.Fill(Rect(x, y, sx * .5f, sy * .5f), lit ? i.Theme.Glow.Mix(c, .45f) : dark);
                    i.Lit = false;
                }
        }
        switch (style)
        {
            case "pagoda":
                // A pagoda 10 wide and 20 high gets 20 / 4.2, cut to 4 storeys of 5; their widths
                // shrink from 6.2 to about 3.6.
                var n = Math.Clamp((int)(h / (w * .42f)), 1, 5);
                float fh = h / n, ww = w * .62f;
                for (var k = 0; k < n; k++)
                {
                    float y = k * fh, q = ww * (1 - .55f * k / n);
                    i.Fill(Rect(-q / 2, y, q, fh), detail == 0 ? c : c.Light(.25f));
                    Windows(-q / 2 + .2f, q / 2, y + fh * .2f, y + fh * .7f, .9f, 1.1f);
                    // The eaves reach .78 of the storey's width to each side, its wall only .5.
                    // The roof's top can pass into the next storey, which is painted later and
                    // lies over it.
                    float e = q * .78f, ry = y + fh * .72f, rh = MathF.Min(fh * .36f, q * .24f);
                    i.Fill(Svg($"M{-e} {ry + .35f} Q{-e * .6f} {ry} 0 {ry} Q{e * .6f} {ry} {e} {ry + .35f} Q{q * .5f} {ry + .4f} {q * .36f} {ry + rh} L{-q * .36f} {ry + rh} Q{-q * .5f} {ry + .4f} {-e} {ry + .35f} Z"), i.Theme.Roof.Mix(0xFFE6D0, .35f).Mix(i.Theme.Haze, detail switch
                    {
                        0 => .72f,
                        1 => .45f,
                        _ => .15f
                    }));
                    i.Fill(Rect(-q * .5f, ry - .25f, q, .3f), dark);
                }
                break;
            case "spire":
                if (R.Maybe(.45f))
                {   // a crag with a thread of lava
                    var m = R.Between(-.15f, .15f) * w;
                    body = Poly(l * 1.5f, 0, l * .8f, h * .42f, l * .5f, h * .47f, m - w * .08f, h * .9f, m + w * .08f, h * .86f, -l * .55f, h * .4f, -l * .9f, h * .33f, -l * 1.6f, 0);
                    i.Fill(body, c);
                    i.In(body, () => i.Fill(Poly(m, h, m + w * .1f, h * .55f, m - w * .05f, h * .3f, m + w * .2f, 0, w * 2, 0, w * 2, h), dark));
                    i.Lit = true;
                    i.Line(i.Theme.Glow.Mix(i.Theme.Far[2], detail == 0 ? .6f : .35f), w * .035f, m, h * .87f, m + w * .03f, h * .66f, m - w * .06f, h * .48f, m + w * .04f, h * .25f, m, 0);
                    i.Lit = false;
                    break;
                }
                // a tower of the underworld: narrow, a wide crown, two horns
                float b = w * .3f, cr = w * .4f, ch = w * .22f;
                body = Svg($"M{-b * 1.15f} 0 L{-b} {h - ch} L{-cr} {h} Q{-cr * 1.35f} {h + ch} {-cr * .9f} {h + ch * 2.2f} Q{-cr * .9f} {h + ch} {-cr * .4f} {h + ch * .7f} L{cr * .4f} {h + ch * .7f} Q{cr * .9f} {h + ch} {cr * .9f} {h + ch * 2.2f} Q{cr * 1.35f} {h + ch} {cr} {h} L{b} {h - ch} L{b * 1.15f} 0 Z");
                Body(body, .38f);
                i.Fill(Rect(-b, h - ch * 1.15f, 2 * b, ch * .22f), dark);
                if (detail > 0)
                {
                    i.Lit = true;
                    // Four rows, at .25, .41, .57 and .73 of the height; a window that is not lit
                    // is left out, not painted dark.
                    for (var y = h * .25f; y < h * .8f; y += h * .16f)
                        foreach (var x in new[] { -.45f, .15f })
                            if (R.Maybe(.6f))
                                i.Fill(Svg("M-.3 0 L-.3 .7 Q0 1.4 .3 .7 L.3 0 Z").Moved(x * b + .1f, y, w * .1f), i.Theme.Glow.Mix(i.Theme.Far[1], .35f));
                    i.Lit = false;
                }
                break;
            case "eco":
                body = Rect(l, -2, w, h + 2, w * .34f);
                Body(body);
                i.In(body, () => Windows(l + .4f, -l - .2f, 1, h - 1, 1, 1.3f));
                // Bushes .62 in radius stand .8 apart, so they close into a hedge on each terrace.
                // They are painted outside of the clip and so hang over the edges.
                for (var y = h * .35f; y < h - 1; y += 3.2f)
                    for (var x = l; x <= -l + .1f; x += .8f)
                        Blob(i, x, y, .62f, i.Theme.Leaf.Mix(c, .55f));
                for (var x = l * .55f; x <= -l * .6f; x += .7f)
                    Blob(i, x, h + .2f, .8f, i.Theme.Leaf.Mix(c, .5f));
                break;
            case "tree":
                i.Fill(Rect(-.2f, 0, .4f, h * .5f), dark);
                // Four dark blobs first, four in the plain colour over them, then light ones on
                // the left half only, away from the side that Body shades on other buildings.
                for (var k = 0; k < 8; k++)
                    Blob(i, R.Between(l * .7f, -l * .7f), h * R.Between(.45f, .85f), w * .26f, k < 4 ? dark : c);
                for (var k = 0; k < 3; k++)
                    Blob(i, R.Between(l * .5f, 0), h * R.Between(.7f, .85f), w * .16f, lite);
                break;
            default:
                // 0 has a mast, 1 a block on the roof, 2 a slanted top, 3 a board with writing, 4
                // a mast and strips of windows. Both bounds can come up.
                var kind = R.Int(0, 4);
                if (kind == 1)
                {
                    // Painted before the body and starting .1 below the roof line, so no gap shows
                    // between them.
                    i.Fill(Rect(l + w * .22f, h - .1f, w * .5f, h * .16f), c);
                    i.Fill(Rect(l + w * .22f + w * .35f, h - .1f, w * .15f, h * .16f), dark);
                }
                body = kind == 2 ? Poly(l, 0, l, h * .86f, -l, h, -l, 0) : Rect(l, -1, w, h + 1, kind == 3 ? .5f : 0);
                Body(body, R.Between(.2f, .36f));
                i.In(body, () =>
                {
                    // The strips do not pass through Windows, so they are there at detail 0 as
                    // well.
                    if (kind == 4)
                        for (var y = 1.2f; y < h - .6f; y += 1.25f)
                            i.Fill(Rect(l + .3f, y, w * .6f, .5f), dark);
                    else
                        Windows(l + .4f, -l - .3f, 1, h - .5f, .85f, 1.25f);
                });
                if (kind is 0 or 4)
                {
                    i.Line(c, .12f, l + w * .3f, h, l + w * .3f, h + 2);
                    i.Fill(Rect(l + w * .5f, h - .1f, w * .25f, .9f), c);
                }
                if (kind == 3 && detail > 0)
                {
                    i.Lit = i.Theme.Neon > 0;
                    i.Line(c, .2f, -w * .25f, h - .2f, -w * .25f, h + 1);
                    i.Line(c, .2f, w * .25f, h - .2f, w * .25f, h + 1);
                    // The board spans h + .4 to h + 2.1, so the writing at h + 1.25 sits in its
                    // middle.
                    i.Fill(Rect(-w * .36f, h + .4f, w * .72f, 1.7f, .1f), i.Theme.Neon > 0 ? i.Chance.Pick(i.Theme.Accents).Mix(c, .6f) : lite);
                    i.Text(R.Pick<string>(["好累", "便宜", "想睡", "發財"]), 0, h + 1.25f, 1.25f, c.Dark(.3f));
                    i.Lit = false;
                }
                break;
        }
    }

    static void Blob(StreetInk i, float x, float y, float r, Hue c) => i.Fill(Oval(x, y, r, r * .82f), c);
}
