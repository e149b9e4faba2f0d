/// <summary>Steers a hero without a player: companions, and the player's own in automatic play.</summary>
public class KQGhostNPC : MIVOL.Counter
{
    public KQGhostNPC(IKQPlayer player, KQShell shell, float distance, IReadOnlyList<KQItemDrop>? itemsDrop) => hero = (KQShellHero)shell;

    public KQShellHero hero { get; }

    public override void Timesup()
    {
        think();
        Reset();
    }

    public void think() => throw new NotImplementedException();
}
