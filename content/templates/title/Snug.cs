namespace Content.Title;

/// <summary>Makes the card that it lies on as high as its list, up to a limit.</summary>
sealed class Snug : Component
{
    [SceneSet] public Widget? Rows;

    /// <summary>What the card has above and below the list.</summary>
    [SceneSet] public float Around, Most;

    protected override void OnEnabled() => Fit();
    protected override void OnUpdate() => Fit();

    void Fit()
    {
        if (Rows != null && Transform.Parent?.Object.Get<Widget>() is { } card) card.Size.Y = MathF.Min(Rows.Size.Y + Around, Most);
    }
}
