/// <summary>
/// Drives a boss with two layers of state: the shell's states, which hit reactions use, and a
/// machine of his own that fights while the shell stands in _stateIdle. In Chase a decider picks an
/// attack, its routine plays the animation and strikes on the skeleton's cues, and ExitTime leads
/// through Idle back to Chase. When the shell leaves _stateIdle, Control parks the machine in
/// ParentControlled; when it returns, IdleEntry fires ExitTime and the fight goes on. Attacks share
/// OffensiveAnimation and direction, which must be set before the cues arrive, and exit actions
/// remove whatever still listens. afterStateReset has to run before anything else uses the machine.
/// </summary>
public enum ZiroruzState { Idle, Chase, ParentControlled, Laugh, MeleeSmash, MeleeSwing, RPG, Tackle, Summon }
public enum ZiroruzTrigger { ExitTime, Control, Revive, MeleeSmash, MeleeSwing, RPG, Tackle, Summon, Hit }

/// <summary>
/// Ziroruz on his egg. While nothing holds him back a machine of its own runs his fight: hammer, swing, rocket, tackle and
/// calls. A hit reaction takes over from it and hands him back a second after its end.
/// </summary>
public class KQShellBossZiroruzDorga : KQShellBoss, IKQShellAnimationController, IKQShellAnimation
{
    /// <summary>Seconds of standing between two actions, of a blow, and of the laugh after one that hit.</summary>
    const float Breath = 1, BlowTime = 2, BeforeLaugh = .5f, Laughing = 2;

    /// <summary>Metres a second of a rocket, and the seconds that it flies at most.</summary>
    const float RocketSpeed = 15, RocketLife = 10;

    /// <summary>Metres between which he shoots, and seconds of the whole shot.</summary>
    const float ShotNearest = 5, ShotFarthest = 10, ShotTime = 3;

    /// <summary>Of the tackle: metres a second, the reach of his body, and the seconds of run and stop.</summary>
    const float DashForce = 17, BodyRadius = 1, DashTime = 2, StopTime = 1;

    const string Idle = "bigEgg_Idle", Warning = "FxWayWanring_Big";
    const float WarningLength = 14;

    /// <summary>
    /// Repeated names shift the draw: the first two idles have two of the five entries each, the
    /// third has one.
    /// </summary>
    static readonly string[] idles = ["ziroruz_Idle_1", "ziroruz_Idle_1", "ziroruz_Idle_2", "ziroruz_Idle_2", "ziroruz_Idle_3"];

    /// <summary>The mouth of his launcher.</summary>
    [SceneSet] public Transform? Gunpoint;
    [SceneSet] public MivolEventCollider? RPGBulletPrefab;

    KQShellStateAction _stateIdle = null!;
    /// <summary>
    /// Handles of routines started apart from the machine. A transition doesn't end them, so they
    /// are kept here for End to cancel.
    /// </summary>
    IEnumerator? _meleeRoutine, _CheckTackleAttack, summoning;
    IKQMAttack BossZiroruzSmash = null!, BossZiroruzSwing = null!, BossZiroruzRPG = null!, BossZiroruzDash = null!;
    /// <summary>
    /// The blow in progress. SmashEntry and SwiingEntry set it before Melee, BlowPlace and
    /// SendAttack read it.
    /// </summary>
    IKQOffensive OffensiveAnimation = null!;
    /// <summary>
    /// Fixed by TakeAim when the warning appears. Rocket and dash use it later, so they follow the
    /// lane that was shown even if the prey has moved.
    /// </summary>
    Vector3 direction;

    public MIVOL.StateMachine<ZiroruzState, ZiroruzTrigger> StateMachine { get; private set; } = null!;
    public KQBehaviourDecider<ZiroruzTrigger> BehaviourDecider { get; private set; } = null!;
    public override Minion Id => Minion.boss_Ziroruz;
    public override IKQShellState? StateIdle => _stateIdle;
    public override IKQShellAnimationController animationController => this;

