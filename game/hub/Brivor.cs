using KQSheet;

/// <summary>The one object that lives for the whole run and that everybody reaches for the data, the profile and the mission.</summary>
public partial class Brivor
{
    public enum Language { TraditionalChinese, English, French, Spanish, Russian, Japanese, German }

    [WorldState] static Brivor? _instance;

    public static Brivor Instance => _instance ??= new Brivor();

    public Language language { get; set; }
    public KQBackendDataUserMe UserData { get; set; } = new();
    public IKQModel Model { get; } = new KQModelSheet();

    public T? GetResourceCache<T>(string path) where T : class => Resources.Load<T>(path);
}
