/*
 * Plays whole stages through StageRun and checks when enemies come, from which side and what they
 * leave. Two small scripts override the troop queues and sections of KQStageManager2; a test
 * registers a script as a scene with Scenes.Provide, starts a StageRun by that name and lets time
 * pass with Until, For or Wins. Listeners on the battle can only be attached once it has begun and
 * the hero is there, so the wave tests wait for both first. Other tests run scenes of the game
 * itself, and one builds troop queues without playing a battle.
 */
using Content.Scenes.Stages;
using static KQStageManager2;

namespace Tests.Stages;

/// <summary>Three waves in one queue: from the left, from the right, from both sides.</summary>
public sealed class ThreeWaves : KQStageManager2
{
    /// <summary>
    /// One queue holds all three waves, 3 + 3 + 12 = 18 enemies, so the whole fight belongs to one
    /// section.
    /// </summary>
    public override TroopDataQueues GetTroopQueues() => new(new TroopClearedQueue(
        new(Minion.ZombieDidaDaZez, 3, Pattern.Left), new(Minion.ZombieDidaDaZez, 3, Pattern.Right), new(Minion.ZombieDidaDaZez, 12, Pattern.Both)));
    public override System.Collections.IEnumerator sectionInitial() => Fight(ClearToNextSection, after: 3);
}

/// <summary>Two fights with a walk between them.</summary>
public sealed class TwoFights : KQStageManager2
{
    /// <summary>
    /// Each queue belongs to one section: 2 enemies for the first fight, then waves of 3 and 4 for
    /// the second.
    /// </summary>
    public override TroopDataQueues GetTroopQueues() => new(new(new TroopWrapper(Minion.ZombieDidaDaZez, 2, Pattern.Right)), new(new(Minion.ZombieDidaDaZez, 3, Pattern.Right), new(Minion.ZombieDidaDaZez, 4, Pattern.Right)));
    public override System.Collections.IEnumerator sectionInitial() => Fight(ClearToTriggerToNextSection, after: 3);
    public override System.Collections.IEnumerator section01() => Fight(ClearToVictory, after: 1);
}

public sealed class WaveTests
{
    [Fact]
    public void The_first_wave_of_the_next_fight_meets_the_hero_on_his_way()
    {
        Scenes.Provide("TwoFights", () => new StageSet(new("sunset", 5, 120, "-car")).Script<TwoFights>());
        var run = new StageRun("TwoFights");
        var sections = new List<int>();
        Assert.True(run.Until(() => run.Begun && run.Battle.MyHero != null, 5), run.Story);
        // Notes the section that is current when an enemy is made, which need not be the section
        // whose queue he comes from.
        run.Battle.BeforeCreateMinion += (_, _, _) => sections.Add(run.Battle.CurrentSection);
        Assert.True(run.Wins(120), run.Story);
        // The first fight has only 2 enemies, yet five are made in section 0: the wave of 3 that
        // opens the second queue is called while the hero is still walking there. Only the last 4
        // are made in section 1.
        Assert.Equal([0, 0, 0, 0, 0, 1, 1, 1, 1], sections);
    }

    [Fact]
    public void The_next_wave_comes_from_its_side_when_the_present_one_is_worn_down()
    {
        Scenes.Provide("ThreeWaves", () => new StageSet(new("sunset", 5, 120, "-car")).Script<ThreeWaves>());
        // Without Hands nobody fights for the hero, so the enemies keep their health until the
        // test changes it.
        var run = new StageRun("ThreeWaves") { Hands = false };
        var sides = new List<int>();
        Assert.True(run.Until(() => run.Begun && run.Battle.MyHero != null, 5), run.Story);
        // The sign tells the side as seen from the hero: -1 is left of him, 1 is right.
        run.Battle.BeforeCreateMinion += (_, _, place) => sides.Add(MathF.Sign(place.X - run.Battle.MyHero!.Position.X));
        run.For(10);
        // Time alone brings no second wave: with the first three unhurt, only they have come.
        Assert.Equal([-1, -1, -1], sides);
        foreach (var enemy in run.Battle.teamEnemy.Alives) enemy.Hp.rate = .39f;
        run.For(4);
        Assert.Equal([1, 1, 1], sides.Skip(3));
        // Now all six are set to .3, the second wave too, which was still unhurt; that calls the
        // third wave.
        foreach (var enemy in run.Battle.teamEnemy.Alives) enemy.Hp.rate = .3f;
        run.For(6);
        Assert.Equal(2, sides.Skip(6).Distinct().Count());
        // 3 + 3 + 12 = 18 are still alive, so the waves were called by lost health and not by
        // deaths.
        Assert.Equal(18, run.Battle.teamEnemy.Alives.Count);
    }

