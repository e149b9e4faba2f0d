using System.Collections.Concurrent;
using System.Xml;

namespace Theatre.Figures;

/// <summary>Loads figures, what they hold and their motions from the folder of art sources, each once, and knows who appears as which.</summary>
/// <param name="forgiving">A source with a mistake is logged and something plain stands in, instead of an exception.</param>
public sealed class Cast(string folder, bool forgiving = false)
{
    /// <summary>The cast of the game. Its sources lie beside the program.</summary>
    public static Cast Main { get; } = new(Path.Combine(AppContext.BaseDirectory, "art"), true);

    /// <summary>Where all texts lie that pictures, motions and sounds are made from.</summary>
    public string Folder => folder;

    /// <param name="Wrapping">What stands round names in the game's data: at the end when it begins with "_", else in front.</param>
    /// <param name="Pictures">Whose name holds the word and has no picture gets this one.</param>
    sealed record Families(string[] Wrapping, (string Word, string Held)[] Pictures);

    const string Plain = "plain";                           // stands in for figures whose source has a mistake

    readonly ConcurrentDictionary<string, FigureBody> bodies = [];
    readonly ConcurrentDictionary<string, Moves> moves = [];
    readonly Lazy<HeldThings> heldThings = new(() => new(new Drawing(Path.Combine(folder, "figures"), "weapons", "")));
    readonly Lazy<Families> families = new(() => ReadFamilies(Path.Combine(folder, "figures", "families.txt")));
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

    public HeldThings HeldThings => heldThings.Value;

    /// <summary>
    /// Anything that a hand can hold, by the names of the game's data: "weapon_Pistol_DE", "icon_Weapon_VodiEX_Pipe_3" with its
    /// grade, "food_Donut_Normal". What has no picture gets the one of its family; none for what no hand holds.
    /// </summary>
    public Held? Held(string name)
    {
        foreach (var word in families.Value.Wrapping)
            if (word[0] == '_' ? name.EndsWith(word, StringComparison.OrdinalIgnoreCase) : name.StartsWith(word, StringComparison.OrdinalIgnoreCase))
                name = word[0] == '_' ? name[..^word.Length] : name[word.Length..];
        var graded = name.LastIndexOf('_') is > 0 and var bar && int.TryParse(name[(bar + 1)..], out _) ? name[..bar] : name;
        return HeldThings.Find(name) ?? HeldThings.Find(graded)
            ?? (families.Value.Pictures.FirstOrDefault(f => name.Contains(f.Word, StringComparison.OrdinalIgnoreCase)).Held is { } family ? HeldThings.Find(family) : null);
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
        foreach (var (slot, held) in role.Held) figure.Hold(slot, HeldThings.Find(held));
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

    static Families ReadFamilies(string file)
    {
        var lines = SourceText.Read(file).ToLookup(line => line.Text.StartsWith("without "));
        return new([.. lines[true].SelectMany(line => line.Words[1..])],
            [.. lines[false].Select(line => line.Words is [var word, var held] ? (word, held) : throw new FormatException($"{file}({line.Number}): a word and a picture, please."))]);
    }
}
