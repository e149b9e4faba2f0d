namespace Content.Scenes.Stages;

/// <summary>Who stands in the street before the battle has begun, and where its troops come.</summary>
public sealed partial class StageSet
{
    /// <summary>Steps of this share of the stretch never meet: who comes next comes from elsewhere.</summary>
    const float GoldenStep = .618034f;

    /// <summary>Metres by which troops come nearer or farther than the middle.</summary>
    const float Aside = 1.1f;

    /// <summary>So many places of troops, all over a stretch of the street.</summary>
    public Transform[] Spawns(string name, int count, float from, float to, bool inTurn = false)
    {
        var places = new Transform[count];
        for (var i = 0; i < count; i++)
            places[i] = Spawn($"{name} {i}", from + (to - from) * (inTurn ? (i + .5f) / count : (i + .5f) * GoldenStep % 1), Middle + (i % 3 - 1) * Aside);
        return places;
    }

    /// <summary>The same for scripts that have a field for each: "A B O12" with the prefix "_pos" fills _posA, _posB and _posO12.</summary>
    public void Spawns(KQStageManager script, string prefix, string names, float from, float to, bool inTurn = false) =>
        Fill(script, prefix, names, Spawns(prefix, names.Split(' ').Length, from, to, inTurn));

    public static void Fill(KQStageManager script, string prefix, string names, IEnumerable<Transform> places)
    {
        foreach (var (name, place) in names.Split(' ').Zip(places))
            (script.GetType().GetField(prefix + name) ?? throw new ArgumentException($"{script.GetType().Name} has no place \"{prefix}{name}\"")).SetValue(script, place);
    }

    public SceneObject Effect(string name, float x, float z = Middle, bool shown = false)
    {
        var effect = Make(name, At(x, 0, z), With<Particles>(p => p.Effect = name));
        effect.SetActive(shown);
        return effect;
    }

    /// <summary>A sound that a script plays.</summary>
    public AudioSource Sound(string path) => Make(path, With<AudioSource>(a => a.Clip = Resources.Load<AudioClip>(path))).Get<AudioSource>()!;

    /// <summary>Under one parent: hidden and shown together.</summary>
    public SceneObject Cast(string name, bool shown, params IEnumerable<Component> members)
    {
        var group = Vocabulary.Group(name, members.Select(member => member.Object));
        group.SetActive(shown);
        return group;
    }

    /// <summary>A figure that scripts lead. It looks to the right.</summary>
    public Skeleton Actor(string role, float x, float z = Middle, string motion = "whole_Idle", bool shown = true, string look = "")
    {
        var actor = Figure(role, x, z, motion);
        actor.Transform.Position -= new Vector3(0, Skeleton.FootLine, 0);
        actor.SetActive(shown);
        var figure = actor.Get<Skeleton>()!;
        figure.Data = new(role, look);
        return figure;
    }

    /// <summary>A fighter who waits until a script gives him a side. Until then he stands there and looks to the left.</summary>
    public T Fighter<T>(Minion kind, float x, float z = Middle, bool shown = true, string motion = "whole_Idle", bool left = true, bool loop = true) where T : KQShell
    {
        var unit = Unit<T>(kind, x, z, shown);
        var figure = FigureOf(unit);
        (figure.StartAnimation, figure.StartLoop, figure.FlipX) = (motion, loop, left);
        return unit;
    }

    public static Skeleton FigureOf(KQShell unit) => unit.Get<KQFactoryMinionLinker>()!.skeletonAnimation!;
    public static Skeleton[] Figures(IEnumerable<KQShell> units) => [.. units.Select(FigureOf)];

    /// <summary>Once it is enabled, the actor leaves the picture: so many metres, to the left if negative.</summary>
    public Animator Leaving(Component actor, float way, float seconds, string state = "leave")
    {
        var carrier = Make(actor.Object.Name + " leaves", actor.Object,
            With<Animator>(a => (a.Enabled, a.Clips) = (false, new AnimatorClips(state).State(state, seconds, s => s.Move("", default, new(way, 0), ease: Ease.In)))));
        return carrier.Get<Animator>()!;
    }

    /// <summary>A card that explains something, and the darkness behind it. The script shows both.</summary>
    public (SceneObject Card, SceneObject Background) Lesson(string title, string text, Action understood)
    {
        var dark = Make("Background", Filling<Image>(0, i => i.Style = "dim"), Hidden);
        var card = Ui.Panel("Lesson", new(Centre, 0, 20, 1120, 520), title, "teal",
            With<FocusArea>(f => f.WaitsForRest = true),
            Ui.Text("Text", new(Centre, 0, 40, 980, 260), text, 44),
            Ui.Press("Understood", new(Lower, 0, 34, 380, 108), "知道了！", "green strong", understood));
        card.SetActive(false);
        Ui.Screen("Lessons", 40, dark, card);
        return (card, dark);
    }
}
