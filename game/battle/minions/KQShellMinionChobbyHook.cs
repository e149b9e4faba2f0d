/// <summary>Pulls people up with a butcher's hook, and kicks them away again.</summary>
public class KQShellMinionChobbyHook : KQShellMinionChobby
{
    /// <summary>Metres, and seconds between two pulls.</summary>
    const float KickReach = 2, HookNear = 2, HookReach = 5, HookPause = 4;

    public override KQModel.Minion DataId => KQModel.Minion.ZombieChobby_hook;
    public override IKQMAttack attackExplode => Attack("ZombieChobbyExplode");
    public override string animationExplode => "whole_Dead";

    public override void afterStateReset()
    {
        base.afterStateReset();
        var _kick = Throwing("ChobbyShield", "whole_Melee_Dropkick2", "錘子攻擊03", force: 1, brake: 2);
        var _punch = Throwing("ChobbyHook", "whole_Melee_Clothesline2", "錘子攻擊02", force: 0, brake: 0);
        // The five-argument form takes reach and pause, the six-argument form far limit, near
        // limit and pause. So the kick is for enemies within 2 m and has no pause, while the hook
        // is for those between 2 and 5 m, with 4 s between pulls: someone at 3 m is hooked,
        // someone at 1 m is kicked.
        ChaseState.behavioursSet(
            new KQShellBehaviourTeamFront(Team.enemy!, this, KickReach, 0, _kick),
            new KQShellBehaviourTeamFront(Team.enemy!, this, HookReach, HookNear, HookPause, _punch));
    }
}
