using System.Collections.Concurrent;

namespace Theatre.Figures;

/// <summary>
/// The motions of one kind of body, read from a text file and the file it builds on.
/// Finds a clip by the name that the game asks for, such as "upper_Shoot_EquipRifle".
/// </summary>
public sealed class Moves
{
    /// <summary>What a name led to. Exact is false when words of the name had to be ignored to find a motion.</summary>
    public sealed record Match(string Motion, BodyPart Part, string[] Tags, float Length, bool Exact);

    /// <param name="Other">The arms change places: for those who strike with the far hand.</param>
    sealed record Motion(string Text, bool Loop, bool Lag, bool Other, string Place);

    readonly Moves? basis;
    readonly bool forgiving;
    readonly Dictionary<string, string[]> poses = [];
    readonly Dictionary<string, Motion> motions = [];
    readonly Dictionary<string, string[]> weapons = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, string[]> names = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, BodyPart> parts = new() { ["whole"] = BodyPart.Whole, ["lower"] = BodyPart.Lower, ["upper"] = BodyPart.Upper };
    readonly ConcurrentDictionary<string, Clip?> clips = [];
    readonly ConcurrentDictionary<string, Recording> recordings = [];

    internal Moves(string file, Func<string, Moves> load, bool forgiving)
    {
        this.forgiving = forgiving;
        foreach (var (number, _, line) in SourceText.Read(file))
        {
            try
            {
                var words = Words(line);
                if (words[0] == "base") basis = load(words[1]);
                else if (words[0] == "part") parts[words[1]] = Enum.Parse<BodyPart>(words[2], true);
                else if (words[0] == "weapon") weapons[words[1]] = words[2..];
                else if (words[0] == "name") foreach (var name in words[1].Split(',')) names[name] = words[2..];
                else if (words[1] == "=") poses[words[0]] = words[2..];
                else if (line.IndexOf(':') is > 0 and var colon)
                {
                    var head = Words(line[..colon]);
                    motions[head[0]] = new Motion(line[(colon + 1)..], head.Contains("loop"), !head.Contains("crisp"), head.Contains("other"), $"{Path.GetFileName(file)}({number})");
                }
                else throw new FormatException("Neither a pose nor a motion.");
            }
            catch (Exception e) when (e is not IOException) { throw new FormatException($"{Path.GetFileName(file)}({number}): {e.Message}", e); }
        }
    }

    /// <summary>The clip of this name, or none. The same name always gives the same object.</summary>
    public Clip? Find(string name) => clips.TryGetValue(name, out var clip) ? clip : clips.GetOrAdd(name, forgiving ? BuildOrNone : Build);

    /// <summary>All motions authored for this body, its own and inherited ones.</summary>
    public IEnumerable<string> Authored => Chain().SelectMany(m => m.motions.Keys).Distinct();

    /// <summary>Standing still with an expression: calm, shout, hurt or dead. For portraits.</summary>
    public Clip Expression(string face) => clips.GetOrAdd("expression " + face, name =>
        new Clip(name, BodyPart.Whole, new Recording($"0 stand face {face}", false, false, 0, p => Pose(p, [], 0), p => PoseTexts(p, []).First()), []))!;

    /// <summary>True when the motion is meant to repeat.</summary>
    public bool Loops(string name) => Resolve(name) is { } match && Text(match.Motion, match.Tags) is { Loop: true };

    Clip? BuildOrNone(string name)
    {
        try { return Build(name); }
        catch (FormatException e)
        {
            Log.Error(e.Message);
            return null;
        }
    }

    Clip? Build(string name)
    {
        if (Resolve(name) is not { } match) return null;
        var key = $"{match.Motion}.{string.Join('.', match.Tags)} {match.Length}";
        var recording = recordings.GetOrAdd(key, _ =>
        {
            var motion = Text(match.Motion, match.Tags) ?? throw new FormatException($"The motion of \"{name}\": {SourceFields.Unknown(match.Motion, Authored)}");
            try
            {
                return new Recording(Keys(motion), motion.Loop, motion.Lag, match.Length, p => motion.Other ? Pose(p, match.Tags, 0).OtherHand() : Pose(p, match.Tags, 0), p => PoseTexts(p, match.Tags).First());
            }
            catch (Exception e) { throw new FormatException($"{motion.Place}: motion '{match.Motion}': {e.Message}", e); }
        });
        // Footfalls belong to the legs, everything else to the arms, so that a pair of half clips reports each thing once.
        var cues = recording.Cues.Where(c => match.Part == BodyPart.Whole || c.Name == "step" == (match.Part == BodyPart.Lower));
        return new Clip(name, match.Part, recording, [.. cues]) { Steps = match.Motion is "walk" or "run" };
    }

