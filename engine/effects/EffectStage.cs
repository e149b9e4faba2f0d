/*
 * Runs the living effects and turns their particles into quads. Spawn fills a free slot and hands
 * out an id; Move, Tint and Stop change what that slot holds; Step lets emitters give birth and
 * particles fly; Draw sorts the effects by distance and writes their quads. All particles share
 * one pool, in which each is linked by Next either into the list of its emitter or into the free
 * list. A slot is freed by Step once nothing lives or is to come, or at once by Remove.
 */
using System.Numerics;
namespace Engine.Effects;

/// A picture in space. U and V are its full edges to the right and up; Phase picks the frame. The colour is not premultiplied.
/// Ground quads are drawn right after the street's floor, the others from far to near among the units, by Depth.
public struct Quad
{
    public int Sprite; public float Phase; public Vector3 At, U, V; public Vector4 Colour; public float Depth; public bool Light, Ground;
    /// Premultiplied, and light has no alpha: so one blend state (one, one minus source alpha) draws everything in one go.
    public readonly Vector4 Blend => new Vector4(Colour.X, Colour.Y, Colour.Z, Light ? 0 : 1) * Colour.W;
}

/// Names one living effect. It stays harmless after the effect is gone.
public readonly record struct EffectId(int Slot, uint Serial);

/// All living effects. Everything is allocated up front; Step and Draw allocate nothing.
public sealed class EffectStage(EffectBook book, int effects = 320, int particles = 16384, uint seed = 1)
{
    public const float Dt = 1f / 60;
    /// <summary>
    /// Emitter k of slot s owns jets[s * Jets + k], so an effect must have no more than 16
    /// emitters.
    /// </summary>
    const int Jets = 16;

    /// <summary>
    /// A particle. At and Go are in the world, but with Stick they are relative to the effect and
    /// take its turn and scale when drawn. Turn and Spin are in radians.
    /// </summary>
    struct Bit
    {
        public Vector3 At, Go; public float Age, Life, Size, Turn, Spin, Phase; public int Next;
    }
    struct Jet
    {
        /// <summary>
        /// Due is the part of a particle still owed by the rate, Even a position from 0 to 1 that
        /// moves on with each birth. First and Last are the ends of the list, -1 when it is empty.
        /// </summary>
        public float Due, Even; public int First, Last, Bursts;
    }
    struct Live
    {
        /// <summary>
        /// A slot without an Effect is free. Out climbs from 0 once the effect is stopped and
        /// reaches 1 after about a quarter of a second.
        /// </summary>
        public Effect? Effect; public uint Serial; public Luck Luck; public float Age, Out; public bool Stopped; public int Bits;
        /// <summary>
        /// Was is the place at the last step. X, Y and Z are the turned axes at length 1; Scale is
        /// kept apart from them.
        /// </summary>
        public Vector3 At, Was, Go, X, Y, Z, Scale; public Vector4 Tint;
    }

    readonly Live[] live = new Live[effects]; readonly Jet[] jets = new Jet[effects * Jets]; readonly Bit[] bits = Chain(particles);
    /// <summary>
    /// Three entries for each effect, as it may be drawn in three bands.
    /// </summary>
    readonly ulong[] order = new ulong[effects * 3]; readonly int[] which = new int[effects * 3];
    /// <summary>
    /// The free list begins at particle 0, as Chain links them.
    /// </summary>
    Quad[] quads = new Quad[particles * 2]; int count, free; uint serial;

    static Bit[] Chain(int n)
    {
        var b = new Bit[n];
        for (int i = 0; i < n; i++)
            b[i].Next = i + 1 < n ? i + 1 : -1;
        return b;
    }

    public int Count { get; private set; }

    /// An unknown name or a full stage gives nothing, as a missing effect must never stop the game.
    public EffectId? Spawn(string name, Vector3 at)
    {
        if (!book.Effects.TryGetValue(name, out var e))
            return null;
        int s = Array.FindIndex(live, l => l.Effect == null);
        if (s < 0)
            return null;
        live[s] = new Live { Effect = e, Serial = ++serial, At = at, Was = at, X = Vector3.UnitX, Y = Vector3.UnitY, Z = Vector3.UnitZ, Scale = Vector3.One, Tint = e.Tint };
        Count++;
        Start(s);
        return new(s, serial);
    }

