/*
 * Sends a single wave of twenty against a player who kills at once, and checks that the section
 * doesn't change before all of them have come.
 */
namespace Tests.Stages;

public sealed class QueueTests
{
    /// <summary>One wave that takes 4 seconds to come.</summary>
    sealed class OneWave : KQStageManager2
    {
        public override TroopDataQueues GetTroopQueues() => new(new TroopClearedQueue(new TroopWrapper(Minion.ZombieDidaDaZez, 20, Pattern.Right)));

        public override System.Collections.IEnumerator sectionInitial()
        {
            // Asked for right at the start, so nothing but the queue itself holds the section
            // back.
            ClearToNextSection();
            yield break;
        }
    }

    [Fact]
    public void A_queue_is_not_cleared_while_its_only_wave_still_comes()
    {
        Scenes.Provide("one wave", () => new Content.Scenes.Stages.StageSet(new("sunset", 5, 120, "-car")).Script<OneWave>());
        var run = new StageRun("one wave") { Hands = false };
        var came = 0;
        run.Until(() =>
        {
            if (!run.Begun) return false;
            // A quick player: nobody lives longer than a moment.
            foreach (var enemy in run.Battle.teamEnemy.Alives.ToArray())
            {
                came++;
                StageRun.Kill(enemy);
            }
            return run.Battle.CurrentSection > 0;
        }, 30);
        // Twenty is the size of the troop above. Were the queue taken as cleared whenever the
        // street is empty, the section would change after the first few.
        Assert.Equal(20, came);
        Assert.Equal(1, run.Battle.CurrentSection);
    }
}
