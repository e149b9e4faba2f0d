public partial class KQBattleManager
{
    /// <summary>The screams with which families of minions appear: few at a time, and none twice at once.</summary>
    public KQCollection<AudioSource> SoundsDidaDaZez { get; } = [];
    public KQCollection<AudioSource> SoundsBabe { get; } = [];
    public KQCollection<AudioSource> SoundsBadass { get; } = [];
    public KQCollection<AudioSource> SoundsChobby { get; } = [];
    public KQCollection<AudioSource> SoundsOrvik { get; } = [];
}
