namespace Content.Widgets;

/// <summary>Every button is heard: going on, going back, and all others sound different. Tabs and switches sound like the others.</summary>
static class ClickSounds
{
    public static void GiveTo(SceneObject page)
    {
        foreach (var button in page.AllBelow<Button>())
        {
            var sound = Of(button);
            button.Clicked.Wire(() => KQAudio.Play2D(sound));
        }
        foreach (var toggle in page.AllBelow<Toggle>()) toggle.Pressed.Wire(() => KQAudio.Play2D(KQAudio.Group.uiButtonTapped));
    }

    static KQAudio.Group Of(Button button) =>
        button.OnEscape || button.OnPause || button.Style == "dim" ? KQAudio.Group.uiButtonNegative
        : button.Object.Name == "Deploy" ? KQAudio.Group.uiButtonMissionStart
        : button.Style.EndsWith("strong") ? KQAudio.Group.uiButtonPositive
        : KQAudio.Group.uiButtonTapped;
}
