using Halvemont.MobileGameBrivor;

/// <summary>The stage's music: one loop whose level follows what happens.</summary>
public partial class KQBattleManager
{
    public enum BgmState { Silence, Story, Battle, Boss, CutScene }

    static readonly float[] levels = [0, .3f, .6f, .7f, 1];

    /// <summary>Of the music's volume setting, so that blows are heard above it.</summary>
    const float BgmScaler = .5f;

    /// <summary>Of a fade's length: it has settled well before its end.</summary>
    const float Smoothing = .2f;
    const float FadeToSetting = .1f;

    [SceneSet] public AudioSource? _bgm;

    IEnumerator? __bgmFade;

    /// <summary>Whoever plays a song of his own. Until the last of them ends it, there is no other music.</summary>
    readonly HashSet<object> singers = [];

    /// <summary>On the way home, and when the page of a defeat brings music of its own and stops the game.</summary>
    bool FadesInPause => leaving || DeafeatedPage;

    /// <summary>What is to be heard when nobody sings.</summary>
    BgmState wanted;

    public AudioSource? BackgroundMusic => _bgm;

    /// <summary>What the last fade led to.</summary>
    public BgmState CurrentBGMState { get; private set; }

    void StartMusic()
    {
        if (_bgm.IsGone()) return;
        (_bgm.Clip, _bgm.Volume, _bgm.Loop) = (Hub.StageData.bgm, 0, true);
        _bgm.Play();
        BackgroundMusicFadeTo(BgmState.Battle, FadeAtStart);
    }

    public void BackgroundMusicFadeTo(BgmState stage, float duration)
    {
        wanted = stage;
        Fade(singers.Count > 0 ? BgmState.Silence : stage, duration, FadesInPause);
    }

    public void SongBegins(object singer, float fade)
    {
        singers.Add(singer);
        Fade(BgmState.Silence, fade, FadesInPause);
    }

    public void SongEnds(object singer, float fade)
    {
        if (singers.Remove(singer)) BackgroundMusicFadeTo(wanted, fade);
    }

    /// <summary>The slider is on a page that stops the game, so this one fade doesn't wait for it.</summary>
    public void MusicVolumeChanged(object? sender, VolumeArgs e) => Fade(CurrentBGMState, FadeToSetting, inPause: true);

    void Fade(BgmState stage, float duration, bool inPause)
    {
        CurrentBGMState = stage;
        if (_bgm.IsAlive()) MivolAlarm.Replace(ref __bgmFade, FadeMusic((int)stage < levels.Length ? levels[(int)stage] : 0, duration, inPause));
    }

    IEnumerator FadeMusic(float level, float duration, bool inPause)
    {
        var velocity = 0f;
        for (var time = 0f; time < duration && _bgm.IsAlive();)
        {
            var step = inPause ? Clock.UnscaledDelta : Clock.PlayedDelta;
            time += step;
            var target = level * BgmScaler * Hub.MusicVolume.Value;
            if (step > 0) _bgm.Volume = Geometry.SmoothDamp(_bgm.Volume, target, ref velocity, duration * Smoothing, step);
            yield return null;
        }
    }
}
