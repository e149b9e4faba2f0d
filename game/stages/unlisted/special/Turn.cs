/// <summary>The fight moves from one part of the street to the next.</summary>
public class Turn : KQTimedStage
{
    [SceneSet(Needed = true)] public Transform? S0sp, S1sp, S2sp;

    /// <summary>What closes off each part while it is fought for.</summary>
    [SceneSet(Needed = true)] public SceneObject? S0pg, S1pg, S2pg;

    /// <summary>
    /// Fifteen in any order, then three strong ones. The fifteen match the releases: five in
    /// sectionInitial, and five in each of the two calls of MoveOn, two at once and three by the
    /// clock. The last three are for section03.
    /// </summary>
    public override Troop[] troopsCalledOnlyOnce => ShuffledThen(
        [
            new(Minion.ZombieSkullSpeed, 5), new(Minion.ZombieOrvik, 10), new(Minion.ZombieOrvik_diddyPolice, 7), new(Minion.ZombieDidaDaZez, 4), new(Minion.ZombieOrvik_diddy, 7),
            new(Minion.ZombieOrvik, 10), new(Minion.ZombieOrvik_diddy, 7), new(Minion.ZombieSkullSpeed, 5), new(Minion.ZombieOrvik, 10), new(Minion.ZombieOrvik_diddyPolice, 7),
            new(Minion.ZombieDidaDaZez, 4), new(Minion.ZombieOrvik_diddy, 7), new(Minion.ZombieOrvik, 7), new(Minion.ZombieSkullSpeed, 5), new(Minion.ZombieSkullSpeed, 5),
        ],
        new(Minion.ShadowOrvik, 5), new(Minion.ShadowOrvik, 5), new(Minion.ZombieSkullSpeed, 3));

    public override IEnumerator sectionInitial() => Release(S0sp!, ClearToNextSection, 5, 11, 18, 26, 35);
    /// <summary>
    /// sectionInitial does not switch S0pg on, so it has to be on in the scene for the first part
    /// to be closed off.
    /// </summary>
    public override IEnumerator section01() => MoveOn(S0pg!, S1pg!, S1sp!);
    public override IEnumerator section02() => MoveOn(S1pg!, S2pg!, S2sp!);

    /// <summary>
    /// Opens the part that is done, closes the next and fights for it. The times of Release count
    /// from its own start, 4.5 seconds into the section, so the first timed troop comes after 11.5
    /// seconds.
    /// </summary>
    IEnumerator MoveOn(SceneObject from, SceneObject to, Transform place)
    {
        from.SetActive(false);
        to.SetActive(true);
        yield return new WaitSeconds(1.5f);
        ShowComing(2, place);
        yield return new WaitSeconds(3);
        FollowHero();
        yield return StartRoutine(Release(place, ClearToNextSection, 7, 15, 24));
    }

    /// <summary>
    /// Fought in the third part, behind the same S2pg, so nothing is switched. The three troops are
    /// the strong ones at the end of the list.
    /// </summary>
    public override IEnumerator section03()
    {
        yield return new WaitSeconds(1.5f);
        ShowComing(3, S2sp!, boss: true);
        yield return new WaitSeconds(3);
        FollowHero();
        ClearAfterwards(ClearToVictory);
    }
}
