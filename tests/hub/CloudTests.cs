/*
 * Drives the cloud backend against a service that runs in the same process and keeps its files in
 * a temporary folder. Requests answer through callbacks, so a test starts one and lets Until tick
 * the world until a flag or the failure text changes. Login puts the fetched profile into the hub,
 * where Me reads it. Restart stands for a new run of the program: it flushes the settings and
 * builds a new world, service and backend on the same folder, so what survives it was stored
 * there. Many tests damage, block or delete those files in between.
 */
using Halvemont.MobileGameBrivor.Backend;
using Tests.Engine;

namespace Tests.Hub;

/// <summary>The cloud client with the service inside the game: what a player keeps, and what he is told when something fails.</summary>
public sealed class CloudTests : WorldTest, IDisposable
{
    /// <summary>
    /// The limit for Until: 3600 ticks, a minute of game time at 60 a second. A callback that does
    /// not come then fails the test and does not hang it.
    /// </summary>
    const int LongEnough = 60 * 60;                                 // ticks

    readonly string folder = Directory.CreateTempSubdirectory("brivor-").FullName;
    CloudService service = null!;
    KQBackendCloud backend = null!;
    /// <summary>
    /// The last text that Fail was given. Restart clears it; whoever waits for a further failure in
    /// the same run has to clear it first, or the wait ends at once.
    /// </summary>
    string? failure;

    public CloudTests() => Restart();

