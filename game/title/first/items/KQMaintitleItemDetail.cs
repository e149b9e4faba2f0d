/*
 * Fills the card of one item by copying its model's pictures and texts into the fixed labels, then
 * rebuilding the attribute rows below them from pooled copies of prefabSpeed.
 */
using static KQMaintitleEquipment;

/// <summary>An item's card, with its numbers in rows.</summary>
public partial class KQMaintitleItemDetail : Component
{
    [SceneSet] public Label? name, category, dps, clip, level, speed, description;
    [SceneSet] public Image? rare, icon;
    [SceneSet] public Layout? keyContainer;
    [SceneSet] public KQMaintitleItemDetailKeyValue? prefabSpeed;

    public void apply(KQBackendDataItem item)
    {
        // An item without a model changes nothing, so the card goes on showing the item before it.
        if (item.GetModelData() is not { } model) return;
        icon?.Sprite = model.sprite;
        rare?.Sprite = KQAsset.playerAsset?.stars(model.rare);
        name?.Text = model.ShownName();
        category?.Text = model.ShownKind();
        dps?.Text = $"{KQFormula.dps(item)}";
        level?.Text = $"{item.Level}";
        speed?.Text = Number(model.speed);
        description?.Text = detailDescription(item);
        clip?.Text = clipAndAmmo(item);
        if (keyContainer == null) return;
        // The rows of the last item go first, or the new ones would be added below them.
        foreach (var old in keyContainer.Transform.Children) MivolPoolPoolKit.despawn(old.Object);
        foreach (var (label, text) in GetAttibutesDictionary(item))
        {
            if (MivolPoolPoolKit.spawn(prefabSpeed, despawnAfter: 0, parent: keyContainer.Transform) is not { } row) continue;
            row.key?.Text = label;
            row.value?.Text = text;
        }
    }

    /// <summary>
    /// Only the first attack counts, and a fraction is rounded up: 30.2 is shown as 31. A missing
    /// model, an empty list or a null first attack gives "--".
    /// </summary>
    public static string clipAndAmmo(KQBackendDataItem item) =>
        item.GetModelData()?.attacks is [{ } attack, ..] ? Number(MathF.Ceiling(KQFormula.clip(item, attack))) : "--";
}

public class KQMaintitleItemDetailKeyValue : Component
{
    [SceneSet] public Label? key, value;
}
