public static partial class KQBattle
{
    const int BufferSize = 100;

    /// <summary>Metres: a shot sweeps the street as high and deep as a unit, so that it hits who stands in its line.</summary>
    const float ShotRadius = 1, ShotHalfHeight = 1;

    /// <summary>The share of a gun's spread that a shot may miss its aim by.</summary>
    const float NoiseShare = .3f;

    [WorldState(Reset = nameof(Clear))] static readonly Collider?[] cols = new Collider?[BufferSize];

    /// <summary>What the last cast without an array of its own has found, with holes where a collider was no hurt-box.</summary>
    [WorldState(Reset = nameof(Clear))] public static readonly KQAttackReceiver?[] Recievers = new KQAttackReceiver?[BufferSize];

    /// <summary>The hurt-boxes of those whom the attack is meant for.</summary>
    public static int LayerMask(IKQOffensive offensive)
    {
        var mask = 0;
        if (offensive.Shell is not { } attacker) return mask;
        var party = offensive.attack.TargetParty;
        if ((party & TargetParty.Ally) != 0) mask |= Layers.Mask(attacker.Team.layerReciever);
        if ((party & TargetParty.Enemy) != 0 && attacker.Team.enemy is { } enemy) mask |= Layers.Mask(enemy.layerReciever);
        return mask;
    }

    /// <summary>How many one cast may hit.</summary>
    public static int GetPiercing(IKQOffensive offensive) =>
        (int)(offensive.attack.take + offensive.value(KQMAttribute.Group.increase_piercing));

    /// <summary>Everybody in the sphere.</summary>
    public static int CastNonAlloc(Vector3 position, float radius, int mask)
    {
        Clear();
        var touched = mask == 0 ? 0 : Physics.Overlap(position, radius, cols!, mask);
        var found = 0;
        for (var i = 0; i < touched; i++)
        {
            if (cols[i]!.Get<KQAttackReceiver>() is not { Reciever: not null } receiver) continue;
            Recievers[i] = receiver;
            found++;
        }
        return found;
    }

    /// <summary>A different choice each time when there are more than the attack can take.</summary>
    public static KQAttackReceiver?[] cast(Vector3 position, float radius, int mask, IKQOffensive offensive)
    {
        if (mask == 0) return [];
        var boxes = MIVOL.Utility.GetShuffled(Physics.Overlap(position, radius, mask));
        return [.. boxes.Take(GetPiercing(offensive)).Select(box => box.Get<KQAttackReceiver>())];
    }

    static (Vector3 Centre, float Radius) MeleeSphere(IKQTeamMember attacker, IKQOffensive offensive)
    {
        var ahead = offensive.attack.distance * (attacker.FaceRight ? 1 : -1);
        var wider = 1 + offensive.value(KQMAttribute.Group.increase_melee_attack_radius_percent) * .01f;
        return (attacker.Position + new Vector3(ahead, 0, 0), offensive.attack.radius * wider);
    }

    /// <summary>Everybody in front of the attacker.</summary>
    public static int CastMeleeNonAlloc(IKQOffensive offensive)
    {
        Clear();
        if (offensive.Shell is not { Team.enemy: { } enemy } attacker) return 0;
        var (centre, radius) = MeleeSphere(attacker, offensive);
        return CastNonAlloc(centre, radius, Layers.Mask(enemy.layerReciever));
    }

    public static KQAttackReceiver?[] castMelee(IKQTeamMember? shell, IKQOffensive offensive)
    {
        if (shell is not { Team.enemy: { } enemy }) return [];
        var (centre, radius) = MeleeSphere(shell, offensive);
        return cast(centre, radius, Layers.Mask(enemy.layerReciever), offensive);
    }

    // ---- Guns

    public static KQAttackReceiver[] castGun(IKQMAttack gun, Transform gunPoint, IKQTeamMember shell, IKQOffensive offensive) =>
        castGun(gun, shell, offensive, gunPoint.Position);

    /// <summary>At the nearest enemy in the gun's aim, or straight ahead.</summary>
    public static KQAttackReceiver[] castGun(IKQMAttack gun, IKQTeamMember shell, IKQOffensive offensive, Vector3 posStart) =>
        castGun(gun, WideAimDirection(shell, gun.angle), offensive, posStart);

    /// <summary>The nearest hurt-boxes on the shot's way. Whatever else it meets there takes its share of the bullet.</summary>
    public static KQAttackReceiver[] castGun(IKQMAttack gun, Vector3 initDirection, IKQOffensive offensive, Vector3 posStart)
    {
        var mask = LayerMask(offensive);
        if (mask == 0) return [];
        var reach = gun.distance * (1 + offensive.value(KQMAttribute.Group.increase_gun_distance_percent) * .01f);
        var half = new Vector3(0, ShotHalfHeight, 0);
        var hits = Physics.CapsuleAll(posStart - half, posStart + half, ShotRadius, initDirection, reach, mask);
        return [.. hits.Take(GetPiercing(offensive)).Select(hit => hit.Collider.Get<KQAttackReceiver>()).OfType<KQAttackReceiver>()];
    }

    /// <summary>From the unit to the nearest enemy within so many degrees of where it looks, or else where it looks.</summary>
    public static Vector3 WideAimDirection(IKQTeamMember shell, float angle)
    {
        var (from, ahead) = (shell.Position, shell.FaceRight ? Vector3.UnitX : -Vector3.UnitX);
        var (best, least) = (ahead, float.PositiveInfinity);
        if (shell.Team.enemy is not { } enemy) return best;
        foreach (var member in enemy.Alives)
        {
            var way = member.Position - from;
            var distance = way.Length();
            if (distance >= least || Geometry.Angle(way, ahead) >= angle) continue;
            (best, least) = (way.Unit(), distance);
        }
        return best;
    }

    /// <summary>The direction as a gun with that spread really shoots: a little into the street or out of it.</summary>
    public static Vector3 WideAimNoise(Vector2 oringinDirection, float angle)
    {
        var ahead = new Vector3(oringinDirection, 0).Unit();
        var off = (2 * Chance.Game.Value - 1) * angle * NoiseShare * MathF.PI / 180;
        return ahead * MathF.Cos(off) + Vector3.UnitZ * MathF.Sin(off);
    }

    /// <summary>Forgets whom the last cast has found.</summary>
    public static void Clear()
    {
        Array.Clear(Recievers);
        Array.Clear(cols);
    }
}
