using Raylib_cs;

namespace Desktop;

/// <summary>
/// Keys, mouse, fingers and pads of the window. It collects at least once a frame, and a tick takes what has come together:
/// a tap may lie between two frames, and not every frame has a tick.
/// </summary>
sealed class Controls(Frame frame) : IInputSource
{
    const float Slack = .2f;                                        // how far a stick moves before it counts
    const float Grasped = .5f;                                      // and before its pad is the one in his hands: worn sticks drift
    const int Pads = 4;

    static readonly (KeyboardKey, Key)[] keys = [.. Named()];
    static readonly Key[] editing = [Key.Return, Key.Escape, Key.Backspace, Key.Tab], choosing = [Key.Left, Key.Right, Key.Up, Key.Down];
    static readonly KeyboardKey[] system = [KeyboardKey.LeftControl, KeyboardKey.RightControl, KeyboardKey.LeftSuper, KeyboardKey.RightSuper, KeyboardKey.LeftAlt];
    static readonly (GamepadButton Button, Key Key)[] padButtons =
    [
        (GamepadButton.RightFaceDown, Key.Joystick0), (GamepadButton.RightFaceRight, Key.Joystick1), (GamepadButton.RightFaceLeft, Key.Joystick2),
        (GamepadButton.RightFaceUp, Key.Joystick3), (GamepadButton.LeftTrigger1, Key.Joystick4), (GamepadButton.RightTrigger1, Key.Joystick5),
        (GamepadButton.LeftTrigger2, Key.Joystick6), (GamepadButton.RightTrigger2, Key.Joystick7), (GamepadButton.MiddleLeft, Key.Joystick8),
        (GamepadButton.MiddleRight, Key.Joystick9), (GamepadButton.LeftThumb, Key.Joystick10), (GamepadButton.RightThumb, Key.Joystick11),
        (GamepadButton.LeftFaceLeft, Key.Left), (GamepadButton.LeftFaceRight, Key.Right), (GamepadButton.LeftFaceUp, Key.Up), (GamepadButton.LeftFaceDown, Key.Down),
    ];

    readonly HashSet<Key> held = [], down = [], up = [];
    readonly HashSet<Key> taken = [];                               // by an input method or the system, until they are let go
    readonly HashSet<int> buttons = [], buttonsDown = [];
    readonly List<Touch> touches = [];
    readonly Dictionary<int, Vector2> fingers = [];
    Vector2 stick, mouse;
    float wheel;
    string typed = "", pasted = "";
    int composing;                                                  // keys for letters of which none has come yet
    int pad = -1;                                                   // the one that was moved last
    bool watched = true, leaves;

    /// <summary>The player has closed the window.</summary>
    public bool Closed { get; private set; }

    static IEnumerable<(KeyboardKey, Key)> Named()
    {
        foreach (var key in Enum.GetValues<Key>())
        {
            var name = key switch
            {
                >= Key.Digit0 and <= Key.Digit9 => new[] { "Zero", "One", "Two", "Three", "Four", "Five", "Six", "Seven", "Eight", "Nine" }[key - Key.Digit0],
                Key.Return => nameof(KeyboardKey.Enter),
                _ => key.ToString(),
            };
            if (key != Key.None && Enum.TryParse<KeyboardKey>(name, out var theirs)) yield return (theirs, key);
        }
        yield return (KeyboardKey.KpEnter, Key.Return);
    }

    /// <summary>After each time that the library looked for input.</summary>
    public void Read()
    {
        Closed |= Raylib.WindowShouldClose();                       // the library forgets it when it looks again
        Window.FollowKeys();
        held.Clear();
        foreach (var (theirs, ours) in keys)
        {
            if (Raylib.IsKeyDown(theirs)) held.Add(ours);
            if (Raylib.IsKeyPressed(theirs)) down.Add(ours);
            if (Raylib.IsKeyReleased(theirs)) up.Add(ours);
        }
        taken.IntersectWith(held);
        held.ExceptWith(taken);
        // A tap that began and ended between two frames is only found here.
        for (var pressed = Raylib.GetKeyPressed(); pressed != 0; pressed = Raylib.GetKeyPressed())
        {
            if (Window.LetterOn((char)pressed) == 'V' && Commands && InputField.Edited != null) pasted += Raylib.GetClipboardText_();
            // With these no letter comes at all.
            if (pressed is >= (int)KeyboardKey.Space and <= (int)KeyboardKey.Grave && !ToSystem) composing++;
            foreach (var (theirs, ours) in keys)
                if ((int)theirs == pressed) down.Add(ours);
        }
        // With a key of the system's, Space and Return change the language, the window or its menu.
        if (ToSystem && (Take(Key.Space) | Take(Key.Return))) held.ExceptWith(taken);
        for (var letter = Raylib.GetCharPressed(); letter != 0; letter = Raylib.GetCharPressed())
        {
            typed += char.ConvertFromUtf32(letter);
            composing = 0;
        }
        if (InputField.Edited == null || !OperatingSystem.IsLinux()) composing = 0;
        else if (composing > 0) LeaveToInputMethod();
        leaves |= watched && !Window.Watched;
        watched = Window.Watched;
        ReadPad();
        mouse = frame.ToGame(Raylib.GetMousePosition());
        wheel += Raylib.GetMouseWheelMove();
        buttons.Clear();
        for (var i = 0; i < 3; i++)
        {
            if (Raylib.IsMouseButtonDown((MouseButton)i)) buttons.Add(i);
            if (Raylib.IsMouseButtonPressed((MouseButton)i)) buttonsDown.Add(i);
        }
        if (Window.Tapped()) buttonsDown.Add(0);
        ReadFingers();
    }

