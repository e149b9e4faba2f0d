// Conditions that add nothing but the moment at which they send.

public class MivolHVSConditionAwake : MivolHVSCondition
{
    public override string extraMsg => "Awake";
    protected override void OnCreated() => send();
}

public class MivolHVSConditionStart : MivolHVSCondition
{
    protected override void OnStart() => send();
}

public class MivolHVSConditionEnable : MivolHVSCondition
{
    /// <summary>Switching it off also drops the sections that are still to come.</summary>
    [SceneSet] public bool cancelInvokeOnDisable = true;

    protected override void OnEnabled() => send();

    protected override void OnDisabled()
    {
        if (cancelInvokeOnDisable) CancelCalls();
    }
}

public class MivolHVSConditionDisable : MivolHVSCondition
{
    protected override void OnDisabled() => send();
}

public class MivolHVSConditionUpdate : MivolHVSCondition
{
    protected override void OnUpdate() => send();
}

public class MivolHVSConditionInputDown : MivolHVSCondition
{
    [SceneSet] public Key keyCode;

    protected override void OnUpdate()
    {
        if (Input.WentDown(keyCode)) send();
    }
}

public class MivolHVSConditionTriggerEnter : MivolHVSCondition
{
    protected override void OnTriggerEnter(Collider other) => send();
}

public class MivolHVSConditionTriggerExit : MivolHVSCondition
{
    protected override void OnTriggerExit(Collider other) => send();
}

/// <summary>Hears the message "OnPress", which comes when a finger goes down and when it is lifted.</summary>
public class MivolHVSConditionOnPress : MivolHVSCondition
{
    public void OnPress(bool yes) => send();
}

public class MivolHVSConditionSpawned : MivolHVSCondition
{
    public override string extraMsg => nameof(MivolHVSConditionSpawned);
    public void OnSpawned() => send();
}

public class MivolHVSConditionDespawned : MivolHVSCondition
{
    public override string extraMsg => nameof(MivolHVSConditionDespawned);
    public void OnDespawned() => send();
}

/// <summary>Watches whether the camera sees a view of its object.</summary>
public abstract class MivolHVSConditionRenderer : MivolHVSCondition
{
    bool seen;

    protected abstract bool Awaited { get; }

    protected override void OnUpdate()
    {
        var now = Get<View>().IsSeen();
        if (now == seen) return;
        seen = now;
        if (now == Awaited) send();
    }
}

public class MivolHVSConditionRendererVisiable : MivolHVSConditionRenderer
{
    protected override bool Awaited => true;
}

public class MivolHVSConditionRendererInvisiable : MivolHVSConditionRenderer
{
    protected override bool Awaited => false;
}
