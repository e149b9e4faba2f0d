using Theatre.Effects;
using Theatre.Figures;

/// <summary>
/// How brightly somebody may shine who is hit. More than three flashes in a second can make people ill, and a crowd under fire
/// would be one at each blow.
/// </summary>
static class Glare
{
    /// <summary>Ticks in which figures that shine are one flash.</summary>
    const int OneFlash = 6;

    /// <summary>Ticks from one lone figure's shining to the next right after an explosion, whose light has flashed already.</summary>
    const int Seldom = 20;

    /// <summary>Figures of a hero's size that count as one and not as a crowd, and metres that a hero is tall.</summary>
    const float Alone = 1.3f, Tall = 1.8f;

    /// <summary>The share of the light that others keep: blue is dark.</summary>
    static readonly Colour dark = new(0, 0, .8f);

    /// <summary>The ticks in which the present flash began, and the last bright ones of a lone figure and of a crowd.</summary>
    [WorldState] static long began, lone, crowd;

    /// <summary>Of the present flash, in figures of a hero's size.</summary>
    [WorldState] static float size;

    /// <summary>One figure may shine in its colour, after an explosion three times a second. A crowd or a giant does so now and then, not right after an explosion, and gleams darkly in between.</summary>
    public static Colour Bearable(Colour colour, Skeleton figure)
    {
        if (Clock.Frame - began >= OneFlash) (began, size) = (Clock.Frame, 0);
        var height = figure.Data is { } data && Cast.Main.Role(data.Name) is { } role ? role.Height * figure.Transform.LocalScale.Y / Skeleton.Unit / Tall : 1;
        size += height * height;
        var exploded = Particles.World is { Resting: true };
        if (Clock.Frame - lone >= (exploded ? Seldom : OneFlash)) lone = Clock.Frame;
        if (size <= Alone && Clock.Frame - lone < OneFlash) return colour;
        if (Clock.Frame - crowd >= LiveEffects.Rest && !exploded) crowd = Clock.Frame;
        return Clock.Frame - crowd < OneFlash ? colour : new(colour.R * dark.R, colour.G * dark.G, colour.B * dark.B);
    }
}
