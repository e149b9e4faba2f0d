/// <summary>A screen's first-time hint: it stays until the player has seen its picture once.</summary>
[SceneSet]
public sealed class KQMaintitleTutorial
{
    public SceneObject? _tutorial;
    public KQMaintitleTutorialPopCover? _cover;
    public Sprite? _picture;

    static KQCollection<KQBackend.Achievement> Marks => Me.Achievements;

    public void check(KQBackend.Achievement finished)
    {
        if (_cover is { Object.Active: true }) return;
        _tutorial?.SetActive(!Marks.Contains(finished));
        if (_cover == null) return;
        _cover.image?.Sprite = _picture;
        _cover.onConform = () => Marks.DistinctlyAdd(finished);
    }
}

/// <summary>The picture over the screen.</summary>
public class KQMaintitleTutorialPopCover : Component
{
    [SceneSet] public Image? image;

    public Action onConform = delegate { };

    public void confirm()
    {
        Object.SetActive(false);
        onConform();
        onConform = delegate { };
    }
}
