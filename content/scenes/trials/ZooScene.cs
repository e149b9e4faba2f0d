using Content.Scenes.Trials.Playground;

namespace Content.Scenes.Trials;

/// <summary>Every kind of minion, one after the other, against somebody who fights back: to see whether each reads as what it is.</summary>
static class ZooScene
{
    const float Middle = 30, Depth = 2.4f;

    public static void Build()
    {
        StreetParts.Street(new("sunset", 11, 2 * Middle, "-car"));
        var battle = ArenaParts.Battle();
        var zoo = Make("Zoo", At(Middle, KQShell.Hip, Depth), With<Zoo>(z => z.Battle = battle));
        StreetParts.CameraAt(Middle, With<CameraFollow>(c => (c.Target, c.Length) = (zoo.Transform, 2 * Middle)));
        ArenaParts.Legend(10, 185, 26, Zoo.Families.Select(it => (it.Key, it.Name)));
    }
}
