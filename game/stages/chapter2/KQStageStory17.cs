/// <summary>
/// Mission 2-7: the police and the dead are at it, and the hero is passing. Two waves win it. The rest of the street is
/// played by who goes to section 4.
/// </summary>
public class KQStageStory17 : KQStageStory17Walk
{
    /// <summary>
    /// Used for the way to the fight and for the way back to the hero, so both camera moves of the
    /// opening keep one pace.
    /// </summary>
    const float CameraRate = .15f;

    // The fight at the beginning
    [SceneSet] public Skeleton[] _PoliceModels = [];
    /// <summary>
    /// The first is hidden once the staged fight is in view, the second stays hidden from the start
    /// until section 4 shows it.
    /// </summary>
    [SceneSet] public SceneObject? _fightDrama, _fightDrama2;
    [SceneSet] public Transform? _watchPoint;
    /// <summary>
    /// Section 2 moves them, but they join the hero's team only in section 4.
    /// </summary>
    [SceneSet] public List<KQShell> _fightingsAlly = [];

    /// <summary>
    /// The actors of the opening fight, filled in afterDialogue0 and despawned in AfterFightDrama.
    /// It holds no unit of the mission's waves.
    /// </summary>
    List<KQShell> _shells = [];

    public override IEnumerator sectionInitial()
    {
        GatherAndHidePlaces();
        Hub.StageId = KQModel.Stage.story_2_0017;
        _fightDrama2!.SetActive(false);
        BattleManager.StoryMode();
        yield return new WaitSeconds(5);
        foreach (var officer in _PoliceModels) officer.FlipX = true;
        Say("2_7_1", afterDialogue0());
    }

    public IEnumerator afterDialogue0()
    {
        yield return new WaitSeconds(.5f);
        MyHero!.Talk("...");
        yield return new WaitSeconds(1.6f);
        var (teamEnemy, teamHero) = (BattleManager.teamEnemy, BattleManager.teamHero);
        // Actor may return null, and OfType drops the nulls, so the loops over the list need no
        // check. The offsets count from the watch point: the dead stand at -1 to -4 along the
        // street, the police at 1 and 2, so the two sides meet in the middle of the picture.
        _shells =
        [
            .. new[]
            {
                Actor(Minion.ZombieBadass_melee, -1, 0, teamEnemy), Actor(Minion.ZombieBadass_melee, -2, 1, teamEnemy),
                Actor(Minion.ZombieDidaDaZez, -3, 1, teamEnemy), Actor(Minion.ZombieDidaDaZez, -4, 0, teamEnemy),
                Actor(Minion.PoliceDidaDaZez_baton, 1, 0, teamHero), Actor(Minion.PoliceDidaDaZez_baton, 2, -1, teamHero),
            }.OfType<KQShell>(),
        ];
        foreach (var unit in _shells)
        {
            unit.AddBuff(KQMBuff.Ids.HealthLock);
            unit.AddBuff(KQMBuff.Ids.controlFree);                  // or a brute throws his partner out of the picture
        }
        yield return new WaitSeconds(.5f);
        BattleManager.watchAndFollow(_watchPoint!, CameraRate);
        yield return new WaitSeconds(3.5f);
        _fightDrama!.SetActive(false);                              // who has called him is back in the fight
        // Unlike Say, which is handed a follow-up routine, this is waited for in place, so the
        // lock below is lifted only when the talk is over.
        yield return Dialouge("2_7_2");
        // Only HealthLock is lifted, controlFree stays. The actors fight on without the lock for
        // the two seconds that AfterFightDrama waits before it despawns them.
        foreach (var unit in _shells) unit.RemoveAllBuffWithId(KQMBuff.Ids.HealthLock);
        yield return StartRoutine(AfterFightDrama());
    }

    // They only act: the loot of the mission belongs to those who fight.
    KQShell? Actor(Minion kind, float along, float deep, KQTeam team) =>
        npcMinion(kind, KQShell.Standing(_watchPoint!.Position + new Vector3(along, 0, deep)), team);

    public IEnumerator AfterFightDrama()
    {
        yield return new WaitSeconds(1);
        BattleManager.watchAndFollow(MyHero!.DisplayTransform, CameraRate);
        yield return new WaitSeconds(1);
        BattleManager.UIStart();
        _camguardGroups[0].Object.SetActive(true);
        // The camera has had a second to return to the hero. The actors must be gone before
        // control is given back, as they stand in the real teams and would otherwise take part in
        // the first wave.
        foreach (var unit in _shells) unit.despawn();
        BattleManager.ControlMode();
        _fightDrama!.SetActive(false);
        goToSection(1);
        yield return new WaitSeconds(1);
    }

    // ---- The mission

    public override IEnumerator section02()
    {
        // The shift is relative to where they stand, so running this section twice would move them
        // six instead of three.
        foreach (var ally in _fightingsAlly) ally.Transform.Position += new Vector3(3, 0, 0);
        yield return new WaitSeconds(Beat);
        // The nine troops of the first wave come from places 0 to 8: three at once, three at once,
        // then three one by one. SecondWave goes on from place 9.
        ReleaseTogether(PlacesFrom(0, 2));
        yield return new WaitSeconds(Beat);
        ReleaseTogether(PlacesFrom(3, 5));
        yield return new WaitSeconds(Beat);
        foreach (var pause in ReleaseInTurn(Beat, PlacesFrom(6, 8))) yield return pause;
        ClearToNextSection();
    }

