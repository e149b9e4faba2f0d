namespace Halvemont.KQ.Shell;

/// <summary>Legs that walk while the upper body does something else.</summary>
public interface ILowerAnimator
{
    bool isPlaying { get; }
    void playLowerStand();
    void playLowerWalkForward();
    void playLowerWalkBackward();
}

public enum StateFeet { None, Stand, Forward, Backward }

/// <summary>Chooses what the legs do by how the unit moves and where it looks. Its owner calls it each frame.</summary>
public class KQLowerAnimator(ILowerAnimator actorAnimationHero, KQShell shell)
{
    /// <summary>Metres a second.</summary>
    const float Standing = .1f;

    public StateFeet StateFeet { get; private set; }

    /// <summary>The next update plays anew what fits.</summary>
    public virtual void Rest() => StateFeet = StateFeet.None;

    public virtual void update()
    {
        var velocity = shell.velocity;
        if (velocity.Length() < Standing)
        {
            if (StateFeet != StateFeet.Stand || !actorAnimationHero.isPlaying) actorAnimationHero.playLowerStand();
            StateFeet = StateFeet.Stand;
            return;
        }
        var feet = shell.FaceRight == velocity.X >= 0 ? StateFeet.Forward : StateFeet.Backward;
        if (feet == StateFeet) return;
        StateFeet = feet;
        if (feet == StateFeet.Forward) actorAnimationHero.playLowerWalkForward();
        else actorAnimationHero.playLowerWalkBackward();
    }
}
