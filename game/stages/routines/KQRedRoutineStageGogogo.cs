/// <summary>Straight on to the right: two fights with a walk after each, and two more where the second walk ends.</summary>
public class KQRedRoutineStageGogogo : KQRedRoutineStage
{
    public override IEnumerator sectionInitial() => Fight(ClearToTriggerToNextSection, after: 5);
    public override IEnumerator section01() => Fight(ClearToTriggerToNextSection);
    public override IEnumerator section02() => Fight(ClearToNextSection);
    public override IEnumerator section03() => Fight(ClearToVictory, after: 2, announced: true);
}

/// <summary>The same, twice as long.</summary>
public class KQRedRoutineStageGogogo1 : KQRedRoutineStageGogogo
{
    public override byte BaseWavesInOneClear => (byte)(base.BaseWavesInOneClear * 2);
}
