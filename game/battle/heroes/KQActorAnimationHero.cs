/*
 * Turns calls such as playRun or playHurt into clips on the two tracks of a skeleton, which
 * belongs either to a hero in battle or to a preview figure. Setting pose, or the prefix, picks
 * the table row in _data from which nearly all clip names are read, so that has to come before
 * playing. Whole covers both tracks and goes back to idle, Down empties both and uses the legs'
 * track alone, and Upper and Reload leave the legs as they are. Without a skeleton, Set, Queue and
 * Clear do nothing.
 */
using Halvemont.KQ.Shell;
using Sheet;

/// <summary>
/// Plays a hero's animations by what they mean. Which clips those are stands in a table, by hero and by the pose of the
/// weapon. The legs (track 0) can walk while the arms (track 1) aim.
/// </summary>
public class KQActorAnimationHero : KQActorAnimation, ILowerAnimator
{
    public const int BodyLayer = 0, UpperLayer = 1;

    /// <summary>Seconds: for how long a burst keeps the arms shaking, and how long a fainted hero lies before it calls.</summary>
    const float BurstHold = .3f, LiesStill = 4;
    /// <summary>
    /// Stands in for a division that can't be done, when a clip has no length or the figure's time
    /// scale is 0.
    /// </summary>
    const float UnknownLength = 2;

    public class Track : MivolSkeletonTrack;

    readonly KQShellHero? shellHero;
    readonly Skeleton? _skeletionAnimation;
    readonly KQMHero.Name hero;
    string _ActorIdPrefix;
    Pose _pose;
    /// <summary>
    /// Stays null after construction if the card gives no held weapon. Then pose has to be set
    /// before anything that reads a clip name from here.
    /// </summary>
    AnimationHeroRow _data = null!;

    public KQActorAnimationHero(KQBackendDataOtherHero card)
    {
        hero = card.Name;
        // Before the pose, whose setter builds the row's id from this prefix.
        _ActorIdPrefix = Prefix(hero);
        WeaponHeld = KQMaintitleHeroSelect.getWeaponHeld(card);
        if (WeaponHeld != null) pose = WeaponHeld.pose;
    }

    /// <summary>Over a figure of its own, as previews show it.</summary>
    public KQActorAnimationHero(Skeleton skeleton, KQBackendDataOtherHero card) : this(card)
    {
        _skeletionAnimation = skeleton;
        if (skeleton.Figure is { } figure) figure.Glide = 0;
    }

    public KQActorAnimationHero(KQShellHero hero, KQBackendDataOtherHero card) : this(card) => shellHero = hero;

    /// <summary>The table calls the heroes by what they like.</summary>
    static string Prefix(KQMHero.Name hero) => hero switch
    {
        KQMHero.Name.Rizade => "Pepper_",
        KQMHero.Name.Vizoro or KQMHero.Name.StandardHero => "Cherry_",
        _ => hero + "_",
    };

    /// <summary>
    /// Asked for on each access, so a hero who gets another skeleton is followed, while a preview
    /// keeps the one it was built with.
    /// </summary>
    public override Skeleton? skeletonAnimation => shellHero != null ? shellHero.skeletonAnimation : _skeletionAnimation;
    public IKQMInventory? WeaponHeld { get; set; }

    public Pose pose
    {
        get => _pose;
        set
        {
            // The id is prefix plus pose: Rizade with Pose.hmg needs the row "Pepper_hmg". If
            // there is none this throws before _pose and data are touched, so the old pose and row
            // stay together.
            _data = AnimationHero.Instance.Rows.FirstOrDefault(row => row.Id == _ActorIdPrefix + value) ?? throw new InvalidOperationException(value.ToString());
            _pose = value;
            data = _data;
        }
    }

    /// <summary>Another prefix reads the same pose from other rows.</summary>
    public string ActorIdPrefix
    {
        get => _ActorIdPrefix;
        set
        {
            _ActorIdPrefix = value;
            // Runs the setter again for its lookup. If no pose was set yet, it looks for the
            // enum's zero value and throws if no row has that.
            pose = _pose;
        }
    }

    public override string dataName => hero.ToString();
    public override string IdleName => _data._loweridle;
    public override string LyingName => _data._down;
    public bool isPlaying => skeletonAnimation.OrNull()?.Current(BodyLayer) != null;

