/*
 * Lets single key presses strike, buff, kill or revive one zombie, or stage a dash beside it.
 * OnUpdate first asks whether the current life still holds; if not, it counts up the pause and
 * calls Come, and keys do nothing meanwhile. Otherwise it runs the table entry of each key that
 * went down. Strike, Kill and Give work on the shared unit and rely on that check, while Dash
 * creates two fighters of its own and leaves their removal to a routine.
 */
using Control = KQMControl.Type;

namespace Content.Scenes.Trials;

/// <summary>Does to its zombie what the keys say. When that one is gone, another comes.</summary>
sealed class ReactionKeys : Component
{
    /// <summary>Metres: from where the blows come, and how far away the victim of a dash stands.</summary>
    const float From = 1.5f, DashLength = 6;

    /// <summary>Seconds without a zombie, and for which the victim of a dash stays.</summary>
    const float Pause = 1, VictimStays = 4;

    /// <summary>
    /// Read twice: OnUpdate runs the actions, and ReactionScene prints keys and names as the
    /// legend. The table is static, so an action gets its component as an argument. Buffs are built
    /// inside the lambdas, which gives every press a new one.
    /// </summary>
    internal static readonly (Key Key, string Name, Action<ReactionKeys> Do)[] All =
    [
        (Key.Digit1, "受傷", r => r.Strike(.05f, Control.hurt)),
        (Key.Digit2, "昏倒", r => r.Strike(.05f, Control.faint, 3)),
        (Key.Digit3, "擊飛", r => r.Strike(.05f, Control.blowaway)),
        (Key.Digit4, "擊退", r => r.Strike(.05f, Control.repel)),
        (Key.Digit5, "拉近", r => r.Strike(.05f, Control.pull)),
        (Key.Digit6, "踢球", r => r.Strike(.05f, Control.ballhurt)),
        (Key.Digit7, "推移", r => r.Strike(.05f, Control.shift)),
        (Key.Digit8, "爆開", r => r.Strike(.05f, Control.scartter)),
        (Key.Q, "著火", r => r.Give(new(KQMBuff.Ids.OnFire) { value = .1f, duration = 4, prfabFxAttachFileName = "buffOnFire" })),
        (Key.W, "中毒", r => r.Give(new(KQMBuff.Ids.Poision) { value = .1f, duration = 4 })),
        (Key.E, "冰凍", r => r.Give(new(KQMBuff.Ids.Frozen) { duration = 2, prfabFxAttachFileName = "buffFrozen" })),
        (Key.R, "電擊", r => r.Give(new(KQMBuff.Ids.Shock) { duration = 2 })),
        (Key.T, "緩速", r => r.Give(new(KQMBuff.Ids.bother) { value = .7f, duration = 4, prfabFxAttachFileName = "buffSlow" })),
        (Key.Y, "控制免疫", r => r.Give(new(KQMBuff.Ids.controlFree) { duration = 4 })),
        (Key.A, "倒下死亡", r => r.Kill(Control.faint)),
        (Key.S, "飛出死亡", r => r.Kill(Control.blowaway)),
        (Key.D, "粉碎", r => r.Strike(2, Control.none)),
        (Key.F, "復活", r => r.unit!.Revive()),
        (Key.Z, "武士刀突刺", r => r.Dash(Minion.ZombieBabe_Katana, (u, s, c, b) => new KQShellStateBabeDashKatana(u, s, c, b))),
        (Key.X, "電鋸突刺", r => r.Dash(Minion.EliteBabe_chainsaw, (u, s, c, b) => new KQShellStateBabeDashChainSaw(u, s, c, b))),
        (Key.C, "警察突刺", r => r.Dash(Minion.PoliceBabe_katana, (u, s, c, b) => new KQShellStateBabeDashKatanaPolice(u, s, c, b))),
    ];

    [SceneSet(Needed = true)] public KQBattleManager? Battle;
    /// <summary>
    /// Tells whether unit is still the one that Come made. Come sets both together, and they have
    /// to stay a pair.
    /// </summary>
    LifeHandle life;
    KQShell? unit;
    /// <summary>
    /// Starts at the full pause, so the first zombie comes on the first update instead of a second
    /// later.
    /// </summary>
    float missing = Pause;

