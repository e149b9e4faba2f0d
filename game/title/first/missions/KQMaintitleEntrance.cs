using Halvemont.MobileGameBrivor;

namespace KQMaintitle;

/// <summary>The ways from the first page. Some of them are closed.</summary>
public class KQMaintitleEntrance : Component
{
    static readonly Colour orange = new(1, 164 / 255f, 73 / 255f), grey = new(.2f, .2f, .2f);

    [SceneSet] public SceneObject? _topbarPageNull, navSocial, navStore, _casino, _contracts, _newLoot;
    [SceneSet] public Button? _contract;
    [SceneSet] public KQMaintitleMission? _pageMission;
    [SceneSet] public KQMaintitleTutorial _tutorialEquipment = new();

    protected override void OnCreated() => _contract?.Clicked.Add(toContractPage);

    protected override void OnEnabled()
    {
        _newLoot?.SetActive(Hub.BattleResult.loots is { Length: > 0 } && KQMaintitleStatus.catesSeem.Count == 0);
        check();
        KQMaintitleMission.isContracts = false;
        if (_topbarPageNull != null) MivolFSM.transit(_topbarPageNull);
        _tutorialEquipment.check(KQBackend.Achievement.tutorialEquipment);
        // What he did on the page from which he comes. Until he is signed in, the profile is only half his own.
        if (MaintitleManagerBase.instance is { Enabled: true }) Hub.Keep();
    }

    public void toContractPage()
    {
        KQMaintitleMission.isContracts = true;
        if (_pageMission != null) MivolFSM.transit(_pageMission);
    }

    public void check()
    {
        foreach (var way in (ReadOnlySpan<SceneObject?>)[_contracts, navSocial, navStore, _casino]) check(way, false);
    }

    public void check(SceneObject? go, bool active)
    {
        if (go?.Get<Button>() is { } button) button.Interactable = active;
        if (go?.GetBelow<Label>(includeInactive: true) is { } text) text.Colour = active ? orange : grey;
    }
}
