using Art.Figures;

namespace Desktop.Drawing;

/// <summary>Where something stands: its place, and where one unit to its right and one up lead, sizes and turns included.</summary>
readonly record struct SightPose(Vector3 At, Vector3 Right, Vector3 Up)
{
    public static SightPose Of(Transform t)
    {
        var (scale, turn) = (t.Scale, t.Rotation);
        return new(t.Position, Vector3.Transform(new(scale.X, 0, 0), turn), Vector3.Transform(new(0, scale.Y, 0), turn));
    }

    /// <summary>What rests between two ticks does so to the last bit, which the framework's own way doesn't promise: else no picture would be the last one again.</summary>
    public static SightPose Between(in SightPose a, in SightPose b, float share) =>
        new(a.At + (b.At - a.At) * share, a.Right + (b.Right - a.Right) * share, a.Up + (b.Up - a.Up) * share);

    /// <summary>A way on the plane in which it is drawn.</summary>
    public Vector3 Along(Vector2 way) => Right * way.X + Up * way.Y;
}

/// <summary>One thing that can be seen in the world, as it was in the last two ticks.</summary>
sealed class Sight(Component part)
{
    const float Step = 1.1f;                                        // metres
    const float Leap = 1.2f;                                        // metres in one tick: more is a teleport, not a movement

    public readonly Component Part = part;
    public View? View;
    public SightPose Before, Now;

    /// <summary>Where along the street a figure stands. A clip that travels takes it away from its object's place.</summary>
    public float FeetBefore, Feet;
    public Quad[] QuadsBefore = [], Quads = [];
    public int CountBefore, Count;
    public long Tick;

    /// <summary>How much a figure lies (0 to 1), and then in metres: from its feet to its middle, how long it is, and the heights over its feet between which it is drawn.</summary>
    public (float Share, float Middle, float Length, float Low, float High) Lying;

    /// <summary>The tick in which it appeared, and where.</summary>
    public long Since;
    public Vector3 First;

    /// <summary>Metres by which it is drawn beside its place.</summary>
    public Vector3 Aside;

    /// <summary>A number among many, which is less bright.</summary>
    public bool Faint;

    public int Order => View?.Order ?? 0;

    /// <summary>The place in the order of drawing. Who is foremost is not lost behind those around him.</summary>
    public float Depth => View is SkeletonView { Foremost: true } ? Now.At.Z - Step : Now.At.Z;

    public void Remember(long tick, FigurePainter figures)
    {
        var follows = Tick == tick - 1;
        Tick = tick;
        View = Part as View ?? Part.Get<SkeletonView>();
        (Before, FeetBefore) = (Now, Feet);
        Now = SightPose.Of(Part.Transform);
        if (Part is Skeleton && View is not SkeletonView { Flat: true }) Now = Now with { Right = Now.Right with { Z = 0 }, Up = Now.Up with { Z = 0 } };     // a figure that turns gets narrower
        Feet = (Part as Skeleton)?.SeenFeet.X ?? Now.At.X;
        (QuadsBefore, Quads, CountBefore, Count) = (Quads, QuadsBefore, Count, 0);
        if (Part is Skeleton { Seen: { Shown: true } figure } && figures.Of(figure.Body) is { } atlas)
        {
            if (Quads.Length == 0) Quads = new Quad[64];
            Count = Atlas.Draw(figure, atlas, figures.Held, FigureSpace.Matrix(figure), Quads);
            Lying = Lie();
        }
        if (!follows || Vector3.DistanceSquared(Before.At, Now.At) > Leap * Leap) (Before, FeetBefore, CountBefore, Since, First) = (Now, Feet, 0, tick, Now.At);
    }

    (float, float, float, float, float) Lie()
    {
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (ref readonly var q in Quads.AsSpan(0, Count))
        {
            var part = q.Picture;
            var middle = Vector2.Transform(new Vector2(part.Width, part.Height) / 2, q.Place);
            (low, high) = (Vector2.Min(low, middle), Vector2.Max(high, middle));
        }
        if (Count < 3) return default;
        const float Foot = Skeleton.FootLine / Skeleton.Unit;
        var share = Math.Clamp((high.X - low.X) / MathF.Max(high.Y - low.Y, .01f) * 4 - 3.5f, 0, 1);
        return (share, Now.At.X + (low.X + high.X) / 2 * Now.Right.X - Feet, (high.X - low.X) * MathF.Abs(Now.Right.X), (low.Y - Foot) * Now.Up.Y, (high.Y - Foot) * Now.Up.Y);
    }
}
