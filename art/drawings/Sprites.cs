/*
 * Holds the painter for each particle picture under its name, with the size in pixels and the
 * number of frames. The painters draw around the origin with y upward, and half the picture's
 * height is the unit: a picture of 256 by 64 runs from -4 to 4 across. Frames differ through
 * p.Frame, p.Progress or fresh picks from p.Chance. Later marks cover earlier ones, so layers go
 * from the outside in and from dark edge to bright middle. Go, Burst and Band build paths for
 * several entries, while Sticker, Fill, Stroke, Soft and Rise of the SpriteInk put them on the
 * canvas.
 */
using Art.Effects;
using static Art.Pen.Paths;
namespace Art.Drawings;

/// <summary>How a particle looks: size in pixels, and a painter for each frame.</summary>
public sealed record SpriteLook(int Width, int Height, int Frames, Action<SpriteInk> Draw);

/// <summary>Every particle picture. White ones take their colour from the effect; outlines stay dark.</summary>
public static class Sprites
{
    static readonly Hue White = Hue.White, Line = Palette.Ink;

    /// <summary>
    /// For square pictures, where both axes run from -1 to 1.
    /// </summary>
    static SpriteLook S(int size, int frames, Action<SpriteInk> draw) => new(size, size, frames, draw);

    public static readonly Dictionary<string, SpriteLook> All = new()
    {
        // Flat white shapes, to be painted in coats.
        ["blob"] = S(128, 4, p =>
        {
            // Picked once for the frame, outside the function that gives each point's radius, so
            // that the whole outline shares its two phases. The waves go round 3 and 5 whole times
            // and close without a step, and the radius stays between .845 and .995, inside the
            // picture.
            float a = p.Chance.Between(0, 6), b = p.Chance.Between(0, 6);
            p.Fill(Blob(24, i => .92f + .045f * MathF.Sin(i * MathF.Tau / 24 * 3 + a) + .03f * MathF.Sin(i * MathF.Tau / 24 * 5 + b)), White);
        }),
        ["disc"] = S(128, 1, p => p.Fill(Oval(0, 0, .97f), White)),
        ["star"] = S(256, 4, p => p.Fill(Burst(p, 11 + p.Frame, .5f, .66f), White)),
        ["spiky"] = S(256, 4, p => p.Fill(Burst(p, 7 + p.Frame % 3, .24f, .34f), White)),
        ["tongue"] = S(128, 4, p =>
        {
            // The tip lies at x = s * k: .34, -.34, .14 and -.14 for the four frames, so the flame
            // swings from side to side, first far and then less.
            float s = p.Frame % 2 == 0 ? 1 : -1, k = p.Frame < 2 ? .34f : .14f;
            p.Fill(Svg($"M0 -.96 C{.72f} -.96 {.82f} -.2 {.5f + s * .08f} .12 C{.34f} .4 {s * k + .12f} .5 {s * k} .96 C{s * k - .3f} .7 -.44 .44 -.6 .1 C-.86 -.3 -.7 -.96 0 -.96 Z"), White);
        }),
        ["muzzle"] = new(256, 128, 3, p => p.Fill(Svg(p.Frame switch
        {   // narrow at the barrel, three tongues ahead, two to the sides
            0 => "M-1.9 0 L-1.1 .42 L-.9 .95 L-.45 .52 L.7 .8 L.25 .36 L1.9 0 L.25 -.36 L.7 -.8 L-.45 -.52 L-.9 -.95 L-1.1 -.42 Z",
            1 => "M-1.9 0 L-1.2 .46 L-1.2 .9 L-.6 .5 L.35 .92 L.05 .4 L1.7 .16 L.4 -.12 L1.1 -.62 L-.3 -.5 L-.6 -.95 L-1.1 -.44 Z",
            _ => "M-1.9 0 L-1.1 .44 L-.6 .95 L-.35 .5 L1.05 .56 L.4 .14 L1.7 -.2 L.1 -.4 L.4 -.92 L-.5 -.5 L-1.1 -.9 L-1.15 -.42 Z",
        }), White)),
        ["shaft"] = S(256, 1, p =>
        {   // a column of light on a round foot, brighter inside
            // The three columns lie inside one another and their opacities add up: at the foot .34
            // shows alone at the edge and about .8 in the middle. Each fades to nothing at the
            // top.
            foreach (var (w, a) in new[] { (.96f, .34f), (.68f, .4f), (.36f, .5f) })
                p.Rise(Svg($"M{-w} 1 L{-w} -.9 C{-w * .9f} {-.9f - w * .1f} {w * .9f} {-.9f - w * .1f} {w} -.9 L{w} 1 Z"), (-1, a), (-.3f, a * .8f), (1, 0));
        }),
        ["spurt"] = new(256, 128, 3, p => p.Fill(Svg(p.Frame switch
        {   // a tongue of fire thrown out, its tip ahead
            0 => "M-1.8 0 C-1.7 -.8 -.9 -.95 -.2 -.7 C.4 -.5 1.2 -.2 1.95 .1 C1.3 .1 1 .2 .6 .34 L1.1 .5 C.5 .55 .1 .7 -.5 .85 C-1.2 .95 -1.75 .7 -1.8 0 Z",
            1 => "M-1.8 0 C-1.7 -.8 -1 -.9 -.4 -.8 L.5 -.78 L.2 -.5 C.8 -.4 1.4 -.2 1.95 -.12 C1.2 .1 .6 .4 0 .66 C-.9 1 -1.75 .8 -1.8 0 Z",
            _ => "M-1.8 0 C-1.7 -.8 -.9 -.9 -.3 -.7 C.4 -.4 1 -.3 1.7 -.34 C1.3 -.14 1 0 1.95 .2 C1 .3 .5 .5 -.1 .74 C-1 1 -1.75 .8 -1.8 0 Z",
        }), White)),
        ["comet"] = new(256, 128, 3, p =>
        {
            // These move the points of the tail by a different pair in each of the three frames,
            // while the round head keeps its place, so the comet flickers without shaking.
            float u = p.Frame == 1 ? .12f : -.1f, v = p.Frame == 2 ? .14f : -.06f;
            p.Fill(Svg($"M1 -.92 C2.2 -.92 2.2 .92 1 .92 C.2 .92 -.3 {.7f + u} -1.2 {.62f + v} L-.7 {.34f + u} L-1.9 {.12f + v} L-1 {-.12f + u} L-1.6 {-.5f - v} L-.6 {-.5f - u} C-.1 -.8 .4 -.92 1 -.92 Z"), White);
        }),

        // Soft light.
        ["glow"] = S(128, 1, p => p.Soft(0, 0, 1, 1, (0, 1), (.3f, .62f), (.65f, .16f), (1, 0))),
        ["halo"] = S(128, 1, p => p.Soft(0, 0, 1, 1, (0, 0), (.62f, .04f), (.86f, .55f), (.93f, .6f), (1, 0))),
        ["rays"] = S(256, 1, p =>
        {
            for (var i = 0; i < 14; i++)
            {
                // w is half the angle of a ray. The rays are .449 apart; even two of the widest,
                // turned towards each other by .1 each, overlap by no more than about .01, so they
                // stay apart to the eye.
                float a = i * MathF.Tau / 14 + p.Chance.Between(-.1f, .1f), w = p.Chance.Between(.05f, .13f), l = p.Chance.Between(.7f, 1);
                p.Fill(Poly(0, 0, MathF.Cos(a - w) * l, MathF.Sin(a - w) * l, MathF.Cos(a + w) * l, MathF.Sin(a + w) * l), White.Fade(.67f));
            }
            // DstIn keeps what is already painted and multiplies it by the gradient's opacity, so
            // this has to come after the rays. Halfway out a ray's .67 becomes about .4, and at
            // the rim nothing is left.
            using var b = new SKPaint { BlendMode = SKBlendMode.DstIn, Shader = SKShader.CreateRadialGradient(new(0, 0), 1, [White, White.Fade(.59f), White.Fade(.00f)], [0, .5f, 1], SKShaderTileMode.Clamp) };
            p.Canvas.DrawPaint(b);
        }),
        ["spark"] = new(128, 32, 1, p => { p.Fill(Svg("M-3.9 0 Q1.6 -.9 3 -.62 Q3.9 0 3 .62 Q1.6 .9 -3.9 0 Z"), White); }),
        ["twinkle"] = S(64, 1, p => p.Fill(Svg("M0 1 Q.12 .12 1 0 Q.12 -.12 0 -1 Q-.12 -.12 -1 0 Q-.12 .12 0 1 Z"), White)),
        ["badge"] = S(96, 1, p => p.Sticker(Corners(10, i => (MathF.PI / 2 + i * MathF.PI / 5, i % 2 == 0 ? .84f : .42f)), White, .13f)),

        // On the ground. Lines that run across the view are wider, because the ground is seen at a flat angle.
        ["hoop"] = S(512, 1, p => p.Fill(Band(1, .045f), White)),
        ["danger"] = S(512, 1, p =>
        {
            // A faint fill that grows stronger towards the rim, so that the edge of the area reads
            // first and the ground inside stays visible.
            p.Soft(0, 0, 1, 1, (0, .2f), (.6f, .32f), (1, .62f));
            p.Fill(Band(1, .06f), Line);                            // for those who see no red, on light streets; the lane's edges too
            // Lies over the inner part of the dark ring and leaves .06 of it free outside. Its own
            // outer edge is where the dark ring ends at the sides.
            p.Fill(Band(.94f, .06f), White);
            p.Canvas.Save();
            // Cuts the wedges below, which run from the centre out to 1.2, down to a ring of
            // dashes just inside the white one. Save and Restore keep the clip from touching
            // anything drawn later.
            p.Canvas.ClipPath(Band(.88f, .12f), SKClipOperation.Intersect, true);
            // Twenty dashes, .314 apart and .17 wide, so a little more than half of the ring is
            // filled.
            for (var i = 0; i < 20; i++)
            {
                var a = i * MathF.Tau / 20;
                p.Fill(Poly(0, 0, MathF.Cos(a) * 1.2f, MathF.Sin(a) * 1.2f, MathF.Cos(a + .17f) * 1.2f, MathF.Sin(a + .17f) * 1.2f), White);
            }
            p.Canvas.Restore();
        }),
        ["lane"] = new(128, 512, 1, p =>
        {
            // The picture is a quarter as wide as it is high, so x = -.25 and .25 are its edges.
            // The fill grows from .35 at one end to .6 at the other.
            p.Rise(Poly(-.25f, -1, -.25f, 1, .25f, 1, .25f, -1), (-1, .35f), (1, .6f));
            foreach (var side in new[] { -1, 1 })
            {
                // side mirrors the edge: .035 of dark outside, then .055 of white that begins
                // where the dark one ends. Both share the .215 and have to move together.
                p.Fill(Poly(side * .25f, -1, side * .215f, -1, side * .215f, 1, side * .25f, 1), Line);
                p.Fill(Poly(side * .215f, -1, side * .16f, -1, side * .16f, 1, side * .215f, 1), White);
            }
        }),
        ["chevron"] = S(128, 1, p => p.Sticker(Poly(-.8f, -.7f, 0, .2f, .8f, -.7f, .8f, -.1f, 0, .8f, -.8f, -.1f), White, .14f, 0)),
        ["pointer"] = S(128, 1, p => p.Sticker(Poly(0, .8f, .8f, -.5f, 0, -.14f, -.8f, -.5f), White, .14f, 0)),
        ["scorch"] = S(256, 3, p =>
        {
            for (var i = 0; i < 26; i++)
            {
                // Each spike has its shoulders at .7 of its length and its tip at the full length,
                // which makes it a pointed leaf and not a plain wedge.
                float a = i * MathF.Tau / 26 + p.Chance.Between(-.1f, .1f), l = p.Chance.Between(.62f, .98f), w = p.Chance.Between(.05f, .16f);
                p.Fill(Poly(0, 0, MathF.Cos(a - w) * l * .7f, MathF.Sin(a - w) * l * .7f, MathF.Cos(a) * l, MathF.Sin(a) * l, MathF.Cos(a + w) * l * .7f, MathF.Sin(a + w) * l * .7f), White);
            }
            // Fills the gaps between the spikes near the middle; their shoulders lie between .43
            // and .69 from the centre.
            p.Fill(Blob(16, _ => p.Chance.Between(.55f, .7f)), White);
        }),
        ["crack"] = S(256, 2, p =>
        {
            for (var i = 0; i < 9; i++)
            {
                // Nine cracks start at the centre, each turned a little from its even place.
                float a = i * MathF.Tau / 9 + p.Chance.Between(-.2f, .2f), x = 0, y = 0, w = .16f;
                for (var k = 0; k < 5; k++)
                {
                    // Five steps of .19 reach .95 at most, when a crack runs straight, so it stays
                    // inside the picture.
                    float u = x + MathF.Cos(a) * .19f, v = y + MathF.Sin(a) * .19f;
                    p.Stroke(Poly(x, y, u, v), White, w);
                    (x, y) = (u, v);
                    // Each piece is thinner than the one before: .16 at the centre, about .043 for
                    // the fifth.
                    w *= .72f;
                    // The turn adds to the direction so far, so a crack wanders instead of jumping
                    // back to its first course.
                    a += p.Chance.Between(-.6f, .6f);
                }
            }
            // Covers the place where the nine thick beginnings meet.
            p.Fill(Blob(9, _ => p.Chance.Between(.14f, .3f)), White);
        }),
        ["pool"] = S(256, 3, p => p.Fill(Blob(18, i => i % 2 == 0 ? p.Chance.Between(.84f, 1f) : p.Chance.Between(.68f, .9f)), White)),
        ["splat"] = S(256, 4, p =>
        {
            var c = White;
            // Even points reach far out and odd ones stay below .48. The two ranges do not meet,
            // so every even point becomes an arm of the splash.
            p.Fill(Blob(22, i => i % 2 == 0 ? p.Chance.Between(.5f, .92f) : p.Chance.Between(.36f, .48f)), c);
            for (var i = 0; i < 7; i++)
            {
                // Loose drops at any angle, near or beyond the tips of the arms.
                float a = p.Chance.Between(0, 6.28f), l = p.Chance.Between(.7f, .92f);
                p.Fill(Oval(MathF.Cos(a) * l, MathF.Sin(a) * l, p.Chance.Between(.04f, .09f)), c);
            }
        }),
        ["hole"] = S(256, 1, p =>
        {
            // Four layers from the rim inwards. The ranges of their radii do not overlap (.72 and
            // more, .58 to .7, .34 to .44, .16 to .24), so each one leaves a border of the one
            // before.
            p.Sticker(Blob(14, i => i % 2 == 0 ? p.Chance.Between(.86f, .95f) : p.Chance.Between(.72f, .84f)), 0x8A7080, .05f, 0);
            p.Fill(Blob(13, _ => p.Chance.Between(.58f, .7f)), 0x2A1626);
            p.Fill(Blob(11, _ => p.Chance.Between(.34f, .44f)), 0xC43A1E);
            p.Fill(Blob(9, _ => p.Chance.Between(.16f, .24f)), 0xFFB23A);
        }),

        // Strokes of a blade: a crescent that opens and thins out.
        ["slash"] = S(256, 6, p =>
        {
            // The crescent lies between two angles. The front rushes ahead and stops at 1.6 once
            // Progress passes .275; the tail starts slowly and follows to .9. At Progress .5 they
            // are 1.6 and about -.65, and the thickness has gone from .56 to .34.
            float from = -1.5f + MathF.Pow(p.Progress, 1.5f) * 2.4f, to = -1.5f + MathF.Min(1, .45f + p.Progress * 2) * 3.1f, fat = .56f * (1 - p.Progress * .8f);
            var a = new SKPathBuilder();
            var n = 24;
            // The outer edge, at an even radius of .93, from the tail to the front.
            for (var i = 0; i <= n; i++)
            {
                var q = from + (to - from) * i / n;
                Go(a, i == 0, MathF.Cos(q) * .93f, MathF.Sin(q) * .93f);
            }
            for (var i = n; i >= 0; i--)
            {
                // The way back along the inner edge. The sine is zero at both ends, which gives
                // the crescent its two points, and the power moves the thickest place to u = .63,
                // nearer the front. Without the cast, i / n would be a division of whole numbers.
                float u = i / (float)n, q = from + (to - from) * u, r = .93f - fat * MathF.Sin(MathF.Pow(u, 1.5f) * MathF.PI);
                Go(a, false, MathF.Cos(q) * r, MathF.Sin(q) * r);
            }
            a.Close();
            p.Sticker(a.Detach(), White, .04f, .06f);
        }),
        ["cut"] = new(256, 64, 1, p =>
        {
            var s = Svg("M-3.9 -.1 Q0 -1.1 3.9 .1 Q0 .7 -3.9 -.1 Z");
            p.Sticker(s, White, .1f, .14f);
        }),
        ["spike"] = new(96, 256, 3, p =>
        {
            // Shifts the tip and the corners just below it, while the foot stays where it is. The
            // white streak uses the same value, so it leans with the spike.
            var l = p.Chance.Between(-.08f, .08f);
            p.Sticker(Poly(-.3f, -1, -.2f, -.2f, -.3f + l, .2f, l, .95f, .16f + l, .3f, .28f, -.1f, .24f, -.3f, .32f, -1), 0xC6BCD2, .035f, .08f);
            p.Fill(Poly(-.22f, -1, -.13f, -.2f, -.17f + l, .2f, l, .85f, -.02f, -.1f, -.08f, -1), White);
        }),

        // A block that somebody is frozen into: broad facets, so that a face behind it stays readable.
        ["ice"] = S(256, 1, p =>
        {
            p.Sticker(Poly(-.78f, -.96f, -.88f, -.3f, -.74f, .5f, -.42f, .92f, .2f, .84f, .66f, .94f, .86f, .34f, .78f, -.4f, .9f, -.96f), 0xB4D4EC, .035f, .06f);
            // This facet shares three corners with the block's outline, so a change to those
            // corners has to be made in both places.
            p.Fill(Poly(-.74f, .5f, -.42f, .92f, .2f, .84f, -.2f, .62f), White);
            p.Fill(Poly(-.8f, -.26f, -.68f, .46f, -.56f, .5f, -.64f, -.5f), White);
            p.Fill(Poly(.5f, .52f, .62f, .66f, .3f, -.2f, .2f, -.14f), White);
            p.Fill(Poly(.66f, .4f, .72f, .44f, .48f, -.3f, .42f, -.26f), White);
        }),

        // Beams: the length runs to the right and may be stretched.
        ["beam"] = new(256, 64, 4, p =>
        {
            // The wide coat at .47 comes first and the narrow full one on top, which gives a
            // bright core with a soft border.
            for (var k = 0; k < 2; k++)
            {
                var b = new SKPathBuilder();
                var g = k == 0 ? .86f : .56f;
                // x goes from -4 to 4 in quarters and a wave takes eight steps, so four whole
                // waves fit and both ends have the same height: pieces can follow one another
                // without a step. Each frame moves the wave by a quarter, so the four frames run
                // in a circle.
                for (var i = 0; i <= 32; i++)
                    Go(b, i == 0, -4 + i / 4f, g + .1f * MathF.Sin(i * MathF.Tau / 8 + p.Frame * MathF.PI / 2));
                // Back along the lower edge, to close the shape. Its wave moves the other way and
                // starts 2 radians off, so the beam swells and narrows instead of bending as one.
                for (var i = 32; i >= 0; i--)
                    Go(b, false, -4 + i / 4f, -g - .1f * MathF.Sin(i * MathF.Tau / 8 - p.Frame * MathF.PI / 2 + 2));
                b.Close();
                p.Fill(b.Detach(), k == 0 ? White.Fade(.47f) : White);
            }
        }),
        ["bolt"] = new(256, 64, 4, p =>
        {
            var b = new SKPathBuilder();
            // Eleven points across the length. The first and last lie at y = 0, so that the bolt
            // starts and ends on its axis wherever the picks throw the rest.
            for (var i = 0; i <= 10; i++)
                Go(b, i == 0, -3.95f + i * .79f, i is 0 or 10 ? 0 : p.Chance.Between(-.75f, .75f));
            p.Stroke(b.Detach(), White, .2f);
        }),

        // Things, outlined.
        ["drop"] = new(96, 48, 1, p => p.Sticker(Svg("M-1.8 0 C-.6 -.2 .2 -.74 1 -.74 C2 -.74 2 .74 1 .74 C.2 .74 -.6 .2 -1.8 0 Z"), White, .12f, .16f)),
        ["rock"] = S(64, 4, p => p.Sticker(Corners(6, i => (i * MathF.Tau / 6 + p.Chance.Between(-.3f, .3f), p.Chance.Between(.55f, .8f))), White, .16f, .26f)),
        ["scrap"] = S(96, 5, p =>
        {
            var c = 0xB9C2D6;
            switch (p.Frame)
            {
                case 0:
                    // Eight teeth, one turned by 45 degrees from the next. They begin at .4,
                    // inside the wheel of radius .62 that is drawn after them and hides their
                    // inner ends.
                    for (var i = 0; i < 8; i++)
                        p.At(0, 0, () => p.Sticker(Poly(-.16f, .4f, -.12f, .86f, .12f, .86f, .16f, .4f), c, .1f, 0), 1, i * 45);
                    p.Sticker(Oval(0, 0, .62f), c, .05f);
                    p.Sticker(Oval(0, 0, .22f), 0x3A3450, .05f, 0);
                    break;
                case 1:
                    p.Sticker(Svg("M-.8 -.5 L.3 -.8 L.85 .1 L.2 .75 L-.6 .4 Z"), c);
                    p.Fill(Oval(-.4f, -.3f, .09f), Line);
                    p.Fill(Oval(.25f, .35f, .09f), Line);
                    break;
                case 2:
                    // The same zigzag twice, dark and wide, then yellow and narrow: .115 of the
                    // dark one stays as an outline on each side. Both paths have to stay equal.
                    p.Stroke(Svg("M-.75 -.3 L-.5 .3 L-.25 -.3 L0 .3 L.25 -.3 L.5 .3 L.75 -.3"), Line, .4f);
                    p.Stroke(Svg("M-.75 -.3 L-.5 .3 L-.25 -.3 L0 .3 L.25 -.3 L.5 .3 L.75 -.3"), 0xF0C040, .17f);
                    break;
                case 3:
                    p.Sticker(Svg("M-.75 -.2 L.3 -.2 L.3 -.5 L.75 -.5 L.75 .5 L.3 .5 L.3 .2 L-.75 .2 Z"), c);
                    break;
                // With five frames this is frame 4.
                default:
                    p.Sticker(Svg("M-.8 -.4 Q0 -.9 .8 -.4 L.6 .6 L-.6 .6 Z"), 0xE8604A);
                    break;
            }
        }),
        ["bits"] = S(96, 6, p =>
        {
            switch (p.Frame)
            {   // what is left of a zombie: bone, eye, shoe, tie, lump, teeth
                case 0:
                    p.At(0, 0, () => p.Sticker(Svg("M-.4 -.14 C-.5 -.5 -.95 -.4 -.8 0 C-.95 .4 -.5 .5 -.4 .14 L.4 .14 C.5 .5 .95 .4 .8 0 C.95 -.4 .5 -.5 .4 -.14 Z"), 0xFFF2DC), 1, 35);
                    break;
                case 1:
                    p.Sticker(Oval(0, 0, .66f), 0xFFF8EC);
                    // Iris and pupil both sit up and to the right of the centre, so the eye looks
                    // that way. The small light comes last, over both.
                    p.Fill(Oval(.16f, .1f, .33f), 0x4FA84A);
                    p.Fill(Oval(.2f, .12f, .17f), Line);
                    p.Fill(Oval(.1f, .26f, .08f), White);
                    break;
                case 2:
                    p.Sticker(Svg("M-.75 -.55 L.6 -.55 C.95 -.5 .8 -.05 .4 0 L0 .1 L-.05 .6 L-.7 .6 Z"), 0x7A4A34);
                    p.Fill(Poly(-.78f, -.6f, .75f, -.6f, .75f, -.42f, -.78f, -.42f), 0xF4E8D8);
                    break;
                case 3:
                    p.Sticker(Svg("M-.2 .85 L.2 .85 L.12 .5 L.36 -.5 L0 -.88 L-.36 -.5 L-.12 .5 Z"), 0xD8384E);
                    break;
                case 4:
                    // Nine picks make a new lump each time the frame is painted; the light spot
                    // keeps its place and fits even the smallest one, of radius .5.
                    p.Sticker(Blob(9, _ => p.Chance.Between(.5f, .78f)), 0x9CBF5E);
                    p.Fill(Oval(-.16f, .2f, .12f), 0xC9E08A);
                    break;
                // With six frames this is frame 5. The teeth are painted over the gum.
                default:
                    p.Sticker(Svg("M-.75 .35 Q0 .7 .75 .35 L.6 -.3 Q0 -.1 -.6 -.3 Z"), 0xE87890);
                    p.Fill(Poly(-.5f, .3f, -.25f, .36f, -.28f, -.02f, -.48f, -.06f), White);
                    p.Fill(Poly(-.1f, .4f, .16f, .4f, .15f, 0, -.1f, 0), White);
                    p.Fill(Poly(.3f, .36f, .52f, .3f, .46f, -.06f, .28f, -.02f), White);
                    break;
            }
        }),
        ["paper"] = S(48, 3, p => { p.Sticker(p.Frame switch { 0 => Poly(-.7f, -.4f, .7f, -.4f, .7f, .4f, -.7f, .4f), 1 => Oval(0, 0, .6f), _ => Svg("M-.85 -.2 Q-.4 .6 0 0 Q.4 -.6 .85 .2 L.8 .55 Q.4 -.2 0 .4 Q-.4 1 -.85 .2 Z") }, White, .12f, 0); }),
        ["bubble"] = S(64, 1, p =>
        {
            p.Fill(Oval(0, 0, .8f), White.Fade(.51f));
            // This ring covers the radii from .7 to .86 and the white one from .58 to .7, so they
            // meet without a gap.
            p.Stroke(Oval(0, 0, .78f), Line, .16f);
            p.Stroke(Oval(0, 0, .64f), White, .12f);
            p.Fill(Oval(-.26f, .3f, .2f, .14f), White);
        }),
        ["leaf"] = S(64, 1, p => p.Sticker(Svg("M-.8 0 Q0 -.9 .8 0 Q0 .9 -.8 0 Z"), White)),

        // Signs.
        ["plus"] = S(96, 1, p => p.Sticker(Svg("M-.26 -.78 L.26 -.78 L.26 -.26 L.78 -.26 L.78 .26 L.26 .26 L.26 .78 L-.26 .78 L-.26 .26 L-.78 .26 L-.78 -.26 L-.26 -.26 Z"), White)),
        ["shield"] = S(96, 1, p =>
        {
            p.Sticker(Svg("M0 .82 Q.4 .58 .74 .6 C.78 -.1 .5 -.6 0 -.86 C-.5 -.6 -.78 -.1 -.74 .6 Q-.4 .58 0 .82 Z"), White);
            p.Fill(Svg("M0 .56 Q-.26 .42 -.5 .42 C-.5 0 -.34 -.34 0 -.56 Z"), White);
        }),
        ["fist"] = S(96, 1, p =>
        {
            p.Sticker(Svg("M-.7 -.6 L.3 -.7 C.8 -.6 .85 -.1 .74 .3 C.6 .7 .2 .66 0 .66 L-.6 .6 C-.9 .4 -.85 -.4 -.7 -.6 Z"), White);
            // The three gaps between the fingers start just inside the upper edge and end at .12,
            // above the line of the thumb.
            foreach (var x in new[] { -.36f, .02f, .38f })
                p.Stroke(Svg($"M{x} .62 L{x} .12"), Line, .11f);
            p.Stroke(Svg("M-.7 .06 Q0 .2 .3 -.14"), Line, .11f);
        }),
        ["bullet"] = S(96, 1, p =>
        {
            p.Sticker(Svg("M-.36 -.84 L.36 -.84 L.36 .1 C.36 .5 .14 .78 0 .88 C-.14 .78 -.36 .5 -.36 .1 Z"), White);
            p.Stroke(Poly(-.36f, .08f, .36f, .08f), Line, .1f);
            p.Stroke(Poly(-.36f, -.58f, .36f, -.58f), Line, .1f);
        }),
        ["up"] = S(96, 1, p =>
        {
            p.Sticker(Poly(0, .84f, .78f, .08f, .78f, -.34f, 0, .36f, -.78f, -.34f, -.78f, .08f), White, .13f);
            p.Sticker(Poly(0, .14f, .78f, -.58f, .5f, -.84f, 0, -.36f, -.5f, -.84f, -.78f, -.58f), White, .13f);
        }),
        ["cherry"] = S(96, 1, p =>
        {
            // The stalks, as a dark line with a thinner green one on top. They come before the
            // fruit, which covers their lower ends.
            p.Stroke(Svg("M-.36 -.1 Q-.1 .6 .5 .8 Q.4 .3 .4 -.2"), Line, .2f);
            p.Stroke(Svg("M-.36 -.1 Q-.1 .6 .5 .8 Q.4 .3 .4 -.2"), 0x4E9A3C, .08f);
            foreach (var x in new[] { -.38f, .4f })
            {
                p.Sticker(Oval(x, -.42f, .34f), 0xE8284E, .12f, .1f);
                p.Fill(Oval(x - .1f, -.3f, .08f), White);
            }
        }),
        ["note"] = S(96, 2, p =>
        {
            var s = p.Frame == 0 ? Svg("M.1 .8 L.34 .8 Q.4 .5 .8 .3 L.74 0 Q.5 .2 .34 .24 L.34 -.5 C.3 -.9 -.5 -.9 -.5 -.5 C-.5 -.2 -.1 -.14 .1 -.26 Z") : Svg("M-.5 .8 L.7 .8 L.7 -.4 C.7 -.75 .12 -.78 .1 -.45 C.12 -.2 .36 -.18 .5 -.24 L.5 .4 L-.3 .4 L-.3 -.6 C-.32 -.9 -.88 -.92 -.9 -.6 C-.88 -.36 -.66 -.34 -.5 -.4 Z");
            p.Sticker(s, White, .13f, .08f);
        }),
        ["cup"] = S(96, 1, p =>
        {
            // The handle is a whole ring, dark and then white. The cup is drawn after it and hides
            // the part that would lie inside.
            p.Stroke(Oval(.52f, -.2f, .24f), Line, .3f);
            p.Stroke(Oval(.52f, -.2f, .24f), White, .12f);
            p.Sticker(Svg("M-.66 .2 L.5 .2 L.38 -.76 L-.52 -.76 Z"), White);
            // The steam uses relative curves, so both threads are one shape moved by x; each rises
            // from .4 to .9.
            foreach (var x in new[] { -.3f, .1f })
                p.Stroke(Svg($"M{x} .4 q.14 .14 0 .26 q-.14 .12 0 .24"), Line, .12f);
        }),
        ["skull"] = S(128, 1, p =>
        {
            p.Sticker(Svg("M-.34 -.82 L.34 -.82 L.38 -.5 C.95 -.3 .9 .84 0 .84 C-.9 .84 -.95 -.3 -.38 -.5 Z"), White, .1f);
            foreach (var x in new[] { -.32f, .32f })
                p.Fill(Oval(x, .08f, .22f, .25f), Line);
            p.Fill(Poly(0, -.1f, .1f, -.32f, -.1f, -.32f), Line);
            foreach (var x in new[] { -.12f, .12f })
                p.Stroke(Poly(x, -.8f, x, -.6f), Line, .06f);
        }),
        ["alert"] = S(192, 1, p =>
        {
            // Has its own yellow, unlike the white signs, and so needs no colour from an effect to
            // read as a warning.
            p.Sticker(Svg("M0 .86 C.12 .86 .2 .78 .25 .68 L.9 -.52 C1 -.72 .88 -.86 .7 -.86 L-.7 -.86 C-.88 -.86 -1 -.72 -.9 -.52 L-.25 .68 C-.2 .78 -.12 .86 0 .86 Z"), 0xFFD028, .07f, .08f);
            p.Fill(Svg("M-.14 .4 L.14 .4 L.08 -.26 L-.08 -.26 Z"), Line);
            p.Fill(Oval(0, -.5f, .12f), Line);
        }),
        ["mark"] = S(128, 1, p => p.Sticker(Svg("M-.72 .5 C-.8 .66 -.7 .76 -.56 .76 L.56 .76 C.7 .76 .8 .66 .72 .5 L.14 -.72 C.08 -.86 -.08 -.86 -.14 -.72 Z"), White, .12f, .14f)),

        // Things that fly.
        ["rocket"] = new(192, 64, 1, p =>
        {
            // The fins come first, so that the body covers their roots.
            p.Sticker(Poly(-2.3f, 0, -2.8f, .85f, -1.9f, .78f, -1.1f, .2f, -1.1f, -.2f, -1.9f, -.78f, -2.8f, -.85f), 0xE23A3A, .09f, 0);
            p.Sticker(Svg("M-2.2 -.44 L1 -.5 C2 -.46 2.7 -.2 2.8 0 C2.7 .2 2 .46 1 .5 L-2.2 .44 Z"), 0xE8EAF2, .09f, .14f);
            // Repeats the front of the body's outline from x = 1 to the tip. If the body's curve
            // changes, this one has to change with it.
            p.Fill(Svg("M1 -.5 C2 -.46 2.7 -.2 2.8 0 C2.7 .2 2 .46 1 .5 Z"), 0xE23A3A);
        }),
        ["grenade"] = S(96, 1, p =>
        {
            p.Sticker(Svg("M-.8 -.36 L.1 -.4 C.5 -.4 .8 -.2 .84 0 C.8 .2 .5 .4 .1 .4 L-.8 .36 Z"), 0x6E8A3E, .1f, .12f);
            p.Stroke(Poly(-.3f, -.36f, -.3f, .36f), 0xF0C040, .16f);
        }),
        ["nail"] = new(128, 32, 1, p => p.Sticker(Svg("M-3.6 -.6 L-3.2 -.6 L-3.2 -.2 L2.6 -.2 L3.6 0 L2.6 .2 L-3.2 .2 L-3.2 .6 L-3.6 .6 Z"), 0xD6DEEC, .16f, 0)),
        ["laser"] = new(128, 32, 1, p =>
        {
            // A faint shape around a full white core. The core ends at 3.4 and the faint one at
            // 3.9, so the glow also shows ahead of the tip.
            p.Fill(Svg("M-3.9 0 Q-3 -.95 0 -.95 L3 -.95 Q3.9 -.9 3.9 0 Q3.9 .9 3 .95 L0 .95 Q-3 .95 -3.9 0 Z"), White.Fade(.55f));
            p.Fill(Svg("M-3 0 Q-2 -.5 0 -.5 L2.9 -.5 Q3.4 -.4 3.4 0 Q3.4 .4 2.9 .5 L0 .5 Q-2 .5 -3 0 Z"), White);
        }),

        // Sound words.
        ["boom"] = S(256, 3, p => p.Word(p.Frame switch { 0 => "砰", 1 => "炸", _ => "轟" }, 0xFF4A28)),
        ["smack"] = S(192, 3, p => p.Word(p.Frame switch { 0 => "啪", 1 => "咚", _ => "打" }, 0xFFC21E)),
        ["squish"] = S(192, 2, p => p.Word(p.Frame == 0 ? "噗" : "呸", 0x8ED02E)),
    };

