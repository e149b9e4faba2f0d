/*
 * Gives each test an ally at x -2.5 that the bosses can strike without end. Every hurt raises hits
 * and refills his health, so tests set hits to 0 and then wait with Until for the next blow. Come
 * brings a boss into the enemy team, and Put moves the victim.
 */
namespace Tests.Battle;

/// <summary>Bosses against somebody who only stands there and cannot die.</summary>
public abstract class BossFight : BattleTest
{
    /// <summary>
    /// Ticks in a second, so frame counts in the tests read as time.
    /// </summary>
    protected const int Second = 60;

    protected readonly Dummy victim;
    protected int hits;

    protected BossFight()
    {
        victim = Spawn(Battle.teamAlly, x: -2.5f);
        victim.AddBuff(KQMBuff.Ids.controlFree);
        victim.Hurted += (_, _) =>
        {
            hits++;
            victim.Hp.rate = 1;
        };
    }

    /// <summary>
    /// The moving target is set along with the position, or he would walk off to his former goal.
    /// </summary>
    protected void Put(Vector3 place) => victim.Position = victim.MovingTarget = place;

    /// <summary>
    /// A minion of another type than T becomes null here and shows only at its first use.
    /// </summary>
    protected T Come<T>(Minion kind, float x = 0) where T : class => (Battle.CreateMinion(kind, Battle.teamEnemy, new(x, KQShell.Hip, 0)) as T)!;

    /// <summary>Ticks until it is so; fails after that many seconds.</summary>
    protected static int Until(Func<bool> so, float seconds, string what)
    {
        // Ticks before it asks, so the answer is at least 1 even when the condition held already.
        // Three seconds allow 180 ticks.
        for (var tick = 1; tick <= seconds * Second; tick++)
        {
            Ticks(1);
            if (so()) return tick;
        }
        Assert.Fail($"{what} has not happened in {seconds} s");
        return 0;
    }
}
