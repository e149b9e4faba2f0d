/*
 * Turns a method name into a call on components by reflection. Send walks an object's components,
 * asks Method for the match on the runtime type of each, and passes hits to Call, which logs what
 * they throw. Method keeps results in one dictionary under a lock, misses included as null, so a
 * name that a type lacks is not searched for again.
 */
using System.Reflection;

namespace Engine;

/// <summary>Calls by method name: clip events, pool notices, messages between components. Names are looked up once a type.</summary>
static class Messages
{
    internal sealed record Answer(MethodInvoker Method, bool TakesValue);

    [Kept("depends on types alone")] static readonly Dictionary<(Type, string), Answer?> found = [];

    internal static Answer? Method(Type type, string name)
    {
        lock (found)
        {
            return found.TryGetValue((type, name), out var answer) ? answer : found[(type, name)] = Find(type, name);
        }
    }

    // Apart from the look-up, which would otherwise allocate for the search that it seldom needs.
    static Answer? Find(Type type, string name)
    {
        MethodInfo? method = null;
        // GetMethods leaves out private methods of base classes, hence the climb with
        // DeclaredOnly. The nearest class with a match wins, and within it an overload without a
        // parameter.
        for (var at = type; at != null && method == null; at = at.BaseType)
            method = at.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(m => m.Name == name && m.GetParameters().Length <= 1 && !m.IsGenericMethod).MinBy(m => m.GetParameters().Length);
        return method == null ? null : new Answer(MethodInvoker.Create(method), method.GetParameters().Length > 0);
    }

    internal static void Send(SceneObject to, string name, object? argument, bool needed, bool evenInactive)
    {
        if (!to.Active && !evenInactive) return;
        var heard = false;
        var components = to.Parts;
        // A called method may add components, which would make foreach throw; the index reaches
        // the new ones too.
        for (var i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if (Method(component.GetType(), name) is not { } method) continue;
            heard = true;
            Call(component, method, argument);
        }
        if (needed && !heard) Log.Error($"nobody on \"{to.Name}\" answers \"{name}\"", to);
    }

    internal static void Call(Component on, Answer answer, object? argument)
    {
        try
        {
            if (answer.TakesValue) answer.Method.Invoke(on, argument);
            else answer.Method.Invoke(on);
        }
        catch (TargetInvocationException error) { Log.Error(error.InnerException ?? error, on); }
        catch (Exception error) { Log.Error(error, on); }
    }
}