    /// <summary>
    /// Adds one point of an outline. The first must be a move, or the path would begin with a line
    /// from somewhere else; the slash and the beam pass false on their way back, so that both edges
    /// form one closed shape.
    /// </summary>
    static void Go(SKPathBuilder b, bool first, float x, float y)
    {
        if (first)
            b.MoveTo(x, y);
        else
            b.LineTo(x, y);
    }

    /// <summary>The jagged star of a comic blow.</summary>
    static SKPath Burst(SpriteInk p, int n, float low, float high)
    {
        // Makes n tips with a notch after each, 2n corners in all. low and high bound the radius
        // of the notches; they have to stay below .72, the shortest tip, for the shape to remain a
        // star.
        var b = new SKPathBuilder();
        for (var i = 0; i < n; i++)
        {
            // A tip may stray by .16 of a step, but the notch stays exactly halfway to the next
            // one. At least .34 of a step lies between them, so the outline cannot cross itself.
            float a = (i + p.Chance.Between(-.16f, .16f)) * MathF.Tau / n, l = p.Chance.Between(.72f, .98f), c = (i + .5f) * MathF.Tau / n, k = p.Chance.Between(low, high);
            Go(b, i == 0, MathF.Cos(a) * l, MathF.Sin(a) * l);
            b.LineTo(MathF.Cos(c) * k, MathF.Sin(c) * k);
        }
        b.Close();
        return b.Detach();
    }

    /// <summary>A ring on the ground whose line looks even from the street's camera.</summary>
    static SKPath Band(float r, float w)
    {
        // With the even-odd rule the inner oval cuts a hole, whichever way the two ovals run.
        var b = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        b.AddOval(new SKRect(-r, -r, r, r));
        // The line is w wide at the left and right and 2.4 w at the top and bottom: .045 and .108
        // for the hoop. w * 2.4 has to stay below r, or no hole is left.
        b.AddOval(new SKRect(-r + w, -r + w * 2.4f, r - w, r - w * 2.4f));
        return b.Detach();
    }
}