    /// <summary>Neither the next wave nor the rest of one that is just coming.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(1)]
    public void Nobody_comes_after_the_blow_that_decides(int there)
    {
        Scenes.Provide("ThreeWaves", () => new StageSet(new("sunset", 5, 120, "-car")).Script<ThreeWaves>());
        var run = new StageRun("ThreeWaves") { Hands = false };
        // With 3 the whole first wave stands there; with 1 the blow falls while two of that wave
        // are still to come.
        Assert.True(run.Until(() => run.Begun && run.Battle.teamEnemy.Alives.Count == there, 10), run.Story);
        var enemies = run.Battle.teamEnemy.Alives.ToArray();
        run.Battle.LastBlow(enemies);
        foreach (var enemy in enemies) StageRun.Kill(enemy);
        // Until returns false only when the whole time has passed without a living enemy, so a
        // late arrival at any moment fails the test.
        Assert.False(run.Until(() => run.Battle.teamEnemy.Alives.Count > 0, 8), run.Story);
    }

    [Fact]
    public void Waves_by_rule_get_stronger_towards_the_end()
    {
        // Sums over the same 30 seeds are compared, which evens out the luck of a single draw and
        // makes a division by 30 needless.
        var (first, last) = (0f, 0f);
        for (var seed = 1; seed <= 30; seed++)
        {
            World.Start(seed);
            var queues = new AutoTroop { TroopTheme = KQModel.Theme.NightCity }.GetTroopQeues();
            // The mean health of a wave, not the total of the queue, so a queue with more waves
            // doesn't count as stronger. Waves of 3 men with 100 and of 2 men with 50 give (300 +
            // 100) / 2 = 200.
            float Health(TroopClearedQueue queue) => queue.Average(wave => wave.Pairs.Sum(pair => pair.Count * (float)Brivor.Instance.Model.shells.find(pair.Minion)!.hp));
            first += Health(queues[0]);
            last += Health(queues[^1]);
        }
        Assert.True(last > 2 * first, $"{first} {last}");
    }

    [Fact]
    public void The_dead_leave_loot_and_supplies()
    {
        var run = new StageRun("redRoutineKillingGogogo 1");
        var dropped = new HashSet<object>();
        // The condition also collects: it looks at the ground at each check, because what lay
        // there may be gone by the time of the victory. The set keeps a drop that lies there for
        // long only once.
        Assert.True(run.Until(() => { if (run.Begun) foreach (var drop in run.Battle.itemsDroppedOnGround) dropped.Add(drop); return run.Won; }, 600), run.Story);
        Assert.Contains(dropped, drop => drop is KQItemDropInventory);
        Assert.Contains(dropped, drop => drop is not KQItemDropInventory);
    }

    [Theory]
    [InlineData("red_story25", 12)]
    [InlineData("red_story29", 12)]
    [InlineData("redRoutineGachimuchiCop", .5f)]                    // an invisible place, where the strong policemen join him
    [InlineData("mapSunset2_story09", 18)]                          // its last way out leads back to a sleeping policeman
    public void Who_runs_ahead_is_not_sent_far_back_to_a_way_out(string scene, float most)
    {
        var run = new StageRun(scene) { Runs = true };
        var back = 0f;
        run.Until(() =>
        {
            // Distance counts only while the player has control and a way out exists that isn't
            // destroyed. A hero at 40 with the way out at 28 has to go back 12; a way out ahead of
            // him gives a negative number, which Max drops.
            if (run.Begun && run.Battle is { InControlMode: true, MyHero: { } hero } && run.Script.TheTrigger is { Destroyed: false } way)
                back = MathF.Max(back, hero.Position.X - way.Transform.Position.X);
            // Never done, so the run uses its full time and the way back is measured in all
            // sections; the victory is checked afterwards.
            return false;
        }, 600);
        Assert.True(run.Won, run.Story);
        Assert.InRange(back, 0, most);
    }
}
