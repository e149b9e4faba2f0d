/// <summary>Mission 3-3: the celebrity plays her whole programme, whoever is in the audience.</summary>
public class KQStory23 : KQStageManager2
{
    /// <summary>Seconds of the violin's introduction, and metres from her to her bodyguards.</summary>
    const float Introduction = 6.896f, Beside = 3;

    /// <summary>And to the hero who sees her off.</summary>
    const float Audience = 5;
    const float Farewell = 2;                                       // seconds
    const string Flourish = "_whole_intro+playact02";

    [SceneSet(Needed = true)] public KQDefenceTarget? _defenceTarget;
    [SceneSet(Needed = true)] public KQSectionData? _section0, _sectionDefence1, _sectionKeepGoing, _sectionKeepGoing2;
    [SceneSet(Needed = true)] public AudioSource? wraof_A, wraof_loop, FX_Exit;

    /// <summary>The light into which she goes.</summary>
    [SceneSet(Needed = true)] public Animator? hikari;

    /// <summary>Who listens to her before the hero comes.</summary>
    [SceneSet(Needed = true)] public SceneObject? _audience;

    public KQShellMinion?[] _bodyGuards = [];

    public override Theme TroopTheme => Theme.RedRoof;
    public override KQDefenceTarget? targetDefenceStatic => _defenceTarget;

    // ---- Before the concert

    public override IEnumerator sectionInitial()
    {
        Hub.StageId = KQModel.Stage.story_2_0023;
        StageSpawn(Minion.PoliceBadass_melee);
        _bodyGuards = new KQShellMinion?[2];
        if (MyHero is { } hero) hero.Died += (_, _) => StartRoutine(PlayForTheLiving(hero));
        BattleManager.StoryMode();
        yield return new WaitSeconds(5);
        Perform("whole_performance01_PlayingFiddle");
        BattleManager.watchAndFollow(_defenceTarget!.DisplayTransform);
        BattleManager.DialoguePortrait?.QueueSet(() => goToSection(1), "3_3_1");
    }

    public override IEnumerator section01()
    {
        BattleManager.ControlMode();
        HeroTriggerToNextSection(_section0!.ExitTrigger!, changeWall: true);
        yield return new WaitSeconds(1);                            // the camera is back with the hero
        _audience!.SetActive(false);
    }

    // ---- The concert

    public override IEnumerator section02()
    {
        BattleManager.SongBegins(this, 5);
        _sectionDefence1!.Enter();
        BattleManager.questGroup?.SetActive(true);
        BattleManager.targetHpSlider?.Object.SetActive(true);
        _defenceTarget!.Initialize();
        StartRoutine(ViolinMusicPlay());
        for (var i = 0; i < _bodyGuards.Length; i++) _bodyGuards[i] = Guard(i == 0 ? -Beside : Beside);
        SendAhead();
        yield return BattleManager.UIDefendMode(_defenceTarget, "Defence The Celebrity");
        _defenceTarget.SkeletalAnimation.Rebuild();
        yield return new WaitSeconds(3.5f);
        Perform("whole_performance01_PlayingFiddle");
        ClearToNextSection();
    }

    KQShellMinion? Guard(float aside)
    {
        if (npcMinion(Minion.PoliceBadass_melee, _defenceTarget!.Position + Vector3.UnitX * aside, BattleManager.teamHero) is not { } guard) return null;
        guard.initialize(BattleManager.teamHero, appear: false);
        guard.state = guard.StateIdle;
        guard.Owner = _defenceTarget;
        return guard;
    }

    void Perform(string piece, bool loop = true) => _defenceTarget!.SkeletalAnimation.Set(0, piece, loop);

    public override IEnumerator section03()
    {
        yield return new WaitSeconds(3);
        SendAhead();
        Perform(Flourish);
        yield return new WaitSeconds(3);
        Perform("whole_performance02_PlayingFiddle");
        ClearToNextSection();
    }

    public override IEnumerator section04()
    {
        yield return new WaitSeconds(3);
        yield return StartRoutine(Spotlight("whole_performance03_PlayingFiddle"));
        BattleManager.teamAlly.remove(_defenceTarget!);
        ClearToNextSection();
    }

