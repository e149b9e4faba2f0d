/*
 * Sets up a test battle in which Zoo works through its families of minions, with a grid of labels
 * that names the key for each.
 */
using Content.Scenes.Playground;
using Engine.Streets;

namespace Content.Scenes;

/// <summary>Every kind of minion, one after the other, against somebody who fights back: to see whether each reads as what it is.</summary>
static class ZooScene
{
    const float Middle = 30, Depth = 2.4f;
    const int Columns = 10, Wide = 185, High = 40;

    public static void Build()
    {
        // The street is twice Middle long, 60 metres, so the zoo stands halfway; the camera's
        // Length below has to match.
        StreetParts.Street(new("sunset", 11, 2 * Middle, "-car"));
        var battle = ArenaParts.Battle();
        var zoo = Thing("Zoo", At(Middle, KQShell.Hip, Depth), With<Zoo>(z => z.Battle = battle));
        StreetParts.CameraAt(Middle, With<CameraFollow>(c => (c.Target, c.Length) = (zoo.Transform, 2 * Middle)));
        var help = Thing("Help", With<Canvas>());
        for (var i = 0; i < Zoo.Families.Length; i++)
        {
            // Ten labels fill a row, by whole-number division: i = 13 gives column 3, row 1, so
            // 585 across and -64 down.
            var (key, name, _) = Zoo.Families[i];
            var text = $"{key.ToString().Replace("Digit", "")} {name}";
            Thing(text, Widget<Label>(UpperLeft, 30 + i % Columns * Wide, -24 - i / Columns * High, Wide, High, l =>
                (l.Text, l.FontSize, l.Anchor, l.Style) = (text, 26, TextAnchor.MiddleLeft, "outline"))).Transform.SetParent(help.Transform, keepWorldPose: false);
        }
    }
}
