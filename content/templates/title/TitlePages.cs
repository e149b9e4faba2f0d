using Content.Templates.Ui;
using Engine;
using Halvemont.MobileGameBrivor.Maintitle2;
using Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker;
using static Content.Vocabulary;

namespace Content.Title;

/// <summary>
/// The pages of the title. Each line makes what is seen of one page and gives its widgets to the manager, as in
/// <c>m.PageHeroSlots.Root = Thing(...)</c>; the manager shows and hides it. Later ones cover earlier ones.
/// </summary>
static class TitlePages
{
    [Kept("the same for every world")] public static readonly Func<Manager, SceneObject>[] All =
    [
        MapPage.Build,
        HeroPage.Build,
        DifficultyPage.Build,

        // The band above the pages that have none of their own, and what lies over any page.
        SharedBand,
        InboxPanel.Build,
        LadderPanel.Build,
        MissionPage.Build,
        ResultPage.Build,
        ItemCard,
        GuidePanel.Build,
        EntrancePage.Build,
    ];

    static SceneObject SharedBand(Manager m)
    {
        var band = TitleParts.Band(m, "Band", "", "");
        (m.SkeletonPageRoot, m.SkeletonTitlte) = (band, band.Part<Label>("Title"));
        return band;
    }

    /// <summary>One item in full: also the one that the mission page shows.</summary>
    static SceneObject ItemCard(Manager m)
    {
        var card = TitleParts.Card("Item", 900, 620, "", "orange", null,
            Thing("Frame", Widget<Image>(UpperLeft, 50, -50, 190, 190), Thing("Icon", Filling<Image>(18))),
            Ui.Text("Name", new(UpperLeft, 270, -50, 520, 80), "", 48, anchor: TextAnchor.MiddleLeft),
            Ui.Text("Caption", new(UpperLeft, 270, -130, 520, 60), "", 34, Ui.Bark, TextAnchor.MiddleLeft),
            Ui.Text("Text", new(Lower, 0, 40, 800, 300), "", 34, anchor: TextAnchor.UpperLeft));
        card.Add<InventoryDetail>(d =>
        {
            (d.Icon, d.RareFrame) = (card.Part<Image>("Card/Frame/Icon"), card.Part<Image>("Card/Frame"));
            (d.Name, d.Caption, d.Description) = (card.Part<Label>("Card/Name"), card.Part<Label>("Card/Caption"), card.Part<Label>("Card/Text"));
            (m.InventoryDetail, m.InventoryDetailRoot) = (d, card);
            (m.pageStageDetail.ItemDetail, m.pageStageDetail.ItemDetailGroup) = (d, card);
        });
        return card;
    }
}
