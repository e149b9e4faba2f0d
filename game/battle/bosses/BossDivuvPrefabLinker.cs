namespace Halvemont.MobileGameBrivor.Battle;

/// <summary>The parts of Mr Divuv's template. Stages place one in their scene and make the boss on it.</summary>
public class BossDivuvPrefabLinker : Component
{
    /// <summary>A place where a tentacle can grow, and the last one that grew there.</summary>
    [SceneSet]
    public sealed class TentaclePair
    {
        public Transform? Locator;
        public Tentacle? Tentacle;
    }

    [SceneSet] public string ShellDataId = "boss_Divuv";
    [SceneSet(Needed = true)] public Skeleton? SkeletonAnimation;
    [SceneSet(Needed = true)] public KQBar? HpBar;

    /// <summary>Where every spit starts.</summary>
    [SceneSet(Needed = true)] public Transform? VomitLocator;
    [SceneSet(Needed = true)] public KQAttackReceiver? DamageReciever;
    [SceneSet] public TentaclePair[] TentaclePairs = [new(), new(), new(), new()];

    /// <summary>Seen only while he breathes his beam.</summary>
    [SceneSet(Needed = true)] public Skeleton? HyperBeam, Slash;
}
