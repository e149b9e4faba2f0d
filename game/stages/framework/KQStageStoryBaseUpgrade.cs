/// <summary>Missions of the night city. Their places stand in groups and are called by number.</summary>
public abstract class KQStageStoryBaseUpgrade : KQStageManager
{
    /// <summary>Seconds: of the black screen, until somebody speaks, and from the hero's passage until the arrow goes.</summary>
    const float Black = .3f, UntilTalk = 4, ArrowStays = 1;

    /// <summary>Of camera visits: a wait that is none, the camera's rate, the pace of time, and seconds between troops.</summary>
    const float NoDelay = .01f, VisitRate = .1f, VisitPace = .8f, BetweenTroops = .25f;

    public SceneObject? JuskSingletonObject;

    [SceneSet] public Transform? _posGroup;
    [SceneSet] public Transform[] _posGroups = [];
    [SceneSet] public Transform? _tiggerGroup;
    [SceneSet] public MivolHVSConditionCollider[] _tiggerGroups = [];

    /// <summary>Stretches of the street: while one is shown, its borders hold the camera.</summary>
    [SceneSet] public Transform? _camguardGroup;
    [SceneSet] public Transform[] _camguardGroups = [];
    [SceneSet] public Transform? _supplyGroup;
    [SceneSet] public Transform[] _supplyGroups = [];

    /// <summary>
    /// Each read copies the array into a new list, so adding to or removing from that list leaves
    /// the script's own places as they are.
    /// </summary>
    public List<Transform> posGroups => [.. _posGroups];
    public List<MivolHVSConditionCollider> tiggerGroup => [.. _tiggerGroups];
    public List<Transform> camguardGroup => [.. _camguardGroups];
    public List<Transform> supplyGroup => [.. _supplyGroups];

    /// <summary>Every opening begins with it: before, the lists are empty.</summary>
    protected void GatherPlaces()
    {
        // The toolkit's object must be found or made first, because the next line asks for the
        // instance of the component that it carries.
        _JuskUtility.CreateSingletonObject(ref JuskSingletonObject);
        var toolkit = JuskBattleSingleton.Instance;
        // The fields go by ref, so the toolkit can put a whole new array into them. An array that
        // was read before this call may therefore be out of date.
        toolkit.copyConcatByFor(_posGroup, ref _posGroups);
        toolkit.copyConcatByFor(_tiggerGroup, ref _tiggerGroups);
        toolkit.copyConcatByFor(_camguardGroup, ref _camguardGroups);
        toolkit.copyConcatByFor(_supplyGroup, ref _supplyGroups);
    }

    /// <summary>The same for openings that begin with nothing shown: sections switch on what they need.</summary>
    protected void GatherAndHidePlaces()
    {
        GatherPlaces();
        // Triggers and transforms share only Component as a type, so the cast is what lets one
        // loop take them all. The places for troops are left out and stay as the scene has them.
        foreach (Component place in (Component[])[.. _tiggerGroups, .. _camguardGroups, .. _supplyGroups]) place.Object.SetActive(false);
    }

    /// <summary>
    /// The numbers are indices into _posGroups. Their order and repetitions are kept, and a number
    /// outside the array throws. PlacesFrom(5, 3) passes 5, 4, 3 here, and PlacesFrom(4, 4) just 4.
    /// </summary>
    protected Transform[] Places(params ReadOnlySpan<int> numbers)
    {
        var places = new Transform[numbers.Length];
        for (var i = 0; i < places.Length; i++) places[i] = _posGroups[numbers[i]];
        return places;
    }

    /// <summary>All from one number to the other, which may be lower.</summary>
    protected Transform[] PlacesFrom(int first, int last) =>
        Places([.. Enumerable.Range(0, Math.Abs(last - first) + 1).Select(i => first + i * Math.Sign(last - first))]);

