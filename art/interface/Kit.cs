/*
 * Paints widget bodies onto the canvas in layers, where each layer hides part of the one before.
 * Most bodies build a path, stroke it in ink, fill it so that only the outer half of the stroke
 * stays, and then hand the inner details to In with the path that bounds them. Slab is the shared
 * body that buttons, panels, knobs, switches and banners build on, with Quad giving the outline
 * and Halftone and Rays the texture. The calls keep no state between them except the canvas, whose
 * shifts and clips are undone before a method returns.
 */
namespace Art.Interface;

/// <summary>
/// The bodies of all widgets, drawn at their own size so that nothing is ever stretched: a hard shadow straight down, an
/// outline of ink, a lip at the foot and a flat face with a lighter upper part.
/// </summary>
public sealed class Kit(SKCanvas canvas) : Pencil(canvas)
{
    /// <summary>
    /// The width of ink that is seen: Slab strokes at twice this, and the fill covers the inner
    /// half.
    /// </summary>
    public const float Line = 5;
    const float Gloss = 50;                                         // the most that the light covers: on a tall ground it would end among the words

    /// <summary>How far a speech bubble points down to who speaks.</summary>
    public const float Tail = 34;

    // Plain shapes

    public static SKPath Quad(Box r, float corner, float lean = 0) => Paths.Rounded(
        [new(r.X + lean, r.Y), new(r.Right + lean, r.Y), new(r.Right - lean, r.Bottom), new(r.X - lean, r.Bottom)], MathF.Max(.01f, MathF.Min(corner, MathF.Min(r.W, r.H) / 2 - .5f)));

    public void Fill(Box r, Hue colour, float corner = 0, float lean = 0)
    {
        // Quad moves the top edge right and the bottom edge left by lean, so a leaning box reaches
        // that far beyond r on both sides. It also holds the corner just under half the shorter
        // side: 30 on a box 60 high becomes 29.5. Whoever calls Quad disposes the path.
        using var path = Quad(r, corner, lean);
        Fill(path, colour);
    }

    /// <summary>The one body of all widgets.</summary>
    public void Slab(Box r, Hue face, float corner = 18, float lean = 0, float lip = 8, float line = Line, float shadow = 7, bool gloss = true, bool dots = false)
    {
        using var all = Quad(r, corner, lean);
        if (shadow > 0)
        {
            // The shift holds only between Save and Restore; without the Restore the body itself
            // would land on its shadow.
            Canvas.Save();
            Canvas.Translate(0, shadow);
            Stroke(all, Palette.Ink.Fade(.45f), line * 2);
            Fill(all, Palette.Ink.Fade(.45f));
            Canvas.Restore();
        }
        // Must come before the fills: they cover the half of the stroke that lies inside.
        Stroke(all, Palette.Ink, line * 2);
        // Fills the whole shape in the dark tone; the face laid over it is shorter by lip, and the
        // strip left at the foot is the lip.
        Fill(all, face.Deep(.42f));
        var upper = r with { H = r.H - lip };
        // The lean shrinks with the height so that the sides keep their slope: 100 high with lean
        // 7 and lip 10 gives 6.3 over 90, still .14 per unit.
        using var top = Quad(upper, corner, lean * (1 - lip / r.H));
        Fill(top, face);
        In(top, () =>
        {
            if (dots) Halftone(new(r.X, r.Y + r.H * .35f, r.W, r.H * .65f), face.Deep(.14f), 15);
            // Leaves only this drawing step, after the dots: a face without gloss can still be
            // dotted.
            if (!gloss) return;
            // Starts 20 above and beside the box so that lean and corners are covered too. The
            // light takes 46% of the face up to about 108 high, and stays at 50 from there on.
            Fill(new Box(r.X - 20, r.Y - 20, r.W + 40, 20 + MathF.Min(upper.H * .46f, Gloss)), face.Light(.24f));
            using var edge = Quad(upper.Pad(line * .5f), corner - 2, lean);
            Canvas.Save();
            // Keeps the bright line to the upper 30%; otherwise it would run round the whole face.
            Canvas.ClipRect(new SKRect(r.X - 30, r.Y - 5, r.Right + 30, r.Y + r.H * .3f));
            Stroke(edge, face.Light(.75f), 3);
            Canvas.Restore();
        });
    }

