/*
 * Sorts colliders into slices along x, so that a question or a search for pairs looks only at
 * colliders in the same slices. Place and Leave keep a collider in each slice from its FirstSlice
 * to its LastSlice. Note gathers what moved, and Near and MeetAll settle that first, or they would
 * search old places. Near answers one box; MeetAll goes slice by slice and hands Meet the
 * colliders that don't fly. All of them share static lists, so an answer or a row of edges lasts
 * only until the next use.
 */
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Engine;

/// <summary>Where the colliders lie: the street cut into slices along x. Colliders that moved are put in order before the next question.</summary>
static class Slices
{
    const int Count = 512;
    const float Width = 4;

    [WorldState(Reset = nameof(Clear))] static readonly List<Collider>[] slices = [.. Enumerable.Range(0, Count).Select(_ => new List<Collider>())];
    [WorldState(Reset = nameof(Clear))] static readonly List<Collider> moved = [], near = [];

    /// <summary>A slice's colliders, and a row for each of their six edges: most pairs are only looked at to find them apart, four at once.</summary>
    [WorldState(Reset = nameof(Clear))] static readonly List<Collider> seats = [];
    [Kept("filled anew for each slice")] static float[] edges = [];

    static void Clear()
    {
        foreach (var slice in slices) slice.Clear();
        moved.Clear();
        near.Clear();
        seats.Clear();
    }

    /// <summary>
    /// Slice 256 begins at x = 0, so x = 10 gives 258. Whatever lies beyond -1024 or 1024 falls
    /// into the first or last slice and is still found.
    /// </summary>
    static int At(float x) => (int)Math.Clamp(x / Width + Count / 2, 0, Count - 1);

    internal static void Note(Collider moving) => moved.Add(moving);

    internal static void Settle()
    {
        if (moved.Count == 0) return;
        foreach (var collider in CollectionsMarshal.AsSpan(moved)) collider.Settle();
        moved.Clear();
    }

    internal static void Place(Collider it)
    {
        int first = At(it.Place.X - it.Extent.X), last = At(it.Place.X + it.Extent.X);
        if (first == it.FirstSlice && last == it.LastSlice) return;
        // Must come before the new range is stored, as Leave finds the old slices by the old
        // range.
        Leave(it);
        (it.FirstSlice, it.LastSlice) = (first, last);
        for (var i = first; i <= last; i++) slices[i].Add(it);
    }

    internal static void Leave(Collider it)
    {
        for (var i = it.FirstSlice; i <= it.LastSlice; i++) slices[i].Remove(it);
        (it.FirstSlice, it.LastSlice) = (0, -1);
    }

    /// <summary>All colliders whose bounds meet the box. The answer holds until the next question.</summary>
    internal static ReadOnlySpan<Collider> Near(Vector3 centre, Vector3 extent)
    {
        Settle();
        near.Clear();
        int first = At(centre.X - extent.X), last = At(centre.X + extent.X);
        // A collider in several slices is taken only in the first one it shares with the question:
        // with slices 255 to 258 asked and a collider in 254 to 256, that is 255.
        for (var i = first; i <= last; i++)
            foreach (var it in CollectionsMarshal.AsSpan(slices[i]))
                if (i == Math.Max(first, it.FirstSlice) && Close(centre - it.Place, extent + it.Extent)) near.Add(it);
        return CollectionsMarshal.AsSpan(near);
    }

    /// <summary>Notes every trigger and what is in it, if anybody wants to know. Flying bodies have met everything on their way already.</summary>
    internal static void MeetAll()
    {
        Settle();
        for (var at = 0; at < Count; at++)
        {
            if (slices[at].Count < 2) continue;
            seats.Clear();
            var heard = false;
            foreach (var it in CollectionsMarshal.AsSpan(slices[at]))
            {
                if (it.Flies) continue;
                seats.Add(it);
                heard |= it.Hears = it.Listens;
            }
            if (heard) Meet(CollectionsMarshal.AsSpan(seats), at);
        }
    }

    static void Meet(ReadOnlySpan<Collider> all, int slice)
    {
        // Four spare places end each row, so a load of four that starts at the last collider stays
        // inside its row.
        var row = all.Length + Vector128<float>.Count;
        if (edges.Length < 6 * row) edges = new float[12 * row];
        for (var i = 0; i < all.Length; i++)
        {
            Vector3 low = all[i].Place - all[i].Extent, high = all[i].Place + all[i].Extent;
            (edges[i], edges[row + i], edges[2 * row + i]) = (low.X, low.Y, low.Z);
            (edges[3 * row + i], edges[4 * row + i], edges[5 * row + i]) = (high.X, high.Y, high.Z);
        }
        for (var i = 0; i < all.Length; i++)
        {
            var a = all[i];
            for (var k = i + 1; k < all.Length; k += Vector128<float>.Count)
            {
                var apart = Apart(0, i, k, row) | Apart(1, i, k, row) | Apart(2, i, k, row);
                // A set bit is a collider not apart on any axis; each round clears the lowest.
                // Apart 1010 leaves 0101, so lanes 0 and 2.
                for (var close = ~apart.ExtractMostSignificantBits() & 15; close != 0; close &= close - 1)
                {
                    var at = k + BitOperations.TrailingZeroCount(close);
                    // Spare places hold leftovers. Bits come in rising order, so the rest are
                    // spare too.
                    if (at >= all.Length) break;
                    var b = all[at];
                    if (!a.Hears && !b.Hears || !a.Trigger && !b.Trigger || Math.Max(a.FirstSlice, b.FirstSlice) != slice || !Physics.Reports(a, b)) continue;
                    // Bounds can overlap where roundings don't: two spheres of radius 1, 1.5 apart
                    // in both x and y, are 2.12 apart and don't touch.
                    if ((a.Form + b.Form).Distance(a.Place - b.Place, out _) <= 0) Contacts.Touch(a, b, null, default);
                }
            }
        }
    }

    /// <summary>Which of four colliders lie beside one along an axis.</summary>
    static Vector128<float> Apart(int axis, int one, int four, int row)
    {
        int low = axis * row, high = (3 + axis) * row;
        return Vector128.GreaterThan(Vector128.LoadUnsafe(ref edges[low + four]), Vector128.Create(edges[high + one])) |
            Vector128.GreaterThan(Vector128.Create(edges[low + one]), Vector128.LoadUnsafe(ref edges[high + four]));
    }

    static bool Close(Vector3 apart, Vector3 reach) =>
        MathF.Abs(apart.X) <= reach.X && MathF.Abs(apart.Y) <= reach.Y && MathF.Abs(apart.Z) <= reach.Z;
}
