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
    [WorldState] static IInputSource? source;

    public static void From(IInputSource? it) => source = it;

    public static bool Held(Key key) => throw new NotImplementedException();
    public static bool WentDown(Key key) => throw new NotImplementedException();
    public static bool WentUp(Key key) => throw new NotImplementedException();
    public static bool AnyKeyWentDown => throw new NotImplementedException();

    /// <summary>"Horizontal" or "Vertical", -1 to 1: arrows, WASD or the left stick.</summary>
    public static float Axis(string name) => throw new NotImplementedException();
    public static Vector2 Mouse => throw new NotImplementedException();
    public static bool MouseHeld(int button) => throw new NotImplementedException();
    public static bool MouseWentDown(int button) => throw new NotImplementedException();
    public static bool MouseWentUp(int button) => throw new NotImplementedException();

    /// <summary>The mouse's left button is the first touch.</summary>
    public static IReadOnlyList<Touch> Touches => throw new NotImplementedException();

    internal static void Sample() { }
}
