/// <summary>Turns a unit's figure to where the watched thing faces.</summary>
public class MivolHVSActionSkeletonFlipX : MivolHVSAction
{
    [SceneSet(Needed = true)] public Transform? targetWatch;
    [SceneSet] public bool reversed;

    /// <summary>Units make their own, so only code can set it.</summary>
    public KQActorAnimation? aa;

    public override void _execute()
    {
        base._execute();
        if (aa?.skeletonAnimation is { Destroyed: false } figure && targetWatch.IsAlive()) figure.FlipX = targetWatch.Forward.X < 0 ^ reversed;
    }
}
