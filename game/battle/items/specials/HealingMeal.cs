using KQSheet;

namespace ItemSpecials;

/// <summary>Heals `recover` percent a second.</summary>
class HealingMeal(KQShellHero hero, IKQMInventory item) : KQMSlotItemFoodCustom(hero, item)
{
    public override void update(float deltaTime)
    {
        base.update(deltaTime);
        hero.Hp.rate += Strength * deltaTime * Cells.NumberOr(Row._recover) / 100;
    }
}

/// <summary>No blow interrupts it.</summary>
class CalmMeal : HealingMeal
{
    public CalmMeal(KQShellHero hero, IKQMInventory item) : base(hero, item) => ControlFree = true;
}

/// <summary>Nor do the eater's own feet.</summary>
class StubbornMeal : CalmMeal
{
    public StubbornMeal(KQShellHero hero, IKQMInventory item) : base(hero, item) => Cancellable = false;
}

/// <summary>The measure of all meals: who eats up is well again.</summary>
class WholeMeal(KQShellHero hero, IKQMInventory item) : KQMSlotItemFoodHpUpdate(hero, item, hero.Hp);
