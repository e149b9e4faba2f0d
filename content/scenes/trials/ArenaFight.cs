using System.Collections;

namespace Content.Scenes.Trials;

/// <summary>Sends both crowds into the street, throws a fire into the thick of it, buries the left side's dead, and says who has won.</summary>
sealed class ArenaFight : Component
{
    /// <summary>Metres from the middle at which the sides come in, and their depth of the street.</summary>
    const float Apart = 6, Rank = .9f, Near = .8f, Far = 5.2f;

    /// <summary>Seconds between two arrivals of a side, between two fires, and for which the dead lie.</summary>
    const float Arrival = .35f, Fires = 9, Lying = 5;
    const float FireRadius = 2.2f;

    [SceneSet(Needed = true)] public KQBattleManager? Battle;
    [SceneSet] public Minion[] Police = [], Zombies = [];

    /// <summary>Heads on each side. Guns are worth more than claws.</summary>
    [SceneSet] public int Officers = 10, Dead = 10;
    [SceneSet] public float Middle;

    protected override void OnStart()
    {
        Transform.Position = new(Middle, 0, 0);
        StartRoutine(Fight());
        StartRoutine(Burn());
    }

    IEnumerator Fight()
    {
        for (var i = 0; i < Math.Max(Officers, Dead); i++)
        {
            if (i < Officers) Enter(Police[i % Police.Length], Battle!.teamAlly, -1, i);
            if (i < Dead) Enter(Zombies[i % Zombies.Length], Battle!.teamEnemy, 1, i);
            yield return new WaitSeconds(Arrival);
        }
        while (Battle!.teamAlly.Alives.Count > 0 && Battle.teamEnemy.Alives.Count > 0) yield return null;
        KQTeam winner = Battle.teamAlly.Alives.Count > 0 ? Battle.teamAlly : Battle.teamEnemy;
        EventLog.Write($"{winner.party} wins with {winner.Alives.Count} left");
        winner.win();
    }

    void Enter(Minion kind, KQTeam team, int side, int number)
    {
        var depth = Chance.Game.Range(Near, Far);
        var place = new Vector3(Middle + side * (Apart + number % 6 * Rank), KQShell.Hip, depth);
        if (Battle!.CreateMinion(kind, team, place) is not KQShell unit) return;
        unit.FaceRight = side < 0;
        if (team == Battle.teamAlly) unit.Died += (_, _) => StartRoutine(Bury(unit.Life));
    }

    /// <summary>Nobody else takes away who fell for the heroes' side.</summary>
    static IEnumerator Bury(LifeHandle dead)
    {
        yield return new WaitSeconds(Lying);
        if (dead.IsSame) dead.Instance!.Get<KQShell>()!.despawn();
    }

    /// <summary>Somebody always brings a bottle.</summary>
    IEnumerator Burn()
    {
        while (true)
        {
            yield return new WaitSeconds(Fires);
            var thrower = Battle!.teamAlly.Alives.FirstOrDefault();
            var victim = thrower == null ? null : KQObserver.Calculate(thrower.Position, Battle.teamEnemy).member;
            if (victim == null) continue;
            var place = victim.Position;
            KQShell.AttackWarning(place, KQShell.FX_WayWarning_Circle);
            yield return new WaitSeconds(1);
            var fire = new KQMAttack
            {
                damage = 25, radius = FireRadius, tags = [KQMAttack.Tag.fire, KQMAttack.Tag.explode], control = new(KQMControl.Type.blowaway, 0, 1),
                buffsAttach = [new KQMBuff(KQMBuff.Ids.OnFire) { value = .04f, duration = 5, prfabFxAttachFileName = "buffOnFire" }],
            };
            KQPool.spawnFx("ExplodeGround00", place - new Vector3(0, KQShell.Hip, 0));
            KQAudio.SpawnAudioSource(place, KQAudio.Group.explode);
            if (thrower!.Exists) KQBattle.CastAndSend(place, new KQOffensive { attack = fire, Shell = thrower, position = place }, null);
        }
    }

    /// <summary>The camera follows this place: the middle of those who still fight.</summary>
    protected override void OnUpdate()
    {
        var (sum, count) = (0f, 0);
        foreach (var team in Battle!.teams)
            foreach (var member in team.Alives)
                (sum, count) = (sum + member.Position.X, count + 1);
        if (count > 0) Transform.Position = new(sum / count, 0, 0);
    }
}
