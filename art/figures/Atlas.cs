using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Figures;

namespace Art.Figures;

/// <summary>One picture of an atlas; Left and Top say where its corner lies in the drawing.</summary>
public readonly record struct Region(int X, int Y, int Width, int Height, float Left, float Top);

/// <summary>A picture to draw: a region of an atlas and the matrix that takes its pixels to their place.</summary>
public readonly record struct Quad(Atlas Atlas, int Region, Matrix3x2 Place);

/// <summary>All pictures of one drawing in a single texture (premultiplied RGBA).</summary>
public sealed class Atlas(int width, int height, float scale, Region[] regions, uint[] pixels)
{
    const int Mark = 0x32475346;   // "FSG2"

    public int Width => width;
    public int Height => height;

    /// <summary>Pixels for one unit of the drawing.</summary>
    public float Scale => scale;

    /// <summary>In the order of the drawing's pieces.</summary>
    public Region[] Regions => regions;
    public uint[] Pixels => pixels;

    /// <summary>Lets go of the pixels once a graphics card has them; regions stay.</summary>
    public void DropPixels() => pixels = [];

    /// <summary>
    /// Writes the quads of a figure from back to front and returns their number. The matrix takes figure units
    /// (feet at 0,0, y down) to the screen; it carries position, size and mirroring.
    /// </summary>
    public static int Draw(Figure figure, Atlas body, Atlas props, Matrix3x2 matrix, Span<Quad> quads)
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
            if (figure.PropOf(slot) is { } prop)
                to[count++] = Place(props, prop.Picture, bone, Vector2.Zero, figure.PropScale(prop), matrix);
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

    // ---- files: flat colours and much emptiness, so runs of equal pixels are stored

    public void Save(string file)
    {
        var runs = new List<uint>(pixels.Length / 4);
        for (var i = 0; i < pixels.Length;)
        {
            var start = i;
            while (i < pixels.Length && pixels[i] == pixels[start]) i++;
            if (i - start > 2)
            {
                runs.Add((uint)(i - start));
                runs.Add(pixels[start]);
                continue;
            }
            i = start;
            var head = runs.Count;
            runs.Add(0);
            while (i < pixels.Length && !(i + 2 < pixels.Length && pixels[i] == pixels[i + 1] && pixels[i] == pixels[i + 2])) runs.Add(pixels[i++]);
            runs[head] = (uint)(i - start) | 0x80000000;
        }
        var draft = $"{file}.{Environment.ProcessId}.{Environment.CurrentManagedThreadId}";
        using (var stream = File.Create(draft))
        {
            stream.Write(MemoryMarshal.AsBytes<int>([Mark, width, height, BitConverter.SingleToInt32Bits(scale), regions.Length, runs.Count]));
            stream.Write(MemoryMarshal.AsBytes<Region>(regions));
            stream.Write(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(runs)));
        }
        File.Move(draft, file, true);
    }

    /// <summary>Reads a stored atlas; none when the file is missing or damaged.</summary>
    public static Atlas? Load(string file)
    {
        if (!File.Exists(file)) return null;
        var bytes = File.ReadAllBytes(file).AsSpan();
        if (bytes.Length < 24) return null;
        var head = MemoryMarshal.Cast<byte, int>(bytes[..24]);
        var body = bytes[24..];
        var size = Marshal.SizeOf<Region>() * (long)head[4];
        if (head[0] != Mark || head[1] <= 0 || head[2] <= 0 || head[4] < 0 || body.Length != size + head[5] * 4L) return null;
        var regions = MemoryMarshal.Cast<byte, Region>(body[..(int)size]).ToArray();
        var runs = MemoryMarshal.Cast<byte, uint>(body[(int)size..]);
        var pixels = new uint[head[1] * head[2]];
        var at = 0;
        for (var i = 0; i < runs.Length;)
        {
            var length = (int)(runs[i] & 0x7fffffff);
            var plain = runs[i++] >> 31 == 1;
            if (length > pixels.Length - at || i + (plain ? length : 1) > runs.Length) return null;
            if (plain) runs.Slice(i, length).CopyTo(pixels.AsSpan(at));
            else pixels.AsSpan(at, length).Fill(runs[i]);
            i += plain ? length : 1;
            at += length;
        }
        return at == pixels.Length ? new Atlas(head[1], head[2], BitConverter.Int32BitsToSingle(head[3]), regions, pixels) : null;
    }
}
