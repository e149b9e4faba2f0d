/*
 * Makes the tower, the tentacles and the fireball, each through a factory in All that is looked up
 * by path without regard to case. Standing lays down what the standing ones share: hurt-box,
 * figure, health bar and the component that refers to them. EnergyTower and Tentacle add points
 * and cues for effects, and General and Fireball build on Tentacle in turn. Heights are counted
 * from the ground while the root may sit higher by the middle, so children are lowered by that
 * much.
 */
namespace Content.Templates;

/// <summary>
/// Structures that can be torn down. Stages place them with their feet on the ground and start <c>Initialize</c> or
/// <c>JuskInit</c> as a routine of theirs.
/// </summary>
static class Structures
{
    /// <summary>Metres: of the figures as drawn, and how far beside them a blow lands.</summary>
    const float GreatHeight = 3.6f, SmallHeight = 1.6f, GreatBlow = 2.6f, SmallBlow = 1.6f;

    /// <summary>Metres above the ground at which their places are when they have risen.</summary>
    const float GreatMiddle = .93f, SmallMiddle = .42f;
    const float GreatScale = Skeleton.Unit * 1.45f, SmallScale = Skeleton.Unit * .7f;

    /// <summary>
    /// Only factories are stored, so nothing is built while the static fields are set, and shaking,
    /// which comes further down, is ready by the time a factory reads it.
    /// </summary>
    public static readonly Dictionary<string, Func<SceneObject>> All = new(StringComparer.OrdinalIgnoreCase)
    {
        ["Structures/EnergyTower"] = EnergyTower,
        ["Structures/Tentacle"] = () => Tentacle<JuskDefenceTentacle>(GreatHeight, GreatScale, GreatBlow, GreatMiddle),
        ["Structures/TentacleGeneral"] = General,
        ["Structures/TentacleMelee"] = () => Tentacle<JuskDefenceTentacleMelee>(SmallHeight, SmallScale, SmallBlow, SmallMiddle),
        ["Structures/TentacleFireball"] = Fireball,
        ["Structures/Fireball"] = Fire,
        ["Structures/TentacleMark"] = () => Make("Mark", With<Particles>(p => p.Effect = "RiseMark")),
    };

    /// <param name="middle">Metres from the ground to the place of the whole.</param>
    static SceneObject Standing<T>(string figure, float height, float width, float scale, float middle = 0) where T : JuskDefenceStatic, new()
    {
        // The capsule reaches from the ground to the full height. With height 3.6 and middle .93
        // its centre is .87 above the root, which is 1.8 above the ground.
        var box = Make("HurtBox", At(0, height / 2 - middle, 0), With<KQAttackReceiver>(),
            With<Collider>(c => (c.Shape, c.Radius, c.Height, c.Trigger) = (ColliderShape.Capsule, width, height, true)));
        // Undoes both the height of the root and the foot line of the skeleton, so the drawn feet
        // meet the ground.
        var display = Make("Figure", At(0, -middle - Skeleton.FootLine, 0), Scaled(scale),
            With<Skeleton>(s => (s.Data, s.StartAnimation) = (new(figure), "whole_Idle")), With<SkeletonView>());
        // The bar hangs .2 above the top: 3.6 + .2 - .93 = 2.87 over a great tentacle's root.
        var bar = UnitBody.Bar(height + .2f - middle);
        // The parts are made first because the component takes its references from them here. The
        // callers below read _skeletonAnimation and _hpBar straight afterwards and rely on them
        // being set.
        return Make(typeof(T).Name, box, display, bar, With<T>(it =>
        {
            (it._traSelf, it._attackReceiver, it._c) = (it.Transform, box.Get<KQAttackReceiver>(), box.Get<Collider>());
            (it._hpBar, it._skeletonAnimation) = (bar.Get<KQBar>(), display.Get<Skeleton>());
        }));
    }

    static SceneObject[] Points(SceneObject on, string name, params ReadOnlySpan<(float X, float Y)> places)
    {
        // A plain loop, since a span can't be captured by a lambda. The result keeps the order of
        // the places.
        var points = new SceneObject[places.Length];
        for (var i = 0; i < points.Length; i++)
        {
            // Places count from the structure's root, and each point stands .1 off it in depth.
            points[i] = Make($"{name} {i}", At(places[i].X, places[i].Y, -.1f));
            on.Put(points[i]);
        }
        return points;
    }

    static Transform[] Places(SceneObject[] points) => [.. points.Select(point => point.Transform)];

    // ---- The tower

    static SceneObject EnergyTower()
    {
        // No middle is given, so the tower's root is on the ground and the heights of the points
        // below are metres above it.
        var tower = Standing<JuskDefenceEnergyTower>("EnergyTower", 2.4f, .8f, Skeleton.Unit);
        var it = tower.Get<JuskDefenceEnergyTower>()!;
        it._DefeatExplodeFxTransforms = Places(Points(tower, "Blast", (-.5f, 1.8f), (.6f, 1.1f), (0, 2.4f), (.3f, .6f)));
        it._DefeatGroundExplodeFxTransforms = Places(Points(tower, "Ground blast", (-.8f, 0), (.8f, 0)));
        it._RevivePlusHPFxTransform = Places(Points(tower, "Heal", (0, 0)));
        // These stay objects, not transforms, because each one gets its own effect and is switched
        // off until it is wanted.
        it._DefeatSmokes = Points(tower, "Smoke", (-.3f, 1.6f), (.4f, .9f));
        foreach (var smoke in it._DefeatSmokes)
        {
            smoke.Add<Particles>(p => p.Effect = "DefeatSmoke");
            smoke.SetActive(false);
        }
        // The animator goes on the figure alone, so a hit shakes the drawing while the hurt-box
        // and the bar keep still.
        it.Hit = Shaker(it._skeletonAnimation!.Object);
        return tower;
    }

