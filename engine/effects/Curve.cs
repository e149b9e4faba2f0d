/*
 * Turns short texts into numbers, colours, ranges and curves, and supplies repeatable chance. A
 * curve is worked out once, when it is built: its text becomes keys, the keys get times, and 33
 * samples go into a table, so At is a mere lookup. Number holds the readers that curves of floats
 * and colours are built with. Range draws its values from a Luck passed by ref, since a copied
 * Luck would repeat its numbers.
 */
using System.Globalization;
using System.Numerics;
namespace Engine.Effects;

/// A value over a life from 0 to 1, written "1>2>0": equal steps, or "1>1@.8>0" with times. ">>" starts fast and settles.
public sealed class Curve<T>
{
    /// <summary>
    /// The table has one entry more than steps, so t = 1 has its own. A t between two entries takes
    /// the lower: .99 gives entry 31.
    /// </summary>
    const int Steps = 32;
    readonly T[] table = new T[Steps + 1];
    public T At(float t) => table[(int)(Math.Clamp(t, 0, 1) * Steps)];

    public Curve(string text, Func<string, T> read, Func<T, T, float, T> mix)
    {
        var keys = new List<(float At, T Value, bool Ease)>();
        var ease = false;
        var parts = text.Split('>');
        foreach (var part in parts)
        {
            if (part == "")
            {
                // "0>>1" splits into "0", "" and "1": the empty part marks the key after it.
                ease = true;
                continue;
            }
            var p = part.Split('@');
            keys.Add((p.Length > 1 ? Number.Read(p[1]) : -1, read(p[0]), ease));
            ease = false;
        }
        for (int i = 0; i < keys.Count; i++)
        {   // keys without a time stand evenly between their neighbours that have one
            if (keys[i].At >= 0)
                continue;
            if (i == 0)
            {
                keys[0] = keys[0] with
                {
                    At = 0
                };
                continue;
            }
            int next = i;
            while (next < keys.Count - 1 && keys[next].At < 0)
                next++;
            // For "1>2>0" the middle key gets 0 + (1 - 0) / 2 = .5, then the last gets .5 + (1 -
            // .5) / 1 = 1.
            float end = keys[next].At < 0 ? 1 : keys[next].At, from = keys[i - 1].At;
            keys[i] = keys[i] with
            {
                At = from + (end - from) / (next - i + 1)
            };
        }
        for (int s = 0, k = 0; s <= Steps; s++)
        {
            float t = (float)s / Steps;
            while (k < keys.Count - 1 && t > keys[k + 1].At)
                k++;
            if (k == keys.Count - 1 || t <= keys[k].At)
            {
                table[s] = keys[k].Value;
                continue;
            }
            // Here t is later than key k and not later than the next, so the divisor is above 0
            // even where keys share a time.
            float x = (t - keys[k].At) / (keys[k + 1].At - keys[k].At);
            if (keys[k + 1].Ease)
                x = 1 - MathF.Pow(1 - x, 3);
            table[s] = mix(keys[k].Value, keys[k + 1].Value, x);
        }
    }
}

public static class Number
{
    public static float Read(string s) => float.Parse(s, NumberStyles.Float, CultureInfo.InvariantCulture);
    public static Curve<float> Curve(string s) => new(s, Read, float.Lerp);
    /// rrggbb or rrggbbaa
    public static Vector4 Colour(string s)
    {
        var v = uint.Parse(s.Length == 6 ? s + "ff" : s, NumberStyles.HexNumber);
        return new Vector4(v >> 24, v >> 16 & 255, v >> 8 & 255, v & 255) / 255;
    }
    public static Curve<Vector4> Colours(string s) => new(s, Colour, Vector4.Lerp);
}

/// "2~5": any value between.
public readonly record struct Range(float Min, float Max)
{
    public static Range Read(string s)
    {
        var p = s.Split('~');
        // A single number is both ends: "3" gives 3 to 3.
        return new(Number.Read(p[0]), Number.Read(p[^1]));
    }
    public float Pick(ref Luck luck) => Min + (Max - Min) * luck.Next();
}

/// Repeatable chance, small enough to live in every effect.
public struct Luck(uint seed)
{
    uint s = seed * 0x9E3779B9;
    public float Next()
    {
        uint z = s += 0x9E3779B9;
        z = (z ^ z >> 16) * 0x21F0AAAD;
        z = (z ^ z >> 15) * 0x735A2D97;
        z ^= z >> 15;
        // The top 24 bits fit a float exactly, so the result stays below 1.
        return (z >> 8) * (1f / (1 << 24));
    }
    public float Sway() => Next() * 2 - 1;
}
