/// <summary>Fights like the common zombie, with the figure, health and animations of its own kind.</summary>
public class KQShellMinionStandIn : KQShellMinion
{
    KQModel.Minion? id;

    public override KQModel.Minion DataId => id ??= MIVOL.Utility.ParseEnum<KQModel.Minion>(linker.ShellDataId);

    public override void afterStateReset()
    {
        base.afterStateReset();
        var claw = Attack("ZombieDidaDaZezMelee1");
        var strike = new KQStateMeleeMinion(this, [claw, Attack("ZombieDidaDaZezMelee2")], aaMinion);
        states.Add(strike);
        ChaseState.behavioursSet(new KQShellBehaviourTeamFront(Team.enemy!, this, Reach(claw), 0, strike));
    }
}
