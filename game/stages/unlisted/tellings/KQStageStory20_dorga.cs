/// <summary>Mission 2-10 in another staging: a first wave, a burning street, and a boss who walks.</summary>
public class KQStageStory20_dorga : KQStageStoryBaseUpgrade
{
    /// <summary>
    /// Rates for watchAndFollow: the first for the moves during the talks, the slower one for the
    /// way back to the hero after the boss has fallen.
    /// </summary>
    const float CameraRate = .15f, CalmRate = .06f;

    [SceneSet] public SceneObject? _vadizDrama, _enemyDrama, _policeAlly, _divuvDrama;
    [SceneSet] public List<KQShell> _fightingsAlly = [];
    [SceneSet] public Skeleton? _vadizSkeleton, _divuvDramaSkeleton;
    [SceneSet] public KQShell? _RealDivuv;
    [SceneSet] public Transform? _watchDivuv, _HeroKillDivuvPosition, _HeroFinalPosition;
    [SceneSet] public Animator? _vadizAnimator2;

    /// <summary>Its children are the places where the street bursts.</summary>
    [SceneSet] public Transform? _GroundFire;
    [SceneSet] public MivolHVSConditionCollider? ClosingDoorTrigger;

    // ---- The first wave

    public override IEnumerator sectionInitial()
    {
        _vadizSkeleton!.Object.SetActive(false);
        _policeAlly!.SetActive(true);
        _enemyDrama!.SetActive(false);
        GatherAndHidePlaces();
        Hub.StageId = KQModel.Stage.story_2_0020;
        _vadizDrama!.SetActive(false);
        BattleManager.StoryMode();
        yield return new WaitSeconds(3);
        yield return Dialouge("2_10_1");
        // Started and not waited for, so the throw plays on while the camera turns to him and the
        // talk goes on.
        MivolAlarm.Coroutine(PlayDivuvThrow());
        yield return new WaitSeconds(.1f);
        BattleManager.watchAndFollow(_watchDivuv!, CameraRate);
        yield return new WaitSeconds(1.5f);
        yield return Dialouge("2_10_2");
        yield return new WaitSeconds(.5f);
        BattleManager.watchAndFollow(MyHero!.DisplayTransform, CameraRate);
        yield return new WaitSeconds(.8f);
        BattleManager.UIStart();
        _camguardGroups[0].Object.SetActive(true);
        Enlist(_fightingsAlly, BattleManager.teamHero);
        // The actor is exchanged for the real boss once the camera is back on the hero. The real
        // one only stands there for now: he gets his team in section01.
        _divuvDrama!.SetActive(false);
        _RealDivuv!.Object.SetActive(true);
        _tiggerGroups[1].Object.SetActive(true);
        yield return BattleManager.ControlMode();
        // The wait for ControlMode comes first, so the first wave is released when the player can
        // already move, and the clear is asked for after the wave is out.
        ReleaseTogether(Places(0, 1));
        ClearToTriggerToNextSection(ClosingDoorTrigger!);
    }

    public IEnumerator PlayDivuvThrow() => KQStageStory20.Throw(_divuvDramaSkeleton!);

    // ---- The street bursts, the boss comes

    public IEnumerator PathholeGroundFire(Vector3 pos)
    {
        // The fire comes first; a second later the ground shakes and the hole opens at the same
        // spot. Callers start this without waiting, so several bursts overlap: with one every half
        // second, two more fires are lit by the time the first hole opens.
        KQPool.spawnFx("FX_GroundFire", pos);
        yield return new WaitSeconds(1);
        BattleManager.ShakeCamera(Brivor.CameraShakingPatern.grenade);
        MivolPoolPoolKit.spawn(Hub.GetResourceCache<SceneObject>("Fx/Pathhole"), pos, despawnAfter: 0);
    }

