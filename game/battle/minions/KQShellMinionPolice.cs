/// <summary>What the officers on the street share: they come without smoke and have something to say.</summary>
public abstract class KQShellMinionPoliceDidaDaZez : KQShellMinion
{
    const string Voices = "警察 狀態台詞";

    /// <summary>
    /// Filled at the first request and kept for this instance.
    /// </summary>
    protected List<AudioClip>? _AudioClips;

    public override string fxAppearPath => "";
    public override IEnumerable<AudioClip>? GetPoliceAudioClip() => _AudioClips ??= PoliceClips("DidaDaZez", Voices);

    public override void afterStateReset()
    {
        base.afterStateReset();
        PoliceSerif("DidaDaZez", Voices);
    }
}

/// <summary>Beats whoever stands in front of him.</summary>
public class KQShellMinionPoliceDidaDaZezBaton : KQShellMinionPoliceDidaDaZez
{
    const float Pause = .5f;
    protected const float Quiet = .5f;

    protected KQStateMeleeMinion _stateMelee = null!;

    public override KQModel.Minion DataId => KQModel.Minion.PoliceDidaDaZez_baton;
    /// <summary>
    /// Names the first attack of the melee state, whose reach also decides from how far it begins.
    /// An override changes both without building another state.
    /// </summary>
    public virtual string attackId => "ZombieDidaDaZezMelee1";

    public override void afterStateReset()
    {
        base.afterStateReset();
        var first = Attack(attackId);
        _stateMelee = new KQStateMeleeMinion(this, [first, Attack("ZombieDidaDaZezMelee2")], aaMinion);
        // AttackEntry is virtual, so a subclass's override is what runs here.
        _stateMelee.onEnter += AttackEntry;
        _stateMelee.onCast += _ => KQAudio.Play3D(Position, "錘子攻擊01", Quiet);
        _stateMelee.onHit += _ => KQAudio.Play3D(Position, "gunPush", Quiet);
        states.Add(_stateMelee);
        ChaseState.behavioursSet(new KQShellBehaviourTeamFront(Team.enemy!, this, Reach(first), Pause, _stateMelee));
    }

    public virtual void AttackEntry() => ActionVoice();
}

/// <summary>Takes aim for a moment, then shoots.</summary>
public class KQShellMinionPoliceDidaDaZezPistol : KQShellMinionPoliceDidaDaZezBaton
{
    /// <summary>Seconds before the end of the aiming at which the shot begins.</summary>
    const float Shot = -1.6f;

    public override KQModel.Minion DataId => KQModel.Minion.PoliceDidaDaZez_pistol;
    public override string attackId => "policeDidaDaZezPistol";

    public override void afterStateReset()
    {
        base.afterStateReset();
        // The state exists only after the base call. This handler joins the one the base has
        // added, so both run on a cast.
        _stateMelee.onCast += _ => Muzzle("gunpoint/oneShot", "gunFirePistol");
    }

    public override void AttackEntry()
    {
        base.AttackEntry();
        skeletonAnimation.Set(0, "whole_Target_EquipPisto", true);
        // A negative delay counts back from the end of the aiming: an aiming animation of 2 s
        // would give way to the shot after 0.4 s.
        skeletonAnimation.Queue(0, "whole_Shoot_EquipPisto", false, Shot);
        skeletonAnimation.Queue(0, "whole_Target_EquipPisto", true);
    }
}

/// <summary>Walks behind a shield and shoots past it. Nothing stops her until the shield breaks.</summary>
public class KQShellMinionPoliceChobby : KQShellMinion
{
    const string Voices = "胖女警 狀態台詞", ShieldHand = "weaponL", Shield = "riotshield";
    const float PushReach = 1, PushPause = 1, ShotReach = 4;

    /// <summary>Seconds: before the first look for a target, between two looks, and of taking aim.</summary>
    const float Settling = 2, Look = .5f, Aiming = 1.3f, AimThenWalk = 2;

