namespace Theatre;

/// <summary>How the figure on the same object is drawn. Switched off it is unseen while its clips go on.</summary>
public sealed class SkeletonView : View
{
    const float Height = 7.8f, Width = 4;                           // of a hero, in the figure's own measure

    /// <summary>A thin line round the figure, for whom the player must never lose.</summary>
    [SceneSet] public Colour Rim;

    /// <summary>It is drawn before others who stand a step nearer.</summary>
    [SceneSet] public bool Foremost;

    /// <summary>It may lie on the road like a shadow, as its object is turned. Others only get narrower when they turn.</summary>
    [SceneSet] public bool Flat;

    public override Bounds Bounds => new(Transform.ToWorld(new(0, Height / 2, 0)), new Vector3(Width, Height, 1) / 2 * Transform.Scale);
}
