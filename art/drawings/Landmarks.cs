/*
 * Holds the table of landmark buildings, each a painter together with its side walls and its
 * lights. A caller looks up a Landmark by name and runs Draw with a StreetInk and the width of the
 * front. Painters work from back to front, so the order of their statements decides what hides
 * what. Sign and Arch are shared among them, while Doors, Poster, Dragon and Court each serve a
 * single building. Most positions are derived from the width, but the lights are fixed numbers and
 * have to be kept in step with the drawings by hand.
 */
using Art.Streets;
using static Art.Pen.Paths;
namespace Art.Drawings;

/// <summary>
/// The one building of a district that everybody knows. Origin at the lower left corner of its front. Below 2.5 m it is
/// calm, as fighters stand before it.
/// </summary>
/// <param name="Wall">Height and colour of the plain walls at its sides; 0 high: it stands free.</param>
public sealed record Landmark(Action<StreetInk, float> Draw, float Wall, Hue Side, params Shine[] Lights)
{
    /// <summary>How high the highest one reaches.</summary>
    public const float Height = 9.2f;

    /// <summary>
    /// The lights' coordinates suit a front 11 wide: 5.5 is its middle, and the temple's 2.2 and
    /// 8.8 match the lanterns at 2.2 and w - 2.2. Whoever moves a lamp, an eye or the pearl in a
    /// painter, or passes another width, must change the numbers here too.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Landmark> All = new Dictionary<string, Landmark>
    {
        ["station"] = new(Station, 4.1f, 0xC07A6A, new Shine(5.5f, 6.1f, 1.5f, 0xFFD890, new(Movement.Pulse, .2f, 0))),
        ["cinema"] = new(Cinema, 6.2f, 0x5A4A8A, new Shine(5.5f, 3.4f, 3, 0xFF6AC0, new(Movement.Pulse, .6f, 0)), new Shine(5.5f, 5.75f, 2.4f, 0x3FE0F5, new(Movement.Flicker, .16f, .3f))),
        ["temple"] = new(Temple, 0, 0xC9402F, new Shine(2.2f, 2.9f, 1.6f, 0xFF8A4A), new Shine(8.8f, 2.9f, 1.6f, 0xFF8A4A), new Shine(5.5f, 8.1f, 1.3f, 0xFFD84A)),
        ["greenhouse"] = new(Greenhouse, 0, 0x9CC8B4, new Shine(5.5f, 5.6f, 3.4f, 0xF8F0A0), new Shine(2.6f, 2, 2.4f, 0xF8F0A0), new Shine(8.4f, 2, 2.4f, 0xF8F0A0)),
        ["demonGate"] = new(DemonGate, 0, 0x5A3440, new Shine(3.7f, 6.2f, 1.5f, 0xFFC83A, new(Movement.Pulse, .7f, 0)), new Shine(7.3f, 6.2f, 1.5f, 0xFFC83A, new(Movement.Pulse, .7f, 0)), new Shine(5.5f, 2, 3.2f, 0xFF5A2A, new(Movement.Pulse, .45f, .4f))),
    };

    static void Sign(StreetInk i, float x, float y, float width, string name, string print, Hue back, Hue letters)
    {
        // x is the centre of the board and y its lower edge. The board is 1.15 high whatever the
        // text, and maxWidth holds long names .25 away from either side.
        i.Box(x - width / 2, y, width, 1.15f, back, .08f, .07f, 1.2f);
        i.Stroke(Rect(x - width / 2 + .1f, y + .1f, width - .2f, .95f, .05f), letters.Fade(.7f), .035f);
        i.Text(name, x, y + .72f, .62f, letters, maxWidth: width - .5f);
        i.Text(print, x, y + .26f, .22f, letters.Mix(back, .1f), maxWidth: width - .5f, fat: .02f);
    }

    static void Arch(StreetInk i, float x, float width, float height, Hue fill)
    {
        var half = width / 2;
        // The sides rise to height - half, and the control points lie at height + .35 * half,
        // since a cubic curve reaches three quarters of the way to them. For a width of 1.15 and a
        // height of 2.4 the top comes to .25 * 1.825 + .75 * 2.601 = 2.41, about the height asked
        // for.
        var arch = Svg($"M{x - half} 0 L{x - half} {height - half} C{x - half} {height + half * .35f} {x + half} {height + half * .35f} {x + half} {height - half} L{x + half} 0 Z");
        i.Shape(arch, fill, 0);
        i.In(arch, () =>
        {
            i.Fill(Rect(x - half, 0, width, .5f), fill.Dark(.2f));
            // The bars run past the top on purpose, and In trims them to the curve.
            for (var bar = x - half + .4f; bar < x + half; bar += .4f) i.Line(fill.Dark(.16f), .05f, bar, 0, bar, height + 1);
            i.Line(fill.Dark(.2f), .07f, x - half, height - half, x + half, height - half);
        });
        i.Outline(arch);
    }

