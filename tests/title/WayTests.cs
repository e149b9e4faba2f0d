/*
 * Drives the game from its Start scene through whole journeys of a player and checks what the
 * shared Brivor instance holds afterwards. Input comes from scripts, from buttons raised directly,
 * or from triggers fired on the title Manager, and time is advanced with Ticks, sixty of them to a
 * second. Settings are opened and the catalogue registered before the scene is opened. Tests of
 * what is saved go through AfterRestart, which acts on a temporary settings folder, flushes,
 * starts the world again and reads the same state a second time.
 */
using Halvemont.MobileGameBrivor.Maintitle2;
using Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker;
using Tests.Engine;
using static Halvemont.MobileGameBrivor.Maintitle2.Manager;

namespace Tests.Title;

public sealed class WayTests : WorldTest
{
    /// <summary>
    /// Looked up at each use and not kept, so that code after a restart reads the instance that is
    /// current then.
    /// </summary>
    static Brivor Hub => Brivor.Instance;

    /// <summary>
    /// Runs for the full time whether or not the script has ended, so the seconds must cover its
    /// last line: 12 seconds are 720 ticks.
    /// </summary>
    static void Play(string script, int seconds)
    {
        Input.From(InputScript.Read(Path.Combine(AppContext.BaseDirectory, "title", script)));
        Ticks(seconds * 60);
    }

    [Fact]
    public void A_new_player_comes_to_his_first_battle_and_home_with_what_he_won()
    {
        Settings.Open(null);
        Content.Catalogue.Register();
        Scenes.Open("Start");
        Play("first-evening.txt", 12);
        var first = Hub.Model.stages.find(Stage.story0001)!;
        Assert.Equal((first.scene, KQMHero.Name.Vizoro), (Scenes.Active, Hub.UserData.HeroMain));

        Hub.BattleManager!.victory();
        // The way home has no fixed length, so it is asked after every 60 ticks, at most 60 times.
        // If the title never comes, the loop just ends and the next assertion fails.
        for (var i = 0; i < 60 && Scenes.Active != Hub.MaintitleSceneName; i++) Ticks(60);
        Assert.Equal(Hub.MaintitleSceneName, Scenes.Active);
        Ticks(30);
        var result = World.FindFirst<VictoryResult>()!;
        Assert.NotEmpty(Hub.BattleResult.loots);
        // Cells that are switched off are not counted, so only the visible ones have to match the
        // number of loots.
        Assert.Equal((first.Name, Hub.BattleResult.loots.Length), (result.StageTitle!.Text, result.LootGroup!.Object.AllBelow<CellSqureItem>().Count(cell => cell.Object.Active)));
        Assert.Equal(1u, Hub.UserData.CompaignProgress);

        Play("home-again.txt", 12);
        Assert.Equal(Hub.Model.stages.find(Stage.story0002)!.scene, Scenes.Active);
    }

    [Fact]
    public void Who_hammers_at_the_door_comes_in()
    {
        Settings.Open(null);
        Content.Catalogue.Register();
        Scenes.Open("Start");
        // A press every 15 ticks, thirty times, covers the first 450 ticks. The early ones may
        // come before there is a Manager, hence the null check. Raising Clicked goes past pointer
        // and focus, so the handler gets each press at whatever moment it falls.
        for (var i = 0; i < 30; i++)
        {
            Ticks(15);
            World.FindFirst<Manager>()?.TapToStart!.Clicked.Raise();
        }
        Assert.False(World.FindFirst<Manager>()!.InitializePage!.Active);
    }

    /// <summary>Plays, closes the window, and looks what the next start finds.</summary>
    static T AfterRestart<T>(Action play, Func<T> look)
    {
        // Both starts open this folder; it is what carries the player's state from one to the
        // other.
        var folder = Directory.CreateTempSubdirectory("restart").FullName;
        void Start()
        {
            Settings.Open(folder);
            Content.Catalogue.Register();
            Scenes.Open("Start");
        }
        Start();
        play();
        // Must come before the world starts anew, so that what still waits to be written is in the
        // folder when the second start reads it.
        Settings.Flush();
        World.Start();
        Start();
        // Four seconds for the title to load what was saved before look asks for it.
        Ticks(4 * 60);
        var found = look();
        // Settings turn away from the folder before it is deleted. The answer has been taken by
        // then.
        Settings.Open(null);
        Directory.Delete(folder, true);
        return found;
    }

    /// <summary>Also for who closes the window over his fireworks. Who had to choose his first hero once more would begin anew with him.</summary>
    [Fact]
    public void A_victory_and_its_hero_are_still_there_after_a_restart() => Assert.Equal((1u, Page.Root, true), AfterRestart(() =>
    {
        Play("first-evening.txt", 12);
        Hub.BattleManager!.victory();
        Ticks(3 * 60);
        Assert.Equal(1u, Hub.UserData.CompaignProgress);
    }, () =>
    {
        var title = World.FindFirst<Manager>()!;
        // Read before the trigger below is fired, since that leads away from the page the restart
        // had opened.
        var open = title.State;
        title.Fire(PageTrigger.HeroSelection);
        return (Hub.UserData.CompaignProgress, open, title.PageHeroSelection.Confirm!.Object.Active);
    }));

