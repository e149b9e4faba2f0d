namespace Theatre.Figures;

/// <summary>What turns a bone. The order is the order in which bones are placed: a weapon before the hand that reaches for it.</summary>
public enum Joint
{
    Root, Torso, Head, Jaw, Arm, Fore, Hand, Weapon, FarArm, FarFore, FarHand, FarWeapon,
    Thigh, Shin, Foot, FarThigh, FarShin, FarFoot, Spring,
}

/// <summary>
/// How a loose piece trails behind: pull back to rest, speed kept per step, share of the parent's turning, furthest swing,
/// and how far it hangs from where it was drawn.
/// </summary>
public readonly record struct Spring(float Pull, float Keep, float Follow, float Limit, float Hang, Vector2 End);

public readonly record struct Bone(string Name, Joint Joint, int Parent, Vector2 Pivot, Vector2 Offset, Spring Spring);

/// <summary>A place in the drawing order that shows one of its pictures, or none.</summary>
public sealed record Slot(string Name, int Bone, int Order, Dictionary<string, int> Pictures)
{
    public int Picture(string variant) => Pictures.TryGetValue(variant, out var i) || Pictures.TryGetValue("", out i) ? i : -1;
}

/// <summary>The data of a figure that all its copies share: bones, slots, pictures by number, and its motions.</summary>
public sealed class FigureBody
{
    /// <summary>Drawings are 400 units tall for 1.8 m, with the feet around this point.</summary>
    public static readonly Vector2 Feet = new(200, 400);
    public const float UnitsPerMetre = 400 / 1.8f;

    // From back to front. A piece that is not listed says z="..." and lies just in front of that one.
    static readonly string[] Order = "f-weapon f-hand f-arm f-fore back f-foot f-thigh f-shin foot thigh shin torso neck jaw head mouth face nose lids hat food weapon hand arm fore front".Split(' ');
    static readonly Dictionary<string, string> Parents = new()
    {
        ["torso"] = "root", ["thigh"] = "root", ["shin"] = "thigh", ["foot"] = "shin", ["arm"] = "torso", ["fore"] = "arm", ["hand"] = "fore",
        ["head"] = "torso", ["neck"] = "torso", ["back"] = "torso", ["front"] = "torso",
        ["jaw"] = "head", ["face"] = "head", ["nose"] = "head", ["lids"] = "head", ["mouth"] = "head", ["hat"] = "head",
    };

    readonly Dictionary<string, (int Bone, Vector2 At)> marks = [];
    readonly Dictionary<Joint, int> joints = [];

    public Drawing Drawing { get; }
    public Moves Moves { get; }
    public float Size { get; }
    public Bone[] Bones { get; }
    public Slot[] Slots { get; }
    internal (int Bone, Vector2 At, float Radius)[] Touches { get; }