    /// <summary>The same for what is round.</summary>
    public void Disc(float x, float y, float radius, Hue face, float shadow = 8)
    {
        using var all = Paths.Oval(x, y, radius);
        if (shadow > 0)
        {
            Canvas.Save();
            Canvas.Translate(0, shadow);
            Stroke(all, Palette.Ink.Fade(.4f), 12);
            Fill(all, Palette.Ink.Fade(.4f));
            Canvas.Restore();
        }
        Stroke(all, Palette.Ink, 14);
        Fill(all, face.Deep(.42f));
        // Smaller by 5% and raised by 4.5%: at radius 100 the dark rim is .5 at the top and 9.5 at
        // the foot, which makes the lip.
        using var top = Paths.Oval(x, y - radius * .045f, radius * .95f);
        Fill(top, face);
        In(top, () =>
        {
            using var light = Paths.Oval(x - radius * .12f, y - radius * .22f, radius * .86f);
            Fill(light, face.Light(.26f));
            using var core = Paths.Oval(x, y, radius * .74f);
            Fill(core, face.Mix(Palette.Ink, .12f));
        });
        using var shine = Paths.Rounded([new(x - radius * .62f, y - radius * .66f), new(x - radius * .2f, y - radius * .87f), new(x - radius * .2f, y - radius * .82f), new(x - radius * .58f, y - radius * .6f)], 3);
        Fill(shine, Hue.White.Fade(.9f));
    }

    /// <summary>Comic print dots that grow downwards, or upwards.</summary>
    public void Halftone(Box r, Hue colour, float step, bool up = false)
    {
        using var dots = new SKPathBuilder();
        var row = 0;
        // Step must be above zero or the loop would not end. Rows lie half a step apart, and the
        // row is counted in the loop's head so that skipped rows still keep the stagger. Dots run
        // past the right and lower edges, so callers that need a clean edge draw inside In.
        for (var y = r.Y; y < r.Bottom + step; y += step / 2, row++)
        {
            var share = (y - r.Y) / r.H;
            // Grows from nothing to .46 of a step: with step 20 the largest dot has radius 9.2,
            // and rows in the first 9% or so are left out as too small.
            var radius = step * .46f * Math.Clamp(up ? 1 - share : share, 0, 1);
            if (radius < .8f) continue;
            // Large dots overlap their diagonal neighbours. In one path, all wound the same way,
            // they are filled once, so a see-through colour does not darken where they meet.
            for (var x = r.X + row % 2 * step / 2; x < r.Right + step; x += step) dots.AddCircle(x, y, radius, SKPathDirection.Clockwise);
        }
        using var path = dots.Detach();
        Fill(path, colour);
    }

    public void Rays(float x, float y, float radius, int count, Hue colour, float turn = 0)
    {
        using var path = RaysOf(x, y, radius, count, turn);
        Fill(path, colour);
    }

    /// <summary>
    /// The caller owns the path and disposes it. A count of zero gives an empty one.
    /// </summary>
    public static SKPath RaysOf(float x, float y, float radius, int count, float turn)
    {
        using var rays = new SKPathBuilder();
        for (var i = 0; i < count; i++)
        {
            // Each ray takes half of its share of the circle, so rays and gaps are equally wide:
            // 12 rays stand 30 degrees apart and are 15 wide.
            float angle = (i * 360f / count + turn) * MathF.PI / 180, half = MathF.PI / count * .5f;
            rays.MoveTo(x, y);
            rays.LineTo(x + MathF.Cos(angle - half) * radius, y + MathF.Sin(angle - half) * radius);
            rays.LineTo(x + MathF.Cos(angle + half) * radius, y + MathF.Sin(angle + half) * radius);
            rays.Close();
        }
        return rays.Detach();
    }

    // Widgets

