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

    readonly Dictionary<string, (int Bone, Vector2 At)> marks;
    readonly Dictionary<Joint, int> joints;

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

        var plan = new BodyPlan(drawing);
        Bones = [.. plan.Bones];
        Slots = [.. plan.Slots.OrderBy(s => s.Order)];
        Touches = [.. plan.Touches];
        (marks, joints) = (plan.Marks, plan.Joints);
    }

    /// <summary>Number of the bone that a joint turns, or -1.</summary>
    internal int Bone(Joint joint) => joints.GetValueOrDefault(joint, -1);

    /// <summary>A named point: a bone's pivot, or a piece's mark such as "mouth". None when the figure lacks it.</summary>
    public (int Bone, Vector2 At)? Mark(string name) => marks.TryGetValue(name, out var mark) ? mark : null;

    /// <summary>Number of a slot, or -1.</summary>
    public int SlotIndex(string name) => Array.FindIndex(Slots, s => s.Name == name);
}
