/// <summary>How a unit dies, what it leaves behind and how it comes back.</summary>
public abstract partial class KQShell
{
    const float DeadFriction = 10;

    /// <summary>Seconds for which drops lie on the ground.</summary>
    const float SecondsOnGround = 30;

    /// <summary>Metres a second with which supplies are tossed: aside at random, and up.</summary>
    const float TossAside = 4, TossUp = 17;

    static readonly (KQBattle.Supply Supply, string Template)[] supplies =
    [
        (KQBattle.Supply.healthSmall, "Misc/BattleSupplyHpSmall[dropItem]"),
        (KQBattle.Supply.healthGreat, "Misc/BattleSupplyHp[dropItem]"),
        (KQBattle.Supply.ammoSmall, "Misc/AmmoPack Clip[dropItem]"),
        (KQBattle.Supply.ammoGreat, "Misc/AmmoPack AmmoPouch[dropItem]"),
    ];

    bool droped;

    /// <summary>Raised when the unit has died and its loot lies on the ground.</summary>
    public event EventHandler<KQAttackArgs> Died = delegate { };

    /// <summary>Raised when it has come back.</summary>
    public event Action<KQShell, KQAttackArgs> feelAlive = delegate { };

    public bool Dead { get; private set; }
    public virtual bool Rescuable => false;
    public int IndexForDropItem { get; set; } = -1;
    public virtual Vector3 DropPosition => Position;

    /// <summary>Without a killer: a fall out of the street, or the end of a summoned unit.</summary>
    public void Die()
    {
        (AttackArgs.Victim, AttackArgs.Killer) = (this, null);
        Die(AttackArgs);
    }

    public virtual void Die(KQAttackArgs attackInfo)
    {
        if (!InLife || Dead || isHologram) return;
        KQAudio.SpawnAudioSource(Position, data.soundFxDie);
        foreach (var tunnel in _finTunnels) tunnel.OrNull()?.byebye();
        EndBuffs();
        buffRefresh();
        shockCounter.Stop();
        rootMethod = RootMethod.Physics;
        friction = DeadFriction;
        AttackReceiver.active = false;
        drop();
        Dead = true;
        if (AttachedBlood.IsSame) MivolPoolPoolKit.despawn(AttachedBlood.Instance);
        AttachedBlood = default;
        EventLog.Write($"{LogName} dies, killed by {(attackInfo.Killer as KQShell)?.LogName ?? "nobody"}");
        Died(this, attackInfo);
    }

    /// <summary>The dead always fall: in pieces, through the air or on the spot.</summary>
    public static KQMControl ControlToDead(KQMControl.Type control) => new(control switch
    {
        KQMControl.Type.scartter => KQMControl.Type.scartter,
        KQMControl.Type.blowaway or KQMControl.Type.repel => KQMControl.Type.blowaway,
        _ => KQMControl.Type.faint,
    }, 0, 1);

    public virtual void Revive()
    {
        if (!Dead || !InLife) return;
        Dead = false;
        if (!Object.Active || battleManager is { } battle && OutOfStreet(battle)) ReturnToStreet();
        if (_state != stateRevive) state = stateRevive;
        if (!Team.Contains(this)) Team.Won += OnTeamWon;
        Team.join(this);
        AttackAllowed = false;
        _hp.rate = 1;
        foreach (var tunnel in _finTunnels) tunnel.OrNull()?.initialize(this);
        EventLog.Write($"{LogName} is back");
        feelAlive(this, new KQAttackArgs { Killer = this, Description = "" });
    }

    /// <summary>Who fell out of the street gets up where the fight is.</summary>
    void ReturnToStreet()
    {
        Object.SetActive(true);
        setCreaturePosition(Standing(WhereFought(Position)));
        MovingTarget = Position;
    }

    /// <summary>The nearest place between the camera's borders.</summary>
    static Vector3 WhereFought(Vector3 place)
    {
        if (battleManager?.cameraPrisoner is { Destroyed: false } camera) place.X = MathF.Max(camera.left, MathF.Min(camera.right, place.X));
        return place;
    }

    /// <summary>The player's hero may go some way beyond those borders, unless something stands there.</summary>
    static bool BehindWall(Vector3 place)
    {
        var inside = WhereFought(place);
        var beyond = MathF.Abs(place.X - inside.X);
        return beyond > WallOfHero || beyond > 0 && Physics.Ray(inside, place - inside, out _, beyond);
    }

    /// <summary>Once a life.</summary>
    public virtual void drop()
    {
        if (droped || Destroyed) return;
        droped = true;
        DropItem(IndexForDropItem, DropPosition, data as IKQMMinion);
    }

    public static void DropItem(int indexForDrop, Vector3 position, IKQMMinion? data)
    {
        if (battleManager is not { } battle) return;
        // Who runs to a meal that lies behind a wall dies there.
        if (BehindWall(position)) position = WhereFought(position);
        foreach (var item in battle.GetDropData(indexForDrop).Take())
        {
            var template = Cached<KQItemDropInventory>("Misc/ItemDropInventory[dropItem]");
            if (MivolPoolPoolKit.spawn(template, position, SecondsOnGround, limited: false) is not { } piece) continue;
            piece.initialize(item);
            battle.itemsDroppedOnGround.Add(piece);
        }
        foreach (var (supply, template) in supplies) dropBattleSupply(data, supply, template, position);
    }

    static void dropBattleSupply(IKQMMinion? minion, KQBattle.Supply supply, string template, Vector3 position)
    {
        if (minion == null || battleManager is not { } battle) return;
        var chance = minion.dropRateBattleSupply(supply);
        if (battle.MyHero?.contains(KQMAbility.Ids.Videro20DeepBreath) == true) chance *= 2;
        if (chance <= 0 || Chance.Game.Value > chance) return;
        if (MivolPoolPoolKit.spawn(Cached<SceneObject>(template), position, SecondsOnGround) is not { } pack) return;
        if (pack.Get<KQItemDrop>() is { } pickup) battle.itemsDroppedOnGround.Add(pickup);
        var toss = Chance.Game.InSphere() * TossAside;
        if (pack.GetBelow<Body>() is { } body) body.Velocity = new(toss.X, toss.Y + TossUp, 0);
    }
}
