/// <summary>Small things that stage scripts do again and again.</summary>
public static class _JuskUtility
{
    /// <summary>
    /// A class and not a struct: the alarm that frees a source later must change the same entry
    /// that the table holds, not a copy.
    /// </summary>
    public sealed class JuskAudioSource
    {
        public bool bInUse;
        public AudioSource? mySource;
    }

    const string SingletonName = "JuskSingletonObject", SoundFolder = "Audio/Jusk/", MusicFolder = "BGM/";
    const float Silent = .01f, BossRate = .15f;

    /// <summary>Metres above the battle from where the ground is looked for, and how far down.</summary>
    const float LookFrom = 100, LookDown = 1000;

    /// <summary>Sounds that may play at the same time. They belong to the toolkit's object in the scene.</summary>
    [WorldState(Reset = nameof(Forget))] static readonly JuskAudioSource[] _AudioSource = new JuskAudioSource[5];
    /// <summary>
    /// Empties the slots but keeps the array, so no source of a scene that is gone stays
    /// referenced.
    /// </summary>
    static void Forget() => Array.Clear(_AudioSource);

    /// <summary>The toolkit's object of this scene, found or made.</summary>
    public static SceneObject CreateSingletonObject(ref SceneObject? juskSingletonObject)
    {
        // The caller's reference counts first, then an object of that name in the scene, and only
        // then is one made. All three ways leave the reference filled.
        if (juskSingletonObject.IsAlive()) return juskSingletonObject;
        if (SceneObject.Find(SingletonName) is { } found) return juskSingletonObject = found;
        juskSingletonObject = new SceneObject(SingletonName);
        juskSingletonObject.Add<JuskBattleSingleton>();
        for (var i = 0; i < _AudioSource.Length; i++) _AudioSource[i] = new() { mySource = juskSingletonObject.Add<AudioSource>() };
        return juskSingletonObject;
    }

    /// <summary>The number of the source that plays, -1 when none is free or there is no such sound.</summary>
    public static int PlayStaticAudio(string clipName, float volume, bool bLoop)
    {
        // Asked before a source is looked for, so a missing sound takes no slot.
        if (Hub.GetResourceCache<AudioClip>(SoundFolder + clipName) is not { } clip) return -1;
        // An empty slot is null, which the pattern doesn't match, so it counts as not free.
        var index = Array.FindIndex(_AudioSource, entry => entry is { bInUse: false } && entry.mySource.IsAlive());
        if (index < 0) return -1;
        var entry = _AudioSource[index];
        entry.bInUse = true;
        PlayAudio(entry.mySource!, clip, volume, bLoop);
        // The slot is freed by time, after the clip's length. The callback holds the entry and not
        // its number, so it does no harm to the table if that has been emptied meanwhile.
        MivolAlarm.Invoke(() => entry.bInUse = false, clip.Length);
        return index;
    }

    public static void PlayAudio(AudioSource myAudioSource, AudioClip? myAudioClip, float volume, bool bLoop)
    {
        (myAudioSource.Clip, myAudioSource.Volume, myAudioSource.Loop) = (myAudioClip, volume, bLoop);
        myAudioSource.Play();
    }

    /// <summary>Other music, as loud as the one before.</summary>
    public static IEnumerator fadeinClip(string newClipName, float fadeTime)
    {
        if (Hub.BattleManager?.BackgroundMusic is not { } music) yield break;
        var full = music.Volume;
        // Reckoned once. With a volume of .5, a Clock.Step of .02 and a fadeTime of 2, a step is
        // .005: the first frame sets .495, and the loop takes about 97 frames. A fadeTime of 0
        // makes the step infinite, so the loop is skipped.
        var step = full * Clock.Step / fadeTime;
        for (var volume = full - step; volume > Silent; volume -= step)
        {
            yield return null;
            music.Volume = volume;
        }
        music.Volume = 0;
        yield return null;
        // The volume remembered at the start comes back at once: only the old music fades.
        PlayAudio(music, Hub.GetResourceCache<AudioClip>(MusicFolder + newClipName), full, music.Loop);
    }

    public static void ShowQuestText(bool bShow, string text)
    {
        // Without a battle or a quest group there is nothing to show, and the call does nothing.
        if (Hub.BattleManager is not { questGroup: { } group } battle) return;
        if (bShow && battle.questText is { } label)
        {
            battle.targetHpSlider?.Object.SetActive(false);
            label.Object.SetActive(true);
            // A text for which the model returns null is shown as it was passed.
            label.Text = Hub.Model.localizeWithOriginalText(text) ?? text;
            group.Transform.Child("frame")?.Object.SetActive(false);
        }
        group.SetActive(bShow);
    }

    public static IEnumerator watchBossBorn(Transform watchPoint, float startTime, float endTime)
    {
        yield return new WaitSeconds(startTime);
        // Read only after the wait, so it is the battle that runs then.
        var battle = Hub.BattleManager!;
        battle.StoryMode();
        battle.watchAndFollow(watchPoint, BossRate);
        battle.uiBossIncoming();
        yield return new WaitSeconds(endTime);
        if (battle.MyHero is { } hero) battle.watchAndFollow(hero.DisplayTransform, BossRate);
        battle.ControlMode();
    }

    public static IEnumerator showGogogoByTimer(bool bRight, float showTime) => Arrow(bRight, true, showTime);
    public static IEnumerator hideGogogoByTimer(bool bRight, float hideTime) => Arrow(bRight, false, hideTime);

    public static IEnumerator sohwHideGogogoByTimer(bool bRight, float showTime, float hideTime)
    {
        // Waited for, so hideTime counts from the arrow's appearance: with 1 and 3 it comes after
        // one second and goes after four.
        yield return MivolAlarm.Coroutine(showGogogoByTimer(bRight, showTime));
        yield return MivolAlarm.Coroutine(hideGogogoByTimer(bRight, hideTime));
    }

    static IEnumerator Arrow(bool right, bool shown, float after)
    {
        yield return new WaitSeconds(after);
        Hub.BattleManager?.uiShowGogogoToggle(right, shown);
    }

    /// <summary>Every enemy bursts.</summary>
    public static void killAllEmenies()
    {
        foreach (var enemy in Hub.BattleManager!.teamEnemy.Alives)
            enemy.Hurt(new KQOffensive { attack = new KQMAttack { control = new(KQMControl.Type.scartter, 0, 9999) } }, new KQAttackArgs { Description = "victory clear" });
    }

    public static float GetGroundHeight()
    {
        var above = Hub.BattleManager!.Transform.Position + Vector3.UnitY * LookFrom;
        // From a battle at height 2 the ray starts at 102 and reaches down to -898. Things on
        // other layers than the ground don't stop it.
        if (Physics.Ray(above, -Vector3.UnitY, out var hit, LookDown, Layers.Mask(Layers.Ground))) return hit.Point.Y;
        Log.Error("[Ground] Couldn't find ground...");
        // A caller can't tell this from ground that really lies at 0; only the log shows the
        // difference.
        return 0;
    }
}
