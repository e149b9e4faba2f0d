/*
 * Drives a pet by a state machine in which each state starts a routine, and the routine ends by
 * firing the trigger to the next state. The constructor takes a template from the pool, configures
 * the machine and starts the Appear routine; from there the pet runs or walks after its owner,
 * idles when it is near, and runs again. While following and idling it calls FleeCheck about every
 * tenth of a second, which may send it to Hurt or to flight, and both lead back to running. Blows
 * and control come from outside through Collapse. The routines share _linker, which holds the
 * figure and the agent, and Enemy, which must be set before Flee is fired.
 */
namespace Halvemont.MobileGameBrivor.Battle;

/// <summary>
/// Follows its owner, sleeps and sings when it has caught up, runs from enemies, falls over when somebody so much as
/// touches it, and gets up again.
/// </summary>
public class PetChicken : NoStateShellBase
{
    /// <summary>
    /// Hurtable and HurtableFollow are only parents: no transition leads to them, and their
    /// substates inherit the transitions declared on them.
    /// </summary>
    public enum State { Appear, Hurtable, HurtableFollow, HurtableFollowRun, HurtableFollowWalk, HurtableFlee, HurtableIdle, Hurt, Victory }
    public enum StateTrigger { ExitTime, Hurt, Reached, Flee, Win, Initialize, Run, Walk }

    public sealed class ChickenArgs : EventArgs;

    const float VolumeScale = .2f, Look = .1f;

    /// <summary>Metres: where it is content, below which it walks and above which it runs, and how far it may fall behind.</summary>
    const float Content = 2, WalksBelow = 4, RunsAbove = 5, Leash = 10;

    /// <summary>Metres within which its own side tramples it and an enemy scares it, and how far it wanders and flees.</summary>
    const float Trampled = 1, Scared = 3, Wanders = 4, Flees = 10;

    /// <summary>Seconds of an idle: at least, by chance more, and after its end.</summary>
    const float ShortestIdle = 4, MoreIdle = 5, IdleEnd = 4;

    static readonly Colour blood = new(1, .933f, .247f);
    /// <summary>
    /// The plain walk is listed five times so that the singing one is picked less often: it is one
    /// entry of six.
    /// </summary>
    static readonly string[] walks = ["pet_chicken_Walk", "pet_chicken_Walk", "pet_chicken_Walk", "pet_chicken_Walk", "pet_chicken_Walk", "pet_chicken_Walk_Sing"];

    readonly MIVOL.StateMachine<State, StateTrigger> _StateMachine = new(State.Appear);
    readonly ChickenArgs args = new();
    KQFactoryMinionLinker _linker = null!;
    IKQTeamMember? Enemy;

    /// <summary>It has fallen over.</summary>
    public event EventHandler<ChickenArgs> statusdead = delegate { };

    public PetChicken(KQTeam team, Vector3 position) : base(team)
    {
        // The large ones have no row of their own.
        data = _linker.Data ?? Hub.Model.shells.find(KQModel.Minion.pet_chicken_Normal)!;
        // The agent walks towards this marker, and the MovingTarget setter only moves a marker
        // that exists. It has to be there before the first routine runs.
        if (Agent.Target.IsGone()) Agent.Target = new SceneObject("moving target", MivolPoolPoolKit.PoolUi.Object).Transform;
        team.Won += (_, _) => win();
        Position = position;
        Hp.onChange += health => _linker.hpBar.OrNull()?.applyRateBetweenZeroToOne(health.rate);
        Configure();
        // The machine was created in Appear before any routine was configured, so AppearEntry has
        // not run yet. Initialize enters the same state again to start it.
        _StateMachine.Fire(StateTrigger.Initialize);
        // Runs beside the machine and not as part of a state, so that no transition stops it.
        MivolAlarm.Coroutine(DisplayUpdate());
    }

    /// <summary>
    /// Read while the base constructor is still running. An override should return a constant and
    /// not something that its own constructor body sets.
    /// </summary>
    protected virtual string Prefab => "Shells/PetChicken";

