/// <summary>The places of one section.</summary>
public class KQSectionData : Component
{
    [SceneSet] public MivolEventCollider? ExitTrigger;
    [SceneSet] public Transform? LocatorRight, LocatorLeft, LocatorCenter;

    /// <summary>A drama that the script switches on and plays.</summary>
    [SceneSet] public Animator? Animator;

    /// <summary>Shows this section's scenery instead of the others'.</summary>
    public void Enter() => MIVOL.Utility.IsolateInSiblings(Transform);
}

public class KQSectionData22 : KQSectionData;
