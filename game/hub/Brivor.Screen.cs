public partial class Brivor
{
    /// <summary>
    /// The settings keep the number, 0 to 2, so another order would change what players have
    /// chosen.
    /// </summary>
    public enum QualityOptions { Quarter, Half, Normal }

    /// <summary>The second key once muted the game; its name is in the settings of every player.</summary>
    const string QualityKey = "System.Quality", FintSizeKey = "System.Mute";
    const int FallbackWidth = 1920, FallbackHeight = 1080;

    public float FontTier
    {
        get => Settings.GetFloat(FintSizeKey, 1);
        set => Settings.Set(FintSizeKey, value);
    }

    public QualityOptions Quality
    {
        // A missing entry, or a number outside the enum such as 7, counts as Normal.
        get => (QualityOptions)Settings.GetInt(QualityKey, (int)QualityOptions.Normal) is var stored && Enum.IsDefined(stored) ? stored : QualityOptions.Normal;
        set
        {
            Settings.Set(QualityKey, (int)value);
            ApplyQuality();
        }
    }

    /// <summary>Switches the screen to the player's choice.</summary>
    public void ApplyQuality()
    {
        var (steps, scale) = Quality switch
        {
            QualityOptions.Half => (2, .5f),
            QualityOptions.Quarter => (3, .25f),
            _ => (1, 1f),
        };
        var sizes = App.Resolutions;
        // Counts back from the end of the list: of four sizes Normal takes index 3, Half 2 and
        // Quarter 1. An index below 1 gives way to the last. Without a list the fallback is
        // scaled, so Half is 960 by 540.
        var (width, height) = sizes.Count == 0 ? ((int)(FallbackWidth * scale), (int)(FallbackHeight * scale))
            : sizes[sizes.Count - steps >= 1 ? sizes.Count - steps : sizes.Count - 1];
        App.SetResolution(width, height, fullScreen: true);
    }
}
