/*
 * Paints the small things that stand in or hang over a street, in metres, with the vector pen of a
 * StreetInk. The table maps a name to a ThingLook: a painter that is run against the ink, plus
 * fixed data on the light and fires that go with it. Painters take colours, lit state and random
 * choices from the ink they are given, so one entry serves differing themes. Things that recur,
 * such as cars, wheels, cartons and paper lanterns, have helpers that several painters call. Wires
 * are worked out from their length instead, and Wire and WireLight share one list of bulb places
 * so that lights and glow coincide.
 */
using Theatre.Streets;
using Art.Streets;
using static Art.Pen.Paths;
namespace Art.Drawings;

/// <summary>Light that a thing throws: its middle, how far it reaches, its colour if not that of the district's lamps.</summary>
public sealed record Shine(float X, float Y, float Radius, Hue? Colour = null, Motion? Motion = null);

/// <summary>A fire that burns behind a thing's picture.</summary>
public readonly record struct Fire(float X, float Y, float Size);

/// <summary>How a thing looks: a painter with the origin at the middle of its foot; its size stands in <see cref="ThingSize"/>.</summary>
public sealed record ThingLook(Action<StreetInk> Draw, Shine? Light = null, params Fire[] Fires);

/// <summary>
/// Heights grow upward from 0 at the foot, and x runs both ways from the middle. Later strokes
/// cover earlier ones, so the order of calls inside a painter is its depth: moving a line changes
/// what hides what. Lit is a switch on the ink that stays as it was last set, so a table painter
/// that turns it on turns it off again before its unlit parts or its end.
/// </summary>
public static class Things
{
    /// <summary>
    /// Read by the tomb painter, which writes one of these downward at size .21 about height .68.
    /// The frame on the stone runs from .2 to roughly 1.2, so a line much longer than four signs
    /// would leave it.
    /// </summary>
    static readonly string[] Epitaph = ["加班到死", "先走一步", "本人不在", "勿擾", "睡過頭了", "下次小心"];
    /// <summary>
    /// The entries use the indexer form, so a second entry with the same key silently replaces the
    /// first instead of throwing. The lambdas run only when a thing is drawn, but each Shine and
    /// Fire is built once with the table and can't follow the theme. With no Fire given, Fires is
    /// an empty array, not null.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, ThingLook> All = new Dictionary<string, ThingLook>
    {
        ["lamp"] = new(i =>
        {
            // A curve has no outline of its own here, so it is drawn twice: first wide in the line
            // colour, then narrower in its own. With .2 under .11, a dark edge of .045 is left on
            // either side. Both strokes must keep the same path.
            i.Curve(i.Theme.Line, .2f, "M-.4 .1 L-.4 3.6 Q-.4 4.25 .35 4.2");
            i.Curve(0x6A7088, .11f, "M-.4 .1 L-.4 3.6 Q-.4 4.25 .35 4.2");
            i.Curve(0xA4AAC0, .03f, "M-.43 .1 L-.43 3.6");
            i.Box(-.58f, 0, .36f, .42f, 0x6A7088, .06f);
            i.Shape(Svg("M.05 4.05 Q.1 4.38 .5 4.32 Q.78 4.28 .78 4.02 Z"), 0x6A7088);
            // Only the glass is drawn lit, and only in a theme whose LampPool is above 0. The
            // reset two lines on keeps the poster below from being lit as well.
            i.Lit = i.Theme.LampPool > 0;
            i.Shape(Svg("M.12 4.05 Q.4 3.84 .72 4.02 Z"), i.Theme.Glow.Light(.4f), 0, .8f);
            i.Lit = false;
            i.Box(-.66f, 1.5f, .52f, .42f, i.Chance.Pick(i.Theme.Accents).Mix(0xB0A0B0, .3f), .03f, .03f, .8f);
            i.Text("尋貓", -.4f, 1.72f, .2f, 0xFFF8EC);
        }, new(.42f, 4, 2.2f)),
        ["pole"] = new(i =>
        {
            i.Box(-.09f, 0, .18f, 6.3f, 0x8E8288, .03f, .05f);
            // Four slanted stripes with feet at .3, .6, .9 and 1.2. The right end of each lies .12
            // higher than the left, and they stop short of the post's edges at .09 so that its
            // outline stays free.
            for (var y = .3f; y < 1.5f; y += .3f)
                i.Fill(Poly(-.07f, y, .07f, y + .12f, .07f, y + .26f, -.07f, y + .14f), 0xE0B040);
            foreach (var y in new[] { 5.95f, 5.4f })
            {
                i.Box(-.85f, y, 1.7f, .11f, 0x7A6E78, .02f, .03f);
                foreach (var x in new[] { -.75f, -.35f, .35f, .75f })
                    i.Ball(x, y + .17f, .06f, .09f, 0xF0E8E0, .02f, .7f);
            }
            i.Box(.1f, 4.45f, .42f, .66f, 0x9AA0AC, .1f, .06f);
            // The arm goes on before the lamp head, which covers its end. The head hangs to the
            // left here, hence the negative x of the Shine.
            i.Curve(i.Theme.Line, .13f, "M-.05 3.9 Q-.3 4.15 -.62 4.08");
            i.Shape(Svg("M-.98 3.95 Q-.95 4.2 -.6 4.18 Q-.4 4.15 -.4 3.95 Z"), 0x7A6E78, .03f);
            i.Lit = i.Theme.LampPool > 0;
            i.Shape(Svg("M-.9 3.95 Q-.7 3.8 -.48 3.95 Z"), i.Theme.Glow.Light(.4f), 0, .8f);
            i.Lit = false;
            i.Box(-.24f, 1.62f, .48f, .4f, 0xF0E4C8, .03f, .03f, .8f);
            i.Text("尋貓", 0, 1.82f, .19f, i.Theme.Line);
        }, new(-.7f, 3.9f, 2.1f)),
        ["lantern"] = new(i =>
        {
            i.Box(-.41f, 0, .2f, 5.2f, i.Theme.Wood, .03f, .07f);
            i.Box(-.58f, 0, .54f, .36f, 0xB8AC98, .05f);
            i.Curve(i.Theme.Line, .15f, "M-.3 4 Q.1 4.4 .45 4.1");
            i.Curve(i.Theme.Wood, .08f, "M-.3 4 Q.1 4.4 .45 4.1");
            i.Shape(Poly(-.66f, 4.95f, -.3f, 5.28f, .06f, 4.95f), i.Theme.Roof, .06f);
            // The lantern's middle, .42 and 3.62, is repeated in the Shine below. The two aren't
            // linked: whoever moves one must move the other, or the light will come from beside
            // the lantern. The other lamps have the same tie between picture and Shine.
            Lampion(i, .42f, 3.62f, .34f, "福");
        }, new(.42f, 3.62f, 2, 0xFF8A4A)),
        ["leaflamp"] = new(i =>
        {
            i.Curve(i.Theme.Line, .2f, "M-.35 .1 C-.5 2.6 -.4 4.8 .3 4.85");
            i.Curve(0x6FA088, .11f, "M-.35 .1 C-.5 2.6 -.4 4.8 .3 4.85");
            i.Box(-.55f, 0, .4f, .3f, 0x6FA088, .08f);
            i.Shape(Svg("M-.15 4.85 C.1 5.25 .6 5.2 .75 4.7 C.5 4.6 .1 4.6 -.15 4.85 Z"), i.Theme.Leaf, .05f);
            i.Ball(.4f, 4.62f, .14f, .13f, 0xFFF6C8, .02f, .8f);
            i.Bush(-.42f, 1.9f, .26f, .22f, i.Theme.Leaf, 6, .8f);
        }, new(.4f, 4.6f, 2.2f, 0xFFF0B0)),
        ["torch"] = new(i =>
        {
            // A spine with ribs that holds up a bowl of claws.
            i.Box(-.34f, 0, .68f, .2f, 0x5A4450, .06f, .05f);
            foreach (var side in new[] { -1f, 1f })
                for (var k = 0; k < 3; k++)
                {
                    // Ribs climb by .36 and shrink by .05: the lowest on the right has y 1.05 and
                    // w .34, the highest y 1.77 and w .24. The sign of side mirrors them to the
                    // left.
                    float y = 1.05f + k * .36f, w = side * (.34f - k * .05f);
                    // The invariant format keeps a point in the decimals whatever the machine's
                    // culture. A decimal comma would read as a separator in path data and break
                    // the rib's shape.
                    var rib = FormattableString.Invariant($"M0 {y} Q{w * 1.5f} {y + .06f} {w} {y - .26f}");
                    i.Curve(i.Theme.Line, .15f, rib);
                    i.Curve(0xDCCAB0, .08f, rib);
                }
            // Drawn after the ribs, so the vertebrae cover the place where the ribs meet at x 0.
            // Each is .2 high on a step of .24, which leaves a gap of .04.
            for (var y = .28f; y < 2.2f; y += .24f)
                i.Box(-.13f, y, .26f, .2f, 0xD0BCA2, .08f, .05f, .8f);
            // The bowl spans 2.22 to 2.86 and the fire's foot is at 2.62. As the fire burns behind
            // the picture, the bowl hides its foot and the flame seems to rise from within.
            i.Shape(Svg("M-.5 2.86 C-.52 2.6 -.36 2.3 -.2 2.22 L.2 2.22 C.36 2.3 .52 2.6 .5 2.86 L.3 2.62 L.16 2.8 L0 2.6 L-.16 2.8 L-.3 2.62 Z"), 0x6A5060, .06f);
        }, new(0, 3, 2.4f), new Fire(0, 2.62f, .9f)),
        ["bin"] = new(i =>
        {
            i.Shape(Svg("M-.36 .9 L-.29 .04 L.29 .04 L.36 .9 Z"), 0x5F9A84, .09f);
            // The grooves stand at -.2, -.07, .06 and .19 and fan out by 1.15 toward the top, so
            // that they lean with the widening walls: the first goes from -.2 to -.23.
            for (var x = -.2f; x < .25f; x += .13f)
                i.Line(((Hue)0x5F9A84).Times(i.Theme.Shade), .03f, x, .15f, x * 1.15f, .78f);
            i.Shape(Svg("M-.42 .88 L.42 .88 L.36 1.02 Q0 1.14 -.36 1.02 Z"), 0x78B49C, .05f);
            i.Box(-.2f, .35f, .4f, .3f, 0xF0E8D8, .04f, 0, .7f);
            i.Text("餓", 0, .5f, .25f, i.Theme.Line);
        }),
        ["hydrant"] = new(i =>
        {
            i.Box(-.2f, .08f, .4f, .6f, 0xD8584A, .06f, .08f);
            i.Box(-.28f, 0, .56f, .14f, 0xB84A44, .04f);
            i.Ball(0, .7f, .24f, .2f, 0xE06A54, .06f);
            i.Box(-.26f, .6f, .52f, .1f, 0xD8584A, .04f, .03f);
            i.Box(-.08f, .86f, .16f, .12f, 0xE8B04A, .03f, .02f);
            i.Ball(0, .4f, .13f, .13f, 0xE8B04A, .03f);
        }),
        ["cone"] = new(i =>
        {
            i.Box(-.28f, 0, .56f, .1f, 0xE07038, .03f, .03f);
            i.Shape(Svg("M-.2 .1 L-.05 .8 L.05 .8 L.2 .1 Z"), 0xF08848, .06f);
            // The band's corners follow the slope of the cone, whose half width falls from .2 at
            // height .1 to .05 at .8. At .32 that gives about .153 and at .52 about .11, so the
            // band with .15 and .105 stays just inside. Its height can't change without new
            // widths.
            i.Fill(Svg("M-.15 .32 L-.105 .52 L.105 .52 L.15 .32 Z"), 0xFFF4E8);
        }),
        ["boxes"] = new(i =>
        {
            Carton(i, -.8f, 0, .8f, .7f, "易碎");
            Carton(i, .04f, 0, .72f, .56f, "別踢");
            // Stands on the other two and comes last, because its foot at .74 must cover part of
            // the left carton's lid, which reaches from .7 to .83.
            Carton(i, -.52f, .74f, .66f, .52f, "？");
        }),
        ["gas"] = new(i =>
        {
            GasTank(i, -.3f, 0xE0A038);
            GasTank(i, .3f, 0xC8C4CC);
        }),
        ["plant"] = new(i =>
        {
            for (var k = 0; k < 7; k++)
            {
                // Seven leaves turn from -48 to 48 in steps of 16 about the point .5 up. The size
                // falls with the turn, from 1 for the middle leaf to 1 - 48 / 200 = .76 for the
                // outermost. The pot is painted afterwards and hides where they spring from.
                float a = (k - 3) * 16;
                i.At(0, .5f, () => i.Shape(Svg("M0 0 C-.2 .4 -.12 .75 0 .95 C.12 .75 .2 .4 0 0 Z"), i.Theme.Leaf.Mix(0xA0CC70, k % 2 * .3f), .05f, .9f), 1 - MathF.Abs(a) / 200, a);
            }
            i.Shape(Svg("M-.3 .52 L-.22 0 L.22 0 L.3 .52 Z"), 0xC07050, .07f);
            i.Box(-.34f, .45f, .68f, .13f, 0xD08860, .03f, .03f);
        }),
        ["tree"] = new(i =>
        {
            // A theme may leave Tree null. The crown then takes the leaf colour, and the loop
            // below scatters leaves in place of blossoms.
            var crown = i.Theme.Tree ?? i.Theme.Leaf;
            i.Shape(Svg("M-.3 0 C-.12 .3 -.1 .9 -.14 1.3 C-.2 1.6 -.5 1.8 -.7 2.2 L-.42 2.3 C-.24 2 -.06 1.9 .04 1.8 C.2 1.95 .4 2 .6 2.4 L.86 2.2 C.62 1.8 .3 1.6 .2 1.3 C.12 .9 .14 .3 .36 0 Z"), 0x9A7458, .07f);
            i.Bush(.85f, 2.6f, .72f, .56f, crown.Dark(.08f), 7);
            i.Bush(-.75f, 2.55f, .78f, .6f, crown.Dark(.04f), 7);
            i.Bush(.08f, 3.15f, 1.08f, .86f, crown, 9);
            // Blossoms where the crown has a colour of its own, else a few lighter leaves.
            for (var k = 0; k < 11; k++)
            {
                // Each step turns by 2.4 radians, about 137.5 degrees, while the radius cycles
                // through .3, .54, .78 and 1.02, which spreads the eleven spots without rows. For
                // k = 5 the angle is 12 and r is .54, so the spot lands near .58, 2.75. The
                // factors 1.15 and .7 flatten the rings to the shape of the crown.
                float a = k * 2.4f, r = .3f + k % 4 * .24f, x = .06f + MathF.Cos(a) * r * 1.15f, y = 2.95f + MathF.Sin(a) * r * .7f;
                if (i.Theme.Tree == null) { i.Fill(Oval(x, y, .11f, .05f), crown.Light(.22f)); continue; }
                // Five petals, 1.257 radians or a fifth of a turn apart, lie .055 from the middle.
                // The dot after the loop covers the spot where they meet.
                for (var p = 0; p < 5; p++) i.Fill(Oval(x + MathF.Cos(p * 1.257f) * .055f, y + MathF.Sin(p * 1.257f) * .055f, .05f, .05f), 0xFFF2F4);
                i.Fill(Oval(x, y, .03f, .03f), 0xE0687C);
            }
            i.Box(-.62f, -.02f, 1.24f, .26f, i.Theme.Kerb, .05f);
        }),
        ["deadtree"] = new(i =>
        {
            // Two passes over the same branches and trunk: the first in the line colour and .09
            // wider, the second in the bark colour. Since all the dark goes down before any bark,
            // no branch draws an edge across another where they join. Only the second pass gives
            // the trunk an outline.
            foreach (var (c, e) in new (Hue, float)[] { (i.Theme.Line, .09f), (0x7A565C, 0) })
            {
                i.Curve(c, .13f + e, "M.3 2.45 C.5 2.7 .75 2.8 .85 3.3 M-.35 2.1 C-.7 2.3 -.8 2.5 -.95 3 M0 2.1 C.05 2.7 -.1 2.9 -.12 3.4");
                i.Curve(c, .07f + e, "M-.6 2.28 L-1.1 2.25 L-1.2 2.4 M.62 2.72 L1.05 2.6 L1.2 2.75 M.8 3 L.6 3.35 M-.85 2.6 L-.65 2.95 M-.05 2.75 L.2 3.1");
                i.Shape(Svg("M-.34 0 C-.1 .3 -.2 1 -.22 1.5 C-.26 1.8 -.4 1.95 -.5 2.1 L-.3 2.2 C-.15 2 0 2 .05 2.2 L.25 2.5 L.4 2.4 C.2 2.1 .16 1.7 .16 1.3 C.16 .8 .12 .3 .36 0 Z"), c, e > 0 ? 0 : .07f, e > 0 ? 1 : 0);
            }
            i.Fill(Oval(-.1f, 1.3f, .05f, .08f), i.Theme.Line);
            i.Fill(Oval(.06f, 1.28f, .05f, .08f), i.Theme.Line);
            i.Fill(Oval(-.02f, 1.05f, .06f, .09f), i.Theme.Line);
        }),
        ["bench"] = new(i =>
        {
            foreach (var x in new[] { -.75f, .75f })
                i.Box(x - .07f, 0, .14f, .95f, 0x6A7088, .03f, .03f);
            for (var k = 0; k < 3; k++)
                i.Box(-.95f, .4f + k * .19f, 1.9f, .14f, i.Theme.Wood.Light(.1f * k), .05f, .04f);
        }),
        ["jar"] = new(i =>
        {
            // Places a jar with its foot at x on the ground and scales it by s from there, so the
            // smaller one at .72 still stands on 0. Inside the lambda all measures are those of
            // the full-size jar.
            void J(float x, float s, string c) => i.At(x, 0, () =>
            {
                i.Shape(Svg("M-.2 0 C-.5 .3 -.45 .75 -.2 .85 L.2 .85 C.45 .75 .5 .3 .2 0 Z"), 0x9A6048, .1f);
                i.Box(-.24f, .8f, .48f, .14f, 0xD04838, .06f, .03f);
                i.Box(-.2f, .28f, .4f, .4f, 0xD04838, 0, 0, .7f);
                i.Text(c, 0, .48f, .3f, 0xFFE4A8, serif: true);
            }, s);
            J(-.28f, 1, "酒");
            J(.38f, .72f, "醋");
        }),
        ["lion"] = new(i =>
        {
            Hue s = 0xB8B4AC;
            // Sits like a dog, has curls like an aunt, and keeps his paw on the ball.
            i.Box(-.72f, 0, 1.44f, .2f, s.Dark(.12f), .04f, .04f);
            i.Box(-.6f, .18f, 1.2f, .3f, 0xB4574A, .03f, .05f);
            // From here the lion is built from back to front: tail, body, haunch, ball, foreleg,
            // mane, ear, head. The foreleg must follow the ball so that the paw rests on it, and
            // the head must follow mane and ear so that it covers their inner ends.
            i.Bush(-.6f, 1, .2f, .3f, s.Dark(.1f), 6, .8f);
            i.Shape(Svg("M-.52 .48 C-.66 .9 -.4 1.3 0 1.34 L.3 1.2 L.3 .48 Z"), s, .08f);
            i.Shape(Svg("M-.5 .48 C-.56 .86 -.12 .88 -.1 .48 Z"), s.Light(.06f), .04f, .8f);
            i.Ball(.46f, .64f, .17f, .17f, 0xD8A848, .04f);
            i.Shape(Svg("M.06 1.1 L.08 .48 L.34 .48 L.32 .66 L.52 .78 L.5 .92 L.3 .9 L.32 1.1 Z"), s.Light(.08f), .04f, .8f);
            i.Bush(-.04f, 1.52f, .5f, .46f, s.Dark(.14f), 9, .8f);
            i.Shape(Svg("M-.16 1.84 L-.1 2.02 L.06 1.9 Z"), s, .02f, .8f);
            i.Shape(Svg("M-.2 1.6 C-.2 1.9 .3 1.94 .36 1.68 C.56 1.68 .62 1.5 .56 1.4 L.52 1.22 C.3 1.06 -.04 1.1 -.14 1.3 Z"), s.Light(.16f), .06f, .9f);
            i.Fill(Svg("M.08 1.32 L.52 1.36 L.48 1.24 C.34 1.14 .16 1.18 .08 1.32 Z"), 0x8A3A3A);
            i.Fill(Poly(.4f, 1.36f, .49f, 1.36f, .45f, 1.27f, .16f, 1.33f, .24f, 1.34f, .2f, 1.25f), 0xFFF4E0);
            i.Ball(.54f, 1.56f, .07f, .06f, s.Dark(.3f), 0, .7f);
            i.Fill(Oval(.22f, 1.64f, .09f, .1f), 0xFFF8EC);
            // The pupil sits .03 right of the white's middle, which turns the gaze the way the
            // muzzle points.
            i.Fill(Oval(.25f, 1.63f, .045f, .055f), i.Theme.Line);
            i.Curve(i.Theme.Line, .06f, "M.08 1.76 Q.2 1.86 .36 1.74");
        }),
        ["tomb"] = new(i =>
        {
            // Frame, epitaph and crack are drawn inside At so that they tilt with the stone. The
            // two tufts stay outside and keep the ground level. The tilt is picked before the
            // epitaph, since arguments are evaluated before At can run the lambda.
            i.At(0, 0, () =>
            {
                i.Shape(Svg("M-.42 0 L-.42 .95 C-.4 1.5 .4 1.5 .42 .95 L.42 0 Z"), 0x9A8C98, .11f);
                i.Stroke(Svg("M-.3 .2 L-.3 .92 C-.28 1.3 .28 1.3 .3 .92 L.3 .2"), 0x786A78, .03f);
                i.Text(i.Chance.Pick(Epitaph), 0, .68f, .21f, 0x3A2838, down: true, serif: true);
                i.Curve(i.Theme.Line, .035f, "M.42 .8 L.25 .7 L.3 .55");
            }, 1, i.Chance.Between(-5, 5));
            i.Bush(-.4f, .04f, .2f, .13f, 0x6A4A48, 5, .7f);
            i.Bush(.42f, .03f, .16f, .1f, 0x6A4A48, 5, .7f);
        }),
        ["skulls"] = new(i => { foreach (var (x, y, s) in new[] { (-.3f, .24f, .5f), (.3f, .22f, .46f), (0, .58f, .48f) }) i.At(x, y, () => i.Sign("skull"), s * 1.15f, x * 30); }),
        ["cauldron"] = new(i =>
        {
            // The brew is lit in every theme, unlike the lamps, which ask the theme first. It is
            // painted before the pot, whose dipping rim then cuts off its lower half. The two
            // fires stand at 0, under the belly.
            i.Lit = true;
            i.Ball(0, 1.06f, .66f, .16f, 0x7CD88A, .03f);
            i.Bush(-.1f, 1.14f, .3f, .12f, 0x9AE8A0, 6, .6f);
            i.Lit = false;
            i.Shape(Svg("M-.72 1.05 C-.95 .5 -.5 .16 0 .16 C.5 .16 .95 .5 .72 1.05 Q0 .82 -.72 1.05 Z"), 0x4A3C4C, .1f);
            i.Text("湯", 0, .55f, .36f, 0xC8A890, serif: true);
            i.Line(0xC8A47C, .08f, .2f, 1.1f, .55f, 1.8f);
        }, new(0, 1.1f, 1.3f, 0x6AE08A), new(-.34f, 0, .5f), new(.3f, 0, .6f)),
        ["vending"] = new(i =>
        {
            i.Box(-.52f, .05f, 1.04f, 1.95f, 0x4E8CB8, .07f, .09f);
            i.Lit = i.Theme.Neon > 0;
            i.Box(-.42f, .82f, .84f, 1, i.Theme.Neon > 0 ? 0x9ADCEB : 0xCFE4EA, .04f, 0, .8f);
            for (var r = 0; r < 2; r++)
                for (var k = 0; k < 4; k++)
                    i.Box(-.37f + k * .2f, .92f + r * .44f, .13f, .28f, i.Theme.Accents[(k + r) % i.Theme.Accents.Length], .04f, .02f, .6f);
            i.Lit = false;
            i.Box(-.3f, .2f, .6f, .26f, 0x2E4860, .04f, 0, .8f);
            i.Text("吞錢機", 0, .64f, .2f, 0xFFF4DC);
        }, new(0, 1.3f, 1.1f)),
        ["scooter"] = new(i =>
        {
            Hue c = i.Chance.Pick(i.Theme.Accents).Mix(0xB8A8B0, .25f);
            foreach (var x in new[] { -.62f, .66f })
                Wheel(i, x, .25f, .25f);
            i.Shape(Svg("M-.95 .5 C-.9 .85 -.5 .9 -.1 .78 L.05 .42 L.42 .42 L.55 1.1 L.72 1.08 C.75 .8 .85 .6 .98 .5 C.8 .62 .5 .5 .42 .26 L-.3 .26 C-.3 .6 -.8 .62 -.95 .5 Z"), c, .06f);
            i.Box(-.85f, .82f, .8f, .14f, 0x4A3848, .07f, .03f);
            i.Line(i.Theme.Line, .08f, .62f, 1.05f, .56f, 1.3f, .4f, 1.34f);
            i.Ball(.72f, .98f, .08f, .08f, 0xFFF0B0, 0, .8f);
            i.Ball(.66f, 1.4f, .1f, .07f, 0xC8D0DC, .02f, .7f);
            i.Ball(-.45f, 1.1f, .22f, .19f, 0xF0E4D0, .05f, .9f);
        }),
        ["bike"] = new(i =>
        {
            foreach (var x in new[] { -.6f, .6f })
            {
                i.Stroke(Oval(x, .38f, .35f, .35f), i.Theme.Line, .1f);
                i.Stroke(Oval(x, .38f, .35f, .35f), 0xC8CCC0, .025f);
            }
            var c = i.Theme.Accents[0];
            // Frame and fork as one path, kept in a constant because the dark stroke and the
            // coloured one must run along the same lines.
            const string f = "M-.6 .38 L-.25 .85 L.4 .88 L0 .38 Z M-.25 .85 L0 .38 M.6 .38 L.36 1.1";
            i.Curve(i.Theme.Line, .12f, f);
            i.Curve(c, .065f, f);
            i.Box(-.42f, .92f, .34f, .1f, 0x6A4A38, .05f, 0, .8f);
            i.Curve(i.Theme.Line, .06f, "M.36 1.1 L.2 1.2");
            i.Box(.42f, .72f, .42f, .3f, 0xC89A64, .04f, .04f);
            i.Bush(.63f, 1.08f, .24f, .14f, i.Theme.Leaf, 6, .8f);
        }),
        ["car"] = new(i => Car(i, i.Chance.Pick(i.Theme.Accents).Mix(0xC0A8A8, .25f), false)),
        ["taxi"] = new(i =>
        {
            // The roof sign goes on before the car. Its foot at 1.62 is then hidden by the roof,
            // which reaches 1.65.
            i.Box(-.32f, 1.62f, .64f, .24f, 0xFFF0C8, .05f, .03f);
            i.Text("迷路", 0, 1.74f, .17f, i.Theme.Line);
            Car(i, 0xE8B440, false);
        }),
        ["policecar"] = new(i =>
        {
            i.Lit = true;
            // Both lamps start at 1.6, a little below the roof line, and the car drawn afterwards
            // covers their feet. They share one Shine, set midway between them at x 0.
            i.Box(-.42f, 1.6f, .4f, .22f, 0xE8485A, .08f, .04f);
            i.Box(.02f, 1.6f, .4f, .22f, 0x4A8AF0, .08f, .04f);
            i.Lit = false;
            Car(i, 0xE8E6EE, true);
        }, new(0, 1.7f, 1.4f, 0xFF5A7A, new(Movement.Blink, 1.6f, 0))),
        ["wreck"] = new(i =>
        {
            Car(i, 0x8A6A64, false);
            i.Curve(i.Theme.Line, .05f, "M-.2 1.5 L0 1.3 L-.1 1.2 L.15 1.05");
        }, null, new Fire(1.2f, .9f, .7f)),
        ["barrier"] = new(i =>
        {
            foreach (var x in new[] { -1.2f, 1.2f })
            {
                i.Line(i.Theme.Line, .17f, x - .22f, .03f, x, 1.1f, x + .22f, .03f);
                i.Line(0x8A90A8, .09f, x - .22f, .03f, x, 1.1f, x + .22f, .03f);
            }
            foreach (var y in new[] { .82f, .36f })
            {
                // Each board is laid down without an outline, striped inside its own shape and
                // outlined last. Outlining it earlier would let the stripes paint over the edge.
                var b = Rect(-1.5f, y, 3, .34f, .05f);
                i.Shape(b, 0xF4EEE4, 0);
                i.In(b, () =>
                {
                    // Starts at -1.7, left of the board's edge at -1.5, because the stripes lean
                    // right by .2 and would otherwise leave a bare corner. The last, at 1.3, runs
                    // past 1.5, and In cuts off what sticks out.
                    for (var x = -1.7f; x < 1.6f; x += .5f)
                        i.Fill(Poly(x, y, x + .25f, y, x + .45f, y + .34f, x + .2f, y + .34f), y > .5f ? 0x4F74B8 : 0xD8584A);
                });
                i.Outline(b);
            }
            i.Box(-.75f, .74f, 1.5f, .5f, 0x38508C, .06f, .05f);
            i.Text("警察收費站", 0, .99f, .27f, 0xFFF4DC, maxWidth: 1.35f);
            i.Lit = true;
            foreach (var x in new[] { -1.2f, 1.2f })
                i.Ball(x, 1.28f, .12f, .13f, x < 0 ? 0xFF4A5A : 0x4AA0FF, .04f);
            i.Lit = false;
        }, new(1.2f, 1.28f, .9f, 0x5AA0FF, new(Movement.Blink, 1.6f, .5f))),
        ["stall"] = new(i =>
        {
            // Picked once and kept, so that the front panel and the even strips of the awning
            // match. A second Pick could give another colour.
            var c = i.Chance.Pick(i.Theme.Accents).Mix(0xC06A5A, .2f);
            foreach (var x in new[] { -1.25f, 1.25f })
                i.Box(x - .05f, .4f, .1f, 1.75f, 0xB08A6A, 0, .03f);
            i.Fill(Rect(-1.2f, 1.2f, 2.4f, .8f), i.Theme.Line.Mix(i.Theme.Wood, .35f).Fade(.55f));
            i.Line(i.Theme.Line, .03f, -.5f, 2, -.5f, 1.8f);
            i.Ball(-.5f, 1.72f, .12f, .13f, 0xFFE8A0, .02f, .8f);
            i.Box(.2f, 1.2f, .7f, .26f, 0xB0B4C4, .05f, .05f);
            i.Bush(.55f, 1.56f, .34f, .13f, ((Hue)0xFFF0E0).Fade(.9f), 6, .6f);
            for (float x = -1; x < 0; x += .22f)
                i.Ball(x, 1.3f, .11f, .13f, 0xE0A050, .03f, .7f);
            // The wheels reach .54 and the counter begins at .42. Drawn first, they show only
            // below it.
            foreach (var x in new[] { -.9f, .9f })
                Wheel(i, x, .27f, .27f);
            i.Box(-1.35f, .42f, 2.7f, .82f, i.Theme.Wood.Light(.15f), .04f, .08f);
            i.Box(-1.1f, .52f, 2.2f, .56f, c, .05f, .04f, .8f);
            i.Text(i.Chance.Pick<string>(["臭豆腐", "烤香腸", "不好吃", "蚵仔煎"]), 0, .8f, .44f, 0xFFF4DC, null, 2, bounce: 1);
            var n = 6;
            // Six strips of .5 span -1.5 to 1.5, so n, the step and the start belong together.
            // Each is narrower at the top and bulges at its foot.
            for (var k = 0; k < n; k++)
                i.Shape(Svg("M0 0 Q.25 -.26 .5 0 L.42 .55 L.08 .55 Z").Moved(-1.5f + k * .5f, 1.98f), k % 2 == 0 ? c : 0xF6EADA, .03f, .9f);
        }, new(-.5f, 1.72f, 1.4f)),
        ["lampion"] = new(i => Lampion(i, 0, .62f, .42f, i.Chance.Pick<string>(["福", "春", "餓", "囧"]))),

        ["metro"] = new(i =>
        {
            Hue steel = 0x8FA0B8, blue = 0x2F74B8;
            i.Fill(Rect(-1.45f, .06f, 2.9f, 1.9f), ((Hue)0x2A2A48).Mix(i.Theme.Glass, .2f));
            // The steps go down into the dark: each is .2 lower, .16 further in on both sides and
            // .08 darker. Step 0 starts at -1.3 and is 2.6 wide; step 3 starts at -.82 at height
            // .42 and is 1.64 wide. Taking .32 off the width for each .16 of shift keeps them
            // centred.
            for (var step = 0; step < 5; step++) i.Fill(Rect(-1.3f + step * .16f, 1.02f - step * .2f, 2.6f - step * .32f, .09f), steel.Dark(.1f + step * .08f));
            i.Line(0xF0C040, .07f, -1.3f, 1.6f, -.2f, .5f);
            i.Line(0xF0C040, .07f, 1.3f, 1.6f, .2f, .5f);
            foreach (var x in new[] { -1.55f, 1.4f }) i.Box(x, 0, .15f, 2.2f, steel, .02f, .04f);
            i.Box(-1.62f, 0, 3.24f, .34f, steel.Dark(.12f), .03f, .05f);
            i.Shape(Svg("M-1.78 2.1 Q0 2.5 1.78 2.1 L1.78 2.28 Q0 2.74 -1.78 2.28 Z"), i.Theme.Glass.Light(.25f), .05f);
            i.Lit = i.Theme.Neon > 0;
            i.Box(-1.2f, 1.62f, 2.4f, .46f, blue, .05f, .05f);
            i.Text("捷運 月底站", 0, 1.86f, .3f, 0xFFF8E8, maxWidth: 2.2f);
            i.Ball(0, 2.86f, .36f, .36f, 0xFFF8E8, .04f);
            i.Stroke(Oval(0, 2.86f, .25f, .25f), blue, .07f);
            i.Text("走", 0, 2.86f, .27f, blue);
            i.Lit = false;
        }, new(0, 2.3f, 2, 0x9AC8FF)),
        ["dustcart"] = new(i =>
        {
            Hue yellow = 0xF0C030;
            i.Fill(Rect(-2.3f, .28f, 4.6f, .3f), i.Theme.Line);
            i.Shape(Svg("M-2.45 .5 L-2.5 1.6 C-2.4 2.4 -2.1 2.62 -1.7 2.64 L1 2.64 L1 .5 Z"), yellow, .12f);
            // The band's left end leans with the rear wall and stops about .02 inside it, so the
            // body's outline stays whole.
            i.Fill(Poly(-2.44f, .74f, 1, .74f, 1, .98f, -2.46f, .98f), 0x3A8A5A);
            i.Shape(Svg("M-2.5 .62 L-2.34 .62 L-2.2 1.9 L-2.42 2 Z"), 0x5A5468, .03f, .8f);                            // the hungry end
            i.Shape(Svg("M1.06 .5 L1.06 2.24 L1.9 2.24 C2.2 2.2 2.36 1.6 2.44 1.26 L2.46 .5 Z"), yellow.Light(.12f), .1f);
            i.Shape(Svg("M1.34 1.3 L1.34 2 L1.86 2 C2.02 1.96 2.14 1.6 2.2 1.3 Z"), 0x8AB4CC, 0, .8f);
            i.Ball(2.36f, .86f, .1f, .12f, 0xFFF4C0, .02f, .8f);
            i.Text("垃圾不落地", -.66f, 1.66f, .5f, 0x2A6A48, maxWidth: 2.8f);
            i.Text("你也不要", -.66f, 1.2f, .26f, 0x7A5A20);
            i.Box(1.46f, 2.2f, .12f, .24f, 0x5A5468, .01f, .02f);
            i.Shape(Svg("M1.22 2.38 L1.5 2.4 C1.7 2.4 1.84 2.32 1.94 2.2 L1.94 2.84 C1.84 2.72 1.7 2.64 1.5 2.64 L1.22 2.66 Z"), 0xC8CCD8, .04f, .8f);
            i.Ball(1.94f, 2.52f, .1f, .33f, 0x5A5468, .02f, .8f);                                                           // it plays music
            foreach (var x in new[] { -1.6f, -.78f, 1.72f }) Wheel(i, x, .4f, .4f);
        }, new(1.5f, 2.6f, .9f, 0xFFB040, new(Movement.Blink, 1.2f, 0))),
        ["slide"] = new(i =>
        {
            Hue red = 0xE0584A, blue = 0x4A86C0;
            foreach (var x in new[] { -1.5f, -.78f }) i.Box(x, 0, .13f, 2.1f, blue, .03f, .04f);
            // Four rungs at .3, .62, .94 and 1.26, all below the platform at 1.36.
            for (var y = .3f; y < 1.4f; y += .32f) i.Box(-1.42f, y, .7f, .09f, blue.Light(.2f), .03f, 0, .8f);
            i.Shape(Svg("M-.86 1.56 C-.3 1.5 .1 .4 .9 .26 L1.62 .24 L1.62 .08 L.8 .06 C-.1 .1 -.4 1.24 -.86 1.3 Z"), 0xF0C23A, .05f);
            i.Curve(i.Theme.Line, .15f, "M-.8 1.78 C-.2 1.7 .2 .62 .96 .5 L1.6 .48");
            i.Curve(red, .08f, "M-.8 1.78 C-.2 1.7 .2 .62 .96 .5 L1.6 .48");
            i.Box(-1.56f, 1.36f, .92f, .14f, red, .03f, .03f);
            i.Shape(Poly(-1.74f, 2.04f, -1.14f, 2.52f, -.54f, 2.04f), red, .07f);
            i.Box(.5f, .66f, .78f, .4f, 0xFFF4DC, .04f, .03f, .8f);
            i.Text("限成人", .89f, .86f, .2f, i.Theme.Line);
        }),
        ["recycling"] = new(i =>
        {
            // The element type is spelled out so that the numbers become Hue. An inferred tuple
            // would hold plain ints, and colour.Light below wouldn't compile.
            foreach (var (x, colour, name) in new (float, Hue, string)[] { (-.95f, 0x4A8AC0, "玻璃"), (0, 0x5AA060, "紙類"), (.95f, 0x8A5AA8, "殭屍") })
            {
                i.Shape(Svg("M-.4 1.02 L-.34 .04 L.34 .04 L.4 1.02 Z").Moved(x, 0), colour, .08f);
                i.Box(x - .45f, 1, .9f, .17f, colour.Light(.18f), .06f, .04f);
                i.Fill(Rect(x - .2f, 1.05f, .4f, .06f, .03f), i.Theme.Line);
                i.Text(name, x, .56f, .28f, 0xFFF8E8);
            }
            i.Curve(i.Theme.Line, .17f, "M1 1.14 L1.04 1.3 M1.1 1.2 L1.2 1.32");                                    // somebody has been sorted
            i.Curve(0x9AC07A, .1f, "M1 1.14 L1.04 1.3 M1.1 1.2 L1.2 1.32");
        }),
        ["luggage"] = new(i =>
        {
            Hue brass = 0xE8B84A;
            i.Curve(i.Theme.Line, .17f, "M-.74 .3 L-.74 1.5 C-.7 2.1 .7 2.1 .74 1.5 L.74 .3");
            i.Curve(brass, .09f, "M-.74 .3 L-.74 1.5 C-.7 2.1 .7 2.1 .74 1.5 L.74 .3");
            i.Box(-.62f, .36f, .74f, .58f, 0x9A4A5A, .07f, .06f);
            i.Box(.1f, .36f, .5f, .8f, 0x4A7A98, .07f, .06f);
            // This case rests on the first one, whose top is at .36 + .58 = .94. A change to that
            // height must be made here too.
            i.Box(-.5f, .94f, .52f, .36f, 0xC8945E, .06f, .05f);
            i.Text("別開", -.25f, .64f, .24f, 0xFFF0D0);
            i.Text("活的", .35f, .78f, .2f, 0xFFF0D0);
            i.Box(-.84f, .22f, 1.68f, .15f, 0xB03A3A, .04f, .03f);
            foreach (var x in new[] { -.62f, .62f }) i.Ball(x, .12f, .12f, .12f, 0x4A4050, .03f);
        }),
        ["speaker"] = new(i =>
        {
            i.Box(-.95f, 0, 1.9f, 1.5f, 0x4A4468, .06f, .1f);
            i.Box(-.72f, 1.5f, 1.44f, .9f, 0x5A5078, .06f, .08f);
            foreach (var (x, y, r) in new[] { (-.46f, .72f, .38f), (.46f, .72f, .38f), (-.34f, 1.94f, .24f), (.34f, 1.94f, .24f) })
            {
                // Three discs in one another, at 1, .7 and .28 of the radius: for .38 that is .38,
                // .27 and .11. The largest has to come first.
                i.Ball(x, y, r, r, 0x8A84A8, .04f);
                i.Ball(x, y, r * .7f, r * .7f, 0x2E2A48, .03f, .7f);
                i.Ball(x, y, r * .28f, r * .28f, 0xB0A8D0, .02f, .6f);
            }
            i.Lit = i.Theme.Neon > 0;
            i.Box(-.62f, 1.22f, 1.24f, .2f, 0xF04A90, .05f, 0, .8f);
            i.Text("小聲模式", 0, 1.32f, .17f, 0xFFF4DC);
            i.Lit = false;
        }, new(0, 1.3f, 1.5f, 0xFF5AA8, new(Movement.Pulse, 2, 0))),
        ["meter"] = new(i =>
        {
            i.Box(-.07f, 0, .14f, .8f, 0x7A8098, .02f, .03f);
            i.Shape(Svg("M-.3 .74 L-.3 1.3 C-.28 1.68 .28 1.68 .3 1.3 L.3 .74 Z"), 0x4A86A8, .07f);
            i.Fill(Rect(-.19f, 1.14f, .38f, .24f, .05f), 0xE8F0D0);
            i.Text("0分", 0, 1.26f, .17f, 0xC83A3A);
            i.Text("餓", 0, .93f, .2f, 0xFFF4DC);
        }),
        ["taxistand"] = new(i =>
        {
            i.Box(-.07f, 0, .14f, 2, 0x8A90A8, .02f, .03f);
            i.Box(-.3f, 0, .6f, .14f, 0x6A7088, .04f, .03f);
            i.Lit = i.Theme.Neon > 0;
            i.Box(-.55f, 1.66f, 1.1f, 1.1f, 0xF0BC38, .12f, .07f);
            i.Text("計程車", 0, 2.46f, .3f, i.Theme.Line);
            i.Text("招呼站", 0, 2.14f, .3f, i.Theme.Line);
            i.Text("司機在吃麵", 0, 1.84f, .16f, 0x8A4A20);
            i.Lit = false;
        }, new(0, 2.2f, 1.2f)),
        ["ice"] = new(i =>
        {
            i.Shape(Svg("M-.42 .95 L-.22 .1 L.22 .1 L.42 .95 Z"), 0x5AB0C8, .07f);
            i.Box(-.34f, 0, .68f, .13f, 0x3A8AA8, .04f, .03f);
            i.Text("冰", 0, .54f, .4f, 0xFFF8F0);
            // The ice comes after the cup and reaches down to about .82, so it hangs over the rim
            // at .95. Syrup and fruit follow, each on top of what was laid before.
            i.Bush(0, 1.26f, .56f, .44f, 0xF4FAFF, 8);
            i.Bush(0, 1.62f, .36f, .3f, 0xF4FAFF, 7);
            i.Shape(Svg("M-.36 1.66 C-.3 2.1 .3 2.1 .36 1.66 C.3 1.5 .2 1.74 .1 1.54 C0 1.4 -.08 1.7 -.18 1.58 C-.26 1.5 -.3 1.6 -.36 1.66 Z"), 0xE8506A, .05f, .8f);
            i.Ball(.03f, 2.05f, .12f, .12f, 0xF8C840, .03f);
        }),
        ["flag"] = new(i =>
        {
            Hue cloth = i.Chance.Pick(i.Theme.Accents);
            i.Line(i.Theme.Line, .11f, -.32f, .05f, -.32f, 2.8f);
            i.Line(0xD0D4E0, .05f, -.32f, .05f, -.32f, 2.8f);
            i.Box(-.5f, 0, .4f, .12f, 0x6A7088, .04f, .03f);
            i.Lit = i.Theme.Neon > 0;
            // A lit cloth is darkened by .3, an unlit one keeps the picked accent. The writing
            // stays within the lit stretch, so Lit is reset only after it.
            i.Shape(Svg("M-.3 .62 L.3 .7 C.46 1.4 .44 2.2 .16 2.7 C0 2.92 -.2 2.92 -.3 2.8 Z"), i.Theme.Neon > 0 ? cloth.Dark(.3f) : cloth, .06f);
            i.Text(i.Chance.Pick<string>(["最後一天", "明天再來", "真的便宜"]), .03f, 1.66f, .38f, 0xFFF8E8, down: true);
            i.Lit = false;
        }),
    };

