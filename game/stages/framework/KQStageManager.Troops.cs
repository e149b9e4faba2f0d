/// <summary>The stage's enemies stand in a table. Each release sends in the next entry.</summary>
public abstract partial class KQStageManager
{
    /// <summary>Seconds between two of a troop.</summary>
    const float BetweenMinions = .2f;

    /// <summary>Metres above the ground at which they come.</summary>
    const float AboveGround = 1.1f;

    int _indexTroop, IndexForDropItem, releasing;
    Troop[]? _troops;

    /// <summary>Somebody of a troop is still to come.</summary>
    protected bool Releasing => releasing > 0;

    /// <summary>The table, in the order of release.</summary>
    public abstract Troop[] troopsCalledOnlyOnce { get; }
    public Troop[] troops => _troops ??= troopsCalledOnlyOnce;

    /// <summary>Every enemy that may carry loot, in the order in which they come: their places are the drop indices.</summary>
    public virtual IReadOnlyList<Minion> MinionsWillDropItem =>
        [.. troops.SelectMany(troop => troop.Pairs).SelectMany(pair => Enumerable.Repeat(pair.Minion, pair.Count))];

    public virtual void onMinionSpawned(IKQTeamMember shell, int index) { }

    /// <summary>A troop will be at these places in a moment. Somebody else may come with it.</summary>
    protected virtual void TroopComes(Vector3[] places) { }

    /// <summary>At one of these places.</summary>
    public virtual void ReleaseTroop(params Transform[] locations) => ReleaseTroop(MIVOL.Utility.choose(locations)!, static () => { });

    /// <summary>
    /// One troop at each place, with a pause between two:
    /// <code>foreach (var pause in ReleaseInTurn(.5f, places)) yield return pause;</code>
    /// </summary>
    protected IEnumerable<WaitSeconds> ReleaseInTurn(float seconds, params Transform?[] places)
    {
        for (var i = 0; i < places.Length; i++)
        {
            if (i > 0) yield return new WaitSeconds(seconds);
            ReleaseTroop(places[i]!);
        }
    }

    /// <summary>One troop at each place at once.</summary>
    protected void ReleaseTogether(params Transform?[] places)
    {
        foreach (var place in places) ReleaseTroop(place!);
    }

    /// <summary>
    /// A section that is nothing but a fight: its steps one after another, then everybody must be beaten.
    /// <code>Assault(ReleaseInTurn(.5f, places), Pause(4), AtOnce(places))</code>
    /// </summary>
    protected IEnumerator Assault(params IEnumerable<WaitSeconds>[] steps)
    {
        foreach (var pause in steps.SelectMany(step => step)) yield return pause;
        ClearToNextSection();
    }

    protected static IEnumerable<WaitSeconds> Pause(float seconds)
    {
        yield return new(seconds);
    }

    /// <summary>Something that happens between two steps.</summary>
    protected static IEnumerable<WaitSeconds> Then(Action staging)
    {
        staging();
        yield break;
    }

    protected IEnumerable<WaitSeconds> AtOnce(params Transform?[] places)
    {
        ReleaseTogether(places);
        yield break;
    }

    /// <summary>Around a place: at it and at its children.</summary>
    public void ReleaseTroop(Transform location, Action finished) =>
        ReleaseTroop(finished, location.Position, [.. location.Children.Select(child => child.Position)]);

    void ReleaseTroop(Action finished, Vector3 first, Vector3[] others) => ReleaseTroop(finished, [first, .. others]);

    public void ReleaseTroop(Action finished, Vector3[] positions)
    {
        if (_indexTroop >= troops.Length) throw new InvalidOperationException($"_indexTroop:{_indexTroop} >= troops.Length:{troops.Length}");
        TroopComes(positions);
        SpawnTrooop(troops[_indexTroop++], finished, SpawnMinionWithDropIndex, positions);
    }

    public Routine SpawnTrooop(Troop troop, Action finished, Func<Minion, Vector3, IKQTeamMember?> spawnMinion, Vector3[] positions) =>
        MivolAlarm.Coroutine(_SpawnTrooop(troop, finished, positions, spawnMinion));

    IEnumerator _SpawnTrooop(Troop troop, Action finished, Vector3[] positions, Func<Minion, Vector3, IKQTeamMember?> spawnMinion)
    {
        var places = MIVOL.Utility.GetShuffled(positions);
        var next = 0;
        releasing++;
        try
        {
            foreach (var pair in troop.Pairs)
                for (var i = 0; i < pair.Count; i++)
                {
                    yield return new WaitSeconds(BetweenMinions);
                    if (BattleManager.FightIsOver) continue;        // a boss may fall before all have come
                    spawnMinion(pair.Minion, places[next++ % places.Count]);
                }
        }
        finally
        {
            releasing--;
        }
        finished();
        OnEnemyClear();
    }

    public IKQTeamMember? SpawnMinionWithDropIndex(Minion minion, Vector3 position)
    {
        var unit = SpawnMinion(minion, position);
        if (unit != null) onMinionSpawned(unit, unit.IndexForDropItem);
        if (unit is not KQShell shell) return unit;
        if (walkingIn) Threaten(shell);
        party?.Join(shell);
        return unit;
    }

    public IKQTeamMember? SpawnMinion(Minion minionId, Vector3 position)
    {
        var place = Ground.Nearest(position) + new Vector3(0, AboveGround, 0);
        if (BattleManager.CreateMinion(minionId, BattleManager.teamEnemy, place) is not { } unit) return null;
        unit.IndexForDropItem = IndexForDropItem++;
        // In the picture he climbs out of the ground: else he would stand there out of nothing.
        if (BattleManager.Hides(place)) unit.BattleMode();
        return unit;
    }
}