    /// <summary>
    /// Measured on the legs' track only. Nothing playing gives 0, and a clip of 3 seconds at a time
    /// scale of 1.5 gives 2.
    /// </summary>
    public override float duration => skeletonAnimation.OrNull() is not { } figure || figure.Current(BodyLayer) is not { } entry ? 0
        : entry.Length > 0 && figure.TimeScale > 0 ? entry.Length / figure.TimeScale : UnknownLength;

    /// <summary>
    /// A new object on each read, bound to the skeleton of that moment, so whatever is set on it is
    /// gone at the next read.
    /// </summary>
    public Track trackBody => new() { skeletonAnimation = skeletonAnimation, layer = BodyLayer };
    public Track trackUpper => new() { skeletonAnimation = skeletonAnimation, layer = UpperLayer };

    void Clear() => skeletonAnimation.OrNull()?.Clear();
    /// <summary>
    /// An empty name means that the row has no such clip: the track keeps what it has and the
    /// caller gets null. Queue makes no such check.
    /// </summary>
    Entry? Set(int track, string animation, bool loop = false) => animation == "" ? null : skeletonAnimation.OrNull()?.Set(track, animation, loop);
    /// <summary>
    /// Loops unless told otherwise, the reverse of Set: the usual pair is one clip played once and
    /// then one that lasts.
    /// </summary>
    void Queue(int track, string animation, bool loop = true, float delay = 0) => skeletonAnimation.OrNull()?.Queue(track, animation, loop, delay);

    /// <summary>After what plays now the hero stands.</summary>
    public void ThenIdle()
    {
        Queue(UpperLayer, _data._upperidle);
        Queue(BodyLayer, _data._loweridle);
    }

    KQActorAnimationHero Whole(string animation)
    {
        Set(BodyLayer, animation);
        Set(UpperLayer, animation);
        ThenIdle();
        return this;
    }

    KQActorAnimationHero Down(string animation, string? then = null, bool loop = false, float delay = 0)
    {
        // Both tracks are emptied though only the legs' one is filled again, or the arms would go
        // on aiming while he falls.
        Clear();
        Set(BodyLayer, animation, loop);
        if (then != null) Queue(BodyLayer, then, true, delay);
        return this;
    }

    void Upper(string animation, string then)
    {
        Set(UpperLayer, animation);
        Queue(UpperLayer, then);
    }

    // ---- legs and rest

    public void playLowerStand() => Set(BodyLayer, _data._lowerstand, true);
    public void playLowerWalkForward() => Set(BodyLayer, _data._lowerwalk, true);
    public void playLowerWalkBackward() => Set(BodyLayer, _data._lowerwalkback, true);

    /// <summary>Forwards or backwards.</summary>
    public bool Steps(int track) => skeletonAnimation.OrNull()?.Current(track)?.Clip is { } now && (now.Steps || now.Name == _data._lowerwalkback);

    public void playRun()
    {
        trackUpper.apply(_data._upperrun);
        trackBody.apply(_data._lowerrun);
    }

    public void playStop()
    {
        trackUpper.apply(_data._upperstop, _data._upperidle);
        trackBody.apply(_data._lowerstop, _data._loweridle);
    }

    public override IKQShellAnimation playIdle()
    {
        trackUpper.apply(_data._upperidle);
        trackBody.apply(_data._loweridle);
        return this;
    }

    // ---- guns

    public void playUpperAim()
    {
        // Without that clip in the skeleton the arms keep what they are playing.
        if (skeletonAnimation.OrNull()?.Find(_data._uppertarget) != null) Set(UpperLayer, _data._uppertarget, true);
    }

    public void playUpperWarming() => Upper(_data._upperwaming, _data._uppertarget);
    public void playUpperShootOnce() => Upper(_data._uppershoot, _data._uppertarget);
    public void playNoAmmo() => Upper(_data._uppernoammo, _data._uppertarget);
    public void playWeaponSwitch() => Upper(_data._upperswitch, _data._upperidle);

    public void playUpperShootAutomatic()
    {
        Set(UpperLayer, _data._uppershootloop, true);
        // The burst clip loops and has no end to wait for, so the delay brings the arms back to
        // aiming.
        Queue(UpperLayer, _data._uppertarget, true, BurstHold);
    }

