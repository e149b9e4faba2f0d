/// <summary>One piece of loot: what the player would lose, or has won.</summary>
public class KQBattleUILootsCell : Component, IPointerClick
{
    const float ShortcutStays = 2;

    [SceneSet(Needed = true)] public Image? _icon;

    /// <summary>The frame in the colour of the rarity.</summary>
    [SceneSet] public Image? frame;
    [SceneSet] public SceneObject? selled, shortCutGroup;

    /// <summary>Siblings, of which one is shown.</summary>
    [SceneSet] public Transform? star1, star2, star3, star4, star5;

    public KQBackendDataItem? data { get; set; }
    public event Action<KQBattleUILootsCell> onShortcut = delegate { };

    public static KQBattleUILootsCell Make(KQBattleUILootsCell prefab, Transform parent)
    {
        // A plain copy, not taken from the pool as the shop's cells are, so whoever makes these
        // cells has to remove them as well.
        var cell = prefab.Object.Copy(parent.Object).Get<KQBattleUILootsCell>()!;
        MIVOL.Utility.RestTransform(cell.Transform);
        cell.Object.SetActive(true);
        return cell;
    }

    public void Show(IKQMInventory? item)
    {
        _icon!.Sprite = item?.sprite;
        // An empty place has no picture and takes the style "cell 0".
        frame?.Style = $"cell {item?.rare ?? 0}";
        // All siblings go dark first, because a cell may be shown again with another item. Without
        // star1 there is no way to their parent, so the stars are left alone.
        if (star1 == null) return;
        foreach (var star in star1.Parent!.Children) star.Object.SetActive(false);
        Transform?[] stars = [star1, star2, star3, star4, star5];
        // Rarity counts from 1 and the array from 0: rarity 3 picks stars[2], which is star3. No
        // item, or a rarity outside 1 to 5, leaves all of them dark.
        if (item?.rare is >= 1 and <= 5 && stars[item.rare - 1] is { } reached) MivolFSM.transit(reached);
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        shortCutGroup?.SetActive(true);
        MivolAlarm.Invoke(HideShortcut, ShortcutStays);
    }

    void HideShortcut()
    {
        // The cell may have been destroyed during the two seconds of waiting.
        if (!Destroyed) shortCutGroup?.SetActive(false);
    }

    public void gotoDetail() => onShortcut(this);

    /// <summary>It is gone for good, and most things bring nothing.</summary>
    public void AskToSell()
    {
        // Without data or a model no question appears. The sale itself waits for the player's yes.
        if (data?.GetModelData() is { } model) Hub.PopMessegeFillForGood($"賣掉？\n{model.ShownName()}\n${model.price}", () =>
        {
            Hub.PopMessegeClear();
            sell();
        });
    }

    /// <summary>Once.</summary>
    public void sell()
    {
        // The sold mark doubles as the memory of the sale: once it is active, a further call
        // returns. A cell without the mark can't sell at all.
        if (data == null || selled is not { Active: false }) return;
        KQMaintitleEquipment.sell(data);
        selled.SetActive(true);
    }
}
