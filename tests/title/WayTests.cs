using Halvemont.MobileGameBrivor.Maintitle2;
using Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker;
using Tests.Engine;
using static Halvemont.MobileGameBrivor.Maintitle2.Manager;

namespace Tests.Title;

public sealed class WayTests : WorldTest
{
    static Brivor Hub => Brivor.Instance;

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
        for (var i = 0; i < 60 && Scenes.Active != Hub.MaintitleSceneName; i++) Ticks(60);
        Assert.Equal(Hub.MaintitleSceneName, Scenes.Active);
        Ticks(30);
        var result = World.FindFirst<VictoryResult>()!;
        Assert.NotEmpty(Hub.BattleResult.loots);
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
        var folder = Directory.CreateTempSubdirectory("restart").FullName;
        void Start()
        {
            Settings.Open(folder);
            Content.Catalogue.Register();
            Scenes.Open("Start");
        }
        Start();
        play();
        Settings.Flush();
        World.Start();
        Start();
        Ticks(4 * 60);
        var found = look();
        Settings.Open(null);
        Directory.Delete(folder, true);
        return found;
    }

    /// <summary>Also for who closes the window over his fireworks.</summary>
    [Fact]
    public void A_victory_is_still_there_after_a_restart() => Assert.Equal(1u, AfterRestart(() =>
    {
        Play("first-evening.txt", 12);
        Hub.BattleManager!.victory();
        Ticks(3 * 60);
        Assert.Equal(1u, Hub.UserData.CompaignProgress);
    }, () => Hub.UserData.CompaignProgress));

    [Fact]
    public void Who_closes_the_window_before_his_wardrobe_stays_dressed_as_he_was() => Assert.Null(AfterRestart(() =>
    {
        Ticks(4 * 60);
        var title = World.FindFirst<Manager>()!;
        title.PageHeroSelection.InitializeHero();
        Hub.UserData.Achievements.Add(KQBackend.Achievement.selectYourHero);
        Hub.UserData.PlayTimeInMinutes = 10;
        foreach (var way in (ReadOnlySpan<PageTrigger>)[PageTrigger.Positive, PageTrigger.Gears, PageTrigger.Positive]) title.Fire(way);
        Assert.NotNull(Hub.CurrentHero.Slots[KQBackendHeroSlot.Name.weaponMajor].ItemObjectId);
        Hub.CurrentHero.Slots[KQBackendHeroSlot.Name.weaponMajor].ItemObjectId = null;
        title.Fire(PageTrigger.Positive);
        Ticks(30);
    }, () =>
    {
        Assert.Equal(10u, Hub.UserData.PlayTimeInMinutes);
        return Hub.CurrentHero.Slots[KQBackendHeroSlot.Name.weaponMajor].ItemObjectId;
    }));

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
        Hub.Backend.SaveUserData(delegate { });
        Ticks(30);
        var factory = Halvemont.MobileGameBrivor.MaintitleUI.Modification.Instance!;
        (factory.Target, factory.Materials) = (Hub.UserData.Inventory[0], [Hub.UserData.Inventory[1]]);
        factory.LuckCheck();
        if (taken) factory.Satisified();
        Ticks(30);
        Assert.Equal(2, Hub.Luck);
    }, () => Hub.Luck));
}
