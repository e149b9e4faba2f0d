/// <summary>Mission 1-6: two brutes block the road.</summary>
public class KQStory6 : KQSunsetCityStoryManager
{
    /// <summary>The first fight has no way out; its entry only keeps the numbers.</summary>
    [SceneSet(Minimum = 3)] public KQSectionData[] section = [];
    /// <summary>
    /// One place for each brute, paired by index with Bossass; the second is also where the camera
    /// looks just before they appear.
    /// </summary>
    [SceneSet(Minimum = 2)] public Transform[] bosspos = [];
    public KQShellMinion?[] Bossass = [];

    /// <summary>Seconds.</summary>
    const float UntilSteps = 3.6f, Step = 1.2f;

    public override IEnumerator sectionInitial()
    {
        // Its length drives the loop in section03, so it must not exceed the count of bosspos, of
        // which the scene has to give at least two.
        Bossass = new KQShellMinion?[2];
        StageSpawn(Minion.ZombieBadass_melee);
        Hub.StageId = KQModel.Stage.story0006;
        // Not waited for, so that the steps sound while the briefing runs; the loop ends by itself
        // once the player is in control.
        StartRoutine(Steps());
        yield return StartRoutine(Briefing("1_6", BattleManager.PrisonCameraAtHeroPosition));
        ClearToNextSection();
    }

    /// <summary>Those at the gate are heard long before they are seen.</summary>
    IEnumerator Steps()
    {
        yield return new WaitSeconds(UntilSteps);
        // Asked before each shake: the first comes at 3.6 seconds, the next at 4.8, and none at
        // all if control is given before the first.
        while (!BattleManager.InControlMode)
        {
            BattleManager.ShakeCamera(Brivor.CameraShakingPatern.zombieSpawn);
            KQAudio.Play3D(HeroPosition, "fxEarthquakeLight", 1);
            yield return new WaitSeconds(Step);
        }
    }

    public override IEnumerator section01() => sectionTriggerGo(section[1], true);
    public override IEnumerator section02() => sectionTriggerGo(section[2], true);

    public override IEnumerator section03()
    {
        yield return new WaitSeconds(1);
        BattleManager.StoryMode();
        MyHero?.Talk("!");
        yield return new WaitSeconds(1);
        BattleManager.watchAndFollow(bosspos[1]);
        // They come only after the camera has been turned, and the player gets control back 1.5
        // seconds later.
        for (var i = 0; i < Bossass.Length; i++) Bossass[i] = Waiting(Minion.ZombieBadass_melee, bosspos[i]);
        yield return new WaitSeconds(1.5f);
        BattleManager.ControlMode();
        BattleManager.PrisonCameraAtHeroPosition();
        ClearToVictory();
    }

    public override Theme TroopTheme => Theme.RedRoof;

    public override TroopDataQueues GetTroopQueues() => new(
    [
        .. QueuesByRule(3, only: [Minion.ZombieDidaDaZez, Minion.ZombieOrvik, Minion.ZombieBabe_Katana, Minion.boss_Ziroruz, Minion.boss_Zorori]),
        new(new TroopWrapper(Minion.ZombieDidaDaZez, 10)),
    ]);
}
