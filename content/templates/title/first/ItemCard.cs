namespace Content.Title.First;

/// <summary>One item on a card: what a result page shows of its loot.</summary>
static class ItemCard
{
    internal static KQMaintitleItemDetail Build()
    {
        var row = Ui.View("Row", new(Centre, 0, 0, 620, 46), "soft", Hidden,
            Ui.Text("Key", new(MiddleLeft, 18, 0, 330, 44), "", 26, Ui.Bark, TextAnchor.MiddleLeft),
            Ui.Text("Value", new(MiddleRight, -18, 0, 250, 44), "", 28, anchor: TextAnchor.MiddleRight));
        row.Add<KQMaintitleItemDetailKeyValue>(r => (r.key, r.value) = (row.Part<Label>("Key"), row.Part<Label>("Value")));
        SceneObject Small(string name, float x, string what) =>
            Ui.View(name, new(LowerLeft, x, 34, 160, 96), "soft",
                Ui.Text("What", new(Upper, 0, -6, 150, 34), what, 22, Ui.Bark),
                Ui.Text("Text", new(Lower, 0, 8, 150, 48), "", 34));
        var all = Ui.Card("Item card", 1280, 760, "", "teal", null,
            Ui.View("Picture", new(UpperLeft, 40, -50, 190, 190)),
            Ui.View("Star", new(UpperLeft, 250, -190, 46, 46)),
            Ui.Text("Name", new(UpperLeft, 250, -50, 340, 90), "", 42, anchor: TextAnchor.MiddleLeft),
            Ui.Text("Kind", new(UpperLeft, 250, -140, 330, 44), "", 28, Ui.Bark, TextAnchor.MiddleLeft),
            Ui.Text("Parts", new(UpperLeft, 36, -270, 510, 320), "", 28, Colour.White, style: "tag night"),
            Small("Level", 36, "等級"),
            Small("Dps", 204, "每秒傷害"),
            Small("Clip", 372, "彈匣"),
            Small("Speed", 540, "走速"),
            Ui.Column("Rows", new(UpperRight, -40, -50, 620, 560), 8), row);
        return all.Add<KQMaintitleItemDetail>(d =>
        {
            Label Of(string path) => all.Part<Label>("Card/" + path);
            (d.name, d.category, d.description, d.level, d.dps) = (Of("Name"), Of("Kind"), Of("Parts"), Of("Level/Text"), Of("Dps/Text"));
            (d.clip, d.speed) = (Of("Clip/Text"), Of("Speed/Text"));
            (d.icon, d.rare, d.keyContainer) = (all.Part<Image>("Card/Picture"), all.Part<Image>("Card/Star"), all.Part<Layout>("Card/Rows"));
            d.prefabSpeed = row.Part<KQMaintitleItemDetailKeyValue>();
        });
    }
}
