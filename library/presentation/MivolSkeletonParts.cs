/// <summary>Passes on what a clip of one track calls: to a condition, and to an object that is switched on and off again.</summary>
public class MivolSkeletonEvent : Component
{
    [SceneSet] public Skeleton? skeletonAnimation;

    /// <summary>Names the track that counts, the first one when there is none. Only code can set it.</summary>
    public MivolSkeletonTrack? skeletonTrack;
    [SceneSet] public bool log;

    /// <summary>Deaf while its object is hidden.</summary>
    [SceneSet] public bool onlyInActive = true;
    [SceneSet] public SceneObject? onCallback;
    [SceneSet] public MivolHVSCondition? onEvent;

    /// <summary>Names that count; none lets everything count.</summary>
    [SceneSet] public string[] include = [];

    protected override void OnCreated()
    {
        if (skeletonTrack != null) skeletonAnimation = skeletonTrack.skeletonAnimation;
        if (!onlyInActive) subscribe();
    }

    protected override void OnEnabled()
    {
        if (onlyInActive) subscribe();
    }

    protected override void OnDisabled()
    {
        if (onlyInActive) Leave();
    }

    protected override void OnDestroyed() => Leave();

    public void subscribe()
    {
        if (skeletonAnimation.IsGone())
        {
            Log.Info("skeletonAnimation==null||skeletonAnimation.state==null", Transform);
            return;
        }
        Leave();
        skeletonAnimation.Cued += Event;
    }

    void Leave()
    {
        skeletonAnimation?.Cued -= Event;
    }

    void Event(int trackIndex, Cue cue)
    {
        if (log) Log.Info($"{trackIndex} {skeletonAnimation!.Current(trackIndex)?.Clip.Name}: event {cue.Name}, {cue.Value}");
        if (trackIndex == (skeletonTrack?.layer ?? 0) && (include.Length == 0 || include.Contains(cue.Name))) callback();
    }

    public void callback()
    {
        if (onlyInActive && !Object.Active) return;
        if (onCallback.IsAlive())
        {
            onCallback.SetActive(true);
            onCallback.SetActive(false);
        }
        onEvent.OrNull()?.send();
    }
}

/// <summary>Lets a figure begin anew each time it is shown.</summary>
public class MivolSkeletonAnimationReset : Component
{
    [SceneSet] public Skeleton? sa;

    protected override void OnCreated() => sa = sa.OrNull() ?? Get<Skeleton>();

    protected override void OnEnabled()
    {
        if (sa is not { Destroyed: false, Valid: true }) return;
        sa.Rest();
        sa.Clear();
        if (sa.StartAnimation == "") return;
        sa.Set(0, sa.StartAnimation, sa.StartLoop);
        // So that the first pose shows in this very frame.
        sa.Advance(0);
    }
}

/// <summary>Names a place on a figure that can hold a thing.</summary>
public class MivolSkeletonSlot : Component
{
    [SceneSet(Needed = true)] public Skeleton? skeletonAnimation;
    [SceneSet] public string nameSlot = "";

    /// <summary>What it holds.</summary>
    public string? slot
    {
        get => skeletonAnimation.OrNull()?.GetAttachment(nameSlot);
        set => skeletonAnimation.OrNull()?.SetAttachment(nameSlot, value);
    }
}

/// <summary>Puts into one place what another one holds.</summary>
public class MivolSkeletonAttachmentReplace : Component
{
    [SceneSet(Needed = true)] public MivolSkeletonSlot? theSlotToReplace, withThis;

    public void execute()
    {
        if (theSlotToReplace.IsAlive() && withThis.IsAlive()) theSlotToReplace.slot = withThis.slot;
    }
}
