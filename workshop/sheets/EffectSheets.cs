/*
 * Paints contact sheets of effects, a row of six pictures each, and a sheet of the sprites behind
 * them. Paint picks the effects and cuts them into pages, Sheet lays out the rows, Row settles
 * time span and width of view, and Cell draws one moment over the street. Film plays an effect
 * tick by tick on a stage of its own and hands the quads of each chosen moment to a callback. Row
 * has it run twice, first through Reach to measure, then to draw. Atlas, camera and street picture
 * are made once and serve all cells.
 */
using System.Globalization;
using Art.Effects;
using Art.Pen;
using Art.Streets;
using SkiaSharp;
using Theatre.Effects;
using Theatre.Streets;

namespace Workbench.Sheets;

/// <summary>Contact sheets of all effects: a row each, time runs to the right, the first moments closer together.</summary>
sealed class EffectSheets
{
    const int Rows = 12, Columns = 2, Moments = 6, CellWidth = 260, CellHeight = 200, Title = 24;
    const float StreetX = 62, Depth = 3;                            // where on the street the effects play
    static readonly Hue Back = 0x221A30, Shirt = 0xE03A3A;

    readonly EffectBook book;
    readonly SpriteAtlas atlas;
    readonly StreetShot camera = new(StreetX);
    readonly SKImage street;

    public EffectSheets(EffectBook book)
    {
        this.book = book;
        atlas = new(book.Sprites);
        street = camera.Paint(new Street(new StreetPlan("sunset", 7, 120)));
    }

    /// <param name="wanted">Parts of the names to show, with commas between them; without any all.</param>
    public IEnumerable<(string Name, SKImage Picture)> Paint(string? wanted = null)
    {
        var effects = book.Effects.Where(e => e.Emitters.Length > 0 && (wanted == null || Array.Exists(wanted.Split(','), w => e.Name.Contains(w, StringComparison.OrdinalIgnoreCase))));
        var page = 0;
        foreach (var some in effects.Chunk(Rows * Columns)) yield return ($"effects-{++page}", Sheet(some));
        if (wanted == null) yield return ("effects-sprites", Sprites());
    }

    SKImage Sprites()
    {
        using var surface = SKSurface.Create(atlas.Image.Info);
        surface.Canvas.Clear((SKColor)(Hue)0x8A7C94);
        surface.Canvas.DrawImage(atlas.Image, 0, 0, SKSamplingOptions.Default);
        return surface.Snapshot();
    }

    SKImage Sheet(Effect[] effects)
    {
        // The division rounds up and the sheet fills column by column: 13 effects give 12 rows and
        // (13 + 11) / 12 = 2 columns, the last effect on top of the second. Chunk gives no empty
        // array, so rows is at least 1.
        int rows = Math.Min(Rows, effects.Length), columns = (effects.Length + rows - 1) / rows;
        using var surface = SKSurface.Create(new SKImageInfo(columns * (Moments * CellWidth + 12), rows * (CellHeight + Title)));
        surface.Canvas.Clear((SKColor)Back);
        for (var i = 0; i < effects.Length; i++) Row(surface.Canvas, effects[i], i / rows * (Moments * CellWidth + 12), i % rows * (CellHeight + Title));
        return surface.Snapshot();
    }

    void Row(SKCanvas canvas, Effect effect, float x, float y)
    {
        // What doesn't loop is shown until the last particle can be gone, which may be later than
        // its Length. Flat emitters don't count; if there are no others, Length decides.
        var length = effect.Loops ? 1.6f : effect.Emitters.Where(e => e.Stand != Stand.Flat).Select(e => e.At + e.Lasts + e.Life.Max).DefaultIfEmpty(effect.Length).Max();
        var wide = Reach(effect, length);
        var facts = string.Create(CultureInfo.InvariantCulture, $"{effect.Name}   {(effect.Loops ? "loops" : $"{effect.Length:0.0} s")}{(effect.Radius > 0 ? $"   radius {effect.Radius}" : "")}");
        Letters.Draw(canvas, facts, x + 4, y + Title / 2, 16, Hue.White);
        var cell = 0;
        Film(effect, length, Moments, quads => Cell(canvas, SKRect.Create(x + cell++ * CellWidth, y + Title, CellWidth - 2, CellHeight - 2), wide, effect, quads));
    }

