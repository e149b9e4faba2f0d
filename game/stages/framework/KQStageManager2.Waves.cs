/// <summary>Where waves come from, and when: the next one as soon as the present one is worn down.</summary>
public abstract partial class KQStageManager2
{
    /// <summary>Metres: from the camera's middle and from the walls of who is protected; the rings in which a wave stands; how high above a place its ground is looked for.</summary>
    const float Aside = 10, RingAside = 2, RingCentre = 4, LookDownFrom = 1;
    const int PlacesInRing = 20;

    /// <summary>Metres above who lies there, and seconds until he gets up.</summary>
    const float AboveLair = .8f, UntilAwake = 1;

    /// <summary>The chance that the side changes while somebody is protected.</summary>
    const float OtherSide = .3f;

    /// <summary>Seconds: until the attack from the back, from the end of a wave to the first look at it, between two looks, from the banner to the last queue, until a section's scenery changes.</summary>
    const float UntilBackAttack = 3, UntilFirstLook = 2, BetweenLooks = 1, UntilLastQueue = 3, UntilEntered = 1;

    /// <summary>The mean health of the enemies below which the next wave comes.</summary>
    const float WornDown = .4f;

    static readonly Vector3 exitSize = new(1, 60, 60);

    IEnumerator? _ClearCheckTimeline;
    int _enumeratorQueue = -1, _enumeratorTroop;

    /// <summary>The first wave of the present queue came before its clear call.</summary>
    bool ahead;

    /// <summary>Those who attack from the back are on their way.</summary>
    bool moreBehind;

    /// <summary>Where the last way out lay. Some lead back on purpose.</summary>
    float lastWayOut = float.NegativeInfinity;

    /// <summary>Where the next wave has been waiting in the picture all the time, in place of its pattern.</summary>
    protected Vector3[]? Lair;

    public override bool Decided => InLastFight && !Releasing && !moreBehind && (_enumeratorQueue < 0 || _enumeratorTroop + 1 >= Queue.Count);

    TroopClearedQueue Queue => TroopQueues[_enumeratorQueue];

    // Clear calls: each sends in the next queue

    public override void ClearToNextSection() => ReleaseTroopsAndClear(Onward());
    public void ClearToNextSectionWithoutChangeCameralWall() => ClearToNextSection();

    public override void ClearToVictory()
    {
        BattleManager.UIEnemyIncoming();
        MivolAlarm.Invoke(() => ReleaseTroopsAndClear(BattleManager.victory), UntilLastQueue);
    }

    public void ClearToTriggerToNextSection(MivolEventCollider trigger)
    {
        BattleManager.PrisonCameraAtHeroPosition();
        HoldBefore(trigger);
        if (trigger.Transform.Position.X < lastWayOut) HoldHere();
        ReleaseTroopsAndClear(() => LeadOn(trigger, changeWall: true));
    }

    public override void ClearToTriggerToNextSection(KQSectionData data) => ClearToTriggerToNextSection(data.ExitTrigger!);

    /// <summary>The way out is made on the right, where the street goes on.</summary>
    public void ClearToTriggerToNextSection()
    {
        BattleManager.PrisonCameraAtHeroPosition();
        var exit = new SceneObject("AutoTrigger");
        exit.Transform.Position = FurtherOn;
        exit.Transform.LocalScale = exitSize;
        exit.Add<Collider>(c => (c.Shape, c.Size, c.Trigger) = (ColliderShape.Box, Vector3.One, true));
        ClearToTriggerToNextSection(exit.Add<MivolEventCollider>());
    }

    /// <summary>On the right, beyond the picture. At the end of the street there is no walking further.</summary>
    Vector3 FurtherOn => HeroPosition with
    {
        X = Ground.Nearest(HeroPosition with { X = (BattleManager.cameraPrisoner is { } walls && float.IsFinite(walls.right) ? walls.right : HeroPosition.X) + Aside }).X,
    };

    public void ClearToTriggerToNextSectionWithoutWallChange(MivolEventCollider trigger) =>
        ReleaseTroopsAndClear(() => LeadOn(trigger, changeWall: false));

    public IEnumerator sectionTriggerGo(KQSectionData trigger, bool wall) => Fight(() =>
    {
        trigger.Enter();
        if (wall) ClearToTriggerToNextSection(trigger);
        else ClearToTriggerToNextSectionWithoutWallChange(trigger.ExitTrigger!);
    }, after: UntilEntered);

