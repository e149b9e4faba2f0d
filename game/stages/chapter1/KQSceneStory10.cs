/// <summary>Mission 1-10: Doctor Ziroruz arrives by police car, the doctor's boss takes his leave by earthquake.</summary>
public class KQSceneStory10 : KQStageManager2
{
    const string BossName = "高學歷 Ziroruz 博士", BossMusic = "Death Punch (C1B_fixed)", EndMusic = "brivor_1";
    const float MusicFades = .5f;                                   // seconds
    const float LowerBoss = 1, RoomForBoss = 10;                    // metres: above his figure, and more of the street on the left
    const int BossLoot = 32;

    /// <summary>Metres from who is fired: to the right who fires him, to the left the hero.</summary>
    const float Fires = 1.8f, Watches = 2.8f;
    /// <summary>
    /// Set by Beaten and read by section05 and MeetAt. The closing scene must also work while it is
    /// null.
    /// </summary>
    KQShell? fired;                                                 // none in a room where somebody else leads

    /// <summary>Brings him along the street; its event is the crash.</summary>
    [SceneSet(Needed = true)] public MivolAnimationEvent? ZiroruzRunIn;
    [SceneSet(Needed = true)] public Transform? PoliceCarToExplode, ExploddPosition, CameraFollowThisAfterHit;
    [SceneSet(Needed = true)] public Skeleton? _ziroruz, _vadiz;
    [SceneSet(Needed = true)] public Animator? _animatorVadizLeave;
    [SceneSet(Minimum = 3)] public MivolEventCollider[] CenterTrigger = [];
    [SceneSet(Needed = true)] public MivolEventCollider? BossTrigger;

    public override Theme TroopTheme => Theme.BasicZombies;

    Animator RunIn => ZiroruzRunIn!.Get<Animator>()!;

    public override IEnumerator sectionInitial()
    {
        // The run-in, the doctor and his boss are all in the scene from the start. They are
        // stopped and hidden here, and section04 and section05 bring them out.
        RunIn.Enabled = false;
        _ziroruz!.Object.SetActive(false);
        BattleManager.StoryMode();
        _animatorVadizLeave!.Enabled = false;
        _vadiz!.Object.SetActive(false);
        BattleManager.PrisonCameraAtHeroPosition();
        yield return new WaitSeconds(5);
        if (MyHero is { } hero) hero.FaceRight = true;
        yield return Dialouge("1_10");
        BattleManager.ControlMode();
        BattleManager.UIStart();
        BattleManager.PrisonCameraAtHeroPosition();
        ClearToTriggerToNextSection(CenterTrigger[0]);
    }

    /// <summary>
    /// The first three fights each open the way to the next trigger; the third opens BossTrigger,
    /// which leads to section04.
    /// </summary>
    public override IEnumerator section01() => Fight(() => ClearToTriggerToNextSection(CenterTrigger[1]), after: 1);
    public override IEnumerator section02() => Fight(() => ClearToTriggerToNextSection(CenterTrigger[2]), after: 1);
    public override IEnumerator section03() => Fight(() => ClearToTriggerToNextSection(BossTrigger!), after: 1);

    public override IEnumerator section04()
    {
        BattleManager.StoryMode();
        FollowHero();
        yield return new WaitSeconds(1);
        if (MyHero is { } hero)
        {
            hero.FaceRight = false;
            hero.Talk("!!");
        }
        yield return new WaitSeconds(1);
        // Not yielded, so the music fades in while the dialogue is already running.
        MivolAlarm.Coroutine(_JuskUtility.fadeinClip(BossMusic, MusicFades));
        yield return Dialouge("1_10_1");

        BattleManager.watchAndFollow(PoliceCarToExplode!);
        yield return new WaitSeconds(.5f);
        BattleManager.WatchAt(PoliceCarToExplode!.Position);
        RunIn.Enabled = true;
        _ziroruz!.Object.SetActive(true);
        // Hooked up in the same step that starts the animation, with no wait between, so that the
        // crash cannot pass unheard. The four seconds below leave time for it.
        ZiroruzRunIn!.onEvent += Crash;
        yield return new WaitSeconds(4);
        BattleManager.uiBossIncoming();
        yield return new WaitSeconds(2);

        BattleManager.ControlMode();
        // The figure of the run-in makes way for the real fighter, who is created where the figure
        // stood, one metre higher.
        ZiroruzRunIn.Object.SetActive(false);
        // If no KQShell comes back, the health bar, the loot and the Beaten handler are skipped,
        // and the section goes on without them.
        if (BattleManager.CreateMinion(Minion.boss_Ziroruz_Story, BattleManager.teamEnemy, _ziroruz.Transform.Position + Vector3.UnitY * LowerBoss) is KQShell boss)
        {
            BossHpBar(boss, BossName);
            boss.IndexForDropItem = BossLoot;
            boss.BattleMode();
            boss.animationController.playIdle();
            boss.Died += Beaten;
        }
        yield return new WaitSeconds(1);
        BattleManager.PrisonCameraAtHeroPosition();
        // Must follow PrisonCameraAtHeroPosition, which sets the walls afresh. A left wall at 50
        // moves to 40, and the right one stays.
        if (BattleManager.cameraPrisoner is { } walls) walls.left -= RoomForBoss;
    }

