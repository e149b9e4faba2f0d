using Newtonsoft.Json;

/// <summary>What differs between builds. A file "build.json" beside the program overrides the values given here; "build.sample.json" explains each.</summary>
public sealed class BuildSettings
{
    [Kept("read once, beside the program")] static readonly Lazy<BuildSettings> present = new(Read);

    public static BuildSettings Present => present.Value;

    /// <summary>The service that keeps the profiles, an https address. Without one the game brings its own.</summary>
    public string Service = "";

    /// <summary>Testers reach this service with the access code; without both there is no such way.</summary>
    public string PreviewService = "", AccessCode = "";

    /// <summary>The game's page in the store.</summary>
    public string StorePage = "";

    /// <summary>Where players find help and each other.</summary>
    public string HelpPage = "", SocialPage = "";

    /// <summary>Codes that the built-in service accepts, once for each account.</summary>
    public Dictionary<string, Halvemont.MobileGameBrivor.Backend.CouponCallback> Coupons = [];

    /// <summary>The code that the development backend accepts.</summary>
    public string DevelopmentCoupon = "QgpnsYufegos";

    /// <summary>Pressed in this order they show the developers' aids; the single key does it at once.</summary>
    public Key[] DebugSequence = [Key.B, Key.R, Key.I, Key.V, Key.O, Key.R, Key.T, Key.E, Key.S, Key.T];
    public Key DebugKey = Key.F10;

    public bool HasDebugKeys => DebugSequence.Length > 0 || DebugKey != Key.None;

    static BuildSettings Read()
    {
        var file = Path.Combine(AppContext.BaseDirectory, "build.json");
        if (!File.Exists(file)) return new();
        try { return Json.Read<BuildSettings>(File.ReadAllText(file)) ?? new(); }
        catch (Exception error) when (error is JsonException or IOException)
        {
            Log.Error($"build.json could not be read: {error.Message}");
            return new();
        }
    }
}
