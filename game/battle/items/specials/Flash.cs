namespace ItemSpecials;

/// <summary>The hero lights up. What helps him are the buffs of the row.</summary>
class Flash(KQShellHero hero, IKQMInventory item) : KQMSlotItem(hero, item)
{
    protected override void Use() => ShowOnHero("FX_Charging_Bufflight");
}
