/// <summary>A quiet street in which to try out abilities. S makes the hero attack for a while, B wakes a boss.</summary>
public class AbiliteyTest_Jusk : KQStageManager
{
    const float AutoAttack = 3;                                     // seconds

    [SceneSet(Needed = true)] public KQShell? _divuv;
    public bool bAuto;
    float stopTime;

    public override Troop[] troopsCalledOnlyOnce => Singles((Minion.boss_Ziroruz, 1), (Minion.ZombieDidaDaZez, 9));

    public override IEnumerator sectionInitial()
    {
        yield return new WaitSeconds(.1f);
        Hub.StageId = KQModel.Stage.AbilityTest_Jusk;
    }

    protected override void OnUpdate()
    {
        if (Input.WentDown(Key.B) && !_divuv!.Object.ActiveSelf) initDivuv();
        if (Input.WentDown(Key.S)) (bAuto, stopTime) = (true, Clock.Time + AutoAttack);
        if (!bAuto || Hub.BattleManager?.MyHero is not { } hero) return;
        bAuto = Clock.Time <= stopTime;
        hero.AttackAllowed = bAuto;
    }

    public void initDivuv()
    {
        _divuv!.Object.SetActive(true);
        _divuv.initialize(BattleManager.teamEnemy, appear: true);
    }
}
