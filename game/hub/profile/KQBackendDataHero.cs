using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

/// <summary>A hero that the player owns: his talents, his progress and what he wears.</summary>
public class KQBackendDataHero
{
    const uint CapacityAtStart = 10, CapacityOfTalent = 10, CapacityOfBestTalent = 20;

    public AbilityTiers AbilitieTiers = [];
    public byte CompaignProgress;
    [JsonIgnore] public KQBackednDataHistories Histories = [];
    [JsonConverter(typeof(StringEnumConverter))] public KQMHero.Name Name;
    public uint Level;
    public KQBackendDataHeroSlots Slots = [];

    public IKQMHero? GetModelData() => Hub.Model.heros.find(Name);

    /// <summary>What he can carry before he becomes slow.</summary>
    public uint GetWeightCapacity() =>
        Level + Me.Level + CapacityAtStart
        + (uint)AbilitieTiers.OfType<KQBackendDataAbility>().Sum(talent => talent.Id switch
        {
            KQMAbility.Ids.Cherry0Capcity or KQMAbility.Ids.Pepper0Capcity or KQMAbility.Ids.Vodi5Capcity => CapacityOfTalent,
            KQMAbility.Ids.Videro5Capcity => CapacityOfBestTalent,
            _ => 0,
        });

    public Sprite? GetCostumeIcon()
    {
        var costume = Slots.Contains(KQBackendHeroSlot.Name.cloth) ? Slots[KQBackendHeroSlot.Name.cloth].GetItem()?.GetModelData() : null;
        return costume != null ? costume.sprite : GetModelData()?.icon;
    }
}

/// <summary>The player's heroes. Asking for one that he never had gives a fresh record.</summary>
public class KQBackendDataHeros : KQKeyedCollection<KQMHero.Name, KQBackendDataHero>
{
    protected override KQMHero.Name GetKeyForItem(KQBackendDataHero item) => item.Name;
    protected override KQBackendDataHero DefaultItemByKey(KQMHero.Name key) => new() { Name = key };
}

/// <summary>A place for equipment. It names the item by its id, so that items come and go without it.</summary>
public class KQBackendDataHeroSlot
{
    [JsonConverter(typeof(StringEnumConverter))] public KQBackendHeroSlot.Name Name;
    public string? ItemObjectId;

    public KQBackendDataItem? GetItem() => Me.Inventory.FindByObjectId(ItemObjectId);
}

public class KQBackendDataHeroSlots : KQKeyedCollection<KQBackendHeroSlot.Name, KQBackendDataHeroSlot>
{
    protected override KQBackendHeroSlot.Name GetKeyForItem(KQBackendDataHeroSlot item) => item.Name;
    protected override KQBackendDataHeroSlot DefaultItemByKey(KQBackendHeroSlot.Name key) => new() { Name = key };

    /// <summary>An item leaves the place that it was in. None empties the place.</summary>
    public void Wear(KQBackendDataHeroSlot place, KQBackendDataItem? item)
    {
        foreach (var other in this)
            if (item != null && other.ItemObjectId == item.ObjectId) other.ItemObjectId = null;
        place.ItemObjectId = item?.ObjectId;
    }

    [JsonIgnore] public int TotalWeight => Math.Max(0, this.Sum(slot => slot.GetItem()?.GetWeight() ?? 0));

    /// <summary>What the hero carries besides an item that he wears in this place, wherever it was before.</summary>
    public long WeightBeside(KQBackendDataItem? item, KQBackendDataHeroSlot? place) =>
        this.Where(other => other != place && other.ItemObjectId != item?.ObjectId).Sum(other => (long)(other.GetItem()?.GetWeight() ?? 0));
}

/// <summary>How a stage went.</summary>
public struct KQBackendStageHistory
{
    public byte rank;
    [JsonConverter(typeof(StringEnumConverter))] public KQModel.Stage Stage;
    public float ClearTimeInSeconds;
    public byte Difficulty;

    public readonly IKQMStage? GetStageData() => Hub.Model.stages.find(Stage);
}

public class KQBackednDataHistories : KQKeyedCollection<KQModel.Stage, KQBackendStageHistory>
{
    protected override KQModel.Stage GetKeyForItem(KQBackendStageHistory item) => item.Stage;
    protected override KQBackendStageHistory DefaultItemByKey(KQModel.Stage key) => new() { Stage = key };
}
