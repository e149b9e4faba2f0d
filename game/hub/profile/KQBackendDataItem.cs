using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

/// <summary>One owned item of the catalogue with its rolled attributes.</summary>
public partial class KQBackendDataItem
{
    /// <summary>The chance of a socket to get an attribute, at a luck rate of 1.</summary>
    const float ChancePerSocket = .2f;
    const int WeightOfFavoured = 31;

    /// <summary>Two of one group are equal, whatever they are worth: an item carries each group once.</summary>
    public readonly record struct Attribute([property: JsonConverter(typeof(StringEnumConverter))] KQMAttribute.Group Group, float Value)
    {
        public bool Equals(Attribute other) => Group == other.Group;
        public override int GetHashCode() => (int)Group;
    }

    [WorldState] static readonly List<IKQMAttribute> candidates = [];

    public string? ObjectId;
    public string? IdData;
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)] public KQCollection<Attribute> Attributes = [];
    public uint Level;

    public KQBackendDataItem() { }

    public KQBackendDataItem(string id)
    {
        ObjectId = Guid.NewGuid().ToString();
        IdData = id;
        if (GetModelData() is { } model) Attributes.AddRange(model.attributesFix);
    }

    public KQBackendDataItem(KQModel.ItemId id) : this(id.ToString()) { }

    public IKQMInventory? GetModelData() => IdData == null ? null : Hub.Model.inventory.find(IdData);

    /// <summary>Whether it is of one of these kinds. What the tables no longer have is of none.</summary>
    public bool Is(KQModel.ItemCategory kinds) => GetModelData() is { } model && (model.slot & kinds) != 0;

    public float value(KQMAttribute.Group group)
    {
        var sum = 0f;
        if (Attributes == null) return sum;
        foreach (var attribute in Attributes)
            if (attribute.Group == group) sum += attribute.Value;
        return sum;
    }

    public int GetWeight()
    {
        if (GetModelData() is not { } model) return 0;
        float weight = model.Weight;
        foreach (var attribute in Attributes)
        {
            if (attribute.Group == KQMAttribute.Group.reduce_weight) weight -= attribute.Value;
            weight += Hub.Model.attributes.Find(attribute, model.slot)?.Weight ?? 0;
        }
        return (int)MathF.Max(weight, 0);
    }

    /// <summary>Tries each socket once. Favoured groups come 31 times as often as others; without favourites all are equal.</summary>
    public void GenerateRandomAttributes(IReadOnlyCollection<KQMAttribute.Group> weighted)
    {
        if (GetModelData() is not { } model) return;
        var chance = Hub.LuckEffectRate * ChancePerSocket;
        for (var socket = 0; socket < model.MaxModificationSocketCount; socket++)
        {
            if (Chance.Game.Value > chance) continue;
            candidates.Clear();
            foreach (var attribute in Hub.Model.attributes)
            {
                if ((attribute.slot & model.slot) == 0 || attribute.group == KQMAttribute.Group.None || Carries(attribute.group)) continue;
                var weight = weighted.Count == 0 || weighted.Contains(attribute.group) ? WeightOfFavoured : 1;
                for (; weight > 0; weight--) candidates.Add(attribute);
            }
            if (MIVOL.Utility.RandomChooseNonAlloc(candidates) is not { } chosen) continue;
            Attributes.Add(new(chosen.group, chosen.value + MathF.Abs(Chance.Game.InSphere().X) * chosen.noise));
        }
    }

    bool Carries(KQMAttribute.Group group) => Attributes.Contains(new(group, 0));
}
