namespace Theatre.Streets;

/// <summary>Size in metres of something that can stand in a street: the picture is as wide and high, a body as wide and deep.</summary>
public readonly record struct ThingSize(float Width, float Height, float Depth)
{
    [Kept("read once")] static readonly Lazy<Dictionary<string, ThingSize>> all = new(() =>
        SourceText.Rows(Path.Combine(Figures.Cast.Main.Folder, "sizes", "things.txt"),
            row => (Name: row[0], Size: new ThingSize(Metres(row[1]), Metres(row[2]), Metres(row[3])))).ToDictionary(it => it.Name, it => it.Size));

    public static IReadOnlyDictionary<string, ThingSize> All => all.Value;

    internal static float Metres(string text) => SourceText.Number(text) is > 0 and var size ? size : throw new FormatException($"nothing is {text} m wide, high or deep");
}
