/// <summary>A hero's hurt-box, which can be out of reach for a while.</summary>
public class KQAttackRecieverHero : KQAttackReceiver
{
    [SceneSet] public KQShellHero? shellHero;
    [SceneSet] public Collider? col;
    [SceneSet] public MivolFxTwinkleRenderer? twinkle;

    public void untouch(float duration, bool twinkle)
    {
        if (col.IsGone()) return;
        col.Enabled = false;
        if (twinkle && this.twinkle is { } blink)
        {
            blink.duration = duration;
            blink.start();
        }
        CallLater(nameof(end), duration);
    }

    public void end()
    {
        if (col.IsAlive()) col.Enabled = true;
    }
}