    /// <summary>
    /// Takes itself off the event first, so one run-in gives one explosion even if the animation
    /// raises the event again.
    /// </summary>
    void Crash(MivolAnimationEvent source)
    {
        source.onEvent -= Crash;
        var place = ExploddPosition!.Position;
        KQPool.spawnFx("ExplodeGround00", place);
        KQPool.spawnFx("fxHerooAppearGroundedSmoke", place);
        KQAudio.Play3D(place, "explodeSmall", 1);
        // Clears what the figure was playing, then lines up the bump, the compete pose and the
        // laugh, in that order.
        _ziroruz!.Clear();
        _ziroruz.Set(0, "whole_Bump_Stop", false);
        _ziroruz.Queue(0, "whole_Compete", false);
        _ziroruz.Queue(0, "whole_Laugh", true);
        BattleManager.watchAndFollow(CameraFollowThisAfterHit!);
        BattleManager.ShakeCamera(Brivor.CameraShakingPatern.grenade);
    }

    /// <summary>The doctor's end is a scene of its own.</summary>
    public override bool Decided => false;

    /// <summary>
    /// Runs on the boss's death and jumps straight to section05. The cast relies on the sender
    /// being the KQShell that section04 subscribed to.
    /// </summary>
    void Beaten(object? boss, KQAttackArgs report)
    {
        fired = (KQShell)boss!;
        BattleManager.watchAndFollow(fired.display);
        BattleManager.FxZoomInThenZoomOut();
        goToSection(5);
    }

    public override IEnumerator section05()
    {
        // The kill effect is waited for, the music after it is not: it fades in under the scene.
        yield return MivolAlarm.Coroutine(BossKillEffect());
        MivolAlarm.Coroutine(_JuskUtility.fadeinClip(EndMusic, MusicFades));
        yield return new WaitSeconds(.5f);
        BattleManager.StoryMode();
        BattleManager.FreePrisonerCamera();
        MyHero?.Talk("!");
        // Has to come before the puff of smoke below, which takes its place from her moved
        // transform. Without a fallen boss all stay where they are.
        if (fired != null) MeetAt(fired.Position.X);
        KQPool.spawnFx("FxFlashPuffOut", _vadiz!.Transform.Position);
        _animatorVadizLeave!.Enabled = false;
        _vadiz.Object.SetActive(true);
        _vadiz.FlipX = true;
        yield return new WaitSeconds(2);
        MyHero?.FaceRight = true;
        BattleManager.watchAndFollow(fired?.display ?? _vadiz.Transform);       // the speaker's face would cover him if she stood in the middle
        yield return Dialouge("1_10_2");

        // Remembered before she is hidden, so that the camera, the crack in the ground and the
        // sound share one spot.
        var place = _vadiz.Transform.Position;
        BattleManager.WatchAt(place);
        _vadiz.Set(0, "whole_Melee_EquipNothing3_A", false);
        yield return new WaitSeconds(1);
        BattleManager.ShakeCamera(Brivor.CameraShakingPatern.grenade);
        KQPool.spawnFx("FX_Ground_Blob_XL", place);
        KQAudio.Play3D(place, "fxEarthquakeHard", 1);
        // The standing figure is swapped for the animated departure, which MeetAt has already
        // moved to the same X.
        _vadiz.Object.SetActive(false);
        _animatorVadizLeave.Enabled = true;
        yield return new WaitSeconds(1.8f);
        FollowHero();
        yield return new WaitSeconds(1.5f);
        yield return Dialouge("1_10_3");
        BattleManager.victory();
    }

    /// <summary>He is fired where he lies, wherever the fight has led.</summary>
    void MeetAt(float fellAt)
    {
        // With the boss fallen at 30, the hero is led to 27.2 and she stands at 31.8, so he lies
        // between them. Only X is replaced; her height stays, and the hero's goes through
        // Standing.
        BattleManager.LeadTo(KQShell.Standing(HeroPosition with { X = fellAt - Watches }));
        foreach (var her in new[] { _vadiz!.Transform, _animatorVadizLeave!.Transform }) her.Position = her.Position with { X = fellAt + Fires };
    }
}
