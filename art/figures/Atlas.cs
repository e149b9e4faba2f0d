using System.Numerics;
using System.Runtime.InteropServices;
using Theatre.Figures;

namespace Art.Figures;

/// <summary>One picture of an atlas; Left and Top say where its corner lies in the drawing.</summary>
public readonly record struct Region(int X, int Y, int Width, int Height, float Left, float Top);

/// <summary>A picture to draw: a region of an atlas and the matrix that takes its pixels to their place.</summary>
public readonly record struct Quad(Atlas Atlas, int Region, Matrix3x2 Place)
{
    public Region Picture => Atlas.Regions[Region];

    /// <summary>Where the picture's upper left corner lies, and its upper and left edge from there.</summary>
    public Vector2 Corner => Place.Translation;
    public Vector2 Right => new Vector2(Place.M11, Place.M12) * Picture.Width;
    public Vector2 Down => new Vector2(Place.M21, Place.M22) * Picture.Height;

    public SKMatrix Matrix => new(Place.M11, Place.M21, Place.M31, Place.M12, Place.M22, Place.M32, 0, 0, 1);
}

/// <summary>All pictures of one drawing in a single texture (premultiplied RGBA).</summary>
public sealed class Atlas(float scale, Region[] regions, PackedPicture pixels)
{
    const int Mark = 0x33475346;   // "FSG3"

    public int Width => pixels.Width;
    public int Height => pixels.Height;

    /// <summary>Pixels for one unit of the drawing.</summary>
    public float Scale => scale;

    /// <summary>In the order of the drawing's pieces.</summary>
    public Region[] Regions => regions;
    public PackedPicture Pixels => pixels;

    /// <summary>
    /// Writes the quads of a figure from back to front and returns their number. The matrix takes figure units
    /// (feet at 0,0, y down) to the screen; it carries position, size and mirroring.
    /// </summary>
    /// <param name="held">Where the picture of what is held lies.</param>
    public static int Draw(Figure figure, Atlas body, Func<Held, Atlas> held, Matrix3x2 matrix, Span<Quad> quads)
    {
        var slots = figure.Body.Slots;
        var stretch = figure.Stretch;
        matrix = Matrix3x2.CreateScale(stretch) * matrix;
        var count = 0;
        // Crossed arms: the far arm is left out at first and drawn after the head.
        var split = figure.ArmsCrossed ? CrossedBefore(slots) : -1;
        for (var i = 0; i < slots.Length; i++)
        {
            if (i == split)
                for (var k = 0; k < slots.Length && IsFarArm(slots[k]); k++) Add(k, quads);
            if (split < 0 || !IsFarArm(slots[i])) Add(i, quads);
        }
        return count;

        void Add(int slot, Span<Quad> to)
        {
            ref readonly var bone = ref figure.Bone(slots[slot].Bone);
            if (figure.HeldIn(slot) is { } it)
            {
                if (held(it) is var from && from.Regions[it.Picture].Width > 0) to[count++] = Place(from, it.Picture, bone, Vector2.Zero, figure.HeldScale(it), matrix);
            }
            else if (slots[slot].Pictures.Count > 0 && figure.PictureOf(slot) is >= 0 and var picture && body.Regions[picture].Width > 0)
                to[count++] = Place(body, picture, bone, figure.Body.Bones[slots[slot].Bone].Pivot, 1, matrix);
        }
    }

    static bool IsFarArm(Slot slot) => slot.Name is "f-weapon" or "f-hand" or "f-arm" or "f-fore";

    static int CrossedBefore(Slot[] slots)
    {
        for (var i = 0; i < slots.Length; i++)
            if (slots[i].Name is "food" or "weapon") return i;
        return -1;
    }

    static Quad Place(Atlas atlas, int picture, in Placed bone, Vector2 pivot, float size, in Matrix3x2 matrix)
    {
        var region = atlas.Regions[picture];
        var corner = bone.Map((new Vector2(region.Left, region.Top) - pivot) * size);
        var k = size / atlas.Scale;
        return new Quad(atlas, picture, new Matrix3x2(bone.Cos * k, bone.Sin * k, -bone.Sin * k, bone.Cos * k, corner.X, corner.Y) * matrix);
    }

    public void Save(string file) => SafeFile.Write(file, to =>
    {
        to.Write(MemoryMarshal.AsBytes<int>([Mark, BitConverter.SingleToInt32Bits(scale), regions.Length]));
        to.Write(MemoryMarshal.AsBytes<Region>(regions));
        pixels.Write(to);
    });

    /// <summary>Reads a stored atlas; none when the file is missing or damaged.</summary>
    public static Atlas? Load(string file)
    {
        if (!File.Exists(file)) return null;
        try
        {
            using var from = StoreFile.Read(file);
            Span<int> head = stackalloc int[3];
            from.ReadExactly(MemoryMarshal.AsBytes(head));
            if (head[0] != Mark || head[2] < 0 || head[2] > from.Length / Marshal.SizeOf<Region>()) return null;
            var regions = new Region[head[2]];
            from.ReadExactly(MemoryMarshal.AsBytes(regions.AsSpan()));
            var atlas = new Atlas(BitConverter.Int32BitsToSingle(head[1]), regions, PackedPicture.Read(from));
            StoreFile.Used(file);
            return atlas;
        }
        catch (Exception damaged) when (damaged is IOException or InvalidDataException or UnauthorizedAccessException) { return null; }
    }
}
