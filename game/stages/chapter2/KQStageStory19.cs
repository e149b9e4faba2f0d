/// <summary>Mission 2-9: Vadiz wants the energy tower, and sends everybody she has.</summary>
public class KQStageStory19 : KQStageStoryBaseUpgrade
{
    /// <summary>Seconds between two troops.</summary>
    const float Beat = .5f;
    const float CameraRate = .15f;
    /// <summary>
    /// "Guard the energy tower", the text given to EscortMode in section02.
    /// </summary>
    const string Quest = "守護能源塔";

    [SceneSet] public JuskDefenceEnergyTower? _defenceTarget;
    [SceneSet] public Transform? _defence, EscortHPBar;

    /// <summary>The hero names the sections as they begin.</summary>
    [SceneSet] public bool bDebugMode;

    // The cut scenes
    [SceneSet] public SceneObject? _vadizDrama, _enemyDrama, _policeAlly;
    [SceneSet] public Transform? _watchVadizPoint;
    [SceneSet] public Skeleton? _vadizSkeleton;
    [SceneSet] public Animator? _vadizAnimator;
    /// <summary>
    /// The melee group needs at least three figures: AfterDialog02 takes the first two as a slice
    /// and the third by its index, and a shorter array throws there.
    /// </summary>
    [SceneSet] public Skeleton[] _chobbyRangeSkeletons = [], _chobbyMeleeSkeletons = [];
    [SceneSet] public SceneObject[] _birthSmokes = [];
    [SceneSet] public List<KQShell> _fightingsAlly = [];

    public override IEnumerator sectionInitial()
    {
        // Started beside the introduction and not waited for. The same tower is handed to
        // EscortMode in section02, long after this.
        StartRoutine(_defenceTarget!.Initialize());
        // Added to the present position, not set, so a second run would lift the bar another 100.
        EscortHPBar!.Position += new Vector3(0, 100, 0);        // the screen shows the tower's health
        _policeAlly!.SetActive(true);
        // The figures of the cut scene stay hidden until AfterDialog02 calls them up.
        _enemyDrama!.SetActive(false);
        GatherAndHidePlaces();
        Hub.StageId = KQModel.Stage.story_2_0019;
        BattleManager.StoryMode();
        yield return new WaitSeconds(5);
        // The introduction is a chain: each routine ends by handing the next one to Say, from here
        // through AfterDialog01 and AfterDialog02 to ActiveAlly, which opens section 1.
        Say("2_9_1", AfterDialog01());
    }

    /// <summary>Vadiz is here.</summary>
    public IEnumerator AfterDialog01()
    {
        yield return new WaitSeconds(1);
        Stand(_vadizSkeleton!);
        _vadizSkeleton!.FlipX = true;
        yield return new WaitSeconds(.5f);
        // The camera leaves for Vadiz only half a second after she has turned, and has another
        // half second before she speaks.
        BattleManager.watchAndFollow(_watchVadizPoint!, CameraRate);
        yield return new WaitSeconds(.5f);
        Say("2_9_2", AfterDialog02());
    }

