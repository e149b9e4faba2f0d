/*
 * Copies a tree of scene objects in two passes that share one map from source parts to their
 * twins. Twin first builds the objects and components; Fill then copies the fields and lets
 * Translate swap references through the map, so a field may point to a part that comes later in
 * the tree. Both passes run inside World.Build, during which Activation runs no hooks. Slots and
 * IsPlain work out once per type which fields count and which need no translation.
 */
using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Deep copies of objects. Components are built anew and take over the fields marked as scene-set; what these refer to
/// inside the copied tree, the copy's own part stands for. That holds for event handlers too, and for what lambdas have captured.
/// </summary>
static class Copying
{
    /// <summary>Plain values are taken over as they are, the others are looked through for parts of the copied tree.</summary>
    readonly record struct Slot(FieldInfo Field, bool Plain);

    [Kept("depends on types alone")] static readonly Dictionary<Type, Slot[]> slots = [];
    [Kept("depends on types alone")] static readonly Dictionary<Type, bool> plain = [];
    /// <summary>
    /// Maps are emptied before they return here, so a waiting one keeps no objects alive.
    /// </summary>
    [WorldState] static readonly Stack<Dictionary<object, object>> spare = new();

    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>The fields that a scene sets, from the base class down.</summary>
    internal static FieldInfo[] SceneFields(Type type) => [.. Slots(type).Select(s => s.Field)];

    static Slot[] Slots(Type type)
    {
        lock (slots)
        {
            if (slots.TryGetValue(type, out var known)) return known;
            var all = new List<Slot>();
            // Goes up one class at a time, since reflection on a derived type leaves out the
            // private fields of its bases. Inserting at the front puts the base fields first.
            for (var at = type; at != null && at != typeof(object); at = at.BaseType)
            {
                var own = at.GetFields(Own);
                var marked = own.Where(f => f.IsDefined(typeof(SceneSetAttribute))).ToArray();
                // Data classes may leave out the marks on their fields; then all of them count.
                if (marked.Length == 0 && (at.IsValueType || IsClosure(at) || at.IsDefined(typeof(SceneSetAttribute), false))) marked = own;
                all.InsertRange(0, marked.Select(f => new Slot(f, IsPlain(f.FieldType))));
            }
            return slots[type] = [.. all];
        }
    }