    public override IEnumerator section01()
    {
        BattleManager.StoryMode();
        BattleManager.FreePrisonerCamera();
        // The first burst is at the hero's own feet. Its hole opens after one second, which is
        // also the sum of the two waits below, so he is blown away as the ground breaks.
        StartRoutine(PathholeGroundFire(MyHero!.PositionFeet));
        yield return new WaitSeconds(.5f);
        MyHero.Talk("!!");
        MyHero.FaceRight = false;
        yield return new WaitSeconds(.5f);
        MyHero.BlowAway(MyHero.Position - Vector3.UnitX);
        foreach (var place in _GroundFire!.Children)
        {
            // The first pass is irregular. If Value gives .4 each time, the wait is .2 + .2 = .4
            // seconds and the burst lies 1.4 to the left of the place and .1 along Z. Each use
            // draws its own number.
            yield return new WaitSeconds(.2f + .5f * Chance.Game.Value);
            StartRoutine(PathholeGroundFire(place.Position + new Vector3(-1 - Chance.Game.Value, 0, .5f - Chance.Game.Value)));
        }
        // The second pass goes over the same places, now exactly on them and at an even pace.
        foreach (var place in _GroundFire.Children)
        {
            yield return new WaitSeconds(.5f);
            StartRoutine(PathholeGroundFire(place.Position));
        }
        // Shorter than the second that a hole needs, so the last one opens about .3 seconds after
        // the boss has begun his throw.
        yield return new WaitSeconds(.7f);
        var figure = _RealDivuv!.skeletonAnimation;
        figure.Set(0, "whole_Throw_Start", false);
        figure.Queue(0, "whole_Throw_Loop", true);
        _camguardGroups[0].Object.SetActive(false);
        _camguardGroups[1].Object.SetActive(true);
        BattleManager.watchAndFollow(_watchDivuv!);
        MyHero.FaceRight = true;
        yield return BattleManager.ControlMode();
        BattleManager.uiBossIncoming();
        // He has been standing in the scene since the first wave, so he joins the enemies without
        // an appearance.
        _RealDivuv.initialize(BattleManager.teamEnemy, appear: false);
        // No clear is asked for in this section: his death alone leads on, straight to section 4.
        // Sections 2 and 3 are passed over.
        _RealDivuv.Died += (_, _) => goToSection(4);
    }

    // ---- The end

    public override IEnumerator section04()
    {
        yield return MivolAlarm.Coroutine(BossKillEffect(silence: 1.4f));
        BattleManager.watchAndFollow(MyHero!.DisplayTransform, CalmRate);
        yield return new WaitSeconds(4);
        BattleManager.StoryMode();
        BattleManager.FreePrisonerCamera();
        // The marker is moved to where the hero stands now. The camera follows the marker and not
        // the hero, and he is sent back to it below should he have drifted in the meantime.
        _HeroKillDivuvPosition!.Position = MyHero.Position;
        BattleManager.watchAndFollow(_HeroKillDivuvPosition, CameraRate);
        // Only X is taken from the hero; height and depth stay as the scene has them, so the
        // figure keeps to its own ground.
        _vadizSkeleton!.Transform.Position = _vadizSkeleton.Transform.Position with { X = MyHero.Position.X - KQStageStory20.VadizFromHero };
        // Both the group and the figure were switched off in sectionInitial, so both have to be
        // switched on again.
        _vadizDrama!.SetActive(true);
        _vadizSkeleton.Object.SetActive(true);
        Stand(_vadizSkeleton);
        yield return new WaitSeconds(1);
        MyHero.MovingTarget = _HeroKillDivuvPosition.Position;
        yield return new WaitSeconds(2);
        MyHero.Talk("...");
        MyHero.FaceRight = false;
        yield return Dialouge("2_10_3");
        _vadizSkeleton!.FlipX = true;
        _vadizAnimator2!.Enabled = true;
        _vadizAnimator2.Play("vadiz2RunAway");
        yield return new WaitSeconds(2);
        // Setting the target does not wait, so he walks off while the last talk is running.
        MyHero.MovingTarget = _HeroFinalPosition!.Position;
        yield return Dialouge("2_10_4");
        yield return new WaitSeconds(1);
        BattleManager.victory();
    }

    public override Troop[] troopsCalledOnlyOnce => [new(Minion.ZombieDidaDaZez, 8), new(Minion.EliteBadass_melee, 1)];
}
