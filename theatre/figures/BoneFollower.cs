namespace Theatre;

/// <summary>Keeps its object at a bone: weapons in hands, muzzles, what hangs on a mouth.</summary>
public sealed class BoneFollower : Component
{
    [WorldState] static readonly Roster<BoneFollower> all = new();

    [SceneSet] public Skeleton? Skeleton;
    [SceneSet] public string Bone = "root";

    /// <summary>Goes to the bone now; it does so by itself when the poses of a tick are settled.</summary>
    public void Follow()
    {
        if (Skeleton.OrNull() is { Valid: true } skeleton) Transform.Position = skeleton.BoneInWorld(Bone);
    }

    protected override void OnEnabled()
    {
        all.Add(this);
        Follow();
    }

    protected override void OnDisabled() => all.Remove(this);

    internal static void FollowAll() => all.Run(static it => it.Follow());
}
