using System.Reflection;

namespace Engine;

/// <summary>Calls by method name: clip events, pool notices, messages between components. Names are looked up once a type.</summary>
static class Messages
{
    // Depends on types alone, so it may outlive a world.
    static readonly Dictionary<(Type, string), MethodInfo?> found = [];

    internal static MethodInfo? Method(Type type, string name)
    {
        lock (found)
        {
            if (found.TryGetValue((type, name), out var method)) return method;
            for (var at = type; at != null && method == null; at = at.BaseType)
                method = at.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                    .FirstOrDefault(m => m.Name == name && m.GetParameters().Length <= 1);
            return found[(type, name)] = method;
        }
    }

    internal static void Send(SceneObject to, string name, object? argument, bool needed, bool evenInactive)
    {
        if (!to.Active && !evenInactive) return;
        var heard = false;
        var components = to.Components;
        for (var i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if (Method(component.GetType(), name) is not { } method) continue;
            heard = true;
            Call(component, method, argument);
        }
        if (needed && !heard) Log.Error($"nobody on \"{to.Name}\" answers \"{name}\"", to);
    }

    internal static void Call(Component on, MethodInfo method, object? argument)
    {
        try
        {
            method.Invoke(on, method.GetParameters().Length == 0 ? null : [argument]);
        }
        catch (TargetInvocationException error) { Log.Error(error.InnerException ?? error, on); }
        catch (ArgumentException error) { Log.Error(error, on); }
    }
}
