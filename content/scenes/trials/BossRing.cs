/*
 * Runs an arena in which one hero fights opponents picked by key. OnStart creates the hero and the
 * ghost that steers him; then OnUpdate, frame by frame, updates the ghost or makes everybody wait,
 * moves its own object between the fighters, and passes key presses to Bring, Kill and Attack.
 * Bring keeps what the table entry returns in present, and the other methods act on that field.
 */
using Place = KQBackendHeroSlot.Name;

namespace Content.Scenes.Trials;

/// <summary>Brings the fighters of <see cref="BossGallery"/> and lets them do what the keys say.</summary>
sealed class BossRing : Component
{
    /// <summary>Metres from the middle at which the hero and the bosses begin, and times a usual hero's health.</summary>
    const float HeroAt = -4, BossAt = 3.5f, DivuvAt = 6.5f, Tough = 60;

    /// <summary>Seconds between two decisions of the hero.</summary>
    const float Thinks = .5f;

    static readonly Key[] attackKeys = [Key.Q, Key.W, Key.E, Key.R, Key.T, Key.Y, Key.U, Key.I, Key.O, Key.P, Key.A, Key.S, Key.D];

    internal static readonly (string Name, Func<BossRing, IKQTeamMember?> Come)[] All =
    [
        ("索洛立", r => r.Unit(Minion.boss_Zorori, BossAt)),
        ("吉洛魯茲", r => r.Unit(Minion.boss_Ziroruz, BossAt)),
        ("粉紅毛先生", r => r.Unit(Minion.boss_MrDivuv, DivuvAt)),
        ("瓦迪茲", r => r.Unit(Minion.boss_Vadiz, BossAt)),
        ("大觸手", r => r.Structure<JuskDefenceTentacleGeneral>("TentacleGeneral", BossAt, t => t.JuskInit(t.Position, true, true, false))),
        ("小觸手", r => r.Structure<JuskDefenceTentacleMelee>("TentacleMelee", -2, t => t.Initialize(), 1.22f)),
        ("火觸手", r => r.Structure<JuskDefenceTentacleFireball>("TentacleFireball", BossAt, t =>
        {
            t._FlipX = true;
            return t.JuskInit(t.Position);
        })),
        ("能源塔", r => r.Structure<JuskDefenceEnergyTower>("EnergyTower", HeroAt, t => t.Initialize())),
        ("小雞", r => r.Chicken()),
    ];

    [SceneSet(Needed = true)] public KQBattleManager? Battle;
    KQShellHero hero = null!;
    KQGhostNPC ghost = null!;
    IKQTeamMember? present;
    Vector3 start;
    Transform middle = null!;
    bool stands;

    /// <summary>
    /// The position is saved in start because OnUpdate shifts this same Transform along the street,
    /// while newcomers must still be placed from the original spot.
    /// </summary>
    protected override void OnStart()
    {
        (start, middle) = (Transform.Position, Transform);
        var worn = new Dictionary<Place, KQBackendDataItem?> { [Place.weaponMajor] = new(ItemId.weapon_SMG_MP5A5_3),
            [Place.weaponMinor] = new(ItemId.icon_Grenade_GrenadeBasic_3) };
        hero = Battle!.MyHero = Battle.CreateHeroWithoutNetwork(new KQBackendDataOtherHero { Name = KQMHero.Name.Rizade, Username = "Rizade",
            Equipments = new(worn) })!;
        hero.Position = At(HeroAt);
        // With Tough at 60 the value is 6000 percent. The next line copies healthMax into Hp.max
        // and fills it, so it has to come after the buff.
        hero.AddBuff(new KQMBuff(KQMBuff.Ids.Attribute) { AttributeGroup = KQMAttribute.Group.increase_health_percent, value = 100 * Tough });
        (hero.Hp.max, hero.Hp.rate) = (hero.healthMax, 1);
        ghost = new KQGhostNPC(hero, hero, 0, Battle.itemsDroppedOnGround);
        ghost.Start(Thinks);
    }

    Vector3 At(float x) => start + new Vector3(x, KQShell.Hip, 0);

    protected override void OnUpdate()
    {
        if (Input.WentDown(Key.H)) stands = !stands;
        if (stands) Wait();
        else ghost.Update(Clock.Delta);
        // Halfway between the two, as 29.75 for a boss at 33.5 and a hero at 26. With nobody
        // present, or one whose position is default or has a height of -5 or less, the hero's
        // place alone counts.
        middle.Position = middle.Position with { X = present?.Position is { Y: > -5 } boss && boss != default ? (boss.X + hero.Position.X) / 2
            : hero.Position.X };
        for (var i = 0; i < All.Length; i++)
            if (Input.WentDown(Key.Digit1 + i)) Bring(All[i]);
        if (Input.WentDown(Key.K)) Kill();
        for (var i = 0; i < attackKeys.Length; i++)
            if (Input.WentDown(attackKeys[i])) Attack(i);
    }

