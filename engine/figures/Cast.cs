using System.Collections.Concurrent;

namespace Engine.Figures;

/// <summary>Loads figures, props and motions from the folder of art sources, each once, and knows who appears as which.</summary>
public sealed class Cast(string folder)
{
    [Kept("the folder of the program's start")] static Cast? main;

    /// <summary>The cast of the game. Unless the program opened another folder, its sources lie beside the program.</summary>
    public static Cast Main => main ??= new Cast(Path.Combine(AppContext.BaseDirectory, "art"));
    public static void Open(string folder) => main = new Cast(folder);

    /// <summary>Where all texts lie that pictures, motions and sounds are made from.</summary>
    public string Folder => folder;

    readonly ConcurrentDictionary<string, Body> bodies = [];
    readonly ConcurrentDictionary<string, Moves> moves = [];
    readonly ConcurrentDictionary<string, Props> props = [];
    readonly Lazy<Dictionary<string, Role>> roles = new(() => ReadRoles(Path.Combine(folder, "figures", "cast.txt")));

    /// <param name="name">File name of the figure, such as "dida".</param>
    /// <param name="skin">Words that choose its variant, such as "police elite".</param>
    public Body Body(string name, string skin = "") => bodies.GetOrAdd($"{name} {skin}", _ =>
    {
        var drawing = new Drawing(Path.Combine(folder, "figures"), name, skin);
        return new Body(drawing, Moves(Motion(drawing)));
    });

    /// <summary>The body of a unit, in a look of its own such as "dresser" when the game asks for one.</summary>
    public Body Body(Role role, string look = "") => Body(role.Figure, $"{role.Skin} {look}".Trim());

    public bool Has(string name) => !name.Contains("..") && File.Exists(Path.Combine(folder, "figures", name + ".svg"));

    public Moves Moves(string name) => moves.GetOrAdd(name, _ => new Moves(Path.Combine(folder, "motion", name + ".txt"), Moves));

    public Props Props(string name = "weapons") => props.GetOrAdd(name, _ => new Props(new Drawing(Path.Combine(folder, "figures"), name, "")));

    /// <summary>Everyone who appears in the game, in the order of the list.</summary>
    public IEnumerable<Role> Roles => roles.Value.Values;

    /// <summary>How a unit, hero, costume or person appears; none when the list lacks it.</summary>
    public Role? Role(string id) => roles.Value.GetValueOrDefault(id);

    /// <summary>A new figure of a unit with everything that it holds.</summary>
    public Figure Figure(Role role, string look = "")
    {
        var figure = new Figure(Body(role, look));
        Equip(figure, role);
        return figure;
    }

    /// <summary>Puts a role's things into the hands of its figure; needed again after the figure became another body.</summary>
    public void Equip(Figure figure, Role role)
    {
        foreach (var (slot, prop) in role.Held) figure.Hold(slot, Props().Find(prop));
    }

    /// <summary>motion="zombie police:officer" gives those who wear the word police the motions of officers.</summary>
    static string Motion(Drawing drawing) =>
        drawing.Root("motion", "common").Split(' ').Select(w => w.Split(':')).Last(w => w.Length == 1 || w[0].Split('+').All(t => t[0] == '!' ? !drawing.Tags.Contains(t[1..]) : drawing.Tags.Contains(t)))[^1];

    static Dictionary<string, Role> ReadRoles(string file)
    {
        var result = new Dictionary<string, Role>(StringComparer.OrdinalIgnoreCase);
        var number = 0;
        foreach (var raw in File.ReadLines(file))
        {
            number++;
            var line = raw.Split('#')[0].Trim();
            if (line == "") continue;
            try
            {
                var role = Engine.Figures.Role.Read(line);
                if (!result.TryAdd(role.Id, role)) throw new FormatException($"'{role.Id}' stands twice.");
            }
            catch (FormatException e) { throw new FormatException($"{file}({number}): {e.Message}", e); }
        }
        return result;
    }
}
