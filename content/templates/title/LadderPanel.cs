/*
 * Builds the ladder card, a list of steps with order, name and picture. All of it is made inside
 * the callback of the Ladder component, which thereby gets its colours, template, list and root.
 */
using Halvemont.MobileGameBrivor.MaintitleUI;

namespace Content.Title;

/// <summary>The ladder: one step after the other.</summary>
static class LadderPanel
{
    internal static SceneObject Build(Manager m) => Ui.Space("Ladder panel", Spot.Whole, With<Ladder>(l =>
    {
        (l.Cleared, l.Current, l.Lucked) = (new(.7f, .95f, .75f), Ui.Yellow, new(.35f, .33f, .4f));
        // Set before the return below, which reads l.PrefabCell.Object. Ground is inset by 10, so
        // the card shows as a border around it.
        l.PrefabCell = Pattern<LadderCell>("Step", 1090, 170, "card", c =>
        [
            Ui.View("Ground", Spot.Inside(10)).As(out c.Bg),
            Ui.View("Figures", new(MiddleRight, -40, 0, 300, 150)).As(out c.Image),
            Ui.Text("Order", new(MiddleLeft, 40, 36, 300, 50), "", 34, Colour.White, TextAnchor.MiddleLeft, "outline").As(out c.Text2),
            Ui.Text("Name", new(MiddleLeft, 40, -22, 640, 80), "", 50, Colour.White, TextAnchor.MiddleLeft, "outline").As(out c.Text),
        ]);
        return
        [
            Ui.Card("Ladder", 1220, 830, "挑戰天梯", "red", null,
                Ui.List("List", new(Lower, 0, 34, 1120, 690), 14).Rows(out l.Group), l.PrefabCell.Object).As(out l.Root),
        ];
    }));
}
