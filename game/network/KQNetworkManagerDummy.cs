/*
 * Plays the part of the room service within one process, so that rooms, teams and battles can be
 * tried without other players. Requests are answered by timers or at once, some of them with a
 * drawn failure. In a battle AppendView wraps an own unit in a ViewShell, and the State setter
 * makes or removes the mirrors. mainThreadStart puts two routines on one alarm: update moves the
 * mirrors and lets the companion think, and updateDummyHostBehaviour changes stage and section.
 * The list _views is what the setter, update and EndBattle share.
 */
using Halvemont.MobileGameBrivor;

/// <summary>Lets a developer play with others alone: three who aren't there, a host who changes his mind, and a mirror of every own unit.</summary>
public class KQNetworkManagerDummy : IKQNetworkManager, IKQNetworkBattleManager, IKQNetworkPrivateRoom, IKQNetworkManagerHost
{
    const string Failure = "連線失敗，請稍後再試";
    const string RoomName = "dummyRoom", NewRoomName = "ananna";
    const float Fails = .1f;                                        // of all tries
    const float UntilEntered = 2, UntilSection = 1, UntilVictory = 100, HostThinks = 10;    // seconds
    const int TicksBetweenNews = 4;
    /// <summary>
    /// Marks that mainThreadStart has not run yet; AppendView and createMyHeroAndView start it when
    /// they find this value.
    /// </summary>
    const byte NotStarted = 255;

    static readonly Vector3 aside = new(2, 0, 5);                   // of the unit that is mirrored

    /// <summary>A unit and its mirror.</summary>
    public sealed class ViewShell(INetworkViewOrigin origin, int number)
    {
        public INetworkViewOrigin Origin => origin;
        public INetworkViewHologram? Hologram { get; private set; }
        public bool isMine => false;
        public int id => number;

        /// <summary>The mirror belongs to no team, so it decides no fight.</summary>
        public void Hologramize()
        {
            // A second call makes no second mirror, and without a battle there is nowhere to put
            // one.
            if (Hologram != null || KQBattle.battleManager is not { } battle) return;
            // Hero data goes before the minion's id. A unit with neither stays without a mirror,
            // and so does one whose creation fails; a later call tries again.
            var data = origin.InitializingData;
            IKQTeamMember? unit = null;
            if (data.HeroData != null) unit = battle.CreateHeroWithoutNetwork(data.HeroData);
            else if (data.MinionId != KQModel.Minion.none)
                unit = battle.CreateMinionWithoutNetworkView(data.MinionId, data.Party == KQBattle.Party.Left ? battle.teamHero : battle.teamEnemy, origin.Retrieve().Position);
            if (unit == null) return;
            unit.Team.remove(unit);
            Hologram = unit.Hologram;
        }

        public void Dehologramize()
        {
            Hologram.OrNull()?.Despawn();
            // Emptied so that the next Hologramize builds a new mirror instead of taking the old
            // one for present.
            Hologram = null;
        }

        public void update()
        {
            var now = origin.Retrieve();
            // Place and goal are shifted alike, or the mirror would walk towards its unit. A unit
            // at (1, 0, 0) that heads for (4, 0, 0) is shown at (3, 0, 5) and heads for (6, 0, 5).
            Hologram?.Update(now with { Position = now.Position + aside, MovingTarget = now.MovingTarget + aside });
        }
    }

    readonly List<KQBackendDataUserOther> users =
    [
        User("ddd", KQMHero.Name.Vizoro, "story0002"),
        User("bbb", KQMHero.Name.Rizade, "story0001"),
        User("cccc", KQMHero.Name.Videro, "story0001"),
    ];
    readonly List<ViewShell> _views = [];
    State _State;
    KQGhostNPC? ghostNpc;
    byte _section = NotStarted;
    /// <summary>
    /// Only counts up, even when _views is emptied, so a new shell does not take the number of an
    /// earlier one.
    /// </summary>
    int _id;

