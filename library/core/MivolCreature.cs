/// <summary>How every unit moves: one velocity that walking, jumping, gravity and pushes write.</summary>
public abstract class MivolCreature : MivolBehaviour
{
    const float FallForFullRate = 10;       // m/s

    /// <summary>While set, the creature walks to it.</summary>
    [SceneSet] public SceneObject? targetPersitant;

    /// <summary>Turns to where it goes.</summary>
    [SceneSet] public bool lookAt = true;
    [SceneSet] public float scaleGravity = 1;

    /// <summary>The creature's own speed of time.</summary>
    [SceneSet] public float timeScale = 1;

    /// <summary>Metres a second, and the seconds that it takes to get there.</summary>
    [SceneSet] public float speedMoveMax = 3, speedMoveTimeToMax = .1f;

    /// <summary>Metres from the target at which it stops.</summary>
    [SceneSet] public float stepMin = .4f;

    /// <summary>Metres a second.</summary>
    public Vector3 vecForce;
    public Vector3 dirTarget;
    protected float fWalk;

    /// <summary>What moves.</summary>
    public abstract Transform? traSelf { get; }

    /// <summary>The way of the last frame.</summary>
    public Vector3 positionDelta { get; set; }
    public float speedNow => fWalk;
    public float walkRate => new Vector2(vecForce.X, vecForce.Z).Length() / speedMoveMax;
    public float rateFall => vecForce.Y / FallForFullRate;

    /// <summary>One frame of walking towards a place.</summary>
    public void walk(Vector3 posTarget)
    {
        if (traSelf is not { } self) return;
        var way = posTarget - self.Position;
        way.Y = 0;
        if (way.Length() < stepMin)
        {
            stand();
            return;
        }
        fWalk = MathF.Min(speedMoveMax, fWalk + Clock.Delta * (speedMoveMax / speedMoveTimeToMax) * timeScale);
        vecForce = way.Unit() * fWalk + new Vector3(0, vecForce.Y, 0);
    }

    public void walkTo(SceneObject target) => walk(target.Transform.Position);

    public void stand()
    {
        fWalk = 0;
        vecForce = new Vector3(0, vecForce.Y, 0);
    }

    public void jump(float force) => vecForce.Y = force;

    public void OnSpawned() => vecForce = default;
    protected override void OnDisabled() => vecForce = default;
}

/// <summary>Moves a character by its velocity: falling, sliding along walls, bumping its head.</summary>
public class MivolCreatureCcr : MivolCreature
{
    const float FallKept = .97f;            // of the vertical speed in each frame in the air, so that falls level off

    [SceneSet] public Character? ccr;

    /// <summary>May turn to its target in mid-air.</summary>
    [SceneSet] public bool walkInTheAir;

    public override Transform? traSelf => ccr.OrNull()?.Transform;

    protected override void OnUpdate()
    {
        if (ccr is not { Live: true }) return;
        // In a pause nothing may change: neither the speed of a jump nor what it stands on.
        if (Clock.Delta == 0)
        {
            positionDelta = default;
            return;
        }
        if ((walkInTheAir || ccr.Grounded) && targetPersitant.IsAlive()) walkTo(targetPersitant);
        if (!ccr.Grounded)
        {
            vecForce += Physics.Gravity * (Clock.Delta * scaleGravity);
            vecForce.Y *= FallKept;
        }
        var step = vecForce * Clock.Delta;
        var before = ccr.Transform.Position;
        if (lookAt) ccr.Transform.LookAt(before + step, aboutUpOnly: true);
        if ((ccr.Move(step * timeScale) & Sides.Above) != 0 && vecForce.Y > 0) vecForce.Y = 0;
        positionDelta = ccr.Transform.Position - before;
    }
}
