namespace Theatre.Effects;

/// <summary>
/// A picture in space: its middle, and its full edges to the right and up. Ground quads are drawn right after the street's
/// floor, the others from far to near among the units, by their depth.
/// </summary>
public struct EffectQuad
{
    public int Sprite;
    /// <summary>0 to 1: picks the sprite's frame.</summary>
    public float Phase;
    public Vector3 At, U, V;
    public Vector4 Colour;
    public float Depth;
    public bool Light, Ground;

    /// <summary>Premultiplied, and light has no alpha: so one blend state (one, one minus source alpha) draws everything in one go.</summary>
    public readonly Vector4 Blend => new Vector4(Colour.X, Colour.Y, Colour.Z, Light ? 0 : 1) * Colour.W;
}

/// <summary>Names one living effect. It stays harmless after the effect is gone.</summary>
public readonly record struct EffectId(int Slot, uint Serial);

/// <summary>All living effects. Everything is allocated up front; stepping and drawing allocate nothing.</summary>
public sealed class LiveEffects(EffectBook book, int effects = 320, int particles = 16384, uint seed = 1)
{
    internal const int Jets = 16;                                   // emitters that an effect may have
    const float FadeIn = 1 / 7f, FadeOut = .25f;                    // seconds in which lasting particles come and go
    const float Near = .25f;                                        // how far before or behind a unit its effects are drawn
    const float Skin = .06f;                                        // particles rest so high above the ground
    const float Degree = MathF.PI / 180;

    /// <summary>
    /// Ticks from one dazzling moment to the next: more than three flashes in a second can make people ill. More than a second, as
    /// some fade sooner than others: two would count in the same one.
    /// </summary>
    public const int Rest = 72;

    struct Particle
    {
        public Vector3 At, Speed;
        public float Age, Life, Size, Turn, Spin, Phase;
        public int Next;
    }

    /// <summary>An emitter at work: its particles are a chain, the oldest first.</summary>
    struct Jet
    {
        public float Due, Even;
        public int First, Last, Bursts;
    }

    struct Live
    {
        public Effect? Effect;
        public uint Serial;
        public Dice Dice;
        public float Age, Gone;
        public bool Stopped;
        public int Particles, Order;
        public Vector3 At, Was, Speed, X, Y, Z, Scale;
        public Vector4 Tint;
    }

    readonly Live[] live = new Live[effects];
    readonly Jet[] jets = new Jet[effects * Jets];
    float step;
    readonly Particle[] all = Chain(particles);
    readonly ulong[] order = new ulong[effects * 3];
    readonly int[] bands = new int[effects * 3];
    EffectQuad[] quads = new EffectQuad[particles * 2];
    int count, free, steps, dazzled = -Rest;
    uint serial;

    public EffectBook Book => book;
    /// <summary>Effects that live now.</summary>
    public int Count { get; private set; }
    /// <summary>The height where particles bounce.</summary>
    public float Ground { get; set; }

    static Particle[] Chain(int length)
    {
        var chain = new Particle[length];
        for (var i = 0; i < length; i++) chain[i].Next = i + 1 < length ? i + 1 : -1;
        return chain;
    }

    // What the game does with effects

    /// <summary>An unknown name or a full stage gives nothing, as a missing effect must never stop the game.</summary>
    public EffectId? Spawn(string name, Vector3 at)
    {
        if (book.Find(name) is not { } effect) return null;
        var slot = 0;
        while (slot < live.Length && live[slot].Effect != null) slot++;
        if (slot == live.Length) return null;
        live[slot] = new Live { Effect = effect, Serial = ++serial, At = at, Was = at, X = Vector3.UnitX, Y = Vector3.UnitY, Z = Vector3.UnitZ, Scale = Vector3.One, Tint = effect.Tint };
        Count++;
        Start(slot);
        return new(slot, serial);
    }

    public bool Lives(EffectId id) => live[id.Slot].Serial == id.Serial && live[id.Slot].Effect != null;
    public int Particles(EffectId id) => Lives(id) ? live[id.Slot].Particles : 0;

    /// <summary>Forward is the z axis; a unit that faces left is turned half round y.</summary>
    public void Move(EffectId id, Vector3 at, Quaternion turn, Vector3 scale)
    {
        if (!Lives(id)) return;
        ref var l = ref live[id.Slot];
        if (l.Age == 0) l.Was = at;
        l.At = at;
        l.Scale = scale;
        l.X = Vector3.Transform(Vector3.UnitX, turn);
        l.Y = Vector3.Transform(Vector3.UnitY, turn);
        l.Z = Vector3.Transform(Vector3.UnitZ, turn);
    }

