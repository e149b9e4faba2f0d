/*
 * Tests what happens on the title between battles: the questions and costs before a mission, and
 * what a new day brings. A test opens the title with Open, sets the player's state through Me and
 * Hub, moves the clock with Now and lets the title notice it with Ticks. Questions appear in one
 * message box, read through Asked and answered with Confirm or Dismiss. While a question is open
 * no new day comes, so a test has to answer it before it goes on.
 */
using News = KQBackendNews.Type;

namespace Tests.Title;

public sealed class DeployTests : TitleTest
{
    /// <summary>Seven hundred things are enough, luck may be missing, and what is too heavy costs gems.</summary>
    [Theory]
    [InlineData(700, 1, 0, 0, "", true, 0)]
    [InlineData(701, 1, 0, 0, "701/700", false, 0)]
    [InlineData(10, 0, 0, 0, "人品不足", true, 0)]
    [InlineData(10, 1, 2, 5, "消費2枚", true, 3)]
    [InlineData(10, 1, 2, 1, "消費2枚", false, 1)]
    public void What_stands_between_the_map_and_the_battle(int items, int luck, int excess, int gems, string asked, bool goes, int left)
    {
        Open();
        while (Me.Inventory.Count < items) Me.Inventory.Add(new KQBackendDataItem(ItemId.standard_food));
        while (Me.Inventory.Count > items) Me.Inventory.RemoveAt(items);
        (Me.Luck, Me.gems) = (luck, gems);
        var slots = Hub.CurrentHero.Slots;
        // With empty slots the stone below is the only thing that weighs on the hero.
        foreach (var slot in slots) slot.ItemObjectId = null;
        if (excess > 0)
        {
            // Made without any reduction first, because its own weight has to be known before the
            // right reduction can be computed.
            var stone = new KQBackendDataItem(ItemId.weapon_HMG_M2_1) { Attributes = [new(KQMAttribute.Group.reduce_weight, 0)] };
            // Leaves exactly capacity + excess. If the gun weighs 30 and the hero can carry 20, an
            // excess of 2 needs a reduction of 30 - 20 - 2 = 8, and the remaining 22 are 2 too
            // many, which costs 2 gems.
            stone.Attributes = [new(KQMAttribute.Group.reduce_weight, stone.GetWeight() - Hub.CurrentHero.GetWeightCapacity() - excess)];
            Me.Inventory.Add(stone);
            slots[KQBackendHeroSlot.Name.weaponMajor].ItemObjectId = stone.ObjectId;
        }
        Hub.Mission.Stage = nameof(Stage.story0001);

        Title.deployForUI();
        // An empty text is found in any text, so the row with 700 things is judged only by whether
        // he goes.
        Assert.Contains(asked, Asked);
        if (asked != "") Confirm();
        // The price may be taken only once: 5 gems less 2 leave 3, not 1.
        Title.deployForUI();                                        // impatient players press twice
        Ticks(150);
        Assert.Equal(goes, Scenes.Active != Hub.MaintitleSceneName);
        Assert.Equal(left, Me.gems);
        // The luck is spent on leaving, but its former value is kept in LuckBeforeBattle.
        if (goes) Assert.Equal((luck, 0), (Hub.LuckBeforeBattle, Me.Luck));
    }

    /// <summary>On the way into a mission the same key is pressed again and again.</summary>
    [Fact]
    public void Who_hammers_on_a_key_pays_no_gems_for_his_weight()
    {
        var title = Open();
        (Me.Luck, Me.gems) = (3, 500);
        // A negative reduction adds weight: the gun becomes 200 heavier, far more than the hero
        // can carry.
        var stone = new KQBackendDataItem(ItemId.weapon_HMG_M2_1) { Attributes = [new(KQMAttribute.Group.reduce_weight, -200)] };
        Me.Inventory.Add(stone);
        Hub.CurrentHero.Slots[KQBackendHeroSlot.Name.weaponMajor].ItemObjectId = stone.ObjectId;
        Hub.Mission.Stage = nameof(Stage.story0001);
        title.deployForUI();
        Assert.Contains("強制出動", Asked);
        // Both presses fall within the 90 ticks, which are one and a half seconds. Return must not
        // accept this question, since that would cost gems.
        Input.From(new InputScript("0.5 tap Return\n1 tap Return"));
        Ticks(90);
        Assert.Equal(500, Me.gems);
    }

