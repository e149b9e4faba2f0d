using Raylib_cs;

namespace Desktop.Drawing;

static unsafe class Textures
{
    /// <summary>Premultiplied red, green, blue, alpha on the graphics card, with smooth edges.</summary>
    /// <param name="pixels">Null for an empty one.</param>
    /// <param name="levels">Smaller copies that lie behind the pixels, itself included. The nearest one is smoothed: half the work of mixing two.</param>
    public static Texture2D Make(void* pixels, int width, int height, int levels = 1)
    {
        var texture = new Texture2D
        {
            Id = Rlgl.LoadTexture(pixels, width, height, PixelFormat.UncompressedR8G8B8A8, levels),
            Width = width, Height = height, Mipmaps = levels, Format = PixelFormat.UncompressedR8G8B8A8,
        };
        Raylib.SetTextureFilter(texture, TextureFilter.Bilinear);
        return texture;
    }
}
