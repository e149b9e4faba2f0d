/*
 * Puts heroes into a battle for the tests derived from it and waits for them. Hero returns a hero
 * only once it is idle, while Until and Run tick the battle up to a limit and then assert what
 * they waited for.
 */
using Place = KQBackendHeroSlot.Name;

namespace Tests.Battle;

/// <summary>A battle with heroes in it.</summary>
public abstract class HeroBattle : BattleTest
{
    protected KQShellHero Hero(KQMHero.Name name = KQMHero.Name.Rizade, params (Place Place, ItemId Item)[] worn) => Hero(name, [], worn);

    protected KQShellHero Hero(KQMHero.Name name, KQMAbility.Ids[] talents, params (Place Place, ItemId Item)[] worn)
    {
        Battle.InControlMode = true;
        var card = new KQBackendDataOtherHero
        {
            Name = name, Abilities = [.. talents],
            Equipments = new(worn.ToDictionary(w => w.Place, w => (KQBackendDataItem?)new KQBackendDataItem(w.Item))),
        };
        var hero = Battle.CreateHeroWithoutNetwork(card)!;
        Battle.MyHero ??= hero;
        Until(hero, hero.StateIdle);
        return hero;
    }

    protected static void Until(KQShellHero hero, IKQShellState? state, int ticks = 120)
    {
        for (var i = 0; i < ticks && hero.state != state; i++) Ticks(1);
        Assert.Same(state, hero.state);
    }

    /// <summary>
    /// Moves the target along too, so that no old one draws him away.
    /// </summary>
    protected static void Put(KQShellHero hero, Vector3 place) => hero.Position = hero.MovingTarget = place;

    protected static void Run(Func<bool> until, int ticks = 900)
    {
        // Asks before each tick and once more for the assertion, so what until does happens again
        // after it first succeeds.
        for (var i = 0; i < ticks && !until(); i++) Ticks(1);
        Assert.True(until());
    }
}
