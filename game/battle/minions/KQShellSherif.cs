/// <summary>What both kinds of sheriff do the same way: a quick shot, and a long way back from the ground.</summary>
public abstract class KQShellSherifBase : KQShellMinion
{
    /// <summary>Seconds: between two shots, until the gun is up, of a whole shot, on the ground, and of getting up.</summary>
    protected const float Pause = .7f;
    const float Drawing = .1f, ShotTime = 1, OnGround = 5, GetUp = 2;

    public override KQModel.Minion DataId => KQModel.Minion.storySherif;
    public override string fxAppearPath => "";
    protected IKQMAttack Gun => Attack("storySherifShoot");

    protected IEnumerator ShootEntry(Action after)
    {
        skeletonAnimation.Set(0, "whole_Shoot_EquipSMG_sheriff", false);
        skeletonAnimation.Queue(0, "whole_Idle_EquipSMG_sheriff", true);
        yield return Wait(Drawing);
        Shoot(Gun, "gunpoint/smg", "gunFireShotgun", Drawing);
        yield return Wait(ShotTime - Drawing);
        after();
    }

    protected IEnumerator dieThanReviveTimeline(Action after)
    {
        AttackReceiver.active = false;
        skeletonAnimation.Clear();
        skeletonAnimation.Set(0, "whole_Dead_sheriff", false);
        yield return new WaitSeconds(OnGround);
        skeletonAnimation.Set(0, "whole_Dead_sheriff2", false);
        KQPool.spawnFx("FX_Revival", PositionFeet);
        yield return new WaitSeconds(GetUp);
        after();
    }

    /// <summary>As if nothing had been, unless his life here is over.</summary>
    protected virtual void DeadExit()
    {
        if (!Object.Active || !InLife) return;
        AttackReceiver.active = true;
        Team.join(this);
        Hp.rate = 1;
    }
}

/// <summary>The sheriff on the heroes' side: one blow fells him, and he always gets up again.</summary>
public class KQShellSherif : KQShellSherifBase
{
    public override int healthMax => 1;

    /// <summary>In a story he has ways of his own. Who has hired him has him at his side: he is so slow that he would never see the second street.</summary>
    public override bool BeCameraPrisoned { get => state != stateDead && battleManager?.Brought(this) == true; set { } }

    /// <summary>He never dies, nor is he torn apart. He only lies down, and nobody has to know.</summary>
    public override void Die(KQAttackArgs attackInfo)
    {
        if (InLife && state != stateDead) state = stateDead;
    }

    public override void scartter() => Die(AttackArgs);

    public override void afterStateReset()
    {
        base.afterStateReset();
        stateRevive = StateIdle;
        var shooting = new KQShellStateAction(this, () => ShootEntry(Idle));
        var down = new KQShellStateAction(this, LieDown);
        down.OnExit += _ => DeadExit();
        stateDead = down;
        states.AddRange([shooting, stateDead]);
        ChaseState.behavioursSet(new KQShellBehaviourTeamFront(Team.enemy!, this, Reach(Gun), Pause, shooting));
    }

    void Idle()
    {
        if (battleManager is not { InControlMode: false })
        {
            BattleMode();                                           // also if he lay there when a story ended
            return;
        }
        state = StateIdle;
        var (told, goal) = (HasOrders, MovingTarget);               // a story that began while he lay there may have sent him somewhere
        StoryMode();
        if (told) MovingTarget = goal;
        else battleManager.ComeToo(this);
    }

    IEnumerator LieDown()
    {
        rootMethod = RootMethod.Disabled;
        if (Team.Contains(this)) Team.remove(this);
        return dieThanReviveTimeline(Idle);
    }

    protected override void DeadExit()
    {
        base.DeadExit();
        AttackAllowed = true;
    }
}

/// <summary>His colleague from outer space, for hire.</summary>
public class KQShellSherifSpacePirate : KQShellSherif
{
    public override KQModel.Minion DataId => KQModel.Minion.Sherif_SpacePirate;
}
