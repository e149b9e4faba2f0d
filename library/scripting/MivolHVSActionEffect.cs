// Actions on particles and on the library's own effects.

/// <summary>Scenes hold it, and it has never emitted anything.</summary>
public class MivolHVSActionParticleEmit : MivolHVSAction
{
    [SceneSet] public Particles? particle;
    [SceneSet] public bool yes;

    /// <summary>
    /// The empty body also leaves out the base's logging and variable lookup, so running this step
    /// changes nothing, whatever yes says.
    /// </summary>
    public override void _execute() { }
}

public class MivolHVSActionParticleEmitBurst : MivolHVSAction
{
    [SceneSet(Needed = true)] public Particles? particle;
    [SceneSet] public int number, noise;

    public override void _execute()
    {
        base._execute();
        // The cast drops the fraction: number 10, noise 5 and a draw of 0.5 make 12.5, so 12 are
        // emitted.
        particle.OrNull()?.Emit((int)(number + Chance.Looks.Value * noise));
    }
}

public class MivolHVSActionParticlePlay : MivolHVSAction
{
    [SceneSet(Needed = true)] public Particles? particle;
    /// <summary>
    /// The base is not called, so this step writes no log line even with debugLog set.
    /// </summary>
    public override void _execute() => particle.OrNull()?.Play();
}

public class MivolHVSActionParticleStop : MivolHVSAction
{
    [SceneSet(Needed = true)] public Particles? particle;
    public override void _execute() => particle.OrNull()?.Stop();
}

public class MivolHVSActionFxStart : MivolHVSAction
{
    [SceneSet(Needed = true)] public MivolFx? fx;

    public override void _execute()
    {
        base._execute();
        fx.OrNull()?.start();
    }
}

public class MivolHVSActionFxIndexer : MivolHVSAction
{
    [SceneSet(Needed = true)] public MivolFxIndexer? indexer;
    [SceneSet] public int index;

    public override void _execute()
    {
        // The index is handed over as it stands, so it must be one that the indexer accepts.
        if (indexer.IsAlive()) indexer.index = index;
    }
}
