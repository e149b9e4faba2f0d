using System.Reflection;

namespace Engine;

/// <summary>Gives every static field marked as belonging to a world its first value back, in all of our assemblies.</summary>
static class WorldStates
{
    sealed record State(FieldInfo Field, object? First, MethodInfo? Reset);

    static readonly Dictionary<Assembly, State[]> known = [];

    internal static void Reset()
    {
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
            foreach (var state in Of(assembly))
                if (state.Reset != null) state.Reset.Invoke(null, null);
                else state.Field.SetValue(null, state.First);
    }

    static State[] Of(Assembly assembly)
    {
        if (known.TryGetValue(assembly, out var states)) return states;
        var own = assembly == typeof(World).Assembly || assembly.GetReferencedAssemblies().Any(a => a.Name == typeof(World).Assembly.GetName().Name);
        return known[assembly] = !own ? [] :
        [
            .. from type in assembly.GetTypes()
               where !type.ContainsGenericParameters
               from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
               let mark = field.GetCustomAttribute<WorldStateAttribute>()
               where mark != null
               select new State(field, mark.Reset == null ? field.GetValue(null) : null,
                   mark.Reset == null ? null : type.GetMethod(mark.Reset, BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
                       ?? throw new InvalidOperationException($"{type.Name}.{field.Name} names no method to reset it: {mark.Reset}")),
        ];
    }
}
