/*
 * Builds the first screen: the title picture as one large button, with a waiting line and a start
 * ribbon that take turns. Build hands the page, its animator and the tap button to the manager,
 * and the clips in states decide which of the two texts is seen.
 */
using Page = Content.Widgets.Page;

namespace Content.Title;

/// <summary>The name of the game, until the player is signed in and touches the screen.</summary>
static class EntrancePage
{
    /// <summary>
    /// Start and Wait are the names of children made in Build, so a rename there must be repeated
    /// here. The last state calls Page.Hide at .4 s, just when its fade ends; earlier, the fade
    /// would be cut off.
    /// </summary>
    [Kept("data")] static readonly AnimatorClips states = new AnimatorClips("entrance")
        .State("waiting", 1, s => s.Switch("Start", 0, false).Switch("Wait", 0, true))
        .State("DownloadCompleted", .4f, s => s.Switch("Wait", 0, false).Switch("Start", 0, true).Pop("Start"))
        .State("TappedToFadeOut", .4f, s => s.Switch("Wait", 0, false).Fade("", 1, 0).Scale("Name", 1, 1.5f, ease: Ease.In).Call(.4f, nameof(Page.Hide)));

    [Kept("data")] static readonly AnimatorClips beat = new AnimatorClips("beat").State("beat", 1.4f, s => s.Pulse("", .06f), loop: true);

    internal static SceneObject Build(Manager m) => Make("Entrance",
        Filling<Button>(0, b => b.Sprite = TitleFront.Picture), With<WidgetGroup>(), With<FocusArea>(), With<KeysBeginHere>(),
        With<Page>(), With<Animator>(a => a.Clips = states), Hidden,
        TitleFront.Name(),
        Ui.Text("Wait", new(Lower, 0, 34, 900, 90), "特工報到中…", 46, Colour.White, style: "outline"),
        Ui.Space("Start", new(Lower, 0, -4, 900, 130), With<QuitOnEscapeOrBack>(),
            Ui.Tag("Text", new(Centre, 0, 0, 900, 110), "點擊開始", 50, "ribbon violet", With<Animator>(a => a.Clips = beat))))
        .As(out m.InitializePage).As(out m.InitialPageAnimator).As(out m.TapToStart);
}