    protected override void OnUpdate()
    {
        if (!life.IsSame)
        {
            missing += Clock.Delta;
            if (missing >= Pause) Come();
            return;
        }
        // The loop doesn't stop at the first hit: two keys that go down in the same tick both act,
        // in the order of the table.
        foreach (var (key, name, act) in All)
        {
            if (!Input.WentDown(key)) continue;
            EventLog.Write($"-- {name}");
            act(this);
        }
    }

    void Come()
    {
        // Reset before the attempt, so if nothing could be made the next try waits a full pause
        // instead of coming every tick.
        missing = 0;
        unit = Make(Minion.ZombieDidaDaZez, Battle!.teamEnemy, Transform.Position);
        life = unit?.Life ?? default;
        if (unit is KQShellMinion { ChaseState: { } chase }) chase.MoveToWhenNoEnemiese = Transform;
        unit?.onStateChanged += (who, state) => EventLog.Write($"{who.data.id} is now {state.GetType().Name}");
    }

    KQShell? Make(Minion kind, KQTeam team, Vector3 place) => Battle!.CreateMinion(kind, team, place) as KQShell;

    /// <summary>
    /// Damage is a share of full health: with a healthMax of 200, .05 takes 10, and 2 asks for 400,
    /// more than a full bar. The blow is placed 1.5 metres towards smaller X. With Control.none the
    /// attack carries no control at all.
    /// </summary>
    void Strike(float share, Control control, float time = 0)
    {
        var attack = new KQMAttack { damage = share * unit!.healthMax, tags = [KQMAttack.Tag.ignoreArmor, KQMAttack.Tag.mustHit] };
        if (control != Control.none) attack.control = new(control, time, 1);
        unit.Hurt(new KQOffensive { attack = attack, position = unit.Position - new Vector3(From, 0, 0) });
    }

    /// <summary>
    /// Health goes down to 1 percent first, so the 5 percent blow that follows is deadly and still
    /// carries the control that shapes the fall. In the other order the zombie would survive.
    /// </summary>
    void Kill(Control control)
    {
        unit!.Hp.rate = .01f;
        Strike(.05f, control);
    }

    void Give(KQMBuff buff) => unit!.AddBuff(buff, null);

    /// <summary>Brings its own fighter, who runs into somebody from the other side.</summary>
    void Dash(Minion kind, Func<KQShell, Skeleton, MivolHVSConditionColliderEnter, Collider, KQShellStateAction> dash)
    {
        // For a component at X 30 the fighter starts at 27 and the victim stands at 33, both one
        // metre off the zombie's own line in Z.
        var start = Transform.Position - new Vector3(DashLength / 2, 0, 1);
        if (Make(kind, Battle!.teamEnemy, start) is not { ccr: { } body } fighter
            || Make(Minion.PoliceChobby, Battle.teamAlly, start + new Vector3(DashLength, 0, 0)) is not { } victim) return;
        victim.StoryMode();
        // A blade that the figure already has is used as it is; only a front without one gets it
        // built.
        var blade = fighter.front.Object.Get<MivolHVSConditionColliderEnter>() ?? Blade(fighter.front.Object);
        fighter.state = dash(fighter, fighter.skeletonAnimation, blade, body);
        StartRoutine(Leave(fighter.Life, victim.Life));
    }

    static MivolHVSConditionColliderEnter Blade(SceneObject on)
    {
        on.Add<Collider>(c => (c.Radius, c.Center, c.Trigger) = (1, new(0, 0, 1), true));
        on.Add<Body>(b => b.Gravity = false);
        return on.Add<MivolHVSConditionColliderEnter>();
    }

    /// <summary>
    /// Takes handles instead of shells: after the wait, a guest whose life has ended in the
    /// meantime is skipped and not despawned a second time.
    /// </summary>
    static System.Collections.IEnumerator Leave(params LifeHandle[] guests)
    {
        yield return new WaitSeconds(VictimStays);
        foreach (var guest in guests)
            if (guest.IsSame) guest.Instance!.Get<KQShell>()!.despawn();
    }
}
