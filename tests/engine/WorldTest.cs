/*
 * Gives engine tests a new world and a component that records what happens to it. The base
 * constructor starts the world and gathers what is logged above or below plain information in
 * Logged; Ticks then moves the world on by hand. Probe notes its life cycle in Calls and then runs
 * the hook a test has set.
 */
namespace Tests.Engine;

/// <summary>A fresh world without a window. Objects are made in constructors: fields with values would come before the world.</summary>
public abstract class WorldTest
{
    protected readonly List<string> Logged = [];

    protected WorldTest()
    {
        World.Start();
        Log.ListenWith((level, text) => { if (level != LogLevel.Info) Logged.Add(text); });
    }

    protected static void Ticks(int count)
    {
        for (var i = 0; i < count; i++) World.Tick();
    }

    protected static Probe Probe(string name = "probe", SceneObject? parent = null) => new SceneObject(name, parent).Add<Probe>();
}

public sealed class Probe : Component
{
    public readonly List<string> Calls = [];
    public Action? Created, EnabledHook, Updated, DisabledHook, DestroyedHook, Called;
    [SceneSet] public string Note = "";
    [SceneSet] public Probe? Friend;
    [SceneSet] public Probe[] Friends = [];
    [SceneSet] public Action? Wired;

    protected override void OnCreated() { Calls.Add("created"); Created?.Invoke(); }
    protected override void OnEnabled() { Calls.Add("enabled"); EnabledHook?.Invoke(); }
    protected override void OnStart() => Calls.Add("start");
    /// <summary>
    /// Updates are not noted, so the expected lists do not depend on the number of ticks.
    /// </summary>
    protected override void OnUpdate() => Updated?.Invoke();
    protected override void OnDisabled() { Calls.Add("disabled"); DisabledHook?.Invoke(); }
    protected override void OnDestroyed() { Calls.Add("destroyed"); DestroyedHook?.Invoke(); }

    /// <summary>
    /// This and the two methods below are found by name, as in CallLater("Fire", 2), so renaming
    /// them breaks tests without a compiler error.
    /// </summary>
    void Fire() { Calls.Add("fired"); Called?.Invoke(); }
    void OnSpawned() => Calls.Add("spawned");
    void OnDespawned() { Calls.Add("despawned"); Called?.Invoke(); }
}
