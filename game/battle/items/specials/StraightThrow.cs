namespace ItemSpecials;

/// <summary>Flies ahead, whoever stands where: charges are laid.</summary>
class StraightThrow : KQMSlotItemGrenade
{
    public StraightThrow(KQShellHero hero, IKQMInventory item) : base(item, hero) => SmartTargeting = false;
}