    /// <summary>True when nothing of this type can lead to a scene object.</summary>
    static bool IsPlain(Type type)
    {
        if (type.IsPrimitive || type.IsEnum || type == typeof(string)) return true;
        lock (plain)
        {
            if (plain.TryGetValue(type, out var known)) return known;
            plain[type] = true;
            // A class must be sealed to be plain, because a field of an open type could hold a
            // subclass that refers to the tree. Structs are judged by their fields.
            return plain[type] =
                type.IsValueType ? type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).All(f => IsPlain(f.FieldType)) :
                type.IsSealed && !typeof(Component).IsAssignableFrom(type) && type != typeof(SceneObject) && !typeof(Delegate).IsAssignableFrom(type)
                    && !type.IsArray && !IsList(type) && !IsData(type) && !IsClosure(type);
        }
    }

    static bool IsList(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>);
    static bool IsData(Type type) => type.IsDefined(typeof(SceneSetAttribute), false);
    /// <summary>
    /// Objects holding captured variables must be copied, or the copy's handlers would go on using
    /// the source's parts.
    /// </summary>
    static bool IsClosure(Type type) => type.IsDefined(typeof(CompilerGeneratedAttribute), false) && type.Name.Contains("DisplayClass");

    internal static SceneObject Instantiate(SceneObject source, SceneObject? parent, Vector3? position = null, Quaternion? rotation = null)
    {
        var copy = Make(source, parent, source.ActiveSelf);
        // The place is set before RefreshActive, so that whatever this call starts finds the copy
        // where it belongs.
        if (position is { } p) copy.Transform.Position = p;
        if (rotation is { } r) copy.Transform.Rotation = r;
        copy.RefreshActive();
        return copy;
    }

    /// <summary>A copy that is switched off, so that no hook has run yet.</summary>
    internal static SceneObject MakeAsleep(SceneObject source, SceneObject parent) => Make(source, parent, active: false);

    static SceneObject Make(SceneObject source, SceneObject? parent, bool active)
    {
        // Keys are compared by reference: two records with equal contents must still get separate
        // twins.
        var twins = spare.Count > 0 ? spare.Pop() : new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        try
        {
            using (World.Build())
            {
                var copy = Twin(source, parent, twins);
                // Replaces the switch that Twin took from the source; MakeAsleep relies on this to
                // get a copy that is off.
                copy.SetActive(active);
                Fill(source, copy, twins);
                copy.Name = source.Name + "(Clone)";
                return copy;
            }
        }
        finally
        {
            twins.Clear();
            spare.Push(twins);
        }
    }

    static SceneObject Twin(SceneObject source, SceneObject? parent, Dictionary<object, object> twins)
    {
        var copy = new SceneObject(source.Name, parent) { Tag = source.Tag, Layer = source.Layer };
        copy.SetActive(source.ActiveSelf);
        copy.Transform.PlaceLike(source.Transform);
        twins[source] = copy;
        twins[source.Transform] = copy.Transform;
        var parts = source.Parts;
        // Part 0 is skipped because the new object brings its own; the transform is mapped above.
        // The others need a constructor without parameters, public or not.
        for (var i = 1; i < parts.Count; i++)
        {
            var twin = (Component)Activator.CreateInstance(parts[i].GetType(), nonPublic: true)!;
            copy.Attach(twin);
            twin.Enabled = parts[i].Enabled;
            twins[parts[i]] = twin;
        }
        var children = source.Transform.Below;
        for (var i = 0; i < children.Count; i++) Twin(children[i].Object, copy, twins);
        return copy;
    }

    /// <summary>
    /// Pairs parts and children by index, so both trees must have the same order and number of
    /// them, as Twin leaves them.
    /// </summary>
    static void Fill(SceneObject from, SceneObject to, Dictionary<object, object> twins)
    {
        for (var i = 1; i < from.Parts.Count; i++) Fill(from.Parts[i], to.Parts[i], twins);
        for (var i = 0; i < from.Transform.Below.Count; i++) Fill(from.Transform.Below[i].Object, to.Transform.Below[i].Object, twins);
    }

    static void Fill(object from, object to, Dictionary<object, object> twins)
    {
        foreach (var (field, isPlain) in Slots(from.GetType()))
        {
            var value = field.GetValue(from);
            field.SetValue(to, isPlain ? value : Translate(value, twins));
        }
    }

    static object? Translate(object? value, Dictionary<object, object> twins)
    {
        if (value == null) return null;
        // The map comes first, so parts of the tree turn into their twins. A scene object or
        // component that is not in it lies outside the tree and stays shared with the source.
        if (twins.TryGetValue(value, out var twin)) return twin;
        var type = value.GetType();
        if (value is SceneObject or Component || IsPlain(type)) return value;
        switch (value)
        {
            case Array array:
                var copy = (Array)array.Clone();
                // Clone has already copied plain elements; only others need a look one by one.
                if (!IsPlain(type.GetElementType()!))
                    for (var i = 0; i < copy.Length; i++) copy.SetValue(Translate(array.GetValue(i), twins), i);
                return copy;
            case IList list when IsList(type):
                var items = (IList)Activator.CreateInstance(type)!;
                foreach (var item in list) items.Add(Translate(item, twins));
                return items;
            case Delegate handlers:
                var all = handlers.GetInvocationList();
                // Handlers are rebound one by one: one aimed at a component in the tree now aims
                // at its twin, while static ones and those with unchanged targets stay as they
                // are.
                for (var i = 0; i < all.Length; i++)
                    if (all[i].Target is { } target && Translate(target, twins) is var other && other != target)
                        all[i] = Delegate.CreateDelegate(type, other, all[i].Method);
                return Delegate.Combine(all);
        }
        // A class without the mark on itself is not copied; source and copy share the one
        // instance.
        if (!type.IsValueType && !IsData(type) && !IsClosure(type)) return value;
        // With a parameterless constructor, unmarked fields get their initial values; without one
        // they stay zero or null.
        var data = type.IsValueType || type.GetConstructor(Own, []) == null ? RuntimeHelpers.GetUninitializedObject(type) : Activator.CreateInstance(type, nonPublic: true)!;
        // Recorded before its fields are filled, so data that refers back to itself ends the
        // recursion, and two fields sharing one object share one copy.
        if (!type.IsValueType) twins[value] = data;
        Fill(value, data, twins);
        return data;
    }
}
