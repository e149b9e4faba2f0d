/// <summary>Hurts nobody. It makes everybody around it stronger, and so it is the first that should fall.</summary>
public abstract class KQShellMinionSkull : KQShellMinion
{
    const float radiusBuff = 5;                             // metres

    /// <summary>Seconds between two songs, and of one. The blessing comes when its mouth is open.</summary>
    const float Pause = 7, Song = 5, Inhaling = .36f;

    /// <summary>
    /// Built anew at each reading, so each blessed member gets a buff object of its own.
    /// </summary>
    public abstract KQMBuff buff { get; }

    public override void afterStateReset()
    {
        base.afterStateReset();
        var singing = new KQShellStateAction(this, Sing);
        states.Add(singing);
        // Added beside the behaviours the chase already has. The radius is both the reach given to
        // this behaviour and the reach of the song.
        ChaseState.behaviours.Add(new KQShellBehaviourTeamButMe(Team, this, radiusBuff, Pause, singing));
    }

    IEnumerator Sing()
    {
        skeletonAnimation.Set(0, "whole_Skil_Aura", true);
        Sound("fish_01");
        yield return Wait(Inhaling);
        foreach (var member in Team.Alives)
        {
            // Exactly 5 metres still counts. Nothing here leaves out the singer, who stands at
            // distance 0.
            if (Vector3.Distance(member.Position, Position) > radiusBuff) continue;
            var blessing = buff;
            // Takes off what this skull gave before, so that songs renew and do not pile up. The
            // giver goes along because Defence and Refection both bless with the id Attribute.
            member.RemoveAllBuffWithId(this, blessing.id);
            member.AddBuff(this, blessing);
        }
        EventLog.Write($"{LogName} gives {buff.id}");
        // The breath is part of the song: .36 + 4.64 = 5 seconds.
        yield return Wait(Song - Inhaling);
        state = StateIdle;
    }
}

/// <summary>For a moment nobody can be hurt.</summary>
public class KQShellMinionSkullAttack : KQShellMinionSkull
{
    public override KQModel.Minion DataId => KQModel.Minion.ZombieSkullAttack;
    /// <summary>
    /// 4 seconds are less than the 7 between two songs, so a single skull leaves gaps.
    /// </summary>
    public override KQMBuff buff => new(KQMBuff.Ids.HealthLock) { duration = 4, prfabFxAttachFileName = "FX_Invulnerable_Loop" };
}

public class KQShellMinionSkullDefence : KQShellMinionSkull
{
    public override KQModel.Minion DataId => KQModel.Minion.ZombieSkullDefence;
    public override KQMBuff buff => new(KQMBuff.Ids.Attribute)
    {
        AttributeGroup = KQMAttribute.Group.IncreaseResistance, value = 30, duration = 10, prfabFxAttachFileName = "FX_PlusArmor_Ground_Loop",
    };
}

public class KQShellMinionSkullRefection : KQShellMinionSkull
{
    public override KQModel.Minion DataId => KQModel.Minion.ZombieSkullRefection;
    /// <summary>
    /// Going by its group, 5 percent of full health a second: with 200 health that is 10 a second,
    /// 100 in all.
    /// </summary>
    public override KQMBuff buff => new(KQMBuff.Ids.Attribute)
    {
        AttributeGroup = KQMAttribute.Group.increase_health_regenerate_max_hp_percent_per_second, value = 5, duration = 10, prfabFxAttachFileName = "FX_PlusHealth_Ground_Loop",
    };
}

public class KQShellMinionSkullSpeed : KQShellMinionSkull
{
    public override KQModel.Minion DataId => KQModel.Minion.ZombieSkullSpeed;
    public override KQMBuff buff => new(KQMBuff.Ids.SkullSpeed) { duration = 10, prfabFxAttachFileName = "FX_PlusDamage_Loop" };
}
