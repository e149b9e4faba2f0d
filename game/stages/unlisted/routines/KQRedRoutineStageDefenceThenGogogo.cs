/// <summary>A star plays in the street and won't be interrupted. Afterwards the hero goes on without him.</summary>
public class KQRedRoutineStageDefenceThenGogogo : KQRedRoutineStage
{
    const float FreeWay = 1000;                                     // metres

    [SceneSet(Needed = true)] public KQDefenceTarget? defenceTarget;
    [SceneSet(Minimum = 2)] public KQShell[] bodyGuards = [];
    [SceneSet(Needed = true)] public KQSectionData? section0, sectionDefence1, sectionKeepGoing, sectionKeepGoing2;

    /// <summary>
    /// Hands the scene's target to the base class, which asks for it through this property.
    /// </summary>
    public override KQDefenceTarget? targetDefenceStatic => defenceTarget;

    public override IEnumerator sectionInitial()
    {
        // Just the first two guards are posed, and the slice throws if there are fewer. Further
        // guards are allowed, and the later sections treat them all alike.
        foreach (var guard in bodyGuards[..2]) guard.skeletonAnimation.Set(0, "whole_Skill_Buff", true);
        bodyGuards[1].FaceRight = false;
        yield return new WaitSeconds(5);
        goToSection(1);
    }

    public override IEnumerator section01()
    {
        BattleManager.ControlMode();
        HeroTriggerToNextSection(section0!.ExitTrigger!, changeWall: true);
        // Everything above runs in one step. The yield break is there because an iterator needs
        // some yield.
        yield break;
    }

    public override IEnumerator section02()
    {
        sectionDefence1!.Enter();
        BattleManager.UIDefendMode(defenceTarget!.DisplayTransform);
        BattleManager.questGroup?.SetActive(true);
        BattleManager.targetHpSlider?.Object.SetActive(true);
        if (BattleManager.questText is { } quest)
        {
            quest.Object.SetActive(true);
            quest.Text = "Defence The Celebrity";
        }
        // He is initialised before the guards, who are then given him as their Owner.
        defenceTarget.Initialize();
        foreach (var guard in bodyGuards)
        {
            guard.initialize(BattleManager.teamHero, appear: true);
            guard.state = guard.StateIdle;
            guard.Owner = defenceTarget;
        }
        ClearToNextSection();
        yield break;
    }

    public override IEnumerator section03() => Fight(ClearToNextSection, announced: true);

    public override IEnumerator section04()
    {
        foreach (var guard in bodyGuards)
        {
            // A guard may have left the team by now, so he is removed only if he is still in it.
            // He is disabled in either case.
            if (BattleManager.teamHero.Contains(guard)) BattleManager.teamHero.remove(guard);
            guard.Enabled = false;
        }
        // From here the hero goes on alone, so the star leaves the team as the guards did.
        BattleManager.teamHero.remove(defenceTarget!);
        // The right border is moved on from where it stands, for instance from 30 to 1030, so that
        // it does not hold the hero back on his way to the exit.
        if (BattleManager.cameraPrisoner is { } walls) walls.right += FreeWay;
        HeroTriggerToNextSection(sectionDefence1!.ExitTrigger!, changeWall: true);
        BattleManager.questGroup?.SetActive(false);
        Arrow();
        yield break;
    }

    public override IEnumerator section05()
    {
        foreach (var guard in bodyGuards) guard.Freeze = true;
        sectionKeepGoing!.Enter();
        // Follows the wide border of section04: the camera is confined anew at the place which the
        // hero has reached.
        BattleManager.PrisonCameraAtHeroPosition();
        HideArrow();
        ClearToTriggerToNextSection(sectionKeepGoing);
        yield break;
    }

    public override IEnumerator section06()
    {
        sectionKeepGoing2!.Enter();
        BattleManager.PrisonCameraAtHeroPosition();
        ClearToVictory();
        yield break;
    }
}
