/// <summary>A ball tries to catch the unit: weak and staggered ones are easiest to catch.</summary>
public abstract partial class KQShell
{
    /// <summary>
    /// Upper ends of the roll, before rarity divides them.
    /// </summary>
    const float ChanceStaggered = 1, ChanceOtherwise = .5f;

    /// <summary>Seconds.</summary>
    const float SuckTime = 1, SuckSmooth = .3f, PopSmooth = .1f, LeastWait = 1, WaitNoise = 3;

    /// <summary>Metres above the ball at which an escaped unit appears.</summary>
    const float PopHeight = 2;

    /// <summary>
    /// Spawned when the ball opens, for an escape as well as for a catch.
    /// </summary>
    public string CaptureSuccessFx = "ExplodeAir00";

    public bool Capture(CaptureData captureData)
    {
        // What has no entry in the inventory under its own id can't be caught.
        if (!InLife || _state == null || _asset.Model.inventory.find(data.id) is not { } prize) return false;
        // With rare 2 and a roll of .6 the threshold is .3 for a staggered unit and .15 otherwise;
        // health must be below that share.
        var threshold = (inControl ? ChanceStaggered : ChanceOtherwise) / prize.rare * Chance.Game.Value;
        var success = _hp.rate < threshold;
        // The outcome is settled here and the timeline only shows it. The prize is registered at
        // once, even if the timeline breaks off later.
        MivolAlarm.Coroutine(CaptureingTimeline(captureData, success));
        if (success) battleManager?.itemPickingRegister(prize);
        return success;
    }

    public IEnumerator CaptureingTimeline(CaptureData captureData, bool success)
    {
        if (_state == null) yield break;
        // Unit and ball may end while this waits, so both lives are noted here and compared after
        // the waits before either is touched.
        var (life, ball, figure) = (Life, captureData.Transform.Object.PresentLife, skeletonAnimation.Transform);
        var (place, size, way, shrinking) = (captureData.Transform.Position, figure.LocalScale, Vector3.Zero, Vector3.Zero);
        LeaveState();
        // Off until an escape is complete, so that casts don't hit a shrinking figure.
        AttackReceiver.active = false;
        _hpBar.OrNull()?.show(false);
        if (!FaceRight) figure.LocalRotation = Geometry.FromEuler(new(0, 180, 0));
        skeletonAnimation.Enabled = false;
        Enabled = false;
        Silhouette(true);
        KQAudio.Play3D(Position, "uiButtonMissionStart", 1);

        for (var counter = 0f; counter < SuckTime; counter += Clock.Delta)
        {
            // When the ball has gone, its last place serves on.
            if (ball.IsSame) place = captureData.Transform.Position;
            figure.Position = Geometry.SmoothDamp(figure.Position, place, ref way, SuckSmooth, Clock.Delta);
            figure.LocalScale = Geometry.SmoothDamp(figure.LocalScale, Vector3.Zero, ref shrinking, SuckSmooth, Clock.Delta);
            yield return null;
            if (!life.IsSame) yield break;
        }
        // Between 1 and 4 seconds.
        yield return new WaitSeconds(LeastWait + WaitNoise * Chance.Game.Value);
        // Before the check of the unit's life, so that the ball goes away even when the unit
        // already has.
        if (ball.IsSame)
        {
            place = captureData.Transform.Position;
            MivolPoolPoolKit.despawn(ball.Instance);
        }
        if (!life.IsSame) yield break;
        KQPool.spawnFx(CaptureSuccessFx, place);
        if (success)
        {
            // Read before despawn, as the sound is played after it.
            var left = Position;
            despawn();
            KQAudio.Play3D(left, "uiButtonPositive", 1);
            yield break;
        }

        KQAudio.Play3D(Position, "explodeSmall", 1);
        Silhouette(false);
        skeletonAnimation.Enabled = true;
        // Undoes the half turn given to a unit that faced left.
        figure.LocalRotation = Quaternion.Identity;
        setCreaturePosition(place + new Vector3(0, PopHeight, 0));
        var growing = Vector3.Zero;
        for (var counter = 0f; counter < SuckTime; counter += Clock.Delta)
        {
            figure.LocalScale = Geometry.SmoothDamp(figure.LocalScale, size, ref growing, PopSmooth, Clock.Delta);
            yield return null;
            if (!life.IsSame) yield break;
        }
        // Damping only approaches the size, so the exact one is set at the end.
        figure.LocalScale = size;
        Enabled = true;
        AttackReceiver.active = true;
        state = StateIdle;
    }

    void Silhouette(bool yes)
    {
        if (skeletonAnimation.Get<SkeletonView>() is { } view) view.Paint.Shader = yes ? Shader.Silhouette : Shader.Plain;
    }
}
