/*
 * Runs a stage as a small script: InstructionList names the steps and valueList holds their
 * numbers, and two counters move through them independently. sectionInitial starts InitSettings,
 * which fills both lists, gathers the places and builds the zones, then starts StartGame, which
 * arms the first trigger. When the hero touches it, Enter goes to section 1. Each section runs
 * doInstruction, which takes the next instruction with its values, and a finished instruction
 * usually calls Advance to reach the section after it.
 */
using System.Globalization;

/// <summary>One of the nine zones of a street.</summary>
public class JuskZoomUnit
{
    public Transform? camGuard;
    /// <summary>
    /// The four groups exist from the start, so the constructor only has to exchange their lists of
    /// places.
    /// </summary>
    public JuskPositionGroupUnit[] posGroup = [new(), new(), new(), new()];
    public List<MivolHVSConditionCollider> triggerGroups = [];
    public List<Transform> supplyGroups = [];

    public JuskZoomUnit() { }

    public JuskZoomUnit(Transform guard, List<Transform>[] places, List<MivolHVSConditionCollider> triggers, List<Transform> supplies)
    {
        (camGuard, triggerGroups, supplyGroups) = (guard, triggers, supplies);
        // places must hold at least four lists. They are kept, not copied, so the caller's lists
        // become those of the zone.
        for (var i = 0; i < posGroup.Length; i++) posGroup[i].pos = places[i];
    }
}

/// <summary>One fireball of a tentacle, as a scene may describe it.</summary>
public class JuskUnitTentacleFireball
{
    public bool bUse;
    public SceneObject? prefeb, shadow;
    public Widget? myWarningRectTransform;
    public Skeleton? anim;
}

public class JuskPositionGroupUnit
{
    public List<Transform> pos = [];
}

/// <summary>Plays a list of instructions: each section does the next one.</summary>
public partial class JuskStageManager : KQStageManager
{
    public const int TOTAL_ZOOM_NUMBER = 9, MAX_POSITION_IN_GROUP = 9;

    /// <summary>What follows an instruction, and the group of places of the zone behind the hero.</summary>
    const int ThenNext = 0, ThenCleared = 1, ThenVictory = 2, GroupBehind = 2;

    /// <summary>Seconds: between two enemies, until the start, until the arrow comes and goes.</summary>
    const float BetweenEnemies = .5f, UntilStart = 4, UntilArrow = 3, ArrowStays = 2;

    public readonly List<string> InstructionList = [];
    public readonly List<float> valueList = [];
    public int currentInstructionNumber, currentValueNumber, currentZoomNumber, currentSectionNumber;

    [SceneSet] public int StartZoomNumber = 5;

    /// <summary>The way on is to the right.</summary>
    [SceneSet] public bool gogogoDirection = true;
    public SceneObject? JuskSingletonObject;
    public JuskZoomUnit[] ZoomUnits = [];

    public override Troop[] troopsCalledOnlyOnce => Singles(
        (Minion.ZombieDidaDaZez, 3), (Minion.ZombieOrvik, 3), (Minion.ZombieDidaDaZez, 5), (Minion.ZombieOrvik, 3), (Minion.ZombieDidaDaZez, 3));

    public override IEnumerator sectionInitial()
    {
        Hub.StageId = KQModel.Stage.Everyday_Night01;
        yield return WaitFrameEnd.Instance;
        StartRoutine(InitSettings());
    }

    public IEnumerator InitSettings()
    {
        testInsertInstruction();
        testInsertValues();
        currentZoomNumber = StartZoomNumber;
        _JuskUtility.CreateSingletonObject(ref JuskSingletonObject);
        InitZoomLocations();
        initZoomUnits();
        // If _Environment is null the right side is not evaluated either, so the list of starts is
        // then not read.
        _Environment?.Position = _startLocationGroups[StartZoomNumber].Position;
        yield return WaitFrameEnd.Instance;
        StartRoutine(StartGame(currentZoomNumber));
    }

