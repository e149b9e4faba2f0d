/*
 * Checks the game's hub, the one Brivor instance through which settings, luck, shop, mission,
 * message boxes, sound and start-up are reached. The constructor opens the settings without a
 * folder, registers the content and ties the game's calendar to a field, so a test can move the
 * date without ticking. Banners, key presses and scene changes run on world ticks instead, at
 * sixty a second, and those tests count ticks to look just before and just after a moment.
 */
using Tests.Engine;

namespace Tests.Hub;

public sealed class HubTests : WorldTest
{
    /// <summary>
    /// The calendar reads this field anew through the lambda in the constructor, so assigning it
    /// moves the game's date at once.
    /// </summary>
    DateTime now = new(2026, 3, 1, 12, 0, 0);

    public HubTests()
    {
        Settings.Open(null);
        Content.Catalogue.Register();
        Clock.SetCalendar(() => now);
    }

    static Brivor Hub => Brivor.Instance;

    /// <summary>
    /// Without a boost a point takes 30 minutes: 65 minutes turn 1 into 3. With boost days 45
    /// minutes give 3, one for each 15, and a million minutes stop at 6.
    /// </summary>
    [Theory]
    [InlineData(1, 65, 0, 3)]
    [InlineData(0, 29.9, 0, 0)]
    [InlineData(0, 30, 0, 1)]
    [InlineData(5, 500, 0, 5)]                                      // what a boost has left is kept
    [InlineData(0, 45, 1, 3)]
    [InlineData(1, 1e6, 1, 6)]
    public void Luck_comes_back_with_time(int had, double minutes, int boostDays, int has)
    {
        Hub.UserData.EnvergyBoostDays = boostDays;
        (Hub.Luck, Hub.LuckCounterStartTime) = (had, now);
        now = now.AddMinutes(minutes);
        Hub.Update();
        Assert.Equal(has, Hub.Luck);
        if (has == had) return;
        // Wiped and loaded again to show that the new start was stored. After 65 minutes it is
        // now, not five minutes ago, so the odd minutes are not carried over.
        Hub.LuckCounterStartTime = default;
        Hub.LoadLuckTime();
        Assert.Equal(now, Hub.LuckCounterStartTime);
    }

    [Theory]
    [InlineData(1024, 768)]
    [InlineData(1280, 720)]
    [InlineData(1280, 800)]
    [InlineData(1366, 768)]
    [InlineData(3840, 2160)]
    public void A_lower_quality_draws_fewer_lines_on_every_screen(int width, int height)
    {
        var screen = new Screen(width, height);
        App.ShowOn(screen);
        // The screen is taken away even if a quality throws, as App would otherwise hold it beyond
        // this test.
        try { foreach (var quality in Enum.GetValues<Brivor.QualityOptions>()) Hub.Quality = quality; }
        finally { App.ShowOn(null); }
        // Equal to its own sorted, distinct copy just when each quality in enum order gave more
        // lines than the one before. The last must use the full height.
        Assert.Equal(screen.Lines.Distinct().Order(), screen.Lines);
        Assert.Equal(height, screen.Lines[^1]);
    }

    sealed class Screen(int width, int height) : IDisplay
    {
        public readonly List<int> Lines = [];
        public IReadOnlyList<(int Width, int Height)> Resolutions => Desktop.ScreenSizes.Of(width, height);
        public void Resize(int width, int height, bool fullScreen) => Lines.Add(height);
        public void OpenLink(Uri link) { }
        public void LimitPictures(int perSecond) { }
    }

