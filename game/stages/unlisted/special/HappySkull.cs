/// <summary>Skulls of every kind, and friends.</summary>
public class HappySkull : KQTimedStage
{
    /// <summary>Borders of the camera. They are off while it visits a place.</summary>
    [SceneSet(Needed = true)] public SceneObject? PrisonerGuards;
    /// <summary>
    /// The sections visit these points in the order 0, 1, 2 and then 0 again, so SpawningPoint0
    /// serves both the first release and the last visit.
    /// </summary>
    [SceneSet(Needed = true)] public Transform? SpawningPoint0, SpawningPoint1, SpawningPoint2;

    public override Troop[] troopsCalledOnlyOnce =>
    [
        new(Minion.ZombieDidaDaZez, 10), new(Minion.ZombieOrvik, 10), new(Minion.ZombieSkullDefence, 5),
        new(Minion.ZombieOrvik_diddy, 10), new(Minion.ZombieOrvik_diddyPolice, 5), new(Minion.ZombieSkullAttack, 5),
        new(Minion.ZombieBadass_melee, 1), new(Minion.ZombieSkullDefence, 2), new(Minion.ZombieSkullRefection, 2),
        new(Minion.ZombieChobby_ranged, 1), new(Minion.EliteDidaDaZez, 2), new(Minion.ZombieSkullAttack, 2),
    ];

    public override IEnumerator sectionInitial() => Release(SpawningPoint0!, ClearToNextSection, 5, 12, 20);
    public override IEnumerator section01() => Visit(SpawningPoint1!, ClearToNextSection);
    public override IEnumerator section02() => Visit(SpawningPoint2!, ClearToNextSection);
    /// <summary>
    /// This is the one section that passes ClearToVictory, so it has to stay the last; the others
    /// lead on to the section after them.
    /// </summary>
    public override IEnumerator section03() => Visit(SpawningPoint0!, ClearToVictory);

    /// <summary>
    /// Counted from its start, the borders go off at 1.5 seconds, the camera is called back to the
    /// hero at 4.5, and at 5 the borders return and clear is handed on.
    /// </summary>
    IEnumerator Visit(Transform place, Action clear)
    {
        yield return new WaitSeconds(1.5f);
        PrisonerGuards!.SetActive(false);
        ShowComing(3, place);
        yield return new WaitSeconds(3);
        FollowHero();
        // The borders wait this half second so that the camera can travel back before they hold it
        // again.
        yield return new WaitSeconds(.5f);
        PrisonerGuards.SetActive(true);
        ClearAfterwards(clear);
    }
}
