/// <summary>The small figure does something else every few seconds, and at once when it is touched.</summary>
public class KQMaintitleHeroSDClick : Component
{
    /// <summary>
    /// The interval between two animations; the last line of switchAnimation uses it to book the
    /// next turn.
    /// </summary>
    const float Change = 5;                                         // seconds

    KQActorAnimationHero? _aaHero;
    /// <summary>
    /// Counts every turn, so the first call sees 1 and starts the run.
    /// </summary>
    int _index;

    public KQActorAnimationHero? aaHero
    {
        get => _aaHero;
        set
        {
            _aaHero = value;
            switchAnimation();
        }
    }

    protected override void OnStart() => Get<Button>()?.Clicked.Add(switchAnimation);
    /// <summary>
    /// Without this the booked call would still come after the figure's screen is gone from view.
    /// </summary>
    protected override void OnDisabled() => MivolAlarm.Cancel(switchAnimation);

    public void switchAnimation()
    {
        // Returning here books no further turn, so the cycle rests until a touch or a new driver
        // calls this again.
        if (_aaHero is not { } hero || hero.skeletonAnimation.IsGone()) return;
        // The remainders go 1, 2, 0: run, then shot or second melee move, then first melee move.
        switch (++_index % 3)
        {
            case 1:
                hero.playRun();
                break;
            case 2:
                hero.skeletonAnimation.Rest();
                if (hero.pose is Pose.gunBlade or Pose.hammer or Pose.shield or Pose.katana)
                {
                    hero.playMelee(1);
                    break;
                }
                hero.playUpperShootOnce();
                hero.playLowerStand();
                break;
            default:
                hero.playMelee(0);
                break;
        }
        MivolAlarm.Invoke(switchAnimation, Change);
    }
}
