/// <summary>What the test courses share: the talk of mission 2-1, then the fights with their ways out.</summary>
public abstract class JuskCourse : KQStageManager2
{
    const float AfterBanner = 2;                                    // seconds

    public SceneObject? JuskSingletonObject;
    [SceneSet] public Transform? _gogogoGroup, _posGroup;
    [SceneSet] public Transform[] _posGroups = [];

    /// <summary>
    /// The lists go in by ref because the helper may put a new array in the caller's field, so an
    /// array read before this call may be out of date.
    /// </summary>
    protected void Gather(ref KQSectionData[] ways)
    {
        // The singleton must exist before the next lines ask for its Instance.
        _JuskUtility.CreateSingletonObject(ref JuskSingletonObject);
        JuskBattleSingleton.Instance.copyConcatByFor(_gogogoGroup, ref ways);
        JuskBattleSingleton.Instance.copyConcatByFor(_posGroup, ref _posGroups);
    }

    /// <summary>
    /// Run Gather before it, since first is taken from the gathered list. No fight happens here:
    /// the way out opens as soon as the banner has had its two seconds.
    /// </summary>
    protected IEnumerator Begin(KQSectionData first)
    {
        Hub.StageId = KQModel.Stage.story_2_0011;
        yield return StartRoutine(Briefing("2_1"));
        BattleManager.UIStart();
        yield return new WaitSeconds(AfterBanner);
        ClearToTriggerToNextSection(first);
    }
}
