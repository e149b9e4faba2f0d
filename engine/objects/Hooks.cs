using System.Reflection;

namespace Engine;

/// <summary>Which hooks a class overrides, so that the world calls no empty ones.</summary>
sealed record Hooks(bool Updates, bool Steps, bool Touches, Turn Turn)
{
    [Kept("depends on types alone")] static readonly Dictionary<Type, Hooks> known = [];

    internal static Hooks Of(Component component)
    {
        var type = component.GetType();
        lock (known)
        {
            return known.TryGetValue(type, out var hooks) ? hooks : known[type] = Find(type);
        }
    }

    // Apart from the look-up, which would otherwise allocate for the search that it seldom needs.
    static Hooks Find(Type type) => new(
        Overrides(type, nameof(Component.OnUpdate)),
        Overrides(type, nameof(Component.OnFixedStep)),
        new[] { "OnTriggerEnter", "OnTriggerStay", "OnTriggerExit", "OnCollisionEnter", "OnCollisionStay", "OnCollisionExit" }.Any(h => Overrides(type, h)),
        type.GetCustomAttribute<TakesTurnAttribute>(inherit: true)?.Turn ?? Turn.Normal);

    static bool Overrides(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);
}
