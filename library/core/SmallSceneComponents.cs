public enum MivolSpace { World, Self }

public class MivolSpinRotate : MivolBehaviour
{
    const float PerSecond = 60;

    /// <summary>Degrees in a sixtieth of a second.</summary>
    [SceneSet] public float speed = 30;
    [SceneSet] public MivolSpace type;

    protected override void OnUpdate()
    {
        var turn = Geometry.FromEuler(new Vector3(0, Clock.Delta * PerSecond * speed, 0));
        Transform.Rotation = type == MivolSpace.Self ? Transform.Rotation * turn : turn * Transform.Rotation;
    }
}

/// <summary>Measures from one place to another, for looking at.</summary>
public class MivolRulerDelta : Component
{
    [SceneSet(Needed = true)] public Transform? tra1, tra2;
    public Vector3 delta { get; private set; }

    protected override void OnUpdate() => delta = tra1!.Position - tra2!.Position;
}

/// <summary>Marks the room under a platform through which bodies may rise.</summary>
public class MivolOnewayPlatformTrigger : Component
{
    [SceneSet(Needed = true)] public Collider? platformSolid;
}

/// <summary>Passes through a platform from below and lands on it from above.</summary>
public class MivolOnewayPlatformRigidbody : Component
{
    protected override void OnTriggerStay(Collider other) => Pass(other, true);
    protected override void OnTriggerExit(Collider other) => Pass(other, false);

    void Pass(Collider zone, bool through)
    {
        if (Get<Collider>() is not { } own || zone == own || !zone.Object.Active || !Object.Active) return;
        if (zone.Get<MivolOnewayPlatformTrigger>()?.platformSolid is { } solid) Physics.Ignore(solid, own, through);
    }
}

public class MivolDeactivateInRunTime : Component
{
    protected override void OnCreated() => Object.SetActive(false);
}
