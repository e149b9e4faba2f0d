/// <summary>The first mission: from a cut scene down the whole street, fight by fight, to the last talk.</summary>
public abstract class KQSceneStory1_dorgaTemplate : KQStageManager
{
    /// <summary>
    /// Black is the gap between the two black transitions of dialogueIntro. The first talk begins
    /// UntilTalk after the second one, so .3 + 4 = 4.3 seconds after the intro has ended.
    /// </summary>
    const float Black = .3f, UntilTalk = 4;                         // seconds

    [SceneSet] public Transform? group;
    /// <summary>
    /// Kept so that startDialougeIntro can stop the intro while it is still running.
    /// </summary>
    public IEnumerator? _cutscenIntro;
    [SceneSet] public Transform? _positionStart;
    [SceneSet] public Sprite? _rud, _pepper, _cherry;
    [SceneSet] public Transform? _watchAtInCutScene;
    [SceneSet] public Camera? _cameraCutScene;

    /// <summary>Below it stand "PositionA" to "PositionY".</summary>
    [SceneSet] public Transform? _positons;

    // A fight that the hero comes upon
    [SceneSet] public Transform? _watchFight;
    [SceneSet] public MivolHVSConditionCollider? _triggerWatchPoliceFight;
    [SceneSet] public _JuskTutoringStory01? _tutorialCanvas;

    /// <summary>
    /// The numbers don't follow the sections: section 3 waits for Trigger2, 4 for Trigger3, 6 for
    /// Trigger4, 8 for Trigger5, 10 for Trigger6 and 11 for Trigger7.
    /// </summary>
    [SceneSet] public MivolHVSConditionCollider? Trigger1, Trigger2, Trigger3, Trigger4;
    /// <summary>
    /// These units stand in the scene from the start, but get their team only in
    /// onWatchFightDialogueOver, after the talk about them.
    /// </summary>
    [SceneSet] public List<KQShellMinion> __fightings_Enemy = [];
    [SceneSet] public List<KQShell> __fightings_Ally = [];
    [SceneSet] public SceneObject? StoryTrigger1, StoryTrigger2, Supply1, CamGuard2, GateTrigger3, StoryTrigger3, Supply2, GateTrigger4, Supply3, StoryTrigger4;
    [SceneSet] public MivolHVSConditionCollider? Trigger5;
    [SceneSet] public SceneObject? GateTrigger5;
    [SceneSet] public MivolHVSConditionCollider? Trigger6;
    [SceneSet] public SceneObject? Supply4, CamGuard3;
    [SceneSet] public MivolHVSConditionCollider? Trigger7;
    [SceneSet] public SceneObject? StoryTrigger5, GateTrigger7;
    [SceneSet] public MivolHVSConditionCollider? Trigger8;
    [SceneSet] public SceneObject? StoryTrigger6, GateTrigger8;

    /// <summary>
    /// Searches on each access and keeps nothing. Without _positons the result is null in spite of
    /// the "!".
    /// </summary>
    Transform Place(string name) => _positons?.Child(name)!;

    /// <summary>
    /// The property's own name is the name of the child that is looked up. Whoever renames one of
    /// these must rename the object in the scene too.
    /// </summary>
    public Transform PositionA => Place(nameof(PositionA));
    public Transform PositionD => Place(nameof(PositionD));
    public Transform PositionE => Place(nameof(PositionE));
    public Transform PositionF => Place(nameof(PositionF));
    public Transform PositionG => Place(nameof(PositionG));
    public Transform PositionJ => Place(nameof(PositionJ));
    public Transform PositionK => Place(nameof(PositionK));
    public Transform PositionL => Place(nameof(PositionL));
    public Transform PositionN => Place(nameof(PositionN));
    public Transform PositionO => Place(nameof(PositionO));
    public Transform PositionP => Place(nameof(PositionP));
    public Transform PositionQ => Place(nameof(PositionQ));
    public Transform PositionR => Place(nameof(PositionR));
    public Transform PositionT => Place(nameof(PositionT));
    public Transform PositionU => Place(nameof(PositionU));
    public Transform PositionV => Place(nameof(PositionV));
    public Transform PositionW => Place(nameof(PositionW));
    public Transform PositionX => Place(nameof(PositionX));
    public Transform PositionY => Place(nameof(PositionY));

    public override IEnumerator sectionInitial()
    {
        // Subscribed before the intro starts, so that a skip finds its listener from the first
        // moment.
        BattleManager.onCutsceneSkipped += startDialougeIntro;
        yield return StartRoutine(_cutscenIntro = cutscenIntro());
    }

