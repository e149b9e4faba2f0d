/// <summary>Plays a hero's animations by what they mean. The legs (track 0) can walk while the arms (track 1) aim.</summary>
public class KQActorAnimationHero : KQActorAnimation
{
    public const int BodyLayer = 0, UpperLayer = 1;

    public KQActorAnimationHero(KQBackendDataOtherHero card) { }

    /// <summary>Over a figure of its own, as previews show it.</summary>
    public KQActorAnimationHero(Skeleton skeleton, KQBackendDataOtherHero card) : this(card) { }
    public KQActorAnimationHero(KQShellHero hero, KQBackendDataOtherHero card) : this(card) { }

    public KQModel.Pose pose { get; set; }

    /// <summary>Another prefix reads the same pose from other rows.</summary>
    public string ActorIdPrefix { get; set; } = "";
    public IKQMInventory? WeaponHeld { get; set; }

    public override string IdleName => throw new NotImplementedException();
    public override string LyingName => throw new NotImplementedException();
    public override float duration => throw new NotImplementedException();
    public override Skeleton? skeletonAnimation => throw new NotImplementedException();
    public override IKQShellAnimation appear() => throw new NotImplementedException();
    public override IKQShellAnimation playFaint() => throw new NotImplementedException();
    public override IKQShellAnimation playIdle() => throw new NotImplementedException();
    public override IKQShellAnimation playRevive() => throw new NotImplementedException();
    public override IKQShellAnimation playRepel() => throw new NotImplementedException();
    public override IKQShellAnimation playHurt() => throw new NotImplementedException();
    public override IKQShellAnimation playBlowAway() => throw new NotImplementedException();
    public override IKQShellAnimation playBlowAwayLying() => throw new NotImplementedException();
    public override IKQShellAnimation playMelee(int combo) => throw new NotImplementedException();
    public void playRescue() => throw new NotImplementedException();
    public void playUpperAim() => throw new NotImplementedException();
    public void playUpperShootOnce() => throw new NotImplementedException();
    public void ThenIdle() => throw new NotImplementedException();
}
