namespace Engine;

/// <summary>How a motion spends its time: gently at both ends, evenly, slowly first, fast first, beyond its end and back, or all at its end.</summary>
public enum Ease { Smooth, Even, In, Out, Over, Jump }

public static class Eases
{
    /// <summary>The part of the way that is done after that part of the time, both from 0 to 1.</summary>
    public static float Of(this Ease ease, float t) => ease switch
    {
        Ease.Smooth => t * t * (3 - 2 * t),
        Ease.In => t * t * t,
        Ease.Out => 1 - (1 - t) * (1 - t) * (1 - t),
        Ease.Over => 1 + 2.7f * (t - 1) * (t - 1) * (t - 1) + 1.7f * (t - 1) * (t - 1),
        Ease.Jump => t < 1 ? 0 : 1,
        _ => t,
    };
}
