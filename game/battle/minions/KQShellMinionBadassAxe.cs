/// <summary>One blow, but what a blow.</summary>
public class KQShellMinionBadassAxe : KQShellMinionBadassZombie
{
    /// <summary>Metres: how much nearer than its reach it strikes, and where the axe meets the ground.</summary>
    const float Nearer = 1, DustAhead = 1.5f;

    public override KQModel.Minion DataId => KQModel.Minion.ZombieBadass_axe;

    public override void awake()
    {
        base.awake();
        skeletonAnimation.Cued += (_, e) => Dust(e.Name, DustAhead);
    }

    public override void afterStateReset()
    {
        base.afterStateReset();
        var axe = Attack("ZombieBadassAxe");
        var chop = new KQStateMeleeMinion(this, [axe], aaMinion);
        chop.onEnter += ActionVoice;
        chop.onCast += _ =>
        {
            Sound("錘子攻擊01");
            Sound("explodeSmall");
        };
        chop.onHit += _ => Sound("gunPush");
        states.Add(chop);
        ChaseState.behavioursSet(new KQShellBehaviourTeamFront(Team.enemy!, this, Reach(axe) - Nearer, 0, chop), Regeneration());
    }
}
