/// <summary>Mission 2-8: a squad of police has been waiting for help. The help takes them along.</summary>
public class KQStageStory18 : KQStageStoryBaseUpgrade
{
    /// <summary>Seconds between two troops.</summary>
    const float Beat = .5f;
    /// <summary>
    /// Only the walk out in section15 hands this rate to watchAndFollow. The look at the boss in
    /// section12 leaves the argument out and takes the default.
    /// </summary>
    const float CameraRate = .15f;

    /// <summary>Seconds of the show after which one of them hits another.</summary>
    const float UntilOuch = .4f;

    /// <summary>Seconds until the police car stands and until all are out of it.</summary>
    const float UntilDoorsOpen = 1.4f, CarStays = 6.6f;

    /// <summary>
    /// Both objects are used with "!", so one left unset in the scene stops the mission with a null
    /// reference. The squad list may be empty: the loop over it does nothing, and the blow in
    /// PlayMeleeDrama is skipped.
    /// </summary>
    [SceneSet] public SceneObject? policeAlly, CamGuard01;
    [SceneSet] public List<KQShell> _fightingsAlly = [];

    [SceneSet] public Animator? _car;

    // ---- The squad

    public override IEnumerator sectionInitial()
    {
        policeAlly!.SetActive(true);
        GatherAndHidePlaces();
        Hub.StageId = KQModel.Stage.story_2_0018;
        BattleManager.StoryMode();
        yield return new WaitSeconds(5);
        // The call to PlayMeleeDrama only builds the iterator. Its body runs when it is stepped,
        // so the show isn't over, or even begun, when this line returns.
        Say("2_8_1", PlayMeleeDrama());
    }

    /// <summary>They show what they can do, nobody in time with the others.</summary>
    public IEnumerator PlayMeleeDrama()
    {
        // One frame passes after each figure, so no two start on the same frame: with six allies
        // the last one starts five frames after the first. The random values given to Queue pull
        // them further apart.
        foreach (var ally in _fightingsAlly)
        {
            var figure = ally.skeletonAnimation;
            figure.Set(0, "whole_Melee_EquipMelee_Combo1", true);
            figure.Queue(0, "whole_Melee_EquipMelee_Combo3", true, Chance.Looks.Value);
            figure.Queue(0, "whole_Idle_EquipMelee", true, Chance.Looks.Value);
            yield return null;
        }
        yield return new WaitSeconds(UntilOuch);
        // The list pattern matches only if there is at least one ally, and it picks the first. The
        // waits around it run either way, so the timing doesn't depend on the size of the squad.
        if (_fightingsAlly is [var victim, ..])
        {
            victim.skeletonAnimation.Set(0, "whole_Kickballs", false);
            victim.skeletonAnimation.Queue(0, "whole_Daze", true);
            KQPool.spawnFx("hitFist", victim.Position);
            KQAudio.Play2D(KQAudio.Group.hitSmash);
        }
        // The two waits add up to one second, .4 and .6, wherever the blow is placed. UntilOuch
        // therefore has to stay below 1.
        yield return new WaitSeconds(1 - UntilOuch);
        WalkIn(Beat, Places(0, 1));
        Say("2_8_2", ActiveAlly());
    }

    public IEnumerator ActiveAlly()
    {
        // The squad joins the hero's team while story mode still runs, a second before the player
        // gets control.
        Enlist(_fightingsAlly, BattleManager.teamHero);
        yield return new WaitSeconds(1);
        BattleManager.UIStart();
        BattleManager.ControlMode();
        CamGuard01!.SetActive(true);
        goToSection(1);
    }

    // ---- The first stretch

    public override IEnumerator section01()
    {
        Arrow(2.5f);
        // The section itself ends half a second later. Only this callback leads on to section 2,
        // so the hero may take as long as he likes.
        WhenHeroComes(_tiggerGroups[0], () =>
        {
            HideArrow(2);
            goToSection(2);
        });
        yield return new WaitSeconds(.5f);
    }

    public override IEnumerator section02()
    {
        // The cast gives the list a type, which foreach can't infer from brackets alone. Each pair
        // waits one Beat first, so the five come at .5, 1, 1.5, 2 and 2.5 seconds. Places 6 and 7
        // are used twice on purpose of the list: a place isn't spent by one release.
        foreach (var (one, other) in ((int, int)[])[(3, 4), (6, 7), (11, 20), (9, 22), (6, 7)])
        {
            yield return new WaitSeconds(Beat);
            ReleaseTogether(Places(one, other));
        }
        ClearToNextSection();
    }

    /// <summary>
    /// The steps run in the order of the arguments: two seconds of quiet, places 9 and 15 in turn,
    /// then 32, 12 and 13 together, and at last the range from 14 to 17 together, with a Beat
    /// before each joint release.
    /// </summary>
    public override IEnumerator section03() => Assault(
        Pause(2), ReleaseInTurn(Beat, Places(9, 15)), Pause(Beat), AtOnce(Places(32, 12, 13)), Pause(Beat), AtOnce(PlacesFrom(14, 17)));

