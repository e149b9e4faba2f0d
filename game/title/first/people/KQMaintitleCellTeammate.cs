using Tab = KQMaintitleSocial.Tab;

namespace KQMaintitle;

/// <summary>A candidate: another player, a follower, or whoever comes first.</summary>
public class KQMaintitleCellTeammate : KQMaintitleCell
{
    static readonly Colour tired = new(.2f, .2f, .2f);

    [SceneSet] public Label? _name, _heroLevel;
    [SceneSet] public Image? _icon;
    [SceneSet] public Sprite? _defaultIcon;
    [SceneSet] public Button? _button;

    public override void OnPointerClick(PointerEvent pointer)
    {
        if (_button is not { Interactable: false }) base.OnPointerClick(pointer);
    }

    public virtual void apply(KQMTeammate entry)
    {
        var available = entry.Relationship?.retinueAvailable ?? true;
        _button?.Interactable = available;
        _icon?.Colour = available ? Colour.White : tired;
        Show(entry.Type == Tab.QuickMatch ? "Quick Match" : "--", "", _defaultIcon);
        if (entry.Type == Tab.QuickMatch || entry.Relationship is { } known && apply(known.user)) return;
        if (entry.Slave != null) apply(Hub.Model.shells.find(entry.idSlave));
    }

    public bool apply(KQBackendDataUserOther user)
    {
        if (string.IsNullOrEmpty(user.Username) || user.Hero is not { } hero) return false;
        Show("", $"{hero.Level}", hero.GetModelData()?.icon);
        _name.ShowName(user.Username);
        return true;
    }

    public bool apply(IKQMMinion? minion)
    {
        if (minion == null) return false;
        Show(minion.name(Hub.language), "", minion.icon);
        return true;
    }

    void Show(string name, string level, Sprite? icon)
    {
        if (_name != null) (_name.Text, _name.Verbatim) = (name, false);
        _heroLevel?.Text = level;
        _icon?.Sprite = icon;
    }
}

/// <summary>A place in the team; it can always be given to somebody else.</summary>
public class KQMaintitleCellTeammateSlot : KQMaintitleCellTeammate
{
    [SceneSet] public SceneObject? busy;

    public override void apply(KQMTeammate entry)
    {
        base.apply(entry);
        _button?.Interactable = true;
    }
}
