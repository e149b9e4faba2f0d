namespace Theatre.Figures;

/// <summary>A bone in the present pose: turned by its angle, its pivot at X, Y (figure units, feet around 0,0, y down).</summary>
public struct Placed
{
    public float X, Y, Cos, Sin, Angle;

    public readonly Vector2 Map(Vector2 fromPivot) => new(X + Cos * fromPivot.X - Sin * fromPivot.Y, Y + Sin * fromPivot.X + Cos * fromPivot.Y);
}

/// <summary>
/// One figure on the stage: three tracks of clips, what it holds, and where its bones are.
/// It needs no window and no pictures; after construction a tick allocates nothing.
/// </summary>
public sealed class Figure
{
    const float Step = 1 / 60f;
    const float Radians = MathF.PI / 180;
    const float Still = .002f;                                                      // metres in a tick that are no step

    readonly Track[] tracks = new Track[3];
    readonly float[] pose = new float[Channel.Count];                               // what the clips say
    readonly float[] shown = new float[Channel.Count], offset = new float[Channel.Count];   // what is drawn while one clip glides into the next
    Placed[] placed = [], drawn = [];
    Swing[] swings = [];
    int[] pictures = [];
    Held?[] held = [];
    int weaponSlot, farWeaponSlot, foodSlot;
    Look look = Look.Calm, worn = new("?");
    bool changed, blinking, settled;
    double clock, pending;
    Vector2 drift;
    float blend, wind;
    float grips, reaching;                                                          // how far the far hand has come to the weapon: as seen, and in the pose that is being placed

    // What the last tick left for the bones: they are placed only when somebody asks for them.
    readonly (Clip? Clip, double At)[] playing = new (Clip?, double)[3];
    bool behind, glides, retreats;
    double unposed;

    struct Swing
    {
        public Vector2 Tip, Speed;
        public float Angle, Before;
    }

    public Figure(FigureBody body)
    {
        for (var i = 0; i < tracks.Length; i++) tracks[i] = new Track(this, i);
        Body = body;
        Become(body);
    }

    public FigureBody Body { get; private set; }

    /// <summary>Takes on another body or skin. Handlers stay, clips and things held are gone.</summary>
    public void Become(FigureBody body)
    {
        Body = body;
        placed = new Placed[body.Bones.Length];
        drawn = new Placed[body.Bones.Length];
        swings = new Swing[body.Bones.Length];
        pictures = new int[body.Slots.Length];
        held = new Held?[body.Slots.Length];
        weaponSlot = body.SlotIndex("weapon");
        farWeaponSlot = body.SlotIndex("f-weapon");
        foodSlot = body.SlotIndex("food");
        worn = new Look("?");
        Reset();
    }

    /// <summary>A disabled figure keeps its pose: no time, no cues.</summary>
    public bool Enabled { get; set; } = true;

    /// <summary>False until the figure has lived through one tick; nothing should be drawn before.</summary>
    public bool Shown { get; private set; }

    public float TimeScale { get; set; } = 1;
    public bool FlipX { get; set; }
    public bool FlipY { get; set; }

    /// <summary>Seconds in which the picture glides from one clip into the next. Points are those of the new clip at once.</summary>
    public float Glide { get; set; } = .07f;

    /// <summary>Shifts the moment of blinking, so that a crowd does not blink in step.</summary>
    public int Seed { get; set; }

    /// <summary>How far the clips carried the figure in the last tick, in metres; it faces +x unless flipped.</summary>
    public float Travel { get; private set; }

    /// <summary>
    /// How far the clip of the last tick had carried the feet since it (or its present pass) began, in metres. Another clip and a
    /// turn count from the next tick on: whoever is struck in a lunge stands where he was, however long he then stands still.
    /// </summary>
    public float Way { get; private set; }

    /// <summary>How far the game moved the figure since the last tick, in metres (y up). Scarves and hair trail behind it.</summary>
    public Vector2 Moved { get; set; }

    public event Action<int, Cue>? Cued;
    public event Action<int, int>? Completed;
    public event Action<int>? Started, Ended;
    public event Action? BonesUpdated;

    // ---- clips

    public Track this[int track] => tracks[track];
    internal Entry[][] Rows => [.. tracks.Select(track => track.Row)];

    /// <summary>Plays a clip now. A missing name is reported once and changes nothing.</summary>
    public Entry? Set(int track, string clip, bool loop = false) => Find(clip) is { } found ? tracks[track].Set(found, loop) : null;
    public Entry Set(int track, Clip clip, bool loop = false) => tracks[track].Set(clip, loop);