    /// <summary>
    /// Rope and bulbs must use the same sag, or the lights would leave the wire. The plain wires in
    /// the default case have sags of their own.
    /// </summary>
    const float Garland = .8f;                                      // metres by which a wire with lights sags
    /// <summary>
    /// BulbLight colours both the bulb and its glow, LampionLight only the glow on wires. The
    /// lantern entry in the table writes the latter's value out again for its Shine, so the two
    /// need changing together.
    /// </summary>
    static readonly Hue BulbLight = 0xFFF0B0, LampionLight = 0xFF8A4A;

    /// <summary>What hangs between two street lamps: hung at 0, sagging by up to 1.</summary>
    public static void Wire(StreetInk i, float len)
    {
        // Draws one rope as a line through points on the sag curve, y being the height of its
        // ends.
        void Rope(float y, float sag, float w, Hue c)
        {
            var p = new List<float>();
            // Twenty-four even steps give 25 points: for a len of 12, every .5 from 0 to 12. The
            // slack of .01 keeps the last point, at the far lamp, when rounding has pushed x
            // slightly past len. len must be above 0, since the step is a share of it.
            for (float x = 0; x <= len + .01f; x += len / 24)
            {
                p.Add(x);
                p.Add(y + Sag(x, len, sag));
            }
            i.Line(c, w, [.. p]);
        }
        switch (i.Theme.Wires)
        {
            case "lanterns":
                Rope(0, Garland, .05f, i.Theme.Line);
                // The string of a lantern rises 1.3 * .19 = .247 above its middle. With Bulbs' .18
                // and the .08 taken off here, its top ends .013 below the rope's middle, inside
                // the rope's thickness, so the lantern looks tied on.
                foreach (var (x, y) in Bulbs(len)) Lampion(i, x, y - .08f, .19f, "");
                break;
            case "leaves":
                Rope(0, Garland, .06f, i.Theme.Leaf.Dark(.2f));
                for (var x = .3f; x < len; x += .42f) i.Ball(x, Sag(x, len, Garland) - .02f, .12f, .08f, i.Theme.Leaf, .03f, .6f);
                foreach (var (x, y) in Bulbs(len)) i.Ball(x, y, .09f, .11f, BulbLight, .02f, .7f);
                break;
            default:
                Rope(0, .55f, .035f, i.Theme.Line);
                Rope(-.05f, .8f, .03f, i.Theme.Line);
                Rope(-.5f, .42f, .045f, i.Theme.Line);
                break;
        }
    }

