/// <summary>Heroes as the title shows them.</summary>
public static partial class KQMaintitleHeroSelect
{
    static readonly KQBackendHeroSlot.Name[] hands =
        [KQBackendHeroSlot.Name.weaponMajor, KQBackendHeroSlot.Name.weaponMinor, KQBackendHeroSlot.Name.subWeaponMajor, KQBackendHeroSlot.Name.subWeaponMinor];

    /// <summary>One of the hero's weapons, another each time; without any the hero's own.</summary>
    public static IKQMInventory? getWeaponHeld(KQBackendDataOtherHero card)
    {
        var weapons = hands.Select(slot => card.Equipments.Item(slot)?.GetModelData()).OfType<IKQMInventory>().Where(item => KQShellHero.isWeapon(item.slot)).ToArray();
        return weapons.Length == 0 ? card.GetModelData()?.defaultWeapon : weapons[Chance.Looks.Range(0, weapons.Length)];
    }
}
