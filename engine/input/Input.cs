namespace Engine;

/// <summary>
/// Keys, axes, mouse and touches of this tick. Positions are pixels of the game's screen, from the lower left.
/// While somebody types into a field, the keys belong to the field alone.
/// </summary>
public static class Input
{
    [WorldState] static IInputSource? source;
    [WorldState(Reset = nameof(Clear))] static readonly InputState state = new();
    [WorldState(Reset = nameof(Clear))] static readonly HashSet<Key> held = [], down = [], up = [];
    [WorldState(Reset = nameof(Clear))] static readonly HashSet<int> buttons = [], buttonsDown = [], buttonsUp = [];
    [WorldState(Reset = nameof(Clear))] static readonly List<Touch> touches = [];

    /// <summary>Of the stick's way: a worn one that lies on the table trembles below it.</summary>
    const float Moved = .25f;

    [WorldState] static bool stickAside;

    static void Clear()
    {
        state.Clear();
        held.Clear(); down.Clear(); up.Clear();
        buttons.Clear(); buttonsDown.Clear(); buttonsUp.Clear();
        touches.Clear();
    }

    /// <summary>What the last hands held is let go.</summary>
    public static void From(IInputSource? it)
    {
        source = it;
        state.LetGo();
    }

    /// <summary>What the player has in his hands: the last that he used.</summary>
    [field: WorldState] public static Device Device { get; private set; }

    public static bool Held(Key key) => !Typing && held.Contains(key);
    public static bool WentDown(Key key) => !Typing && down.Contains(key);
    public static bool WentUp(Key key) => !Typing && up.Contains(key);
    public static bool AnyKeyWentDown => !Typing && (down.Count > 0 || buttonsDown.Count > 0);

    /// <summary>"Horizontal" or "Vertical", -1 to 1: arrows, WASD or the left stick.</summary>
    public static float Axis(string name)
    {
        if (Typing) return 0;
        switch (name)
        {
            case "Horizontal": return Axis(Key.Left, Key.A, Key.Right, Key.D, state.Stick.X);
            case "Vertical": return Axis(Key.Down, Key.S, Key.Up, Key.W, state.Stick.Y);
            default: Log.Missing($"there is no axis \"{name}\""); return 0;
        }
    }

    static float Axis(Key less, Key orLess, Key more, Key orMore, float stick)
    {
        var keys = (held.Contains(more) || held.Contains(orMore) ? 1 : 0) - (held.Contains(less) || held.Contains(orLess) ? 1 : 0);
        return Math.Clamp(keys + stick, -1, 1);
    }

    public static Vector2 Mouse => state.Mouse;
    public static bool MouseHeld(int button) => buttons.Contains(button);
    public static bool MouseWentDown(int button) => buttonsDown.Contains(button);
    public static bool MouseWentUp(int button) => buttonsUp.Contains(button);

    /// <summary>The mouse's left button is the first touch while no finger is on the screen.</summary>
    public static IReadOnlyList<Touch> Touches => touches;

    public static float Wheel => state.Wheel;

    /// <summary>The player has just turned away.</summary>
    internal static bool Leaves => state.Leaves;

    /// <summary>What is printed on the keys A to Z, in this order.</summary>
    public static string Letters => state.Letters;

    /// <summary>Letters typed since the last tick.</summary>
    public static string Typed => state.Typed;
    internal static string Pasted => state.Pasted;
    internal static Vector2 Stick => state.Stick;
    static bool Typing => InputField.Edited != null;

    /// <summary>Keys as the field sees them that somebody types into.</summary>
    internal static bool FieldHeld(Key key) => held.Contains(key);
    internal static bool FieldWentDown(Key key) => down.Contains(key);

    internal static void Sample()
    {
        var mouseBefore = state.Mouse;
        state.BeginTick();
        source?.Collect(state);
        Sort(held, down, up, state.Held, state.WentDown, state.WentUp);
        Sort(buttons, buttonsDown, buttonsUp, state.Buttons, state.ButtonsWentDown, null);
        touches.Clear();
        touches.AddRange(state.Touches);
        NoticeDevice();
        if (touches.Count > 0) return;
        if (buttonsDown.Contains(0)) touches.Add(new Touch(0, state.Mouse, TouchPhase.Began));
        else if (buttonsUp.Contains(0)) touches.Add(new Touch(0, state.Mouse, TouchPhase.Ended));
        else if (buttons.Contains(0)) touches.Add(new Touch(0, state.Mouse, state.Mouse == mouseBefore ? TouchPhase.Stationary : TouchPhase.Moved));
    }

    /// <summary>A pad's cross comes as arrow keys, and one hand may steer while the other holds the mouse: steering alone puts neither away.</summary>
    static void NoticeDevice()
    {
        if (touches.Count > 0 || buttonsDown.Count > 0) Device = Device.Pointer;
        var aside = state.Stick.Length() > Moved;
        if (aside && !stickAside) Device = Device.Pad;
        stickAside = aside;
        foreach (var key in down)
        {
            var steers = key is Key.Left or Key.Right or Key.Up or Key.Down || Device == Device.Pointer && key is Key.W or Key.A or Key.S or Key.D;
            if (key >= Key.Joystick0) Device = Device.Pad;
            else if (!steers) Device = Device.Keys;
        }
    }

    /// <summary>A tap that was shorter than a tick counts as held for one tick and goes up in the next.</summary>
    static void Sort<T>(HashSet<T> held, HashSet<T> down, HashSet<T> up, HashSet<T> now, HashSet<T> wentDown, HashSet<T>? wentUp)
    {
        down.Clear();
        up.Clear();
        foreach (var it in held)
            if (!now.Contains(it) && !wentDown.Contains(it)) up.Add(it);
        foreach (var it in now)
            if (!held.Contains(it)) down.Add(it);
        foreach (var it in wentDown) down.Add(it);
        if (wentUp != null)
            foreach (var it in wentUp)
                if (held.Contains(it)) up.Add(it);
        held.Clear();
        held.UnionWith(now);
        held.UnionWith(wentDown);
    }
}
