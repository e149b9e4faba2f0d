/// <summary>
/// Something in the street that is dangerous for whoever stands there, hero or zombie. It comes only while somebody fights,
/// again and again, and each time tells where. What it takes is a share of the full health, so it stays as hard in better things.
/// </summary>
public abstract class Peril : Component
{
    /// <summary>Seconds of fighting until it comes first, and from then on.</summary>
    [SceneSet] public float First = 4, Pause = 11;

    /// <summary>Metres along the street between which the hero must be.</summary>
    [SceneSet] public float From = float.NegativeInfinity, To = float.PositiveInfinity;

    /// <summary>Shares of the full health that one blow takes. A boss whom it would fell is left to the heroes.</summary>
    [SceneSet] public float HurtsHeroes = .2f, HurtsZombies = .5f, HurtsBosses = .06f;

    /// <summary>Heroes whom it has hit since it was announced.</summary>
    readonly HashSet<KQShellHero> struck = [];

    protected static KQBattleManager Battle => Hub.BattleManager!;

    /// <summary>While somebody talks nobody can step aside, and nothing comes on stage that has only been announced. Who has won has won.</summary>
    protected static bool InPlay => Hub.BattleManager is { Destroyed: false, FightGoesOn: true };

    protected override void OnStart() => StartRoutine(Life());

    IEnumerator Life()
    {
        for (var wait = First; ; wait -= Clock.Delta)
        {
            while (!Fighting) yield return null;
            if (wait > 0)
            {
                yield return null;
                continue;
            }
            struck.Clear();
            yield return StartRoutine(Come(Battle.MyHero!));
            wait = Pause;
        }
    }

    /// <summary>Somebody is in the picture. The next troop may be on its way while he stands at an open way out and reads a shop's sign.</summary>
    bool Fighting => InPlay && Battle is { MyHero: { Dead: false } hero } && hero.Position.X >= From && hero.Position.X <= To
        && Battle.teamEnemy.Alives.Any(static enemy => Battle.Shows(enemy.Position));

    /// <summary>It announces itself, strikes and goes.</summary>
    protected abstract IEnumerator Come(KQShellHero hero);

    /// <summary>
    /// Heroes and enemies are hit; policemen who are led through the street know it and duck. Nobody who dashes is there to be
    /// hit. A hero is hit once each time it comes, and never while he can't step aside.
    /// </summary>
    protected void Strike(Vector3 from, Func<KQShell, bool> hits, KQMControl.Type reaction)
    {
        if (!InPlay) return;
        foreach (var unit in Battle.teamHero.Alives.OfType<KQShellHero>().Concat<KQShell>(Battle.teamEnemy.Alives.OfType<KQShell>()).ToArray())
        {
            if (!unit.AttackReceiver.active || unit is KQShellHero { Reels: true } || !hits(unit)) continue;
            if (unit is KQShellHero hero && !struck.Add(hero)) continue;
            var share = unit switch { KQShellHero => HurtsHeroes, KQShellBoss => HurtsBosses, _ => HurtsZombies };
            if (unit is KQShellBoss && unit.Hp.rate <= share) continue;
            var blow = new KQMAttack { id = GetType().Name, damage = unit.Hp.max * share, tags = [KQMAttack.Tag.ignoreArmor], control = new(reaction, 0, 1) };
            unit.Hurt(new KQOffensive { attack = blow, position = from }, null);
        }
    }

    /// <summary>Something comes down at a place. Its effect shows where, and lands after so many seconds.</summary>
    protected IEnumerator Blow(Vector3 at, string effect, float falls, float radius, KQMControl.Type reaction, string sound)
    {
        var place = Ground.Nearest(at);
        KQPool.spawnFx(effect, place);
        yield return new WaitSeconds(falls);
        KQAudio.Play3D(place, sound, 1);
        Strike(place, unit => Within(place, unit, radius), reaction);
    }

    protected static bool Within(Vector3 place, KQShell unit, float radius) => ((unit.PositionFeet - place) with { Y = 0 }).LengthSquared() < radius * radius;
}
