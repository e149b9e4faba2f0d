/// <summary>Ties one transform to another, every frame.</summary>
public abstract class MivolConstraint : Component
{
    /// <summary>What is moved; the own transform when unset.</summary>
    [SceneSet] public Transform? target;

    protected override void OnCreated() => setup();
    protected override void OnUpdate() => update();

    public virtual void setup() => target = target.OrNull() ?? Transform;
    public abstract void update();
    public void contextMenuUpdate() => update();
}

/// <summary>Keeps its target where another transform is, and stops when that one is gone.</summary>
public class MivolConstraintPosition : MivolConstraint
{
    [SceneSet] public Transform? position;
    [field: SceneSet] public event Action<MivolConstraintPosition>? onLosingPosition;

    protected virtual Vector3 posUpdate => position!.Position;

    public override void update()
    {
        if (position.IsGone())
        {
            Enabled = false;
            onLosingPosition?.Invoke(this);
            return;
        }
        target!.Position = posUpdate;
    }
}

/// <summary>Eases its target to where another transform is.</summary>
public class MivolConstraintPositionLerp : MivolConstraintPosition
{
    /// <summary>The share of the present distance that it covers in each frame.</summary>
    [SceneSet] public float rate = .2f;

    protected override Vector3 posUpdate => Geometry.Lerp(target!.Position, position!.Position, rate);
}

/// <summary>Turns its target as another transform is turned, which may come from a variable on the own object.</summary>
public class MivolConstraintRotation : MivolConstraint
{
    [SceneSet] public Transform? rotation;

    public override void setup()
    {
        base.setup();
        if (Get<MivolVariable>() is { } variable) rotation = variable.read<Transform>();
    }

    public override void update()
    {
        if (rotation.IsGone()) setup();
        if (rotation.IsAlive()) target!.Rotation = rotation.Rotation;
    }
}
