/// <summary>Sends when a clip begins on one track of a figure.</summary>
public class MivolHVSConditionSkeletonAnimatioinStart : MivolHVSCondition
{
    [SceneSet] public Skeleton? skeletonAnimation;
    [SceneSet] public bool onlyInActive = true;
    [SceneSet] public int trackIndex;

    /// <summary>Brings its own figure. Only code can set it.</summary>
    public MivolSkeletonTrack? skeletonTrack;

    protected override void OnCreated()
    {
        if (skeletonTrack != null) skeletonAnimation = skeletonTrack.skeletonAnimation;
        if (skeletonAnimation.IsAlive()) skeletonAnimation.Started += start;
    }

    protected override void OnDestroyed()
    {
        skeletonAnimation?.Started -= start;
    }

    void start(int track)
    {
        if (track == trackIndex && (Object.Active || !onlyInActive)) send();
    }
}
