/// <summary>Mission 2-10: Mr Divuv. He would have preferred a quiet evening.</summary>
public class KQStageStory20 : KQStageStoryBaseUpgrade
{
    const float CameraRate = .15f;

    /// <summary>Metres to the left of the hero, wherever the fight has led him.</summary>
    internal const float VadizFromHero = 4.5f;

    /// <summary>Metres to both sides of the hero within which the lamps go out when the boss has fallen, and seconds that it takes.</summary>
    const float LampsOut = 20, LampsFail = 2;
    /// <summary>
    /// The first is the name on the health bar, "Mr Pink Fur". The second is the name of the sound
    /// of his roar, and Play3D is given it as it stands, so it can't be reworded like a text.
    /// </summary>
    const string BossName = "粉紅毛先生", Roar = "粉紅毛先生出場吼叫";

    [SceneSet] public SceneObject? _vadizDrama, _enemyDrama, _policeAlly;
    [SceneSet] public List<KQShell> _fightingsAlly = [];

    /// <summary>The boss sits in the scene from the beginning. The fight is made on him.</summary>
    [SceneSet] public BossDivuvPrefabLinker? Divuv;
    /// <summary>
    /// Serves twice: the camera looks at it, and the roar comes from its position.
    /// </summary>
    [SceneSet] public Transform? _watchDivuv;
    /// <summary>
    /// "new" hides a member of this name in a base class. Code that knows the stage only by its
    /// base type still gets the other one, so the two mustn't be taken for the same.
    /// </summary>
    [SceneSet] public new Transform? HeroPosition;
    [SceneSet] public SceneObject? CameraGuadBattle, _divuvCollider;

    // The end
    [SceneSet] public Skeleton? _vadizSkeleton2;
    [SceneSet] public Animator? _vadizAnimator2;
    [SceneSet] public Transform? _HeroKillDivuvPosition, _HeroFinalPosition;

    // ---- Before the fight

    public override IEnumerator sectionInitial()
    {
        _policeAlly!.SetActive(true);
        _enemyDrama!.SetActive(false);
        GatherAndHidePlaces();
        Hub.StageId = KQModel.Stage.story_2_0020;
        _vadizDrama!.SetActive(false);
        BattleManager.StoryMode();
        yield return new WaitSeconds(3);
        // Runs beside the dialogue. It lasts more than 4.6 seconds, so PlayingDivuvDrama may begin
        // before it has ended.
        MivolAlarm.Coroutine(PlayAllyDrama());
        Say("2_10_1", PlayingDivuvDrama());
    }

    /// <summary>The first two carry batons, the others pistols.</summary>
    public IEnumerator PlayAllyDrama()
    {
        foreach (var ally in _fightingsAlly) ally.BeCameraPrisoned = false;
        BattleManager.ShakeCamera(Brivor.CameraShakingPatern.zombieSpawn);
        yield return new WaitSeconds(4.633f);
        // Asked after the wait, because much may have changed by then: an ally already in life
        // keeps his animation. The index decides the pose, 0 and 1 with the baton and from 2 on
        // with the pistol.
        for (var i = 0; i < _fightingsAlly.Count; i++)
            if (!_fightingsAlly[i].InLife) _fightingsAlly[i].skeletonAnimation.Set(0, i < 2 ? "whole_Idle_EquipMelee" : "whole_Idle_EquipPisto", true);
    }

