using System.Globalization;

namespace Engine;

/// <summary>
/// What happens in the game, one line an event with its game time: spawns, hits, deaths, sections. The same seed writes the
/// same lines, so two runs can be compared and a fight can be read afterwards. Costs nothing while nobody listens.
/// </summary>
public static class EventLog
{
    [WorldState] static Action<string>? listener;

    public static void ListenWith(Action<string>? to) => listener = to;
    public static bool Heard => listener != null;

    public static void Write(string what) => listener?.Invoke(string.Create(CultureInfo.InvariantCulture, $"{Clock.ExactTime,9:0.000}  {what}"));

    /// <summary>With numbers in the text: nothing is put together while nobody listens.</summary>
    public static void Write(FormattableString what)
    {
        if (listener != null) Write(what.ToString(CultureInfo.InvariantCulture));
    }
}
