using Engine;
using static Content.Vocabulary;

namespace Content.Templates;

/// <summary>What every unit of the fight is made of. All that moves it sits on the root; what is seen and what is hit hangs below.</summary>
public static class UnitBody
{
    /// <summary>Metres.</summary>
    const float Radius = .4f, HurtRadius = .5f, Height = 2 * KQShell.Hip;
    const float BarWidth = 1, BarHeight = .11f;

    /// <param name="id">The unit's row in the game data, and its name in the cast.</param>
    public static SceneObject Of<T>(string id, params ReadOnlySpan<Trait> traits) where T : KQShell, new()
    {
        var unit = Thing(id, traits);
        if (unit.Layer == Layers.Default) unit.Layer = Layers.CharacterEnemy;
        var body = unit.Add<Character>(c => (c.Radius, c.Height) = (Radius, Height));
        var mover = unit.Add<MivolCreatureCcr>(m => m.ccr = body);
        unit.Add<CrowdAgent>(c => c.Radius = Radius);
        var path = unit.Add<PathAgent>();

        var hurtBox = Thing("HurtBox", With<Collider>(c => (c.Shape, c.Radius, c.Height, c.Trigger) = (ColliderShape.Capsule, HurtRadius, Height, true)), With<KQAttackReceiver>());
        var display = Thing("Display", hurtBox);
        var figure = Thing("Figure", Scaled(Skeleton.Unit), With<Skeleton>(s => s.Data = new(id)), With<SkeletonView>());
        var bar = Bar();
        foreach (var part in (SceneObject[])[display, figure, bar]) part.Transform.SetParent(unit.Transform, keepWorldPose: false);

        unit.Add<KQFactoryMinionLinker>(l =>
        {
            (l.ShellDataId, l.display, l.damageReciever, l.skeletonAnimation) = (id, display.Transform, hurtBox.Get<KQAttackReceiver>(), figure.Get<Skeleton>());
            (l.ccr, l.creature, l.aiPath, l.hpBar) = (body, mover, path, bar.Get<KQBar>());
            l.fxTwinkleFade = figure.Add<MivolFxTwinkleRenderer>(f => (f.rdr, f.Enabled) = (figure.Get<SkeletonView>(), false));
            l.fxTwinkle = figure.Add<MivolFXRendererShaderSkeleton>(f => (f.skeletonAnimation, f.Enabled) = (figure.Get<Skeleton>(), false));
        });
        unit.Add<T>();
        return unit;
    }

    /// <summary>The health that is left, in the side's colour; a dark cover grows over it from the right.</summary>
    static SceneObject Bar()
    {
        var cover = Thing("Value", At(BarWidth / 2, 0, -.01f), Thing("Cover", At(-BarWidth / 2, 0, 0), Strip("flat night", 2)));
        var late = Thing("ValueDelta", At(BarWidth / 2, 0, 0));
        var shown = Thing("Shown", Thing("Background", Strip("flat white", 1)), cover, late);
        return Thing("HealthBar", shown, With<KQBar>(b => (b._root, b._value, b._valueDelta) = (shown, cover.Transform, late.Transform)));
    }

    static Trait Strip(string look, int order) => With<SpriteView>(v => (v.Sprite, v.Order) = (new(look, new(BarWidth, BarHeight)), order));
}
