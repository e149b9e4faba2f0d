/*
 * Turns chord names into pitch classes, C being 0, and picks the MIDI notes a group of voices
 * plays for a row of chords. Read splits a name into root, kind and slash bass, taking both notes
 * through Letter. Choose lists the placings of each chord with Options, rates each one alone with
 * Shape and each step between neighbours with Move, and keeps the cheapest chain by dynamic
 * programming. An unknown kind or a chord without room ends in a FormatException.
 */
namespace Art.Sound;

/// <summary>A chord by name: pitch classes above its root, and the bass if another note lies below.</summary>
public sealed record Chord(string Name, int Root, int Bass, int[] Tones)
{
    /// <summary>
    /// Semitones above the root. The order counts: Options drops the first entry as the root, and
    /// later cuts from the end when voices are still too few.
    /// </summary>
    static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["5"] = [0, 7], ["6"] = [0, 4, 7, 9], ["m6"] = [0, 3, 7, 9], ["69"] = [0, 4, 7, 9, 14],
        ["7"] = [0, 4, 7, 10], ["m7"] = [0, 3, 7, 10], ["maj7"] = [0, 4, 7, 11], ["mM7"] = [0, 3, 7, 11],
        ["9"] = [0, 4, 7, 10, 14], ["m9"] = [0, 3, 7, 10, 14], ["maj9"] = [0, 4, 7, 11, 14], ["add9"] = [0, 4, 7, 14], ["madd9"] = [0, 3, 7, 14],
        ["11"] = [0, 7, 10, 14, 17], ["m11"] = [0, 3, 7, 10, 17], ["13"] = [0, 4, 10, 14, 21], ["7b9"] = [0, 4, 7, 10, 13], ["7#9"] = [0, 4, 7, 10, 15],
        ["sus2"] = [0, 2, 7], ["sus4"] = [0, 5, 7], ["7sus4"] = [0, 5, 7, 10], ["dim"] = [0, 3, 6], ["dim7"] = [0, 3, 6, 9], ["m7b5"] = [0, 3, 6, 10], ["aug"] = [0, 4, 8],
    };

    /// <summary>
    /// Takes one note off the front and moves the caller's span past it, so that reading goes on
    /// behind it. The span must not be empty.
    /// </summary>
    public static int Letter(ref ReadOnlySpan<char> text)
    {
        // The place in the string is the semitone, the blanks being the black keys: F gives 5, B
        // gives 11.
        var pitch = "C D EF G A B".IndexOf(text[0]);
        if (pitch < 0) throw new FormatException("Unknown note " + text.ToString());
        text = text[1..];
        if (text.Length > 0 && text[0] is '#' or 'b')
        {
            // A flat adds 11 instead of taking 1, which keeps the sum positive: Cb gives 11, and
            // Bb gives 22 % 12 = 10.
            pitch += text[0] == '#' ? 1 : 11;
            text = text[1..];
        }
        return pitch % 12;
    }

    /// <summary>
    /// "Am7/G" gives root 9, bass 7 and the kind "m7"; without a slash the bass is the root.
    /// </summary>
    public static Chord Read(string name)
    {
        ReadOnlySpan<char> rest = name;
        int root = Letter(ref rest), bass = root;
        var slash = rest.IndexOf('/');
        if (slash >= 0)
        {
            var below = rest[(slash + 1)..];
            bass = Letter(ref below);
            rest = rest[..slash];
        }
        if (!Kinds.TryGetValue(rest.ToString(), out var tones)) throw new FormatException("Unknown chord " + name);
        return new Chord(name, root, bass, tones);
    }

    /// <summary>
    /// A remainder of 0 holds for negative differences too, so the octave does not matter: A minor
    /// has 60, as 9 + 3 - 60 = -48.
    /// </summary>
    public bool Has(int midi) => Tones.Any(t => (Root + t - midi) % 12 == 0);
}

