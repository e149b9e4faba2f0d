/*
 * Moves the main camera around its resting place for a short time and sets off volleys of
 * explosions around it. ShakeCamera picks a pattern, raises two flags and books StopShake for the
 * pattern's end. While shakingTheCamera holds, OnUpdate calls JuskCameraShake, which adds a fading
 * offset to a datum that follows the camera's other movement. Its first call after ShakeCamera
 * only resets the state. StopShake lowers the flag and puts the local position back. Blasts uses
 * the same shake while it spawns effects in pairs.
 */
using static Brivor;

/// <summary>How the camera shakes: an oscillation that dies away, added to wherever the camera has moved meanwhile.</summary>
public partial class KQBattleManager
{
    /// <summary>A kind of shake.</summary>
    /// <param name="Seconds">that it lasts</param>
    /// <param name="Frequency">how fast it quickens</param>
    /// <param name="Width">metres, before count and rate</param>
    /// <param name="Count">how strong it begins</param>
    /// <param name="Rate">its share along each axis</param>
    readonly record struct ShakePattern(float Seconds, float Frequency, float Width, float Count, Vector3 Rate);

    /// <summary>
    /// The swing begins at Width × Seconds × Count × Rate, so a longer shake is also a wider one.
    /// Gunshot: .25 × .18 × .8 = .036, hence at most .036, .0072 and .0648 along the three axes.
    /// The FaceRight and FaceLeft twins differ only in the sign of x.
    /// </summary>
    static readonly Dictionary<CameraShakingPatern, ShakePattern> shakes = new()
    {
        [CameraShakingPatern.gunshot] = new(.18f, 25000, .25f, .8f, new(1, .2f, 1.8f)),
        [CameraShakingPatern.hammer] = new(.18f, 18485.5f, .015f, 4, new(.8f, -5, 5.8f)),
        [CameraShakingPatern.hammerLast] = new(.18f, 18485.5f, .06f, 4, new(.8f, -5, 5.8f)),
        [CameraShakingPatern.sniperFaceRight] = new(.18f, 18485.5f, .02f, 5, new(5, .2f, 5.8f)),
        [CameraShakingPatern.sniperFaceLeft] = new(.18f, 18485.5f, .02f, 5, new(-5, .2f, 5.8f)),
        [CameraShakingPatern.pistolFaceRight] = new(.22f, 18509, .006f, 4.5f, new(5, -6.5f, 7)),
        [CameraShakingPatern.pistolFaceLeft] = new(.22f, 18509, .006f, 4.5f, new(-5, -6.5f, 7)),
        [CameraShakingPatern.smg] = new(.08f, 18485.5f, .055f, 4, new(-8, -10, 10)),
        [CameraShakingPatern.hmg] = new(.08f, 18485.5f, .045f, 4, new(-8, -10, 20)),
        [CameraShakingPatern.shotgunFaceRight] = new(.18f, 18500, .005f, 8, new(10, -6, 10)),
        [CameraShakingPatern.shotgunFaceLeft] = new(.18f, 18500, .005f, 8, new(-10, -6, 10)),
        [CameraShakingPatern.rifleFaceRight] = new(.16f, 18450, .003f, 6, new(5, -10, 10)),
        [CameraShakingPatern.rifleFaceLeft] = new(.16f, 18450, .003f, 6, new(-5, -10, 10)),
        [CameraShakingPatern.grenade] = new(.35f, 16510, .05f, 4, new(.8f, -3, 5.8f)),
        [CameraShakingPatern.blade] = new(.18f, 18485.5f, .015f, 2, new(.8f, -5, 5.8f)),
        [CameraShakingPatern.gunBladeLast] = new(.18f, 18485.5f, .06f, 4, new(.8f, -5, 5.8f)),
        [CameraShakingPatern.railgunFaceRight] = new(.24f, 18485.5f, .012f, 4, new(5, .2f, 3.8f)),
        [CameraShakingPatern.railgunFaceLeft] = new(.24f, 18485.5f, .012f, 4, new(-5, .2f, 3.8f)),
        [CameraShakingPatern.worldestroyerFaceRight] = new(.6f, 18485.5f, .01f, 5, new(5, .2f, 5.8f)),
        [CameraShakingPatern.worldestroyerFaceLeft] = new(.6f, 18485.5f, .01f, 5, new(-5, .2f, 5.8f)),
        [CameraShakingPatern.ziroruzRPG] = new(.33f, 16510, .18f, 4, new(.3f, -3, 3)),
        [CameraShakingPatern.ziroruzRPGFire] = new(.3f, 18485.5f, .04f, 5, new(0, .5f, 5.8f)),
        [CameraShakingPatern.midExplode] = new(.3f, 16510, .1f, 4, new(.3f, -3, 3)),
        [CameraShakingPatern.lightExplode] = new(.23f, 16510, .07f, 2, new(.3f, -3, 3)),
        [CameraShakingPatern.zombieSpawn] = new(.6f, 16510, .05f, 1, new(.3f, -3, 3)),
        [CameraShakingPatern.CherryTurretSpawn] = new(.25f, 16510, .2f, 1, new(0, 3, 3)),
        [CameraShakingPatern.DivuvFirePillar] = new(.15f, 16510, .1f, 1, new(0, -3, 3)),
        [CameraShakingPatern.Bossspawn] = new(1, 18485.5f, .07f, 4, new(.8f, 0, 0)),
        [CameraShakingPatern.HyperBeam] = new(.6f, 16510, .1f, 1, new(.3f, -3, 3)),
        [CameraShakingPatern.DivuvDie] = new(1.4f, 16510, .1f, 1, new(.3f, -3, -9)),
        [CameraShakingPatern.EnergyTowerDefeated] = new(1.3f, 1800, .03f, .5f, new(.3f, -6, -6)),
    };