    internal FigureBody(Drawing drawing, Moves moves)
    {
        Drawing = drawing;
        Moves = moves;
        Size = SourceText.Number(drawing.Choice("size", "1"));

        var firsts = drawing.Pieces.GroupBy(p => p.Slot).ToDictionary(g => g.Key, g => g.OrderBy(p => p.Variant.Length).First());
        string Parent(Piece p) => p.Group.Attribute("on")?.Value ?? (Parents.GetValueOrDefault(p.Stem, "root") is var up && p.Far && up is not ("torso" or "root") ? "f-" + up : up);
        static Vector2 Pivot(Piece p) => Drawing.Point(p.Group.Attribute("pivot")?.Value ?? "200,260") + p.Shift;

        var bones = new List<Bone>();
        var numbers = new Dictionary<string, int>();
        void Add(string name, Joint joint, string parent, Vector2 pivot, Spring spring = default)
        {
            if (firsts.GetValueOrDefault(name)?.Group.Attribute("on") is { } on && !numbers.ContainsKey(parent)) throw new FormatException($"{drawing.Name}: {name} is on=\"{on.Value}\", which is no bone before it");
            numbers[name] = bones.Count;
            joints.TryAdd(joint, bones.Count);
            var up = numbers.GetValueOrDefault(parent, 0);
            bones.Add(new Bone(name, joint, up, pivot, bones.Count == 0 ? Vector2.Zero : pivot - bones[up].Pivot, spring));
        }
        Add("root", Joint.Root, "", firsts.TryGetValue("torso", out var torso) ? Pivot(torso) : new(200, 260));
        foreach (var joint in Enum.GetValues<Joint>().Skip(1).SkipLast(1))
        {
            var name = joint.ToString();
            name = name.StartsWith("Far") ? "f-" + name[3..].ToLowerInvariant() : name.ToLowerInvariant();
            if (firsts.TryGetValue(name, out var piece)) Add(name, joint, Parent(piece), Pivot(piece));
            else if (name.EndsWith("weapon") && firsts.TryGetValue(name.Replace("weapon", "hand"), out var hand))
                Add(name, joint, hand.Slot, Drawing.Point(hand.Group.Attribute("hold")?.Value ?? hand.Group.Attribute("pivot")!.Value) + hand.Shift);
        }
        // Spiders and tentacles have more limbs than a person: such a piece turns as one of the usual joints does.
        foreach (var piece in firsts.Values)
            if (piece.Group.Attribute("like") is { } like) Add(piece.Slot, Named(like.Value), Parent(piece), Pivot(piece));
        // A piece without a joint of its own is carried by the nearest bone.
        int Carrier(string slot)
        {
            while (true)
            {
                if (numbers.TryGetValue(slot, out var bone)) return bone;
                if (!firsts.TryGetValue(slot, out var piece)) return 0;
                if (piece.Group.Attribute("spring") != null) AddSpring(piece);
                else slot = Parent(piece);
            }
        }
        void AddSpring(Piece piece)
        {
            var v = piece.Group.Attribute("spring")!.Value.Split(' ').Select(SourceText.Number).ToArray();
            var parent = Carrier(Parent(piece));
            var pivot = Pivot(piece);
            var end = piece.Group.Attribute("end") is { } e ? Drawing.Point(e.Value) + piece.Shift : pivot + new Vector2(0, 80);
            Add(piece.Slot, Joint.Spring, bones[parent].Name, pivot, new Spring(v[0], v[1], v[2], v[3] * MathF.PI / 180, v.Length > 4 ? v[4] * MathF.PI / 180 : 0, end - pivot));
        }
        var slots = new List<Slot>();
        var pictures = drawing.Pieces.Select((p, i) => (Piece: p, Index: i)).GroupBy(p => p.Piece.Slot).ToDictionary(g => g.Key, g => g.ToDictionary(p => p.Piece.Variant, p => p.Index));
        foreach (var piece in firsts.Values)
        {
            var z = piece.Group.Attribute("z")?.Value;
            slots.Add(new Slot(piece.Slot, Carrier(piece.Slot), Array.IndexOf(Order, z ?? piece.Slot) * 10 + (z != null ? 5 : 0), pictures[piece.Slot]));
            if (piece.Group.Attribute("mark") is { } mark) marks[piece.Slot] = (Carrier(piece.Slot), Drawing.Point(mark.Value) + piece.Shift);
            else if (piece.Group.Attribute("pivot") != null) marks.TryAdd(piece.Slot, (Carrier(piece.Slot), Pivot(piece)));
        }
        foreach (var (name, on) in new[] { ("weapon", "weapon"), ("f-weapon", "f-weapon"), ("food", "f-weapon") })
            if (numbers.TryGetValue(on, out var bone)) slots.Add(new Slot(name, bone, Array.IndexOf(Order, name) * 10, []));
        Bones = [.. bones];
        Slots = [.. slots.OrderBy(s => s.Order)];
        foreach (var (name, bone) in numbers) marks.TryAdd(name, (bone, bones[bone].Pivot));
        // A mouth that is painted as part of the face lies where the face has its pivot.
        if (marks.TryGetValue("face", out var face) || marks.TryGetValue("head", out face)) marks.TryAdd("mouth", face);

        var touches = new List<(int, Vector2, float)>();
        foreach (var word in drawing.Root("touch", "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var (name, place) = (word.Split(':')[0], word.Split(':')[1].Split(',').Select(SourceText.Number).ToArray());
            foreach (var slot in new[] { name, "f-" + name })
                if (numbers.TryGetValue(slot, out var bone)) touches.Add((bone, new Vector2(place[0], place[1]) + firsts[slot].Shift, place.Length > 2 ? place[2] : 0));
        }
        Touches = [.. touches];
    }

    static Joint Named(string slot) =>
        Enum.TryParse<Joint>(slot.Replace("f-", "far"), true, out var joint) ? joint : throw new FormatException($"like=\"{slot}\" names no joint");

    /// <summary>Number of the bone that a joint turns, or -1.</summary>
    internal int Bone(Joint joint) => joints.GetValueOrDefault(joint, -1);

    /// <summary>A named point: a bone's pivot, or a piece's mark such as "mouth". None when the figure lacks it.</summary>
    public (int Bone, Vector2 At)? Mark(string name) => marks.TryGetValue(name, out var mark) ? mark : null;

    /// <summary>Number of a slot, or -1.</summary>
    public int SlotIndex(string name) => Array.FindIndex(Slots, s => s.Name == name);
}
