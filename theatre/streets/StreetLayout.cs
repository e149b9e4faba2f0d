using System.Globalization;
using System.Text.RegularExpressions;
namespace Theatre.Streets;

/// <summary>A house, shop or gap in the row. <paramref name="Look"/> picks one of the street's house designs.</summary>
/// <param name="Blade">Side of the tall sign: -1 left, 1 right, 0 none.</param>
/// <param name="Sign">What a wish wants on its sign: name|small print|icon.</param>
public sealed record House(string Kind, float X, float Width, int Look, int Wall, int Accent, int Floors, int Blade = 0, string? Sign = null);

/// <summary>A thing that stands in the street. X and Z are the middle of its foot.</summary>
public readonly record struct Thing(string Name, float X, float Z, int Variant)
{
    public ThingSize Size => ThingSize.All[Name];
}

/// <summary>
/// Where everything in a street stands: x along it, z into the depth. One walks between z 0 and <see cref="Walk"/>;
/// of what the district puts there by itself nothing is in the way.
/// </summary>
public sealed partial class StreetLayout
{
    public const float Front = 7.5f;                                // z of the house fronts
    public const float Walk = 6;                                    // depth of the strip where one walks
    public const float Kerb = 4.3f;                                 // z where the pavement begins
    public const int Looks = 24, Walls = 7, Accents = 6;            // house designs in a street, colours to choose from

    /// <summary>Width of the building that every district has only once. A street of some length shows it by itself.</summary>
    public const float Landmark = 11;

    const string Power = "power";                                   // nobody puts it up, but "-power" takes it away
    const float WorthIt = 60;                                       // length from which a street has its landmark
    const float Beyond = 14;                                        // the row of houses goes on so far at both ends: who has won may run there

    readonly District district;
    readonly Chance chance;
    readonly int seed;
    readonly List<Wish> wishes = [];
    readonly HashSet<string> banned = [];
    readonly List<House> houses = [];
    readonly List<Thing> things = [];
    readonly List<(float From, float To)> taken = [];               // pavement in use

    readonly record struct Wish(string Name, string Text, float X, float? Z);

    public float Length { get; }
    public IReadOnlyList<House> Houses => houses;
    public IReadOnlyList<Thing> Things => things;
    /// <summary>Things that stand where one walks: the game must give them a body.</summary>
    public IEnumerable<Thing> Obstacles => things.Where(t => t.Z - t.Size.Depth / 2 < Walk && t.Z + t.Size.Depth / 2 > 0);
    /// <summary>Without it signs, windows and lamps are dark.</summary>
    public bool HasPower => !banned.Contains(Power);
    /// <summary>x where a lamp stands; wires hang from one to the next.</summary>
    public IReadOnlyList<float> Lamps { get; }

    public StreetLayout(StreetPlan plan)
    {
        district = District.Get(plan.District);
        seed = plan.Seed;
        chance = new((ulong)seed);
        Length = plan.Length;
        foreach (var wish in plan.Wishes) Read(wish);
        if (Length >= WorthIt && !banned.Contains("landmark") && !wishes.Exists(w => w.Name == "landmark")) wishes.Add(new("landmark", "", Length * .62f, null));
        Build();
        foreach (var wish in wishes) Grant(wish);
        Lamps = Light();
        Dress();
    }

    [GeneratedRegex(@"^(?<no>-?)(?<name>\w+)(=(?<text>[^@*]+))?(\*(?<count>\d+))?(@(?<x>[\d.]+)(,(?<z>-?[\d.]+))?)?$", RegexOptions.ExplicitCapture)]
    private static partial Regex Words();

    void Read(string text)
    {
        var m = Words().Match(text);
        var name = m.Groups["name"].Value;
        if (!m.Success || !(name == Power && m.Groups["no"].Length > 0 || IsHouse(name) || ThingSize.All.ContainsKey(name)))
            throw new ArgumentException($"No street can fulfil the wish \"{text}\".");
        if (m.Groups["no"].Length > 0)
        {
            banned.Add(name);
            return;
        }
        var count = m.Groups["count"].Success ? int.Parse(m.Groups["count"].Value, CultureInfo.InvariantCulture) : 1;
        for (var i = 0; i < count; i++)
            wishes.Add(new(name, m.Groups["text"].Value, m.Groups["x"].Success ? SourceText.Number(m.Groups["x"].Value) : chance.Between(4, Length - 4), m.Groups["z"].Success ? SourceText.Number(m.Groups["z"].Value) : null));
    }

    static bool IsHouse(string name) => name is "shop" or "roofed" or "gap" or "landmark";