    /// <summary>
    /// Degrees to radians, rounded; a pattern's Frequency thus counts in degrees per second
    /// squared.
    /// </summary>
    const float InRadians = .01745f;

    /// <summary>Of the full-screen explosion: seconds between two pairs of blasts, and metres around the middle.</summary>
    const float BlastInterval = .1f, BlastRadius = 5;
    const string FX_Explosion_Air_Many = "FX_Explosion_Air_Many";

    ShakePattern shake;
    /// <summary>
    /// Null until the first shake, then kept for good: each later shake starts from this local
    /// position and StopShake returns to it.
    /// </summary>
    Vector3? orginalLocalPositionOfMainCam;
    /// <summary>
    /// World positions: LastFrameCamPos includes the offset last written, curCamDatumPos leaves it
    /// out.
    /// </summary>
    Vector3 LastFrameCamPos, curCamDatumPos;
    float CamShakeTime;
    bool shakingTheCamera, shakeBegins;

    public void ShakeCamera(CameraShakingPatern shakingPatern)
    {
        if (Camera.Main is not { } camera) return;
        // Taken once only; a shake that interrupts another would otherwise store the displaced
        // camera as its rest.
        orginalLocalPositionOfMainCam ??= camera.Transform.LocalPosition;
        // A kind without a pattern ends whatever shakes.
        if (!shakes.TryGetValue(shakingPatern, out var pattern))
        {
            // An alarm still pending could cut short a shake that begins later.
            MivolAlarm.Cancel(StopShake);
            StopShake();
            return;
        }
        (shake, shakingTheCamera, shakeBegins) = (pattern, true, true);
        LastFrameCamPos = camera.Transform.Position;
        MivolAlarm.Invoke(StopShake, pattern.Seconds);
    }

    void StopShake()
    {
        shakingTheCamera = false;
        // Before the first shake there is no rest to go back to, and the camera is left alone.
        if (Camera.Main is { } camera && orginalLocalPositionOfMainCam is { } rest) camera.Transform.LocalPosition = rest;
    }

    void JuskCameraShake()
    {
        if (Camera.Main is not { } camera) return;
        var place = camera.Transform;
        if (shakeBegins)
        {
            // Another shake may have left the camera aside.
            place.LocalPosition = orginalLocalPositionOfMainCam!.Value;
            (shakeBegins, curCamDatumPos, LastFrameCamPos, CamShakeTime) = (false, place.Position, place.Position, 0);
            // The time stays at 0, so the next call still adds nothing; the swing shows from the
            // one after.
            return;
        }
        var t = CamShakeTime;
        // The camera keeps its last offset here until StopShake puts it back.
        if (t >= shake.Seconds) return;
        // The angle grows with the square of the time, so the swings quicken while the width
        // shrinks in a straight line to 0. Gunshot at t = .1: .01 × 25000 = 250 degrees, sine
        // about -.94, strength .25 × .08 × .8 × -.94, or about -.015.
        var strength = shake.Width * (shake.Seconds - t) * shake.Count * MathF.Sin(t * InRadians * (t * shake.Frequency));
        // Only what others moved since the last frame goes into the datum. With the datum at 10
        // and .03 added, a camera now found at 10.53 was carried by .5, and the datum becomes
        // 10.5. This must precede the next line, which overwrites both positions.
        curCamDatumPos += place.Position - LastFrameCamPos;
        place.Position = LastFrameCamPos = curCamDatumPos + shake.Rate * strength;
        CamShakeTime += Clock.Delta;
    }

    public Routine FullScreenExplsionFx(float duration) => MivolAlarm.Coroutine(Blasts(duration));

    IEnumerator Blasts(float duration)
    {
        var start = Clock.Time;
        ShakeCamera(CameraShakingPatern.grenade);
        // The scale is read anew on each pass: at .5, a duration of 2 ends once Clock.Time has
        // advanced by 1.
        while (Clock.Time - start < duration * Clock.Scale)
        {
            for (var i = 0; i < 2; i++)
            {
                // Without the prisoner the blasts gather around the world's origin.
                var place = (cameraPrisoner.OrNull()?.Transform.Position ?? default) + Chance.Looks.InSphere() * BlastRadius;
                if (KQPool.spawnFx(FX_Explosion_Air_Many, place)?.GetBelow<View>() is { } view) view.Order = 2;
            }
            yield return new WaitSeconds(BlastInterval);
        }
        ShakeCamera(CameraShakingPatern.grenade);
        shakingTheCamera = false;
    }
}