    public void Tint(EffectId id, Vector4 colour)
    {
        if (Lives(id)) live[id.Slot].Tint = colour;
    }

    /// <summary>Above 0 it covers everything that stands in the street, below 0 everything covers it.</summary>
    public void Sort(EffectId id, int order)
    {
        if (Lives(id)) live[id.Slot].Order = order;
    }

    /// <summary>Sends out so many particles now, of the effect's first emitter.</summary>
    public void Emit(EffectId id, int amount)
    {
        if (!Lives(id) || live[id.Slot].Effect!.Emitters.Length == 0) return;
        ref var l = ref live[id.Slot];
        for (var i = 0; i < amount; i++) Bear(ref l, ref jets[id.Slot * Jets], l.Effect!.Emitters[0], (i + l.Dice.Next()) / amount, 1);
    }

    /// <summary>No new particles; what lives may finish.</summary>
    public void Stop(EffectId id)
    {
        if (Lives(id)) live[id.Slot].Stopped = true;
    }

    /// <summary>Whatever carried it is gone: what moved with it goes too, smoke and sparks in the air finish.</summary>
    public void Release(EffectId id)
    {
        if (!Lives(id)) return;
        ref var l = ref live[id.Slot];
        l.Stopped = true;
        for (var k = 0; k < l.Effect!.Emitters.Length; k++)
            if (l.Effect.Emitters[k].Stick) Clear(ref l, ref jets[id.Slot * Jets + k]);
    }

    public void Remove(EffectId id)
    {
        if (!Lives(id)) return;
        Clear(id.Slot);
        live[id.Slot].Effect = null;
        Count--;
    }

    void Start(int slot)
    {
        ref var l = ref live[slot];
        l.Age = l.Gone = 0;
        l.Stopped = false;
        l.Dice = new(seed * 7919 + l.Serial);
        for (var k = 0; k < Jets; k++) jets[slot * Jets + k] = new() { First = -1, Last = -1, Even = l.Dice.Next() };
    }

    void Clear(int slot)
    {
        for (var k = 0; k < Jets; k++) Clear(ref live[slot], ref jets[slot * Jets + k]);
    }

    void Clear(ref Live l, ref Jet jet)
    {
        while (jet.First >= 0)
        {
            var i = jet.First;
            jet.First = all[i].Next;
            all[i].Next = free;
            free = i;
            l.Particles--;
        }
        jet.Last = -1;
    }

    // Simulation

    /// <summary>One step; a shorter one in slow motion.</summary>
    public void Advance(float seconds = Clock.Step)
    {
        step = seconds;
        steps++;
        for (var slot = 0; slot < live.Length; slot++)
        {
            ref var l = ref live[slot];
            if (l.Effect is not { } effect) continue;
            l.Speed = (l.At - l.Was) / step;
            if (l.Stopped) l.Gone += step / FadeOut;
            var more = false;
            for (var k = 0; k < effect.Emitters.Length; k++)
            {
                ref var jet = ref jets[slot * Jets + k];
                if (!l.Stopped) more |= Work(ref l, ref jet, effect.Emitters[k]);
                Fly(ref l, ref jet, effect.Emitters[k]);
            }
            l.Age += step;
            l.Was = l.At;
            if (more || l.Particles > 0) continue;
            l.Effect = null;
            Count--;
        }
    }

    /// <summary>Says whether more is to come.</summary>
    bool Work(ref Live l, ref Jet jet, Emitter e)
    {
        var t = l.Age - e.At;
        if (t < 0) return true;
        var more = t < e.Lasts;
        if (e.Count > 0 && (jet.Bursts == 0 || e.Every > 0 && more && t >= jet.Bursts * e.Every))
        {
            jet.Bursts++;
            if ((e.Chance >= 1 || l.Dice.Next() < e.Chance) && (!e.Dazzles && !e.Dull || e.Dazzles == Dazzle()))
                for (var i = 0; i < e.Count; i++) Bear(ref l, ref jet, e, (i + l.Dice.Next()) / e.Count, 1);
        }
        if (e.Rate > 0 && more)
            for (jet.Due += e.Rate * step; jet.Due >= 1; jet.Due--) Bear(ref l, ref jet, e, jet.Even, l.Dice.Next());
        return e.Stay || more;
    }

    /// <summary>Something has dazzled a moment ago: whatever else can shine waits, too.</summary>
    public bool Resting => steps - dazzled < Rest;

    /// <summary>Whether it may be bright now. Many at once are one flash.</summary>
    bool Dazzle()
    {
        if (!Resting) dazzled = steps;
        return dazzled == steps;
    }

