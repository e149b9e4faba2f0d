namespace Content.Title;

/// <summary>The talents of a tier side by side, and one of them in words.</summary>
static class TalentPage
{
    const float Size = 280;

    internal static SceneObject Build(Manager m)
    {
        var page = m.PageTalentSelection;
        var (cell, price) = (ItemCell(Size), Price());
        var choice = Ui.Cells("Choice", new(Centre, 0, 40, 100, 100), new(Size), 50);
        choice.Add<Centred>(c => (c.Cells, c.Middle) = (choice.Part<Layout>(), new(0, 40)));
        var cost = Ui.Line("Cost", new(LowerLeft, 40, 48, 340, 76), 14);
        cost.SetActive(false);                                      // nobody pays it
        SceneObject Press(string name, string text, string tone) => Ui.Press(name, new(LowerRight, -34, 30, 340, 120), text, tone);
        var panel = Ui.Panel("Talent", new(LowerRight, -50, 34, 780, 860), "", "violet",
            Ui.View("Icon", new(UpperLeft, 40, -40, 200, 200)),
            Ui.Text("Name", new(UpperLeft, 268, -66, 470, 80), "", 54, anchor: TextAnchor.MiddleLeft),
            Ui.Text("Caption", new(UpperLeft, 268, -150, 470, 50), "", 30, Ui.Bark, TextAnchor.MiddleLeft),
            Ui.Text("Text", new(Upper, 0, -270, 700, 230), "", 38, anchor: TextAnchor.UpperLeft),
            Ui.Text("Next", new(Upper, 0, -500, 700, 40), "下一級", 28, Ui.Moss, TextAnchor.MiddleLeft),
            Ui.Text("Next text", new(Upper, 0, -540, 700, 60), "", 28, Ui.Moss, TextAnchor.UpperLeft),
            Ui.Text("Story", new(Lower, 0, 180, 700, 170), "", 30, Ui.Bark, TextAnchor.LowerLeft), cost,
            Press("Learn", "<icon=star> 學習", "green strong"),
            Press("Upgrade", "升級", "orange"),
            Press("Forget", "<icon=cross> 遺忘", "violet"));
        var all = Ui.Page("Talents", "night", null,
            Ui.Panel("Tier", new(LowerLeft, 50, 34, 1010, 860), "選一項絕活", "orange", choice,
                Ui.Text("Note", new(Lower, 0, 40, 900, 60), "學習與遺忘都免費。", 32, Ui.Bark)),
            panel, cell.Object, price.Object);
        page.Root = all;
        (page.Icon, page.Name, page.Caption) = (panel.Part<Image>("Icon"), panel.Part<Label>("Name"), panel.Part<Label>("Caption"));
        (page.Description, page.BackgroundStory) = (panel.Part<Label>("Text"), panel.Part<Label>("Story"));
        (page.NextLevelCaption, page.DescriptionNextLevel) = (panel.At("Next"), panel.Part<Label>("Next text"));
        (page.CostGroup, page.ResourcesPrefab, page.AvailableGroup, page.AvailablePrefab) = (cost.Transform, price, choice.Transform, cell);
        (page.Learn, page.Upgrade, page.Forget) = (panel.Part<Button>("Learn"), panel.Part<Button>("Upgrade"), panel.Part<Button>("Forget"));
        return all;
    }

    /// <summary>An amount of a material.</summary>
    internal static KQMaintitleCell Price(float width = 150, float high = 70)
    {
        var cell = Ui.View("Price", new(Centre, 0, 0, width, high), "soft", Hidden,
            Ui.View("Icon", new(MiddleLeft, 6, 0, high - 12, high - 12)),
            Ui.Text("Text", new(MiddleRight, -12, 0, width - high - 10, high - 10), "", (int)(high * .48f), anchor: TextAnchor.MiddleRight));
        cell.Add<KQMaintitleCell>(c => (c.Image, c.Text) = (cell.Part<Image>("Icon"), cell.Part<Label>("Text")));
        return cell.Part<KQMaintitleCell>();
    }
}
