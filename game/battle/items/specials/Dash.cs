namespace ItemSpecials;

/// <summary>Off, and through whoever stands there.</summary>
class Dash(KQShellHero hero, IKQMInventory item) : KQMSlotItem(hero, item)
{
    protected override void Use() => hero.dash(hero.MovingTarget - hero.Position);
}
