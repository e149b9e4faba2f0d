/// <summary>The ultimate: fury fills it, a press lets it loose, and it is open again when the fury is spent.</summary>
public class KQBattleUISkill : Component
{
    [SceneSet]
    public sealed class Layout
    {
        [SceneSet] public Transform? _group;
        [SceneSet] public Image? _glow;
        [SceneSet] public Slider? _bar;
    }

    /// <summary>Seconds, order and size of the flash on the button.</summary>
    const float FlashStays = 5, FlashSize = 100;
    const int FlashOrder = 20;

    [SceneSet] public Image? _icon;
    [SceneSet] public Label? _percent;
    [SceneSet] public Layout _duration = new(), _cooling = new();
    [SceneSet] public SceneObject? _fxDuration, _fxActive;
    [SceneSet] public Sprite? Rizade, Vizoro, Videro, Vodi;

    /// <summary>
    /// Either _duration or _cooling, and null until the first switchLayout. Bar and glow are
    /// written through it, so the same fury changes fill one bar or drain the other.
    /// </summary>
    Layout? _layout;
    Button? _button;
    KQShellHero? _hero;
    KQMSlot? _slot;
    AudioSource? audioUltimateScreen;
    LifeHandle scream;

    public bool Available
    {
        get => _button?.Interactable ?? false;
        set
        {
            // The button is looked up on the first write, and the click is added only then, so
            // later writes don't add it twice. Until that write the getter answers false.
            if (_button == null && (_button = Get<Button>()) != null) _button.Clicked.Add(onPointerDown);
            _button?.Interactable = value;
        }
    }

    public void applyFury(KQShellHero hero)
    {
        // Has to be set before startCooling, which empties the fury of this hero.
        _hero = hero;
        // Taken off before it is put on, so that a second call for the same hero doesn't make each
        // change count twice.
        hero.fury.onChange -= onFuryChanged;
        hero.fury.onChange += onFuryChanged;
        startCooling();
        onFuryChanged(hero.fury);
        Available = false;
        var face = Hub.CurrentHero.Name switch
        {
            KQMHero.Name.Rizade => Rizade,
            KQMHero.Name.Vizoro => Vizoro,
            KQMHero.Name.Vodi => Vodi,
            KQMHero.Name.Videro => Videro,
            _ => null,
        };
        if (_icon != null && face != null) _icon.Sprite = face;
        // The handler leaves the former slot before the field is overwritten, as the slot couldn't
        // be reached afterwards.
        _slot?.onConsume -= onConsume;
        _slot = hero.slotAbility;
        _slot?.onConsume += onConsume;
    }

    public void onPointerDown()
    {
        // The press only asks the hero to use the slot. The look changes when the slot reports
        // back through onConsume.
        if (!Available) Log.Info("!Available");
        else if (_hero.IsAlive() && _hero.slotAbility is { } ability) _hero.slotUse(ability);
    }

    // Fury builds up

    public void startCooling()
    {
        // The switch comes first, so that UpdateLook below empties the cooling bar and not the one
        // that has just run.
        switchLayout(_cooling);
        Enabled = false;
        if (_hero.IsAlive()) _hero.fury.rate = 0;
        UpdateLook(0);
        _fxDuration?.SetActive(false);
        EndScream();
    }

    public void onFuryChanged(IMivolRadio radio)
    {
        // Fury may still report a change after this button has been destroyed.
        if (Destroyed) return;
        UpdateLook(radio.rate);
        // At .99 the button is locked, at 1 it opens. The glow is set last because it follows the
        // outcome.
        if (radio.rate >= 1) coolingFinish();
        else Available = false;
        _layout?._glow?.Object.SetActive(Available);
    }

    public void UpdateLook(float rate)
    {
        _layout?._bar?.Value = rate;
        _percent?.Text = MIVOL.Utility.IntToStringNonAllocUnder1000(rate * 100);
    }

    public void coolingFinish()
    {
        // Fury that is already full may report again. This keeps the sound to once for each
        // filling.
        if (Available) return;
        KQAudio.Play2D(KQAudio.Group.battleUltimateStart);
        Available = true;
        _layout?._glow?.Object.SetActive(true);
    }

    public void switchLayout(Layout layout)
    {
        _duration._group?.Object.SetActive(false);
        _cooling._group?.Object.SetActive(false);
        // Both glows go out, also that of the new layout. Whoever switches lights it again if it
        // is due, as StartShine does.
        _duration._glow?.Object.SetActive(false);
        _cooling._glow?.Object.SetActive(false);
        _layout = layout;
        layout._group?.Object.SetActive(true);
    }

    // It runs

    public void onConsume(KQMSlot slot) => MivolAlarm.Coroutine(ActiveDuration(slot));

    IEnumerator ActiveDuration(KQMSlot slot)
    {
        Enabled = true;
        // Before StartShine, which lights the glow of whichever layout is current.
        switchLayout(_duration);
        _fxDuration?.SetActive(true);
        StartShine();
        // A loop left from an earlier run has to end here, since the fields below are about to be
        // overwritten and nothing else could stop it.
        EndScream();
        if (Hub.Model.heros.find(Me.HeroMain) is { } model
            && KQAudio.SpawnAudioSource(Vector3.Zero, model.sfxDuringUltimate, autoDespawn: false) is { } sound)
        {
            (sound.SpatialBlend, sound.Loop) = (0, true);
            (audioUltimateScreen, scream) = (sound, sound.Object.PresentLife);
        }
        // A hit in the tick in which it ends brings new fury already.
        while (_hero.IsAlive() && _hero.InUltiamte)
        {
            // Set anew in every frame, so that a pause or a changed volume setting is heard while
            // the sound runs.
            if (scream.IsSame) audioUltimateScreen!.Volume = Clock.Paused ? 0 : Hub.SoundEffectVolume.Value;
            yield return null;
        }
        // Reached when the ultimate ends and also when the hero is gone. It empties the fury,
        // locks the button and ends the sound.
        if (!Destroyed) startCooling();
    }

    void EndScream()
    {
        if (scream.IsSame)
        {
            // The source goes back to the pool, where the next user would otherwise inherit the
            // loop.
            audioUltimateScreen!.Loop = false;
            MivolPoolPoolKit.despawn(scream.Instance);
        }
        (audioUltimateScreen, scream) = (null, default);
    }

    public void StartShine()
    {
        _layout?._glow?.Object.SetActive(true);
        KQAudio.Play2D(KQAudio.Group.battleUltimateStart);
        if (_fxActive.IsGone()) return;
        // Off and on again restarts the effect if it is still active from the last time.
        _fxActive.SetActive(false);
        _fxActive.SetActive(true);
        if (MivolPoolPoolKit.spawn(Hub.GetResourceCache<SceneObject>("Fx/Slash02_small"), _fxActive.Transform.Position, FlashStays, _fxActive.Transform) is not { } flash) return;
        flash.Transform.LocalScale = new(FlashSize);
        if (flash.GetBelow<View>() is { } view) view.Order = FlashOrder;
        // The flash keeps pace with the hero's own time, or runs at 1 without a hero.
        if (flash.GetBelow<Skeleton>() is { } figure) figure.TimeScale = _hero.OrNull()?.TimeSpeed ?? 1;
    }
}
