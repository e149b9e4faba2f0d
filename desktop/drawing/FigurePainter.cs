using Art.Effects;
using Art.Figures;
using Art.Pen;
using Theatre.Effects;
using Theatre.Figures;

namespace Desktop.Drawing;

/// <summary>
/// The pictures of all figures, and of what is drawn among them: what they hold and effects. Who is known before a scene
/// begins lies on one page; who comes later gets another page and is seen as soon as it is ready, and when such pages
/// become many they are put together. All of it is painted on other threads.
/// </summary>
/// <param name="sharpness">1 for a screen of 1080 lines.</param>
sealed class FigurePainter(Cast cast, Painter painter, PictureArchive archive, EffectBook effects, float sharpness) : IDisposable
{
    const float Density = .75f;                                     // pixels of an atlas for one unit of its drawing, on a screen of 1080 lines

    const int CoreCell = 4, LeastCore = 12;                         // pixels, and cells

    const int MostLatePages = 3;

    sealed record Pictures(Atlas Atlas, Core[][] Cores, TextureSet Textures, int Number);

    /// <summary>Figures that were asked for together.</summary>
    sealed class Group
    {
        public readonly TextureSet Textures;
        public readonly List<(FigureBody Body, Pictures? Pictures)> Members = [];
        public Pictures? Held;
        public SpriteAtlas? Sprites;
        public int SpriteNumber;

        public Group(FigurePainter by, IReadOnlyList<FigureBody> bodies, bool first)
        {
            var sprites = first ? Task.Run(() => new SpriteAtlas([.. by.effects.Sprites, "disc"], density: by.Sharpness, archive: by.archive)) : null;
            var held = first ? Task.Run(() => WithCores(by.painter.Atlas(by.cast.HeldThings.Drawing, Density * by.Sharpness))) : null;
            var atlases = bodies.AsParallel().AsOrdered().Select(by.Paint).ToList();
            Textures = new(first || bodies.Count > 4 ? 4096 : Math.Max(1024, atlases.Max(a => a?.Atlas.Width ?? 0) + 16));
            for (var i = 0; i < bodies.Count; i++) Members.Add((bodies[i], atlases[i] is { } atlas ? Add(atlas) : null));
            if (first)
            {
                Held = Add(held!.Result);
                Sprites = sprites!.Result;
                SpriteNumber = Textures.Add(Sprites.Pixels);
            }
            Textures.Compose();
        }

        Pictures Add((Atlas Atlas, Core[][] Cores) it) => new(it.Atlas, it.Cores, Textures, Textures.Add(it.Atlas.Pixels));
    }

    readonly Cast cast = cast;
    readonly Painter painter = painter;
    readonly PictureArchive archive = archive;
    readonly EffectBook effects = effects;
    readonly List<FigureBody> waiting = [];
    readonly List<Group> late = [];
    readonly HashSet<FigureBody> asked = [];
    readonly Dictionary<FigureBody, Pictures?> ready = [];
    readonly List<Task<Group>> coming = [];
    Group? first;
    Func<Held, Atlas>? held;
    bool wanted;                                                    // pages of the title show nobody, and need no memory for it

    public float Sharpness { get; } = sharpness;

    /// <summary>False until the first pictures are there: effects and shadows, too, have to wait for them. Who asks gets them.</summary>
    public bool Begun
    {
        get
        {
            wanted = true;
            return first != null;
        }
    }

    /// <summary>Where the picture of what somebody holds lies.</summary>
    public Func<Held, Atlas> Held => held ??= _ => HeldAtlas;

    Atlas HeldAtlas => first!.Held!.Atlas;

    /// <summary>The number of the plain disc that shadows are made of.</summary>
    public int Disc => effects.Sprites.Count;

    /// <summary>Paints who was not asked for before, or reads him from the store.</summary>
    public void Prepare(IEnumerable<FigureBody> bodies)
    {
        var fresh = bodies.Where(asked.Add).ToList();
        var isFirst = first == null && coming.Count == 0;
        if (isFirst || fresh.Count > 0) coming.Add(Begin(fresh, isFirst));
    }

    Task<Group> Begin(IReadOnlyList<FigureBody> bodies, bool first) => Task.Run(() => new Group(this, bodies, first));

    (Atlas Atlas, Core[][] Cores)? Paint(FigureBody body)
    {
        try { return WithCores(painter.Atlas(body, Density * Sharpness)); }
        catch (Exception error)
        {
            Log.Missing($"the figure {body.Drawing.Name} can't be painted: {error.Message}");
            return null;
        }
    }

