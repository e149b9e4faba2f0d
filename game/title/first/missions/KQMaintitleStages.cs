using Halvemont.MobileGameBrivor;

/// <summary>The missions of a group; the one in the middle is the one to be deployed.</summary>
public class KQMaintitleStages : KQMaintitleContainerScroll<IKQMStage, KQMaintitleMissionButton>
{
    const string FirstGroup = "Finding Ziroruz";

    [SceneSet] public Label? _name, _description, _subName, _level;
    [SceneSet] public Image? _picBg, _picFg, _blocker;
    [SceneSet] public Button? _buttonChoose;
    [SceneSet] public Animator? _animatorDeploy;
    [SceneSet] public SceneObject? _levelDifficulty, _hint, _about, _nothing;
    [SceneSet] public MaintitleManagerBase? _manager;

    IKQNetworkPrivateRoom? room;

    static KQBackednDataHistories Played => Hub.CurrentHero.Histories;

    public static bool canEnter(IKQMStage stage) => true;

    // Which missions

    protected override IKQMStage[] getDatasWhenRefresh => [.. (Hub.stageGroup ??= Furthest())?.stages ?? []];

    /// <summary>Where the hero has come to in the story.</summary>
    static IKQMStageGroup? Furthest()
    {
        var groups = Hub.Model.stageGroupsCompaign;
        var last = Played.Select(history => history.GetStageData()).OfType<IKQMStage>().OrderBy(stage => stage.campaignOrder).LastOrDefault();
        return groups.FirstOrDefault(group => last == null ? group.id == FirstGroup : group.stages.Any(stage => stage.Id == last.Id))
            ?? groups.FirstOrDefault();
    }

    public override void refresh()
    {
        base.refresh();
        _blocker?.Object.SetActive(!Hub.isConvenor);
    }

    protected override bool checkTheSameCell(KQMaintitleMissionButton cell, IKQMStage data) => _cells.IndexOf(cell) == Array.IndexOf(_datas, data);

    protected override void onCellAppear(KQMaintitleMissionButton cell, int i)
    {
        base.onCellAppear(cell, i);
        cell.apply(getData(i)!);
    }

    // Coming and going

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _hint?.SetActive(getData(cellsCount) is { } last && Played.Contains(last.Id));
        data = getData(0);
        _buttonChoose?.Clicked.Remove(onClick);
        _buttonChoose?.Clicked.Add(onClick);
        updateScrollTo(0);
        _levelDifficulty?.SetActive(true);
        room = Hub.networkManager.privateRoom;
        if (room == null) return;
        room.onHostStageChanged += onHostStageChanged;
        room.onHostStageGroupChanged += onHostStageGroupChanged;
        room.TeammateChanged += TeammateChanged;
    }

    protected override void OnDisabled()
    {
        _buttonChoose?.Clicked.Remove(onClick);
        if (room == null) return;
        room.onHostStageChanged -= onHostStageChanged;
        room.onHostStageGroupChanged -= onHostStageGroupChanged;
        room.TeammateChanged -= TeammateChanged;
        room = null;
    }

    // The chosen one

    protected override void onSelectCell(IKQMStage? stage)
    {
        // A group may be empty: then there is nothing to read and nowhere to go.
        _about?.SetActive(stage != null);
        _nothing?.SetActive(stage == null);
        if (stage == null) return;
        _name?.Text = stage.name(Hub.language);
        _description?.Text = stage.description(Hub.language);
        _subName?.Text = stage.nameInList;
        _level?.Text = KQMaintitleEquipment.Number(stage.HealthScaler);
        _animatorDeploy?.Play("unlock");
        _picBg?.Sprite = stage.picBg;
        if (_picFg != null) (_picFg.Sprite, _picFg.Colour) = (stage.picFg, Played.Contains(stage.Id) ? Colour.White : Colour.Black);
        Hub.StageId = stage.Id;
    }

    public void onClick()
    {
        if (data == null) return;
        Hub.StageId = data.Id;
        _manager?.deployForUI();
    }

    // What the others in the room do

    public void TeammateChanged(object? sender, TeammateChangedArgs args) => refresh();
    public void onHostStageGroupChanged(IKQNetworkManager manager, IKQMStageGroup? group) => refresh();

    public void onHostStageChanged(IKQNetworkManager manager, Stage stage)
    {
        Hub.StageId = stage;
        onSelectCell(Hub.StageData);
    }

    public void onNetworkStageChanged(IKQNetworkManager manager, Stage stage)
    {
        if (!To(stage))
        {
            Hub.stageGroup = null;
            refresh(() => To(stage));
        }
    }

    bool To(Stage stage)
    {
        var at = Array.FindIndex(_datas, known => known.Id == stage);
        if (at >= 0) updateScrollTo(at);
        return at >= 0;
    }

    // Nothing calls these.
    public void onReady(IKQNetworkManager manager) { }
    public void onJoinRoom(IKQNetworkManager manager) { }

    public void initialPointer(KQMaintitleContainer<IKQMStage, KQMaintitleMissionButton> container)
    {
        onRefreshCompleted -= initialPointer;
        To(Hub.StageId);
    }
}

public class KQMaintitleMissionButton : KQMaintitleCellScrollLeaning
{
    static readonly Colour grey = new(.5f, .5f, .5f);

    [SceneSet] public Label? _name;
    [SceneSet] public Image? _star;
    [SceneSet] public Colour _colorFocus = Colour.White;

    public IKQMStage? data { get; private set; }
    public bool canEnter => data != null && KQMaintitleStages.canEnter(data);

    public void apply(IKQMStage data)
    {
        this.data = data;
        _name?.Text = data.nameInList;
        _star?.Object.SetActive(false);
        Mark(false);
    }

    public override void Mark(bool chosen)
    {
        base.Mark(chosen);
        _name?.Colour = chosen ? _colorFocus : canEnter ? Colour.White : grey;
    }
}

/// <summary>What the present mission is about.</summary>
public class KQMaintitleMissionDetail : Component
{
    [SceneSet] public Label? description, scene;
    [SceneSet] public KQPlayerAsset? playerAsset;

    protected override void OnEnabled()
    {
        var stage = Hub.StageData;
        scene?.Text = stage.scene;
        description?.Text = $"{stage.description(Hub.language)} : {KQMaintitleEquipment.Number(stage.HealthScaler)}";
        Veil(1);
    }

    protected override void OnDisabled() => Veil(0);

    void Veil(float alpha)
    {
        if (Get<Image>() is { } own) own.Colour = own.Colour.With(alpha);
    }
}
