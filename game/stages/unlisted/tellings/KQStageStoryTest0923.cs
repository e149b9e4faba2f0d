/// <summary>The street of mission 2-7 from end to end, without its story: for trying out its fights.</summary>
public class KQStageStoryTest0923 : KQStageStory17Walk
{
    protected override float ArrowStays => .1f;

    public override IEnumerator sectionInitial()
    {
        // Comes first, because the later sections take their units from the places gathered here.
        GatherAndHidePlaces();
        Hub.StageId = KQModel.Stage.story_2_0017;
        _camguardGroups[0].Object.SetActive(true);
        yield return new WaitSeconds(5);
        BattleManager.UIStart();
        // Goes on by itself after the start: no trigger and no clear stand between this and the
        // inherited section01.
        goToSection(1);
    }

    /// <summary>
    /// The steps are given in the order of the assault: places 0 to 2 one after another, 3 to 5
    /// together, then after another beat 6 to 8 one by one.
    /// </summary>
    public override IEnumerator section02() => Assault(
        Pause(Beat), ReleaseInTurn(Beat, PlacesFrom(0, 2)), AtOnce(PlacesFrom(3, 5)), Pause(Beat), ReleaseInTurn(Beat, PlacesFrom(6, 8)));

    public override IEnumerator section03() => Assault(SecondWave());

    public override IEnumerator section04()
    {
        // These come out and the stage moves on a tenth of a second later. Nobody has to be beaten
        // here, so they are still about when section 5 begins.
        ReleaseTogether(Places(37, 39));
        yield return new WaitSeconds(.1f);
        goToSection(5);
    }

    /// <summary>
    /// The second range is given backwards: after 24 up to 35 come 23 down to 12. That makes 24
    /// places at .2 seconds each, so about five seconds until the last is out.
    /// </summary>
    public override IEnumerator section07() => Assault(ReleaseInTurn(.2f, [.. PlacesFrom(24, 35), .. PlacesFrom(23, 12)]));

    /// <summary>
    /// The long pause parts two small groups; the second comes after ten seconds, whether or not
    /// the first is beaten.
    /// </summary>
    public override IEnumerator section08() => Assault(Pause(1), ReleaseInTurn(Beat, PlacesFrom(36, 37)), Pause(10), ReleaseInTurn(Beat, PlacesFrom(38, 39)));

    public override IEnumerator section10() => Assault(
        ReleaseInTurn(Beat, PlacesFrom(40, 45)), Pause(8), ReleaseInTurn(Beat, [.. PlacesFrom(46, 51), .. PlacesFrom(55, 57)]));

    /// <summary>
    /// The first three come singly, the last three as one group.
    /// </summary>
    public override IEnumerator section12() => Assault(Pause(3), ReleaseInTurn(Beat, PlacesFrom(52, 54)), AtOnce(PlacesFrom(55, 57)));

    /// <summary>
    /// Reads _posGroups up to index 60, so the scene needs at least 61 of them.
    /// </summary>
    public override IEnumerator section13() =>
        WatchTheNewBron(0, 13, _posGroups[58], _posGroups[59], _posGroups[60], bBossUI: true, bQuest: true, "消滅敵人");

    public override IEnumerator section14()
    {
        // The supplies are switched on before the inherited section runs. After it they would
        // appear only when that section has ended.
        _supplyGroups[3].Object.SetActive(true);
        yield return StartRoutine(base.section14());
    }

    /// <summary>
    /// The same minion returns in many entries, such as ZombieDidaDaZez with 5 and later with 11.
    /// No single entry is the total for its kind, so count them all before changing one.
    /// </summary>
    public override Troop[] troopsCalledOnlyOnce => Singles(
        (Minion.ZombieBabe_Katana, 3), (Minion.ZombieDidaDaZez, 5), (Minion.EliteChobby_melee, 1), (Minion.ZombieOrvik, 3), (Minion.ZombieChobby_ranged, 3),
        (Minion.ZombieDidaDaZez, 11), (Minion.ZombieOrvik, 24), (Minion.EliteChobby_ranged, 2), (Minion.EliteDidaDaZez, 2), (Minion.ZombieDidaDaZez, 3),
        (Minion.EliteBabe_chainsaw, 3), (Minion.ZombieDidaDaZez, 3), (Minion.ZombieBabe_Katana, 3), (Minion.ZombieDidaDaZez, 3), (Minion.EliteBadass_gatling, 1),
        (Minion.ZombieDidaDaZez, 2), (Minion.ZombieBadass_gatling, 1), (Minion.ZombieChobby_ranged, 2), (Minion.EliteBadass_melee, 1), (Minion.ZombieBadass_melee, 1),
        (Minion.ZombieDidaDaZez, 21), (Minion.ZombieChobby_melee, 3), (Minion.EliteBadass_gatling, 1), (Minion.EliteChobby_melee, 2), (Minion.ZombieChobby_ranged, 1),
        (Minion.ZombieDidaDaZez, 10), (Minion.ZombieChobby_ranged, 1), (Minion.ZombieDidaDaZez, 2), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 7),
        (Minion.EliteBadass_melee, 1), (Minion.ZombieDidaDaZez, 4), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 3), (Minion.EliteBadass_melee, 1),
        (Minion.ZombieDidaDaZez, 6), (Minion.ZombieChobby_ranged, 1), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 2), (Minion.ZombieChobby_melee, 1),
        (Minion.ZombieDidaDaZez, 4), (Minion.EliteBadass_melee, 1), (Minion.ZombieDidaDaZez, 3), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 1),
        (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 1), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 1), (Minion.ZombieChobby_melee, 1),
        (Minion.ZombieDidaDaZez, 2));
}
