/*
 * Shows the title page while KQSceneInit, a script put into the same scene, checks what is typed
 * into a code field that starts hidden.
 */
using Content.Title;

namespace Content.Scenes;

/// <summary>The name of the game, for as long as everything gets ready.</summary>
static class StartScene
{
    [Kept("data")] static readonly AnimatorClips arrival = new AnimatorClips("arrival")
        .State("open", 1, s => s.Pop("Name", .1f).Appear("Name", .1f).Slide("Line", 0, -160, .35f).Appear("Line", .35f));

    public static void Build()
    {
        // The callback looks for the script only when text comes in, because KQSceneInit is made
        // after the field it is given.
        var field = Ui.Field("Code", new(Lower, 0, 60, 700, 76), "", "", text => World.FindFirst<KQSceneInit>()!.CheckInput(text));
        field.SetActive(false);
        Make("Init", With<KQSceneInit>(i => i.PreviewInput = field));
        Ui.Screen("Start", 0, Ui.View("Page", Spot.Whole, TitleFront.Picture, With<Animator>(a => a.Clips = arrival),
            TitleFront.Name(),
            Ui.Tag("Line", new(Lower, 0, 36, 860, 84), "殭屍、黑警、宵夜——全年無休", 40, "ribbon violet"),
            field));
    }
}