    /// <summary>
    /// The serial tells a reused slot from the one that was named, and the second test catches a
    /// slot that is free but not yet reused.
    /// </summary>
    bool Find(EffectId id) => live[id.Slot].Serial == id.Serial && live[id.Slot].Effect != null;
    public bool Lives(EffectId id) => Find(id);
    public int Particles()
    {
        int n = 0;
        foreach (ref readonly var l in live.AsSpan())
            if (l.Effect != null)
                n += l.Bits;
        return n;
    }
    public int Particles(EffectId id) => Find(id) ? live[id.Slot].Bits : 0;
    public void Tint(EffectId id, Vector4 colour)
    {
        if (Find(id))
            live[id.Slot].Tint = colour;
    }
    /// No new particles; what flies may finish.
    public void Stop(EffectId id)
    {
        if (Find(id))
            live[id.Slot].Stopped = true;
    }
    public void Remove(EffectId id)
    {
        if (Find(id))
        {
            // The particles must go back to the pool before the slot is given up, or they would be
            // lost to it.
            Clear(id.Slot);
            live[id.Slot].Effect = null;
            Count--;
        }
    }
    /// <summary>
    /// The id stays valid, place and tint are kept. Chance starts from the same serial, so the
    /// effect runs as it did before.
    /// </summary>
    public void Restart(EffectId id)
    {
        if (Find(id))
        {
            Clear(id.Slot);
            Start(id.Slot);
        }
    }
    /// Forward is the z axis; a unit that faces left is turned half round y.
    public void Move(EffectId id, Vector3 at, Quaternion turn, Vector3 scale)
    {
        if (!Find(id))
            return;
        ref var l = ref live[id.Slot];
        // Before the first step a move is only placing. Without this the way from the spawn point
        // would count as speed and particles would be strewn along it.
        if (l.Age == 0)
            l.Was = at;
        l.At = at;
        l.Scale = scale;
        l.X = Vector3.Transform(Vector3.UnitX, turn);
        l.Y = Vector3.Transform(Vector3.UnitY, turn);
        l.Z = Vector3.Transform(Vector3.UnitZ, turn);
    }

    void Start(int s)
    {
        ref var l = ref live[s];
        l.Age = l.Out = 0;
        l.Stopped = false;
        l.Luck = new(seed * 7919 + l.Serial);
        // The lists must be set to -1 by hand, since 0 would name the first particle of the pool.
        for (int k = 0; k < Jets; k++)
            jets[s * Jets + k] = new()
            {
                First = -1,
                Last = -1,
                Even = l.Luck.Next()
            };
    }
    void Clear(int s)
    {
        for (int k = 0; k < Jets; k++)
        {
            ref var j = ref jets[s * Jets + k];
            while (j.First >= 0)
            {
                int b = j.First;
                j.First = bits[b].Next;
                bits[b].Next = free;
                free = b;
            }
        }
        live[s].Bits = 0;
    }

    /// One fixed step of 1/60 s.
    public void Step()
    {
        for (int s = 0; s < live.Length; s++)
        {
            ref var l = ref live[s];
            if (l.Effect is not { } fx)
                continue;
            l.Go = (l.At - l.Was) / Dt;
            if (l.Stopped)
                l.Out += Dt * 4;
            var busy = false;
            // Newborn particles fly in the same step. So one whose life is 0 is gone before Draw
            // could divide by it.
            for (int k = 0; k < fx.Emitters.Length; k++)
            {
                var e = fx.Emitters[k];
                ref var j = ref jets[s * Jets + k];
                if (!l.Stopped)
                    busy |= Emit(ref l, ref j, e, fx.Scale);
                Fly(ref l, ref j, e);
            }
            l.Age += Dt;
            // Moved on last, as births in this step are spread between Was and At.
            l.Was = l.At;
            if (!busy && l.Bits == 0)
            {
                l.Effect = null;
                Count--;
            }
        }
    }

