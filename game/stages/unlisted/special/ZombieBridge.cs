/// <summary>Six waves over the bridge, a parcel of supplies, and three who have waited for the end.</summary>
public class ZombieBridge : KQTimedStage
{
    /// <summary>Borders of the camera. They are off while it visits the bridge.</summary>
    [SceneSet(Needed = true)] public SceneObject? Caramakabe;
    [SceneSet(Needed = true)] public SceneObject? Supply;
    [SceneSet(Needed = true)] public Transform? ZombieSpawningPoint1, Boss, Boss1, Boss2;

    /// <summary>
    /// Eighteen in any order for the first six sections, three in each, and then three strong ones
    /// for section06. Since the first eighteen are shuffled, ZombieBadass may come in the first
    /// wave already.
    /// </summary>
    public override Troop[] troopsCalledOnlyOnce => ShuffledThen(
        [
            new(Minion.ZombieDidaDaZez, 5), new(Minion.ZombieOrvik, 5), new(Minion.ZombieDidaDaZez, 5), new(Minion.ZombieDidaDaZez, 4), new(Minion.ZombieBadass_melee, 1), new(Minion.ZombieOrvik_diddy, 5),
            new(Minion.EliteDidaDaZez, 2), new(Minion.ZombieOrvik_diddyPolice, 3), new(Minion.ZombieDidaDaZez, 2), new(Minion.ZombieSkullDefence, 2), new(Minion.ZombieSkullRefection, 2), new(Minion.ZombieSkullAttack, 2),
            new(Minion.ZombieBadass_gatling, 1), new(Minion.ZombieDidaDaZez, 5), new(Minion.ZombieDidaDaZez, 5), new(Minion.ZombieDidaDaZez, 5), new(Minion.ZombieBabe_Katana, 2), new(Minion.ZombieDidaDaZez, 4),
        ],
        new(Minion.EliteBadass_melee, 1), new(Minion.ZombieSkullRefection, 2), new(Minion.ZombieSkullDefence, 2));

    public override IEnumerator sectionInitial() => Release(ZombieSpawningPoint1!, ClearToNextSection, 2, 5, 10);
    /// <summary>
    /// Each call adds up to three troops: those watched, those later, and the last one. Other
    /// numbers here need another length of the list above.
    /// </summary>
    public override IEnumerator section01() => Wave(2, 0);
    public override IEnumerator section02() => Wave(1, 1);
    public override IEnumerator section03() => Wave(2, 0);
    public override IEnumerator section04() => Wave(2, 0, supply: true);
    public override IEnumerator section05() => Wave(2, 0);

    /// <summary>So many troops while the camera watches, so many when it is back, and a last one.</summary>
    IEnumerator Wave(int watched, int later, bool supply = false)
    {
        yield return new WaitSeconds(3);
        // Off before ShowComing moves the camera, or the borders would hold it back from the
        // bridge.
        Caramakabe!.SetActive(false);
        ShowComing(watched, ZombieSpawningPoint1!);
        yield return new WaitSeconds(4.5f);
        // Set out only in section04, while the camera is still at the bridge. Nothing switches it
        // off, so it has to be off in the scene.
        if (supply) Supply!.SetActive(true);
        // On again in the same step in which the camera returns to the hero.
        Caramakabe.SetActive(true);
        FollowHero();
        for (var i = 0; i < later; i++) ReleaseTroop(ZombieSpawningPoint1!);
        yield return new WaitSeconds(6);
        ReleaseTroop(ZombieSpawningPoint1!);
        // Only after the last troop, 13.5 seconds into the section: 3, 4.5 and 6.
        ClearToNextSection();
    }

    public override IEnumerator section06()
    {
        yield return new WaitSeconds(3);
        Caramakabe!.SetActive(false);
        // One troop at each of the three places. Only the first goes through ShowComing, because
        // the camera can follow one place; the others come in the same step.
        ShowComing(1, Boss!, boss: true);
        ReleaseTroop(Boss1!);
        ReleaseTroop(Boss2!);
        yield return new WaitSeconds(4.5f);
        Caramakabe.SetActive(true);
        FollowHero();
        // Asked for when all three are out and the borders are back, so that the end is fought
        // under the normal camera.
        ClearAfterwards(ClearToVictory);
    }
}
