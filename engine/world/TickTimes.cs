using System.Diagnostics;

namespace Engine;

/// <summary>Where a tick spends its time, for the workbench: the stations of a tick, kinds of components, kinds of routines.</summary>
public static class TickTimes
{
    [Kept("a tool of the program, no part of a game")] static readonly Dictionary<object, (long Time, long Bytes)> spent = [];
    [Kept("as above")] static bool watching;
    [Kept("as above")] static object room = "between ticks";
    [Kept("as above")] static long since, bytes;

    public static void Watch()
    {
        watching = true;
        (since, bytes) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
    }

    /// <summary>From here on time counts for that room: a name, or the type of what runs.</summary>
    internal static void Enter(object next)
    {
        if (!watching) return;
        var (now, allocated) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
        var before = spent.GetValueOrDefault(room);
        spent[room] = (before.Time + now - since, before.Bytes + allocated - bytes);
        (room, since, bytes) = (next, now, GC.GetAllocatedBytesForCurrentThread());
    }

    /// <summary>All that was spent, with what was asked of memory.</summary>
    public static IEnumerable<(string Name, double Seconds, long Bytes)> Spent => spent
        .Where(pair => pair.Key is not "between ticks")
        .Select(pair => (Name(pair.Key), pair.Value.Time / (double)Stopwatch.Frequency, pair.Value.Bytes));

    /// <summary>A routine's type is named after its method: "KQShell+&lt;Shine&gt;d__4" is "KQShell.Shine".</summary>
    static string Name(object room) =>
        room is not Type type ? (string)room
        : type.Name[0] == '<' ? $"{type.DeclaringType!.Name.Split('`')[0]}.{type.Name[1..type.Name.IndexOf('>')]}"
        : type.Name.Split('`')[0];
}
