/// <summary>
/// A prop that breaks after some hits. It is no unit: it only listens to its hurt-box. While it still shakes
/// from a hit, further ones don't count.
/// </summary>
public class JuskItemOnHurt : IDamageReciever
{
    /// <summary>Metres down to the ground, and seconds that the smoke stays.</summary>
    const float Below = 10, SmokeStays = 3;

    /// <summary>Hits that it still stands.</summary>
    public int _HP { get; set; } = 4;
    public KQAttackReceiver? _attackReciver;
    public Animator? _Anim;

    protected static KQShellHero? MyHero => Hub.BattleManager?.MyHero;

    public virtual void playFX(KQAttackReceiver.AttackReceiverArgs args) => Smoke("fxHerooAppearGroundedSmoke", .01f);

    /// <summary>It feels nothing: only the number of hits counts.</summary>
    MivolAttackFormula.Result IDamageReciever.Hurt(IKQOffensive offensive) => default;

    /// <summary>Gives out what it holds.</summary>
    public virtual void setItemActive() { }

    public virtual void onHurt(object? sender, KQAttackReceiver.AttackReceiverArgs args)
    {
        if (_Anim!.Enabled) return;
        _HP--;
        if (_HP > 0)
        {
            MivolAlarm.Coroutine(playHurt());
            return;
        }
        _attackReciver!.onHurt -= onHurt;
        playFX(args);
        setItemActive();
        _Anim.Object.SetActive(false);
    }

    public virtual IEnumerator playHurt()
    {
        yield break;
    }

    protected static void Play(Animator animator, string animation)
    {
        animator.Enabled = true;
        animator.Play(animation);
    }

    protected IEnumerator Shake(string animation, float seconds)
    {
        Play(_Anim!, animation);
        yield return new WaitSeconds(seconds);
        if (_Anim.IsAlive()) _Anim!.Enabled = false;
    }

    protected void Smoke(string effect, float aboveGround)
    {
        if (Physics.Ray(_Anim!.Transform.Position, -Vector3.UnitY, out var ground, Below, Layers.Mask(Layers.Ground)))
            MivolPoolPoolKit.spawn(ModelAssets.Effect(effect), ground.Point + Vector3.UnitY * aboveGround, SmokeStays);
    }
}
