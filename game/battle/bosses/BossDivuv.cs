/*
 * Runs the fight of a boss who stands still, as a state machine whose states are coroutines. The
 * constructor takes a spawned or already placed linker, builds the machine and a behaviour
 * decider, and starts the entrance. In Chase the decider looks for an attack; its choice fires
 * BehaviourDecided, the routine of that attack runs, and ExitTime leads back to Chase, where the
 * decider starts again. Control turns a hit into a stagger, and the stagger is also the way into
 * Dead. Spell cards lock his health and ignore control until they are left, and cut scenes park
 * him in Idle.
 */
namespace Halvemont.MobileGameBrivor.Battle;

/// <summary>
/// Mr Divuv sits at the right end of his street, looks left and never moves. He bites who comes near, spits, burns the
/// ground, grows tentacles and calls zombies. Below three quarters, half and a third of his health he plays spell cards.
/// </summary>
public partial class BossDivuv : NoStateShellBase
{
    /// <summary>
    /// Battle, Controlable, Action and SpellCard are parents: the states under them inherit their
    /// transitions, and no transition in Configure names a parent as its destination. An attack
    /// belongs under Action if a hit may interrupt it, under SpellCard if not.
    /// </summary>
    public enum State
    {
        Appear, Battle, Controled, Controlable, Chase, Action, Bite, Spit, FirePillar, FireBall, SummonMinion, Tentacle,
        SpellCard, SpellCard1_MegaSpit, SpellCard2_FireballLaby, SpellCard3_HyperBeam, Dead, Idle,
    }

    public enum Trigger { ExitTime, BehaviourDecided, Controled, Idle, Revive, Battle }

    public sealed class SpellCardArgs : EventArgs
    {
        public required BossDivuv Divuv;
    }

    const string TemplatePath = "Shells/[boss_Divuv]", StandingStill = "whole_Idle";
    const float Loud = KQAudio.BossVolumeScale, Entrance = 2, Staggers = .6f, CardPause = 120;

    static readonly string[] cries = ["粉紅毛先生挨打", "粉紅毛先生挨打02", "粉紅毛先生挨打03", "粉紅毛先生挨打04", "粉紅毛先生挨打05"];

    readonly BossDivuvPrefabLinker _linker;
    readonly MIVOL.StateMachine<State, Trigger> _stateMachine = new(State.Appear);
    readonly KQBehaviourDecider<State> _behaviourDecider;
    readonly List<IKQTeamMember> _minions = [];
    readonly List<IEnumerator> _BurstSpitCoroutines = [];

    /// <summary>After the first reaction to a hit there is none until he has played his next spell card, however long that takes.</summary>
    public bool FreeUntilCard { get; init; }

    /// <summary>He begins a spell card.</summary>
    public event EventHandler<SpellCardArgs> SepllCarded = delegate { };

    public BossDivuv(KQTeam team, Vector3 position) : this(GetPrefab(position), team) { }

    /// <summary>For stages that have him in their scene.</summary>
    /// <param name="alreadyThere">Everybody has seen him stand there: he roars, and doesn't fall from the sky.</param>
    public BossDivuv(BossDivuvPrefabLinker linker, KQTeam team, bool alreadyThere = false) : base(linker.DamageReciever!, team)
    {
        _linker = linker;
        ShowBeam(false);
        foreach (var place in linker.TentaclePairs) place.Tentacle = null;
        // Runs while _behaviourDecider is still null. The rules read that field only when they are
        // called later, so nothing in Configure may use the decider directly.
        Configure();
        _behaviourDecider = new(this, _ => _stateMachine.Fire(Trigger.BehaviourDecided),
            Choice(State.Spit, 10), Choice(State.Tentacle, 10),
            new KQBehaviourTeamFront<State>(team.enemy!, this, BiteReach, 10, State.Bite),
            Choice(State.FireBall, 10), Choice(State.SummonMinion, 30, .7f), Choice(State.FirePillar, 20, .9f),
            Choice(State.SpellCard1_MegaSpit, CardPause, .75f), Choice(State.SpellCard2_FireballLaby, CardPause, .5f),
            Choice(State.SpellCard3_HyperBeam, CardPause, .3f));
        // Started by hand, because the machine begins in Appear and that state is configured
        // without a routine.
        MivolAlarm.Coroutine(AppearEntry(alreadyThere ? "whole_Throw_up" : "whole_Spawn"));
        // Subscribed before health is set, so that any change raised by the two assignments below
        // reaches the bar too.
        Hp.onChange += health => linker.HpBar.OrNull()?.applyRateBetweenZeroToOne(health.rate);
        Hp.max = data.hp * Hub.StageData.HealthScaler;
        Hp.rate = 1;
    }

