/// <summary>A course through five fights, past everything that can be broken.</summary>
public class JuskStageObjectTestScene02 : JuskCourse
{
    [SceneSet] public Transform? _treasureboxGroup, _giftboxGroup, _gasGroup;
    [SceneSet] public KQSectionData[] _gogogoGroups = [];
    [SceneSet] public Transform[] _treasureboxGroups = [], GiftboxGroups = [], _gasGroups = [];

    /// <summary>
    /// These four properties return a new list at each read, so changes to the list do not reach
    /// the arrays that the sections use.
    /// </summary>
    public List<KQSectionData> gogogoGroups => [.. _gogogoGroups];
    public List<Transform> treasureboxGroups => [.. _treasureboxGroups];
    public List<Transform> gasGroups => [.. _gasGroups];
    public List<Transform> posGroups => [.. _posGroups];

    public override IEnumerator sectionInitial()
    {
        // It comes first because it also creates the singleton whose Instance the next line needs.
        Gather(ref _gogogoGroups);
        var toolkit = JuskBattleSingleton.Instance;
        toolkit.copyConcatByFor(_gasGroup, ref _gasGroups);
        toolkit.copyConcatByFor(_giftboxGroup, ref GiftboxGroups);
        toolkit.copyConcatByFor(_treasureboxGroup, ref _treasureboxGroups);
        // The init calls work on the arrays gathered just above, so each must stay below the
        // gathering of its own array.
        toolkit.initTreasureBoxies(_treasureboxGroups);
        toolkit.initGiftBoxies(GiftboxGroups);
        toolkit.initGasTanks(_gasGroups);
        return Begin(_gogogoGroups[0]);
    }

    /// <summary>
    /// Each fight opens the way out with its own section number, while Begin used entry 0. Together
    /// they need four entries in the scene.
    /// </summary>
    public override IEnumerator section01() => Fight(() => ClearToTriggerToNextSection(_gogogoGroups[1]));
    public override IEnumerator section02() => Fight(() => ClearToTriggerToNextSection(_gogogoGroups[2]));
    public override IEnumerator section03() => Fight(() => ClearToTriggerToNextSection(_gogogoGroups[3]));

    /// <summary>
    /// It calls no Fight: the warning of enemies shows after two seconds and victory follows one
    /// second later.
    /// </summary>
    public override IEnumerator section04()
    {
        yield return new WaitSeconds(2);
        BattleManager.UIEnemyIncoming();
        yield return new WaitSeconds(1);
        ClearToVictory();
    }

    public override TroopDataQueues GetTroopQueues()
    {
        // Short names keep the table readable. Where a row gives no Pattern, the choice is left to
        // the constructor.
        const TroopGroup weak = TroopGroup.Standard1, usual = TroopGroup.Standard2, strong = TroopGroup.Standard3;
        return new(
            new(new(usual, Pattern.Right), new(weak, Pattern.Right), new(weak, Pattern.Right)),
            new(new(strong, Pattern.Left), new(weak), new(usual), new(weak)),
            new(new(weak), new(weak), new(usual), new(usual)),
            new(new(strong, Pattern.Left), new(usual), new(weak), new(usual)),
            new(new(strong, Pattern.Left), new(usual, Pattern.Center), new(strong, Pattern.Left)));
    }
}
