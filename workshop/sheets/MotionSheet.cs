/*
 * Draws animation clips as rows of still figures and saves them as one PNG. Write splits each
 * row's text into a figure and a clip, then for each column plays the clip to a moment, draws the
 * figure on the row's ground line and notes time and cues below. Play comes before Draw, as the
 * way it returns shifts the figure sideways.
 */
using Art.Figures;
using SkiaSharp;

namespace Workbench.Sheets;

/// <summary>Contact sheets: one row for each figure and clip, one column for each moment.</summary>
static class MotionSheet
{
    static readonly SKColor Paper = SKColor.Parse("#f3d9a4"), Ink = SKColor.Parse("#3a2446");

    /// <param name="rows">"figure : clip [speed in m/s] [from-to]".</param>
    public static void Write(FigureEasel easel, string file, int columns, float scale, params string[] rows)
    {
        // The largest figure among the rows sets the cell for all; a viewBox wider than 440
        // enlarges it further, so 880 doubles it. Without rows Max throws.
        var size = rows.Select(r => easel.Figure(r.Split(':')[0]).Body).Max(b => b.Size * Math.Max(1, SourceText.Number(b.Drawing.Root("viewBox", "0 0 400 400").Split(' ')[2]) / 440));
        int cell = (int)(420 * size * scale), high = (int)(560 * size * scale);
        using var bitmap = new SKBitmap(columns * cell + 10, rows.Length * high);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(Paper);
        using var font = new SKFont(SKTypeface.Default, 13);
        using var text = new SKPaint { Color = Ink, IsAntialias = true };
        easel.Scale = Math.Max(.5f, scale * 1.4f);
        for (var r = 0; r < rows.Length; r++)
        {
            var (who, words) = (rows[r].Split(':')[0].Trim(), rows[r].Split(':')[1].Split(' ', StringSplitOptions.RemoveEmptyEntries));
            var clip = easel.Figure(who).Body.Moves.Find(words[0]) ?? throw new ArgumentException($"No clip '{words[0]}'.");
            var speed = words.Length > 1 ? SourceText.Number(words[1]) : 0;
            var loops = easel.Figure(who).Body.Moves.Loops(words[0]);
            var ground = (r + 1) * high - 34 * scale - 8;
            using var line = new SKPaint { Color = Ink.WithAlpha(40) };
            canvas.DrawRect(0, ground, bitmap.Width, 1, line);
            for (var c = 0; c < columns; c++)
            {
                // A loop's end is its beginning again, so it is left out: 8 columns of a 1.6 s
                // loop stop at 1.4 s, while a clip that doesn't loop ends at 1.6 s.
                var time = clip.Length * c / (loops ? columns : columns - 1);
                var figure = easel.Figure(who);
                var travelled = figure.Play(words[0], time, speed);
                // Long ways are shortened, so that neighbours stay apart.
                easel.Draw(canvas, figure, (c + .5f) * cell + Math.Clamp(travelled, -.4f, .4f) * 60 * scale, ground, scale);
                // Open at the start and closed at the end, so a cue midway between two columns of
                // a loop goes to the earlier one.
                var cues = clip.Cues.Where(q => q.Time > time - clip.Length / columns / 2 && q.Time <= time + clip.Length / columns / 2).Select(q => "@" + q.Name);
                canvas.DrawText($"{time:0.00} {string.Join(' ', cues)}", c * cell + 6, (r + 1) * high - 4, SKTextAlign.Left, font, text);
            }
            canvas.DrawText($"{who}: {words[0]}  {clip.Length:0.00} s", 6, r * high + 15, SKTextAlign.Left, font, text);
        }
        Png.Save(bitmap, file);
    }
}