    /// <summary>
    /// Static because it runs in the constructor's initialiser, before there is an instance. If
    /// nothing is spawned it throws, rather than build a boss without parts.
    /// </summary>
    static BossDivuvPrefabLinker GetPrefab(Vector3 position) =>
        MivolPoolPoolKit.spawn(Hub.GetResourceCache<BossDivuvPrefabLinker>(TemplatePath), position, despawnAfter: 0, limited: false)
        ?? throw new InvalidOperationException($"there is no {TemplatePath}");

    /// <summary>
    /// The behaviour is open while the health rate lies between 0 and below. At a rate of .6,
    /// SummonMinion (.7), FirePillar (.9) and MegaSpit (.75) can be chosen, while FireballLaby (.5)
    /// and HyperBeam (.3) must wait.
    /// </summary>
    KQBehaviour<State> Choice(State what, float pause, float below = 1) => new(this, pause, what) { HealthCondition = new() { min = 0, max = below } };

    void Configure()
    {
        var machine = _stateMachine;
        machine.Configure(State.Appear).Permit(Trigger.ExitTime, State.Chase).Permit(Trigger.Controled, State.Controled)
            .Permit(Trigger.Idle, State.Idle).Ignore(Trigger.Battle);
        machine.Configure(State.Battle).Permit(Trigger.Idle, State.Idle).Ignore(Trigger.Battle);
        machine.Configure(State.Controlable).SubstateOf(State.Battle).Permit(Trigger.Controled, State.Controled);
        // Whatever ends Chase also stops the decider, so it can't choose a second attack while one
        // runs. Chase is the only state that accepts BehaviourDecided, and GetCurrentState names
        // the destination at that moment.
        machine.Configure(State.Chase, ChaseEntry, () => _behaviourDecider.StopCoroutine()).SubstateOf(State.Controlable)
            .PermitDynamic(Trigger.BehaviourDecided, GetCurrentState).Ignore(Trigger.ExitTime);
        machine.Configure(State.Action).SubstateOf(State.Controlable).Permit(Trigger.ExitTime, State.Chase);
        // The only way into Dead: a killing blow staggers him first, and the end of the stagger
        // looks at Dead. A blow that kills him during a stagger doesn't restart it, but the same
        // check still fells him.
        machine.Configure(State.Controled, ControledEntry).SubstateOf(State.Battle).Ignore(Trigger.Controled)
            .PermitIf(Trigger.ExitTime, State.Chase, () => !Dead).PermitIf(Trigger.ExitTime, State.Dead, () => Dead);
        // The exit action sits on the parent, so it serves each card, whether ExitTime or a cut
        // scene ends it.
        machine.Configure(State.SpellCard).SubstateOf(State.Battle).Permit(Trigger.ExitTime, State.Chase).Ignore(Trigger.Controled).OnExit(UnlockHealth);
        // Also in a cut scene the blow that kills him fells him.
        machine.Configure(State.Idle).Permit(Trigger.Battle, State.Chase).PermitIf(Trigger.Controled, State.Controled, () => Dead)
            .Ignore(Trigger.Controled).Ignore(Trigger.Idle).Ignore(Trigger.ExitTime);
        // Dead isn't under Battle and inherits nothing, so it has to list the triggers that may
        // still arrive, such as Idle from a cut scene. Only Revive leads out.
        machine.Configure(State.Dead, DeadEntry).Permit(Trigger.Revive, State.Chase)
            .Ignore(Trigger.ExitTime).Ignore(Trigger.Controled).Ignore(Trigger.Idle).Ignore(Trigger.Battle);

        foreach (var (state, routine) in (ReadOnlySpan<(State, Func<IEnumerator>)>)[(State.Bite, BiteEntry), (State.FirePillar, FirePillarEntry),
            (State.FireBall, FireBallEntry), (State.SummonMinion, SummonTotatoEntry), (State.Tentacle, TentacleEntry)])
            machine.Configure(state, routine).SubstateOf(State.Action);
        machine.Configure(State.Spit, SpitEntry, SpitExit).SubstateOf(State.Action);
        machine.Configure(State.SpellCard1_MegaSpit, MegaSpit, SpitExit).SubstateOf(State.SpellCard);
        machine.Configure(State.SpellCard2_FireballLaby, SpellCardFireLaby).SubstateOf(State.SpellCard);
        machine.Configure(State.SpellCard3_HyperBeam, SpellCardHyperBeam, () => ShowBeam(false)).SubstateOf(State.SpellCard);
        machine.OnTransitioned(way =>
        {
            EventLog.Write($"{data.id} is now {way.Destination}");
        });
    }

