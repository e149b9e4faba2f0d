/*
 * Lists the ladder's stages and lets the player pick one. Show and Refresh read the progress for
 * the current difficulty, rebuild Datas and have UpdateCell fill each cell. A press reaches
 * ClickMission, which finds the stage by the cell's index in Datas, sets it as the hub's mission
 * and tells Delegate.
 */
namespace Halvemont.MobileGameBrivor.MaintitleUI;

public class LadderCell : KQMaintitleCell
{
    [SceneSet] public Image? Bg;
    public Image? Fg => Image;
    public Label? Content => Text;
    public Label? NameInList => Text2;
}

/// <summary>Stages that are climbed one after the other, anew on each difficulty.</summary>
public class Ladder : Component, MIVOL.IUIContainer<IKQMStage, LadderCell>
{
    public interface ICallBack
    {
        void PickLadder(IKQMStage stage);
    }

    public const string StageGroup = "Ladder";
    static readonly Colour behind = new(.5f, .5f, .5f), ahead = new(.5f, .5f, .5f, .5f);

    [SceneSet(Needed = true)] public SceneObject? Root;
    [SceneSet(Needed = true)] public LadderCell? PrefabCell;
    [SceneSet(Needed = true)] public Transform? Group;
    [SceneSet] public Colour Cleared = Colour.White, Current = Colour.White, Lucked = Colour.White;

    public ICallBack? Delegate;
    public List<IKQMStage> Datas = [];

    /// <summary>The order of the next stage to clear.</summary>
    public int Progress;

    Transform MIVOL.IUIContainer<IKQMStage, LadderCell>.Parent => Group!;
    LadderCell MIVOL.IUIContainer<IKQMStage, LadderCell>.Prefab => PrefabCell!;
    IList<IKQMStage> MIVOL.IUIContainer<IKQMStage, LadderCell>.Datas => Datas;

    public void Show(bool yes)
    {
        Root!.SetActive(yes);
        Refresh();
    }

    public void Refresh()
    {
        var (hub, player) = (Hub, Me);
        // Read again at each refresh, because every difficulty has a progress of its own.
        Progress = player.LadderInDifficulties[player.Difficulty];
        Datas = [.. hub.Model.stages.Where(stage => stage.group == StageGroup)];
        MIVOL.Utility.UIContainerRefresh<IKQMStage, LadderCell>(this);
    }

    public void UpdateCell(IKQMStage stage, LadderCell cell)
    {
        cell.Clear();
        cell.Bg?.Sprite = stage.picBg;
        cell.Image!.Sprite = stage.picFg;
        cell.Text!.Text = stage.Name;
        cell.Text2?.Text = stage.nameInList;
        // With Progress 3, order 2 is cleared, 3 is current and 4 is locked. A negative Progress
        // locks every stage, whatever its order.
        var order = (long)stage.campaignOrder;
        (cell.Image.Colour, cell.Text.Colour) =
            Progress < 0 || order > Progress ? (Lucked, ahead)
            : order == Progress ? (Colour.White, Current)
            : (behind, Cleared);
        cell.Click = ClickMission;
    }

    /// <summary>Also a locked one may be looked at.</summary>
    public void ClickMission(KQMaintitleCell cell)
    {
        // The mission is written before StageData is read for the delegate.
        var hub = Hub;
        (hub.Mission.Stage, hub.Mission.Gems) = (Datas[cell.index].id, 0);
        Delegate?.PickLadder(hub.StageData);
    }
}
