/// <summary>What kinds strike with apart from the blows of their animations, and how they let it be seen beforehand.</summary>
public abstract partial class KQShellMinion
{
    /// <summary>Metres: the radius of the ring of warning as it is drawn.</summary>
    const float RingRadius = 2;
    const string WayWarning = "FxWayWanring";

    /// <summary>Waits in the unit's own time.</summary>
    protected Routine Wait(float seconds) => MivolAlarm.WaitForLocalTimeScale(seconds, GetTimeSpeed);

    protected void Sound(string file) => KQAudio.Play3D(Position, file, KQAudio.MinionVolumeScale);

    /// <summary>Strikes everybody in front, and tells how many that were.</summary>
    /// <param name="seen">Seconds for which everybody could see it coming.</param>
    protected int Strike(IKQMAttack attack, float seen)
    {
        var offensive = new KQShellOffensive(attack, this);
        var hit = KQBattle.castMelee(this, offensive);
        EventLog.Write($"{LogName} strikes with {attack.id} after {seen / Clock.Step:0} ticks, hits {hit.Length}");
        KQBattle.SendAttack(hit, offensive, this);
        return hit.Length;
    }

    /// <summary>
    /// Throws something that bursts where it comes down, and there hurts whoever is an enemy now, whatever has become of the
    /// thrower by then.
    /// </summary>
    protected KQProjectile? Throw(string effect, Vector3 from, Vector3 velocity, float pace, IKQMAttack attack, float radius, Action<Vector3> landed)
    {
        if (KQPool.spawnFx(effect, from)?.Get<KQProjectile>() is not { } flying) return null;
        var (offensive, enemies) = (new KQShellOffensive(attack, this), Team.enemy!.layerReciever);
        flying.TimeScale = pace;
        flying.Launch(velocity, from, useGravity: true);
        flying.onCollided += (_, _) =>
        {
            flying.onCollided = delegate { };
            var place = flying.Transform.Position;
            MivolPoolPoolKit.despawn(flying.Object);
            landed(place);
            KQBattle.CastAndSend(place, radius, enemies, offensive);
        };
        return flying;
    }

    /// <summary>A ring on the ground, exactly as wide as what will happen there.</summary>
    /// <param name="place">At the height of a unit's middle, as its Position: from its feet the ring would lie too near.</param>
    protected static void WarnAround(Vector3 place, float radius)
    {
        if (AttackWarning(place, FX_WayWarning_Circle) is { } ring) ring.Transform.LocalScale = new(radius / RingRadius);
    }

    /// <summary>What it does is a danger to the player. Signs of danger mean nothing else.</summary>
    protected bool Threatens => Team != battleManager?.teamHero;

    /// <summary>Who shoots on and on does so only in the picture, also when the player has turned away or run off meanwhile.</summary>
    internal bool HoldsFire(Vector3 at) => Threatens && battleManager is { } battle && !battle.Shows(Position) && battle.Shows(at);

    /// <summary>A lane on the ground, to where it looks.</summary>
    protected void WarnAhead()
    {
        if (Threatens && AttackWarning(Position, WayWarning) is { } lane) lane.Transform.LookAt(lane.Transform.Position + new Vector3(faceInFloat, 0, 0));
    }

    protected static void Remove(ref LifeHandle effect)
    {
        if (effect.IsSame) MivolPoolPoolKit.despawn(effect.Instance);
        effect = default;
    }

    /// <summary>Green blood on the ground, whoever bled.</summary>
    protected static void Green(SceneObject? effect) => ChangeParticleMainColor(effect?.GetBelow<Particles>(), new(0, 1, 0));
}
