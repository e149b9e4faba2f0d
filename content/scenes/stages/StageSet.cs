using Content.Templates;
using Theatre.Streets;

namespace Content.Scenes.Stages;

/// <summary>
/// The scenery of one stage: its street, and what a script names there. x counts along the street in metres. The hero begins
/// at <see cref="Start"/>; the camera stays within <see cref="Left"/> and <see cref="Right"/>, which leaves room for those
/// who come from outside the picture.
/// </summary>
public sealed partial class StageSet
{
    /// <summary>Metres: from the ends of the street to the camera's outermost places, from there to the hero's start, the middle of the walkway, the width of exits, and where one stands before a door.</summary>
    const float Edge = 14, FromEdge = 8, Middle = StreetLayout.Walk / 2, ExitWidth = 1, Doorstep = 5.2f;

    readonly StreetPlan plan;
    readonly SceneObject scenery;

    public StageSet(StreetPlan plan)
    {
        this.plan = plan;
        scenery = StreetParts.Street(plan);
    }

    public bool Dark { init { if (value) scenery.Get<StreetView>()!.Darken(scenery); } }

    /// <summary>Metres along the street from where no lamp shines.</summary>
    public float PoweredTo { set => scenery.Get<StreetView>()!.PoweredTo = value; }

    /// <summary>How strong the waves are that come by rule, from the beginning to the end; as usual without it.</summary>
    public Curve? Strength { get; init; }

    public float Left => Edge;
    public float Right => plan.Length - Edge;
    public float Start => Edge + FromEdge;

    /// <summary>The stage's script. The battle begins where it stands.</summary>
    public T Script<T>(Action<T>? fields = null) where T : KQStageManager, new()
    {
        var borders = Stretch("Borders", Left, Right);
        return Make("Stage", At(Start, 0, Middle), With<T>(script =>
        {
            script.StageCameraGuard = borders;
            if (script is KQStageManager2 byRule && Strength is { } strength) byRule.enemyGroupCurve = strength;
            fields?.Invoke(script);
        })).Get<T>()!;
    }

    /// <summary>A single place.</summary>
    public Transform Place(string name, float x, float z = Middle) => Make(name, At(x, 0, z)).Transform;

    /// <summary>Before the doors of the shops whose signs begin so.</summary>
    public Transform[] Doors(string sign) => [.. plan.Layout.Houses.Where(house => house.Sign?.StartsWith(sign, StringComparison.Ordinal) == true)
        .Select(house => Place(house.Sign!, house.X + house.Width / 2, Doorstep))];

    /// <summary>A place where a troop appears: at it and at four more around it.</summary>
    public Transform Spawn(string name, float x, float z = Middle) => Make(name, At(x, 0, z),
        Make("a", At(.9f, 0, 1.5f)), Make("b", At(-.9f, 0, -1.5f)), Make("c", At(1.2f, 0, -.9f)), Make("d", At(-1.2f, 0, .9f))).Transform;

    /// <summary>Places in a row, nearer and farther in turn.</summary>
    public Transform[] Places(string name, params ReadOnlySpan<float> along)
    {
        var places = new Transform[along.Length];
        for (var i = 0; i < places.Length; i++) places[i] = Place($"{name} {i}", along[i], Middle + (i % 2 == 0 ? -1.2f : 1.2f));
        return places;
    }

    /// <summary>Objects under one parent, for scripts that gather its children and call them by number.</summary>
    public Transform Group(string name, params IEnumerable<Transform> members) => Vocabulary.Group(name, members.Select(member => member.Object)).Transform;

    /// <summary>Borders that hold the camera while they are shown.</summary>
    public SceneObject Stretch(string name, float from, float to, bool shown = true)
    {
        var stretch = Make(name, Border("left", from, MivolConstraintFixedStepPrisonerGuard.Border.left), Border("right", to, MivolConstraintFixedStepPrisonerGuard.Border.right));
        stretch.SetActive(shown);
        return stretch;

        static SceneObject Border(string name, float x, MivolConstraintFixedStepPrisonerGuard.Border side) =>
            Make(name, At(x, 0, 0), With<MivolConstraintFixedStepPrisonerGuard>(guard => guard.border = side));
    }

    /// <summary>Through the whole depth of the street.</summary>
    public MivolEventCollider Exit(string name, float x, float width = ExitWidth) => StreetParts.Zone(name, x - width / 2, x + width / 2, With<MivolEventCollider>()).Get<MivolEventCollider>()!;

