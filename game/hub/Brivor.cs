using Halvemont.MobileGameBrivor.Backend;
using KQDummy;
using KQSheet;

/// <summary>The one object that lives for the whole run and that everybody reaches for the data, the profile and the mission.</summary>
public partial class Brivor
{
    public enum Language { TraditionalChinese, English, French, Spanish, Russian, Japanese, German }

    /// <summary>Ways in which the camera shakes; the battle knows how each feels.</summary>
    public enum CameraShakingPatern
    {
        none, push, gunshot, meleehit, hammer, hammerLast, sniperFaceRight, sniperFaceLeft, pistolFaceRight, pistolFaceLeft,
        smg, hmg, shotgunFaceRight, shotgunFaceLeft, rifleFaceRight, rifleFaceLeft, grenade, blade, gunBladeLast,
        railgunFaceRight, railgunFaceLeft, worldestroyerFaceRight, worldestroyerFaceLeft, ziroruzRPG, ziroruzRPGFire,
        midExplode, lightExplode, zombieSpawn, CherryTurretSpawn, DivuvFirePillar, ManholeSpawn, Bossspawn, HyperBeam,
        DivuvDie, EnergyTowerDefeated,
    }

    /// <summary>A step of difficulty. <see cref="ItemId"/> is what beating the last fight of the highest open one gives.</summary>
    public sealed record DifficultyTier(string Level, string Name, float LuckMax, KQModel.ItemId ItemId)
    {
        public string Description => $"難度{Level}，人品基礎值提升至{LuckMax}%";
    }

    [WorldState] static Brivor? _instance;

    IKQBackend? _backend = new KQBackendCloud();
    KQBackendDummy? _dummyBackend;
    bool _developMode = true;

    /// <summary>Nothing that is made here may ask for the hub: it doesn't exist yet.</summary>
    public static Brivor Instance => _instance ??= new Brivor();

    public static string Version => App.Version;

    /// <summary>The best players, as the service lists them.</summary>
    public KQBackendDataRelationships Rank { get; } =
    [
        new KQBackendDataRelationship { user = new() { Username = nameof(Rank), Hero = new() } },
    ];

    public readonly DifficultyTier[] DifficultyTiers =
    [
        new("I", "新手", 100, KQModel.ItemId.slave_Sherif_SpacePirate_5),
        new("II", "老兵", 125, KQModel.ItemId.weapon_ShotGun_NailPunch_5),
        new("III", "專家", 150, KQModel.ItemId.hero_Videro_Badcop),
        new("IV", "狂人", 175, KQModel.ItemId.hero_Vodi_Badcop),
        new("V", "地獄", 200, KQModel.ItemId.costumePepperMilitary),
        new("VI", "這三小", 225, KQModel.ItemId.costumeCherryMilitary),
    ];

    public Language language { get; set; }
    public IKQModel Model { get; } = new KQModelSheet();
    public ServerSetting ServerSetting { get; set; } = new();

    /// <summary>Players like this one whom he doesn't know yet, as the service told them at the last login.</summary>
    public KQBackendDataRelationships Recommended { get; } = [];

    /// <summary>The player's profile. A login replaces it whole, so nobody keeps it.</summary>
    public KQBackendDataUserMe UserData { get; set; } = new();

    /// <summary>The record of the hero that the player deploys.</summary>
    public KQBackendDataHero CurrentHero => UserData.Heros[UserData.HeroMain];
    public List<KQBackendNews> Inbox => UserData.News;

    /// <summary>Items that the player hasn't seen in his bag yet.</summary>
    public KQCollection<KQBackendDataItem> NewItemsMark { get; } = [];
    public bool HasNew(KQModel.ItemCategory kinds) => NewItemsMark.Any(item => item.Is(kinds));

    /// <summary>What the last won battle brought.</summary>
    public KQPlayerAsset.Result BattleResult { get; set; } = new();

    /// <summary>Whoever comes along into the next battle.</summary>
    public KQCollection<KQMTeammate> TeammatesButMe { get; } = [];
    public bool isConvenor { get; set; } = true;

    /// <summary>The game for one, unless a developer tries another.</summary>
    public IKQNetworkManager networkManager { get; set; } = new NetworkOffline();

    public KQPushNotifcation? pushNotificationManager { get; set; }

    public string MaintitleSceneName => "MainTitleUI";
    public bool ModificationOpend => false;

    /// <summary>On when a scene is opened directly; the start scene switches it off. The cover shows a badge while it is on.</summary>
    public bool DevelopMode
    {
        get
        {
            if (Cover is { } cover) cover.trialMode?.SetActive(_developMode);
            return _developMode;
        }
        set => _developMode = value;
    }

    /// <summary>Who keeps the profile. Asked for once in develop mode, it stays the development one for the whole run.</summary>
    public IKQBackend Backend
    {
        get
        {
            if (_backend != null && !DevelopMode) return _backend;
            if (_dummyBackend.IsGone())
            {
                _dummyBackend = Resources.Load<KQBackendDummy>("System/BackendDummy") ?? throw new InvalidOperationException("there is no development profile \"System/BackendDummy\"");
                _dummyBackend.ApplyThisUserData();
            }
            return _backend = _dummyBackend;
        }
    }

    /// <summary>Saves what the player has done on the way, without a word.</summary>
    public void Keep()
    {
        SaveSlaveIntoDisk();
        (Backend as KQBackendCloud)?.Keep();
    }

    /// <summary>Opens the game's page in the store.</summary>
    public void OpenStoreUrl()
    {
        if (BuildSettings.Present.StorePage is { Length: > 0 } page) App.OpenLink(page);
    }

    public void teammateUpdate() { }
}
