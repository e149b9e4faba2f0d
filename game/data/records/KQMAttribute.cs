/// <summary>An amount of one stat.</summary>
public partial struct KQMAttribute : IKQMAttribute
{
    public const string IconFormatPrefix = "ModificationItem/{0}";

    public int Weight { get; set; }
    public string? IconName;
    public string? id { get; set; }
    public List<string>? tags { get; set; }
    public ItemCategory slot { get; set; }
    public float value { get; set; }
    public float noise { get; set; }
    public Group group { get; set; }

    readonly string IKQMObject.id => id ?? "";
    public readonly string Name => id ?? "";
    public readonly string name(Brivor.Language language) => Name;
    public readonly string description(Brivor.Language language) => $"{slot} {value} {noise} {group}";
    public readonly Sprite? LoadIcon() => ModelAssets.Load<Sprite>(string.Format(IconFormatPrefix, IconName));
}