    /// <summary>What shines of it in the dark.</summary>
    public static void WireLight(StreetInk i, float len)
    {
        i.Lit = true;
        // The .08 is the same drop that Wire gives its lanterns, and the sizes come close to the
        // drawn lights. Any value of Wires other than "lanterns" gets bulb glows, so whether plain
        // wires are to shine is up to the caller.
        var (colour, size, below) = i.Theme.Wires == "lanterns" ? (LampionLight, .17f, .08f) : (BulbLight, .1f, 0f);
        foreach (var (x, y) in Bulbs(len))
        {
            // The wide, faint halo goes first, at twice the size and soft by the full size, then a
            // stronger core with a blur of only a fifth.
            i.Soft(Oval(x, y - below, size * 2, size * 2), colour.Fade(.45f), size);
            i.Soft(Oval(x, y - below, size, size), colour.Fade(.7f), size * .2f);
        }
    }

    /// <summary>
    /// A parabola that is 0 at both ends and -sag in the middle. With len 8 and sag .8, x = 2 gives
    /// -.8 * 4 * .25 * .75 = -.6, and x = 4 gives -.8.
    /// </summary>
    static float Sag(float x, float len, float sag) => -sag * 4 * (x / len) * (1 - x / len);

    /// <summary>
    /// Yields bulb places from left to right, .18 below the garland. The first is at .7 and none
    /// comes within .5 of the far end: a len of 6 gives .7, 1.96, 3.22 and 4.48, while a len of 1
    /// gives none. Wire and WireLight both walk this list, so a change here moves lights and glow
    /// alike.
    /// </summary>
    static IEnumerable<(float X, float Y)> Bulbs(float len)
    {
        for (var x = .7f; x < len - .5f; x += 1.26f) yield return (x, Sag(x, len, Garland) - .18f);
    }

