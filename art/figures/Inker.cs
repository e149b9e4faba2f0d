/*
 * Renders a sketch to premultiplied RGBA pixels, with an outer line of varying width. Render
 * paints the sketch and its silhouette oversampled, and Nearest finds the closest silhouette pixel
 * for every pixel. From that distance comes a depth inside the line, which Smooth evens out along
 * rows and then columns. The depth becomes the ink's alpha, the painting is laid over it, and
 * Shrink brings the result to the size asked for. With a line of 0 all but painting and shrinking
 * is skipped.
 */
using System.Runtime.InteropServices;

namespace Art.Figures;

/// <summary>
/// Paints one piece and puts the thick outer line around it. The line is made from the distance to the silhouette,
/// so its width can vary: heavier below, and open where a limb grows out of its parent.
/// </summary>
internal static class Inker
{
    /// <summary>
    /// Limit of the depth on both sides, in oversampled pixels.
    /// </summary>
    const float Deep = 14;

    /// <param name="open">Radius around the pivot in which the line is left out.</param>
    /// <param name="bone">Direction from the pivot along the limb.</param>
    public static uint[] Render(PieceSketch sketch, SKRect box, int width, int height, float scale, float line, SKPoint pivot, float open, SKPoint bone)
    {
        // Small scales are oversampled more, so that a unit gets at least about two pixels: scale
        // .375 gives 6 and k = 2.25, scale 1 gives 2.
        var over = Math.Max(2, (int)MathF.Ceiling(2f / scale));
        int w = width * over, h = height * over;
        var k = scale * over;
        using var full = Paint(sketch.Paint, box, w, h, k);
        if (line == 0) return Shrink(full, width, height);
        using var mask = Paint(sketch.PaintSilhouette, box, w, h, k);

        var alpha = mask.GetPixelSpan();
        var nearest = Nearest(alpha, w, h);
        var depth = new float[w * h];                                               // how far inside the ink each pixel lies
        Array.Fill(depth, -Deep);
        for (var y = 0; y < h; y++)
            for (var x = 0; x < w; x++)
            {
                var i = y * w + x;
                var site = nearest[i];
                if (site < 0) continue;
                float dx = x - site % w, dy = y - site / w, distance = MathF.Sqrt(dx * dx + dy * dy), reach = line * k;
                // The coverage of the edge pixel moves the distance by a fraction: full alpha
                // takes off half a pixel, alpha 51 adds .3.
                if (distance > 0) distance += .5f - alpha[site * 4 + 3] / 255f;
                if (distance > reach + 20) continue;
                // dy / distance is 1 straight below the shape, 0 beside it and -1 above, so the
                // line is 1.28, 1 or .72 times as wide.
                if (distance > 0) reach *= 1 + .28f * dy / distance;
                if (open > 0)
                {
                    // Back from oversampled pixels to units of the drawing, in which pivot and
                    // open are given.
                    float px = x / k + box.Left - pivot.X, py = y / k + box.Top - pivot.Y;
                    // The projection on the bone opens the line softly: 3 units or more behind the
                    // pivot it vanishes, at .5 ahead it has half its width, from 4 ahead all of
                    // it.
                    if (px * px + py * py < open * open) reach *= Math.Clamp((px * bone.X + py * bone.Y + 3) / 7, 0, 1);
                }
                depth[i] = Math.Clamp(reach - distance, -Deep, Deep);
            }
        var radius = Math.Clamp((int)(k * 1.2f), 2, 5);
        // The second call swaps step and stride, and so runs down the columns of the result of the
        // first.
        Smooth(depth, w, h, 1, w, radius);
        Smooth(depth, h, w, w, 1, radius);

        using var ink = new SKBitmap(new SKImageInfo(w, h, SKColorType.Rgba8888, SKAlphaType.Premul));
        var to = ink.GetPixelSpan();
        for (var i = 0; i < depth.Length; i++)
        {
            // Depth 0 is the edge and gives half alpha; the line fades over one pixel around it.
            var a = Math.Clamp(depth[i] + .5f, 0, 1);
            to[i * 4] = (byte)(PieceSketch.Ink.Red * a);
            to[i * 4 + 1] = (byte)(PieceSketch.Ink.Green * a);
            to[i * 4 + 2] = (byte)(PieceSketch.Ink.Blue * a);
            to[i * 4 + 3] = (byte)(255 * a);
        }
        // Colour outside the silhouette, such as the outer half of an inner outline, is cut away
        // first, or it would cover the line that is drawn beneath.
        using (var canvas = new SKCanvas(full))
        using (var keep = new SKPaint { BlendMode = SKBlendMode.DstIn }) canvas.DrawBitmap(mask, 0, 0, SKSamplingOptions.Default, keep);
        using (var canvas = new SKCanvas(ink)) canvas.DrawBitmap(full, 0, 0, SKSamplingOptions.Default, null);
        return Shrink(ink, width, height);
    }

