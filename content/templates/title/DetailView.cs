namespace Content.Title;

/// <summary>One item in full, to be set on any panel.</summary>
static class DetailView
{
    const float Side = 24, Picture = 156, Head = 196, Line = 54, Gap = 10;

    internal static SceneObject Build(string name, Spot spot)
    {
        var (line, socket) = (Stat((spot.Width - 2 * Side - Gap) / 2), Socket());
        var wide = spot.Width - Picture - 3 * Side;
        var stats = Thing("Stats", With<Widget>(w => { Spot.Tall(Line).Apply(w); w.CatchesPointer = false; }),
            With<Layout>(l => (l.Kind, l.Cell, l.Spacing, l.Fits) = (LayoutKind.Grid, new((spot.Width - 2 * Side - Gap) / 2, Line), new(Gap), true)));
        var sockets = Thing("Places", Widget<Widget>(UpperRight, 0, 0, wide - 146, 46, w => w.CatchesPointer = false), With<Layout>(l => (l.Kind, l.Spacing) = (LayoutKind.Horizontal, new(8))));
        var texts = Ui.List("Texts", new(Lower, 0, 0, spot.Width - 16, spot.Height - Head), 14, stats,
            Text("Feature", 30, Colour.White, "tag night"), Text("Special", 28, Ui.Moss), Text("Description", 30, Ui.Ink), Text("Story", 26, Ui.Bark));
        var view = Thing(name, With<Widget>(w => { spot.Apply(w); w.CatchesPointer = false; }),
            Thing("Frame", Widget<Image>(UpperLeft, Side, -16, Picture, Picture, i => i.CatchesPointer = false), Thing("Icon", Filling<Image>(14, i => i.CatchesPointer = false))),
            Ui.Text("Name", new(UpperLeft, Picture + 2 * Side, -16, wide, 62), "", 42, anchor: TextAnchor.MiddleLeft),
            Ui.Text("Caption", new(UpperLeft, Picture + 2 * Side, -78, wide, 42), "", 28, Ui.Bark, TextAnchor.MiddleLeft),
            Thing("Parts", Widget<Widget>(UpperLeft, Picture + 2 * Side, -124, wide, 46, w => w.CatchesPointer = false),
                Ui.Text("Count", new(UpperLeft, 0, 0, 136, 46), "", 26, Ui.Bark, TextAnchor.MiddleLeft), sockets),
            texts, line.Object, socket.Object);
        view.Add<InventoryDetail>(d =>
        {
            (d.Icon, d.RareFrame) = (view.Part<Image>("Frame/Icon"), view.Part<Image>("Frame"));
            (d.Name, d.Caption, d.ModifcationSockets) = (view.Part<Label>("Name"), view.Part<Label>("Caption"), view.Part<Label>("Parts/Count"));
            (d.AttributeGroup, d.AttributePfreab) = (stats.Transform, line);
            (d.ModGroup, d.ModsContainer, d.ModPrefab) = (view.Transform.Child("Parts")!.Object, sockets.Transform, socket);
            (d.Feature, d.SpecialFeature, d.Description, d.BackgroundStory) = (Of("Feature"), Of("Special"), Of("Description"), Of("Story"));
            (d.Health.Sprite, d.Armor.Sprite, d.Dps.Sprite, d.AttackSpped.Sprite, d.Ammo.Sprite) = (Sign("heart"), Sign("shield"), Sign("attack"), Sign("bolt"), Sign("bullet"));
            (d.Spped.Sprite, d.Charge.Sprite, d.Duration.Sprite, d.Weight.Sprite, d.WeightAvailible.Sprite) = (Sign("boot"), Sign("refresh"), Sign("clock"), Sign("bag"), Sign("plus"));
        });
        return view;

        Label Of(string text) => texts.Part<ScrollView>().Content!.Object.Part<Label>(text);
    }

    internal static Sprite? Sign(string name) => Resources.Load<Sprite>("Sign/" + name);

    internal static SceneObject Text(string name, int size, Colour colour, string style = "")
    {
        var text = Ui.Text(name, Spot.Tall(size * 1.4f), "", size, colour, TextAnchor.UpperLeft, style);
        text.Add<Paragraph>(p => (p.Text, p.More) = (text.Part<Label>(), style == "" ? 0 : 22));
        return text;
    }

    /// <summary>A sign, what it means, and the number.</summary>
    internal static KQMaintitleCell Stat(float width, float high = Line)
    {
        var cell = Thing("Stat", Widget<Image>(Centre, 0, 0, width, high, i => (i.Style, i.CatchesPointer) = ("soft", false)), Hidden,
            Thing("Icon", Widget<Image>(new(0, .5f), 8, 0, high - 10, high - 10, i => i.CatchesPointer = false)),
            Ui.Text("Name", new(new(0, .5f), high + 6, 0, width * .45f, high), "", (int)(high * .48f), Ui.Bark, TextAnchor.MiddleLeft),
            Ui.Text("Value", new(new(1, .5f), -14, 0, width * .42f, high), "", (int)(high * .6f), anchor: TextAnchor.MiddleRight));
        cell.Add<KQMaintitleCell>(c => (c.Image, c.Text, c.Text2) = (cell.Part<Image>("Icon"), cell.Part<Label>("Value"), cell.Part<Label>("Name")));
        return cell.Part<KQMaintitleCell>();
    }

    static KQMaintitleCell Socket()
    {
        var cell = Thing("Part", Widget<Image>(Centre, 0, 0, 46, 46, i => (i.Style, i.CatchesPointer) = ("soft sand", false)), Hidden,
            Thing("Icon", Filling<Image>(3, i => i.CatchesPointer = false)));
        cell.Add<KQMaintitleCell>(c => c.Image = cell.Part<Image>("Icon"));
        return cell.Part<KQMaintitleCell>();
    }
}