    public override void afterStateReset()
    {
        base.afterStateReset();
        Sound("ZiroruzLaugh");
        // A call that hasn't been answered yet dies with him.
        Died += (_, _) => End(ref summoning);
        (BossZiroruzSmash, BossZiroruzSwing) = (Row("BossZiroruzSmash"), Row("BossZiroruzSwing"));
        (BossZiroruzRPG, BossZiroruzDash) = (Row("BossZiroruzRPG"), Row("BossZiroruzDash"));
        StateMachineConfigure();
        var enemies = Team.enemy!;
        // Smash and swing are open up to the far edge of their sphere: with a distance of 2 and a
        // radius of 1.5 that would be 3.5 metres. Between 5 and 10 metres rocket and tackle are
        // both possible; nearer than 5 the rocket is not.
        BehaviourDecider = new(this, Decided,
            Front(BossZiroruzSmash.distance + BossZiroruzSmash.radius, 10, ZiroruzTrigger.MeleeSmash),
            Front(BossZiroruzSwing.distance + BossZiroruzSwing.radius, 10, ZiroruzTrigger.MeleeSwing),
            Front(10, 5, ZiroruzTrigger.Tackle),
            new KQBehaviour<ZiroruzTrigger>(this, 20, ZiroruzTrigger.Summon),
            new KQBehaviourTeamFront<ZiroruzTrigger>(enemies, this, ShotFarthest, 7, ZiroruzTrigger.RPG) { MinDistance = ShotNearest, EnemyWitness = true });
        _stateIdle = new KQShellStateAction(this, IdleEntry);
        // This is how a hit reaction takes over: leaving the shell's idle state ends the machine's
        // current routine and runs its exit action.
        _stateIdle.OnExit += _ => FireIf(ZiroruzTrigger.Control);
        states.Add(_stateIdle);

        // Also for who stands within him: nobody is safe there.
        KQBehaviour<ZiroruzTrigger> Front(float distance, float pause, ZiroruzTrigger what) =>
            new KQBehaviourTeamFront<ZiroruzTrigger>(enemies, this, distance, pause, what) { MinDistance = -1 };
        static IKQMAttack Row(string id) => _asset.Model.ShellAttack.find(id)!;
    }

    /// <summary>
    /// StartCoolingDown begins the pause of the behaviour and returns the trigger that leads to its
    /// state.
    /// </summary>
    void Decided(KQBehaviour<ZiroruzTrigger> behaviour) => StateMachine.Fire(behaviour.StartCoolingDown());

    void FireIf(ZiroruzTrigger trigger)
    {
        // For cues and routines that may come late: a trigger that the present state doesn't
        // accept is dropped.
        if (StateMachine.CanFire(trigger)) StateMachine.Fire(trigger);
    }

    void StateMachineConfigure()
    {
        StateMachine = new(ZiroruzState.Idle);
        StateMachine.OnTransitioned(way =>
        {
            EventLog.Write($"{LogName} is now {way.Destination}");
        });
        On(ZiroruzState.Idle, IdleEntry).Permit(ZiroruzTrigger.ExitTime, ZiroruzState.Chase);
        // ExitTime is ignored because the shell's idle state and the machine's Idle both run
        // IdleEntry, and the second to finish may find him walking already.
        On(ZiroruzState.Chase, ChaseEntry, () => BehaviourDecider.StopCoroutine())
            .Permit(ZiroruzTrigger.MeleeSmash, ZiroruzState.MeleeSmash).Permit(ZiroruzTrigger.MeleeSwing, ZiroruzState.MeleeSwing)
            .Permit(ZiroruzTrigger.RPG, ZiroruzState.RPG).Permit(ZiroruzTrigger.Tackle, ZiroruzState.Tackle)
            .Permit(ZiroruzTrigger.Summon, ZiroruzState.Summon).Ignore(ZiroruzTrigger.ExitTime).Ignore(ZiroruzTrigger.Hit);
        Action(ZiroruzState.Summon, SummonEntry);
        Action(ZiroruzState.MeleeSmash, SmashEntry, MeleeExit).Permit(ZiroruzTrigger.Hit, ZiroruzState.Laugh);
        Action(ZiroruzState.MeleeSwing, SwiingEntry, MeleeExit).Permit(ZiroruzTrigger.Hit, ZiroruzState.Laugh);
        Action(ZiroruzState.RPG, RPGEntry, Unsubscribe);
        Action(ZiroruzState.Tackle, TackleEntry, TackleExit).Ignore(ZiroruzTrigger.Hit);
        Action(ZiroruzState.Laugh, LaughEntry).Ignore(ZiroruzTrigger.Hit);
        // No routine and no other way out: he stays here until the shell is back in _stateIdle and
        // IdleEntry has run through.
        StateMachine.Configure(ZiroruzState.ParentControlled).Permit(ZiroruzTrigger.ExitTime, ZiroruzState.Chase);

        // Two layers of rules: On lets Control interrupt the state, and Action adds the way back
        // to Idle. A new attack should be made with Action, or a hit reaction couldn't stop it.
        Engine.StateMachine<ZiroruzState, ZiroruzTrigger>.StateRules On(ZiroruzState state, Func<IEnumerator> routine, Action? exit = null) =>
            StateMachine.Configure(state, routine, exit).Permit(ZiroruzTrigger.Control, ZiroruzState.ParentControlled);
        Engine.StateMachine<ZiroruzState, ZiroruzTrigger>.StateRules Action(ZiroruzState state, Func<IEnumerator> routine, Action? exit = null) =>
            On(state, routine, exit).Permit(ZiroruzTrigger.ExitTime, ZiroruzState.Idle);
    }