    void Configure()
    {
        _StateMachine.Configure(State.Appear, AppearEntry).Permit(StateTrigger.ExitTime, State.HurtableFollowRun).PermitReentry(StateTrigger.Initialize).Ignore(StateTrigger.Hurt);
        _StateMachine.Configure(State.Hurtable).Permit(StateTrigger.Hurt, State.Hurt);
        // Only running and walking know Win. Elsewhere win() finds that it can't be fired and
        // leaves the state as it is.
        _StateMachine.Configure(State.HurtableFollow).SubstateOf(State.Hurtable)
            .Permit(StateTrigger.Reached, State.HurtableIdle).Permit(StateTrigger.Flee, State.HurtableFlee).Permit(StateTrigger.Win, State.Victory);
        // Walk is known only to the run and Run only to the walk. FollowEntry is given the one
        // trigger that its own state permits.
        _StateMachine.Configure(State.HurtableFollowRun, FollowEntryRun).SubstateOf(State.HurtableFollow).Permit(StateTrigger.Walk, State.HurtableFollowWalk);
        _StateMachine.Configure(State.HurtableFollowWalk, FollowEntryWalk).SubstateOf(State.HurtableFollow).Permit(StateTrigger.Run, State.HurtableFollowRun);
        _StateMachine.Configure(State.HurtableFlee, FleeEntry).SubstateOf(State.Hurtable).Permit(StateTrigger.ExitTime, State.HurtableFollowRun);
        _StateMachine.Configure(State.HurtableIdle, IdleEntry).SubstateOf(State.Hurtable)
            .Permit(StateTrigger.ExitTime, State.HurtableFollowRun).Permit(StateTrigger.Flee, State.HurtableFlee);
        _StateMachine.Configure(State.Hurt, HurtEntry).Permit(StateTrigger.ExitTime, State.HurtableFollowRun).Ignore(StateTrigger.Hurt);
        // No trigger leads out of Victory, and blows are ignored there.
        _StateMachine.Configure(State.Victory, VictoryEntry).Ignore(StateTrigger.Hurt);
    }

    public State Doing => _StateMachine.State;

    public void win()
    {
        if (_StateMachine.CanFire(StateTrigger.Win)) _StateMachine.Fire(StateTrigger.Win);
    }

    // ---- Words of its routines

    Skeleton Figure => _linker.skeletonAnimation!;
    PathAgent Agent => _linker.aiPath!;

    float Speed
    {
        // The crowd agent has a limit of its own, so both get the same value. Zero is how the
        // resting states hold the pet in place.
        set
        {
            Agent.Speed = value;
            if (Agent.Get<CrowdAgent>() is { } crowd) crowd.MaxSpeed = value;
        }
    }

    void Cluck(string file) => KQAudio.Play3D(Position, file, VolumeScale);

    void Idle() => Figure.Queue(0, "pet_chicken_Idle", true);

    /// <summary>
    /// Turns to the target, moves the marker there and returns the way still to go. With the target
    /// at the same X it faces left.
    /// </summary>
    Vector3 MoveToward(Vector3 target)
    {
        FaceRight = target.X > Position.X;
        MovingTarget = target;
        return target - Position;
    }

    /// <summary>True when something has happened to it.</summary>
    bool FleeCheck()
    {
        // Friends are looked at before enemies, so being trampled wins over being scared. After
        // true the machine has already left the caller's state, and the calling routine must stop
        // without firing anything more.
        foreach (var friend in Team.Alives)
        {
            // It belongs to its own team and is at distance 0 from itself, so without the first
            // test it would fall over at once.
            if (friend == this || Vector3.Distance(friend.Position, Position) >= Trampled) continue;
            _StateMachine.Fire(StateTrigger.Hurt);
            return true;
        }
        foreach (var enemy in Team.enemy?.Alives ?? [])
        {
            if (Vector3.Distance(enemy.Position, Position) >= Scared) continue;
            // Must be set before Flee is fired, because FleeEntry reads it to find the way out.
            Enemy = enemy;
            _StateMachine.Fire(StateTrigger.Flee);
            return true;
        }
        return false;
    }

    // ---- States

    IEnumerator AppearEntry()
    {
        Speed = 0;
        Figure.Set(0, "pet_chicken_Spawn", false);
        Idle();
        yield return new WaitSeconds(2);
        _StateMachine.Fire(StateTrigger.ExitTime);
    }

    /// <summary>
    /// Between the two limits the pace stays as it is, which keeps the pet from switching to and
    /// fro. At 4.5 metres a running pet goes on running and a walking one goes on walking; it takes
    /// less than 4 or more than 5 to change.
    /// </summary>
    IEnumerator FollowEntryRun() => FollowEntry(StateTrigger.Walk, way => way.Length() < WalksBelow, "pet_chicken_Run", _linker.RunSpeed);
    IEnumerator FollowEntryWalk() => FollowEntry(StateTrigger.Run, way => way.Length() > RunsAbove, MIVOL.Utility.choose(walks)!, _linker.WalkSpeed);

