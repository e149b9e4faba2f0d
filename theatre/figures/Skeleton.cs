using Theatre.Figures;

namespace Theatre;

/// <summary>What a figure is made of: a unit of the cast or the name of a drawing, and further words for its skin. Loaded by path.</summary>
public sealed record SkeletonData(string Name, string Skin = "");

/// <summary>
/// A jointed figure on its object. It runs the same with and without a window, since its events are the clock of the fight.
/// Disabled it keeps its pose: no time, no events. It is built when the game first asks, also on a hidden object, and at
/// the latest in the tick in which it appears. Who only looks takes <see cref="Seen"/>.
/// </summary>
public sealed class Skeleton : Component, IChecked, IPictured
{
    /// <summary>Metres in a unit of skeleton space: an object of this scale shows a hero 1.8 m tall.</summary>
    public const float Unit = .23f;

    /// <summary>How far the soles are above the object's place, in metres.</summary>
    public const float FootLine = .1f;

    const float WidestStep = 1;                             // metres in a tick; what moves further was placed there

    [WorldState] static readonly Roster<Skeleton> ticking = new();
    [WorldState] static readonly List<Skeleton> unbuilt = [];

    [SceneSet] SkeletonData? data;
    [SceneSet] public string StartAnimation = "";
    [SceneSet] public bool StartLoop = true;

    /// <summary>Whoever comes sees only how the start animation ended: somebody lies there and doesn't fall.</summary>
    [SceneSet] public bool StartsAtEnd;
    [SceneSet] public float TimeScale = 1;
    [SceneSet] bool flipX, flipY;

    readonly Dictionary<string, string?> attachments = [];
    Figure? figure;
    SkeletonData? built;
    Vector3 stood;

    static Skeleton() => World.Posing += TickAll;

    /// <summary>Changing it rebuilds the figure when it is next asked for anything.</summary>
    public SkeletonData? Data
    {
        get => data;
        set
        {
            data = value;
            if (WasCreated && built != data) unbuilt.Add(this);
        }
    }

    public event Action<int, Cue>? Cued;

    /// <summary>At every loop end and at the end of a one-shot: track, and how many loops are done.</summary>
    public event Action<int, int>? Completed;
    public event Action<int>? Started;

    /// <summary>When the next clip takes over; inside <see cref="Set"/>, and never from clearing.</summary>
    public event Action<int>? Ended;

    /// <summary>Once a tick, after all events, when the bones have their places.</summary>
    public event Action? BonesUpdated;

    public bool FlipX { get => flipX; set { flipX = value; figure?.FlipX = value; } }
    public bool FlipY { get => flipY; set { flipY = value; figure?.FlipY = value; } }

    /// <summary>What moves and is painted; none when there is no such drawing. Draw it at <see cref="Feet"/>, and only while it is Shown.</summary>
    public Figure? Figure
    {
        get
        {
            if (built != data) Build();
            return figure;
        }
    }

    public bool Valid => Figure != null;

    /// <summary>The figure as the last tick left it. A window builds nothing: a figure that came earlier than without one would change the fight.</summary>
    public Figure? Seen => figure;

    /// <summary>Who is or will be seen here; builds no figure.</summary>
    public FigureBody? Body => data == null ? null : data == built ? figure?.Body : BodyOf(data);

    /// <summary>Where the figure's feet are in the world, and how large it is there (1: its natural size).</summary>
    public Vector3 Feet => Transform.ToWorld(Bone("root"));
    public Vector3 SeenFeet => figure == null ? Transform.Position : Transform.ToWorld(Root(figure));
    public float Size => Transform.Scale.X / Unit;

    /// <summary>Starts over with the present data: no tracks but the start animation.</summary>
    public void Rebuild() => Build();

    void Build()
    {
        built = data;
        attachments.Clear();
        if (data == null || BodyOf(data) is not { } body)
        {
            if (data != null) Log.Missing($"there is no figure \"{data.Name}\"", this);
            figure = null;
            return;
        }
        if (figure == null) Connect(figure = new Figure(body));
        else figure.Become(body);
        (figure.FlipX, figure.FlipY) = (flipX, flipY);
        if (Cast.Main.Role(data.Name) is { } role) Cast.Main.Equip(figure, role);
        if (StartAnimation == "") return;
        var start = figure.Set(0, StartAnimation, StartLoop);
        if (StartsAtEnd) start?.Time = start.Length;
    }

    /// <summary>Another look in the middle of a movement, which goes on, with the same things in the hands.</summary>
    public void ChangeLook(SkeletonData look)
    {
        var (rows, held) = (Figure?.Rows ?? [], attachments.ToArray());
        data = look;
        Build();
        foreach (var row in rows.Where(row => row.Length > 0))
        {
            var now = row[0];
            if (Set(now.Track, now.Clip.Name, now.Loop) is { } again) (again.Time, again.Speed) = (now.Time, now.Speed);
            foreach (var next in row[1..]) Queue(next.Track, next.Clip.Name, next.Loop, (float)next.Delay);
        }
        foreach (var (slot, name) in held) SetAttachment(slot, name);
    }

