/*
 * Paints five low pieces that stand nearest to the viewer, kept in a table from name to painter. A
 * caller picks a painter by name and runs it with a StreetInk, on which it lays shapes from back
 * to front, upwards from the ground at y 0. The colours come from Tone or are mixed with it, so
 * the pieces stay close to the theme's road and line colours. Lit is a switch on the ink: painters
 * turn it on for glowing parts and must turn it off before they return.
 */
using Art.Streets;
using static Art.Pen.Paths;
namespace Art.Drawings;

/// <summary>
/// What passes between the eye and the fight: low, dark and calm, so that it frames the street and hides nobody's feet.
/// The lower part lies outside of the picture.
/// </summary>
public static class Foreground
{
    /// <summary>
    /// The painters' coordinates are literals laid out for these bounds, such as the rail's beam
    /// from .1 to 4.3, so a change here rescales no drawing.
    /// </summary>
    public const float Width = 4.4f, Height = .8f;

    public static readonly IReadOnlyDictionary<string, Action<StreetInk>> All = new Dictionary<string, Action<StreetInk>>
    {
        ["chain"] = i =>
        {
            Tufts(i, .3f, 1.1f);
            Tufts(i, 3.3f, 4.2f);
            for (var link = 0; link < 13; link++)
            {
                var at = (link + .5f) / 13;
                // The term 4 * at * (1 - at) would be 0 at the ends and is 1 in the middle, so
                // link 6 (at = .5) hangs lowest, at .6 - .26 = .34. Wide and narrow ovals
                // alternate, as links do when seen from the side.
                i.Stroke(Oval(.95f + at * 2.5f, .6f - .26f * 4 * at * (1 - at), link % 2 == 0 ? .1f : .05f, .055f), Tone(i, .16f), .035f);
            }
            // The posts come after the links, to cover the ends of the chain.
            foreach (var x in new[] { .9f, 3.5f })
            {
                i.Fill(Rect(x - .1f, 0, .2f, .7f, .05f), Tone(i));
                i.Fill(Rect(x - .13f, .66f, .26f, .08f, .04f), Tone(i, .12f));
                i.Fill(Rect(x - .1f, .46f, .2f, .1f), Tone(i, .42f));
            }
        },
        ["rail"] = i =>
        {
            foreach (var x in new[] { .5f, 2.2f, 3.9f }) i.Fill(Rect(x - .08f, 0, .16f, .6f, .02f), Tone(i));
            i.Fill(Rect(.1f, .3f, 4.2f, .26f, .1f), Tone(i, .08f));
            i.Fill(Rect(.16f, .48f, 4.08f, .04f, .02f), Tone(i, .34f));
            i.Lit = true;
            foreach (var x in new[] { .5f, 2.2f, 3.9f }) i.Fill(Oval(x, .41f, .05f), ((Hue)0xFF9A3A).Mix(Tone(i), .25f));
            i.Lit = false;
        },
        ["balustrade"] = i =>
        {
            i.Fill(Rect(.2f, .5f, 4, .13f, .05f), Tone(i, .12f));
            i.Fill(Rect(.24f, .59f, 3.92f, .035f, .015f), Tone(i, .38f));
            for (var x = .75f; x < 3.8f; x += .36f) i.Fill(Svg("M-.06 0 L.06 0 C.14 .18 .12 .3 .05 .5 L-.05 .5 C-.12 .3 -.14 .18 -.06 0 Z").Moved(x, 0), Tone(i));
            foreach (var x in new[] { .36f, 4.04f })
            {
                i.Fill(Rect(x - .16f, 0, .32f, .66f, .03f), Tone(i, .04f));
                i.Fill(Oval(x, .7f, .1f, .09f), Tone(i, .12f));
            }
        },
        ["flowerbed"] = i =>
        {
            i.Bush(1.2f, .16f, 1.1f, .42f, Tone(i, .1f), 9, 0);
            i.Bush(3.1f, .12f, 1.1f, .36f, Tone(i, .06f), 9, 0);
            foreach (var (x, y, colour) in new (float, float, Hue)[] { (.6f, .46f, 0xE8705A), (1.5f, .54f, 0xF0B84A), (2.6f, .38f, 0xB08AD0), (3.5f, .42f, 0xE8705A) })
                for (var k = 0; k < 5; k++)
                {
                    var (sin, cos) = MathF.SinCos(k * MathF.Tau / 5);
                    i.Fill(Oval(x + cos * .055f, y + sin * .05f, .045f), colour.Mix(Tone(i), .35f));
                }
        },
        ["ribs"] = i =>
        {
            for (var k = 0; k < 5; k++)
            {
                // Dividing by 6 keeps the sine above zero at both ends: the heights run .56, .66,
                // .70, .66, .56.
                var (x, high) = (.6f + k * .46f, .42f + .28f * MathF.Sin((k + 1) / 6f * MathF.PI));
                i.Fill(Svg($"M{x} 0 C{x - .16f} {high * .6f} {x} {high} {x + .34f} {high} C{x + .14f} {high * .86f} {x + .08f} {high * .5f} {x + .15f} 0 Z"), Tone(i, .08f + k % 2 * .06f));
            }
            i.Fill(Svg("M2.7 0 L3 .24 L3.3 .2 L3.6 .42 L3.9 .2 L4.3 0 Z"), Tone(i));
            i.Lit = true;
            i.Line(((Hue)0xE0602A).Mix(Tone(i), .3f), .035f, 3.2f, 0, 3.42f, .14f, 3.56f, .12f, 3.66f, .3f);
            i.Lit = false;
        },
    };

    /// <param name="light">What falls on its upper edges.</param>
    static Hue Tone(StreetInk i, float light = 0) => i.Theme.Road.Mix(i.Theme.Line, .88f - light);

    static void Tufts(StreetInk i, float from, float to)
    {
        // The end is excluded: from .3 to 1.1 this gives nine blades, the last at about 1.02.
        for (var x = from; x < to; x += .09f)
        {
            float high = i.Chance.Between(.16f, .44f), lean = i.Chance.Between(-.16f, .16f);
            i.Fill(Svg($"M{x - .035f} 0 Q{x} {high * .6f} {x + lean} {high} Q{x + .04f} {high * .5f} {x + .035f} 0 Z"), Tone(i, i.Chance.Between(0, .14f)));
        }
    }
}