    /// <summary>A railway station whose clock is always late.</summary>
    static void Station(StreetInk i, float w)
    {
        Hue brick = 0xC8705E, stone = 0xF0D4B4, roof = 0x3E7F86;
        var mid = w / 2;
        // The hall with its roof comes first, as the tower is painted over its middle.
        i.Shape(Poly(.1f, 4, 1, 5.4f, w - 1, 5.4f, w - .1f, 4), roof, .12f);
        // The upper end moves 12 % towards the middle, which makes the lines lean inwards: with w
        // = 11, x = .9 ends at 1.45.
        for (var x = .9f; x < w - .6f; x += .55f) i.Line(i.Shadow(roof), .04f, x, 4.1f, x + (mid - x) * .12f, 5.3f);
        i.Box(0, 0, w, 4.1f, brick, 0, .14f);
        for (var y = 2.75f; y < 4; y += .24f) i.Line(i.Shadow(brick).Mix(brick, .6f), .03f, .1f, y, w - .1f, y);
        i.Box(-.15f, 3.85f, w + .3f, .3f, stone, .03f, .06f);
        i.Box(-.08f, 0, w + .16f, .45f, i.Shadow(stone), 0, .06f);
        // Two arches at either side; the middle is left free for the tower, which spans mid - 1.5
        // to mid + 1.5.
        foreach (var x in new[] { 1.5f, 3.1f, w - 3.1f, w - 1.5f }) Arch(i, x, 1.15f, 2.4f, i.Theme.Glass.Mix(brick, .35f));

        // The tower with the clock
        i.Shape(Poly(mid - 1.75f, 7.2f, mid, 9, mid + 1.75f, 7.2f), roof, .12f);
        i.Line(i.Theme.Line, .07f, mid, 8.9f, mid, 9.15f);
        i.Box(mid - 1.5f, 0, 3, 7.3f, brick.Light(.1f), 0, .14f);
        // The offsets differ because x is a left edge: 1.22 + .28 = 1.5 puts the right strip flush
        // with the tower's side.
        foreach (var x in new[] { mid - 1.5f, mid + 1.22f }) i.Box(x, 0, .28f, 7.3f, stone, 0, .05f);
        i.Box(mid - 1.7f, 7.05f, 3.4f, .28f, stone, .03f, .06f);
        i.Lit = true;
        i.Ball(mid, 6.05f, .92f, .92f, 0xFFF4D8, .07f);
        i.Lit = false;
        for (var k = 0; k < 12; k++)
        {
            // Sine for x and cosine for y start the marks at the top and run clockwise. Marks 0,
            // 3, 6 and 9 are drawn thicker.
            var (sin, cos) = MathF.SinCos(k * MathF.Tau / 12);
            i.Line(i.Theme.Line, k % 3 == 0 ? .08f : .04f, mid + sin * .68f, 6.05f + cos * .68f, mid + sin * .8f, 6.05f + cos * .8f);
        }
        // The short, thick hand points at about ten and the long, thin one just past twelve.
        i.Line(i.Theme.Line, .1f, mid, 6.05f, mid - .38f, 6.25f);
        i.Line(i.Theme.Line, .07f, mid, 6.05f, mid + .1f, 6.65f);
        Arch(i, mid, 1.9f, 2.5f, i.Theme.Glass.Mix(brick, .25f));
        Sign(i, mid, 3.05f, 4.6f, "夕陽車站", "末班車剛走，明天也一樣", 0x2F5F78, 0xFFF0CC);
        // The ridge is level at 5.4 from x = 1 to w - 1, so the cats sit a touch below its upper
        // edge and do not float.
        foreach (var x in new[] { 1.5f, w - 1.5f }) Houses.Cat(i, x, 5.36f, .55f, i.Theme.Line);
    }

