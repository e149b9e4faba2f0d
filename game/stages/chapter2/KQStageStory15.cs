/// <summary>Mission 2-5: a schoolgirl walks home through the whole trouble, and doesn't look up from her phone.</summary>
public class KQStageStory15 : KQStageStoryBaseUpgrade
{
    /// <summary>Seconds between two troops.</summary>
    const float Beat = .5f, QuickBeat = .3f;

    /// <summary>While she is in a shop: how many enemies may be left when she comes out, and seconds after which she comes out in any case.</summary>
    const int Few = 2;
    const float BuysFor = 30;

    /// <summary>Seconds until she has gone in, once she is there.</summary>
    const float Bows = 1.4f;

    /// <summary>Seconds that one tea takes, and that the largest crowd needs until all are there.</summary>
    const float OneTea = 4, UntilCrowd = 12;

    /// <summary>Shares of her health below which she needs a tea. It gives a player who is late the time to catch up, but not for ever.</summary>
    static readonly float[] thirsty = [.6f, .3f];
    int teas;

    /// <summary>Metres that she still has to go when the last ones come, and the section that begins when she is there.</summary>
    const float AlmostHome = 6;
    const int Home = 13;
    const string Quest = "保護女高中生", Buys = "她去買珍奶", Done = "任務完成";

    // The cut scenes
    [SceneSet] public Transform? _WatchPoint, _exit;
    [SceneSet] public Skeleton[] _zombieKidGroup = [], _chainsawSkeletonAnimation = [];
    [SceneSet] public SceneObject? EscortDrama, _badassGroup2;
    [SceneSet] public AudioSource? fx_light;

    [SceneSet] public KQDefenceTargetEscort? _escort;

    /// <summary>The doors behind which tea is sold.</summary>
    [SceneSet(Minimum = 1)] public Transform[] TeaShops = [];

    /// <summary>They wait in the street: for the beginning of her walk, and for three places on her way.</summary>
    [SceneSet] public List<KQShellMinion> _fightingsEnemy = [], _extraEnemy0 = [], _extraEnemy1 = [], _extraEnemy2 = [];

    [SceneSet] public Transform? _escortTiggerGroup;
    [SceneSet] public MivolEventCollider[] _escortTiggerGroups = [];

    // ---- The cut scene

    public override IEnumerator sectionInitial()
    {
        GatherPlaces();
        JuskBattleSingleton.Instance.copyConcatByFor(_escortTiggerGroup, ref _escortTiggerGroups);
        Hub.StageId = KQModel.Stage.story_2_0015;
        _camguardGroups[0].Object.SetActive(true);
        EscortDrama!.SetActive(false);
        BattleManager.StoryMode();
        MivolAlarm.Coroutine(dialogueIntro());
        yield return new WaitSeconds(1);
    }

    public virtual IEnumerator dialogueIntro()
    {
        LookAtHero();
        yield return new WaitSeconds(4.3f);
        Say("2_5_1", afterDialogue1());
    }

    public IEnumerator afterDialogue1()
    {
        yield return new WaitSeconds(.5f);
        _camguardGroups[0].Object.SetActive(false);
        BattleManager.watchAndFollow(_WatchPoint!);
        yield return new WaitSeconds(1);
        StartRoutine(ShowZombieKids());
        yield return new WaitSeconds(1);
        WalkIn(Beat, _posGroups[..3]);
        Say("2_5_2", afterDialogue2());
    }

    public IEnumerator ShowZombieKids()
    {
        foreach (var kid in _zombieKidGroup)
        {
            kid.Object.SetActive(true);
            kid.FlipX = true;
            kid.Set(0, "whole_spawn_zombie", false);
            KQPool.spawnFx("FX_BirthSmoke_S", kid.Transform.Position);
        }
        BattleManager.ShakeCamera(Brivor.CameraShakingPatern.zombieSpawn);
        yield return new WaitSeconds(1.33f);
        Play(_zombieKidGroup, "whole_Idle", true);
    }

    public IEnumerator afterDialogue2()
    {
        MyHero!.FaceRight = true;
        FollowHero();
        yield return new WaitSeconds(1);
        BattleManager.UIStart();
        _camguardGroups[0].Object.SetActive(true);
        _badassGroup2!.SetActive(false);
        BattleManager.ControlMode();
        goToSection(1);
    }

    // ---- On the hero's own way

    public override IEnumerator section01()
    {
        yield return new WaitSeconds(1);
        OpenWay(_tiggerGroups[0]);
    }

    void OpenWay(MivolHVSConditionCollider trigger)
    {
        trigger.Object.SetActive(true);
        HeroTriggerToNextSection(trigger);
    }