    IEnumerator FollowEntry(StateTrigger trigger, Predicate<Vector3> condition, string animation, float speed)
    {
        Speed = speed;
        Figure.Set(0, animation, true);
        // A random point on the ground around it, at its own height because the Y of the offset is
        // zero. Without an owner this stays the goal; with one, each round of the loop replaces it
        // by where the owner is now.
        var target = Position + Chance.Game.InSphere() * Wanders * new Vector3(1, 0, 1);
        var delta = MoveToward(target);
        while (delta.Length() > Content)
        {
            if (Owner != null) target = Owner.Position;
            delta = MoveToward(target);
            // Only the distance along X is tested, but the pet is put on the straight line to the
            // target, 10 metres before it. With the owner at X 15 and the pet at X 0 on the same
            // line, it lands at X 5. The delta of 15 is kept for this round's condition, so a
            // running pet runs on.
            if (MathF.Abs(delta.X) > Leash) Position = target - delta.Unit() * Leash;
            yield return new WaitSeconds(Look);
            if (condition(delta))
            {
                // The trigger starts the other pace's routine, so this one ends here. Going on
                // would fire triggers for a state that is over.
                _StateMachine.Fire(trigger);
                yield break;
            }
            if (FleeCheck()) yield break;
        }
        _StateMachine.Fire(StateTrigger.Reached);
    }

    IEnumerator IdleEntry()
    {
        Speed = 0;
        // Between 4 and 9 seconds. With IdleEnd added the loop below lasts about 8 to 13, which
        // leaves time to get up again.
        var duration = ShortestIdle + MoreIdle * Chance.Game.Value;
        var wake = "pet_chicken_Idle";
        switch (Chance.Game.Range(0, 9))
        {
            case 0:
                // The assignment inside the call remembers how to get up from this rest, for the
                // case that the owner walks off too early. For the plain idle, wake keeps its
                // first value.
                Rest("pet_chicken_Sleep_Sit", "pet_chicken_Sleep", wake = "pet_chicken_Sleep_Wake", duration);
                Figure.Queue(0, "pet_chicken_Sleep_Station", false);
                Idle();
                break;
            case 1:
                Cluck("雞叫01");
                Rest("pet_chicken_Wait_Sit", Chance.Game.Value < .5f ? "pet_chicken_Wait_Sit_Idle" : "pet_chicken_Wait_Sit_Sing", wake = "pet_chicken_Wait_Station", duration);
                Idle();
                break;
            default: Figure.Set(0, wake, true); break;
        }
        // The time is counted in steps of a tenth and not read from the clock. Each step first
        // looks for danger and then for the owner.
        for (var elapsed = 0f; elapsed < duration + IdleEnd; elapsed += Look)
        {
            if (FleeCheck()) yield break;
            if (Owner != null && Vector3.Distance(Owner.Position, Position) > Content)
            {
                // Set replaces the sleeping or sitting animation, so that it gets up before it
                // follows. After a second the break leads to the same ExitTime as a full rest.
                Figure.Set(0, wake, false);
                Idle();
                yield return new WaitSeconds(1);
                break;
            }
            yield return new WaitSeconds(Look);
        }
        _StateMachine.Fire(StateTrigger.ExitTime);
    }

    /// <summary>
    /// The middle animation loops and would not end by itself, so the last one is queued with the
    /// duration as its delay.
    /// </summary>
    void Rest(string down, string meanwhile, string up, float duration)
    {
        Figure.Set(0, down, false);
        Figure.Queue(0, meanwhile, true);
        Figure.Queue(0, up, false, duration);
    }

    IEnumerator FleeEntry()
    {
        Cluck("雞叫04");
        // Points at the enemy, so subtracting it leads away. With the pet at X 3 and the enemy at
        // X 5, the goal is X -7.
        var delta = Enemy!.Position - Position;
        MoveToward(Position - delta.Unit() * Flees);
        Speed = _linker.RunSpeed;
        Figure.Set(0, Chance.Game.Value < .5f ? "pet_chicken_Run2" : "pet_chicken_Run3", true);
        FaceRight = delta.X < 0;
        // Flight ends by time and not by distance. FleeCheck isn't called meanwhile, so only a
        // blow or control from outside can cut it short.
        yield return new WaitSeconds(2);
        _StateMachine.Fire(StateTrigger.ExitTime);
    }

