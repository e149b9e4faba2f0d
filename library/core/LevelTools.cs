using System.Globalization;
using MIVOL;

/// <summary>Tools for those who lay out streets. The running game needs none of them.</summary>
public class MivolEditor : Component
{
    public void clear() => Utility.cleanChildren(Transform);
}

/// <summary>The box round the places of a group.</summary>
public class MivolEditorBounds : Component
{
    [SceneSet] public Transform? parent;
    [SceneSet] public Vector3 bound0, bound1;

    protected override void OnUpdate() => execute();

    public void execute()
    {
        if (parent.IsGone() || parent.Children.Count == 0) return;
        (bound0, bound1) = (new(float.PositiveInfinity), new(float.NegativeInfinity));
        foreach (var child in parent.Children) (bound0, bound1) = (Vector3.Min(bound0, child.Position), Vector3.Max(bound1, child.Position));
    }
}

/// <summary>Scatters copies where rays meet the ground, thinner where the noise is high.</summary>
public class MivolEditorPlanter : MivolEditor
{
    const float Reach = 100;                                        // metres

    [SceneSet(Needed = true)] public SceneObject? prefab;

    /// <summary>What the rays may meet, and where nothing grows.</summary>
    [SceneSet] public int layerMask, layerMaskExclude;
    [SceneSet] public float space = 10, perlinScale = 1;
    [SceneSet] public Vector2 size = new(10, 10);

    public void execute()
    {
        if (size.Y <= 0 || space <= 0) return;
        for (var y = 0f; y < size.Y; y += space)
            for (var x = 0f; x < size.X; x += space)
                if (Chance.Looks.Value >= Noise.At(x, y) * perlinScale) Plant(Transform.ToWorld(new(x - size.X / 2, y - size.Y / 2, 0)));
    }

    void Plant(Vector3 from)
    {
        if (!Physics.Ray(from, Transform.Forward, out var hit, Reach, layerMask) || (1 << hit.Collider.Object.Layer & layerMaskExclude) != 0) return;
        var plant = prefab!.Copy(hit.Point, prefab.Transform.Rotation);
        plant.Transform.SetParent(Transform);
        plant.Name = hit.Collider.Object.Name;
    }
}

/// <summary>Puts everything of a group on the ground below it.</summary>
public class MivolGardenerHeightSnaper : Component
{
    const float Sky = 300;                                          // metres

    [SceneSet(Needed = true)] public Transform? group;
    [SceneSet] public Vector3 offset;

    public void execute()
    {
        foreach (var child in group!.Children)
            if (Physics.Ray(child.Position with { Y = Sky }, -Vector3.UnitY, out var hit)) child.Position = hit.Point + offset;
    }
}

/// <summary>Numbers its children.</summary>
public class MivolRenameOrder : Component
{
    [SceneSet] public string prefix = "renamed : ";

    public void execute()
    {
        var number = 0;
        foreach (var child in Transform.Children) child.Object.Name = prefix + (number++).ToString(CultureInfo.InvariantCulture);
    }
}

public class MivolEditorRenameOrder : MivolRenameOrder;

/// <summary>Takes itself off its object when the game runs.</summary>
public class MivolEditorDestroyRuntime : Component
{
    protected override void OnCreated() => Destroy();
}
