/*
 * Draws people of the cast, and the things they hold, into boxes on a canvas. A picture of a
 * person takes the same path: an easel at a fitting scale, Pose for a resting figure, Quads for
 * its pieces, Bounds for the room they take, and Draw to scale and move them into the box.
 * HeadPictures tells which pieces belong to the head. The easels live only for one drawing, while
 * the painter behind them is shared. Held needs no figure and draws a single picture.
 */
using System.Numerics;
using Art.Figures;
using Theatre.Figures;
namespace Art.Interface;

/// <summary>People of the cast in the interface: a head alone, somebody to the waist, several side by side, or what they hold.</summary>
/// <param name="painter">Shared with all who show the same people.</param>
sealed class Faces(Painter painter)
{
    const float Small = .75f, Large = 1.5f;                         // pixels for a unit of a drawing: for icons the same as in the street, so both use one store

    FigureEasel Easel(float scale) => new(Cast.Main, painter) { Scale = scale };

    static Figure Pose(FigureEasel easel, string who, string clip)
    {
        var figure = easel.Figure(who);
        // A body without this move is refreshed instead, so that it has a pose before its pieces
        // are asked for.
        if (figure.Body.Moves.Find(clip) is { } found) figure.Show(found, .2f);
        else figure.Refresh();
        return figure;
    }

    /// <summary>Only what the head carries, so that it reads at the size of a fingertip.</summary>
    internal void Head(SKCanvas canvas, string who, Box r)
    {
        using var easel = Easel(Small);
        Head(canvas, who, r, easel);
    }

    void Head(SKCanvas canvas, string who, Box r, FigureEasel easel)
    {
        var figure = Pose(easel, who, "idle");
        var quads = Quads(easel, figure, out var count);
        var heads = HeadPictures(figure);
        var body = easel.Painter.Atlas(figure.Body, easel.Scale);
        // Regions are numbered within an atlas, so the atlas is compared too: a held thing could
        // have the same number as a head.
        var shown = quads.Take(count).Where(q => q.Atlas == body && heads.Contains(q.Region)).ToArray();
        // Somebody without pictures at the head is shown whole.
        if (shown.Length == 0) shown = quads[..count];
        var box = shown.Select(Bounds).Aggregate(SKRect.Union);
        var k = MathF.Min(r.W / box.Width, r.H / box.Height) * 1.02f;
        // The scale that the window needs, in whole steps of Small. A need of 1.25 steps still
        // counts as one; 1.3 gives two, so 1.5.
        var finer = MathF.Ceiling(k * canvas.TotalMatrix.ScaleY / body.Scale * easel.Scale / Small - .25f) * Small;
        // Only the first call, at Small, may start again with a larger easel. The second has
        // another scale and draws, so this goes one deep at most.
        if (finer > easel.Scale && easel.Scale == Small)
        {
            using var larger = Easel(MathF.Min(finer, 4 * Small));
            Head(canvas, who, r, larger);
            return;
        }
        Draw(canvas, easel, shown, k, new(r.CX - box.MidX * k, r.CY - box.MidY * k));
    }

    internal void Bust(SKCanvas canvas, string who, Box r)
    {
        using var easel = Easel(Large);
        var figure = Pose(easel, who, "idle");
        var quads = Quads(easel, figure, out var count);
        var all = quads[..count].Select(Bounds).Aggregate(SKRect.Union);
        // The upper 68 hundredths of the figure fill the box: with a height of 200 and a box of
        // 136, k is 1. The clip cuts off the rest.
        var k = r.H / (all.Height * .68f);
        canvas.Save();
        canvas.ClipRect(r);
        // Placed by the figure's own zero, not by the middle of its bounds, so a weapon held to
        // one side doesn't push the person away.
        Draw(canvas, easel, quads[..count], k, new(r.CX, r.Y + 4 - all.Top * k));
        canvas.Restore();
    }

    /// <summary>Only the shape of somebody, and his eyes.</summary>
    internal void Silhouette(SKCanvas canvas, string who, Box r, Hue colour, Hue eyes)
    {
        using var easel = Easel(Small);
        var figure = Pose(easel, who, "idle");
        var quads = Quads(easel, figure, out var count);
        var box = quads[..count].Select(Bounds).Aggregate(SKRect.Union);
        var k = r.H / box.Height;
        var at = new Vector2(r.CX - box.MidX * k, r.Bottom - box.Bottom * k);
        using (var shade = SKColorFilter.CreateBlendMode(colour, SKBlendMode.SrcIn))
        using (var layer = new SKPaint { ColorFilter = shade })
        {
            // The filter works on the finished layer, which turns overlapping pieces into one even
            // shape. The eyes come after Restore, or they would take its colour too.
            canvas.SaveLayer(layer);
            Draw(canvas, easel, quads[..count], k, at);
            canvas.Restore();
        }
        var heads = HeadPictures(figure);
        var body = easel.Painter.Atlas(figure.Body, easel.Scale);
        // Needs at least one picture at the head: the union of none throws.
        var head = quads[..count].Where(q => q.Atlas == body && heads.Contains(q.Region)).Select(Bounds).Aggregate(SKRect.Union);
        using var light = new SKPaint { Color = eyes, IsAntialias = true };
        // Both lie right of the middle, as in a face turned that way: for a head 100 wide at 52
        // and 76.
        foreach (var aside in new[] { .02f, .26f })
            canvas.DrawOval(at.X + (head.MidX + head.Width * aside) * k, at.Y + (head.Top + head.Height * .5f) * k, head.Width * k * .07f, head.Height * k * .05f, light);
    }

