/// <summary>
/// Something to do to the members of a team: it can be done while one of them is within reach, and leads to a place from
/// where the nearest enemy is.
/// </summary>
public class KQBehaviourTeam<T> : KQBehaviour<T>
{
    /// <summary>Metres that it stands nearer than its reach.</summary>
    const float Closer = .7f;

    /// <summary>Metres that it may leave the picture, and its owner.</summary>
    const float BeyondCamera = 7, FromOwner = 6;

    /// <summary>Metres around its place in which it strolls while there is nobody to fight.</summary>
    const float FromHome = 4;

    /// <summary>Metres by which it errs about the side on which its rally point lies.</summary>
    const float RallyNoise = 2;

    /// <summary>Metres: who reaches no further comes close, and so far beside its enemy, in the depth of the street, it may stand then.</summary>
    const float Close = 2.5f, Beside = .8f;

    readonly KQTeam _team;
    Vector3 drift;
    Vector3? home;
    float? beside;

    /// <summary>Metres to the nearest point of a member, both ends left out.</summary>
    public float Distance = 10, MinDistance;
    public bool IgnoreProtectee;

    /// <summary>Units that look for a witness find the same members as all others.</summary>
    public bool EnemyWitness;

    public KQBehaviourTeam(KQTeam team, IKQTeamMember self, float distance, float cooldown, T state) : base(self, cooldown, state) =>
        (_team, Distance) = (team, distance);

    public override bool Executable => Ready && WithinReach != null;

    IKQTeamMember? WithinReach
    {
        get
        {
            var alive = _team.Alives;
            for (var i = 0; i < alive.Count; i++)
                if (CheckMemberOkay(alive[i])) return alive[i];
            return null;
        }
    }

    public virtual bool CheckMemberOkay(IKQTeamMember e)
    {
        if (IgnoreProtectee && e.Role == KQBattle.Role.protectee) return false;
        var at = Shell.Position;
        var distance = Vector3.Distance(at, GetNearestPosition(e, at));
        return distance < Distance && distance > MinDistance;
    }

    /// <summary>Where a member begins, seen from there.</summary>
    public static Vector3 GetNearestPosition(IKQTeamMember target, Vector3 positionSelf) =>
        target.DamageReciever is { Destroyed: false } box ? Vector3.Clamp(positionSelf, box.Bounds.Min, box.Bounds.Max) : target.Position;

    public override Result FindTargetPosition(IKQTeamMember me, Transform? destination)
    {
        var at = me.Position;
        if (me.Dead) return new(at, at);
        var goal = Nearest(me, at, destination)?.Position ?? destination.OrNull()?.Position;
        var look = goal ?? Stroll(home ??= at);
        var feet = look;
        if (goal != null) feet.X -= (look.X > at.X ? 1 : -1) * (Distance - Closer);
        // A crowd stands around its enemy, not in a line before him.
        if (goal != null && Distance < Close) feet.Z += beside ??= Chance.Game.Range(-Beside, Beside);
        feet = ClampPositionInCameraWall(feet);
        var strayed = me.Owner is { Exists: true } owner && Vector3.Distance(at, owner.Position) > FromOwner;
        if (strayed) feet = me.Owner!.MovingTarget;
        if (strayed || goal != null) home = null;
        // On the way to a rally point he turns round to whom he strikes.
        if (destination.IsAlive() && WithinReach is { } struck) look = struck.Position;
        return new(feet, look);
    }

