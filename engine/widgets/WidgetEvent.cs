/*
 * Raising calls the wired handlers, then the added ones, on the caller's stack; an exception from
 * one skips the rest.
 */
namespace Engine;

/// <summary>A handler list of which the scene wires some and code adds others; clearing removes only the latter.</summary>
[SceneSet]
public sealed class WidgetEvent<T>
{
    [SceneSet] Action<T>? wired;
    Action<T>? added;

    public WidgetEvent<T> Wire(Action<T> handler) { wired += handler; return this; }
    public void Add(Action<T> handler) => added += handler;
    public void Remove(Action<T> handler) => added -= handler;
    public void Clear() => added = null;
    /// <summary>
    /// Taking the added list first means that what a wired handler adds, removes or clears counts
    /// only from the next raise.
    /// </summary>
    public void Raise(T value) { var later = added; wired?.Invoke(value); later?.Invoke(value); }
    /// <summary>
    /// PointerEvents asks this, so an event without handlers can pass to an object further up.
    /// </summary>
    internal bool Heard => wired != null || added != null;
}

[SceneSet]
public sealed class WidgetEvent
{
    [SceneSet] Action? wired;
    Action? added;

    public WidgetEvent Wire(Action handler) { wired += handler; return this; }
    public void Add(Action handler) => added += handler;
    public void Remove(Action handler) => added -= handler;
    public void Clear() => added = null;
    public void Raise() { var later = added; wired?.Invoke(); later?.Invoke(); }
}
