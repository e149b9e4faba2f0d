/// <summary>What the code needs of the content without a name of its own. It is used as loaded, never copied.</summary>
public partial class KQPlayerAsset : Component
{
    /// <summary>The pictures of one hero.</summary>
    [SceneSet]
    public sealed class HeroSet
    {
        public SceneObject? prefab;
        public string name = "";
        public Sprite? icon, nameImage, talent;
        public Colour color;
        public KQActorAnimation? aaActor;
    }

    /// <summary>Names of items with one and with two rolled attributes.</summary>
    [SceneSet] public Colour colorMagic, colorRare;
    [SceneSet] public List<HeroSet> _heroSets = [];

    /// <summary>The stars over a fainted unit, a hero's brakes, and dust of which each step picks one.</summary>
    [SceneSet] public SceneObject? _prefabFaintStar, _prefabSmokeBrakesLeft, _prefabSmokeBrakesRight;
    [SceneSet] public List<SceneObject> _prefabSmokesWalk = [];

    /// <summary>By rarity, 1 to 5; the first stands for everything else.</summary>
    [SceneSet] public Sprite?[] _stars = [];

    public SceneObject? prefabFaintStar => _prefabFaintStar;
    public SceneObject? prefabSmokeBrakesLeft => _prefabSmokeBrakesLeft;
    public SceneObject? prefabSmokeBrakesRight => _prefabSmokeBrakesRight;
    public List<SceneObject> prefabSmokesWalk => _prefabSmokesWalk;

    public Sprite? stars(int rare) => _stars[rare > 0 && rare < _stars.Length ? rare : 0];
    public Sprite? icon(string name) => assetFind(name).icon;
    public Sprite? heroName(string name) => assetFind(name).nameImage;
    public HeroSet assetFind(string name) => _heroSets.Find(set => set.name == name) ?? new();

    public Brivor.Language language => Hub.language;
    public IKQModel model => KQAsset.model;
    public IKQBackend backend => Hub.Backend;
    public IKQNetworkManager networkManager => Hub.networkManager;
    public Result result { get => Hub.BattleResult; set => Hub.BattleResult = value; }
    public KQCollection<KQMTeammate> teammates => Hub.TeammatesButMe;
    public IKQMStage stage { get => Hub.StageData; set => Hub.StageId = value.Id; }
    public IKQMStageGroup? stageGroup { get => Hub.stageGroup; set { } }

    public void backendConnect() => backend.Logout(delegate { }, delegate { });

    // Nothing calls these.
    public readonly List<IKQMNews> listNews = [];
    public bool hasUnreadMessage => listNews.Count > 0;
    public void newsPushLoot(string idInvetory) =>
        listNews.Add(new KQMNews { id = "戰利品！", content = idInvetory, tags = ["loot", "inventory"], sender = Me.PublicForm });
    public void trialMode() => Hub.DevelopMode = true;
    public Sprite? loadSprite(string path) => Hub.GetResourceCache<Sprite>(path);
    public void getStandardEquip() { }

    public uint _levelGain(uint levelBefore, Action<uint, uint> onDifferent)
    {
        var gained = stage.levelGain;
        if (levelBefore >= gained) return levelBefore;
        onDifferent(levelBefore, gained);
        return gained;
    }

    public void LootTest() => missionFinish(new MissionResult { loots = [model.inventory.find("weapon_HMG_M2_1")!] });
}

/// <summary>Short ways to what everybody needs.</summary>
public partial class KQAsset
{
    public static IKQModel model => Hub.Model;
    public static IKQBackend backend => Hub.Backend;
    public static KQPlayerAsset? playerAsset => Hub.GetResourceCache<KQPlayerAsset>("System/_PlayerAsset");
}

/// <summary>Whoever brings messages to a sleeping device. This game has nobody.</summary>
public abstract class KQPushNotifcation
{
    [field: WorldState] public static KQPushNotifcation? instance { get; set; }

    protected KQPushNotifcation() => instance = this;

    public abstract string token { get; }
    public abstract void register(Action success, Action<string> fail);
}

public class KQStageAnalystics;