    static FigureBody? BodyOf(SkeletonData data) =>
        Cast.Main.Role(data.Name) is { } role ? Cast.Main.Body(role, data.Skin) : Cast.Main.Has(data.Name) ? Cast.Main.Body(data.Name, data.Skin) : null;

    void Connect(Figure it)
    {
        it.Seed = Chance.Looks.Range(0, 1000);
        it.Cued += (track, cue) => Cued?.Invoke(track, cue);
        it.Completed += (track, passes) => Completed?.Invoke(track, passes);
        it.Started += track => Started?.Invoke(track);
        it.Ended += track => Ended?.Invoke(track);
        it.BonesUpdated += () => BonesUpdated?.Invoke();
    }

    /// <summary>What this figure does under that name; none when it can't.</summary>
    public Clip? Find(string clip) => Figure?.Body.Moves.Find(clip);

    /// <summary>Plays a clip now. A missing name is logged once and changes nothing.</summary>
    public Entry? Set(int track, string clip, bool loop) => Figure?.Set(track, clip, loop);

    /// <summary>
    /// Plays a clip after the last one of the track. Delay 0: when that one ends, a looping one at its next loop end;
    /// above 0: so long after that one started; below 0: so long before its end. On an empty track: now.
    /// </summary>
    public Entry? Queue(int track, string clip, bool loop, float delay = 0) => Figure?.Queue(track, clip, loop, delay);
    public void Clear(int track) => Figure?.Clear(track);
    public void Clear() => Figure?.Clear();
    public Entry? Current(int track) => Figure?[track].Current;

    /// <summary>Lives through that much time now, with events.</summary>
    public void Advance(float seconds)
    {
        if (Figure is not { } it) return;
        it.TimeScale = TimeScale;
        it.Advance(seconds);
    }

    /// <summary>Shows a moment of a clip without events.</summary>
    public void Show(Clip clip, float time) => Figure?.Show(clip, time);

    /// <summary>Stands at rest until time next passes.</summary>
    public void Rest() => Figure?.Rest();

    /// <summary>
    /// A bone's place in skeleton space; <see cref="Transform.ToWorld"/> makes it a place in the world. "root" is the feet, with
    /// the way that the present clip has gone. Others: "mouth", "torso", "weaponR", "weaponL", "muzzle".
    /// </summary>
    public Vector3 Bone(string name)
    {
        if (Figure is not { } it) return Vector3.Zero;
        if (name == "root") return Root(it);
        var at = it.Point(Mark(name));
        return new Vector3(at.X + it.Way, at.Y + FootLine, 0) / Unit;
    }

    static Vector3 Root(Figure it) => new Vector3(it.Way, FootLine, 0) / Unit;

    public Vector3 BoneInWorld(string name) => Transform.ToWorld(Bone(name));

    /// <summary>How far the present clip has carried the figure in this tick, in metres along its facing.</summary>
    public float Travel => Figure?.Travel ?? 0;

    /// <summary>What a slot holds, by name.</summary>
    public string? GetAttachment(string slot) => attachments.GetValueOrDefault(slot);

    /// <summary>Puts something into a slot: "weaponR", "weaponL", "food"; null empties it.</summary>
    public void SetAttachment(string slot, string? name)
    {
        if (Figure is not { } it) return;
        attachments[slot] = name;
        if (it.Body.SlotIndex(Mark(slot)) < 0) return;
        var held = string.IsNullOrEmpty(name) ? null : Cast.Main.Held(name);
        if (held == null && !string.IsNullOrEmpty(name)) Log.Missing($"there is no \"{name}\" to hold", this);
        it.Hold(Mark(slot), held);
    }

    /// <summary>The game calls the hands "weaponR" and "weaponL": the right one is the near one while a figure faces right.</summary>
    static string Mark(string name) => name switch
    {
        "weaponR" => "weapon",
        "weaponL" => "f-weapon",
        _ => name,
    };

    protected override void OnCreated()
    {
        if (built != data) unbuilt.Add(this);
    }

    protected override void OnEnabled()
    {
        stood = Transform.Position;
        ticking.Add(this);
    }

    protected override void OnDisabled()
    {
        ticking.Remove(this);
        if (!Object.Active) figure?.Vanish();
    }

    public IEnumerable<string> Faults()
    {
        if (data == null) yield break;
        if (BodyOf(data) is not { } body) yield return $"there is no figure \"{data.Name}\"";
        else if (StartAnimation != "" && body.Moves.Find(StartAnimation) == null) yield return $"\"{data.Name}\" has no clip \"{StartAnimation}\"";
    }

    internal static void TickAll()
    {
        for (var i = 0; i < unbuilt.Count; i++)
            if (!unbuilt[i].Destroyed && unbuilt[i].built != unbuilt[i].data) unbuilt[i].Build();
        unbuilt.Clear();
        if (Clock.Delta > 0) ticking.Run(static it => it.Tick());
        BoneFollower.FollowAll();
    }

    void Tick()
    {
        if (Figure is not { } it) return;
        var place = Transform.Position;
        var way = place - stood;
        stood = place;
        it.Moved = way.LengthSquared() < WidestStep * WidestStep ? new Vector2(way.X, way.Y) : Vector2.Zero;
        it.TimeScale = TimeScale;
        it.Advance(Clock.Delta);
    }
}
