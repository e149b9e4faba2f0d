namespace Content.Scenes.Trials;

/// <summary>One zombie, and a key for everything that can happen to it: reactions, buffs, deaths and dashes, each to be seen alone.</summary>
static class ReactionScene
{
    const float Middle = 30, Depth = 2.4f;

    public static void Build()
    {
        StreetParts.Street(new("sunset", 11, 2 * Middle, "-car"));
        var battle = ArenaParts.Battle();
        Make("Reactions", At(Middle, KQShell.Hip, Depth), With<ReactionKeys>(r => r.Battle = battle));
        StreetParts.CameraAt(Middle);
        ArenaParts.Legend(5, 370, 28, ReactionKeys.All.Select(it => (it.Key, it.Name)));
    }
}
