/// <summary>Turns a figure to the left or to the right. A plain object that its user makes and keeps.</summary>
public class MivolHVSActionSkeletonFlip
{
    static readonly Quaternion HalfTurn = Geometry.FromEuler(new(0, 180, 0));

    public Transform? targetWatch;
    public Skeleton? skeletonAnimation;
    public readonly List<Transform> toRotates = [];
    public bool reversed, flipX = true, flipY;

    public bool faceLeft { get; private set; }

    public void flip(bool faceLeft)
    {
        if (skeletonAnimation.IsGone())
        {
            Log.Info("!skeletonAnimation");
            return;
        }
        if (!skeletonAnimation.Valid) return;
        var left = faceLeft ^ reversed;
        if (flipX) skeletonAnimation.FlipX = left;
        if (flipY) skeletonAnimation.FlipY = left;
        foreach (var other in toRotates)
            if (other.IsAlive()) other.Rotation = left ? HalfTurn : Quaternion.Identity;
        this.faceLeft = left;
    }

    /// <summary>Turns to the side of its parent on which the watched thing stands.</summary>
    public void _execute()
    {
        if (targetWatch is not { Parent: { } parent }) return;
        var left = targetWatch.Position.X < parent.Position.X;
        if (left == faceLeft) return;
        flip(left);
        faceLeft = left;
    }
}