    public void Button(Box r, Hue tone, WidgetState look, bool strong)
    {
        // 11% of the height, held between 7 and 13: a button 100 high has a lip of 11.
        var lip = Lip(r.H);
        var lean = MathF.Min(r.H, 120) * .07f;
        var face = look switch { WidgetState.Disabled => Palette.Get("lock"), WidgetState.Hover => tone.Light(.22f), WidgetState.Pressed => tone.Deep(.12f), _ => tone };
        // The top sinks by what the lip loses, so foot and face height stay: 100 high with lip 11
        // becomes 91 with lip 2, and the face is 89 both times. The right side is worked out
        // before either value is set, so r still uses the old lip.
        if (look == WidgetState.Pressed) (r, lip) = (new(r.X, r.Y + lip - 2, r.W, r.H - lip + 2), 2);
        if (strong && look != WidgetState.Disabled)
        {
            // Comes before the slab, whose ink covers 5 of the 11 that reach outwards; about 6 of
            // yellow remain.
            using var halo = Quad(r, 18, lean);
            Stroke(halo, Palette.Get("yellow").Light(.3f), Line * 2 + 12);
        }
        Slab(r, face, MathF.Min(r.H * .24f, 30), lean, lip, Line, look == WidgetState.Pressed ? 2 : 7, dots: r.H > 130);
    }

    /// <summary>The edge at a button's foot: so far its face goes down when it is pressed.</summary>
    public static float Lip(float height) => Math.Clamp(height * .11f, 7, 13);

    /// <summary>Paper with print dots at its foot.</summary>
    public void Panel(Box r, Hue tone, Hue face, bool paper)
    {
        Slab(r, face, 26, 0, 10, 6, 10, gloss: false);
        // Takes off the lip of 10 first, so that the inner frame has the same margin of 9 all
        // round the face.
        using var inner = Quad((r with { H = r.H - 10 }).Pad(9), 18);
        var dotted = MathF.Min(240, r.H * .5f);
        In(inner, () => Halftone(new(r.X, r.Bottom - dotted, r.W, dotted), face.Mix(tone, paper ? .13f : .3f), 20));
        Stroke(inner, face.Mix(tone, .38f), 3);
    }

    /// <summary>An item's cell: the frame tells the rarity by colour, by pips and by ornament.</summary>
    public void Cell(Box r, int rarity)
    {
        // All measures are meant for a cell 120 wide and grow with the width; a cell 240 wide
        // doubles them.
        var k = r.W / 120;
        var t = Rarity.Of(rarity);
        using var all = Quad(r, 18 * k);
        // The outline stops shrinking at .7, so the frame of a small cell still reads: at half
        // size it is 6.3 and not 4.5.
        Stroke(all, Palette.Ink, 9 * MathF.Max(.7f, k));
        Fill(all, t.Frame);
        In(all, () =>
        {
            Fill(new Box(r.X, r.Bottom - 9 * k, r.W, 20), t.Frame.Deep(.4f));
            Fill(new Box(r.X, r.Y, r.W, 4 * k), t.Frame.Light(.7f));
        });
        // Leaves 9 at the top and sides but 13 at the foot, where the pips sit.
        var room = new Box(r.X + 9 * k, r.Y + 9 * k, r.W - 18 * k, r.H - 22 * k);
        using var inner = Quad(room, 11 * k);
        Fill(inner, t.Back);
        In(inner, () =>
        {
            // Rays begin at rarity 3, grow stronger at 4, and number nine instead of seven at 5.
            if (rarity >= 3) Rays(r.CX, r.CY, r.W, rarity == 5 ? 9 : 7, t.Back.Mix(t.Frame, rarity >= 4 ? .5f : .35f), 8);
            using var glow = Paths.Oval(r.CX, r.CY - 2 * k, r.W * .35f);
            Fill(glow, t.Frame.Light(.5f));
            Halftone(room, t.Back.Deep(.25f).Fade(.5f), 11 * k);
        });
        Stroke(inner, Palette.Ink.Fade(.75f), 3 * k);
        if (rarity >= 3)
            foreach (var x in new[] { r.X + 7 * k, r.Right - 7 * k })
            {
                using var knob = Quad(Box.At(x, r.Y + 7 * k, 17 * k, 17 * k), 5 * k);
                Stroke(knob, Palette.Ink, 5 * k);
                Fill(knob, Palette.Get(rarity == 5 ? "glass" : "gold"));
            }
        for (var i = 0; i < rarity; i++)
        {
            // Centres the row: four pips stand at -19.5, -6.5, 6.5 and 19.5 in a cell 120 wide.
            // Rarity 0 has none.
            using var pip = Paths.Oval(r.CX + (i - (rarity - 1) / 2f) * 13 * k, r.Bottom - 8 * k, 4.6f * k);
            Stroke(pip, Palette.Ink, 4 * k);
            Fill(pip, Palette.Get("yellow"));
        }
    }

