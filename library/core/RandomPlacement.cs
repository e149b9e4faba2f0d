using MIVOL;

/// <summary>Moves itself by a random step each time it is shown.</summary>
public class MivolPositionRandomAdd : MivolBehaviour
{
    [SceneSet] public float radius;

    protected override void OnEnabled() => pos += Chance.Game.InSphere() * radius;
}

public class MivolRandomRotation : Component
{
    protected override void OnEnabled() => Transform.Euler = 360 * new Vector3(Chance.Game.Value, Chance.Game.Value, Chance.Game.Value);
}

/// <summary>One draw for all three axes, so that a thing grows without being bent.</summary>
public class MivolRandomScale : Component
{
    [SceneSet] public Transform? target;
    [SceneSet] public Vector3 orin = Vector3.One, noise;

    protected override void OnCreated() => target ??= Transform;
    protected override void OnStart() => OnSpawned();
    public void OnSpawned() => (target ?? Transform).LocalScale = orin + Chance.Game.Value * noise;
}

/// <summary>Shows one of its target and the target's children, each as likely.</summary>
public class MivolRandomChildActivate : Component
{
    [SceneSet] public Transform? target;

    protected override void OnCreated() => target ??= Transform;

    protected override void OnEnabled()
    {
        if (Utility.chooseChild(target) is { } chosen) MivolFSM.transit(chosen);
    }
}
