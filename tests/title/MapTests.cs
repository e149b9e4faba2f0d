/*
 * Drives the title screen through its pages (map, shop, inbox, hero slots, teammates, difficulty,
 * ladder) and compares page state, widgets and player data. A test typically puts data into Me,
 * Hub or Settings, calls Open(), fires page triggers or taps cells, and runs Ticks where the
 * screen needs frames to catch up. Some data is set before Open() and some after it; in the latter
 * case the page is shown or refreshed again before it is read. Lists of widgets are filtered to
 * active cells and sorted by index, so that positions in the assertions mean cell indexes and not
 * the order in the widget tree.
 */
using Halvemont.MobileGameBrivor.Maintitle2;
using Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker;
using Halvemont.MobileGameBrivor.MaintitleUI;
using static Halvemont.MobileGameBrivor.Maintitle2.Manager;
using News = KQBackendNews.Type;
using TierCell = Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker.DifficultyTier2_1;
using Utility = MIVOL.Utility;

namespace Tests.Title;

public sealed class MapTests : TitleTest
{
    /// <summary>
    /// Looks the cells up anew on each access, so a result held in a local is a snapshot and goes
    /// stale when the map is refreshed. Inactive cells are left out, which makes the count equal to
    /// the missions on show.
    /// </summary>
    static List<StageCell> Missions => [.. Title.PageWorldMap.MissionsGroup!.Object.AllBelow<StageCell>().Where(cell => cell.Object.Active).OrderBy(cell => cell.index)];

    /// <summary>
    /// Calls the cell's click handler directly with an empty event. No pointer position, input
    /// script or tick is involved, so whatever the handler does at once can be asserted on the next
    /// line.
    /// </summary>
    static void Tap(KQMaintitleCell cell) => cell.OnPointerClick(new());

    /// <summary>
    /// The triggers of a row are fired in order with no tick between them. "Gears Positive Negative
    /// Negative" thus needs two steps back to reach Root, while "PickMission Gears Negative" would
    /// leave from Character, where the second step has already landed.
    /// </summary>
    [Theory]
    [InlineData("Negative", Page.Root)]
    [InlineData("Talent", Page.Root)]
    [InlineData("PickMission Negative", Page.Root)]
    [InlineData("PickMission Gears", Page.Character)]               // the map lies below the mission
    [InlineData("Gears Positive Negative Negative", Page.Root)]
    [InlineData("VictoryResult Gears Positive Negative", Page.Character)]
    [InlineData("ShopInEntrance Positive Negative", Page.Root)]
    [InlineData("ShopInEntrance Seasoned ShopEnergy ShopInEntrance", Page.ShopEnergy)]
    [InlineData("Factory Positive Negative", Page.ModificationFactory)]
    public void Triggers_lead_from_page_to_page(string triggers, Page there)
    {
        var title = Open();
        foreach (var trigger in triggers.Split(' ')) title.Fire(Utility.ParseEnum<PageTrigger>(trigger));
        Assert.Equal(there, title.State);
        // The state is compared before this tick because a trigger must change it at once. The
        // tick then gives the page just reached a frame to run, so that an error raised there is
        // counted too.
        Ticks(1);
        Assert.Equal(0, Log.Errors);
    }

    [Fact]
    public void The_map_never_shines_through_between_two_counters_of_the_shop()
    {
        var title = Open();
        title.Fire(PageTrigger.ShopInEntrance);
        // Lets the opening of the shop run its course, so that the alpha read below depends on the
        // change of counter alone. A counter that faded in from zero would still be below 1 after
        // a single tick.
        Ticks(60);
        title.Fire(PageTrigger.Seasoned);
        Ticks(1);
        Assert.Equal(1, title.PageShop.Root!.Get<WidgetGroup>()!.Alpha);
        title.Fire(PageTrigger.Negative);
        // Checked without a tick: leaving the shop has to switch its root off immediately.
        Assert.False(title.PageShop.Root.Active);
    }