    /// <summary>Tells who walks in. Scripts switch on the hidden ones.</summary>
    public MivolHVSConditionCollider Trigger(string name, float x, bool shown = true, float width = ExitWidth)
    {
        var zone = StreetParts.Zone(name, x - width / 2, x + width / 2, With<MivolHVSConditionColliderEnter>());
        zone.SetActive(shown);
        return zone.Get<MivolHVSConditionCollider>()!;
    }

    /// <summary>A section of the street with its way out and three places. Sections belong into one <see cref="Group"/>: one is shown at a time.</summary>
    public T Section<T>(string name, float from, float to, float exit) where T : KQSectionData, new()
    {
        var (left, centre, right, way) = (Place("Left", from), Place("Centre", (from + to) / 2), Place("Right", to), Exit("Exit", exit));
        var it = Make(name, At(centre.Position.X, 0, Middle),
            With<T>(section => (section.LocatorLeft, section.LocatorCenter, section.LocatorRight, section.ExitTrigger) = (left, centre, right, way)));
        foreach (var part in (Transform[])[left, centre, right, way.Transform]) part.SetParent(it.Transform);
        return it.Get<T>()!;
    }

    public KQSectionData Section(string name, float from, float to, float exit) => Section<KQSectionData>(name, from, to, exit);

    /// <summary>Metres: the usual length of a section with one fight, and from its way out to its end.</summary>
    public const float Part = 20;
    const float BeforeEnd = 2;

    /// <summary>Sections of one length, one after another under one parent, of which one is shown at a time.</summary>
    public KQSectionData[] Ways(int count, float from, float every = Part, float beforeEnd = BeforeEnd) =>
        Ways<KQSectionData>(from, beforeEnd, [.. Enumerable.Range(1, count).Select(i => from + i * every)]);

    /// <summary>The same with ends at these distances from the hero's start, each with its way out.</summary>
    public KQSectionData[] WaysTo(params float[] ends) => WaysTo<KQSectionData>(ends);
    public T[] WaysTo<T>(params float[] ends) where T : KQSectionData, new() => Ways<T>(Start, 0, [.. ends.Select(end => Start + end)]);

    T[] Ways<T>(float from, float beforeEnd, float[] ends) where T : KQSectionData, new()
    {
        T[] ways = [.. ends.Select((end, i) => Section<T>($"Way {i + 1}", i == 0 ? from : ends[i - 1], end, exit: end - beforeEnd))];
        Group("Ways", ways.Select(way => way.Transform));
        return ways;
    }

    /// <summary>A wall across the street, hidden until the script needs it.</summary>
    public SceneObject Wall(string name, float x)
    {
        var wall = StreetParts.Block(name, new(x, 5, Middle), new(.5f, 10, StreetLayout.Walk));
        wall.SetActive(false);
        return wall;
    }

    /// <summary>A copy of a template.</summary>
    public static SceneObject Copy(string template, float x, float z = Middle, bool shown = true)
    {
        var it = Resources.Load<SceneObject>(template)!.Copy(new(x, KQShell.Hip, z), Quaternion.Identity);
        it.SetActive(shown);
        return it;
    }

    /// <summary>Somebody who stands there until the script makes a fighter of him.</summary>
    public T Unit<T>(Minion kind, float x, float z = Middle, bool shown = true) where T : KQShell => Copy($"Shells/[{kind}]", x, z, shown).Get<T>()!;

    public KQDefenceTarget Fiddler(float x, float z = Middle) => Objectives.Fiddler(x, z);
    public KQDefenceTargetEscort Caller(float x, float z = Middle, params Transform[] way) => Objectives.Caller("Escortee", x, z, way);

    /// <summary>A figure that only plays its part.</summary>
    public SceneObject Figure(string cast, float x, float z, string animation, bool left = false) =>
        Make(cast, At(x, 0, z), Scaled(Skeleton.Unit), With<Skeleton>(s => (s.Data, s.StartAnimation, s.FlipX) = (new(cast), animation, left)), With<SkeletonView>());

    /// <summary>A picture that stands in the street and stops nobody.</summary>
    public SceneObject Prop(string name, float x, float z = Middle, bool shown = true)
    {
        var picture = PropPictures.Find(PropPictures.Folder + name) ?? throw new ArgumentException($"content/art/sizes/props.txt has no \"{name}\"");
        var it = Make(name, At(x, 0, z), Make("Picture", At(0, picture.Size.Y / 2, 0), With<SpriteView>(v => v.Sprite = picture)));
        it.SetActive(shown);
        return it;
    }

    /// <summary>Anything else that belongs to the street.</summary>
    public SceneObject Add(SceneObject thing)
    {
        thing.Transform.SetParent(scenery.Transform);
        return thing;
    }
}
