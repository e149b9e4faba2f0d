/// <summary>Mission 3-1: the first walk under the red roofs. At its end some shadows belong to nobody.</summary>
public class KQSceneStory21 : KQRedRoutineStage
{
    /// <summary>
    /// Counts the places, the shadows on the road and the fighters alike. Raising it means adding
    /// to both arrays in the scene, as the Minimum on each demands.
    /// </summary>
    const int Shadows = 3;
    const float Rises = .9f;                                        // seconds
    const float MidStreet = 3.6f;                                   // metres into the depth

    /// <summary>The one among them who says something.</summary>
    const int Speaker = 1;

    [SceneSet] public MivolEventCollider? _trigger;
    /// <summary>
    /// One for each of the first three sections, in their order: each leads on to the next.
    /// </summary>
    [SceneSet(Needed = true)] public MivolEventCollider? _trigger1, _trigger2, _trigger3;

    /// <summary>Where the shadows rise.</summary>
    [SceneSet(Minimum = Shadows)] public Transform[] BossPos = [];

    /// <summary>They have lain on the road all the time.</summary>
    [SceneSet(Minimum = Shadows)] public LooseShadow[] Loose = [];

    public override IEnumerator sectionInitial()
    {
        Hub.StageId = KQModel.Stage.story_2_0021;
        BattleManager.StoryMode();
        yield return new WaitSeconds(5);
        // Waited for, so the hero speaks only after his stroll.
        yield return MivolAlarm.Coroutine(WalkAround());
        MyHero?.Talk("......");
        yield return new WaitSeconds(1);
        // Section 1 is passed along as a callback with the words, not started here.
        BattleManager.DialoguePortrait?.QueueSet(() => goToSection(1), "3_1_1");
    }

    public override IEnumerator section01()
    {
        BattleManager.PrisonCameraAtHeroPosition();
        BattleManager.ControlMode();
        BattleManager.UIStart();
        ClearToTriggerToNextSection(_trigger1!);
        yield break;
    }

    /// <summary>
    /// The trigger is armed inside the callback given to Fight, not when the section begins.
    /// </summary>
    public override IEnumerator section02() => Fight(() => ClearToTriggerToNextSection(_trigger2!));
    public override IEnumerator section03() => Fight(() =>
    {
        ClearToTriggerToNextSection(_trigger3!);
        // Place and shadow are matched by index, so the shadow on the road heads for the spot
        // where the fighter of the same number will rise.
        for (var i = 0; i < Shadows; i++) Loose[i].Home = BossPos[i];
    });

    public override IEnumerator section04()
    {
        BattleManager.StoryMode();
        BattleManager.FreePrisonerCamera();
        BattleManager.watchAndFollow(BossPos[0]);
        // The fighters are made before the loose shadows vanish, with no frame passed between the
        // two.
        var shadows = BossShadow();
        foreach (var loose in Loose) loose.Object.SetActive(false);
        // Started, not waited for: all rise together in .9 seconds, well within the three seconds
        // below.
        foreach (var shadow in Living(shadows)) StartRoutine(LooseShadow.Rise(shadow.skeletonAnimation, Rises));
        foreach (var shadow in shadows) shadow?.skeletonAnimation.Set(0, "whole_Skill_Summon_Loop", true);
        shadows[Speaker]?.Talk("RAHHH!!!");
        yield return new WaitSeconds(3);
        BattleManager.ControlMode();
        // Only those that live are woken, and only after control is back. Until then they keep the
        // summoning pose.
        foreach (var shadow in shadows.Where(Lives))
        {
            shadow!.state = shadow.StateIdle;
            shadow.Owner = MyHero;
        }
        yield return BattleManager.UIEnemyIncoming();
        BattleManager.PrisonCameraAtHeroPosition();
        ClearToNextSection();
    }

    public KQShellMinion?[] BossShadow()
    {
        // An entry can stay null, so whoever goes through this array has to check, as section04
        // does with "?.", Living and Lives.
        var shadows = new KQShellMinion?[Shadows];
        for (var i = 0; i < Shadows; i++) shadows[i] = Waiting(Minion.ShadowDidaDaZez, BossPos[i]);
        return shadows;
    }

    public override IEnumerator section05()
    {
        BattleManager.uiShowGogogoToggle(right: true, active: false);
        BattleManager.uiShowGogogoToggle(right: false, active: false);
        // Time ends this fight, not victory: after five seconds whoever is left is killed.
        yield return new WaitSeconds(5);
        BattleManager.KillAllEnemies();
        BattleManager.StoryMode();
        // What is left to talk about: his own, in a better pose than he.
        if (MyHero is { } hero)
        {
            LooseShadow.Of(hero, "whole_Victory");
            // Only the depth changes, to 3.6. He walks straight across the street and keeps his X.
            hero.MovingTarget = KQShell.Standing(HeroPosition with { Z = MidStreet });      // or the words would lie on it
        }
        // Waited for, so the victory doesn't cut off the last words.
        yield return Dialouge("3_1_2");
        BattleManager.victory();
    }

    /// <summary>Until the drama no enemy is a shadow.</summary>
    public override TroopDataQueues GetTroopQueues() => new(
    [
        .. QueuesByRule(3, without: [.. AllShadows, Minion.ShadowDidaDaZez]),
        new(new TroopWrapper(Minion.ShadowDidaDaZez, 10)),
    ]);
}
