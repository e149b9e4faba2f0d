namespace Art.Interface;

/// <summary>The colours of an item's cell, which tell how rare it is.</summary>
public sealed record Rarity(Hue Frame, Hue Back)
{
    public static readonly Rarity[] All =
    [
        new(0xC79A6B, 0x8A6450),
        new(0x6CC53F, 0x2F7A44),
        new(0x3C93F5, 0x27489C),
        new(0xA45CF2, 0x5A2E9E),
        new(0xFFA21F, 0xB34A1C),
        new(0xFF4F6D, 0x7A1440),
    ];

    public static Rarity Of(int rank) => All[Math.Clamp(rank, 0, All.Length - 1)];
}
