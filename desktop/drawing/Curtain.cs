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
    static List<Shown> Sheet => [.. Canvas.Picture.SkipWhile(shown => shown is not { Alpha: > 0, Part.Object.Name: "Sheet" })];

    uint back, full;
    float reached;

    public void Draw(float share)
    {
        if (back == 0) (back, full) = (Paint(null), Paint(Palette.Get("orange")));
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
        if (back != 0) Rlgl.UnloadTexture(back);
        if (full != 0) Rlgl.UnloadTexture(full);
        (back, full, reached) = (0, 0, 0);
    }

    uint Paint(Hue? tone)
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
        var texture = new Texture2D { Id = Rlgl.LoadTexture((void*)bitmap.GetPixels(), Width, Height, PixelFormat.UncompressedR8G8B8A8, 1), Width = Width, Height = Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
        Raylib.SetTextureFilter(texture, TextureFilter.Bilinear);
        return texture.Id;
    }

    void Show(uint id, float share)
    {
        var texture = new Texture2D { Id = id, Width = Width, Height = Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
        Raylib.DrawTexturePro(texture, new(0, 0, Width * share, Height), new(frame.X, frame.Y, frame.Width * share, frame.Height), default, 0, Color.White);
    }
}