    public KQBehaviourDecider<State> BehaviourDecider => _behaviourDecider;
    public State Doing => _stateMachine.State;

    /// <summary>Does that now, if he has no other business.</summary>
    public void Do(KQBehaviour<State> behaviour)
    {
        // Set before firing, because GetCurrentState reads it during the transition. Outside Chase
        // the trigger isn't accepted and he carries on with what he does.
        _behaviourDecider.CurrentBehaviour = behaviour;
        if (_stateMachine.CanFire(Trigger.BehaviourDecided)) _stateMachine.Fire(Trigger.BehaviourDecided);
    }

    /// <summary>
    /// StartCoolingDown begins the pause of the chosen behaviour and returns its state, so
    /// CurrentBehaviour must not be null when BehaviourDecided fires.
    /// </summary>
    State GetCurrentState() => _behaviourDecider.CurrentBehaviour!.StartCoolingDown();

    // ---- Coming, choosing, staggering, dying

    IEnumerator AppearEntry(string motion)
    {
        Play(motion, "粉紅毛先生出場吼叫");
        thanIdle();
        yield return new WaitSeconds(Entrance);
        // This routine runs outside the machine and isn't ended by a transition. If he is hit 1.8
        // seconds into the entrance, he staggers until 2.4; without this check the ExitTime at 2
        // would cut that short.
        if (_stateMachine.State == State.Appear) _stateMachine.Fire(Trigger.ExitTime);
    }

    IEnumerator ChaseEntry()
    {
        _behaviourDecider.StartCoroutine();
        yield break;
    }

    public override void Control(KQMControl? data)
    {
        // Immunity doesn't count for a dead boss: he has to reach Controled, or he would never
        // fall.
        if (!Dead && contains(KQMBuff.Ids.controlFree)) return;
        _stateMachine.Fire(Trigger.Controled);
        // ControledEntry adds a timed immunity of its own. With FreeUntilCard this one has no
        // duration, so it outlasts the timed one until UnlockHealth removes it at the end of a
        // card.
        AddBuff(this, FreeUntilCard ? new KQMBuff(KQMBuff.Ids.controlFree) : KQMBuff.ControlFreeBoss);
    }

    IEnumerator ControledEntry()
    {
        Play("whole_InjuredA", MIVOL.Utility.choose(cries)!);
        thanIdle();
        AddBuff(this, new KQMBuff(KQMBuff.Ids.controlFree) { duration = KQMBuff.ControlFreeBoss.duration });
        yield return new WaitSeconds(Staggers);
        _stateMachine.Fire(Trigger.ExitTime);
    }

    IEnumerator DeadEntry()
    {
        Play("whole_Dead", "粉紅毛先生死亡");
        BossFall.Show(this, Figure);
        Battle?.KillAllEnemies();
        yield break;
    }

    // ---- The frame of a spell card

    void SpllcaredHead()
    {
        SepllCarded(this, new SpellCardArgs { Divuv = this });
        Battle?.ShakeCamera(Brivor.CameraShakingPatern.grenade);
        // Neither buff gets a duration here; UnlockHealth takes both away when the card is left.
        AddBuff(this, new KQMBuff(KQMBuff.Ids.HealthLock));
        AddBuff(this, new KQMBuff(KQMBuff.Ids.controlFree));
    }

