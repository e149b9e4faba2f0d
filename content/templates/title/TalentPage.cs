/*
 * Builds the page on which the player picks a talent, with the choice on the left and the chosen
 * talent in words on the right. Build gives the widgets and two hidden patterns to
 * m.PageTalentSelection, which has to fill them. One pattern is an item cell, the other comes from
 * Price and shows an amount of a material.
 */
namespace Content.Title;

/// <summary>The talents of a tier side by side, and one of them in words.</summary>
static class TalentPage
{
    const float Size = 280;

    internal static SceneObject Build(Manager m)
    {
        // Learn, Upgrade and Forget take this one place, so the page has to show no more than one
        // of them at a time.
        static SceneObject Press(string name, string text, string tone) => Ui.Press(name, new(LowerRight, -34, 30, 340, 120), text, tone);
        var page = m.PageTalentSelection;
        (page.AvailablePrefab, page.ResourcesPrefab) = (ItemCell(Size), Price());
        return Ui.Page("Talents", "night", null,
            Ui.Panel("Tier", new(LowerLeft, 50, 34, 1010, 860), "選一項絕活", "orange",
                Ui.Cells("Choice", new(Centre, 0, 40, 100, 100), new(Size), 50, With<Centred>(c => c.Middle = new(0, 40))).As(out page.AvailableGroup),
                Ui.Text("Note", new(Lower, 0, 40, 900, 60), "學習與遺忘都免費。", 32, Ui.Bark)),
            Ui.Panel("Talent", new(LowerRight, -50, 34, 780, 860), "", "violet",
                Ui.View("Icon", new(UpperLeft, 40, -40, 200, 200)).As(out page.Icon),
                Ui.Text("Name", new(UpperLeft, 268, -66, 470, 80), "", 54, anchor: TextAnchor.MiddleLeft).As(out page.Name),
                Ui.Text("Caption", new(UpperLeft, 268, -150, 470, 50), "", 30, Ui.Bark, TextAnchor.MiddleLeft).As(out page.Caption),
                Ui.Text("Text", new(Upper, 0, -270, 700, 230), "", 38, anchor: TextAnchor.UpperLeft).As(out page.Description),
                Ui.Text("Next", new(Upper, 0, -500, 700, 40), "下一級", 28, Ui.Moss, TextAnchor.MiddleLeft).As(out page.NextLevelCaption),
                Ui.Text("Next text", new(Upper, 0, -540, 700, 60), "", 28, Ui.Moss, TextAnchor.UpperLeft).As(out page.DescriptionNextLevel),
                Ui.Text("Story", new(Lower, 0, 180, 700, 170), "", 30, Ui.Bark, TextAnchor.LowerLeft).As(out page.BackgroundStory),
                Ui.Line("Cost", new(LowerLeft, 40, 48, 340, 76), 14, Hidden).As(out page.CostGroup),        // nobody pays it
                Press("Learn", "<icon=star> 學習", "green strong").As(out page.Learn),
                Press("Upgrade", "升級", "orange").As(out page.Upgrade),
                Press("Forget", "<icon=cross> 遺忘", "violet").As(out page.Forget)),
            page.AvailablePrefab.Object, page.ResourcesPrefab.Object).As(out page.Root);
    }

    /// <summary>An amount of a material.</summary>
    internal static KQMaintitleCell Price(float width = 150, float high = 70)
    {
        // The object that Ui.View returns is dropped and only the cell is kept, so the caller must
        // add cell.Object to a tree, as Build does. At 150 x 70 the icon is 70 - 12 = 58 square,
        // the text 150 - 70 - 10 = 70 wide, and the font size 33.6 is cut to 33.
        Ui.View("Price", new(Centre, 0, 0, width, high), "soft", Hidden, With<KQMaintitleCell>(c =>
        [
            Ui.View("Icon", new(MiddleLeft, 6, 0, high - 12, high - 12)).As(out c.Image),
            Ui.Text("Text", new(MiddleRight, -12, 0, width - high - 10, high - 10), "", (int)(high * .48f), anchor: TextAnchor.MiddleRight).As(out c.Text),
        ])).As(out KQMaintitleCell cell);
        return cell;
    }
}
