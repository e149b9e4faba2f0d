namespace Engine;

/// <summary>The components of an object that care about contacts, looked up anew only when the object's components changed.</summary>
struct Listeners
{
    SceneObject? of;
    int count;
    Component? last;
    Component[] all;

    internal Component[] On(SceneObject it)
    {
        var components = it.Components;
        if (of == it && count == components.Count && last == components[count - 1]) return all;
        (of, count, last) = (it, components.Count, components[^1]);
        return all = [.. components.Where(c => Hooks.Of(c).Touches)];
    }
}
