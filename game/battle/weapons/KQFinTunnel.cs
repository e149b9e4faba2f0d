using State = MivolStateMachine.State;

/// <summary>A small gun drone that escorts a unit: it hovers, darts at an enemy who comes near, aims, and fires a burst.</summary>
public partial class KQFinTunnel : Component
{
    /// <summary>Metres: how far it circles, at which enemies it starts, and from where it gives up.</summary>
    const float _offset = 3, Alarmed = 5, GivesUp = 8;

    /// <summary>Metres a second of a dart, and what is left of them when it brakes.</summary>
    const float DartSpeed = 30, Braked = .09f;

    /// <summary>The share of its reach from where it likes to shoot.</summary>
    const float ShootsFrom = .2f;

    /// <summary>Seconds of a dart, of waiting for a free line, and of a burst: the least, and what chance adds.</summary>
    static readonly Vector2 Dart = new(.05f, .05f), Waiting = new(.1f, .7f), Burst = new(1, 1);

    [SceneSet(Needed = true)] public Body? _rigid;
    [SceneSet(Needed = true)] public Skeleton? skeletonAnimation;
    [SceneSet(Needed = true)] public SceneObject? _gunpoint;
    [SceneSet(Needed = true)] public SceneObject? _boost;

    /// <summary>Its exhaust, which points away from where it goes.</summary>
    [SceneSet(Needed = true)] public Transform? tail;

    /// <summary>Strength of its pushes, a little different for each.</summary>
    float _force = 10;
    const float ForceNoise = 5;

    State? _stateIdle, _stateChase, _stateStop, _stateAttack, _stateDiactive;
    MivolStateMachine? _stateMachine;
    IKQMAttack? _attack;
    Transform? _owner;
    Vector3 _targetPosition, _offestPosition;
    Routine? gun;

    public KQShell? shell { get; private set; }

    public void initialize(KQShell owner)
    {
        shell = owner;
        _owner = owner.DisplayTransform;
        _offestPosition = Chance.Game.InSphere() + Vector3.UnitY;
        if (_stateMachine == null) Build(owner);
        _stateMachine!.switchState(_stateIdle!);
        _gunpoint!.SetActive(false);
    }

    /// <summary>It stops fighting until it is given an owner again.</summary>
    public void byebye() => _stateMachine?.switchState(_stateDiactive!);

    void delayToChase() => _stateMachine!.switchState(_stateChase!);
    void delayToStrop() => _stateMachine!.switchState(_stateStop!);

    void Build(KQShell owner)
    {
        _force += ForceNoise * Chance.Game.Value;
        _stateIdle = new(EnterIdle, WhenHere(Hover), () => { });
        _stateChase = new(EnterChase, WhenHere(RestInStory), () => MivolAlarm.Cancel(delayToStrop));
        _stateStop = new(EnterStop, WhenHere(RestInStory), () => MivolAlarm.Cancel(delayToChase));
        _stateAttack = new(EnterAttack, WhenHere(RestInStory), ExitAttack);
        _stateDiactive = new(() => Play("whole_Stun"), () => { }, () => { });
        _attack = SummonedAttack.Of(KQModel.Attack.CherryAutoTunnel, 2, KQMAbility.Ids.Cherry5Tunnel, owner as KQShellHero, KQAudio.Group.turretFire);
        _stateMachine = new(_stateIdle);
    }

    /// <summary>The machine's loop runs on when the drone is gone.</summary>
    Action WhenHere(Action action) => () =>
    {
        if (!Destroyed && Object.Active) action();
    };

    protected override void OnDestroyed()
    {
        if (_stateMachine != null) byebye();
    }

    void Play(string animation) => skeletonAnimation.OrNull()?.Set(0, animation, true);
    static float Seconds(Vector2 range) => range.X + range.Y * Chance.Game.Value;
    static bool Fighting => KQBattle.battleManager is { InControlMode: true };
    void Head(Vector3 to) => tail!.LookAt(to with { Z = tail.Position.Z });

    /// <summary>A story that begins ends whatever it was about to do.</summary>
    void RestInStory()
    {
        if (!Fighting) _stateMachine!.switchState(_stateIdle!);
    }

    Vector3? Nearest => shell is { Destroyed: false } owner ? KQObserver.Calculate(owner.Position, owner.Team.enemy).nearest : null;

    // ---- hovering

    void EnterIdle()
    {
        Play("whole_Idle");
        _boost.OrNull()?.SetActive(false);
    }

    void Hover()
    {
        if (_owner.IsGone())
        {
            byebye();
            return;
        }
        skeletonAnimation!.FlipX = _rigid!.Velocity.X < 0;
        var way = _owner.Position + _offestPosition - Transform.Position;
        way += Vector3.Cross(Vector3.UnitY, way).Unit() * _offset;
        if (way.Length() < _offset)
        {
            _rigid.AddForce(Chance.Game.InSphere() * _force);
            return;
        }
        _rigid.AddForce(way * _force);
        Head(tail!.Position + way.Unit() + Vector3.UnitY);
        if (!Fighting || Nearest is not { } enemy || Vector3.Distance(enemy, _owner.Position) >= Alarmed) return;
        _targetPosition = enemy;
        delayToChase();
    }

    // ---- darting

    void EnterChase()
    {
        Play("whole_target");
        _boost!.SetActive(false);
        _boost.SetActive(true);
        var round = Chance.Game.InCircle();
        var place = _targetPosition + Chance.Game.InSphere() + new Vector3(round.X, MathF.Abs(round.Y), 0) * _attack!.distance * ShootsFrom;
        _rigid!.Velocity = (place - Transform.Position).Unit() * DartSpeed;
        Head(place);
        MivolAlarm.Invoke(delayToStrop, Seconds(Dart));
    }

    // ---- aiming

    void EnterStop()
    {
        if (shell.IsGone() || Nearest is not { } enemy || Vector3.Distance(enemy, shell.Position) > GivesUp)
        {
            _stateMachine!.switchState(_stateIdle!);
            return;
        }
        _targetPosition = enemy;
        _rigid!.Velocity *= Braked;
        var hits = Physics.RayAll(Transform.Position, enemy - Transform.Position, _attack!.distance, Layers.Mask(shell.Team.enemy!.layerReciever));
        Play("whole_target");
        skeletonAnimation!.FlipX = enemy.X < Transform.Position.X;
        Head(enemy);
        if (_attack.take > 0 && hits.Any(hit => hit.Collider.Get<KQAttackReceiver>() != null)) _stateMachine!.switchState(_stateAttack!);
        else MivolAlarm.Invoke(delayToChase, Seconds(Waiting));
    }

    // ---- firing

    void EnterAttack()
    {
        var offensive = new KQOffensive { attack = _attack!, Shell = shell, position = Transform.Position };
        gun = KQBattle.machineGun(offensive, shell!, Transform.Position);
        // The figure is mirrored, but not what hangs on it.
        var (muzzle, left) = (_gunpoint!.Transform, skeletonAnimation!.FlipX);
        muzzle.LocalPosition = muzzle.LocalPosition with { X = MathF.Abs(muzzle.LocalPosition.X) * (left ? -1 : 1) };
        muzzle.LocalEuler = new(0, left ? 180 : 0, 0);
        _gunpoint.SetActive(true);
        Play("whole_ShootLoop_SMG");
        MivolAlarm.Invoke(delayToChase, Seconds(Burst));
    }

    void ExitAttack()
    {
        MivolAlarm.Instance.OrNull()?.StopRoutine(gun);
        MivolAlarm.Cancel(delayToChase);
        _gunpoint.OrNull()?.SetActive(false);
    }
}
