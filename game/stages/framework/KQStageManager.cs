using KQDummy;

/// <summary>
/// The script of a stage, one in each battle scene. It builds the battle, then plays the opening routine and, one after
/// another, the sections. A script waits, talks, sends in troops, and says what ends the section.
/// </summary>
public abstract partial class KQStageManager : Component
{
    const string BattlePath = "System/_SystemBattle", DevelopmentPath = "System/BackendDummy";

    /// <summary>Seconds: between two looks whether the other players are there, and until the hero comes.</summary>
    const float NetworkInterval = 1, UntilHeroAppears = 2;

    [WorldState] public static KQStageManager? Instance;

    /// <summary>The borders of the whole stage. Switching them off and on again sets the camera's walls anew.</summary>
    [SceneSet] public SceneObject? StageCameraGuard;

    /// <summary>The battle starts at one of the places below, or at this one itself.</summary>
    [SceneSet] public Transform? StartPositions;

    /// <summary>The way out that is open now. Companions walk towards it.</summary>
    public MivolEventCollider? TheTrigger { get; private set; }

    public KQBattleManager BattleManager => Hub.BattleManager!;

    /// <summary>What this stage defends, if it is about that.</summary>
    public virtual KQDefenceTarget? targetDefenceStatic => null;
    public virtual List<MivolHVSConditionCollider> triggers => [];

    /// <summary>Whether the hero comes by himself. Otherwise the script shows him.</summary>
    public virtual bool HeroAppearState => true;

    /// <summary>The opening. No change of section ends it.</summary>
    public abstract IEnumerator sectionInitial();

    protected override void OnStart() => StartRoutine(StartUp());

    IEnumerator StartUp()
    {
        if (StartPositions.IsAlive()) Transform.Position = MIVOL.Utility.RandomChoose(StartPositions.Object.ActiveBelow())?.Position ?? Transform.Position;
        var network = Hub.networkManager.battleManager;
        network.Enter();
        while (!network.Ready)
        {
            yield return new WaitSeconds(NetworkInterval);
            network.Enter();
        }
        if (Hub.BattleManager.IsGone() && !MakeBattle()) yield break;
        if (!Register()) yield break;
        beforeBattleManagerInitialized();
        preloadShell();
        BattleManager.initialize(this, OnBattleManagerReady);
        BattleManager.onEnemyClear += OnEnemyClear;
        BattleManager.MyHero?.Show(false);
        AfterBattleManagerInitialized();
    }

    bool MakeBattle()
    {
        if (Hub.GetResourceCache<SceneObject>(BattlePath)?.Copy(Transform.Position, Quaternion.Identity).Get<KQBattleManager>() is { } battle)
        {
            Hub.BattleManager = battle;
            return true;
        }
        Log.Error($"there is no battle \"{BattlePath}\"", this);
        return false;
    }

    /// <summary>A placeholder gives way to the real script, whichever of them comes first.</summary>
    bool Register()
    {
        if (Instance.IsAlive())
        {
            if (this is KQStageEmpty) return false;
            if (Instance is not KQStageEmpty placeholder) throw new InvalidCastException($"the scene has two stage scripts: {Instance.GetType().Name} and {GetType().Name}");
            placeholder.Object.Destroy();
        }
        Instance = this;
        return true;
    }

    /// <summary>The first of each kind is built now rather than in the fight.</summary>
    void preloadShell()
    {
        foreach (var pair in troops.Append(new Troop(KQModel.Minion.ZombieOrvik, 1)).SelectMany(troop => troop.Pairs))
            MivolPoolPoolKit.PreSpawn(pair.Minion);
    }

    public virtual void beforeBattleManagerInitialized()
    {
        if (Hub.DevelopMode && Hub.GetResourceCache<KQBackendDummy>(DevelopmentPath) is { ApplyWhenBattleStart: true } development)
            development.ApplyThisUserData();
    }

    public virtual void AfterBattleManagerInitialized() { }

    public virtual void OnBattleManagerReady()
    {
        StartRoutine(sectionInitial());
        if (!HeroAppearState) return;
        // Nobody steers a hero whom he doesn't see.
        if (BattleManager.InControlMode) ShowHero();
        else MivolAlarm.Invoke(ShowHero, UntilHeroAppears);
    }

    protected void ShowHero()
    {
        if (BattleManager.MyHero is not { } hero) return;
        hero.state = hero.stateAppear;
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }
}

/// <summary>Keeps the place of a script that isn't written yet.</summary>
public class KQStageEmpty : KQStageManager
{
    const float UntilZombie = 5;

    public override Troop[] troopsCalledOnlyOnce => [];

    public override IEnumerator sectionInitial()
    {
        yield return new WaitSeconds(UntilZombie);
        npcMinion(KQModel.Minion.ZombieBadass_melee, HeroPosition, BattleManager.teamEnemy);
        ClearToNextSection();
    }
}