    public void EmptyCell(Box r)
    {
        // Goes by the shorter side, whereas Cell goes by the width alone.
        var k = MathF.Min(r.W, r.H) / 120;
        using var all = Quad(r, 18 * k);
        Stroke(all, Palette.Get("tan"), 8 * MathF.Max(.6f, k));
        Fill(all, Palette.Get("sand").Mix(Palette.Get("cream"), .3f));
        In(all, () => Fill(new Box(r.X, r.Y, r.W, 9 * k), Palette.Get("tan").Fade(.7f)));
    }

    /// <summary>A gauge, empty or full: the painter cuts the full one to its value.</summary>
    public void Bar(Box r, Hue? tone, int parts = 0, bool straight = false)
    {
        var lean = straight ? 0 : r.H * .18f;
        using var all = Quad(r, r.H * .3f, lean);
        Stroke(all, Palette.Ink, 10);
        Fill(all, Palette.Get("night"));
        In(all, () =>
        {
            // Without a tone only the dark ground is left. Outline, foot shade and dividers are
            // the same either way, so a cut full gauge fits over the empty one.
            if (tone is { } colour)
            {
                Fill(all, colour);
                Fill(new Box(r.X - 20, r.Y, r.W + 40, r.H * .4f), Hue.White.Fade(.32f));
            }
            Fill(new Box(r.X - 20, r.Y + r.H * .8f, r.W + 40, r.H), Palette.Ink.Fade(.22f));
            // Draws only the inner borders: 3 parts on 300 give lines centred at 100 and 200,
            // while 0 or 1 gives none. They take the gauge's lean and height, so they run parallel
            // to its ends.
            for (var i = 1; i < parts; i++) Fill(new Box(r.X + r.W * i / parts - 1.5f, r.Y, 3, r.H), Palette.Ink.Fade(.6f), 0, lean);
        });
    }

    public void Knob(Box r)
    {
        Slab(r, Palette.Get("yellow"), 14, 0, 7, 5, 4);
        for (var i = -1; i <= 1; i++) Fill(Box.At(r.CX + i * 9, r.CY - 4, 3, r.H * .38f), Palette.Get("brass"), 1);
    }

    public void Switch(Box r, bool on, WidgetState look)
    {
        var t = r.Mid(126, 60);
        using var all = Quad(t, 30);
        Stroke(all, Palette.Ink, 10);
        // On is asked first, so the disabled colour shows only on a switch that is off.
        Fill(all, Palette.Get(on ? "green" : look == WidgetState.Disabled ? "lock" : "tan"));
        In(all, () => Fill(new Box(t.X, t.Y, t.W, 12), Palette.Ink.Fade(.25f)));
        Letters.Draw(Canvas, on ? "ON" : "OFF", on ? t.X + 34 : t.Right - 34, t.CY, 23, Hue.White, Align.Center, 3, heavy: true);
        // The thumb sits at the end away from the word and is 6 taller than the track.
        Slab(Box.At(on ? t.Right - 32 : t.X + 32, t.CY - 1, 58, 66), Palette.Get(on ? "yellow" : "cream"), 26, 0, 7, 5, 3);
    }

    public void Field(Box r, bool edited)
    {
        using var all = Quad(r, 16);
        // Lies under the ink, which hides its middle: 6 of yellow show outside the outline.
        if (edited) Stroke(all, Palette.Get("yellow"), 22);
        Stroke(all, Palette.Ink, 10);
        Fill(all, Hue.White);
        In(all, () => Fill(new Box(r.X, r.Y, r.W, 9), Palette.Get("sand")));
    }

