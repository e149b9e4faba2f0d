/*
 * Builds the card for parts and hands PageModification what it needs to fill and close it: the
 * item's name, the holders of three columns of rows, a row pattern and the cross.
 */
namespace Content.Title.First;

/// <summary>Parts for what the hero wears, in three plain columns: the slot, its sockets, and what can be done.</summary>
static class PartsScreen
{
    internal static SceneObject Build() => Ui.Space("Parts page", Spot.Whole, With<Halvemont.KQ.UIController.PageModification>(p =>
    {
        // Columns 480 wide at x 50, 560 and 1070 leave 30 between them and 50 at either side of
        // the 1600 wide card.
        static SceneObject Column(string name, float x, string title, out Transform? rows) =>
            Ui.Panel(name, new(LowerLeft, x, 40, 480, 720), title, "green", Ui.Column("Rows", new(Upper, 0, -50, 440, 640), 4).As(out rows));
        // Made before the card, which takes its object as a child.
        p.PrefabCell = Pattern<KQMaintitleCell>("Row", 440, 48, "soft", c => [Ui.Text("Text", new(Centre, 0, 0, 420, 46), "", 24).As(out c.Text)]);
        p.Root = Ui.Card("Parts", 1600, 900, "", "teal", out var cross,
            Ui.Text("Item", new(Upper, 0, -30, 900, 70), "", 44).As(out p.textItem),
            Column("Slots", 50, "格子", out p.Slots),
            Column("Sockets", 560, "零件", out p.Attributs),
            Column("Commands", 1070, "動作", out p.Commands), p.PrefabCell.Object);
        p.Off = cross;
        // Page is looked up now, not at the click, so p.Root must already be set.
        cross.Clicked.Wire(p.Root.Get<Page>()!.Close);
        return [p.Root];
    }));
}
