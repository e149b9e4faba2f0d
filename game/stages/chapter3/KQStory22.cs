/// <summary>Mission 3-2: wherever the hero comes, Vadiz is there already, and not for long.</summary>
public class KQStory22 : KQRedRoutineStage
{
    const float WayHome = 40;                                       // metres
    const float OutOfSight = 1.8f;                                  // seconds until she has run out of the picture

    /// <summary>Seconds after which she may come back: there is only one of her.</summary>
    const float Gone = 5;
    float fledAt = float.NegativeInfinity;

    /// <summary>Of sections 1 to 4 the animator carries Vadiz away. She is the figure below it.</summary>
    [SceneSet(Needed = true)] public KQSectionData22? _section1, _section2, _section3, _section4, _section5;

    /// <summary>To where the hero strolls at the end.</summary>
    [SceneSet(Needed = true)] public Transform? KeepMove;

    /// <summary>Runs through the fights, the next troop behind her.</summary>
    [SceneSet(Needed = true)] public Chased? Chased;

    /// <summary>Over her head.</summary>
    [SceneSet(Needed = true)] public SceneObject? ExclamationMark;

    public override KQModel.Stage StageId => KQModel.Stage.story_2_0022;

    static Skeleton Vadiz(KQSectionData22 section) => section.Animator!.Object.GetBelow<Skeleton>()!;

    public override IEnumerator sectionInitial()
    {
        _section1!.Enter();
        BattleManager.StoryMode();
        yield return new WaitSeconds(5);
        MyHero?.Talk("!");
        yield return new WaitSeconds(1);
        var vadiz = Vadiz(_section1);
        BattleManager.watchAndFollow(_section1.Animator!.Transform);
        vadiz.FlipX = !vadiz.FlipX;
        yield return new WaitSeconds(2);
        vadiz.Set(0, "lower_Idle", true);
        vadiz.Queue(1, "upper_Idle", true, .5f);
        vadiz.FlipX = !vadiz.FlipX;
        ExclamationMark!.SetActive(true);
        yield return new WaitSeconds(1);
        ExclamationMark.SetActive(false);
        Say("3_2_1", afterVadizScared());
    }

    public IEnumerator afterVadizScared()
    {
        Flee(_section1!);
        yield return new WaitSeconds(1);
        FollowHero();
        yield return StartRoutine(TalkBeforeFight("3_2_2"));
        BattleManager.ControlMode();
        BattleManager.UIStart();
        yield return new WaitSeconds(1);
        ClearToNextSection();
    }

    /// <summary>She turns round and is gone.</summary>
    void Flee(KQSectionData22 section)
    {
        fledAt = Clock.Time;
        var (vadiz, way) = (Vadiz(section), section.Animator!);
        vadiz.Clear();
        vadiz.Set(0, "whole_Run", true);
        vadiz.FlipX = false;
        way.Object.SetActive(false);
        way.Object.SetActive(true);
        way.Enabled = true;
    }

    /// <summary>She has run away from the hero, and into those who are on their way to him.</summary>
    protected override void TroopComes(Vector3[] places)
    {
        if (BattleManager.InControlMode && Clock.Time - fledAt > Gone) Chased!.Through(places[0], HeroPosition);
    }

    public override IEnumerator section01()
    {
        BattleManager.UIShowGogogoRight();
        HeroTriggerToNextSection(_section1!.ExitTrigger!, changeWall: true);
        yield break;
    }

    public override IEnumerator section02() => section(_section2!);
    public override IEnumerator section03() => section(_section3!);

    /// <summary>There she is again.</summary>
    public IEnumerator section(KQSectionData22 data)
    {
        yield return new WaitSeconds(.5f);
        data.Enter();
        BattleManager.StoryMode();
        yield return new WaitSeconds(.5f);
        Stand(Vadiz(data));
        BattleManager.watchAndFollow(data.Animator!.Transform);
        yield return new WaitSeconds(2);
        Flee(data);
        yield return new WaitSeconds(1);
        MyHero?.Talk("!");
        BattleManager.ControlMode();
        BattleManager.PrisonCameraAtHeroPosition();
        ClearToTriggerToNextSection(data);
    }

    public override IEnumerator section04()
    {
        _section4!.Enter();
        BattleManager.StoryMode();
        BattleManager.watchAndFollow(_section4.Animator!.Transform);
        Flee(_section4);
        yield return new WaitSeconds(OutOfSight);
        BattleManager.ControlMode();
        yield return new WaitSeconds(1);
        HoldBefore(_section5!.ExitTrigger!);
        ClearToNextSection();
    }

    public override IEnumerator section05()
    {
        BattleManager.uiShowGogogoToggle(right: true, active: true);
        _section5!.Enter();
        HeroTriggerToNextSection(_section5.ExitTrigger!, changeWall: true);
        yield break;
    }

    /// <summary>Nobody left to ask. The hero looks around and goes home.</summary>
    public override IEnumerator section06()
    {
        var home = KeepMove!.Position + Vector3.UnitX * WayHome;
        BattleManager.KillAllEnemies();
        yield return new WaitSeconds(1);
        BattleManager.FreePrisonerCamera();
        BattleManager.StoryMode();
        BattleManager.watchAndFollow(KeepMove);
        if (MyHero is { } hero) hero.MovingTarget = KeepMove.Position;
        yield return new WaitSeconds(1);
        BattleManager.KillAllEnemies();
        yield return new WaitSeconds(1);
        StartRoutine(WalkAround());
        yield return new WaitSeconds(1);
        MyHero?.Talk("...?");
        yield return new WaitSeconds(1);
        if (MyHero is { } leaving) leaving.MovingTarget = home;
        yield return new WaitSeconds(1);
        BattleManager.victory();
    }

    public override TroopDataQueues GetTroopQueues() => new(
    [
        new(new TroopWrapper(Minion.ShadowChobby_melee, 1)),
        .. new AutoTroop { TroopTheme = Theme.RedRoof, ClearCount = 3, BlackList = [.. AllShadows] }.GetTroopQeues(),
    ]);
}
