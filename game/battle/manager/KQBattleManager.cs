using System.Numerics;

public partial class Brivor
{
    /// <summary>The running battle; none outside of one.</summary>
    public KQBattleManager? BattleManager { get; set; }
}

/// <summary>Owns one battle: both sides, whose turn it is to act (the story's or the player's), and what units ask of it.</summary>
public partial class KQBattleManager : Component
{
    [SceneSet] public KQManagerTeamAlly? _teamAlly;
    [SceneSet] public KQManagerTeamEnemy? _teamEnemy;

    /// <summary>Its left and right are the borders of the camera, and so of the fight.</summary>
    [SceneSet] public MivolConstraintFixedStepPrisoner? cameraPrisoner;

    bool _TalkingCoolingDown;
    int LastEnemyTeamPopulation;

    /// <summary>No enemy is left.</summary>
    public event Action onEnemyClear = delegate { };
    public event Action<KQModel.Minion, KQTeam, Vector3> BeforeCreateMinion = delegate { };

    public KQManagerTeamAlly teamAlly => _teamAlly!;
    public KQManagerTeamEnemy teamEnemy => _teamEnemy!;
    public KQTeam teamHero => teamAlly;
    public KQTeam[] teams => [teamAlly, teamEnemy];
    public KQShellHero? MyHero { get; set; }

    /// <summary>The player fights; otherwise a story is told.</summary>
    public bool InControlMode { get; set; }

    /// <summary>Somebody talks, or nobody may.</summary>
    public bool TalkingCoolingDown { get => !InControlMode || _TalkingCoolingDown; set => _TalkingCoolingDown = value; }

    /// <summary>What the player's side has dealt.</summary>
    public float DamageTotal { get; set; }
    public UpdaterManger Updaters { get; } = new();
    public List<KQItemDrop> itemsDroppedOnGround { get; } = [];

    public SceneObject? GetCache(string path) => GetCache<SceneObject>(path);
    public T? GetCache<T>(string path) where T : class => Brivor.Instance.GetResourceCache<T>(path);

    protected override void OnCreated()
    {
        Brivor.Instance.BattleManager = this;
        if (_teamAlly.IsGone() || _teamEnemy.IsGone()) return;
        (_teamAlly.enemy, _teamEnemy.enemy) = (_teamEnemy, _teamAlly);
    }

    protected override void OnDestroyed()
    {
        if (Brivor.Instance.BattleManager == this) Brivor.Instance.BattleManager = null;
    }

    protected override void OnUpdate()
    {
        Updaters.Update(Clock.Delta);
        if (_teamEnemy.IsGone()) return;
        var enemies = _teamEnemy.Alives.Count;
        var cleared = enemies == 0 && LastEnemyTeamPopulation > 0;
        LastEnemyTeamPopulation = enemies;
        if (cleared) onEnemyClear();
    }
}
