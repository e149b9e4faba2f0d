using Theatre.Figures;

namespace Content.Templates;

/// <summary>
/// What every unit of the fight is made of. All that moves it sits on the root; what is seen and what is hit hangs below.
/// The root has its place in the middle of a grown-up, whatever the unit's own height.
/// </summary>
public static class UnitBody
{
    /// <summary>Metres: by how much the hurt-box is wider than the body, the health bar, and its room above the head.</summary>
    const float EasyToHit = .1f, BarWidth = 1, BarHeight = .13f, AboveHead = .25f, Layer = .001f;

    /// <summary>Metres, for units that the cast doesn't know.</summary>
    const float Radius = .4f, Height = 2 * KQShell.Hip;

    /// <param name="id">The unit's row in the game data, and its name in the cast, which knows its figure and its size.</param>
    public static SceneObject Of<T>(string id, params ReadOnlySpan<Trait> traits) where T : KQShell, new() => Of<T, KQAttackReceiverMinion>(id, traits);

    public static SceneObject Of<T, THurtBox>(string id, params ReadOnlySpan<Trait> traits) where T : KQShell, new() where THurtBox : KQAttackReceiver, new()
    {
        var unit = Parts<THurtBox>(id, traits);
        unit.Add<T>();
        return unit;
    }

    /// <summary>For fighters that are no units: the same parts, each in its place.</summary>
    public static SceneObject Parts<THurtBox>(string id, params ReadOnlySpan<Trait> traits) where THurtBox : KQAttackReceiver, new()
    {
        var (radius, height) = Cast.Main.Role(id) is { } role ? (role.Radius, role.Height) : (Radius, Height);
        var middle = new Vector3(0, height / 2 - KQShell.Hip, 0);
        var unit = Make(id, traits);
        if (unit.Layer == Layers.Default) unit.Layer = Layers.CharacterEnemy;
        var body = unit.Add<Character>(c => (c.Center, c.Radius, c.Height) = (middle, radius, height));
        var mover = unit.Add<MivolCreatureCcr>(m => m.ccr = body);
        unit.Add<CrowdAgent>(c => c.Radius = radius);
        var path = unit.Add<PathAgent>();

        var hurtBox = Make("HurtBox", With<THurtBox>(),
            With<Collider>(c => (c.Shape, c.Center, c.Radius, c.Height, c.Trigger) = (ColliderShape.Capsule, middle, radius + EasyToHit, height, true)));
        var display = Make("Display", hurtBox);
        var figure = Make("Figure", Scaled(Skeleton.Unit), With<Skeleton>(s => s.Data = new(id)), With<SkeletonView>());
        var bar = Bar(height + AboveHead);
        unit.Put(display, figure, bar);

        unit.Add<KQFactoryMinionLinker>(l =>
        {
            (l.ShellDataId, l.display, l.damageReciever, l.skeletonAnimation) = (id, display.Transform, hurtBox.Get<KQAttackReceiver>(),
                figure.Get<Skeleton>());
            (l.ccr, l.creature, l.aiPath, l.hpBar) = (body, mover, path, bar.Get<KQBar>());
            l.fxTwinkleFade = figure.Add<MivolFxTwinkleRenderer>(f => (f.rdr, f.Enabled) = (figure.Get<SkeletonView>(), false));
            l.fxTwinkle = figure.Add<MivolFXRendererShaderSkeleton>(f => (f.skeletonAnimation, f.Enabled) = (figure.Get<Skeleton>(), false));
        });
        return unit;
    }

    /// <summary>The health that is left, in the side's colour; a dark cover grows over it from the right.</summary>
    public static SceneObject Bar(float above)
    {
        // Layers lie behind one another, so that bars that overlap stay whole.
        var cover = Make("Value", At(BarWidth / 2, above, 0), Make("Cover", At(-BarWidth / 2, 0, 0), Strip("flat night")));
        var late = Make("ValueDelta", At(BarWidth / 2, above, 0));
        var back = Make("Background", At(0, above, Layer), Strip("flat white"));
        var frame = Make("Frame", At(0, above, -Layer), Strip("gauge"));
        var bar = Make("HealthBar", frame, back, cover, late);
        bar.Add<BarRoom>();
        bar.Add<KQBar>(b => (b._root, b._value, b._valueDelta, b._left) = (bar, cover.Transform, late.Transform, back.Get<SpriteView>()));
        return bar;
    }

    static Trait Strip(string look) => With<SpriteView>(v => (v.Sprite, v.Order) = (new(look, new(BarWidth, BarHeight)), 1));
}