    public override IEnumerator sectionInitial()
    {
        // Has to come before the first stretch is switched on below: index 0 needs a filled array.
        GatherPlaces();
        // A script that keeps this method opens under this stage id and with the talk 2_5_1; one
        // with another id or talk has to override it.
        Hub.StageId = KQModel.Stage.story_2_0015;
        _camguardGroups[0].Object.SetActive(true);
        BattleManager.StoryMode();
        MivolAlarm.Coroutine(dialogueIntro("2_5_1"));
        yield return new WaitSeconds(1);
    }

    public virtual IEnumerator dialogueIntro(string _dialogueNumber)
    {
        FollowHero();
        BattleManager.transitBlackInThenOut();
        PresentHero();
        yield return new WaitSeconds(Black);
        BattleManager.transitBlackInThenOut();
        yield return new WaitSeconds(UntilTalk);
        // Waits until the talk is through. Only then does what follows start, as a routine of its
        // own, so this one can end.
        yield return Dialouge(_dialogueNumber);
        StartRoutine(afterDialogue());
    }

    public virtual IEnumerator afterDialogue()
    {
        goToSection(1);
        yield return new WaitSeconds(1);
    }

    /// <summary>Opens the next stretch of the street when the hero comes to a trigger.</summary>
    public virtual IEnumerator CameraGuardToNextSection(int TriggerNumber, int currentCamGuardNumber, int currentSectionNumber, int supplyNumber)
    {
        yield return new WaitSeconds(1);
        Arrow();
        // The callback runs long after this routine has ended and works with the numbers it was
        // given at the call, not with a state that is looked up later.
        WhenHeroComes(_tiggerGroups[TriggerNumber], () =>
        {
            HideArrow(ArrowStays);
            // Of four stretches, number 2 gives way to number 3. Number 3 has no successor, so it
            // stays shown and goes on holding the camera.
            if (currentCamGuardNumber + 1 < _camguardGroups.Length)
            {
                _camguardGroups[currentCamGuardNumber].Object.SetActive(false);
                _camguardGroups[currentCamGuardNumber + 1].Object.SetActive(true);
            }
            // Stands outside the condition, so the story moves on from the last stretch too.
            goToSection(currentSectionNumber + 1);
        });
    }

    /// <summary>Shows where three troops appear, then gives control back.</summary>
    public virtual IEnumerator WatchTheNewBron(float delay, int currentSectionNumber, Transform transform0, Transform transform1, Transform transform2, bool bBossUI, bool bQuest, string questText)
    {
        // A delay of up to .01 is not waited for at all: callers pass 0 to begin at once.
        if (MathF.Abs(delay) > NoDelay) yield return new WaitSeconds(delay);
        BeginVisit(bQuest);
        yield return new WaitSeconds(1);
        BattleManager.UIPositionWanring();
        BattleManager.watchAndFollow(transform0, VisitRate);
        yield return new WaitSeconds(.5f);
        // Counted from BeginVisit, the troops come at 1.5, 1.75 and 2 seconds, and the camera
        // turns back at about 4.67. Who changes one wait moves everything after it.
        ReleaseTroop(transform0);
        yield return new WaitSeconds(BetweenTroops);
        ReleaseTroop(transform1);
        yield return new WaitSeconds(BetweenTroops);
        ReleaseTroop(transform2);
        yield return new WaitSeconds(1.667f);
        BattleManager.StoryMode();
        yield return new WaitSeconds(1);
        // Without a hero the camera stays where it is, but the visit still ends below, or the
        // player would never get control back.
        if (MyHero is { } hero) BattleManager.watchAndFollow(hero.display, VisitRate);
        EndVisit(bBossUI, bQuest, questText, currentSectionNumber);
    }

