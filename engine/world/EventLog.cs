using System.Globalization;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// What happens in the game, one line an event with its game time: spawns, hits, deaths, sections. The same seed writes the
/// same lines, so two runs can be compared and a fight can be read afterwards. Costs nothing while nobody listens.
/// </summary>
public static class EventLog
{
    [WorldState] static Action<string>? listener;

    public static void ListenWith(Action<string>? to) => listener = to;

    public static void Write(string what) => listener?.Invoke(string.Create(CultureInfo.InvariantCulture, $"{Clock.ExactTime,9:0.000}  {what}"));

    /// <summary>Takes $"..." in place of a finished text: its parts are asked for only while somebody listens.</summary>
    public static void Write(ref Line what)
    {
        if (listener != null) Write(what.Text.ToStringAndClear());
    }

    [InterpolatedStringHandler]
    public ref struct Line
    {
        internal DefaultInterpolatedStringHandler Text;

        public Line(int letters, int parts, out bool heard)
        {
            heard = listener != null;
            if (heard) Text = new(letters, parts, CultureInfo.InvariantCulture);
        }

        public void AppendLiteral(string text) => Text.AppendLiteral(text);
        public void AppendFormatted<T>(T part, string? format = null) => Text.AppendFormatted(part, format);
    }
}
