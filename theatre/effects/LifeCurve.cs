/*
 * Reads the short notations for values in effect texts: curves over a life, colours and spans. A
 * LifeCurve parses its keys once and works out a table of evenly spaced values, so that a later
 * lookup is only an index. EffectValue supplies the reader and the mixing function for each type
 * of curve, and Span picks a value between two bounds.
 */
using System.Globalization;
namespace Theatre.Effects;

/// <summary>A value over a life from 0 to 1, written "1>2>0": equal steps, or "1>1@.8>0" with times. ">>" starts fast and settles.</summary>
public sealed class LifeCurve<T>
{
    const int Steps = 32;

    /// <summary>
    /// Settles belongs to the way that leads to this key, not to the one after it.
    /// </summary>
    readonly record struct Key(float At, T Value, bool Settles);

    readonly T[] table = new T[Steps + 1];

    public LifeCurve(string text, Func<string, T> read, Func<T, T, float, T> mix)
    {
        var keys = Read(text, read);
        for (int step = 0, k = 0; step <= Steps; step++)
        {
            var t = (float)step / Steps;
            while (k < keys.Count - 1 && t > keys[k + 1].At) k++;
            // Before the first key and after the last one the value stands still.
            if (k == keys.Count - 1 || t <= keys[k].At)
            {
                table[step] = keys[k].Value;
                continue;
            }
            // The time lies after key k and not after the next, so the gap is above 0 even where
            // two keys share a time; such a pair makes a jump.
            var part = (t - keys[k].At) / (keys[k + 1].At - keys[k].At);
            // A quarter of the way through "1>>0" the part is 1 - .75³ = .58, so the value is
            // already down to .42.
            if (keys[k + 1].Settles) part = 1 - MathF.Pow(1 - part, 3);
            table[step] = mix(keys[k].Value, keys[k + 1].Value, part);
        }
    }

    /// <summary>
    /// Takes the table's step at or below the time, without mixing: .99 gives step 31, and only 1
    /// or more gives the last.
    /// </summary>
    public T At(float life) => table[(int)(Math.Clamp(life, 0, 1) * Steps)];

    static List<Key> Read(string text, Func<string, T> read)
    {
        var keys = new List<Key>();
        var settles = false;
        foreach (var word in text.Split('>'))
        {
            if (word == "")
            {
                settles = true;
                continue;
            }
            var parts = word.Split('@');
            // -1 marks a key without a time until the loop below gives it one.
            keys.Add(new(parts.Length > 1 ? SourceText.Number(parts[1]) : -1, read(parts[0]), settles));
            settles = false;
        }
        // Keys without a time stand evenly between their neighbours that have one.
        for (var i = 0; i < keys.Count; i++)
        {
            if (keys[i].At >= 0) continue;
            if (i == 0)
            {
                keys[0] = keys[0] with { At = 0 };
                continue;
            }
            var next = i;
            while (next < keys.Count - 1 && keys[next].At < 0) next++;
            float end = keys[next].At < 0 ? 1 : keys[next].At, from = keys[i - 1].At;
            // Works from left to right, so the key before has its time already. In "1>2>0" the
            // middle key gets 0 + 1 / 2 = .5 and the last .5 + .5 / 1 = 1.
            keys[i] = keys[i] with { At = from + (end - from) / (next - i + 1) };
        }
        return keys;
    }
}

/// <summary>How effect texts write their values.</summary>
public static class EffectValue
{
    public static LifeCurve<float> Curve(string text) => new(text, SourceText.Number, float.Lerp);

    /// <summary>rrggbb or rrggbbaa</summary>
    public static Vector4 Colour(string text)
    {
        // Six digits get "ff" added, which makes the colour opaque.
        if (text.Length is not (6 or 8) || !uint.TryParse(text.Length == 6 ? text + "ff" : text, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var v))
            throw new FormatException($"\"{text}\" is no colour, which has six digits, or eight");
        return new Vector4(v >> 24, v >> 16 & 255, v >> 8 & 255, v & 255) / 255;
    }

    public static LifeCurve<Vector4> Colours(string text) => new(text, Colour, Vector4.Lerp);
}

/// <summary>"2~5": any value between.</summary>
public readonly record struct Span(float Min, float Max)
{
    public static Span Read(string text)
    {
        var parts = text.Split('~');
        // A single number is both first and last part, so "3" is 3 to 3.
        return new(SourceText.Number(parts[0]), SourceText.Number(parts[^1]));
    }

    /// <summary>
    /// Takes a draw even if both bounds are equal, so fixing a value doesn't shift the draws that
    /// follow.
    /// </summary>
    public float Pick(ref Dice dice) => Min + (Max - Min) * dice.Next();
}
