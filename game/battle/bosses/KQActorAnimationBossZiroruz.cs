/// <summary>Ziroruz and his egg for scenes in which he only acts: two tracks, each with its own queue.</summary>
public class KQActorAnimationBossZiroruz : Component
{
    const string Egg = "bigEgg_Idle";
    static readonly string[] ziroruzIdles = ["ziroruz_Idle_1", "ziroruz_Idle_2", "ziroruz_Idle_3"], aAttacks = ["whole_Melee_1", "whole_Melee_2"];

    [SceneSet] public MivolSkeletonTrack trackZiroruz = new() { layer = 1 }, trackBigEgg = new();

    static string Any(string[] names) => MIVOL.Utility.choose(names)!;

    /// <summary>
    /// For clips in which both act as one: the egg's track carries the whole clip, and his own
    /// track is stopped so that it doesn't play over it.
    /// </summary>
    void Alone(params string[] egg)
    {
        trackBigEgg.apply(egg);
        trackZiroruz.stop();
    }

    public void ziroruzIdle() => trackZiroruz.apply(Any(ziroruzIdles));
    public void playLaugh() => Alone(Any(["whole_Compete", "whole_Laugh"]));

    public void playAppear()
    {
        trackBigEgg.apply(Egg, Egg, "whole_Compete", Egg);
        ziroruzIdle();
    }

    public void playAttack()
    {
        // Drawn once and given to both tracks. Two draws could pair whole_Melee_1 on the egg with
        // whole_Melee_2 on the rider.
        var attack = Any(aAttacks);
        trackBigEgg.apply(attack, Egg);
        trackZiroruz.apply(attack, Any(ziroruzIdles));
    }

    public void playHurt()
    {
        trackBigEgg.skeletonAnimation.OrNull()?.Rest();
        Alone("whole_Injured", Egg);
    }

    public void playWalk() { }

    public void playMove()
    {
        trackBigEgg.apply("bigEgg_Move");
        ziroruzIdle();
    }

    public void playIdle()
    {
        trackBigEgg.apply(Egg);
        ziroruzIdle();
    }

    public void playDead()
    {
        // Set before the clip is applied, because the track would otherwise repeat its last clip
        // and he would die again and again.
        trackBigEgg.loopAtEnd = false;
        Alone("whole_Dead");
    }

    public void playBump() => Alone("whole_Bump", "whole_Bump_Running");
    public void playBumpStop() => Alone("whole_Bump_Stop", Egg);
    public void playRpgLanch() => Alone("whole_UseRPG", Egg);
}
