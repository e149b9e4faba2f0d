/// <summary>Straight on to the right: three fights, each with a way out of its own, and a last one.</summary>
public abstract class KQStagePureGogogo : KQStageManager2
{
    [SceneSet(Needed = true)] public KQSectionData? trigger1, trigger2, trigger3;

    public override IEnumerator sectionInitial()
    {
        Hub.StageId = KQModel.Stage.RoutineRed1;
        yield return new WaitSeconds(5);
        FightUntil(trigger1!);
    }

    void FightUntil(KQSectionData way)
    {
        BattleManager.PrisonCameraAtHeroPosition();
        ClearToTriggerToNextSection(way);
    }

    public override IEnumerator section01() => Fight(() => FightUntil(trigger2!));
    public override IEnumerator section02() => Fight(() => FightUntil(trigger3!));
    public override IEnumerator section03() => Fight(ClearToVictory);
}

public class KQRoutineSunsetKillngGogogo : KQStagePureGogogo
{
    public override KQModel.Theme TroopTheme => KQModel.Theme.Standard;
}
