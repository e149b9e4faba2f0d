/// <summary>A shadow that lies on the road without anybody who casts it. It strolls about near the hero, until it stands up.</summary>
public class LooseShadow : Component
{
    /// <summary>Metres a second, of a stroll and of who is called; metres from the hero to which it goes, and from where it shies away.</summary>
    const float Strolls = 1.3f, Runs = 5, Around = 5.5f, Shy = 1.3f;

    /// <summary>Seconds of one stroll, and degrees by which a shadow lies.</summary>
    const float Stroll = 3.5f, Lies = -90;

    [SceneSet(Needed = true)] public Skeleton? Figure;

    /// <summary>Where it belongs, once it is called.</summary>
    public Transform? Home;

    Vector3 goal;
    float until;

    protected override void OnUpdate()
    {
        if (Hub.BattleManager is not { Destroyed: false, MyHero: { } hero }) return;
        var (feet, at) = (hero.PositionFeet, Transform.Position);
        var shies = Home == null && ((at - feet) with { Y = 0 }).Length() < Shy;
        if (Home != null) goal = Home.Position;
        else if (shies || Clock.Time > until)
            (goal, until) = (Ground.Nearest(feet + new Vector3(Chance.Looks.Range(-Around, Around), 0, Chance.Looks.Range(-2, 2))), Clock.Time + Stroll);
        var way = (goal - at) with { Y = 0 };
        var fast = Home != null || way.Length() > Around;
        if (way.Length() < .2f) return;
        Figure!.FlipX = way.X < 0;
        Transform.Position = at + Vector3.Normalize(way) * ((fast ? Runs : Strolls) * Clock.Delta);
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
