using Art.Interface;
using Art.Pen;
using Raylib_cs;
using SkiaSharp;

namespace Desktop.Drawing;

/// <summary>What is to be seen while a scene is being painted: the city, and how far the painting is.</summary>
sealed unsafe class Curtain(Pictures pictures, Frame frame)
{
    const int Width = 960, Height = 540;                            // half the game's screen is enough for a moment
    static readonly Box bar = new(280, 496, 400, 26);

    /// <summary>The game has drawn its own sheet over the last scene: then the same one stays, to the letter, else the title.</summary>
    static List<Shown> Sheet => [.. Canvas.Picture.SkipWhile(shown => shown is not { Alpha: > 0, Part: LoadingSheet })];

    Texture2D back, full;
    float reached;

    public void Draw(float share)
    {
        if (back.Id == 0) (back, full) = (Paint(null), Paint(Palette.Get("orange")));
        reached = Math.Clamp(MathF.Max(share, reached + (1 - reached) * .02f), 0, 1);     // never stands still, never goes back
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Color.Black);
        Show(back, 1);
        Show(full, (bar.X + bar.W * reached) / Width);
        Raylib.EndDrawing();
    }

    /// <summary>For the next scene.</summary>
    public void Close()
    {
        if (back.Id != 0) Rlgl.UnloadTexture(back.Id);
        if (full.Id != 0) Rlgl.UnloadTexture(full.Id);
        (back, full, reached) = (default, default, 0);
    }

    Texture2D Paint(Hue? tone)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        if (Sheet is { Count: > 0 } sheet)
        {
            var painter = new InterfacePainter(pictures);
            painter.Paint(sheet, (float)Width / Engine.Screen.Width);
            new PageShot(painter).Draw(canvas);
        }
        else
        {
            pictures.Paint(canvas, "ThemeBackgroundPic/Scene01", new(0, 0, Width, Height));
            Letters.Draw(canvas, "夕陽城", Width / 2f, 398, 112, Palette.Get("yellow"), Align.Center, 12);
        }
        new Kit(canvas).Bar(bar, tone);
        canvas.Flush();
        return Textures.Make((void*)bitmap.GetPixels(), Width, Height);
    }

    void Show(Texture2D texture, float share) =>
        Raylib.DrawTexturePro(texture, new(0, 0, Width * share, Height), new(frame.X, frame.Y, frame.Width * share, frame.Height), default, 0, Color.White);
}