    void SpellCardFoot() => _stateMachine.Fire(Trigger.ExitTime);

    /// <summary>However the card ends, a cut scene included, he can be hurt again.</summary>
    void UnlockHealth()
    {
        RemoveAllBuffWithId(this, KQMBuff.Ids.HealthLock);
        // Removes by id, so immunity left from an earlier stagger goes as well, and the first hit
        // after a card can stagger him again.
        RemoveAllBuffWithId(this, KQMBuff.Ids.controlFree);
    }

    void ShowBeam(bool yes)
    {
        _linker.HyperBeam.OrNull()?.Object.SetActive(yes);
        _linker.Slash.OrNull()?.Object.SetActive(yes);
    }

    // ---- Words of his routines

    Skeleton Figure => _linker.SkeletonAnimation!;

    void Play(string animation, string sound)
    {
        Figure.Set(0, animation, false);
        KQAudio.Play3D(Position, sound, Loud);
    }

    void thanIdle() => Figure.Queue(0, StandingStill, true);

    int EnemyLayer => Team.enemy!.layerReciever;

    /// <summary>Everybody in the sphere, as many as the attack can take.</summary>
    void Strike(IKQMAttack attack, Vector3 place, float radius)
    {
        var offensive = new KQShellOffensive(attack, this) { position = place };
        var hit = KQBattle.cast(place, radius, Layers.Mask(EnemyLayer), offensive);
        EventLog.Write($"{data.id} strikes with {attack.id} at {place.X:0.0} {place.Z:0.0}, hits {hit.Length}");
        KQBattle.sendAttack(hit, offensive, new KQAttackArgs(this));
    }

    /// <summary>The feet of the nearest enemy; without one the ground before him.</summary>
    Vector3 TargetFeet() => (KQObserver.Calculate(Position, Team.enemy).nearest ?? Position - new Vector3(BiteReach, 0, 0)) - new Vector3(0, KQShell.Hip, 0);

    /// <summary>
    /// Degree 0 points along X and 90 along Z, at height 0. Radius 3 and degree 180 give about (-3,
    /// 0, 0).
    /// </summary>
    static Vector3 GetHorizontalCircle(float radius, float degree)
    {
        var (sin, cos) = MathF.SinCos(degree * MathF.PI / 180);
        return new Vector3(cos, 0, sin) * radius;
    }

    /// <summary>Somewhere in a square around a place.</summary>
    static Vector3 Around(Vector3 place, float half) => place + new Vector3(1 - 2 * Chance.Game.Value, 0, 1 - 2 * Chance.Game.Value) * half;

    // ---- What others ask of him

    IKQMShell? row;

    public override IKQMShell data => row ??= Hub.Model.shells.find(Minion.boss_MrDivuv)!;
    public override KQBattle.Role Role => KQBattle.Role.Boss;
    public override bool inControl => _stateMachine.State == State.Controled;
    public override bool OnFire => false;
    public override bool InFaintWithStar => false;
    public override IKQTeamMember? Owner { get => null; set { } }
    public override Vector3 Position { get => _linker.IsGone() ? default : _linker.Transform.Position; set => _linker.Transform.Position = value; }
    public override Transform DisplayTransform => attackReciever.Transform;
    public override bool FaceRight { get => false; set { } }
    /// <summary>
    /// Each state accepts or ignores Idle and Battle, so both modes can be called at any time.
    /// Battle has an effect only in Idle, where it leads to Chase.
    /// </summary>
    public override void StoryMode() => _stateMachine.Fire(Trigger.Idle);
    public override void BattleMode() => _stateMachine.Fire(Trigger.Battle);

    public override void Revive()
    {
        Hp.rate = 1;
        Team.join(this);
        attackReciever.active = true;
        // Only Dead accepts Revive. In other states he gets his health, team and hurt-box back and
        // goes on from where he is.
        if (_stateMachine.CanFire(Trigger.Revive)) _stateMachine.Fire(Trigger.Revive);
    }
}
