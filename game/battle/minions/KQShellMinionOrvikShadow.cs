/// <summary>A bomb on legs: it runs up to somebody and blows itself up, and does so too when it is killed.</summary>
public class KQShellMinionOrvikShadow : KQShellMinionOrvik
{
    const float Pause = 10;

    /// <summary>Seconds for which it swells.</summary>
    const float Swelling = .8f;

    bool burst;

    public override KQModel.Minion DataId => KQModel.Minion.ShadowOrvik;
    protected virtual bool HurtFlash => true;

    public override void afterStateReset()
    {
        base.afterStateReset();
        burst = false;
        BiggerDisply();
        if (HurtFlash) addHurtFlash();
        var exploding = new KQShellStateAction(this, explode);
        stateDead = new KQShellStateAction(this, deadExplode);
        states.AddRange([exploding, stateDead]);
        ChaseState.behaviours.Clear();
        ChaseState.behaviours.Add(new KQShellBehaviourTeam(Team.enemy!, this, Attack("ZombieOrvikDiddy_Explosion").radius, Pause, exploding));
    }

    IEnumerator explode()
    {
        skeletonAnimation.Set(0, "whole_explosion", false);
        Sound("殭屍小Orvik/小型殭屍08");
        WarnAround(Position, Attack("ZombieOrvikDiddy_Explosion").radius);
        yield return Wait(Swelling);
        KQPool.spawnFx("FX_Explosion_Air_Big_FatZombie", Position);
        Burst(Swelling);
    }

    IEnumerator deadExplode()
    {
        var heart = skeletonAnimation.BoneInWorld("torso");
        KQPool.spawnFx("FX_Explosion_Air_Small_Green", heart);
        Green(KQPool.spawnFx("FX_Bleed01_XL", heart));
        // Not in the middle of the fall that brought it here.
        yield return null;
        Burst(0);
    }

    /// <summary>Nothing is left of it.</summary>
    void Burst(float seen)
    {
        Green(KQPool.spawnFx("FX_BleedGround_L", PositionFeet));
        if (!burst)
        {
            burst = true;
            Strike(Attack("ZombieOrvikDiddy_Explosion"), seen);
        }
        Die();
        despawn();
    }
}

/// <summary>The same, but it takes every blow.</summary>
public class KQShellMinionZombieOrvik_mango : KQShellMinionOrvikShadow
{
    public override KQModel.Minion DataId => KQModel.Minion.ZombieOrvik_mango;
    protected override bool HurtFlash => false;
}
