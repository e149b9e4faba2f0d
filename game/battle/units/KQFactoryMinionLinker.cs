/// <summary>Links the parts of a unit's template that its code drives, so that nobody searches for them.</summary>
public class KQFactoryMinionLinker : Component
{
    /// <summary>The unit's row in the model.</summary>
    [SceneSet(Needed = true)] public string ShellDataId = "";
    [SceneSet] public KQBar? hpBar, clipBar;
    [SceneSet(Needed = true)] public Transform? display;
    [SceneSet] public Character? ccr;
    [SceneSet] public MivolCreature? creature;
    [SceneSet] public PathAgent? aiPath;
    [SceneSet(Needed = true)] public KQAttackReceiver? damageReciever;
    [SceneSet] public MivolFXRendererShaderSkeleton? fxTwinkle;
    [SceneSet] public MivolFxTwinkleRenderer? fxTwinkleFade;
    [SceneSet(Needed = true)] public Skeleton? skeletonAnimation;

    /// <summary>Metres a second, for units that stand outside the unit base.</summary>
    [SceneSet] public float WalkSpeed = 2, RunSpeed = 5;

    public IKQMShell? Data => Hub.Model.shells.find(ShellDataId);
}
