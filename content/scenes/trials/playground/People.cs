/*
 * Puts together walking figures from an outer object, which carries collision and movement, and a
 * child from Body, which carries the skeleton and the held thing. Hero leaves control to the
 * traits of the caller; Follower adds path, crowd and Follow components.
 */
namespace Content.Scenes.Trials.Playground;

/// <summary>Figures that can walk, without anything of the game: for trying out streets, motions and effects.</summary>
static class People
{
    /// <summary>An object stands so far above its soles.</summary>
    public const float Pivot = .9f;

    static readonly (string Figure, string Skin, string Held)[] crowd =
    [
        ("dida", "", ""), ("chobby", "", ""), ("dida", "police", "baton"), ("babe", "", "katana"), ("orvik", "", ""),
        ("dida", "elite", ""), ("badass", "", "axe"), ("chobby", "police", ""), ("orvik", "police", ""), ("dida", "shadow", ""),
    ];

    public static SceneObject Hero(string name, string figure, string held, params ReadOnlySpan<Trait> traits)
    {
        var hero = Make(name, traits);
        hero.Layer = Layers.CharacterHero;
        hero.Add<Character>(c => (c.Radius, c.Height) = (.35f, 2 * Pivot));
        Body(figure, "", held).Transform.SetParent(hero.Transform, keepWorldPose: false);
        return hero;
    }

    public static SceneObject Follower(int number, SceneObject whom, params ReadOnlySpan<Trait> traits)
    {
        // Wraps around: number 12 looks like entry 2, the police dida with a baton.
        var (figure, skin, held) = crowd[number % crowd.Length];
        var follower = Make($"Follower {number}", traits);
        follower.Layer = Layers.CharacterEnemyThrough;
        follower.Add<Collider>(c => (c.Shape, c.Radius, c.Height, c.Trigger) = (ColliderShape.Capsule, .35f, 2 * Pivot, true));
        // Speeds run from 1.2 to 2.7 in seven steps. Follow shows the run above 2, so only
        // remainders 4 to 6 are quick enough for it.
        follower.Add<PathAgent>(p => (p.Target, p.Speed) = (whom.Transform, 1.2f + number % 7 * .25f));
        follower.Add<CrowdAgent>(c => c.Radius = .38f);
        follower.Add<Follow>(f => f.Whom = whom.Transform);
        Body(figure, skin, held).Transform.SetParent(follower.Transform, keepWorldPose: false);
        return follower;
    }

    /// <summary>
    /// Lowered by the pivot and the foot line so that the feet meet the ground. Callers attach it
    /// without keeping the world pose, which makes this an offset from the parent.
    /// </summary>
    static SceneObject Body(string figure, string skin, string held) => Make("Body", At(0, -Pivot - Skeleton.FootLine, 0), Scaled(Skeleton.Unit),
        With<Skeleton>(s => s.Data = new(figure, skin)),
        With<Holds>(h => h.Held = held));
}