    /// <summary>A cinema that never closes.</summary>
    static void Cinema(StreetInk i, float w)
    {
        Hue wall = 0x8A78C8, pink = 0xFF4FA3, cyan = 0x3FE0F5, gold = 0xFFD84A;
        i.Shape(Poly(0, 0, 0, 5.4f, 1.6f, 5.4f, 1.6f, 6.3f, 3, 6.3f, 3, 7.2f, w - 3, 7.2f, w - 3, 6.3f, w - 1.6f, 6.3f, w - 1.6f, 5.4f, w, 5.4f, w, 0), wall, .14f);
        for (var x = 3.5f; x < w - 3; x += .6f) i.Line(i.Shadow(wall), .08f, x, 4.9f, x, 7.1f);
        i.Fill(Rect(.3f, 0, w - .6f, 2.5f), wall.Dark(.45f));
        // Stays on until the end of the method, so that posters, doors and neon glow when the
        // theme has neon. Poster and Doors do not set it themselves; a call to something that
        // resets it, such as Houses.Pane, would darken all that follows.
        i.Lit = i.Theme.Neon > 0;
        Poster(i, .7f, "加班", "只是一下下", "clock", pink);
        Poster(i, 2.3f, "加班 2", "咖啡的反擊", "boba", cyan);
        // x is a poster's left edge and a poster is 1.2 wide, so w - 3.5 and w - 1.9 mirror 2.3
        // and .7.
        Poster(i, w - 3.5f, "加班 3", "天亮以前", "moon", gold);
        Poster(i, w - 1.9f, "辭呈", "尚未上映", "heart", 0xFF7A4A);
        // Leaves .7 between the doors and the nearest posters: these end at 2.3 + 1.2 = 3.5, and
        // the doors begin at 4.2.
        Doors(i, 4.2f, w - 8.4f);

        foreach (var x in new[] { .55f, 1.15f, w - 1.15f, w - .55f })
        {
            // The soft halo has to lie under its tube. The outer tubes, less than 1 from the edge,
            // are pink and the inner ones cyan.
            i.Soft(Rect(x - .1f, 3, .2f, 2.1f, .1f), pink.Fade(.4f), .12f);
            i.Line(x < 1 || x > w - 1 ? pink : cyan, .09f, x, 3.1f, x, 5);
        }

        // The canopy with the programme
        i.Shape(Poly(1.6f, 2.7f, 1.2f, 4.3f, w - 1.2f, 4.3f, w - 1.6f, 2.7f), 0x1C1B48, .06f, 1.2f);
        i.Stroke(Poly(1.78f, 2.84f, 1.42f, 4.16f, w - 1.42f, 4.16f, w - 1.78f, 2.84f), pink, .06f);
        i.Text("今晚放映：加班三部曲", w / 2, 3.8f, .5f, 0xFFF4DC, maxWidth: w - 3.4f);
        i.Text("看完天亮・不退票・不退人生", w / 2, 3.22f, .3f, gold, maxWidth: w - 4, fat: .02f);
        for (var x = 1.8f; x < w - 1.6f; x += .42f) i.Fill(Oval(x, 2.66f, .07f), gold.Light(.4f));
        // These four positions do not follow w. They centre on 5.55, which suits a front about 11
        // wide.
        foreach (var (text, x) in new[] { ("不", 3.9f), ("夜", 5.0f), ("戲", 6.1f), ("院", 7.2f) })
        {
            i.Soft(Oval(x, 5.75f, .55f), cyan.Fade(.35f), .2f);
            i.Text(text, x, 5.75f, .98f, cyan.Light(.6f), cyan.Fade(.6f), edgeWidth: .12f);
        }
        // Ten corners, 36 degrees apart and starting at the top, switch between the full radius
        // and .45 of it, which gives a star with five points. The three stars have radii of .42,
        // .62 and .82, so the largest reaches 7.9 + .82 = 8.72.
        for (var k = 0; k < 3; k++) i.Stroke(Corners(10, n => (MathF.PI / 2 + n * MathF.PI / 5, (n % 2 == 0 ? 1 : .45f) * (.42f + k * .2f))).Moved(w / 2, 7.9f), k switch { 0 => gold, 1 => pink, _ => cyan }, .06f);
        i.Lit = false;
    }

