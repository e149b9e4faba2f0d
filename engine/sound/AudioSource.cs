namespace Engine;

/// <summary>Plays one clip at a time from where its object stands. Goes on in a pause.</summary>
public sealed class AudioSource : Component
{
    [SceneSet] public AudioClip? Clip;
    [SceneSet] public float Volume = 1, Pitch = 1, MaxDistance = 50;
    [SceneSet] public bool Loop;

    /// <summary>0: as loud everywhere; 1: by distance from the listener.</summary>
    [SceneSet] public float SpatialBlend;

    public bool Playing => throw new NotImplementedException();
    public void Play() => throw new NotImplementedException();
    public void Stop() => throw new NotImplementedException();

    internal static void TickAll() { }
}

/// <summary>Where the player's ears are.</summary>
public sealed class AudioListener : Component;