    static KQBackendDataUserOther User(string name, KQMHero.Name hero, string stage) => new() { Username = name, Hero = new() { Name = hero, Username = name }, stageLast = stage };

    // Nothing raises these.
    public event EventHandler<TeammateChangedArgs> TeammateChanged = delegate { };
    public event Action<IKQNetworkManager, KQModel.Stage> onHostStageChanged = delegate { };
    public event Action<IKQNetworkManager, IKQMStageGroup?> onHostStageGroupChanged = delegate { };
    public event Action<IKQNetworkManager, KQBackendDataUserOther> onInvited = delegate { };
    public event Action<IKQNetworkManager> onReady = delegate { }, onDisconnected = delegate { };

    public event Action<IKQNetworkManager> onTeamChanged = delegate { };
    public event Action<IKQNetworkManager, IKQMStage> onConvenerChangeStage = delegate { };
    public event Action<IKQNetworkBattleManager, byte> onSectionChanged = delegate { };
    public event Action<IKQNetworkBattleManager, Vector3> onTelport = delegate { };
    public event Action<IKQNetworkBattleManager> onVictory = delegate { };

    public MivolAlarm? Alarm { get; private set; }
    public IReadOnlyList<ViewShell> Mirrored => _views;
    public Vector3 position { get; set; }
    public IKQMStage? stage { get; set; }
    public IKQNetworkTeam? team { get; set; }
    public bool inTeam => team != null;
    public IKQNetworkManagerHost? hostCommands => null;
    /// <summary>
    /// False throughout, because hostCommands is null.
    /// </summary>
    public bool isConvener => hostCommands != null;
    public IKQNetworkViewShellOther[]? views => null;

    // The room

    public IReadOnlyList<KQBackendDataUserOther> OtherUsers => users;
    public IKQNetworkBattleManager battleManager => this;
    public IKQNetworkPrivateRoom? privateRoom => null;
    public bool allReadyForBattle => true;
    public bool readyForBattle { get; set; }
    public bool noticeAllPlayersToBattle() => true;

    /// <summary>
    /// The wanted name is ignored: after two seconds RoomName is reported, and this way in does not
    /// fail.
    /// </summary>
    public void enterPrivateRoom(string? roomName, Action<string> sucess, Action<string> fail) => MivolAlarm.Invoke(() => sucess(RoomName), UntilEntered);

    /// <summary>
    /// Unlike the shorter overload this answers at once and with the name that was asked for, then
    /// goes straight to the stage of the current mission.
    /// </summary>
    public void enterPrivateRoom(string? roomName, Action<string> sucess, Action<string> fail, Action<TeammateChangedArgs> teammateUpdated)
    {
        readyForBattle = true;
        sucess(roomName ?? "");
        MaintitleManagerBase.instance.OrNull()?.deploy(Hub.Mission.Stage);
    }

    public void leaveCurrenttRoom(Action success, Action<string> fail) => success();
    public void enterPublicRoomForQuickmatch(Action success, Action<string> fail) => success();
    public void createRoom(Action<string> success, Action<string> fail) => success(NewRoomName);
    public void enterRoom(Action sucess, Action<string> fail) { }

    public void enterRoom(IKQMStage stage, Action sucess, Action<string> fail) => Try(Chance.Looks.Value, fail, () =>
    {
        // Booked before the success is told, so victory comes about 100 seconds after the entry,
        // however the battle has gone by then.
        MivolAlarm.Invoke(win, UntilVictory);
        sucess();
    });

    public void connect(Action sucess, Action<string> fail) => TrySlowly(fail, sucess);
    public void disconnect() => _views.Clear();

    /// <summary>
    /// Waits one second and a drawn part of two more: a draw of .5 makes it 2 seconds.
    /// </summary>
    static void TrySlowly(Action<string> fail, Action done) => Try(1 + 2 * Chance.Looks.Value, fail, done);

