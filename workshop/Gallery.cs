/*
 * Turns the words and options of a command into PNG contact sheets in a folder and prints the path
 * of each file. Paint picks an entry of the table by its kind, and that entry gets the folder and
 * an optional part. Icons and Pages are iterators that paint one sheet when Save asks for it, so
 * little is held in memory at once. Save takes ownership of each picture: it writes it, hands on
 * the path, then disposes of it.
 */
using Art.Figures;
using Art.Interface;
using Art.Pen;
using Content;
using Desktop;
using Theatre.Figures;
using SkiaSharp;
using Workbench.Sheets;

namespace Workbench;

/// <summary>Paints contact sheets: everything of a kind side by side, to be judged at a glance.</summary>
static class Gallery
{
    /// <summary>
    /// With 181 names, Icons yields icons-1 with 180 and icons-2 with the last one.
    /// </summary>
    const int IconsOnSheet = 15 * 12;

    /// <summary>Each paints into a folder and tells its files; the second word, if there is one, picks a part.</summary>
    static readonly Dictionary<string, Func<string, string?, IEnumerable<string>>> kinds = new()
    {
        ["effects"] = (folder, part) => Save(folder, new EffectSheets(Catalogue.Effects).Paint(part)),
        ["streets"] = (folder, part) => Save(folder, StreetSheets.Paint(part)),
        ["figures"] = (folder, part) => new FigureGallery(Cast.Main, new Painter(Folders.Store)).Write(folder, part == "outline", part == "outline" ? null : part),
        ["icons"] = (folder, part) => Save(folder, Icons(part)),
        ["pages"] = (folder, part) => Save(folder, Pages(part)),
        ["sounds"] = (folder, _) => SoundSheet.PaintAll(Catalogue.Sounds, folder),
    };

    public static int Paint(Options options)
    {
        var kind = options.Words.ElementAtOrDefault(1) ?? "";
        // For figures the option wins over a third word; the table's entry turns "outline" back
        // into a flag and passes no part.
        var part = kind == "figures" && options.Has("--outline") ? "outline" : options.Words.ElementAtOrDefault(2);
        var folder = options.Text("--out") ?? Path.Combine(Path.GetTempPath(), "brivor-gallery");
        options.Finish();
        // A missing kind became "" above, so it ends here too, and the message lists the valid
        // ones.
        if (!kinds.TryGetValue(kind, out var paint)) throw new ArgumentException($"there are galleries of {string.Join(", ", kinds.Keys)}, not of \"{kind}\"");
        Directory.CreateDirectory(folder);
        foreach (var file in paint(folder, part)) Console.WriteLine(file);
        return 0;
    }

    /// <summary>All signs of the picture book, and every picture that the tables name.</summary>
    static IEnumerable<(string, SKImage)> Icons(string? part)
    {
        var pictures = new Pictures(PictureBook.Main, Folders.Store);
        var asked = TableCheck.AskedAssets().Where(a => a.Type == typeof(Sprite)).Select(a => a.Path);
        var names = PictureBook.Main.Signs.Select(s => "Sign/" + s).Concat(asked).Where(n => PictureBook.Main.Find(n) != null && IsPart(n, part));
        var sheet = 0;
        foreach (var some in names.Chunk(IconsOnSheet))
        {
            // The bitmap lives until the next sheet is asked for, and by then Save has written the
            // picture.
            using var bitmap = IconSheet.Paint(pictures, some);
            yield return ($"icons-{++sheet}", SKImage.FromBitmap(bitmap));
        }
    }

    /// <summary>The interface of every scene that has one, half a second after it opened.</summary>
    static IEnumerable<(string, SKImage)> Pages(string? part)
    {
        var painter = new InterfacePainter(new Pictures(PictureBook.Main, Folders.Store));
        var shot = new PageShot(painter);
        foreach (var scene in Scenes.Names.Where(s => IsPart(s, part)))
        {
            // World and settings start anew for each scene, before it opens.
            World.Start();
            Settings.Open(null);
            Scenes.Open(scene);
            for (var i = 0; i < 30; i++) World.Tick();
            // A scene that drew no interface gets no file.
            if (Canvas.Picture.Count == 0) continue;
            painter.Paint(Canvas.Picture);
            using var surface = SKSurface.Create(new SKImageInfo(Screen.Width, Screen.Height));
            surface.Canvas.Clear((SKColor)Palette.Get("dusk"));
            shot.Draw(surface.Canvas);
            yield return ($"page-{scene}", surface.Snapshot());
        }
    }

    /// <summary>
    /// No part takes everything; otherwise any piece of the name will do, so "sign" finds every
    /// "Sign/..." path.
    /// </summary>
    static bool IsPart(string name, string? part) => part == null || name.Contains(part, StringComparison.OrdinalIgnoreCase);

    static IEnumerable<string> Save(string folder, IEnumerable<(string Name, SKImage Picture)> sheets)
    {
        foreach (var (name, picture) in sheets)
        {
            yield return Png.Save(picture, Path.Combine(folder, name + ".png"));
            picture.Dispose();
        }
    }
}
