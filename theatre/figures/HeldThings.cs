namespace Theatre.Figures;

/// <summary>Something to hold (Shell: where cases fly out; Kind: the word that chooses poses, such as "blade"): drawn lying, muzzle or blade to the right, closed by the fist at 0,0.</summary>
public sealed record Held(string Name, int Picture, float Scale, Vector2? Grip, Vector2? Muzzle, Vector2? Shell = null, string Kind = "");

/// <summary>All weapons, tools and food of one file. Every figure can hold each of them.</summary>
public sealed class HeldThings
{
    readonly Dictionary<string, Held> all = new(StringComparer.OrdinalIgnoreCase);

    public Drawing Drawing { get; }

    internal HeldThings(Drawing drawing)
    {
        Drawing = drawing;
        for (var i = 0; i < drawing.Pieces.Count; i++)
        {
            var (id, group, _) = drawing.Pieces[i];
            Vector2? Mark(string name) => group.Attribute(name) is { } value ? Drawing.Point(value.Value) : null;
            all[id] = new Held(id, i, Drawing.Number(group, "k", 1), Mark("grip"), Mark("muzzle"), Mark("shell"), group.Attribute("kind")?.Value ?? "");
        }
    }

    public Held? Find(string name) => all.GetValueOrDefault(name);
    public IEnumerable<string> Names => all.Keys;
}
