/// <summary>Lies where it fell. An enemy blinks and is gone after a while; who fought for the heroes waits for help.</summary>
public class KQShellMinionStateDead(KQAttackReceiver damagerReciever, MivolFxTwinkleRenderer? fxTwinkle, KQShell shell) : IKQShellState
{
    const float Friction = 999;

    /// <summary>Seconds on the ground, and blinking.</summary>
    const float Lying = 3, Blinking = 2;

    IEnumerator? removal;

    /// <summary>Kinds add effects of their own.</summary>
    public event Action<KQShellMinionStateDead> onEnterCustom = delegate { };

    public string name => "dead";
    public float AnimationScaler => 1;
    public IKQShellState[] transitions => shell.stateRevive is { } revive ? [revive] : [];

    public void enter(KQShell unit)
    {
        shell.AddBuff(KQMBuff.Ids.controlFree);
        shell.friction = Friction;
        shell.rootMethod = KQShell.RootMethod.Physics;
        if (shell.ccr.IsAlive()) shell.ccr.Enabled = false;
        onEnterCustom(this);
        damagerReciever.active = false;
        if (KQBattle.battleManager is { } battle && shell.Team == battle.teamHero) return;
        MivolAlarm.Replace(ref removal, die());
    }

    public void Update(float deltaTime) { }

    IEnumerator die()
    {
        yield return new WaitSeconds(Lying);
        twinkle();
        yield return new WaitSeconds(Blinking);
        shell.despawn();
    }

    public void twinkle()
    {
        if (fxTwinkle.IsAlive()) fxTwinkle.start();
    }

    public void exit(KQShell unit)
    {
        shell.RemoveAllBuffWithId(KQMBuff.Ids.controlFree);
        if (shell.ccr.IsAlive()) shell.ccr.Enabled = true;
        MivolAlarm.Cancel(removal);
        removal = null;
    }
}
