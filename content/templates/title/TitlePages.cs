namespace Content.Title;

/// <summary>
/// The pages of the title. Each line makes what is seen of one page and gives its widgets to the manager, as in
/// <c>m.PageHeroSlots.Root = Make(...)</c>; the manager shows and hides it. Later ones cover earlier ones.
/// </summary>
static class TitlePages
{
    [Kept("the same for every world")] public static readonly Func<Manager, SceneObject>[] All =
    [
        MapPage.Build,
        HeroPage.Build,
        DifficultyPage.Build,
        TeammatePage.Build,
        EquipmentPage.Build,
        TalentPage.Build,
        ItemPages.Page,
        FactoryPages.Parts,
        ShopPages.Build,

        // The band above the pages that have none of their own, and what lies over any page.
        SharedBand,
        InboxPanel.Build,
        LadderPanel.Build,
        MissionPage.Build,
        ResultPage.Build,
        FactoryPages.Enhancing,
        ItemPages.Picker,
        ShopPages.Show,
        ItemPages.Card,
        TeammatePage.PlayerCard,
        SettingsPanel.Build,
        SettingsPanel.SignUp,
        GuidePanel.Build,
        EntrancePage.Build,
    ];

    static SceneObject SharedBand(Manager m) =>
        Ui.Head("", "", m.dismissClicked, Purses.Build()).As(out m.SkeletonPageRoot).Words(out m.SkeletonTitlte);
}
