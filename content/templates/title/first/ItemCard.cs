namespace Content.Title.First;

/// <summary>One item on a card: what a result page shows of its loot.</summary>
static class ItemCard
{
    internal static KQMaintitleItemDetail Build()
    {
        var row = Thing("Row", Widget<Image>(Centre, 0, 0, 620, 46, i => (i.Style, i.CatchesPointer) = ("soft", false)), Hidden,
            Ui.Text("Key", new(new(0, .5f), 18, 0, 330, 44), "", 26, Ui.Bark, TextAnchor.MiddleLeft), Ui.Text("Value", new(new(1, .5f), -18, 0, 250, 44), "", 28, anchor: TextAnchor.MiddleRight));
        row.Add<KQMaintitleItemDetailKeyValue>(r => (r.key, r.value) = (row.Part<Label>("Key"), row.Part<Label>("Value")));
        SceneObject Small(string name, float x, string what) => Thing(name, Widget<Image>(LowerLeft, x, 34, 160, 96, i => (i.Style, i.CatchesPointer) = ("soft", false)),
            Ui.Text("What", new(Upper, 0, -6, 150, 34), what, 22, Ui.Bark), Ui.Text("Text", new(Lower, 0, 8, 150, 48), "", 34));
        var all = Card("Item card", 1280, 760, "", "teal", null,
            Thing("Picture", Widget<Image>(UpperLeft, 40, -50, 190, 190, i => i.CatchesPointer = false)), Thing("Star", Widget<Image>(UpperLeft, 250, -190, 46, 46, i => i.CatchesPointer = false)),
            Ui.Text("Name", new(UpperLeft, 250, -50, 340, 90), "", 42, anchor: TextAnchor.MiddleLeft), Ui.Text("Kind", new(UpperLeft, 250, -140, 330, 44), "", 28, Ui.Bark, TextAnchor.MiddleLeft),
            Ui.Text("Parts", new(UpperLeft, 36, -270, 510, 320), "", 28, Colour.White, style: "tag night"),
            Small("Level", 36, "等級"), Small("Dps", 204, "每秒傷害"), Small("Clip", 372, "彈匣"), Small("Speed", 540, "走速"),
            Thing("Rows", Widget<Widget>(UpperRight, -40, -50, 620, 560, w => w.CatchesPointer = false), With<Layout>(l => (l.Kind, l.Spacing) = (LayoutKind.Vertical, new(8)))), row);
        return all.Add<KQMaintitleItemDetail>(d =>
        {
            Label Of(string path) => all.Part<Label>("Card/" + path);
            (d.name, d.category, d.description, d.level, d.dps, d.clip, d.speed) = (Of("Name"), Of("Kind"), Of("Parts"), Of("Level/Text"), Of("Dps/Text"), Of("Clip/Text"), Of("Speed/Text"));
            (d.icon, d.rare, d.keyContainer, d.prefabSpeed) = (all.Part<Image>("Card/Picture"), all.Part<Image>("Card/Star"), all.Part<Layout>("Card/Rows"), row.Part<KQMaintitleItemDetailKeyValue>());
        });
    }
}
