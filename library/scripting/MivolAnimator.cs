/// <summary>Stands for an animator and passes on what happens in it.</summary>
public class MivolAnimatorProxy : Component
{
    public delegate void Callback();

    [SceneSet] public Animator? animator;
    public event Callback? callback;

    public void exectureEvent() => callback?.Invoke();
}

/// <summary>Motions call it; whoever listens to the proxy hears of it.</summary>
public class MivolAnimationEventReceiver : Component
{
    [SceneSet] public bool log;
    [SceneSet] public MivolAnimatorProxy? animatorProxy;

    public void attack()
    {
        if (log) Log.Info("Animation Event", this);
        // With no live proxy the call from the motion ends here without an error.
        animatorProxy.OrNull()?.exectureEvent();
    }

    public void NewEvent() => attack();
}

/// <summary>Switches its target on and off again each time the proxy calls.</summary>
public class MivolAnimatorProxySubscribe : Component
{
    [SceneSet] public bool log;
    [SceneSet(Needed = true)] public MivolAnimatorProxy? proxy;
    [SceneSet(Needed = true)] public SceneObject? targetToggle;

    protected override void OnEnabled()
    {
        // Removing the handler before adding it keeps it subscribed once however often the
        // component is enabled, so one call from the proxy gives one on-and-off.
        proxy!.callback -= callback;
        proxy.callback += callback;
    }

    public void callback()
    {
        // Going on and off within one call leaves the target inactive, even when it was active
        // before.
        targetToggle!.SetActive(true);
        targetToggle.SetActive(false);
    }
}

/// <summary>Writes one of an animator's numbers.</summary>
public class MivolAnimator : Component
{
    [SceneSet] public Animator? animator;
    [SceneSet] public MivolAnimatorProxy? proxy;
    [SceneSet] public string parameterName = "speed";

    protected override void OnCreated() => setup();

    protected override void OnEnabled()
    {
        setup();
        execute();
    }

    /// <summary>
    /// The proxy's animator wins over the one set here, and the object's own is looked up last.
    /// Since this also runs on each enabling, a new animator on the proxy is taken up then.
    /// </summary>
    public void setup() => animator = proxy.OrNull()?.animator ?? animator ?? Get<Animator>();
    /// <summary>
    /// Empty for the subclasses that write in each frame through OnUpdate; those that write once
    /// per enabling override it.
    /// </summary>
    public virtual void execute() { }
}

public class MivolAnimatorAdd : MivolAnimator
{
    [SceneSet] public float value;

    /// <summary>
    /// Adds again on each enabling and caps the sum at 1: from 0.9, a value of 0.3 writes 1. There
    /// is no lower bound.
    /// </summary>
    public override void execute() => animator!.SetFloat(parameterName, MathF.Min(animator.GetFloat(parameterName) + value, 1));
}

public class MivolAnimatorBool : MivolAnimator
{
    [SceneSet] public bool yes = true;

    public override void execute() => animator!.SetBool(parameterName, yes);
}

public class MivolAnimatorRandom : MivolAnimator
{
    /// <summary>How many equal steps there are; 0 for none.</summary>
    [SceneSet] public int steps;

    public override void execute()
    {
        var drawn = Chance.Looks.Value;
        // Floor cuts the draw down to a multiple of 1/steps: with 4 steps a draw of 0.6 becomes
        // 2.4, then 2, then 0.5. Zero steps is caught first because it cannot be divided by.
        animator!.SetFloat(parameterName, steps == 0 ? drawn : MathF.Floor(drawn * steps) / steps);
    }
}

public class MivolAnimatorSpeed : MivolAnimator
{
    [SceneSet] public Character? ccr;

    protected override void OnUpdate()
    {
        if (ccr.IsAlive()) animator!.SetFloat(parameterName, ccr.Velocity.Length());
    }

    /// <summary>
    /// Otherwise the animator would keep the last speed written to it.
    /// </summary>
    protected override void OnDisabled() => animator?.SetFloat(parameterName, 0);
}

public class MivolAnimatorSpeedVertical : MivolAnimator
{
    const float FullSpeed = 10;

    [SceneSet(Needed = true)] public MivolCreature? ccc;

    /// <summary>
    /// A vertical force of 5 writes 0.5 and one of -10 writes -1; nothing clamps larger ones.
    /// </summary>
    protected override void OnUpdate() => animator!.SetFloat(parameterName, ccc!.vecForce.Y / FullSpeed);
}

/// <summary>Begins its state anew each time it is shown.</summary>
public class MivolAnimatorReEntryOnEnable : Component
{
    Animator? _Animator;

    protected override void OnEnabled()
    {
        _Animator ??= Get<Animator>();
        _Animator?.Play("");
    }
}