    public IEnumerator StartGame(int curZoomNum)
    {
        ZoomUnits[curZoomNum].camGuard!.Object.SetActive(true);
        var start = ZoomUnits[curZoomNum].triggerGroups[0];
        // The handler is attached before the trigger is switched on below, so the first touch
        // after that is not missed.
        start.onCollided += Enter;
        yield return new WaitSeconds(UntilStart);
        BattleManager.UIStart();
        MivolAlarm.Coroutine(_JuskUtility.showGogogoByTimer(gogogoDirection, UntilArrow));
        start.Object.SetActive(true);
    }

    void Enter(MivolHVSConditionCollider trigger, Collider who)
    {
        if (!IsHero(who)) return;
        trigger.onCollided -= Enter;                                // who walks back later must not begin anew
        MivolAlarm.Coroutine(_JuskUtility.hideGogogoByTimer(gogogoDirection, ArrowStays));
        // It must match the section gone to, since Advance counts on from it: the first Advance
        // leads to section 2.
        currentSectionNumber = 1;
        goToSection(1);
    }

    public override IEnumerator section01() => doInstruction();
    public override IEnumerator section02() => doInstruction();
    public override IEnumerator section03() => doInstruction();

    public void testInsertInstruction() => InstructionList.AddRange(["callEnemy", "waitForSeconds", "callEnemy"]);
    /// <summary>
    /// callEnemy takes four values and waitForSeconds one. The three instructions thus read (0, 5,
    /// 0, 0), then (5), then (1, 3, 0, 0): five enemies from group 0, five seconds of waiting,
    /// three enemies from group 1.
    /// </summary>
    public void testInsertValues() => valueList.AddRange([0, 5, 0, 0, 5, 1, 3, 0, 0, 12, 1, 3, 0, 2]);

    /// <summary>
    /// The section number plays no part in the choice. Arguments are evaluated from left to right,
    /// which gives the values their order, and a name that is not known waits one second and takes
    /// no value.
    /// </summary>
    public IEnumerator doInstruction()
    {
        var instruction = InstructionList[currentInstructionNumber++];
        Log.Info($"currentInstructionNumber = {currentInstructionNumber}");
        return instruction switch
        {
            "callEnemy" => callEnemy((int)NextValue(), (int)NextValue(), (int)NextValue(), (int)NextValue()),
            "waitForSeconds" => waitForSec(NextValue()),
            _ => waitForSec(1),
        };
    }

    float NextValue() => valueList[currentValueNumber++];

    /// <summary>Enemies at places of a zone near the present one; no place twice before all were used.</summary>
    public IEnumerator callEnemy(int groupNum, int enemyNum, int locationType, int doInEnd)
    {
        Log.Info("*** call enemy");
        if (enemyNum == 0 || groupNum is < 0 or > 3) yield break;
        // From zone 5, -1 means group 2 of zone 4. Zone 0 has nothing behind it, so there the
        // group asked for stays and the zone remains 0.
        var group = locationType == -1 && currentZoomNumber != 0 ? GroupBehind : groupNum;
        var free = new List<int>();
        do
        {
            yield return new WaitSeconds(BetweenEnemies);
            // Twelve enemies would take all nine places once and then three from a fresh set, so
            // the tenth may stand where the ninth did.
            if (free.Count == 0) free.AddRange(Enumerable.Range(0, MAX_POSITION_IN_GROUP));
            var drawn = Chance.Game.Range(0, free.Count);
            ReleaseTroop(ZoomUnits[Math.Max(0, currentZoomNumber + locationType)].posGroup[group].pos[free[drawn]]);
            // drawn is an index into free, not the number of a place, so it must be removed by
            // index.
            free.RemoveAt(drawn);
        } while (--enemyNum > 0);
        if (doInEnd == ThenNext) Advance();
        else if (doInEnd == ThenCleared) ClearToNextSection();
        else if (doInEnd == ThenVictory) ClearToVictory();
    }

    public IEnumerator waitForSec(float time)
    {
        Log.Info(string.Create(CultureInfo.InvariantCulture, $"*** wait for {time} seconds"));
        yield return new WaitSeconds(time);
        Advance();
    }

    void Advance() => goToSection(++currentSectionNumber);
}
