namespace Content.Scenes.Trials.Playground;

/// <summary>Puts something into the right hand of the figure on its object.</summary>
sealed class Holds : Component
{
    [SceneSet] public string Held = "";

    protected override void OnStart()
    {
        if (Held != "") Get<Skeleton>()!.SetAttachment("weaponR", Held);
    }
}