    public void Dispose()
    {
        // The settings are opened on null before the folder goes, so they no longer point at a
        // deleted directory.
        Settings.Open(null);
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// The service's own directory, beside the settings file, so a test can harm the one and leave
    /// the other whole.
    /// </summary>
    string Cloud => Path.Combine(folder, "cloud");
    static KQBackendDataUserMe Me => Brivor.Instance.UserData;
    void Fail(string text) => failure = text;

    /// <summary>A new run of the program on the same device.</summary>
    void Restart()
    {
        // Settings not yet written go to disk before the world is replaced, because the new run
        // opens them from the same folder again.
        Settings.Flush();
        World.Start();
        Content.Catalogue.Register();
        Settings.Open(folder);
        service = new CloudService(Cloud, App.Version, new Dictionary<string, CouponCallback> { ["GIFT"] = new() { Gems = 7, ItemIds = ["weapon_Pistol_DE_1"], Message = "謝謝" } });
        backend = new KQBackendCloud(service);
        failure = null;
    }

    /// <summary>
    /// The condition is asked before each tick, so one that already holds costs none. The assertion
    /// asks once more and shows the last failure text, which often tells why the awaited callback
    /// did not come.
    /// </summary>
    void Until(Func<bool> done)
    {
        for (var i = 0; i < LongEnough && !done(); i++) World.Tick();
        Assert.True(done(), $"nothing happened; {failure}");
    }

    /// <summary>
    /// Signs in with what the device remembers. On an empty folder that gives a new profile with
    /// one gem and the default name, as the first test checks.
    /// </summary>
    void Login()
    {
        var here = false;
        backend.LoginWithCache(player => { Brivor.Instance.UserData = player; here = true; }, Fail, delegate { });
        Until(() => here);
    }

    /// <summary>
    /// Returns after the callback, so a Restart that follows can count on the save having been
    /// reported as done.
    /// </summary>
    void Save()
    {
        var saved = false;
        backend.SaveUserData(() => saved = true);
        Until(() => saved);
    }

    [Fact]
    public void A_second_start_finds_the_profile_and_the_money()
    {
        Login();
        Assert.Equal((1, KQBackendDataUserMe.DefaultUserName), (Me.gems, Me.Username));
        Me.gems = 42;
        Me.money = 12345;
        Me.Inventory.Add(new KQBackendDataItem(ItemId.weapon_Rifle_M16_2));
        Save();
        Restart();
        Login();
        Assert.Equal((42, 12345u, "weapon_Rifle_M16_2"), (Me.gems, Me.money, Me.Inventory.Single().IdData));
        // Items that come back with a stored profile must not be marked as newly won.
        Assert.Empty(Brivor.Instance.NewItemsMark);
    }

    [Theory]
    [InlineData("profile", "{\"gems\": 4")]
    [InlineData("profile", "")]
    [InlineData("account", "{ nonsense")]
    public void A_damaged_file_costs_one_save_at_most(string kind, string content)
    {
        Login();
        // Two saves, so that an older good profile exists. If the newest profile is damaged the
        // gems fall back from 20 to 10; a damaged account file leaves them at 20.
        Me.gems = 10;
        Save();
        Me.gems = 20;
        Save();
        File.WriteAllText(Directory.GetFiles(Cloud, $"*.{kind}.json").Single(), content);
        Restart();
        Login();
        Assert.Equal(kind == "profile" ? 10 : 20, Me.gems);
    }

    [Theory]
    [InlineData("{")]
    [InlineData("{ \"System.Device\": 255 }")]
    public void Lost_settings_lose_no_account(string left)
    {
        Login();
        Me.gems = 33;
        Done(backend.ChangeUsernameAndPassword, "小明", "秘密");
        Me.gems = 33;
        Save();
        Settings.Flush();
        // The pattern also takes files whose names go on after .json, so no second copy of the
        // settings can replace the damaged one.
        foreach (var file in Directory.GetFiles(folder, "settings.json*")) File.WriteAllText(file, left);
        Restart();
        Login();
        Assert.Equal((33, "小明"), (Me.gems, Me.Username));
        KQBackendDataUserMe? found = null;
        backend.Login("小明", "秘密", player => found = player, Fail, delegate { });
        Until(() => found != null);
        Assert.Equal((33, "小明"), (found!.gems, found.Username));
        // The password must not stand as plain text in any file under the folder, neither in the
        // settings nor with the service. The flush comes first so that settings still in memory
        // are searched too.
        Settings.Flush();
        Assert.DoesNotContain("秘密", string.Concat(Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Select(File.ReadAllText)));
    }

    /// <summary>
    /// Runs a request that takes two texts and waits for either outcome. A failure does not fail
    /// the test here, so the checks that follow have to notice it, and a failure left from before
    /// ends the wait at once.
    /// </summary>
    void Done(Action<string, string, Action, Action<string>> ask, string a, string b)
    {
        var done = false;
        ask(a, b, () => done = true, Fail);
        Until(() => done || failure != null);
    }

    [Fact]
    public void Failures_have_the_words_that_players_read()
    {
        Login();
        Done(backend.ChangeUsernameAndPassword, "小明", "秘密");
        string Told(Action ask)
        {
            // Without this the old text would satisfy Until at once and be returned as the answer
            // to the new request.
            failure = null;
            ask();
            Until(() => failure != null);
            return failure!;
        }
        void Wrong() => backend.Login("小明", "錯", delegate { }, Fail, delegate { });

        Assert.Equal("此名稱已被使用", Told(() => backend.Signup("小明", "別的", delegate { }, Fail)));
        foreach (var name in new[] { "", "   " }) Assert.Equal("這個名稱不能用，請換一個", Told(() => backend.ChangeUsername(name, delegate { }, Fail)));
        void WrongSoOften(int times)
        {
            for (var i = 0; i < times; i++) Assert.Equal("您輸入的帳號名稱與密碼不符", Told(Wrong));
        }
        // Four wrong tries, a good login, then five more that still get the ordinary words; the
        // sixth since the good login is told of the freeze. If the good login did not reset the
        // count, the second of those five would already be the sixth.
        WrongSoOften(4);
        var known = false;
        backend.Login("小明", "秘密", _ => known = true, Fail, delegate { });
        Until(() => known);
        WrongSoOften(5);                                            // what was mistyped before is forgotten
        Assert.Equal("連續輸入錯，帳號將暫時被凍結，請五分鐘後再次嘗試", Told(Wrong));
        Assert.Equal("password!=passwordConfirm", Told(() => backend.ChangePassword("a", "b", delegate { }, Fail)));
        // A silent service gives no answer, so the words come from the time limit of the client,
        // which has to run out within LongEnough ticks.
        service.Silent = true;
        Assert.Equal("連線逾時，請檢查網路狀況並稍候再試一次", Told(() => backend.FetchOnlineUsers(delegate { }, Fail)));
        service.Silent = false;
        // A refusal that has no words of its own reaches the player as the raw JSON.
        service.Refuses = "ODD";
        Assert.Equal("{\"service\":\"ODD\"}", Told(() => backend.FetchOnlineUsers(delegate { }, Fail)));
    }

    [Fact]
    public void Saving_without_a_connection_asks_until_it_works()
    {
        Login();
        Me.gems = 9;
        service.Reachable = false;
        var saved = false;
        backend.SaveUserData(() => saved = true);
        var cover = Brivor.Instance.CoverUi;
        // The save has not failed for good here: the box holds it, and the positive button tries
        // again and in the end calls the callback given at first.
        Until(() => cover.fill.text!.Text == "無法與伺服端連線，再次嘗試？");
        service.Reachable = true;
        cover.PostiveButton!.Clicked.Raise();
        Until(() => saved);
        Restart();
        Login();
        Assert.Equal(9, Me.gems);
    }

    [Fact]
    public void A_save_before_any_login_waits_and_then_asks()
    {
        backend.SaveUserData(delegate { });
        Until(() => Brivor.Instance.CoverUi.fill.text!.Text == "無法與伺服端連線，再次嘗試？");
    }

    [Fact]
    public void A_coupon_is_worth_its_gift_once_and_its_entry_is_saved()
    {
        Login();
        var listener = DefaultCouponListener.Instance;
        listener.RequestCode = "GIFT";
        backend.CouponRequest(listener);
        Until(() => Me.News.Count == 1);
        Ticks(60);
        // Twelve entries already read, to see them dropped: after the save and the new start just
        // the coupon and the unread entry are left, in their old order.
        for (var i = 0; i < 12; i++) Me.News.Add(new KQBackendNews { type = KQBackendNews.Type.HeroLevelUp, Read = true });
        Me.News.Add(new KQBackendNews { type = KQBackendNews.Type.UserLevelUp });       // nobody has told it yet
        Save();
        Restart();
        Login();
        Assert.Equal([KQBackendNews.Type.Coupon, KQBackendNews.Type.UserLevelUp], Me.News.Select(news => news.type));
        var entry = Me.News[0];
        Assert.Equal((7, "謝謝"), (entry.CouponCallback.Gems, entry.content));
        listener.GainCouponRewardThenSave(entry.CouponCallback, delegate { });
        // One gem of the new profile and seven of the gift make eight, so the coupon's arrival
        // alone had paid nothing. The second value is the one item of the gift.
        Assert.Equal((8, 1), (Me.gems, Me.Inventory.Count));
    }

    [Fact]
    public void Players_can_send_thanks_but_nothing_of_value()
    {
        Login();
        Done(backend.ChangeUsernameAndPassword, "小明", "1");
        Save();
        backend.Signup("小華", "2", player => Brivor.Instance.UserData = player, Fail);
        Until(() => Me.Username == "小華");
        Save();
        // Both kinds carry 1000 gems, so the coupon tests the refusal and the thanks test whether
        // the value is taken out on the way.
        KQBackendNews News(KQBackendNews.Type type) => new() { type = type, idUserReceiver = "小明", content = "送你", CouponCallback = new() { Gems = 1000 } };
        backend.Send(News(KQBackendNews.Type.Coupon), delegate { }, Fail);
        Until(() => failure != null);
        var sent = false;
        backend.Send(News(KQBackendNews.Type.FriendshipCoin), () => sent = true, Fail);
        Until(() => sent);
        backend.Login("小明", "1", delegate { }, Fail, delegate { });
        Until(() => Me.Username == "小明");
        KQBackendNews? heard = null;
        // The handler is added before the save, because the mail is handed over in the course of
        // it and is expected by the time Save returns.
        backend.NewsIn += news => heard = news;
        Save();
        Assert.Equal(("小華", KQBackendNews.Type.FriendshipCoin, 0), (heard!.Sender.Username, heard.type, heard.CouponCallback.Gems));
    }

    /// <summary>Members are read whatever their case, and the last one counts.</summary>
    [Theory]
    [InlineData("""{ "type": 13, "Type": 16, "couponcallback": { "Gems": -2000000000 }, "idUserReceiver": "小明" }""")]
    [InlineData("""{ "type": 13, "Sender": { "Username": "x", "username": "小華" }, "idUserReceiver": "小明" }""")]
    public void Mail_that_somebody_wrote_by_hand_is_only_what_players_may_say(string mail)
    {
        Login();
        Done(backend.ChangeUsernameAndPassword, "小明", "1");
        // Registers a second account by asking the service directly, past the client, and keeps
        // its session for the mail below.
        var session = Newtonsoft.Json.Linq.JObject.Parse(service.Answer("""{ "request": "register", "userName": "壞人", "password": "2" }"""))["authToken"];
        // The mail is put in as raw text, so keys that differ just in case reach the service
        // exactly as written.
        service.Answer($$"""{ "request": "event", "event": "newSend", "authToken": "{{session}}", "KQBackendNews": {{mail}} }""");
        Save();
        Ticks(30);
        // Whatever sender or coupon the text claims, what arrives is thanks in the name of the
        // session's own account, without gems.
        var heard = Assert.Single(Me.News);
        Assert.Equal((KQBackendNews.Type.FriendshipCoin, "壞人", 0), (heard.type, heard.Sender.Username, heard.CouponCallback.Gems));
    }

    [Fact]
    public void Nobody_drives_out_the_thanks_that_wait_for_another()
    {
        Login();
        Done(backend.ChangeUsernameAndPassword, "小明", "1");
        var session = Newtonsoft.Json.Linq.JObject.Parse(service.Answer("""{ "request": "register", "userName": "壞人", "password": "2" }"""))["authToken"];
        // The thanks go in first and sixty invitations from the same sender follow. A mailbox that
        // simply dropped its oldest entries would lose the thanks.
        foreach (var type in Enumerable.Repeat(KQBackendNews.Type.teamInvite, 60).Prepend(KQBackendNews.Type.FriendshipCoin))
            service.Answer($$"""{ "request": "event", "event": "newSend", "authToken": "{{session}}", "KQBackendNews": { "type": {{(int)type}}, "idUserReceiver": "小明" } }""");
        Save();
        Ticks(30);
        Assert.Contains(Me.News, news => news.type == KQBackendNews.Type.FriendshipCoin);
    }

    [Fact]
    public void Somebody_is_always_there_to_come_along()
    {
        // Takes the place of the backend from Restart and is given no service by the test.
        backend = new KQBackendCloud();
        Login();
        Assert.Equal(Enumerable.Range(1, 12), Me.Relationships.Select(known => (int)known.user.level));    // each comes along once on the first evening
        Me.Heros[Me.HeroMain].Level = 20;
        Save();
        KQBackendDataRelationships? found = null;
        backend.FetchOnlineUsers(others => found = others, Fail);
        Until(() => found != null);
        // The first player offered has a hero of the level just saved, which is why the save comes
        // before the question.
        Assert.Equal(20u, found![0].user.Hero!.Level);
        Assert.True(Brivor.Instance.Rank[0].user.DPSRecord > Brivor.Instance.Rank[1].user.DPSRecord);
        Assert.All(found, other => Assert.NotNull(other.user.Hero!.Equipments.Item(KQBackendHeroSlot.Name.weaponMajor)?.GetModelData()));
    }

    [Fact]
    public void Mail_waits_until_a_saved_profile_holds_it()
    {
        Login();
        Done(backend.ChangeUsernameAndPassword, "小明", "123");
        Save();
        backend.Signup("小華", "456", player => Brivor.Instance.UserData = player, Fail);
        Until(() => Me.Username == "小華");
        var sent = false;
        // The spaces around the receiver's name, and the one after the login name below, must
        // still lead to the same account.
        backend.Send(new() { type = KQBackendNews.Type.FriendshipCoin, idUserReceiver = " 小明 " }, () => sent = true, Fail);
        Until(() => sent);
        // One visit: a new run, a login by name, another from what the device remembers, then the
        // question for mail. The sixty ticks give a second delivery time to show up, since exactly
        // one entry may be there.
        void Return()
        {
            Restart();
            backend.Login("小明 ", "123", delegate { }, Fail, delegate { });
            Until(() => Me.Username == "小明");
            Login();                                                // as the title does: it fetches the profile again
            backend.CouponRequest(DefaultCouponListener.Instance);
            Ticks(60);
            Assert.Single(Me.News);
        }
        // The visits come before any save, after a save begun too early, and after one made with
        // the mail in the profile. In none of these may the mail be lost or doubled.
        Return();
        Return();                                                   // the first time nothing was saved
        Restart();
        Login();
        backend.CouponRequest(DefaultCouponListener.Instance);
        Save();                                                     // begun before the mail was there, as on the first start of a day
        Return();
        Save();
        Return();
    }

    [Fact]
    public void Where_the_disk_refuses_the_player_is_told_and_plays_on()
    {
        Login();
        Me.gems = 5;
        Save();
        // A directory takes the path with .new at its end, while the stored file beside it stays
        // readable; that is why the login below still finds the 5 gems.
        foreach (var file in Directory.GetFiles(Cloud, "*.json")) Directory.CreateDirectory(file + ".new");      // nothing can be written there now
        Restart();
        Login();
        Assert.Equal(5, Me.gems);
        Me.gems = 6;
        var (cover, saved) = (Brivor.Instance.CoverUi, 0);
        backend.SaveUserData(() => saved++);
        Until(() => Brivor.Instance.BoxText.StartsWith("無法讀寫存檔"));
        // The negative button gives up on the disk but lets the save count as done. The next save
        // then raises no box, hence two callbacks and an empty text.
        cover.NegativeButton!.Clicked.Raise();
        backend.SaveUserData(() => saved++);
        Ticks(60);
        Assert.Equal((2, ""), (saved, Brivor.Instance.BoxText));
        Login();
        Assert.Equal(6, Me.gems);                                   // for the rest of this run
    }

    /// <summary>The mission that he had begun never came, nor any other until the next start.</summary>
    [Fact]
    public void Who_makes_room_in_another_window_goes_on_where_the_full_disk_had_stopped_him()
    {
        Login();
        Settings.Flush();
        // The name is always turned into that of the profile, so its path is blocked even if just
        // the account file exists so far, and the account itself stays writable.
        foreach (var file in Directory.GetFiles(Cloud, "*.json")) Directory.CreateDirectory(file.Replace("account", "profile") + ".new");
        var saved = false;
        backend.SaveUserData(() => saved = true);
        Until(() => Brivor.Instance.BoxText.StartsWith("無法讀寫存檔"));
        // This comes while the box is still open, and must not take away the save that the
        // positive button is to resume.
        backend.Keep();                                             // as he turns away
        Ticks(60);
        foreach (var blocked in Directory.GetDirectories(Cloud)) Directory.Delete(blocked);
        Brivor.Instance.CoverUi.PostiveButton!.Clicked.Raise();
        Until(() => saved);
    }

    [Fact]
    public void A_password_that_the_disk_refuses_leaves_the_old_one_and_the_name()
    {
        Login();
        Done(backend.ChangeUsernameAndPassword, "小明", "舊的");
        foreach (var file in Directory.GetFiles(Cloud, "*.json")) Directory.CreateDirectory(file + ".new");
        // Success is reported as a failure too, so the wait ends in either case and the check of
        // the text below tells them apart.
        backend.ChangeUsernameAndPassword("小華", "新的", () => Fail("changed"), Fail);
        Until(() => failure != null);
        Assert.StartsWith("無法讀寫存檔", failure);
        failure = null;
        KQBackendDataUserMe? found = null;
        backend.Login("小明", "舊的", player => found = player, Fail, delegate { });
        Until(() => found != null || failure != null);
        Assert.Null(failure);
    }

    [Fact]
    public void Who_began_on_a_full_disk_keeps_what_he_saves_once_there_is_room()
    {
        // A plain file takes the place of the service's directory. This works just because that
        // directory has not been made before the first login.
        File.WriteAllText(Cloud, "");                               // nothing can be written below it
        Login();
        File.Delete(Cloud);
        Me.gems = 5;
        Save();
        Restart();
        Login();
        Assert.Equal(5, Me.gems);
    }

    [Fact]
    public void Who_took_a_name_on_a_full_disk_is_known_by_it_once_there_is_room()
    {
        File.WriteAllText(Cloud, "");
        backend.Signup("小明", "秘密", player => Brivor.Instance.UserData = player, Fail);
        Until(() => Me.Username == "小明");
        // From here on the save has to write the account as well as the profile: name and password
        // could not be stored until now, and the login after the restart needs them.
        File.Delete(Cloud);
        Me.gems = 5;
        Save();
        Restart();
        KQBackendDataUserMe? found = null;
        backend.Login("小明", "秘密", player => found = player, Fail, delegate { });
        Until(() => found != null || failure != null);
        Assert.Equal((5, null), (found?.gems, failure));
    }

    sealed class Screen : IDisplay
    {
        public IReadOnlyList<(int Width, int Height)> Resolutions => [];
        public void Resize(int width, int height, bool fullScreen) { }
        public void OpenLink(Uri link) { }
        public void LimitPictures(int perSecond) { }
    }

    /// <summary>Whoever looks something up has to wait.</summary>
    sealed class Slow : IEqualityComparer<string>
    {
        /// <summary>
        /// While set, lookups pass at once; after a reset each one holds its caller for up to three
        /// seconds of real time.
        /// </summary>
        public readonly ManualResetEventSlim Ready = new(true);
        public bool Equals(string? one, string? other) => one == other;
        /// <summary>
        /// A dictionary asks for the hash before it compares, so waiting here stalls any lookup in
        /// the coupon table. When the wait runs out the result is 0, which misses the entry stored
        /// under 1.
        /// </summary>
        public int GetHashCode(string text) => Ready.Wait(TimeSpan.FromSeconds(3)) ? 1 : 0;
    }

    [Fact]
    public void Whoever_watches_the_game_is_not_held_up_by_a_slow_disk()
    {
        var disk = new Slow();
        backend = new KQBackendCloud(new CloudService(Cloud, App.Version, new Dictionary<string, CouponCallback>(disk) { ["GIFT"] = new() }));
        Login();
        // Reset after the login, so signing in is quick and just the requests below meet the slow
        // table.
        disk.Ready.Reset();
        var saved = false;
        App.ShowOn(new Screen());
        // The coupon makes the service look into the slow table, and the save asked for after it
        // has to wait behind. The ticks must nevertheless run on.
        backend.CouponRequest(DefaultCouponListener.Instance);
        backend.SaveUserData(() => saved = true);
        Ticks(60);
        Assert.False(saved);
        Ticks(30 * 60);                                             // it hangs
        App.ShowOn(null);
        Assert.StartsWith("無法讀寫存檔", Brivor.Instance.BoxText);
        disk.Ready.Set();
        Brivor.Instance.CoverUi.PostiveButton!.Clicked.Raise();     // once more
        Until(() => saved);
    }

    [Theory]
    [InlineData("account", "Mails", "null")]
    [InlineData("account", "Mails", "[null, \"no mail\"]")]
    [InlineData("account", "Password", "\"zz\"")]
    [InlineData("profile", "PublicForm", "7")]
    [InlineData("profile", "Relationships", "[null]")]
    [InlineData("profile", "News", "[null]")]
    [InlineData("profile", "Inventory", "[null]")]
    [InlineData("profile", "Heros", "[null]")]
    [InlineData("profile", "Achievements", "[1, [[[[[[[[[[[[]]]]]]]]]]]], 2]")]
    public void One_bad_entry_locks_nobody_out(string kind, string key, string value)
    {
        Login();
        Done(backend.ChangeUsernameAndPassword, "小明", "123");
        Me.gems = 5;
        Save();
        var file = Directory.GetFiles(Cloud, $"*.{kind}.json").Single();
        var text = Newtonsoft.Json.Linq.JObject.Parse(File.ReadAllText(file));
        // One value is replaced and the file stays valid JSON, so this tests how a bad entry is
        // read, not how a broken file is.
        text[key] = Newtonsoft.Json.Linq.JToken.Parse(value);
        File.WriteAllText(file, text.ToString());
        Restart();
        Login();
        Assert.Equal(5, Me.gems);
        // Must hold even where the stored form was a mere number, so the load has to fill in what
        // it cannot read.
        Assert.NotNull(Me.PublicForm.Hero);
        // A profile mended in this way must also be fit to be saved again.
        Save();
    }

    [Fact]
    public void Logging_out_makes_the_device_forget()
    {
        Login();
        Done(backend.ChangeUsernameAndPassword, "小明", "1");
        backend.Signup("小華", "2", player => Brivor.Instance.UserData = player, Fail);
        Until(() => Me.Username == "小華");
        Save();
        Restart();
        Login();
        // Shows that the device did remember this account; otherwise the last check could hold
        // without the logout having done anything.
        Assert.Equal("小華", Me.Username);
        // The callback is not awaited, so the device must have forgotten by the time Restart
        // flushes the settings.
        backend.Logout(delegate { }, Fail);
        Restart();
        Login();
        Assert.NotEqual("小華", Me.Username);
    }
}