    /// <summary>
    /// The lot is drawn when the wait is over, not when the call is made, and just one of fail and
    /// done is called.
    /// </summary>
    static void Try(float after, Action<string> fail, Action done) => MivolAlarm.Invoke(() =>
    {
        if (Chance.Looks.Maybe(Fails)) fail(Failure);
        else done();
    }, after);

    // Teams

    public void teamJoin(string roomId, Action sucess, Action<string> fail) => TrySlowly(fail, () =>
    {
        position = new(7, 0, 0);
        _views.Clear();
        stage = Hub.Model.stages.find(KQModel.Stage.story0004);
        // Raised after position and stage are set, so that listeners already read the new values.
        onTeamChanged(this);
        mainThreadStart();
        sucess();
    });

    /// <summary>
    /// Keeps the mirrored units on the list, whereas leaveTeam empties it.
    /// </summary>
    public void teamLeave(Action success, Action<string> fail) => Leave(delegate { }, success, fail);
    public void leaveTeam(Action success, Action<string> fail) => Leave(_views.Clear, success, fail);

    void Leave(Action tidy, Action success, Action<string> fail) => TrySlowly(fail, () =>
    {
        team = null;
        onTeamChanged(this);
        // Runs after the listeners, who can therefore still see the old _views.
        tidy();
        success();
    });

    /// <summary>
    /// This is a real message through Hub.Backend, so its outcome is not drawn by Try.
    /// </summary>
    public void inviteToMyTeam(KQBackendDataUserOther user, Action sucess, Action<string> fail) => Hub.Backend.Send(new()
    {
        type = KQBackendNews.Type.teamInvite, Sender = Me.PublicForm, idUserReceiver = user.Username, content = RoomName,
    }, sucess, fail);

    // The battle

    public void Enter() { }
    public void Exit() { }
    public bool Ready => true;

    public State State
    {
        get => _State;
        set
        {
            _State = value;
            // Goes through a copy, so that _views may change meanwhile. A state other than the
            // three named here leaves the mirrors as they are.
            foreach (var view in _views.ToArray())
                if (value == State.Active) view.Hologramize();
                else if (value is State.Offline or State.Pending) view.Dehologramize();
        }
    }

    public void AppendView(INetworkViewOrigin origin)
    {
        // The first unit starts the host; from then on section is no longer NotStarted and later
        // units skip this.
        if (_section == NotStarted) mainThreadStart();
        var view = Mirror(origin);
        // A unit that comes when the state is already Active has missed the loop in the State
        // setter, so it gets its mirror here.
        if (_State == State.Active) view.Hologramize();
        Log.Info($"a unit is shown while the network is {_State}");
    }

    ViewShell Mirror(INetworkViewOrigin origin)
    {
        var view = new ViewShell(origin, _id++);
        _views.Add(view);
        return view;
    }

    public byte section
    {
        get => _section;
        set
        {
            _section = value;
            // Listeners hear of it a second after the field has changed. Each booking keeps its
            // own value, so writing 1 and then 2 at once reports both.
            MivolAlarm.Invoke(() => onSectionChanged(this, value), UntilSection);
        }
    }

    public void telport(Vector3 worldPosition)
    {
        position = worldPosition;
        onTelport(this, worldPosition);
    }

    public void win() => onVictory(this);

    public void EndBattle()
    {
        // The mirrors go before the list is emptied, because afterwards nothing here could reach
        // them any more.
        foreach (var view in _views.ToArray()) view.Dehologramize();
        _views.Clear();
        position = default;
    }

    public void CreateViewShell(KQShellHero hero, KQNetworkUser user) { }
    public void CreateViewShell(KQShell shell) { }

