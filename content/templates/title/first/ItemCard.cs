/*
 * Lays out the card for one item: picture, star, name, kind and description at the left, small
 * tiles along the bottom, key and value rows at the right. Build only places widgets and hands
 * them to fields of KQMaintitleItemDetail through As. Texts start empty, apart from the captions
 * that Small gives its tiles.
 */
namespace Content.Title.First;

/// <summary>One item on a card: what a result page shows of its loot.</summary>
static class ItemCard
{
    internal static SceneObject Build() => Ui.Card<KQMaintitleItemDetail>("Item card", 1280, 760, "", "teal", d =>
    {
        // Hidden, and put beside the Rows column instead of in it, so this pattern takes no place
        // among the rows.
        var row = Ui.View("Row", new(Centre, 0, 0, 620, 46), "soft", Hidden, With<KQMaintitleItemDetailKeyValue>(r =>
        [
            Ui.Text("Key", new(MiddleLeft, 18, 0, 330, 44), "", 26, Ui.Bark, TextAnchor.MiddleLeft).As(out r.key),
            Ui.Text("Value", new(MiddleRight, -18, 0, 250, 44), "", 28, anchor: TextAnchor.MiddleRight).As(out r.value),
        ])).As(out d.prefabSpeed);
        return
        [
            Ui.View("Picture", new(UpperLeft, 40, -50, 190, 190)).As(out d.icon),
            Ui.View("Star", new(UpperLeft, 250, -190, 46, 46)).As(out d.rare),
            Ui.Text("Name", new(UpperLeft, 250, -50, 340, 90), "", 42, anchor: TextAnchor.MiddleLeft).As(out d.name),
            Ui.Text("Kind", new(UpperLeft, 250, -140, 330, 44), "", 28, Ui.Bark, TextAnchor.MiddleLeft).As(out d.category),
            Ui.Text("Parts", new(UpperLeft, 36, -270, 510, 320), "", 28, Colour.White, style: "tag night").As(out d.description),
            Small("Level", 36, "等級", out d.level),
            Small("Dps", 204, "每秒傷害", out d.dps),
            Small("Clip", 372, "彈匣", out d.clip),
            Small("Speed", 540, "走速", out d.speed),
            Ui.Column("Rows", new(UpperRight, -40, -50, 620, 560), 8).As(out d.keyContainer), row,
        ];
    });

    /// <summary>
    /// Tiles are 160 wide and stand at x 36, 204, 372 and 540, which leaves 8 between them. They
    /// reach 34 + 96 = 130 above the card's lower edge, and the Rows column ends at 760 - 50 - 560
    /// = 150, so there is little room for taller ones.
    /// </summary>
    static SceneObject Small(string name, float x, string what, out Label? value) =>
        Ui.View(name, new(LowerLeft, x, 34, 160, 96), "soft",
            Ui.Text("What", new(Upper, 0, -6, 150, 34), what, 22, Ui.Bark),
            Ui.Text("Text", new(Lower, 0, 8, 150, 48), "", 34).As(out value));
}
