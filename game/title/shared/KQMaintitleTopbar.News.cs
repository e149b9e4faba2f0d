/*
 * Deals with one message from the inbox and calls confirm to go on. NewsReact plays a sound and
 * branches by type: an invitation asks the player, an answer or a departure shows a banner and
 * goes on after ReadingTime, and anything else waits until its message is confirmed. An accepted
 * invitation passes to AcceptInvite, which makes the host the only teammate and enters his private
 * room.
 */
using News = KQBackendNews.Type;

/// <summary>Tells the player one piece of news, and answers for him.</summary>
public partial class KQMaintitleTopbar
{
    const float ReadingTime = 2;                                    // seconds that a banner is left alone

    /// <summary>The news leaves the inbox whatever the player answers; then it goes on with the next.</summary>
    public static void NewsReact(KQBackendNews news, Vector3 soundPos, Action confirm)
    {
        if (news == null) throw new ArgumentNullException(nameof(news), "news==null");
        if (confirm == null) throw new ArgumentNullException(nameof(confirm), "confirm==null");
        KQAudio.SpawnAudioSource(soundPos, KQAudio.Group.uiLevelUp);
        switch (news.type)
        {
            case News.teamInvite:
                Invite(news, confirm);
                break;
            case News.teamInviteAccetped:
                Tell($"{news.Sender.Username.PlainName()}已接受您的邀請", confirm);
                break;
            case News.teamLeave:
                LeaveTeam();
                Tell("Leave Taem", confirm);
                break;
            case News.InviteRejection:
                LeaveTeam();
                Tell($"{news.Sender.Username.PlainName()}拒絕您的邀請", confirm);
                break;
            default:
                // Text from a named sender goes through PlainMessage; without a sender's name it
                // is shown as it came, and null becomes an empty text.
                Hub.PopMessegeFill(news.Sender.Username == null ? news.content ?? "" : news.content.PlainMessage(), () =>
                {
                    Hub.PopMessegeClear();
                    confirm();
                });
                break;
        }
        // The callbacks above hold the news themselves, so it can leave the list before one of
        // them runs.
        Hub.Inbox.Remove(news);
    }

    static void Tell(string text, Action after)
    {
        Hub.PopMessegeTopAndFade(text);
        MivolAlarm.Invoke(after, ReadingTime);
    }

    static void LeaveTeam()
    {
        Hub.TeammatesButMe.Clear();
        // Both callbacks are empty: the banner that follows doesn't depend on how leaving the room
        // turns out.
        Hub.networkManager.leaveCurrenttRoom(delegate { }, delegate { });
    }

    static void Invite(KQBackendNews news, Action confirm)
    {
        var (me, host) = (Me, news.Sender.Username);
        var known = me.Relationships.FirstOrDefault(other => other.user.Username == host);
        // The host joins the relationships before the player answers, so he stays there after a
        // refusal too.
        if (known == null) me.Relationships.Add(known = new() { user = news.Sender, description = "Invitor" });
        Hub.PopMessegeFill($"{host.PlainName()} invite you !", () =>
        {
            Hub.PopMessegeClear();
            AcceptInvite(news, known, confirm);
        }, () =>
        {
            Hub.PopMessegeClear();
            Hub.Backend.Send(new() { type = News.InviteRejection, Sender = me.PublicForm, idUserReceiver = host }, () => Hub.PopMessegeTopAndFade("Rejected"),
                delegate { });
        });
    }

    public static void AcceptInvite(KQBackendNews roomInviteMail, KQBackendDataRelationship relationship, Action afterEnterRoom)
    {
        Hub.TeammatesButMe.Clear();
        Hub.TeammatesButMe.Add(new(relationship, KQMaintitleSocial.Tab.OnlineUser));
        Hub.teammateUpdate();
        // The message's content tells which room to enter. Only success gives up the convenor's
        // role and calls afterEnterRoom; an error sets the role back to true and shows its text.
        Hub.networkManager.enterPrivateRoom(roomInviteMail.content, _ =>
        {
            Hub.isConvenor = false;
            if (Hub.networkManager.privateRoom is { } room) room.readyForBattle = true;
            afterEnterRoom();
        }, error =>
        {
            Hub.isConvenor = true;
            Log.Info(error);
            Hub.PopMessegeTopAndFade(error);
        });
    }
}
