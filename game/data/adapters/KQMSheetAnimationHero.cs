/*
 * Looks up one AnimationHero row by id when constructed and hands out its cells as animation
 * names, unchecked and unchanged. A misspelt motion therefore passes through here;
 * TableCheck.UnknownMotions is what compares the row's motions with the hero's figure.
 */
using Sheet;

namespace KQSheet;

/// <summary>The animation names of a hero in a pose, from the row "hero_pose".</summary>
public class KQMSheetAnimationHero(string id) : IKQMAnimationHero
{
    /// <summary>
    /// The id must name an existing row. The "!" checks nothing, so with a null row the constructor
    /// still succeeds and the first property read throws.
    /// </summary>
    readonly AnimationHeroRow row = AnimationHero.Instance.GetRow(id)!;

    public string lowerIdle => row._loweridle;
    public string upperIdle => row._upperidle;
    public string lowerRun => row._lowerrun;
    public string upperRun => row._upperrun;
    public string lowerStop => row._lowerstop;
    public string upperStop => row._upperstop;
    public string lowerStand => row._lowerstand;
    public string lowerWalk => row._lowerwalk;
    public string lowerWalkBack => row._lowerwalkback;
    public string upperTarget => row._uppertarget;
    public string upperShoot => row._uppershoot;
    public string upperNoAmmo => row._uppernoammo;
    /// <summary>
    /// Each read builds a new array, so changing it leaves the row as it was.
    /// </summary>
    public string[] wholeMelee => [.. row._wholemelee];
    public string wholeRepel => row._wholerepel;
    public string wholeInjuredA => row._wholeinjureda;
    public string wholeInjuredB => row._wholeinjuredb;
    /// <summary>
    /// The column is called "down" here, and "revive" for wholeRevive, without the "whole" of the
    /// property names.
    /// </summary>
    public string wholeFaint => row._down;
    public string wholeSuperFalling => row._wholesuperfalling;
    public string wholeSuperLying => row._wholesuperlying;
    public string wholeEat => row._wholeeat;
    public string wholeEatLoop => row._wholeeatloop;
    public string wholeThrow => row._wholethrow;
    public string upperSwitch => row._upperswitch;
    public string wholeRevive => row._revive;
    public string upperReloadPre => row._upperreloadpre;
    public string upperReloading => row._upperreloading;
    public string upperReloadPost => row._upperreloadpost;
    public string wholeRescue => row._wholerescue;
    public string wholeRescuing => row._wholerescuing;
}
