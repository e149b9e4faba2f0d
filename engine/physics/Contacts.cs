using System.Numerics;

namespace Engine;

public enum ContactPhase { Enter, Stay, Exit }

/// <summary>A contact as one side sees it. Solid ones carry a speed, and a point when there is one.</summary>
public readonly record struct Contact(ContactPhase Phase, Collider Self, Collider Other, bool Solid, Vector3 RelativeVelocity, Vector3? Point);

/// <summary>Who touches whom. Each step's pairs are compared with those of the step before, in a fixed order, and told to both sides.</summary>
static class Contacts
{
    struct Pair
    {
        internal Collider A, B;
        internal Vector3 RelativeVelocity;
        internal Vector3? Point;
        internal bool Solid, ToldA, ToldB;
    }

    [WorldState(Reset = nameof(Clear))] static ulong[] keys = new ulong[256], oldKeys = new ulong[256];
    [WorldState(Reset = nameof(Clear))] static Pair[] pairs = new Pair[256], oldPairs = new Pair[256];
    [WorldState] static int count, oldCount;

    static void Clear()
    {
        Array.Clear(pairs);
        Array.Clear(oldPairs);
    }

    internal static void Touch(Collider a, Collider b, Vector3? point, Vector3 relativeVelocity)
    {
        if (a.Number > b.Number) (a, b, relativeVelocity) = (b, a, -relativeVelocity);
        if (count == keys.Length)
        {
            Array.Resize(ref keys, count * 2);
            Array.Resize(ref pairs, count * 2);
        }
        keys[count] = (ulong)a.Number << 32 | (uint)b.Number;
        pairs[count++] = new Pair { A = a, B = b, Point = point, RelativeVelocity = relativeVelocity, Solid = !a.Trigger && !b.Trigger };
    }

    internal static void Report()
    {
        Array.Sort(keys, pairs, 0, count);
        DropTwins();
        (keys, oldKeys, pairs, oldPairs) = (oldKeys, keys, oldPairs, pairs);
        int old = oldCount, now = oldCount = count;
        count = 0;

        // From here on the present pairs are in oldKeys and oldPairs, where the next step will look for them.
        for (int n = 0, o = 0; n < now || o < old;)
        {
            if (o == old || (n < now && oldKeys[n] < keys[o])) Go(oldKeys[n], ref oldPairs[n++]);
            else if (n == now || keys[o] < oldKeys[n]) End(keys[o], ref pairs[o++]);
            else
            {
                if (pairs[o].Solid == oldPairs[n].Solid) (oldPairs[n].ToldA, oldPairs[n].ToldB) = (pairs[o].ToldA, pairs[o].ToldB);
                else End(keys[o], ref pairs[o]);
                Go(oldKeys[n], ref oldPairs[n++]);
                o++;
            }
        }
    }

    /// <summary>A bouncing body meets the same thing several times in a step; its hardest hit counts.</summary>
    static void DropTwins()
    {
        var unique = 0;
        for (var i = 0; i < count; i++)
        {
            if (i == 0 || keys[i] != keys[unique - 1]) (keys[unique], pairs[unique++]) = (keys[i], pairs[i]);
            else if (pairs[i].RelativeVelocity.LengthSquared() > pairs[unique - 1].RelativeVelocity.LengthSquared()) pairs[unique - 1] = pairs[i];
        }
        count = unique;
    }

    // A collider gets a new number each time it is switched on: a pair that names an old one is over for that side.
    static bool Holds(Collider it, ulong number) => it.Live && (uint)it.Number == (uint)number;

    static void Go(ulong key, ref Pair pair)
    {
        if (!Holds(pair.A, key >> 32) || !Holds(pair.B, key)) return;
        var phase = pair.ToldA ? ContactPhase.Stay : ContactPhase.Enter;
        pair.ToldA = true;
        pair.A.Tell(new Contact(phase, pair.A, pair.B, pair.Solid, pair.RelativeVelocity, pair.Point));
        if (!Holds(pair.A, key >> 32) || !Holds(pair.B, key)) return;
        phase = pair.ToldB ? ContactPhase.Stay : ContactPhase.Enter;
        pair.ToldB = true;
        pair.B.Tell(new Contact(phase, pair.B, pair.A, pair.Solid, -pair.RelativeVelocity, pair.Point));
    }

    static void End(ulong key, ref Pair pair)
    {
        if (pair.ToldA && Holds(pair.A, key >> 32)) pair.A.Tell(new Contact(ContactPhase.Exit, pair.A, pair.B, pair.Solid, pair.RelativeVelocity, pair.Point));
        if (pair.ToldB && Holds(pair.B, key)) pair.B.Tell(new Contact(ContactPhase.Exit, pair.B, pair.A, pair.Solid, -pair.RelativeVelocity, pair.Point));
    }
}
