/*
 * Finds the marked static fields by reflection and turns each into an action that resets it, kept
 * per assembly so that later calls of Reset only run the actions. An assembly loaded in between is
 * searched at the next call. Without a reset method, what a field holds at that search counts as
 * its first value, so nothing may change it earlier.
 */
using System.Reflection;

namespace Engine;

/// <summary>Gives every static field marked as belonging to a world its first value back, in all of our assemblies.</summary>
static class WorldStates
{
    [Kept("depends on types alone")] static readonly Dictionary<Assembly, Action[]> known = [];

    internal static void Reset()
    {
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
        {
            if (!known.TryGetValue(assembly, out var resets)) known[assembly] = resets = IsOurs(assembly) ? Resets(assembly) : [];
            foreach (var reset in resets) reset();
        }
    }

    static bool IsOurs(Assembly assembly)
    {
        var engine = typeof(World).Assembly;
        return assembly == engine || assembly.GetReferencedAssemblies().Any(a => a.Name == engine.GetName().Name);
    }

    /// <summary>
    /// Open generic types are left out, as their static fields can't be read.
    /// </summary>
    static Action[] Resets(Assembly assembly) =>
    [
        .. from type in assembly.GetTypes()
           where !type.ContainsGenericParameters
           from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
           let mark = field.GetCustomAttribute<WorldStateAttribute>()
           where mark != null
           select ResetOf(type, field, mark),
    ];

    static Action ResetOf(Type type, FieldInfo field, WorldStateAttribute mark)
    {
        if (mark.Reset != null)
            return (type.GetMethod(mark.Reset, BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic, [])
                ?? throw new InvalidOperationException($"{type.Name}.{field.Name} names no method to reset it: {mark.Reset}")).CreateDelegate<Action>();
        var first = field.GetValue(null);
        var clear = first?.GetType().GetMethod("Clear", []);
        // A collection is emptied in place, so entries from its initializer don't come back. The
        // lock keeps out other threads that lock the same object, as World.Post does.
        if (clear != null) return () =>
        {
            lock (first!) clear.Invoke(first, null);
            // Undoes an assignment of another instance.
            if (!field.IsInitOnly) field.SetValue(null, first);
        };
        if (field.IsInitOnly) throw new InvalidOperationException($"{type.Name}.{field.Name} can be neither emptied nor set back; name a method that resets it");
        return () => field.SetValue(null, first);
    }
}