    /// <summary>
    /// Plays a clip after the last one of the track. Delay 0: when that one ends (a repeating one: its next loop end);
    /// above 0: so long after that one started; below 0: so long before its end.
    /// </summary>
    public Entry? Queue(int track, string clip, bool loop = false, float delay = 0) => Find(clip) is { } found ? tracks[track].Queue(found, loop, delay) : null;
    public Entry Queue(int track, Clip clip, bool loop = false, float delay = 0) => tracks[track].Queue(clip, loop, delay);

    public void Clear(int track)
    {
        tracks[track].Clear();
        changed = true;
    }

    public void Clear()
    {
        for (var i = 0; i < tracks.Length; i++) Clear(i);
    }

    Clip? Find(string name)
    {
        var clip = Body.Moves.Find(name);
        if (clip == null) Log.Missing($"{Body.Drawing.Name} has no clip '{name}'");
        return clip;
    }

    internal void OnTrackChanged() => changed = true;
    internal void RaiseCue(int track, Cue cue) => Cued?.Invoke(track, cue);
    internal void RaiseCompleted(int track, int passes) => Completed?.Invoke(track, passes);
    internal void RaiseStarted(int track) => Started?.Invoke(track);
    internal void RaiseEnded(int track) => Ended?.Invoke(track);

    /// <summary>Lets time pass: cues, completions and ends first, then the bones have other places.</summary>
    public void Advance(float seconds = Step)
    {
        if (!Enabled) return;
        var time = (double)seconds * TimeScale;
        foreach (var track in tracks)
        {
            track.Travelled = 0;
            track.Advance(time);
        }
        Travel = (float)tracks[0].Travelled * (FlipX ? -1 : 1);
        Way = tracks[0].Current is { } entry ? entry.Clip.Travel(entry.Position) * (FlipX ? -1 : 1) : 0;
        Leave(time);
        Shown = true;
        BonesUpdated?.Invoke();
    }

    /// <summary>Puts the figure into the pose of its tracks as they stand, without time passing.</summary>
    public void Refresh()
    {
        Settle();
        Leave(0);
    }

    /// <summary>Shows a moment of a clip; no cues, no change of the tracks.</summary>
    public void Show(Clip clip, double time)
    {
        Refresh();
        Begin();
        clip.Sample(time, pose, ref look);
        grips = Gripping;
        Finish();
    }

    /// <summary>
    /// Points are those of a figure at rest until the next tick poses it again; the tracks play on. The picture stays: a clip
    /// that follows glides on from it.
    /// </summary>
    public void Rest()
    {
        Refresh();
        Settle();
        var seen = look;
        Begin();
        reaching = Gripping;
        PlaceBones(pose, placed);
        look = seen;
    }

    /// <summary>Forgets all motion, as if newly made: for figures that are used again.</summary>
    public void Reset()
    {
        Clear();
        Travel = 0;
        Moved = drift = default;
        Shown = false;
        blend = wind = Way = 0;
        settled = retreats = false;
        unposed = 0;
        Leave(0);
        Settle();
        settled = false;
    }

    /// <summary>Out of sight: nothing of how it was seen last glides into what it does when it comes back.</summary>
    public void Vanish()
    {
        Settle();
        settled = false;
        blend = 0;
    }

    // ---- things held

    /// <summary>Puts something into a slot ("weapon", "f-weapon", "food"), or empties it.</summary>
    public void Hold(string slot, Held? it)
    {
        Settle();
        var i = Body.SlotIndex(slot);
        if (i >= 0) held[i] = it;
        worn = new Look("?");
        Dress();
    }

    public Held? Held(string slot) => Body.SlotIndex(slot) is >= 0 and var i ? held[i] : null;

    /// <summary>Number of the picture that a slot shows now, or -1.</summary>
    public int PictureOf(int slot)
    {
        Settle();
        return pictures[slot];
    }

    public Held? HeldIn(int slot)
    {
        Settle();
        return look.Bare && slot != foodSlot ? null : held[slot];
    }

    /// <summary>True when the far arm passes in front of the chest and must be drawn later.</summary>
    public bool ArmsCrossed
    {
        get
        {
            Settle();
            return look.Cross;
        }
    }

    // ---- places

    /// <summary>A bone as it is drawn.</summary>
    public ref readonly Placed Bone(int index)
    {
        Settle();
        return ref drawn[index];
    }

