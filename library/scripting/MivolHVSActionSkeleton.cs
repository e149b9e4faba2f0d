/// <summary>Plays clips one after another on a track of a figure.</summary>
public class MivolHVSActionSkeletonAnimationPlay : MivolHVSAction
{
    /// <summary>The delay, in seconds, counts for all but the first.</summary>
    public record struct QueueContent(string AnimationName, float Delay = 0, bool Loop = false);

    [SceneSet] public Skeleton? _skeletonAnimation;
    [SceneSet] public int _track;
    [SceneSet] public bool resetSkeleton;
    [SceneSet] public QueueContent[] queue = [];

    public override void _execute()
    {
        if (_skeletonAnimation.IsGone()) _skeletonAnimation = Get<Skeleton>();
        if (_skeletonAnimation is not { Valid: true } figure) return;
        if (resetSkeleton) figure.Rest();
        figure.Clear(_track);
        for (var i = 0; i < queue.Length; i++)
            if (i == 0) figure.Set(_track, queue[i].AnimationName, queue[i].Loop);
            else figure.Queue(_track, queue[i].AnimationName, queue[i].Loop, queue[i].Delay);
    }
}

/// <summary>The same on a track that code has made and given to it.</summary>
public class MivolHVSActionSkeletonAnimationPlayTrack : MivolHVSAction
{
    public MivolSkeletonTrack? skeletonTrack;
    [SceneSet] public bool resetSkeleton, loopAtEnd = true;
    [SceneSet] public string[] queue = [];

    public override void _execute()
    {
        if (skeletonTrack == null) return;
        if (resetSkeleton && skeletonTrack.skeletonAnimation is { Destroyed: false, Valid: true } figure) figure.Rest();
        skeletonTrack.loopAtEnd = loopAtEnd;
        skeletonTrack.apply(queue);
    }
}
