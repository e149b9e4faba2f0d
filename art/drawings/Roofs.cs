/*
 * Holds the painters for the top of a flat roof, looked up by a district's word. Each draws upward
 * from y = h, with the house running from 0 to w. The tank and the antenna stand at the x that is
 * passed in; the others spread over the width and ignore it. Two words have empty painters, so
 * looking them up still works and leaves the roof bare.
 */
using Art.Streets;
using static Art.Pen.Paths;
namespace Art.Drawings;

/// <summary>What stands on a flat roof, by the words of a district.</summary>
public static class Roofs
{
    /// <param name="h">Of the house.</param>
    /// <param name="x">Where a single thing stands.</param>
    public delegate void Drawing(StreetInk i, float w, float h, float x);

    public static readonly Dictionary<string, Drawing> All = new()
    {
        ["tank"] = (i, w, h, x) =>
        {
            // The legs end at h + .5, inside the tank that begins at h + .35 and is drawn after
            // them, so no gap shows between the two.
            i.Line(i.Theme.Line, .06f, x - .35f, h, x - .35f, h + .5f);
            i.Line(i.Theme.Line, .06f, x + .35f, h, x + .35f, h + .5f);
            i.Box(x - .45f, h + .35f, .9f, .95f, 0xC4C8D4, .16f, .1f);
            for (var k = 1; k < 4; k++)
                i.Line(0x9498AC, .03f, x - .43f, h + .35f + k * .23f, x + .43f, h + .35f + k * .23f);
            i.Ball(x, h + 1.3f, .2f, .07f, 0xA4A8BC, 0, .8f);
            // The antenna goes to the side with more room: for w = 6, x = 4 puts it at 2.7 and x =
            // 2 puts it at 3.3.
            Antenna(i, x > w / 2 ? x - 1.3f : x + 1.3f, h);
        },
        ["shed"] = (i, w, h, _) =>
        {
            // The left wall lies at w * .3 at most and the right one at w * .75 at least, so on a
            // house wider than 1.2 the shed keeps at least .45 of the width.
            float a = i.Chance.Between(.3f, w * .3f), b = w - i.Chance.Between(.3f, w * .25f);
            Hue tin = i.Chance.Pick<Hue>([0x6FA08C, 0x7E94B8, 0xB8705A]);
            i.Box(a, h - .1f, b - a, 1, tin.Light(.35f), 0, .07f);
            Houses.Pane(i, Rect(a + .3f, h + .25f, .8f, .45f));
            i.Shape(Poly(a - .25f, h + .82f, a - .12f, h + 1.22f, b + .12f, h + 1.08f, b + .25f, h + .72f), tin, .06f);
            for (var q = a + .1f; q < b; q += .25f)
                i.Line(tin.Times(i.Theme.Shade), .03f, q, h + .86f, q + .02f, h + 1.1f);
        },
        ["plants"] = (i, w, h, _) =>
        {
            for (var q = .5f; q < w - .3f; q += i.Chance.Between(.7f, 1.3f))
            {
                i.Bush(q, h + .42f, .34f, i.Chance.Between(.26f, .42f), i.Theme.Leaf, 6, .8f);
                // Drawn after the bush, so that the pot lies over its foot.
                i.Box(q - .2f, h - .05f, .4f, .27f, 0xB8664A, .04f, .04f, .8f);
            }
        },
        ["garden"] = (i, w, h, _) =>
        {
            for (var k = 0; k < 2; k++)
            {
                var q = w * (.25f + .5f * k) + i.Chance.Between(-.3f, .3f);
                // A wide line in the outline colour, then a narrower one in wood on top: .035
                // stays visible on each side as the outline.
                i.Line(i.Theme.Line, .15f, q, h, q, h + .8f);
                i.Line(i.Theme.Wood, .08f, q, h, q, h + .8f);
                i.Bush(q, h + 1.15f, .75f, .55f, i.Theme.Leaf.Mix(0x9CCB63, i.Chance.Between(0, .5f)), 9);
            }
            for (var q = .2f; q < w; q += .42f)
                i.Bush(q, h + .12f, .32f, .28f, i.Theme.Leaf.Dark(.06f), 6, .8f);
        },
        ["solar"] = (i, w, h, _) =>
        {
            for (var k = 0; k < 3; k++)
            {
                // The middle of each third of the roof: 1, 3 and 5 for w = 6. A panel is 1.15
                // wide, so below a width of 3.45 neighbours overlap.
                var q = w * (k + .5f) / 3;
                i.Shape(Poly(q - .55f, h + .1f, q - .3f, h + .85f, q + .6f, h + .85f, q + .45f, h + .1f), 0x4C78A8, .05f);
                i.Line(0xA8CCE0, .03f, q - .42f, h + .48f, q + .52f, h + .48f);
                i.Line(0xA8CCE0, .03f, q, h + .1f, q + .14f, h + .84f);
            }
        },
        ["antenna"] = (i, w, h, x) =>
        {
            Antenna(i, x, h);
            Antenna(i, x + .8f, h, .7f);
            Houses.Cat(i, w * .3f, h, .6f, i.Theme.Line);
        },
        ["horns"] = (i, w, h, _) =>
        {
            foreach (var s in new[] { -1, 1 })
                i.At(s < 0 ? .35f : w - .35f, h - .05f, () => i.Shape(Svg("M-.35 0 C-.5 .6 -.3 1.1 .35 1.5 C.1 1 .2 .5 .35 0 Z"), 0xD8C4A8, .09f), 1, 0, s > 0);
            // Starting at 1, the first spike has its left edge at .86, clear of the left horn,
            // which ends at .7.
            for (float q = 1; q < w - .9f; q += .5f)
                i.Shape(Poly(q - .14f, h, q, h + .5f, q + .14f, h), i.Theme.Roof, .05f);
        },
        ["broken"] = (_, _, _, _) => { },                           // the wall itself ends in a crack
        ["none"] = (_, _, _, _) => { },
    };

    /// <summary>
    /// Drawn with its foot at the origin; At moves it to (x, h) and scales it, so s = .7 makes the
    /// mast 1.05 high instead of 1.5.
    /// </summary>
    static void Antenna(StreetInk i, float x, float h, float s = 1) => i.At(x, h, () =>
    {
        i.Line(i.Theme.Line, .05f, 0, 0, 0, 1.5f);
        i.Line(i.Theme.Line, .04f, -.4f, 1.3f, .4f, 1.42f);
        i.Line(i.Theme.Line, .04f, -.3f, 1.05f, .3f, 1.14f);
        i.Line(i.Theme.Line, .04f, -.2f, .8f, .2f, .86f);
    }, s);
}
