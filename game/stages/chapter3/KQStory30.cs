/// <summary>Mission 3-10: Zorori. The sheriff remembers an appointment. What comes after the fight is told by <see cref="KQStory30Cutscene"/>.</summary>
public class KQStory30 : KQStorySheriffParade
{
    const string BossName = "驚懼獸", Smoke = "fxHerooAppearGroundedSmoke";

    /// <summary>The sheriff's fear of two, how much faster it makes him, and the metres that he runs.</summary>
    const int Terror = 1, Panic = 1000;
    const float FarAway = 20;
    const float Clings = 1.2f;                                      // metres from the hero

    /// <summary>Seconds for which the camera shows a spell card.</summary>
    const float WatchesCard = 2;

    /// <summary>The way to the house, and the house.</summary>
    [SceneSet(Needed = true)] public KQSectionData? _section0, _sectionBoss;

    /// <summary>Where the sheriff stands when the boss comes, and where the boss comes.</summary>
    [SceneSet(Needed = true)] public Transform? pos, posBoss;

    /// <summary>He is at the wheel, on his way home to his gas, and doesn't find it.</summary>
    [SceneSet(Needed = true)] public PoliceCar? GetsAway;

    public override KQModel.Stage StageId => KQModel.Stage.story_2_0030;
    public override int ClearCount => 2;

    public override IEnumerator sectionInitial()
    {
        MivolPoolPoolKit.PreSpawn(Minion.boss_Zorori_Story, Minion.boss_Zorori);
        StartRoutine(Parade(_sectionBoss!.LocatorCenter!));
        Sheriff!.skeletonAnimation.Set(0, "whole_Idle_EquipSMG_sheriff", true);
        KQPool.PrespawnFx(Smoke);
        BattleManager.StoryMode();
        yield return new WaitSeconds(5);
        foreach (var member in BattleManager.teamHero)
            if (member != MyHero) member.DisplayTransform.Object.SetActive(false);
        WithLine(beforeLast: 1, () => StartRoutine(Cling()));
        yield return Dialouge("3_10_0");
        BattleManager.ControlMode();
        _section0!.Enter();
        ClearToTriggerToNextSection(_section0);
    }

    /// <summary>While he says that he fears nothing, he takes hold of the hero.</summary>
    IEnumerator Cling()
    {
        if (!Lives(Sheriff)) yield break;
        Sheriff.skeletonAnimation.Set(0, "whole_Walk", true);
        Sheriff.MovingTarget = KQShell.Standing(HeroPosition + Vector3.UnitX * Clings);
        yield return new WaitSeconds(.7f);
        if (BattleManager.InControlMode || !Lives(Sheriff)) yield break;
        Sheriff.FaceRight = false;
        yield return StartRoutine(SheriffScaredStart(Terror));
    }

    // ---- The boss

    public override IEnumerator section01()
    {
        _sectionBoss!.Enter();
        BattleManager.StoryMode();
        // They are two who stand before the door.
        var guest = FetchSheriff();
        Shell_Story(guest, path: false);
        guest.MovingTarget = pos!.Position;
        SendFriendsAway();
        yield return Dialouge("3_10_1");
        BattleManager.watchAndFollow(posBoss!);
        yield return new WaitSeconds(.3f);
        var shown = Actor(Minion.boss_Zorori_Story, posBoss!.Position);
        shown.skeletonAnimation.Clear();
        shown.skeletonAnimation.Set(0, "whole_Skill_SurpriseAttack", false);
        shown.skeletonAnimation.Queue(0, "whole_Skill_Darkness", false);
        shown.skeletonAnimation.Queue(0, "whole_Idle", true);
        shown.skeletonAnimation.FlipX = true;
        yield return new WaitSeconds(.3f);
        KQPool.spawnFx(Smoke, shown.PositionFeet);
        BattleManager.ShakeCamera(Brivor.CameraShakingPatern.grenade);
        yield return new WaitSeconds(2);
        KQPool.spawnFx("FxTriangleMark", shown.PositionFeet);
        yield return new WaitSeconds(3);

        yield return StartRoutine(SheriffLeaves());
        BattleManager.ControlMode();
        BattleManager.uiBossIncoming();
        var place = shown.Position;
        shown.despawn();
        if (BattleManager.CreateMinion(Minion.boss_Zorori, BattleManager.teamEnemy, place) is not KQShellBossZorori zorori) yield break;
        zorori.Died += (_, _) =>
        {
            MivolAlarm.Cancel(watchBack);
            goToSection(2);
            BattleManager.WatchAt(zorori.Position);
        };
        zorori.SpellCard += (_, _) =>
        {
            BattleManager.UIEnemyIncoming();
            BattleManager.watchAndFollow(zorori.DisplayTransform);
            MivolAlarm.Invoke(watchBack, WatchesCard);
        };
        BossHpBar(zorori, BossName);
        GetsAway!.Object.SetActive(true);
    }

    /// <summary>Whoever came along guards the street behind them until the fight begins: the boss counts his guests.</summary>
    void SendFriendsAway()
    {
        foreach (var friend in BattleManager.teamHero.Alives)
            if (friend != MyHero && friend != Sheriff) friend.MovingTarget = KQShell.Standing(HeroPosition - Vector3.UnitX * FarAway);
    }

    IEnumerator SheriffLeaves()
    {
        var sheriff = FetchSheriff();
        sheriff.MovingTarget = sheriff.Position = pos!.Position;
        Shell_Story(sheriff, path: false);
        yield return StartRoutine(SheriffScaredStart(Terror));
        FollowHero();
        if (MyHero is { } brave) brave.FaceRight = true;
        yield return Dialouge("3_10_2");
        sheriff.FaceRight = false;
        yield return StartRoutine(SheriffScaredEnd(Terror));
        sheriff.skeletonAnimation.Set(0, "whole_Walk", true);
        yield return new WaitSeconds(.1f);
        ShellBoost(sheriff, Panic);
        sheriff.MovingTarget = HeroPosition - Vector3.UnitX * FarAway;
        if (MyHero is { } left) left.FaceRight = false;
        yield return new WaitSeconds(2);
        // Hidden he would still be somebody to fight.
        sheriff.despawn();
        MyHero?.Talk("……");
        MyHero?.FaceRight = true;
        yield return Dialouge("3_10_3");
    }

    public void watchBack() => FollowHero();

    // ---- After it

    public override IEnumerator section02()
    {
        yield return MivolAlarm.Coroutine(BossKillEffect(silence: 0));
        FollowHero();
        BattleManager.StoryMode();
        yield return Dialouge("3_10_4");
        BattleManager.transitBlackInThenOut();
        goToSection(3);
    }

    public override IEnumerator section03()
    {
        KQStory30Cutscene.KeepLoot(BattleManager);
        Scenes.Load("Story30CutsceneScene");
        yield break;
    }

    public override TroopDataQueues GetTroopQueues() => new(QueuesByRule(ClearCount));
}
