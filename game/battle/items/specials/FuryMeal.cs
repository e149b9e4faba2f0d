using KQSheet;

namespace ItemSpecials;

/// <summary>Charges `value` percent of the fury a second.</summary>
class FuryMeal(KQShellHero hero, IKQMInventory item) : KQMSlotItemFoodCustom(hero, item)
{
    public override void update(float deltaTime)
    {
        base.update(deltaTime);
        hero.fury.rate += Strength * deltaTime * Cells.NumberOr(Row._value) / 100;
    }
}