    /// <summary>Two wings of glass. Behind them the foyer has light, stairs and a carpet.</summary>
    static void Doors(StreetInk i, float x, float width)
    {
        const float Foot = .08f, Height = 2.25f, Frame = .1f;
        Hue dusk = 0x2A2458, light = ((Hue)0xFFD98A).Mix(dusk, .5f), carpet = ((Hue)0xC03A5A).Mix(dusk, .45f), brass = ((Hue)0xE0A850).Mix(dusk, .25f);
        var opening = Rect(x, Foot, width, Height);
        var middle = x + width / 2;
        i.In(opening, () =>
        {
            i.Fill(opening, light.Mix(dusk, .3f));
            // The light widens from 1 at the top to twice the door's width at the foot; In cuts
            // off what lies outside of the opening.
            i.Fill(Poly(middle - .5f, Foot + Height, middle - width, Foot, middle + width, Foot, middle + .5f, Foot + Height), light);
            for (var step = 0; step < 5; step++)
            {
                // Each step lies .16 higher and is .14 narrower than the one before, so the stairs
                // seem to lead away: half goes from .62 down to .34.
                var (half, y) = (.62f - step * .07f, Foot + .1f + step * .16f);
                i.Fill(Rect(middle - half - .2f, y, 2 * half + .4f, .05f), dusk.Mix(light, .45f));
                i.Fill(Rect(middle - half, y, 2 * half, .16f), step % 2 == 0 ? carpet : carpet.Light(.08f));
            }
            foreach (var side in new[] { -1, 1 }) i.Fill(Poly(middle + side * .34f, Foot, middle + side * .34f + .22f, Foot, middle + side * .34f + .72f, Foot + Height, middle + side * .34f + .5f, Foot + Height), Hue.White.Fade(.1f));
        });
        foreach (var left in new[] { x, middle })
        {
            // A stroke spreads to both sides of its path, so the path is set in by half of Frame
            // to keep the brass within its wing.
            i.Stroke(Rect(left + Frame / 2, Foot + Frame / 2, width / 2 - Frame, Height - Frame), brass, Frame);
            // left is a plain copy of x or middle, so the exact comparison holds. Both handles end
            // up .24 from the gap in the middle.
            var handle = left == x ? middle - .24f : middle + .24f;
            i.Line(brass.Light(.3f), .08f, handle, .85f, handle, 1.45f);
            i.Text(left == x ? "推" : "也推", left + width / 4, 1.75f, .3f, dusk, fat: .01f);
        }
    }

    /// <summary>Dim, as fighters stand before it.</summary>
    static void Poster(StreetInk i, float x, string name, string print, string icon, Hue colour)
    {
        const float Width = 1.2f, Height = 1.6f, Foot = .7f;
        // Most colours of the poster are mixed with dusk, which keeps it behind the fighters in
        // contrast.
        Hue dusk = 0x2A2458, paper = colour.Mix(dusk, .66f);
        var sheet = Rect(x, Foot, Width, Height, .04f);
        i.Shape(sheet, paper, 0, .8f);
        i.In(sheet, () =>
        {
            var (middle, high) = (x + Width / 2, Foot + .98f);
            // Eight rays at 45 degrees fill the circle; the extra 12 keep them from standing
            // upright.
            foreach (var ray in Enumerable.Range(0, 8))
                i.At(middle, high, () => i.Fill(Poly(0, 0, -.16f, 1.4f, .16f, 1.4f), paper.Light(.09f)), 1, ray * 45 + 12);
            i.At(middle, high, () => i.Sign(icon), .74f, -6);
            // The veil dims rays and icon together. The strip and the two texts come after it and
            // so keep their own contrast.
            i.Fill(Rect(x, Foot, Width, Height), dusk.Fade(.34f));
            i.Fill(Rect(x, Foot, Width, .52f), dusk.Mix(paper, .25f));
            i.Text(name, middle, Foot + .34f, .27f, colour.Light(.45f).Mix(dusk, .18f), maxWidth: Width - .16f);
            i.Text(print, middle, Foot + .12f, .13f, ((Hue)0xFFF4DC).Mix(dusk, .3f), maxWidth: Width - .16f, fat: .01f);
        });
        i.Outline(sheet, .8f);
        i.Line(((Hue)0xFFE8B0).Fade(.35f), .05f, x, Foot - .04f, x + Width, Foot - .04f);
    }

