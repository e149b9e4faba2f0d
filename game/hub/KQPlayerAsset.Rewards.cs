using Halvemont.MobileGameBrivor.Model;
using Category = KQModel.KQMStage.Category;
using News = KQBackendNews.Type;

/// <summary>How a won battle went.</summary>
public interface IKQMissionResult
{
    int money { get; }
    int deathCountOfMyTeammates { get; }
    float durationSinceBattleStartedInSeconds { get; }

    /// <summary>What was picked up, in that order.</summary>
    IKQMInventory[] loots { get; }
    ReadonlyMaterials? Materials { get; }
}

/// <summary>What a won battle gives to the profile.</summary>
public partial class KQPlayerAsset
{
    const uint TopHeroLevel = AbilityTiers.Tiers * AbilityTiers.LevelsPerTier;
    const int GemsOfStore = 10, MissionsPerChapter = 10;
    const float ShortestMinutes = 1, LongestMinutes = 10;

    /// <summary>What the title shows of the last won battle.</summary>
    public class Result
    {
        public class Reward(int from, int to)
        {
            public int from = from, to = to;

            public Reward() : this(0, 0) { }
            public Reward(uint from, uint to) : this((int)from, (int)to) { }
            public bool isDifferent => from != to;
        }

        public int Dps;

        /// <summary>How strongly luck has worked on the loot. Once home, the friend who has added to it is gone.</summary>
        public float LuckEffectRate;
        public ReadonlyMaterials? Materials { get; set; }
        public Reward levelUser = new(), levelHero = new(), money = new(), gems = new(), stars = new();
        public KQBackendDataItem[] loots = [];
        public float CompletedTimeInSeconds;
        public bool ChallengeFirstBlood;
    }

    public struct MissionResult : IKQMissionResult
    {
        public int money { get; set; }
        public int deathCountOfMyTeammates { get; set; }
        public float durationSinceBattleStartedInSeconds { get; set; }
        public IKQMInventory[] loots { get; set; }
        public ReadonlyMaterials? Materials { get; set; }
    }

    /// <summary>The title opens the result page and clears it.</summary>
    [WorldState] public static bool VictoryReturn;

    /// <summary>What a battle of that many seconds adds to the squad's play time.</summary>
    public static uint MinutesCounted(float seconds) => (uint)Math.Clamp(seconds / 60, ShortestMinutes, LongestMinutes);

    /// <summary>Everything at once; the battle saves the profile a little later.</summary>
    public void missionFinish(IKQMissionResult result)
    {
        // The one moment in which nobody minds a pause.
        Hub.ClearCache();
        GC.Collect();

        VictoryReturn = true;
        var (me, stage, seconds) = (Me, Hub.StageData, result.durationSinceBattleStartedInSeconds);
        var (cash, gems) = ((int)me.money, me.gems);
        var r = new Result
        {
            LuckEffectRate = Hub.LuckEffectRate,
            CompletedTimeInSeconds = seconds,
            Dps = seconds > 0 ? (int)(Hub.BattleManager!.DamageTotal / seconds) : 0,
            levelHero = RaiseHero(me.Heros[me.HeroMain], me.PublicForm),
            Materials = result.Materials,
        };
        me.BestDPSRecordToday = MathF.Max(me.BestDPSRecordToday, r.Dps);
        PayOnce(stage);

        var bonus = me.ChallengeFirstBlood;
        List<KQBackendDataItem> gained = [];
        Progress(stage, gained);
        r.ChallengeFirstBlood = bonus && !me.ChallengeFirstBlood;
        gained.AddRange((result.loots ?? []).Select(loot => Found(loot, stage)));
        Hub.NewItemsMark.AddRange(gained);
        me.Inventory.AddRange(gained);
        r.loots = [.. gained];

        foreach (var mate in Hub.TeammatesButMe.ToArray())
            if (mate.Relationship is { } friend) Thank(friend);
        if (r.Materials is { } materials)
            foreach (var (material, number) in materials) me.Materials[material].Number += number;
        r.levelUser = CountTime(seconds);
        (r.money, r.gems, r.stars) = (new(cash, (int)me.money), new(gems, me.gems), new(0, Stars(result)));
        Hub.BattleResult = r;
    }

    /// <summary>One for the victory, one more if nobody fell, and the third if it didn't take longer than what counts as play time.</summary>
    static int Stars(IKQMissionResult result) =>
        result.deathCountOfMyTeammates > 0 ? 1 : result.durationSinceBattleStartedInSeconds > LongestMinutes * 60 ? 2 : 3;

    static Result.Reward RaiseHero(KQBackendDataHero hero, KQBackendDataUserOther card)
    {
        var before = hero.Level;
        if (before >= TopHeroLevel) return new(before, before);
        hero.Level++;
        Tell(News.HeroLevelUp, $"{hero.Name}等級已提升至{hero.Level}！", card);
        if (hero.Level % AbilityTiers.LevelsPerTier == 0) Tell(News.TalentUnlocked, "解鎖一個新的天賦！", card);
        return new(before, hero.Level);
    }

    /// <summary>What a limited mission pays, and what a stage opens for who wins it for the first time.</summary>
    static void PayOnce(IKQMStage stage)
    {
        if (Hub.Mission.Gems > 0)
        {
            Me.gems += Hub.Mission.Gems;
            Hub.Mission.Gems = 0;
            Tell(News.none, "限時任務完成！獲得黑市金幣一個！");
        }
        if (Me.Achievements.Contains(stage.achievement)) return;
        Me.Achievements.Add(stage.achievement);
        if (stage.achievement == KQBackend.Achievement.storeUnlock) Me.gems += GemsOfStore;
    }

