namespace Content.Title;

/// <summary>
/// The four heroes, each a quarter further round. Whoever shows them turns the ring; only those who look our way are seen,
/// so they flip past like cards.
/// </summary>
sealed class HeroRing : Component
{
    /// <summary>Is turned, and nobody hangs below it: of a flat figure that stands across, a second turn would bring nothing back.</summary>
    [SceneSet(Needed = true)] public Transform? Turn;
    [SceneSet] public SceneObject[] Heroes = [];

    Quaternion[] places = [];

    /// <param name="tall">Canvas units for a person of 1.8 m.</param>
    internal static SceneObject Build(string name, Spot spot, float tall, string motion = "whole_Idle")
    {
        SceneObject[] heroes = [.. Enum.GetValues<KQMHero.Name>().Where(hero => hero != KQMHero.Name.StandardHero)
            .Select(hero => Make($"{hero}",
                Turned(-KQMaintitleHeroSelect.HeroEulerAngle(hero)), Scaled(Skeleton.Unit * tall / 1.8f),
                With<Skeleton>(s => (s.Data, s.StartAnimation) = (new($"{hero}"), motion))))];
        var turn = new SceneObject("Turn");
        return Ui.Space(name, spot, [turn, .. heroes.Select(hero => (Trait)hero), With<HeroRing>(r => (r.Turn, r.Heroes) = (turn.Transform, heroes))]);
    }

    protected override void OnCreated() => places = [.. Heroes.Select(hero => hero.Transform.LocalRotation)];
    protected override void OnEnabled() => Show();
    protected override void OnUpdate() => Show();

    void Show()
    {
        for (var i = 0; i < Heroes.Length; i++)
        {
            // Each turns twice as fast as the ring: he stands edge on when the next one does, and nobody is seen behind another.
            var turned = Turn!.LocalRotation * places[i];
            Heroes[i].Transform.LocalRotation = turned * turned;
            Heroes[i].SetActive(Vector3.Transform(Vector3.UnitX, turned).X > .71f);
        }
    }
}
