/// <summary>Heroes as the title shows them.</summary>
public partial class KQMaintitleHeroSelect
{
    const float TurnTime = .2f;                                     // seconds

    static readonly KQBackendHeroSlot.Name[] hands =
        [KQBackendHeroSlot.Name.weaponMajor, KQBackendHeroSlot.Name.weaponMinor, KQBackendHeroSlot.Name.subWeaponMajor, KQBackendHeroSlot.Name.subWeaponMinor];

    /// <summary>One of the weapons that the hero can hold, another each time; without any the hero's own.</summary>
    public static IKQMInventory? getWeaponHeld(KQBackendDataOtherHero card)
    {
        var hero = card.GetModelData();
        var weapons = hands.Select(slot => card.Equipments.Item(slot)?.GetModelData()).OfType<IKQMInventory>()
            .Where(item => isWeapno(item) && hero?.CanHold(item) != false).ToArray();
        return weapons.Length == 0 ? hero?.defaultWeapon : weapons[Chance.Looks.Range(0, weapons.Length)];
    }

    public static bool isWeapno(IKQMInventory? item) =>
        item is { pose: not (Pose.none or Pose.throwing or Pose.summon or Pose.eat or Pose.costumeCherry or Pose.costumePepper) };

    /// <summary>The heroes stand in a ring with their backs to each other: so far it turns to show this one.</summary>
    public static float HeroEulerAngle(KQMHero.Name name) => name switch
    {
        KQMHero.Name.Vizoro => -90,
        KQMHero.Name.Vodi => -180,
        KQMHero.Name.Videro => -270,
        _ => 0,
    };

    public static IEnumerator FxUpdate(Transform bigPortrait, Func<KQMHero.Name> getHero) => FxUpdate(bigPortrait, getHero, Clock.Delta);

    /// <summary>Turns the ring towards the hero for as long as its owner lets it run.</summary>
    public static IEnumerator FxUpdate(Transform bigPortrait, Func<KQMHero.Name> getHero, float deltaTime)
    {
        var velocity = 0f;
        while (true)
        {
            bigPortrait.LocalEuler = new(0, Geometry.SmoothDampAngle(bigPortrait.LocalEuler.Y, HeroEulerAngle(getHero()), ref velocity, TurnTime,
                deltaTime), 0);
            yield return new WaitSeconds(0);
        }
    }
}
