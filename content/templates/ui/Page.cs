namespace Content.Widgets;

/// <summary>A page or pop-up that opens and closes with its motion.</summary>
public sealed class Page : Component
{
    public void Open() => Object.SetActive(true);

    public void Close()
    {
        if (Get<Animator>() is { } animator) animator.Play("close");
        else Hide();
    }

    /// <summary>Called by the closing motion.</summary>
    public void Hide() => Object.SetActive(false);
}
