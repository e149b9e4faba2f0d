using KQMaintitle;
using static Content.Title.First.FirstParts;

namespace Content.Title.First;

/// <summary>The first page: big ways to everything.</summary>
static class EntranceScreen
{
    internal static void Fill(FirstTitle title, SceneObject all, KQMaintitleMission mission, SceneObject noCommands, params ReadOnlySpan<(string Name, string Sign, string Text, string Tone, Action Press)> ways)
    {
        var grid = Thing("Ways", Widget<Widget>(Lower, 0, 150, 1560, 660, w => w.CatchesPointer = false), With<Layout>(l => (l.Kind, l.Cell, l.Spacing) = (LayoutKind.Grid, new(372, 204), new(24))));
        foreach (var (name, sign, text, tone, press) in ways)
        {
            var way = Ui.Press(name, Spot.Sized(372, 204), text, tone, press);
            var label = way.Part<Label>("Text");
            (label.FontSize, label.Anchor) = (48, TextAnchor.LowerCenter);
            label.Position = new(0, 6);
            Ui.Icon("Sign", new(Upper, 0, -12, 112, 112), sign).Transform.SetParent(way.Transform, keepWorldPose: false);
            way.Transform.SetParent(grid.Transform, keepWorldPose: false);
        }
        var loot = Thing("New loot", Widget<Label>(UpperRight, 8, 10, 74, 50, l => (l.Text, l.FontSize, l.Style) = ("新", 28, "badge")), Hidden);
        loot.Transform.SetParent(grid.At("Status").Transform, keepWorldPose: false);
        var body = all.At("Body");
        grid.Transform.SetParent(body.Transform, keepWorldPose: false);
        all.Add<KQMaintitleEntrance>(e =>
        {
            Hint(e._tutorialEquipment, "bag", "裝備", "打贏了就有戰利品。去「狀態」把好東西穿上！").Transform.SetParent(body.Transform, keepWorldPose: false);
            (e.navSocial, e.navStore, e._casino, e._contracts, e._contract) = (grid.At("Social"), grid.At("Store"), grid.At("Casino"), grid.At("Long contracts"), grid.Part<Button>("Contracts"));
            (e._newLoot, e._pageMission, e._topbarPageNull) = (loot, mission, noCommands);
        });
    }
}
