using Theatre.Effects;
using Theatre.Figures;

/// <summary>
/// How brightly somebody may shine who is hit. More than three flashes in a second can make people ill, and a crowd under fire
/// would be one at each blow.
/// </summary>
static class Glare
{
    /// <summary>Ticks in which figures that shine are one flash: fewer than a machine gun takes from shot to shot.</summary>
    const int OneFlash = 3;

    /// <summary>Ticks from one flash to that of a lone figure: close to the camera it is large enough for one, with the muzzle that hits it.</summary>
    const int Seldom = 25;

    /// <summary>Figures of a hero's size that count as one and not as a crowd, and metres that a hero is tall.</summary>
    const float Alone = 1.3f, Tall = 1.8f;

    /// <summary>The share of the light that others keep: blue is dark.</summary>
    static readonly Colour dark = new(0, 0, .8f);

    /// <summary>The ticks in which somebody was hit first of those now, and in which the last flash began.</summary>
    [WorldState] static long began, bright;

    /// <summary>Of those now, in figures of a hero's size.</summary>
    [WorldState] static float size;

    /// <summary>One figure may shine in its colour twice a second. A crowd or a giant does so now and then, not right after an explosion, and gleams darkly in between.</summary>
    public static Colour Bearable(Colour colour, Skeleton figure)
    {
        if (Clock.Frame - began >= OneFlash) (began, size) = (Clock.Frame, 0);
        var height = figure.Data is { } data && Cast.Main.Role(data.Name) is { } role ? role.Height * figure.Transform.LocalScale.Y / Skeleton.Unit / Tall : 1;
        size += height * height;
        var rested = Clock.Frame - bright >= (size <= Alone ? Seldom : LiveEffects.Rest);
        if (rested && (size <= Alone || Particles.World is not { Resting: true })) bright = Clock.Frame;
        return Clock.Frame - bright < OneFlash ? colour : new(colour.R * dark.R, colour.G * dark.G, colour.B * dark.B);
    }
}
