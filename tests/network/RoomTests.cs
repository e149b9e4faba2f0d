/*
 * Drives KQNetworkManagerRelay through a RoomService that is new for each test, with Peer objects
 * as the other players. The constructor sets up settings, content, a chosen stage and the service
 * before it creates the manager. Run then ticks the world and pumps the peers in turn, so that
 * both sides move on together. Done and Failed write each answer into told, which tests mostly
 * compare as a whole, so that a missing, doubled or late answer shows.
 */
using Tests.Engine;

namespace Tests.Network;

/// <summary>Rooms before the battle, with another player at the same service.</summary>
public sealed class RoomTests : WorldTest
{
    readonly RoomService service = new();
    readonly KQNetworkManagerRelay rooms;
    readonly List<string> told = [];

    public RoomTests()
    {
        Settings.Open(null);
        Content.Catalogue.Register();
        Brivor.Instance.StageId = Stage.story0001;
        KQRelay.Use(service);
        // Survives keeps the manager alive when a test opens another scene.
        rooms = new SceneObject("rooms") { Survives = true }.Add<KQNetworkManagerRelay>();
    }

    void Done(string what) => told.Add("done " + what);
    void Failed(string why) => told.Add("failed " + why);

    /// <summary>
    /// Half a second makes 30 passes. A peer that isn't passed in is not pumped during that time.
    /// </summary>
    static void Run(float seconds, params Peer[] peers)
    {
        for (var i = 0; i < seconds * 60; i++)
        {
            Ticks(1);
            foreach (var peer in peers) peer.Client.Pump();
        }
    }

    /// <summary>
    /// Without a name, the manager opens a new private room; its name is known once the service has
    /// answered, hence the ticks before it is read.
    /// </summary>
    string Open()
    {
        rooms.enterPrivateRoom(null, Done, Failed);
        Run(.2f);
        return KQRelay.Client.Room!;
    }

    [Fact]
    public void Friends_meet_in_a_private_room_and_go_to_battle_when_all_are_ready()
    {
        Assert.True(rooms.allReadyForBattle);
        var name = Open();
        Assert.Equal(["done " + name], told);
        Assert.Same(rooms, rooms.privateRoom);
        rooms.readyForBattle = true;
        // Before there was a room this was true. Alone in a private room it is false, although the
        // only player is ready, and the call to battle is refused.
        Assert.False(rooms.allReadyForBattle);
        Assert.False(rooms.noticeAllPlayersToBattle());

        // Whatever the ready flag above sets off gets time to pass before the counting starts.
        Run(.1f);
        var (changes, ready) = (0, 0);
        rooms.TeammateChanged += (_, _) => changes++;
        rooms.onReady += _ => ready++;
        var friend = new Peer(service);
        friend.Client.JoinRandomRoom();
        Run(.1f, friend);
        // A private room isn't found by a random join; the friend needs its name.
        Assert.Equal(["none open"], friend.Heard);
        friend.Client.JoinRoom(name);
        Run(.1f, friend);
        Assert.Equal((1, 0, false), (changes, ready, rooms.allReadyForBattle));
        friend.Client.SetProperty("ready", "yes");                  // not what the key is for
        Run(.1f, friend);
        Assert.False(rooms.allReadyForBattle);
        friend.Client.SetProperty("ready", true);
        Run(.1f, friend);
        // The join, the wrong value and the right one each count as a change, but onReady has come
        // only once.
        Assert.Equal((3, 1), (changes, ready));
        Assert.True(rooms.noticeAllPlayersToBattle());
        Run(.1f, friend);
        Assert.Equal("rpcToBattle", friend.Heard[^1]);

        told.Clear();
        rooms.leaveCurrenttRoom(() => Done("left"), Failed);
        Run(.5f, friend);
        // The room is given up and the change told within half a second, but the callback comes
        // later, in the second that follows.
        Assert.Empty(told);
        Assert.Equal((4, null), (changes, rooms.privateRoom));
        Run(1, friend);
        Assert.Equal(["done left"], told);
    }

    [Fact]
    public void A_wrong_name_says_why_and_the_next_room_is_for_the_next_caller()
    {
        rooms.enterPrivateRoom("nowhere", _ => told.Add("wrong"), Failed);
        Run(.2f);
        Assert.Equal(["failed ErrorCode:1,there is no such room"], told);
        told.Clear();
        var first = Open();
        // Opening again from inside a room leads to a different one, and each caller hears only of
        // his own.
        var second = Open();
        Assert.NotEqual(first, second);
        Assert.Equal(["done " + first, "done " + second], told);
    }

