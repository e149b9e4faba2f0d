/*
 * Paints sheets of effects, voices and songs into a folder and writes a table of measurements
 * beside them. PaintAll is an iterator: nothing happens until it is enumerated, and the table is
 * written only after the three pictures have been taken. It yields four paths, then fault texts,
 * in one sequence of strings. Paint builds a sheet from Tile's spectrograms, whose colours come
 * from Heat; SoundReport supplies the table and the faults found in the samples.
 */
using Art.Pen;
using Art.Sound;
using SkiaSharp;
using Theatre.Sound;

namespace Workbench.Sheets;

/// <summary>Contact sheets of all sounds: a spectrogram each, with its loudness above it, and a table of numbers.</summary>
static class SoundSheet
{
    /// <summary>
    /// Pitch range of a tile in Hz, shared by Tile and the grid lines in Paint so that both agree.
    /// Highest must stay below half of Units.Rate, where the spectrum's entries end.
    /// </summary>
    const double Lowest = 40, Highest = 18000;
    const string Sentence = "麥克風開了嗎？什麼？噢！大家快跑，後面有殭屍！";

    /// <summary>Writes the sheets to a folder and returns them, and what is wrong with any sound.</summary>
    public static IEnumerable<string> PaintAll(SoundBook book, string folder)
    {
        Directory.CreateDirectory(folder);
        var studio = new SoundStudio(book, Path.Combine(folder, "music"));
        var effects = book.Names.Where(n => book.Effect(n) != null).AsParallel().AsOrdered().Select(n => studio.Load(book.Find(n)!)!).ToArray();
        var voices = book.Speakers.AsParallel().AsOrdered().Select(s => studio.Load(book.Find($"Voice/{s}Story/{Sentence}")!)! with { Name = s }).ToArray();
        var songs = book.Songs.Select(studio.Record).ToArray();
        yield return Paint(Path.Combine(folder, "effects.png"), effects, 12, 200, 170);
        yield return Paint(Path.Combine(folder, "voices.png"), voices, 3, 800, 260);
        yield return Paint(Path.Combine(folder, "music.png"), songs, 1, 1800, 260);

        List<string> faults = [.. book.Faults], lines = [SoundReport.Head];
        // Reports are made in parallel but arrive here in order on one thread, so the lists need
        // no lock.
        foreach (var (sound, report) in effects.Concat(voices).Concat(songs).AsParallel().AsOrdered().Select(c => (c, new SoundReport(c))))
        {
            lines.Add(report.Line(sound));
            faults.AddRange(report.Faults(sound).Select(f => $"{sound.Name}: {f}"));
        }
        var table = Path.Combine(folder, "sounds.txt");
        File.WriteAllLines(table, lines);
        yield return table;
        foreach (var fault in faults) yield return fault;
    }

    static string Paint(string path, IReadOnlyList<Samples> sounds, int columns, int width, int height)
    {
        var rows = (sounds.Count + columns - 1) / columns;
        using var bitmap = new SKBitmap(columns * width, rows * height);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(new SKColor(18, 16, 26));
        var tiles = sounds.AsParallel().AsOrdered().Select(c => Tile(c, width - 8, height - 56)).ToArray();
        using var font = new SKFont(Letters.Face, 14);
        using var white = new SKPaint { Color = SKColors.White, IsAntialias = true };
        using var grey = new SKPaint { Color = new SKColor(255, 255, 255, 60) };
        using var line = new SKPaint { Color = new SKColor(120, 230, 160), IsAntialias = true, StrokeWidth = 1.2f };
        for (var i = 0; i < sounds.Count; i++)
        {
            int x = i % columns * width + 4, y = i / columns * height;
            canvas.Save();
            canvas.ClipRect(new SKRect(x, y, x + width - 58, y + 20));
            canvas.DrawText(sounds[i].Name, x, y + 15, SKTextAlign.Left, font, white);
            canvas.Restore();
            canvas.DrawText($"{sounds[i].Seconds:f2} s", x + width - 10, y + 15, SKTextAlign.Right, font, white);
            canvas.DrawBitmap(tiles[i], x, y + 52, SKSamplingOptions.Default);
            foreach (var hz in (double[])[100, 1000, 10000])
            {
                // Same logarithmic scale as in Tile: 1000 Hz lies at log 25 / log 450 = .53 of the
                // height from the bottom.
                var h = y + 52 + (float)((tiles[i].Height - 1) * (1 - Math.Log(hz / Lowest) / Math.Log(Highest / Lowest)));
                canvas.DrawLine(x, h, x + width - 8, h, grey);
            }
            var steps = Loudness.Steps(sounds[i].Channel(0));
            SKPoint last = default;
            for (var px = 0; px < width - 8; px++)
            {
                // Takes at least one step even when there are fewer steps than pixels: with 96
                // steps on 192 pixels, pixels 4 and 5 both read step 2. The long keeps the product
                // from overflowing.
                int from = (int)((long)px * steps.Length / (width - 8)), to = Math.Max(from + 1, (int)((px + 1L) * steps.Length / (width - 8)));
                var level = 10 * Math.Log10(steps[from..Math.Min(to, steps.Length)].Average() + 1e-7);
                // The range from -50 to 0 dB spans 32 pixels, so -25 dB lies 16 above the base
                // line.
                var point = new SKPoint(x + px, y + 50 - (float)Math.Clamp((level + 50) / 50, 0, 1) * 32);
                if (px > 0) canvas.DrawLine(last, point, line);
                last = point;
            }
            tiles[i].Dispose();
        }
        return Png.Save(bitmap, path);
    }

    static SKBitmap Tile(Samples sound, int width, int height)
    {
        var x = sound.Channel(0);
        var picture = new SKBitmap(width, height);
        var size = sound.Seconds > 5 ? 8192 : 2048;
        for (var px = 0; px < width; px++)
        {
            var centre = (int)((px + .5) * x.Length / width);
            var power = Spectrum.Power(x, centre - size / 2, size);
            for (var py = 0; py < height; py++)
            {
                double low = Lowest * Math.Pow(Highest / Lowest, 1 - (py + 1.0) / height), high = Lowest * Math.Pow(Highest / Lowest, 1 - (double)py / height);
                double a = low * size / Units.Rate, b = high * size / Units.Rate, p = 0;
                // Low rows are narrower than one spectrum entry and are blended from two
                // neighbours; wider rows take the strongest entry, so a thin tone isn't averaged
                // away.
                if (b - a < 1) p = power[(int)a] + (power[Math.Min((int)a + 1, power.Length - 1)] - power[(int)a]) * (a - (int)a);
                else for (var i = (int)a; i <= (int)b && i < power.Length; i++) p = Math.Max(p, power[i]);
                picture.SetPixel(px, py, Heat(Math.Clamp((10 * Math.Log10(p + 1e-12) + 85) / 75, 0, 1)));
            }
        }
        return picture;
    }

    /// <summary>
    /// Runs from black through purple and orange to white: .5 gives red .6, green 0 and blue .55,
    /// and 1 gives all three in full.
    /// </summary>
    static SKColor Heat(double v) => new(
        (byte)(255 * Math.Clamp(v * 2.2 - .5, 0, 1)), (byte)(255 * Math.Clamp(v * 2 - 1, 0, 1)),
        (byte)(255 * Math.Clamp(v < .45 ? v * 1.6 : v > .8 ? (v - .8) * 5 : 1.35 - v * 1.6, 0, 1)));
}
