/// <summary>Sends when its moment has come: the actions on its object then run section by section.</summary>
public class MivolHVSCondition : MivolHVS
{
    public readonly record struct Section(MivolHVSAction[] actions, float duration);

    public event Action<MivolHVSCondition> callback = delegate { };

    Section[] sections = [];
    Queue<Section> queue = new();
    bool isFeeded;

    public override string extraMsg => "Condition";

    protected override void OnCreated() => feed();

    /// <summary>Cuts the actions on this object into sections, in component order. Durations are read now and stay.</summary>
    public void feed()
    {
        isFeeded = true;
        var cut = new List<Section>();
        var current = new List<MivolHVSAction>();
        foreach (var part in Object.All<MivolHVS>())
        {
            if (part is MivolHVSAction action) current.Add(action);
            if (part is not MivolHVSYield pause) continue;
            cut.Add(new Section([.. current], pause.duration));
            current.Clear();
        }
        cut.Add(new Section([.. current], 0));
        sections = [.. cut];
    }

    public virtual void send()
    {
        if (!isFeeded) feed();
        log();
        callback(this);
        queue = new Queue<Section>(sections);
        deSection();
    }

    public void _send() => send();

    /// <summary>Runs the next section. Timers of an earlier send step through the same queue, so a second send hurries it.</summary>
    public void deSection()
    {
        if (Destroyed || !queue.TryDequeue(out var section)) return;
        foreach (var action in section.actions) action.execute();
        CallLater(nameof(deSection), section.duration);
    }
}
