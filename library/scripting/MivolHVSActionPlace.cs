// Actions that put, turn and push things.

public class MivolHVSActionParent : MivolHVSAction
{
    [SceneSet(Needed = true)] public Transform? target;
    [SceneSet] public Transform? parentTo;

    /// <summary>Stays where it is; otherwise it goes to its new parent's place.</summary>
    [SceneSet] public bool keepOffset;

    public override void _execute()
    {
        base._execute();
        // A live variable wins over the parent set in the scene, and what it yields stays in
        // parentTo for later runs.
        if (variable.IsAlive()) parentTo = variable.read<Transform>();
        if (target.IsGone()) return;
        target.SetParent(parentTo.OrNull());
        // Must follow SetParent, since local values are counted from the parent: under a parent at
        // (5, 0, 0) the target lands at (5, 0, 0) and takes its turn.
        if (!keepOffset) (target.LocalPosition, target.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
    }
}

public class MivolHVSActionPositionSet : MivolHVSAction
{
    [SceneSet(Needed = true)] public Transform? target;

    /// <summary>Seen from its parent. The spread is along one line.</summary>
    [SceneSet] public Vector3 pos, noise;

    /// <summary>When there is one the target goes there instead.</summary>
    [SceneSet] public Transform? posWorld;
    [SceneSet] public string posWorldFind = "";

    public override void _execute()
    {
        if (target.IsGone()) return;
        // One draw scales the whole noise vector: with pos (1, 0, 0), noise (0, 2, 0) and a draw
        // of 0.5 the target goes to (1, 1, 0).
        target.LocalPosition = pos + noise * Chance.Game.Value;
        // A found object is kept, so the search by name is repeated only while nothing is found or
        // after the found one has gone.
        if (posWorld.IsGone() && posWorldFind != "") posWorld = SceneObject.Find(posWorldFind)?.Transform;
        if (posWorld.IsAlive()) target.Position = posWorld.Position + noise * Chance.Game.Value;
    }
}

public class MivolHVSActionLocalEulerAnglesSet : MivolHVSAction
{
    [SceneSet(Needed = true)] public Transform? target;
    [SceneSet] public Vector3 angles, noise;

    public override void _execute()
    {
        // One draw serves all three angles: noise (0, 90, 0) and a draw of 0.5 add 45 to the
        // second angle alone.
        if (target.IsAlive()) target.LocalEuler = angles + noise * Chance.Game.Value;
    }
}

public class MivolHVSActionLookAt : MivolHVSAction
{
    [SceneSet(Needed = true)] public Transform? self;
    [SceneSet] public Transform? target;
    [SceneSet] public bool yOnly;

    public override void _execute()
    {
        if (self.IsAlive() && target.IsAlive()) self.LookAt(target.Position, yOnly);
    }
}

/// <summary>Gives a creature a velocity, seen from a transform when there is one.</summary>
public class MivolHVSActionCreatureForcer : MivolHVSAction
{
    [SceneSet(Needed = true)] public MivolCreature? creature;
    [SceneSet] public Transform? traLocal;
    [SceneSet] public Vector3 force;

    public override void _execute()
    {
        // Replaces the creature's vecForce instead of adding to it. Without a live traLocal the
        // force is passed on unturned.
        if (creature.IsAlive()) creature.vecForce = traLocal.OrNull()?.DirectionToWorld(force) ?? force;
    }
}

public class MivolHVSActionCreatureVelCopy : MivolHVSAction
{
    [SceneSet(Needed = true)] public MivolCreature? copyFrom, copyTo;

    public override void _execute()
    {
        base._execute();
        // Copies the value once per run; later changes in copyFrom don't reach copyTo until the
        // next run.
        if (copyFrom.IsAlive() && copyTo.IsAlive()) copyTo.vecForce = copyFrom.vecForce;
    }
}

public class MivolHVSActionRigidExplode : MivolHVSAction
{
    const float Radius = 10;                                        // metres

    [SceneSet(Needed = true)] public Body? rigid;
    [SceneSet] public float force = 10;
    [SceneSet(Needed = true)] public Transform? point;

    public override void _execute()
    {
        base._execute();
        if (rigid.IsAlive() && point.IsAlive()) rigid.Explode(force, point.Position, Radius);
    }
}

/// <summary>Spawns a body and throws it, in the direction that the launcher faces.</summary>
public class MivolRigidLauncher : MivolHVSAction
{
    [SceneSet(Needed = true)] public MivolSpawn? spawner;
    [SceneSet] public Vector3 velocityInit, noise;

    public override void _execute()
    {
        base._execute();
        // The launcher's own Transform gives the direction, not the spawner's. Nothing is thrown
        // when nothing was spawned or no Body is found; otherwise the body's velocity is replaced.
        if (spawner.OrNull()?.execute()?.GetBelow<Body>() is { } body) body.Velocity = MivolHVSActionSpawnRigid.Velocity(Transform, velocityInit, noise);
    }
}
