/*
 * Shows the player's name, money, gems, level and hero above the pages and handles team
 * invitations. The strip calls refresh when it is enabled, which shows the invitation note if
 * Hub.Inbox holds a teamInvite. Inbox goes through the news and gives each to onNewsIn, which
 * stores an invitation for acceptInvite; accepting leads through afterAcceptInvite to the
 * missions.
 */
using MIVOL;
using News = KQBackendNews.Type;

/// <summary>The strip above all pages: who the player is, what he has, and who wants him along.</summary>
public partial class KQMaintitleTopbar : Component
{
    [SceneSet] public Label? username, money, gem, _exp, _suger, _inviteMessage, _level;
    [SceneSet] public SceneObject? _inboxNote, _networkInvite, _pageHero, _pageMain, _pageMission;
    [SceneSet] public KQMaintitleHeroIcon? _heroIcon;
    [SceneSet] public KQPlayerAsset? playerAsset;
    [SceneSet] public KQMaintitleStages? _pageStages;

    KQBackendNews? news, _roomInviteMail;
    KQBackendDataRelationship? _invitor;

    protected override void OnEnabled() => refresh();
    protected override void OnStart() => StartRoutine(Inbox());

    public void refresh()
    {
        var me = Me;
        username.ShowName(me.Username);
        money?.Text = $"{me.money}";
        gem?.Text = $"{me.gems}";
        _level?.Text = $"{me.Level}";
        if (me.PublicForm.Hero is { } card && playerAsset != null) _heroIcon?.apply(card, playerAsset);
        news = Hub.Inbox.Find(known => known.type == News.teamInvite);
        _networkInvite?.SetActive(news != null);
    }

    public void popHeroSelectionPage()
    {
        _pageHero?.SetActive(true);
        _pageMain?.SetActive(false);
    }

    // News, one after the other

    IEnumerator Inbox()
    {
        // A copy, because the inbox may change during the waits and a changed list would end the
        // foreach with an exception; news that comes later isn't in it.
        foreach (var known in Hub.Inbox.ToArray())
        {
            onNewsIn(known);
            yield return new WaitSeconds(ReadingTime);
        }
    }

    public void onNewsIn(KQBackendNews news)
    {
        var invited = news.type == News.teamInvite;
        NewsReact(news, _networkInvite?.Transform.Position ?? default, invited || news.type == News.teamInviteAccetped ? afterAcceptInvite : delegate { });
        if (!invited) return;
        // Stored together with _invitor, as acceptInvite needs both. A later invitation replaces
        // an earlier one.
        _roomInviteMail = news;
        _invitor = new() { user = news.Sender, description = "Invitor" };
    }

    public void acceptInvite()
    {
        _networkInvite?.SetActive(false);
        if (_roomInviteMail != null && _invitor != null) AcceptInvite(_roomInviteMail, _invitor, afterAcceptInvite);
    }

    public void afterAcceptInvite()
    {
        // Shown anew, the list of missions listens to the room by itself.
        if (_pageStages is { } missions)
        {
            // Off first, because showing an object that is already active wouldn't enable it anew.
            missions.Object.SetActive(false);
            Utility.IsolateInSiblings(missions.Transform);
        }
        if (_pageMission != null) Utility.IsolateInSiblings(_pageMission.Transform);
        _pageMain?.SetActive(true);
    }
}
