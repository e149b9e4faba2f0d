using Halvemont.MobileGameBrivor.Model;

public interface IKQMStage : IKQMObject
{
    KQModel.Stage Id { get; }
    string NameInCurrentLanguage { get; }
    KQModel.KQMStage.Category category { get; }

    /// <summary>The scene to load.</summary>
    string scene { get; }
    string group { get; }
    KQBackend.Achievement achievement { get; }

    /// <summary>What every clear yields.</summary>
    ReadonlyMaterials BasicMaterial { get; }

    /// <summary>Stats that the stage's loot rolls more often.</summary>
    KQMAttribute.Group[] WeightedAttributes();
    Rewards Rewards { get; }
    int teamSize { get; }
    float HealthScaler { get; }
    float AttackScaler { get; }

    /// <summary>The level to which a clear raises a lower player.</summary>
    uint levelGain { get; }
    float timeReward { get; }
    uint campaignOrder { get; }
    bool canHome { get; }
    uint dropAmountMax { get; }
    AudioClip? bgm { get; }
    string nameInList { get; }
    Sprite? picBg { get; }
    Sprite? picFg { get; }
    Sprite? SceneBackground { get; }
    KQModel.Theme Theme { get; }

    /// <summary>The kinds of units that may come without being asked for.</summary>
    MinionWhiteList WhiteList { get; }
}

public interface IKQMStageGroup : IKQMObject
{
    IReadOnlyList<IKQMStage> stages { get; }
}

public interface IKQMStageSection
{
    IKQMStageWave[] waves { get; }
}

public interface IKQMStageWave
{
    string? name { get; }
    float timeline { get; }
    KQMStageWave.Type type { get; }
    IKQMEnemyTroop[] troops { get; }
    int pick { get; }
    string? location { get; }
    string? content { get; }
}

public interface IKQMEnemyTroop
{
    string? name { get; }
    IKQMMinion? minion { get; }
    int count { get; }
    string? location { get; }
    float intervalSeconds { get; }
    float max { get; }
    float timeRefill { get; }
    float repeatMax { get; }

    /// <summary>Its units that still exist.</summary>
    List<KQShell> shells { get; }
}
