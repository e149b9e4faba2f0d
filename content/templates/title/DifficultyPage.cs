using TierCell = Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker.DifficultyTier2_1;

namespace Content.Title;

/// <summary>Six tiers of difficulty with their prizes.</summary>
static class DifficultyPage
{
    internal static SceneObject Build(Manager m)
    {
        var tier = Tier();
        var tiers = Ui.Line("Tiers", new(Upper, 0, -190, 1780, 420), 20);
        var reward = Thing("Reward", Widget<Button>(MiddleLeft, 60, 0, 170, 170, b => b.Style = "none"),
            Ui.View("Frame", Spot.Whole),
            Ui.View("Icon", Spot.Inside(16)));
        var all = Ui.Page("Difficulty", "hell", Ui.Head("難度", "skull", m.dismissClicked, Purses.Build()), tiers, tier.Object,
            Ui.Panel("Chosen", new(Lower, 0, 70, 1780, 320), "<icon=trophy> 究極獎勵", "red", reward,
                Ui.Text("Description", new(MiddleLeft, 270, 0, 960, 200), "", 44, anchor: TextAnchor.MiddleLeft),
                Ui.Press("Apply", new(MiddleRight, -60, 0, 380, 130), "<icon=check> 切換", "green strong")));
        var page = m.PageDifficultyTier;
        (page.Root, page.Group, page.TierPrefab) = (all, tiers.Transform, tier);
        (page.RewardButton, page.RewardFrame, page.RewardIcon) = (reward.Part<Button>(), reward.Part<Image>("Frame"), reward.Part<Image>("Icon"));
        (page.Description, page.Apply) = (all.Part<Label>("Body/Chosen/Description"), all.Part<Button>("Body/Chosen/Apply"));
        all.Part<FocusArea>().First = page.Apply;
        return all;
    }

    static TierCell Tier()
    {
        var cell = Pattern("Tier", 280, 410, "card",
            Ui.View("Selected", Spot.Whole, "card yellow", Hidden),
            Ui.View("Icon", new(Upper, 0, -24, 220, 220)),
            Ui.Tag("Level", new(Lower, 0, 92, 120, 58), "", 40, "pill night"),
            Ui.Text("Name", new(Lower, 0, 26, 260, 60), "", 42),
            Ui.View("Locked", Spot.Whole, "cooldown", Ui.Icon("Lock", new(Centre, 0, 40, 130, 130), "lock")));
        cell.Add<TierCell>(c =>
        {
            (c.Button, c.Text, c.Text2, c.Image) = (cell.Part<Button>(), cell.Part<Label>("Level"), cell.Part<Label>("Name"), cell.Part<Image>("Icon"));
            (c.Locked, c.Selected) = (cell.At("Locked"), cell.At("Selected"));
        });
        return cell.Part<TierCell>();
    }
}
