namespace Content.Title;

/// <summary>The mission that was picked: where, why, for what, and off he goes.</summary>
static class MissionPage
{
    internal static SceneObject Build(Manager m)
    {
        var (reward, attribute, user) = (ItemCell(132), Attribute(), User());
        var panel = Ui.Card("Mission", 1240, 760, "", "red", out var cross,
            Thing("Picture", Widget<Image>(Upper, 0, -28, 1184, 360)).As(out Image picture),
            Ui.View("Figures", new(Upper, 0, -52, 560, 336)).As(out Image figures),
            Ui.Heading("Name", new(UpperLeft, 26, 34, 1000, 84), "", 52, "ribbon red").As(out Label name),
            Ui.Text("Description", new(Upper, 0, -404, 1120, 90), "", 38).As(out Label description),
            Ui.Text("Gains", new(LowerLeft, 60, 196, 460, 44), "獎勵與專長", 28, Ui.Bark, TextAnchor.MiddleLeft).As(out Label gains),
            Row("Attributes", 60, 52).As(out Transform attributes),
            Row("Rewards", 60, 52).As(out Transform rewards),
            Ui.Space("Others", new(LowerLeft, 560, 40, 420, 200),
                Ui.Text("Text", new(UpperLeft, 0, 0, 420, 44), "最近來過的特工", 28, Ui.Bark, TextAnchor.MiddleLeft),
                Row("Users", 0, 0).As(out Transform users)).As(out SceneObject others),
            Ui.Press("Deploy", new(LowerRight, -48, 44, 380, 130), "出動", "green strong").As(out Button deploy),
            reward.Object, attribute.Object, user.Object).As(out FocusArea keys);
        m.ContentTexts.Add(description);
        keys.First = deploy;
        m.pageStageDetail.Linker = panel.Add<StageDetail>(v =>
        {
            (v.Name, v.Description, v.Gains, v.Bg, v.Figures) = (name, description, gains, picture, figures);
            (v.MaterialGroup, v.MaterialPrefab, v.RewardGroup, v.RewardCellPrefab) = (attributes, attribute, rewards, reward);
            (v.Deploment, v.Dismiss, v.UsersGroup, v.users.Group, v.users.Prefab) = (deploy, cross, others, users, user);
        });
        return panel;
    }

    static SceneObject Row(string name, float x, float y) => Ui.Line(name, new(LowerLeft, x, y, 480, 136), 12);

    static KQMaintitleCell Attribute() => Pattern<KQMaintitleCell>("Attribute", 220, 132, "none", c =>
    [
        Ui.View("Icon", new(Upper, 0, 0, 86, 86)).As(out c.Image),
        Ui.Text("Text", new(Lower, 0, 0, 216, 42), "", 26).As(out c.Text),
    ]);

    static UserInStage User() => Pattern<UserInStage>("User", 104, 104, "none", c =>
    [
        Ui.View("Frame", Spot.Whole).As(out c.Frame),
        Ui.View("Face", Spot.Inside(8)).As(out c.Image),
    ]);
}
