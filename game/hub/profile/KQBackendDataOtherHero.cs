using System.Collections.ObjectModel;
using System.Runtime.Serialization;
using Halvemont.MobileGameBrivor.Model;
using KQSheet;
using Newtonsoft.Json;
using Group = KQMAttribute.Group;

/// <summary>A hero as others see it: equipment by slot and chosen talents.</summary>
public partial class KQBackendDataOtherHero
{
    public int Weight;
    public string? Username;
    public KQMHero.Name Name;
    public uint Level;

    KQBackendDataOtherHeroEquips? _Equipments;

    // Others write these cards: nothing in place of a list is an empty one.
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)] Dictionary<KQBackendHeroSlot.Name, KQBackendDataItem?> equipments = [];
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)] List<KQMAbility.Ids> abilities = [];

    [JsonIgnore]
    public IReadOnlyList<KQMAbility.Ids> Abilities
    {
        get => abilities;
        set => abilities = [.. value];
    }

    [JsonIgnore]
    public KQBackendDataOtherHeroEquips Equipments
    {
        get => _Equipments ??= new(equipments);
        set
        {
            _Equipments = value;
            equipments = new(value);
        }
    }

    public IKQMHero? GetModelData() => Hub.Model.heros.find(Name);

    /// <summary>Whoever writes a card by hand makes nobody's game stand still: nothing on it is stronger than things can be.</summary>
    [OnDeserialized]
    void Bound(StreamingContext _)
    {
        const float Strongest = 1000;
        abilities = [.. abilities.Distinct()];
        foreach (var item in equipments.Values)
        {
            var known = new HashSet<Group>();
            item?.Attributes.RemoveAll(part => !(MathF.Abs(part.Value) <= Strongest) || part.Group != Group.None && !known.Add(part.Group));
        }
    }

    /// <summary>The same hero under another name.</summary>
    public KQBackendDataOtherHero Named(string name)
    {
        var copy = (KQBackendDataOtherHero)MemberwiseClone();
        copy.Username = name;
        return copy;
    }

    public Sprite? GetCostumeIcon()
    {
        var costume = Equipments.Item(KQBackendHeroSlot.Name.cloth)?.GetModelData();
        return costume != null ? costume.sprite : GetModelData()?.icon;
    }
}

/// <summary>What a hero wears, and the suit that it makes.</summary>
public partial class KQBackendDataOtherHeroEquips : ReadOnlyDictionary<KQBackendHeroSlot.Name, KQBackendDataItem?>
{
    public enum Suit { None, Critical, AttackSpeed, Charge, Reload, Health, Regeneration, Armor, Speed }

    const float Slots = 9;
    const int PiecesOfSuit = 3;

    static readonly Suit[] suits = Enum.GetValues<Suit>();

    public KQBackendDataOtherHeroEquips() : this([]) { }

    public KQBackendDataOtherHeroEquips(Dictionary<KQBackendHeroSlot.Name, KQBackendDataItem?> items) : base(items) => SuitData = FindSuit();

    /// <summary>The stats of the suit that is worn as a whole.</summary>
    public SuitData? SuitData { get; set; }

    /// <summary>Rarity over all slots but the costume's; empty ones count as 0.</summary>
    public float AvergeRare() => this.Where(worn => worn.Key != KQBackendHeroSlot.Name.cloth).Sum(worn => worn.Value?.GetModelData()?.rare ?? 0) / Slots;

    public KQBackendDataItem? Item(KQBackendHeroSlot.Name slot) => TryGetValue(slot, out var item) ? item : null;

    public bool ContainSuit(Suit suit) => ContainSuit(SuitName(suit));

    /// <summary>Items say in their own description, whatever the player reads, which suit they belong to.</summary>
    public bool ContainSuit(string? name)
    {
        if (string.IsNullOrEmpty(name) || Count < PiecesOfSuit) return false;
        return Values.Count(item => item?.GetModelData()?.description(Brivor.Language.TraditionalChinese).Contains(name, StringComparison.Ordinal) ?? false) >= PiecesOfSuit;
    }

    public static string? SuitName(Suit suit) => suit switch
    {
        Suit.Critical => "爆擊套裝",
        Suit.AttackSpeed => "攻速套裝",
        Suit.Charge => "充能套裝",
        Suit.Reload => "填彈套裝",
        Suit.Health => "血量套裝",
        Suit.Regeneration => "回血套裝",
        Suit.Armor => "護甲套裝",
        Suit.Speed => "速度套裝",
        _ => null,
    };

    SuitData? FindSuit()
    {
        // No suit can be whole, so nobody needs to read descriptions; the hub itself begins with such a card.
        if (Count < PiecesOfSuit) return null;
        var suit = suits.LastOrDefault(ContainSuit);
        if (suit == Suit.None) return null;
        var row = Sheet.Suit.Instance.Rows.FirstOrDefault(row => row._name == SuitName(suit));
        if (row == null) return new SuitData { Id = suit };
        (string Cell, Group Group)[] cells =
        [
            (row._criticaldamage, Group.increase_critical_strike_damage_percent),
            (row._attackspeed, Group.increase_attack_speed_percent),
            (row._critical, Group.increase_critical_strike_chance_percent),
            (row._cooldown, Group.increase_charge_percent),
            (row._reload, Group.increase_reload_speed_percent),
            (row._movespeed, Group.increase_speed_percent),
            (row._meleedown, Group.increase_resistance_melee),
            (row._leech, Group.Increase_melee_leech),
        ];
        return new SuitData
        {
            Id = suit,
            Attributes = [.. cells
                .Where(cell => Cells.IsNumber(cell.Cell, out _))
                .Select(cell => new KQBackendDataItem.Attribute(cell.Group, Cells.NumberOr(cell.Cell)))],
        };
    }
}