    /// <summary>
    /// Strength left in the shield, in the same measure as health. One object serves the unit
    /// throughout and is refilled at each reset.
    /// </summary>
    readonly MivolRadioData _shild = new();
    /// <summary>
    /// The routine that aims and shoots while she walks; null when none is running.
    /// </summary>
    IEnumerator? _fireRoutine;
    List<AudioClip>? clips;

    public override KQModel.Minion DataId => KQModel.Minion.PoliceChobby;
    public override string fxAppearPath => "";
    public override IEnumerable<AudioClip>? GetPoliceAudioClip() => clips ??= PoliceClips("Chobby", Voices);
    /// <summary>
    /// Relies on Hurt setting the value to exactly 0 when the shield breaks.
    /// </summary>
    bool Shielded => _shild.value > 0;

    public override void afterStateReset()
    {
        base.afterStateReset();
        // Held as long as the shield is; Hurt takes it away when the shield breaks.
        AddBuff(KQMBuff.Ids.controlFree);
        PoliceSerif("Chobby", Voices);
        // The callback is empty because Push, called on entering the state, plays the animation.
        var push = new KQStateMeleeMinionCustom(this, [Attack("gunPush")], aaMinion, () => { });
        push.onEnter += Push;
        states.Add(push);
        ChaseState.behavioursSet(new KQShellBehaviourTeamFront(Team.enemy!, this, PushReach, PushPause, push));
        // Shooting runs beside the chase and ends with it, so she does not fire while she pushes
        // or staggers.
        ChaseState.onEnter += _ => MivolAlarm.Replace(ref _fireRoutine, Fire());
        ChaseState.onExit += _ => Cease();
        skeletonAnimation.SetAttachment(ShieldHand, Shield);
        // Max comes before rate, so that a rate of 1 means a shield as strong as her full health.
        _shild.max = healthMax;
        _shild.rate = 1;
    }

    protected override void OnDespawned()
    {
        Cease();
        base.OnDespawned();
    }

    /// <summary>
    /// Runs on leaving the chase and again on despawning, when there may be no routine left. Track
    /// 1 is cleared because its looping arms would otherwise stay on top of whole-body animations.
    /// </summary>
    void Cease()
    {
        MivolAlarm.Cancel(_fireRoutine);
        _fireRoutine = null;
        skeletonAnimation.Clear(1);
    }

    void Push()
    {
        ActionVoice();
        skeletonAnimation.Clear();
        // She pushes differently once the shield is gone, so the choice is made at each push.
        var blow = Shielded ? "whole_Melee_EquipPisto" : "whole_Bullying_EquipPisto_LostShield";
        skeletonAnimation.Set(0, blow, false);
        skeletonAnimation.Queue(0, "whole_Idle", true);
    }

    void upperIdle()
    {
        skeletonAnimation.Clear(1);
        skeletonAnimation.Set(1, Shielded ? "upper_Walk_EquipPisto" : "upper_Walk_EquipPisto_LostShield", true);
    }

    /// <summary>
    /// Track 0 carries the legs and track 1 the arms, which lets her walk on while she aims. The
    /// loop has no end of its own: Cease stops it.
    /// </summary>
    IEnumerator Fire()
    {
        skeletonAnimation.Set(0, "lower_Walk", true);
        upperIdle();
        // Used just as a question: Executable tells whether somebody can be shot at, and the state
        // passed to it is not entered from here.
        var inReach = new KQShellBehaviourTeamFront(Team.enemy!, this, ShotReach, 1, ChaseState);
        yield return Wait(Settling);
        while (true)
        {
            // Stands before the test so that the continue below still lets time pass; otherwise
            // the loop would spin within one frame.
            yield return Wait(Look);
            if (!inReach.Executable) continue;
            var lost = Shielded ? "" : "_LostShield";
            skeletonAnimation.Clear(1);
            skeletonAnimation.Set(1, "upper_Target_EquipPisto" + lost, Shielded);
            // The shot animation is delayed by the same 1.3 s that the routine waits below, so
            // picture and bang coincide. With the look before it, she fires every 1.8 s at the
            // fastest.
            skeletonAnimation.Queue(1, "upper_Shoot_EquipPisto" + lost, false, Aiming);
            skeletonAnimation.Queue(1, "upper_Target_EquipPisto" + lost, true);
            skeletonAnimation.Queue(1, "upper_Walk_EquipPisto" + lost, true, AimThenWalk);
            yield return Wait(Aiming);
            Shoot(Attack("policeChobbyPistol"), "gunpoint/oneShot", "gunFirePistol", Aiming);
        }
    }