    /// <summary>A dark pill with a lighter upper half, for amounts.</summary>
    public void Purse(Box r)
    {
        using var all = Quad(r, r.H / 2);
        Stroke(all, Palette.Ink, 10);
        Fill(all, Palette.Get("night"));
        In(all, () => Fill(new Box(r.X, r.Y, r.W, r.H * .45f), Palette.Get("dusk")));
    }

    /// <summary>A wide ribbon with folded ends inside the rectangle.</summary>
    public void Banner(Box r, Hue tone)
    {
        // The ends take at most 16% of the width each: 600 by 100 gives min(85, 96) = 85.
        var fold = MathF.Min(r.H * .85f, r.W * .16f);
        var body = new Box(r.X + fold, r.Y, r.W - 2 * fold, r.H * .86f);
        foreach (var side in new[] { -1, 1 })
        {
            // Measures from the outer edge inwards, so one list of points serves both ends as
            // mirror images.
            float X(float inwards) => side < 0 ? r.X + inwards : r.Right - inwards;
            var (top, bottom) = (r.Y + r.H * .2f, r.Bottom);
            // Runs half a fold further in than the body's edge, so no gap opens behind it; the
            // body is therefore drawn last.
            using var end = Paths.Rounded([new(X(fold * 1.5f), top), new(X(0), top), new(X(fold * .36f), (top + bottom) / 2), new(X(0), bottom), new(X(fold * 1.5f), bottom)], 4);
            Stroke(end, Palette.Ink, 12);
            Fill(end, tone.Deep(.3f));
            using var shade = Paths.Rounded([new(X(fold * 1.5f), body.Bottom - 6), new(X(fold), body.Bottom - 6), new(X(fold * 1.5f), bottom)], 1);
            Stroke(shade, Palette.Ink, 6);
            Fill(shade, tone.Deep(.65f));
        }
        Slab(body, tone, 12, 0, 10, 6, 8, dots: true);
    }

    /// <summary>A speech bubble; its tail points down at a share of its width.</summary>
    public void Bubble(Box r, Hue face, float tip)
    {
        // The rectangle includes the tail, so it must be higher than Tail for any body to remain.
        var body = r with { H = r.H - Tail };
        using var round = Quad(body, MathF.Min(30, body.H * .45f), 4);
        var x = r.X + r.W * tip;
        // The tail's root moves a quarter of the way to the middle: 400 wide with tip .3 has its
        // point at 120 and its root from 122 to 164. It starts 10 inside the body so that the two
        // surely overlap.
        using var tail = Paths.Rounded([new(x, r.Bottom), new(x + (r.CX - x) * .25f - 18, body.Bottom - 10), new(x + (r.CX - x) * .25f + 24, body.Bottom - 10)], 2);
        // Joined into one shape, or the ink would draw a line between body and tail.
        using var all = round.Op(tail, SKPathOp.Union)!;
        Canvas.Save();
        Canvas.Translate(5, 7);
        Fill(all, Palette.Ink.Fade(.4f));
        Canvas.Restore();
        Stroke(all, Palette.Ink, 11);
        Fill(all, face);
        In(all, () => Halftone(new(r.X, r.Y + r.H * .5f, r.W, r.H * .6f), Palette.Get("sand").Fade(.55f), 13));
    }

    /// <summary>A frame for a person; rays behind the head.</summary>
    public void Portrait(Box r, Hue tone)
    {
        using var all = Quad(r, MathF.Min(24, r.W * .14f));
        Stroke(all, Palette.Ink, 14);
        // Narrower than the ink under it, so gold shows next to the picture with ink around it.
        Stroke(all, Palette.Get("gold"), 5);
        Fill(all, tone.Light(.2f));
        In(all, () =>
        {
            Rays(r.CX, r.CY, r.H, 14, tone.Light(.5f));
            Halftone(new(r.X, r.CY, r.W, r.H / 2), tone.Deep(.2f).Fade(.5f), 16);
        });
    }
}
