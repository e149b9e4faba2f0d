/// <summary>Switches objects on or off when its own object comes out of the pool.</summary>
public class MivolOnSpawedToSetActive : MivolPoolBase
{
    [SceneSet(Minimum = 1)] public SceneObject[] gobjs = [];
    [SceneSet] public bool yes;

    public void OnSpawned()
    {
        foreach (var gobj in gobjs) gobj.SetActive(yes);
    }
}

/// <summary>Goes back to its parent's place when the pool takes it back.</summary>
public class MivolPositionResetOnSpawned : MivolBehaviour
{
    public void OnDespawned() => Transform.LocalPosition = Vector3.Zero;
}

/// <summary>Counts the living members of a spawned population and tells when none is left.</summary>
public class MivolPopulation : Component
{
    [SceneSet] public MivolHVSCondition? onClear;
    int _now;

    public event Action? onChange;
    public int max { get; set; }
    public int sum { get; set; }
    public int countClear { get; private set; }

    /// <summary>Of the member that came or went last.</summary>
    public Transform? locator { get; set; }

    public int now
    {
        get => _now;
        set
        {
            var changed = value != _now;
            _now = value;
            max = Math.Max(max, value);
            if (changed) onChange?.Invoke();
            if (_now >= 1) return;
            onClear.OrNull()?.send();
            countClear++;
        }
    }
}

/// <summary>Counts its object in when the pool hands it out, and out when it goes back.</summary>
public class MivolPopulationCounter : Component
{
    [SceneSet] public MivolPopulation? population;
    [SceneSet] public Transform? locator;
    [SceneSet] public string nameInRuntime = "";

    protected override void OnStart() => find();

    MivolPopulation? find() => population = population.OrNull() ?? SceneObject.Find(nameInRuntime)?.Get<MivolPopulation>();

    public void OnSpawned()
    {
        if (find() is not { } counted) return;
        counted.now++;
        counted.sum++;
        counted.locator = locator;
    }

    public void OnDespawned()
    {
        if (population.IsGone()) return;
        population.locator = locator;
        population.now--;
    }
}
