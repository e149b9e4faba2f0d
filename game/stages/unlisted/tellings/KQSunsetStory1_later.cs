/// <summary>Mission 1-1 as a short film: three lessons, the sheriff's rescue, and a boss for the first ultimate.</summary>
public class KQSunsetStory1_later : KQStageManager2
{
    const string Film = "Story1_intro", Goal = "Boss Fight !";
    const float FilmHeight = 10;                                    // metres above the street, where nothing else is seen
    const float Black = .3f;                                        // seconds
    const float Stubborn = 500, StubbornFor = 999;                  // percent and seconds: nobody dies while the sheriff talks

    // Lessons: the player confirms each panel
    [SceneSet(Needed = true)] public SceneObject? MovingTutorial, AttackTutorial, TutorialUltimate;
    [SceneSet(Needed = true)] public MivolEventCollider? triggerMoving, trigger2, triggerToSheriff;

    // The rescue
    [SceneSet(Needed = true)] public KQShellSherif? Sherirf;
    [SceneSet] public KQShell[] Ally = [], Enemies = [];
    [SceneSet(Needed = true)] public Transform? HeroFeet;
    [SceneSet(Needed = true)] public SceneObject? SrotyWall;

    [SceneSet(Needed = true)] public KQShell? Boss;

    // The thumbs' part of the interface. It comes with the battle
    public KQBattleUISkill? uiUlitimate;
    /// <summary>
    /// Filled in AfterBattleManagerInitialized. Each may stay null if the interface lacks that
    /// part, so they are used with ?. throughout.
    /// </summary>
    public SceneObject? UIJoystick, UIActions;

    /// <summary>
    /// Set only while the film belongs to the stage: section01 destroys it and clears the field.
    /// </summary>
    Skeleton? _cutSceneIntro;

    /// <summary>He comes when the film is over.</summary>
    public override bool HeroAppearState => false;

    public override void AfterBattleManagerInitialized()
    {
        uiUlitimate = BattleManager.BattleUISlots?.skill;
        UIJoystick = BattleManager.InputManger?.Object;
        UIActions = BattleManager.BattleUISlots?.Object;
    }

    public override IEnumerator sectionInitial()
    {
        BattleManager.BackgroundMusicFadeTo(KQBattleManager.BgmState.Story, .1f);
        StageSpawn(Minion.ZombieDidaDaZez);
        // The button for the ultimate stays hidden until section09, where it is taught.
        uiUlitimate?.Object.SetActive(false);
        // Listened for before the film starts, so that a skip is caught from its first moment.
        BattleManager.onCutsceneSkipped += startDialougeIntro;
        if (MyHero is { } hero)
        {
            // The hero waits unseen, idle and with his health locked. Section01 makes him active
            // and lets him appear.
            hero.AddBuff(KQMBuff.Ids.HealthLock);
            hero.state = hero.StateIdle;
            hero.Object.SetActive(false);
        }
        // With 0 minutes played the settings button is hidden; from the first full minute on it is
        // shown.
        BattleManager.SettingButton?.SetActive(Me.PlayTimeInMinutes != 0);
        _cutSceneIntro = KQSceneStory1_dorgaTemplate.newCutScene(Film);
        BattleManager.WatchAt(Vector3.UnitY * FilmHeight);
        // The wait below lasts as long as the animation on track 0. Without a film the length is
        // 0, and the stage goes on to section 1 almost at once.
        var length = _cutSceneIntro?.Current(0)?.Length ?? 0;
        BattleManager.StoryMode();
        yield return new WaitSeconds(length);
        // After a skip this routine may still be waiting while the stage is already in section 1
        // or later. The check keeps the late end of the film from throwing the player back.
        if (BattleManager.CurrentSection == 0) startDialougeIntro(BattleManager);
    }

    public void startDialougeIntro(KQBattleManager manager)
    {
        // Both the skip and the end of the film lead here. It stops listening first, so a further
        // skip cannot start section 1 again.
        manager.onCutsceneSkipped -= startDialougeIntro;
        goToSection(1);
    }

    public void ConfirmTutorial()
    {
        // All three panels share this one handler, so it closes each of them without asking which
        // was open. The next section then follows: 1 to 2, 3 to 4, 8 to 9.
        MovingTutorial!.SetActive(false);
        TutorialUltimate!.SetActive(false);
        AttackTutorial!.SetActive(false);
        GoToNextSection();
    }

