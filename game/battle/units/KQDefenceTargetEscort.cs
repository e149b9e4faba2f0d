/// <summary>Somebody who walks through the fight with a phone in his hand, and must arrive.</summary>
public class KQDefenceTargetEscort : KQDefenceTarget
{
    /// <summary>
    /// In move he follows the route, in stop and WaitForPlayer he stands, in inside he walks to a
    /// door and disappears behind it. The setter of state lets nothing lead out of dead or victory.
    /// </summary>
    public enum State { move, stop, dead, victory, WaitForPlayer, inside }

    /// <summary>Metres a second at first, and after so many seconds.</summary>
    const float Slow = .7f, Fast = 1.4f, UntilFast = 8;

    /// <summary>Seconds for which a hit stops him, between two looks at the way, and at the hero.</summary>
    const float StoppedByHit = 2, StepInterval = 1, WaitInterval = 2;

    /// <summary>Seconds between two looks at the door, and metres from it to where he is inside.</summary>
    const float DoorInterval = .1f, AtDoor = .4f;

    /// <summary>Metres.</summary>
    const float Reached = 1, WithHero = 5;

    /// <summary>
    /// Waypoints in walking order. A gone entry ends the walk just as the end of the array does,
    /// see think.
    /// </summary>
    [SceneSet] public Transform[] _route = [];
    /// <summary>
    /// He walks towards this point, so he is steered by moving it and halted by putting it where he
    /// stands.
    /// </summary>
    [SceneSet(Needed = true)] public Transform? _locatorMove;
    [SceneSet(Needed = true)] public MivolCreature? _creature;
    [SceneSet] public Character? _ccr;

    State _state;
    /// <summary>
    /// Next waypoint. It only rises, so after a stop, a hit or a revival he goes on towards the
    /// same point.
    /// </summary>
    int _indexRoute;
    /// <summary>
    /// The running wait for the hero, kept so that the setter of state can stop it.
    /// </summary>
    IEnumerator? _WaitEntry;

    public event EventHandler Revived = delegate { };

    public override string shellData => "Escortee";

    /// <summary>By it the zones of a stage know him.</summary>
    public Character? ccr
    {
        get
        {
            // Only reports it: the caller still gets the missing value.
            if (_ccr.IsGone()) Log.Error("_ccr==null", this);
            return _ccr;
        }
    }

    /// <summary>Nobody strikes who is in a shop.</summary>
    public override bool Exists => base.Exists && _state != State.inside;

    /// <summary>He has reached the door.</summary>
    public bool Indoors => _state == State.inside && !SkeletalAnimation.Object.ActiveSelf;

    /// <summary>
    /// Reads as his own place, not as the target. In move the next look at the way overwrites what
    /// is set here.
    /// </summary>
    public override Vector3 MovingTarget { get => Position; set => _locatorMove!.Position = value; }

    public override bool Freeze
    {
        get => false;
        set
        {
            base.Freeze = value;
            _creature!.Enabled = !value;
        }
    }

    public override void Initialize()
    {
        base.Initialize();
        _creature!.targetPersitant = _locatorMove!.Object;
        // Written past the setter, which would refuse to leave dead or victory. The assignment
        // after it then runs the effects of stopping.
        _state = State.stop;
        state = State.stop;
    }

    public override void StoryMode()
    {
        base.StoryMode();
        // The setter also cancels GoOn, so a hit from just before the scene can't set him walking
        // in it.
        state = State.stop;
    }

    public override void BattleMode()
    {
        base.BattleMode();
        state = State.move;
        Freeze = false;
    }

    public State state
    {
        get => _state;
        set
        {
            // Only a revival leads out of death, and nothing out of victory.
            if (_state is State.dead or State.victory) return;
            // Whatever the old state left pending is dropped first, or a late call of it would act
            // on the new state.
            CancelCalls(nameof(SpeedUp));
            MivolAlarm.Cancel(GoOn);
            StopRoutine(_WaitEntry);
            // Entering and leaving both show the figure, but only leaving turns the hurt-box on
            // again. This must run before _state is overwritten, because it compares with the old
            // state.
            if (State.inside == value || State.inside == _state)
            {
                CancelCalls(nameof(Vanish));
                SkeletalAnimation.Object.SetActive(true);
                _attackReceiver!.active = value != State.inside;
            }
            SkeletalAnimation.Rest();
            // Set before the switch, because WaitForHero may call this setter again from within
            // it.
            _state = value;
            switch (value)
            {
                case State.move:
                    PlayMove();
                    think();
                    // Each start is slow again, also after a hit: 8 seconds at .7 make 5.6 metres
                    // before SpeedUp doubles the pace.
                    _creature!.speedMoveMax = Slow;
                    CallLater(nameof(SpeedUp), UntilFast);
                    break;
                case State.stop:
                    // A pending look would put the target back on the route and he would walk off.
                    CancelCalls(nameof(think));
                    Stop();
                    break;
                case State.dead:
                    CancelCalls(nameof(think));
                    StandStill();
                    // Stays 0 until move sets a speed again, which after a revival happens through
                    // Rise.
                    _creature!.speedMoveMax = 0;
                    break;
                case State.victory:
                    CancelCalls(nameof(think));
                    SkeletalAnimation.Set(0, "whole_Victory_EquipCellphone", false);
                    SkeletalAnimation.Queue(0, "whole_Victory_Disappear", false);
                    StandStill();
                    break;
                case State.inside:
                    CancelCalls(nameof(think));
                    SkeletalAnimation.Set(0, "whole_walkfast_EquipCellphone", true);
                    _creature!.speedMoveMax = Fast;
                    CallLater(nameof(Vanish), DoorInterval);
                    break;
                case State.WaitForPlayer:
                    CancelCalls(nameof(think));
                    Stop();
                    // Last: with the hero beside him he goes on at once.
                    StartRoutine(_WaitEntry = WaitForHero());
                    break;
            }
        }
    }

