/// <summary>Mission 2-4: at the end of the street Vadiz waits, and behind her the police.</summary>
public class KQStageStory14 : KQStageManager
{
    /// <summary>Seconds between two troops, and until the second half of a wave.</summary>
    const float Beat = .5f, Breather = 4;
    const float CameraRate = .15f;

    /// <summary>They come because of their teeth. Seconds until they remember the hero, and where the strongest of them comes last.</summary>
    const float Patience = 4.8f, LongPatience = 10.8f, QueueLasts = 6.5f;
    const string Toothache = "whole_Fear_Loop1";

    [SceneSet] public SceneObject? _camGuard1, _camGuard2, _camGuard3, _camGuard4;
    [SceneSet] public MivolHVSConditionCollider? _trigger1, _trigger2, _trigger3, _trigger4;
    [SceneSet] public Transform? _posA, _posB, _posC, _posD, _posE, _posF, _posG, _posH, _posI, _posJ, _posK, _posL, _posM,
        _posN, _posO, _posP, _posQ, _posR, _posS, _posT, _posU, _posV, _posW, _posX, _posY, _posZ,
        _pos2A, _pos2B, _pos2C, _pos2D, _pos2E, _pos2F, _pos2G, _pos2H, _pos2I, _pos2J, _pos2K, _pos2L,
        _pos2M, _pos2N, _pos2O, _pos2P, _pos2Q, _pos2R, _pos2S, _pos2T, _pos2U, _pos2V, _pos2W, _pos2X,
        _pos3A, _pos3B, _pos3C, _pos3D, _pos3E, _pos3F;

    // The cut scene at the end
    [SceneSet] public Transform? _heroFinalPosition, _watchPoint, _watchPoint2;
    [SceneSet] public MivolHVSConditionCollider? _heroFinalTrigger;
    [SceneSet] public Skeleton? _vadiz;
    [SceneSet] public Animator? _vadizAnimator;

    /// <summary>They rise for the cut scene; those who fight afterwards stand in the lists below.</summary>
    [SceneSet] public Skeleton[] _eliteChobbys = [];
    [SceneSet] public List<KQShellMinion> _fightingsEnemy = [];
    [SceneSet] public List<KQShell> _fightingsAlly = [];
    [SceneSet] public Skeleton[] _policeAnim = [];
    [SceneSet] public SceneObject? _FX_Revival;

    /// <summary>
    /// Read once in sectionInitial and used much later by showEnemyDrama, to put the smoke on the
    /// ground.
    /// </summary>
    float _GroundHeight;

    public override IEnumerator sectionInitial()
    {
        Hub.StageId = KQModel.Stage.story_2_0014;
        _camGuard1!.SetActive(true);
        BattleManager.StoryMode();
        MivolAlarm.Coroutine(dialogueIntro());
        _GroundHeight = _JuskUtility.GetGroundHeight();
        // Hidden until section14 switches her on; otherwise she would stand at the end of the
        // street during all the fights before.
        _vadiz!.Object.SetActive(false);
        yield return new WaitSeconds(1);
    }

    public virtual IEnumerator dialogueIntro()
    {
        LookAtHero();
        yield return new WaitSeconds(4.3f);
        MivolAlarm.Coroutine(AfterDialogue());
    }

    public virtual IEnumerator AfterDialogue()
    {
        BattleManager.ControlMode();
        BattleManager.UIStart();
        goToSection(1);
        yield return new WaitSeconds(1);
    }

    // ---- The first stretch

    public override IEnumerator section01()
    {
        yield return new WaitSeconds(1);
        Arrow(2.5f);
        WhenHeroComes(_trigger1!, () =>
        {
            HideArrow(1);
            // Goes straight to 3 and passes over section 2.
            goToSection(3);
        });
    }

    public override IEnumerator section02()
    {
        yield return new WaitSeconds(.5f);
        goToSection(3);
    }

    /// <summary>
    /// Seven troops within a second: three, two and two, half a second apart.
    /// </summary>
    public override IEnumerator section03() => Assault(AtOnce(_posA, _posB, _posC), Pause(Beat), AtOnce(_posD, _posE), Pause(Beat), AtOnce(_posG, _posH));

    public override IEnumerator section04()
    {
        Arrow(.5f, until: 3);
        foreach (var pause in ReleaseInTurn(Beat, _posJ, _posK, _posL)) yield return pause;
        yield return new WaitSeconds(Breather);
        // After a breather the places of section03 serve again, now with _posF, in two strokes two
        // seconds apart.
        ReleaseTogether(_posA, _posB, _posC);
        yield return new WaitSeconds(2);
        ReleaseTogether(_posD, _posE, _posF);
        ClearToNextSection();
    }

