/*
 * Fills the battle's options page from the stored settings and writes the player's changes back.
 * Initialize sets the controls and hooks up their handlers. Volumes and toggles take effect as
 * they change, while the quality waits for ApplyQuality. The sliders for effects and voice also
 * play a sample through Preview, which remembers the pending wait and the last source, so a new
 * movement silences the sample before it.
 */
namespace Halvemont.MobileGameBrivor.Battle;

/// <summary>The options of a battle: three volumes, the screen's quality and the stick. The game stands still behind them.</summary>
[SceneSet]
public class Setting
{
    const float UntilPreview = .15f;

    static readonly string[] chickens = ["雞爆加你們連合國", "雞叫01", "雞叫02", "雞叫03", "雞叫04", "雞叫05"];

    [SceneSet] public Button? BackButton;
    [SceneSet] public VolumeGroup? Music, SoundEffect, Voice;
    [SceneSet] public Slider? Resolution;
    [SceneSet] public Toggle? FixedStick, TurnsToEnemies;

    IEnumerator? pending;
    AudioSource? last;
    LifeHandle lastLife;

    public void Initialize(KQBattleManager manager)
    {
        var hub = Hub;
        Music?.Initialize(hub.MusicVolume, "音樂");
        SoundEffect?.Initialize(hub.SoundEffectVolume, "音效");
        Resolution?.Value = (int)hub.Quality;
        SoundEffect?.Slider!.Changed.Add(_ => Preview(() => KQAudio.Play3D(Ear(manager), MIVOL.Utility.choose(chickens)!, 1)));
        Voice?.Initialize(hub.VoiceVolume, "人聲");
        Voice?.Slider!.Changed.Add(_ => Preview(() => Speak(manager)));
        BackButton?.Clicked.Add(ApplyQuality);
        Offer(FixedStick, KQImplosionInput.FixedStick, on => KQImplosionInput.FixedStick = on);
        Offer(TurnsToEnemies, KQBattleManager.TurnsToEnemies, on => manager.autoFace(on ? 1 : 0));
    }

    static void Offer(Toggle? choice, bool chosen, Action<bool> choose)
    {
        if (choice == null) return;
        choice.On = chosen;
        // Keeps a repeated Initialize from running the choice twice for one change.
        choice.Changed.Clear();
        choice.Changed.Add(choose);
    }

    /// <summary>When the player leaves the page, for the fight or for good. It switches the whole screen, so only a real change does.</summary>
    public void ApplyQuality()
    {
        // The cast drops the fraction: a slider at 1.9 counts as 1.
        if (Resolution != null && (Brivor.QualityOptions)(int)Resolution.Value is var quality && Hub.Quality != quality) Hub.Quality = quality;
    }

    /// <summary>
    /// Without a hero the sample sounds at the origin.
    /// </summary>
    static Vector3 Ear(KQBattleManager manager) => manager.MyHero.OrNull()?.Position ?? default;

    static AudioSource? Speak(KQBattleManager manager)
    {
        if (manager.MyHero?.BattleVoices is not { Count: > 0 } lines) return null;
        var source = KQAudio.SpawnAudioSource2D(true, lines[Chance.Looks.Range(0, lines.Count)].Clip);
        // The slider's new value is already stored here, for this runs only after Preview's wait.
        source?.Volume = Hub.VoiceVolume.Value;
        return source;
    }

    /// <summary>Sounds once the slider rests.</summary>
    void Preview(Func<AudioSource?> play)
    {
        // By now the source may serve another sound, so it is stopped only while its life is the
        // one remembered.
        if (lastLife.IsSame) last!.Stop();
        MivolAlarm.Replace(ref pending, Delay(() =>
        {
            last = play();
            lastLife = last?.Object.PresentLife ?? default;
        }));
    }

    public static IEnumerator Delay(Action action)
    {
        // Real time, because the game's own clock stands still behind the page.
        yield return MivolAlarm.WaitForRealtimeSeconds(UntilPreview);
        action();
    }
}

/// <summary>A volume with its name and a lamp that is out when it is silent.</summary>
public class VolumeGroup : Component
{
    [SceneSet(Needed = true)] public Toggle? Toggle;
    [SceneSet(Needed = true)] public Slider? Slider;
    [SceneSet(Needed = true)] public Label? Text;

    public void Initialize(Volume volume, string name)
    {
        volume.Remember();
        Text!.Text = name;
        // Set ahead of the handler below, so that filling in the slider doesn't write the volume
        // back.
        Slider!.Value = volume.Value;
        Toggle!.On = volume.Value > 0;
        // The lamp follows the slider; a click would set it at odds with the volume.
        Toggle.Interactable = false;
        Slider.Changed.Add(value =>
        {
            volume.Value = value;
            Toggle.On = value > 0;
        });
    }
}
