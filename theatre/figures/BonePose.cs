using System.Globalization;

namespace Theatre.Figures;

/// <summary>Where each number of a pose lies. Legs and height come first: "lower" clips move those, "upper" clips the rest.</summary>
public static class Channel
{
    public const int Leg = 0, FarLeg = 3, Lift = 6, Turn = 7, Stretch = 8, Travel = 9;
    public const int Lean = 10, Head = 11, Jaw = 12, Arm = 13, FarArm = 17, Reach = 21;
    public const int Upper = Lean, Count = 22;

    internal static readonly Dictionary<string, (int At, int Size)> Words = new()
    {
        ["leg"] = (Leg, 3), ["far-leg"] = (FarLeg, 3), ["lift"] = (Lift, 1), ["turn"] = (Turn, 1), ["stretch"] = (Stretch, 1), ["go"] = (Travel, 1),
        ["lean"] = (Lean, 1), ["head"] = (Head, 1), ["jaw"] = (Jaw, 1), ["arm"] = (Arm, 4), ["far-arm"] = (FarArm, 4), ["reach"] = (Reach, 1),
    };
}

/// <summary>What a pose shows besides its angles: expression, hands, and whether weapons are gripped or put away.</summary>
public sealed record Look(string Face = "", string Hand = "", string FarHand = "", bool Free = false, bool Bare = false, bool Cross = false)
{
    public static readonly Look Calm = new();
}

/// <summary>
/// Joint angles in degrees, read from words such as "lean 12 arm -30 66 leg 30 42 face shout".
/// Positive is the natural bend; arms, legs and head say what one sees, however far the body leans.
/// </summary>
internal sealed class BonePose
{
    public readonly float[] Values = new float[Channel.Count];
    public Look Look = Look.Calm;

    /// <summary>The arms keep their sides when the pose is swapped: a weapon does not change hands.</summary>
    bool steady;

    public BonePose Copy()
    {
        var copy = new BonePose { Look = Look, steady = steady };
        Values.CopyTo(copy.Values, 0);
        return copy;
    }

    /// <summary>Changes the pose by words; "arm+ 5 -3" adds to what is there.</summary>
    public void Apply(ReadOnlySpan<string> words)
    {
        for (var i = 0; i < words.Length; i++)
        {
            var word = words[i];
            switch (word)
            {
                case "face":
                    Look = Look with { Face = Variant(words[++i], "shout hurt dead") };
                    Values[Channel.Jaw] = Look.Face switch { "shout" => 26, "hurt" or "dead" => 12, _ => 0 };
                    continue;
                case "hand": Look = Look with { Hand = Variant(words[++i], "fist open vee") }; continue;
                case "far-hand": Look = Look with { FarHand = Variant(words[++i], "fist open vee") }; continue;
                case "steady": steady = true; continue;
                case "free": Look = Look with { Free = true }; continue;
                case "grip": Look = Look with { Free = false }; continue;
                case "bare": Look = Look with { Bare = true }; continue;
                case "cross": Look = Look with { Cross = true }; continue;
            }
            var add = word.EndsWith('+');
            if (!Channel.Words.TryGetValue(add ? word[..^1] : word, out var channel)) throw new FormatException($"A pose has no word '{word}'.");
            for (var k = 0; k < channel.Size && i + 1 < words.Length && float.TryParse(words[i + 1], CultureInfo.InvariantCulture, out var value); k++, i++)
                Values[channel.At + k] = add ? Values[channel.At + k] + value : value;
        }
    }

    /// <summary>The same pose with near and far limbs exchanged.</summary>
    public BonePose Swapped()
    {
        var swapped = Copy();
        for (var i = 0; i < 3; i++) (swapped.Values[Channel.Leg + i], swapped.Values[Channel.FarLeg + i]) = (Values[Channel.FarLeg + i], Values[Channel.Leg + i]);
        for (var i = 0; i < 4 && !steady; i++) (swapped.Values[Channel.Arm + i], swapped.Values[Channel.FarArm + i]) = (Values[Channel.FarArm + i], Values[Channel.Arm + i]);
        return swapped;
    }

    /// <summary>The same pose with the arms exchanged, whatever the legs do.</summary>
    public BonePose OtherHand()
    {
        var other = Copy();
        for (var i = 0; i < 4; i++) (other.Values[Channel.Arm + i], other.Values[Channel.FarArm + i]) = (Values[Channel.FarArm + i], Values[Channel.Arm + i]);
        return other;
    }

    static string Variant(string word, string known) =>
        word is "calm" or "plain" ? "" : known.Split(' ').Contains(word) ? word : throw new FormatException(SourceFields.Unknown(word, known.Split(' ')));
}