    /// <summary>A named point in metres, seen from the feet, y up: any bone, "mouth", "muzzle", "f-muzzle", "shell". The feet when unknown.</summary>
    public Vector2 Point(string name)
    {
        Settle();
        var slot = name.StartsWith("f-") ? "f-weapon" : "weapon";
        if ((name.EndsWith("muzzle") || name.EndsWith("shell")) && Held(slot) is { } it && Body.Mark(slot) is { } hand)
            return ToMetres(placed[hand.Bone].Map(((name.EndsWith("muzzle") ? it.Muzzle : it.Shell) ?? Vector2.Zero) * HeldScale(it)));
        return Body.Mark(name) is { } mark ? ToMetres(placed[mark.Bone].Map(mark.At - Body.Bones[mark.Bone].Pivot)) : Vector2.Zero;
    }

    /// <summary>The squeeze of the whole figure: wide and low on landing, thin and tall in a leap.</summary>
    public Vector2 Stretch
    {
        get
        {
            Settle();
            return Squeeze(shown);
        }
    }

    static Vector2 Squeeze(float[] pose) => new(1 - pose[Channel.Stretch] * .008f, 1 + pose[Channel.Stretch] * .01f);

    /// <summary>What is held grows less than the figure that holds it.</summary>
    public float HeldScale(Held it) => it.Scale / MathF.Sqrt(Body.Size);

    Vector2 ToMetres(Vector2 units)
    {
        var metres = units * Squeeze(pose) * Body.Size / FigureBody.UnitsPerMetre;
        return new Vector2(FlipX ? -metres.X : metres.X, FlipY ? metres.Y : -metres.Y);
    }

    // ---- posing

    /// <summary>Notes the moment that is to be seen, whatever the tracks do until somebody asks.</summary>
    void Leave(double seconds)
    {
        var ahead = FlipX ? -Moved.X : Moved.X;
        if (MathF.Abs(ahead) > Still && ahead < 0 != retreats)
        {
            retreats = !retreats;
            changed |= Array.Exists(tracks, track => track.Current is { Clip.Steps: true });
        }
        for (var i = 0; i < tracks.Length; i++)
            playing[i] = tracks[i].Current is { } entry ? (entry.Clip, retreats && entry.Clip.Steps ? entry.Length - entry.Position : entry.Position) : default;
        drift += new Vector2(ahead, -Moved.Y) * FigureBody.UnitsPerMetre / Body.Size;
        Moved = default;
        glides |= changed;
        changed = false;
        unposed += seconds;
        behind = true;
    }

    void Settle()
    {
        if (!behind) return;
        Begin();
        foreach (var (clip, at) in playing) clip?.Sample(at, pose, ref look);
        Finish();
    }

    void Begin()
    {
        pose.AsSpan().Clear();                                                      // what no clip moves stands at rest
        look = Look.Calm;
    }

    void Finish()
    {
        var seconds = unposed;
        (unposed, behind) = (0, false);
        if (glides && Glide > 0 && settled)
        {
            for (var i = 0; i < offset.Length; i++) offset[i] = shown[i] - pose[i];
            offset[Channel.Turn] = MathF.IEEERemainder(offset[Channel.Turn], 360);  // after a somersault nobody turns back
            blend = 1;
        }
        glides = false;
        reaching = Gripping;
        PlaceBones(pose, placed);
        pose.CopyTo(shown, 0);
        grips = Glide > 0 && settled ? grips + Math.Clamp(Gripping - grips, -(float)seconds / Glide, (float)seconds / Glide) : Gripping;
        if (blend > 0 || grips != Gripping)
        {
            if (blend > 0) blend = Math.Max(0, blend - (float)seconds / Glide);
            var weight = Ease(blend);
            for (var i = 0; i < shown.Length; i++) shown[i] += offset[i] * weight;
            reaching = Ease(grips);
            PlaceBones(shown, drawn);
        }
        else placed.CopyTo(drawn, 0);
        clock += seconds;
        Trail(seconds);
        Dress();
    }

    int Gripping => look.Free || look.Bare ? 0 : 1;

    static float Ease(float part) => part * part * (3 - 2 * part);

