namespace Content.Scenes.Trials.Playground;

/// <summary>Walks or stands: plays the clip that fits, without starting it anew.</summary>
static class Gait
{
    public static void Show(Skeleton figure, float sideways, bool moving, string walk, string stand)
    {
        if (MathF.Abs(sideways) > .05f) figure.FlipX = sideways < 0;
        var clip = moving ? walk : stand;
        if (figure.Current(0)?.Clip.Name != clip) figure.Set(0, clip, loop: true);
    }
}
