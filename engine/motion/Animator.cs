namespace Engine;

/// <summary>
/// Plays named states on the objects below it: moves, scales, fades and switches of children, and calls of methods by
/// name. Showing the object starts the default state. Under a canvas it runs in real time, since pages open in a pause.
/// </summary>
public sealed class Animator : Component, IChecked
{
    [WorldState] static readonly Roster<Animator> ticking = new();

    /// <summary>The states by name; the first one is the default.</summary>
    [SceneSet] public AnimatorClips? Clips;
    [SceneSet] public float Speed = 1;

    readonly Dictionary<string, AnimatedPart?> parts = [];
    readonly Dictionary<string, float> values = [];
    AnimatorState? state;
    double time, reached;                                           // calls and switches up to "reached" have happened
    bool fresh = true, unscaled;
    int plays;

    /// <summary>The state that plays, or stands at its end.</summary>
    public string State => state?.Name ?? "";

    /// <summary>True until a state that doesn't repeat has come to its end.</summary>
    public bool Playing => state != null && Enabled && (state.Loop || time < state.Length);

    /// <summary>Plays a state from its start; "" means the present one. A disabled animator shows it once it is enabled.</summary>
    public void Play(string name)
    {
        var next = name == "" ? state ?? Default : Clips?.Find(name);
        if (next == null) { Log.Missing($"there is no state \"{name}\" to play", this); return; }
        fresh = false;
        plays++;
        foreach (var part in parts.Values) part?.Restore();
        (state, time, reached) = (next, 0, -1);
        if (Live) Step(0);
    }

    /// <summary>Back to the start of the state; it plays on if it was playing.</summary>
    public void Rewind() => Play("");

    AnimatorState? Default => Clips is { States.Count: > 0 } ? Clips.States[0] : null;

    public void SetFloat(string name, float value) => values[name] = value;
    public float GetFloat(string name) => values.GetValueOrDefault(name);
    public void SetBool(string name, bool value) => values[name] = value ? 1 : 0;

    protected internal override void OnEnabled()
    {
        unscaled = Object.GetAbove<Canvas>() != null;
        ticking.Add(this);
        if (!fresh) { if (state != null && reached < 0) Step(0); }
        else if (Default is { } first) Play(first.Name);
    }

    protected internal override void OnDisabled()
    {
        ticking.Remove(this);
        fresh = !Object.Active;                                     // hidden, not only halted
    }

    internal static void TickAll() => ticking.Run(static it =>
    {
        var passed = (it.unscaled ? Clock.UnscaledDelta : Clock.Delta) * it.Speed;
        if (passed > 0) it.Step(passed);
    });

    /// <summary>Shows the state so many seconds on; calls and switches on the way happen once each.</summary>
    void Step(float seconds)
    {
        if (state is not { } now || (!now.Loop && time >= now.Length)) return;
        var mine = plays;
        time += seconds;
        while (true)
        {
            var from = reached;
            reached = Math.Min(time, now.Length);
            Pass(now, from, reached, mine);
            if (mine != plays) return;
            if (time < now.Length || !now.Loop) break;
            time -= now.Length;
            reached = -1;
        }
        foreach (var motion in now.Motions)
            if (!motion.Follows || time >= motion.Begin) Part(motion.Child)?.Show(motion.Channel, motion.At((float)time));
        if (time >= now.Length && now.Next != null) Play(now.Next);
    }

    void Pass(AnimatorState now, double from, double to, int mine)
    {
        foreach (var change in now.Switches)
            if (change.At > from && change.At <= to) Part(change.Child)?.Switch(change.On);
        foreach (var call in now.Calls)
        {
            if (call.At <= from || call.At > to) continue;
            Object.Send(call.Method);
            if (mine != plays) return;
        }
    }

    public IEnumerable<string> Faults() =>
        from state in Clips?.States ?? []
        from child in state.Motions.Select(m => m.Child).Concat(state.Switches.Select(s => s.Child)).Distinct()
        where child != "" && Transform.Child(child) == null
        select $"\"{Clips!.Name}\" animates \"{child}\", which is not there";

    AnimatedPart? Part(string path)
    {
        if (parts.TryGetValue(path, out var part)) return part;
        var at = path == "" ? Transform : Transform.Child(path);
        if (at == null) Log.Missing($"\"{Clips!.Name}\" animates \"{path}\", which is not there", this);
        return parts[path] = at == null ? null : new AnimatedPart(at);
    }
}

/// <summary>One object that an animator moves, and how it stood before.</summary>
sealed class AnimatedPart(Transform it)
{
    readonly Widget? widget = it.Object.Get<Widget>();
    readonly WidgetGroup? group = it.Object.Get<WidgetGroup>();
    readonly View? view = it.Object.Get<View>();
    Vector3 place, scale;
    Quaternion turn;
    float alpha;
    bool on;
    int known;                                                      // a bit for each channel that was moved, and one for the switch

    const int SwitchBit = 1 << 8;

    Vector3 Place
    {
        get => widget != null ? new Vector3(widget.Position, 0) : it.LocalPosition;
        set { if (widget != null) widget.Position = new Vector2(value.X, value.Y); else it.LocalPosition = value; }
    }

    float Alpha
    {
        get => group?.Alpha ?? view?.Colour.A ?? (widget as Image)?.Colour.A ?? (widget as Label)?.Colour.A ?? 1;
        set
        {
            if (group != null) group.Alpha = value;
            else if (view != null) view.Colour = view.Colour.With(value);
            else if (widget is Image image) image.Colour = image.Colour.With(value);
            else if (widget is Label label) label.Colour = label.Colour.With(value);
        }
    }

    internal void Show(AnimatorState.Channel channel, Vector3 value)
    {
        var first = (known & 1 << (int)channel) == 0;
        known |= 1 << (int)channel;
        switch (channel)
        {
            case AnimatorState.Channel.Place:
                if (first) place = Place;
                Place = place + value;
                break;
            case AnimatorState.Channel.Scale:
                if (first) scale = it.LocalScale;
                it.LocalScale = scale * value;
                break;
            case AnimatorState.Channel.Turn:
                if (first) turn = it.LocalRotation;
                it.LocalRotation = turn * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, value.X * MathF.PI / 180);
                break;
            default:
                if (first) alpha = Alpha;
                Alpha = alpha * value.X;
                break;
        }
    }

    internal void Switch(bool to)
    {
        if ((known & SwitchBit) == 0) on = it.Object.ActiveSelf;
        known |= SwitchBit;
        it.Object.SetActive(to);
    }

    /// <summary>Another state begins: what it doesn't move stands as the scene has it.</summary>
    internal void Restore()
    {
        var was = known;
        known = 0;
        if ((was & 1 << (int)AnimatorState.Channel.Place) != 0) Place = place;
        if ((was & 1 << (int)AnimatorState.Channel.Scale) != 0) it.LocalScale = scale;
        if ((was & 1 << (int)AnimatorState.Channel.Turn) != 0) it.LocalRotation = turn;
        if ((was & 1 << (int)AnimatorState.Channel.Alpha) != 0) Alpha = alpha;
        if ((was & SwitchBit) != 0 && !it.Object.Destroyed) it.Object.SetActive(on);
    }
}
