// Agreed names for what missions, waves and slots may still become.

public interface IKQMStageWaveEndless : IKQMStageWave
{
    /// <summary>
    /// Comes on top of what a wave already has, so an endless wave still needs its timeline, troops
    /// and pick.
    /// </summary>
    int max { get; }
    float interval { get; }
}

public interface IKQMNoise
{
    KQMAttribute.Group group { get; }
    float value { get; }
}

/// <summary>
/// Neither this nor the next demands a member: a type can be marked with them, but they offer
/// nothing to call.
/// </summary>
public interface IKQMAnimationConrol;
public interface IKQMAnimationMinion;

public interface IKQMission
{
    IKQMStage stage { get; }
    KQBackendDataRelationship leader { get; set; }
    List<KQBackendDataRelationship> teammates { get; set; }
    DateTime timeFinish { get; set; }
}

public interface IKQMissionCondition
{
    /// <summary>
    /// Returns nothing, so a result can only arrive through win or lose: subscribe before the first
    /// check. Both events pass the condition itself, which lets one handler serve several.
    /// </summary>
    void check(IKQMissionStatus status);
    event Action<IKQMissionCondition> win;
    event Action<IKQMissionCondition> lose;
}

public interface IKQMissionStatus
{
    float timeSinceBattle { get; }
    int countKill { get; }
    bool enemyClear { get; }
}

public interface IKQMoveSpeed
{
    float speed { get; set; }
}

public interface IKQBackendHeroSlot
{
    KQBackendHeroSlot.Name name { get; }
    KQModel.ItemCategory slots { get; }
    KQBackendDataItem? item { get; }
}

public interface IKQBackendHeroSlotMine
{
    event Action<IKQBackendHeroSlot, KQBackendDataItem> onChanged;
}