    public IEnumerator PlayingDivuvDrama()
    {
        // Throw waits half a second before it moves him, and the camera is sent to him after .1,
        // so the order to look comes ahead of the pose.
        MivolAlarm.Coroutine(PlayDivuvThrow());
        yield return new WaitSeconds(.1f);
        BattleManager.watchAndFollow(_watchDivuv!, CameraRate);
        // Read once, so all places below are measured from the same point.
        var mark = HeroPosition!.Position;
        MyHero!.MovingTarget = mark;
        yield return new WaitSeconds(1);
        // This falls 1.1 seconds after the start. Throw reaches its loop and shakes the camera at
        // 1.133, so roar and shaking belong together: shift one and the other has to follow.
        KQAudio.Play3D(_watchDivuv!.Position, Roar, 1);
        Enlist(_fightingsAlly, BattleManager.teamHero);
        foreach (var ally in _fightingsAlly)
        {
            ally.BeCameraPrisoned = false;
            ally.StoryMode();
            // With the mark at X = 20 they start around 10, scattered at random so they don't
            // stand inside each other, and walk to 17. The hero starts at 15 and walks to 20, so
            // he stays in front.
            ally.Position = KQShell.Standing(mark - 10 * Vector3.UnitX + Chance.Game.InSphere());
            ally.MovingTarget = mark - 3 * Vector3.UnitX;
        }
        MyHero.Position = KQShell.Standing(mark - 5 * Vector3.UnitX);
        // The target was already set above. It is given again after the hero has been put in his
        // new place.
        MyHero.MovingTarget = mark;
        yield return new WaitSeconds(2);
        Say("2_10_2", AfterDialog02());
    }

    /// <summary>
    /// Hands back the iterator of Throw without a step of its own. Throw is static and takes any
    /// figure, which is why it asks Hub for the battle manager.
    /// </summary>
    public IEnumerator PlayDivuvThrow() => Throw(Divuv!.SkeletonAnimation!);

    /// <summary>He shows his muscles.</summary>
    internal static IEnumerator Throw(Skeleton figure)
    {
        // Start at .5 seconds, loop at 1.133, end at 1.798 and idle at 2.131. PlayingDivuvDrama
        // speaks only after 3.1, when he is quiet again.
        yield return new WaitSeconds(.5f);
        figure.Set(0, "whole_Throw_Start", false);
        yield return new WaitSeconds(.633f);
        figure.Set(0, "whole_Throw_Loop", true);
        Hub.BattleManager!.ShakeCamera(Brivor.CameraShakingPatern.zombieSpawn);
        yield return new WaitSeconds(.665f);
        figure.Set(0, "whole_Throw_End", false);
        yield return new WaitSeconds(.333f);
        figure.Set(0, "whole_Idle", true);
    }

    public IEnumerator AfterDialog02()
    {
        yield return new WaitSeconds(.5f);
        BattleManager.watchAndFollow(MyHero!.DisplayTransform, CameraRate);
        yield return new WaitSeconds(.8f);
        goToSection(1);
    }

    // ---- The fight

    public override IEnumerator section01()
    {
        BattleManager.UIStart();
        BattleManager.ControlMode();
        // Off and on again, so it is switched on anew even if it was on already.
        CameraGuadBattle!.SetActive(false);
        CameraGuadBattle.SetActive(true);
        // Ends the story mode that PlayingDivuvDrama gave each ally.
        foreach (var ally in _fightingsAlly) ally.BattleMode();
        var boss = new BossDivuv(Divuv!, BattleManager.teamEnemy, alreadyThere: true) { FreeUntilCard = true };
        BattleManager.AddingUpdater(boss);                          // or what he catches would never pass
        boss.SepllCarded += (_, _) => BattleManager.uiBossIncoming();
        // The only way out of the fight: the section ends at once, and his death leads straight to
        // section 4. The loot drops before that, while the boss's position is still asked from
        // him.
        boss.Died += (_, _) =>
        {
            BattleManager.DropTheRest(boss.Position);               // nobody else comes who could carry what the mission is worth
            goToSection(4);
        };
        BossHpBar(boss, BossName);
        yield break;
    }

    // ---- After it

    public override IEnumerator section04()
    {
        // The effect has to end before the lamps fail and the story goes on.
        yield return MivolAlarm.Coroutine(BossKillEffect());
        // Both ends are reckoned once, before he walks off: a hero at X = 50 darkens the street
        // from 70 to 30.
        StartRoutine(PowerFails(MyHero!.Position.X + LampsOut, MyHero.Position.X - LampsOut, LampsFail));      // until the last word
        BattleManager.StoryMode();
        yield return new WaitSeconds(3);
        MyHero!.Talk("...");
        // The order matters. The hero is sent to where the marker stood, and only then does the
        // marker take his own place for the camera. The other way round he would be sent to where
        // he already is.
        MyHero.MovingTarget = _HeroKillDivuvPosition!.Position;
        _HeroKillDivuvPosition.Position = MyHero.Position;
        BattleManager.watchAndFollow(_HeroKillDivuvPosition, CameraRate);
        goToSection(6);
    }