    static void End(ref IEnumerator? routine)
    {
        MivolAlarm.Cancel(routine);
        routine = null;
    }

    // ---- Standing and walking

    IEnumerator IdleEntry()
    {
        resetPosiiton();
        rootMethod = RootMethod.Physics;
        // Entering by way of a hit reaction or a cut scene, he may still have the tackle's check
        // running.
        End(ref _CheckTackleAttack);
        playIdle();
        yield return new WaitSeconds(Breath);
        while (!AttackAllowed) yield return null;
        FireIf(ZiroruzTrigger.ExitTime);
    }

    /// <summary>Whatever he was about to do is over, and he stands until he may fight again.</summary>
    public override void StoryMode()
    {
        base.StoryMode();
        // Assigning the state he is already in leaves and enters it anew: the exit sends the
        // machine to ParentControlled, and IdleEntry waits again until AttackAllowed.
        if (state == _stateIdle) state = _stateIdle;
    }

    IEnumerator ChaseEntry()
    {
        skeletonAnimation.Set(0, "bigEgg_Move", true);
        skeletonAnimation.Set(1, RandomIdle, true);
        (pathfinding, rootMethod, friction, speed) = (true, RootMethod.PathFinding, 0, speedRun);
        BehaviourDecider.StartCoroutine();
        yield break;
    }

    // ---- Hammer

    IEnumerator SmashEntry()
    {
        OffensiveAnimation = new KQShellOffensive(BossZiroruzSmash, this);
        skeletonAnimation.Cued += AttackEventSmashFx;
        // Melee runs as a coroutine of its own, and its handle is kept so that MeleeExit can
        // cancel it.
        yield return MivolAlarm.Coroutine(_meleeRoutine = Melee("whole_Melee_1"));
    }

    IEnumerator SwiingEntry()
    {
        OffensiveAnimation = new KQShellOffensive(BossZiroruzSwing, this);
        yield return MivolAlarm.Coroutine(_meleeRoutine = Melee("whole_Melee_2"));
    }

    void MeleeExit()
    {
        // Otherwise its timeout would hit a later state. After a hit at 1 second he laughs until
        // 3.5, but Melee would send ExitTime at 2 and cut the laugh short.
        End(ref _meleeRoutine);
        Unsubscribe();
    }

    /// <summary>Whatever an attack waits for is over with it.</summary>
    void Unsubscribe()
    {
        // Removing a handler that isn't subscribed does nothing, so one method can serve all the
        // attacks.
        skeletonAnimation.Cued -= AttackEventSmashFx;
        skeletonAnimation.Cued -= SendAttack;
        skeletonAnimation.Cued -= LaunchRpg;
        skeletonAnimation.Cued -= StartDash;
        skeletonAnimation.Ended -= AnimationEnd;
    }