    /// Says whether more is to come.
    bool Emit(ref Live l, ref Jet j, Emitter e, float scale)
    {
        float t = l.Age - e.At;
        if (t < 0)
            return true;
        int n = 0;
        // The first burst comes at once, the others by the count so far: with Every = .5 at 0, .5
        // and 1. A burst that fails its chance is counted too, so it is left out and not tried
        // again.
        if (e.Count > 0 && (j.Bursts == 0 || e.Every > 0 && t >= j.Bursts * e.Every))
        {
            j.Bursts++;
            if (e.Chance >= 1 || l.Luck.Next() < e.Chance)
                n = e.Count;
        }
        // The cone is cut into n slices with one particle somewhere in each: four over 360 degrees
        // get a quarter each.
        for (int i = 0; i < n; i++)
            Born(ref l, ref j, e, scale, (i + l.Luck.Next()) / n, 1);
        // At a rate of 90 a step adds 1.5: one particle is born, then two. Each starts at a random
        // point of the way covered in this step, so a fast effect leaves no gaps.
        if (e.Rate > 0 && t < e.For)
            for (j.Due += e.Rate * Dt; j.Due >= 1; j.Due--)
                Born(ref l, ref j, e, scale, j.Even, l.Luck.Next());
        return e.Every > 0 || e.Stay || e.Rate > 0 && t < e.For;
    }

    void Born(ref Live l, ref Jet j, Emitter e, float scale, float slice, float way)
    {
        // With the pool used up the particle is simply left out.
        if (free < 0)
            return;
        int i = free;
        free = bits[i].Next;
        ref var b = ref bits[i];
        l.Bits++;
        // New particles join at the end, so older ones are drawn first.
        if (j.Last < 0 || j.First < 0)
            j.First = i;
        else
            bits[j.Last].Next = i;
        j.Last = i;
        j.Even = (j.Even + .618034f) % 1;   // the golden ratio spreads them evenly, however few there are
        // Slice .5 points along Dir: with Dir 90 and Cone 40 the angles run from 70 to 110
        // degrees, and 90 is straight up.
        float a = (e.Dir + e.Cone * (slice - .5f)) * (MathF.PI / 180);
        var (sin, cos) = MathF.SinCos(a);
        var dir = e.Around ? new Vector3(cos, 0, sin) : new Vector3(cos, sin, l.Luck.Sway() * e.Deep);
        var at = e.Pos + dir * e.Rim + e.Spread * new Vector3(j.Even * 2 - 1, l.Luck.Sway(), l.Luck.Sway());
        var go = dir * e.Speed.Pick(ref l.Luck) + new Vector3(0, e.Lift.Pick(ref l.Luck), 0);
        if (!e.Stick)
        {
            // Place and speed are turned into the world's once, here, so later moves of the effect
            // no longer carry this particle.
            at = Vector3.Lerp(l.Was, l.At, way) + Out(l, at * scale);
            go = Out(l, go * scale);
        }
        // Every pick takes the next number from the effect's one Luck. Another pick, or another
        // order, changes all that follows.
        b = new Bit { At = at, Go = go, Life = e.Life.Pick(ref l.Luck), Size = e.Vary.Pick(ref l.Luck), Turn = e.Turn.Pick(ref l.Luck) * (MathF.PI / 180), Spin = e.Spin.Pick(ref l.Luck) * (MathF.PI / 180), Phase = l.Luck.Next(), Next = -1 };
    }
    static Vector3 Out(in Live l, Vector3 v)
    {
        // Scaled along the effect's own axes first, then turned. The place is not added, so this
        // serves for speeds as well.
        v *= l.Scale;
        return l.X * v.X + l.Y * v.Y + l.Z * v.Z;
    }

    /// The height where particles bounce and blood lands.
    public float Ground { get; set; }

