/// <summary>
/// A unit that the computer drives: zombies, police, hired help. A kind names its row of the model and adds its attacks
/// and when to choose them; everything else is here.
/// </summary>
public abstract partial class KQShellMinion : KQShell
{
    /// <summary>How large the figure is: as drawn, as an elite, as a giant.</summary>
    const float DisplayScale = Skeleton.Unit, Bigger = .26f, MuchBigger = .32f;

    /// <summary>How often it says something when it strikes, sets out or is hit.</summary>
    const float Talkative = .2f;
    const float SecondsToGetUp = 1, Deepest = -100;

    /// <summary>Metres by which a minion strikes from nearer than it could.</summary>
    const float Surely = .5f;

    KQActorAnimationMinion? _aaMinion;
    IKQShellState? appearing;
    protected BattleVoice[] actions = [], walks = [], deads = [], hurts = [];

    public abstract KQModel.Minion DataId { get; }
    public override KQModel.Minion MinionData => DataId;
    public IKQMMinion? DataMinion { get; set; }
    public override IKQMShell data => DataMinion ??= _asset.Model.shells.find(DataId) ?? _asset.Model.shells.find(KQModel.Minion.ZombieDidaDaZez)!;

    public virtual KQActorAnimationMinion aaMinion => _aaMinion ??= new KQActorAnimationMinion(this, ((IKQMMinion)data).idAnimation);
    public override IKQShellAnimationController animationController => aaMinion;

    public KQStateChase ChaseState { get; set; } = null!;
    public IKQShellState? StateDrama { get; set; }
    public override IKQShellState? StateIdle => ChaseState;
    public override IKQShellState? stateAppear => appearing;
    protected MivolFXRendererShaderSkeleton? fxTwinkle => linker.fxTwinkle.OrNull();

    public virtual BattleVoice[] DeadVoices => deads;
    public virtual BattleVoice[] HurtVoices => hurts;
    public virtual BattleVoice[] WalkVoices => walks;

    /// <summary>Minions have learned nothing.</summary>
    public override bool contains(KQMAbility.Ids ability) => false;
    public override float controlFreeCooldown => 0;

    /// <summary>What the player's hero has summoned is as strong in every stage.</summary>
    public override int healthMax => Owner != null && Owner == battleManager?.MyHero ? base.healthMax
        : KQLevel.Health(_asset.StageData.HealthScaler * base.healthMax);

    public override bool Freeze
    {
        get => base.Freeze;
        set
        {
            base.Freeze = value;
            AttackAllowed = true;
        }
    }

    public override void awake()
    {
        base.awake();
        if (_hpBar?._value?.Object.GetBelow<SpriteView>() is { } missing) missing.Colour = Colour.Black;
    }

    public override void afterStateReset()
    {
        skeletonAnimation.Transform.LocalScale = new(DisplayScale);
        AttackAllowed = true;
        if (ccr.IsAlive()) ccr.Object.Layer = Layers.CharacterEnemyThrough;
        ChaseState = new KQStateChase(this, () => aaMinion.playMove());
        ChaseState.onEnter += _ => Say(WalkVoices, Talkative);
        stateRevive = new KQShellStateRevive(this, aaMinion, SecondsToGetUp);
        stateDead = new KQShellMinionStateDead(AttackReceiver, linker.fxTwinkleFade, this);
        appearing = new KQShellStateAction(this, appearTimeline);
        stateBallHurt = new KQShellStateAction(this, ballHurt);
        stateHurt = new KQShellStateHurt(this, aaMinion, getTimeControlled);
        StateDrama = new KQStateDrama(this, () => aaMinion.playMove());
        stateHurtFlash = null;
        states.AddRange([stateRevive, stateDead, stateAppear, stateBallHurt, StateIdle, stateHurt, StateDrama]);
    }

    public override List<IKQShellState> statesControl => stateHurtFlash == null ? base.statesControl : [.. base.statesControl, stateHurtFlash];

