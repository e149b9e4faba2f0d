namespace Content.Templates;

/// <summary>What flies: thrown, shot or sent after somebody.</summary>
static class Projectiles
{
    /// <summary>Metres.</summary>
    public const float GrenadeSize = .5f;
    const float ShotRadius = .7f, LobbedRadius = .15f, ChaserRadius = .4f, RocketRadius = .45f;

    /// <summary>How much quicker than gravity alone a grenade flies and falls.</summary>
    const float ThrowPace = 2.2f;

    public static readonly Dictionary<string, Func<SceneObject>> All = new(StringComparer.OrdinalIgnoreCase)
    {
        ["Misc/KQProjectile"] = () => Thrown("Grenade", "InventoryIcon/icon_Grenade_GrenadeBasic", GrenadeSize),
        ["Projectiles/ZombieBall"] = () => Thrown("ZombieBall", "InventoryIcon/ZombieBall", .6f),
        ["Fx/pNail"] = () => Shot("pNail"),
        ["Fx/pBubble"] = () => Shot("pBubble"),
        ["Fx/pLaser_Green"] = () => Shot("pLaser_Green"),
        ["Fx/FXPoisonBall"] = () => Lobbed("FXPoisonBall"),
        ["Fx/FXBadassGatlingGrenade"] = () => Lobbed("FXBadassGatlingGrenade"),
        ["Fx/pEnemyChaser_OuterSquad"] = () => Chaser("pEnemyChaser_OuterSquad"),
        ["Fx/FireBallHorizon"] = () => Flying("FireBallHorizon", .6f),
        ["Misc/BossZiroruzRocket"] = Rocket,
    };

    static SceneObject Thrown(string name, string picture, float size)
    {
        var shown = Make("Picture", With<SpriteView>(v => v.Sprite = new(picture, new Vector2(size))));
        return Make(name, On(Layers.Thrown), shown,
            With<Collider>(c => c.Radius = .15f),
            With<Body>(b => (b.Gravity, b.Bounce) = (false, .2f)),
            With<KQProjectile>(p => (p.spriteRender, p.TimeScale) = (shown.Get<SpriteView>(), ThrowPace)));
    }

    /// <summary>What a gun shoots that doesn't hit at once. It meets hurt-boxes, and as generously as a shot that does: nobody can judge the depth of the street.</summary>
    static SceneObject Shot(string effect) => Make(effect,
        With<Particles>(p => p.Effect = effect),
        With<Collider>(c => (c.Radius, c.Trigger) = (ShotRadius, true)),
        With<Body>(b => b.Gravity = false),
        With<KQProjectile>(p => p.Fletching = true));

    /// <summary>What minions and bosses throw. It meets the street and nobody on the way there.</summary>
    static SceneObject Lobbed(string effect) => Make(effect, On(Layers.Thrown),
        With<Particles>(p => p.Effect = effect),
        With<Collider>(c => c.Radius = LobbedRadius),
        With<Body>(b => b.Gravity = false),
        With<KQProjectile>(p => p.Fletching = true), With<MivolEventCollider>());

    /// <summary>A rocket that looks for its own target and bursts on whom it touches.</summary>
    static SceneObject Chaser(string effect) => Make(effect,
        With<Particles>(p => p.Effect = effect),
        With<Collider>(c => (c.Radius, c.Trigger) = (ChaserRadius, true)),
        With<Body>(b => b.Gravity = false),
        With<MivolEventCollider>());

    /// <summary>Something that a boss throws: it flies by itself and tells what it touches.</summary>
    static SceneObject Flying(string effect, float radius) => Make(effect, With<Particles>(p => p.Effect = effect),
        With<Collider>(c => (c.Radius, c.Trigger) = (radius, true)), With<Body>(b => b.Gravity = false), With<KQProjectile>(p => p.Enabled = false),
        With<MivolEventCollider>());

    static SceneObject Rocket() => Make("Rocket", With<Particles>(p => p.Effect = "pRocket"),
        With<AudioSource>(a => (a.Clip, a.Loop, a.SpatialBlend, a.MaxDistance) = (Resources.Load<AudioClip>("Audio/battleRPGFly"), true, 1, 20)),
        With<Collider>(c => (c.Radius, c.Trigger) = (RocketRadius, true)), With<Body>(b => b.Gravity = false), With<MivolEventCollider>());
}
