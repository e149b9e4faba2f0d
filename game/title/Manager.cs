namespace Halvemont.MobileGameBrivor.Maintitle2;

/// <summary>The title as the player sees it: pages over a map of the city.</summary>
public partial class Manager : MaintitleManagerBase, MaintitleUI.Ladder.ICallBack
{
    const float MusicScale = .2f;
    const string Opening = "TappedToFadeOut";

    [SceneSet] public Animator? _AnimatorMap, TopRight, InitialPageAnimator;
    [SceneSet] public AudioSource? BGM;
    [SceneSet] public SceneObject? InitializePage, OfflineWarningPage;
    [SceneSet] public Button? TapToStart;

    public MaintitleUI.Ladder? Ladder { get; private set; }

    /// <summary>The place for equipment that the player is filling.</summary>
    [field: WorldState] public static KQBackendDataHeroSlot? SlotSelected { get; set; }

    // Ways into the title

    public override void InitializingView() => InitializePage?.SetActive(true);

    public override void GotoEntranceView()
    {
        Utility.Manager = this;
        InitialPageAnimator?.Play("DownloadCompleted");
        TapToStart.ResetOnClick(() =>
        {
            // Who hammers at the door would begin the fade anew each time, and never come in.
            if (InitialPageAnimator is { State: not Opening }) InitialPageAnimator.Play(Opening);
        });
        Initialize();
        PageWorldMap.Enter();
    }

    /// <summary>He chooses his hero first, and plays the first mission then.</summary>
    public override void GotoNewbieView()
    {
        GotoEntranceView();
        Hub.StageId = KQModel.Stage.story0001;
        Fire(PageTrigger.HeroSelection);
    }

    public override void BackFromBattleView()
    {
        PageWorldMap.ZoneEntry?.Object.SetActive(false);
        GotoEntranceView();
        InitializePage?.SetActive(false);
        _AnimatorMap?.Play("MapAnimtor");
        TopRight?.Play("GoldAnimtor");
        if (!KQPlayerAsset.VictoryReturn) return;
        KQPlayerAsset.VictoryReturn = false;
        Fire(PageTrigger.VictoryResult);
    }

    public override void UpdateAccountView()
    {
        config.ChangeUsername.CurrentUsername.ShowName(Me.Username);
        if (PageWorldMap.Manager != null) PageWorldMap.RefreshTeam();
    }

    public override void AccountChanged()
    {
        base.AccountChanged();
        if (State == Page.MissionDetail) Fire(PageTrigger.Negative);
        if (State == Page.Root) PageWorldMap.Enter();
    }

    public override void OfflineWarningView() => Hub.PopMessegeFillConfirm("網路怪怪的…再試一次？");

    /// <summary>Binds every control; once for each title.</summary>
    void Initialize()
    {
        Hub.MusicVolume.Changed -= MusicVolumeChanged;
        Hub.MusicVolume.Changed += MusicVolumeChanged;
        RefreshGoldDisplay();
        PreparePages();
        BindAccount();
        Hub.ApplyQuality();
        BindFontSize();
        if (BGM != null)
        {
            BGM.Volume = Hub.MusicVolume.Value * MusicScale;
            BGM.Play();
        }
        RefreshLuck();
        Ladder = World.FindFirst<MaintitleUI.Ladder>(includeInactive: true);
        if (Ladder == null) return;
        Ladder.Delegate = this;
        Ladder.Show(false);
    }

    void MusicVolumeChanged(object? sender, VolumeArgs e) => BGM?.Volume = e.Volume.Value * MusicScale;

    protected override void OnDestroyed()
    {
        Hub.MusicVolume.Changed -= MusicVolumeChanged;              // else it would keep this whole title for good
        base.OnDestroyed();
    }

    protected override void CurtainCloses(float seconds)
    {
        if (BGM != null) StartRoutine(FadeMusic(BGM, seconds));
    }

    static IEnumerator FadeMusic(AudioSource music, float seconds)
    {
        for (float loud = music.Volume, left = seconds; left > 0; left -= Clock.PlayedDelta)
        {
            music.Volume = loud * left / seconds;
            yield return null;
        }
        music.Stop();
    }

    // What the scene's controls may ask for

    public void EveryDayRefresh() => onEveryDayRenewed();

    /// <summary>What brings something stays new until it is opened.</summary>
    public void CleanInbox()
    {
        foreach (var news in Hub.Inbox) news.Read |= !news.BringsSomething();
        PageWorldMap.RefreshNews();
    }

    public void ShowDiscardUi() => deleteItems.ShowDiscardUI();
    public void ShowLadder() => Ladder?.Show(true);
    public void RefreshMissions() => PageWorldMap.RefreshMission();
    public void CircleTarget(Transform? target) => Log.Info("CircleTarget");
    public void PickLadder(IKQMStage stage) => Fire(PageTrigger.PickMission);

    // Lessons

    public TutorialRud TutorialRud => PageTutorialRud;

    public void TutorialRudEntry(string group, KQBackend.Achievement achievement)
    {
        if (Me.Achievements.Contains(achievement)) return;
        PageTutorialRud.Initialize(group, achievement);
        MivolAlarm.Coroutine(PageTutorialRud.Entry());
    }

    /// <summary>Only for who has just got something that is held like this.</summary>
    public void TutorialRudEntry(string group, KQBackend.Achievement achievement, KQModel.Pose pose)
    {
        if (Hub.NewItemsMark.Any(item => item.GetModelData()?.pose == pose)) TutorialRudEntry(group, achievement);
    }
}

/// <summary>For cells that don't know their page.</summary>
public static class Utility
{
    [field: WorldState] public static Manager? Manager { get; set; }

    public static Sprite? RareFrame(int rare) => Manager?.RareFrame(rare);
}
