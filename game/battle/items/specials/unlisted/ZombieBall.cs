/*
 * Inherits all its behaviour from the base grenade; only the constructor is its own.
 */
namespace ItemSpecials.Unlisted;

/// <summary>Catches a zombie.</summary>
class ZombieBall : KQMSlotItemGrenadeZombieBall
{
    public ZombieBall(KQShellHero hero, IKQMInventory item) : base(hero) { }
}