    public IEnumerator cutscenIntro()
    {
        yield return new WaitSeconds(0);
        if (_watchAtInCutScene is { } place) BattleManager.watchAndFollow(place);
        BattleManager.StoryMode();
        ShowFigure(false);
        // The end of the intro takes the same way as a skip, so the clean-up stands in one place.
        startDialougeIntro(BattleManager);
    }

    void ShowFigure(bool yes) => MyHero?.skeletonAnimation.Object.SetActive(yes);

    /// <summary>Once, whether the player skips the cut scene or sees its end.</summary>
    public void startDialougeIntro(KQBattleManager manager)
    {
        // When the intro itself calls this, it stops the routine that it is running in. Nothing is
        // lost by that, because the call is the intro's last step, and the talk runs as a routine
        // of its own.
        StopRoutine(_cutscenIntro);
        // Without this a later skip event would start the talk a second time.
        BattleManager.onCutsceneSkipped -= startDialougeIntro;
        StartRoutine(dialogueIntro());
    }

    /// <summary>
    /// The intro has put the battle into story mode and hidden the hero's figure. An override that
    /// doesn't call this one must show him again, and must lead on to section 1 as
    /// skipToMoveTutorial does, which also gives control back.
    /// </summary>
    public virtual IEnumerator dialogueIntro()
    {
        FollowHero();
        BattleManager.transitBlackInThenOut();
        ShowFigure(true);
        PresentHero();
        yield return new WaitSeconds(Black);
        BattleManager.transitBlackInThenOut();
        yield return new WaitSeconds(UntilTalk);
        Say("1_1_1", skipToMoveTutorial());
    }

    public IEnumerator skipToMoveTutorial()
    {
        BattleManager.ControlMode();
        if (MyHero is { } hero)
        {
            hero.rootMethod = KQShell.RootMethod.Physics;
            hero.pathfinding = false;
            hero.rootMethod = KQShell.RootMethod.PathFinding;
        }
        BattleManager.FreezeAll = true;
        // Section 1 starts only after the frame in which control, movement and freeze were set has
        // ended.
        yield return WaitFrameEnd.Instance;
        goToSection(1);
    }

    public virtual IEnumerator tutorialStart()
    {
        goToSection(1);
        yield break;
    }

    /// <summary>For the contact with <see cref="_triggerWatchPoliceFight"/>.</summary>
    public IEnumerator onTriggerWatchFight()
    {
        // Switched off first, so that the hero can't set off the scene again during the four
        // seconds of watching or the talk.
        _triggerWatchPoliceFight!.Object.SetActive(false);
        BattleManager.watchAndFollow(_watchFight!);
        BattleManager.StoryMode();
        yield return new WaitSeconds(4);
        Say("1__2", onWatchFightDialogueOver());
    }

    public IEnumerator onWatchFightDialogueOver()
    {
        BattleManager.ControlMode();
        yield return new WaitSeconds(1);
        BattleManager.UIEnemyIncoming();
        // Only now do both sides join in: control is back and a second has passed, so the player
        // doesn't miss the start of the fight. Empty lists are fine, and section 1 follows all the
        // same.
        foreach (var enemy in __fightings_Enemy) enemy.initialize(BattleManager.teamEnemy, appear: true);
        foreach (var ally in __fightings_Ally) ally.initialize(BattleManager.teamHero, appear: true);
        goToSection(1);
    }

    protected static void Show(params SceneObject?[] things) => Switch(things, true);
    protected static void Hide(params SceneObject?[] things) => Switch(things, false);

    static void Switch(SceneObject?[] things, bool on)
    {
        // Things that the scene leaves unset are skipped, so a stage may do without a supply or a
        // gate.
        foreach (var thing in things) thing?.SetActive(on);
    }

    protected void Release(params Transform?[] places) => ReleaseTogether(places);

    public override IEnumerator section01()
    {
        HeroTriggerToNextSection(Trigger1!);
        yield return new WaitSeconds(1);
        Show(StoryTrigger1);
        Release(PositionA);
        ClearToNextSection();
    }

    /// <summary>
    /// The pattern of the fights: release a wave, then ask for the clear. The walks between them
    /// arm a trigger instead, and the hero's contact with it leads on.
    /// </summary>
    public override IEnumerator section02()
    {
        BattleManager.UIPositionWanring();
        Release(PositionG, PositionL);
        ClearToNextSection();
        yield break;
    }

    public override IEnumerator section03()
    {
        Show(Supply1);
        BattleManager.UIShowGogogoRight();
        yield return new WaitSeconds(1);
        HeroTriggerToNextSection(Trigger2!);
        // The trigger's own object is shown after its listener is set, so no contact can come
        // before somebody waits for it. Section 10 does the same with Trigger6.
        Show(StoryTrigger2, Trigger2!.Object);
    }

