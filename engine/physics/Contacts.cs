using System.Runtime.InteropServices;

namespace Engine;

public enum ContactPhase { Enter, Stay, Exit }

/// <summary>A contact as one side sees it. Solid ones carry a speed, and a point when there is one.</summary>
public readonly record struct Contact(ContactPhase Phase, Collider Self, Collider Other, bool Solid, Vector3 RelativeVelocity, Vector3? Point);

/// <summary>Who touches whom. After each step both sides of every pair are told, the longest contact first.</summary>
static class Contacts
{
    struct Pair
    {
        internal Collider? A;
        internal Collider B;
        internal int NumberA, NumberB;
        internal long Step;
        internal Vector3 RelativeVelocity;
        internal Vector3? Point;
        internal bool Solid, WasSolid, ToldA, ToldB;
    }

    /// <summary>In order of first contact; pairs that have parted leave holes for a while.</summary>
    [WorldState(Reset = nameof(Clear))] static Pair[] pairs = new Pair[256];
    [WorldState(Reset = nameof(Clear))] static readonly Dictionary<ulong, int> places = [];
    [WorldState] static int count, holes;
    [WorldState] static long step;

    static void Clear()
    {
        Array.Clear(pairs);
        places.Clear();
    }

    internal static void Touch(Collider a, Collider b, Vector3? point, Vector3 relativeVelocity)
    {
        if (a.Number > b.Number) (a, b, relativeVelocity) = (b, a, -relativeVelocity);
        ref var place = ref CollectionsMarshal.GetValueRefOrAddDefault(places, Key(a.Number, b.Number), out var known);
        var solid = !a.Trigger && !b.Trigger;
        if (!known)
        {
            if (count == pairs.Length) Array.Resize(ref pairs, count * 2);
            place = count++;
            pairs[place] = new Pair { A = a, B = b, NumberA = a.Number, NumberB = b.Number, WasSolid = solid, Step = -1 };
        }
        ref var pair = ref pairs[place];
        // A bouncing body meets the same thing several times in a step; its hardest hit counts.
        if (pair.Step == step && relativeVelocity.LengthSquared() <= pair.RelativeVelocity.LengthSquared()) return;
        (pair.Step, pair.Solid, pair.Point, pair.RelativeVelocity) = (step, solid, point, relativeVelocity);
    }

    static ulong Key(int a, int b) => (ulong)a << 32 | (uint)b;

    internal static void Report()
    {
        for (var i = 0; i < count; i++)
        {
            ref var pair = ref pairs[i];
            if (pair.A == null) continue;
            var parted = pair.Step != step;
            if (parted || pair.Solid != pair.WasSolid) End(ref pair);
            if (!parted)
            {
                Go(ref pair);
                continue;
            }
            places.Remove(Key(pair.NumberA, pair.NumberB));
            pair = default;
            holes++;
        }
        step++;
        if (holes > 64 && holes > count / 2) FillHoles();
    }

    static void FillHoles()
    {
        var to = 0;
        for (var i = 0; i < count; i++)
        {
            if (pairs[i].A == null) continue;
            places[Key(pairs[i].NumberA, pairs[i].NumberB)] = to;
            pairs[to++] = pairs[i];
        }
        Array.Clear(pairs, to, count - to);
        (count, holes) = (to, 0);
    }

    // A collider gets a new number each time it is switched on: a pair that names an old one is over for that side.
    static bool Holds(Collider it, int number) => it.Live && it.Number == number;

    static void Go(ref Pair pair)
    {
        if (!Holds(pair.A!, pair.NumberA) || !Holds(pair.B, pair.NumberB)) return;
        var phase = pair.ToldA ? ContactPhase.Stay : ContactPhase.Enter;
        pair.ToldA = true;
        if (pair.A!.Listens) pair.A.Tell(new Contact(phase, pair.A, pair.B, pair.Solid, pair.RelativeVelocity, pair.Point));
        if (!Holds(pair.A, pair.NumberA) || !Holds(pair.B, pair.NumberB)) return;
        phase = pair.ToldB ? ContactPhase.Stay : ContactPhase.Enter;
        pair.ToldB = true;
        if (pair.B.Listens) pair.B.Tell(new Contact(phase, pair.B, pair.A, pair.Solid, -pair.RelativeVelocity, pair.Point));
    }

    static void End(ref Pair pair)
    {
        bool toldA = pair.ToldA, toldB = pair.ToldB;
        (pair.ToldA, pair.ToldB) = (false, false);
        if (toldA && Holds(pair.A!, pair.NumberA)) pair.A!.Tell(new Contact(ContactPhase.Exit, pair.A, pair.B, pair.WasSolid, pair.RelativeVelocity, pair.Point));
        if (toldB && Holds(pair.B, pair.NumberB)) pair.B.Tell(new Contact(ContactPhase.Exit, pair.B, pair.A!, pair.WasSolid, -pair.RelativeVelocity, pair.Point));
        pair.WasSolid = pair.Solid;
    }
}
