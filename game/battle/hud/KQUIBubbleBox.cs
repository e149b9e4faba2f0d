/// <summary>The speech bubble above a unit: it shows one line for as long as the line takes, however slow the world is.</summary>
public partial class KQUIBubbleBox : Component
{
    [SceneSet] public WorldText? label;

    /// <summary>Its object is the bubble that is seen.</summary>
    [SceneSet] public Animator? _animator;

    LifeHandle life;
    float left;

    public void setup(Transform tra)
    {
        Transform.SetParent(tra);
        end();
    }

    public void appear(MivolDialogueModel dialogueModel)
    {
        _animator.OrNull()?.Object.SetActive(true);
        if (string.IsNullOrEmpty(dialogueModel.text)) return;
        if (label.IsAlive()) label.Text = dialogueModel.text;
        // Shown anew, its motion begins anew.
        Object.SetActive(false);
        Object.SetActive(true);
        (life, left) = (Object.PresentLife, dialogueModel.duration);
    }

    protected override void OnUpdate()
    {
        if (life.IsSame && (left -= Clock.PlayedDelta) <= 0) end();
    }

    public void end()
    {
        Object.SetActive(false);
        _animator.OrNull()?.Object.SetActive(false);
    }
}
