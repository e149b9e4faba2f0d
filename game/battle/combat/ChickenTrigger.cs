/// <summary>A place where the player's hero must stand for a while, for instance to win the trust of chickens.</summary>
public class ChickenTrigger : Component
{
    public sealed class TimeArgs : EventArgs;

    const float Patience = 3;                                       // seconds

    /// <summary>Plays while he stands there.</summary>
    [SceneSet] public Animator? anim;

    readonly TimeArgs Args = new();
    float t;

    /// <summary>In every tick from then on, for as long as he stays.</summary>
    [field: WorldState] public static event EventHandler<TimeArgs> Triggerevent = delegate { };

    static bool IsHero(Collider who) => Brivor.Instance.BattleManager is { MyHero.trigger: { } hero } && hero == who;

    protected override void OnTriggerEnter(Collider other)
    {
        if (!IsHero(other)) return;
        t = 0;
        anim?.Play("Wait");
    }

    protected override void OnTriggerStay(Collider other)
    {
        if (!IsHero(other)) return;
        t += Clock.Delta;
        if (t > Patience) Triggerevent(this, Args);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (IsHero(other) && t < Patience) anim?.Rewind();
    }
}
