namespace Engine;

/// <summary>
/// Plays one clip at a time from where its object stands. Goes on in a pause. It runs by the clock, so a muted game
/// and one without a sound card hear the end of a sound at the same moment as every other.
/// </summary>
public sealed class AudioSource : Component
{
    /// <summary>Up to this far from the listener, in metres, a sound is at its full volume.</summary>
    const float Near = 3;
    /// <summary>So far to one side, in metres, a sound comes mostly from there.</summary>
    const float Aside = 9;
    const float MostAside = .75f;

    [SceneSet] public AudioClip? Clip;
    [SceneSet] public float Volume = 1, Pitch = 1, MaxDistance = 50;
    [SceneSet] public bool Loop;

    /// <summary>0: as loud everywhere; 1: by distance from the listener.</summary>
    [SceneSet] public float SpatialBlend;

    [WorldState(Reset = nameof(Silence))] static readonly List<AudioSource> playing = [];
    [WorldState] static long starts;

    AudioClip? sounding;
    double position;
    long start;

    public bool Playing => sounding != null;

    /// <summary>Seconds into the clip.</summary>
    public float Position => (float)position;

    /// <summary>Starts the clip from its beginning, also when it plays already. Without a clip there is silence.</summary>
    public void Play()
    {
        Stop();
        if (Clip == null || !Live) return;
        sounding = Clip;
        position = 0;
        start = ++starts;
        playing.Add(this);
    }

    public void Stop()
    {
        if (sounding == null) return;
        sounding = null;
        playing.Remove(this);
    }

    protected internal override void OnDisabled() => Stop();

    static void Silence() => playing.Clear();

    internal static void TickAll()
    {
        for (var i = playing.Count - 1; i >= 0; i--) playing[i].Advance();
    }

    void Advance()
    {
        position += Clock.UnscaledDelta * (double)MathF.Max(0, Pitch);
        if (position < sounding!.Length - 1e-4) return;
        if (Loop && sounding.Length > 0) position %= sounding.Length;
        else Stop();
    }

    /// <summary>Everything that sounds at this moment, as it reaches the listener.</summary>
    public static void Hear(List<HeardSound> into)
    {
        into.Clear();
        var ears = AudioListener.Place;
        foreach (var source in playing) into.Add(source.HeardFrom(ears));
    }

    HeardSound HeardFrom(Vector3? ears)
    {
        var (volume, pan) = (Math.Clamp(Volume, 0, 1), 0f);
        if (ears is { } at && SpatialBlend > 0)
        {
            var way = Transform.Position - at;
            var far = Math.Clamp((way.Length() - Near) / MathF.Max(.01f, MaxDistance - Near), 0, 1);
            volume *= 1 - SpatialBlend * far;
            pan = Math.Clamp(way.X / Aside, -1, 1) * MostAside * SpatialBlend;
        }
        return new HeardSound(start, sounding!, (float)position, volume, pan, MathF.Max(0, Pitch), Loop);
    }
}

/// <summary>A sounding clip as it reaches the player.</summary>
/// <param name="Start">differs for each start of a clip, so that a restart can be told from going on</param>
/// <param name="Position">seconds into the clip</param>
/// <param name="Volume">0 to 1, after distance</param>
/// <param name="Pan">-1 left, 1 right</param>
/// <param name="Pitch">1 plays it as it was made, 2 twice as fast</param>
public readonly record struct HeardSound(long Start, AudioClip Clip, float Position, float Volume, float Pan, float Pitch, bool Loops);

/// <summary>Where the player's ears are. The one that was enabled last counts.</summary>
public sealed class AudioListener : Component
{
    [WorldState] static AudioListener? present;

    internal static Vector3? Place => present is { Destroyed: false, Live: true } ? present.Transform.Position : null;

    protected internal override void OnEnabled() => present = this;
}
