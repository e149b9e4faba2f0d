namespace Art.Effects;

/// <summary>All sprites in one picture, premultiplied, ready to be a texture.</summary>
public sealed class SpriteAtlas
{
    const int Gap = 4;

    readonly SKRectI[][] frames;

    SKImage? image;

    public PackedPicture Pixels { get; }

    /// <summary>For those who draw without a window.</summary>
    public SKImage Image => image ??= Pixels.ToImage();

    /// <param name="names">In the order in which the effects number them.</param>
    /// <param name="density">1 is right for a picture of 1080 lines.</param>
    /// <param name="archive">Where the picture may lie since the last time.</param>
    public SpriteAtlas(IReadOnlyList<string> names, int width = 2048, float density = 1, PictureArchive? archive = null)
    {
        var sprites = names.Select(n => Sprites.All.GetValueOrDefault(n) ?? Plain(n)).ToArray();
        frames = [.. sprites.Select(s => new SKRectI[s.Frames])];

        var shelves = new Shelves(width, Gap);
        foreach (var i in Enumerable.Range(0, sprites.Length).OrderByDescending(i => sprites[i].Height).ThenByDescending(i => sprites[i].Width))
            for (var frame = 0; frame < frames[i].Length; frame++)
                frames[i][frame] = shelves.Room((int)(sprites[i].Width * density), (int)(sprites[i].Height * density)) ?? throw new FormatException($"the sprite \"{names[i]}\" is too wide");

        var key = FormattableString.Invariant($"sprites {width} {density} {string.Join(' ', names)}");
        if (archive?.Find(key, 1) is [var known])
        {
            Pixels = known.Pixels;
            return;
        }

        // Every frame has its own part of the memory, so all can be painted at once.
        using var bitmap = new SKBitmap(new SKImageInfo(width, shelves.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        bitmap.Erase(SKColors.Transparent);
        Parallel.ForEach(sprites.Index().SelectMany(s => frames[s.Index].Select((at, frame) => (s.Item, frame, at))), cell =>
        {
            var (sprite, frame, at) = cell;
            using var surface = SKSurface.Create(new SKImageInfo(at.Width, at.Height, SKColorType.Rgba8888, SKAlphaType.Premul), bitmap.GetAddress(at.Left, at.Top), bitmap.RowBytes);
            surface.Canvas.Translate(at.Width / 2f, at.Height / 2f);
            surface.Canvas.Scale(at.Height / 2f, -at.Height / 2f);
            sprite.Draw(new SpriteInk(surface.Canvas, frame, sprite.Frames));
        });
        unsafe { Pixels = PackedPicture.Of((uint*)bitmap.GetPixels(), bitmap.Width, bitmap.Height, bitmap.Width); }
        archive?.Keep(key, [new(Pixels, SKRect.Create(1, 1))]);
    }

    static SpriteLook Plain(string missing)
    {
        Log.Missing($"there is no sprite \"{missing}\"");
        return Sprites.All["disc"];
    }

    /// <summary>The part of the picture for a quad's sprite and phase.</summary>
    public SKRectI this[int sprite, float phase]
    {
        get
        {
            var all = frames[sprite];
            return all[Math.Clamp((int)(phase * all.Length), 0, all.Length - 1)];
        }
    }
}
