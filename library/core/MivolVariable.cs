/// <summary>A named place for a component, which wired behaviour reads and writes.</summary>
public class MivolVariable : Component
{
    [SceneSet] public Component? value;
    [SceneSet] public MivolHVSCondition? onChange;
    [SceneSet] public Component? state;

    /// <summary>False, with nothing changed, when it already holds that component.</summary>
    public bool write(Component? component)
    {
        if (value.OrNull() == component.OrNull() && value.IsAlive()) return false;
        value = component;
        if (onChange.IsAlive()) onChange.send();
        return true;
    }

    public virtual bool transit(Component? component)
    {
        if (!write(component)) return false;
        state = component;
        return true;
    }

    /// <summary>The held component, or its object's component of the asked type.</summary>
    public T? read<T>() where T : Component => value.IsGone() ? null : value as T ?? value.Get<T>();
}
