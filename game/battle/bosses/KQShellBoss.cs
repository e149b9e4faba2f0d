/// <summary>
/// What the great bosses share: health that grows with stage and difficulty, ten seconds of immunity after each control, a
/// death that everybody sees, and minions that they call. A boss names its kind, its animations and its states.
/// </summary>
public abstract partial class KQShellBoss : KQShell
{
    /// <summary>Seconds: of the entrance, and of the immunity.</summary>
    const float Appearing = 3, Immune = 10;

    /// <summary>Seconds until a call is answered, and from then until it is over.</summary>
    protected const float Calling = 1, AfterCall = 2;

    /// <summary>Metres around the boss within which its minions appear.</summary>
    const float CallRadius = 3;

    protected const float Loud = KQAudio.BossVolumeScale;

    IKQMShell? _data;
    bool bDead;

    [SceneSet] public Collider? _trigger;
    public IKQShellState _stateAppear { get; private set; } = null!;

    public abstract KQModel.Minion Id { get; }
    public override KQModel.Minion MinionData => Id;
    public override IKQMShell data => _data ??= _asset.Model.shells.find(Id)!;
    public override IKQShellState? stateAppear => _stateAppear;
    public override bool Exists => base.Exists && !Dead;
    public override KQBattle.Role Role => KQBattle.Role.Boss;
    public override float controlFreeCooldown => 5;
    public override bool contains(KQMAbility.Ids ability) => false;
    public override int healthMax => (int)(base.healthMax * _asset.StageData.HealthScaler * KQLevel.DifficultyRate);

    public override void BattleMode()
    {
        base.BattleMode();
        AttackAllowed = true;
    }

    public override void afterStateReset()
    {
        (AttackAllowed, bDead) = (true, false);
        // Who falls upon a hero or runs through him must not push him out of the way.
        if (ccr.IsAlive()) ccr.Object.Layer = Layers.CharacterEnemyThrough;
        _stateAppear = new KQShellStateAction(this, AppearEntry);
        stateDead = new KQState("Boss Dead", Fall, () => { });
        states.AddRange([_stateAppear, stateDead]);
    }

    public IEnumerator AppearEntry()
    {
        rootMethod = RootMethod.SkeletalRig;
        animationController.appear();
        yield return new WaitSeconds(Appearing);
        state = StateIdle;
    }

    /// <summary>The first control works; then none does for a while.</summary>
    public override MivolAttackFormula.Result Hurt(IKQOffensive offensive, KQAttackArgs? report)
    {
        var result = base.Hurt(offensive, report);
        if (result.control != null && !contains(KQMBuff.Ids.controlFree))
            AddBuff(new KQMBuff(KQMBuff.Ids.controlFree) { duration = Immune }, this);
        return result;
    }

    // ---- Death

    void Fall()
    {
        bDead = true;
        Die(new KQAttackArgs { Victim = this, LaunchPosition = Position });
        rootMethod = RootMethod.Physics;
        skeletonAnimation.Clear();
        skeletonAnimation.Set(0, "whole_Dead", false);
        BossFall.Show(this, skeletonAnimation);
        MivolAlarm.Coroutine(_die());
    }

    IEnumerator _die()
    {
        yield return new WaitSeconds(.2f);
        drop();
    }

    // ---- Minions

    /// <summary>Who runs it may cancel it.</summary>
    public IEnumerator Summon(params KQModel.Minion[] summonMinions)
    {
        for (var called = Called(summonMinions); called.MoveNext();) yield return called.Current;
        yield return new WaitSeconds(AfterCall);
        if (!bDead) state = StateIdle;
    }

    /// <summary>Those whom the boss has called are on their way, whatever becomes of the boss, unless the fight is over.</summary>
    protected IEnumerator Called(params KQModel.Minion[] minions)
    {
        yield return new WaitSeconds(Calling);
        if (battleManager is { FightIsOver: true }) yield break;
        foreach (var id in minions) spawnMinion(id, Standing(Position + Chance.Game.OnSphere() * CallRadius * new Vector3(1, 0, 1)));
    }

    public void spawnMinion(KQModel.Minion minionId, Vector3 position)
    {
        battleManager?.CreateMinion(minionId, Team, position);
        KQPool.spawnFx("fxHerooAppearGroundedSmoke", position - new Vector3(0, Hip, 0));
        KQAudio.SpawnAudioSource(position, KQAudio.Group.explode);
    }

    // ---- For the attacks of all bosses

    protected void Sound(string file) => KQAudio.Play3D(Position, file, Loud);

    /// <summary>On the body: one after the other, the last one again and again.</summary>
    protected void Play(params ReadOnlySpan<string> names)
    {
        skeletonAnimation.Set(0, names[0], names.Length == 1);
        for (var i = 1; i < names.Length; i++) skeletonAnimation.Queue(0, names[i], i == names.Length - 1);
    }

    /// <summary>Where the nearest enemy stands. Without one: in front of the boss.</summary>
    protected Vector3 Prey => KQObserver.Calculate(Position, Team.enemy).nearest ?? Position + new Vector3(faceInFloat, 0, 0);

    /// <summary>Hurts everybody in the sphere, and says whether there was anybody.</summary>
    protected bool Strike(IKQMAttack attack, Vector3 place, float radius)
    {
        if (Team.enemy is not { } enemy) return false;
        var offensive = new KQShellOffensive(attack, this);
        var hit = KQBattle.cast(place, radius, Layers.Mask(enemy.layerReciever), offensive);
        EventLog.Write($"{LogName} strikes with {attack.id} at {place.X:0.0} {place.Z:0.0}, hits {hit.Length}");
        KQBattle.sendAttack(hit, offensive, new KQAttackArgs(this));
        return hit.Length > 0;
    }
}

/// <summary>The hurt-box of bosses.</summary>
public class KQAttackRecieverBoss : KQAttackReceiver;
