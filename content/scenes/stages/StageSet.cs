using System.Numerics;
using Engine;
using Engine.Streets;
using static Content.Vocabulary;

namespace Content.Scenes.Stages;

/// <summary>
/// The scenery of one stage: its street, and what a script names there. x counts along the street in metres. The hero begins
/// at <see cref="Start"/>; the camera stays within <see cref="Left"/> and <see cref="Right"/>, which leaves room for those
/// who come from outside the picture.
/// </summary>
public sealed class StageSet
{
    /// <summary>Metres: from the ends of the street to the camera's outermost places, from there to the hero's start, the middle of the walkway and the width of exits.</summary>
    const float Edge = 14, FromEdge = 8, Middle = StreetLayout.Walk / 2, ExitWidth = 1;

    readonly StreetPlan plan;
    readonly SceneObject scenery;

    public StageSet(string district, int seed, float length, params string[] wishes)
    {
        plan = new(district, seed, length, wishes);
        scenery = StreetParts.Street(plan);
    }

    public float Left => Edge;
    public float Right => plan.Length - Edge;
    public float Start => Edge + FromEdge;

    /// <summary>The stage's script. The battle begins where it stands.</summary>
    public T Script<T>(Action<T>? fields = null) where T : KQStageManager, new()
    {
        var borders = Stretch("Borders", Left, Right);
        return Thing("Stage", At(Start, 0, Middle), With<T>(script =>
        {
            script.StageCameraGuard = borders;
            fields?.Invoke(script);
        })).Get<T>()!;
    }

    /// <summary>A single place.</summary>
    public Transform Place(string name, float x, float z = Middle) => Thing(name, At(x, 0, z)).Transform;

    /// <summary>A place where a troop appears: at it and at four more around it.</summary>
    public Transform Spawn(string name, float x, float z = Middle) => Thing(name, At(x, 0, z),
        Thing("a", At(.9f, 0, 1.5f)), Thing("b", At(-.9f, 0, -1.5f)), Thing("c", At(1.2f, 0, -.9f)), Thing("d", At(-1.2f, 0, .9f))).Transform;

    /// <summary>Places in a row, nearer and farther in turn.</summary>
    public Transform[] Places(string name, params ReadOnlySpan<float> along)
    {
        var places = new Transform[along.Length];
        for (var i = 0; i < places.Length; i++) places[i] = Place($"{name} {i}", along[i], Middle + (i % 2 == 0 ? -1.2f : 1.2f));
        return places;
    }

    /// <summary>Things under one parent, for scripts that gather its children and call them by number.</summary>
    public Transform Group(string name, params IEnumerable<Transform> members) => Vocabulary.Group(name, members.Select(member => member.Object)).Transform;

    /// <summary>Borders that hold the camera while they are shown.</summary>
    public SceneObject Stretch(string name, float from, float to, bool shown = true)
    {
        var stretch = Thing(name, Border("left", from, MivolConstraintFixedStepPrisonerGuard.Border.left), Border("right", to, MivolConstraintFixedStepPrisonerGuard.Border.right));
        stretch.SetActive(shown);
        return stretch;

        static SceneObject Border(string name, float x, MivolConstraintFixedStepPrisonerGuard.Border side) =>
            Thing(name, At(x, 0, 0), With<MivolConstraintFixedStepPrisonerGuard>(guard => guard.border = side));
    }

    /// <summary>Through the whole depth of the street.</summary>
    public MivolEventCollider Exit(string name, float x) => StreetParts.Zone(name, x - ExitWidth / 2, x + ExitWidth / 2, With<MivolEventCollider>()).Get<MivolEventCollider>()!;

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
        return Thing(name, left.Object, centre.Object, right.Object, way.Object,
            With<T>(section => (section.LocatorLeft, section.LocatorCenter, section.LocatorRight, section.ExitTrigger) = (left, centre, right, way))).Get<T>()!;
    }

    public KQSectionData Section(string name, float from, float to, float exit) => Section<KQSectionData>(name, from, to, exit);

    /// <summary>A wall across the street, hidden until the script needs it.</summary>
    public SceneObject Wall(string name, float x)
    {
        var wall = StreetParts.Block(name, new(x, 5, Middle), new(.5f, 10, StreetLayout.Walk));
        wall.SetActive(false);
        return wall;
    }

    /// <summary>Anything else that belongs to the street.</summary>
    public SceneObject Add(SceneObject thing)
    {
        thing.Transform.SetParent(scenery.Transform);
        return thing;
    }
}
