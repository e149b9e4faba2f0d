namespace Content.Title;

/// <summary>The mission that was picked: where, why, for what, and off he goes.</summary>
static class MissionPage
{
    internal static SceneObject Build(Manager m)
    {
        var (reward, attribute, user) = (ItemCell(132), Attribute(), User());
        SceneObject rewards = Row("Rewards"), attributes = Row("Attributes"), users = Row("Users");
        var others = Ui.Space("Others", new(LowerLeft, 560, 40, 420, 200),
            Ui.Text("Text", new(UpperLeft, 0, 0, 420, 44), "最近來過的特工", 28, Ui.Bark, TextAnchor.MiddleLeft), users);
        var panel = Ui.Card("Mission", 1240, 760, "", "red", delegate { },
            Thing("Picture", Widget<Image>(Upper, 0, -28, 1184, 360)).As(out Image picture),
            Ui.View("Figures", new(Upper, 0, -52, 560, 336)).As(out Image figures),
            Ui.Heading("Name", new(UpperLeft, 26, 34, 1000, 84), "", 52, "ribbon red").As(out Label name),
            Ui.Text("Description", new(Upper, 0, -404, 1120, 90), "", 38).As(out Label description),
            Ui.Text("Gains", new(LowerLeft, 60, 196, 460, 44), "獎勵與專長", 28, Ui.Bark, TextAnchor.MiddleLeft).As(out Label gains), attributes, rewards,
            others,
            Ui.Press("Deploy", new(LowerRight, -48, 44, 380, 130), "出動", "green strong").As(out Button deploy), reward.Object, attribute.Object,
            user.Object);
        attributes.Part<Widget>().Position = rewards.Part<Widget>().Position = new(60, 52);

        panel.Add<StageDetail>(v =>
        {
            (v.Name, v.Description, v.Gains, v.Bg, v.Figures) = (name, description, gains, picture, figures);
            (v.MaterialGroup, v.MaterialPrefab, v.RewardGroup, v.RewardCellPrefab) = (attributes.Transform, attribute, rewards.Transform, reward);
            (v.Deploment, v.Dismiss, v.UsersGroup) = (deploy, panel.Part<Button>("Card/Close"), others);
            (v.users.Group, v.users.Prefab) = (users.Transform, user);
            m.ContentTexts.Add(v.Description);
            (panel.Part<FocusArea>().First, m.pageStageDetail.Linker) = (v.Deploment, v);
        });
        return panel;
    }

    static SceneObject Row(string name) => Ui.Line(name, new(LowerLeft, 0, 0, 480, 136), 12);

    static KQMaintitleCell Attribute()
    {
        var cell = Pattern("Attribute", 220, 132, "none",
            Ui.View("Icon", new(Upper, 0, 0, 86, 86)).As(out Image icon),
            Ui.Text("Text", new(Lower, 0, 0, 216, 42), "", 26).As(out Label text));
        cell.Add<KQMaintitleCell>(c => (c.Text, c.Image) = (text, icon));
        return cell.Part<KQMaintitleCell>();
    }

    static UserInStage User()
    {
        var cell = Pattern("User", 104, 104, "none",
            Ui.View("Frame", Spot.Whole).As(out Image frame),
            Ui.View("Face", Spot.Inside(8)).As(out Image face));
        cell.Add<UserInStage>(c => (c.Button, c.Frame, c.Image) = (cell.Part<Button>(), frame, face));
        return cell.Part<UserInStage>();
    }
}
