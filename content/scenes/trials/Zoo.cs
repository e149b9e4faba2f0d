/*
 * Stages small fights, one kind of minion at a time. A family key makes OnUpdate call Show, which
 * clears both teams, brings the kind and its company through Come, and adds an Opponent unless the
 * kind fights on our side. Beside that, the Oppose routine started in OnStart refills whichever
 * side has nobody left alive. The heroes flag decides who Opponent brings, and mind holds the
 * driver of the current hero.
 */
using System.Collections;

namespace Content.Scenes.Trials;

/// <summary>
/// A key brings the next kind of its family, with company where it needs some. Tab chooses who stands against it: officers, or
/// a hero who thinks for himself.
/// </summary>
sealed class Zoo : Component
{
    /// <summary>
    /// Kinds are the names of the resources that Come loads. Show takes the second family from the
    /// end for the friendly one, so a new family must not shift that place.
    /// </summary>
    internal static readonly (Key Key, string Name, string[] Kinds)[] Families =
    [
        (Key.Digit1, "胖妹", ["ZombieChobby_melee", "ZombieChobby_hook", "EliteChobby_melee", "ShadowChobby_melee"]),
        (Key.Digit2, "吐酸", ["ZombieChobby_ranged", "EliteChobby_ranged", "ChobbyRapid", "ShadowChobby_ranged", "ZombieChobbyRangedTurret"]),
        (Key.Digit3, "壯漢", ["ZombieBadass_melee", "EliteBadass_melee", "ShadowBadass_melee", "PoliceBadass_melee", "ZombieBadass_axe"]),
        (Key.Digit4, "機槍", ["ZombieBadass_gatling", "EliteBadass_gatling", "ShadowBadass_gatling", "PoliceBadass_gatling"]),
        (Key.Digit5, "刀女", ["ZombieBabe_Katana", "EliteBabe_chainsaw", "ShadowBabe_Katana", "PoliceBabe_katana", "PoliceBabe_chainsaw", "PoliceBabe_rifle"]),
        (Key.Digit6, "小型", ["ZombieOrvik", "ZombieOrvik_diddy", "ZombieOrvik_diddyPolice", "ShadowOrvik", "ZombieOrvik_mango", "Spiderling"]),
        (Key.Digit7, "骷髏", ["ZombieSkullAttack", "ZombieSkullDefence", "ZombieSkullRefection", "ZombieSkullSpeed"]),
        (Key.Digit8, "暗影", ["ShadowAssasin", "ZombiePotato", "Minion_Vadiz"]),
        (Key.Digit9, "友軍", ["CherryTurret", "CherryTitan", "storySherif", "storySherif_StateMachine", "Sherif_SpacePirate", "sheriff_Badass"]),
        (Key.Digit0, "警察", ["PoliceDidaDaZez_baton", "PoliceDidaDaZez_pistol", "PoliceChobby", "PoliceOrvik"]),
    ];

    /// <summary>Metres from the middle at which both sides come, and seconds after which somebody takes a fallen one's place.</summary>
    const float Apart = 3, NextOne = 2;

    /// <summary>How much more the opponents can take than usual, so that there is time to look.</summary>
    const float Tough = 900;
    const string Company = "ZombieDidaDaZez";

    [SceneSet(Needed = true)] public KQBattleManager? Battle;
    /// <summary>
    /// One counter for each family, so every family goes on where it was left. With three kinds,
    /// the presses give 0, 1, 2 and then 0 again.
    /// </summary>
    readonly int[] next = new int[Families.Length];
    KQGhostNPC? mind;
    bool heroes;

    protected override void OnStart() => StartRoutine(Oppose());

    protected override void OnUpdate()
    {
        // The mind is a plain object, and it gets its time from here.
        mind?.Update(Clock.Delta);
        if (Input.WentDown(Key.Tab))
        {
            heroes = !heroes;
            // Leaves both teams empty, and Oppose does nothing while both are. The new choice is
            // therefore seen with the next family key.
            Clear();
        }
        for (var i = 0; i < Families.Length; i++)
            if (Input.WentDown(Families[i].Key)) Show(Families[i].Kinds[next[i]++ % Families[i].Kinds.Length]);
    }

    void Clear()
    {
        // Let go before the units leave, so the next update doesn't steer a hero who is gone.
        mind = null;
        foreach (var team in Battle!.teams)
            foreach (var member in team.ToArray())
                if (member is KQShell unit) unit.despawn();
    }

    void Show(string kind)
    {
        Clear();
        EventLog.Write($"-- {kind}");
        var ours = Families[^2].Kinds.Contains(kind);
        if (ours) Come(Company, Battle!.teamEnemy, Apart);
        // A friendly kind comes on the left against an ordinary zombie; all others come on the
        // right as enemies.
        Come(kind, ours ? Battle!.teamAlly : Battle!.teamEnemy, ours ? -Apart : Apart);
        if (kind.StartsWith("ZombieSkull", StringComparison.Ordinal)) Come(Company, Battle!.teamEnemy, Apart / 2);
        if (!ours) Opponent();
    }

    /// <summary>
    /// The sign of aside decides both place and view: -3 stands left of the middle and faces right,
    /// 3 the reverse. Gives null if no shell could be spawned.
    /// </summary>
    KQShell? Come(string kind, KQTeam team, float aside)
    {
        var unit = MivolPoolPoolKit.spawn(Resources.Load<SceneObject>($"Shells/[{kind}]"), Transform.Position + new Vector3(aside, 0, 0),
            despawnAfter: 0)?.Get<KQShell>();
        unit?.initialize(team, appear: true);
        unit?.FaceRight = aside < 0;
        return unit;
    }

    /// <summary>There is always somebody to fight.</summary>
    IEnumerator Oppose()
    {
        while (true)
        {
            // The check runs every two seconds and doesn't start at a death, so a substitute comes
            // at most about two seconds later. A fallen friend is replaced by an Opponent, not by
            // his own kind.
            yield return new WaitSeconds(NextOne);
            if (Battle!.teamEnemy.Alives.Count > 0 && Battle.teamAlly.Alives.Count == 0) Opponent();
            if (Battle.teamAlly.Alives.Count > 0 && Battle.teamEnemy.Alives.Count == 0) Come(Company, Battle.teamEnemy, Apart);
        }
    }

    void Opponent()
    {
        var unit = heroes ? Hero() : Come("PoliceDidaDaZez_baton", Battle!.teamAlly, -Apart);
        unit?.AddBuff(new KQMBuff(KQMBuff.Ids.Attribute) { AttributeGroup = KQMAttribute.Group.increase_health_percent, value = Tough });
    }

    /// <summary>
    /// Makes the hero and a new mind for him, which replaces the one of a fallen predecessor.
    /// Without a hero it returns null, and Opponent then skips the buff.
    /// </summary>
    KQShellHero? Hero()
    {
        var hero = Battle!.CreateHeroWithoutNetwork(new KQBackendDataOtherHero { Name = KQMHero.Name.Vodi, Username = "" });
        if (hero == null) return null;
        hero.Position = Transform.Position - new Vector3(Apart, 0, 0);
        mind = new KQGhostNPC(hero, hero, 0, Battle.itemsDroppedOnGround);
        mind.Start(.5f);
        return hero;
    }
}
