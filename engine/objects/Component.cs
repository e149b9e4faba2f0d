using System.Collections;

namespace Engine;

/// <summary>
/// Behaviour or data on a scene object. All hooks are optional; the world calls only those that a class overrides.
/// Constructed without an object it is a plain object whose hooks never run.
/// </summary>
public abstract class Component
{
    bool enabled = true;

    /// <summary>Null for a component that was constructed by hand.</summary>
    public SceneObject Object { get; private set; } = null!;
    public Transform Transform => Object.Transform;
    public bool Destroyed { get; internal set; }

    /// <summary>It has been on an active object in the running world.</summary>
    protected internal bool WasCreated { get; internal set; }
    internal bool WasStarted;

    internal LinkedList<Routine>? OwnRoutines;

    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            if (Object != null) Activation.Refresh(this);
        }
    }

    /// <summary>Enabled, on an active object: it gets frames, steps and contacts. True from its enabled hook to its disabled one.</summary>
    public bool Live { get; internal set; }

    internal void Attach(SceneObject owner) => Object = owner;

    protected internal virtual void OnCreated() { }
    protected internal virtual void OnEnabled() { }
    protected internal virtual void OnStart() { }
    protected internal virtual void OnUpdate() { }
    protected internal virtual void OnFixedStep() { }
    protected internal virtual void OnDisabled() { }
    protected internal virtual void OnDestroyed() { }

    protected internal virtual void OnTriggerEnter(Collider other) { }
    protected internal virtual void OnTriggerStay(Collider other) { }
    protected internal virtual void OnTriggerExit(Collider other) { }
    protected internal virtual void OnCollisionEnter(Collision collision) { }
    protected internal virtual void OnCollisionStay(Collision collision) { }
    protected internal virtual void OnCollisionExit(Collision collision) { }

    public T? Get<T>() where T : class => Object.Get<T>();
    public void Destroy(float afterSeconds = 0) => World.Destroy(this, afterSeconds);

    /// <summary>Runs the first step inside this call. A routine that already runs somewhere begins anew here.</summary>
    public Routine StartRoutine(IEnumerator steps) => Routines.Start(this, steps);

    public void StopRoutine(IEnumerator? steps) => Routines.Stop(this, steps);
    public void StopRoutine(Routine? routine)
    {
        if (routine is { Ended: false }) Routines.Stop(this, routine.Steps);
    }

    public void StopAllRoutines() => Routines.StopAll(this);

    /// <summary>Calls a method by name after that many scaled seconds, never in this frame; every <paramref name="interval"/> seconds when given.</summary>
    public void CallLater(string method, float delay, float interval = 0) => Timers.Add(this, method, delay, interval);
    public void CancelCalls(string? method = null) => Timers.Cancel(this, method);

    public override string ToString() => Object == null ? GetType().Name : $"{Object.Name}.{GetType().Name}";
}
