using Content.Scenes.Trials.Playground;

namespace Content.Scenes.Trials;

/// <summary>A hundred people who all want to be where one man walks: for measuring, and for watching how they make way.</summary>
static class CrowdScene
{
    const int People = 100;

    public static void Build()
    {
        StreetParts.Street(new("night", 3, 150, "barrier@66,2.2", "car@84,4.3", "boxes@58,1.2"));
        var leader = Playground.People.Hero("Leader", "vodi", "katana", At(75, Playground.People.Pivot, 3), With<Rounds>());
        StreetParts.CameraAt(75, With<CameraFollow>(c => c.Target = leader.Transform));
        for (var i = 0; i < People; i++)
            Playground.People.Follower(i, leader, At(50 + i % 25 * 2, Playground.People.Pivot, .6f + i / 25 * 1.5f));
    }
}
