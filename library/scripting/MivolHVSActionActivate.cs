/// <summary>Switches an object, what it holds or what holds it.</summary>
public class MivolHVSActionActivate : MivolHVSAction
{
    public enum Mode { on, off, toggle, trigger }
    public enum Target { self, allChildren, parent }

    [SceneSet(Needed = true)] public SceneObject? target;
    [SceneSet] public Mode mode;
    [SceneSet] public Target who;

    /// <summary>Switches the target itself the other way right afterwards.</summary>
    [SceneSet] public bool trigger;

    public override string extraMsg => "Activation";

    public override void _execute()
    {
        base._execute();
        if (target.IsGone()) return;
        // Worked out once from the target's own state, before anything is switched. Toggling
        // allChildren of an active target therefore turns all of them off, whatever state each
        // child was in.
        var on = After(mode, target.ActiveSelf);
        foreach (var it in Switched(target)) it.Object.SetActive(on);
        // This acts on the target even when who names others: with mode on and allChildren, the
        // children are switched on and the target off.
        if (trigger) target.SetActive(!on);
    }

    /// <summary>
    /// A target without a parent yields an empty row, so nothing is switched.
    /// </summary>
    IEnumerable<Transform> Switched(SceneObject of) => who switch
    {
        Target.allChildren => of.Transform.Children,
        Target.parent => of.Transform.Parent is { } parent ? [parent] : [],
        _ => [of.Transform],
    };

    /// <summary>
    /// Mode.trigger gives true just as on does. The second half is up to the caller: Switch
    /// disables again by itself, whereas for objects the separate trigger flag does it.
    /// </summary>
    internal static bool After(Mode mode, bool before) => mode == Mode.toggle ? !before : mode != Mode.off;
}

public class MivolHVSActionActivateOn : MivolHVSAction
{
    [SceneSet(Needed = true)] public SceneObject? _target;

    protected virtual bool On => true;

    public override void _execute()
    {
        base._execute();
        _target.OrNull()?.SetActive(On);
    }
}

public class MivolHVSActionActivateOff : MivolHVSActionActivateOn
{
    protected override bool On => false;
}

/// <summary>Enables a component or disables it; as a trigger both, one after the other.</summary>
public class MivolHVSActionEnable : MivolHVSAction
{
    [SceneSet] public MivolHVSActionActivate.Mode mode;
    [SceneSet(Needed = true)] public Component? behaviour;

    public override void _execute() => Switch(behaviour, mode);

    internal static void Switch(Component? it, MivolHVSActionActivate.Mode mode)
    {
        if (it.IsGone()) return;
        it.Enabled = MivolHVSActionActivate.After(mode, it.Enabled);
        // A component that was disabled is enabled above and disabled here; one that was already
        // enabled is just disabled.
        if (mode == MivolHVSActionActivate.Mode.trigger) it.Enabled = false;
    }
}

public class MivolHVSActionRendererEnable : MivolHVSAction
{
    [SceneSet] public MivolHVSActionActivate.Mode mode;
    [SceneSet] public View? rdr;

    public override void _execute()
    {
        base._execute();
        // A live variable replaces the rdr set in the scene on each run. The base call has to come
        // first, since it may find that variable on the object; if the read yields nothing, Switch
        // returns at once.
        if (variable.IsAlive()) rdr = variable.read<View>();
        MivolHVSActionEnable.Switch(rdr, mode);
    }
}