    public override IEnumerator section01()
    {
        if (_cutSceneIntro.IsAlive()) _cutSceneIntro.Object.Destroy();
        _cutSceneIntro = null;
        FollowHero();
        BattleManager.transitBlackInThenOut();
        if (MyHero is { } hero) hero.FaceRight = true;
        BattleManager.cutsceneGroup?.Object.SetActive(false);
        yield return new WaitSeconds(Black);
        BattleManager.transitBlackInThenOut();
        // The hero is asked for again after the wait instead of being kept from above. He is made
        // active before he gets his appearing state, which replaces the idle one from
        // sectionInitial.
        if (MyHero is { } arriving)
        {
            arriving.Object.SetActive(true);
            arriving.state = arriving.stateAppear;
        }
        yield return new WaitSeconds(4);
        yield return Dialouge("1_1_1");
        yield return new WaitSeconds(.7f);
        BattleManager.StoryMode();
        // The section ends here without naming a successor: the stage stays until the player
        // confirms and ConfirmTutorial moves it on.
        MovingTutorial!.SetActive(true);
    }

    public override IEnumerator section02()
    {
        MovingTutorial!.SetActive(false);
        BattleManager.ControlMode();
        yield return BattleManager.UIStart();
        HeroTriggerToNextSection(triggerMoving!, true);
    }

    public override IEnumerator section03()
    {
        BattleManager.StoryMode();
        MyHero?.Talk("！");
        yield return new WaitSeconds(1);
        // Two ways lead out of here. Confirming the panel goes to section 4, beating the first
        // zombie goes to 5, and the second can happen while the panel is still to come or still
        // open.
        ReleaseTroopsAndClear(() => goToSection(5));
        yield return new WaitSeconds(2);
        BattleManager.StoryMode();
        AttackTutorial!.SetActive(true);
    }

    public override IEnumerator section04()
    {
        // This section only gives control back. The way onward is the callback that section03 has
        // left, which leads to section 5.
        AttackTutorial!.SetActive(false);
        yield return new WaitSeconds(.5f);
        BattleManager.ControlMode();
        BattleManager.PrisonCameraAtHeroPosition();
    }

    public override IEnumerator section05()
    {
        // A grenade may have beaten the first ones before the lesson that gives control.
        AttackTutorial!.SetActive(false);
        // True only if section 4 did not get to hand over control. What it would have done is made
        // up for here, and otherwise not repeated.
        if (!BattleManager.InControlMode)
        {
            BattleManager.ControlMode();
            BattleManager.PrisonCameraAtHeroPosition();
        }
        ClearToTriggerToNextSection(trigger2!);
        yield break;
    }

    public override IEnumerator section06() => Fight(() => ClearToTriggerToNextSection(triggerToSheriff!));

    public override IEnumerator section07()
    {
        var sheriff = Sherirf!;
        BattleManager.StoryMode();
        // The hero walks to his mark by himself while the camera drifts slowly to the sheriff.
        if (MyHero is { } hero) hero.MovingTarget = HeroFeet!.Position;
        BattleManager.watchAndFollow(sheriff.display, .05f);
        sheriff.initialize(BattleManager.teamHero, appear: false);
        Pose(sheriff, "whole_Idle_EquipSMG_sheriff");
        // One buff for both sides, so the fight goes on in the background during the talk without
        // a winner. It is taken off by its id further down.
        var patience = new KQMBuff(KQMBuff.Ids.SkullDefence) { duration = StubbornFor, value = Stubborn };
        Fighters(Ally, BattleManager.teamHero, patience);
        Fighters(Enemies, BattleManager.teamEnemy, patience);
        yield return new WaitSeconds(3);

        BattleManager.StoryMode();
        sheriff.StoryMode();
        sheriff.FaceRight = false;
        sheriff.Talk("!");
        yield return Dialouge("1_1_2");
        sheriff.Owner = MyHero;
        BattleManager.ControlMode();
        // The wall goes before the protection does, and the clear is asked for last: the fight can
        // be decided only when the hero can take part in it.
        ClearAway(SrotyWall!);
        foreach (var unit in (KQShell[])[.. Ally, .. Enemies]) unit.RemoveAllBuffWithId(KQMBuff.Ids.SkullDefence);
        BattleManager.PrisonCameraAtHeroPosition();
        ClearToNextSection();
    }