    Vector3 BlowPlace => Position + new Vector3(OffensiveAnimation.attack.distance * faceInFloat, 0, 0);

    IEnumerator Melee(string animation)
    {
        rootMethod = RootMethod.SkeletalRig;
        // The circle lasts as long as the animation needs to reach its "melee" cue, so it vanishes
        // when the blow lands.
        DangerSigns.Circle(BlowPlace, OffensiveAnimation.attack.radius, skeletonAnimation.Find(animation)?.TimeOf("melee") ?? 0);
        PlayBoth(animation);
        MivolAlarm.Coroutine(MeleeSFX(animation));
        skeletonAnimation.Cued += SendAttack;
        skeletonAnimation.Ended += AnimationEnd;
        // The blow ends with whatever comes first: a hit that leads to Laugh, the end of the clip,
        // or these 2 seconds.
        yield return new WaitSeconds(BlowTime);
        FireIf(ZiroruzTrigger.ExitTime);
    }

    IEnumerator MeleeSFX(string animation)
    {
        if (animation == "whole_Melee_1")
        {
            yield return new WaitSeconds(.4f);
            Sound("錘子攻擊03");
            yield return new WaitSeconds(.4f);
            Sound("explode");
        }
        else
        {
            yield return new WaitSeconds(.5f);
            Sound("錘子攻擊02");
        }
    }

    void SendAttack(int track, Cue e)
    {
        if (e.Name != "melee") return;
        // Both tracks play the same clip, so the cue can come once from each. Unsubscribing at the
        // first lets a blow strike only once.
        skeletonAnimation.Cued -= SendAttack;
        var found = KQBattle.CastMeleeNonAlloc(OffensiveAnimation);
        EventLog.Write($"{LogName} strikes with {OffensiveAnimation.attack.id}, hits {found}");
        if (found == 0) return;
        // Copied before the trigger fires and the attack is sent, because KQBattle.Recievers is a
        // shared list that another cast may fill again. OfType also leaves out empty places.
        KQAttackReceiver?[] hit = [.. KQBattle.Recievers.OfType<KQAttackReceiver>()];
        Sound("錘子攻擊擊中03");
        // The end of the clip must no longer send ExitTime, since Hit is about to take him to
        // Laugh. After a miss it stays subscribed and brings him back to Idle.
        skeletonAnimation.Ended -= AnimationEnd;
        FireIf(ZiroruzTrigger.Hit);
        KQBattle.SendAttack(hit, OffensiveAnimation, this);
    }

    void AnimationEnd(int track)
    {
        skeletonAnimation.Ended -= AnimationEnd;
        FireIf(ZiroruzTrigger.ExitTime);
    }

    void AttackEventSmashFx(int track, Cue e)
    {
        if (e.Name != "melee") return;
        skeletonAnimation.Cued -= AttackEventSmashFx;
        KQPool.spawnFx("fxHerooAppearGroundedSmoke", BlowPlace - new Vector3(0, Hip, 0));
        battleManager?.ShakeCamera(Brivor.CameraShakingPatern.grenade);
    }

    /// <summary>He has hit somebody.</summary>
    IEnumerator LaughEntry()
    {
        // Lets the blow swing out before the tracks are cleared for the laugh.
        yield return new WaitSeconds(BeforeLaugh);
        rootMethod = RootMethod.SkeletalRig;
        skeletonAnimation.Clear();
        skeletonAnimation.Set(0, "whole_Laugh", true);
        Sound("ZiroruzLaugh");
        yield return new WaitSeconds(Laughing);
        StateMachine.Fire(ZiroruzTrigger.ExitTime);
    }

    // ---- Rocket

    /// <summary>Takes aim along the ground and shows the way.</summary>
    void TakeAim(float length)
    {
        // Flattened to the ground but not brought to length 1, hence the Unit() where a speed is
        // made from it.
        direction = (Prey - Position) with { Y = 0 };
        DangerSigns.Lane(Warning, PositionFeet, direction, length, WarningLength);
    }

