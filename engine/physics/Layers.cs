namespace Engine;

/// <summary>Who meets whom. Colliders lie on numbered layers from 0 to 31; a game names them and says what they have to do with each other.</summary>
public sealed class LayerPlan(IReadOnlyDictionary<string, int> names)
{
    readonly int[] reports = [.. Enumerable.Repeat(~0, 32)], blocks = new int[32];

    /// <summary>Solid things on these layers that no body or character carries are scenery, and scenery blocks everybody.</summary>
    public int Scenery { get; init; } = 1;

    /// <summary>Contacts on this layer are told to nobody, but for those with the layers of <paramref name="except"/>. Every body meets scenery.</summary>
    public LayerPlan Silent(int layer, params ReadOnlySpan<int> except)
    {
        for (var other = 0; other < reports.Length; other++) Set(reports, layer, other, except.Contains(other));
        return this;
    }

    /// <summary>Characters of these two layers stand in each other's way.</summary>
    public LayerPlan Block(int one, int other)
    {
        Set(blocks, one, other, true);
        return this;
    }

    static void Set(int[] table, int one, int other, bool meet)
    {
        table[one] = meet ? table[one] | 1 << other : table[one] & ~(1 << other);
        table[other] = meet ? table[other] | 1 << one : table[other] & ~(1 << one);
    }

    internal bool Reports(int one, int other) => (reports[one] >> other & 1) != 0;
    internal bool Blocks(int one, int other) => (blocks[one] >> other & 1) != 0;

    /// <summary>The layer's number; an unknown name is reported and gives the first layer.</summary>
    internal int Number(string name)
    {
        if (names.TryGetValue(name, out var number)) return number;
        Log.Missing($"there is no layer \"{name}\"");
        return 0;
    }
}
