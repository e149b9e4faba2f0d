namespace Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker;

/// <summary>An item in the frame of its rarity.</summary>
public class CellSqureItem : KQMaintitleCell
{
    [SceneSet] public SceneObject? Active, Equiped, New;

    /// <summary>One of several that are picked.</summary>
    [SceneSet] public SceneObject? Picked;
    [SceneSet] public Image? Frame;

    public override void Clear()
    {
        base.Clear();
        foreach (var mark in (ReadOnlySpan<SceneObject?>)[Active, Equiped, New, Picked]) mark?.SetActive(false);
        Frame?.Sprite = Utility.RareFrame(0);
    }

    public void Show(IKQMInventory? model)
    {
        if (model == null) return;
        Image?.Sprite = model.sprite;
        Frame?.Sprite = Utility.RareFrame(model.rare);
    }
}

/// <summary>Another player in the frame of what his hero wears.</summary>
public class UserInStage : KQMaintitleCell
{
    [SceneSet] public Image? Frame;
}

public class Tab : KQMaintitleCell
{
    [SceneSet] public SceneObject? New;

    static readonly Colour lit = Colour.White, dim = new(.62f, .6f, .68f);

    public bool Chosen { set { Image?.Colour = value ? lit : dim; } }
}

/// <summary>What the shop offers.</summary>
public class ShopOption : KQMaintitleCell
{
    [SceneSet] public SceneObject? Selected;
    [SceneSet] public Image? Frame;
}

/// <summary>A place for equipment, or a tier of talents.</summary>
public class HeroSlotCell : KQMaintitleCell
{
    [SceneSet] public Image? ColorFrame, RareFrame;
    [SceneSet] public WidgetGroup? CanvasGroup;
    [SceneSet] public SceneObject? New;
}

/// <summary>A candidate for the next battle.</summary>
public class TeammateCell : KQMaintitleCell
{
    [SceneSet] public Label? Level;
    [SceneSet] public Image? Frame, Medal;
    [SceneSet] public SceneObject? Detail;

    /// <summary>He comes along already.</summary>
    [SceneSet] public SceneObject? Along;

    public ITeammateDetail? Delegate;

    public void DetailButton() => Delegate?.ShowDetail(this);
}

public interface ITeammateDetail
{
    void ShowDetail(TeammateCell cell);
}