    /// <summary>Looks to the right, claws on the ridge at 0.</summary>
    static void Dragon(StreetInk i)
    {
        Hue scales = 0x3E9A6C, gold = 0xF0B83C, mane = 0xE8603A;
        // Drawn twice, .33 wide in the line colour and .22 in scales, which leaves an edge of
        // about .055 along both sides. The legs above use the same means; both strokes of a pair
        // must keep the same path.
        const string Spine = "M-1.22 .72 C-1.42 .5 -1.2 .3 -1.05 .42 C-.86 .6 -.82 .12 -.58 .14 C-.3 .16 -.34 .62 -.08 .6 C.2 .58 0 .12 .26 .14 C.52 .18 .4 .5 .42 .78";
        foreach (var (x, y) in new[] { (-.66f, .2f), (.2f, .2f) })       // short legs
        {
            i.Curve(i.Theme.Line, .2f, $"M{x} {y + .06f} Q{x + .22f} {y + .1f} {x + .2f} .02");
            i.Curve(scales.Dark(.12f), .11f, $"M{x} {y + .06f} Q{x + .22f} {y + .1f} {x + .2f} .02");
        }
        // The spikes go before the body, which hides their lower ends. Their places and turns are
        // set by hand along Spine, so a change of the curve means moving them as well.
        foreach (var (x, y, turn) in new[] { (-1.13f, .5f, 10f), (-.88f, .46f, -40), (-.42f, .36f, 50), (-.18f, .62f, 20), (.04f, .56f, -35), (.34f, .3f, 60), (.3f, .62f, 70) })
            i.At(x, y, () => i.Shape(Poly(-.1f, 0, 0, .27f, .1f, 0), gold, .02f, .7f), 1, turn);
        i.Curve(i.Theme.Line, .33f, Spine);
        i.Curve(scales, .22f, Spine);
        i.Curve(0xBFE08A, .07f, "M-.7 .1 Q-.5 .06 -.42 .2 M.14 .1 Q.36 .04 .44 .26");
        // The tuft sits at the start of Spine, the tail, and the head below at its other end near
        // (.42, .78).
        i.At(-1.24f, .74f, () => i.Shape(Svg("M0 -.1 C-.24 0 -.22 .2 -.3 .3 C-.1 .28 -.06 .4 .02 .46 C.04 .3 .2 .3 .2 .12 C.16 0 .08 -.06 0 -.1 Z"), mane, .03f, .8f), .8f);
        i.At(.46f, .9f, () =>
        {
            i.Shape(Svg("M.04 .26 L-.2 .42 L-.18 .26 L-.46 .3 L-.32 .12 L-.54 0 L-.3 -.04 L-.4 -.26 L-.14 -.16 L.06 -.2 Z"), mane, .04f, .8f);
            i.Curve(i.Theme.Line, .13f, "M-.04 .18 Q-.1 .42 -.34 .48 M-.16 .36 L-.12 .52");
            i.Curve(gold, .06f, "M-.04 .18 Q-.1 .42 -.34 .48 M-.16 .36 L-.12 .52");
            i.Shape(Svg("M-.2 -.12 C-.3 .16 -.06 .28 .1 .18 L.36 .2 C.5 .18 .48 .04 .4 .02 L.14 -.02 L.34 -.08 C.38 -.2 .1 -.26 -.04 -.22 Z"), scales.Light(.1f), .04f, .9f);
            i.Fill(Poly(.2f, 0, .26f, -.08f, .3f, .01f), 0xFFF8E8);
            i.Ball(.04f, .12f, .075f, .075f, 0xFFF8E8, 0, .6f);
            i.Fill(Oval(.065f, .12f, .035f), i.Theme.Line);
            i.Curve(i.Theme.Line, .045f, "M.4 .14 C.56 .2 .52 .34 .62 .36");
        }, 1.06f);
    }

    /// <summary>A temple gate with three roofs.</summary>
    static void Temple(StreetInk i, float w)
    {
        Hue red = 0xC23A2E, beam = 0x2E7F78, gold = 0xE8B850;
        void Roof(float x, float y, float half, float high)
        {
            // x is the centre and y the level of the eaves. The tips reach .5 beyond half and rise
            // by .55, while the upper edge spans only half - 1 to either side, so half must be
            // more than 1.
            i.Shape(Svg($"M{x - half - .5f} {y + .55f} Q{x - half + .2f} {y} {x - half + .9f} {y} L{x + half - .9f} {y} Q{x + half - .2f} {y} {x + half + .5f} {y + .55f} Q{x + half - .5f} {y + .45f} {x + half - 1} {y + high} L{x - half + 1} {y + high} Q{x - half + .5f} {y + .45f} {x - half - .5f} {y + .55f} Z"), i.Theme.Roof, .1f, 1.2f);
            for (var t = x - half + .9f; t < x + half - .8f; t += .34f)
            {
                i.Line(i.Shadow(i.Theme.Roof), .06f, t, y + .1f, t + (x - t) * .12f, y + high - .1f);
                i.Ball(t, y + .04f, .12f, .1f, i.Theme.Roof.Light(.15f), .03f, .7f);
            }
            i.Box(x - half + .9f, y + high - .08f, 2 * half - 1.8f, .2f, gold.Mix(i.Theme.Roof, .4f), .08f, .04f);
        }
        // The court is the farthest layer and must come before the columns and beams that frame
        // it.
        Court(i, w / 2);
        foreach (var x in new[] { 1f, 3.4f, w - 3.4f, w - 1 })
        {
            i.Box(x - .24f, .3f, .48f, 5, red, .04f, .1f);
            i.Box(x - .4f, 0, .8f, .55f, 0xC4BAA8, .05f, .07f);
        }
        // The side beams lie at 3.5 and the middle one at 4.1, which makes the central passage
        // higher. The middle comes last and so covers the ends of the other two.
        foreach (var (from, to, y) in new[] { (.7f, 3.7f, 3.5f), (w - 3.7f, w - .7f, 3.5f), (3, w - 3, 4.1f) })
        {
            i.Box(from, y, to - from, .42f, beam, .03f, .06f);
            for (var x = from + .4f; x < to - .2f; x += .62f) i.Fill(Poly(x - .17f, y + .21f, x, y + .34f, x + .17f, y + .21f, x, y + .08f), gold);
            i.Box(from, y + .5f, to - from, .24f, red.Light(.1f), .02f, .04f);
        }
        // Roofs are painted from low to high: the side roofs, then the upper storey that stands
        // between them, then the main roof over its top.
        Roof(2.2f, 4.4f, 1.9f, .85f);
        Roof(w - 2.2f, 4.4f, 1.9f, .85f);
        foreach (var x in new[] { 3.4f, w - 3.4f }) i.Box(x - .2f, 4.8f, .4f, 1.7f, red, .03f, .08f);
        i.Box(3.4f, 4.9f, w - 6.8f, 1.5f, beam.Dark(.2f), 0, .06f);
        Sign(i, w / 2, 5, 3.3f, "月老宮", "紅線自備，缺貨中", 0x5A2A28, 0xFFD878);
        Roof(w / 2, 6.4f, 3.1f, 1.2f);
        // The ridge of the main roof spans 7.52 to 7.72, so claws at 7.7 touch it. Dragon looks to
        // the right; flipping the right one turns both towards the pearl at w / 2.
        foreach (var (x, flip) in new[] { (w / 2 - 1.15f, false), (w / 2 + 1.15f, true) })     // two dragons quarrel about a pearl
            i.At(x, 7.7f, () => Dragon(i), .8f, 0, flip);
        i.Ball(w / 2, 8.1f, .22f, .22f, 0xFFD84A, .05f);
        i.Curve(0xE8603A, .06f, $"M{w / 2 - .12f} 8.36 Q{w / 2 - .04f} 8.5 {w / 2 - .1f} 8.62 M{w / 2 + .1f} 8.36 Q{w / 2 + .18f} 8.48 {w / 2 + .1f} 8.58");
        foreach (var x in new[] { 2.2f, w - 2.2f })
        {
            i.Line(i.Theme.Line, .04f, x, 3.5f, x, 3.2f);
            i.Ball(x, 2.9f, .34f, .3f, 0xD84A36, .07f);
            i.Text("緣", x, 2.9f, .32f, 0xFFE0A0, serif: true);
        }
    }