    /// <summary>The row of houses. Neighbours differ in wall, accent and, if possible, in height.</summary>
    void Build()
    {
        var designs = Enumerable.Range(0, Looks).Select(Design).ToArray();
        var bag = new List<House>();
        House? last = null;
        for (var x = -Beyond; x < Length + Beyond;)
        {
            var at = wishes.FindIndex(w => IsHouse(w.Name) && w.X < x + 5);
            var kind = at >= 0 ? wishes[at].Name : chance.Weighted(district.Houses);
            if (at < 0 && kind == "gap" && last?.Kind == "gap" && Kinds(district.Houses) > 1) continue;
            if (kind == "gap") last = new("gap", x, chance.Between(4, 6.5f), 0, 0, 0, 0);
            else if (kind == "landmark")
            {
                last = new("landmark", x, Landmark, 0, -1, -1, 0);
                taken.Add((x + Landmark * .3f, x + Landmark * .7f));        // nothing hides its door
            }
            else
            {
                if (bag.Count < 6) bag.AddRange(chance.Shuffle(designs.Except(bag)));
                var next = last == null ? 0 : Math.Max(0, bag.FindIndex(h => h.Wall != last.Wall && h.Accent != last.Accent && (h.Floors != last.Floors || h.Look % 3 == 0)));
                var design = bag[next];
                bag.RemoveAt(next);
                var blade = kind == "shop" && design.Floors > 1 && chance.Maybe(district.Blades) ? last?.Blade != 1 && chance.Maybe(.5f) ? -1 : 1 : 0;
                last = design with { Kind = kind, X = x, Width = design.Width * (kind == "roofed" ? 1.2f : 1), Blade = blade, Sign = at >= 0 ? wishes[at].Text : null };
            }
            if (at >= 0) wishes.RemoveAt(at);
            if (last.Sign is { Length: > 0 }) taken.Add((x + last.Width * .2f, x + last.Width * .8f));      // a joke that stands behind a stall is lost
            houses.Add(last);
            x += last.Width;
        }
    }

    /// <summary>The same design looks the same each time it comes; only the sign on it changes.</summary>
    House Design(int look)
    {
        var own = new Chance((ulong)(seed * 97 + look));
        return new("shop", 0, own.Between(4.3f, 6.4f), look, own.Int(0, Walls - 1), own.Int(0, Accents - 1), int.Parse(own.Weighted(district.Floors), CultureInfo.InvariantCulture));
    }

    void Grant(Wish wish)
    {
        if (ThingSize.All.TryGetValue(wish.Name, out var size)) Put(wish.Name, wish.X, wish.Z ?? MathF.Max(6.5f, Behind(size)));
    }

    void Put(string name, float x, float z)
    {
        var half = ThingSize.All[name].Width / 2;
        things.Add(new(name, x, z, chance.Int(0, 2)));
        if (z > Walk) taken.Add((x - half, x + half));
    }

    /// <summary>z from which a thing is in nobody's way.</summary>
    static float Behind(ThingSize size) => Walk + size.Depth / 2 + .01f;

    bool Free(float from, float to) => !taken.Exists(t => t.From < to && t.To > from);

    /// <summary>Lamps stand where two houses meet, so that signs stay readable.</summary>
    List<float> Light()
    {
        var blades = houses.Where(h => h.Blade != 0).Select(h => h.Blade < 0 ? h.X + .55f : h.X + h.Width - .55f).ToList();
        var lamps = new List<float>();
        foreach (var x in houses.Select(h => h.X + h.Width))
        {
            if (lamps.Count > 0 && x - lamps[^1] < 9 || !Free(x - .4f, x + .4f) || blades.Exists(b => MathF.Abs(b - x) < 1.5f)) continue;
            Put(district.Lamp, x, 6.25f);
            lamps.Add(x);
        }
        return lamps;
    }

    /// <summary>Small things on the pavement. High ones go in front of gaps.</summary>
    void Dress()
    {
        var gaps = houses.Where(h => h.Kind == "gap").Select(h => h.X + h.Width / 2).ToList();
        var recent = new Queue<string>();
        var memory = Math.Min(3, Kinds(district.Things) - 1);
        for (var x = -Beyond; x < Length + Beyond; x += chance.Between(1.8f, 4.6f))
        {
            string name;
            do name = chance.Weighted(district.Things); while (recent.Contains(name));
            var size = ThingSize.All[name];
            var at = size.Height > 2.9f && gaps.Count > 0 ? gaps.MinBy(g => MathF.Abs(g - x)) : x;
            if (banned.Contains(name) || !Free(at - size.Width / 2 - .1f, at + size.Width / 2 + .1f)) continue;
            Put(name, at, MathF.Max(chance.Between(6.45f, 6.85f), Behind(size)));
            recent.Enqueue(name);
            if (recent.Count > memory) recent.Dequeue();
        }
    }

    static int Kinds(string weighted) => weighted.Split(' ').Length;
}
