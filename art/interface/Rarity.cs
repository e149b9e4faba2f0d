namespace Art.Interface;

/// <summary>What tells how rare a thing is: frame and back of its cell, and the colours of the thing itself.</summary>
/// <param name="Main">Name of the item's main colour; the second and the metal follow.</param>
public sealed record Rarity(Hue Frame, Hue Back, string Main, string Second, string Metal, string Grip)
{
    public static readonly Rarity[] All =
    [
        new(0xC79A6B, 0x8A6450, "wood", "sand", "steel", "bark"),
        new(0x6CC53F, 0x2F7A44, "leaf", "mint", "steel", "black"),
        new(0x3C93F5, 0x27489C, "blue", "sky", "steel", "black"),
        new(0xA45CF2, 0x5A2E9E, "violet", "pink", "lilac", "black"),
        new(0xFFA21F, 0xB34A1C, "red", "gold", "gold", "black"),
        new(0xFF4F6D, 0x7A1440, "black", "glass", "rose", "cherry"),
    ];

    public static Rarity Of(int rank) => All[Math.Clamp(rank, 0, All.Length - 1)];

    /// <summary>The names by which drawings of items call their colours.</summary>
    public IReadOnlyDictionary<string, string> Colours => new Dictionary<string, string> { ["a"] = Main, ["b"] = Second, ["m"] = Metal, ["g"] = Grip };
}
