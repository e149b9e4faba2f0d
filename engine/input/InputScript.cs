using System.Globalization;

namespace Engine;

/// <summary>
/// Input for runs without a player, from a text with a time in seconds before each line:
/// <code>
/// 1.0  hold Right 2          a key for two seconds; "down Right" and "up Right" apart
/// 3.5  tap Space
/// 4    click 960 540         or the name of an object: click Options
/// 5    drag 300 500 900 500 0.4
/// 6    stick 1 0
/// 6.5  flick 0 -1 3           the stick, three short times
/// 7    type 雷札德
/// 8    wheel -1
/// 9    leave                 turns to another window
/// # a remark
/// </code>
/// </summary>
public sealed class InputScript : IInputSource
{
    const double Tap = 4 / 60.0, Flick = 6 / 60.0;

    sealed record Act(double At, Action<InputState> Do);

    readonly List<Act> acts = [];
    int next;
    long ticks;

    public static InputScript Read(string file) => new(File.ReadAllText(file), file);

    public InputScript(string text, string name = "input")
    {
        foreach (var (number, _, line) in SourceText.Lines(text))
        {
            var words = line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            try { Add(Number(words[0]), words[1], words[2..]); }
            catch (Exception error) when (error is FormatException or IndexOutOfRangeException or ArgumentException)
            {
                throw new FormatException($"{name}, line {number}: \"{line}\" is no input ({error.Message})");
            }
        }
        // Equal times keep the order in which they were written.
        acts = [.. acts.OrderBy(a => a.At)];
    }

    /// <summary>Seconds from the first tick to the last act.</summary>
    public double Length => acts.Count == 0 ? 0 : acts[^1].At;

    public void Collect(InputState state)
    {
        var now = ticks++ / 60.0 + 1e-6;
        while (next < acts.Count && acts[next].At <= now) acts[next++].Do(state);
    }

    void Add(double at, string verb, string[] words)
    {
        switch (verb)
        {
            case "down": Down(at, KeyOf(words[0])); break;
            case "up": Up(at, KeyOf(words[0])); break;
            case "tap": Down(at, KeyOf(words[0])); Up(at + Tap, KeyOf(words[0])); break;
            case "hold": Down(at, KeyOf(words[0])); Up(at + Number(words[1]), KeyOf(words[0])); break;
            case "stick": var stick = Point(words, 0); acts.Add(new(at, s => s.Stick = stick)); break;
            case "flick":
                var way = Point(words, 0);
                for (var i = 0; i < (words.Length > 2 ? Number(words[2]) : 1); i++)
                {
                    acts.Add(new(at + i * Flick * 2, s => s.Stick = way));
                    acts.Add(new(at + i * Flick * 2 + Flick, s => s.Stick = default));
                }
                break;
            case "move": acts.Add(new(at, Mouse(words))); break;
            case "press": acts.Add(new(at, Mouse(words))); Button(at, true); break;
            case "release": Button(at, false); break;
            case "click": acts.Add(new(at, Mouse(words))); Button(at, true); Button(at + Tap, false); break;
            case "drag": Drag(at, Point(words, 0), Point(words, 2), Number(words[4])); break;
            case "type": acts.Add(new(at, s => s.Typed += string.Join(' ', words))); break;
            case "wheel": var wheel = (float)Number(words[0]); acts.Add(new(at, s => s.Wheel += wheel)); break;
            case "leave": acts.Add(new(at, s => s.Leaves = true)); break;
            default: throw new FormatException($"nobody knows \"{verb}\"");
        }
    }

    void Down(double at, Key key) => acts.Add(new(at, s => { s.Held.Add(key); s.WentDown.Add(key); }));
    void Up(double at, Key key) => acts.Add(new(at, s => { s.Held.Remove(key); s.WentUp.Add(key); }));

    void Button(double at, bool down) => acts.Add(new(at, s =>
    {
        if (!down) { s.Buttons.Remove(0); return; }
        s.Buttons.Add(0);
        s.ButtonsWentDown.Add(0);
    }));

    void Drag(double at, Vector2 from, Vector2 to, double seconds)
    {
        acts.Add(new(at, s => s.Mouse = from));
        Button(at, true);
        var steps = Math.Max(2, (int)(seconds * 60));
        for (var i = 1; i <= steps; i++)
        {
            var place = Vector2.Lerp(from, to, (float)i / steps);
            acts.Add(new(at + i / 60.0, s => s.Mouse = place));
        }
        Button(at + (steps + 1) / 60.0, false);
    }

    /// <summary>A place on the screen, or the middle of what bears that name when its time comes.</summary>
    static Action<InputState> Mouse(string[] words)
    {
        if (words.Length == 2 && float.TryParse(words[0], CultureInfo.InvariantCulture, out _))
        {
            var place = Point(words, 0);
            return s => s.Mouse = place;
        }
        var name = string.Join(' ', words);
        if (name == "") throw new FormatException("a place or a name is missing");
        return s =>
        {
            if (Canvas.Seen(name) is { } shown)
            {
                s.Mouse = shown.Middle;
                // Whoever hears the press stands above or below it among the objects; anybody else is in the way.
                if (Pointer.At(s.Mouse) is { } hit && !Holds(hit, shown.Part.Object) && !Holds(shown.Part.Object, hit)) Log.Error($"the input script points at \"{name}\", which \"{hit.Name}\" covers");
            }
            else Log.Error($"the input script looks for \"{name}\", which cannot be seen");
        };
    }

    static bool Holds(SceneObject outer, SceneObject inner)
    {
        for (var at = inner.Transform; at != null; at = at.Parent)
            if (at.Object == outer) return true;
        return false;
    }

    static Vector2 Point(string[] words, int from) => new((float)Number(words[from]), (float)Number(words[from + 1]));
    static double Number(string word) => double.Parse(word, CultureInfo.InvariantCulture);

    /// <summary>"8" is the key with that digit, not the eighth of the list.</summary>
    static Key KeyOf(string word) => Enum.Parse<Key>(char.IsDigit(word[0]) ? "Digit" + word : word, ignoreCase: true);
}
