/// <summary>Everybody is invited, in any order. The strong ones come late.</summary>
public class StageZombieParty : KQTimedStage
{
    [SceneSet(Needed = true)] public Transform? ZombieSpawningPoint1, ZombieSpawningPoint2, ZombieSpawningPoint3;

    /// <summary>
    /// Fifteen guests for fifteen timed releases: five in sectionInitial, four in section01 and six
    /// in section02. Repeated kinds make up the share of the weaker ones.
    /// </summary>
    static readonly Minion[] guests =
    [
        Minion.ZombieDidaDaZez, Minion.ZombieOrvik, Minion.ZombieDidaDaZez, Minion.ZombieDidaDaZez, Minion.ZombieDidaDaZez,
        Minion.ZombieOrvik, Minion.EliteDidaDaZez, Minion.ZombieOrvik, Minion.ZombieDidaDaZez, Minion.ZombieOrvik,
        Minion.ZombieDidaDaZez, Minion.ZombieDidaDaZez, Minion.ZombieDidaDaZez, Minion.ZombieDidaDaZez, Minion.ZombieDidaDaZez,
    ];

    /// <summary>
    /// Each guest becomes a troop of seven. The three strong troops stay behind the shuffled
    /// fifteen and so match the three releases of section03. Each read shuffles anew, so two reads
    /// can give different orders.
    /// </summary>
    public override Troop[] troopsCalledOnlyOnce => ShuffledThen([.. guests.Select(kind => new Troop(kind, 7))],
        new(Minion.EliteBadass_gatling, 3), new(Minion.ShadowBadass_melee, 3), new(Minion.ZombieBadass_melee, 3));

    /// <summary>
    /// The numbers are moments and not pauses: between the troops lie 2, 6, 9 and 12 seconds.
    /// </summary>
    public override IEnumerator sectionInitial() => Release(ZombieSpawningPoint2!, ClearToNextSection, 0, 2, 8, 17, 29);

    public override IEnumerator section01()
    {
        BattleManager.UIEnemyIncoming();
        // The first troop comes two seconds after the banner; in section02 it comes together with
        // it.
        yield return StartRoutine(Release(ZombieSpawningPoint1!, ClearToNextSection, 2, 8, 17, 29));
    }

    public override IEnumerator section02()
    {
        BattleManager.UIEnemyIncoming();
        yield return StartRoutine(Release(ZombieSpawningPoint2!, ClearToNextSection, 0, 2, 8, 17, 29, 41));
    }

    public override IEnumerator section03()
    {
        yield return new WaitSeconds(3);
        // Three at once, the number of strong troops at the end of the list. A change to one needs
        // a change to the other.
        ShowComing(3, ZombieSpawningPoint3!, boss: true);
        yield return new WaitSeconds(5);
        FollowHero();
        // Asked for after the camera is back with the hero and all three troops are out.
        ClearAfterwards(ClearToVictory);
    }
}