    /// <summary>The second press would have paid for what the next question asks.</summary>
    [Theory]
    [InlineData("0.5 tap Return\n0.65 tap Return")]
    [InlineData("0.5 click Confirm\n0.65 click Confirm")]
    public void A_double_click_answers_one_question(string hands)
    {
        // No luck and too much weight at once lead to two questions, one after the other; only the
        // second costs gems.
        var title = Open();
        (Me.Luck, Me.gems) = (0, 500);
        var stone = new KQBackendDataItem(ItemId.weapon_HMG_M2_1) { Attributes = [new(KQMAttribute.Group.reduce_weight, -200)] };
        Me.Inventory.Add(stone);
        Hub.CurrentHero.Slots[KQBackendHeroSlot.Name.weaponMajor].ItemObjectId = stone.ObjectId;
        Hub.Mission.Stage = nameof(Stage.story0001);
        title.deployForUI();
        Input.From(new InputScript(hands));
        Ticks(60);
        // The first press has answered the question about luck. The second, .15 seconds later,
        // must leave the one about weight standing.
        Assert.Contains("強制出動", Asked);
        Input.From(new InputScript("0.1 click Confirm"));
        Ticks(15);
        // A single click some time later does pay, so the guard against double clicks holds only
        // for a moment.
        Assert.True(Me.gems < 500);
    }

    /// <summary>A mission of the day pays also who has gone there by the map.</summary>
    [Fact]
    public void A_deployed_mission_starts_its_counter_anew_and_leaves_the_inbox()
    {
        var title = Open();
        (Me.SunsetRoutines, Me.NightCityRoutines, Me.ChallengeProgress) = (5, 5, 5);
        // Two missions of the day, of which only the one he goes to may disappear.
        foreach (var stage in new[] { Stage.ChallengeNightcity, Stage.UltraStage }) Me.News.Add(new() { type = News.DailyMission, content = stage.ToString() });
        Hub.Mission.Stage = nameof(Stage.ChallengeNightcity);
        // A name that belongs to no stage must leave the counters as they are.
        title.deploy("nowhere");
        Assert.Equal(5, Me.NightCityRoutines);
        title.deploy(Hub.Mission.Stage);
        // Only the counter of the deployed challenge starts again at 0; the other two keep their
        // 5.
        Assert.Equal((5, 0, 5), (Me.SunsetRoutines, Me.NightCityRoutines, Me.ChallengeProgress));
        Assert.Equal(nameof(Stage.UltraStage), Assert.Single(Me.News).content);
        Assert.Equal(1, Hub.Mission.Gems);
        // The gem belongs to the deployed mission, so choosing another stage drops it.
        Hub.StageId = Stage.story0001;                              // he has lost, and the first title takes him elsewhere
        Assert.Equal(0, Hub.Mission.Gems);
    }

    /// <summary>
    /// A day of boost pays one gem and is used up: 10 becomes 11 and 1 day becomes 0. Without boost
    /// both stay as they are.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 0)]
    [InlineData(0, 0, 0)]
    public void A_new_day_comes_once(int boost, int gemsMore, int boostLeft)
    {
        Open();
        (Me.EnvergyBoostDays, Me.gems, Me.ChallengeFirstBlood, Me.BestDPSRecordToday) = (boost, 10, false, 77);
        Me.News.Clear();
        Me.News.Add(new() { type = News.DailyMission, content = "old" });
        var items = Me.Inventory.Count;
        Now = Now.AddDays(1);
        // Several ticks pass after the date has changed, yet the inventory may grow by only one
        // gift.
        Ticks(5);
        Assert.Equal((10 + gemsMore, boostLeft, true, 77f, items + 1), (Me.gems, Me.EnvergyBoostDays, Me.ChallengeFirstBlood, Me.BestDPSRecord, Me.Inventory.Count));
        var missions = Me.News.Where(news => news.type == News.DailyMission).Select(news => news.content).Distinct().ToList();
        // The missions of the former day are replaced, not added to: two different ones are there
        // and the old one is gone.
        Assert.Equal((2, false), (missions.Count, missions.Contains("old")));
        Assert.Contains("每日登入獎勵", Asked);
        Assert.True(Title.PageWorldMap.HeroSlots!.New!.ActiveSelf);     // the map lay open below the cover when the gift came
    }

    /// <summary>Nobody is sent to a challenge for which he has yet to earn the way.</summary>
    [Fact]
    public void Missions_of_the_day_are_open()
    {
        var title = Open();
        (Me.SunsetRoutines, Me.NightCityRoutines, Me.RoofRoutines, Me.ChallengeProgress) = (3, 2, 0, 2);
        var asked = new HashSet<string?>();
        // The missions are drawn by chance, so those of 200 draws are collected to catch a rare
        // one too.
        for (var day = 0; day < 200; day++)
        {
            title.EveryDayRefresh();
            asked.UnionWith(Me.News.Where(news => news.type == News.DailyMission).Select(news => news.content));
        }
        // Of the challenges only the one of the sunset may turn up, whose counter stands at 3; a 2
        // in the night city isn't enough. Ordinary missions are left out of the comparison.
        Assert.Equal([nameof(Stage.ChallengeSunset)], asked.Where(id => Hub.Model.stages.find(id!)!.category is KQMStage.Category.Challenge or KQMStage.Category.Ultra));
    }

