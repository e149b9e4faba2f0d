namespace ItemSpecials;

/// <summary>Off, and through whoever stands there.</summary>
class Dash(KQShellHero hero, IKQMInventory item) : KQMSlotItem(hero, item)
{
    public override bool Useful => hero.CanDash;
    protected override void Use() => hero.dash(hero.MovingTarget - hero.Position);
}
