/// <summary>Zorori's animations, all on one track. He never lies down before he dies.</summary>
public class KQActorAnimationBossZorori(Skeleton skeleton) : IKQShellAnimationController, IKQShellAnimation
{
    /// <summary>The blows of his one attack, in their order.</summary>
    public static readonly string[] Blows = ["whole_Melee3", "whole_Melee1", "whole_Melee2"];

    const string Idle = "whole_Idle";

    readonly MivolSkeletonTrack track = new() { skeletonAnimation = skeleton };

    public string IdleName => Idle;
    public string LyingName => Idle;
    public Skeleton skeletonAnimation => skeleton;
    /// <summary>
    /// Length of the clip that plays now, without those queued behind it, and 0 when the track is
    /// empty.
    /// </summary>
    public float duration => skeleton.Current(0)?.Length ?? 0;
    public string name => skeleton.Current(0)?.Clip.Name ?? "";

    /// <summary>Each once, then standing.</summary>
    KQActorAnimationBossZorori Once(params ReadOnlySpan<string> names)
    {
        // Set replaces what plays, Queue appends to it. There must be at least one name. For Blows
        // the track holds whole_Melee3, whole_Melee1, whole_Melee2 and then the looping idle, so
        // the caller needn't send him back to standing.
        skeleton.Set(0, names[0], false);
        foreach (var next in names[1..]) skeleton.Queue(0, next, false);
        skeleton.Queue(0, Idle, true);
        return this;
    }

    public IKQShellAnimation appear() => Once("whole_Skill_SurpriseAttack");

    public IKQShellAnimation playIdle()
    {
        skeleton.Set(0, Idle, true);
        return this;
    }

    public IKQShellAnimation playRevive() => playIdle();
    public IKQShellAnimation playBlowAwayLying() => playIdle();
    public IKQShellAnimation playHurt() => Once(Chance.Game.Value < .5f ? "whole_InjurdA" : "whole_InjurdB");
    public IKQShellAnimation playFaint() => playHurt();
    public IKQShellAnimation playRepel() => Once("whole_GreatInjured");
    public IKQShellAnimation playBlowAway() => playRepel();
    /// <summary>
    /// The combo number has no influence: one call plays the whole series of blows.
    /// </summary>
    public IKQShellAnimation playMelee(int combo) => Once(Blows);
    /// <summary>
    /// Goes through the track object, unlike the other animations, which set the skeleton's track 0
    /// directly.
    /// </summary>
    public void playMove() => track.apply("whole_Walk");
}
