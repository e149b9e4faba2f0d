namespace Content.Scenes;

/// <summary>The name of the game, for as long as everything gets ready.</summary>
static class StartScene
{
    [Kept("data")] static readonly AnimatorClips arrival = new AnimatorClips("arrival")
        .State("open", 1, s => s.Pop("Name", .1f).Appear("Name", .1f).Slide("Line", 0, -160, .35f).Appear("Line", .35f));

    public static void Build()
    {
        var field = Ui.Field("Code", new(Lower, 0, 60, 700, 76), "", "", text => World.FindFirst<KQSceneInit>()!.CheckInput(text));
        field.SetActive(false);
        Thing("Init", With<KQSceneInit>(i => i.PreviewInput = field));
        Ui.Screen("Start", 0, Thing("Page", Filling<Image>(0, i => i.Style = "backdrop sunset"), With<Animator>(a => a.Clips = arrival),
            Ui.Text("Name", new(Centre, 0, 110, 1500, 320), "夕陽城", 260, Ui.Yellow, style: "shout red"),
            Thing("Line", Widget<Label>(Centre, 0, -130, 860, 84, l => (l.Text, l.FontSize, l.Style) = ("殭屍、黑警、宵夜——全年無休", 40, "ribbon violet"))),
            field));
    }
}