    /// <summary>The same from a place of its own, in slow motion.</summary>
    public virtual IEnumerator WatchTheNewBronNewTransform(float delay, Transform watchTransform, float watchSpeed, int currentSectionNumber, Transform transform0, Transform transform1, Transform transform2, bool bBossUI, bool bQuest, string questText)
    {
        if (MathF.Abs(delay) > NoDelay) yield return new WaitSeconds(delay);
        BeginVisit(bQuest);
        yield return new WaitSeconds(2.5f);
        BattleManager.UIPositionWanring();
        // The camera goes to a point of the caller's choice and at his rate, while the troops may
        // appear elsewhere.
        BattleManager.watchAndFollow(watchTransform, watchSpeed);
        // The pace belongs to the whole game, not to this routine. Any new way out of the method
        // before it is set back to 1 must restore it as well.
        Clock.Scale = VisitPace;
        ReleaseTroop(transform0);
        yield return new WaitSeconds(BetweenTroops);
        ReleaseTroop(transform1);
        yield return new WaitSeconds(BetweenTroops);
        ReleaseTroop(transform2);
        yield return new WaitSeconds(2);
        Clock.Scale = 1;
        FollowHero();
        EndVisit(bBossUI, bQuest, questText, currentSectionNumber);
    }

    /// <summary>
    /// Pairs with EndVisit, and both must get the same quest flag: what is hidden here is shown
    /// again only there.
    /// </summary>
    void BeginVisit(bool quest)
    {
        if (quest) BattleManager.questGroup?.SetActive(false);
        BattleManager.StoryMode();
    }

    void EndVisit(bool boss, bool quest, string questText, int section)
    {
        BattleManager.ControlMode();
        // Shows the quest group again, now with the new text. Without the flag the text is ignored
        // and the group is left alone.
        if (quest) _JuskUtility.ShowQuestText(true, questText);
        if (boss) BattleManager.uiBossIncoming();
        else BattleManager.UIEnemyIncoming();
        // Comes last, so that the next section starts with control given back and the announcement
        // already made.
        goToSection(section + 1);
    }

    /// <summary>
    /// The runs unroll to 114 troops of one unit. A kind returns in many runs because their order
    /// is kept: merging two runs of the same kind would change who comes when.
    /// </summary>
    public override Troop[] troopsCalledOnlyOnce => Singles(
        (Minion.EliteDidaDaZez, 2), (Minion.ZombieDidaDaZez, 1), (Minion.ZombieBabe_Katana, 3), (Minion.ZombieChobby_ranged, 3),
        (Minion.ZombieDidaDaZez, 3), (Minion.EliteChobby_ranged, 1), (Minion.ZombieBabe_Katana, 1), (Minion.ZombieDidaDaZez, 1),
        (Minion.EliteChobby_melee, 1), (Minion.ZombieDidaDaZez, 2), (Minion.EliteDidaDaZez, 1), (Minion.ZombieBabe_Katana, 2),
        (Minion.ZombieDidaDaZez, 4), (Minion.EliteBabe_chainsaw, 1), (Minion.ZombieDidaDaZez, 8), (Minion.EliteBabe_chainsaw, 1),
        (Minion.ZombieDidaDaZez, 1), (Minion.ZombieOrvik, 2), (Minion.ZombieOrvik_diddy, 1), (Minion.ZombieOrvik, 2),
        (Minion.ZombieOrvik_diddy, 1), (Minion.ZombieOrvik, 2), (Minion.ZombieOrvik_diddy, 1), (Minion.ZombieOrvik, 2),
        (Minion.ZombieOrvik_diddy, 2), (Minion.ZombieOrvik, 1), (Minion.ZombieOrvik_diddy, 2), (Minion.ZombieOrvik, 1),
        (Minion.ZombieOrvik_diddy, 1), (Minion.ZombieChobby_ranged, 1), (Minion.ZombieDidaDaZez, 10), (Minion.ZombieChobby_ranged, 1),
        (Minion.ZombieDidaDaZez, 2), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 7), (Minion.EliteBadass_melee, 1),
        (Minion.ZombieDidaDaZez, 4), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 3), (Minion.EliteBadass_melee, 1),
        (Minion.ZombieDidaDaZez, 6), (Minion.ZombieChobby_ranged, 1), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 2),
        (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 4), (Minion.EliteBadass_melee, 1), (Minion.ZombieDidaDaZez, 3),
        (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 1), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 1),
        (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 1), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 2));
}
