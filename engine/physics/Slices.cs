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

    /// <summary>A slice's colliders side by side in memory: most pairs are only looked at to find them apart.</summary>
    readonly record struct Seat(Vector128<float> Low, Vector128<float> High, Collider It, bool Trigger);
    [WorldState(Reset = nameof(Clear))] static readonly List<Seat> seats = [];

    static void Clear()
    {
        foreach (var slice in slices) slice.Clear();
        moved.Clear();
        near.Clear();
        seats.Clear();
    }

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
        for (var i = first; i <= last; i++)
            foreach (var it in CollectionsMarshal.AsSpan(slices[i]))
                if (i == Math.Max(first, it.FirstSlice) && Close(centre - it.Place, extent + it.Extent)) near.Add(it);
        return CollectionsMarshal.AsSpan(near);
    }

    /// <summary>Notes every trigger and what is in it. Flying bodies have met everything on their way already.</summary>
    internal static void MeetAll()
    {
        Settle();
        for (var at = 0; at < Count; at++)
        {
            if (slices[at].Count < 2) continue;
            seats.Clear();
            foreach (var it in CollectionsMarshal.AsSpan(slices[at]))
                if (!it.Flies) seats.Add(new Seat((it.Place - it.Extent).AsVector128(), (it.Place + it.Extent).AsVector128(), it, it.Trigger));
            Meet(CollectionsMarshal.AsSpan(seats), at);
        }
    }

    static void Meet(ReadOnlySpan<Seat> all, int slice)
    {
        for (var i = 0; i < all.Length; i++)
        {
            ref readonly var one = ref all[i];
            for (var k = i + 1; k < all.Length; k++)
            {
                ref readonly var other = ref all[k];
                if (!Vector128.LessThanOrEqualAll(one.Low, other.High) || !Vector128.LessThanOrEqualAll(other.Low, one.High)) continue;
                if (!one.Trigger && !other.Trigger) continue;
                var (a, b) = (one.It, other.It);
                if (Math.Max(a.FirstSlice, b.FirstSlice) != slice || !Physics.Reports(a, b)) continue;
                if ((a.Form + b.Form).Distance(a.Place - b.Place, out _) <= 0) Contacts.Touch(a, b, null, default);
            }
        }
    }

    static bool Close(Vector3 apart, Vector3 reach) =>
        MathF.Abs(apart.X) <= reach.X && MathF.Abs(apart.Y) <= reach.Y && MathF.Abs(apart.Z) <= reach.Z;
}
