/*
 * A table leads from a picture's name to the action that paints it, and Draw looks the name up,
 * sets the common line width and runs the action. Up is positive y, and points are given as pairs
 * of x and y. Within an action the order is the order of painting: later shapes hide the ends and
 * seams of earlier ones, so lines can't be swapped freely.
 */
using static Art.Pen.Paths;
namespace Art.Streets;

/// <summary>Small pictures on signs, in a box from -0.5 to 0.5.</summary>
public static class Icons
{
    /// <summary>
    /// Sign.Read falls back to "star" when a sign names no picture, so that key has to stay.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Action<StreetInk>> All = new Dictionary<string, Action<StreetInk>>
    {
        ["leg"] = i =>
        {
            // The same line twice, dark and wide, then pale and narrow, leaves a rim of (.24 -
            // .13) / 2 = .055 on each side, the width that Draw sets for outlines.
            i.Line(i.Theme.Line, .24f, -.08f, -.08f, -.34f, -.34f);
            i.Line(0xFFF4E0, .13f, -.08f, -.08f, -.34f, -.34f);
            // The two knobs sit either side of the bone's end at (-.34, -.34) and have no outline,
            // so they melt into it.
            i.Fill(Oval(-.38f, -.3f, .08f, .08f), 0xFFF4E0);
            i.Fill(Oval(-.3f, -.38f, .08f, .08f), 0xFFF4E0);
            // Comes last to cover the bone's upper end.
            i.Shape(Svg("M-.18 -.02 C-.2 .4 .3 .5 .42 .3 C.5 0 .2 -.25 -.02 -.18 Z"), 0xD98A3A);
        },
        ["egg"] = i =>
        {
            i.Bush(0, 0, .44f, .36f, 0xFFFAF0, 7);
            i.Ball(.03f, .03f, .17f, .16f, 0xFFB52E);
        },
        ["glasses"] = i =>
        {
            i.Ball(-.23f, 0, .21f, .21f, 0xBFE4F0);
            i.Ball(.25f, .06f, .19f, .19f, 0xBFE4F0);
            // The bridge overlaps both lenses by .01: the left one ends at -.23 + .21 = -.02, the
            // right one begins at .25 - .19 = .06.
            i.Line(i.Theme.Line, .07f, -.03f, .04f, .07f, .06f);
        },
        ["scissors"] = i =>
        {
            i.Line(0xE0E4EE, .1f, -.2f, -.1f, .32f, .38f);
            i.Line(0xC4CAD8, .1f, .12f, -.2f, -.1f, .42f);
            i.Stroke(Oval(-.28f, -.25f, .13f, .13f), 0xE8504A, .08f);
            i.Stroke(Oval(.16f, -.33f, .13f, .13f), 0xE8504A, .08f);
        },
        ["bowl"] = i =>
        {
            i.Curve(0xFFF4E0, .06f, "M-.15 .2 q-.1 .1 0 .2 M.1 .2 q-.1 .1 0 .2");
            i.Shape(Svg("M-.44 .1 L.44 .1 C.42 -.25 .2 -.36 0 -.36 C-.2 -.36 -.42 -.25 -.44 .1 Z"), 0xE8504A);
            // Lies over the bowl's straight upper edge at y = .1 and makes it look like a round
            // opening.
            i.Ball(0, .1f, .43f, .09f, 0xFFE0A0, 0);
        },
        ["clock"] = i =>
        {
            i.Ball(0, 0, .42f, .42f, 0xFFF8E8);
            // Both hands are one stroke through the centre: up to (0, .26) and down left to (-.2,
            // -.12).
            i.Line(i.Theme.Line, .07f, 0, .26f, 0, 0, -.2f, -.12f);
        },
        ["coin"] = i =>
        {
            i.Ball(0, 0, .4f, .4f, 0xFFC83A);
            // A box is given by its lower left corner and its size, so -.11 with a side of .22 is
            // centred.
            i.Box(-.11f, -.11f, .22f, .22f, 0xB07A20, 0, 0);
        },
        ["fist"] = i =>
        {
            i.Box(-.3f, -.4f, .5f, .3f, 0xE8504A, .05f);
            // Overlaps the sleeve, which ends at y = -.1, by .05, so no gap shows at the wrist.
            i.Box(-.36f, -.15f, .72f, .5f, 0xFFCFA0, .16f);
            // Three lines, at x = -.17, .01 and .19, part four fingers.
            for (int k = 0; k < 3; k++)
                i.Line(i.Theme.Line, .045f, -.17f + k * .18f, .33f, -.17f + k * .18f, .1f);
        },
        ["cup"] = i =>
        {
            // The straw goes first, so that the cup and the lid hide its lower end.
            i.Line(0xE8504A, .08f, .05f, .2f, .16f, .5f);
            i.Shape(Svg("M-.28 .25 L.28 .25 L.2 -.42 L-.2 -.42 Z"), 0xF0D0A8);
            // The remainder comes before the product, so the heights alternate between -.3 and
            // -.21 while x runs from -.13 to .125.
            for (int k = 0; k < 4; k++)
                i.Fill(Oval(-.13f + k * .085f, -.3f + k % 2 * .09f, .045f, .045f), 0x4A2A28);
            i.Box(-.33f, .2f, .66f, .11f, 0xFFFAF0, .05f, .02f);
        },
        ["tooth"] = i =>
        {
            i.Shape(Svg("M-.35 .3 C-.2 .45 -.1 .32 0 .32 C.1 .32 .2 .45 .35 .3 C.45 .05 .25 -.05 .22 -.4 C.1 -.42 .1 -.12 0 -.12 C-.1 -.12 -.1 -.42 -.22 -.4 C-.25 -.05 -.45 .05 -.35 .3 Z"), 0xFFFAF4);
            i.Fill(Oval(-.1f, .1f, .04f, .05f), i.Theme.Line);
            i.Fill(Oval(.12f, .1f, .04f, .05f), i.Theme.Line);
        },
        ["book"] = i =>
        {
            // The pages share the edge from (0, .18) to (0, -.4), which makes the spine; the
            // darker right page looks turned from the light.
            i.Shape(Poly(-.44f, -.3f, -.44f, .28f, 0, .18f, 0, -.4f), 0xFFF4E0);
            i.Shape(Poly(.44f, -.3f, .44f, .28f, 0, .18f, 0, -.4f), 0xE8DCC8);
            i.Line(0x8A7A8A, .035f, -.34f, .1f, -.1f, .04f);
            i.Line(0x8A7A8A, .035f, -.34f, -.05f, -.1f, -.11f);
        },
        ["cat"] = i =>
        {
            i.Shape(Svg("M-.4 .42 L-.16 .26 L.16 .26 L.4 .42 C.48 -.1 .35 -.38 0 -.38 C-.35 -.38 -.48 -.1 -.4 .42 Z"), 0xF0A04A);
            i.Fill(Oval(-.16f, 0, .05f, .08f), i.Theme.Line);
            i.Fill(Oval(.16f, 0, .05f, .08f), i.Theme.Line);
            i.Curve(i.Theme.Line, .04f, "M-.08 -.18 Q-.04 -.24 0 -.16 Q.04 -.24 .08 -.18");
        },
        ["wrench"] = i =>
        {
            i.Line(i.Theme.Line, .24f, -.28f, -.3f, .15f, .15f);
            i.Line(0xC8D0DC, .14f, -.28f, -.3f, .15f, .15f);
            i.Shape(Svg("M.05 .12 C0 .4 .25 .5 .36 .42 L.22 .28 L.3 .2 L.44 .34 C.5 .1 .3 .02 .12 .05 Z"), 0xC8D0DC, .03f);
        },
        ["note"] = i =>
        {
            i.Ball(-.2f, -.26f, .15f, .11f, 0xFF8AC0);
            i.Ball(.24f, -.16f, .15f, .11f, 0xFF8AC0);
            // One stroke makes the left stem, the slanting beam and the right stem; each stem's
            // foot lies just inside the outer edge of its head.
            i.Line(i.Theme.Line, .08f, -.07f, -.24f, -.07f, .3f, .37f, .4f, .37f, -.14f);
        },
        ["heart"] = i => i.Shape(Svg("M0 -.4 C-.6 0 -.45 .42 -.2 .4 C-.08 .4 0 .3 0 .22 C0 .3 .08 .4 .2 .4 C.45 .42 .6 0 0 -.4 Z"), 0xF0506A),
        ["moon"] = i => i.Shape(Svg("M.1 .42 C-.5 .35 -.5 -.4 .12 -.42 C.3 -.42 .4 -.3 .42 -.22 C.0 -.25 -.1 .2 .1 .42 Z"), 0xFFE08A),
        ["star"] = i => i.Shape(Poly(0, .45f, .12f, .14f, .44f, .13f, .19f, -.08f, .28f, -.4f, 0, -.21f, -.28f, -.4f, -.19f, -.08f, -.44f, .13f, -.12f, .14f), 0xFFD84A),
        ["eye"] = i =>
        {
            i.Shape(Svg("M-.46 0 Q0 .5 .46 0 Q0 -.5 -.46 0 Z"), 0xFFFAF0);
            i.Ball(0, 0, .16f, .18f, 0x5AB0A0, 0);
            i.Fill(Oval(0, 0, .07f, .08f), i.Theme.Line);
        },
        ["bun"] = i =>
        {
            i.Shape(Svg("M-.42 -.25 C-.46 .1 -.2 .3 0 .4 C.2 .3 .46 .1 .42 -.25 C.2 -.36 -.2 -.36 -.42 -.25 Z"), 0xFFF4E4);
            i.Curve(i.Theme.Line, .04f, "M0 .36 Q-.05 .2 -.16 .1 M0 .36 L0 .1 M0 .36 Q.05 .2 .16 .1");
        },
        ["leaf"] = i =>
        {
            i.Shape(Svg("M-.36 -.36 C-.5 .2 0 .44 .42 .42 C.44 0 .2 -.5 -.36 -.36 Z"), 0x8CCB5A);
            // Starts outside the leaf's tip at (-.36, -.36), so the rib also serves as the stalk.
            i.Line(i.Theme.Line, .045f, -.42f, -.44f, .2f, .2f);
        },
        ["flower"] = i =>
        {
            // 1.257 is a fifth of a full turn in radians, and the first petal points straight up.
            // Neighbours are about .29 apart with radii of .18, so they overlap.
            for (int k = 0; k < 5; k++)
                i.Ball(MathF.Sin(k * 1.257f) * .25f, MathF.Cos(k * 1.257f) * .25f, .18f, .18f, 0xFF9AB8, .04f);
            // The petals end .07 from the centre, so this ball has to be wider than that to close
            // the hole.
            i.Ball(0, 0, .13f, .13f, 0xFFD84A, .03f);
        },
        ["skull"] = i =>
        {
            i.Shape(Svg("M-.2 -.4 L-.2 -.2 C-.55 -.05 -.45 .42 0 .42 C.45 .42 .55 -.05 .2 -.2 L.2 -.4 Z"), 0xF4ECDC);
            i.Fill(Oval(-.16f, .03f, .1f, .12f), i.Theme.Line);
            i.Fill(Oval(.16f, .03f, .1f, .12f), i.Theme.Line);
            i.Line(i.Theme.Line, .035f, 0, -.4f, 0, -.25f);
        },
    };

    /// <summary>Whoever writes a sign may forget its picture; the shop opens all the same.</summary>
    public static void Draw(StreetInk i, string name)
    {
        // An unknown name is logged and leaves the sign without a picture.
        if (!All.TryGetValue(name, out var draw))
        {
            Log.Missing($"no sign in a street can show \"{name}\"");
            return;
        }
        // The ink is shared with whoever called, so its own width is put back afterwards.
        var width = i.Width;
        i.Width = .055f;
        draw(i);
        i.Width = width;
    }
}
