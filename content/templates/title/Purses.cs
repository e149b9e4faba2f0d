using System.Globalization;

namespace Content.Title;

/// <summary>What the player has to spend, on every page where he might.</summary>
sealed class Purses : Component
{
    [SceneSet] public Label? Luck, Gems, Cash;

    internal static SceneObject Build() => Ui.Space("Purses", new(UpperRight, -36, -20, 800, 62), With<Purses>(p =>
    [
        Ui.Purse("Luck", new(UpperRight, -516, 0, 200, 62), "luck", "").Words(out p.Luck),
        Ui.Purse("Gems", new(UpperRight, -276, 0, 220, 62), "coin", "").Words(out p.Gems),
        Ui.Purse("Cash", new(UpperRight, 0, 0, 256, 62), "cash", "").Words(out p.Cash),
    ]));

    /// <summary>Only what is paid with where things are enhanced, left of other buttons.</summary>
    internal static SceneObject LuckAndGems(float right) => Ui.Space("Purses", new(UpperRight, right, -20, 440, 62), With<Purses>(p =>
    [
        Ui.Purse("Luck", new(UpperLeft, 0, 0, 200, 62), "luck", "").Words(out p.Luck),
        Ui.Purse("Gems", new(UpperRight, 0, 0, 220, 62), "coin", "").Words(out p.Gems),
    ]));

    protected override void OnEnabled() => Show();
    protected override void OnUpdate() => Show();

    void Show()
    {
        var (hub, me) = (Brivor.Instance, Brivor.Instance.UserData);
        Set(Luck, me.Luck, $"/{hub.MaxLuck}");
        Set(Gems, me.gems);
        Set(Cash, me.money);
    }

    readonly Dictionary<Label, (long, string)> shown = [];

    /// <summary>A new text only for a new number.</summary>
    void Set(Label? label, long amount, string more = "")
    {
        if (label == null || shown.TryGetValue(label, out var before) && before == (amount, more)) return;
        shown[label] = (amount, more);
        label.Text = amount.ToString("N0", CultureInfo.InvariantCulture) + more;
    }
}
