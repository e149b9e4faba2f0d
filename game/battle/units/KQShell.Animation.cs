public abstract partial class KQShell
{
    public virtual Skeleton skeletonAnimation => linker.skeletonAnimation!;
    public MivolHVSActionSkeletonFlip flip => _flip;

    /// <summary>What plays on a track; none when it is empty.</summary>
    public string? getAnimation(int layer) => skeletonAnimation.OrNull()?.Current(layer)?.Clip.Name;

    /// <summary>Gives the unit another look.</summary>
    public void ApplySkin(SkeletonData data, string skin)
    {
        skeletonAnimation.Clear();
        skeletonAnimation.Rest();
        skeletonAnimation.Data = data with { Skin = skin };
        skeletonAnimation.Rebuild();
    }
}