    /// <summary>
    /// The story has 30 missions, so with 12 done there is a next one to point at, and with 30 done
    /// there is none.
    /// </summary>
    [Theory]
    [InlineData(12, true)]
    [InlineData(30, false)]
    public void Beginners_are_pointed_at_the_next_mission_as_long_as_there_is_one(byte done, bool pointed)
    {
        Hub.CurrentHero.CompaignProgress = done;
        // The hint needs this pair: the equipment lesson learnt and the mission lesson still open.
        // Both are set before Open() below, which builds the map from them.
        Me.Achievements.DistinctlyAdd(KQBackend.Achievement.tutorialEquipment);
        Me.Achievements.Remove(KQBackend.Achievement.tutorialMission);
        Assert.Equal(pointed, Open().PageWorldMap.HintMission.Single().ActiveSelf);
    }

    [Fact]
    public void The_story_shows_how_far_the_hero_is()
    {
        Hub.CurrentHero.CompaignProgress = 12;
        Open();
        var cells = Missions;
        Assert.Equal(30, cells.Count);
        // With 12 done, indexes 0 to 11 are Cleared, 12 is Next and carries the current mark, and
        // 13 to 29 are Locked. The slider shows on the last cell of each ten: 9, 19 and 29.
        Assert.All(cells, cell => Assert.Equal((cell.index < 12 ? WorldMap.Cleared : cell.index == 12 ? WorldMap.Next : WorldMap.Locked, cell.index == 12, cell.index % 10 == 9),
            (cell.Boost!.Colour, cell.Current!.Active, cell.Slider!.Object.Active)));
        // Indexes count from 0 and stage names from 1, so cell 3 is story0004.
        Tap(cells[3]);
        Assert.Equal((Page.MissionDetail, nameof(Stage.story0004)), (Title.State, Hub.Mission.Stage));
    }

    [Fact]
    public void Commissions_lie_in_their_own_cities_and_none_comes_twice()
    {
        // The map reads this setting when it opens, so it has to be stored before the first Open()
        // in the loop.
        Settings.Set(WorldMap.WorldStateKey, (int)WorldState.Routine);
        (Me.SunsetRoutines, Me.NightCityRoutines) = (2, 5);
        // Opens the title twenty times, so the rules are checked on twenty boards; the number of
        // commissions may differ between 15 and 16.
        for (var draw = 0; draw < 20; draw++)
        {
            Open();
            var board = WorldMap.Missions;
            Assert.Equal((board.Count, board.Count), (board.Select(m => m.Stage).Distinct().Count(), board.Select(m => m.Index).Distinct().Count()));
            Assert.InRange(board.Count, 15, 16);
            // The tens of the index name the city: 14 / 10 is 1, NightCityRoutine. The first three
            // entries belong to no such group and are skipped. An index of 30 or more would fall
            // outside the array and fail the test.
            Assert.All(board.Skip(3), m => Assert.Equal(new[] { "SunsetCityRoutine", "NightCityRoutine", "RedRoofRoutine" }[m.Index / 10], Hub.Model.stages.find(m.Stage)!.group));
        }
        // Three routines fill a city's slider: 2 done gives 2/3, and 5 done stays at 1 instead of
        // going to 5/3. The third has no progress.
        Assert.Equal([2 / 3f, 1f, 0f], Missions.Take(3).Select(cell => cell.Slider!.Value));
        // Without this achievement a refresh must fall back to the 30 story missions, although the
        // test leaves the stored setting on Routine.
        Me.Achievements.Remove(KQBackend.Achievement.RoutineMissionUnlocked);
        Title.RefreshMissions();
        Assert.Equal((30, "任務"), (Missions.Count, Title.PageWorldMap.SwitchMap!.Name!.Text));
    }

