/*
 * Encodes a bitmap or an image as PNG and writes it to a file, handing the path back to the
 * caller.
 */
using SkiaSharp;

namespace Workbench.Sheets;

static class Png
{
    public static string Save(SKBitmap picture, string file)
    {
        using var data = picture.Encode(SKEncodedImageFormat.Png, 90);
        return Save(data, file);
    }

    public static string Save(SKImage picture, string file)
    {
        using var data = picture.Encode(SKEncodedImageFormat.Png, 90);
        return Save(data, file);
    }

    static string Save(SKData data, string file)
    {
        // GetFullPath gives even a bare file name a folder; CreateDirectory would throw on an
        // empty one.
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using var to = File.Create(file);
        data.SaveTo(to);
        return file;
    }
}
