/*
 * Blanks the attack's own muzzle effect and draws, at each launch, a flash, a beam and a spark
 * that last for one cooldown.
 */
using Sheet;

namespace WeaponSpecials;

/// <summary>Its gun draws a beam from the muzzle to the first victim, or into the distance.</summary>
class LaserBeam : WeaponSpecial
{
    const float Length = 10;

    public override void Attach(WeaponRow row, KQMAttack attack)
    {
        attack.fxGunpoint = "";
        attack.Launch = e => Draw(e, attack.cooldown);
    }

    static void Draw(KQAttackArgs e, float seconds)
    {
        var from = e.LaunchPosition;
        var to = from + Vector3.UnitX * (e.Killer!.FaceRight ? Length : -Length);
        // Only X is taken over, so the beam stays level at the muzzle's height wherever the
        // victim's own origin lies.
        if (e.AttackRecievers.Count > 0) to.X = e.AttackRecievers[0].Transform.Position.X;

        Spawn("gunpoint/FX_LazerBeens_Shooting_Blue", from, seconds);
        if (Spawn("FX_LazerBeens_Loop_Blue", (from + to) / 2, seconds) is { } beam)
        {
            beam.Transform.LookAt(to);
            // The beam sits at the midpoint and is stretched to the full distance: from X 2 to 12
            // it is centred on 7 with scale 10.
            beam.Transform.LocalScale = new Vector3(1, 1, Vector3.Distance(from, to));
        }
        Spawn("FX_LazerBeens_GunHit_Blue", to, seconds);
    }

    static SceneObject? Spawn(string effect, Vector3 place, float seconds) =>
        MivolPoolPoolKit.spawn(ModelAssets.Effect(effect), place, seconds);
}