    /// <summary>Opens the way out. If only a fight waits behind it, its first wave sets off as well and meets the hero halfway; who protects somebody is left with him.</summary>
    void LeadOn(MivolEventCollider way, bool changeWall)
    {
        // Who has run ahead has been there: nobody walks back to a way out only to turn round again.
        var x = way.Transform.Position.X;
        if (x > lastWayOut && x < HeroPosition.X - Aside) way.Transform.Position = way.Transform.Position with { X = FurtherOn.X };
        lastWayOut = MathF.Max(lastWayOut, x);
        HeroTriggerToNextSection(way, changeWall);
        var next = BattleManager.CurrentSection + 1;
        if (!Protecting && next < Sections.Length && Sections[next] is PureFight) SendAhead(way.Transform.Position.X);
    }

    /// <summary>The next queue's first wave comes now, from that place or from beyond the edge of the picture; its clear call goes on from there.</summary>
    protected void SendAhead(float from = float.NegativeInfinity)
    {
        if (ahead || _enumeratorQueue + 1 >= TroopQueues.Count) return;
        ahead = true;
        NextQueue();
        var middle = BattleManager.cameraPrisoner.OrNull()?.Transform.Position ?? HeroPosition;
        var left = float.IsFinite(from) && from < HeroPosition.X;
        middle.X = left ? MathF.Min(from, middle.X - Aside) : MathF.Max(from, middle.X + Aside);
        ReleaseTroop(static () => { }, NearRandomPositions(middle, RingAside));
    }

    /// <summary>The last talk before a fight. During its last line the first wave walks in, so nobody waits for the first blow.</summary>
    protected IEnumerator TalkBeforeFight(string group)
    {
        var talk = Dialouge(group);
        while (BattleManager.DialoguePortrait is { MoreToSay: true }) yield return null;
        WalkIn(Then(() => SendAhead()));
        yield return talk;
    }

    public void ReleaseTroopsAndClear(Action then)
    {
        if (ahead)
        {
            ahead = false;
            if (_enumeratorTroop + 1 < Queue.Count && EnemyTeamHpRate() < WornDown) ClearCheck(then);
            else Watch(then)();
            return;
        }
        if (_enumeratorQueue + 1 >= TroopQueues.Count) throw new IndexOutOfRangeException($"this stage has {TroopQueues.Count} troop queues, one for each clear call");
        MivolAlarm.Cancel(_ClearCheckTimeline);
        NextQueue();
        release(Watch(then));
        BattleManager.UIPositionWanring();
    }

    void NextQueue()
    {
        _enumeratorQueue++;
        _enumeratorTroop = 0;
        if (_enumeratorQueue + 1 == TroopQueues.Count) LastFight();
    }

    /// <summary>Begins when the whole wave is there, unless a later section has sent in its own meanwhile.</summary>
    Action Watch(Action then)
    {
        var queue = _enumeratorQueue;
        return () =>
        {
            if (queue == _enumeratorQueue) MivolAlarm.Coroutine(_ClearCheckTimeline = ClearCheckTimeline(then));
        };
    }

    public IEnumerator ClearCheckTimeline(Action AfterCleared)
    {
        yield return new WaitSeconds(UntilFirstLook);
        while (Hub.BattleManager.IsAlive())
        {
            if (EnemyTeamHpRate() < WornDown && ClearCheck(AfterCleared))
            {
                AfterCleared();
                yield break;
            }
            yield return new WaitSeconds(BetweenLooks);
        }
    }

    /// <summary>Sends in the next wave, which brings a new watch; after the last one, or once the mission is decided, tells whether nobody is left.</summary>
    public bool ClearCheck(Action afterClear)
    {
        if (_enumeratorTroop + 1 >= Queue.Count || Over) return !Releasing && BattleManager.teamEnemy.Alives.Count == 0;
        _enumeratorTroop++;
        MivolAlarm.Cancel(_ClearCheckTimeline);
        release(Watch(afterClear));
        return false;
    }

    /// <summary>A boss may fall before all waves have come. The others don't walk into the cheers.</summary>
    bool Over => BattleManager is { FightIsOver: true };

    public float EnemyTeamHpRate()
    {
        if (Hub.BattleManager.IsGone()) return 0;
        var alive = BattleManager.teamEnemy.Alives;
        return alive.Count == 0 ? 0 : alive.Average(enemy => enemy.Hp.rate);
    }

    // How a wave comes in