    public override IEnumerator section03()
    {
        // SecondWave, inherited from the base class, releases its troops while it is being
        // enumerated, so each pause must be handed on for the timing to hold.
        foreach (var pause in SecondWave()) yield return pause;
        // Here the mission is won, where section 2 moves on to the next. Nothing in this class
        // leads from here to section 4.
        ClearToVictory();
    }

    // ---- The rest of the street

    public override IEnumerator section04()
    {
        // Places takes just the indexes named, 37 and 39, while PlacesFrom would add 38.
        ReleaseTogether(Places(37, 39));
        _fightDrama2!.SetActive(true);
        Enlist(_fightingsAlly, BattleManager.teamHero);
        goToSection(5);
        // All of the above happens in one step. The body needs this yield to be an iterator at
        // all, or it wouldn't compile.
        yield break;
    }

    public override IEnumerator section07()
    {
        BattleManager.UIEnemyIncoming();
        yield return new WaitSeconds(1);
        foreach (var pause in ReleaseInTurn(.3f, PlacesFrom(24, 29))) yield return pause;
        yield return new WaitSeconds(.3f);
        // Six places upwards, then 23 down to 18, which the second wave has used before: twelve
        // troops in about five seconds.
        foreach (var pause in ReleaseInTurn(.4f, [.. PlacesFrom(30, 35), .. PlacesFrom(23, 18)])) yield return pause;
        ClearToNextSection();
    }

    /// <summary>
    /// The second group comes in the order written, not by index: 29 first, 34 last.
    /// </summary>
    public override IEnumerator section08() => Assault(Pause(1), ReleaseInTurn(Beat, PlacesFrom(36, 37)), Pause(4), ReleaseInTurn(Beat, Places(29, 26, 35, 33, 32, 34)));

    public override IEnumerator section10() => Assault(
        ReleaseInTurn(Beat, [.. PlacesFrom(40, 48), .. Places(33, 34, 36)]), Pause(6), ReleaseInTurn(Beat, PlacesFrom(49, 51)));

    public override IEnumerator section12()
    {
        FollowHero();
        yield return new WaitSeconds(Beat);
        foreach (var pause in ReleaseInTurn(Beat, PlacesFrom(52, 54))) yield return pause;
        // Place 55 comes alone, between the three that arrive one by one and the pair that arrives
        // together.
        ReleaseTroop(_posGroups[55]);
        yield return new WaitSeconds(Beat);
        ReleaseTogether(PlacesFrom(56, 57));
        ClearToNextSection();
    }

    public override IEnumerator section13()
    {
        BattleManager.StoryMode();
        yield return new WaitSeconds(.5f);
        // The camera turns to place 58 before the troops are released there, so that their arrival
        // is seen.
        BattleManager.watchAndFollow(_posGroups[58]);
        ReleaseTogether(PlacesFrom(58, 60));
        yield return new WaitSeconds(2.167f);
        BattleManager.ControlMode();
        // Nobody waits for these three to fall: those still alive are there when section 14, in
        // the base class, sends its own troops.
        goToSection(14);
    }

    /// <summary>
    /// The first five pairs add up to nine, as many as section 2 releases, so a change to the
    /// places of a section calls for a look at this list, too.
    /// </summary>
    public override Troop[] troopsCalledOnlyOnce => Singles(
        (Minion.ZombieBabe_Katana, 1), (Minion.ZombieDidaDaZez, 1), (Minion.ZombieBabe_Katana, 1), (Minion.ZombieDidaDaZez, 5), (Minion.EliteChobby_melee, 1),
        (Minion.ZombieOrvik, 3), (Minion.ZombieDidaDaZez, 14), (Minion.ZombieOrvik, 18), (Minion.ZombieChobby_melee, 1), (Minion.ZombieChobby_ranged, 1),
        (Minion.ZombieDidaDaZez, 19), (Minion.ZombieBabe_Katana, 2), (Minion.ZombieDidaDaZez, 4), (Minion.EliteChobby_ranged, 1), (Minion.ZombieDidaDaZez, 1),
        (Minion.EliteBadass_melee, 1), (Minion.ZombieDidaDaZez, 22), (Minion.ZombieChobby_melee, 3), (Minion.EliteBadass_gatling, 1), (Minion.EliteChobby_melee, 2),
        (Minion.ZombieChobby_ranged, 1), (Minion.ZombieDidaDaZez, 10), (Minion.ZombieChobby_ranged, 1), (Minion.ZombieDidaDaZez, 2), (Minion.ZombieChobby_melee, 1),
        (Minion.ZombieDidaDaZez, 7), (Minion.EliteBadass_melee, 1), (Minion.ZombieDidaDaZez, 4), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 3),
        (Minion.EliteBadass_melee, 1), (Minion.ZombieDidaDaZez, 6), (Minion.ZombieChobby_ranged, 1), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 2),
        (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 4), (Minion.EliteBadass_melee, 1), (Minion.ZombieDidaDaZez, 3), (Minion.ZombieChobby_melee, 1),
        (Minion.ZombieDidaDaZez, 1), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 1), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 1),
        (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 2));
}
