namespace Content.Scenes;

/// <summary>One zombie, and a key for everything that can happen to it: reactions, buffs, deaths and dashes, each to be seen alone.</summary>
static class ReactionScene
{
    const float Middle = 30, Depth = 2.4f;
    const int Columns = 5, Wide = 370, High = 46;

    public static void Build()
    {
        StreetParts.Street(new("sunset", 11, 2 * Middle, "-car"));
        var battle = ArenaParts.Battle();
        Thing("Reactions", At(Middle, KQShell.Hip, Depth), With<ReactionKeys>(r => r.Battle = battle));
        StreetParts.CameraAt(Middle);
        var help = Thing("Help", With<Canvas>());
        for (var i = 0; i < ReactionKeys.All.Length; i++)
        {
            var (key, name, _) = ReactionKeys.All[i];
            var text = $"{key.ToString().Replace("Digit", "")} {name}";
            Thing(text, Widget<Label>(UpperLeft, 30 + i % Columns * Wide, -24 - i / Columns * High, Wide, High, l =>
                (l.Text, l.FontSize, l.Anchor, l.Style) = (text, 28, TextAnchor.MiddleLeft, "outline"))).Transform.SetParent(help.Transform, keepWorldPose: false);
        }
    }
}
