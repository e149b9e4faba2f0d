/// <summary>For scripts of stories and bosses that set the loudness of a thing.</summary>
public class KQKeftiUtility
{
    [field: Kept("it has no state")] public static KQKeftiUtility Instance { get; } = new();

    public AudioSource? VolumeControl(SceneObject of, float volume)
    {
        var source = of.Get<AudioSource>();
        source?.Volume = volume;
        return source;
    }
}
