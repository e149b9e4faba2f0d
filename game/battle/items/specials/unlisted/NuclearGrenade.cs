namespace ItemSpecials.Unlisted;

/// <summary>Its blast asks nobody for his side.</summary>
class NuclearGrenade : KQMSlotItemGrenade
{
    public NuclearGrenade(KQShellHero hero, IKQMInventory item) : base(item, hero) => TeamKilling = true;
}
