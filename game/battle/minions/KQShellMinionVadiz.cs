/// <summary>The lady in the dress, when she comes as one of many: two claws, and a bite for who comes too near.</summary>
public class KQShellMinionVadiz : KQShellMinion
{
    const float BiteReach = 2, BitePause = 2;

    KQActorAnimationMinion? moves;

    public override KQModel.Minion DataId => KQModel.Minion.boss_Vadiz;

    /// <summary>Her row of the game data is that of the boss, who moves in her own way.</summary>
    public override KQActorAnimationMinion aaMinion => moves ??= new KQActorAnimationMinion(this, "Minion_Vadiz");

    public override void afterStateReset()
    {
        base.afterStateReset();
        var claw = Attack("ZombieDidaDaZezMelee1");
        var stateMelee = new KQStateMeleeMinion(this, [claw, Attack("ZombieDidaDaZezMelee2")], aaMinion);
        var stateBite = new KQStateMeleeMinionCustom(this, [Attack("ZombieDidaDaZezBite")], aaMinion, PlayBite);
        states.AddRange([stateMelee, stateBite]);
        ChaseState.behavioursSet(
            new KQShellBehaviourTeamFront(Team.enemy!, this, Reach(claw), 0, stateMelee),
            new KQShellBehaviourTeamFront(Team.enemy!, this, BiteReach, BitePause, stateBite));
    }

    void PlayBite()
    {
        skeletonAnimation.Set(0, "whole_Melee_EquipNothing4_dresser", false);
        skeletonAnimation.Queue(0, "whole_Idle", true);
    }
}
