/// <summary>Two hops and two more fights, by rule.</summary>
public class AutoTest : KQStageManager2
{
    [SceneSet(Needed = true)] public KQSectionData? gogogo1, gogogo2;
    [SceneSet] public KQSectionData? gogogo3;

    /// <summary>
    /// Each fight is given what follows it. The first two lead through a zone, the third straight
    /// on, the last to victory. The action is run later, so the zone is read only then.
    /// </summary>
    public override IEnumerator sectionInitial() => Fight(() => ClearToTriggerToNextSection(gogogo1!), after: 5);
    public override IEnumerator section01() => Fight(() => ClearToTriggerToNextSection(gogogo2!));
    public override IEnumerator section02() => Fight(ClearToNextSection);
    public override IEnumerator section03() => Fight(ClearToVictory);
}

/// <summary>Four troops at one place.</summary>
public class OXILStageMaster : KQTimedStage
{
    [SceneSet(Needed = true)] public Transform? OXILZombie;

    /// <summary>
    /// Four troops for the four times in sectionInitial.
    /// </summary>
    public override Troop[] troopsCalledOnlyOnce =>
        [new(Minion.ZombieDidaDaZez, 10), new(Minion.ZombieOrvik, 10), new(Minion.ZombieDidaDaZez, 10), new(Minion.ZombieDidaDaZez, 10)];

    /// <summary>
    /// The pauses are 2, 10, 20 and 0 seconds: equal times need no wait, so the last two troops
    /// come in the same step.
    /// </summary>
    public override IEnumerator sectionInitial() => Release(OXILZombie!, ClearToVictory, 2, 12, 32, 32);
}

/// <summary>Three times three.</summary>
public class KQStageExample2 : KQTimedStage
{
    [SceneSet(Needed = true)] public Transform? positionOrvik;
    [SceneSet] public MivolHVSConditionCollider? trigger1, trigger2, trigger3;

    /// <summary>
    /// One entry, listed three times: two for the releases of sectionInitial, one for section01.
    /// </summary>
    public override Troop[] troopsCalledOnlyOnce
    {
        get
        {
            var three = new Troop(Minion.ZombieDidaDaZez, 3);
            return [three, three, three];
        }
    }

    /// <summary>
    /// The first troop comes after two seconds, the second five seconds later.
    /// </summary>
    public override IEnumerator sectionInitial() => Release(positionOrvik!, ClearToNextSection, 2, 7);

    // Without somebody to beat there would be no victory.
    public override IEnumerator section01() => Release(positionOrvik!, ClearToVictory, 5);
}

/// <summary>Every banner in turn, and somebody to be led to a place.</summary>
public class KQStageExample : KQTimedStage
{
    [SceneSet(Needed = true)] public KQDefenceTargetEscort? defenceTarget;
    [SceneSet(Needed = true)] public MivolHVSConditionCollider? trigger1;
    [SceneSet] public MivolHVSConditionCollider? triggerVictory;
    [SceneSet(Needed = true)] public Transform? spawningPoint1, spawningPoint2, spawningPoint3, spawningPoint4;

    public override KQDefenceTarget? targetDefenceStatic => defenceTarget;
    public override List<MivolHVSConditionCollider> triggers => [trigger1!];

    /// <summary>
    /// Eight troops for eight releases: four in sectionInitial, three in section01 and one in
    /// section02.
    /// </summary>
    public override Troop[] troopsCalledOnlyOnce =>
    [
        new(Minion.ZombieSkullAttack, 1), new(Minion.ZombieSkullDefence, 1), new(Minion.ZombieSkullRefection, 1), new(Minion.ZombieOrvik, 5),
        new(Minion.ZombieOrvik, 5), new(Minion.ZombieOrvik_diddy, 5), new(Minion.ZombieSkullAttack, 5), new(Minion.ZombieBadass_gatling, 5),
    ];

