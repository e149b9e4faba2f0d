using System.Numerics;

public static partial class KQAudio
{
    /// <summary>Plays a file of the folder Audio at a place.</summary>
    public static AudioSource? Play3D(Vector3 position, string fileName, float scale) => throw new NotImplementedException();
}
