/*
 * Pushes people away from the hero once consume calls Use, then adds smoke and a bang.
 */
namespace ItemSpecials;

/// <summary>Throws back everybody who stands around.</summary>
class ThrowBack(KQShellHero hero, IKQMInventory item) : KQMSlotItem(hero, item)
{
    const float Radius = 5;                                         // metres

    protected override void Use()
    {
        // A Strength of 1.5 reaches 7.5 metres.
        hero.ThrowBack(Strength * Radius);
        KQPool.spawnFx("fxHerooAppearGroundedSmoke", hero.PositionFeet);
        KQAudio.Play3D(hero.Position, "explodeSmall", 1);
    }
}