    /// <summary>
    /// Reads a name as part, action, weapon and further words: "upper_Shoot_EquipRifle", "whole_Melee_EquipEX_Combo2".
    /// The longest run of its words that is known names the motion. A motion's own name works too: "run", "shoot.rifle".
    /// </summary>
    public Match? Resolve(string name)
    {
        name = name.TrimStart('_');
        var dots = name.Split('.');
        if (Text(dots[0], dots[1..]) != null) return new Match(dots[0], BodyPart.Whole, dots[1..], 0, true);

        var start = Chain().SelectMany(m => m.parts.Keys).FirstOrDefault(p => name.StartsWith(p + "_", StringComparison.OrdinalIgnoreCase));
        if (start == null) return null;
        var part = Chain().Select(m => m.parts.TryGetValue(start, out var found) ? found : (BodyPart?)null).First(p => p != null)!.Value;
        var words = name[start.Length..].Split('_', StringSplitOptions.RemoveEmptyEntries).ToList();
        string[] tags = [];
        for (var i = 0; i < words.Count; i++)
        {
            var weapon = words[i].StartsWith("Equip") ? words[i][5..] : words[i][0] == 'W' ? words[i][1..] : "";
            var kind = weapon.TrimEnd('0', '1', '2', '3', '4', '5', '6', '7', '8', '9');
            if (Chain().Select(m => m.weapons.GetValueOrDefault(weapon) ?? m.weapons.GetValueOrDefault(kind)).FirstOrDefault(t => t != null) is not { } found) continue;
            tags = found;
            if (weapon.Length > kind.Length && !Chain().Any(m => m.weapons.ContainsKey(weapon))) words[i] = weapon[kind.Length..]; else words.RemoveAt(i);
            break;
        }
        for (var n = words.Count; n > 0; n--)
        {
            var action = string.Join('_', words.Take(n));
            var entry = Chain().Select(m => m.names.GetValueOrDefault(action)).FirstOrDefault(e => e != null);
            if (entry == null) continue;
            var motion = entry[0].Split('.');
            var length = entry.Length > 1 ? SourceText.Number(entry[1]) : 0;
            return new Match(motion[0], part, motion.Length > 1 ? motion[1..] : tags, length, n == words.Count);
        }
        return null;
    }

    /// <summary>"like combo1.blade" takes over the keys of another motion.</summary>
    string Keys(Motion motion)
    {
        var words = Words(motion.Text);
        if (words[0] != "like") return motion.Text;
        var name = words[1].Split('.');
        return Text(name[0], name[1..])?.Text ?? throw new FormatException($"There is no motion '{words[1]}'.");
    }

    IEnumerable<Moves> Chain()
    {
        for (var m = this; m != null; m = m.basis) yield return m;
    }

    /// <summary>The most special text first: "aim.rifle" before "aim.gun" before "aim", and the own file before its base.</summary>
    Motion? Text(string name, string[] tags) =>
        tags.Append("").SelectMany(t => Chain().Select(m => m.motions.GetValueOrDefault(t == "" ? name : name + "." + t))).FirstOrDefault(m => m != null);

    IEnumerable<string[]> PoseTexts(string name, string[] tags) =>
        tags.Append("").SelectMany(t => Chain().Select(m => m.poses.GetValueOrDefault(t == "" ? name : name + "." + t))).OfType<string[]>();

    BonePose Pose(string name, string[] tags, int skip)
    {
        var text = PoseTexts(name, tags).Skip(skip).FirstOrDefault() ?? throw new FormatException($"There is no pose '{name}'.");
        if (text.Length == 0 || Channel.Words.ContainsKey(text[0].TrimEnd('+')) || text[0] is "face" or "hand")
        {
            var fresh = new BonePose();
            fresh.Apply(text);
            return fresh;
        }
        // A pose that builds on its own name means the next, more general one.
        var pose = (text[0] == name ? Pose(name, tags, skip + 1) : Pose(text[0], tags, 0)).Copy();
        pose.Apply(text.AsSpan(1));
        return pose;
    }

    static string[] Words(string text) => text.Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries);
}