    /// <summary>The nearest enemy; with a rally point only on its side of the unit. Whom it would never strike it doesn't follow, as long as there is somebody else.</summary>
    IKQTeamMember? Nearest(IKQTeamMember me, Vector3 at, Transform? rally)
    {
        if (me.Team.enemy is not { } enemies) return null;
        var (best, least) = ((IKQTeamMember?)null, float.PositiveInfinity);
        var alive = enemies.Alives;
        var passes = IgnoreProtectee && alive.Any(enemy => enemy.Role != KQBattle.Role.protectee);
        for (var i = 0; i < alive.Count; i++)
        {
            if (passes && alive[i].Role == KQBattle.Role.protectee) continue;
            var near = GetNearestPosition(alive[i], at);
            if (rally.IsAlive() && (near.X - at.X) * (rally.Position.X - at.X + RallyNoise * Chance.Game.InSphere().X) <= 0) continue;
            var distance = Vector3.DistanceSquared(near, at);
            if (distance < least) (best, least) = (alive[i], distance);
        }
        return best;
    }

    /// <summary>Somewhere around where the calm began.</summary>
    Vector3 Stroll(Vector3 home)
    {
        drift += new Vector3(Chance.Game.Value - Chance.Game.Value, 0, Chance.Game.Value - Chance.Game.Value);
        if (drift.Length() > FromHome) drift = drift.Unit() * FromHome;
        return home + drift;
    }

    /// <summary>Nobody fights far outside the picture.</summary>
    public static Vector3 ClampPositionInCameraWall(Vector3 position)
    {
        if (KQBattle.battleManager?.cameraPrisoner is { Destroyed: false } camera)
            position.X = MathF.Max(camera.left - BeyondCamera, MathF.Min(camera.right + BeyondCamera, position.X));
        return position;
    }
}

/// <summary>For those who stand to its left or right, and not far in front of or behind it on the street.</summary>
public class KQBehaviourTeamFront<T>(KQTeam team, IKQTeamMember _me, float distance, float minDistance, float cooldown, T state)
    : KQBehaviourTeam<T>(team, _me, distance, cooldown, state)
{
    /// <summary>Metres: who is that near is in front wherever it stands.</summary>
    const float Close = 2;

    readonly float minDistance = minDistance <= distance ? minDistance
        : throw new ArgumentException($"nobody is farther than {minDistance} m and nearer than {distance} m: far comes first", nameof(minDistance));

    /// <summary>Degrees above, below and beside the line of the street.</summary>
    public float Angle = 30;

    public KQBehaviourTeamFront(KQTeam team, IKQTeamMember _me, float distance, float cooldown, T state) : this(team, _me, distance, 0, cooldown, state) { }

    public override bool CheckMemberOkay(IKQTeamMember e)
    {
        var way = e.Position - Shell.Position;
        var length = way.Length();
        if (length < minDistance) return false;
        return base.CheckMemberOkay(e) && (length < Close || Geometry.Angle(way, way.X < 0 ? -Vector3.UnitX : Vector3.UnitX) < Angle);
    }
}

/// <summary>For its own side, itself left out.</summary>
public class KQBehaviourTeamButMe<T>(KQTeam team, KQShell self, float distance, float Cooldown, T state)
    : KQBehaviourTeam<T>(team, self, distance, Cooldown, state)
{
    public override bool CheckMemberOkay(IKQTeamMember e) => e != self && base.CheckMemberOkay(e);
}

public class KQShellBehaviourTeam(KQTeam team, KQShell self, float distance, float cooldown, IKQShellState state)
    : KQBehaviourTeam<IKQShellState>(team, self, distance, cooldown, state);

public class KQShellBehaviourTeamButMe(KQTeam team, KQShell self, float distance, float Cooldown, IKQShellState state)
    : KQBehaviourTeamButMe<IKQShellState>(team, self, distance, Cooldown, state);

public class KQShellBehaviourTeamFront(KQTeam team, KQShell _me, float distance, float minDistance, float cooldown, IKQShellState state)
    : KQBehaviourTeamFront<IKQShellState>(team, _me, distance, minDistance, cooldown, state)
{
    public KQShellBehaviourTeamFront(KQTeam team, KQShell _me, float distance, float cooldown, IKQShellState state) : this(team, _me, distance, 0, cooldown, state) { }
}
