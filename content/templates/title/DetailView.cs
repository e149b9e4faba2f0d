namespace Content.Title;

/// <summary>One item in full, to be set on any panel.</summary>
static class DetailView
{
    const float Side = 24, Picture = 156, Head = 196, Line = 54, Gap = 10;

    internal static SceneObject Build(string name, Spot spot)
    {
        var (line, socket) = (Stat((spot.Width - 2 * Side - Gap) / 2), Socket());
        var wide = spot.Width - Picture - 3 * Side;
        var stats = Ui.Cells("Stats", Spot.Tall(Line), new((spot.Width - 2 * Side - Gap) / 2, Line), Gap);
        stats.Part<Layout>().Fits = true;
        var sockets = Ui.Line("Places", new(UpperRight, 0, 0, wide - 146, 46), 8);
        var texts = Ui.List("Texts", new(Lower, 0, 0, spot.Width - 16, spot.Height - Head), 14, stats,
            Text("Feature", 30, Colour.White, "tag night"),
            Text("Special", 28, Ui.Moss),
            Text("Description", 30, Ui.Ink),
            Text("Story", 26, Ui.Bark));
        var view = Thing(name, With<Widget>(spot.Apply),
            Ui.View("Frame", new(UpperLeft, Side, -16, Picture, Picture), Ui.View("Icon", Spot.Inside(14))),
            Ui.Text("Name", new(UpperLeft, Picture + 2 * Side, -16, wide, 62), "", 42, anchor: TextAnchor.MiddleLeft),
            Ui.Text("Caption", new(UpperLeft, Picture + 2 * Side, -78, wide, 42), "", 28, Ui.Bark, TextAnchor.MiddleLeft),
            Ui.Space("Parts", new(UpperLeft, Picture + 2 * Side, -124, wide, 46),
                Ui.Text("Count", new(UpperLeft, 0, 0, 136, 46), "", 26, Ui.Bark, TextAnchor.MiddleLeft), sockets),
            texts, line.Object, socket.Object);
        view.Add<InventoryDetail>(d =>
        {
            (d.Icon, d.RareFrame) = (view.Part<Image>("Frame/Icon"), view.Part<Image>("Frame"));
            (d.Name, d.Caption, d.ModifcationSockets) = (view.Part<Label>("Name"), view.Part<Label>("Caption"), view.Part<Label>("Parts/Count"));
            (d.AttributeGroup, d.AttributePfreab) = (stats.Transform, line);
            (d.ModGroup, d.ModsContainer, d.ModPrefab) = (view.At("Parts"), sockets.Transform, socket);
            (d.Feature, d.SpecialFeature, d.Description, d.BackgroundStory) = (Of("Feature"), Of("Special"), Of("Description"), Of("Story"));
            (d.Health.Sprite, d.Armor.Sprite, d.Dps.Sprite, d.AttackSpped.Sprite) = (Ui.Sign("heart"), Ui.Sign("shield"), Ui.Sign("attack"), Ui.Sign("bolt"));
            d.Ammo.Sprite = Ui.Sign("bullet");
            (d.Spped.Sprite, d.Charge.Sprite, d.Duration.Sprite, d.Weight.Sprite) = (Ui.Sign("boot"), Ui.Sign("battery"), Ui.Sign("clock"), Ui.Sign("bag"));
            d.WeightAvailible.Sprite = Ui.Sign("plus");
        });
        return view;

        Label Of(string text) => texts.Part<ScrollView>().Content!.Object.Part<Label>(text);
    }


    internal static SceneObject Text(string name, int size, Colour colour, string style = "")
    {
        var text = Ui.Text(name, Spot.Tall(size * 1.4f), "", size, colour, TextAnchor.UpperLeft, style);
        text.Add<Paragraph>(p => (p.Text, p.More) = (text.Part<Label>(), style == "" ? 0 : 22));
        return text;
    }

    /// <summary>A sign, what it means, and the number.</summary>
    internal static KQMaintitleCell Stat(float width, float high = Line)
    {
        var cell = Ui.View("Stat", new(Centre, 0, 0, width, high), "soft", Hidden,
            Ui.View("Icon", new(MiddleLeft, 8, 0, high - 10, high - 10)),
            Ui.Text("Name", new(MiddleLeft, high + 6, 0, width * .45f, high), "", (int)(high * .48f), Ui.Bark, TextAnchor.MiddleLeft),
            Ui.Text("Value", new(MiddleRight, -14, 0, width * .42f, high), "", (int)(high * .6f), anchor: TextAnchor.MiddleRight));
        cell.Add<KQMaintitleCell>(c => (c.Image, c.Text, c.Text2) = (cell.Part<Image>("Icon"), cell.Part<Label>("Value"), cell.Part<Label>("Name")));
        return cell.Part<KQMaintitleCell>();
    }

    static KQMaintitleCell Socket()
    {
        var cell = Ui.View("Part", new(Centre, 0, 0, 46, 46), "soft sand", Hidden, Ui.View("Icon", Spot.Inside(3)));
        cell.Add<KQMaintitleCell>(c => c.Image = cell.Part<Image>("Icon"));
        return cell.Part<KQMaintitleCell>();
    }
}
