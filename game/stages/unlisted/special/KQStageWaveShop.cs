/// <summary>Three waves against somebody who must live. Between them the player hires help for what he has earned.</summary>
public class KQStageWaveShop : KQStageManager
{
    const float UntilShop = 5;                                      // seconds after the last enemy

    static readonly KQMBattleGoods[] goods =
        [new(Minion.PoliceDidaDaZez_pistol, 10), new(Minion.PoliceOrvik, 5), new(Minion.PoliceBabe_rifle, 20), new(Minion.PoliceChobby, 90), new(Minion.PoliceBadass_melee, 300)];

    [SceneSet(Needed = true)] public Transform? spawningPointLeft, spawningPointRight;
    [SceneSet] public Transform? spawningPoint3, spawningPoint4;
    [SceneSet(Needed = true)] public KQDefenceTarget? defenceTarget;
    [SceneSet(Needed = true)] public SceneObject? canvasUiGoods;
    [SceneSet] public Label? textFund;
    [SceneSet(Needed = true)] public Button? buttonProcceed;
    [SceneSet] public MivolEventCollider? _triggerStay;
    [SceneSet(Needed = true)] public Transform? cellGroup;
    [SceneSet] public KQShell[] bodyGuards = [];
    /// <summary>
    /// Six, because the sections use the indexes 0 to 5: two in sectionInitial, three in section01
    /// and one in section02.
    /// </summary>
    [SceneSet(Minimum = 6)] public KQClearableObstacle[] obstacles = [];

    public override KQDefenceTarget? targetDefenceStatic => defenceTarget;

    /// <summary>
    /// Nineteen troops for nineteen releases: five in sectionInitial, six in section01 and eight in
    /// section02. The lines follow this split, the last two together making the final eight. A
    /// release added to a section needs a troop here at the matching place.
    /// </summary>
    public override Troop[] troopsCalledOnlyOnce =>
    [
        new(Minion.ZombieDidaDaZez, 10), new(Minion.ZombieDidaDaZez, 10), new(Minion.ZombieOrvik, 20), new(Minion.ZombieDidaDaZez, 10), new(Minion.ZombieDidaDaZez, 10),
        new(Minion.ZombieChobby_melee, 3), new(Minion.ZombieDidaDaZez, 10), new(Minion.ZombieOrvik, 20), new(Minion.ZombieChobby_ranged, 3), new(Minion.ZombieChobby_melee, 5), new(Minion.ZombieDidaDaZez, 10),
        new(Minion.ZombieBabe_Katana, 2), new(Minion.ZombieOrvik, 20), new(Minion.ZombieBabe_Katana, 5), new(Minion.ZombieDidaDaZez, 20), new(Minion.ZombieDidaDaZez, 20),
        new(Minion.ZombieChobby_melee, 2), new(Minion.ZombieChobby_melee, 2), new(Minion.ZombieOrvik, 20),
    ];

    void FromLeft() => ReleaseTroop(spawningPointLeft!);
    void FromRight() => ReleaseTroop(spawningPointRight!);

    public override IEnumerator sectionInitial()
    {
        defenceTarget!.Initialize();
        // Added once here for the whole stage. The same handler serves both visits to the shop, so
        // adding it again in showStoreUi would run it twice for a click.
        buttonProcceed!.Clicked.Add(closeStoreUi);
        OpenShop();
        yield return new WaitSeconds(.2f);
        // Switched off directly and not through closeStoreUi, which would also go to the next
        // section before the first wave has begun.
        canvasUiGoods!.SetActive(false);
        BattleManager.UIStart();
        yield return new WaitSeconds(7);
        // The bodyguards join the hero's team just before the first troop comes. An empty list is
        // fine.
        foreach (var guard in bodyGuards) guard.initialize(BattleManager.teamHero, appear: true);
        FromRight();
        yield return new WaitSeconds(10);
        FromRight();
        yield return new WaitSeconds(10);
        obstacles[0].destory();
        FromRight();
        FromRight();
        yield return new WaitSeconds(5);
        obstacles[1].destory();
        FromRight();
        // The section goes no further by itself: the shop opens after the last enemy, and its
        // button leads to section01.
        clearToShowStoreUi();
    }

    public override IEnumerator section01()
    {
        BattleManager.UIEnemyIncoming();
        FromRight();
        yield return new WaitSeconds(20);
        obstacles[2].destory();
        obstacles[3].destory();
        FromRight();
        FromLeft();
        yield return new WaitSeconds(10);
        FromRight();
        yield return new WaitSeconds(20);
        obstacles[4].destory();
        FromLeft();
        FromRight();
        // As after the first wave, but the button now leads to section02.
        clearToShowStoreUi();
    }

    public override IEnumerator section02()
    {
        BattleManager.UIEnemyIncoming();
        FromRight();
        yield return new WaitSeconds(20);
        FromRight();
        FromLeft();
        yield return new WaitSeconds(20);
        obstacles[5].destory();
        FromRight();
        FromLeft();
        yield return new WaitSeconds(10);
        BattleManager.UIEnemyIncoming();
        FromRight();
        FromLeft();
        FromLeft();
        // The last wave ends in victory and not in the shop. It is asked for after the eighth
        // release, so that a pause between troops cannot count as the end.
        ClearToVictory();
    }

    // The shop

    void OpenShop()
    {
        // Hands over the cells and the goods once. showStoreUi later refreshes without naming
        // either, so this must have run before the shop is shown.
        var shop = BattleManager.uiGoodsManager;
        shop.textFund = textFund;
        shop.ownerForNewCrew = null;
        shop.refresh(cellGroup!, goods);
    }

    /// <summary>Not before the wave is complete: who went on too early would lose the rest of it, and the way to victory.</summary>
    public void clearToShowStoreUi() => EnemyCleared = delayToShowStoreUi;

    /// <summary>
    /// Called when the enemies are cleared. The alarm leaves five seconds before the shop covers
    /// the screen.
    /// </summary>
    public void delayToShowStoreUi() => MivolAlarm.Invoke(showStoreUi, UntilShop);

    public void showStoreUi()
    {
        // Refreshed while still hidden, so the player sees the state after the wave and not that
        // of the last visit.
        BattleManager.uiGoodsManager.refresh();
        canvasUiGoods!.SetActive(true);
    }

    public void closeStoreUi()
    {
        // A second click finds the canvas off and does nothing. Without this test it would call
        // GoToNextSection again and skip a wave.
        if (!canvasUiGoods!.Active) return;
        canvasUiGoods.SetActive(false);
        GoToNextSection();
    }
}
