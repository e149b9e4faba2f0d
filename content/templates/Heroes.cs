/*
 * Builds the four heroes together with the weapon, the flying FinTunnel and some effects that go
 * with them. Hero takes a body from UnitBody, hangs collector, hands, help bubble, rescue bar and
 * clip bar under its display, and then links them to the unit, its hurt-box and its item
 * collector. Only after that does it run the hero's own extra step, such as Strikes or Sings,
 * which may therefore rely on a finished hero. All finds the builders by template path, whatever
 * its case.
 */
namespace Content.Templates;

/// <summary>The four heroes, and what they fight with.</summary>
static class Heroes
{
    /// <summary>Metres above the middle of a hero.</summary>
    const float HelpAbove = .1f, HelpAside = -1.05f, RescueAbove = 1.3f, ClipAbove = 1.03f;
    const float RescueWidth = 1.1f, RescueHeight = .14f, ClipWidth = .8f;

    /// <summary>
    /// Hero returns a builder, so nothing is made or loaded for a hero until his entry is called.
    /// The others are builders themselves.
    /// </summary>
    public static readonly Dictionary<string, Func<SceneObject>> All = new(StringComparer.OrdinalIgnoreCase)
    {
        ["Shells/[HeroRizade]"] = Hero<KQShellHeroPepper>("Rizade", Strikes),
        ["Shells/[HeroVizoro]"] = Hero<KQShellHeroCherry>("Vizoro"),
        ["Shells/[HeroVodi]"] = Hero<KQShellHeroVodi>("Vodi", vodi => vodi.UltimateSkinData = new("Vodi_ultimate")),
        ["Shells/[HeroVidero]"] = Hero<KQShellHeroVidero>("Videro", Sings),
        ["Misc/VideroDisco"] = () => Make("VideroDisco", With<Particles>(p => p.Effect = "VideroDisco"),
            Make("MirrorBall", At(0, 0, .3f), Scaled(Skeleton.Unit), With<Skeleton>(s => s.Data = new("MirrorBall")), With<SkeletonView>())),
        ["Fx/Name"] = () => Make("Name", With<WorldText>(t => (t.Size, t.Order, t.Colour, t.Paper) = (.19f, 6, Ui.Yellow, "nameplate"))),
        ["Misc/KQWeapon"] = Weapon,
        ["Misc/FinTunnel"] = FinTunnel,
    };

    static void Sings(KQShellHeroVidero videro) =>
        (videro.UltimateMusicFx, videro.UltiameFx) = (Resources.Load<AudioClip>("BGM/disco"), Resources.Load<SceneObject>("Misc/VideroDisco"));

    static void Strikes(KQShellHeroPepper rizade)
    {
        rizade._conditionEnter = Make("DashAttack", Hidden, With<Particles>(p => p.Effect = "Slash01_big"));
        // The slash hangs under the display like the hero's other parts, and stays hidden until
        // the unit shows it.
        rizade.Get<KQFactoryMinionLinker>()!.display!.Put(rizade._conditionEnter);
    }

    static Func<SceneObject> Hero<T>(string name, Action<T>? more = null) where T : KQShellHero, new() => () =>
    {
        var hero = UnitBody.Of<T, KQAttackRecieverHero>(name, On(Layers.CharacterHero));
        var parts = hero.Get<KQFactoryMinionLinker>()!;
        var figure = parts.skeletonAnimation!;

        // A trigger on a layer of its own, apart from the hero's body, so that picking things up
        // doesn't push them or him.
        var collector = Make("Collector", On(Layers.Collector), With<Collider>(c => c.Trigger = true), With<MivolHVSConditionColliderStay>());
        var hand = Make("Weapons", With<BoneFollower>(f => (f.Skeleton, f.Bone) = (figure, "weaponR")));
        // The grenade follows the left weapon bone while the weapon has the right one. It is
        // hidden until the unit shows it through InHand.
        var thrown = Make("In hand", Hidden, With<BoneFollower>(f => (f.Skeleton, f.Bone) = (figure, "weaponL")),
            With<SpriteView>(v => (v.Sprite, v.Order) = (new("InventoryIcon/icon_Grenade_GrenadeBasic", new Vector2(Projectiles.GrenadeSize)), 1)));
        var help = Make("Help", At(HelpAside, HelpAbove, -.05f), Hidden,
            With<WorldText>(t => (t.Text, t.Size, t.Order, t.Colour, t.Paper, t.Notice) = ("救命!", .22f, 6, new(.85f, .1f, .15f), "bubble white 50", true)));
        // The clip bar is a second bar of the same make as the health bar, told apart by name,
        // colour and size.
        var clip = UnitBody.Bar(0);
        clip.Name = "ClipBar";
        foreach (var bar in (SceneObject[])[clip, parts.hpBar!.Object]) bar.Get<BarRoom>()!.Enabled = false;         // his two belong together
        clip.Transform.LocalScale = new(ClipWidth, .6f, 1);
        parts.display!.Put(collector, hand, thrown, help, Rescue(), clip);
        clip.Transform.LocalPosition = new(0, ClipAbove, 0);

        clip.As(out parts.clipBar);
        parts.clipBar.Colour = new(1, .8f, .25f);
        // The cast holds because UnitBody.Of was asked above for just this kind of hurt-box.
        var box = (KQAttackRecieverHero)parts.damageReciever!;
        var unit = hero.Get<T>()!;
        (box.shellHero, box.col, box.twinkle) = (unit, box.Get<Collider>(), parts.fxTwinkleFade);
        unit._itemCollector = collector.Add<KQItemCollector>(c => (c.shell, c.conditionCollider) = (unit, collector.Get<MivolHVSConditionColliderStay>()));
        (unit.weaponBone, unit._displayHelp, unit.InHand) = (hand.Get<BoneFollower>(), help, thrown.Get<SpriteView>());
        // Rescue is hidden, so the search must include inactive objects, and it can find the bar
        // only after the Put above.
        unit._rescuing = hero.GetBelow<MivolRadioTransform>(includeInactive: true);
        more?.Invoke(unit);
        return hero;
    };