    public void release(Action finished)
    {
        if (Lair is { } places)
        {
            Lair = null;
            Alarm(places, () => ReleaseTroop(finished, places));
            return;
        }
        var wave = Queue[_enumeratorTroop];
        var pattern = Turned(wave.Positoins.Count == 0 ? Pattern.Right : wave.Positoins[Chance.Game.Range(0, wave.Positoins.Count)]);
        if (Protecting && pattern == Pattern.Center) pattern = Pattern.Both;
        else if (Protecting && pattern == Pattern.Right && Chance.Game.Value < OtherSide) pattern = Pattern.Left;

        if (pattern == Pattern.BackAttack) backattack(finished, PositionsPattern(Pattern.Right), PositionsPattern(Pattern.Left));
        else if (pattern == Pattern.BackAttackLeft) backattack(finished, PositionsPattern(Pattern.Left), PositionsPattern(Pattern.Right));
        else ReleaseTroop(finished, PositionsPattern(pattern));
    }

    /// <summary>Each place shows for a moment that somebody will stand up there.</summary>
    static void Alarm(Vector3[] places, Action then)
    {
        foreach (var place in places) KQPool.spawnFx(KQShell.fxDangerWarning, place + Vector3.UnitY * AboveLair);
        KQAudio.Play2D(KQAudio.Group.zombieRoar);
        MivolAlarm.Invoke(then, UntilAwake);
    }

    /// <summary>Nobody comes out of the wall that the camera leans on.</summary>
    Pattern Turned(Pattern pattern) => (pattern, BattleManager.cameraPrisoner?.Status) switch
    {
        (Pattern.Left, MivolConstraintFixedStepPrisoner.PrisonerStatus.Left) => Pattern.Right,
        (Pattern.Right, MivolConstraintFixedStepPrisoner.PrisonerStatus.Right) => Pattern.Left,
        _ => pattern,
    };

    bool Protecting => BattleManager.teamHero.Alives.Any(member => member.Role == KQBattle.Role.protectee);

    public void backattack(Action finished, Vector3[] front, Vector3[] back)
    {
        moreBehind = true;
        ReleaseTroop(() => MivolAlarm.Invoke(Behind, UntilBackAttack), front);

        void Behind()
        {
            moreBehind = false;
            if (Over) finished();
            else SpawnTrooop(new(new Pair(Minion.ZombieOrvik, 1), new Pair(Minion.ZombieOrvik_diddy, 2)), finished, SpawnMinion, back);
        }
    }

    public Vector3[] PositionsPattern(Pattern choosen)
    {
        var walls = BattleManager.cameraPrisoner;
        var middle = walls.OrNull()?.Transform.Position ?? HeroPosition;
        if (choosen == Pattern.Center) return NearRandomPositions(middle, RingCentre);

        Vector3 right = middle + Vector3.UnitX * Aside, left = middle - Vector3.UnitX * Aside;
        if (walls.IsAlive() && Protecting)
        {
            if (float.IsFinite(walls.right)) right.X = walls.right + Aside;
            if (float.IsFinite(walls.left)) left.X = walls.left - Aside;
        }
        var (rightSet, leftSet) = (NearRandomPositions(right, RingAside), NearRandomPositions(left, RingAside));
        var fromRight = FromOutside(right) ? rightSet : leftSet;
        var fromLeft = FromOutside(left) ? leftSet : fromRight;
        return choosen switch
        {
            Pattern.Left or Pattern.BackAttackLeft => fromLeft,
            Pattern.Both => [.. fromRight, .. fromLeft],
            _ => fromRight,
        };
    }

    /// <summary>The street goes on there, beyond the picture. At its end a wave would stand at the wall all of a sudden.</summary>
    bool FromOutside(Vector3 place) => Physics.Ray(place + Vector3.UnitY * LookDownFrom, -Vector3.UnitY, out _)
        && (!Ground.Exists || BattleManager.cameraPrisoner.IsGone() || !BattleManager.Shows(Ground.Nearest(place)));

    /// <summary>In a ring between the radius and twice the radius.</summary>
    public static Vector3[] NearRandomPositions(Vector3 origin, float radius)
    {
        var places = new Vector3[PlacesInRing];
        for (var i = 0; i < places.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(Chance.Game.Value * MathF.Tau);
            places[i] = origin + new Vector3(cos, 0, sin) * (radius + Chance.Game.Value * radius);
        }
        return places;
    }
}
