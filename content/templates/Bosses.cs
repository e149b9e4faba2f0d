/*
 * Builds bosses and other special fighters out of the common bodies of UnitBody, then adds what
 * their attacks need and links it to their scripts. Zorori and Ziroruz are full units, whose
 * script type and id the caller chooses. The others start from Plain, which takes a body without a
 * unit script, switches off its creature and sets its figure on the ground; Still and Chicken then
 * decide what may move it. All maps template paths, whatever their case, to builders that make a
 * new object at each call.
 */
namespace Content.Templates;

/// <summary>The bosses and the fighters that are no units, with what their attacks need.</summary>
static class Bosses
{
    /// <summary>Metres: Zorori's body while he charges.</summary>
    const float ChargeRadius = 1;

    /// <summary>On the edges of Zorori, who is dark and comes at night.</summary>
    static readonly Colour moonlight = new(.8f, .66f, 1);

    const float BeamLength = 10;
    /// <summary>
    /// Stretches the beam along its own z axis, which Divuv turns sideways. The same length shifts
    /// it by half, so a centred effect one metre long has its middle at -5 and reaches from 0 to
    /// -10: the near end stays at the mouth of the beam when the length changes.
    /// </summary>
    static readonly Trait Long = new(beam => beam.Transform.LocalScale = new(1, 1, BeamLength));

    /// <summary>Where Mr Divuv's tentacles grow, seen from him: metres to the left, and into the street and out of it.</summary>
    static readonly Vector2[] tentacles = [new(-4, 1.4f), new(-6.5f, -1.4f), new(-9, 1.4f), new(-11.5f, -1.4f)];

    public static readonly Dictionary<string, Func<SceneObject>> All = new(StringComparer.OrdinalIgnoreCase)
    {
        ["Shells/[boss_Divuv]"] = Divuv,
        ["Shells/Tentacle"] = () => Still("Tentacle"),
        ["Shells/PetChicken"] = () => Chicken("pet_chicken_Normal"),
        ["Shells/PetChickenScar"] = () => Chicken("pet_chicken_Scar"),
        ["Shells/PetChickenBigger"] = () => Chicken("slave_pet_chicken_Bigger"),
        ["Shells/PetChickenHuge"] = () => Chicken("slave_pet_chicken_Huge"),
        ["Shells/PracticePolice"] = Police,
    };

    public static SceneObject Zorori<T>(string id) where T : KQShellBossZorori, new()
    {
        var boss = UnitBody.Of<T, KQAttackRecieverBoss>(id);
        var unit = boss.Get<T>()!;
        // A trigger only reports what it touches and pushes nobody, and a kinematic body without
        // gravity stays with the boss instead of falling off him. The unit hears of hits through
        // _ccrHit.
        var body = Make("Charge", On(Layers.Default), With<Collider>(c => (c.Radius, c.Trigger) = (ChargeRadius, true)),
            With<Body>(b => (b.Gravity, b.Kinematic) = (false, true)), With<MivolEventCollider>());
        unit._spike = Make("Spike", Hidden, With<Particles>(p => p.Effect = "FxZororiSpikeAura"));
        unit._ccrHit = body.Get<MivolEventCollider>();
        boss.GetBelow<SkeletonView>()!.Rim = moonlight;
        boss.Put(body, unit._spike);
        return boss;
    }

    public static SceneObject Ziroruz<T>(string id) where T : KQShellBossZiroruzDorga, new()
    {
        var boss = UnitBody.Of<T, KQAttackRecieverBoss>(id);
        var unit = boss.Get<T>()!;
        // The follower is told its skeleton, because it hangs under the boss beside the figure and
        // not within it.
        var muzzle = Make("GunPoint", With<BoneFollower>(f => (f.Skeleton, f.Bone) = (boss.GetBelow<Skeleton>(), "muzzle")));
        boss.Put(muzzle);
        unit.Gunpoint = muzzle.Transform;
        // This takes the component of the template itself, not of a copy. The template must exist
        // and carry a MivolEventCollider, as the rocket in Projectiles does.
        unit.RPGBulletPrefab = Resources.Load<SceneObject>("Misc/BossZiroruzRocket")!.Get<MivolEventCollider>();
        return boss;
    }

    // ---- Those who are no units

