/// <summary>Missions of the green city in which three policemen walk with the hero.</summary>
public abstract class GreenCityPatrol : KQGreenCityStoryManager
{
    /// <summary>Seconds: until the policemen set out, of their walk, and from the last word to the fight.</summary>
    const float UntilWalk = 5, OfWalk = 3, AfterTalk = .5f;

    [SceneSet(Minimum = 3)] public Transform[] Cop3Pos = [];

    /// <summary>The areas of the street, of which the scripts use the ways out.</summary>
    [SceneSet(Minimum = 1)] public KQSectionData[] Trigger = [];
    public KQShellMinion[] Cop3 = [];

    /// <summary>Those who stand at their posts already.</summary>
    protected KQShellMinion[] OnGuard()
    {
        Minion[] kinds = [Minion.PoliceOrvik, Minion.PoliceBabe_rifle, Minion.PoliceDidaDaZez_pistol];
        return [.. kinds.Zip(Cop3Pos, (kind, place) => npc(kind, place.Position)!)];
    }

    /// <summary>They come in from the left, and each goes to his post.</summary>
    protected IEnumerator WalkIn(Func<Transform[], KQShellMinion[]> team, string greeting = "")
    {
        BattleManager.FreePrisonerCamera();
        Cop3 = team(Cop3Pos);
        BattleManager.StoryMode();
        yield return new WaitSeconds(UntilWalk);
        for (var i = 0; i < Cop3.Length; i++) Cop3[i].MovingTarget = Cop3Pos[i].Position;
        if (greeting != "") MyHero?.Talk(greeting);
        yield return new WaitSeconds(OfWalk);
    }

    /// <summary>The usual opening: they walk in, somebody explains what this is about, and the first fight begins.</summary>
    protected IEnumerator Patrol(Func<Transform[], KQShellMinion[]> team, string words, string greeting = "")
    {
        yield return StartRoutine(WalkIn(team, greeting));
        BattleManager.PrisonCameraAtHeroPosition();
        yield return Dialouge(words);
        yield return new WaitSeconds(AfterTalk);
        BattleManager.ControlMode();
        SetOut();
        ClearToTriggerToNextSection(Trigger[0]);
    }

    /// <summary>From now on the policemen fight at the hero's side.</summary>
    protected void SetOut()
    {
        foreach (var cop in Living(Cop3)) Follow(cop);
    }

    /// <summary>Fights for the hero, or after him.</summary>
    protected void Follow(KQShellMinion unit)
    {
        unit.state = unit.StateIdle;
        unit.pathfinding = true;
        unit.Owner = MyHero;
    }

    /// <summary>A fight in the present area; the way out leads to the next one.</summary>
    protected IEnumerator NextArea(int area, float after)
    {
        BattleManager.PrisonCameraAtHeroPosition();
        yield return new WaitSeconds(after);
        ClearToTriggerToNextSection(Trigger[area]);
    }

    /// <summary>At each place a policeman and, so many metres to the right, his opponent. The places follow.</summary>
    protected (KQShellMinion[] Police, KQShellMinion[] Opponents) Duels(Transform[] places, float apart, Minion police, Minion opponent)
    {
        var pairs = places.Select(place =>
        {
            var cop = Extra(police, place, BattleManager.teamHero);
            cop.state = cop.StateIdle;
            place.Position += Vector3.UnitX * apart;
            return (Cop: cop, Opponent: Extra(opponent, place, BattleManager.teamEnemy));
        }).ToArray();
        return ([.. pairs.Select(pair => pair.Cop)], [.. pairs.Select(pair => pair.Opponent)]);
    }

    /// <summary>Where somebody stands who belongs to the picture until the fight begins.</summary>
    protected KQShellMinion Extra(Minion kind, Transform place, KQTeam team)
    {
        var unit = npcMinion(kind, place.Position, team)!;
        unit.Position = place.Position;
        return unit;
    }
}
