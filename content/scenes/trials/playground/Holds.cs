namespace Content.Scenes.Trials.Playground;

/// <summary>Puts a thing into the right hand of the figure on its object.</summary>
sealed class Holds : Component
{
    [SceneSet] public string Thing = "";

    protected override void OnStart()
    {
        if (Thing != "") Get<Skeleton>()!.SetAttachment("weaponR", Thing);
    }
}
