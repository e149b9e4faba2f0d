/// <summary>
/// One place, four ways to move it: along a path among the crowd, by a push and gravity, by the animation, or not at all.
/// </summary>
public abstract partial class KQShell
{
    public enum RootMethod { PathFinding, Physics, SkeletalRig, Disabled }

    public sealed class StateChangeArgs : EventArgs
    {
        public static readonly StateChangeArgs Changed = new();
    }

    public const string FallVoiceFileName = "Voice/警察 狀態台詞/警察_啊啊啊啊";

    /// <summary>Metres below the battle at which a fall is over, and how loud it ends.</summary>
    const float DeepestFall = 10, FallVoiceVolume = .1f;

    /// <summary>Metres from the hero at which companions are fetched, and the seconds between two looks.</summary>
    internal const float LeashLength = 8;
    const float LeashInterval = 2;

    /// <summary>Metres beyond the camera's borders.</summary>
    public const float WallOfHero = 7;
    const float WallOfOthers = 6;

    /// <summary>Metres a tick by which a wall pushes the player's hero at least: nobody runs or flies that fast.</summary>
    const float Push = .4f;

    /// <summary>Seconds in which somebody who comes from beyond a wall can walk in, before it fetches him, and metres a second at which one sees him come.</summary>
    const float WalksIn = 10, Comes = .3f;

    /// <summary>Seconds and metres for which a hit unit trembles.</summary>
    const float ShakeTime = .3f, ShakeWidth = .12f;

    /// <summary>Metres from a unit's position down to where its figure is drawn.</summary>
    const float FigureBelow = 1;

    bool _pathfinding = true, landing;

    /// <summary>The walls between which it has come in: they hold it from then on.</summary>
    (float Left, float Right)? cameIn;
    RootMethod _rootMethod, _stateRecord;
    CrowdAgent? _rvoController;
    Transform? _front;
    float _shakeTimeStart = float.NegativeInfinity, teammateLeashCooldown, pushLeft, outside, reached = float.NaN;

    public event Action<Vector3> onMove = delegate { };

    /// <summary>Somebody has sent the unit somewhere, be it to where it goes already.</summary>
    public event EventHandler<KQAttackArgs>? ProactiveMoving;
    public event EventHandler<StateChangeArgs> TransformChanged = delegate { };

    /// <summary>Marks where the unit walks to.</summary>
    public virtual Transform? locator => path.OrNull()?.Target;
    public Transform? _locator => locator;

    /// <summary>Looks the way of the last push: what a charging unit holds before it hangs here.</summary>
    public Transform front => _front ??= new SceneObject("front", Object).Transform;

    /// <summary>Held between the camera's walls, and fetched when it falls behind.</summary>
    public virtual bool BeCameraPrisoned { get; set; } = true;

    public float speedWalk { get; private set; } = 3;
    public float speedRun { get; private set; } = 5;

    /// <summary>After a leap or a dash. Enemies stand in the hero's way then; a friend who did would push him back wherever he walks.</summary>
    internal int LayerOfFeet => battleManager is { } battle && Team == battle.teamHero ? Layers.CharacterEnemyThrough : Layers.CharacterEnemy;

    public virtual float speedValueWalk => data.speedWalk
        * (100 + value(KQMAttribute.Group.increase_speed_percent) + value(KQMAttribute.Group.increase_speed_aiming_percent)) / 100;
    public virtual float sppedValueRun => data.speedRun * (100 + value(KQMAttribute.Group.increase_speed_percent)) / 100;

    public static float GetMovingSpeedScaler(IKQTeamMember member)
    {
        var scaler = member.contains(KQMBuff.Ids.SkullSpeed) ? 2f : 1;
        if (member.contains(KQMBuff.Ids.MovingSpeedScaller)) scaler *= member.value(KQMBuff.Ids.MovingSpeedScaller);
        // Who is slowed by less than nothing is driven on.
        if (member.contains(KQMBuff.Ids.slow)) scaler *= MathF.Max(0, 1 - member.value(KQMBuff.Ids.slow));
        return scaler * Math.Clamp(1 - member.value(KQMBuff.Ids.bother), 0, 1);
    }

    void MakeMovable()
    {
        if (path.IsAlive() && path.Target.IsGone()) path.Target = new SceneObject("moving target", MivolPoolPoolKit.Pool.Object).Transform;
        if (path.IsAlive()) path.Enabled = false;
        if (rvoController is { } crowd) crowd.Enabled = false;
        if (_creatureController.IsGone()) return;
        // Whoever turned the body would turn everything that hangs on it.
        _creatureController.lookAt = false;
        _ = _friction;                                              // made here, so that a second life from the pool equals the first
    }

