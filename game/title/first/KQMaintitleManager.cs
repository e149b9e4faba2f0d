/*
 * Switches between the pages of the title and fills them from Me and Hub. The overridden methods
 * are the ways in, and Show passes a page to MivolFSM.transit. BackFromBattleView remembers the
 * stage in fought, looks for the one after it and, after a victory, shows the result; nextStage
 * later starts from fought. showModificationPage opens PageModification and lets its Off button
 * close it.
 */
using Halvemont.KQ.UIController;
using Halvemont.MobileGameBrivor;
using KQMaintitle;

/// <summary>The first title: pages that take each other's place.</summary>
public partial class KQMaintitleManager : MaintitleManagerBase
{
    const float UntilNextMission = 1;                               // seconds that the list of missions rests

    [SceneSet] public SceneObject? _stateMainpage, _stateOfflineWarning, _pageInitialize, _pageEntrance, _popMessageParenet;
    [SceneSet] public KQMaintitleMission? _pageMission;
    [SceneSet] public KQUIResult? _pageResult;
    [SceneSet] public KQMaintitleItemDetail? _itemDetail;
    [SceneSet] public KQMaintitleTopbar? _topBar;
    [SceneSet] public PageModification? PageModification;
    [SceneSet] public KQPlayerAsset? playerAsset;
    [SceneSet] public InputField? _username, _introduction, _usernameToChange;
    [SceneSet] public Label? _popMessage, _launguage;

    readonly KQUILocalization localizer = new();
    Stage? fought;

    static void Show(Component? page) => Show(page?.Object);

    /// <summary>
    /// A page that isn't set is skipped, so a scene may leave some out.
    /// </summary>
    static void Show(SceneObject? page)
    {
        if (page != null) MivolFSM.transit(page);
    }

    // Ways into the title

    protected override void OnCreated() => Show(_pageInitialize);

    public override void InitializingView()
    {
        localizer.apply();
        Show(_pageInitialize);
        Show(_pageEntrance);
    }

    public override void UpdateAccountView()
    {
        applyAccountData();
        _topBar?.refresh();                                         // it was there before him
    }

    /// <summary>A new day may have brought a gem.</summary>
    protected override void Renewed() => _topBar?.refresh();

    public void applyAccountData()
    {
        _username?.Text = Me.Username ?? "";
        _introduction?.Text = Me.introduction ?? "";
        // Reads the text set just above, so an empty introduction hides its field.
        _introduction?.Object.SetActive(_introduction.Text != "");
    }

    public override void GotoEntranceView()
    {
        // KQMaintitleSignup.SignedIn switches off the parent of its entrance page, and under an
        // inactive parent a page stays hidden.
        _pageEntrance?.Transform.Parent?.Object.SetActive(true);
        Show(_pageEntrance);
        Show(_stateMainpage);
    }

    public override void GotoNewbieView()
    {
        UpdateAccountView();                                        // he may have a name already
        newbiePage();
    }

    public void newbiePage()
    {
        _topBar?.popHeroSelectionPage();
        Show(_stateMainpage);
    }

    public override void OfflineWarningView()
    {
        Show(_stateOfflineWarning);
        Log.Info("backend offline");
    }

    /// <summary>To the missions, and after a victory to the next one.</summary>
    public override void BackFromBattleView()
    {
        // Starts as the stage just fought and stays so if that is the last of its group or in
        // none. With three stages, index 1 leads to 2, but index 2 stays, as 3 is not below 3.
        var next = Hub.StageData;
        fought = next.Id;
        // A mission outside the story leaves it to the list to choose a group.
        Hub.stageGroup = Hub.Model.stageGroupsCompaign.FirstOrDefault(group => group.stages.Any(stage => stage.Id == next.Id));
        var stages = Hub.stageGroup?.stages.ToList() ?? [];
        var at = stages.FindIndex(stage => stage.Id == next.Id);
        if (at >= 0 && at + 1 < stages.Count) next = stages[at + 1];
        if (KQPlayerAsset.VictoryReturn)
        {
            // Listens before the mission page is shown below, so a refresh set off by showing it
            // isn't missed.
            if (_pageMission?._pageStage is { } list) ScrollOnce(list, next);
            _pageResult?.group?.SetActive(true);
            _pageResult?.apply(Hub.BattleResult, onLootPick);
            // The flag is static and is put back here, so one victory shows its result once.
            KQPlayerAsset.VictoryReturn = false;
        }
        Show(_pageMission);
        _pageMission?.Transform.Parent?.Object.SetActive(true);
        Show(_stateMainpage);
    }

    static void ScrollOnce(KQMaintitleStages list, IKQMStage to)
    {
        // Scroll takes itself off at its first call, so later refreshes don't move the list. The
        // scrolling itself waits for UntilNextMission, 1 second.
        list.onRefreshCompleted += Scroll;

        void Scroll(KQMaintitleContainer<IKQMStage, KQMaintitleMissionButton> filled)
        {
            list.onRefreshCompleted -= Scroll;
            MivolAlarm.Invoke(() => list.updateScrollTo(to), UntilNextMission);
        }
    }

    // After a battle

    public void onLootPick(KQBattleUILootsCell cell)
    {
        if (_itemDetail == null || cell.data == null) return;
        _itemDetail.apply(cell.data);
        _itemDetail.Object.SetActive(true);
    }

    public void nextStage()
    {
        Hub.StageId = fought ?? Hub.StageId;                        // the list behind the result has gone on to the next one
        // The next stage is deployed only if the check calls its first callback; the other one
        // does nothing. The result is hidden in both cases.
        KQBattleManager.nextStageCheck(next =>
        {
            Hub.StageId = next.Id;
            deployForUI();
        }, delegate { });
        _pageResult?.group?.SetActive(false);
    }

    public void obtainsAchievment(KQBackend.Achievement achievement) => Me.Achievements.DistinctlyAdd(achievement);

    public void showModificationPage()
    {
        if (PageModification is not { Root: { } root } page) return;
        root.SetActive(true);
        // The button keeps its handlers between openings. Without Clear a third opening would
        // leave three of them, and one press would run Hub.Keep three times.
        page.Off?.Clicked.Clear();
        page.Off?.Clicked.Add(() =>
        {
            root.SetActive(false);
            Hub.Keep();
        });
        page.Refresh();
    }

    /// <summary>Sideways, the further the two stand one above the other.</summary>
    public static Vector3 leaning(Vector3 self, Vector3 target, float leaning) =>
        new(-(target.Y - self.Y) / 814 * 142 * leaning, 0, 0);
}