    [Theory]
    [InlineData(29, false, false)]
    [InlineData(30, false, true)]
    [InlineData(30, true, false)]
    public void Whose_story_is_told_is_led_to_the_commissions_until_he_knows_them(byte done, bool knows, bool led)
    {
        Hub.CurrentHero.CompaignProgress = done;
        // Only the cases that do not know the commissions change anything; the row with true
        // relies on the achievement being there already.
        if (!knows) Me.Achievements.Remove(KQBackend.Achievement.TutorialRoutine);
        Assert.Equal(led, Open().PageWorldMap.SwitchMap!.New!.ActiveSelf);
    }

    /// <summary>
    /// The rows stand on both sides of each limit: story0006 needs five missions done,
    /// ChallengeNightcity three night city routines, UltraStage three steps of challenge progress.
    /// RoutineSun1 opens with all three at zero.
    /// </summary>
    [Theory]
    [InlineData(Stage.story0006, 5, 0, 0, true)]
    [InlineData(Stage.story0006, 4, 0, 0, false)]
    [InlineData(Stage.ChallengeNightcity, 0, 2, 0, false)]
    [InlineData(Stage.ChallengeNightcity, 0, 3, 0, true)]
    [InlineData(Stage.UltraStage, 0, 0, 2, false)]
    [InlineData(Stage.UltraStage, 0, 0, 3, true)]
    [InlineData(Stage.RoutineSun1, 0, 0, 0, true)]
    public void A_mission_opens_when_it_has_been_earned(Stage stage, byte story, byte routines, byte challenges, bool open)
    {
        (Hub.CurrentHero.CompaignProgress, Me.NightCityRoutines, Me.ChallengeProgress) = (story, routines, challenges);
        var title = Open();
        // The stage has to be chosen before the trigger, since the detail page is filled for
        // Hub.Mission as it opens.
        Hub.Mission.Stage = stage.ToString();
        title.Fire(PageTrigger.PickMission);
        var button = title.pageStageDetail.Linker!.Deploment!;
        Assert.Equal((open, open ? "出動" : "尚未解鎖"), (button.Interactable, button.Object.GetBelow<Label>()!.Text));
    }

    /// <summary>
    /// With 3 coins a tap claims one and leaves 2. With 12 the tap asks first, and confirming takes
    /// everything in the inbox at that moment: 12 plus the late one gives 13 gems and leaves 0.
    /// </summary>
    [Theory]
    [InlineData(3, 1, 2)]
    [InlineData(12, 13, 0)]
    public void Coins_of_friends_are_claimed_one_by_one_or_all_at_once(int coins, int gained, int left)
    {
        var title = Open();
        Me.News.Clear();
        for (var i = 0; i < coins; i++) Me.News.Add(new() { type = News.FriendshipCoin, content = $"{i}" });
        title.PageWorldMap.ShowInbox();
        var gems = Me.gems;
        // A function and not a list, because claiming or dismissing may change the cells; each tap
        // looks for the first one afresh.
        List<NewsCell> Cells() => [.. title.PageWorldMap.InboxContainer!.Object.AllBelow<NewsCell>().Where(cell => cell.Object.Active).OrderBy(cell => cell.index)];
        Tap(Cells()[0]);
        if (coins > 10)
        {
            Dismiss();                                              // changes his mind, and finds all as it was
            Assert.Equal((gems, coins), (Me.gems, Me.News.Count(news => !news.Read)));
            Tap(Cells()[0]);
            Me.News.Add(new() { type = News.FriendshipCoin });      // one more comes while he is asked
            Confirm();
        }
        Assert.Equal((gems + gained, left), (Me.gems, Me.News.Count));
        Assert.Equal($"{Me.gems}", title.Gems!.Text);
    }

