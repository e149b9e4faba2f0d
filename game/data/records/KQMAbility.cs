using Halvemont.MobileGameBrivor.Model;

/// <summary>A talent described by code.</summary>
public partial struct KQMAbility : IKQMAbility
{
    public Ids id { get; set; }
    public byte levelUnlock { get; set; }
    public Sprite? icon { get; set; }
    public string? BackgroundStroy { get; set; }
    public List<string>? tags { get; set; }
    public Func<Brivor.Language, string>? NameIn, DescriptionIn;
    public List<IKQMAttribute>? attributes { get; set; }

    public readonly byte MaxLevel => 10;
    public readonly ReadonlyMaterials Materials => new(new Dictionary<Material, int> { [Material.Milk] = 10, [Material.Cash] = 10 });
    readonly string IKQMObject.id => id.ToString();
    readonly string IKQMAbility.BackgroundStroy => BackgroundStroy ?? "";
    public readonly string Name => name(Brivor.Instance.language);
    public readonly string name(Brivor.Language language) => NameIn?.Invoke(language) ?? "";
    public readonly string description(Brivor.Language language) => DescriptionIn?.Invoke(language) ?? "";
    public readonly float Numbers(int index) => 0;
    public readonly float value(KQMAttribute.Group group) => 0;
}
