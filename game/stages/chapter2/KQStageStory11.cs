/// <summary>Mission 2-1: three stretches of a city that doesn't sleep.</summary>
public class KQStageStory11 : KQStageStoryBase
{
    /// <summary>Seconds between two troops, and between the three that the camera shows.</summary>
    const float Beat = .5f, QuickBeat = .25f;
    const float CameraRate = .15f;

    /// <summary>Seconds until the taxi comes, and that it takes until all are out of it; metres from the hero to its stop.</summary>
    const float UntilTaxi = 2.2f, TaxiStays = 8.6f, BeforeHero = 3.5f;

    /// <summary>They get in line beside it, so that they can be counted. Seconds until the last is there and they set off.</summary>
    const float UntilAllOut = 6.8f;
    const string Excited = "whole_Victory";

    [SceneSet] public Transform? _pos2G, _pos2H, _pos2I, _pos2J, _pos2K, _pos2L, _pos2P, _pos2Q, _pos2R;
    /// <summary>
    /// Sections address these by number: section04 takes 1, 2 and 4 to 11, section07 takes 12 to
    /// 23. So the scene must fill at least 24 places, and changing their order moves troops to
    /// other spots.
    /// </summary>
    [SceneSet] public Transform[] _posExtraA = [];

    /// <summary>The places at its doors lie at its stop.</summary>
    [SceneSet] public Animator? _taxi;
    [SceneSet] public Transform? _taxiStop;

    public override IEnumerator sectionInitial()
    {
        // Having no yield of its own, this method runs at the call: the stage id is set before the
        // enumerator of the base takes its first step. With a yield in here it would wait until
        // that enumerator is advanced.
        Hub.StageId = KQModel.Stage.story_2_0011;
        return base.sectionInitial();
    }

    // ---- The first stretch

    public override IEnumerator section02()
    {
        HideArrow(3);
        // Eight troops come at one stroke and five more follow after five seconds, a Beat apart. A
        // place may serve again: _posE and _posF are used three times in this section.
        ReleaseTogether(_posA, _posG, _posH, _posB, _posC, _posD, _posE, _posF);
        yield return new WaitSeconds(5);
        foreach (var pause in ReleaseInTurn(Beat, _posD, _posE, _posF, _posE, _posF)) yield return pause;
        ClearToNextSection();
    }

    public override IEnumerator section03() => Assault(ReleaseInTurn(Beat, _posI, _posJ, _posM, _posN));

    /// <summary>
    /// Extra is evaluated when section04 is called, before the three seconds pass, so an array that
    /// is too short fails at once and not in the middle of the wave.
    /// </summary>
    public override IEnumerator section04() => Assault(Pause(3), ReleaseInTurn(Beat, Extra(1, 2, 6, 7, 8, 4, 5, 9, 10, 11)));

    public override IEnumerator section05()
    {
        yield return new WaitSeconds(1);
        Arrow();
        // This stretch ends by the hero's walking and not by a cleared wave, so the next section
        // is named by its number. The guards are passed in the order old, new; section08 goes on
        // from _camGuard2.
        WhenHeroComes(_trigger3!, _camGuard1!, _camGuard2!, section: 6);
    }

    // ---- The second

    public override IEnumerator section06()
    {
        foreach (var pause in ReleaseInTurn(Beat, _posO, _posQ, _posR, _posS, _posT)) yield return pause;
        HideArrow();
        BattleManager.UIEnemyIncoming();
        yield return new WaitSeconds(3);
        ReleaseTroop(_posT!);
        ClearToNextSection();
    }

    /// <summary>A taxi stops, and twelve get out of it.</summary>
    public override IEnumerator section07() => Assault(
        Pause(UntilTaxi), Then(() =>
        {
            // The places of the twelve lie at the stop, so it has to be moved before the first of
            // them is released.
            BringBeforeHero(_taxiStop!, BeforeHero);
            // The ride isn't waited for; the steps below run beside it. Counted from the start of
            // the section, the taxi comes at 2.2 s and 2.2 + 8.6 = 10.8. Busy begins at 4 and
            // lasts 6.8, which also gives 10.8, so a change to one of these numbers needs a change
            // to the others. The twelfth troop comes about 5.5 s after the first, inside those
            // 6.8.
            StartRoutine(Ride(_taxi!, TaxiStays));
        }), Pause(4 - UntilTaxi), Then(() => Busy(Excited, UntilAllOut)), ReleaseInTurn(Beat, _posExtraA[12..24]));

