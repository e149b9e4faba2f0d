/*
 * Builds the guide who explains: a dimmed button over the whole screen, a portrait copied from the
 * resources, and a paper with the text. The parts go to m.PageTutorialRud, and the text also joins
 * the manager's list of content texts.
 */
namespace Content.Title;

/// <summary>Rud, who explains. A tap anywhere goes on.</summary>
static class GuidePanel
{
    /// <summary>
    /// Paper and Rud are the names of children in Build; the slides find them only while the names
    /// agree.
    /// </summary>
    [Kept("data")] static readonly AnimatorClips arrival = new AnimatorClips("guide")
        .State("open", .5f, s => s.Appear("").Slide("Paper", 0, -320).Slide("Rud", -420, 0, .1f));

    internal static SceneObject Build(Manager m)
    {
        var guide = m.PageTutorialRud;
        var all = Make("Guide",
            Filling<Button>(0, b => (b.Style, b.OnEscape) = ("dim", true)), With<WidgetGroup>(), With<FocusArea>(),
            With<Animator>(a => a.Clips = arrival), Hidden,
            Ui.Space("Rud", new(Lower, -470, 300, 0, 0), Resources.Load<SceneObject>("Portraits/UI_Dialog_Rud")!.Copy()),
            Ui.View("Paper", new(Lower, 0, -18, 1640, 340), "panel teal",
                Ui.Heading("Name", new(UpperLeft, 40, 40, 500, 80), "Rud", 44, "ribbon teal"),
                Ui.Text("Text", new(Centre, 0, 8, 1480, 190), "", 46, anchor: TextAnchor.MiddleLeft).As(out guide.Text),
                Ui.Icon("Next", new(LowerRight, -34, 54, 60, 60), "go"))).As(out guide.Root).As(out guide.Button);
        // Has to follow the tree, since guide.Text is filled there.
        m.ContentTexts.Add(guide.Text);
        return all;
    }
}
