namespace Engine;

public enum TouchPhase { Began, Moved, Stationary, Ended, Canceled }
public readonly record struct Touch(int Id, Vector2 Position, TouchPhase Phase);

/// <summary>
/// What the player did until this tick, as a source collected it: the window, or a script in a run without one.
/// What is held, the stick and the mouse stay as they were left; all else is empty before each collection.
/// </summary>
public sealed class InputState
{
    public HashSet<Key> Held { get; } = [];
    public HashSet<Key> WentDown { get; } = [];
    public HashSet<Key> WentUp { get; } = [];
    public Vector2 Stick { get; set; }
    public Vector2 Mouse { get; set; }
    public HashSet<int> Buttons { get; } = [];
    public HashSet<int> ButtonsWentDown { get; } = [];
    public float Wheel { get; set; }

    /// <summary>Fingers on the screen now, and those that left it since the last call.</summary>
    public List<Touch> Touches { get; } = [];

    /// <summary>Characters that were typed, as the platform's own input method made them.</summary>
    public string Typed { get; set; } = "";

    /// <summary>What is printed on the keys A to Z: they are named after their places on an American keyboard.</summary>
    public string Letters { get; set; } = American;
    public const string American = "ABCDEFGHIJKLMNOPQRSTUVWXYZ";

    /// <summary>What the player took from elsewhere for the field that he types into, as it was copied there.</summary>
    public string Pasted { get; set; } = "";

    /// <summary>He turned to another window, or his pad was pulled out: a fight waits for him.</summary>
    public bool Leaves { get; set; }

    internal void BeginTick()
    {
        Leaves = false;
        WentDown.Clear();
        WentUp.Clear();
        ButtonsWentDown.Clear();
        Touches.Clear();
        Wheel = 0;
        Typed = Pasted = "";
    }

    internal void Clear()
    {
        BeginTick();
        LetGo();
        Mouse = default;
    }

    internal void LetGo()
    {
        Held.Clear();
        Buttons.Clear();
        Stick = default;
    }
}

public interface IInputSource
{
    /// <summary>Fills in what happened since the last call. Short taps must not get lost.</summary>
    void Collect(InputState state);
}