    void Fly(ref Live l, ref Jet j, Emitter e)
    {
        // A division keeps the factor above 0 however strong the drag: at 60 it halves the speed
        // each step.
        float slow = 1 / (1 + e.Drag * Dt), fall = e.Fall * Dt;
        var (sin, cos) = MathF.SinCos(e.Orbit * Dt * (MathF.PI / 180));
        for (int i = j.First, before = -1; i >= 0;)
        {
            ref var b = ref bits[i];
            b.Age += Dt;
            // What stays begins its life anew and keeps the rest: with a life of 2, age 2.01
            // becomes .01.
            if (b.Age >= b.Life && e.Stay && !l.Stopped)
                b.Age -= b.Life;
            if (b.Age >= b.Life || e.Stay && l.Out >= 1)
            {
                int next = b.Next;
                if (before < 0)
                    j.First = next;
                else
                    bits[before].Next = next;
                // Last must step back too, or the next birth would be linked to a particle that is
                // free.
                if (next < 0)
                    j.Last = before;
                b.Next = free;
                free = i;
                l.Bits--;
                i = next;
                continue;
            }
            b.Go.Y -= fall;
            b.Go *= slow;
            b.At += b.Go * Dt;
            b.Turn += b.Spin * Dt;
            if (e.Sway != 0)
                b.At.X += MathF.Sin(b.Age * 5 + b.Phase * 40) * e.Sway * Dt;
            // Turns about x = z = 0 of the particle's own space, which is the middle of the effect
            // only with Stick.
            if (e.Orbit != 0)
                b.At = new(b.At.X * cos - b.At.Z * sin, b.At.Y, b.At.X * sin + b.At.Z * cos);
            // The default of -1 means no bounce, while 0 makes it land and lie. What sticks has no
            // height in the world to compare.
            if (e.Bounce >= 0 && !e.Stick && b.At.Y < Ground + .06f)
            {
                b.At.Y = Ground + .06f;
                // Falling at 4 with Bounce .5 it rises at 2. Below 1 it comes to rest and, by the
                // next line, stops spinning.
                b.Go = new(b.Go.X * .6f, MathF.Abs(b.Go.Y) < 1 ? 0 : -b.Go.Y * e.Bounce, b.Go.Z * .6f);
                b.Spin *= b.Go.Y == 0 ? 0 : .6f;
            }
            before = i;
            i = b.Next;
        }
    }

    /// All quads: first those on the ground, then the others from far to near. Valid until the next call.
    public ReadOnlySpan<Quad> Draw()
    {
        count = 0;
        int n = 0;
        for (int s = 0; s < live.Length; s++)
            if (live[s].Effect != null)
                for (int band = 0; band < 3; band++)
                {
                    // Bands 1 and 2 lie .25 behind and before the effect's place, so a unit
                    // standing there comes between them. Band 0 is the ground, put at 1000 to be
                    // sorted first.
                    float far = band == 0 ? 1000 : live[s].At.Z + (band == 1 ? .25f : -.25f);
                    // The upper half is smaller the farther it is, in thousandths: z = 10 gives
                    // 1189750 for band 1 and 1190250 for band 2. At equal distance the older
                    // effect comes first. Distances must stay below 1000 to come after the ground.
                    order[n] = (ulong)((1200 - far) * 1000) << 32 | live[s].Serial;
                    which[n++] = s * 3 + band;
                }
        Array.Sort(order, which, 0, n);
        for (int k = 0; k < n; k++)
            Draw(which[k] / 3, which[k] % 3);
        return quads.AsSpan(0, count);
    }

    void Draw(int s, int band)
    {
        ref var l = ref live[s];
        var fx = l.Effect!;
        // Soft rises in the first seventh of a second and sinks after a stop; it is applied to
        // emitters that stay.
        float depth = l.At.Z + (band == 1 ? .25f : -.25f), soft = Math.Min(1, l.Age * 7) * Math.Max(0, 1 - l.Out);
        for (int k = 0; k < fx.Emitters.Length; k++)
        {
            var e = fx.Emitters[k];
            int first = jets[s * Jets + k].First;
            // Flat emitters belong to band 0, those with Back to band 1, the others to band 2. An
            // orbiting one passes here for both and is divided by particle below.
            if (first < 0 || (e.Stand == Stand.Flat) != (band == 0) || band > 0 && e.Orbit == 0 && e.Back != (band == 1))
                continue;
            foreach (var c in e.Coats)
                for (int i = first; i >= 0; i = bits[i].Next)
                {
                    ref var b = ref bits[i];
                    // Particles on the far half of their orbit go to band 1, the others to band 2,
                    // so they circle round the unit.
                    if (band > 0 && e.Orbit != 0 && b.At.Z > 0 != (band == 1))
                        continue;
                    float t = b.Age / b.Life, size = e.Size.At(t) * b.Size * fx.Scale;
                    if (e.Stay)
                        size *= .6f + .4f * soft;
                    var colour = c.Colour.At(t);
                    if (c.Tinted)
                        colour *= l.Tint;
                    colour.W *= e.Fade.At(t) * (e.Stay ? soft : 1);
                    if (size <= .001f || colour.W <= .004f)
                        continue;
                    // The array begins with room for two coats per particle; more coats can make
                    // it grow. A span from an earlier call then still points to the old array.
                    if (count == quads.Length)
                        Array.Resize(ref quads, count * 2);
                    ref var q = ref quads[count++];
                    q.Sprite = e.Sprite;
                    q.Colour = colour;
                    q.Light = c.Light;
                    q.Ground = band == 0;
                    q.Depth = depth;
                    // Play runs through the frames once in a life, Cycle so many times a second
                    // from a random start; otherwise one random frame stays.
                    q.Phase = e.Play ? t : e.Cycle > 0 ? (b.Phase + b.Age * e.Cycle) % 1 : b.Phase;
                    Place(ref q, l, e, c, b, size, e.High.At(t), t, fx.Scale);
                }
        }
    }

