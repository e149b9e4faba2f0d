/// <summary>Applies what a scene has set as soon as its object is made.</summary>
public class MivolModelBase : Component
{
    [SceneSet] public bool synced = true;

    protected override void OnCreated()
    {
        if (synced) apply();
    }

    public virtual void apply() { }
    public void applyContextMenu() => apply();
}

/// <summary>How many pictures a second the window tries to show. The game's own pace is always the same.</summary>
public class MivolTargetFps : Component
{
    [SceneSet] public int value = 60;

    protected override void OnCreated() => App.LimitPictures(value);
}

/// <summary>Scenes carry it; it loads nothing.</summary>
public class MivolLevelLoad : Component
{
    [SceneSet] public string levelName = "";

    public void gotoWithName(string levelName) { }
    public void loadLevel() { }
    public void OnClick() { }
}
