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
}
