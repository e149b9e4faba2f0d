namespace Halvemont.MobileGameBrivor.Battle;

/// <summary>Names the keys that do something, or the pad's buttons while a pad is used.</summary>
public sealed class KeyCap : Component
{
    [SceneSet(Needed = true)] public Label? Label;
    [SceneSet] public Key[] Keys = [], Buttons = [];

    /// <summary>Says what they do. Without a key there is nothing to say.</summary>
    [SceneSet] public Label? Meaning;

    (Device, string)? told;

    protected override void OnEnabled() => told = null;

    protected override void OnUpdate()
    {
        if (told == (Input.Device, Input.Letters)) return;
        told = (Input.Device, Input.Letters);
        Label!.Text = string.Join(' ', (Input.Device == Device.Pad ? Buttons : Keys).Select(NameOf));
        // What the pad has no button for needs no sign.
        Label.Enabled = Label.Text != "";
        Meaning?.Enabled = Label.Enabled;
    }

    static string NameOf(Key key) => key switch
    {
        Key.Space => "空白",
        Key.Up => "↑", Key.Down => "↓", Key.Left => "←", Key.Right => "→",
        Key.Joystick0 => "A", Key.Joystick1 => "B", Key.Joystick2 => "X", Key.Joystick3 => "Y", Key.Joystick4 => "LB", Key.Joystick5 => "RB",
        >= Key.A and <= Key.Z => Input.Letters[key - Key.A].ToString(),
        _ => key.ToString(),
    };
}