    void PlaceBones(float[] p, Placed[] to)
    {
        Span<float> joints = stackalloc float[(int)Joint.Spring];
        joints[(int)Joint.Torso] = p[Channel.Lean];
        joints[(int)Joint.Head] = p[Channel.Head];
        joints[(int)Joint.Jaw] = joints[(int)Joint.Head] + p[Channel.Jaw];
        Limb(joints, Joint.Arm, -p[Channel.Arm], -p[Channel.Arm + 1], -p[Channel.Arm + 2]);
        joints[(int)Joint.Weapon] = joints[(int)Joint.Hand] - p[Channel.Arm + 3] + 90;
        Limb(joints, Joint.FarArm, -p[Channel.FarArm], -p[Channel.FarArm + 1], -p[Channel.FarArm + 2]);
        joints[(int)Joint.FarWeapon] = joints[(int)Joint.FarHand] - p[Channel.FarArm + 3] + 90;
        Limb(joints, Joint.Thigh, -p[Channel.Leg], p[Channel.Leg + 1], 0);
        joints[(int)Joint.Foot] = p[Channel.Leg + 2];
        Limb(joints, Joint.FarThigh, -p[Channel.FarLeg], p[Channel.FarLeg + 1], 0);
        joints[(int)Joint.FarFoot] = p[Channel.FarLeg + 2];
        for (var i = 0; i < joints.Length; i++) joints[i] = (joints[i] + p[Channel.Turn]) * Radians;

        var bones = Body.Bones;
        Turn(ref to[0], joints[0]);
        to[0].X = bones[0].Pivot.X - FigureBody.Feet.X;
        to[0].Y = bones[0].Pivot.Y - FigureBody.Feet.Y;
        for (var i = 1; i < bones.Length; i++)
        {
            ref readonly var bone = ref bones[i];
            if (bone.Joint == Joint.Spring) break;
            Attach(ref to[i], to[bone.Parent], bone.Offset);
            if (bone.Joint == Joint.FarArm) ReachOut(p, to, i, joints);
            Turn(ref to[i], joints[(int)bone.Joint]);
        }

        // The lowest point rests on the ground, whatever the pose.
        var low = Body.Touches.Length == 0 ? 0 : float.MinValue;
        foreach (var (bone, at, radius) in Body.Touches)
            low = MathF.Max(low, to[bone].Map(at - bones[bone].Pivot).Y + radius);
        var rise = -low - p[Channel.Lift];
        for (var i = 0; i < bones.Length; i++) to[i].Y += rise;
    }

    static void Limb(Span<float> joints, Joint first, float a, float b, float c)
    {
        joints[(int)first] = a;
        joints[(int)first + 1] = a + b;
        joints[(int)first + 2] = a + b + c;
    }

    static void Attach(ref Placed bone, in Placed parent, Vector2 offset)
    {
        bone.X = parent.X + parent.Cos * offset.X - parent.Sin * offset.Y;
        bone.Y = parent.Y + parent.Sin * offset.X + parent.Cos * offset.Y;
    }

    static void Turn(ref Placed bone, float angle)
    {
        bone.Angle = angle;
        (bone.Sin, bone.Cos) = MathF.SinCos(angle);
    }

    /// <summary>Bends the far arm so that its hand lies on the weapon's second grip, or at the mouth.</summary>
    void ReachOut(float[] p, Placed[] to, int shoulder, Span<float> joints)
    {
        var reach = p[Channel.Reach];
        Vector2 target;
        if (reach > 0 && Body.Mark("mouth") is { } mouth) target = to[mouth.Bone].Map(mouth.At - Body.Bones[mouth.Bone].Pivot) + new Vector2(10, 14);
        else if (reaching > 0 && weaponSlot >= 0 && held[weaponSlot] is { Grip: { } grip } it)
        {
            target = to[Body.Slots[weaponSlot].Bone].Map(grip * HeldScale(it));
            reach = reaching;
        }
        else return;

        if (Body.Bone(Joint.FarFore) < 0 || Body.Bone(Joint.FarHand) < 0) return;     // a wing or a gun for an arm
        Bone fore = Body.Bones[Body.Bone(Joint.FarFore)], hand = Body.Bones[Body.Bone(Joint.FarHand)];
        float upper = fore.Offset.Length(), lower = hand.Offset.Length() + 16;
        var way = target - new Vector2(to[shoulder].X, to[shoulder].Y);
        var distance = Math.Clamp(way.Length(), MathF.Abs(upper - lower) + 1, upper + lower - .5f);
        var bend = MathF.Acos((upper * upper + distance * distance - lower * lower) / (2 * upper * distance));
        var first = MathF.Atan2(way.Y, way.X) + bend;
        var elbow = new Vector2(MathF.Cos(first), MathF.Sin(first)) * upper;
        var second = MathF.Atan2(way.Y - elbow.Y, way.X - elbow.X);
        Mix(ref joints[(int)Joint.FarArm], first - MathF.PI / 2, reach);
        Mix(ref joints[(int)Joint.FarFore], second - MathF.PI / 2, reach);
        Mix(ref joints[(int)Joint.FarHand], second - MathF.PI / 2, reach);
        joints[(int)Joint.FarWeapon] = joints[(int)Joint.FarHand] + MathF.PI / 2 - p[Channel.FarArm + 3] * Radians;
    }

