/// <summary>A light as comics know it: a bright patch on its own view, stronger and wider as it shines.</summary>
public class Glow : Component
{
    [SceneSet] public float Intensity = 1;

    /// <summary>Metres across.</summary>
    [SceneSet] public float Range = 1;

    protected override void OnUpdate()
    {
        if (Get<View>() is { } view) view.Colour = view.Colour with { A = Math.Clamp(Intensity, 0, 1) };
        Transform.LocalScale = new(Range);
    }
}

/// <summary>Goes from one brightness to another, and stays there.</summary>
public class MivolLightFade : Component
{
    [SceneSet] public Glow? theLight;
    [SceneSet] public float from, to, duration;
    float yVelocity;

    public void start() => Enabled = true;

    protected override void OnEnabled()
    {
        if (theLight.IsAlive()) theLight.Intensity = from;
    }

    protected override void OnUpdate()
    {
        if (theLight.IsAlive()) theLight.Intensity = Geometry.SmoothDamp(theLight.Intensity, to, ref yVelocity, duration, Clock.Delta);
    }
}

/// <summary>A flickering light.</summary>
public class MivolLightFxTwinkle : Component
{
    [SceneSet] public float min, noise;
    Glow? _light;

    protected override void OnCreated() => _light = Get<Glow>();

    protected override void OnUpdate()
    {
        if (_light.IsAlive()) _light.Range = min + noise * Chance.Looks.Value;
    }
}