    public override IEnumerator sectionInitial()
    {
        foreach (var place in (Transform[])[spawningPoint1!, spawningPoint2!, spawningPoint3!])
        {
            ReleaseTroop(place);
            yield return new WaitSeconds(5);
        }
        // Outside the loop, because no pause follows the fourth place: the rule for the end of the
        // section is set at once.
        ReleaseTroop(spawningPoint4!);
        ClearToNextSection();
    }

    public override IEnumerator section01()
    {
        // Wrapped as actions so that each runs only when its turn comes. Eight at two seconds each
        // take sixteen seconds, and Escort is the seventh, so the escorted one is already on his
        // way before the loop ends.
        Action[] banners =
        [
            () => BattleManager.UIStart(), () => BattleManager.uiBossIncoming(), () => BattleManager.UIDefendMode(defenceTarget!.DisplayTransform),
            () => BattleManager.UIEnemyIncoming(), () => BattleManager.uiGogogo(true), () => BattleManager.uiGogogo(false), Escort, () => BattleManager.UIPositionWanring(3),
        ];
        foreach (var banner in banners)
        {
            banner();
            yield return new WaitSeconds(2);
        }
        // Called a second time, because another banner came after the first call. This is
        // harmless: Initialize is left out once a team is set, and only the mode and the movement
        // are set again.
        Escort();
        trigger1!.onCollided += Arrive;
        // In this routine: the rest stays away when he arrives early.
        for (var troops = Release(spawningPoint4!, static () => { }, .5f, 5.5f, 10.5f); troops.MoveNext();) yield return troops.Current;
    }

    void Escort()
    {
        // Switched on before Initialize is called. The test for a team makes the method fit to be
        // called repeatedly.
        defenceTarget!.Object.SetActive(true);
        if (defenceTarget.Team == null) defenceTarget.Initialize();
        BattleManager.EscortMode(defenceTarget, "");
        defenceTarget.state = KQDefenceTargetEscort.State.move;
    }

    void Arrive(MivolHVSConditionCollider zone, Collider who)
    {
        // The zone reports whoever touches it; only the collider of the escorted one counts, not
        // the hero or an enemy.
        if (who != defenceTarget!.ccr) return;
        // Taken off first, so that a further touch cannot jump to section 2 again.
        zone.onCollided -= Arrive;
        goToSection(2);
        defenceTarget.state = KQDefenceTargetEscort.State.stop;
        zone.Object.SetActive(false);
    }

    public override IEnumerator section02()
    {
        BattleManager.UIEnemyIncoming();
        // Waits for the one troop, which comes after five seconds. Only then is victory asked for,
        // so an empty street before it does not count.
        yield return StartRoutine(Release(spawningPoint4!, ClearToVictory, 5));
    }
}

/// <summary>A sandbag and an officer of the practice yard, both against the hero.</summary>
public class MinionPratice : KQStageManager2
{
    [SceneSet(Needed = true)] public TestingSandbag? SandBag;
    [SceneSet(Needed = true)] public PoliceCtrl? Police;

    /// <summary>
    /// Puts both on the enemy's team and sets no rule for clearing, so nothing here ends the
    /// practice.
    /// </summary>
    public override IEnumerator sectionInitial()
    {
        SandBag!.Initialize(BattleManager.teamEnemy);
        Police!.Team = BattleManager.teamEnemy;
        yield break;
    }

    public void StarScout() { }
}

/// <summary>The hero alone with a boss.</summary>
public class KQStageGreenCityTest : KQStageManager2
{
    [SceneSet(Needed = true)] public KQShell? BossVadizTest;

    /// <summary>
    /// The boss already stands in the scene and is only brought in on the enemy's side. No rule for
    /// victory is set here.
    /// </summary>
    public override IEnumerator sectionInitial()
    {
        BossVadizTest!.initialize(BattleManager.teamEnemy, appear: true);
        yield break;
    }
}

/// <summary>Nothing happens in it.</summary>
public class KQStory_tutorial : Component;