    public override IEnumerator section05()
    {
        Arrow();
        yield return new WaitSeconds(1);
        WhenHeroComes(_trigger2!, _camGuard1!, _camGuard2!, section: 6);
    }

    // ---- The second

    public override IEnumerator section06()
    {
        // Covers the whole section: the first three come from 1 s on, _posI at about 4.5 and the
        // last three until about 9.5, all within 10.8 s. Longer pauses below need a longer
        // LongPatience, or the last would come without a toothache.
        Busy(Toothache, LongPatience);
        yield return new WaitSeconds(1);
        foreach (var pause in ReleaseInTurn(Beat, _posM, _posD, _posE)) yield return pause;
        HideArrow();
        yield return new WaitSeconds(2);
        ReleaseTroop(_posI!);
        yield return new WaitSeconds(Breather);
        foreach (var pause in ReleaseInTurn(Beat, _posP, _posQ, _posR)) yield return pause;
        ClearToNextSection();
    }

    /// <summary>
    /// Here 4.8 s cover the first three, but the second three come after about 5 s and fight at
    /// once.
    /// </summary>
    public override IEnumerator section07() => Assault(Then(() => Busy(Toothache, Patience, right: true)), ReleaseInTurn(Beat, _posS, _posT, _posU), Pause(Breather), ReleaseInTurn(Beat, _posV, _posW, _posX));

    /// <summary>
    /// Twelve troops from eight places; the first four places serve twice.
    /// </summary>
    public override IEnumerator section08() => Assault(ReleaseInTurn(Beat, _posY, _posZ, _pos2A, _pos2B, _pos2C, _pos2D, _pos2E, _pos2F, _posY, _posZ, _pos2A, _pos2B));

    public override IEnumerator section09()
    {
        Arrow(.5f, until: 4);
        yield return new WaitSeconds(1);
        WhenHeroComes(_trigger3!, _camGuard2!, _camGuard3!, section: 10);
    }

    // ---- The third

    /// <summary>They queue for the dentist and are afraid: of him, not of the hero.</summary>
    public override IEnumerator section10() => Assault(
        Then(() => Busy(Toothache, QueueLasts, right: true)),
        ReleaseInTurn(Beat, _pos2G, _pos2H, _pos2I, _pos2J, _pos2K, _pos2L), Pause(2), ReleaseInTurn(Beat, _posM, _posN, _posO));

    public override IEnumerator section11() => Assault(ReleaseInTurn(Beat, _pos2M, _pos2N, _pos2O, _pos2P, _pos2Q, _pos2R));

    public override IEnumerator section12() => Assault(Pause(3), ReleaseInTurn(Beat, _pos2S, _pos2T, _pos2U, _pos2V, _pos2W, _pos2X));

    public override IEnumerator section13()
    {
        Arrow(.5f);
        yield return new WaitSeconds(1);
        // The last handover of the guards, to _camGuard4, where the talk and the final fight take
        // place.
        WhenHeroComes(_trigger4!, _camGuard3!, _camGuard4!, section: 14);
    }

    // ---- Vadiz

    public override IEnumerator section14()
    {
        _vadiz!.Object.SetActive(true);
        Stand(_vadiz);
        yield return new WaitSeconds(3);
        BattleManager.StoryMode();
        // From here the talk leads through startDrama, continueDrama, showEnemyDrama,
        // vadizLeaving, comingPolice and endDrama, which calls goToSection(15). Each link starts
        // the next, so none may be left out.
        MivolAlarm.Coroutine(startDrama());
    }

    public IEnumerator startDrama()
    {
        BattleManager.watchAndFollow(_watchPoint!, CameraRate);
        yield return new WaitSeconds(1.5f);
        MyHero!.state = MyHero.StateIdle;
        MyHero.MovingTarget = _heroFinalPosition!.Position;
        // The hero walks by himself, and the scene goes on when he touches this trigger. It must
        // lie on his way to _heroFinalPosition, or the mission would stay in story mode.
        WhenHeroComes(_heroFinalTrigger!, () => MivolAlarm.Coroutine(continueDrama()));
    }

    public IEnumerator continueDrama()
    {
        yield return new WaitSeconds(1);
        // Stops the walk that startDrama began, before he talks.
        MyHero!.state = MyHero.StateIdle;
        MyHero.Talk("...");
        yield return new WaitSeconds(1);
        Say("2_4_1", showEnemyDrama());
    }