    static KQBackendDataItem Found(IKQMInventory loot, IKQMStage stage)
    {
        var item = new KQBackendDataItem(loot.id) { Level = Hub.CurrentHero.Level };
        item.GenerateRandomAttributes(stage.WeightedAttributes());
        return item;
    }

    /// <summary>The squad grows with the minutes that it has fought.</summary>
    static Result.Reward CountTime(float seconds)
    {
        var (me, before) = (Me, Me.Level);
        me.PlayTimeInMinutes += MinutesCounted(seconds);
        if (me.Level > before)
        {
            me.gems++;
            Tell(News.UserLevelUp, $"小隊等級已提升至{me.Level}，獲得黑市金幣1個！！負重上限提升一點！");
        }
        return new(before, me.Level);
    }

    /// <summary>Each kind of stage counts in its own way.</summary>
    void Progress(IKQMStage stage, List<KQBackendDataItem> gained)
    {
        var me = Me;
        switch (stage.category)
        {
            case Category.Story:
                if (stage.campaignOrder >= me.CompaignProgress)
                {
                    me.gems++;
                    Tell(News.FirstMissionClear, "初次通關獎勵！獲得黑市金幣1個！");
                }
                RewardGain(gained);
                if (stage.campaignOrder % MissionsPerChapter == MissionsPerChapter - 1) FirstBloodCheck();
                me.CompaignProgress = Math.Max(stage.campaignOrder + 1, me.CompaignProgress);
                break;
            case Category.Challenge:
                me.ChallengeProgress = OneMore(me.ChallengeProgress);
                FirstBloodCheck();
                CountRoutines(stage.Theme, _ => 0);
                break;
            case Category.Routine:
                RewardGain(gained);
                CountRoutines(stage.Theme, OneMore);
                break;
            case Category.Ultra:
                var prize = Hub.DifficultyTiers[Math.Min((int)me.Difficulty, Hub.DifficultyTiers.Length - 1)].ItemId;
                if (me.Difficulty == me.DifficultyAvailable)
                {
                    if (Hub.Model.inventory.find(prize) == null) throw new InvalidOperationException(prize.ToString());
                    gained.Add(new KQBackendDataItem(prize));
                }
                me.ChallengeProgress = 0;
                me.DifficultyAvailable = Math.Max((byte)(me.Difficulty + 1), me.DifficultyAvailable);
                break;
            case Category.Ladder:
                ref var best = ref me.LadderInDifficulties[me.Difficulty];
                if (best > (long)stage.campaignOrder) break;
                best = (int)stage.campaignOrder + 1;
                me.gems++;
                Tell(News.none, "獲得挑戰天梯獎勵：黑市金幣一個");
                break;
        }
    }

    static byte OneMore(byte count) => (byte)Math.Min(count + 1, byte.MaxValue);

    /// <summary>Changes how many routine missions count towards the challenge of a district.</summary>
    internal static void CountRoutines(Theme theme, Func<byte, byte> change)
    {
        var me = Me;
        switch (theme)
        {
            case Theme.Sunset: me.SunsetRoutines = change(me.SunsetRoutines); break;
            case Theme.NightCity: me.NightCityRoutines = change(me.NightCityRoutines); break;
            case Theme.RedRoof: me.RoofRoutines = change(me.RoofRoutines); break;
        }
    }

    /// <summary>The stage's own reward for the player's hero.</summary>
    public void RewardGain(List<KQBackendDataItem> list)
    {
        if (Hub.StageData.Rewards.TryGetValue(Me.HeroMain, out var reward) && reward != 0) list.Add(new KQBackendDataItem(reward));
    }

    /// <summary>The first challenge of the day pays a gem.</summary>
    public void FirstBloodCheck()
    {
        if (!Me.ChallengeFirstBlood) return;
        Me.ChallengeFirstBlood = false;
        Tell(News.FirstBloodChallenge, "完成首殺任務！獲得黑市金幣1個！");
        Me.gems++;
    }

    /// <summary>Remembers whose hero came along, and sends him a coin.</summary>
    static void Thank(KQBackendDataRelationship friend)
    {
        var me = Me;
        if (Hub.HiredPlayer?.user.Username == friend.user.Username) Hub.HiredPlayer = null;
        var known = me.Relationships.FirstOrDefault(other => other.user.Username == friend.user.Username);
        if (known == null) me.Relationships.Add(known = friend);
        known.meets++;
        (known.description, known.keep, known.retinueAvailable) = ("使用小夥伴", true, false);
        Hub.TeammatesButMe.Clear();
        if (string.IsNullOrEmpty(known.user.Username) || known.user.Username == me.Username) return;
        Hub.Backend.Send(new KQBackendNews
        {
            type = News.FriendshipCoin,
            Sender = me.PublicForm,
            idUserReceiver = known.user.Username,
            content = $"{me.Username}使用您的英雄作為小夥伴，點擊領取金幣一個！",
        }, delegate { }, error => Log.Info(error));
    }

    static void Tell(News type, string content, KQBackendDataUserOther sender = default) =>
        Me.News.Add(new KQBackendNews { type = type, content = content, Sender = sender });
}
