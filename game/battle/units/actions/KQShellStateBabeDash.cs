/// <summary>Takes aim at the nearest enemy, shows where it will run, runs, and hurts the first one in its way.</summary>
public abstract class KQShellStateBabeDash(KQShell shell, Skeleton skeletonAnimation, MivolHVSConditionColliderEnter attackCaster, Collider colMove)
    : KQShellStateAction(nameof(KQShellStateBabeDash), Length, shell, () => { })
{
    /// <summary>Seconds from the first step of the aim to idling.</summary>
    const float Length = 2;

    /// <summary>Metres a second at the start, and what is lost of them each second.</summary>
    const float Force = 30, Friction = 65;

    /// <summary>Metres that the warning is drawn long.</summary>
    const float WarningLength = 6;
    const float SoundScale = .5f;
    const string StartSound = "武士刀殭屍刺擊", HitSound = "武士刀殭屍刺擊擊中", Warning = "FxWayWanring";

    // Set on entry and not updated after, so the dash keeps to where the enemy stood when the aim
    // began. Zero means no enemy was found.
    Vector3 direction;

    /// <summary>Looked up on each use.</summary>
    protected abstract IKQMAttack attack { get; }
    // Called once per entry. The clip must raise the cue move_Start: without it the unit neither
    // runs nor listens for collisions.
    protected abstract void play(Skeleton skeleton);

    protected IKQMAttack Attack(KQModel.Attack id) => Hub.Model.ShellAttack.find(id)!;

    /// <summary>The dash once, then standing.</summary>
    protected static void Play(Skeleton skeleton, string dash, string idle)
    {
        skeleton.Rest();
        skeleton.Set(0, dash, false);
        skeleton.Queue(0, idle, true);
    }

    public override void enter(KQShell ishell)
    {
        base.enter(ishell);
        (_shell as KQShellMinion)?.ActionVoice();
        // Must follow the base call, which sets the root method to SkeletalRig; the push given
        // later needs Physics.
        _shell.rootMethod = KQShell.RootMethod.Physics;
        // Without an enemy it strikes where it stands.
        direction = KQObserver.Calculate(_shell.Position, _shell.Team.enemy).nearest is { } enemy ? enemy - _shell.Position : default;
        colMove.Object.Layer = Layers.CharacterEnemyThrough;
        play(skeletonAnimation);
        // Clears handlers left from an earlier entry, so that no cue is answered twice.
        Unsubscribe();
        skeletonAnimation.Cued += StartMoving;
        skeletonAnimation.Cued += move_Stop;
        skeletonAnimation.Ended += EndAnimation;
        // The hero's own team gets no warning, and without a direction there is no lane to draw.
        if (direction != default && KQShell.battleManager is { } battle && _shell.Team != battle.teamHero) ShowWay();
    }

    void ShowWay() => DangerSigns.Lane(Warning, _shell.PositionFeet, direction, WarningLength, WarningLength);

    void StartMoving(int track, Cue e)
    {
        if (e.Name != "move_Start") return;
        // Unhooks itself at the first match, so a clip that repeats the cue pushes the unit only
        // once per entry.
        skeletonAnimation.Cued -= StartMoving;
        _shell.forceSet(direction.Unit() * Force, 0);
        // If the speed falls evenly by 65 a second, 30 is used up after about 0.46 seconds and 6.9
        // metres, a little beyond the 6 metres of the warning.
        _shell.friction = Friction;
        KQAudio.Play3D(_shell.Position, StartSound, SoundScale);
        attackCaster.onCollided -= onCollided;
        attackCaster.onCollided += onCollided;
    }

    /// <summary>From here on it hurts nobody.</summary>
    void move_Stop(int track, Cue e)
    {
        if (e.Name == "move_Stop") attackCaster.onCollided -= onCollided;
    }

    // Stops the hurting even if the clip had no move_Stop. The state itself goes on until its two
    // seconds are over.
    void EndAnimation(int track)
    {
        skeletonAnimation.Ended -= EndAnimation;
        attackCaster.onCollided -= onCollided;
    }

    void onCollided(MivolHVSConditionCollider condition, Collider col)
    {
        // With no enemy team the layer is compared with null, which never matches, so nothing is
        // hit.
        if (col.Object.Layer != _shell.Team.enemy?.layerReciever || col.Get<KQAttackReceiver>() is not { } receiver) return;
        KQAudio.Play3D(_shell.Position, HitSound, SoundScale);
        // Let go before the hurt is dealt, so one dash strikes one receiver however many colliders
        // it touches.
        attackCaster.onCollided -= onCollided;
        // Built at the moment of the hit, so it takes the unit's position and attack scaler as
        // they are then.
        receiver.Reciever?.Hurt(new KQShellOffensive(attack, _shell));
    }

    // Runs also when a control or death cuts the dash short, so whatever entering changed has to
    // be undone here and not in the cue handlers.
    public override void exit(KQShell shell)
    {
        base.exit(shell);
        // Replaces the target from before the dash, which would otherwise still point to where the
        // unit was heading.
        _shell.MovingTarget = _shell.Position;
        _shell.RemoveAllBuffWithId(KQMBuff.Ids.controlFree);
        colMove.Object.Layer = _shell.LayerOfFeet;
        Unsubscribe();
    }

    void Unsubscribe()
    {
        attackCaster.onCollided -= onCollided;
        skeletonAnimation.Cued -= StartMoving;
        skeletonAnimation.Cued -= move_Stop;
        skeletonAnimation.Ended -= EndAnimation;
    }
}