    [Fact]
    public void What_his_own_hero_has_learned_bears_no_former_name()
    {
        var title = Open();
        Me.News.Clear();
        Me.News.Add(new() { type = News.TalentUnlocked, content = "解鎖一個新的天賦！", Sender = Me.PublicForm });
        // The rename comes after the news has been made with his own form as sender. The cell must
        // show the bare content, so a name put in front of it, old or new, would fail the test.
        Me.Username = "改名隊";
        title.PageWorldMap.ShowInbox();
        Assert.Equal("解鎖一個新的天賦！", title.PageWorldMap.InboxContainer!.Object.AllBelow<NewsCell>().Single(cell => cell.Object.Active).Text!.Text);
    }

    /// <summary>A talent is new for whoever has the level for it. Clothes lie there for all, also Vodi's.</summary>
    [Theory]
    [InlineData(4, ItemId.none, false)]
    [InlineData(5, ItemId.none, true)]
    [InlineData(4, ItemId.slave_PoliceDidaDaZez_baton_1, false)]
    [InlineData(4, ItemId.hero_Vodi_Badcop, true)]
    public void The_bag_is_marked_while_something_new_is_in_it(int level, ItemId found, bool marked)
    {
        var title = Open();
        Me.News.Clear();
        // Both clearings leave the row's level and item as the sole causes of a mark. The talent
        // news is added in all rows, which shows that at level 4 the news alone does not mark the
        // bag.
        Hub.NewItemsMark.Clear();
        Hub.CurrentHero.Level = (uint)level;
        if (found != ItemId.none) Me.Inventory.Add(new KQBackendDataItem(found));
        Me.News.Add(new() { type = News.TalentUnlocked });
        // The data was changed after Open(), so the mark has to be worked out again before it is
        // read.
        title.PageWorldMap.RefreshTabs();
        Assert.Equal(marked, title.PageWorldMap.HeroSlots!.New!.ActiveSelf);
    }

    /// <summary>At the top he learns nothing more, but goes on winning.</summary>
    [Fact]
    public void A_talent_is_new_until_he_has_looked_at_it()
    {
        var title = Open();
        Me.News.Clear();
        Hub.CurrentHero.Level = 30;
        // The last battle raised him from 29 to 30, which marks the last of the six slots. Further
        // down, a battle from 30 to 30 with the talent page already visited marks none.
        Hub.BattleResult.levelHero = new(29, 30);
        Me.News.Add(new() { type = News.TalentUnlocked });
        Assert.Equal([false, false, false, false, false, true], New());
        title.Fire(PageTrigger.Talent);
        title.dismissClicked();
        Hub.BattleResult.levelHero = new(30, 30);
        Assert.DoesNotContain(true, New());

        // Does more than read: it goes to the gear page and taps the talent tab on each call, so
        // the cells are refilled from the current data.
        bool[] New()
        {
            title.Fire(PageTrigger.Gears);
            Tap(title.PageHeroSlots.CategoryGroup!.Object.AllBelow<Tab>().Single(tab => tab.Object.Active && tab.Text!.Text == "天賦"));
            return [.. title.PageHeroSlots.Slots!.Object.AllBelow<HeroSlotCell>().Where(cell => cell.Object.Active).OrderBy(cell => cell.index).Select(cell => cell.New!.ActiveSelf)];
        }
    }

    [Fact]
    public void Of_two_equal_followers_the_one_who_comes_along_is_marked()
    {
        var title = Open();
        // Both have the same ItemId, so a mark found by comparing ids would appear on two cells.
        // Cell 0 stands for nobody, and the followers are cells 1 and 2.
        for (var i = 0; i < 2; i++) Me.Inventory.Add(new KQBackendDataItem(ItemId.slave_PoliceDidaDaZez_baton_1));
        Assert.Equal([false, false, false], Marked());
        title.PageTeammateSelection.Invite(2);
        Assert.Equal([false, false, true], Marked());
        title.PageTeammateSelection.Invite(0);                      // and nobody is nobody
        Assert.Equal([false, false, false], Marked());

        bool[] Marked()
        {
            title.Fire(PageTrigger.TeammateSelection);
            Ticks(1);
            return [.. title.PageTeammateSelection.GridGroup!.Object.AllBelow<TeammateCell>().Where(cell => cell.Object.Active).OrderBy(cell => cell.index)
                .Select(cell => cell.Along!.ActiveSelf)];
        }
    }

