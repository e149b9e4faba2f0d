/// <summary>
/// Poison on the ground. It bites when it has spread, and only who stands in what is seen of it, so that the rim is where it
/// can be left.
/// </summary>
public static class PoisonPool
{
    /// <summary>Seconds from the splash to the first bite.</summary>
    const float Spreading = 1;

    /// <param name="bite">How wide it is, how often it bites and how hard.</param>
    public static void Spill(Vector3 place, IKQOffensive bite, KQBattle.IHitCallback? callback)
    {
        KQPool.spawnFx("FX_GroundPoison_L", place);
        KQPool.spawnFx("FxPoisonSplash", place);
        MivolAlarm.Invoke(() => KQBattle.RepeatingAttackOnFeet(bite, place, callback), Spreading);
    }
}
