/// <summary>Comes to light when the hero is near, and holds money or meat.</summary>
public class JuskGiftBox : JuskItemOnHurt
{
    public const int dropsCount = 3;
    const float Shaking = .8f, UntilExit = 1.5f, Exit = .5f;        // seconds
    const int AnyDrop = -1;

    public readonly SceneObject?[] Drops = new SceneObject?[dropsCount];
    public Animator? ExitFxAnim;
    public SceneObject? _box, _drop;
    public JuskGiftboxTriggerReport? _triggerReport;

    public JuskGiftBox() => _HP = 2;

    public override void playFX(KQAttackReceiver.AttackReceiverArgs args) => Smoke("FXSoleSmke", .5f);
    public override IEnumerator playHurt() => Shake("giftBoxAnim", Shaking);

    public override void setItemActive()
    {
        var drop = _triggerReport?.DropSpecificItem ?? AnyDrop;
        if (drop == AnyDrop) drop = Chance.Game.Range(0, dropsCount);
        if (drop is >= 0 and < dropsCount) Drops[drop]?.SetActive(true);
        else Log.Error("_triggerReport.DropSpecificItem Not Match: dropsCount");
        MivolAlarm.Coroutine(closeExitFx(UntilExit));
    }

    public IEnumerator closeExitFx(float waitTimer)
    {
        if (ExitFxAnim.IsGone()) yield break;
        yield return new WaitSeconds(waitTimer);
        Play(ExitFxAnim, "giftBoxExitFxAnim");
        yield return new WaitSeconds(Exit);
        ExitFxAnim.Object.SetActive(false);
    }
}

/// <summary>Shows a gift box to the hero who comes near, and takes it away when he doesn't care.</summary>
public class JuskGiftboxTriggerReport : Component
{
    /// <summary>Seconds that a box waits to be broken, and that its end takes.</summary>
    public const float closeTime = 103.5f;
    const float Exit = .5f;

    /// <summary>0 money, 1 beef, 2 pork, -1 any of them.</summary>
    [SceneSet] public int DropSpecificItem = -1;
    [SceneSet] public Animator? FX_Exit;
    [SceneSet] public SceneObject? _box, _drops;
    public bool bShowed;

    protected override void OnTriggerEnter(Collider other)
    {
        if (bShowed || Hub.BattleManager?.MyHero is not { } hero || hero.trigger != other) return;
        bShowed = true;
        _box?.SetActive(true);
        _drops?.SetActive(true);
        PlayExit("giftBoxExitFxShowAnim");
        StartRoutine(Close());
    }

    void PlayExit(string animation)
    {
        if (FX_Exit == null) return;
        FX_Exit.Object.SetActive(true);
        FX_Exit.Enabled = true;
        FX_Exit.Play(animation);
    }

    IEnumerator Close()
    {
        yield return new WaitSeconds(closeTime);
        if (FX_Exit is not { Object.ActiveSelf: true }) yield break;
        _box?.SetActive(false);
        PlayExit("giftBoxExitFxAnim");
        KQPool.spawnFx("FXSoleSmke", Transform.Position - Vector3.UnitZ * .1f);
        yield return new WaitSeconds(Exit);
        FX_Exit.Object.SetActive(false);
    }
}
