using Sheet;

namespace WeaponSpecials;

/// <summary>A hit calls a rocket that flies on until it meets somebody of the victim's side.</summary>
class HomingRocket : WeaponSpecial
{
    const float Speed = 13, BlastRadius = 2;
    const string Rocket = "pEnemyChaser_OuterSquad";

    static readonly Vector3 OutOfSight = new(0, -1000, 0);

    public override void Attach(WeaponRow row, KQMAttack attack) => attack.Hit = HitCooldown(row, e =>
        ProjectileLaunch(e, Rocket, AbilityDamage(row), row._specialsfx.FirstOrDefault()));

    static void ProjectileLaunch(KQAttackArgs e, string effect, float abilityDamage, string? soundPath)
    {
        var rocket = KQPool.spawnFx(effect, e.LaunchPosition);
        var flash = KQPool.spawnFx("FX_Bombard", e.LaunchPosition);
        if (soundPath != null) KQAudio.Play3D(e.LaunchPosition, soundPath, 1);

        var direction = e.Killer!.FaceRight ? 1 : -1;
        flash?.Transform.LookAt(flash.Transform.Position + Vector3.UnitZ * direction);
        if (rocket?.Get<MivolEventCollider>() is not { } tracer) return;
        if (rocket.Get<Body>() is { } body)
        {
            body.Velocity = Vector3.UnitX * direction * Speed;
            body.Gravity = false;
        }

        // The report is shared by all attacks: what the blast needs is kept here.
        var (killer, callback, layer, life) = (e.Killer, e.HitCallback, e.Victim!.Team.layerReciever, rocket.PresentLife);
        tracer.onEnter += OnContact;

        void OnContact(MivolEventCollider source, Collider other)
        {
            // One that met nobody went back to the pool; whoever gets it next has a rocket of his own.
            if (!life.IsSame) tracer.onEnter -= OnContact;
            if (!life.IsSame || other.Object.Layer != layer) return;
            tracer.onEnter -= OnContact;
            var place = rocket.Transform.Position;
            KQPool.spawnFx("FX_Explosion_Air_Big", place);
            var blast = new KQMAttack { damage = abilityDamage, tags = [KQMAttack.Tag.explode], radius = BlastRadius };
            KQBattle.CastAndSend(place, new KQShellOffensive(blast, killer), callback);
            rocket.Transform.Position = place + OutOfSight;
        }
    }
}
