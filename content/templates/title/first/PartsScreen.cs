namespace Content.Title.First;

/// <summary>Parts for what the hero wears, in three plain columns: the slot, its sockets, and what can be done.</summary>
static class PartsScreen
{
    internal static SceneObject Build()
    {
        SceneObject Column(string name, float x, string title) =>
            Ui.Panel(name, new(LowerLeft, x, 40, 480, 720), title, "green", Ui.Column("Rows", new(Upper, 0, -50, 440, 640), 4));
        var row = Pattern("Row", 440, 48, "soft", Ui.Text("Text", new(Centre, 0, 0, 420, 46), "", 24));
        row.Add<KQMaintitleCell>(c => (c.Button, c.Text) = (row.Part<Button>(), row.Part<Label>("Text")));
        var root = Ui.Card("Parts", 1600, 900, "", "teal", null,
            Ui.Text("Item", new(Upper, 0, -30, 900, 70), "", 44), Column("Slots", 50, "格子"), Column("Sockets", 560, "零件"),
            Column("Commands", 1070, "動作"), row);
        return Ui.Space("Parts page", Spot.Whole, root, With<Halvemont.KQ.UIController.PageModification>(p =>
        {
            Transform Rows(string name) => root.At($"Card/{name}/Rows").Transform;
            (p.Root, p.Off, p.textItem, p.PrefabCell) = (root, root.Part<Button>("Card/Close"), root.Part<Label>("Card/Item"), row.Part<KQMaintitleCell>());
            (p.Slots, p.Attributs, p.Commands) = (Rows("Slots"), Rows("Sockets"), Rows("Commands"));
        }));
    }
}
