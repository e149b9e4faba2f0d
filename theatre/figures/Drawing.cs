using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Theatre.Figures;

/// <summary>One drawn piece: a named group of the file, or the copy of a near limb that serves as the far one.</summary>
public sealed record Piece(string Id, XElement Group, Vector2 Shift)
{
    public bool Far => Id.StartsWith("f-");

    /// <summary>"hand" of "f-hand.fist".</summary>
    public string Stem => Slot[(Far ? 2 : 0)..];

    /// <summary>"f-hand" of "f-hand.fist".</summary>
    public string Slot => Id.Split('.')[0];

    /// <summary>"fist" of "f-hand.fist".</summary>
    public string Variant => Id.Contains('.') ? Id[(Id.IndexOf('.') + 1)..] : "";
}

/// <summary>The artwork of a figure: its SVG file, the files that it builds on, and what the words of its skin choose.</summary>
public sealed partial class Drawing
{
    static readonly string[] Copied = ["hand", "arm", "fore", "foot", "thigh", "shin"];
    readonly string folder;
    readonly List<XElement> chain = [];

    public string Name { get; }
    public string Skin { get; }
    public HashSet<string> Tags { get; }

    /// <summary>All words of a skin that change something here.</summary>
    public IEnumerable<string> Words => chain.SelectMany(root => root.DescendantsAndSelf()).Select(it => it.Attribute("if")?.Value).OfType<string>()
        .Concat(Root("motion", "").Split(' ').Where(choice => choice.Contains(':')).Select(choice => choice.Split(':')[0]))
        .SelectMany(condition => condition.Split(' ', '+')).Select(word => word.TrimStart('!')).Append("shadow").Distinct();

    public IReadOnlyDictionary<string, string> Colours => colours;
    public IReadOnlyList<Piece> Pieces => pieces;

    readonly Dictionary<string, string> colours = [];
    readonly List<Piece> pieces = [];

    /// <param name="skin">Tags and colours, such as "police elite shirt=#3355aa".</param>
    public Drawing(string folder, string name, string skin)
    {
        this.folder = folder;
        Name = name;
        Skin = skin;
        var words = skin.Split([' ', '_'], StringSplitOptions.RemoveEmptyEntries);        // the game joins words too: "disco_Buff"
        Tags = new(words.Where(w => !w.Contains('=')), StringComparer.OrdinalIgnoreCase);

        for (var file = name; file != null; file = chain[0].Attribute("base")?.Value.Replace(".svg", "")) chain.Insert(0, Load(file));
        if (name != "kit") chain.Insert(0, Load("kit"));
        foreach (var style in chain.SelectMany(r => r.Elements()).Where(e => e.Name.LocalName == "style" && Wears(e)))
            foreach (Match m in Rule().Matches(style.Value)) colours[m.Groups[1].Value] = m.Groups[2].Value;
        foreach (var word in words.Where(w => w.Contains('='))) colours[word.Split('=')[0]] = word.Split('=')[1];

        var groups = new Dictionary<string, XElement>();
        foreach (var group in chain.Skip(name == "kit" ? 0 : 1).SelectMany(r => r.Elements()).Where(e => e.Name.LocalName == "g" && e.Attribute("id") != null && Wears(e)))
            groups[group.Attribute("id")!.Value] = group;
        Vector2 arm = Point(Root("far-arm", "46,-4")), leg = Point(Root("far-leg", "30,-3"));
        foreach (var (id, group) in groups)
        {
            pieces.Add(new Piece(id, group, Vector2.Zero));
            // Weapons of one model differ by the colours of their grade: grades="trim=#999 | trim=#ccd5e0 | trim=#ffc935".
            if (group.Attribute("grades") is { } grades)
                foreach (var (grade, colours) in grades.Value.Split('|').Index())
                {
                    var copy = new XElement(group);
                    copy.SetAttributeValue("set", colours.Trim());
                    pieces.Add(new Piece($"{id}_{grade + 1}", copy, Vector2.Zero));
                }
            var stem = id.Split('.')[0];
            if (Copied.Contains(stem) && !groups.ContainsKey("f-" + id))
                pieces.Add(new Piece("f-" + id, group, stem is "hand" or "arm" or "fore" ? arm : leg));
        }
    }

    /// <summary>An attribute of the file's root, or of the nearest file that it builds on.</summary>
    public string Root(string attribute, string otherwise) =>
        chain.AsEnumerable().Reverse().Select(r => r.Attribute(attribute)?.Value).FirstOrDefault(v => v != null) ?? otherwise;

    /// <summary>A root attribute that depends on the skin: "zombie police+!badcop:officer" is "officer" for honest police.</summary>
    public string Choice(string attribute, string otherwise) =>
        Root(attribute, otherwise).Split(' ').Select(w => w.Split(':')).Last(w => w.Length == 1 || Wears(w[0].Split('+')))[^1];

    /// <summary>What a "use" refers to: "#fist" here or in the kit, "weapons.svg#axe" elsewhere.</summary>
    public XElement Find(string href)
    {
        var parts = href.Split('#');
        var files = parts[0] == "" ? chain.AsEnumerable().Reverse() : [Load(parts[0].Replace(".svg", ""))];
        return files.SelectMany(f => f.Descendants()).FirstOrDefault(e => e.Attribute("id")?.Value == parts[1]) ?? throw new FormatException($"nothing is called '{href}'");
    }

    /// <summary>Whether the skin fulfils the element's condition, such as if="police !elite".</summary>
    public bool Wears(XElement element) => element.Attribute("if") is not { } condition || Wears(condition.Value.Split(' '));

    bool Wears(string[] words) => words.All(w => w[0] == '!' ? !Tags.Contains(w[1..]) : Tags.Contains(w));

    /// <summary>Everything that the pictures depend on, for recognising pictures that were made before.</summary>
    public IEnumerable<string> Sources => chain.Select(r => r.ToString(SaveOptions.DisableFormatting)).Append(Skin);

    XElement Load(string file)
    {
        try { return XDocument.Load(Path.Combine(folder, file + ".svg"), LoadOptions.SetLineInfo | LoadOptions.SetBaseUri).Root!; }
        catch (XmlException error) { throw new FormatException($"{file}.svg: {error.Message}", error); }
    }

    /// <summary>Where an element stands in its source, such as "vodi.svg(12)", for messages about mistakes.</summary>
    public static string Place(XElement element) => $"{Path.GetFileName(element.BaseUri)}({((IXmlLineInfo)element).LineNumber})";

    public static Vector2 Point(string text)
    {
        var parts = text.Split(',');
        return new Vector2(SourceText.Number(parts[0]), SourceText.Number(parts[1]));
    }

    public static float Number(XElement element, string attribute, float otherwise = 0) =>
        element.Attribute(attribute) is { } value ? SourceText.Number(value.Value) : otherwise;

    [GeneratedRegex(@"\.(\w+)\s*\{\s*fill:\s*(#\w+)")]
    private static partial Regex Rule();
}