    /// <summary>
    /// The slot is filled at first, emptied by hand, and must come back empty, which is the
    /// expected null.
    /// </summary>
    [Fact]
    public void Who_closes_the_window_before_his_wardrobe_stays_dressed_as_he_was() => Assert.Null(AfterRestart(() =>
    {
        Ticks(4 * 60);
        var title = World.FindFirst<Manager>()!;
        title.PageHeroSelection.InitializeHero();
        Hub.UserData.Achievements.Add(KQBackend.Achievement.selectYourHero);
        Hub.UserData.PlayTimeInMinutes = 10;
        // The order matters: each trigger is fired on the page to which the one before has led.
        foreach (var way in (ReadOnlySpan<PageTrigger>)[PageTrigger.Positive, PageTrigger.Gears, PageTrigger.Positive]) title.Fire(way);
        // Without this the null at the end would prove nothing, as the slot might have been empty
        // all along.
        Assert.NotNull(Hub.CurrentHero.Slots[KQBackendHeroSlot.Name.weaponMajor].ItemObjectId);
        Hub.CurrentHero.Slots[KQBackendHeroSlot.Name.weaponMajor].ItemObjectId = null;
        title.Fire(PageTrigger.Positive);
        Ticks(30);
    }, () =>
    {
        // A player begun anew could have an empty slot, too. The 10 minutes show that it is the
        // saved one who was loaded.
        Assert.Equal(10u, Hub.UserData.PlayTimeInMinutes);
        return Hub.CurrentHero.Slots[KQBackendHeroSlot.Name.weaponMajor].ItemObjectId;
    }));

    /// <summary>Also for who closes the window before he is back on the map.</summary>
    [Theory]
    [InlineData(PageTrigger.ShopInEntrance, 10, 1, 0)]
    [InlineData(PageTrigger.ShopEnergy, 5, 0, 1)]
    [InlineData(PageTrigger.HeroSelection, HeroSelection.UnlockPrice, 2, 0)]
    public void What_he_has_bought_is_there_after_a_restart(PageTrigger way, int price, int things, int days)
    {
        static (int, int, int) Owned() => (Hub.UserData.gems, Hub.UserData.Inventory.Count, Hub.UserData.EnvergyBoostDays);
        // Declared out here because it is filled while playing and compared only after the
        // restart. Its order is that of Owned.
        var before = (Gems: 0, Things: 0, Days: 0);
        var after = AfterRestart(() =>
        {
            Ticks(4 * 60);
            var title = World.FindFirst<Manager>()!;
            title.PageHeroSelection.InitializeHero();
            Hub.UserData.Achievements.AddRange([KQBackend.Achievement.selectYourHero, KQBackend.Achievement.CherryUnlocked]);
            (Hub.UserData.PlayTimeInMinutes, Hub.UserData.gems) = (10, 100);
            before = Owned();
            title.Fire(PageTrigger.Positive);
            title.Fire(way);
            // Done for all three ways, though only the last of them raises Unlock for the selected
            // hero.
            title.PageHeroSelection.Selected = KQMHero.Name.Vodi;
            title.PageHeroSelection.Refresh();
            (way switch { PageTrigger.ShopInEntrance => title.PageShop.Buy, PageTrigger.ShopEnergy => title.PageShopEnergy.Buy, _ => title.PageHeroSelection.Unlock })!.Clicked.Raise();
            // The purchase is confirmed on the cover page; the button raised above only asks for
            // it.
            Hub.CoverUi.PostiveButton!.Clicked.Raise();
            Ticks(30);
        }, Owned);
        // For the first row 100 gems become 90, the inventory has one thing more and the days stay
        // as they were.
        Assert.Equal((before.Gems - price, before.Things + things, before.Days + days), after);
    }

    /// <summary>The thing, its material and the gems are as they were, so the luck is, too.</summary>
    [Theory]
    [InlineData(false, 3)]
    [InlineData(true, 2)]
    public void Luck_pays_only_for_what_was_made_better_in_the_end(bool taken, int left) => Assert.Equal(left, AfterRestart(() =>
    {
        Ticks(4 * 60);
        World.FindFirst<Manager>()!.PageHeroSelection.InitializeHero();
        Hub.UserData.Achievements.Add(KQBackend.Achievement.selectYourHero);
        (Hub.UserData.PlayTimeInMinutes, Hub.UserData.EnvergyBoostDays, Hub.Luck) = (10, 0, 3);
        // Puts a luck of 3 on disk before the trial, so that a restart has something to fall back
        // to.
        Hub.Backend.SaveUserData(delegate { });
        Ticks(30);
        var factory = Halvemont.MobileGameBrivor.MaintitleUI.Modification.Instance!;
        (factory.Target, factory.Materials) = (Hub.UserData.Inventory[0], [Hub.UserData.Inventory[1]]);
        factory.LuckCheck();
        if (taken) factory.Satisified();
        Ticks(30);
        // In memory the luck is 2 either way. Only when Satisified was called does the 2 outlast
        // the restart; otherwise the saved 3 comes back.
        Assert.Equal(2, Hub.Luck);
    }, () => Hub.Luck));
}