    public void playUpperReloadBulletPre(float speed) => Reload(speed, _data._upperreloadbulletpre, _data._upperreloadbulletloop, _data._upperreloadpost, _data._upperidle);
    public void playUpperReloudingBulletOnce(float speed) => Reload(speed, _data._upperreloadbulletloop, _data._upperreloadpost, _data._upperidle);
    public void playUpperReloadMagazineRre(float speed) => Reload(speed, _data._upperreloadpre, _data._upperreloading, _data._upperreloadpost, _data._upperidle);
    public void playUpperReloadingMagazine(float speed) => Reload(speed, _data._upperreloading, _data._upperreloadpost, _data._upperidle);

    void Reload(float speed, params string[] names)
    {
        // Only the first clip gets the speed. The stages after it are left at their own.
        if (trackUpper.apply(names) is { } first) first.Speed = speed;
    }

    // ---- blows and skills

    public override IKQShellAnimation appear()
    {
        // Where the row names no clip, Set would leave the old ones running. Emptied tracks go
        // straight to the queued idle.
        Clear();
        return Whole(_data._appear);
    }

    public void Dash()
    {
        Clear();
        skeletonAnimation.OrNull()?.Rest();
        Whole(_data._dash);
    }

    /// <summary>
    /// Wraps round: with three blows, combo 3 plays the first again, whereas getMelee holds index 3
    /// to the last. Both throw if the row has no blows.
    /// </summary>
    public override IKQShellAnimation playMelee(int combo) => Whole(_data._wholemelee[combo % _data._wholemelee.Count]);
    public Clip? getMelee(int index) => skeletonAnimation.OrNull()?.Find(_data._wholemelee[Math.Clamp(index, 0, _data._wholemelee.Count - 1)]);

    public void playPush()
    {
        Clear();
        Whole(_data._wholemelee[0]);
    }

    public void playThrow() => Whole(_data._wholethrow);

    /// <summary>The length of the first bite comes back.</summary>
    public float playEat()
    {
        Clear();
        // Has to stay on the arms' track: StartEatingLoopAnimation waits for a clip to end there
        // before it counts the meal as used.
        Upper(_data._wholeeat, _data._wholeeatloop);
        return skeletonAnimation.OrNull()?.Find(_data._wholeeat)?.Length ?? 0;
    }

    /// <summary>For joy, until something else is to be done. Who is already busy isn't disturbed.</summary>
    public void Cheer()
    {
        // Nothing playing counts as busy too. Only the legs are asked, so a hero who stands and
        // aims drops his aim to cheer.
        if (skeletonAnimation.OrNull()?.Current(BodyLayer)?.Clip.Name is not { } now || now != IdleName && now != _data._lowerstop && now != _data._lowerstand) return;
        Clear();
        Set(BodyLayer, "whole_Victory", true);
    }

    public void Victory()
    {
        // For any other hero this changes nothing. The legs keep their clip.
        if (hero == KQMHero.Name.Vizoro) Set(UpperLayer, "whole_CherrySkill_Ultimate_loop");
    }

    public void playRescue()
    {
        trackUpper.apply(_data._wholerescue, _data._wholerescuing);
        // With this track empty, isPlaying is false and duration 0 during a rescue, since both
        // look only here.
        skeletonAnimation.OrNull()?.Clear(BodyLayer);
    }

    // ---- being hit

    public override IKQShellAnimation playHurt() => Down(Chance.Looks.Value < .5f ? _data._wholeinjuredb : _data._wholeinjureda, _data._wholedaze);
    public override IKQShellAnimation playRepel() => Down(_data._wholerepel, _data._wholedaze);
    public override IKQShellAnimation playFaint() => Down(_data._down, _data._wholehelp, delay: LiesStill);
    /// <summary>
    /// Nothing is queued behind the loop, so he goes on falling until another animation is called
    /// for.
    /// </summary>
    public override IKQShellAnimation playBlowAway() => Down(_data._wholesuperfalling, loop: true);
    public override IKQShellAnimation playBlowAwayLying() => Down(_data._wholesuperlying);

    public override IKQShellAnimation playRevive()
    {
        // Down left the arms' track empty, so both tracks are filled again and each ends in its
        // own idle.
        trackUpper.apply(_data._revive, _data._upperidle);
        trackBody.apply(_data._revive, _data._loweridle);
        return this;
    }
}
