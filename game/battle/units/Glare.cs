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

    /// <summary>Ticks from one flash to the next: close to the camera also a lone figure is large enough for one, with the muzzle that hits it.</summary>
    const int Seldom = 22;

    /// <summary>Figures of a hero's size that count as one and not as a crowd, and metres that a hero is tall.</summary>
    const float Alone = 1.3f, Tall = 1.8f;

    /// <summary>The share of the light that others keep: blue is dark.</summary>
    static readonly Colour dark = new(0, 0, .8f);

    /// <summary>The ticks in which the first of those was hit who are hit now, and of the last flashes of anybody and of a crowd.</summary>
    [WorldState] static long began, bright, crowd;

    /// <summary>Of those who are hit now, in figures of a hero's size.</summary>
    [WorldState] static float size;

    /// <summary>One figure may shine in its colour three times a second at most, and once in the second after an explosion, which is a flash or two by itself. A crowd or a giant does so now and then, not right after an explosion, and gleams darkly in between.</summary>
    public static Colour Bearable(Colour colour, Skeleton figure)
    {
        if (Clock.Frame - began >= OneFlash) (began, size) = (Clock.Frame, 0);
        var height = figure.Data is { } data && Cast.Main.Role(data.Name) is { } role ? role.Height * figure.Transform.LocalScale.Y / Skeleton.Unit / Tall : 1;
        size += height * height;
        var rested = bright == began || began - bright >= (Particles.World is { Resting: true } ? LiveEffects.Rest : Seldom);
        if (size > Alone && rested && began - crowd >= LiveEffects.Rest && Particles.World is not { Resting: true }) crowd = began;
        if (!rested || size > Alone && crowd != began) return new(colour.R * dark.R, colour.G * dark.G, colour.B * dark.B);
        bright = began;
        return colour;
    }
}
