namespace Content.Templates;

/// <summary>People whom the player must keep alive. A stage places them and calls their Initialize when it gets serious.</summary>
public static class Objectives
{
    /// <summary>Metres.</summary>
    const float Radius = .4f, Height = 1.8f, BarAbove = 1.15f;

    /// <summary>Fiddles on in one place.</summary>
    public static SceneObject Fiddler() => Person<KQDefenceTarget>("Defencee");

    /// <summary>Walks with his phone from one place to the next.</summary>
    public static SceneObject Escort(params Vector3[] route)
    {
        var person = Person<KQDefenceTargetEscort>("Escortee");
        var body = person.Add<Character>(c => (c.Radius, c.Height) = (Radius, Height));
        var mover = person.Add<MivolCreatureCcr>(m => (m.ccr, m.lookAt) = (body, false));
        var target = Thing("Escort's target");
        var way = Group("Escort's way", route.Select((place, i) => Thing($"Place {i}", At(place.X, place.Y, place.Z))));
        var escort = person.Get<KQDefenceTargetEscort>()!;
        (escort._ccr, escort._creature, escort._locatorMove, escort._route) = (body, mover, target.Transform, [.. way.Transform.Children]);
        return person;
    }

    static SceneObject Person<T>(string id) where T : KQDefenceTarget, new()
    {
        var box = Thing("HurtBox", With<KQAttackReceiver>(), With<Collider>(c => (c.Shape, c.Radius, c.Height, c.Trigger) = (ColliderShape.Capsule,
            Radius + .1f, Height, true)));
        var figure = Thing("Figure", At(0, -KQShell.Hip - Skeleton.FootLine, 0), Scaled(Skeleton.Unit), With<Skeleton>(s => s.Data = new(id)),
            With<SkeletonView>());
        var bar = UnitBody.Bar(BarAbove);
        return Thing(id, On(Layers.CharacterEnemy), box, figure, bar, With<T>(t =>
            (t._traSelf, t._attackReceiver, t._skeletonAnimation, t._hpBar) = (t.Transform, box.Get<KQAttackReceiver>(), figure.Get<Skeleton>(),
                bar.Get<KQBar>())));
    }
}