    /// <summary>She calls her servants and goes.</summary>
    public IEnumerator AfterDialog02()
    {
        // A new array, but the same figures: what is done to them through it holds for the two
        // groups as well.
        Skeleton[] all = [.. _chobbyRangeSkeletons, .. _chobbyMeleeSkeletons];
        yield return new WaitSeconds(.5f);
        // The parent is switched on before smoke, direction and animation are set, so the figures
        // are there when they are told to rise.
        _enemyDrama!.SetActive(true);
        foreach (var smoke in _birthSmokes) smoke.SetActive(true);
        foreach (var zombie in all) zombie.FlipX = true;
        Play(all, "whole_Spawn", false);
        BattleManager.ShakeCamera(Brivor.CameraShakingPatern.zombieSpawn);
        // The spawn animation plays once and this wait gives it its time before idle replaces it.
        // Another spawn animation needs another number here.
        yield return new WaitSeconds(2.167f);
        Play(all, "whole_Idle", true);
        yield return new WaitSeconds(.5f);
        // She is turned back before the animator takes over and carries her off.
        _vadizSkeleton!.FlipX = false;
        _vadizAnimator!.Enabled = true;
        yield return new WaitSeconds(.5f);
        // The ranged ones and the first two of the melee group move at once. The third still
        // stands idle and follows .6167 seconds later, turned the other way and with an animation
        // of its own.
        Play(_chobbyRangeSkeletons, "whole_Melee_EquipNothing2", true);
        Play(_chobbyMeleeSkeletons[..2], "whole_Melee_EquipNothing1", true);
        yield return new WaitSeconds(.6167f);
        _chobbyMeleeSkeletons[2].FlipX = false;
        _chobbyMeleeSkeletons[2].Set(0, "whole_Melee_EquipNothing3", true);
        yield return new WaitSeconds(1);
        // The camera gets half a second to return to the hero before Vadiz's part of the scene is
        // switched off.
        BattleManager.watchAndFollow(MyHero!.DisplayTransform, CameraRate);
        yield return new WaitSeconds(.5f);
        _vadizDrama!.SetActive(false);
        WalkIn(.2f, PlacesFrom(0, 4));
        Say("2_9_3", ActiveAlly());
    }

    /// <summary>The police are ready.</summary>
    public IEnumerator ActiveAlly()
    {
        // A query, not a list: each of the two Play calls below goes through the allies again.
        var squad = _fightingsAlly.Select(ally => ally.skeletonAnimation);
        Play(squad, "whole_Melee_EquipMelee_Combo1", false);
        yield return new WaitSeconds(1);
        Play(squad, "whole_Idle_EquipMelee", true);
        goToSection(1);
    }

    // ---- The defence

    void Speak()
    {
        // Two digits at least, so section 7 is announced as "section07".
        if (bDebugMode) JuskBattleSingleton.Instance.DialogHeroTalk($"section{BattleManager.CurrentSection:00}");
    }

    public override IEnumerator section01()
    {
        Speak();
        BattleManager.UIDefendMode(_defence!);
        yield return new WaitSeconds(.5f);
        goToSection(2);
    }

    public override IEnumerator section02()
    {
        Speak();
        _enemyDrama!.SetActive(false);                              // the figures of the cut scene make room for fighters
        _camguardGroups[0].Object.SetActive(true);
        // The squad belongs to the hero's team before control begins and the first enemies are
        // released.
        Enlist(_fightingsAlly, BattleManager.teamHero);
        BattleManager.ControlMode();
        // The section waits for what EscortMode returns, so no troop comes before that is done.
        yield return BattleManager.EscortMode(_defenceTarget!, Quest);
        // Place 5 opens the row and closes it: seven releases from six places.
        foreach (var pause in ReleaseInTurn(Beat, Places(5, 6, 7, 8, 3, 4, 5))) yield return pause;
        ClearToNextSection();
    }

    public override IEnumerator section03()
    {
        Speak();
        yield return new WaitSeconds(.5f);
        foreach (var pause in ReleaseInTurn(Beat, PlacesFrom(9, 10))) yield return pause;
        // Time alone separates these waves. The next one comes after 6 and then 8 seconds even if
        // the last still stands; only the end of the section asks for a clear field.
        yield return new WaitSeconds(6);
        foreach (var pause in ReleaseInTurn(Beat, PlacesFrom(11, 12))) yield return pause;
        yield return new WaitSeconds(8);
        foreach (var pause in ReleaseInTurn(Beat, Places(15, 16, 19, 20))) yield return pause;
        ClearToNextSection();
    }

    public override IEnumerator section04()
    {
        Speak();
        // These are the numbers between 13 and 20 that section03 left out.
        foreach (var pause in ReleaseInTurn(Beat, Places(13, 14, 17, 18))) yield return pause;
        ClearToNextSection();
    }

    public override IEnumerator section05()
    {
        Speak();
        yield return new WaitSeconds(2);
        // The whole range at one moment. Section06 uses the same places again, one every half
        // second.
        ReleaseTogether(PlacesFrom(21, 32));
        ClearToNextSection();
    }

