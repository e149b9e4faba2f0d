using Theatre.Effects;
using Theatre.Figures;

namespace Desktop.Drawing;

/// <summary>
/// Draws the world: the street, shadows, figures, sprites, effects and texts, from far to near. It remembers the last two
/// ticks of everything that moves and shows a moment between them.
/// </summary>
sealed class WorldPainter(Signs signs, ScenePictures pictures)
{
    const float CameraLeap = 2.5f;                                  // metres in one tick: more is a cut
    const float Margin = 2.5f;                                      // metres beside the picture in which things may still reach into it

    static readonly Comparison<Sight> farToNear = (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : b.Depth.CompareTo(a.Depth);

    const float Below = .32f;                                       // metres that the shadow of who lies shows

    const float BeforeLens = 1.5f, Clear = 2.5f;                    // metres before the eye in which nothing flies, and until all of it is seen

    const float DigitWidth = .6f;                                   // as a share of its height
    const int Read = 50, Columns = 7;                               // ticks for which a number is read; places beside one another
    const int Few = 12;                                             // numbers that may be white
    static readonly Colour amongMany = new(.66f, .62f, .82f);

    const float RimWidth = .03f;                                    // metres
    static readonly Vector3[] around = [.. Enumerable.Range(0, 8).Select(i => new Vector3(MathF.Cos(i * MathF.PI / 4), MathF.Sin(i * MathF.PI / 4), 0))];

    readonly Dictionary<Component, Sight> known = new(ReferenceEqualityComparer.Instance);
    readonly List<Sight> sights = [], seen = [];
    readonly List<Component> gone = [];
    Lens before, now;
    Vector3 light;                                                  // on figures
    long tick;

    FigurePainter figures = pictures.Figures;

    public FigurePainter Figures => figures;
    StreetPainter? Street => pictures.Street;

    /// <summary>Figures in the last picture.</summary>
    public int Seen { get; private set; }

    // ---- after a tick

    public void Remember()
    {
        tick++;
        sights.Clear();
        if (figures != pictures.Figures)
        {
            figures = pictures.Figures;
            known.Clear();                                          // other pictures of the same figures begin without a past
        }
        foreach (var root in World.Roots) Collect(root);
        foreach (var sight in sights)
            if (sight.Since == tick && sight.Part is WorldText { GivesWay: true } number) (sight.Aside, sight.Faint) = (Room(sight, number), Crowded(number));
        var lens = Camera.Main?.Lens ?? StreetEye.At(now.Eye.X);
        before = Vector3.DistanceSquared(lens.Eye, now.Eye) > CameraLeap * CameraLeap ? lens : now;
        now = lens;
        if (tick % 600 == 0) Forget();
    }

    void Collect(SceneObject it)
    {
        if (!it.Active) return;
        var components = it.Components;
        for (var i = 0; i < components.Count; i++)
        {
            var part = components[i];
            if (part is Canvas) return;                             // has a picture of its own
            if (part is Skeleton { Seen: not null } || part is SpriteView or WorldText { Colour.A: > 0 } && part.Live) Note(part);
        }
        var children = it.Transform.Children;
        for (var i = 0; i < children.Count; i++) Collect(children[i].Object);
    }

    void Note(Component part)
    {
        if (!known.TryGetValue(part, out var sight)) known[part] = sight = new(part);
        sight.Remember(tick, figures);
        sights.Add(sight);
    }

    /// <summary>
    /// How far a new number moves aside, so that it covers none that is still read. Both rise, the older one ahead: they must
    /// not meet on their way either.
    /// </summary>
    Vector3 Room(Sight it, WorldText text)
    {
        var wide = Width(text);
        for (var i = 0; i < Columns; i++)
        {
            var aside = (i + 1) / 2 * (i % 2 == 0 ? -1 : 1) * wide;
            if (!sights.Exists(other => other != it && other.Part is WorldText { GivesWay: true } old && tick - other.Since < Read && Meet(other, old, aside))) return new(aside, 0, 0);
        }
        return default;

        static float Width(WorldText text) => (text.Shown.Length + .4f) * text.Size * DigitWidth * (text.Transform.Parent?.Scale.X ?? 1);

        bool Meet(Sight other, WorldText old, float aside)
        {
            if (MathF.Abs(it.First.X + aside - other.First.X - other.Aside.X) >= (wide + Width(old)) / 2) return false;
            float end = other.First.Y - it.First.Y, start = other.Now.At.Y - it.First.Y, high = text.Size;
            return MathF.Min(start, end) < high && MathF.Max(start, end) > -high;
        }
    }

    /// <summary>
    /// A shotgun's pellets bring forty numbers at once, three times a second: all white, they would make the picture flash. Those
    /// with a colour have something to say and keep it.
    /// </summary>
    bool Crowded(WorldText number) => number.Colour == Colour.White && sights.Count(it => it.Part is WorldText { GivesWay: true } && tick - it.Since < Read) > Few;

    /// <summary>Lets go of what was not there for some seconds.</summary>
    void Forget()
    {
        foreach (var (part, sight) in known)
            if (sight.Tick < tick - 600) gone.Add(part);
        foreach (var part in gone) known.Remove(part);
        gone.Clear();
    }

    // ---- a picture

    /// <param name="share">How far the moment lies between the last two ticks.</param>
    public void Draw(Batch batch, float share)
    {
        var lens = new Lens(before.Eye + (now.Eye - before.Eye) * share);
        var grey = Camera.Main?.Grey ?? 0;
        var mark = Tint.Mark(Colour.Clear, grey);
        batch.View(lens.Matrix);
        // The last blow slows the world down, and the lights have to go out meanwhile.
        Street?.Look(lens, Clock.PlayedTime, StreetView.Main);
        Street?.Draw(batch, Theatre.Streets.StreetLayout.Front + .02f, mark);
        light = Street?.Light ?? Vector3.One;

        seen.Clear();
        foreach (var sight in sights)
            if (MathF.Abs(sight.Now.At.X - lens.Eye.X) < lens.HalfWidth(sight.Now.At.Z) + Margin) seen.Add(sight);
        seen.Sort(farToNear);
        Seen = seen.Count(s => s.Count > 0);
        foreach (var sight in seen)
            if (sight.Count > 0 && sight.View is not ({ Enabled: false } or SkeletonView { Flat: true })) Shadow(batch, sight, share, mark);
        var effects = Particles.World is { } stage ? stage.Draw() : default;
        if (effects.Length > 0 && !figures.Begun) effects = default;
        var next = 0;
        while (next < effects.Length && effects[next].Ground) Draw(batch, effects[next++], mark);

        foreach (var sight in seen)
        {
            if (sight.Order == 0) Street?.Draw(batch, sight.Depth, mark);
            while (sight.Order >= 0 && next < effects.Length && effects[next].Depth > sight.Depth) Fly(batch, effects[next++], lens, mark);
            if (sight.Order > 0) Street?.Draw(batch, float.NegativeInfinity, mark);
            Draw(batch, sight, share, grey);
        }
        Street?.Draw(batch, float.NegativeInfinity, mark);
        while (next < effects.Length) Fly(batch, effects[next++], lens, mark);

        batch.View(Flat);
        foreach (var sight in seen)
            if (sight.Part is WorldText text) Write(batch, text, SightPose.Between(sight.Before, sight.Now, share), sight, lens);
    }

    /// <summary>Pixels of the game's screen, counted from its upper left corner.</summary>
    public static readonly Matrix4x4 Flat = new(2f / Screen.Width, 0, 0, -1, 0, -2f / Screen.Height, 0, 1, 0, 0, 0, 0, 0, 0, 0, 1);

    /// <summary>What flies at the lens grows small again: a single leaf would cover the picture, and darken it as a flash does.</summary>
    void Fly(Batch batch, EffectQuad q, in Lens lens, uint mark)
    {
        var whole = Math.Clamp((q.At.Z - lens.Eye.Z - BeforeLens) / Clear, 0, 1);
        if (whole == 0) return;
        (q.U, q.V) = (q.U * whole, q.V * whole);
        Draw(batch, q, mark);
    }

    public void Draw(Batch batch, in EffectQuad q, uint mark) => batch.Add(figures.Sprite(q.Sprite, q.Phase), q.At - q.U / 2 + q.V / 2, q.U, -q.V, Tint.Of(q.Blend), mark);

    /// <summary>A dark spot under the feet and, where the sun stands low behind the houses, a long shadow towards the eye.</summary>
    void Shadow(Batch batch, Sight sight, float share, uint mark)
    {
        var pose = SightPose.Between(sight.Before, sight.Now, share);
        var feet = sight.FeetBefore + (sight.Feet - sight.FeetBefore) * share;
        var size = pose.Up.Length() / Skeleton.Unit * ((Skeleton)sight.Part).Seen!.Body.Size;
        var wide = 1.1f * size * (1 - .25f * Math.Clamp(pose.At.Y, 0, 2));
        var (lies, middle, length, low, high) = sight.Lying;
        var deep = .62f * wide;                                     // seen so flat that a true circle would hide behind the shoes
        feet += middle * lies;
        wide += MathF.Max(0, length * 1.3f - wide) * lies;
        float far = pose.At.Z + .4f * deep, near = far - deep;
        if (lies > 0)
        {
            // Who lies is drawn as if seen from above: his shadow shows below all of him.
            far += (Ground((low + high) / 2, pose.At.Z) - far) * lies;
            near += (Ground(low - Below, pose.At.Z) - near) * lies;
        }
        batch.Add(figures.Sprite(figures.Disc, 0), new(feet - wide / 2, .01f, far), new(wide, 0, 0), new(0, 0, near - far), Tint.Of(.1f, .03f, .17f, .5f), mark);
        if (Street is not { Theme.LowSun: true }) return;
        var tall = 1.25f * size * (1 - .7f * lies);
        batch.Add(figures.Sprite(figures.Disc, 0), new(feet - wide * .42f + .06f, .008f, pose.At.Z + .1f), new(wide * .84f, 0, 0), new(-.42f * tall, 0, -.95f * tall), Tint.Of(.16f, .04f, .24f, .27f), mark);
    }

    /// <summary>How far away the ground is seen at the same place of the picture as something at that height and depth.</summary>
    static float Ground(float height, float z) => (z + StreetEye.Back) * StreetEye.Height / (StreetEye.Height - MathF.Min(height, 1)) - StreetEye.Back;

    void Draw(Batch batch, Sight sight, float share, float grey)
    {
        if (sight.View is { Enabled: false }) return;
        var pose = SightPose.Between(sight.Before, sight.Now, share);
        var (colour, mark) = Look(sight.View, grey, (sight.Part as Skeleton)?.Enabled == false);
        if (sight.Part is Skeleton skeleton)
        {
            colour = Tint.In(colour, light);
            if (sight.View is SkeletonView { Rim: { A: > 0 } rim })
                foreach (var way in around) Draw(batch, skeleton.Seen!.Body, sight, share, pose with { At = pose.At + way * RimWidth }, Tint.Of(0, 0, 0, sight.View.Colour.A), Tint.Mark(rim, 0));
            Draw(batch, skeleton.Seen!.Body, sight, share, pose, colour, mark);
        }
        else if (sight.Part is SpriteView { Sprite: { } sprite } view) Draw(batch, view.Paint.Texture ?? sprite, view.FlipX, pose, colour, mark);
    }

    void Draw(Batch batch, FigureBody body, Sight sight, float share, in SightPose pose, uint colour, uint mark)
    {
        for (var i = 0; i < sight.Count; i++)
        {
            var q = sight.CountBefore == sight.Count ? FigurePainter.Between(sight.QuadsBefore[i], sight.Quads[i], share) : sight.Quads[i];
            batch.Add(figures.Spot(body, q), figures.CoresOf(body, q), pose.At + pose.Along(q.Corner), pose.Along(q.Right), pose.Along(q.Down), colour, mark);
        }
    }

    void Draw(Batch batch, Sprite sprite, bool flipped, in SightPose pose, uint colour, uint mark)
    {
        var (spot, marginX, marginY) = signs.Of(sprite);
        var right = (flipped ? -pose.Right : pose.Right) * sprite.Size.X * (1 + 2 * marginX);
        var up = pose.Up * sprite.Size.Y * (1 + 2 * marginY);
        batch.Add(spot, pose.At - right / 2 + up / 2, right, -up, colour, mark);
    }

    /// <summary>Colour and mark of a view's quads, as its paint wants them.</summary>
    public static (uint Colour, uint Mark) Look(View? view, float grey, bool still)
    {
        if (view == null) return (Tint.White, Tint.Mark(Colour.Clear, grey));
        var paint = view.Paint;
        return paint.Shader switch
        {
            Shader.Flash => (Tint.Of(view.Colour), Tint.Mark(still ? paint.Glow : Colour.Clear, grey)),
            Shader.Silhouette => (Tint.Of(view.Colour), Tint.Mark(paint.Colour, 1)),
            Shader.Faded => (Tint.Of(view.Colour, new(.62f, .58f, .7f)), Tint.Mark(Colour.Clear, 1)),
            _ => (Tint.Of(view.Colour, paint.Colour), Tint.Mark(Colour.Clear, grey)),
        };
    }

    void Write(Batch batch, WorldText text, in SightPose pose, Sight sight, Lens lens)
    {
        var at = lens.ToScreen(pose.At + sight.Aside);
        var height = text.Size * pose.Up.Length() * Screen.Height / MathF.Max(at.Z, .1f);
        signs.Write(batch, text.Shown, text.Paper, new(at.X, Screen.Height - at.Y), height, sight.Faint ? amongMany.With(text.Colour.A) : text.Colour);
    }
}