    public override IEnumerator section02()
    {
        HideArrow(2.5f);                                            // the first three are there since the talk
        yield return new WaitSeconds(.5f);
        foreach (var pause in ReleaseInTurn(Beat, [.. _posGroups[3..6], .. _posGroups[..3]])) yield return pause;
        ClearToNextSection();
    }

    public override IEnumerator section03() => Assault(Pause(.5f), ReleaseInTurn(Beat, _posGroups[3..9]));

    public override IEnumerator section04()
    {
        yield return new WaitSeconds(1);
        OpenWay(_tiggerGroups[1]);
    }

    public override IEnumerator section05()
    {
        yield return new WaitSeconds(.5f);
        _camguardGroups[0].Object.SetActive(false);
        _camguardGroups[1].Object.SetActive(true);
        EscortDrama!.SetActive(true);
        OpenWay(_tiggerGroups[2]);
    }

    // ---- On hers

    void WhenReached(int place, Action then) => WhenReached(_escortTiggerGroups[place], _escort!, () =>
    {
        _escortTiggerGroups[place].Object.SetActive(false);
        then();
    });

    public override IEnumerator section06()
    {
        MyHero!.Talk("!!");
        HideArrow();
        yield return new WaitSeconds(.5f);
        BattleManager.StoryMode();
        yield return new WaitSeconds(1);
        _camguardGroups[1].Object.SetActive(false);
        BattleManager.watchAndFollow(_escort!.Transform);
        yield return new WaitSeconds(2);
        BattleManager.watchAndFollow(_exit!);
        var saw = _chainsawSkeletonAnimation[0];
        saw.FlipX = true;
        saw.Set(0, "whole_Melee_EquipChainsaw_Combo01", false);
        saw.Queue(0, "whole_Idle_EquipChainsaw", true);
        yield return new WaitSeconds(3);
        yield return BattleManager.ControlMode();

        _escort.Initialize();
        _escort.BattleMode();
        _escort.Hurted += Thirst;
        BattleManager.EscortMode(_escort, Quest);
        Enlist(_fightingsEnemy, BattleManager.teamEnemy);
        WhenReached(6, () => goToSection(Home));
        WhenReached(9, () => StartRoutine(AliveExeraEnemy2()));
        yield return new WaitSeconds(2);
        WhenReached(0, () => goToSection(7));
        WhenReached(7, () => Enlist(_extraEnemy0, BattleManager.teamEnemy));
        foreach (var pause in ReleaseInTurn(Beat, _posGroups[9..12])) yield return pause;
        yield return new WaitSeconds(2);
        foreach (var pause in ReleaseInTurn(Beat, _posGroups[12..15])) yield return pause;
        yield return new WaitSeconds(6);
        foreach (var pause in ReleaseInTurn(Beat, [.. _posGroups[15..18], .. _posGroups[29..32]])) yield return pause;
    }

    public override IEnumerator section07()
    {
        WhenReached(1, () => goToSection(8));
        foreach (var pause in ReleaseInTurn(Beat, _posGroups[18..21])) yield return pause;
        yield return new WaitSeconds(2);
        foreach (var pause in ReleaseInTurn(Beat, _posGroups[21..27])) yield return pause;
    }

    public override IEnumerator section08()
    {
        WhenReached(2, () => goToSection(9));
        foreach (var pause in ReleaseInTurn(Beat, _posGroups[23..32])) yield return pause;
    }

    public override IEnumerator section09()
    {
        WhenReached(3, () => goToSection(10));
        WhenReached(8, () => StartRoutine(AliveExeraEnemy1()));
        foreach (var pause in ReleaseInTurn(Beat, _posGroups[36..48])) yield return pause;
        yield return new WaitSeconds(8);
        foreach (var pause in ReleaseInTurn(Beat, _posGroups[45..51])) yield return pause;
    }

    public override IEnumerator section10()
    {
        WhenReached(4, () =>
        {
            foreach (var saw in _chainsawSkeletonAnimation) saw.Object.SetActive(false);
            goToSection(11);
        });
        foreach (var pause in ReleaseInTurn(Beat, _posGroups[46..52])) yield return pause;
        yield return new WaitSeconds(6);
        foreach (var pause in ReleaseInTurn(Beat, _posGroups[52..55])) yield return pause;
    }

    public override IEnumerator section11()
    {
        WhenReached(5, () => goToSection(12));
        StartRoutine(BuyTea(UntilCrowd));
        foreach (var pause in ReleaseInTurn(QuickBeat, [.. _posGroups[64..70], _posGroups[78], _posGroups[70], _posGroups[77], .. _posGroups[70..73]])) yield return pause;
        yield return new WaitSeconds(6);
        foreach (var pause in ReleaseInTurn(QuickBeat, _posGroups[73..79])) yield return pause;
    }

