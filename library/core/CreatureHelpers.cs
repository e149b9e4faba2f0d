/// <summary>Leads a creature to a marker while an input is held.</summary>
public class MivolCreatureController : Component
{
    [SceneSet(Needed = true)] public MivolCreature? creature;
    [SceneSet] public SceneObject? moveTarget;

    public void OnInputDown() => creature!.targetPersitant = moveTarget;
    public void OnInputUp() => creature!.targetPersitant = null;
}

/// <summary>Throws a creature each time it is shown.</summary>
public class MivolCreatureForcer : Component
{
    [SceneSet(Needed = true)] public MivolCreature? creature;

    /// <summary>The force is meant as this one sees it; without it, as the street lies.</summary>
    [SceneSet] public Transform? traLocal;

    /// <summary>Metres a second.</summary>
    [SceneSet] public Vector3 force;

    protected override void OnEnabled() => creature!.vecForce = traLocal.IsAlive() ? traLocal.DirectionToWorld(force) : force;
}

/// <summary>Slows a creature down, whatever moves it.</summary>
public class MivolCreatureFriction : Component
{
    [SceneSet] public MivolCreature? creature;

    /// <summary>Metres a second, each second.</summary>
    [SceneSet] public float valuePerSecound = 1;

    protected override void OnFixedStep()
    {
        if (creature.IsGone()) return;
        var speed = MathF.Max(0, creature.vecForce.Length() - valuePerSecound * Clock.StepDelta);
        creature.vecForce = creature.vecForce.Unit() * speed;
    }
}

/// <summary>Lets a creature wander: a target that keeps jumping to another place around it.</summary>
public class MivolCccRandomTarget : MivolBehaviour
{
    [SceneSet(Needed = true)] public MivolCreature? ccc;

    /// <summary>Metres.</summary>
    [SceneSet] public float radius;

    /// <summary>Seconds between two places; both add up.</summary>
    [SceneSet] public float time, timeNoise;

    protected override void OnEnabled() => ChooseNext();
    protected override void OnDisabled() => CancelCalls(nameof(ChooseNext));

    void ChooseNext()
    {
        if (ccc.IsGone()) return;
        pos = ccc.Transform.Position + Chance.Game.OnSphere() * radius;
        ccc.targetPersitant = Object;
        CallLater(nameof(ChooseNext), time + timeNoise);
    }
}