    /// <summary>The shield takes what it can. The blow that breaks it staggers her, and from then on she feels every one.</summary>
    public override MivolAttackFormula.Result Hurt(IKQOffensive offensive, KQAttackArgs? report)
    {
        // Remembered before the blow, since the share given back below depends on what the shield
        // held then.
        var held = _shild.value;
        var result = base.Hurt(offensive, report);
        if (held <= 0 || !InLife) return result;
        if (result.isHit && !Dead)
        {
            // The base has already taken the full damage, so the shield's share is given back.
            // With 100 left, a blow of 30 costs no health; with 20 left, 20 come back and 10 are
            // lost. A blow that has killed her gives nothing back.
            Hp.value += MathF.Min(held, result.damage);
            Hp.clamp();
            KQAudio.SpawnAudioSource(Position, KQAudio.Group.battleWeaponSwitchShiled);
        }
        _shild.value -= result.damage;
        _shild.clamp();
        // A remainder below 1 counts as broken: 0.4 is set to 0, and later blows return early
        // above, so the break happens once per shield.
        if (_shild.value >= 1 || Dead) return result;
        _shild.value = 0;
        skeletonAnimation.SetAttachment(ShieldHand, null);
        // The state changes first, so that any animation started by that change is cleared and the
        // breaking of the shield is what is seen.
        state = stateHurt;
        skeletonAnimation.Clear();
        skeletonAnimation.Set(0, "whole_LostShield_EquipPisto", false);
        KQAudio.SpawnAudioSource(Position, KQAudio.Group.uiButtonLocked);
        RemoveAllBuffWithId(KQMBuff.Ids.controlFree);
        return result;
    }
}

/// <summary>The smallest officer draws fast.</summary>
public class KQShellMinionOrvikPolice : KQShellMinion
{
    /// <summary>Seconds of a shot, and from raising the pistol to its bang: time enough to see it coming.</summary>
    const float ShotTime = .6f, Drawing = .2f, Pause = .1f;

    public override KQModel.Minion DataId => KQModel.Minion.PoliceOrvik;
    public override string fxAppearPath => "";

    public override void afterStateReset()
    {
        base.afterStateReset();
        // Looked up once per reset and shared: its distance is the reach of the behaviour, and the
        // routine shoots with the same attack.
        var pistol = Attack("policeDidaDaZezPistol");
        var shooting = new KQShellStateAction(this, () => shoot(pistol));
        states.Add(shooting);
        ChaseState.behavioursSet(new KQShellBehaviourTeamFront(Team.enemy!, this, pistol.distance, Pause, shooting));
    }

    IEnumerator shoot(IKQMAttack pistol)
    {
        skeletonAnimation.Set(0, "whole_Shoot_EquipSMG_police(Kid)", false);
        skeletonAnimation.Queue(0, "whole_Idle_EquipSMG_police(Kid)", true);
        yield return Wait(Drawing);
        Shoot(pistol, "gunpoint/pistol", "gunFirePistol", Drawing);
        // The rest of the shot, 0.6 - 0.2 = 0.4 s, so that the whole lasts ShotTime before she is
        // idle again.
        yield return Wait(ShotTime - Drawing);
        state = StateIdle;
    }
}
