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

    public KQBackendDataItem? Item(KQBackendHeroSlot.Name slot) => TryGetValue(slot, out var item) ? item : null;
}
