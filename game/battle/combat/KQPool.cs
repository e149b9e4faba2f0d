/// <summary>The effects of the fight. Only so many live at once: the oldest gives way, unless it warns of something or flies at somebody.</summary>
public static partial class KQPool
{
    const int Most = 100;
    const float SecondsShown = 10;

    /// <summary>Metres: no two effects lie exactly in each other.</summary>
    const float Noise = .02f;

    [WorldState] static readonly Queue<LifeHandle> FxPool = new();

    /// <summary>Shows an effect of the folder Fx at a place.</summary>
    public static SceneObject? spawnFx(string fileName, Vector3 position)
    {
        if (FxPool.Count > Most)
        {
            // The instance may long be somebody else's.
            var oldest = FxPool.Dequeue();
            if (oldest.IsSame) MivolPoolPoolKit.despawn(oldest.Instance);
        }
        var effect = MivolPoolPoolKit.spawn(ModelAssets.Effect(fileName), position + Chance.Looks.InSphere() * Noise, SecondsShown);
        // A crowd bleeds a hundred times in a second: the sign on the ground would be gone before the blow, and what is thrown before it lands.
        if (effect != null && effect.Get<Particles>() is not { Warns: true } && effect.Get<Body>() == null) FxPool.Enqueue(effect.PresentLife);
        return effect;
    }

    /// <summary>So that the first one in a fight is quick.</summary>
    public static void PrespawnFx(string fileName) => MivolPoolPoolKit.PreSpawn(ModelAssets.Effect(fileName));
}
