/// <summary>The canvas over everything: the box, the banner, the curtain and the badge of develop mode.</summary>
public class KQCoverUi : Component
{
    [SceneSet]
    public sealed class Box
    {
        [SceneSet] public SceneObject? group;
        [SceneSet] public Label? text;
        [SceneSet] public Transform? Commands;
        [SceneSet] public Animator? Animator;
    }

    /// <summary>Seconds of game time.</summary>
    const float BannerStays = 5;

    /// <summary>Seconds of real time in which nobody reads a box: the second half of a double click isn't meant for it.</summary>
    const float UntilRead = .3f;

    [SceneSet] public Box pop = new(), fill = new();
    [SceneSet] public Animator? loading;
    [SceneSet] public SceneObject? trialMode, developVersion;
    /// <summary>Turns in the box while there is nothing to press.</summary>
    [SceneSet] public SceneObject? busy;
    [SceneSet] public Button? PostiveButton, NegativeButton;

    float bannerEnds, answersFrom;

    protected override void OnCreated() => Clear();

    public void Clear()
    {
        pop.group?.SetActive(false);
        fill.group?.SetActive(false);
    }

    public void Fill(string content)
    {
        PostiveButton?.Object.SetActive(false);
        NegativeButton?.Object.SetActive(false);
        busy?.SetActive(true);
        fill.group!.SetActive(true);
        fill.text!.Text = content;
        fill.group!.Get<FocusArea>()?.First = null;
        answersFrom = Clock.UnscaledTime + UntilRead;
        HearAnswers();
    }

    public void BeginAtRefusal()
    {
        fill.group!.Get<FocusArea>()?.First = NegativeButton;
        if (Focus.On != null) Focus.Set(NegativeButton);            // a second question follows in the same box
    }

    void HearAnswers()
    {
        if (fill.Commands?.Object.Get<WidgetGroup>() is { } buttons) buttons.CatchesPointer = Clock.UnscaledTime >= answersFrom;
    }

    /// <summary>The canvas itself takes the banner away, since it outlives the scene that the banner was shown in.</summary>
    public void Banner(string content)
    {
        pop.group!.SetActive(true);
        pop.text!.Text = content;
        pop.Animator?.Play("Restart");
        bannerEnds = Clock.Time + BannerStays;
    }

    public void Curtain(bool closed)
    {
        if (loading == null) return;
        if (closed) loading.Object.SetActive(true);
        loading.Play(closed ? "loadingFadeIn" : "loadingFadeOut");
    }

    protected override void OnUpdate()
    {
        HearAnswers();
        if (pop.group is { ActiveSelf: true } && Clock.Time >= bannerEnds) pop.group.SetActive(false);
    }
}
