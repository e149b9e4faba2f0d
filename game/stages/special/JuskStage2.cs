/// <summary>A talk, two fights with a walk after each, and victory.</summary>
public class JuskStage2 : KQStageManager2
{
    public SceneObject? JuskSingletonObject;
    [SceneSet] public Transform? _gogogoGroup;
    [SceneSet] public KQSectionData[] gogogoGroups = [];
    [SceneSet] public Transform? _posGroup;
    [SceneSet] public Transform[] _posGroups = [];

    /// <summary>
    /// The queues grow heavier in order: the first two hold three Standard1 entries and one
    /// Standard2, the third holds two of each, the fourth brings in a Standard3, and the last has
    /// just two entries, both with Pattern.Left.
    /// </summary>
    public override TroopDataQueues GetTroopQueues() => new(
        new(Weak(), Weak(), Weak(), new TroopWrapper(TroopGroup.Standard2, Pattern.Right)),
        new(Weak(), Weak(), Weak(), new TroopWrapper(TroopGroup.Standard2)),
        new(Weak(), Weak(), new TroopWrapper(TroopGroup.Standard2), new TroopWrapper(TroopGroup.Standard2)),
        new(Weak(), new TroopWrapper(TroopGroup.Standard2), new TroopWrapper(TroopGroup.Standard2), new TroopWrapper(TroopGroup.Standard3)),
        new(new TroopWrapper(TroopGroup.Standard1, Pattern.Left), new TroopWrapper(TroopGroup.Standard2, Pattern.Left)));

    /// <summary>
    /// Makes a new wrapper at each call, so no two queues share an entry.
    /// </summary>
    static TroopWrapper Weak() => new(TroopGroup.Standard1);

    public override IEnumerator sectionInitial()
    {
        _JuskUtility.CreateSingletonObject(ref JuskSingletonObject);
        JuskBattleSingleton.Instance.copyConcatByFor(_gogogoGroup, ref gogogoGroups);
        JuskBattleSingleton.Instance.copyConcatByFor(_posGroup, ref _posGroups);
        Brivor.Instance.StageId = KQModel.Stage.story_2_0011;
        yield return StartRoutine(Briefing("2_1"));
        BattleManager.UIStart();
        yield return new WaitSeconds(2);
        // Index 0 is used here and index 1 after the first fight, so the group has to yield at
        // least two sections.
        ClearToTriggerToNextSection(gogogoGroups[0]);
    }

    /// <summary>
    /// Passed as a callback: gogogoGroups[1] is read when Fight invokes it, not when the section
    /// starts.
    /// </summary>
    public override IEnumerator section01() => Fight(() => ClearToTriggerToNextSection(gogogoGroups[1]));
    public override IEnumerator section02() => Win(after: .1f);
}
