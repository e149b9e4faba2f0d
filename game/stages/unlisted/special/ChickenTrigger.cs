/// <summary>A place where the player's hero must stand for a while, for instance to win the trust of chickens.</summary>
public class ChickenTrigger : Component
{
    public sealed class TimeArgs : EventArgs;

    const float Patience = 3;                                       // seconds

    /// <summary>Plays "Wait" while he stands there, and goes back to its start if he leaves too early.</summary>
    [SceneSet] public Animator? anim;

    readonly TimeArgs Args = new();
    float t;

    /// <summary>In every tick from then on, for as long as he stays.</summary>
    [field: WorldState] public static event EventHandler<TimeArgs> Triggerevent = delegate { };

    static bool IsHero(Collider who) => Hub.BattleManager is { MyHero.trigger: { } hero } && hero == who;

    protected override void OnTriggerEnter(Collider other)
    {
        if (!IsHero(other)) return;
        t = 0;
        if (anim.IsGone()) return;
        anim.Enabled = true;
        anim.Play("Wait");
    }

    protected override void OnTriggerStay(Collider other)
    {
        if (!IsHero(other)) return;
        t += Clock.Delta;
        if (t > Patience) Triggerevent(this, Args);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (!IsHero(other) || anim.IsGone()) return;
        if (t < Patience) anim.Rewind();
        anim.Enabled = false;
    }
}
