/*
 * Draws the quads of an effect, with plain figures among them, through the street camera. The
 * public Draw merges the two from far to near and calls one private Draw for a quad and another
 * for a figure; both draw nothing if the camera has no place for them. The quads must come sorted,
 * those on the ground first and the others by falling Depth, since they are walked through only
 * once.
 */
using Art.Effects;
using Art.Pen;
using SkiaSharp;
using Theatre.Effects;
using static Art.Pen.Paths;

namespace Workbench.Sheets;

/// <summary>A plain figure that stands about on sheets, to judge sizes and whether one still sees him.</summary>
readonly record struct Mannequin(float X, float Z, Hue Colour);

/// <summary>Draws effects as the game's camera sees them, without a window.</summary>
sealed class EffectShot(SpriteAtlas atlas, StreetShot camera)
{
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    public void Draw(SKCanvas canvas, ReadOnlySpan<EffectQuad> quads, params Mannequin[] people)
    {
        var next = 0;
        for (; next < quads.Length && quads[next].Ground; next++) Draw(canvas, quads[next]);
        foreach (var person in people.OrderByDescending(p => p.Z))
        {
            // With a figure at 3, quads at depths 5, 3 and 2 come out as 5, the figure, 3, 2: at
            // equal depth the quad covers him.
            for (; next < quads.Length && quads[next].Depth > person.Z; next++) Draw(canvas, quads[next]);
            Draw(canvas, person);
        }
        for (; next < quads.Length; next++) Draw(canvas, quads[next]);
    }

    void Draw(SKCanvas canvas, in EffectQuad q)
    {
        var part = atlas[q.Sprite, q.Phase];
        // Takes the upper left corner and the steps for one sprite pixel to the right and down; V
        // points up, hence the minus.
        if (camera.Place(q.At - q.U / 2 + q.V / 2, q.U / part.Width, q.V / -part.Height) is not { } place) return;
        canvas.Save();
        canvas.Concat(place);
        // Modulate multiplies the sprite by the colour, alpha included. Lights are then added to
        // what lies below, other quads cover it.
        using var filter = SKColorFilter.CreateBlendMode((SKColor)new Hue(q.Colour.X, q.Colour.Y, q.Colour.Z, q.Colour.W), SKBlendMode.Modulate);
        using var brush = new SKPaint { ColorFilter = filter, BlendMode = q.Light ? SKBlendMode.Plus : SKBlendMode.SrcOver };
        canvas.DrawImage(atlas.Image, part, SKRect.Create(0, 0, part.Width, part.Height), Smooth, brush);
        canvas.Restore();
    }

    void Draw(SKCanvas canvas, Mannequin person)
    {
        // One unit is a metre and Y points up, so the feet are at 0 and the head sits round 1.42.
        // Later shapes cover earlier ones.
        if (camera.Place(new(person.X, 0, person.Z), Vector3.UnitX, Vector3.UnitY) is not { } place) return;
        canvas.Save();
        canvas.Concat(place);
        var ink = new Ink(canvas, new(1)) { Width = .05f };
        ink.Fill(Oval(0, 0, .5f, .09f), Palette.Ink.Fade(.4f));
        foreach (var x in new[] { -.13f, .18f })
        {
            ink.Box(x - .1f, .12f, .2f, .38f, 0x3A3450);
            ink.Shape(Svg($"M{x - .12f} 0 h.3 q.06 .14 -.08 .15 h-.2 Z"), 0xF4E8D8, 0);
        }
        ink.Shape(Svg("M-.36 .5 C-.46 .95 -.3 1.15 0 1.15 C.3 1.15 .44 .95 .36 .5 Q0 .4 -.36 .5 Z"), person.Colour);
        ink.Ball(.56f, .76f, .12f, .12f, 0xFFD2A8, .03f);
        ink.Ball(.02f, 1.42f, .4f, .37f, 0xFFD2A8, .08f);
        ink.Shape(Svg("M-.42 1.42 C-.5 1.95 .5 1.95 .44 1.5 Q.1 1.66 -.1 1.5 Q-.3 1.6 -.42 1.42 Z"), person.Colour.Dark(.4f), .06f);
        foreach (var x in new[] { .12f, .3f }) ink.Fill(Oval(x, 1.38f, .05f, .08f), Palette.Ink);
        canvas.Restore();
    }
}