/// <summary>Spreads chords over voices so that each voice moves as little as it can.</summary>
static class Voicing
{
    /// <summary>Finds the smoothest way round the whole loop, its last chord leading back to the first.</summary>
    public static int[][] Choose(IReadOnlyList<Chord> chords, int voices, int low, int high)
    {
        var options = chords.Select(c => Options(c, voices, low, high)).ToArray();
        var cost = new double[chords.Count][];
        var from = new int[chords.Count][];
        // cost[i][o] is the cheapest total of any chain that ends in placing o of chord i, and
        // from[i][o] the placing before it on that chain.
        for (var i = 0; i < chords.Count; i++)
        {
            cost[i] = new double[options[i].Count];
            from[i] = new int[options[i].Count];
            for (var o = 0; o < options[i].Count; o++)
            {
                cost[i][o] = Shape(options[i][o], low, high);
                if (i == 0) continue;
                var best = double.MaxValue;
                for (var p = 0; p < options[i - 1].Count; p++)
                {
                    var way = cost[i - 1][p] + Move(options[i - 1][p], options[i][o], chords[i - 1], chords[i]);
                    if (way < best) { best = way; from[i][o] = p; }
                }
                cost[i][o] += best;
            }
        }
        var result = new int[chords.Count][];
        // The choices can only be read backwards, from the cheapest end along from. There must be
        // at least one chord.
        var at = Array.IndexOf(cost[^1], cost[^1].Min());
        for (var i = chords.Count - 1; i >= 0; i--)
        {
            result[i] = options[i][at];
            at = from[i][at];
        }
        return result;
    }

    /// <summary>All ways to place the chord: the root may be left to the bass, the fifth too when space is short.</summary>
    static List<int[]> Options(Chord chord, int voices, int low, int high)
    {
        var wanted = chord.Tones.Select(t => (chord.Root + t) % 12).ToList();
        // Cmaj9 for three voices: 0 4 7 11 2 loses the root, then the fifth, and 4 11 2 remain.
        if (wanted.Count > voices) wanted.RemoveAt(0);
        if (wanted.Count > voices) wanted.Remove((chord.Root + 7) % 12);
        while (wanted.Count > voices) wanted.RemoveAt(wanted.Count - 1);
        var found = new List<int[]>();
        void Build(List<int> notes)
        {
            if (notes.Count == voices)
            {
                // Voices left over may double a tone, but no wanted one may be missing.
                if (wanted.All(w => notes.Any(n => n % 12 == w))) found.Add([.. notes]);
                return;
            }
            var start = notes.Count == 0 ? low : notes[^1] + 1;
            // Notes rise strictly, at most 10 semitones apart. The two lowest are never
            // neighbouring semitones; higher up these are allowed, and Shape makes them dear.
            for (var n = start; n <= Math.Min(high, notes.Count == 0 ? low + 14 : notes[^1] + 10); n++)
                if (wanted.Contains(n % 12) && (notes.Count == 0 || n - notes[^1] > 1 || notes.Count > 1)) { notes.Add(n); Build(notes); notes.RemoveAt(notes.Count - 1); }
        }
        Build([]);
        if (found.Count == 0) throw new FormatException($"No room for {chord.Name} between {low} and {high}");
        return found;
    }

    static double Shape(int[] notes, int low, int high)
    {
        var cost = Math.Abs(notes.Average() - (low + high) / 2.0) * .25;
        for (var i = 1; i < notes.Length; i++)
        {
            var gap = notes[i] - notes[i - 1];
            if (gap == 1) cost += 3;
            if (gap < 3 && notes[i] < 55) cost += 3; // thick clusters turn to mud below
        }
        // Minor ninths, also with octaves between (13, 25 semitones). A plain semitone has been
        // charged above.
        for (var i = 0; i < notes.Length; i++)
            for (var j = i + 1; j < notes.Length; j++)
                if ((notes[j] - notes[i]) % 12 == 1 && notes[j] - notes[i] > 1) cost += 4;
        return cost;
    }

    static double Move(int[] a, int[] b, Chord before, Chord after)
    {
        double cost = 0;
        for (var i = 0; i < a.Length; i++) cost += Math.Abs(a[i] - b[i]);
        cost += Math.Abs(a[^1] - b[^1]) * .7; // the top voice is heard most
        // 7 is a fifth above the bass, 0 an octave. From 67 over C to 69 over D both give 7, so
        // the step costs 3 more.
        int top = (a[^1] - before.Bass) % 12, next = (b[^1] - after.Bass) % 12;
        if (top == next && top is 0 or 7 && a[^1] != b[^1]) cost += 3; // parallels with the bass
        return cost;
    }
}
