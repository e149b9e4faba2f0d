/// <summary>Stages under one name: a campaign, or a contract of the title.</summary>
public class KQMStageGroup : KQMObject, IKQMStageGroup
{
    readonly IReadOnlyDictionary<Brivor.Language, string> names, descriptions;

    /// <summary>
    /// Hides the base id, which keeps the text given to the constructor. This one starts empty and
    /// has to be set on its own; the interface reads this one.
    /// </summary>
    public new string id { get; set; } = "";
    public List<string>? tags { get; set; }
    public List<IKQMStage> stages { get; set; } = [];

    public KQMStageGroup(IReadOnlyDictionary<Brivor.Language, string> names, IReadOnlyDictionary<Brivor.Language, string> descriptions) : base("")
    {
        this.names = names;
        this.descriptions = descriptions;
    }

    public KQMStageGroup(string name, string description) : base(name)
    {
        // The language is read once, at construction. If the player switches later, In finds no
        // entry for the new language and falls back to this only text.
        var language = Hub.language;
        names = new Dictionary<Brivor.Language, string> { [language] = name };
        descriptions = new Dictionary<Brivor.Language, string> { [language] = description };
    }

    public KQMStageGroup(KQBackendDataContract contract) : this(contract.name, contract.description)
    {
        // Keeps the contract's order and skips unknown stages with a warning, so the group can
        // hold fewer stages than the contract names.
        foreach (var stage in contract.stages)
            if (Hub.Model.stages.find(stage) is { } known) stages.Add(known);
            else Log.Warning($"the contract {contract.name} names the unknown stage {stage}");
    }

    string IKQMObject.id => id;
    IReadOnlyList<IKQMStage> IKQMStageGroup.stages => stages;
    public override string name(Brivor.Language language) => In(names, language);
    public override string description(Brivor.Language language) => In(descriptions, language);

    /// <summary>
    /// A missing language shows the first text of the dictionary. It must hold at least one, or
    /// First throws.
    /// </summary>
    static string In(IReadOnlyDictionary<Brivor.Language, string> texts, Brivor.Language language) =>
        texts.TryGetValue(language, out var text) ? text : texts.Values.First();
}