    /// <summary>
    /// Draws a paper lantern about its middle, with all lengths but the line widths as shares of r.
    /// It reaches from 1.3 r above to 1.5 r below: in the "lampion" entry, .62 - 1.5 * .42 = -.01,
    /// so the tassel just touches the ground. An empty s leaves out the sign.
    /// </summary>
    static void Lampion(StreetInk i, float x, float y, float r, string s)
    {
        Hue red = 0xD84A36;
        i.Line(i.Theme.Line, .04f, x, y + r * 1.3f, x, y - r * 1.5f);
        i.Line(0xE0A848, .07f, x, y - r * .95f, x, y - r * 1.4f);
        i.Lit = i.Theme.LampPool > 0;
        i.Ball(x, y, r, r * .86f, red, .07f);
        i.Stroke(Oval(x, y, r * .5f, r * .84f), red.Dark(.14f), .025f);
        if (s != "")
            i.Text(s, x, y, r * .95f, 0xFFE0A0, serif: true);
        // Lit ends up off whatever it was on entry, so a caller that wants it on must set it again
        // afterwards.
        i.Lit = false;
        // The two caps come last and cover the poles of the ball, where the string enters and the
        // tassel leaves.
        i.Box(x - r * .4f, y + r * .74f, r * .8f, r * .2f, 0xE0A848, .03f, .02f, .8f);
        i.Box(x - r * .4f, y - r * .96f, r * .8f, r * .2f, 0xE0A848, .03f, .02f, .8f);
    }

