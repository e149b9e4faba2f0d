namespace Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker;

/// <summary>An item in the frame of its rarity.</summary>
public class CellSqureItem : KQMaintitleCell
{
    [SceneSet] public SceneObject? Active, Equiped, New;
    [SceneSet] public Image? Frame;

    public override void Clear()
    {
        base.Clear();
        foreach (var mark in (ReadOnlySpan<SceneObject?>)[Active, Equiped, New]) mark?.SetActive(false);
        if (Frame != null) Frame.Sprite = Utility.RareFrame(0);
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
}