    /// <summary>Who went to bed without luck has had a night's rest when he gets it.</summary>
    [Fact]
    public void The_gift_of_a_new_day_is_drawn_with_the_luck_of_that_day()
    {
        Open();
        var plain = 0;
        for (var day = 0; day < 60; day++)
        {
            // Emptied each evening. If the gift were drawn before the luck is filled up, it would
            // be drawn with 0 each time.
            Me.Luck = 0;
            Now = Now.AddDays(1);
            Ticks(3);
            var gift = Me.Inventory[^1];
            // A gift is plain when it has no more attributes than a newly made item of the same
            // kind.
            if (gift.Attributes.Count <= new KQBackendDataItem(gift.IdData!).Attributes.Count) plain++;
            // The box that announces the gift has to be closed, or the next day would wait behind
            // it.
            Confirm();
            Ticks(30);
        }
        // At least one plain gift and at least five better ones in 60 days: luck helps but
        // promises nothing.
        Assert.InRange(plain, 1, 55);
    }

    /// <summary>He has just bought another hero, and his old friends are no match for him any more.</summary>
    [Fact]
    public void A_new_day_comes_for_a_new_hero_too_and_brings_somebody_new()
    {
        Open();
        // The progress made with one hero is 12 while that of the player stands at 0, the state
        // after a change of hero.
        Me.Heros[KQMHero.Name.Vodi].CompaignProgress = 12;
        Me.CompaignProgress = 0;
        var newcomer = new KQBackendDataRelationship { user = new() { Username = "新鄰居" }, retinueAvailable = true };
        Hub.Recommended.Add(newcomer);
        var friend = new KQBackendDataRelationship { user = new() { Username = "昨天的" }, keep = true };       // tired since yesterday
        Me.Relationships.Clear();
        Me.Relationships.Add(friend);
        var items = Me.Inventory.Count;
        Now = Now.AddDays(1);
        Ticks(5);
        Assert.Equal(items + 1, Me.Inventory.Count);
        // The friend marked keep stays, in the first place, and the recommended player is added
        // after him.
        Assert.Equal([friend, newcomer], Me.Relationships);
        Assert.True(friend.retinueAvailable);
    }

    [Fact]
    public void A_new_day_waits_until_nothing_is_asked_and_comes_after_a_clock_was_wrong()
    {
        Open();
        var items = Me.Inventory.Count;
        Hub.PopMessegeFill("出動？", delegate { }, Hub.PopMessegeClear);
        Now = Now.AddDays(1);
        Ticks(5);
        // The open question holds the new day back and is not overwritten by the message about the
        // gift.
        Assert.Equal((items, "出動？"), (Me.Inventory.Count, Asked));
        Dismiss();
        Ticks(5);
        Assert.Equal(items + 1, Me.Inventory.Count);
        Confirm();

        // The counter now starts 400 days ahead. One tick lets the title see this, and the next
        // day has to come all the same.
        Hub.LuckCounterStartTime = Now.AddDays(400);                // a battery that was empty
        Me.Luck = 0;
        Ticks(1);
        Now = Now.AddDays(1);
        Ticks(5);
        // Two gifts in all, one for the day that waited and one after the wrong clock, and the
        // luck is full again.
        Assert.Equal((items + 2, Hub.MaxLuck), (Me.Inventory.Count, Me.Luck));
    }

    [Fact]
    public void Who_picks_a_mission_that_is_no_more_pays_nothing()
    {
        var title = Open();
        var (gems, luck) = (Me.gems, Me.Luck);
        Me.News.Clear();
        Me.News.Add(new() { type = News.DailyMission, content = "gone" });
        title.PageWorldMap.RefreshNews();
        // The news is still in the list but names no stage, so it isn't counted.
        Assert.Equal("0", title.PageWorldMap.NewsCount!.Text);
        Hub.Mission.Stage = "gone";
        title.deployForUI();
        Confirm();
        // After the confirmation neither gems nor luck are gone, and no further question is open.
        Assert.Equal((gems, luck, ""), (Me.gems, Me.Luck, Asked));
    }

    [Fact]
    public void The_luck_that_paid_for_a_battle_is_gone_at_home()
    {
        (Me.Luck, Hub.LuckBeforeBattle) = (0, 1);
        // The meter shows the luck that is left, not the one kept from before the battle.
        Assert.Equal("0%", Open().LuckPercent!.Text);
    }

    [Fact]
    public void The_meter_follows_when_luck_comes_back()
    {
        var title = Open();
        Me.EnvergyBoostDays = 0;
        Me.Luck = 1;
        title.RefreshLuck();
        Now = Now.AddMinutes(30);
        Ticks(1);
        // Half an hour brings one point of luck, from 1 to 2. Without boost 3 are full, so the
        // meter stands at 2/3.
        Assert.Equal((2, 2 / 3f), (Me.Luck, title.Luck!.Value));
    }
}
