/// <summary>Has loaded its barrels with grenades.</summary>
public class KQShellMinionBadassGatlingElite : KQShellMinionBadassGatling
{
    public override KQModel.Minion DataId => KQModel.Minion.EliteBadass_gatling;
    /// <summary>
    /// Called from the base afterStateReset, which keeps its own distances, pauses and shove around
    /// whatever state comes back. The base hooks ExitShoot up inside the method replaced here, so
    /// the state returned must see to that itself.
    /// </summary>
    protected override KQShellStateAction NewStateShoot() => new KQShellMinionStateGatling(this);

    public override void afterStateReset()
    {
        base.afterStateReset();
        BiggerDisply();
    }

    /// <summary>Lobs one grenade. Where it comes down, it bursts.</summary>
    internal void Lob(Vector3 target, IKQMAttack weapon, float radius)
    {
        // Read once, so that sound, flight and flash share one point even though the barrels move.
        var from = GunPoint;
        KQAudio.Play3D(from, "砲擊瞬間", KQAudio.MinionVolumeScale);
        var velocity = KQProjectile.CalculateInitialVelocity(from, target, upForce: 1, timescale: 1);
        Throw("FXBadassGatlingGrenade", from, velocity, 1, weapon, radius, place =>
        {
            KQAudio.Play3D(place, "explodeSmall", KQAudio.MinionVolumeScale);
            KQPool.spawnFx("ExplodeGround_Badass", place);
        });
        if (KQPool.spawnFx("gunpoint/grenade", from) is { } flash) flash.Transform.Rotation = FaceTurn;
    }

    /// <summary>
    /// Keeps X and Z of the target but takes the gunner's own height: (4, 0, 1) with the gunner at
    /// Y 1 becomes (4, 1, 1).
    /// </summary>
    internal void Warn(Vector3 target, float radius) => WarnAround(target with { Y = Position.Y }, radius);
}