public class KQShellStateBabeDashKatana(KQShell shell, Skeleton skeletonAnimation, MivolHVSConditionColliderEnter attackCaster, Collider colMove)
    : KQShellStateBabeDash(shell, skeletonAnimation, attackCaster, colMove)
{
    protected override IKQMAttack attack => Attack(KQModel.Attack.ZombieBabeDash);
    protected override void play(Skeleton skeleton) => Play(skeleton, "whole_Skill_DashAttack_EquipKatana2H_Nomove", "whole_Idle_EquipKatana2H");
}

public class KQShellStateBabeDashChainSaw(KQShell shell, Skeleton skeletonAnimation, MivolHVSConditionColliderEnter attackCaster, Collider colMove)
    : KQShellStateBabeDash(shell, skeletonAnimation, attackCaster, colMove)
{
    protected override IKQMAttack attack => Attack(KQModel.Attack.EliteBabeDash);
    /// <summary>
    /// Takes the idle name from the unit's own controller, where the katana kind names a fixed
    /// clip.
    /// </summary>
    protected override void play(Skeleton skeleton) => Play(skeleton, "whole_Skill_DashAttack_EquipChainSaw", _shell.animationController.IdleName);
}

public class KQShellStateBabeDashKatanaPolice(KQShell shell, Skeleton skeletonAnimation, MivolHVSConditionColliderEnter attackCaster, Collider colMove)
    : KQShellStateBabeDash(shell, skeletonAnimation, attackCaster, colMove)
{
    protected virtual string animationIdle => "whole_Idle_EquipKatana";
    protected override IKQMAttack attack => Attack(KQModel.Attack.ZombieBabeDash);
    protected override void play(Skeleton skeleton) => Play(skeleton, "whole_Skill_DashAttack_charge_EquipKatana", animationIdle);
}

/// <summary>
/// Shares the charge clip of its base; only the idle that follows and the attack differ.
/// </summary>
public class KQShellStateBabeDashChainSawPolice(KQShell shell, Skeleton skeletonAnimation, MivolHVSConditionColliderEnter attackCaster, Collider colMove)
    : KQShellStateBabeDashKatanaPolice(shell, skeletonAnimation, attackCaster, colMove)
{
    protected override string animationIdle => "whole_Idle_EquipChainsaw";
    protected override IKQMAttack attack => Attack(KQModel.Attack.EliteBabeDash);
}
