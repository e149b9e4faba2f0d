using KQMaintitle;
using static Content.Title.First.FirstParts;

namespace Content.Title.First;

/// <summary>The first page: big ways to everything.</summary>
static class EntranceScreen
{
    internal static void Fill(FirstTitle title, SceneObject all, KQMaintitleMission mission, SceneObject noCommands,
        params ReadOnlySpan<(string Name, string Sign, string Text, string Tone, Action Press)> ways)
    {
        var grid = Ui.Cells("Ways", new(Lower, 0, 150, 1560, 660), new(372, 204), 24);
        foreach (var (name, sign, text, tone, press) in ways)
        {
            var way = Ui.Press(name, Spot.Sized(372, 204), text, tone, press);
            var label = way.Part<Label>("Text");
            (label.FontSize, label.Anchor) = (48, TextAnchor.LowerCenter);
            label.Position = new(0, 6);
            way.Put(Ui.Icon("Sign", new(Upper, 0, -12, 112, 112), sign));
            grid.Put(way);
        }
        var loot = Ui.Tag("New loot", new(UpperRight, 8, 10, 74, 50), "新", 28, "badge", Hidden);
        grid.At("Status").Put(loot);
        var body = all.At("Body");
        body.Put(grid);
        all.Add<KQMaintitleEntrance>(e =>
        {
            body.Put(Hint(e._tutorialEquipment, "bag", "裝備", "打贏了就有戰利品。去「狀態」把好東西穿上！"));
            (e.navSocial, e.navStore, e._casino, e._contracts) = (grid.At("Social"), grid.At("Store"), grid.At("Casino"), grid.At("Long contracts"));
            e._contract = grid.Part<Button>("Contracts");
            (e._newLoot, e._pageMission, e._topbarPageNull) = (loot, mission, noCommands);
        });
    }
}