    /// <summary>Seen through the gate: steps, a hall in the haze, and what people burn for love.</summary>
    static void Court(StreetInk i, float x)
    {
        Hue haze = i.Theme.Haze, stone = ((Hue)0xC4BAA8).Mix(haze, .3f);
        // Half haze pushes the hall back. The incense bowl keeps its full colours, which makes it
        // look nearer.
        Hue Far(Hue colour) => colour.Mix(haze, .5f);
        i.Fill(Rect(x - 1.5f, .9f, 3, 1.5f), Far(0xD8A88C));
        for (var at = x - 1.35f; at < x + 1.4f; at += .54f) i.Fill(Rect(at - .07f, .9f, .14f, 1.5f), Far(0xB8402E));
        i.Fill(Rect(x - .36f, .9f, .72f, 1.15f, .05f), Far(0x6A3028));
        i.Fill(Svg($"M{x - 2.3f} 2.55 Q{x - 1.7f} 2.25 {x - 1.4f} 2.25 L{x + 1.4f} 2.25 Q{x + 1.7f} 2.25 {x + 2.3f} 2.55 Q{x + 1.6f} 2.6 {x + 1.2f} 3.15 L{x - 1.2f} 3.15 Q{x - 1.6f} 2.6 {x - 2.3f} 2.55 Z"), Far(i.Theme.Roof));
        // Six steps of .16 end at .96, just over the hall's foot at .9, so no gap shows between
        // them.
        for (var step = 0; step < 6; step++) i.Fill(Rect(x - 1.9f + step * .06f, step * .16f, 3.8f - step * .12f, .16f), step % 2 == 0 ? stone : stone.Dark(.07f));
        foreach (var stick in new[] { -.16f, 0, .16f })
        {
            // At the foot the sticks stand at 60 % of their spread above, so they fan out. Bowl
            // and rim are painted later and hide their lower ends.
            i.Line(0xA84A34, .035f, x + stick * .6f, .95f, x + stick, 1.42f);
            i.Curve(((Hue)0xFFFFFF).Fade(.5f), .05f, $"M{x + stick} 1.46 q.14 .2 0 .4 q-.14 .2 0 .42");
        }
        i.Shape(Svg($"M{x - .52f} .92 L{x + .52f} .92 C{x + .5f} .5 {x + .3f} .36 {x} .36 C{x - .3f} .36 {x - .5f} .5 {x - .52f} .92 Z"), 0xB08A4A, .07f);
        i.Box(x - .6f, .88f, 1.2f, .13f, 0xC8A05A, .04f, .03f);
        foreach (var leg in new[] { -.32f, .32f }) i.Box(x + leg - .07f, .08f, .14f, .38f, 0x9A7640, .03f, .03f);
    }

