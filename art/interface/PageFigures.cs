using System.Numerics;
using Art.Figures;
using Theatre.Figures;
namespace Art.Interface;

/// <summary>
/// Figures that stand larger in a page than they ever do in the street: speakers, the hero on his podium. They are painted
/// once more in the size of the page, in the background; until then the window shows them with the pictures of the street.
/// </summary>
sealed class PageFigures(PictureStore store, Writer writer, Painter painter)
{
    const float Street = .75f;                                      // pixels for a unit of a drawing that the street's pictures have
    const int Most = 5;                                             // of such figures are kept ready

    sealed class Made(Func<Atlas> paint)
    {
        public readonly Task<Atlas> Atlas = Task.Run(paint);
        public readonly Dictionary<(Atlas, int), Stored> Pictures = [];
        public readonly long Asked = Environment.TickCount64;
        public long LastUsed;
    }

    readonly Dictionary<(FigureBody, float), Made> made = [];
    readonly Dictionary<Held, Made> things = [];                    // in their hands
    readonly Func<Held, Atlas> held = it => painter.Held(Cast.Main.HeldThings, it, Street);
    readonly Quad[] quads = new Quad[96];
    long uses;
    int patience;
    bool waits;

    /// <summary>Somebody was asked for a moment ago and is still being painted.</summary>
    internal bool Late { get; private set; }

    /// <param name="patience">Milliseconds in which who is new may be painted before the window shows him.</param>
    /// <param name="waits">They are waited for here.</param>
    internal void Begin(int patience, bool waits) => (this.patience, this.waits, Late) = (patience, waits, false);

    /// <summary>False when the window has to draw the figure itself.</summary>
    internal bool Draw(Skeleton skeleton, in Shown shown, float scale, SKRect clip)
    {
        var view = skeleton.Get<SkeletonView>();
        if (skeleton.Seen is not { Shown: true } figure || view is { Enabled: false }) return false;
        var place = FigureSpace.Matrix(figure) * shown.Place * Matrix3x2.CreateScale(scale, -scale) * Matrix3x2.CreateTranslation(0, Screen.Height * scale);
        var needed = new Vector2(place.M21, place.M22).Length() / figure.Body.Size;    // his height: who turns round only grows narrower
        if (needed < Street) return false;
        var density = Math.Clamp(MathF.Ceiling(needed / Street - .2f), 2, 4) * Street;  // at least that of portraits: those are painted already
        var it = Find(figure.Body, density);
        it.LastUsed = ++uses;
        var ready = IsReady(it);
        for (var slot = 0; slot < figure.Body.Slots.Length; slot++)
            if (figure.HeldIn(slot) is { } thing) ready &= IsReady(Find(thing));
        if (!ready) return false;

        var count = Atlas.Draw(figure, it.Atlas.Result, held, place, quads);
        var tint = view?.Colour ?? Colour.White;
        for (var i = 0; i < count; i++)
        {
            var quad = quads[i];
            if (!it.Pictures.TryGetValue((quad.Atlas, quad.Region), out var picture) || !store.Has(picture))
                it.Pictures[(quad.Atlas, quad.Region)] = picture = store.Add(quad.Picture.Width, quad.Picture.Height, 0, canvas => Copy(quad.Atlas, quad.Picture, canvas));
            writer.Add(picture.Sheet!, picture.Part, quad.Corner, quad.Right, quad.Down, Writer.Pack(new(tint.R, tint.G, tint.B, tint.A), shown.Alpha), clip);
        }
        return true;
    }

    bool IsReady(Made it)
    {
        if (!it.Atlas.IsCompleted)
        {
            var left = (int)Math.Max(0, it.Asked - Environment.TickCount64 + patience);
            if (waits) it.Atlas.Wait(left);
            else Late |= left > 0;
        }
        return it.Atlas.IsCompletedSuccessfully;
    }

    Made Find(Held thing) => things.TryGetValue(thing, out var it) ? it : things[thing] = new(() => held(thing));

    Made Find(FigureBody body, float density)
    {
        if (!made.TryGetValue((body, density), out var it))
        {
            if (made.Count >= Most) made.Remove(made.MinBy(m => m.Value.LastUsed).Key);
            it = made[(body, density)] = new(() => painter.Atlas(body, density));
        }
        return it;
    }

    static void Copy(Atlas atlas, Region r, SKCanvas canvas)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(r.Width, r.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        unsafe { atlas.Pixels.CopyTo((uint*)bitmap.GetPixels(), r.Width, r.X, r.Y, r.Width, r.Height); }
        bitmap.NotifyPixelsChanged();
        canvas.DrawBitmap(bitmap, 0, 0, SKSamplingOptions.Default);
    }
}
