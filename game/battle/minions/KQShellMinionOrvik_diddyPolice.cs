/// <summary>Has found a rifle, and stands still to use it.</summary>
public class KQShellMinionOrvik_diddyPolice : KQShellMinionOrvik
{
    /// <summary>Metres: how far it hits, and how far beside its line.</summary>
    const float RifleAttackDistance = 7.5f, RifleAttackZRange = 1.5f;

    /// <summary>Seconds: between two shots, of taking aim, and until it moves again.</summary>
    const float Pause = 3, Aiming = .5f, Recoil = .766f;

    public override KQModel.Minion DataId => KQModel.Minion.ZombieOrvik_diddyPolice;

    public override void afterStateReset()
    {
        base.afterStateReset();
        var rifle = new KQShellStateAction(this, Fire);
        states.Add(rifle);
        ChaseState.behaviours.Add(new KQShellBehaviourTeamFront(Team.enemy!, this, RifleAttackDistance, Pause, rifle));
    }

    IEnumerator Fire()
    {
        skeletonAnimation.Set(0, "whole_Idle_EquipSMG_nazi", true);
        yield return Wait(Aiming);
        skeletonAnimation.Set(0, "whole_Shoot_EquipSMG", false);
        skeletonAnimation.Queue(0, "whole_Idle_EquipSMG_nazi", true);
        Muzzle("gunpoint/rifle", "gunFireRifle");
        KQPool.spawnFx("FXSoleSmke", skeletonAnimation.BoneInWorld("muzzle"));
        Shoot();
        yield return Wait(Recoil);
        state = StateIdle;
    }

    /// <summary>One bullet, for the first one in its line.</summary>
    void Shoot()
    {
        var rifle = Attack("ZombieOrvikPolice_Rifle");
        var victim = Team.enemy!.Alives.Where(InLine).MinBy(member => MathF.Abs(member.Position.X - Position.X));
        EventLog.Write($"{LogName} shoots {rifle.id} after {Aiming / Clock.Step:0} ticks, hits {(victim == null ? 0 : 1)}");
        if (victim?.DamageReciever?.Get<KQAttackReceiver>() is { } box) KQBattle.SendAttack([box], new KQShellOffensive(rifle, this), this);
    }

    bool InLine(IKQTeamMember member)
    {
        var way = member.Position - Position;
        return way.X * faceInFloat is > 0 and < RifleAttackDistance && MathF.Abs(way.Z) < RifleAttackZRange;
    }
}
