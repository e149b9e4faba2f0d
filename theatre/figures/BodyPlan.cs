/*
 * Builds a skeleton from a drawing: a flat list of bones, the slots that hang on them, and points
 * tied to a bone by its number. The constructor does it all, and its order matters: usual joints,
 * then extra limbs, then slots, whose search for a carrier may still add spring bones. Marks and
 * touches look bones up by name and so come after. Bones refer to each other by index in Bones, so
 * bones are only appended, a parent before its children.
 */
namespace Theatre.Figures;

/// <summary>Puts a body together from the pieces of its drawing: bones first, then the slots that they carry, then named points.</summary>
sealed class BodyPlan
{
    // From back to front. A piece that is not listed says z="..." and lies just in front of that one.
    static readonly string[] Order = "f-weapon f-hand f-arm f-fore back f-foot f-thigh f-shin foot thigh shin torso neck jaw head mouth face nose lids hat food weapon hand arm fore front".Split(' ');
    static readonly Dictionary<string, string> Parents = new()
    {
        ["torso"] = "root", ["thigh"] = "root", ["shin"] = "thigh", ["foot"] = "shin", ["arm"] = "torso", ["fore"] = "arm", ["hand"] = "fore",
        ["head"] = "torso", ["neck"] = "torso", ["back"] = "torso", ["front"] = "torso",
        ["jaw"] = "head", ["face"] = "head", ["nose"] = "head", ["lids"] = "head", ["mouth"] = "head", ["hat"] = "head",
    };

    readonly Drawing drawing;
    readonly Dictionary<string, Piece> pieces;                      // one for each slot: the plainest of its variants
    readonly Dictionary<string, int> numbers = [];                  // of the bones

    public List<Bone> Bones { get; } = [];
    public Dictionary<Joint, int> Joints { get; } = [];
    public List<Slot> Slots { get; } = [];
    public Dictionary<string, (int Bone, Vector2 At)> Marks { get; } = [];
    public List<(int Bone, Vector2 At, float Radius)> Touches { get; } = [];

    public BodyPlan(Drawing drawing)
    {
        this.drawing = drawing;
        // The shortest variant name wins, and on a tie the first in the drawing, as the sort is
        // stable. Bones, springs and marks read their attributes from this variant alone.
        pieces = drawing.Pieces.GroupBy(p => p.Slot).ToDictionary(g => g.Key, g => g.OrderBy(p => p.Variant.Length).First());
        AddJoints();
        AddFurtherLimbs();
        AddSlots();
        AddMarks();
        AddTouches();
    }

    static string? Word(Piece piece, string name) => piece.Group.Attribute(name)?.Value;
    static Vector2 Pivot(Piece piece) => Drawing.Point(Word(piece, "pivot") ?? "200,260") + piece.Shift;

    /// <summary>
    /// An explicit on= wins. Otherwise a far piece hangs from the far limb: a far shin gets
    /// f-thigh, but a far arm keeps torso, which has no far twin.
    /// </summary>
    static string Parent(Piece piece)
    {
        if (Word(piece, "on") is { } on) return on;
        var up = Parents.GetValueOrDefault(piece.Stem, "root");
        return piece.Far && up is not ("torso" or "root") ? "f-" + up : up;
    }

    void Add(string name, Joint joint, string parent, Vector2 pivot, Spring spring = default)
    {
        // Only a parent named by on= must exist already; any other missing one falls back to bone
        // 0, the root.
        if (pieces.TryGetValue(name, out var piece) && Word(piece, "on") is { } on && !numbers.ContainsKey(parent)) throw new FormatException($"{drawing.Name}: {name} is on=\"{on}\", which is no bone before it");
        numbers[name] = Bones.Count;
        // Several bones may share a joint, as extra limbs and springs do; the joint then leads to
        // the first of them.
        Joints.TryAdd(joint, Bones.Count);
        var up = numbers.GetValueOrDefault(parent, 0);
        Bones.Add(new Bone(name, joint, up, pivot, Bones.Count == 0 ? Vector2.Zero : pivot - Bones[up].Pivot, spring));
    }

    void AddJoints()
    {
        Add("root", Joint.Root, "", pieces.TryGetValue("torso", out var torso) ? Pivot(torso) : new(200, 260));
        // The values come in ascending order, so a parent joint needs a lower value than its
        // children, or they end up on the root.
        foreach (var joint in Enum.GetValues<Joint>().Skip(1).SkipLast(1))
        {
            var name = joint.ToString();
            name = name.StartsWith("Far") ? "f-" + name[3..].ToLowerInvariant() : name.ToLowerInvariant();
            // Without a weapon piece, a hand still gets a weapon bone as its child, at its hold
            // point or else its pivot.
            if (pieces.TryGetValue(name, out var piece)) Add(name, joint, Parent(piece), Pivot(piece));
            else if (name.EndsWith("weapon") && pieces.TryGetValue(name.Replace("weapon", "hand"), out var hand)) Add(name, joint, hand.Slot, Drawing.Point(Word(hand, "hold") ?? Word(hand, "pivot")!) + hand.Shift);
        }
    }

