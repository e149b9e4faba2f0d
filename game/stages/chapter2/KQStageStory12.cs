/// <summary>Mission 2-2: Vadiz boasts under the neon lights, calls her servants and leaves the work to them.</summary>
public class KQStageStory12 : KQStageManager
{
    /// <summary>Seconds between two troops.</summary>
    const float Beat = .5f, QuickBeat = .4f;
    const float CameraRate = .15f;

    /// <summary>Metres along the street from where the lamps go out and to where, and the seconds that it takes.</summary>
    const float FirstLampOut = 84, LastLampOut = 38, LampsFail = 3;

    // The cut scene
    [SceneSet] public Skeleton? _vadiz;
    [SceneSet] public SceneObject? _drama;
    [SceneSet] public Animator? _vadizAnimator;
    [SceneSet] public Transform? _watchPoint;
    /// <summary>
    /// Paired by index with _animEliteDidaDaZezs in afterDialogue1, so both arrays need the same
    /// order.
    /// </summary>
    [SceneSet] public KQShellMinion[] EliteDidaDaZezs = [];
    [SceneSet] public Skeleton[] _animEliteDidaDaZezs = [];

    /// <summary>They wait in the street from the beginning.</summary>
    [SceneSet] public List<KQShellMinion> _fightingsEnemy = [];

    [SceneSet] public SceneObject? _camGuard1, _camGuard2, _camGuard3;
    [SceneSet] public MivolHVSConditionCollider? _trigger1, _trigger2, _trigger3;
    [SceneSet] public Transform? _posD, _posE, _posF, _posG, _posH, _posI, _posJ, _posK, _posL, _posP, _posQ, _posS, _posT, _posU, _posV, _posW, _posX,
        _pos2A, _pos2B, _pos2C, _pos2D, _pos2E, _pos2F;
    /// <summary>
    /// _pos4A needs at least 18 places, as section06 takes 0 to 17; section07 and section09 use
    /// some of them again. Of _pos4B the first three are taken.
    /// </summary>
    [SceneSet] public Transform[] _pos4A = [], _pos4B = [];

    // ---- The cut scene

    public override IEnumerator sectionInitial()
    {
        Hub.StageId = KQModel.Stage.story_2_0012;
        _camGuard1!.SetActive(true);
        BattleManager.StoryMode();
        // The intro runs on its own, and this section ends after a second without waiting for it.
        // It goes from dialogueIntro to watchVadiz, afterDialogue1 and afterDialogue2, and the
        // last of these calls goToSection(1). If a link breaks, the mission stays in the cut
        // scene.
        MivolAlarm.Coroutine(dialogueIntro());
        yield return new WaitSeconds(1);
    }

    public virtual IEnumerator dialogueIntro()
    {
        BattleManager.watchAndFollow(MyHero!.DisplayTransform, CameraRate);
        MyHero.FaceRight = true;
        BattleManager.cutsceneGroup?.Object.SetActive(false);
        yield return new WaitSeconds(4.8f);
        MyHero.Talk("!!");
        yield return new WaitSeconds(1.5f);
        MivolAlarm.Coroutine(watchVadiz());
    }

    public IEnumerator watchVadiz()
    {
        Stand(_vadiz!);
        BattleManager.watchAndFollow(_watchPoint!, CameraRate);
        yield return new WaitSeconds(1);
        // Calling afterDialogue1 here runs nothing of its body yet; it makes an enumerator that
        // Say receives as what follows the talk. An enumerator runs once, so a further talk needs
        // a new call.
        Say("2_2_1", afterDialogue1());
    }

    public virtual IEnumerator afterDialogue1()
    {
        _vadiz!.Set(2, "whole_Walk", true);
        // Turns her round from whichever way she looks, so the result depends on how the scene
        // places her.
        _vadiz.FlipX = !_vadiz.FlipX;
        _vadizAnimator!.Enabled = true;
        yield return new WaitSeconds(.3f);
        // Zip stops at the shorter array: with three elites and two figures, the third elite would
        // stay as the scene has it.
        foreach (var (elite, figure) in EliteDidaDaZezs.Zip(_animEliteDidaDaZezs))
        {
            elite.Object.SetActive(true);
            figure.FlipX = true;
            figure.Set(0, "whole_Spawn_shadow", false);
            // Queued on the track where the spawn was just set, so the loop follows the spawn. A
            // second Set would replace it.
            figure.Queue(0, "whole_Skill_Summon_Loop", true);
        }
        BattleManager.ShakeCamera(Brivor.CameraShakingPatern.zombieSpawn);
        yield return new WaitSeconds(1.8f);
        // These three walk in during the talk and belong to the wave of section03, which therefore
        // begins with _posG.
        WalkIn(Beat, _posD!, _posE!, _posF!);
        Say("2_2_2", afterDialogue2());
    }

    public virtual IEnumerator afterDialogue2()
    {
        yield return new WaitSeconds(.3f);
        BattleManager.watchAndFollow(MyHero!.DisplayTransform, CameraRate);
        // Control comes back after the camera has been sent to the hero, and before section 1 asks
        // him to walk.
        BattleManager.ControlMode();
        BattleManager.UIStart();
        goToSection(1);
    }

    // ---- The first stretch

    public override IEnumerator section01()
    {
        _drama!.SetActive(false);
        yield return new WaitSeconds(1);
        Arrow(2.5f, until: 4.5f);
        // No guards are passed, since _camGuard1 has been active since the beginning and stays
        // until section04 hands over to _camGuard2.
        WhenHeroComes(_trigger1!, () => goToSection(2));
    }