    internal void Group(SKCanvas canvas, string[] who, Box r)
    {
        canvas.Save();
        canvas.ClipRect(new SKRect(r.X - 8, r.Y - 8, r.Right + 8, r.Bottom + 8));
        // The ones at the sides stand behind.
        var middle = (who.Length - 1) / 2f;
        // Of three, the order is 0, 2, 1, so the one in the middle is painted last and over the
        // others.
        foreach (var i in Enumerable.Range(0, who.Length).OrderByDescending(i => MathF.Abs(i - middle)))
        {
            using var easel = Easel(r.H * canvas.TotalMatrix.ScaleY > 300 ? Large : Small);
            var figure = Pose(easel, who[i], "idle");
            var quads = Quads(easel, figure, out var count);
            var box = quads[..count].Select(Bounds).Aggregate(SKRect.Union);
            // 0 in the middle and 1 at the ends of three or more; two people both get .5. Who
            // stands further back is drawn up to .14 of the box smaller.
            var back = MathF.Abs(i - middle) / MathF.Max(1, middle);
            var k = MathF.Min(r.H * (.96f - back * .14f) / box.Height, r.W * (who.Length > 1 ? .54f : .96f) / box.Width);
            var x = r.CX + (i - middle) / MathF.Max(1, middle) * r.W * .235f;
            using var shade = new SKPaint { Color = new SKColor(20, 8, 40, 80), IsAntialias = true };
            canvas.DrawOval(x, r.Bottom - r.H * .04f, box.Width * k * .42f, r.H * .035f, shade);
            Draw(canvas, easel, quads[..count], k, new(x - box.MidX * k, r.Bottom - r.H * .04f - box.Bottom * k));
        }
        canvas.Restore();
    }

    /// <summary>What somebody fights with; citizens hold other things.</summary>
    internal static string? Weapon(string who) => Cast.Main.Role(who) is { Figure: not "citizen" } role ? role.Held.FirstOrDefault(h => h.Key == "weapon").Value : null;

    /// <summary>A weapon just as its owner holds it in the street, so that it's known again in the bag. Shields stand upright, all others lie aslant.</summary>
    internal static void Held(SKCanvas canvas, string what, Box r)
    {
        var all = Cast.Main.HeldThings;
        var held = Cast.Main.Held(what) ?? throw new FormatException($"nobody can hold \"{what}\"");
        using var image = Painter.One(all.Drawing, held.Picture, MathF.Max(1, r.W * canvas.TotalMatrix.ScaleY / 120));
        var (tilt, over) = image.Height > image.Width * .9f ? (0, 1.1f) : (-36, 1.32f);     // degrees; the empty corners of a slanting picture may stand over
        var (sin, cos) = MathF.SinCos(tilt * MathF.PI / 180);
        // The sides of the upright box around the turned picture. The tilt is never positive, so
        // minus the sine adds. A picture of 100 x 20 at -36 degrees takes about 93 x 75.
        var k = MathF.Min(r.W / (image.Width * cos - image.Height * sin), r.H / (image.Height * cos - image.Width * sin)) * over;
        canvas.Save();
        canvas.Translate(r.CX, r.CY);
        canvas.RotateDegrees(tilt);
        canvas.Scale(k);
        canvas.DrawImage(image, -image.Width / 2f, -image.Height / 2f, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        canvas.Restore();
    }

    static Quad[] Quads(FigureEasel easel, Figure figure, out int count)
    {
        // Room for 96 pieces. Only the first count of them are filled, so callers must cut the
        // array there.
        var quads = new Quad[96];
        count = Atlas.Draw(figure, easel.Painter.Atlas(figure.Body, easel.Scale), easel.Held, Matrix3x2.Identity, quads);
        return quads;
    }

    /// <summary>
    /// Climbs from the bone of each slot towards bone 0, nine bones at most, and takes the slot's
    /// present picture if a head is on the way. So hair or a hat on bones of their own count as
    /// well. Call it after Pose, as the picture depends on what the figure shows.
    /// </summary>
    static HashSet<int> HeadPictures(Figure figure)
    {
        var pictures = new HashSet<int>();
        var slots = figure.Body.Slots;
        for (var i = 0; i < slots.Length; i++)
            for (int at = slots[i].Bone, steps = 0; steps < 9; at = figure.Body.Bones[at].Parent, steps++)
            {
                if (figure.Body.Bones[at].Joint == Joint.Head) { pictures.Add(figure.PictureOf(i)); break; }
                if (at == 0) break;
            }
        return pictures;
    }

    static SKRect Bounds(Quad quad) => quad.Matrix.MapRect(SKRect.Create(quad.Picture.Width, quad.Picture.Height));

    static void Draw(SKCanvas canvas, FigureEasel easel, Quad[] quads, float scale, Vector2 at)
    {
        // Scale first, then move, and both after the piece's own place; the other way round the
        // target would be scaled too.
        var place = Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(at);
        foreach (var quad in quads) easel.Draw(canvas, quad with { Place = quad.Place * place });
    }
}
