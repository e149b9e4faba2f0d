namespace Content.Title;

/// <summary>
/// The four heroes, each a quarter further round. Whoever shows them turns the ring; only those who look our way are seen,
/// so they flip past like cards.
/// </summary>
sealed class HeroRing : Component
{
    [SceneSet] public SceneObject[] Heroes = [];

    /// <param name="tall">Canvas units for a person of 1.8 m.</param>
    internal static SceneObject Build(string name, float tall, string motion = "whole_Idle")
    {
        SceneObject[] heroes = [.. Enum.GetValues<KQMHero.Name>().Where(hero => hero != KQMHero.Name.StandardHero)
            .Select(hero => Thing($"{hero}",
                Turned(-KQMaintitleHeroSelect.HeroEulerAngle(hero)), Scaled(Skeleton.Unit * tall / 1.8f),
                With<Skeleton>(s => (s.Data, s.StartAnimation) = (new($"{hero}"), motion))))];
        return Thing(name, [With<HeroRing>(r => r.Heroes = heroes), .. heroes.Select(hero => (Trait)hero)]);
    }

    protected override void OnEnabled() => Show();
    protected override void OnUpdate() => Show();

    void Show()
    {
        foreach (var hero in Heroes)
        {
            var turn = Transform.LocalRotation * hero.Transform.LocalRotation;
            hero.SetActive(Vector3.Transform(Vector3.UnitX, turn).X > .02f);
        }
    }
}