    public override IEnumerator section06()
    {
        BattleManager.watchAndFollow(MyHero!.DisplayTransform);
        ClearAway(_divuvCollider!);
        // Measured from where he is going, as he may still be on his way. With a target at X = 30
        // she stands at 25.5; height and depth stay as the scene has them. She is moved before she
        // is shown.
        _vadizSkeleton2!.Transform.Position = _vadizSkeleton2.Transform.Position with { X = MyHero.MovingTarget.X - VadizFromHero };
        _vadizSkeleton2.Object.SetActive(true);
        Stand(_vadizSkeleton2);
        yield return new WaitSeconds(2);
        BattleManager.WatchAt(MyHero.DisplayTransform.Position);
        // She stands at the smaller X, so he has to look left.
        MyHero.FaceRight = false;
        Say("2_10_3", AfterDialog03());
    }

    public IEnumerator AfterDialog03()
    {
        _vadizSkeleton2!.FlipX = true;
        _vadizAnimator2!.Enabled = true;
        _vadizAnimator2.Play("vadiz2RunAway");
        yield return new WaitSeconds(2);
        BattleManager.LeadTo(_HeroFinalPosition!.Position);
        BattleManager.watchAndFollow(MyHero!.DisplayTransform, CameraRate);
        // Say isn't waited for. The loop below holds the routine as long as the portrait has more
        // to say, and without a portrait it ends at once.
        Say("2_10_4", AfterDialog04());
        while (BattleManager.DialoguePortrait is { MoreToSay: true }) yield return null;
        // Undoes what PowerFails began in section04, once the talk is over.
        PowerReturns();
    }

    public IEnumerator AfterDialog04()
    {
        goToSection(7);
        yield return new WaitSeconds(.5f);
    }

    public override IEnumerator section07()
    {
        yield return WaitFrameEnd.Instance;
        BattleManager.victory();
    }

    /// <summary>Nobody of them is sent in: the list says what the loot of the mission is worth.</summary>
    public override Troop[] troopsCalledOnlyOnce => Singles(
        (Minion.ZombieDidaDaZez, 9), (Minion.ZombieChobby_melee, 2), (Minion.ZombieChobby_ranged, 2), (Minion.ZombieDidaDaZez, 3), (Minion.EliteChobby_ranged, 1),
        (Minion.ZombieBabe_Katana, 3), (Minion.EliteBabe_chainsaw, 1), (Minion.ZombieOrvik, 12), (Minion.ZombieDidaDaZez, 35), (Minion.ZombieBadass_gatling, 2),
        (Minion.ZombieBabe_Katana, 2), (Minion.ZombieDidaDaZez, 9), (Minion.EliteBadass_melee, 9), (Minion.ZombieBadass_melee, 3), (Minion.ZombieDidaDaZez, 20),
        (Minion.ZombieChobby_melee, 3), (Minion.EliteBadass_gatling, 1), (Minion.EliteChobby_melee, 2), (Minion.ZombieChobby_ranged, 1), (Minion.ZombieDidaDaZez, 10),
        (Minion.ZombieChobby_ranged, 1), (Minion.ZombieDidaDaZez, 2), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 7), (Minion.EliteBadass_melee, 1),
        (Minion.ZombieDidaDaZez, 4), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 3), (Minion.EliteBadass_melee, 1), (Minion.ZombieDidaDaZez, 6),
        (Minion.ZombieChobby_ranged, 1), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 2), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 4),
        (Minion.EliteBadass_melee, 1), (Minion.ZombieDidaDaZez, 3), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 1), (Minion.ZombieChobby_melee, 1),
        (Minion.ZombieDidaDaZez, 1), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 1), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 2));
}