    /// <summary>One moment of a fire, <paramref name="turn"/> from 0 to 1. It stands on 0 and is one high.</summary>
    public static void Flame(StreetInk i, float turn)
    {
        // Everything that moves hangs on this sine and cosine, so turn 1 looks like turn 0 and the
        // loop has no jump.
        var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
        // At turn 0 lean is 0, tip 1.05 and side .47; at .25 they are .12, .95 and .55; at .5 they
        // are 0, .85 and .63. The side tongues thus rise while the main tip sinks, which keeps the
        // fire from merely growing and shrinking.
        float lean = sin * .12f, tip = .95f + cos * .1f, side = .55f - cos * .08f;
        i.Lit = true;
        i.Sticker(Svg($"M-.35 .05 C-.5 {side - .1f} -.15 {side} {-.12f + lean} {tip} C.05 .8 .05 .65 .08 .6 C.2 .75 .2 .8 {.22f + lean} {.9f - cos * .1f} C.5 .5 .5 .2 .3 .04 C.1 -.08 -.2 -.08 -.35 .05 Z"), 0xF0602A, .035f, 0);
        i.Fill(Svg($"M-.2 .05 C-.28 .3 -.05 .4 {-.02f + lean * .6f} {.62f + sin * .06f} C.2 .4 .3 .2 .18 .05 C.05 -.02 -.1 -.02 -.2 .05 Z"), 0xFFC84A);
        i.Lit = false;
    }

