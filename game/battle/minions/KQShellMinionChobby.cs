/// <summary>Swells when it dies, and bursts: whoever stands around it is hurt, its own side is thrown away, and poison stays on the ground.</summary>
public abstract class KQShellMinionChobby : KQShellMinion
{
    /// <summary>Seconds: from death to burst, and until something hatches from a pool.</summary>
    const float Swelling = 2, Hatching = 2;
    const float HatchChance = .5f;
    const int MostChildren = 6, Released = 4, Screams = 8;

    /// <summary>Metres above it where the warning is shown.</summary>
    const float WarningAbove = 2;

    LifeHandle glow;

    /// <summary>Those hatched from its pools that still live. They may outlive it.</summary>
    public List<IKQTeamMember> Children { get; } = [];
    public override KQCollection<AudioSource>? Sounds => battleManager?.SoundsChobby;
    public override string AppearSoundFileName => $"殭屍胖妹/殭屍胖妹-{Chance.Looks.Range(1, Screams + 1):00}";

    public virtual bool SpawningPool => false;
    public virtual string animationExplode => "whole_Dead2";
    public abstract IKQMAttack attackExplode { get; }
    public virtual void onExplded() { }
    public virtual KQModel.Minion MinionSpawningFromPoisionPool => KQModel.Minion.ZombieOrvik;

    /// <summary>No blow tears it apart: it does that by itself.</summary>
    public override void scartter()
    {
        if (Hp.value <= 0) Die(AttackArgs);
    }

    public override void afterStateReset()
    {
        base.afterStateReset();
        var bursting = new KQShellDead(this, explode);
        bursting.OnExit += _ => Remove(ref glow);
        stateDead = bursting;
        states.Add(stateDead);
        foreach (var effect in (string[])["ExplodeGroundFatZombie", "CorpseFatGirlScartter", "fxPoisionPool"]) KQPool.PrespawnFx(effect);
    }

    public override MivolAttackFormula.Result Hurt(IKQOffensive offensive, KQAttackArgs? report)
    {
        var result = base.Hurt(offensive, report);
        if (Dead) state = stateDead;
        return result;
    }

    public IEnumerator explode()
    {
        forceSet(default, 1);
        drop();
        rootMethod = RootMethod.Physics;
        skeletonAnimation.Clear();
        skeletonAnimation.Rest();
        skeletonAnimation.Set(0, animationExplode, false);
        var light = MivolPoolPoolKit.spawn(ModelAssets.Effect("zombie_Chobby_Melee_light"), despawnAfter: 0, parent: DisplayTransform);
        light?.Transform.LocalPosition = new(0, -Hip, -.1f);
        glow = light?.PresentLife ?? default;
        KQPool.spawnFx(fxDangerWarning, Position + new Vector3(0, WarningAbove, 0));
        var blast = attackExplode;
        WarnAround(Position, blast.radius);
        yield return Wait(Swelling);

        Strike(blast, Swelling);
        var away = new KQMAttack { damage = 0, control = new(KQMControl.Type.blowaway, 0, 1) };
        KQBattle.CastAndSend(Position, blast.radius, Team.layerReciever, new KQShellOffensive(away, this) { ShowNumber = false });
        KQPool.spawnFx("ExplodeGroundFatZombie", PositionFeet);
        KQPool.spawnFx("CorpseFatGirlScartter", Position);
        poisionPool(PositionFeet);
        KQAudio.SpawnAudioSource(Position, KQAudio.Group.explodePoison);
        yield return null;
        onExplded();
        despawn();
    }

    /// <summary>Poison on the ground, which lives on without who left it.</summary>
    public void poisionPool(Vector3 position)
    {
        KQAudio.SpawnAudioSource(position, KQAudio.Group.poisonPool);
        PoisonPool.Spill(position, new KQShellOffensive(Attack("ZombieChobbyRangedPool"), this) { position = position }, this);
        if (!SpawningPool || Chance.Game.Value >= HatchChance) return;
        var team = Team;
        MivolAlarm.Invoke(() =>
        {
            KQPool.spawnFx("FxPoisonSplash", position);
            spawningChild(position, team);
        }, Hatching);
    }

    void spawningChild(Vector3 position, KQTeam team)
    {
        if (battleManager is not { FightGoesOn: true } battle || Children.Count >= MostChildren) return;
        if (battle.CreateMinion(MinionSpawningFromPoisionPool, team, Standing(position)) is not { } child) return;
        child.Died += childDied;
        Children.Add(child);
    }

    void childDied(object? sender, KQAttackArgs report)
    {
        if (sender is not IKQTeamMember child) return;
        child.Died -= childDied;
        Children.Remove(child);
    }

    /// <summary>Lets four small ones out, one a tick. They are nobody's children and carry nothing.</summary>
    protected static IEnumerator spawningMinion(KQModel.Minion kind, Vector3 position, KQTeam team)
    {
        for (var i = 0; i < Released; i++)
        {
            yield return null;
            if (battleManager is not { FightGoesOn: true } battle) yield break;
            battle.CreateMinionWithoutNetworkView(kind, team, Standing(position + Chance.Game.InSphere()));
        }
    }

    /// <summary>A blow that throws the whole body forward.</summary>
    /// <param name="force">Metres a second at the start.</param>
    /// <param name="brake">What is lost of that in a second.</param>
    protected KQStateMeleeMinionCustom Throwing(string attack, string animation, string swing, float force, float brake)
    {
        const float Heard = .4f;
        KQStateMeleeMinionCustom blow = null!;
        blow = new KQStateMeleeMinionCustom(this, [Attack(attack)], aaMinion, () =>
        {
            rootMethod = RootMethod.Physics;
            forceSet(new(faceInFloat * force, 0, 0), 0);
            friction = brake;
            skeletonAnimation.Set(0, animation, false);
            skeletonAnimation.Queue(0, "whole_Idle", true);
            MivolAlarm.Invoke(() => { if (state == blow) Sound(swing); }, Heard);
        });
        blow.FromAfar = true;
        blow.onHit += _ => Sound("gunPush");
        states.Add(blow);
        return blow;
    }
}
