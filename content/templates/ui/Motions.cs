namespace Content.Widgets;

/// <summary>
/// The interface's motions: each goes a little too far and comes back, so that nothing arrives like a drawer. Templates
/// put their states together from them.
/// <code>new AnimatorClips("result").State("open", .6f, s => s.Fade("").Pop("card").Slide("foot", 0, -300, .2f))</code>
/// </summary>
public static class Motions
{
    const float Quick = .14f, Usual = .32f;                         // seconds

    [Kept("data")] static readonly Curve heartbeat = new(new(0, 0), new(.16f, 1), new(.36f, -.15f), new(.55f, 0), new(1, 0));
    [Kept("data")] static readonly Curve counted = new(new(0, 0), new(.25f, 1), new(.6f, -.22f), new(1, 0));
    [Kept("data")] static readonly Curve tremble = new(new(0, 0), new(.12f, 1), new(.3f, -.8f), new(.48f, .5f), new(.66f, -.3f), new(.84f, .12f), new(1, 0));
    [Kept("data")] static readonly Curve bounce = new(new(0, 0, 0, 4), new(.55f, 1.08f), new(.78f, .97f), new(1, 1));

    public static AnimatorState Appear(this AnimatorState s, string child, float begin = 0) => s.Fade(child, 0, 1, begin, begin + Quick);
    public static AnimatorState Vanish(this AnimatorState s, string child, float begin = 0) => s.Fade(child, 1, 0, begin, begin + Quick);

    /// <summary>Jumps out of the picture.</summary>
    public static AnimatorState Pop(this AnimatorState s, string child, float begin = 0) => s.Scale(child, .55f, 1, begin, begin + Usual, Ease.Over);

    /// <summary>Shrinks after a last breath.</summary>
    public static AnimatorState Unpop(this AnimatorState s, string child, float begin = 0) => s.Scale(child, 1, .6f, begin, begin + Quick, Ease.In);

    /// <summary>Comes from so many units away.</summary>
    public static AnimatorState Slide(this AnimatorState s, string child, float x, float y, float begin = 0) =>
        s.Move(child, new Vector2(x, y), Vector2.Zero, begin, begin + Usual + .1f, curve: bounce);

    /// <summary>Beats once in the length of the state: for states that repeat.</summary>
    public static AnimatorState Pulse(this AnimatorState s, string child, float by = .07f) => s.Scale(child, 1, 1 + by, curve: heartbeat);

    /// <summary>A number that has just changed.</summary>
    public static AnimatorState Count(this AnimatorState s, string child, float begin = 0) => s.Scale(child, 1, 1.3f, begin, begin + Usual, curve: counted);

    /// <summary>That doesn't go.</summary>
    public static AnimatorState Shake(this AnimatorState s, string child, float begin = 0) =>
        s.Move(child, Vector2.Zero, new Vector2(18, 0), begin, begin + .4f, curve: tremble);

    /// <summary>For pages: "open" starts by itself, "close" ends with the message "Hide".</summary>
    [Kept("data")] public static readonly AnimatorClips Page = new AnimatorClips("page")
        .State("open", .5f, s => s.Appear("").Slide("Head", 0, 140).Slide("Body", 0, -60))
        .State("close", .2f, s => s.Vanish("").Call(.2f, "Hide"));

    /// <summary>For pages below a head that several share.</summary>
    [Kept("data")] public static readonly AnimatorClips Sheet = new AnimatorClips("sheet")
        .State("open", .5f, s => s.Appear("").Slide("Body", 0, -70))
        .State("shopbutt", .5f, s => s.Appear("").Slide("Body", 0, -70))
        .State("shopbuttoff", .02f);

    [Kept("data")] public static readonly AnimatorClips Pointing = new AnimatorClips("pointing").State("beat", 1.2f, s => s.Pulse("", .1f), loop: true);

    [Kept("data")] public static readonly AnimatorClips Popup = new AnimatorClips("popup")
        .State("open", .4f, s => s.Appear("").Pop("Card"))
        .State("close", .2f, s => s.Vanish("").Unpop("Card").Call(.2f, "Hide"));

    /// <summary>One part of a page that is told what happened to it: "count", "shake", "pulse" for ever, "still".</summary>
    [Kept("data")] public static readonly AnimatorClips Part = new AnimatorClips("part")
        .State("still", .1f)
        .State("pop", .35f, s => s.Pop(""))
        .State("count", .35f, s => s.Count(""))
        .State("shake", .4f, s => s.Shake(""))
        .State("pulse", 1.1f, s => s.Pulse(""), loop: true);
}