    /// <summary>One look at the way.</summary>
    public void think()
    {
        // The setter calls this directly too. Dropping the pending call keeps it to one chain of
        // looks.
        CancelCalls(nameof(think));
        // Without a next waypoint no further look is planned: he walks up to the last target and
        // the state remains move.
        if (_indexRoute >= _route.Length || _route[_indexRoute].IsGone()) return;
        var next = _route[_indexRoute].Position;
        _locatorMove!.Position = next;
        FaceRight = next.X > Position.X;
        var way = next - Position;
        // Measured on the ground, height left out. The target changes only at the next look: at .9
        // metres the index rises, and a second later he turns to the next point.
        if (new Vector2(way.X, way.Z).Length() < Reached) _indexRoute++;
        CallLater(nameof(think), StepInterval);
    }

    /// <summary>Into a shop, where nobody strikes him, until he is told to move.</summary>
    public void GoInside(Vector3 door)
    {
        // The target comes first, since entering inside starts the walk but sets no target of its
        // own.
        _locatorMove!.Position = door;
        FaceRight = door.X > Position.X;
        state = State.inside;
    }

    void Vanish()
    {
        var way = _locatorMove!.Position - Position;
        // Looks again every .1 seconds until he is within .4 metres on the ground. Hiding the
        // figure is what makes Indoors true.
        if (new Vector2(way.X, way.Z).Length() > AtDoor) CallLater(nameof(Vanish), DoorInterval);
        else SkeletalAnimation.Object.SetActive(false);
    }

    void StandStill() => _locatorMove!.Position = Position;

    void SpeedUp()
    {
        _creature!.speedMoveMax = Fast;
        SkeletalAnimation.Set(0, "whole_walkfast_EquipCellphone", true);
    }

    /// <summary>
    /// Without a hero, or with him 5 metres away or more, it looks again every 2 seconds.
    /// </summary>
    IEnumerator WaitForHero()
    {
        while (Battle?.MyHero is not { } hero || Vector3.Distance(hero.Position, Position) >= WithHero) yield return new WaitSeconds(WaitInterval);
        state = State.move;
    }

    public override MivolAttackFormula.Result Hurt(IKQOffensive offensive, KQAttackArgs report)
    {
        // After victory a hit costs no health, and Hurted is not raised.
        if (_state == State.victory) return default;
        var result = base.Hurt(offensive, report);
        if (Dead) state = State.dead;
        else if (_state != State.stop)
        {
            // The order matters: the setter cancels GoOn and plays the idle motion, so the hurt
            // motion and the new alarm must follow. Hits while he stands don't prolong the pause:
            // struck at 0 and at 1.5 seconds, he still goes on at 2.
            state = State.stop;
            animationHurt();
            MivolAlarm.Invoke(GoOn, StoppedByHit);
        }
        return result;
    }

    public override void Write(List<object?> values)
    {
        base.Write(values);
        // Third value, after health and motion of the base; Read expects this order.
        values.Add(_ccr!.Transform.Position);
    }

    public override void Read(object?[] values)
    {
        base.Read(values);
        // Takes the place only from exactly three values. The squared length is not finite as soon
        // as one coordinate is not.
        if (values is [_, _, Vector3 place] && float.IsFinite(place.LengthSquared())) _ccr!.Transform.Position = place;
    }

    void GoOn()
    {
        // The alarm may go off after he is destroyed.
        if (!Destroyed) state = State.move;
    }

    public override void Revive()
    {
        base.Revive();
        Freeze = false;
        // Past the setter, which lets nobody out of dead. He stands for 2 seconds until Rise, and
        // as the state is stop, a hit meanwhile starts no GoOn.
        _state = State.stop;
        MivolAlarm.Invoke(Rise, StoppedByHit);
        Revived(this, EventArgs.Empty);
    }

    void Rise()
    {
        // BattleMode also lifts the health lock, if a story had set it.
        if (!Destroyed) BattleMode();
    }

    public void PlayMove()
    {
        SkeletalAnimation.Set(0, "whole_walkfast_EquipCellphone", true);
        SkeletalAnimation.Queue(0, "whole_walk_EquipCellphone", true, 1);
    }

    /// <summary>
    /// Changes motion and target only; the state stays as it is.
    /// </summary>
    public void Stop()
    {
        SkeletalAnimation.Set(0, "whole_Idle_EquipCellphone", true);
        StandStill();
    }

    public override void animationAppear()
    {
        // Unlike the base it plans no change of tune, nor do the overrides for hurt and revival,
        // so the fiddle motions don't start on him.
        SkeletalAnimation.Rest();
        SkeletalAnimation.Set(0, "whole_Idle_EquipCellphone", true);
        SkeletalAnimation.Queue(0, "whole_Victory_EquipCellphone", false, 1);
        SkeletalAnimation.Queue(0, "whole_walk_EquipCellphone", true);
    }

    public override void animationHurt()
    {
        SkeletalAnimation.Rest();
        Play("whole_InjuredB_Stop_EquipCellphone", "whole_IdleStop_EquipCellphone");
    }

    public override void animationDead()
    {
        SkeletalAnimation.Rest();
        SkeletalAnimation.Clear();
        Play("whole_Dead_EquipCellphone");
    }

    public override void animationRevive() => Play("whole_Revive_EquipCellphone");
}