    public override IEnumerator section04() => CameraGuardToNextSection(1, 0, 4, 0);

    // ---- The second

    public override IEnumerator section05()
    {
        BattleManager.UIEnemyIncoming();
        HideArrow();
        // Each pause has to be handed on with yield return, or the troops would come without any
        // time between them. The second range has its larger number first and counts down, so the
        // places run up from 24 and then back from 23 to 18.
        foreach (var pause in ReleaseInTurn(.2f, [.. PlacesFrom(24, 35), .. PlacesFrom(23, 18)])) yield return pause;
        ClearToNextSection();
    }

    public override IEnumerator section06() => Assault(Pause(1), ReleaseInTurn(Beat, PlacesFrom(36, 39)));

    public override IEnumerator section07() => CameraGuardToNextSection(2, 1, 7, 1);

    // ---- The third

    /// <summary>At last a police car. It isn't the police who get out.</summary>
    public override IEnumerator section08() => Assault(
        Then(() => StartRoutine(Ride(_car!, CarStays))), Pause(UntilDoorsOpen), ReleaseInTurn(Beat, PlacesFrom(40, 48)));

    public override IEnumerator section09() => CameraGuardToNextSection(3, 2, 9, 2);

    // ---- The fourth

    public override IEnumerator section10() => Assault(ReleaseInTurn(.3f, Places(77, 78, 79, 81, 82, 83, 85, 86, 87, 69, 68, 70)));

    /// <summary>
    /// Places 72, 73 and 75 serve again in section13, so moving them in the scene changes both
    /// fights.
    /// </summary>
    public override IEnumerator section11() => Assault(Pause(Beat), ReleaseInTurn(Beat, [.. PlacesFrom(52, 60), .. Places(72, 73, 75)]));

    public override IEnumerator section12()
    {
        // The player has no control from here to ControlMode, 2 + 2.6 = 4.6 seconds. Leaving the
        // section in between would keep it from him.
        BattleManager.StoryMode();
        yield return new WaitSeconds(2);
        BattleManager.uiBossIncoming();
        // Place 62 is the middle one of the three released next, and the camera is sent there
        // before they appear.
        BattleManager.watchAndFollow(_posGroups[62]);
        ReleaseTogether(PlacesFrom(61, 63));
        yield return new WaitSeconds(2.6f);
        BattleManager.ControlMode();
        goToSection(13);
    }

    /// <summary>
    /// LastFight is the first step, ahead of all releases. Place 61 is named once more at the end,
    /// after the range that already holds it, and so sends a further troop.
    /// </summary>
    public override IEnumerator section13() => Assault(
        Then(LastFight), Pause(1), ReleaseInTurn(Beat, [.. PlacesFrom(72, 75), .. PlacesFrom(64, 67), .. PlacesFrom(61, 63), _posGroups[61]]));

    // ---- The way out

    public override IEnumerator section14()
    {
        yield return new WaitSeconds(1);
        Arrow();
        WhenHeroComes(_tiggerGroups[4], () =>
        {
            HideArrow();
            goToSection(15);
        });
    }

    public override IEnumerator section15()
    {
        yield return new WaitSeconds(.5f);
        _tiggerGroups[5].Object.SetActive(true);
        BattleManager.StoryMode();
        BattleManager.FreePrisonerCamera();                         // he walks further than the last fight went
        BattleManager.LeadTo(_posGroups[88].Position);
        BattleManager.watchAndFollow(MyHero!.DisplayTransform, CameraRate);
        // A fixed time, not a check that he has arrived: if place 88 moves further away, this wait
        // has to grow with it.
        yield return new WaitSeconds(5);
        goToSection(16);
    }

    public override IEnumerator section16()
    {
        BattleManager.victory();
        yield return WaitFrameEnd.Instance;
    }

    /// <summary>
    /// Built anew at each read. The same kind stands in several pairs, so they aren't totals for a
    /// kind: ZombieOrvik has 6, 3, 7 and 12. All numbers together make 110.
    /// </summary>
    public override Troop[] troopsCalledOnlyOnce => Singles(
        (Minion.ZombieOrvik, 6), (Minion.ZombieDidaDaZez, 3), (Minion.ZombieOrvik, 3), (Minion.ZombieChobby_melee, 2), (Minion.ZombieOrvik, 7),
        (Minion.ZombieDidaDaZez, 18), (Minion.EliteDidaDaZez, 4), (Minion.EliteChobby_ranged, 1), (Minion.ZombieChobby_ranged, 1), (Minion.ZombieDidaDaZez, 7),
        (Minion.ZombieOrvik, 12), (Minion.ZombieBabe_Katana, 2), (Minion.ZombieDidaDaZez, 10), (Minion.ZombieBadass_melee, 3), (Minion.ZombieDidaDaZez, 31));
}
