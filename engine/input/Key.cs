namespace Engine;

/// <summary>The mouse points as a finger does.</summary>
public enum Device { Keys, Pad, Pointer }

/// <summary>Keys and the buttons of a pad: 0 is its lower face button, 1 the right one, 2 the left one, 3 the upper one, 4 and 5 lie on its shoulders, 9 is Start. Its cross counts as arrow keys.</summary>
public enum Key
{
    None, A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    Left, Right, Up, Down, Space, Return, Escape, Tab, Backspace, Delete, LeftShift, RightShift, LeftControl, RightControl, LeftAlt, RightAlt,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Joystick0, Joystick1, Joystick2, Joystick3, Joystick4, Joystick5, Joystick6, Joystick7, Joystick8, Joystick9, Joystick10, Joystick11,
}
