using System.Globalization;

public partial class Brivor
{
    const string LuckKey = "System.LuckKey", LuckTimeKey = "System.LuckTimeKey", LuckStakeKey = "System.LuckStakeKey";
    const int MaxLuckDefault = 3, MaxLuckWithBoost = 6;
    public const float RefillMinutes = 30, RefillMinutesWithBoost = 15;
    public const float FriendBonus = .5f;
    const int TierWhenAllAreBeaten = 1;

    /// <summary>What the player had before he paid for this battle: the last point counts for the battle that it bought.</summary>
    public int LuckBeforeBattle;
    public DateTime LuckCounterStartTime;

    public int Luck
    {
        get => Settings.GetInt(LuckKey, MaxLuck);
        set => Settings.Set(LuckKey, Math.Max(value, 0));
    }

    /// <summary>The last point has paid for something that the player hasn't taken yet.</summary>
    public bool LuckAtStake
    {
        get => Settings.GetInt(LuckStakeKey, 0) != 0;
        set => Settings.Set(LuckStakeKey, value ? 1 : 0);
    }

    public int MaxLuck => EnergyBossted() ? MaxLuckWithBoost : MaxLuckDefault;
    public float LuckRefillDurationInMinutes => EnergyBossted() ? RefillMinutesWithBoost : RefillMinutes;
    public bool EnergyBossted() => UserData.EnvergyBoostDays > 0;

    /// <summary>Another player's hero comes along, wherever he was found.</summary>
    public bool FriendshipBoosted() => TeammatesButMe.Any(mate => mate.Type is KQMaintitleSocial.Tab.OnlineUser or KQMaintitleSocial.Tab.BotUser or KQMaintitleSocial.Tab.Rank);

    public float DifficultyLuckInPercent =>
        DifficultyTiers[UserData.Difficulty < DifficultyTiers.Length ? UserData.Difficulty : TierWhenAllAreBeaten].LuckMax;
    public float BoostedEffect => DifficultyLuckInPercent / 100 + 1;

    /// <summary>How strongly luck works on loot and success; 0 for who has none.</summary>
    public float LuckEffectRate => UserData.Luck > 0 || LuckBeforeBattle > 0 ? FullLuckEffect : 0;

    /// <summary>The same for what the factory makes: there, too, the last point counts for what it has paid.</summary>
    public float LuckEffectInFactory => LuckAtStake ? FullLuckEffect : LuckEffectRate;

    float FullLuckEffect => (EnergyBossted() ? BoostedEffect : DifficultyLuckInPercent / 100) + (FriendshipBoosted() ? FriendBonus : 0);

    double MinutesSinceRefill => Math.Max((Clock.Now - LuckCounterStartTime).TotalMinutes, 0);

    /// <summary>The title calls it every frame.</summary>
    public void Update()
    {
        if (MinutesSinceRefill >= LuckRefillDurationInMinutes) RefillLuck();
    }

    /// <summary>Pays out the time that has passed and starts the clock anew.</summary>
    public void RefillLuck()
    {
        if (Luck < MaxLuck) Luck = (int)Math.Min(Luck + Math.Truncate(MinutesSinceRefill / LuckRefillDurationInMinutes), MaxLuck);
        LuckCounterStartTime = Clock.Now;
        SaveLuckTime();
    }

    /// <summary>Luck is kept at once, things and gems only with the profile: whoever closed the window in between finds all as it was.</summary>
    public void ReturnLuckAtStake()
    {
        if (!LuckAtStake) return;
        LuckAtStake = false;
        Luck = Math.Min(Luck + 1, MaxLuck);
    }

    public void SaveLuckTime() => Settings.Set(LuckTimeKey, LuckCounterStartTime.Ticks.ToString(CultureInfo.InvariantCulture));

    public void LoadLuckTime()
    {
        if (long.TryParse(Settings.GetText(LuckTimeKey), CultureInfo.InvariantCulture, out var ticks) && ticks >= 0 && ticks <= DateTime.MaxValue.Ticks)
            LuckCounterStartTime = new DateTime(ticks);
    }
}
