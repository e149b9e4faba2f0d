using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>
/// The one test for "is there something": a destroyed object or component counts as none, whatever the type of the
/// variable that still holds it. Plain objects are alive as long as somebody holds them.
/// </summary>
public static class Life
{
    public static bool IsAlive([NotNullWhen(true)] this object? it) => it switch
    {
        null => false,
        Component component => !component.Destroyed,
        SceneObject sceneObject => !sceneObject.Destroyed,
        _ => true,
    };

    public static bool IsGone([NotNullWhen(false)] this object? it) => !it.IsAlive();

    /// <summary>The thing itself, or null when it was destroyed: for "a.OrNull()?.Do()" and "a.OrNull() ?? b".</summary>
    public static T? OrNull<T>(this T? it) where T : class => it.IsAlive() ? it : null;
}
