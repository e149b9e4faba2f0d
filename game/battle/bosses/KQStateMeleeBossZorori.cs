public abstract partial class KQShellBoss
{
    /// <summary>Three blows in a row, each an attack of its own.</summary>
    public class KQStateMeleeBossZorori(KQShellBoss boss)
        : KQShellMinion.KQStateMeleeMinion(boss, boss.animationController, Attack.BossZororiThrust1, Attack.BossZororiThrust2, Attack.BossZororiThrust3)
    {
        /// <summary>Only the last blow ends it.</summary>
        public override void animationComplete(int track, int loop)
        {
            if (track != 0 || boss.getAnimation(0) == KQActorAnimationBossZorori.Blows[^1]) base.animationComplete(track, loop);
        }
    }
}
