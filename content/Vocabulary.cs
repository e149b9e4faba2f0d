using System.Diagnostics.CodeAnalysis;

namespace Content;

/// <summary>
/// The words in which scenes and templates are written: an object, its place, what it can do, and what stands below it.
/// <code>
/// Make("Lamp", At(12, 0, 3),
///     With&lt;SpriteView&gt;(v => v.Sprite = PropPictures.Find("Props/lamp")),
///     Make("Light", At(0, 4, 0), Hidden));
/// </code>
/// </summary>
public static class Vocabulary
{
    /// <summary>One trait of an object. An object is a trait too: it becomes a child.</summary>
    public readonly record struct Trait(Action<SceneObject> Apply)
    {
        public static implicit operator Trait(SceneObject child) => new(parent => child.Transform.SetParent(parent.Transform, keepWorldPose: false));
    }

    public static SceneObject Make(string name, params ReadOnlySpan<Trait> traits)
    {
        var made = new SceneObject(name);
        foreach (var trait in traits) trait.Apply(made);
        return made;
    }

    /// <summary>Places count from the parent: x along the street, y up, z into the depth.</summary>
    public static Trait At(float x, float y, float z) => new(it => it.Transform.LocalPosition = new(x, y, z));
    public static Trait Scaled(float by) => new(it => it.Transform.LocalScale = new(by));
    public static Trait Turned(float yaw) => new(it => it.Transform.LocalEuler = new(0, yaw, 0));
    public static Trait On(int layer) => new(it => it.Layer = layer);
    public static readonly Trait Hidden = new(it => it.SetActive(false));

    /// <summary>Hangs more below an object that is already there.</summary>
    public static void Put(this SceneObject into, params ReadOnlySpan<SceneObject> parts)
    {
        foreach (var part in parts) part.Transform.SetParent(into.Transform, keepWorldPose: false);
    }

    public static void Put(this Component into, params ReadOnlySpan<SceneObject> parts) => into.Object.Put(parts);

    /// <summary>A component with its fields.</summary>
    public static Trait With<T>(Action<T>? fields = null) where T : Component, new() => new(it => it.Add(fields));

    /// <summary>
    /// A component, and the objects below it that it works with:
    /// <code>With&lt;NewsCell&gt;(c => [Ui.Text("Text", …).As(out c.Text), Ui.View("Icon", …).As(out c.Image)])</code>
    /// </summary>
    public static Trait With<T>(Func<T, Trait[]> parts) where T : Component, new() => With<T>(it =>
    {
        foreach (var part in parts(it)) part.Apply(it.Object);
    });

    /// <summary>Says where an object is made whose part it is, or names it for the lines below: <c>.As(out page.Name)</c>, <c>.As(out Label name)</c>.</summary>
    public static SceneObject As<T>(this SceneObject it, [NotNull] out T? part) where T : Component
    {
        part = it.Get<T>() ?? throw new InvalidOperationException($"{it.Name} has no {typeof(T).Name}");
        return it;
    }

    public static SceneObject As(this SceneObject it, [NotNull] out SceneObject? part) => part = it;

    /// <summary>Several objects under one name, for scripts that address them by number.</summary>
    public static SceneObject Group(string name, IEnumerable<SceneObject> members)
    {
        var group = new SceneObject(name);
        group.Put([.. members]);
        return group;
    }

    // Interface: measures of a 1920 x 1080 canvas, places from an anchor of the parent's rectangle, y up

    public static readonly Vector2 Centre = new(.5f, .5f), UpperLeft = new(0, 1), Upper = new(.5f, 1), UpperRight = new(1, 1), MiddleLeft = new(0, .5f),
        MiddleRight = new(1, .5f),
        LowerLeft = new(0, 0), Lower = new(.5f, 0), LowerRight = new(1, 0);

    /// <summary>A widget whose own corner or middle of that name stands so far from the parent's.</summary>
    public static Trait Widget<T>(Vector2 anchor, float x, float y, float width, float height, Action<T>? fields = null)
        where T : Widget, new() => With<T>(it =>
    {
        it.AnchorMin = it.AnchorMax = it.Pivot = anchor;
        it.Size = new(width, height);
        it.Position = new(x, y);
        fields?.Invoke(it);
    });

    /// <summary>A widget that fills its parent, less a margin.</summary>
    public static Trait Filling<T>(float margin = 0, Action<T>? fields = null) where T : Widget, new() => With<T>(it =>
    {
        it.Stretch(margin);
        fields?.Invoke(it);
    });
}
