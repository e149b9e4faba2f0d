using Engine;

namespace Content.Templates;

/// <summary>Templates by path. Each is built when it is first asked for, and copied from then on.</summary>
static class TemplateList
{
    [Kept("the same for every world")] static readonly Dictionary<string, Func<SceneObject>> builders = new(StringComparer.OrdinalIgnoreCase)
    {
        ["Playground/Grenade"] = Playground.Grenade,
        ["Playground/Blast"] = Playground.Blast,
    };

    public static IEnumerable<string> Names => builders.Keys;

    public static object? Find(string path, Type type) =>
        type == typeof(SceneObject) && builders.TryGetValue(path, out var build) ? World.Template(build) : null;
}