    /// <summary>A glasshouse whose plants want out.</summary>
    static void Greenhouse(StreetInk i, float w)
    {
        Hue glass = 0xBFE8E0, frame = 0xF4F6E8, leaf = i.Theme.Leaf;
        var mid = w / 2;
        // The controls at 9.2 pull the top to .25 * 3.4 + .75 * 9.2 = 7.75, which is why the ribs
        // further down end at 7.72.
        var dome = Svg($"M{mid - 2.9f} 3.4 C{mid - 3.1f} 9.2 {mid + 3.1f} 9.2 {mid + 2.9f} 3.4 Z");
        var hall = Svg($"M.2 0 L.2 2.9 C.5 4.6 2.6 4.9 {mid} 4.9 C{w - 2.6f} 4.9 {w - .5f} 4.6 {w - .2f} 2.9 L{w - .2f} 0 Z");
        // The plants are clipped to the given glass, so bushes may overrun its edge. They stand
        // 1.25 * size apart at slightly uneven heights.
        void Plants(SKPath inside, float from, float to, float y, float size) => i.In(inside, () =>
        {
            for (var x = from; x < to; x += size * 1.25f) i.Bush(x, y + i.Chance.Between(-.2f, .35f), size, size * .8f, leaf.Mix(glass, i.Chance.Between(.2f, .5f)), 7, .4f);
        });
        i.Shape(dome, glass, .1f);
        Plants(dome, mid - 2.2f, mid + 2.4f, 4.9f, .85f);
        i.In(dome, () =>
        {
            i.Line(leaf.Dark(.3f).Mix(glass, .2f), .22f, mid + .1f, 3, mid - .1f, 6.5f);
            // Seven leaves from -8 to 172 degrees make a fan over the upper half of the trunk's
            // end.
            for (var k = 0; k < 7; k++) i.At(mid - .1f, 6.5f, () => i.Shape(Svg("M0 0 Q.5 .45 1.35 -.05 Q.6 .1 0 0 Z"), leaf, .05f, .7f), 1, k * 30 - 8);
            i.Fill(Poly(mid - 2.2f, 3, mid - 1.2f, 3, mid + .3f, 9, mid - .7f, 9), Hue.White.Fade(.25f));
        });
        foreach (var k in new[] { -.66f, -.33f, 0, .33f, .66f }) i.Curve(frame, .09f, $"M{mid + k * 2.9f} 3.4 Q{mid + k * 3.2f} 6.6 {mid + k * .5f} 7.72");
        i.Stroke(dome, frame, .16f);
        i.Outline(dome, .8f);
        // The hall comes after the dome and covers its lower end: the dome starts at 3.4, while
        // the hall reaches up to 4.9.
        i.Shape(hall, glass.Mix(leaf, .1f), .1f);
        Plants(hall, .8f, w - .4f, 3.3f, .75f);
        i.In(hall, () =>
        {
            // Covers the lower parts of the bushes with one even tone, so that the zone behind the
            // fighters stays quiet.
            i.Fill(Rect(0, 0, w, 2.5f), glass.Mix(leaf, .38f).Dark(.08f));
            for (var x = .8f; x < w; x += 1.1f) i.Bush(x, .7f, .6f, .5f, leaf.Mix(glass, .35f).Dark(.1f), 6, 0);
            for (var x = 1.1f; x < w; x += 1.1f) i.Line(frame, .08f, x, 0, x, 5);
            i.Line(frame, .12f, 0, 2.55f, w, 2.55f);
        });
        i.Stroke(hall, frame, .16f);
        i.Outline(hall, .9f);
        i.Box(0, 0, w, .4f, 0xC0905C, .04f, .07f);
        i.Box(mid - .9f, 0, 1.8f, 2.45f, frame, .06f, .06f);
        i.Box(mid - .72f, .1f, 1.44f, 2.2f, glass.Mix(leaf, .3f), .04f, 0, .8f);
        Sign(i, mid, 2.75f, 4.7f, "發呆植物園", "植物比你忙", 0x3F8A62, 0xFFFBE0);
        i.At(w - 1.4f, 4.5f, () =>                                   // one has made it
        {
            i.Curve(i.Theme.Line, .24f, "M0 -.3 C-.2 .5 .5 .7 .3 1.3");
            i.Curve(leaf, .14f, "M0 -.3 C-.2 .5 .5 .7 .3 1.3");
            // 1.047 is about a third of pi, so six petals close the ring. The face is painted over
            // their inner ends.
            for (var k = 0; k < 6; k++) i.Ball(.3f + MathF.Sin(k * 1.047f) * .34f, 1.5f + MathF.Cos(k * 1.047f) * .34f, .22f, .22f, 0xF07A8A, .04f);
            i.Ball(.3f, 1.5f, .26f, .26f, 0xFFD84A, .04f);
            i.Fill(Oval(.22f, 1.55f, .035f, .05f), i.Theme.Line);
            i.Fill(Oval(.4f, 1.55f, .035f, .05f), i.Theme.Line);
            i.Curve(i.Theme.Line, .03f, "M.2 1.42 Q.3 1.34 .42 1.42");
        });
    }

