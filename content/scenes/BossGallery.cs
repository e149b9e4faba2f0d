using Engine;
using KQModel;
using static Content.Vocabulary;

namespace Content.Scenes;

/// <summary>
/// Every boss and structure against a hero who steers himself. 1 to 9 bring one; Q, W, E … let the present one do its
/// attacks in their order, with the health that they belong to; K kills it.
/// </summary>
static class BossGallery
{
    const float Length = 60, Middle = 30, Depth = 3;

    public static void Build()
    {
        StreetParts.Street(new("night", 5, Length, "-car"));
        var battle = ArenaParts.Battle();
        Thing("Bosses", At(Middle, 0, Depth), With<BossRing>(r => r.Battle = battle));
        StreetParts.CameraAt(Middle);
        var help = Thing("Help", With<Canvas>());
        Thing("Keys", Widget<Label>(UpperLeft, 30, -24, 1800, 46, l => (l.Text, l.FontSize, l.Anchor, l.Style) =
            (string.Join("  ", BossRing.All.Select((boss, i) => $"{i + 1} {boss.Name}")), 28, TextAnchor.MiddleLeft, "outline"))).Transform.SetParent(help.Transform, keepWorldPose: false);
    }
}