    protected override void OnDestroyed()
    {
        if (path?.Target is { Destroyed: false } marker && marker.Object.Name == "moving target") marker.Object.Destroy();
    }

    public CrowdAgent? rvoController
    {
        get
        {
            if (_rvoController != null || path.IsGone()) return _rvoController;
            _rvoController = path.Get<CrowdAgent>();
            if (_rvoController != null && ccr.IsAlive()) _rvoController.Height = ccr.Height;
            return _rvoController;
        }
    }

    /// <summary>The unit's middle. Whoever is put on a place that is marked on the ground stands on it, not in it.</summary>
    public Vector3 Position
    {
        get => Destroyed ? default : Transform.Position;
        set
        {
            if (Ground.Exists && Ground.Nearest(value).Y is var ground && value.Y >= ground) value.Y = MathF.Max(value.Y, ground + Hip);
            setCreaturePosition(value);
        }
    }

    public virtual Vector3 PositionFeet => Position - new Vector3(0, Hip, 0);

    public void setCreaturePosition(Vector3 value)
    {
        if (Destroyed) return;
        if (rvoController is { } crowd) crowd.Teleport(value);
        else Transform.Position = value;
    }

    /// <summary>Where a unit stands that is put there, or as near as the street allows.</summary>
    public static Vector3 Standing(Vector3 place) => Ground.Nearest(place) + new Vector3(0, Hip, 0);

    /// <summary>Whatever way it was on, it stands where it stands.</summary>
    public void resetPosiiton() => setCreaturePosition(Position);

    public Vector3 MovingTarget
    {
        get => locator.OrNull()?.Position ?? default;
        set
        {
            if (Destroyed || inControl && InFight || locator is not { Destroyed: false } marker) return;
            if (value != marker.Position) onMove(value);
            (marker.Position, sent) = (value, !InFight && value != Position);
            ProactiveMoving?.Invoke(this, new KQAttackArgs { Killer = this, LaunchPosition = value });
        }
    }

    bool sent;

    /// <summary>A story has told it where to go: it goes there as soon as it can, whatever it was doing.</summary>
    protected bool HasOrders => sent && !InFight;

    /// <summary>Metres a second, before the unit's own pace of time.</summary>
    public float speed
    {
        get => _creatureController.OrNull()?.speedMoveMax ?? 0;
        set
        {
            if (rvoController is not { } crowd) return;
            var inTime = TimeSpeed * value;
            crowd.MaxSpeed = inTime;
            (path!.Speed, path.RepathInterval) = (inTime, 1 / inTime);
            if (_creatureController.IsAlive()) _creatureController.speedMoveMax = value;
        }
    }

    /// <summary>Who is told to go straight on the way still follows his path until he has another state.</summary>
    public Vector3 velocity => (_pathfinding || path is { Destroyed: false, Enabled: true } ? rvoController?.Velocity : ccr.OrNull()?.Velocity) ?? default;

    public float radius
    {
        get => ccr.OrNull()?.Radius ?? 0;
        set
        {
            if (rvoController is { } crowd) crowd.Radius = value;
            if (ccr.IsAlive()) ccr.Radius = value;
        }
    }

    /// <summary>Without it the unit walks straight to its target, as the player's hero does.</summary>
    public bool pathfinding
    {
        get => _pathfinding;
        set
        {
            if (_creatureController.IsAlive()) _pathfinding = value;
        }
    }

    public RootMethod rootMethod
    {
        get => _rootMethod;
        set
        {
            pushLeft = 0;
            landing = false;
            if (_creatureController is not { Destroyed: false } mover) return;
            if (value == RootMethod.SkeletalRig) skeletonAnimation.Rest();
            var walks = value == RootMethod.PathFinding;
            var follows = walks && _pathfinding && path.IsAlive();
            // A path keeps the height at which it was taken up: who is in the air comes down first.
            landing = follows && !path!.Enabled && ccr is { Grounded: false };
            FollowPath(follows && !landing);
            mover.targetPersitant = walks && !follows ? locator?.Object : null;
            mover.Enabled = value == RootMethod.Physics || (walks && !follows) || landing;
            if (value == RootMethod.Physics) mover.vecForce = default;
            if (landing) mover.vecForce = new(0, mover.vecForce.Y, 0);
            _rootMethod = value;
            TransformChanged(this, StateChangeArgs.Changed);
        }
    }

    void FollowPath(bool yes)
    {
        if (path.IsAlive()) path.Enabled = yes;
        if (rvoController is { } crowd) crowd.Enabled = yes && !isHologram;
    }

    void UpdatePush()
    {
        if (landing && ccr is not { Grounded: false })
        {
            landing = false;
            _creatureController!.Enabled = false;
            FollowPath(true);
        }
        if (pushLeft <= 0) return;
        pushLeft -= Clock.Delta;
        if (pushLeft <= 0) end();
    }

