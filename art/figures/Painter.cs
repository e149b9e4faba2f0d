using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using Theatre.Figures;

namespace Art.Figures;

/// <summary>
/// Makes the atlas of a drawing, or reads it from the store when the same drawing was painted before.
/// The store recognises a drawing by its content, so edited artwork is painted afresh by itself.
/// </summary>
public sealed class Painter(string store)
{
    const string Version = "10";                                                    // raise it when the painting itself changes
    const string Ending = ".atlas";
    const int Most = 400;                                                           // files: everybody in two sizes
    const int Gap = 2;
    const float Line = 6.8f;                                                        // width of the outer one in units
    readonly ConcurrentDictionary<(Drawing Drawing, float Scale), Lazy<Atlas>> made = [];
    readonly ConcurrentDictionary<(Held Thing, float Scale), Lazy<Atlas>> held = [];

    /// <param name="scale">Pixels for one unit of the drawing; a hero is 400 units tall.</param>
    public Atlas Atlas(Drawing drawing, float scale) => made.GetOrAdd((drawing, scale), key => new Lazy<Atlas>(() => Fetch(key.Drawing, key.Scale))).Value;

    /// <summary>One thing that is held, for pages and portraits: all together take as long as twenty figures.</summary>
    public Atlas Held(HeldThings all, Held one, float scale) => held.GetOrAdd((one, scale), static (key, drawing) => new Lazy<Atlas>(() =>
    {
        var regions = new Region[drawing.Pieces.Count];
        (regions[key.Thing.Picture], var pixels) = Paint(drawing, drawing.Pieces[key.Thing.Picture], key.Scale);
        return new Atlas(key.Scale, regions, PackedPicture.Of(pixels, regions[key.Thing.Picture].Width, regions[key.Thing.Picture].Height));
    }), all.Drawing).Value;

    Atlas Fetch(Drawing drawing, float scale)
    {
        var key = string.Join('\n', drawing.Sources.Append($"{Version} {scale} {Line}"));
        var file = Path.Combine(store, drawing.Name + "-" + Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(key)))[..24] + Ending);
        if (Art.Figures.Atlas.Load(file) is { } stored && stored.Regions.Length == drawing.Pieces.Count) return stored;
        var atlas = Paint(drawing, scale);
        try
        {
            atlas.Save(file);
            StoreFile.KeepLatest(store, Ending, Most);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Engine.Log.Warning($"Pictures of {drawing.Name} are not stored: {e.Message}");   // the next start paints them again
        }
        return atlas;
    }

    /// <summary>Atlas of a figure; large figures get as many pixels per screen height as small ones.</summary>
    public Atlas Atlas(FigureBody body, float scale) => Atlas(body.Drawing, scale * body.Size);

    static Atlas Paint(Drawing drawing, float scale)
    {
        var pictures = drawing.Pieces.AsParallel().AsOrdered().Select(p => Paint(drawing, p, scale)).ToArray();

        var width = 256;
        while ((long)width * width < pictures.Sum(p => (long)(p.Region.Width + Gap) * (p.Region.Height + Gap)) || pictures.Any(p => p.Region.Width + 2 * Gap > width)) width += 128;
        var shelves = new Shelves(width, Gap);
        foreach (var i in Enumerable.Range(0, pictures.Length).OrderByDescending(i => pictures[i].Region.Height))
        {
            var region = pictures[i].Region;
            var room = shelves.Room(region.Width, region.Height)!.Value;
            pictures[i].Region = region with { X = room.Left, Y = room.Top };
        }
        var height = shelves.Height;
        var pixels = new uint[width * height];
        foreach (var (region, from) in pictures)
            for (var row = 0; row < region.Height; row++) from.AsSpan(row * region.Width, region.Width).CopyTo(pixels.AsSpan((region.Y + row) * width + region.X));
        return new Atlas(scale, [.. pictures.Select(p => p.Region)], PackedPicture.Of(pixels, width, height));
    }

    static (Region Region, uint[] Pixels) Paint(Drawing drawing, Piece piece, float scale)
    {
        PieceSketch sketch;
        try { sketch = Read(drawing, piece); }
        catch (FormatException e)
        {
            Engine.Log.Error($"figure {drawing.Name} lacks its {piece.Id}: {e.Message}");
            return (default, []);
        }
        if (sketch.Bounds.IsEmpty) return (default, []);

        var width = piece.Stem is "face" or "mouth" or "nose" or "lids" ? 0 : Drawing.Number(piece.Group, "ink", 1) * Line;
        var box = sketch.Bounds;
        box.Inflate(width * 1.5f + 3, width * 1.5f + 3);
        box = new SKRect(MathF.Floor(box.Left), MathF.Floor(box.Top), MathF.Ceiling(box.Right), MathF.Ceiling(box.Bottom));
        int w = (int)MathF.Ceiling(box.Width * scale), h = (int)MathF.Ceiling(box.Height * scale);
        var pivot = Drawing.Point(piece.Group.Attribute("pivot")?.Value ?? "200,260") + piece.Shift;
        var along = piece.Group.Attribute("end") is { } end ? Drawing.Point(end.Value) + piece.Shift - pivot : new(0, 1);
        along /= along.Length();
        var pixels = Inker.Render(sketch, box, w, h, scale, width, new SKPoint(pivot.X, pivot.Y), Drawing.Number(piece.Group, "open"), new SKPoint(along.X, along.Y));
        return (new Region(0, 0, w, h, box.Left, box.Top), pixels);
    }

    static PieceSketch Read(Drawing drawing, Piece piece)
    {
        var limb = piece.Stem is "arm" or "fore" or "thigh" or "shin";
        var sketch = new PieceSketch(drawing, Tint(drawing, piece));
        sketch.Add(piece.Group, SKMatrix.CreateTranslation(piece.Shift.X, piece.Shift.Y), limb ? "5,0" : "7,-5");
        return sketch;
    }

    /// <summary>One picture by itself, with its outline, as fine as it is needed.</summary>
    public static SKImage One(Drawing drawing, int picture, float scale)
    {
        var (region, pixels) = Paint(drawing, drawing.Pieces[picture], scale);
        if (pixels.Length == 0) throw new FormatException($"{drawing.Name} has nothing to show as {drawing.Pieces[picture].Id}");
        return SKImage.FromPixelCopy(new SKImageInfo(region.Width, region.Height, SKColorType.Rgba8888, SKAlphaType.Premul), MemoryMarshal.AsBytes(pixels.AsSpan()), region.Width * 4);
    }

    /// <summary>Reads a drawing without painting it; throws at the first mistake, naming its place.</summary>
    public static void Check(Drawing drawing)
    {
        foreach (var piece in drawing.Pieces) Read(drawing, piece);
    }

    /// <summary>The shadow skin is painted in violets; far limbs are a little darker.</summary>
    static Func<SKColor, SKColor> Tint(Drawing drawing, Piece piece) => colour =>
    {
        if (drawing.Tags.Contains("shadow"))
        {
            var light = (colour.Red * .35f + colour.Green * .5f + colour.Blue * .15f) / 255;
            colour = PieceSketch.Mix(SKColor.Parse("#371a68"), SKColor.Parse("#a478f2"), MathF.Pow(light, 1.2f));
        }
        return piece.Far ? new SKColor((byte)(colour.Red * .90f), (byte)(colour.Green * .85f), (byte)(colour.Blue * .94f), colour.Alpha) : colour;
    };
}
