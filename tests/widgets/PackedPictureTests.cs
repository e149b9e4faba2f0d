/*
 * Packs a small made-up picture, writes it to memory, reads it back and compares parts of it with
 * the plain pixels. The picture mixes what repeats with what does not, and damaged copies of its
 * file must be refused with an InvalidDataException.
 */
using Art.Pen;

namespace Tests.Widgets;

public class PackedPictureTests
{
    const int Width = 200, Height = 120;

    /// <summary>Flat ground with a noisy strip, a frame of emptiness and rows that repeat.</summary>
    static uint[] Pixels()
    {
        var pixels = new uint[Width * Height];
        for (var y = 9; y < Height - 9; y++)
            for (var x = 20; x < Width - 20; x++) pixels[y * Width + x] = x is > 90 and < 97 && y % 3 == 0 ? (uint)(x * 7919 + y) : 0xFF336699;
        return pixels;
    }

    /// <summary>
    /// The second part covers columns 88 to 94 and so begins on flat ground and ends in the noise,
    /// which starts at 91. The third is a single pixel of the last, empty row.
    /// </summary>
    [Theory]
    [InlineData(0, 0, Width, Height)]
    [InlineData(88, 30, 7, 40)]
    [InlineData(0, 119, 1, 1)]
    public unsafe void Any_part_comes_back_as_it_was_also_from_a_file(int left, int top, int width, int height)
    {
        var pixels = Pixels();
        using var file = new MemoryStream();
        PackedPicture.Of(pixels, Width, Height).Write(file);
        file.Position = 0;
        var part = new uint[width * height];
        fixed (uint* to = part) PackedPicture.Read(file).CopyTo(to, width, left, top, width, height);
        for (var y = 0; y < height; y++) Assert.Equal(pixels.AsSpan((top + y) * Width + left, width), part.AsSpan(y * width, width));
        Assert.True(file.Length < pixels.Length);                   // a quarter of the plain pixels
    }

    [Fact]
    public void A_damaged_file_is_refused()
    {
        using var file = new MemoryStream();
        PackedPicture.Of(Pixels(), Width, Height).Write(file);
        var bytes = file.ToArray();
        Assert.Throws<InvalidDataException>(() => PackedPicture.Read(new MemoryStream(bytes[..^9])));
        // The length is right this time. Eight bytes from 12 + 120 * 4 = 492 on are overwritten,
        // so the content has to give the damage away.
        bytes.AsSpan(12 + Height * 4, 8).Fill(0x7F);
        Assert.Throws<InvalidDataException>(() => PackedPicture.Read(new MemoryStream(bytes)));
    }
}