    static void Carton(StreetInk i, float x, float y, float w, float h, string s)
    {
        // The lid is drawn first, a slanted strip .13 high, and the front then covers the joint.
        // The tape takes the top .2 of the front, so the writing sits lower, at .4 of the height.
        i.Shape(Poly(x, y + h, x + .1f, y + h + .13f, x + w - .08f, y + h + .13f, x + w, y + h), 0xE0B484, 0);
        i.Box(x, y, w, h, 0xC8945E, .02f, .07f);
        i.Fill(Rect(x + w * .42f, y + h - .2f, w * .16f, .2f), 0xE8CFA0);
        i.Text(s, x + w / 2, y + h * .4f, h * .34f, 0x7A4A34, bounce: 1);
    }

    static void GasTank(StreetInk i, float x, Hue c)
    {
        i.Box(x - .1f, .95f, .2f, .16f, 0x8A8A98, .03f);
        // The handle is a closed frame from .92 to 1.19. The body painted over it reaches .98 and
        // hides the lower bar, which leaves a bow.
        i.Stroke(Rect(x - .18f, .92f, .36f, .27f, .07f), i.Theme.Line, .09f);
        i.Stroke(Rect(x - .18f, .92f, .36f, .27f, .07f), c.Dark(.15f), .04f);
        i.Box(x - .27f, .03f, .54f, .95f, c, .2f, .09f);
        i.Text("瓦斯", x, .55f, .2f, 0x7A2A2A, down: true);
    }

