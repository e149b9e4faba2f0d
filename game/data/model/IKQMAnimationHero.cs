/// <summary>The animation names of one hero in one pose.</summary>
public interface IKQMAnimationHero
{
    /// <summary>
    /// Idle, run and stop come as a lower and an upper name, so both have to be given for such a
    /// motion. Stand and the two walks have only a lower name.
    /// </summary>
    string lowerIdle { get; }
    string upperIdle { get; }
    string lowerRun { get; }
    string upperRun { get; }
    string lowerStop { get; }
    string upperStop { get; }
    string lowerStand { get; }
    string lowerWalk { get; }
    string lowerWalkBack { get; }
    string upperTarget { get; }
    string upperShoot { get; }
    string upperNoAmmo { get; }
    /// <summary>
    /// The one entry with several names: a caller picks an index and must stay within the length,
    /// which may differ between heroes.
    /// </summary>
    string[] wholeMelee { get; }
    string wholeRepel { get; }
    string wholeInjuredA { get; }
    string wholeInjuredB { get; }
    string wholeFaint { get; }
    string wholeSuperFalling { get; }
    string wholeSuperLying { get; }
    string wholeEat { get; }
    string wholeEatLoop { get; }
    string wholeThrow { get; }
    string upperSwitch { get; }
    string wholeRevive { get; }
    string upperReloadPre { get; }
    string upperReloading { get; }
    string upperReloadPost { get; }
    string wholeRescue { get; }
    string wholeRescuing { get; }
}

/// <summary>Something that a hero says while idle.</summary>
public interface IKQMLine
{
    string text { get; }
    Sprite? portrait { get; }
    /// <summary>
    /// Plain text, not a delegate, so whoever picks a line has to interpret it.
    /// </summary>
    string condition { get; }
    float duration { get; }
}
