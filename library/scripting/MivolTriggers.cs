/// <summary>Tells what its object begins to touch, and nothing else.</summary>
public class MivolEventColliderEnter : Component
{
    /// <summary>
    /// The empty delegate lets both handlers raise the event without a null check while nobody
    /// listens.
    /// </summary>
    public event Action<MivolEventColliderEnter, Collider> onEnter = delegate { };

    /// <summary>
    /// Triggers and solid contacts raise the same event, so a listener cannot tell one from the
    /// other.
    /// </summary>
    protected override void OnTriggerEnter(Collider other) => onEnter(this, other);
    protected override void OnCollisionEnter(Collision collision) => onEnter(this, collision.Other);
}

/// <summary>Does something some time after it was switched on, or off.</summary>
public class MivolTriggerBase : Component
{
    /// <summary>Seconds, and their spread.</summary>
    [SceneSet] public float delay, noise;
    /// <summary>
    /// onEnable and onDisable choose which switch starts a call. cancelInvoke works at both
    /// switches, also at one that starts nothing.
    /// </summary>
    [SceneSet] public bool log, cancelInvoke, onEnable = true, onDisable;

    protected override void OnEnabled() => Begin(onEnable);
    protected override void OnDisabled() => Begin(onDisable);

    /// <summary>
    /// Waiting calls are dropped before the new one is set, since the other order would cancel the
    /// new one too. Without cancelInvoke, calls from quick switching pile up and each comes in its
    /// turn.
    /// </summary>
    void Begin(bool wanted)
    {
        if (cancelInvoke) CancelCalls();
        if (wanted) invokeExecute();
    }

    /// <summary>
    /// With delay 2 and noise 1, a drawn value of .5 gives 2.5 seconds. Without noise nothing is
    /// drawn, so the game's random sequence stays as it was.
    /// </summary>
    public void invokeExecute() => CallLater(nameof(execute), delay + (noise == 0 ? 0 : Chance.Game.Value * noise));

    public virtual void execute()
    {
        if (log) Log.Info(Object.Name + " triggerBase");
    }
}

/// <summary>Switches an object; as a trigger it passes through the switched state and back.</summary>
public class MivolActivator : MivolTriggerBase
{
    [SceneSet] public SceneObject? target;
    [SceneSet] public string findTarget = "";
    [SceneSet] public bool toggle, trigger;

    /// <summary>
    /// A target set in the scene wins, then the name to find, then the own object when no name is
    /// given. This is settled once at creation; a target lost later is not looked up again.
    /// </summary>
    protected override void OnCreated()
    {
        if (target.IsAlive()) return;
        target = findTarget == "" ? Object : SceneObject.Find(findTarget);
    }

    public override void execute()
    {
        base.execute();
        if (target.IsGone()) return;
        target.SetActive(toggle);
        // The target ends in the opposite of toggle: with toggle true it goes on and then off
        // within the same call.
        if (trigger) target.SetActive(!toggle);
    }
}

/// <summary>Also switches at a touch.</summary>
public class MivolActivatorCollision : MivolActivator
{
    /// <summary>Parts of names that count; none lets everything count.</summary>
    [SceneSet] public string[] include = [];
    /// <summary>
    /// onTrigger starts nothing alone: a trigger counts only together with onEnter or onExit, while
    /// a solid contact needs just one of those two.
    /// </summary>
    [SceneSet] public bool onEnter = true, onExit, onTrigger;

    protected override void OnTriggerEnter(Collider other) => Touch(other, onEnter && onTrigger, "trigger");
    protected override void OnCollisionEnter(Collision collision) => Touch(collision.Other, onEnter, "not trigger");
    protected override void OnTriggerExit(Collider other) => Touch(other, onExit && onTrigger, "trigger");
    protected override void OnCollisionExit(Collision collision) => Touch(collision.Other, onExit, "not trigger");

    /// <summary>
    /// The log is written before the names are compared, so it also shows touches that then do
    /// nothing. A touch that counts executes at once, without delay or noise.
    /// </summary>
    void Touch(Collider other, bool wanted, string kind)
    {
        if (!wanted) return;
        if (log) Log.Info($"{Object.Name} : {other.Object.Name} , {kind}");
        if (include.Length == 0 || include.Any(part => other.Object.Name.Contains(part, StringComparison.Ordinal))) execute();
    }
}

public class MivolEnabler : MivolTriggerBase
{
    [SceneSet] public Component? target;
    [SceneSet] public bool enable, trigger;

    public override void execute()
    {
        if (target.IsGone()) return;
        target.Enabled = enable;
        if (trigger) target.Enabled = !enable;
    }
}

/// <summary>Tells its target whom it has touched: the own object, then the other one.</summary>
public class MivolColliderTriggerMsg : MivolBehaviour
{
    [SceneSet] public SceneObject? target, onHit;
    [SceneSet] public bool log;
    [SceneSet] public string methodName = "onHit";

    /// <summary>Parts of names that count; none lets nothing count.</summary>
    [SceneSet] public string[] include = [];

    protected override void OnTriggerEnter(Collider other) => execute(other, "trigger");
    protected override void OnCollisionEnter(Collision collision) => execute(collision.Other, "collision");

    /// <summary>
    /// An empty include stops everything after the log line, because Any over no parts is false;
    /// MivolActivatorCollision treats its empty list the other way round.
    /// </summary>
    public virtual void execute(Collider collider, string from)
    {
        if (log) Log.Info($"{collider.Object.Name} , {from}");
        if (!include.Any(part => collider.Object.Name.Contains(part, StringComparison.Ordinal))) return;
        if (methodName != "" && target is { Destroyed: false, Active: true }) target.Send(methodName, new[] { Object, collider.Object }, needed: true);
        // This does not depend on the message: onHit comes on even when the target is missing,
        // inactive or has no method named.
        onHit.OrNull()?.SetActive(true);
    }
}

/// <summary>Calls a method of its target again and again.</summary>
public class MivolRepeater : Component
{
    [SceneSet] public Component? target;
    [SceneSet] public string nameMethod = "execute";
    [SceneSet] public float delay = 1, noise;

    /// <summary>How often; 0 without end.</summary>
    [SceneSet] public int length;
    [SceneSet] public bool log;
    /// <summary>
    /// Calls still to come. Without end it is infinity, which stays infinity when one is taken off.
    /// </summary>
    public float waveNow { get; private set; }

    protected override void OnEnabled() => start();
    protected override void OnDisabled() => CancelCalls();

    /// <summary>
    /// Starts the count anew; the waiting call is cancelled first, or two chains would count down
    /// side by side. The first call comes after the delay, not at once.
    /// </summary>
    public void start()
    {
        CancelCalls();
        waveNow = length == 0 ? float.PositiveInfinity : length;
        Next();
    }

    void Next() => CallLater(nameof(wave), delay + (noise == 0 ? 0 : Chance.Game.Value * noise));

    /// <summary>
    /// With length 3 the count goes 2, 1, 0, and the third round sets no further call. A round
    /// counts even when the target is gone or inactive, so such rounds are not made up for later.
    /// </summary>
    void wave()
    {
        waveNow--;
        if (log) Log.Info("Repeater:" + Object.Name);
        if (target is { Destroyed: false, Object.Active: true })
        {
            if (log) Log.Info($"{target.Object.Name} . {nameMethod}");
            target.Object.Send(nameMethod, needed: true);
        }
        if (waveNow > 0) Next();
    }
}