    static void Mix(ref float angle, float to, float share) => angle += MathF.IEEERemainder(to - angle, MathF.Tau) * Math.Min(share, 1);

    /// <summary>Scarves, hair and coat tails: a weight at the far end is pulled to its place of rest and comes late.</summary>
    void Trail(double seconds)
    {
        var bones = Body.Bones;
        var steps = 0;
        for (pending += seconds; pending > Step - Track.Tolerance; pending -= Step) steps++;
        var moved = drift / Math.Max(1, steps);
        if (steps > 0) drift = default;
        for (var s = 0; s < steps; s++) wind += (moved.Length() - wind) * .12f;
        var part = (float)Math.Max(0, pending / Step);
        for (var i = 0; i < bones.Length; i++)
        {
            ref readonly var bone = ref bones[i];
            if (bone.Joint != Joint.Spring) continue;
            ref var swing = ref swings[i];
            var parent = drawn[bone.Parent];
            Attach(ref drawn[i], parent, bone.Offset);
            var pivot = new Vector2(drawn[i].X, drawn[i].Y);
            var spring = bone.Spring;
            var restAngle = parent.Angle * spring.Follow + spring.Hang / (1 + wind * .3f);      // wind lifts what hangs
            var (sin, cos) = MathF.SinCos(restAngle);
            var rest = pivot + new Vector2(cos * spring.End.X - sin * spring.End.Y, sin * spring.End.X + cos * spring.End.Y);
            if (!settled)
            {
                swing.Tip = rest;
                swing.Speed = default;
                swing.Angle = swing.Before = restAngle;
            }
            for (var s = Math.Min(steps, 8); s > 0; s--)
            {
                swing.Speed = swing.Speed * spring.Keep + (rest - swing.Tip) * spring.Pull;
                swing.Tip += swing.Speed - moved;
                swing.Tip.Y = Math.Min(swing.Tip.Y, -8 - spring.End.Length() * .22f);    // not into the ground, thick as it is
                var way = swing.Tip - pivot;
                var away = MathF.Atan2(spring.End.X * way.Y - spring.End.Y * way.X, Vector2.Dot(spring.End, way)) - restAngle;
                swing.Before = swing.Angle;
                swing.Angle = restAngle + Math.Clamp(MathF.IEEERemainder(away, MathF.Tau), -spring.Limit, spring.Limit);
            }
            Turn(ref drawn[i], swing.Before + (swing.Angle - swing.Before) * (steps > 0 && part < .001f ? 1 : part));
        }
        settled |= seconds > 0;
    }

    /// <summary>Chooses the pictures for the expression, the hands and the eyelids.</summary>
    void Dress()
    {
        var beat = (int)(clock * 60) + 90 + Seed * 97;
        var blink = look.Face == "" && beat % 211 is > 203;
        if (look == worn && blink == blinking) return;
        worn = look;
        blinking = blink;
        var slots = Body.Slots;
        var grips = weaponSlot >= 0 && held[weaponSlot] != null && !look.Bare;
        for (var i = 0; i < slots.Length; i++)
            pictures[i] = slots[i].Name switch
            {
                "face" or "mouth" or "jaw" => slots[i].Pictures.ContainsKey(look.Face) ? slots[i].Picture(look.Face) : slots[i].Picture(look.Face == "dead" ? "hurt" : look.Face),
                "lids" => blink ? slots[i].Picture("") : -1,
                "hand" => slots[i].Picture(grips ? "fist" : look.Hand),
                "f-hand" => slots[i].Picture(grips && !look.Free && held[weaponSlot]!.Grip != null || (farWeaponSlot >= 0 && HeldIn(farWeaponSlot) != null) || (foodSlot >= 0 && held[foodSlot] != null) ? "fist" : look.FarHand),
                _ => slots[i].Picture(""),
            };
    }
}
