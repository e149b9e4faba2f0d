/// <summary>Spits three balls at once around its target, and is full of small ones.</summary>
public class KQShellMinionChobbyRangedElite : KQShellMinionChobbyRanged
{
    const int Balls = 3;

    /// <summary>Metres from the target at most.</summary>
    const float Spread = 3;

    /// <summary>Metres of the smallest splash: what the rings show.</summary>
    const float Splash = 1;

    /// <summary>Where the balls of this spit will come down.</summary>
    public List<Vector3> Poses { get; } = [];
    public override KQModel.Minion DataId => KQModel.Minion.EliteChobby_ranged;
    public override IKQMAttack attackExplode => Attack("EliteChobbyExplode");
    public override bool SpawningPool => true;
    public override float SplitBehaviourDistance => 8;
    public override KQModel.Attack SplitAttack => KQModel.Attack.EliteChobbyRangedSpilt;

    public override void afterStateReset()
    {
        base.afterStateReset();
        BiggerDisply();
    }

    protected override void SplitEntry(Vector3 direction, float distance)
    {
        Poses.Clear();
        for (var i = 0; i < Balls; i++)
        {
            var place = (Position + direction.Unit() * distance + Spread * Chance.Game.InSphere()) with { Y = Position.Y };
            Poses.Add(place);
            WarnAround(place, Splash);
        }
    }

    protected override void SpiltCast(Vector3 positionMouth)
    {
        foreach (var place in Poses) LaunchSpilit(positionMouth, place);
    }

    public override void onExplded() => MivolAlarm.Coroutine(spawningMinion(MinionSpawningFromPoisionPool, Position, Team));
}

/// <summary>Never stops spitting.</summary>
public class KQShellMinionChobbyRangedRapid : KQShellMinionChobbyRangedElite
{
    public override KQModel.Minion DataId => KQModel.Minion.ChobbyRapid;
    public override float SplitUpForce => 8;
    public override float SplitBehaviourDistance => 20;
    public override float SplitBehaviourCooldown => 0;
}