    /// <param name="slice">0 to 1: where in the fan it flies.</param>
    /// <param name="way">0 to 1: where it begins between the effect's last place and its present one.</param>
    void Bear(ref Live l, ref Jet jet, Emitter e, float slice, float way)
    {
        if (free < 0) return;
        var i = free;
        free = all[i].Next;
        if (jet.First < 0) jet.First = i;
        else all[jet.Last].Next = i;
        jet.Last = i;
        jet.Even = (jet.Even + .618034f) % 1;                       // the golden ratio spreads them evenly, however few there are
        l.Particles++;

        var (sin, cos) = MathF.SinCos((e.Dir + e.Cone * (slice - .5f)) * Degree);
        var along = e.Around ? new Vector3(cos, 0, sin) : new Vector3(cos, sin, l.Dice.Sway() * e.Deep);
        var at = e.Pos + along * e.Rim + e.Spread * new Vector3(jet.Even * 2 - 1, l.Dice.Sway(), l.Dice.Sway());
        var speed = along * e.Speed.Pick(ref l.Dice) + new Vector3(0, e.Lift.Pick(ref l.Dice), 0);
        if (!e.Stick)
        {
            at = Vector3.Lerp(l.Was, l.At, way) + ToWorld(l, at * l.Effect!.Scale);
            speed = ToWorld(l, speed * l.Effect.Scale);
        }
        all[i] = new Particle
        {
            At = at,
            Speed = speed,
            Life = e.Life.Pick(ref l.Dice),
            Size = e.Vary.Pick(ref l.Dice),
            Turn = e.Turn.Pick(ref l.Dice) * Degree,
            Spin = e.Spin.Pick(ref l.Dice) * Degree,
            Phase = l.Dice.Next(),
            Next = -1,
        };
    }

    static Vector3 ToWorld(in Live l, Vector3 v)
    {
        v *= l.Scale;
        return l.X * v.X + l.Y * v.Y + l.Z * v.Z;
    }

    void Fly(ref Live l, ref Jet jet, Emitter e)
    {
        float slow = 1 / (1 + e.Drag * step), fall = e.Fall * step;
        var (sin, cos) = MathF.SinCos(e.Orbit * step * Degree);
        for (int i = jet.First, before = -1; i >= 0;)
        {
            ref var p = ref all[i];
            p.Age += step;
            if (p.Age >= p.Life && e.Stay && !l.Stopped) p.Age -= p.Life;
            if (p.Age >= p.Life || e.Stay && l.Gone >= 1)
            {
                i = Bury(ref l, ref jet, i, before);
                continue;
            }
            p.Speed.Y -= fall;
            p.Speed *= slow;
            p.At += p.Speed * step;
            p.Turn += p.Spin * step;
            if (e.Sway != 0) p.At.X += MathF.Sin(p.Age * 5 + p.Phase * 40) * e.Sway * step;
            if (e.Orbit != 0) p.At = new(p.At.X * cos - p.At.Z * sin, p.At.Y, p.At.X * sin + p.At.Z * cos);
            if (e.Bounce >= 0 && !e.Stick && p.At.Y < Ground + Skin) Bounce(ref p, e.Bounce);
            before = i;
            i = p.Next;
        }
    }

    /// <summary>Takes a particle out of its chain and returns the next one.</summary>
    int Bury(ref Live l, ref Jet jet, int i, int before)
    {
        var next = all[i].Next;
        if (before < 0) jet.First = next;
        else all[before].Next = next;
        if (next < 0) jet.Last = before;
        all[i].Next = free;
        free = i;
        l.Particles--;
        return next;
    }

    void Bounce(ref Particle p, float kept)
    {
        p.At.Y = Ground + Skin;
        p.Speed = new(p.Speed.X * .6f, MathF.Abs(p.Speed.Y) < 1 ? 0 : -p.Speed.Y * kept, p.Speed.Z * .6f);
        p.Spin *= p.Speed.Y == 0 ? 0 : .6f;
    }

    // Drawing

    /// <summary>All quads: first those on the ground, then the others from far to near. Valid until the next call.</summary>
    public ReadOnlySpan<EffectQuad> Draw()
    {
        // Each effect has three bands: on the ground, behind its unit, before it.
        count = 0;
        var n = 0;
        for (var slot = 0; slot < live.Length; slot++)
        {
            if (live[slot].Effect == null) continue;
            for (var band = 0; band < 3; band++)
            {
                var far = band == 0 ? 1000 : Depth(live[slot], band);
                order[n] = (ulong)((1200 - far) * 1000) << 32 | live[slot].Serial;
                bands[n++] = slot * 3 + band;
            }
        }
        Array.Sort(order, bands, 0, n);
        for (var k = 0; k < n; k++) Draw(bands[k] / 3, bands[k] % 3);
        return quads.AsSpan(0, count);
    }

