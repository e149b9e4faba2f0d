/// <summary>Four fights with the sheriff at the hero's side; a talk begins them.</summary>
public abstract class SunsetStory : JuskStageManager2
{
    /// <summary>
    /// The key of the talk that sectionInitial plays; in 02 and 04 it is all that differs.
    /// </summary>
    protected abstract string Opening { get; }

    public override IEnumerator sectionInitial()
    {
        yield return StartRoutine(base.sectionInitial());
        // The sheriff is created before the talk, so he is already there when it begins.
        CreateStorySherif(PositionGroup[0]);
        yield return StartRoutine(StartDialouge(Opening));
        ClearToTriggerToNextSection(GogogoGroup[0]);
    }

    /// <summary>
    /// Section 1 opens GogogoGroup[1] and section 2 opens [2]; [0] was used at the start, so three
    /// are needed. The third fight leads to the win without a trigger.
    /// </summary>
    public override IEnumerator section01() => Fight(() => ClearToTriggerToNextSection(GogogoGroup[1]));
    public override IEnumerator section02() => Fight(() => ClearToTriggerToNextSection(GogogoGroup[2]));
    public override IEnumerator section03() => Fight(ClearToNextSection);
    public override IEnumerator section04() => Win();
}

public class SunsetStory02 : SunsetStory
{
    protected override string Opening => "1_2";
}

public class SunsetStory03 : SunsetStory
{
    protected override string Opening => "1_3";

    /// <summary>Before the last fight there is something to say.</summary>
    public override IEnumerator section03()
    {
        // Replaces the inherited Fight, so it has to ask for the clear itself: without that,
        // section04 and its win would not be reached.
        yield return new WaitSeconds(2);
        BattleManager.StoryMode();
        yield return Dialouge("1_3_2");
        BattleManager.ControlMode();
        ClearToNextSection();
    }
}

public class SunsetStory04 : SunsetStory
{
    protected override string Opening => "1_4";
}
