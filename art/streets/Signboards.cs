/*
 * Each method paints one piece of shop front from its lower left corner at (0, 0), using the theme
 * and the ink passed in. Board and Blade switch the ink to lit while they paint and switch it off
 * at the end, so that later pieces don't glow. Background goes first, then frame and glow, then
 * picture and text.
 */
using static Art.Pen.Paths;
namespace Art.Streets;

/// <summary>Boards over shops, tall narrow signs and awnings.</summary>
public static class Signboards
{
    /// <summary>The style of board that hangs on old houses.</summary>
    public const int Carved = 9;

    public static void Board(StreetInk i, float w, float h, Sign s, Hue back, int style)
    {
        var t = i.Theme;
        // Any neon at all makes the board lit, but only above .5 does it get the dark back and
        // glowing tubes.
        bool neon = t.Neon > .5f, glow = t.Neon > 0;
        var old = t.CarvedSigns || style == Carved;
        // Dark letters go on bright boards and pale ones on dark boards. back0 keeps the shop's
        // colour, since neon darkens back and uses the old colour for the letters.
        Hue ink = back.Brightness > .55f ? t.Line : 0xFFF4DC, back0 = back;
        if (neon)
        {
            back = ((Hue)0x1C1B48).Mix(back, .10f);
        }
        i.Lit = glow;
        if (old)
        {
            i.Box(0, 0, w, h, 0x5A3028, .05f, .05f, 1.2f);
            i.Stroke(Rect(.09f, .09f, w - .18f, h - .18f, .03f), 0xE0B050, .045f);
            ink = 0xFFD878;
        }
        else
        {
            i.Box(0, 0, w, h, back, .1f, .07f, 1.2f);
            if (style == 1)
                i.Stroke(Rect(.07f, .07f, w - .14f, h - .14f, .07f), ink.Fade(.8f), .035f);
        }
        // Moves the text aside for the picture. For w = 4 and h = 1, ic is .8 and the picture ends
        // near .83; the name, centred at 2.34 and at most 2.9 wide, begins near .89.
        float ic = h * .8f, cx = w / 2 + ic * .42f;
        Hue c = neon ? back0 : ink;
        if (neon)
        {
            i.Soft(Rect(.15f, .15f, w - .3f, h - .3f), c.Fade(.30f), .16f);
            i.Stroke(Rect(.07f, .07f, w - .14f, h - .14f, .08f), i.Chance.Pick(t.Accents), .045f);
        }
        i.At(ic * .58f, h / 2, () => i.Sign(s.Icon), ic * .92f, i.Chance.Between(-6, 6));
        i.Text(s.Name, cx, h * (old ? .64f : .6f), h * .52f, neon ? c.Light(.55f) : c, neon ? c.Fade(.55f) : old ? 0x2A1210 : style == 2 && ink.Brightness > .5f ? t.Line : null, w - ic - .3f, old, old ? 0 : .8f, edgeWidth: neon ? .12f : .2f);
        i.Text(s.Print, cx, h * (old ? .26f : .19f), h * .2f, neon ? 0xE8E4FF : old ? 0xF0D0A0 : ink.Mix(back, .12f), null, w - ic - .35f, fat: .02f);
        i.Lit = false;
    }

    public static void Blade(StreetInk i, float w, float h, string text, Hue back, bool neon)
    {
        Hue ink = back.Brightness > .55f ? i.Theme.Line : 0xFFF4DC;
        i.Lit = neon;
        Hue c = back;
        if (neon)
        {
            back = ((Hue)0x1C1B48).Mix(back, .12f);
            ink = c.Light(.5f);
            i.Box(0, 0, w, h, back, .12f, .05f, 1.2f);
            i.Soft(Rect(.15f, .15f, w - .3f, h - .3f), c.Fade(.3f), .15f);
            i.Stroke(Rect(.07f, .07f, w - .14f, h - .14f, .09f), c, .045f);
        }
        else
            i.Box(0, 0, w, h, back, .12f, .07f, 1.2f);
        // Letters stand one below another, so the size is limited by width or by height per
        // letter: at .8 by 3, four letters get .58, six only .43.
        i.Text(text, w / 2, h / 2, MathF.Min(w * .72f, (h - .3f) / text.Length / 1.04f), ink, neon ? c.Fade(.5f) : null, down: true, bounce: .6f, edgeWidth: .12f);
        i.Lit = false;
    }

    public static void Awning(StreetInk i, float w, float len, Hue c)
    {
        // Whole laps only: w = 3.2 gives 6 laps of .53. It takes a width above .25 to get at least
        // one.
        var n = (int)MathF.Round(w / .5f);
        var s = w / n;
        var b = Rect(0, .16f, w, len);
        i.Fill(b, 0xF4E8DA);
        for (var k = 0; k < n; k++)
        {
            // The lap hangs below the cloth, and the coloured strip painted next hides its upper
            // part from .17 on, so only the rounded lower end stays visible.
            var lap = Rect(k * s, -.0f, s, .36f, .16f);
            i.Shape(lap, k % 2 == 0 ? c : 0xF4E8DA, 0, .8f);
            if (k % 2 == 0)
                i.Fill(Rect(k * s, .17f, s, len), c);
        }
        i.Gradient(b, .16f, len * .6f, (0, i.Theme.Line.Fade(.16f)), (1, i.Theme.Line.Fade(0)));
        i.Outline(b);
    }
}
