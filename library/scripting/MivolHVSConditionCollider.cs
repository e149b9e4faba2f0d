/// <summary>A condition that is met by touching. Whoever listens hears of the contact before the actions run.</summary>
public class MivolHVSConditionCollider : MivolHVSCondition
{
    /// <summary>Also contacts that stop nobody.</summary>
    [SceneSet] public bool includeTrigger = true;
    [SceneSet] public string[] include = [];
    Collider? _col;

    public event Action<MivolHVSConditionCollider, Collider> onCollided = delegate { };

    public Collider? col => _col ??= Get<Collider>();
    public override string extraMsg => "Collider : " + col?.Object.Name;

    public void sendFilter(Collider other)
    {
        onCollided(this, other);
        send();
    }

    protected void Meet(Collider other, bool solid)
    {
        if (debugLog) Log.Info(Object.Name, other);
        if (solid || includeTrigger) sendFilter(other);
    }
}

public class MivolHVSConditionColliderEnter : MivolHVSConditionCollider
{
    protected override void OnTriggerEnter(Collider other) => Meet(other, solid: false);
    protected override void OnCollisionEnter(Collision collision) => Meet(collision.Other, solid: true);
}

public class MivolHVSConditionColliderExit : MivolHVSConditionCollider
{
    protected override void OnTriggerExit(Collider other) => Meet(other, solid: false);
    protected override void OnCollisionExit(Collision collision) => Meet(collision.Other, solid: true);
}

/// <summary>Sends nothing by itself: who derives from it decides when staying is enough.</summary>
public class MivolHVSConditionColliderStay : MivolHVSConditionCollider;
