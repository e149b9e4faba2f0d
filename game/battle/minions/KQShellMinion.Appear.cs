/// <summary>How a minion comes, dodges and is forgotten.</summary>
public abstract partial class KQShellMinion
{
    /// <summary>Seconds that the smoke lives, and the shares of its animation after which it is heard and fights.</summary>
    const float SmokeLife = 12, Heard = .1f, Awake = .99f;
    const int SoundsAtATime = 1;

    /// <summary>Metres: how far below it the ground may be.</summary>
    const float LongestFall = 10;

    /// <summary>Seconds between two dodges, and of their parts.</summary>
    const float FlashPause = 2, Vanishing = .334f, Returning = .1f;

    /// <summary>Metres: how far from its attacker it comes back, and by how much nearer to the eye.</summary>
    const float FlashAround = 4, FlashNearer = 2, FleeDistance = 10;
    const int FlashCandidates = 20;

    /// <summary>Seconds after which a minion far outside the picture is forgotten, and metres that count as far.</summary>
    const float FirstLook = 60, NextLook = 30, OutOfPicture = 10;

    float HurtFlashAvailiableTimeThreshold;

    /// <summary>Vanishes from under a blow. Only some kinds can.</summary>
    public IKQShellState? stateHurtFlash { get; private set; }

    /// <summary>Empty for kinds that come without smoke.</summary>
    public virtual string fxAppearPath => "Fx/FX_BirthSmoke_S";

    /// <summary>The appear sounds that a family of kinds shares, so that a troop does not scream in chorus. None: the sounds of the data's row.</summary>
    public virtual KQCollection<AudioSource>? Sounds => null;

    /// <summary>Empty for a kind that says nothing.</summary>
    public virtual string AppearSoundFileName => "";
    public virtual float HurtFlashRate => .14f;

    public IEnumerator appearTimeline()
    {
        rootMethod = RootMethod.Physics;
        var feet = PositionFeet;
        if (Physics.Ray(feet, -Vector3.UnitY, out var ground, LongestFall, Layers.Mask(Layers.Ground))) feet = ground.Point;
        if (fxAppearPath != "") MivolPoolPoolKit.spawn(Cached<SceneObject>(fxAppearPath), feet, SmokeLife);
        skeletonAnimation.Rest();
        var length = aaMinion.appear().duration;
        yield return new WaitSeconds(length * Heard);
        PlayAppearingSound();
        yield return new WaitSeconds(length * (Awake - Heard));
        state = StateIdle;
    }

    public virtual void PlayAppearingSound()
    {
        if (Sounds is not { } playing)
        {
            KQAudio.SpawnAudioSource(Position, data.soundFxAppear);
            return;
        }
        if (AppearSoundFileName is not { Length: > 0 } file || ModelAssets.Load<AudioClip>("Audio/" + file) is not { } clip) return;
        // A source that the pool has given to a shot screams no more.
        var family = clip.Path[..clip.Path.LastIndexOf('/')];
        playing.RemoveAll(source => source.IsGone() || !source.Playing || source.Clip?.Path.StartsWith(family, StringComparison.Ordinal) != true);
        if (playing.Count > SoundsAtATime) return;
        foreach (var source in playing)
            if (source.Clip == clip) return;
        if (KQAudio.SpawnAudioSource(Position, true, clip, 1) is { } started) playing.Add(started);
    }

    /// <summary>Kicked like a ball.</summary>
    public IEnumerator ballHurt()
    {
        rootMethod = RootMethod.Physics;
        aaMinion.playBallHurt();
        yield return new WaitSeconds(.1f);
        if (Dead)
        {
            aaMinion.playFaint();
            state = stateDead;
            yield break;
        }
        yield return new WaitSeconds(3);
        state = StateIdle;
    }

    // ---- The dodge

    public void addHurtFlash()
    {
        stateHurtFlash = new KQShellStateAction(this, coroutineHurtFlash);
        states.Add(stateHurtFlash);
        ForgetControls();
    }

    void FlashAway(in MivolAttackFormula.Result result)
    {
        if (stateHurtFlash == null || !Object.Active || !result.isHit || Chance.Game.Value >= HurtFlashRate || Hp.rate <= 0) return;
        if (contains(KQMBuff.Ids.controlFree) || Clock.Time <= HurtFlashAvailiableTimeThreshold || state != StateIdle) return;
        HurtFlashAvailiableTimeThreshold = Clock.Time + FlashPause;
        state = stateHurtFlash;
    }

    public IEnumerator coroutineHurtFlash()
    {
        rootMethod = RootMethod.Physics;
        aaMinion.playHurtDisappear();
        KQAudio.SpawnAudioSource(Position, KQAudio.Group.shadowFlashIn);
        yield return new WaitSeconds(Vanishing);
        FlashTo(posTargetFlash);
        yield return new WaitSeconds(Returning);
        state = StateIdle;
    }

    /// <summary>Gone in a puff, and there in a puff.</summary>
    protected void FlashTo(Vector3 place)
    {
        KQAudio.SpawnAudioSource(Position, KQAudio.Group.shadowFlashOut);
        KQPool.spawnFx("FxFlashPuffIn", Position);
        Position = place;
        ccr.OrNull()?.Move(-Vector3.UnitY);
        KQPool.spawnFx("FxFlashPuffOut", PositionFeet);
    }

    /// <summary>Somewhere around its attacker, on the near side of the street if there is room; else wherever there is.</summary>
    public virtual Vector3 posTargetFlash
    {
        get
        {
            var candidates = new Vector3[FlashCandidates];
            for (var i = 0; i < candidates.Length; i++) candidates[i] = Standing(HurtRsult.positionFrom + Chance.Game.OnSphere() * FlashAround);
            var near = Array.FindAll(candidates, place => Position.Z - place.Z > FlashNearer);
            return Chance.Game.Pick(near.Length > 0 ? near : candidates);
        }
    }

    public static Vector3 FlashFleePosition(Vector3 target)
    {
        var angle = Chance.Game.Value * MathF.Tau;
        return Standing(target + new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle)) * FleeDistance);
    }

    // ---- Forgotten

    void checkIsVisible()
    {
        if (battleManager?.cameraPrisoner is { Destroyed: false } camera
            && (Position.X > camera.right + OutOfPicture || Position.X < camera.left - OutOfPicture))
        {
            Die();
            despawn();
            return;
        }
        CallLater(nameof(checkIsVisible), NextLook);
    }
}