    /// <summary>
    /// The empty path turns the object that carries the animator. The shake ends at 0 degrees and
    /// goes on to Still, so the figure is left upright.
    /// </summary>
    [Kept("data")] static readonly AnimatorClips shaking = new AnimatorClips("tower").State("Still", .1f)
        .State("Shake", .3f, s => s.Turn("", 5, -4, 0, .1f).Turn("", -4, 2, .1f, .2f).Turn("", 2, 0, .2f, .3f), then: "Still");

    static Animator Shaker(SceneObject what) => what.Add<Animator>(a => a.Clips = shaking);

    // ---- Tentacles

    static SceneObject Tentacle<T>(float height, float scale, float blow, float middle) where T : JuskDefenceTentacle, new()
    {
        // The radius follows the height: .72 for a great tentacle, .32 for a small one.
        var tentacle = Standing<T>("Tentacle", height, height / 5, scale, middle);
        var it = tentacle.Get<T>()!;
        (it.Middle, it.Tall) = (middle, height);
        // One place on each side at ground level, as -middle takes back the height of the root.
        it.fxPos = Places(Points(tentacle, "Blow", (-blow, -middle), (blow, -middle)));
        // Both cues stand on the same spot and differ only in their yaw, 90 for the first and -90
        // for the second.
        it.FxAttack1 = Points(tentacle, "Pull", (0, -middle), (0, -middle));
        foreach (var (cue, yaw) in it.FxAttack1.Zip((float[])[90, -90]))
        {
            cue.Transform.LocalEuler = new(0, yaw, 0);
            cue.Add<Particles>(p => p.Effect = "FxTentaclePull");
            cue.SetActive(false);
        }
        // Gathered from the bar that Standing has already hung, so sprites added to the bar later
        // would be missing here.
        it.AlphaHPBar = [.. it._hpBar!.Object.AllBelow<SpriteView>()];
        return tentacle;
    }

    static SceneObject General()
    {
        // The loads below use keys of All. This one leads to the fireball tentacle, which leads to
        // the fireball, and there the chain ends.
        var tentacle = Tentacle<JuskDefenceTentacleGeneral>(GreatHeight, GreatScale, GreatBlow, GreatMiddle);
        var it = tentacle.Get<JuskDefenceTentacleGeneral>()!;
        (it.FireballTentacles, it.FxMark) = (Resources.Load<SceneObject>("Structures/TentacleFireball"),
            Resources.Load<SceneObject>("Structures/TentacleMark"));
        it.smokeGameobject = Make("Smoke", Hidden, With<Particles>(p => p.Effect = "FX_GreenFog"));
        tentacle.Put(it.smokeGameobject);
        return tentacle;
    }

    static SceneObject Fireball()
    {
        var tentacle = Tentacle<JuskDefenceTentacleFireball>(SmallHeight, SmallScale, SmallBlow, SmallMiddle);
        var it = tentacle.Get<JuskDefenceTentacleFireball>()!;
        // The right-hand place comes first, at .6, then the left-hand one.
        it.firePos = Places(Points(tentacle, "Fire", (.6f, 0), (-.6f, 0)));
        (it.fireballPrefeb, it.FxMark) = (Resources.Load<SceneObject>("Structures/Fireball"), Resources.Load<SceneObject>("Structures/TentacleMark"));
        return tentacle;
    }

    static SceneObject Fire()
    {
        // The ball lays its shadow down as one lays a picture. An effect lies by itself.
        var spot = Make("Spot", With<Particles>(p => p.Effect = "BallShadow"));
        // The quarter turn sits on the child, because the ball is handed the parent, Shadow, and
        // may turn that one without losing this.
        spot.Transform.LocalEuler = new(-90, 0, 0);
        var shadow = Make("Shadow", spot);
        // Two triggers: this one carries the receiver for blows against the ball, and the root has
        // its own, slightly larger at .5. The body there is kinematic and without gravity, so
        // physics doesn't move it.
        var box = Make("HurtBox", With<KQAttackReceiver>(), With<Collider>(c => (c.Radius, c.Trigger) = (.45f, true)));
        var bar = UnitBody.Bar(.6f);
        return Make("Fireball", box, shadow, bar, With<Particles>(p => p.Effect = "FireBallHorizon"),
            With<Collider>(c => (c.Radius, c.Trigger) = (.5f, true)), With<Body>(b => (b.Gravity, b.Kinematic) = (false, true)),
            With<JuskHPFireball>(f => (f._attackReceiver, f._hpBar, f._shadowRectTransform) = (box.Get<KQAttackReceiver>(), bar.Get<KQBar>(),
                shadow.Transform)));
    }
}