    /// <summary>Touches the last one of the list, or who stands first: nobody.</summary>
    static void Invite(bool theBest)
    {
        // Expects an open title and a ranking already filled, because the Refresh below lays out
        // the cells from it. The tab is set before that Refresh, and the ticks at the end give the
        // tap time to take effect.
        Title.Fire(PageTrigger.TeammateSelection);
        var page = Title.PageTeammateSelection;
        page.Tab = KQMaintitleSocial.Tab.Rank;
        page.Refresh();
        var cells = page.GridGroup!.Object.AllBelow<TeammateCell>().Where(cell => cell.Object.Active).ToArray();
        Tap(theBest ? cells.MaxBy(cell => cell.index)! : cells.MinBy(cell => cell.index)!);
        Ticks(30);
    }

    [Fact]
    public void Who_has_paid_for_the_best_and_changes_his_mind_twice_pays_once()
    {
        Open();
        (Me.gems, Me.onlineUnlocked) = (TeammateSelection.PriceOfTheBest * 2, true);
        // He has gems for two hires. One price left at the end proves that the second invitation
        // was free, and the empty Asked that it came without a question.
        Hub.Rank.Add(new() { user = new() { Username = "第一名", Hero = new() }, retinueAvailable = true });
        Invite(theBest: true);
        Confirm();
        Invite(theBest: false);
        // Sending him away keeps the entry in the list, hence Single(), and clears its
        // Relationship.
        Assert.Null(Hub.TeammatesButMe.Single().Relationship);
        Hub.LoadSlaveFromDisk();                                    // nor does the next start call him back
        Assert.Null(Hub.TeammatesButMe.Single().Relationship);
        Invite(theBest: true);
        Assert.Equal((TeammateSelection.PriceOfTheBest, "", "第一名"), (Me.gems, Asked, Hub.TeammatesButMe.Single().Name));

        // Among the friends he stands, too; whoever takes him from there gets what he has paid for.
        Hub.TakeAlong(new(Hub.Rank[^1], KQMaintitleSocial.Tab.BotUser));
        // Offered here under the BotUser tab, he is still kept as Rank, the kind that was paid
        // for.
        Assert.Equal(KQMaintitleSocial.Tab.Rank, Hub.TeammatesButMe.Single().Type);

        // Added last, so that Invite(theBest: true), which taps the highest index, picks him and
        // not the one already paid for.
        Hub.Rank.Add(new() { user = new() { Username = "第二名", Hero = new() }, retinueAvailable = true });
        Invite(theBest: true);
        Assert.Contains("第一名還沒出動就會離開", Asked);           // before he pays for another
    }

    [Fact]
    public void Nobody_hires_himself_from_the_ranking()
    {
        Open();
        (Me.gems, Me.onlineUnlocked, Me.Username) = (TeammateSelection.PriceOfTheBest, true, "夜貓隊");
        // He can afford the price, so the refusal comes from the entry being himself: no gems
        // taken, no question, no teammate.
        Hub.Rank.Add(new() { user = Me.PublicForm, retinueAvailable = true });
        Invite(theBest: true);
        Assert.Equal((TeammateSelection.PriceOfTheBest, "", 0), (Me.gems, Asked, Hub.TeammatesButMe.Count));
    }

