// What is done some time after a thing was switched on, or off.

/// <summary>Slow motion that a scene places; it stays until somebody sets another speed.</summary>
public class MivolTimeScale : MivolTriggerBase
{
    [SceneSet] public float value;

    public override void execute() => Clock.Scale = value;
}

public class MivolCallMethod : MivolTriggerBase
{
    [SceneSet] public SceneObject? target;
    [SceneSet] public string findTarget = "", methodName = "";

    protected override void OnCreated()
    {
        if (target.IsGone()) target = SceneObject.Find(findTarget);
    }

    public override void execute()
    {
        if (target is { Destroyed: false, Active: true }) target.Send(methodName, needed: true);
    }
}

public class MivolPositionSet : MivolTriggerBase
{
    [SceneSet(Needed = true)] public Transform? target;
    [SceneSet] public MivolSpace space = MivolSpace.Self;
    [SceneSet] public Vector3 pos;

    /// <summary>When there is one the target goes there instead.</summary>
    [SceneSet] public Transform? posWorld;

    public override void execute()
    {
        if (target.IsGone()) return;
        if (posWorld.IsAlive()) target.Position = posWorld.Position;
        else if (space == MivolSpace.World) target.Position = pos;
        else target.LocalPosition = pos;
    }
}

public class MivolResetPosition : MivolTriggerBase
{
    [SceneSet(Needed = true)] public Transform? target;

    public override void execute()
    {
        if (target.IsAlive()) target.LocalPosition = Vector3.Zero;
    }
}
