/// <summary>The sheriff comes back from a journey he didn't book, and runs ahead with three policemen.</summary>
public class KQRedRoutineStage06 : KQRedRoutineStage
{
    const int Escorts = 3;
    const float Between = .5f;                                      // metres from one policeman to the next, into the depth
    const float Run = 5;                                            // seconds in which the player runs on freely

    /// <summary>Its animator brings the sheriff.</summary>
    [SceneSet(Needed = true)] public KQSectionData? section0;

    /// <summary>Its middle is where the sheriff leads.</summary>
    [SceneSet(Needed = true)] public KQSectionData? section3;

    /// <summary>From here the hero watches.</summary>
    [SceneSet(Needed = true)] public Transform? posHero;
    [SceneSet(Needed = true)] public KQShellMinion? sheriff;

    public override int ClearCount => 5;
    public override KQModel.Stage StageId => KQModel.Stage.RoutineRed6;

    public override IEnumerator sectionInitial()
    {
        section0!.Enter();
        sheriff!.Object.SetActive(false);
        // Who runs ahead would see nothing of the car, nor of the sheriff afterwards.
        BattleManager.PrisonCameraAtHeroPosition();
        yield return new WaitSeconds(5);
        ClearToNextSection();
    }

    public override IEnumerator section01()
    {
        yield return new WaitSeconds(5);
        BattleManager.FreePrisonerCamera();
        BattleManager.StoryMode();
        if (MyHero is { } hero)
        {
            hero.MovingTarget = posHero!.Position;
            hero.FaceRight = false;
        }
        BattleManager.watchAndFollow(sheriff!.Transform);
        section0!.Animator?.Play("sheriffSuckOut");
        yield return new WaitSeconds(1);
        sheriff.Object.SetActive(true);
        yield return new WaitSeconds(3);
        goToSection(2);
    }

    public override IEnumerator section02()
    {
        var goal = section3!.LocatorCenter;
        sheriff!.initialize(BattleManager.teamHero, appear: true);
        sheriff.state = sheriff.StateIdle;
        Quicken(sheriff);
        for (var i = 0; i < Escorts; i++)
        {
            var place = sheriff.Position + Chance.Game.InSphere() with { Y = 0 } + Vector3.UnitZ * Between * i;
            if (npc(Minion.PoliceDidaDaZez_pistol, place) is not { } cop) continue;
            cop.Owner = sheriff;
            cop.ChaseState.MoveToWhenNoEnemiese = goal;
        }
        MirrorHealth(sheriff);
        sheriff.ChaseState.MoveToWhenNoEnemiese = goal;
        BattleManager.ControlMode();
        yield return new WaitSeconds(2);
        BattleManager.PrisonCameraAtHeroPosition();
        ClearToNextSection();
    }

    public override IEnumerator section03() => RunOn();
    public override IEnumerator section04() => RunOn();
    public override IEnumerator section05() => Fight(ClearToVictory, after: 2, announced: true);

    IEnumerator RunOn()
    {
        BattleManager.FreePrisonerCamera();
        Arrow(until: Run);
        yield return new WaitSeconds(Run);
        BattleManager.PrisonCameraAtHeroPosition();
        ClearToNextSection();
    }
}
