using System.Collections.Concurrent;

namespace Engine.Figures;

/// <summary>Loads figures, props and motions from the folder of art sources, each once.</summary>
public sealed class Cast(string folder)
{
    readonly ConcurrentDictionary<string, Body> bodies = [];
    readonly ConcurrentDictionary<string, Moves> moves = [];
    readonly ConcurrentDictionary<string, Props> props = [];

    /// <param name="name">File name of the figure, such as "dida".</param>
    /// <param name="skin">Words that choose its variant, such as "police elite".</param>
    public Body Body(string name, string skin = "") => bodies.GetOrAdd($"{name} {skin}", _ =>
    {
        var drawing = new Drawing(Path.Combine(folder, "figures"), name, skin);
        return new Body(drawing, Moves(drawing.Root("motion", "common")));
    });

    public Moves Moves(string name) => moves.GetOrAdd(name, _ => new Moves(Path.Combine(folder, "motion", name + ".txt"), Moves));

    public Props Props(string name = "weapons") => props.GetOrAdd(name, _ => new Props(new Drawing(Path.Combine(folder, "figures"), name, "")));
}
