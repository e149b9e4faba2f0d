/*
 * Lists the interface in a batch in the order of the painter's pieces. A piece with a sheet
 * becomes one quad; one without names a guest, whose skeleton, unless destroyed, is drawn as quads
 * of its atlas. Effects come last and through the camera's view, so they lie over the interface.
 */
using Art.Figures;
using Art.Interface;

namespace Desktop.Drawing;

/// <summary>Draws the interface, and the figures, sprites and effects that stand in it.</summary>
sealed class CanvasPainter(InterfacePainter painter, WorldPainter world)
{
    readonly Sheets sheets = new();
    readonly Quad[] quads = new Quad[64];

    public long Bytes => painter.Sheets.Sum(page => 4L * page.Width * page.Height);

    public void BeginScene()
    {
        painter.BeginScene();
        sheets.Update(painter.Sheets, painter.Dropped);
    }

    /// <param name="patient">Waits until everything new is painted; a game goes on with the interface as it was.</param>
    public void Draw(Batch batch, Frame frame, bool patient)
    {
        var scale = frame.Painted / (float)Screen.Height;
        if (painter.Paint(Canvas.Picture, scale, patient)) sheets.Update(painter.Sheets, painter.Dropped);
        // Painted pixels from the upper left corner: x = 0 becomes -1, the full width 1, y = 0
        // becomes 1, the full height -1.
        batch.View(new(2 / (Screen.Width * scale), 0, 0, -1, 0, -2 / (Screen.Height * scale), 0, 1, 0, 0, 0, 0, 0, 0, 0, 1));
        foreach (var piece in painter.Pieces)
        {
            if (piece.Sheet != null) batch.Add(Sheets.Spot(piece.Sheet, piece.Part), new(piece.Corner, 0), new(piece.Right, 0), new(piece.Down, 0), piece.Colour);
            else if (painter.Guests[piece.Guest] is { Part: Skeleton { Destroyed: false } skeleton } shown) Draw(batch, skeleton, shown, scale);
        }
        if (Particles.Pages is not { } effects) return;
        var sparks = effects.Draw();
        // Begun also requests the first page of figures, so it is asked only once there are
        // sparks.
        if (sparks.Length == 0 || !world.Figures.Begun) return;
        batch.View((Camera.Main?.Lens ?? StreetEye.At(0)).Matrix);
        foreach (ref readonly var quad in sparks) world.Draw(batch, quad, 0);
    }

    void Draw(Batch batch, Skeleton skeleton, in Shown shown, float scale)
    {
        var figures = world.Figures;
        var view = skeleton.Get<SkeletonView>();
        // Of comes last because it queues an unknown body for painting; until its atlas is ready
        // nothing is drawn.
        if (view is { Enabled: false } || skeleton.Seen is not { Shown: true } figure || figures.Of(figure.Body) is not { } atlas) return;
        // Here y runs upwards until the flip: 0 lands on the lower edge, Screen.Height on 0.
        var place = FigureSpace.Matrix(figure) * shown.Place * Matrix3x2.CreateScale(scale, -scale) * Matrix3x2.CreateTranslation(0, Screen.Height * scale);
        var (colour, mark) = WorldPainter.Look(view, 0, !skeleton.Enabled);
        var count = Atlas.Draw(figure, atlas, figures.Held, place, quads);
        foreach (ref readonly var q in quads.AsSpan(0, count))
            batch.Add(figures.Spot(figure.Body, q), figures.CoresOf(figure.Body, q), new(q.Corner, 0), new(q.Right, 0), new(q.Down, 0), colour, mark);
    }
}
