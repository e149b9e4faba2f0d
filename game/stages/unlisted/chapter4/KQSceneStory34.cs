/// <summary>Mission 4-4: a concert in four movements. In the third a doctor with four arms wants to play too.</summary>
public class KQSceneStory34 : GreenCityPatrol
{
    const float Half = .5f;                                         // of the performer's health
    /// <summary>
    /// Criers is one less than Audience, so an index drawn from 0 to Criers falls inside the six
    /// listeners whether or not the upper bound itself can come up. Keep that margin when either
    /// number changes.
    /// </summary>
    const int Audience = 6, Criers = 5, Cries = 4;
    const string Interlude = "_whole_intro+playact02";

    [SceneSet(Needed = true)] public KQDefenceTarget? DefenceTarget;
    [SceneSet(Minimum = Audience)] public Transform[] AudiencePos = [];
    [SceneSet(Needed = true)] public Transform? HeroFeet;

    /// <summary>Where the doctor is shown, and where he fights.</summary>
    [SceneSet(Minimum = 2)] public Transform[] ZiroruzPos = [];
    public KQShellMinion[] Audiences = [];
    public KQShell? BossZiroruz;
    public KQShellMinion? Copass;

    /// <summary>
    /// Every act goes on track 0, so a new one takes the place of the one before. A looping act
    /// therefore runs until the next call, and the sections time their changes with waits.
    /// </summary>
    void Perform(string act, bool loop = true) => DefenceTarget!.SkeletalAnimation.Set(0, act, loop);

    public override IEnumerator sectionInitial()
    {
        DefenceTarget!.Initialize();
        Hub.StageId = KQModel.Stage.story_2_0034;
        MivolPoolPoolKit.PreSpawn(Minion.PoliceDidaDaZez_baton, Minion.PoliceBabe_rifle, Minion.PoliceDidaDaZez_pistol, Minion.PoliceOrvik, Minion.PoliceBadass_gatling, Minion.boss_Ziroruz);
        BattleManager.FreePrisonerCamera();
        Cops();
        CopAudience();
        yield return new WaitSeconds(5);
        BattleManager.PrisonCameraAtHeroPosition();
        // The handler indexes Audiences, so it is attached after CopAudience has filled the array.
        // It takes itself off again in OnChange.
        DefenceTarget.Hp.onChange += OnChange;
        HeroTriggerToNextSection(Trigger[0].ExitTrigger!, true);
    }

    public void Cops()
    {
        Cop3 = OnGuard();
        foreach (var cop in Cop3)
        {
            cop.StoryMode();
            // They look to the left until section01 turns them to the right together with the
            // audience.
            cop.FaceRight = false;
        }
    }

    public void CopAudience()
    {
        // Take cuts a longer list of places down to six, and the Minimum on AudiencePos asks for
        // at least as many, so the array has a listener for each index that OnChange can draw.
        Audiences = [.. AudiencePos.Take(Audience).Select(place => Extra(Minion.PoliceDidaDaZez_baton, place, BattleManager.teamHero))];
        foreach (var listener in Audiences) listener.StoryMode();
    }

    /// <summary>Somebody in the audience can't bear it any longer.</summary>
    public void OnChange(IMivolRadio hp)
    {
        // The comparison is strict: at a rate of exactly .5 nothing happens yet, at .49 the scene
        // goes on.
        if (hp.rate >= Half) return;
        // Unsubscribing comes first, so later losses of health don't bring a second gunner and
        // another round of cries.
        hp.onChange -= OnChange;
        Copass = npc(Minion.PoliceBadass_gatling, HeroFeet!.Position);
        Copass?.Talk("For The \n Love !!!!");
        // Four draws with repetition: the same listener can be drawn twice, and a draw that hits a
        // fallen one passes in silence. So between none and four cries are heard.
        for (var i = 0; i < Cries; i++)
            if (Audiences[Chance.Game.Range(0, Criers)] is var listener && Lives(listener)) listener.Talk("Ahhh!!!!");
        Copass?.AddBuff(DefenceTarget, Haste());
    }

    // ---- Four movements

