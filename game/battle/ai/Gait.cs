/// <summary>Plays walking or standing by how fast the unit really goes.</summary>
public sealed class Gait(KQShell unit, Action move, Action idle)
{
    /// <summary>Metres a second from which on it walks, and the seconds between two looks at that.</summary>
    const float Walking = .1f, Glance = .1f;

    /// <summary>Until the unit is dead. It begins standing, and whoever comes with a walk of his own doesn't go on with it on the spot.</summary>
    public IEnumerator Watch()
    {
        var walks = false;
        while (!unit.Dead)
        {
            var speed = unit.velocity.Length();
            if (!walks && speed > Walking) move();
            if (speed < Walking && (walks || unit.skeletonAnimation.Current(0) is { Clip.Steps: true })) idle();
            walks = speed > Walking || (walks && speed == Walking);
            yield return new WaitSeconds(Glance);
        }
    }
}
