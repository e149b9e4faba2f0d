/// <summary>What the code needs of the content without a name of its own.</summary>
public partial class KQPlayerAsset : Component
{
    /// <summary>The stars over a fainted unit.</summary>
    [field: SceneSet] public SceneObject? prefabFaintStar { get; set; }
    [field: SceneSet] public List<SceneObject> prefabSmokesWalk { get; set; } = [];
}

public static partial class KQAsset
{
    public static KQPlayerAsset? playerAsset => Brivor.Instance.GetResourceCache<KQPlayerAsset>("System/_PlayerAsset");
}
