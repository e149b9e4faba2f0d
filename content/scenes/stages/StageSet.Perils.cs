namespace Content.Scenes.Stages;

/// <summary>What is dangerous in a street for heroes and zombies alike. Each comes while somebody fights, and says where.</summary>
public sealed partial class StageSet
{
    public GiantFoot GiantFoot(Action<GiantFoot>? fields = null)
    {
        var foot = Prop("giant_foot", Start, shown: false);
        return Peril<GiantFoot>(it => it.Foot = foot, fields);
    }

    public SawBlade SawBlade(Action<SawBlade>? fields = null)
    {
        var blade = Prop("saw_blade", Start, shown: false);
        return Peril<SawBlade>(it => (it.Body, it.Wheel) = (blade, blade.Transform.Children.First()), fields);
    }

    public PoliceCar PoliceCar(Action<PoliceCar>? fields = null)
    {
        var car = Prop("police_car", Start, shown: false);
        return Peril<PoliceCar>(it => it.Body = car, fields);
    }

    public LiveWire LiveWire(Action<LiveWire>? fields = null) => Peril<LiveWire>(static _ => { }, fields);

    public Gale Gale(Action<Gale>? fields = null) => Peril<Gale>(static _ => { }, fields);

    public Stalker Stalker(string role, Action<Stalker>? fields = null)
    {
        var figure = Actor(role, Start, shown: false);
        figure.Get<SkeletonView>()!.Rim = new(1, .25f, .4f);
        return Peril<Stalker>(it => it.Figure = figure, fields);
    }

    public LooseShadow LooseShadow(string role, float x, float z)
    {
        var figure = Figure(role, x, z, "whole_Walk").Get<Skeleton>()!;
        global::LooseShadow.Lay(figure);
        return figure.Object.Add<LooseShadow>(it => it.Figure = figure);
    }

    static T Peril<T>(Action<T> parts, Action<T>? fields) where T : Peril, new() => Thing(typeof(T).Name, With<T>(it =>
    {
        parts(it);
        fields?.Invoke(it);
    })).Get<T>()!;
}