    /// <summary>On Linux the window also hears the keys with which an input method ends, corrects or chooses a word that isn't in the field yet.</summary>
    void LeaveToInputMethod()
    {
        foreach (var key in editing)
            if (Take(key)) composing = key == Key.Backspace ? composing - 1 : 0;
        foreach (var key in choosing) Take(key);
        held.ExceptWith(taken);
    }

    /// <summary>Whether it went down: for somebody else than the game.</summary>
    bool Take(Key key)
    {
        if (!down.Remove(key)) return false;
        taken.Add(key);
        return true;
    }

    /// <summary>What is pressed with one of them is meant for the system.</summary>
    static bool ToSystem => Array.Exists(system, static key => Raylib.IsKeyDown(key));

    /// <summary>Letters are commands while it is held.</summary>
    static bool Commands => OperatingSystem.IsMacOS() ? Raylib.IsKeyDown(KeyboardKey.LeftSuper) || Raylib.IsKeyDown(KeyboardKey.RightSuper)
        : Raylib.IsKeyDown(KeyboardKey.LeftControl) || Raylib.IsKeyDown(KeyboardKey.RightControl);

    void ReadPad()
    {
        stick = default;
        if (pad >= 0 && !Raylib.IsGamepadAvailable(pad)) (pad, leaves) = (-1, true);
        if (!watched) return;                                       // pads are heard everywhere: he plays something else with it
        for (var other = 0; other < Pads; other++)
            if (other != pad && Raylib.IsGamepadAvailable(other) && Used(other)) pad = other;
        if (pad < 0) return;
        if (Used(pad)) Window.StayLit();
        foreach (var (theirs, ours) in padButtons)
        {
            if (Raylib.IsGamepadButtonDown(pad, theirs)) held.Add(ours);
            if (Raylib.IsGamepadButtonPressed(pad, theirs)) down.Add(ours);
            if (Raylib.IsGamepadButtonReleased(pad, theirs)) up.Add(ours);
        }
        stick = Stick(pad);
    }

    static bool Used(int pad) => Stick(pad).Length() > Grasped || Array.Exists(padButtons, b => Raylib.IsGamepadButtonPressed(pad, b.Button));

    static Vector2 Stick(int pad)
    {
        var way = new Vector2(Raylib.GetGamepadAxisMovement(pad, GamepadAxis.LeftX), -Raylib.GetGamepadAxisMovement(pad, GamepadAxis.LeftY));
        var far = way.Length();
        return far > Slack ? way / far * MathF.Min(1, (far - Slack) / (1 - Slack)) : default;
    }

    void ReadFingers()
    {
        var count = Raylib.GetTouchPointCount();
        for (var i = 0; i < count; i++)
        {
            var (id, at) = (Raylib.GetTouchPointId(i), frame.ToGame(Raylib.GetTouchPosition(i)));
            var phase = !fingers.TryGetValue(id, out var before) ? TouchPhase.Began : before == at ? TouchPhase.Stationary : TouchPhase.Moved;
            fingers[id] = at;
            Note(new(id, at, phase));
        }
        foreach (var (id, at) in fingers)
        {
            var there = false;
            for (var i = 0; i < count; i++) there |= Raylib.GetTouchPointId(i) == id;
            if (there) continue;
            fingers.Remove(id);
            Note(new(id, at, TouchPhase.Ended));
        }
    }

    /// <summary>Keeps the weightier phase when a finger is read twice before a tick.</summary>
    void Note(Touch touch)
    {
        var known = touches.FindIndex(t => t.Id == touch.Id);
        if (known < 0) touches.Add(touch);
        else if (touch.Phase == TouchPhase.Ended || touches[known].Phase != TouchPhase.Began) touches[known] = touch;
        else touches[known] = touch with { Phase = TouchPhase.Began };
    }

    /// <summary>What was pressed before a scene could be seen wasn't meant for it.</summary>
    public void Forget()
    {
        down.Clear();
        up.Clear();
        buttonsDown.Clear();
        touches.Clear();
        (wheel, typed, pasted) = (0, "", "");
    }

    public void Collect(InputState state)
    {
        Replace(state.Held, held);
        Replace(state.Buttons, buttons);
        state.WentDown.UnionWith(down);
        state.WentUp.UnionWith(up);
        state.ButtonsWentDown.UnionWith(buttonsDown);
        state.Touches.AddRange(touches);
        (state.Stick, state.Mouse, state.Wheel, state.Typed, state.Pasted) = (stick, mouse, wheel, typed, pasted);
        (state.Leaves, state.Letters) = (leaves, Window.Letters);
        leaves = false;
        Forget();
    }

    static void Replace<T>(HashSet<T> to, HashSet<T> from)
    {
        to.Clear();
        to.UnionWith(from);
    }
}