    public override IEnumerator section01()
    {
        BattleManager.StoryMode();
        if (MyHero is { } hero) hero.MovingTarget = HeroFeet!.Position;
        yield return new WaitSeconds(1);
        BattleManager.watchAndFollow(DefenceTarget!.Transform);
        yield return new WaitSeconds(2);
        // Played once here, while the later movements loop it. Either way the next Perform
        // replaces it when the wait is over.
        Perform(Interlude, loop: false);
        yield return new WaitSeconds(2.5f);
        BattleManager.UIDefendMode(DefenceTarget, "");
        Perform("whole_performance01_PlayingFiddle");
        MyHero?.Talk("GO!");
        BattleManager.ControlMode();
        // Both groups were set up in sectionInitial and may have shrunk since then, so Living
        // filters them before they are turned.
        foreach (var cop in Living([.. Cop3, .. Audiences])) cop.FaceRight = true;
        ClearToNextSection();
    }

    public override IEnumerator section02()
    {
        yield return new WaitSeconds(3);
        BattleManager.StoryMode();
        BattleManager.watchAndFollow(DefenceTarget!.Transform);
        Perform(Interlude);
        yield return new WaitSeconds(3);
        BattleManager.ControlMode();
        Perform("whole_performance02_PlayingFiddle");
        ClearToNextSection();
    }

    public override IEnumerator section03()
    {
        yield return new WaitSeconds(3);
        BattleManager.watchAndFollow(DefenceTarget!.Transform);
        Perform(Interlude);
        yield return new WaitSeconds(2.5f);
        Perform("whole_performance03_PlayingFiddle");
        FollowHero();
        BattleManager.StoryMode();
        if (MyHero is { } hero) hero.MovingTarget = HeroFeet!.Position;
        yield return new WaitSeconds(2);
        yield return Dialouge("4_4");
        BattleManager.FreePrisonerCamera();
        // Fills BossZiroruz, which the rest of this section uses. He already stands at the first
        // place when the camera turns there two seconds later.
        ZiroruzBoss();
        yield return new WaitSeconds(1);
        MyHero?.Talk("!!");
        yield return new WaitSeconds(1);
        BattleManager.watchAndFollow(ZiroruzPos[0]);
        yield return new WaitSeconds(1.5f);

        var boss = BossZiroruz!;
        boss.StoryMode();
        boss.FaceRight = false;
        boss.skeletonAnimation.Set(0, "whole_Laugh", true);
        yield return new WaitSeconds(1.6f);
        BattleManager.watchAndFollow(DefenceTarget.Transform);
        // He sets out towards the performer while the dialogue runs. How far he gets doesn't
        // matter, because he is put in his fighting place afterwards.
        boss.MovingTarget = DefenceTarget.Position;
        yield return Dialouge("4_4_1");
        // Wherever the walk has brought him, the fight begins from the second place.
        boss.Position = ZiroruzPos[1].Position;
        BattleManager.PrisonCameraAtHeroPosition();
        BattleManager.ControlMode();
        // Ends his part as an actor. He was placed with path: false and put in story mode, so he
        // needs his idle state and his pathfinding back before ClearToNextSection makes the fight
        // count.
        boss.state = boss.StateIdle;
        boss.pathfinding = true;
        boss.FaceRight = true;
        ClearToNextSection();
    }

    public void ZiroruzBoss()
    {
        BossZiroruz = npc(Minion.boss_Ziroruz, ZiroruzPos[0].Position, BattleManager.teamEnemy) as KQShell;
        // When npc yields nothing, or something that isn't a KQShell, the field stays null and
        // there is nobody to prepare.
        if (BossZiroruz is not { } boss) return;
        Shell_Story(boss, path: false);
        boss.FaceRight = false;
    }

    public override IEnumerator section04()
    {
        yield return new WaitSeconds(3);
        BattleManager.watchAndFollow(DefenceTarget!.Transform);
        Perform(Interlude);
        yield return new WaitSeconds(2.5f);
        // Brings the camera back from the performer, who had it for the 2.5 seconds of the
        // interlude.
        FollowHero();
        Perform("whole_performance04_PlayingFiddle");
        yield return new WaitSeconds(.5f);
        ClearToNextSection();
    }

    public override IEnumerator section05()
    {
        BattleManager.watchAndFollow(DefenceTarget!.Transform);
        BattleManager.StoryMode();
        if (MyHero is { } hero) hero.MovingTarget = HeroFeet!.Position;
        yield return Dialouge("4_4_2");
        Perform("whole_Victory_PlayingFiddle", loop: false);
        // Gives the victory pose, which isn't looped, 1.7 seconds on stage before the performer is
        // switched off and the mission is won.
        yield return new WaitSeconds(1.7f);
        DefenceTarget.Object.SetActive(false);
        BattleManager.victory();
    }
}
