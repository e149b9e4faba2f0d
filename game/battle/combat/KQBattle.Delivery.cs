public static partial class KQBattle
{
    /// <summary>Metres towards the eye, and seconds, of the effect on what was hit.</summary>
    const float FxInFront = .2f, FxDepthNoise = .1f, FxSeconds = 1;
    const float FxSizeNoise = .2f, FxTilt = .1f, FxTurn = 30;

    /// <summary>One attack on its way. A death on that way may start the next one, so each has its own list and report.</summary>
    sealed class Delivery
    {
        public readonly List<KQAttackReceiver> Touched = [];
        public readonly KQAttackArgs Report = new();
    }

    [WorldState] static readonly List<Delivery> deliveries = [];
    [WorldState] static int running;

    /// <summary>To whom the last cast without an array of its own has found.</summary>
    public static void SendAttack(IKQOffensive offensive, IHitCallback? callback) => SendAttack(Recievers, offensive, callback);

    public static void sendAttack(KQAttackReceiver?[] rs, IKQOffensive offensive, KQAttackArgs report) => SendAttack(rs, offensive, report.HitCallback);

    /// <summary>Hurts everybody within the attack's radius around a place.</summary>
    public static void CastAndSend(Vector3 position, IKQOffensive offensive, IHitCallback? callback)
    {
        ArgumentNullException.ThrowIfNull(offensive.Shell);
        CastNonAlloc(position, offensive.attack.radius, LayerMask(offensive));
        SendAttack(offensive, callback);
    }

    public static void CastAndSend(Vector3 position, float radius, int layer, IKQOffensive offensive)
    {
        CastNonAlloc(position, radius, Layers.Mask(layer));
        SendAttack(offensive, null);
    }

    /// <summary>Hits the hurt-boxes, and tells the callback of each hit. The report is used again: who keeps it copies what he needs.</summary>
    public static void SendAttack(KQAttackReceiver?[] rs, IKQOffensive offensive, IHitCallback? callback)
    {
        if (running == deliveries.Count) deliveries.Add(new Delivery());
        var delivery = deliveries[running++];
        try { Send(delivery, rs, offensive, callback); }
        finally
        {
            running--;
            delivery.Touched.Clear();
        }
    }

    static void Send(Delivery delivery, KQAttackReceiver?[] rs, IKQOffensive offensive, IHitCallback? callback)
    {
        var (touched, report) = (delivery.Touched, delivery.Report);
        foreach (var receiver in rs)
            if (receiver.IsAlive()) touched.Add(receiver);
        Clear();
        report.AttackRecievers.Clear();
        (report.Killer, report.Victim, report.Result) = (offensive.Shell, null, default);
        (report.LaunchPosition, report.HitCallback) = (offensive.position, callback);
        // Whoever was hit first may be gone when the effect is placed.
        var place = touched.Count > 0 ? touched[0].Transform.Position : default;
        foreach (var receiver in touched)
        {
            if (receiver.Destroyed) continue;
            report.AttackRecievers.Add(receiver);
            report.Victim = receiver.Owner;
            if (receiver.Reciever is not { } victim) continue;
            report.Result = victim.Hurt(offensive);
            if (offensive.Shell?.Team.party == Party.Left && battleManager is { } battle) battle.DamageTotal += report.Result.EffectedDamage;
            receiver.RaiseHurt(offensive, report);
            callback?.Hit(report);
        }
        if (report.AttackRecievers.Count > 0) hitFX(offensive.attack, place - Vector3.UnitZ * FxInFront);
        offensive.attack.Launch(report);
    }

    /// <summary>What an attack looks and sounds like where it lands: never twice the same.</summary>
    public static void hitFX(IKQMAttack attackData, Vector3 position)
    {
        if (attackData.PrefabFxHit is not { } template) return;
        KQAudio.SpawnAudioSource(position, attackData.soundFxHit);
        var size = Chance.Looks.Value;
        if (MivolPoolPoolKit.spawn(template, position - Vector3.UnitZ * (FxDepthNoise * size), FxSeconds) is not { } effect) return;
        if (effect.GetBelow<Skeleton>() is { } figure)
        {
            figure.Rebuild();
            if (figure.Current(0) != null) figure.FlipX = Chance.Looks.Value < .5f;
        }
        effect.Transform.LocalScale = template.Transform.LocalScale * (1 + FxSizeNoise * size);
        effect.Transform.LocalEuler = new(0, FxTilt * Chance.Looks.Value, FxTurn * Chance.Looks.Value);
    }
}
