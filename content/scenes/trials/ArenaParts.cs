namespace Content.Scenes.Trials;

/// <summary>The least that units need to fight: two sides and somebody who keeps them apart.</summary>
static class ArenaParts
{
    static readonly Colour allies = new(.3f, .65f, 1), enemies = new(.95f, .25f, .2f);

    public static KQBattleManager Battle()
    {
        var ally = Make("Allies", With<KQManagerTeamAlly>(t => t.color = allies)).Get<KQManagerTeamAlly>()!;
        var enemy = Make("Enemies", With<KQManagerTeamEnemy>(t => t.color = enemies)).Get<KQManagerTeamEnemy>()!;
        return Make("Battle", With<KQBattleManager>(b => (b._teamAlly, b._teamEnemy, b.InControlMode) = (ally, enemy, true))).Get<KQBattleManager>()!;
    }

    /// <summary>Says at the top of the screen what each key does.</summary>
    public static void Legend(int columns, float width, int letters, IEnumerable<(Key Key, string Name)> keys)
    {
        const int Height = 46;
        Make("Legend", [With<Canvas>(), .. keys.Select((it, i) => (Trait)Make(it.Name,
            Widget<Label>(UpperLeft, 30 + i % columns * width, -24 - i / columns * Height, width, Height, l =>
            (l.Text, l.FontSize, l.Anchor, l.Style) = ($"{it.Key.ToString().Replace("Digit", "")} {it.Name}", letters, TextAnchor.MiddleLeft, "outline"))))]);
    }
}
