/// <summary>Wakes a unit of the scene some seconds after the start.</summary>
public class _JuskInitDivuv : Component
{
    [SceneSet(Needed = true)] public KQShell? _divuv;
    [SceneSet] public float initTimer = 3;                          // seconds

    protected override void OnStart() => StartRoutine(initDivuv());

    public IEnumerator initDivuv()
    {
        yield return new WaitSeconds(initTimer);
        _divuv!.initialize(KQBattle.battleManager!.teamEnemy, appear: true);
    }
}

/// <summary>Switches itself off when the hero has arrived, or whoever is escorted.</summary>
public class _JuskTriggerControl : MivolHVSConditionCollider
{
    Collider? myBoxCol;
    [SceneSet] public Collider? _colliderEscortee;

    protected override void OnEnabled() => myBoxCol ??= Get<Collider>();

    protected override void OnTriggerStay(Collider other)
    {
        if ((_colliderEscortee ?? KQBattle.battleManager?.MyHero?.trigger) != other) return;
        myBoxCol?.Enabled = false;
        Enabled = false;
    }
}

/// <summary>A background that slides along with the camera, and never up or down.</summary>
[TakesTurn(Engine.Turn.Background)]
public class JuskTempBackGround : Component
{
    Camera? mainCamera;

    protected override void OnStart() => mainCamera = Camera.Main;
    protected override void OnUpdate() => UpdateBackGroundPos();

    public void UpdateBackGroundPos()
    {
        if (mainCamera.IsAlive()) Transform.Position = Transform.Position with { X = mainCamera.Transform.Position.X };
    }
}
