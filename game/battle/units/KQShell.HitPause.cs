using Theatre.Effects;
using Theatre.Figures;

public abstract partial class KQShell
{
    static readonly Colour HitGrey = new(.5f, .5f, .5f);
    IEnumerator? _hitTimeEffect;

    /// <summary>Ticks in which figures that shine are one flash.</summary>
    const int OneFlash = 6;

    /// <summary>Ticks from one lone figure's shining to the next right after an explosion, whose light has flashed already.</summary>
    const int Seldom = 20;

    /// <summary>Figures of a hero's size that count as one and not as a crowd, and the share of the light that others keep: blue is dark.</summary>
    const float SmallFlash = 1.3f, Tall = 1.8f;
    static readonly Colour dark = new(0, 0, .8f);

    [WorldState] static long flashed, dazzled, alone;
    [WorldState] static float shining;

    /// <summary>The figure stands still for a moment and shines: a blow that was felt. The newest one counts.</summary>
    public void Shock(float duration) => Shock(duration, HitGrey);
    public void Shock(float duration, Colour color) =>
        MivolAlarm.Replace(ref _hitTimeEffect, KQStateMelee.HitTimeEffect(skeletonAnimation, duration, color));

    /// <summary>One figure may shine in its colour, after an explosion three times a second. A crowd or a giant does so now and then, not right after an explosion, and gleams darkly in between.</summary>
    static Colour Bearable(Colour colour, float size)
    {
        if (Clock.Frame - flashed >= OneFlash) (flashed, shining) = (Clock.Frame, 0);
        shining += size * size;
        var resting = Particles.World is { Resting: true };
        if (Clock.Frame - alone >= (resting ? Seldom : OneFlash)) alone = Clock.Frame;
        if (shining <= SmallFlash && Clock.Frame - alone < OneFlash) return colour;
        if (Clock.Frame - dazzled >= LiveEffects.Rest && !resting) dazzled = Clock.Frame;
        return Clock.Frame - dazzled < OneFlash ? colour : new(colour.R * dark.R, colour.G * dark.G, colour.B * dark.B);
    }

    public partial class KQStateMelee
    {
        public static IEnumerator HitTimeEffect(Skeleton sk, float duration) => HitTimeEffect(sk, duration, HitGrey);

        public static IEnumerator HitTimeEffect(Skeleton sk, float duration, Colour color)
        {
            yield return WaitFrameEnd.Instance;
            // Who still shines when he is hit again goes on as he does.
            if (sk.Get<SkeletonView>() is { } view && (sk.Enabled || view.Paint.Shader != Shader.Flash || color != HitGrey))
            {
                view.Paint.Shader = Shader.Flash;
                view.Paint.Glow = Bearable(color, sk.Data is { } data && Cast.Main.Role(data.Name) is { } role ? role.Height * sk.Transform.LocalScale.Y / Skeleton.Unit / Tall : 1);
            }
            sk.Enabled = false;
            yield return new WaitSeconds(duration);
            sk.Enabled = true;
        }
    }
}
