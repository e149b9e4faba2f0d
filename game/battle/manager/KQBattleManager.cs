public partial class Brivor
{
    /// <summary>The running battle; none outside of one.</summary>
    public KQBattleManager? BattleManager { get; set; }
}

/// <summary>
/// Owns one battle from its set-up to its end: both sides, whose turn it is to act (the story's or the player's), and what
/// units, stages and the interface ask of it. A stage script calls <see cref="initialize"/> once and is told when the
/// player can play.
/// </summary>
public partial class KQBattleManager : Component, IKQMissionResult
{
    /// <summary>Seconds between two looks at enemies out of sight, and between two decisions of the player's own hero in auto mode.</summary>
    const float HintInterval = .7f, AutoInterval = 1;
    const float FadeAtStart = 3;

    [SceneSet] public KQManagerTeamAlly? _teamAlly;
    [SceneSet] public KQManagerTeamEnemy? _teamEnemy;

    /// <summary>Carries the camera after its target. Its left and right are the borders of the camera, and so of the fight.</summary>
    [SceneSet] public MivolConstraintFixedStepPrisoner? cameraPrisoner;

    /// <summary>Between that and the camera: where the picture's middle is.</summary>
    [SceneSet] public CameraLean? cameraLean;

    // The interface. A battle without one, as in tests and arenas, is fought all the same.
    [SceneSet] public KQBattle.KQUIBattleManager? _uiBattle;
    [SceneSet] public Canvas? _canvas;
    [SceneSet] public KQImplosionInput? InputManger;
    [SceneSet] public AttackButton? AttackButton;
    [SceneSet] public BuffDisplayer? BuffDisplayer;
    [SceneSet] public Setting Setting = new();
    [SceneSet] public KQBattleUIGoodsManager uiGoodsManager = new();
    [SceneSet] public Slider? _sliderHpMine, targetHpSlider;
    [SceneSet] public Image? _heroIcon, BackgroundSprite;
    [SceneSet] public Label? _stageNowName, questText;
    [SceneSet] public SceneObject? questGroup, _SettingButton, _pageUIControl, _pagePortraitDialogue, _pageLoading;
    [SceneSet] public Transform? RuntimeUiGroup, _cutsceneGroup, _ultimatePepper, _ultimateCherry;
    [SceneSet] public KQBattleUIDialogue? _dialogueIsolate;

    bool _TalkingCoolingDown;
    bool standing;
    IReadOnlyList<IKQTeamMember> LastEnemyTeamPopulation = [];
    float _timeStartBattle;
    AudioListener? _audioListener;

    /// <summary>No enemy is left: raised when the last one has died, and again when a corpse leaves while nobody lives.</summary>
    public event Action onEnemyClear = delegate { };
    public event Action<KQModel.Minion, KQTeam, Vector3> BeforeCreateMinion = delegate { };

    public KQManagerTeamAlly teamAlly => _teamAlly!;
    public KQManagerTeamEnemy teamEnemy => _teamEnemy!;
    public KQTeam teamHero => teamAlly;
    public KQTeam[] teams => [teamAlly, teamEnemy];
    public KQStageManager? StageManager { get; private set; }

    /// <summary>The part of the stage that is played.</summary>
    public byte CurrentSection { get; set; }

    /// <summary>Somebody talks, or nobody may.</summary>
    public bool TalkingCoolingDown { get => !InControlMode || _TalkingCoolingDown; set => _TalkingCoolingDown = value; }

    /// <summary>What the player's side has dealt.</summary>
    public float DamageTotal { get; set; }
    public UpdaterManger Updaters { get; } = new();
    public List<KQItemDrop> itemsDroppedOnGround { get; } = [];

    public KQPlayerAsset? playerAsset => KQAsset.playerAsset;
    public Transform? cutsceneGroup => _cutsceneGroup;
    public SceneObject? SettingButton => _SettingButton;
    public KQBattleUIDialogue? DialoguePortrait => _dialogueIsolate;
    public KQBattleUISlots? BattleUISlots => _uiBattle?.slots;
    public IKQInput? stickInputManager => _uiBattle?.input;
    public IKQNetworkBattleManager networkManager => Hub.networkManager.battleManager;
    public IKQNetworkBattleManager network => networkManager;

    /// <summary>Old scripts still set it. Nothing freezes.</summary>
    public bool FreezeAll { set { } }

    public SceneObject? GetCache(string path) => GetCache<SceneObject>(path);
    public T? GetCache<T>(string path) where T : class => Hub.GetResourceCache<T>(path);
    public void bloodScreen() => _uiBattle?.bloodScreen();

    public KQBattleManager()
    {
        protecteeCounter = new ProtecteeCounter(this);
        directionHints = new EnmeyDirectionHintCounterClass(this);
    }

    protected override void OnCreated()
    {
        Hub.BattleManager = this;
        LinkTeams();
    }

    void LinkTeams()
    {
        if (_teamAlly.IsGone() || _teamEnemy.IsGone()) return;
        (_teamAlly.enemy, _teamEnemy.enemy) = (_teamEnemy, _teamAlly);
    }

