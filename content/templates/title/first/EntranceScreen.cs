/*
 * Builds the entrance page, a grid of large buttons that lead to the other screens. Each button
 * comes from Way, and most of them call the navigation methods of FirstTitle. Buttons and badges
 * whose state can change are also handed to fields of the entrance component.
 */
using KQMaintitle;
using static Content.Title.First.FirstParts;

namespace Content.Title.First;

/// <summary>The first page: big ways to everything.</summary>
static class EntranceScreen
{
    internal static SceneObject Build(FirstTitle title, SceneObject noCommands) =>
        Screen<KQMaintitleEntrance>("Entrance", "sunset", Ui.Head("夕陽城", "home", null), e =>
        {
            // An empty view, for a page that brings no commands of its own to the top bar.
            e._topbarPageNull = noCommands;
            // The other pages don't exist yet when this runs, so title.Status, title.Team and the
            // like must be read inside lambdas, at the press. Reading them here would capture
            // null.
            return
            [
                Ui.Cells("Ways", new(Lower, 0, 150, 1560, 660), new(372, 204), 24,
                    Way("Missions", "target", "任務", "red strong", () => title.OpenMissions(false)),
                    Way("Contracts", "medal", "合約", "orange", delegate { }).As(out e._contract),
                    Way("Status", "heart", "狀態", "orange", () => title.Open(title.Status),
                        Ui.Tag("New loot", new(UpperRight, 8, 10, 74, 50), "新", 28, "badge", Hidden).As(out e._newLoot)),
                    Way("Heroes", "swords", "特工", "violet", title.OpenHeroes),
                    Way("Talents", "star", "天賦", "violet", title.OpenTalents),
                    Way("Team", "people", "隊伍", "green", () => title.Open(title.Team)),
                    Way("Parts", "factory", "改裝", "green", title.Manager.showModificationPage),
                    Way("Account", "gear", "帳號", "teal", () => title.Open(title.Account)),
                    Way("Long contracts", "lock", "長約", "teal", delegate { }).As(out e._contracts),
                    Way("Social", "shout", "社交", "teal", () => title.Open(title.Social)).As(out e.navSocial),
                    Way("Store", "coin", "商店", "teal", () => title.Open(title.Store)).As(out e.navStore),
                    Way("Casino", "gift", "賭場", "teal", () => title.Open(title.Casino)).As(out e._casino)),
                Hint(e._tutorialEquipment, "bag", "裝備", "打贏了就有戰利品。去「狀態」把好東西穿上！"),
            ];
        });

    /// <summary>
    /// The size must match the cells of "Ways", which they fill exactly: four across make 4 * 372 +
    /// 3 * 24 = 1560, and three rows make 3 * 204 + 2 * 24 = 660. A thirteenth way would need a new
    /// layout.
    /// </summary>
    static SceneObject Way(string name, string sign, string text, string tone, Action press, params ReadOnlySpan<Trait> parts)
    {
        // The sign takes the upper part, down to 12 + 112 = 124 of 204, so the words are moved to
        // the lower edge below it.
        var way = Ui.Press(name, Spot.Sized(372, 204), text, tone, press, parts: [Ui.Icon("Sign", new(Upper, 0, -12, 112, 112), sign), .. parts])
            .Words(out var words);
        (words.FontSize, words.Anchor, words.Position) = (48, TextAnchor.LowerCenter, new(0, 6));
        return way;
    }
}
