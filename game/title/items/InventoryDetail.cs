namespace Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker;

/// <summary>One item in full.</summary>
public class InventoryDetail : Component
{
    [SceneSet] public Image? Icon, RareFrame;
    [SceneSet] public Label? Name, Caption, Description;

    public void UpdateDetail(Func<int, Sprite?> getRareFrame, KQBackendDataItem? Selected)
    {
        var model = Selected?.GetModelData();
        if (Icon != null) Icon.Sprite = model?.sprite;
        if (RareFrame != null) RareFrame.Sprite = getRareFrame(model?.rare ?? 0);
        if (Name != null) Name.Text = model?.Name ?? "";
        if (Caption != null) Caption.Text = model?.category(Brivor.Instance.language) ?? "";
        if (Description != null) Description.Text = model?.description(Brivor.Instance.language) ?? "";
    }
}
