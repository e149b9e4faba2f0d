/*
 * Builds an evening street with a walking hero who throws grenades and a crowd that follows him.
 * The hero has to exist before the camera, the followers and the button, because they all take a
 * reference to him.
 */
using Content.Scenes.Trials.Playground;
using Theatre.Streets;

namespace Content.Scenes.Trials;

/// <summary>A walk in the evening: one hero, a crowd that wants to be near him, and a bag of grenades.</summary>
static class StreetScene
{
    const int Followers = 14;

    static readonly StreetPlan plan = new("sunset", 7, 150, "barrier@70.5,1.6", "car@78,4.3", "boxes@56,1.2", "hydrant@59,-1.6", "cone@66.5,-1.5",
        "cone@67.7,-1.6");

    public static void Build()
    {
        StreetParts.Street(plan);
        var hero = People.Hero("Rizade", "rizade", "smg", At(64, People.Pivot, 3), With<Stroll>(), With<Grenadier>());
        StreetParts.CameraAt(64, With<CameraFollow>(c => c.Target = hero.Transform));
        // Even numbers stand at X 54 to 59.2 and odd ones at 76 to 81.2, so the crowd closes in on
        // the hero at 64 from both sides. Depth runs from .8 to 5 in four rows.
        for (var i = 0; i < Followers; i++)
            People.Follower(i, hero, At(54 + i % 5 * 1.3f + (i % 2 == 0 ? 0 : 22), People.Pivot, .8f + i % 4 * 1.4f));
        Interface(hero.Get<Grenadier>()!);
    }

    /// <summary>
    /// The button calls the same Throw as the keys do.
    /// </summary>
    static void Interface(Grenadier grenadier) => Make("Interface", With<Canvas>(),
        Make("Place", Widget<Label>(Upper, 0, -30, 900, 60, l => (l.Text, l.FontSize, l.Style) = ("夕陽城・社畜大道", 44, "outline"))),
        Make("Help", Widget<Label>(LowerLeft, 40, 34, 1200, 44, l => (l.Text, l.FontSize, l.Anchor, l.Style) = ("方向鍵或左鍵移動，空白鍵丟手榴彈", 30, TextAnchor.MiddleLeft,
            "outline"))),
        Make("Throw", Widget<Button>(LowerRight, -40, 40, 300, 110, b => b.Clicked.Wire(grenadier.Throw)),
            Make("Text", Filling<Label>(12, l => (l.Text, l.FontSize) = ("丟手榴彈", 46)))));
}
