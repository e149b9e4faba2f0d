/// <summary>Mission 3-6: the sheriff leads his squad through the dark, behind the hero.</summary>
public class KQStory26 : KQRedRoutineStage
{
    /// <summary>
    /// Serves both as the least number of places in CopPos and as the number handed to
    /// PoliceTeamGo. Whoever raises it has to add places to the scene, too.
    /// </summary>
    const int Squad = 3;

    /// <summary>The first one's animator lights the sheriff's entrance; the other two lead on.</summary>
    [SceneSet(Minimum = 3)] public KQSectionData[] _section0 = [];
    [SceneSet(Needed = true)] public MivolEventCollider? EventTrigger;
    [SceneSet(Needed = true)] public Transform? _posHero, SheriffPos, SherifTarget;
    [SceneSet(Minimum = Squad)] public Transform[] CopPos = [];

    /// <summary>What the sheriff has brought.</summary>
    [SceneSet(Needed = true)] public SceneObject? Lamp;

    /// <summary>Holds the camera during the last fight.</summary>
    [SceneSet(Needed = true)] public SceneObject? PrisonGuard_S4;

    /// <summary>
    /// Null until section01 brings him, and he may fall in any fight after that. Later code
    /// therefore asks Lives before it uses him.
    /// </summary>
    public KQShellMinion? _sheriff;
    public KQShellMinion[] cops = [];

    public override IEnumerator sectionInitial()
    {
        Hub.StageId = KQModel.Stage.story_2_0026;
        MivolPoolPoolKit.PreSpawn(Minion.PoliceDidaDaZez_pistol, Minion.storySherif);
        BattleManager.StoryMode();
        yield return new WaitSeconds(5);
        BattleManager.UIShowGogogoRight();
        BattleManager.ControlMode();
        ClearToTriggerToNextSection(EventTrigger!);
    }

    // ---- The sheriff comes

    public override IEnumerator section01()
    {
        BattleManager.StoryMode();
        yield return Dialouge("3_6_1");
        if (MyHero is { } walker) walker.MovingTarget = _posHero!.Position;
        yield return new WaitSeconds(3);
        // The hero is asked for again instead of using walker: three seconds have passed, and he
        // may be gone by now.
        if (MyHero is { } hero) hero.FaceRight = false;
        var light = _section0[0].Animator!.Object;
        light.SetActive(true);
        yield return new WaitSeconds(1);
        _sheriff = InNewHat(npcMinion(Minion.storySherif, SheriffPos!.Position, BattleManager.teamHero));
        _sheriff!.StoryMode();
        // Has to start after _sheriff is set. CarryLamp asks first whether he lives, and with
        // nobody there it would put the lamp out at once.
        StartRoutine(CarryLamp());
        _sheriff.skeletonAnimation.Clear();
        Act("whole_Spawn", loop: false);
        // The entrance and the idle pose share track 0, so this pause gives the entrance its time
        // before the next Act takes its place.
        yield return new WaitSeconds(1.8f);
        Act("whole_Idle_EquipSMG_sheriff", loop: false);
        yield return new WaitSeconds(.5f);
        if (SheriffIsAfraid) Act("whole_Fear_Loop1");
        yield return Dialouge("3_6_2");
        light.SetActive(false);
        cops = PoliceTeamGo(CopPos, Squad, _sheriff);
        if (SheriffIsAfraid) Act("whole_Fear_Loop2");
        // A frightened sheriff trembles for three seconds before his fear ends. With Vodi or
        // Videro the pause is kept even if he is brave. For the others only the .2 seconds below
        // remain, instead of 3.2 in all.
        if (SheriffIsAfraid || HeroIs(KQMHero.Name.Vodi, KQMHero.Name.Videro)) yield return new WaitSeconds(3);
        if (SheriffIsAfraid) Act("whole_Fear_End2", loop: false);
        yield return new WaitSeconds(.2f);
        BattleManager.ControlMode();
        SherifSpawn(_sheriff, SherifTarget!);
        // Those who have fallen since they were placed are left out.
        Shell_Active(cops.Where(Lives));
        _JuskUtility.ShowQuestText(true, "與警長一起通過暗區");
        BattleManager.PrisonCameraAtHeroPosition();
        _sheriff.AddBuff(_sheriff, new KQMBuff(KQMBuff.Ids.SkullSpeed) { duration = 999, value = 5 });
        ClearToNextSection();
    }

    /// <summary>The only light far and wide, and it stays behind the hero.</summary>
    IEnumerator CarryLamp()
    {
        Lamp!.SetActive(true);
        // The lamp is moved in the step of the loop, so it catches up with his feet each time the
        // routine resumes. It goes on through all later sections, until he no longer lives; then
        // the lamp goes out.
        for (; Lives(_sheriff); Lamp.Transform.Position = _sheriff.PositionFeet) yield return null;
        Lamp.SetActive(false);
    }

    /// <summary>
    /// Needs _sheriff to be there. Only section01 calls it, after it has spawned him. Every pose
    /// goes to track 0, so a new one replaces the last.
    /// </summary>
    void Act(string animation, bool loop = true) => _sheriff!.skeletonAnimation.Set(0, animation, loop);

    // ---- Through the dark

    public override IEnumerator section02() => Fight(() => ClearToTriggerToNextSection(_section0[1].ExitTrigger!), after: 1);

    public override IEnumerator section03() => Fight(() => ClearToTriggerToNextSection(_section0[2].ExitTrigger!), after: 1);
    /// <summary>
    /// Fight gets a routine here and not an action as in the sections before, because the
    /// announcement in EndOfTheDark has to be waited for.
    /// </summary>
    public override IEnumerator section04() => Fight(EndOfTheDark());

    IEnumerator EndOfTheDark()
    {
        yield return BattleManager.UIEnemyIncoming();
        ClearToNextSection();
        // Comes after the announcement, so the camera stays free until the player has been warned
        // of the last fight.
        PrisonGuard_S4!.SetActive(true);
    }

    public override IEnumerator section05()
    {
        yield return new WaitSeconds(2);
        // If he has fallen he just says nothing; the victory comes all the same.
        if (Lives(_sheriff)) _sheriff.Talk("呼...");
        yield return new WaitSeconds(1);
        BattleManager.victory();
    }

    public override TroopDataQueues GetTroopQueues() => new(QueuesByRule(5, without: [Minion.ShadowAssasin, Minion.ShadowBabe_Katana]));
}
