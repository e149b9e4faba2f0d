using Content.Scenes.Trials.Playground;

namespace Content.Scenes.Trials;

/// <summary>
/// Every boss and structure against a hero who steers himself. 1 to 9 bring one; Q, W, E … let the present one do its
/// attacks in their order, with the health that they belong to; K kills it; H lets hero and boss wait for the keys.
/// </summary>
static class BossGallery
{
    const float Length = 60, Middle = 30, Depth = 3;

    public static void Build()
    {
        StreetParts.Street(new("night", 5, Length, "-car"));
        var battle = ArenaParts.Battle();
        var ring = Make("Bosses", At(Middle, 0, Depth), With<BossRing>(r => r.Battle = battle));
        StreetParts.CameraAt(Middle, With<CameraFollow>(c => (c.Target, c.Length) = (ring.Transform, Length)));
        var help = Make("Help", With<Canvas>());
        Make("Keys", Widget<Label>(UpperLeft, 30, -24, 1800, 46, l => (l.Text, l.FontSize, l.Anchor, l.Style) =
            (string.Join("  ", BossRing.All.Select((boss, i) => $"{i + 1} {boss.Name}")), 28, TextAnchor.MiddleLeft, "outline")))
                .Transform.SetParent(help.Transform, keepWorldPose: false);
    }
}
