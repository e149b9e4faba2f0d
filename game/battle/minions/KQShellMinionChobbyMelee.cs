/// <summary>Jumps at people feet first, or runs into them with both arms out.</summary>
public class KQShellMinionChobbyMelee : KQShellMinionChobby
{
    /// <summary>Metres, and seconds between two of the same.</summary>
    const float KickReach = 3, PunchNear = 2, PunchReach = 3, Pause = 3;

    /// <summary>
    /// Null until afterStateReset has run, which makes both states anew. Subclasses reach them to
    /// exchange the attacks, so they must call the base first.
    /// </summary>
    protected KQStateMeleeMinionCustom _kick { get; private set; } = null!;
    protected KQStateMeleeMinionCustom _punch { get; private set; } = null!;

    public override KQModel.Minion DataId => KQModel.Minion.ZombieChobby_melee;
    public override IKQMAttack attackExplode => Attack("ZombieChobbyExplode");
    public override string animationExplode => "whole_Dead";

    public override void afterStateReset()
    {
        base.afterStateReset();
        _kick = Throwing("ZombieChobbyMeleeKick", "whole_Melee_Dropkick2", "錘子攻擊03", force: 10, brake: 15);
        _punch = Throwing("ZombieChobbyMeleePuch", "whole_Melee_Clothesline2", "錘子攻擊02", force: 5, brake: 2);
        // The ranges overlap: at 2.5 m both moves are possible, at 1 m just the kick, because the
        // punch has a near limit of 2 m.
        ChaseState.behavioursSet(
            new KQShellBehaviourTeamFront(Team.enemy!, this, KickReach, Pause, _kick),
            new KQShellBehaviourTeamFront(Team.enemy!, this, PunchReach, PunchNear, Pause, _punch));
    }
}

/// <summary>Leaks poison when it is hit, and is full of small ones.</summary>
public class KQShellMinionChobbyMeleeElite : KQShellMinionChobbyMelee
{
    /// <summary>Seconds between two leaks, and metres around it.</summary>
    const float LeakPause = 1, LeakAround = 2;

    /// <summary>
    /// Clock time from which the next blow may leak. A blow at 10.0 leaks and sets this to 11.0, so
    /// one at 10.4 leaks nothing.
    /// </summary>
    float leaksAgain;

    public override KQModel.Minion DataId => KQModel.Minion.EliteChobby_melee;
    public override IKQMAttack attackExplode => Attack("EliteChobbyExplode");
    public override bool SpawningPool => true;

    public override void afterStateReset()
    {
        base.afterStateReset();
        BiggerDisply();
        _kick.setAttacks([Attack("EliteChobbyKick")]);
        _punch.setAttacks([Attack("EliteChobbyPunch")]);
    }

    public override MivolAttackFormula.Result Hurt(IKQOffensive offensive, KQAttackArgs? report)
    {
        // Asked before the base deals the damage, so the blow that kills still leaks.
        if (!Dead && InLife && Clock.Time >= leaksAgain)
        {
            leaksAgain = Clock.Time + LeakPause;
            // The random offset points up or down as well; replacing Y with the height of the feet
            // keeps the puddle at ground level.
            poisionPool((Position + LeakAround * Chance.Game.InSphere()) with { Y = PositionFeet.Y });
        }
        return base.Hurt(offensive, report);
    }

    /// <summary>
    /// Position and Team are read at this moment and handed over, so the routine need not ask the
    /// unit for them later. The kind of small one comes from a virtual property.
    /// </summary>
    public override void onExplded() => MivolAlarm.Coroutine(spawningMinion(MinionSpawningFromPoisionPool, Position, Team));

    protected override void OnDespawned()
    {
        // Without this, a deadline from the life just ended could keep the next one from leaking
        // at its first blow.
        leaksAgain = 0;
        base.OnDespawned();
    }
}

/// <summary>
/// Keeps the leaking and the small ones of its base, but changes which attacks are used and which
/// minion comes out of it, and adds the hurt flash.
/// </summary>
public class KQShellMinionChobbyMeleeShadow : KQShellMinionChobbyMeleeElite
{
    public override KQModel.Minion DataId => KQModel.Minion.ShadowChobby_melee;
    public override IKQMAttack attackExplode => Attack("ShadowChobbyExplode");
    public override KQModel.Minion MinionSpawningFromPoisionPool => KQModel.Minion.ShadowOrvik;

    public override void afterStateReset()
    {
        base.afterStateReset();
        // The base has just put the elite attacks into these states; the last call wins, so this
        // has to come after it.
        _kick.setAttacks([Attack("ShadowChobbyKick")]);
        _punch.setAttacks([Attack("ShadowChobbyPunch")]);
        addHurtFlash();
    }
}