    /// <summary>Spiders and tentacles have more limbs than a person: such a piece turns as one of the usual joints does.</summary>
    void AddFurtherLimbs()
    {
        foreach (var piece in pieces.Values)
            if (Word(piece, "like") is { } like) Add(piece.Slot, Named(like), Parent(piece), Pivot(piece));
    }

    static Joint Named(string slot) =>
        Enum.TryParse<Joint>(slot.Replace("f-", "far"), true, out var joint) ? joint : throw new FormatException($"like=\"{slot}\" names no joint");

    /// <summary>A piece without a joint of its own is carried by the nearest bone. A loose one gets a spring.</summary>
    int Carrier(string slot)
    {
        // Climbs from parent to parent until a name has a bone; a name without a piece ends at the
        // root. AddSpring registers the slot itself, so the next round finds it.
        while (true)
        {
            if (numbers.TryGetValue(slot, out var bone)) return bone;
            if (!pieces.TryGetValue(slot, out var piece)) return 0;
            if (Word(piece, "spring") is { } spring) AddSpring(piece, spring);
            else slot = Parent(piece);
        }
    }

    void AddSpring(Piece piece, string spring)
    {
        var v = spring.Split(' ').Select(SourceText.Number).ToArray();
        // This may first add a spring for the parent, which keeps parents ahead of children in
        // Bones.
        var parent = Carrier(Parent(piece));
        var pivot = Pivot(piece);
        var end = Word(piece, "end") is { } e ? Drawing.Point(e) + piece.Shift : pivot + new Vector2(0, 80);
        // The fourth and the optional fifth number are given in degrees and kept in radians.
        Add(piece.Slot, Joint.Spring, Bones[parent].Name, pivot, new Spring(v[0], v[1], v[2], v[3] * MathF.PI / 180, v.Length > 4 ? v[4] * MathF.PI / 180 : 0, end - pivot));
    }

    void AddSlots()
    {
        // Unlike pieces, this keeps all variants, as indices into drawing.Pieces. Two pieces with
        // the same slot and variant make it throw.
        var pictures = drawing.Pieces.Index().GroupBy(p => p.Item.Slot).ToDictionary(g => g.Key, g => g.ToDictionary(p => p.Item.Variant, p => p.Index));
        foreach (var piece in pieces.Values)
        {
            var z = Word(piece, "z");
            // Steps of ten leave room between neighbours: head is 140 and mouth 150, so z="head"
            // gives 145.
            Slots.Add(new Slot(piece.Slot, Carrier(piece.Slot), Array.IndexOf(Order, z ?? piece.Slot) * 10 + (z != null ? 5 : 0), pictures[piece.Slot]));
        }
        // These slots start without pictures. Food sits on the far weapon's bone but is sorted by
        // its own name, in front of the face.
        foreach (var (name, on) in new[] { ("weapon", "weapon"), ("f-weapon", "f-weapon"), ("food", "f-weapon") })
            if (numbers.TryGetValue(on, out var bone)) Slots.Add(new Slot(name, bone, Array.IndexOf(Order, name) * 10, []));
    }

    void AddMarks()
    {
        foreach (var piece in pieces.Values)
            if (Word(piece, "mark") is { } mark) Marks[piece.Slot] = (Carrier(piece.Slot), Drawing.Point(mark) + piece.Shift);
            else if (Word(piece, "pivot") != null) Marks[piece.Slot] = (Carrier(piece.Slot), Pivot(piece));
        // TryAdd lets a mark= from above win over the bone's own pivot.
        foreach (var (name, bone) in numbers) Marks.TryAdd(name, (bone, Bones[bone].Pivot));
        // A mouth that is painted as part of the face lies where the face has its pivot.
        if (Marks.TryGetValue("face", out var face) || Marks.TryGetValue("head", out face)) Marks.TryAdd("mouth", face);
    }

    /// <summary>Points that may rest on the ground.</summary>
    void AddTouches()
    {
        foreach (var word in drawing.Root("touch", "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            // "foot:210,400,8" touches at foot and f-foot, each moved by its own piece's shift,
            // with radius 8; without a third number the radius is 0.
            var (name, place) = (word.Split(':')[0], word.Split(':')[1].Split(',').Select(SourceText.Number).ToArray());
            foreach (var slot in new[] { name, "f-" + name })
                if (numbers.TryGetValue(slot, out var bone)) Touches.Add((bone, new Vector2(place[0], place[1]) + pieces[slot].Shift, place.Length > 2 ? place[2] : 0));
        }
    }
}