    /// <summary>A push is over: back to how the unit moved before, with no place to go unless a story has named one.</summary>
    public void end()
    {
        pushLeft = 0;
        if (Dead || _stateRecord == RootMethod.Physics) return;
        if (!HasOrders && locator is { Destroyed: false } marker) marker.Position = Position;
        // Who reels lands first; his reaction gives him back his feet.
        if (!inControl) rootMethod = _stateRecord;
    }

    void StopMoving()
    {
        rootMethod = RootMethod.Physics;
        (_stateRecord, _pathfinding, sent) = (RootMethod.PathFinding, true, false);
        friction = 0;
        if (locator is { Destroyed: false } marker) marker.Position = default;
    }

    /// <summary>Each time the figure has taken its pose: the way of the animation becomes a way of the unit, and the figure stays on it.</summary>
    public void SkeletonUpdateComplete()
    {
        if (!Object.Active) return;
        var figure = skeletonAnimation;
        if (_rootMethod == RootMethod.SkeletalRig && ccr is { Live: true } body && figure.Travel != 0) body.Move(new(figure.Travel, 0, 0));
        var place = new Vector3(-figure.Bone("root").X * figure.Transform.LocalScale.X, -FigureBelow, 0);
        var shake = 1 - (Clock.Time - _shakeTimeStart) / ShakeTime;
        if (shake > 0) place += Chance.Looks.InSphere() * (MathF.Min(shake, 1) * ShakeWidth);
        figure.Transform.LocalPosition = place;
    }

    bool OutOfStreet(KQBattleManager battle) => Position.Y < battle.Transform.Position.Y - DeepestFall;

    bool FallsToDeath(KQBattleManager battle)
    {
        if (Dead || !OutOfStreet(battle)) return false;
        var place = Position;
        Die();
        // Whom the hero protects lies in the street, where he can be helped up.
        if (!Dead || battle.Protectee == this)
        {
            ReturnToStreet();
            return true;
        }
        despawn();
        if (KQAudio.SpawnAudioSource(place, true, Cached<AudioClip>(FallVoiceFileName), 1) is { } scream) scream.Volume *= FallVoiceVolume;
        return true;
    }

    /// <summary>Fetches a companion that has fallen too far behind the hero.</summary>
    public void TeammateLeash(float deltaTime)
    {
        teammateLeashCooldown += deltaTime;
        if (teammateLeashCooldown < LeashInterval) return;
        teammateLeashCooldown = 0;
        // After the last blow he would appear in the middle of the picture, where nobody looks at a fight any more.
        if (battleManager is not { FightIsOver: false, MyHero: { } hero } battle || Team != battle.teamHero || hero == this) return;
        if (MathF.Abs(Position.X - hero.Position.X) > LeashLength) setCreaturePosition(Standing(hero.Position + Chance.Game.InSphere()));
    }

    void StayBetweenWalls(KQBattleManager battle)
    {
        if (battle.cameraPrisoner is not { Destroyed: false } camera) return;
        var mine = battle.MyHero == this;
        var margin = mine ? WallOfHero : WallOfOthers;
        var (left, right, at) = (camera.left - margin, camera.right + margin, Position);
        if (at.X >= left && at.X <= right)
        {
            cameIn = (left, right);
            return;
        }
        var wall = at.X < left ? left : right;
        var (back, ground) = (wall - at.X, Ground.Nearest(at with { X = wall }));
        // Walls that have moved away from him don't fetch him either.
        if (cameIn != null && cameIn != (left, right) && MathF.Abs(back) > Push) (cameIn, outside, reached) = (null, 0, float.NaN);
        ground.X = MathF.Max(left, MathF.Min(right, ground.X));
        // Where the wall can be seen he would stand there out of nothing, or in the hero. He walks in, and no blow throws him out again.
        if (cameIn == null && !mine && !Dead && !battle.Hides(ground) && outside < WalksIn)
        {
            var nearer = MathF.Abs(wall - reached) - MathF.Abs(back);
            // Whom the player sees coming, or strikes there, would leap past him.
            if (battle.Hides(at) || !inControl && !(nearer > Comes * Clock.Delta)) outside += Clock.Delta;
            if (nearer < 0) setCreaturePosition(at with { X = reached });
            else reached = at.X;
            return;
        }
        // A wall that has closed behind the player's hero brings him back as the camera comes, not in one leap.
        if (mine && MathF.Abs(back) > Push && Ground.Nearest(at with { X = at.X + MathF.CopySign(MathF.Max(Push, MathF.Abs(back) * camera.rate), back) }) is var step
            && MathF.Abs(wall - step.X) < MathF.Abs(back)) ground = step;
        setCreaturePosition(new(ground.X, at.Y, ground.Z));
    }
}
