/// <summary>What a mission is about to defend. When it falls, everybody falls with it, and the battle is lost.</summary>
public class JuskDefenceEnergyTower : JuskDefenceStatic
{
    /// <summary>Seconds between the blasts after the fall.</summary>
    const float BlastInterval = .3f;

    static readonly string[] clangs = ["IMPACT_Energy_Solid_01_mono", "IMPACT_Energy_Solid_02_mono", "IMPACT_Energy_Solid_03_mono"];

    /// <summary>Where things burst and heal.</summary>
    [SceneSet] public Transform[] _DefeatExplodeFxTransforms = [], _DefeatGroundExplodeFxTransforms = [], _RevivePlusHPFxTransform = [];

    /// <summary>Shakes at every hit.</summary>
    [SceneSet] public Animator? Hit;

    /// <summary>Rise while it is down.</summary>
    [SceneSet] public SceneObject[] _DefeatSmokes = [];

    /// <summary>
    /// Three plain heroes' health, before Initialize multiplies in the level's rate.
    /// </summary>
    public JuskDefenceEnergyTower() => HP_RATE = 3;

    /// <summary>
    /// Replaces the base routine instead of extending it: the tower joins the heroes' team, its
    /// health also scales with the level, and its figure is not flipped.
    /// </summary>
    public override IEnumerator Initialize()
    {
        ShowHealth();
        _hp.max = KQMHero.StandardHealth * HP_RATE * KQLevel.HealthRate;
        _hp.rate = 1;
        Enlist(Battle.teamHero);
        yield return WaitFrameEnd.Instance;
    }

    /// <summary>
    /// The base answers this call with a bare hit and no damage. Here it goes on to the full
    /// calculation, so the delivery's call itself costs health without a listener on the hurt-box.
    /// </summary>
    public override MivolAttackFormula.Result Hurt(IKQOffensive offensive) => Hurt(offensive, null);

    public override MivolAttackFormula.Result Hurt(IKQOffensive offensive, KQAttackArgs? report)
    {
        // Shake and sound come before the calculation, so they do not depend on how much damage
        // the hit does.
        Hit.OrNull()?.Play("Shake");
        KQAudio.Play3D(Position, MIVOL.Utility.choose(clangs)!, 1);
        return base.Hurt(offensive, report);
    }

    /// <summary>
    /// The base Hurt starts this when health drops from above zero to zero. The base version is not
    /// called, so the object stays active while the blasts go on.
    /// </summary>
    public override IEnumerator playDead(KQAttackArgs? report)
    {
        // Health is already zero by now, so if the tower is among these members, its own Hurt
        // starts no second fall.
        foreach (var member in Team.Alives)
            member.Hurt(new KQOffensive { attack = new KQMAttack { damage = 99999 }, ShowNumber = false }, new KQAttackArgs { Description = "DefeatExtraDamage" });
        animationDead();
        _hp.value = 0;
        Battle.watchAndFollow(_traSelf!);
        Battle.Defeat(_traSelf!);
        Smoke(true);
        Show("ExplodeGround00", _DefeatGroundExplodeFxTransforms);
        Battle.ShakeCamera(Brivor.CameraShakingPatern.EnergyTowerDefeated);
        // The wait comes before each blast: three places burst at .3, .6 and .9 seconds.
        foreach (var place in _DefeatExplodeFxTransforms)
        {
            yield return new WaitSeconds(BlastInterval);
            KQPool.spawnFx("FX_Explosion_Air_Big", place.Position);
        }
    }

    /// <summary>It keeps its look.</summary>
    public override void animationDead() { }

    /// <summary>The player has paid for another try.</summary>
    public override void Revive()
    {
        Smoke(false);
        _hp.rate = 1;
        Team.join(this);
        Show("FX_PlusHealth_Big", _RevivePlusHPFxTransform);
    }

    void Smoke(bool yes)
    {
        foreach (var smoke in _DefeatSmokes) smoke.SetActive(yes);
    }

    static void Show(string effect, Transform[] places)
    {
        foreach (var place in places) KQPool.spawnFx(effect, place.Position);
    }
}