    static float Depth(in Live l, int band) => l.At.Z + (band == 1 ? Near : -Near) - l.Order * 100;

    void Draw(int slot, int band)
    {
        ref var l = ref live[slot];
        for (var k = 0; k < l.Effect!.Emitters.Length; k++)
        {
            var e = l.Effect.Emitters[k];
            var first = jets[slot * Jets + k].First;
            if (first < 0 || (e.Stand == Stand.Flat) != (band == 0)) continue;
            if (band > 0 && e.Orbit == 0 && e.Back != (band == 1)) continue;
            foreach (var coat in e.Coats)
                for (var i = first; i >= 0; i = all[i].Next)
                {
                    ref var p = ref all[i];
                    if (band > 0 && e.Orbit != 0 && p.At.Z > 0 != (band == 1)) continue;     // what circles the unit goes behind and before it
                    Draw(l, e, coat, p, band);
                }
        }
    }

    void Draw(in Live l, Emitter e, Coat coat, in Particle p, int band)
    {
        var t = p.Age / p.Life;
        var size = e.Size.At(t) * p.Size * l.Effect!.Scale;
        var colour = coat.Colour.At(t);
        if (coat.Tinted) colour *= l.Tint;
        colour.W *= e.Fade.At(t);
        if (e.Stay)
        {
            var there = Math.Min(1, l.Age / FadeIn) * Math.Max(0, 1 - l.Gone);
            size *= .6f + .4f * there;
            colour.W *= there;
        }
        if (size <= .001f || colour.W <= .004f) return;
        if (count == quads.Length) Array.Resize(ref quads, count * 2);
        ref var q = ref quads[count++];
        q.Sprite = e.Sprite;
        q.Colour = colour;
        q.Light = coat.Light;
        q.Ground = band == 0;
        q.Depth = Depth(l, band);
        q.Phase = e.Play ? t : e.Cycle > 0 ? (p.Phase + p.Age * e.Cycle) % 1 : p.Phase;
        q.At = e.Stick ? l.At + ToWorld(l, p.At * l.Effect.Scale) : p.At;

        var share = coat.Size.At(t);
        var wide = size * l.Scale.X;
        var wider = coat.Wider * Math.Min(1, wide * 2.5f);           // tiny particles get a thinner outline
        var shift = coat.Shift * wide;
        var tall = wide * e.High.At(t) * share + wider;
        wide = wide * share + wider;
        if (e.Tumble != 0) tall *= MathF.Cos(p.Age * e.Tumble + p.Phase * 9);
        switch (e.Stand)
        {
            case Stand.Flat: Lay(ref q, l, p, wide, tall, shift); break;
            case Stand.Beam: Stretch(ref q, l, tall); break;
            default: Face(ref q, l, e, p, wide, tall, shift); break;
        }
        if (e.Stand == Stand.Foot) q.At += q.V / 2 - new Vector3(0, wider / 2, 0);
    }

    static void Lay(ref EffectQuad q, in Live l, in Particle p, float wide, float tall, Vector2 shift)
    {
        var (sin, cos) = MathF.SinCos(p.Turn);
        q.U = (l.X * cos + l.Z * sin) * wide;
        q.V = (l.Z * cos - l.X * sin) * (tall * l.Scale.Z / l.Scale.X);
        q.At += new Vector3(shift.X, .02f, shift.Y);
    }

    static void Stretch(ref EffectQuad q, in Live l, float tall)
    {
        var side = new Vector3(-l.Z.Y, l.Z.X, 0);
        side = side.LengthSquared() < .0001f ? Vector3.UnitY : Vector3.Normalize(side);
        q.U = l.Z * l.Scale.Z;
        q.V = side * tall;
    }

    static void Face(ref EffectQuad q, in Live l, Emitter e, in Particle p, float wide, float tall, Vector2 shift)
    {
        var turn = p.Turn;
        var mirrored = l.X.X < -.01f;
        if (e.Stand is Stand.Dart or Stand.Streak)
        {
            var way = e.Stand == Stand.Streak ? p.Speed : l.Speed.LengthSquared() > .2f ? l.Speed : l.X;
            turn = MathF.Atan2(way.Y, way.X);
            mirrored = false;
            if (e.Stand == Stand.Streak) wide += e.Stretch * MathF.Sqrt(way.X * way.X + way.Y * way.Y);
        }
        var (sin, cos) = MathF.SinCos(turn);
        q.U = new Vector3(mirrored ? -cos : cos, sin, 0) * wide;
        q.V = new Vector3(mirrored ? sin : -sin, cos, 0) * tall;
        q.At += new Vector3(mirrored ? -shift.X : shift.X, shift.Y, 0);
    }
}
