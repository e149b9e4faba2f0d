/// <summary>Plays a minion's animations by their role.</summary>
public abstract partial class KQActorAnimationMinion : KQActorAnimation
{
    public abstract void playMove();
}