    public override IEnumerator section05()
    {
        yield return new WaitSeconds(3);
        yield return StartRoutine(sectionTemplate(_sectionKeepGoing!));
        yield return StartRoutine(Spotlight("whole_performance04_PlayingFiddle"));
        yield return new WaitSeconds(.5f);
        ClearToNextSection();
    }

    /// <summary>The camera shows how she begins the next piece. Her audience is already on its way.</summary>
    IEnumerator Spotlight(string piece)
    {
        SendAhead();
        BattleManager.watchAndFollow(_defenceTarget!.DisplayTransform);
        Perform(Flourish);
        yield return new WaitSeconds(2.5f);
        Perform(piece);
        FollowHero();
    }

    public IEnumerator sectionTemplate(KQSectionData data)
    {
        data.Enter();
        yield break;
    }

    // ---- After it

    public override IEnumerator section06()
    {
        var star = _defenceTarget!.Position;
        yield return new WaitSeconds(3);
        BattleManager.KillAllEnemies();
        BattleManager.StoryMode();
        // At once: a picture of him first would swing there and back.
        BattleManager.watchAndFollow(_defenceTarget.DisplayTransform, KQBattleManager.Glides);
        // They change sides and look at her.
        var (right, left) = (_bodyGuards[0], _bodyGuards[1]);
        SendTo(right, star + Vector3.UnitX * Beside);
        if (Lives(right)) right.FaceRight = false;
        SendTo(left, star - Vector3.UnitX * Beside);
        // Whoever has run on comes back: he would be out of the picture, or half of him.
        var atLeft = HeroPosition.X < star.X;
        MyHero.OrNull()?.MovingTarget = KQShell.Standing(star + Vector3.UnitX * (atLeft ? -Audience : Audience));
        yield return StartRoutine(sectionTemplate(_sectionKeepGoing2!));
        yield return new WaitSeconds(1);
        MyHero.OrNull()?.FaceRight = atLeft;
        yield return new WaitSeconds(2);
        BattleManager.KillAllEnemies();
        Perform("whole_Victory_PlayingFiddle", loop: false);
        yield return new WaitSeconds(.5f);
        hikari!.Object.SetActive(true);
        yield return new WaitSeconds(1.3f);
        FX_Exit!.Play();
        KQKeftiUtility.Instance.VolumeControl(FX_Exit.Object, Hub.SoundEffectVolume.Value);
        _defenceTarget.Object.SetActive(false);
        wraof_loop!.Stop();                                         // she takes her violin along
        BattleManager.BackgroundMusicFadeTo(KQBattleManager.BgmState.Silence, 1);
        if (Lives(right)) right.Talk("GoodBye...");
        if (Lives(left)) left.Talk("Violin...");
        yield return new WaitSeconds(Farewell);
        BattleManager.victory();
        BattleManager.LeadTo(HeroPosition);                         // the cheers are where the hero stands: her bodyguards come, too
    }

    static void SendTo(KQShellMinion? guard, Vector3 place)
    {
        if (!Lives(guard)) return;
        guard.StoryMode();
        guard.pathfinding = false;
        guard.MovingTarget = place;
    }

    // ---- Her violin

    public IEnumerator ViolinMusicPlay()
    {
        StartRoutine(Tune());
        wraof_A!.Play();
        yield return new WaitSeconds(Introduction);
        wraof_loop!.Play();
        wraof_A.Stop();
    }

    /// <summary>She stops when he falls, and plays on when he is up again.</summary>
    IEnumerator PlayForTheLiving(KQShellHero hero)
    {
        if (!wraof_loop!.Playing) yield break;
        wraof_loop.Stop();
        while (hero.Dead) yield return null;
        wraof_loop.Play();
    }

    /// <summary>It is as loud as the music, and nobody hears it while Videro sings.</summary>
    IEnumerator Tune()
    {
        while (wraof_loop.IsAlive())
        {
            wraof_A!.Volume = wraof_loop.Volume = VideroSings ? 0 : Hub.MusicVolume.Value;
            yield return null;
        }
    }

    public override TroopDataQueues GetTroopQueues() => new(
    [
        new(new TroopWrapper(Minion.ShadowChobby_ranged, 3, Pattern.Right)),
        .. QueuesByRule(3, without: [Minion.ShadowAssasin, Minion.ShadowBabe_Katana, Minion.ShadowBadass_gatling, Minion.ShadowBadass_melee]),
    ]);
}