    /// <summary>The player's main hero, and its mirror.</summary>
    public KQShellHero? createMyHeroAndView()
    {
        // Happens before the checks below, so the host runs even if null comes back for want of a
        // battle, a hero card or a created hero.
        if (_section == NotStarted) mainThreadStart();
        if (KQBattle.battleManager is not { } battle || Me.PublicForm.Hero is not { } card || battle.CreateHeroWithoutNetwork(card) is not { } hero) return null;
        // Mirrored at once, whatever State is.
        Mirror(hero.Origin).Hologramize();
        return hero;
    }

    /// <summary>Brings a companion who decides for himself, and mirrors everybody.</summary>
    public void HologramizeOtherViews()
    {
        if (KQBattle.battleManager is not { } battle) return;
        var card = new KQBackendDataOtherHero
        {
            Name = MIVOL.Utility.choose([KQMHero.Name.Rizade, KQMHero.Name.Vizoro, KQMHero.Name.Vodi, KQMHero.Name.Videro]),
            Equipments = new(new() { [KQBackendHeroSlot.Name.weaponMajor] = new KQBackendDataItem(KQModel.ItemId.standard_weapon_smg) }),
        };
        if (battle.CreateHeroWithoutNetwork(card) is not { } hero) return;
        if (battle.MyHero.IsAlive()) hero.Position = battle.MyHero.Position;
        ghostNpc = new(hero, hero, 0, null);
        // This only puts the companion on the list. The loop below makes its mirror and passes
        // over units that have one.
        Mirror(hero.Origin);
        foreach (var view in _views.ToArray()) view.Hologramize();
    }

    // What goes on by itself

    public void mainThreadStart()
    {
        // Set through the property, so that listeners are told of section 0 as well and NotStarted
        // is gone before any unit asks.
        section = 0;
        // Starting again must not leave two hosts behind.
        Alarm.OrNull()?.Object.Destroy();
        Alarm = new SceneObject(nameof(KQNetworkManagerDummy)) { Survives = true }.Add<MivolAlarm>();
        Alarm.coroutine(updateDummyHostBehaviour());
        Alarm.coroutine(update());
    }

    public IEnumerator update()
    {
        while (true)
        {
            // Three idle steps here and one at the end of the loop make the work fall on each
            // fourth step.
            for (var i = 1; i < TicksBetweenNews; i++) yield return null;
            // The companion may have been destroyed since it was made, and its thinking ends with
            // it.
            if (ghostNpc is { hero.Destroyed: false }) ghostNpc.think();
            foreach (var view in _views.ToArray())
            {
                if (view.Hologram == null) continue;
                if (view.Origin.Exists)
                {
                    view.update();
                    continue;
                }
                // The unit is gone, so its mirror must go too; left on the list, it would stand
                // still in the scene for good.
                _views.Remove(view);
                view.Dehologramize();
            }
            yield return null;
        }
    }

    public IEnumerator updateDummyHostBehaviour()
    {
        // Five seconds and a drawn part of four more: a draw of .5 makes it 7.
        yield return new WaitSeconds(5 + 4 * Chance.Looks.Value);
        if (KQBattle.battleManager is { } battle) battle.BeforeVcitory += win;
        while (true)
        {
            yield return new WaitSeconds(HostThinks);
            stage = Chance.Looks.Pick(Hub.Model.stages);
            onConvenerChangeStage(this, stage);
            // After 255 comes 0 instead of an overflow error. The property is used so that
            // onSectionChanged follows.
            section = unchecked((byte)(_section + 1));
        }
    }

    /// <summary>Sections 0 to 5, and victory.</summary>
    public IEnumerator dummyStageProcess()
    {
        for (byte i = 0; i <= 5; i++)
        {
            yield return new WaitSeconds(HostThinks);
            // Raised directly and without the section property, so _section keeps its value and
            // the listeners are told without the extra second.
            onSectionChanged(this, i);
        }
        // The six sections take 60 seconds and this wait 5, so victory comes after about 65.
        yield return new WaitSeconds(HostThinks / 2);
        onVictory(this);
    }
}
