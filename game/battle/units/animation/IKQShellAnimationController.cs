/// <summary>What has just begun to play.</summary>
public interface IKQShellAnimation
{
    /// <summary>Seconds.</summary>
    float duration { get; }
    string name { get; }
}

/// <summary>Plays a unit's animations by what they mean, so that one state drives units that look nothing alike.</summary>
public interface IKQShellAnimationController
{
    string IdleName { get; }
    string LyingName { get; }
    IKQShellAnimation appear();
    IKQShellAnimation playIdle();
    IKQShellAnimation playFaint();
    IKQShellAnimation playRevive();
    IKQShellAnimation playRepel();
    IKQShellAnimation playHurt();
    IKQShellAnimation playBlowAway();
    IKQShellAnimation playBlowAwayLying();
    IKQShellAnimation playMelee(int combo);
    Skeleton? skeletonAnimation { get; }
}