    /// <summary>
    /// False makes the service silent, true makes it refuse. Both end alike: nothing is told at 9.5
    /// seconds, and one failure has come by 10.5.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_service_that_does_not_answer_is_given_up_once(bool refuses)
    {
        (service.Silent, service.Refuses) = (!refuses, refuses);
        rooms.enterPrivateRoom(null, Done, Failed);
        Run(9.5f);
        Assert.Empty(told);
        Run(1);
        Assert.Equal(["failed time's out : 10 seconds"], told);
        (service.Silent, service.Refuses) = (false, false);
        Open();
        Assert.Equal(["done " + KQRelay.Client.Room], told.Skip(1));
        // Longer than the limit of 10 seconds, so that a timer left over from either attempt would
        // add a third entry.
        Run(12);
        Assert.Equal(2, told.Count);
    }

    [Fact]
    public void Pressing_twice_opens_one_private_room_and_joining_it_again_changes_nothing()
    {
        // Both requests go out in the same tick. Only one answer may come, and the 12 seconds
        // would also show a late timeout of the other.
        for (var i = 0; i < 2; i++) rooms.enterPrivateRoom(null, Done, Failed);
        Run(12);
        var name = KQRelay.Client.Room!;
        Assert.Equal(["done " + name], told);
        Assert.Same(rooms, rooms.privateRoom);

        var me = KQRelay.Client.Me.Number;
        rooms.enterPrivateRoom(name, Done, Failed);
        rooms.teamJoin(name, () => Done("team"), Failed);
        Run(12);
        Assert.Equal(["done " + name, "done " + name, "done team"], told);
        // The player number is the same as before, so he has not left the room and come back.
        Assert.Equal((name, me), (KQRelay.Client.Room, KQRelay.Client.Me.Number));

        rooms.leaveCurrenttRoom(delegate { }, Failed);
        Run(.1f);
        rooms.enterPrivateRoom(null, _ => told.Add("first"), Failed);
        // The later request takes the place of the one still under way: its failure is told, and
        // the callback of the first is never run.
        rooms.enterPrivateRoom("nowhere", Done, Failed);
        Run(.5f);
        Assert.Equal("failed ErrorCode:1,there is no such room", told[^1]);
        Assert.DoesNotContain("first", told);

        rooms.enterPublicRoomForQuickmatch(delegate { }, Failed);
        // The same holds for a quick match still under way: the private room wins.
        rooms.enterPrivateRoom(null, Done, Failed);
        Run(1);
        Assert.Equal(("done " + KQRelay.Client.Room, true), (told[^1], rooms.privateRoom == rooms));
    }

    [Fact]
    public void Who_is_ready_follows_the_host_into_his_battle()
    {
        var (host, guest) = (new Peer(service), new Peer(service));
        host.Client.CreateRoom("here", new());
        Run(.1f, host);
        rooms.enterPrivateRoom("here", Done, Failed);
        guest.Client.JoinRoom("here");
        Run(.1f, host, guest);
        Brivor.Instance.Backend.SaveUserData(delegate { });
        Scenes.Open("MainTitleUI");
        Run(.5f, host, guest);
        // Another stage than the constructor chose, so that the mission at the end can only come
        // from the host's scene.
        var scene = Brivor.Instance.Model.stages.find(Stage.story0002)!.scene;
        rooms.readyForBattle = false;
        // Three calls must not move the player: the host's while he isn't ready, the guest's, and
        // the host's for a scene without a mission. Becoming ready in between doesn't make up for
        // the first.
        host.Client.LoadLevel(scene);
        Run(3, host, guest);
        rooms.readyForBattle = true;
        guest.Client.LoadLevel(scene);
        host.Client.LoadLevel("BattleResult");                      // no mission
        Run(3, host, guest);
        Assert.Equal("MainTitleUI", Scenes.Active);
        host.Client.LoadLevel(scene);
        Run(3, host, guest);
        // The name of the scene is all that the host sends; the mission's stage is found from it.
        Assert.Equal((scene, nameof(Stage.story0002)), (Scenes.Active, Brivor.Instance.Mission.Stage));
    }

    [Fact]
    public void Who_does_nothing_reaches_the_service_and_tells_nobody()
    {
        var idle = new DoNothingManager();
        idle.connect(() => Done("connected"), Failed);
        Run(.2f);
        Assert.True(KQRelay.Client.Connected);
        idle.disconnect();
        // Disconnecting works at once, without a tick in between.
        Assert.False(KQRelay.Client.Connected);
        Assert.Empty(told);
    }

    [Fact]
    public void Strangers_meet_by_the_stage_that_they_chose()
    {
        rooms.enterPublicRoomForQuickmatch(() => Done(""), Failed);
        Run(.2f);
        Assert.Equal(["done "], told);
        Assert.Null(rooms.privateRoom);
        // The open room carries the stage story0001 from the constructor. One peer asks for that,
        // one for another stage, and one for the right stage under another version.
        var (same, other, newer) = (new Peer(service), new Peer(service), new Peer(service, "lobby-2"));
        same.Client.JoinRandomRoom(KeyValuePair.Create("stage", (object?)"story0001"));
        other.Client.JoinRandomRoom(KeyValuePair.Create("stage", (object?)"story0002"));
        newer.Client.JoinRandomRoom(KeyValuePair.Create("stage", (object?)"story0001"));
        Run(.1f, same, other, newer);
        Assert.Equal(("joined", "none open", "none open"), (same.Heard[^1], other.Heard[^1], newer.Heard[^1]));
    }

