/// <summary>Mission 1-5: after four fights side by side the sheriff is taken away, upwards.</summary>
public class KQStory5 : KQSunsetCityStoryManager
{
    const int Hurry = 300;                                          // percent

    [SceneSet(Minimum = 4)] public KQSectionData[] section = [];

    /// <summary>Where the hero stops, where the sheriff stands, and from where both come.</summary>
    [SceneSet(Minimum = 3)] public Transform[] Pos = [];
    [SceneSet(Needed = true)] public Animator? FX_Exit;

    /// <summary>What the sheriff takes for a street lamp: seen from afar, and above him with its light. Each flies off once it is enabled.</summary>
    [SceneSet(Needed = true)] public Animator? Visitor, Saucer;

    /// <summary>All that stays of him.</summary>
    [SceneSet(Needed = true)] public Transform? Hat;

    /// <summary>Metres above the road from which it falls, and metres a second each second.</summary>
    const float Head = 2.6f, Gravity = 9;

    /// <summary>Metres that he hangs in the light, and seconds until he does.</summary>
    const float Lifted = 1.3f, Lifting = .8f;

    public override IEnumerator sectionInitial()
    {
        Hub.StageId = KQModel.Stage.story0005;
        StartRoutine(SheriffNpc());
        yield return StartRoutine(Briefing("1_5"));
        Visitor!.Enabled = true;
        Sheriff?.Owner = MyHero;
        ClearToTriggerToNextSection(section[0]);
    }

    public override IEnumerator section01() => sectionTriggerGo(section[1], true);
    public override IEnumerator section02() => sectionTriggerGo(section[2], true);
    public override IEnumerator section03() => sectionTriggerGo(section[3], true);

    public override IEnumerator section04()
    {
        MyHero?.Talk("!");
        BattleManager.StoryMode();
        BattleManager.FreePrisonerCamera();
        BattleManager.KillAllEnemies();
        yield return new WaitSeconds(.5f);

        Sheriff?.Object.SetActive(false);
        Saucer!.Object.SetActive(true);
        BattleManager.watchAndFollow(Pos[1]);
        BattleManager.KillAllEnemies();
        yield return new WaitSeconds(.5f);

        var chosen = npc(Minion.storySherif, Pos[2].Position)!;
        chosen.StoryMode();
        ShellBoost(chosen, Hurry);
        BattleManager.KillAllEnemies();
        if (MyHero is { } hero)
        {
            hero.Position = Pos[2].Position;
            hero.MovingTarget = Pos[0].Position;
        }
        chosen.MovingTarget = Pos[1].Position;
        yield return new WaitSeconds(2.5f);

        chosen.Enabled = false;
        StartRoutine(Lift(chosen.skeletonAnimation));
        WithLine(beforeLast: 1, () => StartRoutine(LoseHat(chosen)));
        yield return Dialouge("1_5_1");
        yield return new WaitSeconds(1);

        FX_Exit!.Object.SetActive(true);
        if (FX_Exit.Get<AudioSource>() is { } hum)
        {
            hum.Volume = Hub.SoundEffectVolume.Value;
            hum.Play();
        }
        chosen.skeletonAnimation.TimeScale = 1;
        chosen.skeletonAnimation.Set(0, "whole_UFO", false);
        yield return new WaitSeconds(2.7f);
        chosen.Object.SetActive(false);
        Saucer.Enabled = true;
        yield return new WaitSeconds(1);
        FX_Exit.Object.SetActive(false);
        // Where he has watched from, he would stand behind the faces.
        FollowHero();
        yield return Dialouge("1_5_2");
        BattleManager.victory();
    }

    static IEnumerator Lift(Skeleton figure)
    {
        figure.Set(0, "whole_Fear_Loop1", true);
        var ground = figure.Transform.LocalPosition;
        for (var t = 0f; t < Lifting; t += Clock.Delta)
        {
            figure.Transform.LocalPosition = ground + Vector3.UnitY * (Lifted * t / Lifting);
            yield return null;
        }
    }

    IEnumerator LoseHat(KQShell sheriff)
    {
        if (sheriff.skeletonAnimation.Data is { } look) sheriff.ApplySkin(look, "hatless");
        Hat!.Object.SetActive(true);
        var (road, above, speed) = (Hat.Position, Head, 0f);
        while (above > 0)
        {
            speed += Gravity * Clock.Delta;
            above = MathF.Max(0, above - speed * Clock.Delta);
            Hat.Position = road + Vector3.UnitY * above;
            yield return null;
        }
    }

    public override Theme TroopTheme => Theme.BasicZombies;

    public override TroopDataQueues GetTroopQueues() => new(
    [
        .. QueuesByRule(3, only: [Minion.ZombieDidaDaZez, Minion.ZombieOrvik, Minion.boss_Ziroruz]),
        new(new TroopWrapper(Minion.ZombieDidaDaZez, 5)),
    ]);
}