    /// <summary>
    /// Two seconds on the ground and two of getting up. The machine ignores Hurt for all four, so
    /// further blows don't start the fall again.
    /// </summary>
    IEnumerator HurtEntry()
    {
        Speed = 0;
        Cluck("雞叫08");
        Figure.Set(0, "pet_chicken_death", false);
        KQShell.ColorBlood(Position, blood, "FX_BleedGround_L");
        statusdead(this, args);
        yield return new WaitSeconds(2);
        Cluck("雞叫05");
        KQShell.DropItem(-1, Position, data as IKQMMinion);
        Figure.Set(0, "pet_chicken_replay", false);
        Idle();
        yield return new WaitSeconds(2);
        // It can be hit again only once it stands, just before the state is left.
        attackReciever.active = true;
        _StateMachine.Fire(StateTrigger.ExitTime);
    }

    IEnumerator VictoryEntry()
    {
        Speed = 0;
        Figure.Set(0, "pet_chicken_Win_Jump", true);
        yield break;
    }

    /// <summary>What is seen stays on what moves.</summary>
    IEnumerator DisplayUpdate()
    {
        // Ends by itself when the linker is gone or its object has been switched off, as after a
        // return to the pool.
        while (_linker.IsAlive() && _linker.Object.Active)
        {
            // When the display is the agent's own transform there is nothing to copy.
            if (_linker.display is { Destroyed: false } display && display != Agent.Transform) display.Position = Agent.Transform.Position;
            yield return null;
        }
    }

    // ---- What others ask of it

    /// <summary>Asked for while the base is being made: the template comes with it.</summary>
    public override KQAttackReceiver attackReciever => (_linker ??= Spawn()).damageReciever!;

    /// <summary>
    /// Without a template no pet can work, so a missing one throws here, with its path, and not
    /// later at the first use.
    /// </summary>
    KQFactoryMinionLinker Spawn() =>
        MivolPoolPoolKit.spawn(Hub.GetResourceCache<KQFactoryMinionLinker>(Prefab), despawnAfter: 0, limited: false)
        ?? throw new InvalidOperationException($"there is no {Prefab}");

    public override IKQMShell data { get; }
    public override KQBattle.Role Role => KQBattle.Role.protectee;
    /// <summary>
    /// True only while it lies or gets up, and false again afterwards. It is no sign that the pet
    /// is gone; for that there is Exists.
    /// </summary>
    public override bool Dead => _StateMachine.State == State.Hurt;
    public override bool Exists => _linker.IsAlive();
    public override bool inControl => Dead;
    public override Vector3 Position
    {
        get => _linker.IsGone() ? default : Agent.Transform.Position;
        set
        {
            // A crowd agent keeps a position of its own, so it is moved by Teleport and not
            // through the transform.
            if (Agent.Get<CrowdAgent>() is { } crowd) crowd.Teleport(value);
            else Agent.Transform.Position = value;
        }
    }

    public override Vector3 MovingTarget
    {
        // Without a marker its goal is where it stands.
        get => Agent.Target.OrNull()?.Position ?? Position;
        set
        {
            if (Agent.Target is { Destroyed: false } marker) marker.Position = value;
        }
    }

    public override Transform DisplayTransform => Agent.Transform;
    public override bool FaceRight { get => !Figure.FlipX; set => Figure.FlipX = !value; }
    public override void StoryMode() { }
    public override void BattleMode() { }
    public override void Revive() { }
    /// <summary>
    /// The kind of control doesn't matter, and null makes it fall over as well.
    /// </summary>
    public override void Control(KQMControl? control) => Collapse();

    public override MivolAttackFormula.Result Hurt(IKQOffensive offensive)
    {
        // It falls before the base works out the blow, so Dead can already be true during that
        // calculation.
        Collapse();
        return base.Hurt(offensive);
    }

    void Collapse()
    {
        // Asked from outside at any moment, so the machine is tested first. While it appears, lies
        // or celebrates, the blow changes nothing in its state.
        if (_StateMachine.CanFire(StateTrigger.Hurt)) _StateMachine.Fire(StateTrigger.Hurt);
    }
}

/// <summary>
/// The variants differ only in the template, which brings its own speeds and perhaps its own row of
/// data.
/// </summary>
public class PetChickenScar(KQTeam team, Vector3 position) : PetChicken(team, position)
{
    protected override string Prefab => "Shells/PetChickenScar";
}

public class PetChickenBigger(KQTeam team, Vector3 position) : PetChicken(team, position)
{
    protected override string Prefab => "Shells/PetChickenBigger";
}

public class PetChickenHuge(KQTeam team, Vector3 position) : PetChicken(team, position)
{
    protected override string Prefab => "Shells/PetChickenHuge";
}
