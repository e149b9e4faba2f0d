namespace Engine;

/// <summary>
/// A named set of states, written as data by content. Motions are told from how things stand in the scene: moves and turns
/// are added to it, scales and fades multiply it.
/// <code>
/// new AnimatorClips("result")
///     .State("open", .4f, s => s.Scale("card", .2f, 1, ease: Ease.Over).Fade("", 0, 1).Call(.4f, "opened"))
///     .State("glow", 1, s => s.Turn("star", 0, 360, ease: Ease.Even), loop: true)
/// </code>
/// </summary>
public sealed class AnimatorClips(string name)
{
    readonly List<AnimatorState> states = [];

    public string Name { get; } = name;
    public IReadOnlyList<AnimatorState> States => states;

    /// <summary>The first state is the one that showing the object starts.</summary>
    public AnimatorClips State(string name, float length, Action<AnimatorState>? with = null, bool loop = false, string? then = null)
    {
        var state = new AnimatorState(name, MathF.Max(length, Clock.Step), loop, then);
        with?.Invoke(state);
        states.Add(state);
        return this;
    }

    public AnimatorState? Find(string state) => states.Find(s => s.Name == state);
}

/// <summary>One clip. Children are named by their path below the animated object; "" is that object itself.</summary>
public sealed class AnimatorState(string name, float length, bool loop, string? then)
{
    internal enum Channel { Place, Scale, Turn, Alpha }

    /// <summary>
    /// A value from one moment to another; before and after it stands still. One that follows another of the same kind
    /// leaves things to that one until it begins.
    /// </summary>
    internal sealed record Motion(string Child, Channel Channel, Vector3 From, Vector3 To, float Begin, float End, Ease Ease, Curve? Curve, bool Follows)
    {
        internal Vector3 At(float time)
        {
            var share = End > Begin ? Math.Clamp((time - Begin) / (End - Begin), 0, 1) : time < Begin ? 0 : 1;
            if (Curve != null) return From + (To - From) * Curve.At(share);
            return From + (To - From) * Ease.Of(share);
        }
    }

    internal readonly record struct Switched(string Child, float At, bool On);
    internal readonly record struct Called(float At, string Method);

    public string Name { get; } = name;
    public float Length { get; } = length;
    public bool Loop { get; } = loop;

    /// <summary>The state that follows by itself.</summary>
    public string? Next { get; } = then;

    internal List<Motion> Motions { get; } = [];
    internal List<Switched> Switches { get; } = [];
    internal List<Called> Calls { get; } = [];

    /// <summary>Metres, or units of the canvas, away from the place in the scene.</summary>
    public AnimatorState Move(string child, Vector2 from, Vector2 to, float begin = 0, float? end = null, Ease ease = Ease.Smooth, Curve? curve = null) =>
        Add(child, Channel.Place, new(from, 0), new(to, 0), begin, end, ease, curve);

    public AnimatorState Scale(string child, float from, float to, float begin = 0, float? end = null, Ease ease = Ease.Smooth, Curve? curve = null) =>
        Add(child, Channel.Scale, new(from), new(to), begin, end, ease, curve);

    /// <summary>Degrees in the picture's plane, against the clock.</summary>
    public AnimatorState Turn(string child, float from, float to, float begin = 0, float? end = null, Ease ease = Ease.Smooth, Curve? curve = null) =>
        Add(child, Channel.Turn, new(from), new(to), begin, end, ease, curve);

    /// <summary>Fades a picture, a text or a widget group.</summary>
    public AnimatorState Fade(string child, float from, float to, float begin = 0, float? end = null, Ease ease = Ease.Smooth, Curve? curve = null) =>
        Add(child, Channel.Alpha, new(from), new(to), begin, end, ease, curve);

    public AnimatorState Switch(string child, float at, bool on)
    {
        Switches.Add(new Switched(child, at, on));
        return this;
    }

    /// <summary>Calls the method of that name on the animated object's components.</summary>
    public AnimatorState Call(float at, string method)
    {
        Calls.Add(new Called(at, method));
        Calls.Sort((a, b) => a.At.CompareTo(b.At));
        return this;
    }

    AnimatorState Add(string child, Channel channel, Vector3 from, Vector3 to, float begin, float? end, Ease ease, Curve? curve)
    {
        Motions.Add(new Motion(child, channel, from, to, begin, end ?? Length, ease, curve, Motions.Exists(m => m.Child == child && m.Channel == channel)));
        return this;
    }
}
