namespace Engine.Figures;

static class SourceText
{
    /// <summary>The lines of a file that say something, counted from 1. A # begins a remark.</summary>
    public static IEnumerable<(int Number, string Line)> Read(string file)
    {
        var number = 0;
        foreach (var raw in File.ReadLines(file))
        {
            number++;
            var line = raw.Split('#')[0].Trim();
            if (line != "") yield return (number, line);
        }
    }
}
