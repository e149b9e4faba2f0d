using Halvemont.MobileGameBrivor.Model;

namespace Halvemont.MobileGameBrivor.Maintitle2;

/// <summary>What all pages show in the same way.</summary>
public partial class Manager
{
    const float SmallFont = 40, LargeFont = 52;

    /// <summary>By rarity, 0 to 5.</summary>
    [SceneSet(Minimum = 6)] public Sprite[] RareFrames = [];
    [SceneSet] public Sprite? MaterialIron, MaterialCash, MaterialSuger, MaterialMilk, MaterialRadiation, MaterialBomb;

    /// <summary>Texts whose size the player chooses.</summary>
    [SceneSet] public List<Label> ContentTexts = [];
    [SceneSet] public Label? Gems, LuckPercent;
    [SceneSet] public Slider? Luck;

    /// <summary>One item in full, over any page.</summary>
    [SceneSet] public SceneObject? InventoryDetailRoot;
    [SceneSet] public PrefabLinker.InventoryDetail? InventoryDetail;

    protected override void Renewed()
    {
        RefreshGoldDisplay();
        RefreshLuck();
        PageWorldMap.RefreshLuckPanel();
        PageWorldMap.RefreshNews();
        PageWorldMap.RefreshBonuses();
        if (PageWorldMap.Manager != null) PageWorldMap.RefreshTabs();   // the day's gift is marked
        switch (State)
        {
            case Page.ShopGachya: PageShop.Refresh(); break;            // nobody pays for yesterday's offers
            case Page.ShopGachyaSeasoned: PageGachyaSeasoned.Refresh(); break;
            case Page.ShopEnergy: PageShopEnergy.Refresh(); break;
            case Page.TeammateSelection: PageTeammateSelection.Refresh(); break;    // who was tired has slept
        }
    }

    public void RefreshGoldDisplay()
    {
        Gems?.Text = $"{Me.gems}";
    }

    public void RefreshLuck()
    {
        Luck?.Value = (float)Me.Luck / Hub.MaxLuck;
        LuckPercent?.Text = $"{(int)(Hub.LuckEffectRate * 100)}%";
    }

    public void ApplyFontSize()
    {
        var size = (int)(SmallFont + (LargeFont - SmallFont) * Math.Clamp(Hub.FontTier, 0, 1));
        foreach (var text in ContentTexts) text.FontSize = size;
    }

    public Sprite RareFrame(int rare) => RareFrames[Math.Clamp(rare, 0, RareFrames.Length - 1)];

    public Sprite? GetMaterialSprite(Material material) => material switch
    {
        Material.Iron => MaterialIron,
        Material.Bomb => MaterialBomb,
        Material.Milk => MaterialMilk,
        Material.Suger => MaterialSuger,
        Material.Radiation => MaterialRadiation,
        _ => MaterialCash,
    };

    public void ItemDetail(KQBackendDataItem item)
    {
        InventoryDetail?.UpdateDetail(RareFrame, item);
        InventoryDetailRoot?.SetActive(true);
    }

    // Tips: a button and what it explains

    /// <summary>A tip opens at its button and closes when it is touched; some have a button that leads on.</summary>
    public void ResetTips(IReadOnlyList<TipPair> tips, Action<KQMaintitleCell> postiveClick)
    {
        for (var i = 0; i < tips.Count; i++)
        {
            if (tips[i].Tip is not { Neative: { } panel } tip) continue;
            tips[i].Button.ResetOnClick(() => panel.Object.SetActive(true));
            panel.ResetOnClick(() => panel.Object.SetActive(false));
            panel.Object.SetActive(false);
            if (tip.Postive is not { } more) continue;
            (more.index, more.Click) = (i, postiveClick);
        }
    }

    public void Deactive(IReadOnlyList<TipPair> tips)
    {
        foreach (var pair in tips)
        {
            pair.Button.ResetOnClick(delegate { });
            pair.Tip?.Neative?.Object.SetActive(false);
        }
    }
}

[SceneSet]
public class TipPair
{
    [SceneSet] public Button? Button;
    [SceneSet] public PrefabLinker.Tip? Tip;
}

/// <summary>The tip of the luck meter, with its numbers.</summary>
[SceneSet]
public class MoroalPair : TipPair
{
    [SceneSet] public Slider? Slider;
    [SceneSet] public Label? CurrentNumber, MaxNumber, EnergyBoost, DifficultyBoost, TotalBoost;

    public PrefabLinker.LuckTip? LuckTip => (PrefabLinker.LuckTip?)Tip;
}