    static void Place(ref Quad q, in Live l, Emitter e, Coat c, in Bit b, float size, float high, float t, float scale)
    {
        q.At = e.Stick ? l.At + Out(l, b.At * scale) : b.At;
        // The extra width of an outline shrinks with particles narrower than .4: at .2 it is half,
        // so it does not swallow them.
        float share = c.Size.At(t), wide = size * l.Scale.X, more = c.Wider * Math.Min(1, wide * 2.5f), tall = wide * high * share + more;
        // Taken before the coat's share is applied, so the shift goes by the particle's size and
        // not by the coat's.
        var shift = c.Shift * wide;
        wide = wide * share + more;
        if (e.Tumble != 0)
            tall *= MathF.Cos(b.Age * e.Tumble + b.Phase * 9);
        if (e.Stand == Stand.Flat)
        {
            var (sin, cos) = MathF.SinCos(b.Turn);
            // The height was reckoned with the scale of x, but on the ground it runs along z.
            tall *= l.Scale.Z / l.Scale.X;
            q.U = (l.X * cos + l.Z * sin) * wide;
            q.V = (l.Z * cos - l.X * sin) * tall;
            q.At += new Vector3(shift.X, .02f, shift.Y);
            return;
        }
        if (e.Stand == Stand.Beam)
        {
            var side = new Vector3(-l.Z.Y, l.Z.X, 0);
            // A beam straight along z has no side in the picture plane, and normalizing a zero
            // vector would give NaN.
            side = side.LengthSquared() < .0001f ? Vector3.UnitY : Vector3.Normalize(side);
            // The length comes from the effect's scale alone; size sets just the thickness.
            q.U = l.Z * l.Scale.Z;
            q.V = side * tall;
            return;
        }
        float turn = b.Turn;
        // An effect turned to the left is mirrored in x, as its pictures still face the camera.
        var left = l.X.X < -.01f;
        if (e.Stand is Stand.Dart or Stand.Streak)
        {
            // A dart points along the effect's own motion, or along its x axis while that is
            // slower than about .45 metres a second.
            var go = e.Stand == Stand.Streak ? b.Go : l.Go.LengthSquared() > .2f ? l.Go : l.X;
            turn = MathF.Atan2(go.Y, go.X);
            // The direction already holds left or right; mirroring would turn it round again.
            left = false;
            if (e.Stand == Stand.Streak)
                wide += e.Stretch * MathF.Sqrt(go.X * go.X + go.Y * go.Y);
        }
        var (s, co) = MathF.SinCos(turn);
        q.U = new Vector3(left ? -co : co, s, 0) * wide;
        q.V = new Vector3(left ? s : -s, co, 0) * tall;
        q.At += new Vector3(left ? -shift.X : shift.X, shift.Y, 0);
        // Raised by half its height without the outline, so the picture stands on its place and
        // the outline reaches below it as far as above.
        if (e.Stand == Stand.Foot)
            q.At += q.V / 2 - new Vector3(0, more / 2, 0);
    }
}