    /// <summary>The way down goes through a mouth.</summary>
    static void DemonGate(StreetInk i, float w)
    {
        Hue skin = 0xA0505C, bone = 0xE8D4B4;
        var mid = w / 2;
        // The horns come first, as the head painted next hides their roots. One shape serves both
        // sides by way of flip.
        foreach (var flip in new[] { false, true })
            i.At(flip ? mid + 2.6f : mid - 2.6f, 6.5f, () => i.Shape(Svg("M.5 .2 C-.6 .2 -1.9 .9 -1.8 2.6 C-1.3 1.6 -.3 1.5 .7 1.4 Z"), bone, .14f), 1, 0, flip);
        i.Shape(Svg($"M.1 0 C0 3.4 .8 7.6 {mid - 1.6f} 8 C{mid - .6f} 8.3 {mid + .6f} 8.3 {mid + 1.6f} 8 C{w - .8f} 7.6 {w} 3.4 {w - .1f} 0 Z"), skin, .2f, 1.3f);
        i.Curve(i.Shadow(skin), .14f, $"M1 4.3 Q1.9 4.8 2.6 4.4 M{w - 1} 4.3 Q{w - 1.9f} 4.8 {w - 2.6f} 4.4 M{mid - .5f} 7.5 Q{mid} 7.2 {mid + .5f} 7.5");
        // Eyes and mouth share this lit stretch, which ends before the outline of the mouth.
        i.Lit = true;
        foreach (var (x, flip) in new[] { (mid - 1.8f, false), (mid + 1.8f, true) })
            i.At(x, 6.1f, () =>
            {
                i.Shape(Svg("M-1 .55 C-.8 -.6 .7 -.75 1 -.1 Z"), 0xFFC83A, .06f, 1.1f);
                i.Fill(Oval(.2f, -.12f, .16f, .3f), 0x3A0A14);
                i.Line(i.Theme.Line, .22f, -1.15f, .75f, 1.1f, 0);
            }, 1, 0, flip);

        // The mouth is the gate: fire behind, teeth above and below.
        var mouth = Svg($"M{mid - 3.1f} 0 C{mid - 3.3f} 2.6 {mid - 2} 3.1 {mid} 3.1 C{mid + 2} 3.1 {mid + 3.3f} 2.6 {mid + 3.1f} 0 Z");
        i.Fill(mouth, 0x4A1018);
        i.In(mouth, () =>
        {
            // From the dark ground of the mouth inwards, the smaller and brighter oval must come
            // last to look like the heart of the fire.
            i.Fill(Oval(mid, 0, 2.7f, 2.3f), ((Hue)0xC83A1E).Mix(0x4A1018, .4f));
            i.Fill(Oval(mid, 0, 1.8f, 1.5f), ((Hue)0xF0702A).Mix(0x4A1018, .35f));
            for (var k = 0; k < 5; k++) i.Line(((Hue)0x2A0810).Fade(.5f), .08f, mid - 2.6f + k * .12f, .2f + k * .22f, mid + 2.6f - k * .12f, .2f + k * .22f);      // steps
        });
        i.Lit = false;
        i.Outline(mouth, 1.3f);
        for (var k = 0; k < 7; k++)
        {
            var x = mid - 2.4f + k * .8f;
            // Lowers the roots of the teeth towards the corners, along the curve of the lip. In
            // the middle y is 3; for the outermost, (2.4 / 2.9) cubed * .7 = .40 gives 2.60. Even
            // teeth are .75 long and odd ones .5, so these two end at 2.5 and 1.85.
            var y = 3 - MathF.Pow(MathF.Abs(x - mid) / 2.9f, 3) * .7f;
            i.Shape(Poly(x - .26f, y + .08f, x, y - (k % 2 == 0 ? .75f : .5f), x + .26f, y + .08f), bone, .06f);
        }
        foreach (var x in new[] { mid - .45f, mid + .45f }) i.Fill(Oval(x, 4.75f, .16f, .22f), i.Theme.Line);
        Sign(i, mid, 3.3f, 3.9f, "鬼門關", "出口在哪？沒有出口", 0x2A1420, 0xFFB04A);
    }
}