    [Fact]
    public void The_sample_beside_the_program_explains_every_build_setting_at_its_value()
    {
        var sample = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "build.sample.json"));
        Assert.All(typeof(BuildSettings).GetFields(), key => Assert.Contains($"\n    \"{key.Name}\": ", sample));
        // Both sides are compared as written JSON, so a sample value that differs from the default
        // shows up without the settings needing an equality of their own.
        Assert.Equal(Json.Write(new BuildSettings()), Json.Write(Json.Read<BuildSettings>(sample)));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{]")]
    [InlineData("\"never\"")]
    public void The_daily_shop_draws_anew_when_what_is_stored_is_no_offer(string stored)
    {
        Settings.Set("SeasonedKey", stored);
        Settings.Set("System.LuckTimeKey", "-5");
        Hub.LoadLuckTime();
        Hub.LoadEverydaySeasoned();
        var shop = Hub.ServerSetting.SeasonedItem;
        Assert.Equal((2, now.Date.AddDays(1), default(DateTime)), (shop.Ids.Count, shop.ExpiringDate, Hub.LuckCounterStartTime));
        // A copy, since the second load might refill the same list, which would then be compared
        // with itself.
        ItemId[] first = [.. shop.Ids];
        Hub.LoadEverydaySeasoned();
        Assert.Equal(first, shop.Ids);
    }

    [Fact]
    public void Develop_mode_brings_its_own_backend_for_the_rest_of_the_run()
    {
        // Read before Backend, because asking for the backend puts another profile in its place.
        var profile = Hub.UserData;
        var backend = Hub.Backend;
        Assert.IsType<KQDummy.KQBackendDummy>(backend);
        Assert.NotSame(profile, Hub.UserData);
        // Counted so that applying the same profile once more can be seen to add no item twice.
        var items = Hub.UserData.Inventory.Count;
        ((KQDummy.KQBackendDummy)backend).ApplyThisUserData();
        Assert.Equal(items, Hub.UserData.Inventory.Count);
        Assert.All(Hub.UserData.Inventory, item => Assert.NotNull(item.GetModelData()));
        Hub.DevelopMode = false;
        Assert.Same(backend, Hub.Backend);
        Assert.False(Hub.CoverUi.trialMode!.ActiveSelf);
    }

    [Fact]
    public void A_running_battle_keeps_its_mission()
    {
        Hub.StageId = Stage.RoutineRed1;
        new SceneObject("battle").Add<KQBattleManager>();
        Hub.DevelopMode = false;
        Hub.StageId = 0;
        Assert.Equal("RoutineRed1", Hub.Mission.Stage);
        // In develop mode the id does go back to its default, yet StageData still gives the stage
        // of the running battle.
        Hub.DevelopMode = true;
        Hub.StageId = 0;
        Assert.Equal(default, Hub.StageId);
        Assert.Equal(Stage.RoutineRed1, Hub.StageData.Id);
    }

    [Fact]
    public void The_box_does_the_latest_thing_and_stays_until_it_is_taken_away()
    {
        var (cover, pressed) = (Hub.CoverUi, "");
        Hub.PopMessegeFill("一", () => pressed += "a", () => pressed += "b");
        Hub.PopMessegeFill("二", () => pressed += "c", () => pressed += "d");
        cover.PostiveButton!.Clicked.Raise();
        cover.NegativeButton!.Clicked.Raise();
        Assert.Equal(("cd", "二", true), (pressed, cover.fill.text!.Text, cover.fill.group!.Active));
        // This kind has no negative button and closes itself when confirmed, unlike the box above,
        // which stayed open after both presses.
        Hub.PopMessegeFillConfirm("三");
        Assert.False(cover.NegativeButton.Object.Active);
        cover.PostiveButton.Clicked.Raise();
        Assert.False(cover.fill.group.Active);
    }

    [Fact]
    public void Who_hammers_on_a_key_loses_nothing_for_good()
    {
        var lost = false;
        Input.From(new InputScript("0.5 tap Return\n0.8 tap Right\n1.1 tap Return\n1.6 tap Return\n1.9 tap Return\n2.2 tap Return"));
        Hub.PopMessegeFillForGood("一", () => Hub.PopMessegeFillForGood("二", () => lost = true));
        // After 80 ticks, about 1.3 seconds, the taps up to 1.1 have answered the first box. The
        // three later ones must close the second without running its action.
        Ticks(80);
        Assert.Equal("二", Hub.BoxText);
        Ticks(80);
        Assert.Equal(("", false), (Hub.BoxText, lost));
    }

    [Fact]
    public void A_banner_stays_five_seconds_after_the_newest_one_in_whatever_scene()
    {
        var banner = Hub.CoverUi.pop;
        Hub.PopMessegeTopAndFade("一");
        Ticks(3 * 60);
        Hub.PopMessegeTopAndFade("二");
        Scenes.Provide("HubTests", static () => { });
        Scenes.Load("HubTests");
        // 290 ticks are 4.8 seconds after the second banner but 7.8 after the first, so the newer
        // one must have restarted the time. Fifteen more pass the five seconds.
        Ticks(290);
        Assert.Equal(("二", true), (banner.text!.Text, banner.group!.Active));
        Ticks(15);
        Assert.False(banner.group.Active);
    }

    [Fact]
    public void One_clip_starts_once_in_a_moment_at_the_volume_that_is_set()
    {
        Hub.SoundEffectVolume.Value = .8f;
        var clip = Hub.GetResourceCache<AudioClip>("Audio/explode")!;
        var source = KQAudio.SpawnAudioSource(default, clip, true, .5f)!;
        Assert.Equal(.4f, source.Volume, .001f);
        // The same clip in the same tick gives no source; three ticks later it may sound again.
        Assert.Null(KQAudio.SpawnAudioSource(default, clip, true, .5f));
        Ticks(3);
        Assert.NotNull(KQAudio.SpawnAudioSource(default, clip, true, .5f));
        var told = 0;
        Hub.MusicVolume.Changed += (_, _) => told++;
        Hub.MusicVolume.Value = .5f;
        // Held at 1, so the assignment after it changes nothing and two changes are told, not
        // three.
        Hub.MusicVolume.Value = 1.4f;
        Hub.MusicVolume.Value = 1;
        Assert.Equal((1f, 2), (Hub.MusicVolume.Value, told));
    }

    [Fact]
    public void The_game_starts_signs_in_and_shows_the_title()
    {
        Scenes.Open("Start");
        Ticks(110);
        Assert.Equal("Start", Scenes.Active);
        // After 110 ticks the start scene still stands; by 230, under four seconds, signing in and
        // the change of scene must both be done.
        Ticks(120);
        Assert.Equal("MainTitleUI", Scenes.Active);
        Assert.Same(Hub.Backend, Assert.IsType<KQBackendCloud>(Hub.Backend));
        Assert.Equal(0, Log.Errors);
    }
}