    [Fact]
    public void Only_the_host_chooses_the_stage_and_only_one_that_exists()
    {
        var (host, guest) = (new Peer(service), new Peer(service));
        host.Client.CreateRoom("here", new());
        Run(.1f, host);
        rooms.enterPrivateRoom("here", Done, Failed);
        Run(.1f, host);
        guest.Client.JoinRoom("here");
        Run(.2f, host, guest);
        var chosen = new List<Stage>();
        rooms.onHostStageChanged += (_, stage) => chosen.Add(stage);
        var view = rooms.Get<NetworkView>()!.Id;
        // None of these four may count: a guest's choice, a number that is no stage, a text in
        // place of the number, and the stage that is already chosen.
        guest.Client.Stream(view, [(int)Stage.story0004, ""]);
        host.Client.Stream(view, [123456, ""]);
        host.Client.Stream(view, ["story0003", ""]);
        host.Client.Stream(view, [(int)Stage.story0001, ""]);
        Run(.1f, host, guest);
        Assert.Empty(chosen);
        host.Client.Stream(view, [(int)Stage.story0002, ""]);
        Run(.1f, host, guest);
        Assert.Equal([Stage.story0002], chosen);
        Assert.Equal(Stage.story0002, Brivor.Instance.StageId);
        Assert.DoesNotContain(guest.News, news => news.Values is [(int)Stage.story0004, ..]);
        var groups = new List<IKQMStageGroup?>();
        rooms.onHostStageGroupChanged += (_, own) => groups.Add(own);
        host.Client.Stream(view, [(int)Stage.story0002, "Suburbs"]);
        Run(.1f, host, guest);
        // The stage stays the same and only the group's name is new, so the group event comes
        // alone; here it carries null.
        Assert.Equal([null], groups);

        host.Client.LeaveRoom();
        Run(.3f, host, guest);
        // When the host leaves, this player takes over and streams the stage he last took from
        // him, not the one he started with.
        Assert.True(rooms.isConvener);
        Assert.Equal([(int)Stage.story0002, ""], guest.News[^1].Values);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_is_invited_joins_his_host_or_stays_alone(bool accepts)
    {
        var hub = Brivor.Instance;
        hub.networkManager = rooms;
        var host = new Peer(service);
        host.Client.CreateRoom("阿明的房間", new RoomOptions(2));
        Run(.1f, host);
        // The content of an invitation is the name of the host's room, which accepting it joins.
        var mail = new KQBackendNews { type = KQBackendNews.Type.teamInvite, content = "阿明的房間", Sender = new() { Username = "阿明" } };
        hub.Inbox.Add(mail);
        KQMaintitleTopbar.NewsReact(mail, default, () => Done("went on"));
        var answer = accepts ? hub.CoverUi.PostiveButton : hub.CoverUi.NegativeButton;
        answer!.Clicked.Raise();
        Run(.5f, host);
        // Either answer uses up the mail. Only accepting joins the room, runs the callback and
        // gives a teammate.
        Assert.DoesNotContain(mail, hub.Inbox);
        Assert.Equal(accepts ? "阿明的房間" : null, KQRelay.Client.Room);
        Assert.Equal(accepts ? ["done went on"] : [], told);
        Assert.Equal(accepts ? ["阿明"] : [], hub.TeammatesButMe.Select(mate => mate.Name));
    }

    /// <summary>The strip with the invitation lies above all pages, the list of missions too.</summary>
    [Fact]
    public void Who_joins_from_the_list_of_missions_leaves_the_choice_to_his_host()
    {
        var hub = Brivor.Instance;
        hub.networkManager = rooms;
        Scenes.Open("FirstTitle");
        Run(.1f);
        SceneObject.Find("Open 任務")!.Get<Button>()!.Clicked.Raise();
        Run(1);
        var host = new Peer(service);
        host.Client.CreateRoom("阿明的房間", new RoomOptions(2));
        Run(.1f, host);
        var mail = new KQBackendNews { type = KQBackendNews.Type.teamInvite, content = "阿明的房間", Sender = new() { Username = "阿明" } };
        World.FindFirst<KQMaintitleTopbar>()!.onNewsIn(mail);
        hub.CoverUi.PostiveButton!.Clicked.Raise();
        Run(1, host);
        var list = World.FindFirst<KQMaintitleStages>()!;
        // Once he has joined, the blocker lies over the list, as the choice now belongs to the
        // host.
        Assert.True(list._blocker!.Object.Active);
        host.Client.Stream(rooms.Get<NetworkView>()!.Id, [(int)Stage.story0002, ""]);
        Run(.1f, host);
        Assert.Equal(hub.StageData.name(hub.language), list._name!.Text);
        Assert.Equal(Stage.story0002, hub.StageId);
    }
}
