using System.Collections;
using System.Numerics;
using System.Reflection;

namespace Engine;

/// <summary>
/// Deep copies of objects. Components are built anew and take over the fields marked as scene-set; what these refer to
/// inside the copied tree, the copy's own part stands for. Event handlers that are methods of copied components follow too.
/// </summary>
static class Copying
{
    static readonly Dictionary<Type, FieldInfo[]> sceneFields = [];

    internal static FieldInfo[] SceneFields(Type type)
    {
        lock (sceneFields)
        {
            if (sceneFields.TryGetValue(type, out var fields)) return fields;
            var all = new List<FieldInfo>();
            for (var at = type; at != null && at != typeof(object); at = at.BaseType)
                all.InsertRange(0, at.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                    .Where(f => f.IsDefined(typeof(SceneSetAttribute)) || (at.IsDefined(typeof(SceneSetAttribute), false) && !f.IsInitOnly)));
            return sceneFields[type] = [.. all];
        }
    }

    internal static SceneObject Instantiate(SceneObject source, SceneObject? parent, Vector3? position = null, Quaternion? rotation = null)
    {
        var twins = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        SceneObject copy;
        using (World.Build())
        {
            copy = Twin(source, twins);
            foreach (var (from, to) in twins)
                if (from is Component) Fill(from, to, twins);
            copy.Name = source.Name + "(Clone)";
            if (parent != null) copy.Transform.SetParent(parent.Transform, keepWorldPose: false);
            if (position is { } p) copy.Transform.Position = p;
            if (rotation is { } r) copy.Transform.Rotation = r;
        }
        if (parent == null) copy.Transform.SetInWorld(true);
        copy.RefreshActive();
        return copy;
    }

    static SceneObject Twin(SceneObject source, Dictionary<object, object> twins)
    {
        var copy = new SceneObject(source.Name) { Tag = source.Tag, Layer = source.Layer };
        copy.SetActive(source.ActiveSelf);
        twins[source] = copy;
        twins[source.Transform] = copy.Transform;
        foreach (var component in source.Components)
        {
            if (component is Transform) continue;
            var twin = (Component)Activator.CreateInstance(component.GetType())!;
            copy.Attach(twin);
            twin.Enabled = component.Enabled;
            twins[component] = twin;
        }
        foreach (var child in source.Transform.Children)
            Twin(child.Object, twins).Transform.SetParent(copy.Transform, keepWorldPose: false);
        return copy;
    }

    static void Fill(object from, object to, Dictionary<object, object> twins)
    {
        foreach (var field in SceneFields(from.GetType())) field.SetValue(to, Translate(field.GetValue(from), twins));
    }

    static object? Translate(object? value, Dictionary<object, object> twins)
    {
        if (value == null || value is string || value.GetType().IsPrimitive) return value;
        if (twins.TryGetValue(value, out var twin)) return twin;
        var type = value.GetType();
        switch (value)
        {
            case Array array:
                var copy = Array.CreateInstance(type.GetElementType()!, array.Length);
                for (var i = 0; i < array.Length; i++) copy.SetValue(Translate(array.GetValue(i), twins), i);
                return copy;
            case IList list when type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>):
                var items = (IList)Activator.CreateInstance(type)!;
                foreach (var item in list) items.Add(Translate(item, twins));
                return items;
            case Delegate handlers:
                return Delegate.Combine([.. handlers.GetInvocationList().Select(one =>
                    one.Target != null && twins.TryGetValue(one.Target, out var target) ? Delegate.CreateDelegate(type, target, one.Method) : one)]);
        }
        if (!type.IsDefined(typeof(SceneSetAttribute), false)) return value;
        var data = Activator.CreateInstance(type)!;
        twins[value] = data;
        Fill(value, data, twins);
        return data;
    }
}
