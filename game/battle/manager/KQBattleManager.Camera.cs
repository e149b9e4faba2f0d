/// <summary>Where the camera looks and how far the player may walk.</summary>
public partial class KQBattleManager
{
    /// <summary>The share of the way that the camera goes in each frame, and the seconds after which another one ends.</summary>
    const float UsualRate = .2f, SecondsOfOtherRate = 1;

    /// <summary>
    /// Metres: about the picture's width, and most that the camera goes in a tick towards what lies further away than that. It
    /// cuts to where it can glide on: a street that rushes by flickers, and makes people sick.
    /// </summary>
    const float OutOfPicture = 20, Rushes = .8f;

    /// <summary>Metres to both sides of the hero, and of who is protected.</summary>
    const float PrisonOfHero = 8, PrisonOfProtectee = 7;

    /// <summary>What the player's hero has thrown last, and where it comes down.</summary>
    internal (LifeHandle Thing, Vector3 Place) Thrown { get; set; }

    public Transform? CameraFollowingTarget => cameraPrisoner.OrNull()?.target;

    public void watchAndFollow(Transform tra) => watchAndFollow(tra, UsualRate);

    public void watchAndFollow(Transform tra, float speed)
    {
        if (cameraPrisoner.IsGone()) return;
        (cameraPrisoner.target, cameraPrisoner.Enabled) = (tra, true);
        Follow(cameraPrisoner, speed);
        MivolAlarm.Invoke(delatyTo02, SecondsOfOtherRate);
    }

    void delatyTo02()
    {
        if (cameraPrisoner.IsAlive()) Follow(cameraPrisoner, UsualRate);
    }

    static void Follow(MivolConstraintFixedStepPrisoner foot, float rate)
    {
        foot.rate = rate;
        if (foot.target.IsGone()) return;
        var way = MathF.Max(foot.left, MathF.Min(foot.right, foot.target.Position.X)) - foot.Transform.Position.X;
        if (MathF.Abs(way) > OutOfPicture && MathF.Abs(way) * rate > Rushes) foot.Transform.Position += Vector3.UnitX * (way - MathF.CopySign(Rushes / rate, way));
    }

    void FollowHero()
    {
        if (MyHero.IsAlive()) watchAndFollow(MyHero.display);
    }

    public void WatchAt(Vector3 position)
    {
        if (cameraPrisoner.IsGone()) return;
        cameraPrisoner.Enabled = false;
        cameraPrisoner.Transform.Position = position;
    }

    public void PrisonCameraAtHeroPosition()
    {
        MemberToFollow = null;
        if (MyHero.IsAlive()) Imprison(MyHero.Position.X, PrisonOfHero);
    }

    void Imprison(float x, float aside)
    {
        if (cameraPrisoner.IsAlive()) (cameraPrisoner.left, cameraPrisoner.right) = (x - aside, x + aside);
    }

    public void FreePrisonerCamera()
    {
        MemberToFollow = null;
        if (cameraPrisoner.IsAlive()) (cameraPrisoner.left, cameraPrisoner.right) = (float.NegativeInfinity, float.PositiveInfinity);
    }

    public void FxZoomInThenZoomOut() => FreePrisonerCamera();
    public void transitBlackInThenOut() => _uiBattle?.pageIsolate("transitBlack");
    public void telportTo(Vector3 position) => onHostTelport(null, position);

    public void onHostTelport(IKQNetworkBattleManager? manager, Vector3 position)
    {
        transitBlackInThenOut();
        if (MyHero.IsAlive()) MyHero.Position = MyHero.MovingTarget = KQShell.Standing(position);
    }
}
