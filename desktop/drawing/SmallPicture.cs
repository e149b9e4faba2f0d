using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>A picture with fewer lines than the window, stretched over its place: what a slow machine needs in full screen.</summary>
sealed class SmallPicture
{
    RenderTexture2D texture;

    public void Begin(Frame frame)
    {
        if ((texture.Texture.Width, texture.Texture.Height) != (frame.DrawnWidth, frame.DrawnHeight))
        {
            Free();
            texture = Raylib.LoadRenderTexture(frame.DrawnWidth, frame.DrawnHeight);
            Raylib.SetTextureFilter(texture.Texture, TextureFilter.Bilinear);
        }
        Raylib.BeginTextureMode(texture);
        Raylib.ClearBackground(Color.Black);
    }

    public void End(Frame frame)
    {
        Raylib.EndTextureMode();
        Rlgl.DisableColorBlend();                                   // the window takes the colours as they are
        Raylib.DrawTexturePro(texture.Texture, new(0, 0, frame.DrawnWidth, -frame.DrawnHeight), new(frame.X, frame.Y, frame.Width, frame.Height), default, 0, Color.White);
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableColorBlend();
    }

    /// <summary>Also when the window draws all lines itself again.</summary>
    public void Free()
    {
        if (texture.Id != 0) Raylib.UnloadRenderTexture(texture);
        texture = default;
    }
}
