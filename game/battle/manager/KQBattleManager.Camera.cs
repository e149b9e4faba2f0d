/// <summary>Where the camera looks, who is in its picture, and how far the player may walk.</summary>
public partial class KQBattleManager
{
    /// <summary>The share of the way that the camera goes in each frame, and the seconds after which another one ends.</summary>
    const float UsualRate = .2f, SecondsOfOtherRate = 1;

    /// <summary>The share with which it doesn't swing to who stands at the picture's edge or further away.</summary>
    public const float Glides = .06f;

    /// <summary>
    /// Metres: about the picture's width, and most that the camera goes in a tick towards what lies further away than that. It
    /// cuts to where it can glide on: a street that rushes by flickers, and makes people sick.
    /// </summary>
    const float OutOfPicture = 20, Rushes = .8f;

    /// <summary>Metres from the camera's foot: further away an enemy is out of sight.</summary>
    const float InSight = 7;

    /// <summary>Metres at the picture's edge: half of somebody who stands there, and so far behind it a giant is hidden.</summary>
    const float Half = .3f, Elbow = 1.2f;

    /// <summary>Metres: so far into the picture comes who wants to strike, and by so much he may miss his place.</summary>
    const float Enters = 1, Short = .1f;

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

    /// <summary>Whether an enemy there is in the picture.</summary>
    public bool Shows(Vector3 place)
    {
        if (cameraPrisoner.IsGone()) return true;
        var (foot, middle, half) = PictureAt(place.Z);
        return MathF.Abs(place.X - foot) < InSight && MathF.Abs(place.X - middle) < half;
    }

    /// <summary>Whether the player looks there. At the end of a stretch his hero stands at the picture's edge.</summary>
    public bool Watches(Vector3 place) => Shows(place) || MyHero.IsAlive() && MathF.Abs(place.X - MyHero.Position.X) < Half;

    /// <summary>Whether nobody sees anything of who stands there.</summary>
    public bool Hides(Vector3 place)
    {
        if (cameraPrisoner.IsGone()) return false;
        var (_, middle, half) = PictureAt(place.Z);
        return MathF.Abs(place.X - middle) > half + Elbow;
    }

    /// <summary>Where to stand for who wants to be there, strike and be seen. If the picture ends beside his enemy he comes round to the other side: in him he would strike nobody.</summary>
    public Vector3 IntoPicture(Vector3 place, Vector3 enemy)
    {
        // He may stop a little short of it.
        var further = place + Vector3.UnitX * MathF.CopySign(Short, place.X - enemy.X);
        if (Shows(further)) return place;
        var seen = NearestShown(further);
        return MathF.Abs(seen.X - enemy.X) < Enters ? NearestShown(place with { X = 2 * enemy.X - place.X }) : seen;
    }

    Vector3 NearestShown(Vector3 place)
    {
        if (Shows(place)) return place;
        var (foot, middle, half) = PictureAt(place.Z);
        return place with { X = Near(Near(place.X, foot, InSight), middle, half) };

        static float Near(float x, float middle, float sight) => Math.Clamp(x, middle - sight + Enters, middle + sight - Enters);
    }

    /// <summary>Its middle leans from the camera's foot to where the hero looks, and it is narrow near the eye.</summary>
    (float Foot, float Middle, float Half) PictureAt(float z)
    {
        var foot = cameraPrisoner!.Transform.Position.X;
        var middle = cameraLean.OrNull()?.Transform.Position.X ?? foot;
        return (foot, middle, StreetEye.At(middle).HalfWidth(z) - Half);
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