    static SKBitmap Paint(Action<SKCanvas> paint, SKRect box, int w, int h, float k)
    {
        var bitmap = new SKBitmap(new SKImageInfo(w, h, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale(k);
        canvas.Translate(-box.Left, -box.Top);
        paint(canvas);
        return bitmap;
    }

    static uint[] Shrink(SKBitmap bitmap, int w, int h)
    {
        using var small = bitmap.Resize(new SKImageInfo(w, h, SKColorType.Rgba8888, SKAlphaType.Premul), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return MemoryMarshal.Cast<byte, uint>(small.GetPixelSpan()).ToArray();
    }

    /// <summary>Running mean over 2r+1 pixels: takes the sawtooth out of the line's edge.</summary>
    static void Smooth(float[] f, int n, int lines, int step, int stride, int r)
    {
        // A copy is needed because the means are written back into f while the window still reads
        // old values.
        var line = new float[n];
        for (var l = 0; l < lines; l++)
        {
            for (var i = 0; i < n; i++) line[i] = f[l * stride + i * step];
            float sum = 0;
            for (var i = 0; i < Math.Min(2 * r + 1, n); i++) sum += line[i];
            // The limit keeps i + r + 1 inside the line. Pixels near both ends keep their value:
            // with n = 10 and r = 2 only 2 to 6 change.
            for (var i = r; i < n - r - 1; i++)
            {
                f[l * stride + i * step] = sum / (2 * r + 1);
                sum += line[i + r + 1] - line[i - r];
            }
        }
    }

    /// <summary>For each pixel the index of the nearest opaque one (exact distance transform, two passes of parabolas).</summary>
    static int[] Nearest(ReadOnlySpan<byte> rgba, int w, int h)
    {
        var column = new int[w * h];                                                // nearest opaque row in the same column
        for (var x = 0; x < w; x++)
        {
            // The way down notes the nearest opaque row above, the way up replaces it where one
            // below is closer. A column without any stays at -1.
            var last = -1;
            for (var y = 0; y < h; y++)
            {
                if (rgba[(y * w + x) * 4 + 3] > 8) last = y;
                column[y * w + x] = last;
            }
            last = -1;
            for (var y = h - 1; y >= 0; y--)
            {
                var i = y * w + x;
                if (column[i] == y) last = y;
                if (last >= 0 && (column[i] < 0 || last - y < y - column[i])) column[i] = last;
            }
        }
        var result = new int[w * h];
        var sites = new int[w];
        var borders = new float[w + 1];
        for (var y = 0; y < h; y++)
        {
            var n = -1;
            for (var q = 0; q < w; q++)
            {
                if (column[y * w + q] < 0) continue;
                // Each column is a parabola of squared distance, and border is where q starts to
                // be nearer than p. With equal row distances, columns 2 and 6 meet at (36 - 4) / 8
                // = 4. A column whose stretch would begin no later than its predecessor's pushes
                // that one out.
                float height = Square(column[y * w + q] - y) + (float)q * q, border = float.NegativeInfinity;
                for (; n >= 0; n--)
                {
                    var p = sites[n];
                    border = (height - Square(column[y * w + p] - y) - (float)p * p) / (2f * (q - p));
                    if (border > borders[n]) break;
                }
                n++;
                sites[n] = q;
                borders[n] = n == 0 ? float.NegativeInfinity : border;
                // The infinite last border stops the search below.
                borders[n + 1] = float.PositiveInfinity;
            }
            for (int q = 0, j = 0; q < w; q++)
            {
                if (n < 0)
                {
                    result[y * w + q] = -1;
                    continue;
                }
                while (borders[j + 1] < q) j++;
                // Row and column are packed into one index, which Render takes apart with / and %.
                result[y * w + q] = column[y * w + sites[j]] * w + sites[j];
            }
        }
        return result;
    }

    static float Square(float a) => a * a;
}
