namespace ItemSpecials;

/// <summary>All weapons are full, and so is what the hero carries for them.</summary>
class FillMagazines(KQShellHero hero, IKQMInventory item) : KQMSlotItem(hero, item)
{
    protected override void Use()
    {
        ShowOnHero("FX_Charging_Bufflight");
        foreach (var weapon in hero.dsWeaponSwitch.weapons) weapon.ammo.rate = weapon.clip.rate = 1;
    }
}
