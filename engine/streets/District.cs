namespace Engine.Streets;

/// <summary>What is built and what stands about in a district, as words with weights. Its colours are the painter's business.</summary>
public sealed record District(string Name)
{
    public string Houses { get; init; } = "shop:5 gap:1";
    public string Floors { get; init; } = "1:3 2:4 3:3";
    /// <summary>Things on the pavement, behind the strip where one walks.</summary>
    public string Props { get; init; } = "bin:1";
    /// <summary>What lies or is painted on the road.</summary>
    public string Marks { get; init; } = "manhole:2 patch:3 crack:2 stain:2 crossing:.7 slow:.7";
    public string Lamp { get; init; } = "pole";
    /// <summary>How likely a house has a tall narrow sign at one side.</summary>
    public float Blades { get; init; } = .45f;

    public static readonly District[] All =
    [
        new("sunset") { Houses = "shop:7 gap:1.6", Props = "scooter:3 plant:3 bin:2 hydrant:1 boxes:2 gas:2 vending:1 cone:1 bench:1 stall:1" },
        new("night") { Houses = "shop:8 gap:1", Floors = "1:2 2:4 3:4", Props = "scooter:3 bin:2 vending:3 boxes:2 cone:1 stall:2 gas:1 plant:1", Blades = .85f },
        new("redroof") { Houses = "roofed:8 gap:2.6", Floors = "1:5 2:4", Props = "plant:3 jar:3 stall:2 boxes:2 bench:1 bin:1 lion:1 tree:1", Marks = "patch:1 crack:3 leaves:2 stain:1", Lamp = "lantern" },
        new("green") { Houses = "shop:7 gap:2.2", Floors = "1:4 2:4 3:2", Props = "plant:4 tree:3 bike:3 bench:2 hydrant:1 bin:1 stall:1", Marks = "leaves:4 manhole:1 slow:1 stain:1", Lamp = "leaflamp" },
        new("hell") { Houses = "shop:5 roofed:3 gap:1.6", Floors = "1:4 2:4 3:2", Props = "tomb:4 skulls:2 deadtree:2 boxes:1 gas:2 stall:2 cauldron:2", Marks = "crack:3 stain:2 patch:2 manhole:1", Lamp = "torch" },
    ];

    public static IEnumerable<string> Names => All.Select(d => d.Name);

    public static District Get(string name) => Array.Find(All, d => d.Name == name) ?? throw new ArgumentException($"There is no district {name}, only {string.Join(", ", Names)}.");
}
