/// <summary>Short things that a hero does: it comes into the battle, it dashes, and its ultimate throws back whoever is near.</summary>
public abstract partial class KQShellHero
{
    /// <summary>Metres a second, and what is lost of them each second when it brakes.</summary>
    const float DashForce = 15, DashFriction = 50;

    /// <summary>Seconds: of a dash, until it stands again, and between the starts of two.</summary>
    const float Duration = .15f, Braking = .35f, DashPause = .7f;

    /// <summary>Metres: a nearer goal gives no direction.</summary>
    const float DashAim = 1;

    /// <summary>Seconds after which it has arrived, whatever its figure does.</summary>
    const float AppearTime = 1.5f;

    bool _dashEnabled = true;

    public float LastDoDashTime { get; private set; } = float.NegativeInfinity;
    public event Action<KQShellHero> onDashCommand = delegate { };

    IEnumerator Appear()
    {
        Show(true);
        AttackReceiver.active = false;
        rootMethod = RootMethod.Physics;
        _hpBar.OrNull()?.show(false);
        linker.clipBar.OrNull()?.show(false);
        skeletonAnimation.Rest();
        skeletonAnimation.Cued -= onAppearHit;
        skeletonAnimation.Cued += onAppearHit;
        aa.appear();
        yield return new WaitSeconds(AppearTime);
        state = StateIdle;
    }

    void AppearExit(KQShellStateAction action)
    {
        if (!Team.Contains(this)) Team.join(this);
        skeletonAnimation.Cued -= onAppearHit;
    }

    /// <summary>The hero hits the ground.</summary>
    protected virtual void onAppearHit(int track, Cue e)
    {
        KQWeaponSwitcher.weaponSkeletonApply(skeletonAnimation, dsWeaponSwitch.weaponNow.item);
        KQAudio.SpawnAudioSource(Position, heroData.soundFxAppear);
        skeletonAnimation.Cued -= onAppearHit;
        state = StateIdle;
    }

    internal bool CanDash => _dashEnabled && Clock.Time - LastDoDashTime > DashPause;

    internal void dash(Vector3 direction)
    {
        if (!CanDash) return;
        LastDoDashTime = Clock.Time;
        state = _stateDash;
        onDashCommand(this);
    }

    IEnumerator Dash()
    {
        lowerAnimator!.Rest();
        rootMethod = RootMethod.Physics;
        var way = MovingTarget - Position;
        if (way.Length() < DashAim) way = new(faceInFloat, 0, 0);
        forceSet(way.Unit() * DashForce, 0);
        FaceRight = way.X > 0;
        friction = 0;
        AttackReceiver.active = false;
        aa.Dash();
        KQAudio.Play3D(Position, "衝刺", 1);
        EventLog.Write($"{heroName} dashes");
        // Slow motion makes nobody quicker: the push lasts as long as the player sees it.
        yield return new WaitSeconds(Clock.Scale * Duration);
        friction = DashFriction;
        HeroStateIdle.FxStopSmoke(this);
        AttackReceiver.active = true;
        yield return new WaitSeconds(Clock.Scale * Braking);
        state = StateIdle;
        if (!HasOrders) MovingTarget = Position;
    }

    /// <summary>Hurts or throws everybody around the hero.</summary>
    internal void Blast(KQMAttack attack) => KQBattle.CastAndSend(Position, new KQShellOffensive(attack, this), null);

    /// <summary>Throws everybody around, and hurts nobody.</summary>
    internal void ThrowBack(float radius) => Blast(new KQMAttack { control = new(KQMControl.Type.blowaway, 0, 1), radius = radius });
}