    /// <summary>Fills from the left while somebody helps.</summary>
    static SceneObject Rescue()
    {
        // Value lies on the bar's left edge and Fill half a width to its right, so scaling Value
        // in x keeps the left end still. At one half, the strip reaches from -.55 to 0. The small
        // step in z puts it before the frame.
        var value = Make("Value", At(-RescueWidth / 2, 0, -.01f), Make("Fill", At(RescueWidth / 2, 0, 0), Strip("flat white", new(.4f, .95f, .45f), 0, 6)));
        return Make("Rescue", At(0, RescueAbove, -.05f), Hidden, Make("Frame", Strip("flat night", Colour.White, .06f, 5)), value,
            With<MivolRadioTransform>(r => (r.foreground, r.fullOnEnable) = (value.Transform, false)));
    }

    /// <summary>
    /// The extra goes onto both sides: the frame with .06 measures 1.16 by .2, a rim of .03 all
    /// round.
    /// </summary>
    static Trait Strip(string look, Colour colour, float wider, int order) =>
        With<SpriteView>(v => (v.Sprite, v.Colour, v.Order) = (new(look, new(RescueWidth + wider, RescueHeight + wider)), colour, order));

    /// <summary>The hero's figure shows the weapon; this is what shoots.</summary>
    static SceneObject Weapon()
    {
        // Only the bone is named. This template belongs to no hero yet and so has no skeleton to
        // give, unlike the followers in Hero.
        var muzzle = Make("GunPoint", With<BoneFollower>(f => f.Bone = "muzzle"));
        return Make("Weapon", muzzle, With<KQWeapon>(w => w.gunPoint = muzzle.Transform));
    }

    static SceneObject FinTunnel()
    {
        // The figure is drawn above the root, so boost, fire and tail are lifted to it: the fire,
        // a little lower, to 1.05.
        const float drawn = 1.2f;                                   // metres above its place
        var boost = Make("Boost", At(0, drawn, 0), Hidden, With<Particles>(p => p.Effect = "SmokeWalk"));
        var fire = Make("Fire", At(.4f, drawn - .15f, -.05f), Scaled(.22f), Hidden, With<Particles>(p => p.Effect = "gunpoint/fxGatlingFire"));
        var figure = Make("Figure", Scaled(Skeleton.Unit), With<Skeleton>(s => s.Data = new("FinTunnel")), With<SkeletonView>());
        var tail = Make("Tail", At(0, drawn, 0), Make("Exhaust", At(0, 0, -.3f), With<Particles>(p => p.Effect = "FinTunnelExhaust")));
        // Body must stand before KQFinTunnel in this list, because the latter's trait fetches it
        // from the same object. Without gravity it stays in the air, and drag slows it when
        // nothing drives it.
        return Make("FinTunnel", On(Layers.Thrown), figure, boost, fire, tail,
            With<Body>(b => (b.Gravity, b.Drag) = (false, 2)),
            With<KQFinTunnel>(f => (f._rigid, f.skeletonAnimation, f._gunpoint, f._boost, f.tail) = (f.Get<Body>(), figure.Get<Skeleton>(), fire, boost,
                tail.Transform)));
    }
}
