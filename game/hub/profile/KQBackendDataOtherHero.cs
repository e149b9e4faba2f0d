/// <summary>A hero as others see it: equipment by slot and chosen talents.</summary>
public partial class KQBackendDataOtherHero
{
    public KQMHero.Name Name;
    public uint Level;
    public string? Username;
    public KQBackendDataOtherHeroEquips Equipments = new([]);
    public IReadOnlyList<KQMAbility.Ids> Abilities = [];

    public IKQMHero? GetModelData() => Brivor.Instance.Model.heros.find(Name);
    public Sprite? GetCostumeIcon() => Equipments.Item(KQBackendHeroSlot.Name.cloth)?.GetModelData()?.sprite ?? GetModelData()?.icon;
}

public partial class KQBackendDataOtherHeroEquips(Dictionary<KQBackendHeroSlot.Name, KQBackendDataItem?> items)
    : System.Collections.ObjectModel.ReadOnlyDictionary<KQBackendHeroSlot.Name, KQBackendDataItem?>(items)
{
    public enum Suit { None, Critical, AttackSpeed, Charge, Reload, Health, Regeneration, Armor, Speed }

    const float Slots = 9;

    /// <summary>The stats of the suit that is worn as a whole.</summary>
    public Halvemont.MobileGameBrivor.Model.SuitData? SuitData { get; set; }

    /// <summary>Rarity over all slots but the costume's; empty ones count as 0.</summary>
    public float AvergeRare() => this.Where(worn => worn.Key != KQBackendHeroSlot.Name.cloth).Sum(worn => worn.Value?.GetModelData()?.rare ?? 0) / Slots;

    public KQBackendDataItem? Item(KQBackendHeroSlot.Name slot) => TryGetValue(slot, out var item) ? item : null;
}