    public override IEnumerator section02()
    {
        // Those who wait in the street join the enemy team here, after the hero has reached the
        // first trigger, and half a second before the wave starts.
        Enlist(_fightingsEnemy, BattleManager.teamEnemy);
        yield return new WaitSeconds(.5f);
        goToSection(3);
    }

    public override IEnumerator section03()
    {
        Arrow(.5f, until: 3);
        ReleaseTroop(_posG!);                                       // three are there since the talk
        yield return new WaitSeconds(Beat);
        foreach (var pause in ReleaseInTurn(Beat, _posH, _posI)) yield return pause;
        ClearToNextSection();
    }

    public override IEnumerator section04()
    {
        yield return new WaitSeconds(1);
        WhenHeroComes(_trigger2!, _camGuard1!, _camGuard2!, section: 5);
    }

    // ---- The second

    public override IEnumerator section05()
    {
        HideArrow(2);
        foreach (var pause in ReleaseInTurn(Beat, _posJ, _posK, _posL)) yield return pause;
        yield return new WaitSeconds(6);
        foreach (var pause in ReleaseInTurn(Beat, _posP, _posQ)) yield return pause;
        ClearToNextSection();
    }

    /// <summary>She has found the tower's switch: the neon street goes dark towards the hero, and out of the dark they come.</summary>
    public override IEnumerator section06()
    {
        // Runs beside the wave. The dark covers 84 - 38 = 46 metres in 3 s, a little over 15
        // metres a second, and the first troop is released after 1 s. At .4 s apart about six of
        // the eighteen have come when the last lamp goes out.
        StartRoutine(PowerFails(FirstLampOut, LastLampOut, LampsFail));
        Arrow(.5f, until: 4);
        yield return new WaitSeconds(1);
        BattleManager.UIEnemyIncoming();
        foreach (var pause in ReleaseInTurn(QuickBeat, _pos4A[..18])) yield return pause;
        ClearToNextSection();
    }

    /// <summary>
    /// The light returns before the first troop is released. The range 6..12 leaves out its end, so
    /// the second half takes the six places 6 to 11.
    /// </summary>
    public override IEnumerator section07() => Assault(
        Then(PowerReturns), ReleaseInTurn(Beat, _posS, _posT, _posU, _posV, _posW, _posX), Pause(6), ReleaseInTurn(Beat, _pos4A[6..12]));

    public override IEnumerator section08()
    {
        yield return new WaitSeconds(1);
        Arrow();
        WhenHeroComes(_trigger3!, _camGuard2!, _camGuard3!, section: 9);
    }

    // ---- The third

    public override IEnumerator section09()
    {
        yield return new WaitSeconds(1);
        Arrow(until: 2.5f);
        // Nine troops in two strokes, half a second apart: three from _pos4B, then six from picked
        // places of _pos4A. The highest number used, 17, fits the length that section06 needs
        // anyway.
        ReleaseTogether(_pos4B[..3]);
        yield return new WaitSeconds(Beat);
        ReleaseTogether(_pos4A[14], _pos4A[16], _pos4A[17], _pos4A[15], _pos4A[4], _pos4A[5]);
        ClearToNextSection();
    }

    public override IEnumerator section10()
    {
        // Called before the three seconds of waiting, so the last fight is announced before the
        // cut to the boss.
        LastFight();
        yield return new WaitSeconds(3);
        BattleManager.StoryMode();
        yield return new WaitSeconds(1);
        BattleManager.uiBossIncoming();
        BattleManager.watchAndFollow(_pos2B!, CameraRate);
        ReleaseTogether(_pos2A, _pos2B, _pos2C);
        // Together with the .833 below this makes 3 s for which the camera rests on _pos2B. When
        // changing one, change the other, so that the second StoryMode still falls within the
        // shot.
        yield return new WaitSeconds(2.167f);
        BattleManager.StoryMode();                                  // for those who have come meanwhile
        yield return new WaitSeconds(.833f);
        BattleManager.watchAndFollow(MyHero!.DisplayTransform, CameraRate);
        BattleManager.ControlMode();
        yield return new WaitSeconds(1);
        foreach (var pause in ReleaseInTurn(Beat, _pos2D, _pos2E, _pos2F, _posS, _posT, _posU)) yield return pause;
        ClearToNextSection();
    }

    /// <summary>
    /// Reached when section10 is cleared, so the victory hangs on the number 11 following 10.
    /// </summary>
    public override IEnumerator section11() => Win(after: 1);

    public override Troop[] troopsCalledOnlyOnce => Singles(
        (Minion.ZombieDidaDaZez, 4), (Minion.ZombieChobby_ranged, 1), (Minion.ZombieDidaDaZez, 6), (Minion.ZombieBadass_melee, 1),
        (Minion.ZombieBabe_Katana, 2), (Minion.ZombieDidaDaZez, 18), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 5),
        (Minion.ZombieOrvik, 6), (Minion.ZombieBabe_Katana, 3), (Minion.ZombieOrvik, 3), (Minion.ZombieChobby_ranged, 1),
        (Minion.ZombieBadass_gatling, 1), (Minion.ZombieChobby_ranged, 1), (Minion.ZombieOrvik, 3), (Minion.ZombieDidaDaZez, 15));
}
