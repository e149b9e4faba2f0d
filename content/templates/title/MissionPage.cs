/*
 * Builds the card for a picked mission and wires its parts into a StageDetail, which the Manager
 * receives as the Linker of pageStageDetail. The card holds three rows that start empty, and
 * beside them the patterns for what goes in: rewards, attributes and other players. Row, Attribute
 * and User make these pieces.
 */
namespace Content.Title;

/// <summary>The mission that was picked: where, why, for what, and off he goes.</summary>
static class MissionPage
{
    /// <summary>
    /// The patterns are made first because the list of parts takes their objects in.
    /// </summary>
    internal static SceneObject Build(Manager m) => Ui.Card<StageDetail>("Mission", 1240, 760, "", "red", (v, cross) =>
    {
        (v.RewardCellPrefab, v.MaterialPrefab, v.users.Prefab, v.Dismiss) = (ItemCell(132), Attribute(), User(), cross);
        Trait[] parts =
        [
            Make("Picture", Widget<Image>(Upper, 0, -28, 1184, 360)).As(out v.Bg),
            Ui.View("Figures", new(Upper, 0, -52, 560, 336)).As(out v.Figures),
            Ui.Heading("Name", new(UpperLeft, 26, 34, 1000, 84), "", 52, "ribbon red").As(out v.Name),
            Ui.Text("Description", new(Upper, 0, -404, 1120, 90), "", 38).As(out v.Description),
            Ui.Text("Gains", new(LowerLeft, 60, 196, 460, 44), "獎勵與專長", 28, Ui.Bark, TextAnchor.MiddleLeft).As(out v.Gains),
            Row("Attributes", 60, 52).As(out v.MaterialGroup),
            Row("Rewards", 60, 52).As(out v.RewardGroup),
            Ui.Space("Others", new(LowerLeft, 560, 40, 420, 200),
                Ui.Text("Text", new(UpperLeft, 0, 0, 420, 44), "最近來過的特工", 28, Ui.Bark, TextAnchor.MiddleLeft),
                Row("Users", 0, 0).As(out v.users.Group)).As(out v.UsersGroup),
            Ui.Press("Deploy", new(LowerRight, -48, 44, 380, 130), "出動", "green strong").As(out v.Deploment),
            v.RewardCellPrefab.Object, v.MaterialPrefab.Object, v.users.Prefab.Object,
        ];
        // Description is filled while the list above is made, so it can be added only now.
        // ContentTexts must exist before the page is built.
        m.ContentTexts.Add(v.Description);
        var keys = v.Get<FocusArea>()!;
        (keys.First, keys.Remembers) = (v.Deploment, true);         // who has looked at a reward doesn't stand on the way out
        return parts;
    }).As(out m.pageStageDetail.Linker);

    /// <summary>
    /// With gaps of 12 a width of 480 holds three rewards of 132, which take 420, or two attributes
    /// of 220, which take 452.
    /// </summary>
    static SceneObject Row(string name, float x, float y) => Ui.Line(name, new(LowerLeft, x, y, 480, 136), 12);

    /// <summary>
    /// The icon's 86 and the text's 42 leave 4 free in a height of 132.
    /// </summary>
    static KQMaintitleCell Attribute() => Pattern<KQMaintitleCell>("Attribute", 220, 132, "none", c =>
    [
        Ui.View("Icon", new(Upper, 0, 0, 86, 86)).As(out c.Image),
        Ui.Text("Text", new(Lower, 0, 0, 216, 42), "", 26).As(out c.Text),
    ]);

    /// <summary>
    /// The face keeps 8 from each side, so the frame around it stays visible.
    /// </summary>
    static UserInStage User() => Pattern<UserInStage>("User", 104, 104, "none", c =>
    [
        Ui.View("Frame", Spot.Whole).As(out c.Frame),
        Ui.View("Face", Spot.Inside(8)).As(out c.Image),
    ]);
}