    public override IEnumerator section04()
    {
        // Unlike what is given to Show, the guard must be set in the scene: without it the section
        // breaks off here, before its trigger is armed, and the mission stands still.
        MIVOL.Utility.IsolateInSiblings(CamGuard2!.Transform);
        BattleManager.UIShowGogogoRight();
        yield return new WaitSeconds(1);
        HeroTriggerToNextSection(Trigger3!);
        Show(GateTrigger3);
    }

    public override IEnumerator section05()
    {
        BattleManager.UIShowGogogoRight();
        BattleManager.UIPositionWanring();
        Release(PositionD, PositionE, PositionF);
        ClearToNextSection();
        yield return new WaitSeconds(1);
    }

    public override IEnumerator section06()
    {
        BattleManager.UIShowGogogoRight();
        Show(Supply2);
        HeroTriggerToNextSection(Trigger4!);
        yield return new WaitSeconds(1);
        Show(StoryTrigger3, GateTrigger4);
    }

    public override IEnumerator section07()
    {
        BattleManager.UIPositionWanring();
        Release(PositionJ, PositionK);
        ClearToNextSection();
        yield break;
    }

    public override IEnumerator section08()
    {
        BattleManager.UIShowGogogoRight();
        Show(Supply3, StoryTrigger4);
        HeroTriggerToNextSection(Trigger5!);
        yield return new WaitSeconds(1);
        Show(GateTrigger5);
    }

    public override IEnumerator section09()
    {
        BattleManager.UIShowGogogoLeft();
        BattleManager.UIPositionWanring();
        Release(PositionN, PositionO, PositionP, PositionQ, PositionR);
        ClearToNextSection();
        // The clear is armed already, so this wait only delays the second warning.
        yield return new WaitSeconds(4);
        BattleManager.UIPositionWanring();
    }

    public override IEnumerator section10()
    {
        BattleManager.UIShowGogogoRight();
        HeroTriggerToNextSection(Trigger6!);
        Show(Supply4);
        yield return new WaitSeconds(1);
        Show(Trigger6!.Object);
    }

    public override IEnumerator section11()
    {
        BattleManager.UIShowGogogoRight();
        MIVOL.Utility.IsolateInSiblings(CamGuard3!.Transform);
        HeroTriggerToNextSection(Trigger7!);
        yield return new WaitSeconds(1);
        Show(StoryTrigger5, GateTrigger7);
    }

    public override IEnumerator section12()
    {
        BattleManager.UIShowGogogoRight();
        BattleManager.UIPositionWanring();
        BattleManager.UIEnemyIncoming();
        Release(PositionT, PositionU, PositionV);
        yield return new WaitSeconds(2);
        Release(PositionW, PositionX, PositionY);
        // Asked for only after the second wave. Armed before the pause, it could be met by killing
        // the first three groups within two seconds, and the last three would come too late.
        ClearToNextSection();
    }

    public override IEnumerator section13()
    {
        yield return new WaitSeconds(1);
        // onClearFighting waits a second of its own, so the last talk begins two seconds after the
        // section.
        yield return StartRoutine(onClearFighting());
    }

    public IEnumerator onClearFighting()
    {
        yield return new WaitSeconds(1);
        BattleManager.StoryMode();
        // Victory hangs on the end of the talk: Win is handed over here and runs when the talk is
        // done.
        Say("1__3", Win());
    }

    IEnumerator Win()
    {
        BattleManager.ControlMode();
        BattleManager.victory();
        yield break;
    }

    public override Troop[] troopsCalledOnlyOnce => Singles((Minion.ZombieDidaDaZez, 1), (Minion.ZombieOrvik, 2), (Minion.ZombieDidaDaZez, 16));

    /// <summary>A film in front of everything. None when there is no such film.</summary>
    public static Skeleton? newCutScene(string fileName)
    {
        if (Hub.GetResourceCache<SceneObject>("CutScenes/" + fileName)?.Copy() is not { } film) return null;
        if (Hub.BattleManager?.cutsceneGroup is { } stage)
        {
            film.Transform.SetParent(stage);
            stage.Object.SetActive(true);
        }
        // Done after the parent is set, so that the film is laid out in the stage's space and
        // keeps nothing of its prefab's scale. Without a cutsceneGroup it stays where Copy has put
        // it.
        MIVOL.Utility.RestTransform(film.Transform);
        film.Transform.LocalScale = Vector3.One;
        var figure = film.GetBelow<Skeleton>();
        figure?.Rebuild();
        // Also null when the film has no Skeleton below it. The copy is in the scene even then,
        // and the stage is switched on.
        return figure;
    }
}
