using Art.Effects;
using Art.Figures;
using Art.Sound;
using Art.Streets;
using Content;
using Desktop;
using Engine.Figures;
using SkiaSharp;

namespace Workbench;

/// <summary>Paints contact sheets: everything of a kind side by side, to be judged at a glance.</summary>
static class Gallery
{
    /// <summary>Each paints into a folder and tells its files; the second word, if there is one, picks a part.</summary>
    static readonly Dictionary<string, Func<string, string?, IEnumerable<string>>> kinds = new()
    {
        ["effects"] = (folder, part) => Save(folder, new EffectSheets(Catalogue.Effects).Paint(part)),
        ["streets"] = (folder, part) => Save(folder, StreetSheets.Paint(part)),
        ["figures"] = (folder, part) => new FigureGallery(Cast.Main, new Painter(Folders.Store)).Write(folder, part == "outline"),
        ["sounds"] = (folder, _) => SoundSheet.PaintAll(Catalogue.Sounds, folder),
    };

    public static int Paint(Options options)
    {
        var kind = options.Words.ElementAtOrDefault(1) ?? "";
        var folder = options.Text("--out") ?? Path.Combine(Path.GetTempPath(), "brivor-gallery");
        options.Finish();
        if (!kinds.TryGetValue(kind, out var paint)) throw new ArgumentException($"there are galleries of {string.Join(", ", kinds.Keys)}, not of \"{kind}\"");
        Directory.CreateDirectory(folder);
        foreach (var file in paint(folder, options.Words.ElementAtOrDefault(2))) Console.WriteLine(file);
        return 0;
    }

    static IEnumerable<string> Save(string folder, IEnumerable<(string Name, SKImage Picture)> sheets)
    {
        foreach (var (name, picture) in sheets)
        {
            var file = Path.Combine(folder, name + ".png");
            using var data = picture.Encode(SKEncodedImageFormat.Png, 90);
            using var to = File.Create(file);
            data.SaveTo(to);
            picture.Dispose();
            yield return file;
        }
    }
}
