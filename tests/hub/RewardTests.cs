/*
 * Checks what a won battle pays, by handing a finished result straight to missionFinish. A test
 * picks a stage with Choose, sets the player's state, calls Win and reads the outcome from the
 * profile, the team and Hub.BattleResult. The state lies in the shared hub, so the stage and the
 * starting values have to be set before the win. The constructor supplies the battle manager whose
 * damage total goes into the result.
 */
using Halvemont.MobileGameBrivor.Model;
using Tests.Engine;
using Category = KQModel.KQMStage.Category;

namespace Tests.Hub;

/// <summary>Won battles without the battle.</summary>
public sealed class RewardTests : WorldTest
{
    readonly KQPlayerAsset asset = new();

    public RewardTests()
    {
        Settings.Open(null);
        Brivor.Instance.BattleManager = new SceneObject("battle").Add<KQBattleManager>();
    }

    /// <summary>
    /// Looked up at each use, so both follow whatever hub and profile are current at that moment.
    /// </summary>
    static Brivor Hub => Brivor.Instance;
    static KQBackendDataUserMe Me => Hub.UserData;

    /// <summary>
    /// An omitted theme or order is compared with the stage's own and so matches; First throws if
    /// no stage fits. The stage found also becomes the mission that the next win is counted for.
    /// </summary>
    static IKQMStage Choose(Category category, Theme? theme = null, uint? order = null)
    {
        var stage = Hub.Model.stages.First(s => s.category == category && (theme ?? s.Theme) == s.Theme && (order ?? s.campaignOrder) == s.campaignOrder);
        Hub.Mission.Stage = stage.id;
        return stage;
    }

    void Win(float seconds = 30, params string[] loots) => asset.missionFinish(new KQPlayerAsset.MissionResult
    {
        durationSinceBattleStartedInSeconds = seconds,
        loots = [.. loots.Select(id => Hub.Model.inventory.find(id)!)],
    });

    /// <summary>
    /// Reaching 30 brings a second piece of news, while a hero who is already at 30 stays there and
    /// brings none.
    /// </summary>
    [Theory]
    [InlineData(29, 30, 2)]
    [InlineData(30, 30, 0)]
    [InlineData(26, 27, 1)]
    public void Heroes_rise_by_one_up_to_thirty(uint before, uint after, int news)
    {
        Choose(Category.Routine);
        Hub.CurrentHero.Level = before;
        Win();
        Assert.Equal((after, news), (Hub.CurrentHero.Level, Me.News.Count));
    }

    [Fact]
    public void A_chapters_last_story_pays_the_first_time()
    {
        Choose(Category.Story, order: 9);
        Me.CompaignProgress = 9;
        Win();
        Assert.Equal((10u, 3, false), (Me.CompaignProgress, Me.gems, Me.ChallengeFirstBlood));
        // Winning story 9 again from progress 12 must neither pull the progress back to 10 nor pay
        // the 3 gems twice.
        Me.CompaignProgress = 12;
        Win();
        Assert.Equal((12u, 3), (Me.CompaignProgress, Me.gems));
    }

    [Fact]
    public void Routines_count_up_to_their_challenge()
    {
        Choose(Category.Routine, Theme.RedRoof);
        Me.RoofRoutines = 254;
        // Two wins from 254 would make 256, but the count has to stop at 255. The challenge then
        // sets it back to 0.
        Win();
        Win();
        Assert.Equal(255, Me.RoofRoutines);
        Choose(Category.Challenge, Theme.RedRoof);
        Win();
        Assert.Equal((0, 1), (Me.RoofRoutines, Me.ChallengeProgress));
    }

    /// <summary>
    /// Winning at the highest open difficulty opens the next and gives a prize. Winning at 1 while
    /// 2 is open changes neither, yet the challenge progress falls from 2 to 0 there too.
    /// </summary>
    [Theory]
    [InlineData(2, 2, 3, "hero_Videro_Badcop")]
    [InlineData(1, 2, 2, null)]
    [InlineData(5, 5, 6, "costumeCherryMilitary")]
    public void The_last_fight_of_a_difficulty_opens_the_next(byte difficulty, byte open, byte after, string? prize)
    {
        Choose(Category.Ultra);
        (Me.Difficulty, Me.DifficultyAvailable, Me.ChallengeProgress) = (difficulty, open, 2);
        Win();
        Assert.Equal((after, 0, prize), (Me.DifficultyAvailable, Me.ChallengeProgress, Me.Inventory.FirstOrDefault()?.IdData));
    }

