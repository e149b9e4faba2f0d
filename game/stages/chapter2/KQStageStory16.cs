/// <summary>Mission 2-6: three dancers at the end of the night. Who laughs at them will meet them again.</summary>
public class KQStageStory16 : KQStageStoryBaseUpgrade
{
    /// <summary>Seconds between two troops.</summary>
    const float Beat = .5f;

    /// <summary>Seconds for which those dance on whom the hero disturbs.</summary>
    const float Dancing = 7;
    /// <summary>
    /// Busy in sections 4 and 7 and TakeBreak in Encores are all given this name, so a change here
    /// alters every dance of the fighters, but not the opening, where the figures have loops of
    /// their own.
    /// </summary>
    const string Steps = "whole_Skill_disco";

    /// <summary>Metres before the first dancer at which the hero is looked at, too: he has come running.</summary>
    const float Respect = 3;

    /// <summary>The champion can't help it: seconds of the last fight until his song comes, for which all dance to it, and until it comes again.</summary>
    const float UntilEncore = 12, Encore = 5, Rest = 14;

    /// <summary>The mirror ball hangs over the hero.</summary>
    [SceneSet(Needed = true)] public SceneObject? _disco;
    [SceneSet(Needed = true)] public AudioSource? _song;

    [SceneSet] public SceneObject? _badassDrama;

    /// <summary>The dancers as fighters, and their figures: a bully and his two friends.</summary>
    [SceneSet] public KQShellMinion[] _badassgroup = [];
    /// <summary>
    /// Index 0 is the bully, 1 and 2 are his friends: badassDance and chobbyDance pick them by
    /// position, so the order matters and three are needed.
    /// </summary>
    [SceneSet] public Skeleton[] _enemySkeletons = [];
    /// <summary>
    /// The camera looks here twice, at the opening dance and again before the last fight, so moving
    /// the point shifts both scenes.
    /// </summary>
    [SceneSet] public Transform? _watchPoint;

    /// <summary>
    /// The two dance loops run as coroutines of their own, and this flag, cleared in afterDialogue,
    /// is what ends them.
    /// </summary>
    bool bWhile = true;

    // ---- The dance

    public override IEnumerator sectionInitial()
    {
        GatherAndHidePlaces();
        Hub.StageId = KQModel.Stage.story_2_0016;
        BattleManager.StoryMode();
        yield return new WaitSeconds(6);
        MyHero!.Talk("...");
        _badassDrama!.SetActive(true);
        // Nobody waits for the two dances: they are under way a second before the camera turns to
        // them, and go on through the talk.
        MivolAlarm.Coroutine(chobbyDance());
        MivolAlarm.Coroutine(badassDance());
        yield return new WaitSeconds(1);
        BattleManager.watchAndFollow(_watchPoint!);
        yield return new WaitSeconds(3);
        // The call only builds the iterator. Nothing in afterDialogue, the end of the dance
        // included, runs before it is stepped through.
        Say("2_6_1", afterDialogue());
    }

    public IEnumerator badassDance()
    {
        var bully = _enemySkeletons[0];
        bully.Enabled = true;
        // The longer first interval is an upbeat: he turns at about 3.33 s without a new
        // animation, then at 5.24 s, 7.14 s and so on, and with each of these later turns the
        // bullying animation is set again.
        for (var interval = 3.3328f; bWhile; interval = 1.905f)
        {
            yield return new WaitSeconds(interval);
            bully.FlipX = !bully.FlipX;
            if (interval < 2) bully.Set(0, "whole_Bullying_EquipNothing", true);
        }
    }

    public IEnumerator chobbyDance()
    {
        // The range copies indexes 1 and 2 into a new array, but the skeletons in it are the same
        // objects, and it throws if fewer than three are set.
        var friends = _enemySkeletons[1..3];
        foreach (var dancer in friends) dancer.Enabled = true;
        while (bWhile)
        {
            yield return new WaitSeconds(1.482f);
            // Both turn in the same step, so the friends keep time with each other while the bully
            // follows his own, slower beat.
            foreach (var dancer in friends) dancer.FlipX = !dancer.FlipX;
        }
    }

