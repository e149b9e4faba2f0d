using System.Runtime.InteropServices;

namespace Art.Sound;

/// <summary>
/// Reads the samples of a stored song piece by piece, so that a song takes a few hundred kB of memory. One that the disk
/// didn't take is played from memory.
/// </summary>
sealed class MusicFile : IDisposable
{
    const int Head = 44, Channels = 2, Piece = 1 << 15;

    readonly Microsoft.Win32.SafeHandles.SafeFileHandle? file;
    readonly short[] whole = [];
    short[] now = new short[Piece * Channels], next = new short[Piece * Channels];
    int nowPiece = -1;
    volatile int nextPiece = -1;

    public int Frames { get; }

    public MusicFile(string path)
    {
        file = File.OpenHandle(path);
        Frames = (int)((RandomAccess.GetLength(file) - Head) / (2 * Channels));
        if (Frames <= 0) throw new InvalidDataException($"{path} holds no music");
        Turn(0);
    }

    public MusicFile(Samples song)
    {
        (whole, Frames) = (song.Values, song.Frames);
        Turn(0);
    }

    /// <summary>Not so when the machine went off before the disk had all of it.</summary>
    public static bool IsWhole(string path)
    {
        using var file = File.OpenHandle(path);
        Span<byte> head = stackalloc byte[8];
        return RandomAccess.Read(file, head, 0) == head.Length && BitConverter.ToUInt32(head[4..]) == RandomAccess.GetLength(file) - head.Length;
    }

    int Pieces => (Frames + Piece - 1) / Piece;

    /// <summary>Fetches the following piece in time; called between frames, so that the sound card never waits for the disk.</summary>
    public void ReadAhead()
    {
        var wanted = (nowPiece + 1) % Pieces;
        if (nextPiece == wanted) return;
        nextPiece = -1;
        Read(wanted, next);
        nextPiece = wanted;
    }

    public (short Left, short Right) this[int frame]
    {
        get
        {
            var piece = frame / Piece;
            if (piece != nowPiece) Turn(piece);
            var at = (frame - piece * Piece) * Channels;
            return (now[at], now[at + 1]);
        }
    }

    void Turn(int piece)
    {
        if (nextPiece == piece) (now, next) = (next, now);
        else Read(piece, now);
        nextPiece = -1;
        nowPiece = piece;
    }

    void Read(int piece, short[] into)
    {
        if (file != null) RandomAccess.Read(file, MemoryMarshal.AsBytes(into.AsSpan()), Head + (long)piece * Piece * Channels * 2);
        else whole.AsSpan(piece * Piece * Channels, Math.Min(into.Length, whole.Length - piece * Piece * Channels)).CopyTo(into);
    }

    public void Dispose() => file?.Dispose();
}