    /// <summary>
    /// Centres the wheel on x, y. To stand on the ground y must equal r, as all callers here pass
    /// it.
    /// </summary>
    static void Wheel(StreetInk i, float x, float y, float r)
    {
        i.Ball(x, y, r, r, 0x463A48, .04f);
        i.Ball(x, y, r * .5f, r * .5f, 0xC4C4D0, .03f, .8f);
    }

    /// <summary>
    /// Draws the whole car with its wheels on 0 and its middle at x 0. Callers add their own parts:
    /// those drawn before it tuck in behind the roof, those drawn after it, like the crack of the
    /// wreck, lie on top.
    /// </summary>
    public static void Car(StreetInk i, Hue c, bool police)
    {
        i.Fill(Rect(-1.2f, .2f, 2.4f, .3f, .08f), i.Theme.Line);
        var body = Svg("M-1.95 .38 C-2.05 .85 -1.98 1 -1.55 1.05 L-1.2 1.08 C-1 1.52 -.75 1.64 -.2 1.65 L.35 1.65 C.85 1.64 1 1.45 1.2 1.08 L1.7 1 C2.02 .92 2 .6 1.95 .38 Z");
        i.Shape(body, c, .1f);
        // The police band is .36 high to make room for the writing at .5; other cars get a shaded
        // strip of .2. In keeps either within the bulging outline of the body.
        i.In(body, () => { if (police) { i.Fill(Rect(-2, .3f, 4, .36f), 0x3A5596); } else i.Fill(Rect(-2, .3f, 4, .2f), c.Times(i.Theme.Shade)); });
        i.In(body, () =>
        {
            i.Fill(Poly(-2, 1.02f, 2, .96f, 2, .9f, -2, .94f), c.Light(.35f));
            // The dark arches share the wheels' middles at .33 and are .46 in radius, so .13 of
            // them shows round each wheel of .33. Arches and wheels must move together.
            foreach (var x in new[] { -1.2f, 1.2f }) i.Fill(Oval(x, .33f, .46f, .46f), i.Theme.Line);
        });
        // Drawn again after the fills inside the body, because these run up to its edge and cover
        // the inner half of the outline.
        i.Outline(body);
        foreach (var d in new[] { "M-1.02 1.08 C-.86 1.42 -.7 1.5 -.3 1.51 L-.1 1.51 L-.1 1.08 Z", "M.04 1.08 L.04 1.51 L.3 1.51 C.7 1.5 .82 1.38 .98 1.08 Z" })
        {
            var g = Svg(d);
            i.Shape(g, 0x8AA8C0, 0, .8f);
            // The gleam is placed from each window's own left edge, so both get the same slant:
            // for the front one, which begins at .04, it runs from .34 to .64. It is longer than
            // the glass is high, and In trims it.
            i.In(g, () => i.Line(0xC8DCE8, .09f, g.Bounds.Left + .3f, 1, g.Bounds.Left + .6f, 1.6f));
        }
        i.Line(i.Theme.Line, .03f, -.03f, .45f, -.03f, 1.05f);
        i.Line(i.Theme.Line, .05f, -.35f, .9f, -.18f, .9f);
        i.Ball(1.83f, .8f, .1f, .12f, 0xFFF0B8, .02f, .8f);
        i.Box(-1.98f, .72f, .1f, .2f, 0xE05048, .03f, 0, .8f);
        i.Box(-2.05f, .34f, .55f, .14f, 0xB0B0BC, .06f, .03f, .8f);
        i.Box(1.5f, .34f, .55f, .14f, 0xB0B0BC, .06f, .03f, .8f);
        if (police)
        {
            i.Text("警察", -.45f, .5f, .27f, 0xFFF4DC);
            i.Text("誰？", .42f, .5f, .27f, 0xFFF4DC);
        }
        foreach (var x in new[] { -1.2f, 1.2f })
            Wheel(i, x, .33f, .33f);
    }
}
