/*
 * Using the item calls victory on the current battle manager; without one nothing happens.
 */
namespace ItemSpecials.Unlisted;

/// <summary>The battle is won.</summary>
class WinAnyway(KQShellHero hero, IKQMInventory item) : KQMSlotItem(hero, item)
{
    protected override void Use() => KQBattle.battleManager?.victory();
}
