/*
 * Renders the canvas's current picture into a new bitmap of the wanted width, which the caller
 * then owns: the painter prepares its pieces for that scale and draws them, and its callback has
 * the stage draw the figure of a skeleton.
 */
using Art.Figures;
using Engine.Figures;
namespace Art.Interface;

/// <summary>The interface of the running scene as a picture, without a window: the same pieces that a window shows.</summary>
public sealed class PagePicture(Pictures pictures, string store)
{
    readonly InterfacePainter painter = new(pictures) { Patient = true };
    readonly FigureStage stage = new(Cast.Main, new Painter(store)) { Scale = .75f };

    public InterfacePainter Painter => painter;

    public SKBitmap Paint(int width = 1920)
    {
        var scale = width / (float)Screen.Width;
        var bitmap = new SKBitmap(new SKImageInfo(width, (int)(Screen.Height * scale), SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(Palette.Get("dusk"));
        var picture = Canvas.Picture;
        painter.Paint(picture, scale);
        painter.Draw(canvas, i =>
        {
            if (picture[i].Part is not Skeleton { Seen: { } figure }) return;
            var place = FigureSpace.Matrix(figure) * picture[i].Place;
            canvas.Save();
            canvas.Scale(scale);
            // Place is in screen units with y upwards, hence the scaled canvas and the
            // subtraction; a negative M11 means the figure is mirrored.
            stage.Draw(canvas, figure, place.M31, Screen.Height - place.M32, MathF.Abs(place.M22) / figure.Body.Size, place.M11 < 0, shadow: false);
            canvas.Restore();
        });
        return bitmap;
    }
}
