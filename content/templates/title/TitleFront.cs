namespace Content.Title;

/// <summary>The heroes before the low sun and the name of the game: from the first picture on, until the player touches the screen.</summary>
static class TitleFront
{
    internal static Sprite? Picture => Resources.Load<Sprite>("TitlePic/sunset");

    internal static SceneObject Name() => Ui.Text("Name", new(Centre, 0, -256, 1500, 320), "夕陽城", 224, Ui.Yellow, style: "shout red");
}
