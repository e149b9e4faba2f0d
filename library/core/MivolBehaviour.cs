using System.Drawing;

/// <summary>The library's base of scene components: its own place, its children, and who is near.</summary>
public class MivolBehaviour : Component
{
    const float LabelSize = 100;            // pixels

    protected Transform? tra;
    protected SceneObject? gobj;
    protected Transform[] children = [];

    protected override void OnCreated()
    {
        tra = Transform;
        gobj = Object;
        getChildren(tra);
    }

    public Vector3 pos
    {
        get => Transform.Position;
        set => Transform.Position = value;
    }

    public Transform[] getChildren() => getChildren(Transform);
    public Transform[] getChildren(Transform of) => children = [.. of.Children];

    public Transform? findNearest(IEnumerable<Transform> transforms) => transforms.MinBy(t => Vector3.Distance(t.Position, pos));
    public T? findNearest<T>(IEnumerable<T> components) where T : Component => components.MinBy(dis);
    public float dis(Component component) => Vector3.Distance(component.Transform.Position, pos);

    /// <summary>Where the screen shows it.</summary>
    public Vector3 coor => Camera.Main?.WorldToScreen(pos) ?? Vector3.Zero;

    /// <summary>A label's room there, measured from the screen's upper left corner.</summary>
    public RectangleF rect => new(coor.X, Screen.Height - coor.Y, LabelSize, LabelSize);

    public void activate(SceneObject[] objects)
    {
        foreach (var it in objects) it.SetActive(true);
    }
}
