using System.Numerics;

namespace Engine;

public enum Key
{
    None, A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    Left, Right, Up, Down, Space, Return, Escape, Tab, Backspace, Delete, LeftShift, RightShift, LeftControl, RightControl, LeftAlt, RightAlt,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Joystick0, Joystick1, Joystick2, Joystick3, Joystick4, Joystick5, Joystick6, Joystick7, Joystick8, Joystick9, Joystick10, Joystick11,
}

public enum TouchPhase { Began, Moved, Stationary, Ended, Canceled }
public readonly record struct Touch(int Id, Vector2 Position, TouchPhase Phase);

/// <summary>What the player did until this tick, as a source collected it: the window, or a script in a run without one.</summary>
public sealed class InputState
{
    public HashSet<Key> Held { get; } = [];
    public HashSet<Key> WentDown { get; } = [];
    public HashSet<Key> WentUp { get; } = [];
    public Vector2 Stick { get; set; }
    public Vector2 Mouse { get; set; }
    public HashSet<int> Buttons { get; } = [];
    public float Wheel { get; set; }
    public List<Touch> Touches { get; } = [];
    public string Typed { get; set; } = "";
}

public interface IInputSource
{
    /// <summary>Fills in what happened since the last call. Short taps must not get lost.</summary>
    void Collect(InputState state);
}

/// <summary>Keys, axes, mouse and touches. Positions are pixels of the game's screen, from the lower left.</summary>
public static class Input
{
    static readonly Key[] lefts = [Key.Left, Key.A], rights = [Key.Right, Key.D], ups = [Key.Up, Key.W], downs = [Key.Down, Key.S];

    [WorldState] static IInputSource? source;
    [WorldState(Reset = nameof(Forget))] static readonly InputState state = new();
    [WorldState(Reset = nameof(Forget))] static readonly HashSet<int> pressed = [];
    [WorldState(Reset = nameof(Forget))] static readonly List<Touch> touches = [];
    [WorldState] static Vector2 mouseBefore;

    static void Forget()
    {
        state.Held.Clear();
        state.Buttons.Clear();
        state.Stick = state.Mouse = default;
        BeginTick();
        pressed.Clear();
        touches.Clear();
    }

    static void BeginTick()
    {
        state.WentDown.Clear();
        state.WentUp.Clear();
        state.Touches.Clear();
        state.Wheel = 0;
        state.Typed = "";
    }

    public static void From(IInputSource? it) => source = it;

    public static bool Held(Key key) => state.Held.Contains(key);
    public static bool WentDown(Key key) => state.WentDown.Contains(key);
    public static bool WentUp(Key key) => state.WentUp.Contains(key);
    public static bool AnyKeyWentDown => state.WentDown.Count > 0 || MouseWentDown(0) || MouseWentDown(1);

    /// <summary>"Horizontal" or "Vertical", -1 to 1: arrows, WASD or the left stick.</summary>
    public static float Axis(string name)
    {
        switch (name)
        {
            case "Horizontal": return Math.Clamp(Any(rights) - Any(lefts) + state.Stick.X, -1, 1);
            case "Vertical": return Math.Clamp(Any(ups) - Any(downs) + state.Stick.Y, -1, 1);
            default: Log.Missing($"there is no axis \"{name}\""); return 0;
        }
    }

    static float Any(Key[] keys)
    {
        foreach (var key in keys) if (Held(key)) return 1;
        return 0;
    }

    public static Vector2 Mouse => state.Mouse;
    public static float Wheel => state.Wheel;

    /// <summary>Letters typed since the last tick.</summary>
    public static string Typed => state.Typed;
    public static bool MouseHeld(int button) => state.Buttons.Contains(button);
    public static bool MouseWentDown(int button) => state.Buttons.Contains(button) && !pressed.Contains(button);
    public static bool MouseWentUp(int button) => !state.Buttons.Contains(button) && pressed.Contains(button);

    /// <summary>The mouse's left button is the first touch.</summary>
    public static IReadOnlyList<Touch> Touches => touches;

    internal static void Sample()
    {
        pressed.Clear();
        foreach (var button in state.Buttons) pressed.Add(button);
        mouseBefore = state.Mouse;
        BeginTick();
        source?.Collect(state);
        touches.Clear();
        if (MouseHeld(0) || MouseWentUp(0))
            touches.Add(new(0, state.Mouse, MouseWentDown(0) ? TouchPhase.Began : MouseWentUp(0) ? TouchPhase.Ended : state.Mouse == mouseBefore ? TouchPhase.Stationary : TouchPhase.Moved));
        touches.AddRange(state.Touches);
    }
}
