/// <summary>Follows a target at a share of the distance: the foot on which the camera stands.</summary>
[TakesTurn(Engine.Turn.Camera)]
public class MivolConstraintFixedStep : Component
{
    [SceneSet] public Transform? target;

    /// <summary>The share of the present distance that it covers in each update.</summary>
    [SceneSet] public float rate = .2f;

    /// <summary>Follows in the steps of physics instead of every frame.</summary>
    [SceneSet] public bool fixedStep;

    public void execute()
    {
        if (target.IsAlive()) Transform.Position = target.Position;
    }

    protected virtual void update(Vector3 pos) => Transform.Position += (pos - Transform.Position) * rate;

    protected override void OnUpdate()
    {
        if (target.IsGone())
        {
            Enabled = false;
            Log.Info("!target", this);
            return;
        }
        if (!fixedStep) update(target.Position);
    }

    protected override void OnFixedStep()
    {
        if (fixedStep && target.IsAlive()) update(target.Position);
    }
}

/// <summary>Follows, but not beyond a left and a right border.</summary>
public class MivolConstraintFixedStepPrisoner : MivolConstraintFixedStep
{
    public enum PrisonerStatus { None = 0, Right = 1, Left = 2 }

    [SceneSet] public float left = -10_000, right = 10_000;

    /// <summary>The border that held the last update.</summary>
    public PrisonerStatus Status { get; private set; }

    protected override void update(Vector3 pos)
    {
        Status = PrisonerStatus.None;
        if (pos.X > right) (Status, pos.X) = (PrisonerStatus.Right, right);
        if (pos.X < left) (Status, pos.X) = (PrisonerStatus.Left, left);
        base.update(pos);
    }
}

/// <summary>A border of the present area: while it is shown, the camera's foot stops at it.</summary>
public class MivolConstraintFixedStepPrisonerGuard : Component
{
    public enum Border { left = 0, right = 1 }

    const float SecondsToRetry = .1f;

    [SceneSet] public MivolConstraintFixedStepPrisoner? prisoner;

    /// <summary>The object that carries the prisoner when none is set.</summary>
    [SceneSet] public string find = "CameraFoot";
    [SceneSet] public Border border;

    protected override void OnEnabled() => Guard();

    protected override void OnDisabled()
    {
        CancelCalls(nameof(Guard));
        Set(border == Border.right ? float.PositiveInfinity : float.NegativeInfinity);
    }

    void Guard()
    {
        prisoner = prisoner.OrNull() ?? SceneObject.Find(find)?.Get<MivolConstraintFixedStepPrisoner>();
        if (prisoner == null) CallLater(nameof(Guard), SecondsToRetry);
        else Set(Transform.Position.X);
    }

    void Set(float x)
    {
        if (prisoner.IsGone()) return;
        if (border == Border.right) prisoner.right = x;
        else prisoner.left = x;
    }
}