    public override IEnumerator section08()
    {
        yield return new WaitSeconds(1);
        Arrow();
        WhenHeroComes(_trigger4!, _camGuard2!, _camGuard3!, section: 9);
    }

    // ---- The third

    public override IEnumerator section09()
    {
        // The arrow stays for the first six and goes half a second after them, before the last
        // three come.
        foreach (var pause in ReleaseInTurn(Beat, _pos2P, _pos2Q, _pos2R, _posU, _posV, _posW)) yield return pause;
        yield return new WaitSeconds(Beat);
        HideArrow();
        foreach (var pause in ReleaseInTurn(Beat, _posR, _posS, _posT)) yield return pause;
        ClearToNextSection();
    }

    public override IEnumerator section10()
    {
        yield return new WaitSeconds(3);
        BattleManager.StoryMode();
        yield return new WaitSeconds(1);
        // The camera looks at the place _pos2G, not at a troop, and is sent there before the three
        // are released, so that it is under way when they appear.
        BattleManager.watchAndFollow(_pos2G!, CameraRate);
        BattleManager.uiBossIncoming();
        foreach (var pause in ReleaseInTurn(QuickBeat, _pos2G, _pos2H, _pos2I)) yield return pause;
        yield return new WaitSeconds(1.667f);
        BattleManager.StoryMode();                                  // for those who have come meanwhile
        yield return new WaitSeconds(1);
        // The camera goes back to the hero before ControlMode, so that the player doesn't steer a
        // hero who is out of sight.
        BattleManager.watchAndFollow(MyHero!.DisplayTransform, CameraRate);
        BattleManager.ControlMode();
        yield return new WaitSeconds(Beat);
        foreach (var pause in ReleaseInTurn(Beat, _pos2J, _pos2K, _pos2L, _posR, _posS, _posT)) yield return pause;
        ClearToVictory();
    }

    /// <summary>
    /// Turns numbers into places, in the order given. The result is a new array, since a span can't
    /// be kept by an enumerator that runs on over several frames.
    /// </summary>
    Transform[] Extra(params ReadOnlySpan<int> numbers)
    {
        var places = new Transform[numbers.Length];
        for (var i = 0; i < places.Length; i++) places[i] = _posExtraA[numbers[i]];
        return places;
    }

    /// <summary>
    /// The same kind returns in several pairs instead of one sum, so take the order as part of the
    /// data: don't sort the pairs or merge those of one kind.
    /// </summary>
    public override Troop[] troopsCalledOnlyOnce => Singles(
        (Minion.ZombieDidaDaZez, 4), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 9),
        (Minion.ZombieBabe_Katana, 1), (Minion.ZombieDidaDaZez, 1), (Minion.ZombieBabe_Katana, 1), (Minion.ZombieDidaDaZez, 1), (Minion.ZombieBabe_Katana, 1),
        (Minion.ZombieDidaDaZez, 13), (Minion.ZombieChobby_ranged, 1), (Minion.ZombieDidaDaZez, 3), (Minion.ZombieBabe_Katana, 1),
        (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 3), (Minion.ZombieOrvik_diddy, 12), (Minion.ZombieChobby_melee, 1),
        (Minion.ZombieDidaDaZez, 8), (Minion.ZombieBadass_melee, 1), (Minion.ZombieChobby_ranged, 1), (Minion.ZombieDidaDaZez, 7),
        (Minion.ZombieOrvik_diddy, 6), (Minion.ZombieChobby_melee, 1), (Minion.ZombieBadass_gatling, 1), (Minion.ZombieDidaDaZez, 3),
        (Minion.ZombieOrvik, 3), (Minion.ZombieChobby_ranged, 2), (Minion.ZombieChobby_melee, 2), (Minion.ZombieDidaDaZez, 5), (Minion.ZombieOrvik_diddy, 6));
}
