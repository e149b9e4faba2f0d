using Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker;
using Tests.Engine;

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

    /// <summary>Also for who closes the window over his fireworks.</summary>
    [Fact]
    public void A_victory_is_still_there_after_a_restart()
    {
        var folder = Directory.CreateTempSubdirectory("victory").FullName;
        Settings.Open(folder);
        Content.Catalogue.Register();
        Scenes.Open("Start");
        Play("first-evening.txt", 12);
        Hub.BattleManager!.victory();
        Ticks(3 * 60);
        Settings.Flush();
        Assert.Equal(1u, Hub.UserData.CompaignProgress);
        World.Start();
        Content.Catalogue.Register();
        Settings.Open(folder);
        Scenes.Open("Start");
        Ticks(4 * 60);
        var progress = Hub.UserData.CompaignProgress;
        Settings.Open(null);
        Directory.Delete(folder, true);
        Assert.Equal(1u, progress);
    }
}