    public override IEnumerator section06()
    {
        Speak();
        yield return new WaitSeconds(1);
        foreach (var pause in ReleaseInTurn(Beat, PlacesFrom(21, 32))) yield return pause;
        ClearToNextSection();
    }

    public override IEnumerator section07()
    {
        Speak();
        BattleManager.UIEnemyIncoming();
        yield return new WaitSeconds(1);
        // Eleven troops at once, then after one Beat the range from 57 to 59 one by one.
        ReleaseTogether(Places(35, 38, 40, 41, 43, 45, 46, 48, 51, 52, 54));
        yield return new WaitSeconds(Beat);
        foreach (var pause in ReleaseInTurn(Beat, PlacesFrom(57, 59))) yield return pause;
        ClearToNextSection();
    }

    public override IEnumerator section08()
    {
        // Control is away for 2 + 2.6 = 4.6 seconds and comes back before section 9 begins. Place
        // 76, which the camera watches, lies in the middle of the range released.
        BattleManager.StoryMode();
        yield return new WaitSeconds(2);
        BattleManager.uiBossIncoming();
        BattleManager.watchAndFollow(_posGroups[76]);
        ReleaseTogether(PlacesFrom(75, 77));
        yield return new WaitSeconds(2.6f);
        BattleManager.ControlMode();
        goToSection(9);
    }

    public override IEnumerator section09()
    {
        LastFight();
        Speak();
        // LastFight has already been called, so these five seconds are part of the last fight and
        // not a rest before it.
        yield return new WaitSeconds(5);
        // Place 1 is both the first of the range and the extra one at the end.
        foreach (var pause in ReleaseInTurn(Beat, [.. PlacesFrom(1, 8), _posGroups[1]])) yield return pause;
        ClearToNextSection();
    }

    public override IEnumerator section10()
    {
        Speak();
        // Whoever is still there falls first, and a second passes before the victory is declared.
        _JuskUtility.killAllEmenies();
        yield return new WaitSeconds(1);
        BattleManager.victory();
    }

    /// <summary>
    /// Built anew at each read. The numbers add up to 172, spread over many pairs of the same
    /// kinds, so a change to one kind means looking through the whole list.
    /// </summary>
    public override Troop[] troopsCalledOnlyOnce => Singles(
        (Minion.ZombieDidaDaZez, 12), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 1), (Minion.ZombieChobby_ranged, 2), (Minion.ZombieDidaDaZez, 4),
        (Minion.ZombieBabe_Katana, 1), (Minion.ZombieDidaDaZez, 1), (Minion.ZombieBabe_Katana, 1), (Minion.EliteBabe_chainsaw, 1), (Minion.ZombieOrvik, 12),
        (Minion.ZombieBadass_gatling, 1), (Minion.ZombieDidaDaZez, 22), (Minion.ZombieBabe_Katana, 3), (Minion.ZombieBadass_melee, 1), (Minion.ZombieChobby_melee, 1),
        (Minion.ZombieDidaDaZez, 19), (Minion.ZombieBadass_melee, 3), (Minion.ZombieDidaDaZez, 20), (Minion.ZombieChobby_melee, 3), (Minion.EliteBadass_gatling, 1),
        (Minion.EliteChobby_melee, 2), (Minion.ZombieChobby_ranged, 1), (Minion.ZombieDidaDaZez, 10), (Minion.ZombieChobby_ranged, 1), (Minion.ZombieDidaDaZez, 2),
        (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 7), (Minion.EliteBadass_melee, 1), (Minion.ZombieDidaDaZez, 4), (Minion.ZombieChobby_melee, 1),
        (Minion.ZombieDidaDaZez, 3), (Minion.EliteBadass_melee, 1), (Minion.ZombieDidaDaZez, 6), (Minion.ZombieChobby_ranged, 1), (Minion.ZombieChobby_melee, 1),
        (Minion.ZombieDidaDaZez, 2), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 4), (Minion.EliteBadass_melee, 1), (Minion.ZombieDidaDaZez, 3),
        (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 1), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 1), (Minion.ZombieChobby_melee, 1),
        (Minion.ZombieDidaDaZez, 1), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 2));
}
