/// <summary>A net that is laid over a street from nodes which find their neighbours.</summary>
public class MivolEditorNet : Component;

public class MivolEditorNetGroup : MivolEditorNet
{
    [SceneSet] public MivolEditorNetNode[] nodes = [];

    public void refresh() => nodes = [.. Transform.Children.Select(child => child.Get<MivolEditorNetNode>()).OfType<MivolEditorNetNode>()];
}

public class MivolEditorNetNode : Component
{
    [WorldState] static readonly List<MivolEditorNetNode> _nodes = [];

    /// <summary>Metres within which it looks for neighbours, and how many it is linked to.</summary>
    [SceneSet] public float radius = 10;
    [SceneSet] public int connectMAx = 2;

    /// <summary>Fewer than two neighbours.</summary>
    public bool isEnd { get; private set; }

    /// <summary>The neighbours, the nearest first.</summary>
    public List<MivolEditorNetNode> inRadius { get; } = [];
    MivolEditorNetGroup? nodeGroup;

    public static MivolEditorNetNode[] nodes => [.. _nodes];
    public IEnumerable<MivolEditorNetNode> connected => inRadius.Take(connectMAx);

    protected override void OnStart() => refresh();
    protected override void OnDestroyed() => refresh();
    protected override void OnUpdate() => update();

    public void refresh()
    {
        nodeGroup = nodeGroup.OrNull() ?? Object.GetAbove<MivolEditorNetGroup>();
        _nodes.Clear();
        if (nodeGroup == null) return;
        nodeGroup.refresh();
        _nodes.AddRange(nodeGroup.nodes);
    }

    public void update()
    {
        if (_nodes.Count == 0) refresh();
        inRadius.Clear();
        inRadius.AddRange(_nodes.Where(other => other != this && other.IsAlive() && Distance(other) < radius).OrderBy(Distance));
        isEnd = inRadius.Count < 2;
    }

    float Distance(MivolEditorNetNode other) => Vector3.Distance(other.Transform.Position, Transform.Position);
}

/// <summary>Makes a solid body of every link, once whichever way it is counted.</summary>
public class MivolEditorNetCollider : MivolEditor
{
    public readonly record struct Line(MivolEditorNetNode node0, MivolEditorNetNode node1);

    public sealed class IEqualityComparerLine : IEqualityComparer<Line>
    {
        public bool Equals(Line a, Line b) => a == b || (a.node0 == b.node1 && a.node1 == b.node0);
        public int GetHashCode(Line line) => line.node0.GetHashCode() ^ line.node1.GetHashCode();
    }

    [SceneSet] public MivolEditorNetNode? node;
    [SceneSet] public float radius = 5;

    public void refresh()
    {
        clear();
        foreach (var line in MivolEditorNetNode.nodes.SelectMany(n => n.connected.Select(c => new Line(n, c))).Distinct(new IEqualityComparerLine())) Lay(line);
    }

    /// <summary>Shapes never turn, so a row of balls lies along the link.</summary>
    void Lay(Line line)
    {
        var (from, to) = (line.node0.Transform.Position, line.node1.Transform.Position);
        var link = new SceneObject("node collider", Object) { Layer = Object.Layer };
        link.Transform.Position = from;
        var balls = Math.Max((int)MathF.Ceiling(Vector3.Distance(from, to) / radius), 1);
        for (var i = 0; i <= balls; i++) link.Add<Collider>(c => (c.Shape, c.Radius, c.Center) = (ColliderShape.Sphere, radius, (to - from) * i / balls));
    }
}