    protected void NormalDisplay() => skeletonAnimation.Transform.LocalScale = new(DisplayScale);
    public void BiggerDisply() => skeletonAnimation.Transform.LocalScale = new(Bigger);
    public void MuchBiggerDispplay() => skeletonAnimation.Transform.LocalScale = new(MuchBigger);

    /// <summary>Gives the present figure another look.</summary>
    protected void Wear(string skin)
    {
        if (skeletonAnimation.Data is { } look && look.Skin != skin) ApplySkin(look, skin);
    }

    /// <summary>The attack of that name in the tables.</summary>
    protected IKQMAttack Attack(string id) => mAttack(id) ?? throw new KeyNotFoundException($"there is no attack \"{id}\"");

    /// <summary>How near somebody must be for it. At the very end of its reach a blow would only meet who stands still.</summary>
    protected static float Reach(IKQMAttack attack) => attack.distance + attack.radius - Surely;

    public override MivolAttackFormula.Result Hurt(IKQOffensive offensive, KQAttackArgs? report)
    {
        if (Dead || !InLife) return base.Hurt(offensive, report);
        // Poison burns on, and some burst late: whom they fell now would lie there at the cheers, or come too late.
        if (battleManager is { FightIsOver: true } battle && Team == battle.teamHero) return default;
        Say(HurtVoices, Talkative);
        PlayAppearingSound();
        var result = base.Hurt(offensive, report);
        FlashAway(result);
        return result;
    }

    public override void Die(KQAttackArgs attackInfo)
    {
        var lived = !Dead && InLife;
        base.Die(attackInfo);
        if (lived) Say(DeadVoices, 1);
    }

    public override void StoryMode()
    {
        base.StoryMode();
        if (Dead || state == stateDead) return;
        state = StateDrama;
        MovingTarget = Position;
    }

    public override void BattleMode()
    {
        base.BattleMode();
        AttackAllowed = true;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!InLife || Position.Y >= Deepest) return;
        Die();
        despawn();
    }

    public override void UpdatePerSecond()
    {
        base.UpdatePerSecond();
        speed = speedRun;
    }

    protected override void OnSpawned()
    {
        base.OnSpawned();
        CallLater(nameof(checkIsVisible), FirstLook);
    }

    protected override void OnDespawned()
    {
        CancelCalls();
        fxTwinkle?.reset();
        HurtFlashAvailiableTimeThreshold = 0;
        base.OnDespawned();
    }

    // ---- For kinds that have states of their own instead of the chase

    public IEnumerator ChaseEntry()
    {
        if (Dead)
        {
            aaMinion.playFaint();
            state = stateDead;
            yield break;
        }
        AttackReceiver.active = true;
        rootMethod = RootMethod.PathFinding;
        friction = 0;
        var gait = new Gait(this, aaMinion.playMove, () => aaMinion.playIdle()).Watch();
        while (gait.MoveNext()) yield return gait.Current;
    }

    public void ChaseExit() => forceSet(default, 1);

    // ---- Voices

    void Say(BattleVoice[] lines, float chance)
    {
        if (lines.Length > 0 && Chance.Looks.Value < chance) TalkCooldown(lines[Chance.Looks.Range(0, lines.Length)]);
    }

    /// <summary>Now and then it says what it is about to do.</summary>
    public virtual void ActionVoice() => Say(actions, Talkative);

    public void TalkWhenAction(BattleVoice[] voices) => ChaseState.onEnter += _ => Say(voices, 1);

    /// <summary>Takes the lines of a police character from the table.</summary>
    public void PoliceSerif(string character, string folder)
    {
        actions = [.. GetPoliceVoices(character, folder, BattleVoiceState.Ultimate)];
        walks = [.. GetPoliceVoices(character, folder, BattleVoiceState.Idle)];
        deads = [.. GetPoliceVoices(character, folder, BattleVoiceState.Dead)];
        hurts = [.. GetPoliceVoices(character, folder, BattleVoiceState.Controled)];
    }
}
