/// <summary>The sheriff walks to his post, and everybody comes to him.</summary>
public class KQRedRoutineStage08 : KQStorySheriffParade
{
    [SceneSet(Needed = true)] public Transform? target;

    /// <summary>The scenery of the fights.</summary>
    [SceneSet(Needed = true)] public KQSectionData? sectionEnd;

    /// <summary>
    /// One for each condition set below: sectionContent runs three times, in sectionInitial,
    /// section01 and section02, and section03 adds the fight that ends in victory.
    /// </summary>
    public override int ClearCount => 4;

    public override IEnumerator sectionInitial()
    {
        BattleManager.StoryMode();
        yield return new WaitSeconds(5);
        yield return StartRoutine(Parade(target!));
        yield return new WaitSeconds(3);
        // Control returns only when the parade has ended and three more seconds have passed.
        BattleManager.ControlMode();
        yield return StartRoutine(sectionContent());
    }

    public IEnumerator sectionContent()
    {
        // Runs again on each of the three passes, not just on the first.
        sectionEnd!.Enter();
        yield return new WaitSeconds(5);
        BattleManager.UIEnemyIncoming();
        ClearToNextSection();
    }

    public override IEnumerator section01() => sectionContent();
    public override IEnumerator section02() => sectionContent();
    public override IEnumerator section03() => Fight(ClearToVictory);
}
