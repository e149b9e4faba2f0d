/// <summary>Vanishes, falls upon its victim from behind, and is gone again when it has missed.</summary>
public class KQShellMinionShadowAssasin : KQShellMinion
{
    /// <summary>Metres in which it chooses a victim, and behind that one where it lands; seconds between two surprises and two rows of claws.</summary>
    const float SneakReach = 5, Behind = 2, SneakPause = 8, ClawPause = 1;

    /// <summary>Seconds: until it is out of sight, of the attack, and until it is out of sight again.</summary>
    const float Vanishes = .83f, Attacks = 2, VanishesAgain = .8f;

    KQShellBehaviourTeamFront _behaviourSneak = null!;

    /// <summary>The surprise has found somebody.</summary>
    bool hit;

    public override KQModel.Minion DataId => KQModel.Minion.ShadowAssasin;
    public override float HurtFlashRate => .2f;

    public override void afterStateReset()
    {
        base.afterStateReset();
        var claw = Attack("ShadowAssassinScratch1");
        var _stateMelee = new KQStateMeleeMinion(this, [claw, Attack("ShadowAssassinScratch2")], aaMinion);
        _stateMelee.onCast += _ => Sound("刀砍01");
        _stateMelee.onHit += _ => Sound("hitBlade");
        var _stateSneakAttack = new KQShellStateAction(this, surpriceAttack);
        _stateSneakAttack.OnExit += _ =>
        {
            RemoveAllBuffWithId(KQMBuff.Ids.controlFree);
            skeletonAnimation.Cued -= onEvent;
        };
        states.AddRange([_stateMelee, _stateSneakAttack]);
        addHurtFlash();
        _behaviourSneak = new KQShellBehaviourTeamFront(Team.enemy!, this, SneakReach, SneakPause, _stateSneakAttack) { EnemyWitness = true };
        ChaseState.behavioursSet(_behaviourSneak, new KQShellBehaviourTeamFront(Team.enemy!, this, Reach(claw), ClawPause, _stateMelee));
    }

    /// <summary>Behind its victim, looking at its back.</summary>
    public virtual Vector3 posTarget
    {
        get
        {
            var victim = _behaviourSneak.FindTargetPosition(this, ChaseState.MoveToWhenNoEnemiese).positionLook;
            var beyond = victim.X > Position.X;
            FaceRight = !beyond;
            return Standing(victim + new Vector3(beyond ? Behind : -Behind, 0, 0));
        }
    }

    IEnumerator surpriceAttack()
    {
        hit = false;
        rootMethod = RootMethod.Physics;
        skeletonAnimation.Set(0, "whole_SurpriseAttackPre", false);
        skeletonAnimation.Queue(0, "whole_SurpriseAttack", false);
        skeletonAnimation.Queue(0, "whole_Idle", true);
        skeletonAnimation.Cued -= onEvent;
        skeletonAnimation.Cued += onEvent;
        KQAudio.SpawnAudioSource(Position, KQAudio.Group.shadowFlashIn);
        yield return new WaitSeconds(Vanishes);
        KQAudio.SpawnAudioSource(Position, KQAudio.Group.shadowFlashOut);
        Position = posTarget;
        KQPool.spawnFx("FxFlashPuffOut", PositionFeet);
        yield return new WaitSeconds(Attacks);
        if (!hit)
        {
            KQAudio.SpawnAudioSource(Position, KQAudio.Group.shadowFlashIn);
            skeletonAnimation.Set(0, "whole_SurpriseAttackPre", false);
            yield return new WaitSeconds(VanishesAgain);
            skeletonAnimation.Set(0, "whole_Idle_Appear", false);
            skeletonAnimation.Queue(0, "whole_Idle", true);
            FlashTo(FlashFleePosition(posTarget));
        }
        state = StateIdle;
    }

    void onEvent(int track, Cue e)
    {
        if (e.Name != "attack_Normal") return;
        skeletonAnimation.Cued -= onEvent;
        hit = Strike(Attack("ShadowAssassinSuriseAttack"), Vanishes) > 0;
        KQAudio.SpawnAudioSource(Position, KQAudio.Group.shadowAttack);
    }
}
