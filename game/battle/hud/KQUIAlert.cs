/// <summary>A banner that is shown for a moment.</summary>
public class KQUIAlert : Component
{
    const float SecondsShown = 2;

    [SceneSet(Needed = true)] public Label? text;

    public void setup(string message)
    {
        text!.Text = message;
        Log.Info(message, this);
        Object.SetActive(true);
        // A message that comes while another is shown cancels the pending hide, and so gets its
        // own full two seconds.
        CancelCalls(nameof(_end));
        CallLater(nameof(_end), SecondsShown);
    }

    void _end() => Object.SetActive(false);
}
