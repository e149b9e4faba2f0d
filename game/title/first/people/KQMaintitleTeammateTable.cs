using Tab = KQMaintitleSocial.Tab;

namespace KQMaintitle;

/// <summary>Candidates for a slot of the team, in three tabs.</summary>
public class KQMaintitleTeammateTable : KQMaintitleContainerButton<KQMTeammate, KQMaintitleCellTeammate>
{
    static readonly Colour grey = new(.5f, .5f, .5f);

    [SceneSet] public Tab _category;
    [SceneSet] public KQMaintitleTeam? _pageTeam;
    [SceneSet] public Image? _tabSlave, _tabBot, _tabOnline;
    [SceneSet] public SceneObject? _showSignup;
    [SceneSet] public KQMaintitleManager? _manager;

    protected override KQMTeammate[] getDatasWhenRefresh
    {
        get
        {
            var known = KQMaintitleSocial.Teammates(_category);
            return _category == Tab.OnlineUser ? [new() { Type = Tab.QuickMatch }, .. known] : known;
        }
    }

    protected override KQMaintitleCellTeammate cellInstantiate(int index)
    {
        var cell = base.cellInstantiate(index);
        cell.Clicked -= onClick;
        cell.Clicked += onClick;
        cell.apply(getData(index)!);
        return cell;
    }

    protected override void OnDisabled() => Object.SetActive(false);

    void onClick(KQMaintitleCell cell)
    {
        _pageTeam?.pickTeammate(getData(cell.index)!);
        Object.SetActive(false);
    }

    // Tabs

    void isolate(Image? image)
    {
        foreach (var tab in (ReadOnlySpan<Image?>)[_tabSlave, _tabBot, _tabOnline])
            tab?.Colour = tab == image ? Colour.White : grey;
    }

    void Show(Tab category, Image? tab)
    {
        isolate(tab);
        _category = category;
        refresh();
    }

    public void cateSlave()
    {
        _showSignup?.SetActive(false);
        Show(Tab.Slaves, _tabSlave);
    }

    public void catePlayer()
    {
        cateOnlineUser();
        Show(Tab.BotUser, _tabBot);
    }

    /// <summary>Others see only those who have a name.</summary>
    public void cateOnlineUser()
    {
        _manager?.onChangeUsernameSucceed -= cateOnlineUser;
        if (!Me.onlineUnlocked)
        {
            _manager?.onChangeUsernameSucceed += cateOnlineUser;
            _showSignup?.SetActive(true);
            return;
        }
        _showSignup?.SetActive(false);
        Show(Tab.OnlineUser, _tabOnline);
        KQMaintitleSocial.FetchOnlineUser(refresh);
    }

    // Nothing calls these.
    public void onSelectCell(KQMaintitleCellTeammate cell) { }
    public void checkEmpty() { }
}
