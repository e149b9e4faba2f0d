/// <summary>Mission 3-8: before the strong officer can be saved, the sheriff has to stop trembling.</summary>
public class KQStory28 : KQRoutineSunsetDefenceBonus
{
    /// <summary>Where the sheriff would like to be.</summary>
    [SceneSet(Needed = true)] public Transform? _target;

    public override KQModel.Stage StageId => KQModel.Stage.story_2_0028;
    /// <summary>
    /// Also the first argument of QueuesByRule below, so a change here alters the troops as well.
    /// </summary>
    public override int ClearCount => 4;

    public override IEnumerator sectionInitial()
    {
        StartRoutine(Parade(_target!));
        BattleManager.StoryMode();
        yield return new WaitSeconds(5);
        Sheriff!.skeletonAnimation.Set(0, "whole_Fear_Loop2", true);
        yield return Dialouge("3_8_1");
        // Played once in place of the trembling loop, which has run through the whole talk. The
        // half second lets it be seen before the player has control.
        Sheriff.skeletonAnimation.Set(0, "whole_Fear_End2", false);
        yield return new WaitSeconds(.5f);
        BattleManager.ControlMode();
        BattleManager.questGroup?.SetActive(false);
        HoldBefore(section1!.ExitTrigger!);
        SendAhead();
        yield return BattleManager.UIStart();
        // The defence of the base class begins only now, when the talk is over and the start has
        // been announced. Called earlier, it would run into the scene above.
        yield return StartRoutine(base.sectionInitial());
    }

    public override TroopDataQueues GetTroopQueues() => new(QueuesByRule(ClearCount, waves: 20, without: [Minion.ShadowBabe_Katana]));
}
