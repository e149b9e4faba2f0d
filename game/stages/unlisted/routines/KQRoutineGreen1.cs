/// <summary>The hero is set down somewhere else, and fights his way on from there.</summary>
public class KQRoutineGreen1 : KQStageManager2
{
    [SceneSet(Needed = true)] public KQSectionData? trigger1, trigger2;
    [SceneSet(Needed = true)] public Transform? telportTo;

    public override int ClearCount => 5;
    public override byte BaseWavesInOneClear => 20;

    public override IEnumerator sectionInitial()
    {
        yield return new WaitSeconds(5);
        BattleManager.telportTo(telportTo!.Position);
        yield return new WaitSeconds(1);
        ClearToNextSection();
    }

    public override IEnumerator section01() => Fight(() => ClearToTriggerToNextSection(trigger1!));
    public override IEnumerator section02() => Fight(() => ClearToTriggerToNextSection(trigger2!), announced: true);

    public override IEnumerator section03()
    {
        yield return new WaitSeconds(2);
        BattleManager.uiBossIncoming();
        ClearToNextSection();
    }

    public override IEnumerator section04() => Fight(ClearToVictory);
}

/// <summary>For routines among the plain and the elite dead.</summary>
public abstract class KQRoutineStageSunSet : KQStageManager2
{
    public override KQModel.Theme TroopTheme => KQModel.Theme.NightCity;
}
