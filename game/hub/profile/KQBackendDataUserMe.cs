using Halvemont.MobileGameBrivor.Model;
using Newtonsoft.Json.Converters;
using Newtonsoft.Json;

/// <summary>The player's profile. Its public members are what the service keeps, under exactly these names.</summary>
public partial class KQBackendDataUserMe
{
    public const string DefaultUserName = "未註冊帳號";

    const int Tiers = 6;
    const uint MinutesPerLevel = 10;

    public byte Difficulty;
    public byte DifficultyAvailable;
    public byte SunsetRoutines, NightCityRoutines, RoofRoutines;
    public byte ChallengeProgress;

    /// <summary>How far the ladder was climbed on each difficulty.</summary>
    public int[] LadderInDifficulties = new int[Tiers];
    public float BestDPSRecord, BestDPSRecordToday;

    /// <summary>Today's bonus for a challenge is still to be had.</summary>
    public bool ChallengeFirstBlood = true;
    int _EnvergyBoostDays = 3;
    string? _username;
    [JsonIgnore] public string? introduction;
    int _gems = 1;
    public bool everyDayRenewed;
    public uint PlayTimeInMinutes;

    /// <summary>Cash is one of them. The device keeps them, not the service.</summary>
    [JsonIgnore] public Materials Materials = [];

    /// <summary>The account has a name that its player chose.</summary>
    public bool onlineUnlocked;
    public KQCollection<KQBackend.Achievement> Achievements = [];
    public KQBackendDataRelationships Relationships = [];
    public KQBackendDataInventory Inventory = [];
    [JsonConverter(typeof(StringEnumConverter))] public KQMHero.Name HeroMain;
    public KQBackendDataHeros Heros = [];
    public List<KQBackendNews> News = [];

    [JsonIgnore] public uint Level => PlayTimeInMinutes / MinutesPerLevel;

    [JsonIgnore]
    public uint CompaignProgress
    {
        get => Hub.CurrentHero.CompaignProgress;
        set => Hub.CurrentHero.CompaignProgress = (byte)value;
    }

    public int EnvergyBoostDays { get => _EnvergyBoostDays; set => _EnvergyBoostDays = Math.Max(value, 0); }
    public string? Username { get => onlineUnlocked ? _username : DefaultUserName; set => _username = value; }

    [JsonIgnore]
    public uint money
    {
        get => (uint)Math.Max(Materials[Material.Cash].Number, 0);
        set => Materials[Material.Cash].Number = (int)Math.Min(value, int.MaxValue);
    }

    public int gems { get => _gems; set => _gems = Math.Max(value, 0); }

    /// <summary>Luck stays on the device.</summary>
    [JsonIgnore] public int Luck { get => Hub.Luck; set => Hub.Luck = value; }

    /// <summary>This player as others see him.</summary>
    public KQBackendDataUserOther PublicForm
    {
        get
        {
            var hero = Heros[HeroMain];
            return new()
            {
                level = Level,
                stageLast = Hub.Mission.Stage,
                Username = Username,
                DPSRecord = (int)BestDPSRecord,
                Hero = new()
                {
                    Name = hero.Name,
                    Level = hero.Level,
                    Abilities = hero.AbilitieTiers.Ids,
                    Weight = hero.Slots.TotalWeight,
                    Equipments = new(hero.Slots.ToDictionary(slot => slot.Name, slot => Inventory.FindByObjectId(slot.ItemObjectId))),
                    Username = Username,
                },
            };
        }
    }

    /// <summary>Who knows many already gets to know nobody else.</summary>
    public void Meet(IEnumerable<KQBackendDataRelationship> others)
    {
        const int Enough = 10;
        if (Relationships.Count >= Enough) return;
        foreach (var other in others)
            if (!Relationships.Any(known => known.user.Username == other.user.Username)) Relationships.Add(other);
    }

    /// <summary>Brings numbers and lists that came from outside into the shape that the game counts on.</summary>
    public KQBackendDataUserMe Mended()
    {
        Difficulty = Math.Min(Difficulty, (byte)(Tiers - 1));
        DifficultyAvailable = Math.Min(DifficultyAvailable, (byte)Tiers);
        if (LadderInDifficulties?.Length != Tiers) Array.Resize(ref LadderInDifficulties, Tiers);
        Achievements ??= [];
        (Relationships ??= []).RemoveAll(known => known == null);
        (Inventory ??= []).RemoveAll(item => item == null);
        (News ??= []).RemoveAll(news => news == null);
        Heros ??= [];
        Heros.RemoveAll(hero => !Enum.IsDefined(hero.Name));
        if (!Enum.IsDefined(HeroMain)) HeroMain = Heros.MaxBy(hero => hero.Level)?.Name ?? default;
        foreach (var hero in Heros) (hero.Slots, hero.AbilitieTiers) = (hero.Slots ?? [], hero.AbilitieTiers ?? []);
        return this;
    }
}
