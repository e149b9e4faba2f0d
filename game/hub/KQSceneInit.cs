/// <summary>The first scene: makes the hub and goes on to the title. Testers find a hidden way to their own service here.</summary>
public class KQSceneInit : Component
{
    const float Pause = 2;                                          // seconds
    const int TooManyFingers = 3;

    /// <summary>A field whose end of editing calls <see cref="CheckInput"/>.</summary>
    [SceneSet(Needed = true)] public SceneObject? PreviewInput;

    static BuildSettings Build => BuildSettings.Present;
    static bool HasPreview => Build.AccessCode != "" && Build.PreviewService != "";

    protected override void OnStart()
    {
        KQBackendCloud.PreviewBuild = false;
        PreviewInput!.SetActive(false);
        Hub.DevelopMode = false;
        CallLater(nameof(enter), Pause);
    }

    public void enter()
    {
        if (HasPreview && (Input.Touches.Count >= TooManyFingers || Input.Held(Key.Escape)))
        {
            PreviewInput!.SetActive(true);
            return;
        }
        Hub.ApplyQuality();
        Scenes.Load(Hub.MaintitleSceneName);
    }

    public void CheckInput(string text)
    {
        if (!HasPreview || text != Build.AccessCode) return;
        KQBackendCloud.PreviewBuild = true;
        enter();
    }
}
