/*
 * Puts dangers into a street and hands back the component of each, for a script to work with.
 * Those that need a picture or a figure make it first, hidden at the hero's start, and pass it to
 * Peril, which makes a separate object for the danger itself. LooseShadow goes its own way: it
 * takes a figure at a given place and adds itself to that.
 */
namespace Content.Scenes.Stages;

/// <summary>What is dangerous in a street for heroes and zombies alike. Each comes while somebody fights, and says where.</summary>
public sealed partial class StageSet
{
    public GiantFoot GiantFoot(Action<GiantFoot>? fields = null)
    {
        var foot = Prop("giant_foot", Start, shown: false);
        return Peril(fields, it => it.Foot = foot);
    }

    public SawBlade SawBlade(Action<SawBlade>? fields = null)
    {
        var blade = Prop("saw_blade", Start, shown: false);
        var saw = blade.Add<AudioSource>(a => (a.Clip, a.SpatialBlend, a.MaxDistance) = (Resources.Load<AudioClip>("Audio/sawBlade"), 1, 20));
        // The wheel is the prop's first child, the "Picture" that Prop puts under it; First throws
        // if there is none.
        return Peril(fields, it => (it.Body, it.Wheel, it.Rolling) = (blade, blade.Transform.Children.First(), saw));
    }

    public PoliceCar PoliceCar(Action<PoliceCar>? fields = null) => Runaway("police_car", fields);

    public Taxi Taxi(Action<Taxi>? fields = null) => Runaway("taxi", fields);

    T Runaway<T>(string prop, Action<T>? fields) where T : Runaway, new()
    {
        var car = Prop(prop, Start, shown: false);
        return Peril(fields, it => it.Body = car);
    }

    public LiveWire LiveWire(Action<LiveWire>? fields = null) => Peril(fields);

    public Gale Gale(Action<Gale>? fields = null) => Peril(fields);

    public Stalker Stalker(string role, Action<Stalker>? fields = null)
    {
        var figure = Actor(role, Start, shown: false);
        var view = figure.Get<SkeletonView>()!;
        (view.Rim, view.Foremost) = (new(1, .25f, .4f), true);
        return Peril(fields, it => it.Figure = figure);
    }

    public LooseShadow LooseShadow(string role, float x, float z)
    {
        var figure = Figure(role, x, z, "whole_Walk").Get<Skeleton>()!;
        // Inside this class the bare name means the method, so global:: is needed to reach the
        // type.
        global::LooseShadow.Lay(figure);
        return figure.Object.Add<LooseShadow>(it => it.Figure = figure);
    }

    static T Peril<T>(Action<T>? fields, Action<T>? parts = null) where T : Peril, new() => Make(typeof(T).Name, With<T>(it =>
    {
        // Parts go first, so that the caller's fields find them set and have the last word.
        parts?.Invoke(it);
        fields?.Invoke(it);
    })).Get<T>()!;
}