    /// <summary>The hero stands, and so does the boss until a key tells him what to do.</summary>
    void Wait()
    {
        (hero.AttackAllowed, hero.MovingTarget) = (false, hero.Position);
        (present as KQShellBossZorori)?.ChaseState.BehaviourDecider.StopCoroutine();
        (present as KQShellBossZiroruzDorga)?.BehaviourDecider.StopCoroutine();
        (present as BossDivuv)?.BehaviourDecider.StopCoroutine();
    }

    void Bring((string Name, Func<BossRing, IKQTeamMember?> Come) boss)
    {
        // Walks a copy, since enemies may leave the team during the loop. Units are despawned,
        // while other shells that still exist have their health set to zero.
        foreach (var enemy in Battle!.teamEnemy.ToArray())
        {
            if (enemy is KQShell unit) unit.despawn();
            else if (enemy is NoStateShellBase { Exists: true } plain) plain.Hp.rate = 0;
        }
        EventLog.Write($"-- {boss.Name}");
        present = boss.Come(this);
    }

    IKQTeamMember? Unit(Minion kind, float x) => Battle!.CreateMinion(kind, Battle.teamEnemy, At(x));

    /// <summary>
    /// Copies the template, lowered by below metres, and runs begin as a routine on the new
    /// structure itself. The template must exist and carry a T.
    /// </summary>
    T Structure<T>(string template, float x, Func<T, System.Collections.IEnumerator> begin, float below = 0) where T : JuskDefenceStatic
    {
        var it = Resources.Load<SceneObject>("Structures/" + template)!.Copy(start + new Vector3(x, -below, .5f), Quaternion.Identity).Get<T>()!;
        it.StartRoutine(begin(it));
        return it;
    }

    /// <summary>
    /// Puts the chickens on the ally team with the hero as owner. The first stands 9 metres left of
    /// the start, the others two metres further right per step of their enum value. Returning null
    /// leaves nobody present, so K and the attack keys do nothing.
    /// </summary>
    IKQTeamMember? Chicken()
    {
        foreach (var kind in (Minion[])[Minion.pet_chicken_Normal, Minion.pet_chicken_Scar, Minion.slave_pet_chicken_Bigger, Minion.slave_pet_chicken_Huge])
            if (Battle!.CreateMinion(kind, Battle.teamAlly, At(HeroAt - 5 + 2 * (kind - Minion.pet_chicken_Normal))) is PetChicken chicken)
                chicken.Owner = hero;
        return null;
    }

    /// <summary>With a small blow, since a great one would tear him to pieces.</summary>
    void Kill()
    {
        if (present == null) return;
        // Leaves 0.01 percent of the health, while the blow is worth 2 percent of the maximum: of
        // 1000, 0.1 is left and 20 is dealt.
        present.Hp.rate = .0001f;
        var blow = new KQMAttack { damage = present.Hp.max / 50, tags = [KQMAttack.Tag.ignoreArmor, KQMAttack.Tag.mustHit] };
        present.Hurt(new KQOffensive { attack = blow, Shell = hero, position = hero.Position }, new KQAttackArgs(hero));
    }

    void Attack(int number)
    {
        switch (present)
        {
            case KQShellBossZorori boss: Do(boss.ChaseState.BehaviourDecider, number, one => boss.state = one.State); break;
            case KQShellBossZiroruzDorga boss: Do(boss.BehaviourDecider, number, one => boss.StateMachine.Fire(one.State)); break;
            case BossDivuv boss: Do(boss.BehaviourDecider, number, boss.Do); break;
        }
    }

    void Do<T>(KQBehaviourDecider<T> decider, int number, Action<KQBehaviour<T>> act)
    {
        if (number >= decider.Behaviours.Count) return;
        present!.FaceRight = hero.Position.X > present.Position.X;
        var behaviour = decider.Behaviours[number];
        var condition = behaviour.HealthCondition;
        // Moves the health into the range that the attack belongs to, and no further than needed:
        // for 0.3 to 0.6, full health drops to 0.6 and 0.1 rises to 0.3.
        decider.Shell.Hp.rate = Math.Clamp(decider.Shell.Hp.rate, condition.min, condition.max);
        EventLog.Write($"-- attack {number + 1}");
        act(behaviour);
    }
}
