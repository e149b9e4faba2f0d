using System.Globalization;

namespace Engine;

/// <param name="Number">Counted from 1, for messages.</param>
/// <param name="Inset">Belongs to the last line that wasn't.</param>
public readonly record struct SourceLine(int Number, bool Inset, string Text)
{
    public string[] Words => Text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
}

/// <summary>How everything that is written for the game by hand is read: what is seen, heard and played back.</summary>
public static class SourceText
{
    public static IEnumerable<SourceLine> Read(string file) => Lines(File.ReadAllText(file));

    /// <summary>A list with one thing a line.</summary>
    /// <exception cref="FormatException">A line can't be read; the message names it.</exception>
    public static IEnumerable<T> Rows<T>(string file, Func<string[], T> read)
    {
        foreach (var line in Read(file))
        {
            T row;
            try { row = read(line.Words); }
            catch (Exception error) when (error is FormatException or IndexOutOfRangeException)
            {
                throw new FormatException($"{Path.GetFileName(file)}({line.Number}): {(error is FormatException ? error.Message : $"\"{line.Text}\" has too few words")}", error);
            }
            yield return row;
        }
    }

    /// <summary>The lines that say something. A # with a blank behind it begins a remark; "#ff8800" and the note "#4" don't.</summary>
    public static IEnumerable<SourceLine> Lines(string text)
    {
        var number = 0;
        foreach (var raw in text.Split('\n'))
        {
            number++;
            var line = raw.AsSpan()[..Remark(raw)].TrimEnd();
            if (line.Length > 0) yield return new(number, char.IsWhiteSpace(line[0]), line.Trim().ToString());
        }
    }

    static int Remark(string line)
    {
        for (var at = line.IndexOf('#'); at >= 0; at = line.IndexOf('#', at + 1))
            if ((at == 0 || char.IsWhiteSpace(line[at - 1])) && (at == line.Length - 1 || char.IsWhiteSpace(line[at + 1]))) return at;
        return line.Length;
    }

    /// <exception cref="FormatException">It is no number; the message says which word.</exception>
    public static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : throw new FormatException($"\"{text}\" is no number");
}