    public override IEnumerator afterDialogue()
    {
        bWhile = false;
        Play(_enemySkeletons, "whole_Idle", true);
        FollowHero();
        yield return new WaitSeconds(1);
        BattleManager.UIStart();
        _camguardGroups[0].Object.SetActive(true);
        BattleManager.ControlMode();
        goToSection(1);
        yield return new WaitSeconds(1);
    }

    // ---- The first stretch

    public override IEnumerator section01()
    {
        Arrow(2.5f);
        // The section itself ends after half a second, and this callback carries the mission on.
        // It jumps to 4, as this class has no section 2 or 3.
        WhenHeroComes(_tiggerGroups[0], () =>
        {
            HideArrow(4.5f);
            goToSection(4);
        });
        yield return new WaitSeconds(.5f);
    }

    /// <summary>
    /// The dance is wrapped in a lambda, so it isn't started while the argument list is being
    /// built. The pauses add up to 12.5 s, most of it the breather before places 18 to 20. The
    /// section doesn't name its successor: moving on is left to Assault.
    /// </summary>
    public override IEnumerator section04() => Assault(
        Then(() => Busy(Steps, Dancing)),
        Pause(Beat), AtOnce(PlacesFrom(12, 14)), Pause(Beat), AtOnce(PlacesFrom(15, 17)), Pause(10.5f), AtOnce(PlacesFrom(18, 20)), Pause(1),
        AtOnce(PlacesFrom(21, 23)));

    /// <summary>
    /// The third argument equals the number of the section that makes the call, as in sections 9
    /// and 11, so it has to change along with the method's name.
    /// </summary>
    public override IEnumerator section05() => CameraGuardToNextSection(1, 0, 5, 0);

    // ---- The second

    public override IEnumerator section06() => Assault(
        Pause(1), AtOnce(PlacesFrom(21, 23)), Pause(Beat), AtOnce(PlacesFrom(24, 26)), Pause(Beat), AtOnce(PlacesFrom(21, 23)), Pause(Beat),
        AtOnce(PlacesFrom(24, 32)), Pause(Beat), AtOnce(PlacesFrom(30, 32)), Pause(3), AtOnce(PlacesFrom(24, 26)));

    public override IEnumerator section07() => Assault(Then(() => Busy(Steps, Dancing)), Pause(4), ReleaseInTurn(1, PlacesFrom(27, 28)));

    public override IEnumerator section08() => Assault(Pause(Beat), ReleaseInTurn(Beat, PlacesFrom(54, 59)));

    public override IEnumerator section09() => CameraGuardToNextSection(2, 1, 9, 0);

    // ---- The third

    public override IEnumerator section10() => Assault(ReleaseInTurn(Beat, [.. PlacesFrom(60, 65), .. PlacesFrom(59, 54)]), Pause(2), AtOnce(PlacesFrom(39, 44)));

    public override IEnumerator section11() => CameraGuardToNextSection(3, 2, 11, 0);

    // ---- The fourth

    public override IEnumerator section12()
    {
        yield return new WaitSeconds(3);
        BattleManager.UIEnemyIncoming();
        // Counts down from 44 to 39. The six places are run through three times, which makes 18
        // troops in about nine seconds.
        var sweep = PlacesFrom(44, 39);
        foreach (var pause in ReleaseInTurn(Beat, [.. sweep, .. sweep, .. sweep])) yield return pause;
        ClearToNextSection();
    }

    public override IEnumerator section13()
    {
        yield return new WaitSeconds(1);
        Arrow();
        WhenHeroComes(_tiggerGroups[4], () =>
        {
            HideArrow(.5f);
            // The hero's arrival doesn't change the section at once: the arrow goes after half a
            // second, the next section comes after a full one.
            MivolAlarm.Invoke(GoToNextSection, 1);
        });
    }

