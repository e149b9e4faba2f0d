/// <summary>A screen that saves what the player does on it.</summary>
public class KQMaintitleBackend : Component
{
    [SceneSet] public KQPlayerAsset? playerAsset;

    public IKQBackend backend => Hub.Backend;
}