    IEnumerator RPGEntry()
    {
        TakeAim(WarningLength);
        rootMethod = RootMethod.SkeletalRig;
        PlayBoth("whole_UseRPG");
        MivolAlarm.Coroutine(RPG());
        skeletonAnimation.Cued += LaunchRpg;
        yield return new WaitSeconds(ShotTime);
        // The same ending as when a clip runs out. On the way out Unsubscribe removes LaunchRpg,
        // so a shot interrupted before its cue sends no rocket.
        AnimationEnd(0);
    }

    IEnumerator RPG()
    {
        yield return new WaitSeconds(1.9f);
        // Nothing cancels this routine, so it has to check whether he is still shooting after 1.9
        // seconds.
        if (StateMachine.State == ZiroruzState.RPG) Sound("battleRPGFire");
    }

    void LaunchRpg(int track, Cue e)
    {
        // Takes the first cue that comes, whatever its name, and then stops listening.
        skeletonAnimation.Cued -= LaunchRpg;
        if (MivolPoolPoolKit.spawn(RPGBulletPrefab, Gunpoint.OrNull()?.Position ?? Position, RocketLife) is not { } rocket) return;
        if (rocket.Get<AudioSource>() is { } hiss)
        {
            hiss.Volume = Hub.SoundEffectVolume.Value;
            hiss.Play();
        }
        // Rockets come from a pool, and one that hit nobody still carries its handler. Removing
        // before adding keeps it to one explosion for each flight.
        rocket.onStay -= OnBulletHit;
        rocket.onStay += OnBulletHit;
        rocket.Transform.LookAt(rocket.Transform.Position + direction);
        if (rocket.Get<Body>() is { } body) body.Velocity = direction.Unit() * RocketSpeed;
        battleManager?.ShakeCamera(Brivor.CameraShakingPatern.ziroruzRPGFire);
    }

    void OnBulletHit(MivolEventCollider rocket, Collider collider)
    {
        // Without an enemy team the right side is null, which no layer equals, so the rocket flies
        // on.
        if (collider.Object.Layer != Team.enemy?.layerReciever || !rocket.Object.Active) return;
        // onStay can be raised again while the two touch, so the handler goes before the blow is
        // struck.
        rocket.onStay -= OnBulletHit;
        var place = rocket.Transform.Position;
        Strike(BossZiroruzRPG, place, BossZiroruzRPG.radius);
        KQPool.spawnFx("FX_Explosion_Air_Big", place);
        KQAudio.Play3D(place, "explode", Loud);
        battleManager?.ShakeCamera(Brivor.CameraShakingPatern.ziroruzRPG);
        MivolPoolPoolKit.despawn(rocket.Object);
    }

    // ---- Tackle

    IEnumerator TackleEntry()
    {
        rootMethod = RootMethod.Physics;
        var begins = skeletonAnimation.Find("whole_Bump")?.TimeOf("run") ?? 0;
        // The lane is as long as the run: at 17 metres a second, with the "run" cue at .5 seconds,
        // 1.5 of the 2 seconds remain and give 25.5 metres.
        TakeAim(DashForce * (DashTime - begins));
        FaceRight = direction.X > 0;
        skeletonAnimation.Clear();
        Play("whole_Bump", "whole_Bump_Running");
        skeletonAnimation.Cued -= StartDash;
        skeletonAnimation.Cued += StartDash;
        yield return new WaitSeconds(DashTime);
        // The blows stop before he brakes; touching him while he slides to a halt no longer hurts.
        End(ref _CheckTackleAttack);
        friction = 50;
        PlayBoth("whole_Bump_Stop");
        yield return new WaitSeconds(StopTime);
        resetPosiiton();
        StateMachine.Fire(ZiroruzTrigger.ExitTime);
    }

    void TackleExit()
    {
        Unsubscribe();
        // Needed when a hit interrupts the run before TackleEntry gets to stop the check itself.
        End(ref _CheckTackleAttack);
    }

    void StartDash(int track, Cue e)
    {
        if (e.Name != "run") return;
        Sound("錘子攻擊03");
        skeletonAnimation.Cued -= StartDash;
        rootMethod = RootMethod.Physics;
        // Without friction he keeps his speed, which the length of the warning lane relies on.
        friction = 0;
        forceSet(direction.Unit() * DashForce, 0);
        MivolAlarm.Replace(ref _CheckTackleAttack, CheckTackleAttack());
    }

