/// <summary>A projectile that arms itself after a while and strikes at the end of its life at the latest.</summary>
public class MivolTemplateProjectile : Component
{
    [SceneSet] public float lifetime = 5, timerActivate = .5f;
    [SceneSet(Needed = true)] public Collider? col;

    /// <summary>The part that moves, a child of this object.</summary>
    [SceneSet(Needed = true)] public Body? rigid;
    [SceneSet] public SceneObject? display;
    [SceneSet] public MivolHVSActionSpawn? fxStart, fxHit, fxEnd;
    [SceneSet] public MivolHVSCondition? attackSender;

    protected override void OnEnabled() => initialize();

    public void initialize()
    {
        // A life that ended early left its timers behind.
        CancelCalls();
        col!.Enabled = false;
        rigid!.Object.SetActive(true);
        rigid.Transform.LocalPosition = Vector3.Zero;
        display.OrNull()?.SetActive(true);
        fxStart.OrNull()?.execute();
        CallLater(nameof(enableCollider), timerActivate);
        CallLater(nameof(hit), lifetime);
    }

    public void enableCollider() => col!.Enabled = true;

    public void hit()
    {
        CancelCalls();
        col!.Enabled = false;
        rigid!.Object.SetActive(false);
        display.OrNull()?.SetActive(false);
        fxHit.OrNull()?.execute();
        attackSender.OrNull()?.send();
    }

    protected override void OnDisabled()
    {
        CancelCalls();
        rigid!.Transform.LocalPosition = Vector3.Zero;
        col!.Enabled = false;
    }
}
