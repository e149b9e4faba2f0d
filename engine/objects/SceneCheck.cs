using System.Collections;

namespace Engine;

/// <summary>A component that knows more about its scene-set fields than whether they are set: that a clip or an effect exists.</summary>
public interface IChecked
{
    IEnumerable<string> Faults();
}

/// <summary>Looks through scenes and templates for what was forgotten, before anybody plays them.</summary>
public static class SceneCheck
{
    public static IEnumerable<string> Faults(SceneObject top)
    {
        foreach (var component in top.AllBelow<Component>())
        {
            foreach (var field in Copying.SceneFields(component.GetType()))
            {
                if (field.GetCustomAttributes(typeof(SceneSetAttribute), false) is not [SceneSetAttribute mark]) continue;
                var value = field.GetValue(component);
                if (mark.Needed && (value.IsGone() || value is "")) yield return $"{PathOf(component.Object)}: {component.GetType().Name}.{field.Name} is not set";
                if (mark.Minimum <= 0) continue;
                var count = (value as ICollection)?.Count ?? 0;
                if (count < mark.Minimum) yield return $"{PathOf(component.Object)}: {component.GetType().Name}.{field.Name} has {count} entries and needs {mark.Minimum}";
                else if (value is IList list && list.Cast<object?>().Any(v => v == null)) yield return $"{PathOf(component.Object)}: {component.GetType().Name}.{field.Name} has an empty entry";
            }
            if (component is not IChecked careful) continue;
            foreach (var fault in careful.Faults()) yield return $"{PathOf(component.Object)}: {fault}";
        }
    }

    static string PathOf(SceneObject it) => it.Transform.Parent is { } parent ? $"{PathOf(parent.Object)}/{it.Name}" : it.Name;
}
