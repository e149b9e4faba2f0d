/// <summary>A shadow that lies on the road without anybody who casts it. It strolls about near the hero, until it stands up.</summary>
public class LooseShadow : Component
{
    /// <summary>Metres a second, of a stroll and of who is called.</summary>
    const float Strolls = 1.3f, Runs = 5;

    /// <summary>Metres: from the hero, along the street and across, to where it goes, from where it shies away from him, and from its goal where it stops.</summary>
    const float Around = 5.5f, Across = 2, Shy = 1.3f, There = .2f;

    /// <summary>Seconds of one stroll, and degrees by which a shadow lies.</summary>
    const float Stroll = 3.5f, Lies = -90;
    const float AboveRoad = .02f;                                   // metres

    /// <summary>How much longer a shadow is than who casts it.</summary>
    const float Long = 1.6f;

    [SceneSet(Needed = true)] public Skeleton? Figure;

    /// <summary>Whose it is: to him it stays.</summary>
    [SceneSet] public KQShell? Caster;

    /// <summary>Where it belongs, once it is called.</summary>
    public Transform? Home;

    Vector3 goal;
    float until;

    protected override void OnUpdate()
    {
        if (Caster.IsAlive())
        {
            Transform.Position = Caster.PositionFeet + Vector3.UnitY * AboveRoad;
            return;
        }
        if (Hub.BattleManager is not { Destroyed: false, MyHero: { } hero }) return;
        var (feet, at) = (hero.PositionFeet, Transform.Position);
        var shies = Home == null && ((at - feet) with { Y = 0 }).Length() < Shy;
        if (Home != null) goal = Home.Position;
        else if (shies || Clock.Time > until)
            (goal, until) = (Ground.Nearest(feet + new Vector3(Chance.Looks.Range(-Around, Around), 0, Chance.Looks.Range(-Across, Across))), Clock.Time + Stroll);
        var way = (goal - at) with { Y = 0 };
        var fast = Home != null || way.Length() > Around;
        if (way.Length() < There) return;
        Figure!.FlipX = way.X < 0;
        Transform.Position = at + Vector3.Normalize(way) * ((fast ? Runs : Strolls) * Clock.Delta);
    }

    /// <summary>Lays a figure on the road, its feet towards the houses, as the sun would throw it.</summary>
    public static void Lay(Skeleton figure)
    {
        figure.Transform.LocalEuler = new(Lies, 0, 0);
        figure.Transform.LocalScale *= new Vector3(1, Long, 1);
        figure.Transform.Position += Vector3.UnitY * AboveRoad;
        var view = figure.Get<SkeletonView>()!;
        (view.Flat, view.Paint.Colour, view.Colour) = (true, new(.1f, .03f, .17f), new(1, 1, 1, .6f));
    }

    /// <summary>What somebody's shadow does when he doesn't look.</summary>
    public static void Of(KQShell unit, string motion)
    {
        var shadow = new SceneObject("Shadow");
        (shadow.Transform.Position, shadow.Transform.LocalScale) = (unit.PositionFeet, unit.skeletonAnimation.Transform.Scale);
        var figure = shadow.Add<Skeleton>(s => (s.Data, s.FlipX, s.StartAnimation) = (unit.skeletonAnimation.Data, unit.skeletonAnimation.FlipX, motion));
        shadow.Add<SkeletonView>();
        Lay(figure);
        shadow.Add<LooseShadow>(it => (it.Figure, it.Caster) = (figure, unit));
    }

    /// <summary>Somebody rises from the road as if he had been a shadow on it.</summary>
    public static IEnumerator Rise(Skeleton figure, float seconds)
    {
        for (var up = 0f; up < seconds && figure.IsAlive(); up += Clock.Delta)
        {
            figure.Transform.LocalEuler = new(Lies * (1 - up / seconds), 0, 0);
            yield return null;
        }
        if (figure.IsAlive()) figure.Transform.LocalEuler = default;
    }
}