    /// <summary>Builds the battle. The player can play when <paramref name="onReady"/> is called, at least a second later.</summary>
    public void initialize(KQStageManager sceneManager, Action onReady)
    {
        directionHints.Start(HintInterval);
        Setting.Initialize(this);
        StageManager = sceneManager;
        _audioListener = new SceneObject("AudioListener").Add<AudioListener>();
        // Jingles and fireworks sound from where the music stands: at the ears, wherever the hero wins.
        _bgm.OrNull()?.Transform.SetParent(_audioListener.Transform, keepWorldPose: false);
        Hub.MusicVolume.Changed += MusicVolumeChanged;
        StartRoutine(StartUp(onReady));
    }

    IEnumerator StartUp(Action onReady)
    {
        (_TalkingCoolingDown, InControlMode) = (false, true);
        UseStick(true);
        ShowStage();
        LinkTeams();
        HideArrows();
        teamEnemy.Leaved += OnEnemyLeaved;
        _timeStartBattle = Clock.Time;
        StartMusic();
        GC.Collect();                                               // now rather than in the fight
        teamAlly.Leaved += onMemberFaint;
        BuildPlayersSide();
        PlanLoot();
        yield return ControlMode();
        Hub.loading = false;
        onReady();
    }

    void ShowStage()
    {
        var (stage, hero) = (Hub.StageData, Me.HeroMain);
        BackgroundSprite?.Sprite = stage.SceneBackground;
        _stageNowName?.Text = stage.nameInList;
        var face = Hub.Model.heros.find(hero)?.icon;
        _heroIcon?.Sprite = face;
        Show(questText, false);
        Show(questGroup, false);
        if ((hero == KQMHero.Name.Rizade ? _ultimatePepper : _ultimateCherry) is not { } banner) return;
        MivolFSM.transit(banner);
        if (banner.Child("Face")?.Object.Get<Image>() is { } picture) picture.Sprite = face;
    }

    void OnEnemyLeaved(object? sender, KQTeam.Report report)
    {
        if (teamEnemy.Alives.Count > 0) return;
        var before = LastEnemyTeamPopulation;
        LastEnemyTeamPopulation = [];
        TellOfClearStreet(before);
    }

    void TellOfClearStreet(IReadOnlyList<IKQTeamMember> fallen)
    {
        if (StageManager is { Destroyed: false, Decided: true }) LastBlow(fallen);
        onEnemyClear();
    }

    protected override void OnUpdate()
    {
        Updaters.Update(Clock.Delta);
        if (shakingTheCamera) JuskCameraShake();
        if (_teamEnemy.IsGone()) return;
        var (enemies, before) = (_teamEnemy.Alives, LastEnemyTeamPopulation);
        LastEnemyTeamPopulation = enemies;
        if (enemies.Count == 0 && before.Count > 0) TellOfClearStreet(before);
        // A lesson's key is meant for the fight. What is pressed on any other page that stops it isn't, nor is the press that leaves the page.
        var stood = standing;
        standing = Clock.Paused && LessonPage.Open == null;
        if (standing || stood || cheered) _ghostMe?.LookAway();
        if (standing || MyHero.IsGone()) return;
        if (!InControlMode || cheered) KeepCompany(MyHero);
        if (!InControlMode) return;

        FollowProtectee();
        _audioListener?.Transform.Position = MyHero.Position;
        protecteeCounter.Update(Clock.Delta);
        directionHints.Update(Clock.Delta);
        if (cheered) return;
        _ghostMeAuto?.Update(Clock.Delta * MyHero.Pace);
        foreach (var ghost in _ghostsNpc) ghost.Update(Clock.Delta * ghost.hero.Pace);
        if (Log.Development && Input.WentDown(Key.Q)) ToggleAutoMode();
        if (!stood) _ghostMe?.think();
    }

    protected override void OnDestroyed()
    {
        if (_teamAlly is { Destroyed: false }) _teamAlly.Leaved -= onMemberFaint;
        Hub.MusicVolume.Changed -= MusicVolumeChanged;
        networkManager.State = State.Offline;
        Resume();
        StopRoutine(__victory_coroutine);
        if (Hub.BattleManager == this) Hub.BattleManager = null;
    }

    /// <summary>For a question of the hub, which knows no battle. Pages of the battle hold the time themselves (<see cref="StandsStill"/>).</summary>
    internal void Pause() => Clock.Pause(this);

    internal void Resume() => Clock.Resume(this);

    static void Show(SceneObject? what, bool yes)
    {
        if (what.IsAlive()) what.SetActive(yes);
    }

    static void Show(Component? what, bool yes) => Show(what.OrNull()?.Object, yes);

    /// <summary>Alone among its siblings.</summary>
    static void ShowAlone(SceneObject? page)
    {
        if (page.IsAlive()) MivolFSM.transit(page);
    }

    // Nothing calls these.
    public MivolConstraintFixedStepPrisoner? cameraConstraint => cameraPrisoner;
    public void CancelFollowingCameraWall() => MemberToFollow = null;
    public static IKQMInventory? _idInventory(int rare) => MIVOL.Utility.RandomChoose(Hub.Model.inventory.Where(item => item.rare == rare));
    public void getTeamEnemyCount() => Log.Info($"{teamEnemy.Alives.Count} enemies");
}
