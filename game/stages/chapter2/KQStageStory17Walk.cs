/// <summary>What the scripts of mission 2-7 share: the way from stretch to stretch, and its end.</summary>
public abstract class KQStageStory17Walk : KQStageStoryBaseUpgrade
{
    /// <summary>Seconds between two troops, and from the hero's first step until the arrow goes.</summary>
    protected const float Beat = .5f;
    protected virtual float ArrowStays => 4.5f;

    [SceneSet] public SceneObject? _heroFinalPos;

    public override IEnumerator section01()
    {
        Arrow(2.5f);
        WhenHeroComes(_tiggerGroups[0], () =>
        {
            HideArrow(ArrowStays);
            goToSection(2);
        });
        yield return new WaitSeconds(.5f);
    }

    /// <summary>Fifteen in a row, with time to breathe in the middle.</summary>
    protected IEnumerable<WaitSeconds> SecondWave()
    {
        yield return new WaitSeconds(Beat);
        foreach (var pause in ReleaseInTurn(Beat, PlacesFrom(9, 11))) yield return pause;
        yield return new WaitSeconds(Beat);
        foreach (var pause in ReleaseInTurn(.2f, PlacesFrom(12, 14))) yield return pause;
        yield return new WaitSeconds(10);
        foreach (var pause in ReleaseInTurn(Beat, PlacesFrom(15, 23))) yield return pause;
    }

    public override IEnumerator section05() => CameraGuardToNextSection(1, 0, 5, 0);

    /// <summary>Who has beaten everybody on the way here needn't wait for more.</summary>
    public override IEnumerator section06()
    {
        yield return new WaitSeconds(Beat);
        if (BattleManager.teamEnemy.Alives.Count > 0) ClearToNextSection();
        else GoToNextSection();
    }

    public override IEnumerator section09() => CameraGuardToNextSection(2, 1, 9, 1);
    public override IEnumerator section11() => CameraGuardToNextSection(3, 2, 11, 2);

    public override IEnumerator section14() => Assault(Pause(3), AtOnce(PlacesFrom(61, 64)), Pause(10), AtOnce(PlacesFrom(61, 64)));

    public override IEnumerator section15() => CameraGuardToNextSection(7, 3, 15, -1);

    /// <summary>The hero walks out of the picture.</summary>
    public override IEnumerator section16()
    {
        BattleManager.StoryMode();
        yield return new WaitSeconds(1);
        MyHero!.MovingTarget = _heroFinalPos!.Transform.Position;
        WhenHeroComes(_tiggerGroups[8], () => goToSection(17));
    }

    public override IEnumerator section17() => Win(after: .1f);
}
