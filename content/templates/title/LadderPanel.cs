using Halvemont.MobileGameBrivor.MaintitleUI;

namespace Content.Title;

/// <summary>The ladder: one step after the other.</summary>
static class LadderPanel
{
    internal static SceneObject Build(Manager m)
    {
        var cell = Pattern("Step", 1090, 170, "card",
            Ui.View("Ground", Spot.Inside(10)),
            Ui.View("Figures", new(MiddleRight, -40, 0, 300, 150)),
            Ui.Text("Order", new(MiddleLeft, 40, 36, 300, 50), "", 34, Colour.White, TextAnchor.MiddleLeft, "outline"),
            Ui.Text("Name", new(MiddleLeft, 40, -22, 640, 80), "", 50, Colour.White, TextAnchor.MiddleLeft, "outline"));
        cell.Add<LadderCell>(c =>
        {
            (c.Button, c.Bg, c.Image, c.Text) = (cell.Part<Button>(), cell.Part<Image>("Ground"), cell.Part<Image>("Figures"), cell.Part<Label>("Name"));
            c.Text2 = cell.Part<Label>("Order");
        });
        var list = Ui.List("List", new(Lower, 0, 34, 1120, 690), 14);
        var card = Ui.Card("Ladder", 1220, 830, "挑戰天梯", "red", null, list, cell);
        return Ui.Space("Ladder panel", Spot.Whole, card, With<Ladder>(l =>
        {
            (l.Root, l.PrefabCell, l.Group) = (card, cell.Part<LadderCell>(), list.Part<ScrollView>().Content!.Transform);
            (l.Cleared, l.Current, l.Lucked) = (new(.7f, .95f, .75f), Ui.Yellow, new(.35f, .33f, .4f));
        }));
    }
}
