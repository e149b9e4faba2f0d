/*
 * Paints the backmost picture of a street and the white clouds that drift before it. Paint lays a
 * gradient over the whole width, then one of four suns or moons picked by the theme, with Halo,
 * Stars and GrinningSun as helpers. Cloud paints in white only, and CloudColour supplies the tint
 * separately, from the sky band near the cloud's height.
 */
using static Art.Pen.Paths;
namespace Art.Streets;

/// <summary>Sky, sun or moon, and clouds. Heights run from 0 at the horizon to 1.</summary>
public static class Sky
{
    /// <summary>Of the sun that stands high, and how far along a sky of that width.</summary>
    public const float SunHeight = .72f;
    /// <summary>
    /// The street asks here too when it hangs the day's pale disc, so both stay in line.
    /// </summary>
    public static float SunX(float width) => width * .52f;

    public static void Paint(StreetInk ink, float width)
    {
        var bands = ink.Theme.Sky;
        ink.Lit = true;
        ink.Gradient(Rect(0, -.2f, width, 1.3f), 1, 0, (0, bands[0]), (.3f, bands[1]), (.58f, bands[2]), (.82f, bands[3]), (1, bands[4]));
        var x = SunX(width);
        switch (ink.Theme.Sun)
        {
            case "low":
                Halo(ink, x, .36f, 0xFFE0A0, (.62f, .10f), (.46f, .14f), (.33f, .22f));
                ink.Fill(Oval(x, .36f, .2f), 0xFFF3C4);
                break;
            case "moon":
                Stars(ink, width);
                Halo(ink, x, .7f, 0xC8C8FF, (.20f, .10f));
                ink.Fill(Oval(x, .7f, .105f), 0xFFF2D0);
                ink.Fill(Oval(x + .03f, .72f, .02f), 0xE8D8B8);
                ink.Fill(Oval(x - .035f, .67f, .028f), 0xE8D8B8);
                break;
            case "grin":
                Halo(ink, x, .5f, 0xFF5A2A, (.5f, .10f), (.34f, .14f));
                GrinningSun(ink, x, .5f);
                break;
            default:
                Halo(ink, x, SunHeight, 0xFFFBE0, (.24f, .25f));
                ink.Fill(Oval(x, SunHeight, .11f), 0xFFFCEB);
                break;
        }
    }

    static void Halo(StreetInk ink, float x, float y, Hue colour, params (float Radius, float Strength)[] rings)
    {
        // Rings lie over one another: near the middle they add up, at the rim only the widest
        // shows.
        foreach (var (radius, strength) in rings) ink.Fill(Oval(x, y, radius), colour.Fade(strength));
    }

    static void Stars(StreetInk ink, float width)
    {
        for (var n = 0; n < width * 46; n++)
            ink.Fill(Oval(ink.Chance.Between(0, width), ink.Chance.Between(.3f, 1), ink.Chance.Between(.0012f, .0034f)), ((Hue)0xE8E4FF).Fade(ink.Chance.Between(.3f, .9f)));
    }

    static void GrinningSun(StreetInk ink, float x, float y)
    {
        Hue face = 0xC83A1E;
        ink.Fill(Oval(x, y, .17f), 0xFFB04A);
        foreach (var side in new[] { -.065f, .065f }) ink.Fill(Oval(x + side, y + .03f, .026f, .045f), face);
        // The curve is pulled lower in the middle than at its ends, .12 against .07 below the
        // centre, so the mouth smiles.
        ink.Curve(face, .02f, $"M{x - .09f} {y - .07f} Q{x} {y - .12f} {x + .09f} {y - .07f}");
    }

    /// <summary>A flat-bottomed cloud from -1 to 1, white: the panel tints it.</summary>
    public static void Cloud(StreetInk ink)
    {
        const int Lobes = 7;
        ink.Lit = true;
        var tall = ink.Chance.Between(.22f, .34f);
        ink.In(Rect(-1, 0, 2, 1), () =>
        {
            for (var i = 0; i < Lobes; i++)
            {
                // Runs from -.86 over 0 to .86, so the lobe height falls from 1.15 in the middle
                // to about .42 at the ends; the clip cuts off the lower halves.
                var at = (i - (Lobes - 1) / 2f) / (Lobes / 2f);
                ink.Fill(Oval(at * .72f, 0, ink.Chance.Between(.2f, .3f), tall * (1.15f - at * at) * ink.Chance.Between(.8f, 1.25f)), Hue.White);
            }
        });
    }

    /// <summary>What a cloud at that height is tinted with.</summary>
    public static Hue CloudColour(Theme theme, float height)
    {
        var sky = theme.Sky;
        // Height .9 gives band 1, height .22 band 4; at 0 the sum is 5 and the clamp brings it
        // back to 4.
        var behind = sky[Math.Clamp((int)((1 - height) * 4) + 1, 0, 4)];
        return behind.Mix(theme.Clouds, theme.CloudTint).Fade(.82f);
    }
}
