namespace Tests.Stages;

public sealed class MissionTests
{
    public static TheoryData<string> Scenes => [.. Sheet.Stage.Instance.Rows.Select(row => row._scene)];

    /// <summary>Whatever its script does, the mission begins, gives the player control, and brings enemies.</summary>
    [Theory]
    [MemberData(nameof(Scenes))]
    public void Every_mission_can_be_played(string scene)
    {
        var run = new StageRun(scene);
        Assert.True(run.Until(() => run.Begun && run.Battle.InControlMode && run.Battle.teamEnemy.Alives.Count > 0, seconds: 120), run.Story);
        Assert.Equal(scene, Brivor.Instance.StageData.scene);
        Assert.NotNull(run.Battle.MyHero);
    }

    /// <summary>Nobody walks through a city of zombies to meet them one by one.</summary>
    [Fact]
    public void No_mission_sends_in_a_queue_of_loners()
    {
        var dull = new List<string>();
        foreach (var scene in (string[])[.. Sheet.Stage.Instance.Rows.Select(row => row._scene).Distinct(), "InfinityMission"])
        {
            var run = new StageRun(scene);
            run.Until(() => run.Begun, 5);
            if (run.Script is KQStageManager2 script)
                dull.AddRange(script.TroopQueues.Where(ByRule).Where(queue => queue.Max(wave => wave.Pairs.Sum(pair => pair.Count)) < 2)
                    .Select(queue => $"{scene}, queue {script.TroopQueues.IndexOf(queue) + 1}: {string.Join(", ", queue.SelectMany(wave => wave.Pairs))}"));
        }
        Assert.True(dull.Count == 0, string.Join('\n', dull));

        static bool ByRule(KQStageManager2.TroopClearedQueue queue) => queue[0].Positoins is [KQStageManager2.Pattern.Center, KQStageManager2.Pattern.Right];
    }
}
