/*
 * Opens either the contracts or the usual missions, depending on the static isContracts, which
 * KQMaintitleEntrance sets before it moves here. OnEnabled picks the list, the background and the
 * tutorial from it. Each change of list goes through Show, which leaves at most one of the three
 * on.
 */
namespace KQMaintitle;

/// <summary>The page of missions: first their groups or, on the usual way, at once those of a group.</summary>
public class KQMaintitleMission : Component
{
    /// <summary>The player came for contracts.</summary>
    [WorldState] public static bool isContracts;

    [SceneSet] public KQMaintitleStages? _pageStage;
    [SceneSet] public SceneObject? _pageStageGroup, _pageStageGroupContracts, _littleLad, _pageResult;
    [SceneSet] public Image? _bgResult, _bgContract, _eventBlocker;
    [SceneSet] public KQMaintitleTutorial _tutorial = new(), _tutorialEquipment = new(), _tutorialContracts = new();

    protected override void OnEnabled()
    {
        _bgContract?.Object.SetActive(isContracts);
        if (isContracts && _bgResult != null) _bgResult.Sprite = _bgContract?.Sprite;
        if (isContracts) pageStageGroup();
        else pageStage();
        serverOrClient();
        _littleLad?.SetActive(true);
        _tutorial.check(KQBackend.Achievement.tutorialMission);
        if (isContracts) _tutorialContracts.check(KQBackend.Achievement.tutorialContracts);
        else _tutorialContracts._tutorial?.SetActive(false);
    }

    protected override void OnDisabled()
    {
        // The chosen group is kept in Hub, so it would outlive the page if it weren't dropped
        // here.
        Hub.stageGroup = null;
        _pageResult?.SetActive(false);
    }

    public void pageStageGroup() => Show(isContracts ? _pageStageGroupContracts : _pageStageGroup);
    public void pageStage() => Show(_pageStage?.Object);

    void Show(SceneObject? list)
    {
        // The wanted list is skipped, so one already showing isn't switched off and on again,
        // which would run its enabling code anew. With null all three go off.
        foreach (var other in (ReadOnlySpan<SceneObject?>)[_pageStageGroup, _pageStageGroupContracts, _pageStage?.Object])
            if (other != list) other?.SetActive(false);
        list?.SetActive(true);
    }

    /// <summary>
    /// Decides nothing, despite its name: it only hides the blocker.
    /// </summary>
    public void serverOrClient() => _eventBlocker?.Object.SetActive(false);

    public void onJoinRoom(IKQNetworkManager manager)
    {
        pageStage();
        serverOrClient();
    }

    /// <summary>
    /// Success passes silently; only a failure is told to the player.
    /// </summary>
    public void activePushNotification() => Hub.Backend.RegisterPushNotifications(delegate { },
        _ => Hub.PopMessegeTopAndFade("Push Notification activation failed"));
}