    /// <summary>1-2 opens the shop and pays its first capsule, 1-9 the commissions; without them nobody gets any further.</summary>
    [Theory]
    [InlineData("story0002", KQBackend.Achievement.storeUnlock, 10)]
    [InlineData("story0009", KQBackend.Achievement.RoutineMissionUnlocked, 0)]
    public void A_mission_opens_and_pays_what_it_promises_once_and_takes_nothing(string stage, KQBackend.Achievement opens, int gift)
    {
        Hub.Mission.Stage = stage;
        (Me.CompaignProgress, Me.gems, Me.money) = (20, 0, 500);
        // The second pass shows that the gift comes once: for story0002 the gems go 11, 12 and the
        // money 520, 540. Progress is at 20 from the start and must not keep the gift back.
        for (var times = 1; times <= 2; times++)
        {
            Hub.Mission.Gems = 1;                                   // the map had asked for it today
            asset.missionFinish(new KQPlayerAsset.MissionResult { Materials = new(new Dictionary<Material, int> { [Material.Cash] = 20 }) });
            Assert.Equal((true, gift + times, 500 + 20u * (uint)times), (Me.Achievements.Contains(opens), Me.gems, Me.money));
        }
    }

    /// <summary>
    /// Minutes are cut to whole ones but kept between 1 and 10: 150 seconds are 2.5 minutes and
    /// count 2, while 1200 seconds are 20 and count 10.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(30, 1)]
    [InlineData(150, 2)]
    [InlineData(1200, 10)]
    public void Playing_time_counts_in_whole_minutes(float seconds, uint minutes)
    {
        Choose(Category.Routine);
        Hub.BattleManager!.DamageTotal = 300;
        Win(seconds);
        // Damage of 300 over 150 seconds gives 2 per second; a battle of 0 seconds has to give 0
        // and not divide.
        Assert.Equal((minutes, seconds == 0 ? 0 : (int)(300 / seconds)), (Me.PlayTimeInMinutes, Hub.BattleResult.Dps));
    }

    [Fact]
    public void Loot_comes_after_the_stages_reward_at_the_heros_level()
    {
        Choose(Category.Story);
        Hub.CurrentHero.Level = 6;
        Win(30, "weapon_Rifle_M16_2", "weapon_Rifle_M16_2");
        // Loot stands behind the stage's own reward, hence the look at the last entry. The hero
        // went in at level 6 and the loot has 7, one more.
        Assert.Equal(("weapon_Rifle_M16_2", 7u), (Hub.BattleResult.loots[^1].IdData, Hub.BattleResult.loots[^1].Level));
        Assert.Equal(Hub.BattleResult.loots, Me.Inventory);
        Assert.Equal(Hub.BattleResult.loots, Hub.NewItemsMark);
    }

    /// <summary>The last point has paid for the battle, and the friend has gone home: both have helped all the same.</summary>
    [Theory]
    [InlineData(1, 1.5f)]
    [InlineData(0, 0)]
    public void The_result_remembers_how_luck_has_worked(int before, float rate)
    {
        Choose(Category.Routine);
        (Me.EnvergyBoostDays, Me.Luck, Hub.LuckBeforeBattle) = (0, 0, before);
        Hub.TeammatesButMe.Add(new KQMTeammate(new KQBackendDataRelationship(), KQMaintitleSocial.Tab.BotUser));
        Win();
        Me.Luck = 3;                                                // half an hour later
        // The rate has to be the one from the battle. Were it worked out on reading, the new Luck
        // of 3 and the missing teammate would change it.
        Assert.Equal(rate, Hub.BattleResult.LuckEffectRate);
    }

    [Fact]
    public void A_borrowed_hero_goes_home_and_a_follower_stays()
    {
        Choose(Category.Routine);
        Hub.TeammatesButMe.Add(new KQMTeammate { Type = KQMaintitleSocial.Tab.Slaves, Slave = new() });
        Win();
        Assert.Single(Hub.TeammatesButMe);
        Hub.TeammatesButMe.Clear();
        Hub.TeammatesButMe.Add(new KQMTeammate(new KQBackendDataRelationship(), KQMaintitleSocial.Tab.OnlineUser));
        Win();
        Assert.Empty(Hub.TeammatesButMe);
        Assert.Equal((1u, true), (Me.Relationships.Single().meets, Me.Relationships.Single().keep));
    }

    /// <summary>Also in settings that know his player by name only.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_was_paid_for_is_still_there_after_a_restart_until_he_has_helped_to_win(bool old)
    {
        Choose(Category.Routine);
        var hired = new KQBackendDataRelationship { user = new() { Username = "", Hero = new() { Level = 9 } } };
        if (old) Settings.Set("HiredKey", Json.Write(new { Account = Me.Username, Player = hired }));
        else Hub.HiredPlayer = hired;
        Hub.LoadSlaveFromDisk();
        Assert.Equal(9u, Hub.TeammatesButMe.Single().Relationship!.user.Hero!.Level);
        Win();
        // Loading again shows that the win has cleared the stored entry too; otherwise he would be
        // back in the team here.
        Hub.LoadSlaveFromDisk();
        Assert.Empty(Hub.TeammatesButMe);
    }
}