    /// <summary>The dance is over.</summary>
    public override IEnumerator section14()
    {
        foreach (var dancer in _enemySkeletons)
        {
            // Each beat of the dance flipped the figures, so which way they face depends on when
            // the talk ended. Here the side is set outright.
            dancer.FlipX = true;
            dancer.Clear();
        }
        Enlist(_badassgroup, BattleManager.teamEnemy);
        BattleManager.StoryMode();                                  // also for them: first they are looked at
        // Without a hero only the walk is left out and the scene runs on.
        if (MyHero is { } hero)
        {
            // With dancers at 40, 42 and 44 this is 37: a hero at 45 walks back to 37, one at 30
            // gets his own position as target and stays. Min throws on an empty group, so at least
            // one dancer must be set.
            var nearest = _badassgroup.Min(dancer => dancer.Position.X) - Respect;
            hero.MovingTarget = hero.Position with { X = MathF.Min(hero.Position.X, nearest) };
        }
        yield return new WaitSeconds(1);
        BattleManager.watchAndFollow(_watchPoint!);
        BattleManager.UIEnemyIncoming();
        yield return new WaitSeconds(1);
        // He may have walked back to the left, and the dancers stand at a higher X than he does.
        MyHero?.FaceRight = true;
        yield return new WaitSeconds(2);
        BattleManager.PrisonCameraAtHeroPosition();
        BattleManager.ControlMode();
        goToSection(15);
    }

    /// <summary>
    /// The encores are started as a routine of their own, so the troops from places 49 to 53 don't
    /// wait for the song.
    /// </summary>
    public override IEnumerator section15() => Assault(Then(LastFight), Then(() => StartRoutine(Encores())), Pause(Beat), ReleaseInTurn(Beat, PlacesFrom(49, 53)));

    IEnumerator Encores()
    {
        // The first wait is 12 s, each later one 14 s. The section is read only at the top of a
        // round, and that test is what ends the loop.
        for (var wait = UntilEncore; BattleManager.CurrentSection == 15; wait = Rest)
        {
            yield return new WaitSeconds(wait);
            // With nobody fighting in the picture the song is skipped, but the wait still becomes
            // Rest: after a miss at 12 s the next try is at 26 s.
            if (FightingInPicture.Length == 0) continue;
            BringBeforeHero(_disco!.Transform, 0);
            // Waiting for the whole song makes Rest count from its end, so two songs can't
            // overlap.
            yield return StartRoutine(Disco(_disco, _song!, () => TakeBreak(Steps, Encore)));
        }
    }

    public override IEnumerator section16()
    {
        _JuskUtility.killAllEmenies();
        BattleManager.StoryMode();
        yield return new WaitSeconds(4);
        BattleManager.victory();
    }

    /// <summary>
    /// The sums keep step with the sections: the first four pairs make 12, as many as section 4
    /// releases, the next five make 24 for section 6, and the two with chainsaws match section 7.
    /// Whoever adds or removes places should check the pairs after them.
    /// </summary>
    public override Troop[] troopsCalledOnlyOnce => Singles(
        (Minion.EliteChobby_ranged, 1), (Minion.ZombieDidaDaZez, 5), (Minion.ZombieBabe_Katana, 1), (Minion.ZombieDidaDaZez, 5), (Minion.ZombieOrvik, 9),
        (Minion.ZombieDidaDaZez, 9), (Minion.EliteChobby_ranged, 1), (Minion.ZombieChobby_ranged, 1), (Minion.ZombieDidaDaZez, 4), (Minion.EliteBabe_chainsaw, 2),
        (Minion.ZombieDidaDaZez, 4), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 1), (Minion.ZombieOrvik_diddy, 9), (Minion.ZombieOrvik, 3),
        (Minion.ZombieBadass_gatling, 1), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 19), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 1),
        (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 6), (Minion.ZombieBabe_Katana, 1), (Minion.ZombieDidaDaZez, 18), (Minion.EliteBadass_melee, 1),
        (Minion.ZombieDidaDaZez, 4), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 3), (Minion.EliteBadass_melee, 1), (Minion.ZombieDidaDaZez, 6),
        (Minion.ZombieChobby_ranged, 1), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 2), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 4),
        (Minion.EliteBadass_melee, 1), (Minion.ZombieDidaDaZez, 3), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 1), (Minion.ZombieChobby_melee, 1),
        (Minion.ZombieDidaDaZez, 1), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 1), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 2));
}