    public IEnumerator showEnemyDrama()
    {
        // Those who will fight are switched on here, but join a team in endDrama, so that they
        // don't take part during the talk.
        foreach (var enemy in _fightingsEnemy) enemy.Object.SetActive(true);
        // The first and the fifth are turned, so the array needs at least five.
        _eliteChobbys[0].FlipX = _eliteChobbys[4].FlipX = true;
        foreach (var riser in _eliteChobbys)
        {
            riser.Object.SetActive(true);
            riser.Set(0, "whole_spawn_zombie", false);
            // The expression makes a copy of the position with another height; the riser himself
            // isn't moved.
            KQPool.spawnFx("FX_BirthSmoke_N", riser.Transform.Position with { Y = _GroundHeight });
        }
        yield return new WaitSeconds(1);
        MyHero!.Talk("!!");
        yield return new WaitSeconds(1.167f);
        // Comes 1 + 1.167 s after the rise began and replaces the spawn with a loop.
        Play(_eliteChobbys, "whole_Idle", true);
        Say("2_4_2", vadizLeaving());
    }

    public IEnumerator vadizLeaving()
    {
        yield return new WaitSeconds(.5f);
        _vadiz!.FlipX = !_vadiz.FlipX;
        _vadizAnimator!.Object.SetActive(true);
        _vadizAnimator.Enabled = true;
        yield return new WaitSeconds(1);
        Say("2_4_3", comingPolice());
    }

    public IEnumerator comingPolice()
    {
        yield return new WaitSeconds(.5f);
        BattleManager.watchAndFollow(_watchPoint2!);
        yield return new WaitSeconds(.5f);
        _FX_Revival!.SetActive(true);
        yield return new WaitSeconds(.2f);
        MivolAlarm.Coroutine(showPolice(0));
        yield return new WaitSeconds(.5f);
        MivolAlarm.Coroutine(showPolice(1));
        // The second policeman starts half a second after the first and needs 2.5 s until he
        // stands idle. The 3.667 s cover that with more than a second to spare before the talk
        // goes on.
        yield return new WaitSeconds(3.667f);
        Say("2_4_4", endDrama());
    }

    /// <summary>
    /// The index picks both the fighter and his figure, so the two arrays must be in the same order
    /// and hold at least two.
    /// </summary>
    public IEnumerator showPolice(int _index)
    {
        _fightingsAlly[_index].Object.SetActive(true);
        yield return new WaitSeconds(2.5f);
        _policeAnim[_index].Set(0, "whole_Idle_EquipMelee", true);
    }

    public IEnumerator endDrama()
    {
        yield return new WaitSeconds(.5f);
        FollowHero();
        yield return new WaitSeconds(1);
        // Both sides join their teams before control returns, so the fight is on when the player
        // can move again.
        Enlist(_fightingsEnemy, BattleManager.teamEnemy);
        Enlist(_fightingsAlly, BattleManager.teamHero);
        BattleManager.ControlMode();
        BattleManager.UIEnemyIncoming();
        _vadizAnimator!.Object.SetActive(false);
        goToSection(15);
    }

    public override IEnumerator section15()
    {
        yield return new WaitSeconds(4);
        foreach (var pause in ReleaseInTurn(Beat, _pos3A, _pos3B, _pos3C, _pos3D, _pos3E, _pos3F)) yield return pause;
        // No section follows, so clearing this wave leads to victory directly.
        ClearToVictory();
    }

    /// <summary>
    /// As in the other missions the order matters: a wave that is made longer or shorter shifts
    /// which kinds the later ones get, if they are drawn in turn.
    /// </summary>
    public override Troop[] troopsCalledOnlyOnce => Singles(
        (Minion.ZombieOrvik, 1), (Minion.ZombieOrvik_diddy, 1), (Minion.ZombieOrvik, 1), (Minion.ZombieOrvik_diddy, 1), (Minion.ZombieOrvik, 1), (Minion.ZombieOrvik_diddy, 2),
        (Minion.ZombieChobby_ranged, 1), (Minion.ZombieChobby_melee, 1), (Minion.ZombieChobby_ranged, 1), (Minion.ZombieDidaDaZez, 6),
        (Minion.EliteChobby_melee, 1), (Minion.ZombieDidaDaZez, 6), (Minion.ZombieOrvik, 3), (Minion.ZombieBadass_gatling, 1), (Minion.ZombieDidaDaZez, 2),
        (Minion.ZombieOrvik_diddy, 1), (Minion.ZombieOrvik, 1), (Minion.ZombieOrvik_diddy, 1), (Minion.ZombieOrvik, 1), (Minion.ZombieOrvik_diddy, 1),
        (Minion.ZombieDidaDaZez, 7), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 5), (Minion.ZombieOrvik_diddy, 9),
        (Minion.ZombieBabe_Katana, 1), (Minion.ZombieDidaDaZez, 1), (Minion.ZombieBabe_Katana, 1), (Minion.ZombieDidaDaZez, 18));
}
