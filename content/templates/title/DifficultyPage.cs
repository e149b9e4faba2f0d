/*
 * Builds the difficulty page: a header with the purses, a row of tiers, and a panel showing the
 * chosen tier's reward, description and apply button. Build writes the finished widgets into
 * m.PageDifficultyTier while the tree is made, so the manager works with that object and needs no
 * lookup by name. Tier makes the template card for one tier, which hangs in the page itself.
 */
using TierCell = Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker.DifficultyTier2_1;

namespace Content.Title;

/// <summary>Six tiers of difficulty with their prizes.</summary>
static class DifficultyPage
{
    internal static SceneObject Build(Manager m)
    {
        var page = m.PageDifficultyTier;
        // Must come before the tree below, which takes page.TierPrefab.Object as one of its
        // children.
        page.TierPrefab = Tier();
        var all = Ui.Page("Difficulty", "hell", Ui.Head("難度", "skull", m.dismissClicked, Purses.Build()),
            Ui.Line("Tiers", new(Upper, 0, -190, 1780, 420), 20).As(out page.Group), page.TierPrefab.Object,
            Ui.Panel("Chosen", new(Lower, 0, 70, 1780, 320), "<icon=trophy> 究極獎勵", "red",
                Make("Reward", Widget<Button>(MiddleLeft, 60, 0, 170, 170, b => b.Style = "none"),
                    Ui.View("Frame", Spot.Whole).As(out page.RewardFrame),
                    Ui.View("Icon", Spot.Inside(16)).As(out page.RewardIcon)).As(out page.RewardButton),
                Ui.Text("Description", new(MiddleLeft, 270, 0, 960, 200), "", 44, anchor: TextAnchor.MiddleLeft).As(out page.Description),
                Ui.Press("Apply", new(MiddleRight, -60, 0, 380, 130), "<icon=check> 切換", "green strong").As(out page.Apply)))
            .As(out page.Root).As(out FocusArea keys);
        // keys is filled by the last As above, so the first focus can be set only once the page
        // stands.
        keys.First = page.Apply;
        return all;
    }

    /// <summary>
    /// Selected and Used start hidden and Locked does not, so whoever fills a card has to settle
    /// all three marks.
    /// </summary>
    static TierCell Tier() => Pattern<TierCell>("Tier", 280, 410, "card", c =>
    [
        Ui.View("Selected", Spot.Whole, "card yellow", Hidden).As(out c.Selected),
        Ui.View("Icon", new(Upper, 0, -24, 220, 220)).As(out c.Image),
        Ui.Tag("Level", new(Lower, 0, 92, 120, 58), "", 40, "pill night").As(out c.Text),
        Ui.Text("Name", new(Lower, 0, 26, 260, 60), "", 42).As(out c.Text2),
        Ui.View("Locked", Spot.Whole, "cooldown", Ui.Icon("Lock", new(Centre, 0, 40, 130, 130), "lock")).As(out c.Locked),
        Ui.Tag("Used", new(Upper, 0, 22, 200, 56), "使用中", 32, "pill teal", Hidden).As(out c.Used),
    ]);
}
