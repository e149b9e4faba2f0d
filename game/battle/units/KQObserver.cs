/// <summary>Who of a team is nearest. Without anybody alive there is no member and no place.</summary>
public readonly record struct KQObserverReport(IKQTeamMember? member)
{
    public Vector3? nearest => member?.Position;
}

public static partial class KQObserver
{
    public static KQObserverReport Calculate(Vector3 position, KQTeam? team)
    {
        if (team.IsGone()) return default;
        IKQTeamMember? nearest = null;
        var least = float.PositiveInfinity;
        var alive = team.Alives;
        for (var i = 0; i < alive.Count; i++)
        {
            var distance = Vector3.DistanceSquared(alive[i].Position, position);
            if (distance < least) (nearest, least) = (alive[i], distance);
        }
        return new KQObserverReport(nearest);
    }
}