    [Fact]
    public void Who_cannot_pay_for_the_best_is_told_so()
    {
        Open();
        (Me.gems, Me.onlineUnlocked) = (TeammateSelection.PriceOfTheBest - 1, true);
        Hub.Rank.Add(new() { user = new() { Username = "第一名", Hero = new() }, retinueAvailable = true });
        Invite(theBest: true);
        // Even a yes must neither take gems nor bring anyone along when he is one gem short.
        Confirm();
        Assert.Equal((TeammateSelection.PriceOfTheBest - 1, 0, Halvemont.MobileGameBrivor.MaintitleManagerBase.TooFewGems), (Me.gems, Hub.TeammatesButMe.Count, Asked));
    }

    [Fact]
    public void A_follower_survives_a_closed_window_and_can_be_sent_home()
    {
        var title = Open();
        var follower = new KQBackendDataItem(ItemId.slave_PoliceDidaDaZez_baton_1);
        Me.Inventory.Add(follower);
        // Goes the way of the player through the inventory page. With null nothing is selected,
        // and the positive button then sends the present follower home.
        void Take(KQBackendDataItem? one)
        {
            title.Fire(PageTrigger.SlaveResource);
            title.PageInventory.Selected = one;
            title.PageInventory.postiveButton();
        }
        Take(follower);
        Hub.TeammatesButMe.Clear();                                 // the next start begins with nobody
        Hub.LoadSlaveFromDisk();
        // Same and not Equal: loading has to find the very object in the inventory, not build
        // another with the same id.
        Assert.Same(follower, Hub.TeammatesButMe.Single().Slave);
        Take(null);
        Hub.LoadSlaveFromDisk();
        Assert.Empty(Hub.TeammatesButMe);
    }

    [Fact]
    public void At_midnight_the_open_shop_shows_the_new_offers()
    {
        // The offers are generated and loaded before the title opens, so the shop starts with a
        // full set that the next days can replace.
        Hub.GenerateEverydaySeasoned();
        Hub.LoadEverydaySeasoned();
        var title = Open();
        title.Fire(PageTrigger.ShopInEntrance);
        Ticks(2);
        for (var day = 0; day < 3; day++)
        {
            // The clock moves while the shop stays open; no trigger is fired, so the new offers
            // must arrive through the ticks alone.
            Now = Now.AddDays(1);
            Ticks(2);
            Assert.Contains("每日登入獎勵", Asked);
            Assert.Equal(Hub.ServerSetting.SeasonedItem.Ids.Select(id => Hub.Model.inventory.find(id)!.sprite),
                title.PageShop.SeasonedGroup!.Object.AllBelow<CellSqureItem>().Where(cell => cell.Object.Active).OrderBy(cell => cell.index).Select(cell => cell.Image!.Sprite));
            // Clears the daily reward message, so that the next round finds the one of its own
            // day.
            Hub.PopMessegeClear();
        }
    }

    [Fact]
    public void Another_difficulty_locks_what_was_earned()
    {
        (Me.DifficultyAvailable, Me.ChallengeProgress, Me.SunsetRoutines) = (2, 2, 5);
        KQMaintitleManager.backFromBattle = true;
        var title = Open();
        // Goes through the input script instead of Fire, so the button on the map itself is tried;
        // the click at 0.5 has passed when the 60 ticks are over.
        Input.From(new InputScript("0.5 click Difficulty"));
        Ticks(60);
        var page = title.PageDifficultyTier;
        List<TierCell> Tiers() => [.. page.Group!.Object.AllBelow<TierCell>().Where(cell => cell.Object.Active).OrderBy(cell => cell.index)];
        // With DifficultyAvailable at 2, tiers 0 to 2 can be applied. Tier 4 can be looked at,
        // with its description, but not applied.
        Tap(Tiers()[4]);
        Assert.Equal((false, Hub.DifficultyTiers[4].Description), (page.Apply!.Interactable, page.Description!.Text));
        foreach (var (tier, sign, name) in new[] { (2, "III", "專家"), (0, "I", "新手"), (2, "III", "專家") })      // and back: it stays open
        {
            Tap(Tiers()[tier]);
            Assert.True(page.Apply.Interactable);
            // The click raises the question that names the tier, and Confirm carries out the
            // change. The first round brings challenge progress and routines down from 2 and 5 to
            // 0.
            page.Apply.Clicked.Raise();
            Confirm();
            Assert.Equal((tier, 0, 0), (Me.Difficulty, Me.ChallengeProgress, Me.SunsetRoutines));
            Assert.Equal((sign, true), (title.PageWorldMap.DifficultyTierLevel!.Text, Asked.Contains(name)));
        }
    }