    static void Fighters(KQShell[] units, KQTeam team, KQMBuff buff)
    {
        // The order matters: a unit gets its team, then the buff, and only then starts to fight,
        // so it is protected from the first blow.
        foreach (var unit in units)
        {
            unit.initialize(team, appear: false);
            unit.AddBuff(buff);
            unit.BattleMode();
        }
    }

    public override IEnumerator section08()
    {
        var boss = Boss!;
        yield return new WaitSeconds(2);
        BattleManager.FreePrisonerCamera();
        // The boss has to be active before the camera follows him and before he is initialised
        // with his appearance. Shake, smoke and sound then mark his landing.
        boss.Object.SetActive(true);
        BattleManager.watchAndFollow(boss.display);
        boss.initialize(BattleManager.teamEnemy, appear: true);
        BattleManager.ShakeCamera(Brivor.CameraShakingPatern.grenade);
        yield return new WaitSeconds(.2f);
        KQPool.spawnFx("fxHerooAppearGroundedSmoke", boss.PositionFeet);
        KQAudio.Play3D(boss.PositionFeet, "explode", 1);
        yield return new WaitSeconds(1);
        BattleManager.StoryMode();
        BattleManager.UIEnemyIncoming();
        yield return new WaitSeconds(3);
        FollowHero();
        yield return new WaitSeconds(2);
        // He is held still while the player reads the panel. Section09 sets him free with
        // BattleMode, so the two calls belong together.
        boss.StoryMode();
        TutorialUltimate!.SetActive(true);
    }

    public override IEnumerator section09()
    {
        BattleManager.StoryMode();
        TutorialUltimate!.SetActive(false);
        uiUlitimate?.StartShine();
        // The hero gets his fury as a gift, so the ultimate need not be earned before this lesson.
        if (MyHero is { } hero) hero.fury.rate = 1;
        uiUlitimate?.Object.SetActive(true);
        // Joystick and actions are gone for one second while the ultimate is shown, and return
        // before control does.
        UIJoystick?.SetActive(false);
        UIActions?.SetActive(false);
        yield return new WaitSeconds(1);
        BossHpBar(Boss!, Goal);
        BattleManager.targetHpSlider?.Object.SetActive(true);
        // The boss's death ends the whole fight: the zombies that came with him fall too and do
        // not hold up the clear below. It is set before he starts fighting, so his death cannot be
        // missed.
        Boss!.Died += (_, _) => BattleManager.KillAllEnemies();
        UIJoystick?.SetActive(true);
        UIActions?.SetActive(true);
        BattleManager.ControlMode();
        Boss.BattleMode();
        BattleManager.PrisonCameraAtHeroPosition();
        ClearToNextSection();
    }

    public override IEnumerator section10()
    {
        var sheriff = Sherirf!;
        yield return new WaitSeconds(2);
        BattleManager.StoryMode();
        // The sheriff walks to the hero's left, SheriffAside away; the four seconds below are his
        // time to get there.
        sheriff.MovingTarget = HeroPosition - Vector3.UnitX * SheriffAside;
        yield return new WaitSeconds(4);
        // Friends turn to the hero: with the hero at X 5 and a friend at X 3, 5 > 3 gives true and
        // the friend looks right. The hero is left out because he turns to the sheriff instead.
        foreach (var friend in BattleManager.teamHero.Alives.OfType<KQShell>().Where(friend => friend != MyHero))
            friend.FaceRight = HeroPosition.X > friend.Position.X;
        if (MyHero is { } hero)
        {
            hero.FaceRight = sheriff.Position.X > hero.Position.X;
            hero.Talk("...");
        }
        yield return Dialouge("1_1_3");
        BattleManager.victory();
    }

    /// <summary>
    /// Five queues, as many as the sections that ask for a clear: 3, 5, 6, 7 and 9. They bring 1,
    /// 5, 7, 10 and 8 zombies. Whoever adds or removes a fight has to keep the two in step.
    /// </summary>
    public override TroopDataQueues GetTroopQueues() => new(
        Queue((1, Pattern.Center)),
        Queue((2, Pattern.Left), (3, Pattern.Right)),
        Queue((1, Pattern.Center), (3, Pattern.Right), (3, Pattern.Both)),
        Queue((4, Pattern.Right), (3, Pattern.Both), (3, Pattern.Right)),
        Queue((8, Pattern.Right)));

    static TroopClearedQueue Queue(params (byte Count, Pattern From)[] waves) => new(waves.Select(wave => new TroopWrapper(Minion.ZombieDidaDaZez, wave.Count, wave.From)));
}
