using KQSheet;

namespace ItemSpecials;

/// <summary>Heals at once: `recover` percent.</summary>
class Heal(KQShellHero hero, IKQMInventory item) : KQMSlotItem(hero, item)
{
    protected virtual float Percent => Cells.NumberOr(Row._recover);

    protected override void Use()
    {
        ShowOnHero("FX_PlusHealth_BuffLight");
        hero.Hp.rate += Strength * Percent / 100;
    }
}

/// <summary>And loads all weapons.</summary>
class HealAndLoad(KQShellHero hero, IKQMInventory item) : Heal(hero, item)
{
    protected override void Use()
    {
        base.Use();
        hero.ammoRefill(1);
    }
}

/// <summary>The measure of all drinks, whose table has no such column.</summary>
class HealQuarter(KQShellHero hero, IKQMInventory item) : Heal(hero, item)
{
    protected override float Percent => 25;
}
