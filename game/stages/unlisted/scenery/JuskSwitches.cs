/// <summary>Shows its target the first time that it is switched on.</summary>
public class JuskActiveGameObject : Component
{
    [SceneSet(Needed = true)] public SceneObject? targetGameObject;

    protected override void OnEnabled()
    {
        targetGameObject.OrNull()?.SetActive(true);
        Enabled = false;
    }
}

/// <summary>Shows several things whenever it is switched on.</summary>
public class JuskActiveItem : Component
{
    [SceneSet] public SceneObject[] _assignedGroups = [];

    protected override void OnEnabled()
    {
        foreach (var it in _assignedGroups) it.SetActive(true);
    }
}

/// <summary>Hides its target whenever it is switched on.</summary>
public class JuskPassiveItem : Component
{
    [SceneSet(Needed = true)] public SceneObject? _targetObject;

    protected override void OnEnabled() => _targetObject.OrNull()?.SetActive(false);
}

/// <summary>Lets several things blink and vanish.</summary>
public class JuskBlinkingVisibleControl : Component
{
    [SceneSet] public Transform[] _assignedGroups = [];

    protected override void OnEnabled()
    {
        foreach (var it in _assignedGroups) it.Object.Add<JuskBlinkingVisible>();
    }
}

/// <summary>Puts the left border of the camera where it belongs in every scene.</summary>
public class JuskCamGuardLeftCtrl : Component
{
    static readonly Vector3 CUSTOM_POS = new(.4f, .4f, 5.7f);

    [SceneSet] public SceneObject? CamGuardLeft;

    protected override void OnEnabled()
    {
        if (CamGuardLeft.IsAlive()) CamGuardLeft.Transform.LocalPosition = CUSTOM_POS;
    }
}

/// <summary>Knows the pickup on its object.</summary>
public class JuskItemDrop : Component
{
    public KQItemDrop? KQDrop;

    protected override void OnEnabled() => KQDrop ??= Get<KQItemDrop>();
}
