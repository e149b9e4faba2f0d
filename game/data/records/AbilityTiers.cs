/// <summary>A hero's chosen talent for each of six tiers.</summary>
public class AbilityTiers : KQCollection<KQBackendDataAbility?>
{
    /// <summary>
    /// Together they span 6 × 5 = 30 levels.
    /// </summary>
    public const int Tiers = 6, LevelsPerTier = 5;

    /// <summary>
    /// Even reading a tier may add entries, because Get fills the list first. Don't read one while
    /// looping over the collection.
    /// </summary>
    public KQMAbility.Ids tier0 { get => Get(0); set => Set(0, value); }
    public KQMAbility.Ids tier1 { get => Get(1); set => Set(1, value); }
    public KQMAbility.Ids tier2 { get => Get(2); set => Set(2, value); }
    public KQMAbility.Ids tier3 { get => Get(3); set => Set(3, value); }
    public KQMAbility.Ids tier4 { get => Get(4); set => Set(4, value); }
    public KQMAbility.Ids tier5 { get => Get(5); set => Set(5, value); }

    /// <summary>
    /// Skips nulls and fills nothing, so a position here need not be the tier: a list of null and A
    /// gives A at 0.
    /// </summary>
    public IReadOnlyList<KQMAbility.Ids> Ids => [.. this.OfType<KQBackendDataAbility>().Select(ability => ability.Id)];

    /// <summary>
    /// Keeps the entries that exist, also those past the sixth, so calling it again changes
    /// nothing.
    /// </summary>
    public void CleanAndFill()
    {
        for (var i = 0; i < Tiers; i++)
        {
            if (Count <= i) Add(new KQBackendDataAbility());
            // Add only helps a list that is too short; this replaces a null that was already in
            // it.
            this[i] ??= new KQBackendDataAbility();
        }
    }

    KQMAbility.Ids Get(int tier)
    {
        CleanAndFill();
        return this[tier]!.Id;
    }

    void Set(int tier, KQMAbility.Ids id)
    {
        CleanAndFill();
        this[tier]!.Id = id;
    }
}
