/// <summary>Holds one of four surprises. Some of them bite.</summary>
public class JuskTreasureBox : JuskItemOnHurt
{
    public const int dropsCount = 4;
    const float Shaking = .8f;                                      // seconds

    public readonly SceneObject?[] Drops = new SceneObject?[dropsCount];
    KQShell[] shells = [];

    public override IEnumerator playHurt() => Shake("treasureBoxAnim", Shaking);

    public override void setItemActive()
    {
        // Nobody comes after the last blow: then it holds something to take.
        var surprises = Hub.BattleManager is { FightIsOver: true } ? Array.FindAll(Drops, it => it?.GetBelow<KQShell>(includeInactive: true) == null) : Drops;
        if (surprises.Length == 0 || surprises[Chance.Game.Range(0, surprises.Length)] is not { } drop) return;
        drop.SetActive(true);
        shells = [.. drop.AllBelow<KQShell>().Where(shell => shell.Object.Active)];
        foreach (var shell in shells) shell.initialize(Hub.BattleManager!.teamEnemy, appear: false);
    }
}
