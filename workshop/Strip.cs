/*
 * Collects pictures of successive ticks and lays them out on one sheet. RunScene calls Add after
 * each tick it wants to show and Save once at the end. Add either shrinks the whole picture or
 * cuts out the surroundings of one figure, which it keeps from call to call.
 */
using Desktop;
using SkiaSharp;
using Workbench.Sheets;

namespace Workbench;

/// <summary>Successive ticks side by side, cut to the figure nearest to the middle: for judging motion. Pages without a street, and whoever asks for it, are shown whole, smaller.</summary>
sealed class Strip(int frames, bool whole)
{
    const int Columns = 8, Pages = 4;
    const float Wide = 3.2f, High = 2.7f;                           // metres round the figure

    readonly List<SKBitmap> cuts = [];
    /// <summary>
    /// Chosen once and kept until it is gone, so that the strip does not jump between figures.
    /// </summary>
    Skeleton? whom;

    public void Add(GameWindow window)
    {
        // The window's picture goes through a file. Disposal runs backwards, so the bitmap is
        // released before the file is deleted.
        using var file = new TemporaryFile(".png");
        window.Draw(1, file.Path);
        using var picture = SKBitmap.Decode(file.Path);
        if (whole || Camera.Main is not { } camera || World.FindFirst<StreetView>() == null)
        {
            cuts.Add(picture.Resize(new SKSizeI(picture.Width / Pages, picture.Height / Pages), SKSamplingOptions.Default));
            return;
        }
        if (whom.IsGone()) whom = World.Roots.SelectMany(r => r.AllBelow<Skeleton>()).Where(s => s.Object.Active).MinBy(s => MathF.Abs(s.Transform.Position.X - camera.Lens.Eye.X));
        var feet = whom.IsAlive() ? whom.Transform.Position with { X = whom.Feet.X } : camera.Lens.Eye;
        // Picture pixels for each unit of the screen: a picture 1080 high of a screen of 720 gives
        // 1.5.
        var k = picture.Height / (float)Screen.Height;
        var low = camera.WorldToScreen(feet);
        var metre = Screen.Height / low.Z * k;
        var (width, height) = ((int)(Wide * metre), (int)(High * metre));
        var cut = new SKBitmap(width, height);
        using var canvas = new SKCanvas(cut);
        // Shifts the picture so that the feet land in the middle of the cut, nine tenths of the
        // way down. Screen heights count from below and bitmap rows from above, hence the
        // subtraction.
        canvas.DrawBitmap(picture, width / 2f - low.X * k, height * .9f - (Screen.Height - low.Y) * k, SKSamplingOptions.Default);
        cuts.Add(cut);
    }

    public void Save(string file)
    {
        // Also keeps columns from being 0 below, as no cut is added when no frames are asked for.
        if (cuts.Count == 0) return;
        // Cells fit the largest cut with two pixels of black on each side. Rows are rounded up: 12
        // cuts in 8 columns give (12 + 7) / 8 = 2.
        int width = cuts.Max(c => c.Width) + 4, height = cuts.Max(c => c.Height) + 4, columns = Math.Min(Columns, frames);
        using var sheet = new SKBitmap(columns * width, (cuts.Count + columns - 1) / columns * height);
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(SKColors.Black);
        for (var i = 0; i < cuts.Count; i++) canvas.DrawBitmap(cuts[i], i % columns * width + 2, i / columns * height + 2, SKSamplingOptions.Default);
        canvas.Flush();
        Png.Save(sheet, file);
    }

    sealed class TemporaryFile(string ending) : IDisposable
    {
        public string Path { get; } = System.IO.Path.Combine(System.IO.Path.GetTempPath(), Guid.NewGuid().ToString("N") + ending);
        public void Dispose() => File.Delete(Path);
    }
}
