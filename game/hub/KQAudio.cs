/*
 * Turns a group, a file name or a clip into a playing source. Each public method ends in the first
 * SpawnAudioSource, which refuses a missing clip or one that has only just started, takes a source
 * from the pool, sets it up and plays it. The 2D methods and PlayLoop then adjust the source that
 * is already playing. Shared state is the table of files, built once, and the time at which each
 * clip last started.
 */
using Sheet;

/// <summary>Plays sounds by group, file or clip on pooled sources. None comes back when nothing plays.</summary>
public static partial class KQAudio
{
    public const float BossVolumeScale = .5f, MinionVolumeScale = .5f, MinionVioceVolumeScale = .5f;

    /// <summary>Seconds within which one clip starts only once: a volley is one bang, not twenty.</summary>
    const float RepeatGuard = .03f;

    /// <summary>Metres at which a sound in the world has faded away.</summary>
    const float MaxDistance = 20;
    const string Folder = "Audio/", Unlisted = Folder + "TOY_Squeeky_Bright_mono";

    /// <summary>The paths of each group's sounds. Rows that name no group are never played by one.</summary>
    static readonly Dictionary<Group, string[]> files = Audio.Instance.Rows
        .Where(row => Enum.TryParse<Group>(row.Id, out _))
        .ToDictionary(row => Enum.Parse<Group>(row.Id), row =>
            new[] { row._filename, row._filename_2, row._filename_3, row._filename_4, row._filename_5 }.Where(file => file != "").Select(file => Folder + file).ToArray());

    /// <summary>
    /// Clock time of the last start, by clip and not by group or place: two files of one group may
    /// overlap, while one file asked for at two places at once sounds only at the first.
    /// </summary>
    [WorldState] static readonly Dictionary<AudioClip, float> started = [];

    /// <summary>
    /// The pool is given the clip's length as the third argument, or 0 without autoDespawn. Callers
    /// must expect null.
    /// </summary>
    public static AudioSource? SpawnAudioSource(Vector3 position, bool autoDespawn, AudioClip? clip, float volumeScale)
    {
        // A clip started at 10.00 is refused at 10.02 and plays again at 10.05.
        if (clip == null || (started.TryGetValue(clip, out var last) && Clock.Time - last < RepeatGuard)) return null;
        var template = Hub.GetResourceCache<AudioSource>("System/KQAudioSource");
        if (MivolPoolPoolKit.spawn(template, position, autoDespawn ? clip.Length : 0) is not { } source) return null;
        // Noted only once the pool has given a source, so a failed spawn doesn't silence the next
        // try.
        started[clip] = Clock.Time;
        (source.Clip, source.MaxDistance, source.Loop) = (clip, MaxDistance, false);
        // Set from the template each time, because Everywhere may have left a reused source at 0,
        // and a sound in the world would then ignore its place.
        source.SpatialBlend = template!.SpatialBlend;
        // The clip's own kind chooses the volume setting, not the method called. A setting of .8
        // with a scale of .5 gives .4.
        source.Volume = (clip.Kind == SoundKind.Voice ? Hub.VoiceVolume.Value : Hub.SoundEffectVolume.Value) * volumeScale;
        source.Play();
        return source;
    }

    public static AudioSource? SpawnAudioSource(Vector3 position, AudioClip? clip, bool autoDespawn, float scale) =>
        SpawnAudioSource(position, autoDespawn, clip, scale);

    /// <summary>
    /// Without the test, none would go on to FileName and, having no row, squeak.
    /// </summary>
    public static AudioSource? SpawnAudioSource(Vector3 position, Group group, bool autoDespawn = true) =>
        group == Group.none ? null : SpawnAudioSource(position, autoDespawn, Clip(FileName(group)), 1);

    public static AudioSource? Play3D(Vector3 position, AudioClip? clip, bool autoDespawn) => SpawnAudioSource(position, autoDespawn, clip, 1);

    /// <summary>Plays a file of the folder Audio at a place.</summary>
    public static AudioSource? Play3D(Vector3 position, string fileName, float scale) => SpawnAudioSource(position, true, Clip(Folder + fileName), scale);

    /// <summary>
    /// The default position doesn't matter, as Everywhere takes the place out of the sound.
    /// </summary>
    public static AudioSource? Play2D(Group group) => Everywhere(SpawnAudioSource(default, group));
    public static AudioSource? Play2D(string filename) => SpawnAudioSource2D(true, Clip(Folder + filename));
    public static AudioSource? SpawnAudioSource2D(bool autoDespawn, AudioClip? clip) => Everywhere(SpawnAudioSource(default, autoDespawn, clip, 1));
    public static AudioSource? PlayVoice(string fileName) => SpawnAudioSource2D(true, Hub.GetResourceCache<AudioClip>("Voice/" + fileName));
    public static AudioSource? PlayVoice(Group group) => Play2D(group);

    public static AudioSource? PlayLoop(Vector3 position, Group group)
    {
        // Loop comes after the spawn, which sets it to false. A loop outlasts its clip's length,
        // hence no autoDespawn.
        var source = SpawnAudioSource(position, group, autoDespawn: false);
        source?.Loop = true;
        return source;
    }

    static string? FileName(Group group) => files.TryGetValue(group, out var names) ? ModelAssets.Any(names) : Unlisted;

    static AudioClip? Clip(string? path) => Hub.GetResourceCache<AudioClip>(path);

    static AudioSource? Everywhere(AudioSource? source)
    {
        source?.SpatialBlend = 0;
        return source;
    }
}
