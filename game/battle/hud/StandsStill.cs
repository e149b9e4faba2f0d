namespace Halvemont.MobileGameBrivor.Battle;

/// <summary>The fight stands still for as long as this page is to be seen, whoever takes it away.</summary>
public sealed class StandsStill : Component
{
    /// <summary>What is behind it has lost its colours.</summary>
    [SceneSet] public bool Grey;

    protected override void OnEnabled()
    {
        Clock.Pause(this);
        Bleach(1);
    }

    protected override void OnDisabled()
    {
        Clock.Resume(this);
        Bleach(0);
    }

    void Bleach(float share)
    {
        if (Grey && Camera.Main is { } camera) camera.Grey = share;
    }
}