    /// <summary>Shows the part of the street round the effect.</summary>
    void Cell(SKCanvas canvas, SKRect area, float wide, Effect effect, ReadOnlySpan<EffectQuad> quads)
    {
        // Height that comes to the middle of the cell. A wide view ends .9 below the ground: 10
        // across is 7.7 high, so the middle is at 3.85 - .9 = 2.95. Below a width of about 4.7 it
        // stays at .9.
        var middle = camera.Pixel(new(StreetX, Math.Max(.9f, wide * CellHeight / CellWidth / 2 - .9f), Depth));
        var pixels = (camera.Pixel(new(StreetX + 1, 0, Depth)) - camera.Pixel(new(StreetX, 0, Depth))).X;
        canvas.Save();
        canvas.ClipRect(area);
        // The last of these calls acts on the picture first: the middle goes to the origin, is
        // scaled there and then lands in the centre of the cell.
        canvas.Translate(area.MidX, area.MidY);
        canvas.Scale(area.Width / (wide * pixels));
        canvas.Translate(-middle.X, -middle.Y);
        canvas.DrawImage(street, 0, 0, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        new EffectShot(atlas, camera).Draw(canvas, quads, new Mannequin(StreetX + (effect.Flies || effect.Aims || wide > 6 ? -1.6f : 0), Depth, Shirt));
        canvas.Restore();
    }

    /// <summary>How many metres of street show all of the effect.</summary>
    float Reach(Effect effect, float length)
    {
        float wide = 0, high = 0;
        Film(effect, length, 12, quads =>
        {
            foreach (ref readonly var q in quads)
            {
                if (q.Light || q.Colour.W < .2f || q.U.Length() < .5f) continue;
                wide = Math.Max(wide, MathF.Abs(q.At.X - StreetX) + (MathF.Abs(q.U.X) + MathF.Abs(q.V.X)) / 2);
                high = Math.Max(high, q.At.Y + (MathF.Abs(q.V.Y) + MathF.Abs(q.U.Y)) / 2);
            }
        });
        // The greater need wins: 2 to the side and 2 high give max(4.2, 2.5 * 1.3 = 3.25) = 4.2.
        // If nothing counts, the view is 3.2 wide.
        return Math.Clamp(Math.Max(wide * 2.1f, (Math.Min(high, 6) + .5f) * CellWidth / CellHeight), 3.2f, 10);
    }

    delegate void Show(ReadOnlySpan<EffectQuad> quads);

    void Film(Effect effect, float length, int moments, Show show)
    {
        var stage = new LiveEffects(book, 4);
        var beam = Array.Exists(effect.Emitters, e => e.Stand == Stand.Beam);
        // What flies starts 1.5 before the middle and covers 3 metres in its length, so it passes
        // the middle halfway. What is aimed starts where the figure stands, but a beam in the
        // middle.
        var at = new Vector3(StreetX + (effect.Flies ? -1.5f : effect.Aims && !beam ? -1.6f : 0), effect.Up, Depth);
        var id = stage.Spawn(effect.Name, at)!.Value;
        if (effect.Aims) stage.Move(id, at, Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2), new(1, 1, beam ? 3 : 1));
        var step = 0;
        for (var k = 0; k < moments; k++)
        {
            // The exponent crowds the pictures of an effect that doesn't loop towards its start: a
            // length of 1 second gives ticks 1, 7, 16, 26, 38 and 52. The bound k + 1 lets at
            // least one tick run before the first picture.
            var until = Math.Max(k + 1, (int)(MathF.Pow((k + .5f) / moments, effect.Loops ? 1 : 1.5f) * length * 60));
            for (; step < until; step++)
            {
                if (effect.Flies) stage.Move(id, at += new Vector3(3 / length / 60, 0, 0), Quaternion.Identity, Vector3.One);
                stage.Advance();
            }
            show(stage.Draw());
        }
    }
}