    /// <summary>Everybody in his way once.</summary>
    IEnumerator CheckTackleAttack()
    {
        var offensive = new KQShellOffensive(BossZiroruzDash, this);
        var struck = new HashSet<KQAttackReceiver>();
        while (Team.enemy is { } enemy)
        {
            // Add returns false for a box already in the set. Somebody who stays in the sphere for
            // three frames is struck in the first and passed over in the other two.
            var fresh = Array.FindAll(KQBattle.cast(Position, BodyRadius, Layers.Mask(enemy.layerReciever), offensive), box => box != null && struck.Add(box));
            if (fresh.Length > 0)
            {
                Sound("錘子攻擊擊中03");
                EventLog.Write($"{LogName} runs into {fresh.Length}");
                KQBattle.sendAttack(fresh, offensive, new KQAttackArgs(this));
            }
            yield return null;
        }
    }

    // ---- Call

    IEnumerator SummonEntry()
    {
        rootMethod = RootMethod.SkeletalRig;
        PlayBoth("whole_Compete");
        // He calls for 1 second, then Called waits another, so the five minions appear after 2
        // seconds, and he stands again after 4.
        yield return new WaitSeconds(1);
        // A hit interrupts him, but not those who have heard him.
        MivolAlarm.Replace(ref summoning, Called(Minion.ZombieDidaDaZez, Minion.ZombieDidaDaZez, Minion.ZombieOrvik, Minion.ZombieOrvik, Minion.ZombieOrvik));
        yield return new WaitSeconds(Calling + AfterCall);
        // Ends through the shell's state instead of ExitTime: re-entering it parks the machine,
        // and IdleEntry leads him to Chase after one more second.
        state = StateIdle;
    }

    // ---- Animations: he plays them himself

    static string RandomIdle => MIVOL.Utility.choose(idles)!;
    public string IdleName => Idle;
    public string LyingName => "whole_Dead";
    public float duration => skeletonAnimation.Current(0)?.Length ?? 0;
    public string name => Object.Name;
    Skeleton IKQShellAnimationController.skeletonAnimation => skeletonAnimation;

    void PlayBoth(string animation)
    {
        // Drops what plays and what is queued, so that both tracks begin the clip together and no
        // old idle follows it.
        skeletonAnimation.Clear();
        skeletonAnimation.Set(0, animation, false);
        skeletonAnimation.Set(1, animation, false);
        ThenIdle();
    }

    void ThenIdle()
    {
        skeletonAnimation.Queue(1, Idle, true);
        skeletonAnimation.Queue(0, RandomIdle, true);
    }

    /// <summary>
    /// He is his own animation object, so he returns himself to the states that ask for one.
    /// </summary>
    IKQShellAnimation Whole(string animation)
    {
        PlayBoth(animation);
        return this;
    }

    public IKQShellAnimation playIdle()
    {
        skeletonAnimation.Set(1, Idle, true);
        skeletonAnimation.Set(0, RandomIdle, true);
        return this;
    }

    public IKQShellAnimation appear() => Whole("whole_Spawn");
    public IKQShellAnimation playHurt() => Whole("whole_Injured");
    public IKQShellAnimation playFaint() => playHurt();
    public IKQShellAnimation playRepel() => playHurt();
    public IKQShellAnimation playBlowAway() => playHurt();
    public IKQShellAnimation playRevive() => playIdle();
    public IKQShellAnimation playBlowAwayLying() => playIdle();
    /// <summary>
    /// Plays nothing: his blows are started by the machine through Melee.
    /// </summary>
    public IKQShellAnimation playMelee(int combo) => this;
}

/// <summary>As the story tells of him: with numbers of his own.</summary>
public class KQShellBossZiroruzDorgaStory : KQShellBossZiroruzDorga
{
    /// <summary>
    /// The id decides which row data finds, and with it his numbers; the attacks are still looked
    /// up by the same names.
    /// </summary>
    public override Minion Id => Minion.boss_Ziroruz_Story;
}