    public override IEnumerator section12()
    {
        foreach (var pause in ReleaseInTurn(Beat, _posGroups[72], _posGroups[74], _posGroups[71], _posGroups[75], _posGroups[66], _posGroups[67])) yield return pause;
        while (_escortTiggerGroups[6].Transform.Position.X - _escort!.Position.X > AlmostHome) yield return null;
        foreach (var pause in ReleaseInTurn(Beat, _posGroups[72], _posGroups[71], _posGroups[74])) yield return pause;
        ClearAfterwards(() => EnemyCleared = () =>
        {
            if (!_escort!.Dead) BattleManager.Decide();             // nothing keeps her from her door any more
        });
    }

    public override IEnumerator section13()
    {
        BattleManager.LastBlow(BattleManager.teamEnemy.Alives);
        BattleManager.Decide();
        BattleManager.KillAllEnemies();
        ShowQuest(Done);
        yield return new WaitSeconds(1);
        BattleManager.watchAndFollow(_escort!.DisplayTransform);
        _escort.state = KQDefenceTargetEscort.State.victory;
        yield return new WaitSeconds(Bows);
        BattleManager.FreePrisonerCamera();
        FollowHero();                                               // she is at home, and the street around her door is empty
        yield return new WaitSeconds(2.5f - Bows);
        KQKeftiUtility.Instance.VolumeControl(fx_light!.Object, Hub.SoundEffectVolume.Value);
        fx_light.Play();
        yield return new WaitSeconds(1);
        BattleManager.victory();
    }

    void Thirst(object? girl, KQAttackArgs hit)
    {
        if (_escort!.Dead || teas == thirsty.Length || _escort.Hp.rate > thirsty[teas]) return;
        teas++;
        StartRoutine(BuyTea(OneTea));
    }

    /// <summary>Out of reach, until the street is nearly empty and somebody is there who looks after her.</summary>
    IEnumerator BuyTea(float atLeast)
    {
        yield return null;                                          // the hit that made her thirsty is over
        if (BattleManager.CurrentSection == Home || _escort!.state is KQDefenceTargetEscort.State.inside or KQDefenceTargetEscort.State.dead) yield break;
        _escort.GoInside(TeaShops.MinBy(shop => MathF.Abs(shop.Position.X - _escort.Position.X))!.Position);
        ShowQuest(Buys);
        for (var time = 0f; time < BuysFor && (time < atLeast || !_escort.Indoors || MyHero is not { Dead: false } || BattleManager.teamEnemy.Alives.Count > Few); time += Clock.Delta) yield return null;
        if (BattleManager.CurrentSection == Home) yield break;      // the last shop lies there
        ShowQuest(Quest);
        if (_escort.state == KQDefenceTargetEscort.State.inside) _escort.state = KQDefenceTargetEscort.State.move;
    }

    // ---- Those who wait for her. No change of section stops them.

    public IEnumerator AliveExeraEnemy1()
    {
        foreach (var enemy in _extraEnemy1)
        {
            Enlist([enemy], BattleManager.teamEnemy);
            yield return new WaitSeconds(.5f);
        }
    }

    /// <summary>The first of them comes last.</summary>
    public IEnumerator AliveExeraEnemy2()
    {
        BattleManager.UIEnemyIncoming();
        Enlist(_extraEnemy2.Skip(1), BattleManager.teamEnemy);
        yield return new WaitSeconds(3);
        Enlist(_extraEnemy2.Take(1), BattleManager.teamEnemy);
    }

    public override Troop[] troopsCalledOnlyOnce => Singles(
        (Minion.ZombieOrvik, 3), (Minion.EliteBadass_melee, 1), (Minion.ZombieOrvik, 5), (Minion.ZombieChobby_ranged, 1), (Minion.ZombieDidaDaZez, 1),
        (Minion.ZombieChobby_ranged, 1), (Minion.ZombieDidaDaZez, 6), (Minion.EliteDidaDaZez, 1), (Minion.ZombieDidaDaZez, 1), (Minion.ZombieChobby_ranged, 1),
        (Minion.ZombieDidaDaZez, 15), (Minion.ZombieOrvik, 2), (Minion.ZombieOrvik_diddy, 1), (Minion.ZombieOrvik, 2), (Minion.ZombieOrvik_diddy, 1),
        (Minion.ZombieOrvik, 2), (Minion.ZombieOrvik_diddy, 1), (Minion.ZombieDidaDaZez, 8), (Minion.ZombieChobby_ranged, 1), (Minion.ZombieDidaDaZez, 15),
        (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 2), (Minion.ZombieOrvik, 18), (Minion.ZombieDidaDaZez, 9));
}
