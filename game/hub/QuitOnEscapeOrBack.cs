/// <summary>On the first picture the key that goes back everywhere else ends the game.</summary>
public class QuitOnEscapeOrBack : Component
{
    protected override void OnUpdate()
    {
        if (!Input.WentDown(Key.Escape)) return;
        // The key closes what lies over the page, and not the game with it.
        if (Object.GetAbove<FocusArea>() is not { } page || Focus.IsOn(page)) App.Quit();
    }
}