    static (Atlas Atlas, Core[][] Cores) WithCores(Atlas atlas)
    {
        var found = Cores.Find(atlas.Pixels, atlas.Regions.Select(r => SkiaSharp.SKRectI.Create(r.X, r.Y, r.Width, r.Height)), CoreCell, LeastCore);
        return (atlas, [.. atlas.Regions.Zip(found, (r, cores) => cores.Select(core =>
            new Core((core.Left - r.X) / (float)r.Width, (core.Top - r.Y) / (float)r.Height, (core.Right - r.X) / (float)r.Width, (core.Bottom - r.Y) / (float)r.Height)).ToArray())]);
    }

    /// <summary>Brings what is painted by now to the graphics card.</summary>
    /// <returns>Whether everybody is there who was asked for.</returns>
    public bool Upload()
    {
        for (var i = coming.Count - 1; i >= 0; i--)
        {
            if (!coming[i].IsCompleted || !coming[i].Result.Textures.Upload()) continue;
            var group = coming[i].Result;
            coming.RemoveAt(i);
            foreach (var (body, pictures) in group.Members) ready[body] = pictures;
            if (group.Held != null) first = group;
            else Keep(group);
        }
        if (coming.Count > 0) return false;
        if (first == null)
        {
            if (!wanted && waiting.Count == 0) return true;
            coming.Add(Begin([.. waiting], first: true));
            waiting.Clear();
            return false;
        }
        if (late.Count > MostLatePages) waiting.AddRange(late.SelectMany(g => g.Members).Select(m => m.Body));
        if (waiting.Count == 0) return true;
        FigureBody[] next = [.. waiting];
        waiting.Clear();
        coming.Add(Begin(next, first: false));
        return false;
    }

    /// <summary>Waits for everybody who was asked for.</summary>
    /// <returns>Whether somebody was missing until now.</returns>
    public bool Complete()
    {
        if (Upload()) return false;
        while (!Upload()) Thread.Sleep(1);
        return true;
    }

    /// <summary>A page that holds everybody of older ones takes their place.</summary>
    void Keep(Group group)
    {
        foreach (var old in late.Where(g => g.Members.All(m => ready[m.Body]?.Textures != g.Textures)).ToList())
        {
            old.Textures.Dispose();
            late.Remove(old);
        }
        late.Add(group);
    }

    /// <summary>Who was asked for until now.</summary>
    public IReadOnlyCollection<FigureBody> Known => asked;

    public long Bytes => (first?.Textures.Bytes ?? 0) + late.Sum(group => group.Textures.Bytes);

    public void Dispose()
    {
        first?.Textures.Dispose();
        foreach (var group in late) group.Textures.Dispose();
        // What is still being painted was never shown: it goes when it is ready.
        foreach (var group in coming)
            if (group.IsCompletedSuccessfully) group.Result.Textures.Dispose();
            else group.ContinueWith(it => it.Result.Textures.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
    }

    /// <summary>The atlas of a body; none while it is still being painted.</summary>
    public Atlas? Of(FigureBody body)
    {
        if (ready.TryGetValue(body, out var pictures)) return pictures?.Atlas;
        if (asked.Add(body)) waiting.Add(body);
        return null;
    }

    /// <summary>Where a quad's picture lies on the graphics card.</summary>
    public Spot Spot(FigureBody body, in Quad quad)
    {
        var pictures = Of(body, quad);
        var r = quad.Picture;
        return pictures.Textures.Part(pictures.Number, r.X, r.Y, r.Width, r.Height);
    }

    public Core[] CoresOf(FigureBody body, in Quad quad) => Of(body, quad).Cores[quad.Region];

    Pictures Of(FigureBody body, in Quad quad) => quad.Atlas == HeldAtlas ? first!.Held! : ready[body]!;

    /// <summary>A picture of the effects at a moment of its own course.</summary>
    public Spot Sprite(int sprite, float phase)
    {
        var part = first!.Sprites![sprite, phase];
        return first.Textures.Part(first.SpriteNumber, part.Left, part.Top, part.Width, part.Height);
    }

    /// <summary>Between two ticks each picture lies between its two places, as long as it is the same picture.</summary>
    public static Quad Between(in Quad before, in Quad now, float share) =>
        before.Region == now.Region && before.Atlas == now.Atlas ? now with { Place = before.Place + (now.Place - before.Place) * share } : now;
}
