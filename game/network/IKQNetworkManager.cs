/// <summary>Rooms with other players. Without any the game is for one.</summary>
public interface IKQNetworkManager
{
    /// <summary>The cards of those in the same room.</summary>
    IReadOnlyList<KQBackendDataUserOther> OtherUsers { get; }
    IKQNetworkBattleManager battleManager { get; }

    /// <summary>None while the player is in no room of his own.</summary>
    IKQNetworkPrivateRoom? privateRoom { get; }

    /// <summary>Joins the room of that name, or opens one when it is empty; tells its name.</summary>
    void enterPrivateRoom(string? roomName, Action<string> sucess, Action<string> fail);
    void leaveCurrenttRoom(Action success, Action<string> fail);
}

/// <summary>The side of a battle that other players see.</summary>
public interface IKQNetworkBattleManager
{
    /// <summary>A battle begins; may be called again while one waits.</summary>
    void Enter();

    /// <summary>The battle may start.</summary>
    bool Ready { get; }
    State State { get; set; }

    /// <summary>Shows a unit of this game to the others for as long as it exists.</summary>
    void AppendView(INetworkViewOrigin view);
}

public interface IKQNetworkPrivateRoom
{
    event EventHandler<TeammateChangedArgs> TeammateChanged;

    /// <summary>The host has picked another stage; this player's mission is that stage already.</summary>
    event Action<IKQNetworkManager, KQModel.Stage> onHostStageChanged;

    /// <summary>The host looks at another group of stages; tells this player's own one, if he has any.</summary>
    event Action<IKQNetworkManager, IKQMStageGroup?> onHostStageGroupChanged;
    bool allReadyForBattle { get; }
    bool readyForBattle { get; set; }

    /// <summary>Sends everybody into the battle, if all are ready.</summary>
    bool noticeAllPlayersToBattle();
}
