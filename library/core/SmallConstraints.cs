/// <summary>Turns along the flight of a body, like an arrow.</summary>
public class MivolConstraintFletching : Component
{
    // A clamped arrow never points straight up or down: 0 to 180 degrees become 60 to 120.
    const float ClampedShare = 1 / 3f, ClampedFrom = 60;

    [SceneSet(Needed = true)] public Body? rig;
    [SceneSet] public bool is2d, angleClamp = true;

    protected override void OnUpdate()
    {
        if (rig.IsGone()) return;
        if (!is2d)
        {
            Transform.LookAt(Transform.Position + rig.Velocity);
            return;
        }
        var way = new Vector2(rig.Velocity.X, rig.Velocity.Y).Unit();
        if (way == Vector2.Zero) return;
        var angle = MathF.Acos(Math.Clamp(way.Y, -1, 1)) * 180 / MathF.PI;
        if (angleClamp) angle = angle * ClampedShare + ClampedFrom;
        Transform.Euler = new Vector3(0, 0, way.X > 0 ? -angle : angle);
    }
}

/// <summary>Stays in the middle of others.</summary>
public class MivolTransformAverageConstraint : MivolBehaviour
{
    [SceneSet] public Transform[] targets = [];

    protected override void OnUpdate()
    {
        var (sum, count) = (Vector3.Zero, 0);
        foreach (var target in targets)
        {
            if (target.IsGone()) continue;
            sum += target.Position;
            count++;
        }
        if (count > 0) pos = sum / count;
    }
}

/// <summary>Stands to its parent as another transform stands to its own.</summary>
public class MivolTransformLocalConstraint : MivolBehaviour
{
    [SceneSet(Needed = true)] public Transform? target;

    protected override void OnUpdate()
    {
        if (target.IsAlive()) Transform.LocalPosition = target.LocalPosition;
    }
}

/// <summary>Turns something to a target, once when shown or all the time.</summary>
public class MivolLookAt : Component
{
    [SceneSet] public Transform? self, target;

    /// <summary>The name of the object to look at when no target is set.</summary>
    [SceneSet] public string findTarget = "";
    [SceneSet] public bool yOnly, everyFrame = true;

    public void find() => target = SceneObject.Find(findTarget)?.Transform ?? target;

    public void execute()
    {
        if (target.IsAlive()) (self.OrNull() ?? Transform).LookAt(target.Position, yOnly);
    }

    protected override void OnEnabled()
    {
        if (target.IsGone()) find();
        execute();
    }

    protected override void OnUpdate()
    {
        if (everyFrame) execute();
    }
}

/// <summary>Stays where an object is that it knows by name.</summary>
public class MivolFindAndFollow : Component
{
    [SceneSet] public Transform? target;
    [SceneSet] public string theName = "";

    protected override void OnStart() => target = SceneObject.Find(theName)?.Transform;

    protected override void OnUpdate()
    {
        if (target.IsAlive()) Transform.Position = target.Position;
    }
}