    /// <summary>It fills the screen, and a pad has no other way out.</summary>
    [Fact]
    public void The_maps_door_ends_the_game()
    {
        KQMaintitleManager.backFromBattle = true;
        Open();
        Input.From(new InputScript("0.5 tap Escape\n1.5 click Confirm"));
        // These 80 ticks have to end after the Escape and before the Confirm of the script, and
        // the 40 below have to pass the Confirm. Whoever alters the script's times must keep the
        // tick counts in step.
        Ticks(80);
        Assert.Equal(("離開遊戲？", false), (Asked, App.Quitting));
        Ticks(40);
        Assert.True(App.Quitting);
    }

    [Fact]
    public void A_lesson_is_learnt_by_reading_it_to_the_end()
    {
        var title = Open();
        var guide = title.TutorialRud;
        Me.Achievements.Remove(KQBackend.Achievement.TutorialPistol);
        Me.Achievements.Remove(KQBackend.Achievement.TutorialGrenade);
        title.TutorialRudEntry("pistol", KQBackend.Achievement.TutorialPistol);
        // The second entry takes the place of the first before that has been read, so the pistol
        // lesson must remain unlearnt at the end.
        title.TutorialRudEntry("grenade", KQBackend.Achievement.TutorialGrenade);
        // Taken from the sheet in row order, so the test follows the texts and their number when
        // these change.
        var lines = Sheet.TutorialRud.Instance.Rows.Where(row => row._group == "grenade").Select(row => row._text).ToList();
        foreach (var line in lines)
        {
            Assert.Equal((line, true), (guide.Text!.Text, guide.Root!.Active));
            guide.Button!.Clicked.Raise();
        }
        Assert.False(guide.Root!.Active);
        Assert.Contains(KQBackend.Achievement.TutorialGrenade, Me.Achievements);
        Assert.DoesNotContain(KQBackend.Achievement.TutorialPistol, Me.Achievements);
    }

    /// <summary>
    /// Progress is the index of the current step: 1 clears cell 0, makes cell 1 current and locks
    /// cell 2. With -1 no cell is current.
    /// </summary>
    [Theory]
    [InlineData(-1, "locked locked locked")]
    [InlineData(1, "cleared current locked")]
    public void The_ladder_is_climbed_step_by_step(int progress, string states)
    {
        var ladder = Open().Ladder!;
        ladder.Progress = progress;
        ladder.Datas = [.. new[] { Stage.story0001, Stage.story0002, Stage.story0003 }.Select(id => Hub.Model.stages.find(id)!)];
        // Progress and Datas must be set by now, because the refresh builds and colours the cells
        // from them.
        Utility.UIContainerRefresh<IKQMStage, LadderCell>(ladder);
        ladder.Root!.SetActive(true);
        var cells = ladder.Group!.Object.AllBelow<LadderCell>().Where(cell => cell.Object.Active).OrderBy(cell => cell.index).ToList();
        Assert.Equal(states.Split(' '), cells.Select(cell => cell.Text!.Colour == ladder.Cleared ? "cleared" : cell.Text.Colour == ladder.Current ? "current" : "locked"));
        // The third cell is locked in both rows, and a tap still leads to its detail page.
        Tap(cells[2]);
        Assert.Equal((Page.MissionDetail, nameof(Stage.story0003)), (Title.State, Hub.Mission.Stage));
    }
}