    /// <summary>Its root moves by its path or not at all, and its figure stands on the ground under it.</summary>
    static SceneObject Plain<THurtBox>(string id) where THurtBox : KQAttackReceiver, new()
    {
        var it = UnitBody.Parts<THurtBox>(id, On(Layers.CharacterEnemyThrough));
        var parts = it.Get<KQFactoryMinionLinker>()!;
        // The linker still holds the creature, but it no longer acts: nothing here has a unit
        // script to steer it.
        parts.creature!.Enabled = false;
        // The root floats at hip height. Going down by Hip reaches the ground, and FootLine makes
        // up for where the feet are in the drawing. The bar needs only the first step.
        parts.skeletonAnimation!.Transform.LocalPosition = new(0, -KQShell.Hip - Skeleton.FootLine, 0);
        parts.hpBar!.Transform.LocalPosition = new(0, -KQShell.Hip, 0);
        parts.hpBar.show(false);
        return it;
    }

    static SceneObject Still(string id)
    {
        var it = Plain<KQAttackReceiver>(id);
        // Path, crowd and character control all go off, so nothing is left to move the root.
        // Chicken switches off only the last and can still walk its path.
        it.Get<PathAgent>()!.Enabled = it.Get<CrowdAgent>()!.Enabled = it.Get<Character>()!.Enabled = false;
        return it;
    }

    static SceneObject Chicken(string id)
    {
        var it = Plain<KQAttackReceiver>(id);
        it.Get<Character>()!.Enabled = false;
        return it;
    }

    /// <summary>The officer of the practice yard. Its stage gives him a team.</summary>
    static SceneObject Police()
    {
        var body = Plain<KQAttackReceiver>("DorkyPolice_Nazi");
        body.Name = "Body";
        var parts = body.Get<KQFactoryMinionLinker>()!;
        var figure = parts.skeletonAnimation!;
        body.Get<PathAgent>()!.Speed = parts.WalkSpeed;
        body.Get<Character>()!.Enabled = false;
        // His figure goes after him by itself.
        figure.Transform.SetParent(null);
        // Feet takes the offset that Plain gave the figure. Now that the figure is detached, this
        // marks under the body the spot where it belongs, and it goes along with the body.
        var feet = Make("Feet", At(0, -KQShell.Hip - Skeleton.FootLine, 0));
        body.Put(feet);
        // Who follows the figure must carry nothing.
        return Make("PracticePolice", body, figure.Object, Make("Police", With<PoliceCtrl>(p =>
            (p.SkeletonAnim, p.policeeee, p.rvv, p.AtkReceiver, p.path) = (figure, body, feet, parts.damageReciever, body.Get<PathAgent>()))));
    }

    static SceneObject Divuv()
    {
        // Still comes first, because the linker below takes over its figure, bar and hurt-box.
        var it = Still("boss_MrDivuv");
        var parts = it.Get<KQFactoryMinionLinker>()!;
        var figure = parts.skeletonAnimation!;
        figure.FlipX = true;
        var mouth = Make("Mouth", With<BoneFollower>(f => (f.Skeleton, f.Bone) = (figure, "mouth")));
        var beam = Make("HyperBeam", At(-1.8f, .3f, -.1f), Hidden, With<Skeleton>(),
            Make("Beam", At(-BeamLength / 2, 0, 0), Turned(-90), Long, With<Particles>(p => p.Effect = "HyperBeam")));
        var slash = Make("Slash", At(-1.8f, .3f, -.1f), Hidden, With<Skeleton>(), Make("Glow", With<Particles>(p => p.Effect = "FxDivuvCharge")));
        // X goes along the street and Y becomes depth, so the second place is at (-6.5, 0, -1.4).
        // ToArray matters: a lazy sequence would run twice and link other objects than those put
        // under the boss.
        var places = tentacles.Select((at, i) => Make($"Tentacle {i}", At(at.X, 0, at.Y))).ToArray();
        it.Put([mouth, beam, slash, .. places]);
        it.Add<BossDivuvPrefabLinker>(l =>
        {
            (l.SkeletonAnimation, l.HpBar, l.DamageReciever, l.VomitLocator) = (figure, parts.hpBar, parts.damageReciever, mouth.Transform);
            (l.HyperBeam, l.Slash) = (beam.Get<Skeleton>(), slash.Get<Skeleton>());
            l.TentaclePairs = [.. places.Select(place => new BossDivuvPrefabLinker.TentaclePair { Locator = place.Transform })];
        });
        return it;
    }
}
