using System.Collections.Concurrent;
using System.Xml;

namespace Theatre.Figures;

/// <summary>Loads figures, props and motions from the folder of art sources, each once, and knows who appears as which.</summary>
/// <param name="forgiving">A source with a mistake is logged and something plain stands in, instead of an exception.</param>
public sealed class Cast(string folder, bool forgiving = false)
{
    /// <summary>The cast of the game. Its sources lie beside the program.</summary>
    public static Cast Main { get; } = new(Path.Combine(AppContext.BaseDirectory, "art"), true);

    /// <summary>Where all texts lie that pictures, motions and sounds are made from.</summary>
    public string Folder => folder;

    const string Plain = "plain";                           // stands in for figures whose source has a mistake

    readonly ConcurrentDictionary<string, FigureBody> bodies = [];
    readonly ConcurrentDictionary<string, Moves> moves = [];
    readonly ConcurrentDictionary<string, Props> props = [];
    readonly Lazy<(string Word, string Prop)[]> families = new(() => ReadFamilies(Path.Combine(folder, "figures", "families.txt")));
    readonly Lazy<Dictionary<string, Role>> roles = new(() => ReadRoles(Path.Combine(folder, "figures", "cast.txt")));

    /// <param name="name">File name of the figure, such as "dida".</param>
    /// <param name="skin">Words that choose its variant, such as "police elite".</param>
    public FigureBody Body(string name, string skin = "") => bodies.GetOrAdd($"{name} {skin}", _ =>
    {
        try { return Build(name, skin); }
        catch (Exception e) when (forgiving && name != Plain && e is FormatException or XmlException or IOException)
        {
            Log.Error($"figure {name}: {e.Message}");
            return Build(Plain, "");
        }
    });

    FigureBody Build(string name, string skin)
    {
        var drawing = new Drawing(Path.Combine(folder, "figures"), name, skin);
        return new FigureBody(drawing, Moves(drawing.Choice("motion", "common")));
    }

    /// <summary>The body of a unit, in a look of its own such as "dresser" when the game asks for one.</summary>
    public FigureBody Body(Role role, string look = "") => Body(role.Figure, $"{role.Skin} {look}".Trim());

    public bool Has(string name) => !name.Contains("..") && File.Exists(Path.Combine(folder, "figures", name + ".svg"));

    public Moves Moves(string name) => moves.GetOrAdd(name, _ =>
    {
        try { return new Moves(Path.Combine(folder, "motion", name + ".txt"), Moves, forgiving); }
        catch (Exception e) when (forgiving && name != "common" && e is FormatException or IOException)
        {
            Log.Error($"motions of {name}: {e.Message}");
            return Moves("common");
        }
    });

    public Props Props(string name = "weapons") => props.GetOrAdd(name, _ => new Props(new Drawing(Path.Combine(folder, "figures"), name, "")));

    /// <summary>
    /// What a weapon of the game's data looks like: "weapon_Pistol_DE", "icon_Weapon_VodiEX_Pipe_3" with its grade.
    /// A name without a picture gets one of its family; none for names that are no weapon's.
    /// </summary>
    public Prop? Weapon(string name)
    {
        if (name.StartsWith("icon_", StringComparison.OrdinalIgnoreCase)) name = name[5..];
        if (name.StartsWith("weapon_", StringComparison.OrdinalIgnoreCase)) name = name[7..];
        name = name.Replace("_SkeletonData", "");
        var graded = name.LastIndexOf('_') is > 0 and var bar && int.TryParse(name[(bar + 1)..], out _) ? name[..bar] : name;
        return Props().Find(name) ?? Props().Find(graded)
            ?? (families.Value.FirstOrDefault(f => name.Contains(f.Word, StringComparison.OrdinalIgnoreCase)).Prop is { } prop ? Props().Find(prop) : null);
    }

    /// <summary>Anything that a hand can hold, by the names of the game's data: weapons, and food as "food_Donut_Normal".</summary>
    public Prop? Thing(string name) => Props().Find(name.Replace("_Normal", "")) ?? Weapon(name);

    /// <summary>Skeletons by path, for the game's resources: "SkeletonAnimations/hero_Vodi", "Food/food_Donut".</summary>
    public static object? Answer(string path, Type type)
    {
        if (type != typeof(SkeletonData) || path.Split('/') is not [("SkeletonAnimations" or "Food"), var name]) return null;
        var role = Main.Role(name) ?? (name.StartsWith("hero_", StringComparison.OrdinalIgnoreCase) ? Main.Role(name[5..]) : null);
        return role == null ? null : new SkeletonData(role.Id);
    }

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

    static Dictionary<string, Role> ReadRoles(string file)
    {
        var result = new Dictionary<string, Role>(StringComparer.OrdinalIgnoreCase);
        foreach (var (number, _, line) in SourceText.Read(file))
        {
            try
            {
                var role = Theatre.Figures.Role.Read(line);
                if (!result.TryAdd(role.Id, role)) throw new FormatException($"'{role.Id}' stands twice.");
            }
            catch (FormatException e) { throw new FormatException($"{file}({number}): {e.Message}", e); }
        }
        return result;
    }

    static (string, string)[] ReadFamilies(string file) =>
        [.. SourceText.Read(file).Select(line => line.Text.Split(' ') is [var word, var prop] ? (word, prop) : throw new FormatException($"{file}({line.Number}): a word and a picture, please."))];
}
