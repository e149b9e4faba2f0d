using System.Globalization;
using Halvemont.MobileGameBrivor.Backend;
using Halvemont.MobileGameBrivor.Model;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json;

/// <summary>The backend of normal play: logs in, loads the profile with what the service adds to it, and saves it whole.</summary>
public partial class KQBackendCloud : IKQBackend
{
    const int ConnectionTries = 10;
    const float ConnectionWait = 1;                                 // seconds
    const string Unreadable = "伺服端回應異常，請稍候再試一次", Saving = "儲存中…", NoHttps = "NOHTTPS", UnusableName = "這個名稱不能用，請換一個";

    /// <summary>Codes that the service's errors contain, and what the player reads. The first one found counts.</summary>
    static readonly (string Code, string Text)[] failures =
    [
        ("ALREADY_LOGGED_IN", "此帳號正由其他裝置使用"),
        ("timeout", "連線逾時，請檢查網路狀況並稍候再試一次"),
        ("TAKEN", "此名稱已被使用"),
        ("\"USERNAME\"", UnusableName),
        ("\"userName\"", UnusableName),
        ("UNRECOGNISED", "您輸入的帳號名稱與密碼不符"),
        ("LOCKED", "連續輸入錯，帳號將暫時被凍結，請五分鐘後再次嘗試"),
        ("\"code\":\"INVALID\"", "沒有這個序號"),
        ("\"code\":\"USED\"", "這個序號已經用過了"),
        (CloudService.DiskRefuses, "無法讀寫存檔：磁碟滿了，或是沒有資料夾的權限。"),
        (NoHttps, "build.json 裡的 Service 不是 https 開頭的網址，所以連不上伺服器。"),
    ];

    [WorldState] static bool previewBuild;

    readonly CloudClient client;
    string AuthToken = "";

    /// <summary>The player knows that the disk refuses, and plays on.</summary>
    bool playsUnsaved;
    Action<KQBackendDataDailyRenewed> _everyDayRenewed = delegate { };

    public KQBackendCloud() : this(null) { }

    /// <param name="service">A service of one's own, for tests.</param>
    public KQBackendCloud(CloudService? service)
    {
        client = new(() => service != null ? new BuiltInLine(service) : Connect());
        client.MessagePushed += Hear;
        client.SessionTerminated += token =>
        {
            if (token != AuthToken) Hub.PopMessegeFill("已由其他裝置登入");
        };
        client.LoggedIn += player => Log.Info($"logged in: {player}");
    }

    /// <summary>Raised for every news that the service sends by itself.</summary>
    public event Action<KQBackendNews> NewsIn = delegate { };

    /// <summary>The id of who is logged in, which no name change touches.</summary>
    public string Account => client.UserId;

    /// <summary>Testers play on a service of their own.</summary>
    public static bool PreviewBuild { get => previewBuild; set => previewBuild = value; }

    static CloudLine Connect()
    {
        var build = BuildSettings.Present;
        var address = PreviewBuild ? build.PreviewService : build.Service;
        if (address != "") return Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme == Uri.UriSchemeHttps ? new RemoteLine(uri) : new DeadLine(NoHttps);
        return new BuiltInLine(new CloudService(Settings.Folder == null ? null : Path.Combine(Settings.Folder, "cloud"), Brivor.Version, build.Coupons, Neighbours.Cards()));
    }

    // Coming in

    public void LoginWithCache(Action<KQBackendDataUserMe> success, Action<string> fail, Action<KQBackendDataDailyRenewed> everyDayRenewed)
    {
        _everyDayRenewed = everyDayRenewed;
        LoginWithCache(success, fail);
    }

    void LoginWithCache(Action<KQBackendDataUserMe> success, Action<string> fail)
    {
        if (!client.Available) CheckConnection(() => LoginWithCache(success, fail), fail);
        else if (!client.Authenticated) client.LoginByDevice(answer => Read(answer, LoadDevicePlayer, player =>
        {
            Hub.UserData = player;
            LoginWithCache(success, fail);
        }, fail));
        else client.Property("serverSetting", answer => Read(answer, LoadServerSetting, _ => fetchAll(success, fail), fail));
    }

    KQBackendDataUserMe LoadDevicePlayer(CloudAnswer answer)
    {
        AuthToken = answer.AuthToken;
        if (answer.NewPlayer) return new();
        var player = fetch(answer);
        player.Username = KQBackendDataUserMe.DefaultUserName;
        return player;
    }

    static ServerSetting LoadServerSetting(CloudAnswer answer)
    {
        var hub = Hub;
        var (setting, told) = (hub.ServerSetting, answer.ScriptData ?? []);
        setting.Version = (string?)told["version"];
        setting.VersionConflictMessage = (string?)told["versionConflictMessage"];
        var until = Date(told["seasonedDate"]);
        if (told["seasoned"] is JArray ids && until >= Clock.Now.Date)
        {
            Fill(setting.SeasonedItem, ids);
            setting.SeasonedItem.ExpiringDate = until;
        }
        else hub.LoadEverydaySeasoned();
        if (setting.Version != Brivor.Version)
            Log.Info($"客端版本：{Brivor.Version},伺服端版本：{setting.Version}。需要更新遊戲\n{setting.VersionConflictMessage}");
        return setting;
    }

    public void Login(string Username, string Password, Action<KQBackendDataUserMe> success, Action<string> fail, Action<KQBackendDataDailyRenewed> everyDayRenewed)
    {
        _everyDayRenewed = everyDayRenewed;
        client.Login(Username, Password, answer => Read(answer, it =>
        {
            AuthToken = it.AuthToken;
            return it.NewPlayer ? new() { Username = Username } : fetch(it);
        }, success, fail));
    }

    public void Signup(string Username, string Password, Action<KQBackendDataUserMe> success, Action<string> fail) =>
        client.Register(Username, Password, answer => Read(answer, it =>
        {
            AuthToken = it.AuthToken;
            return new KQBackendDataUserMe { Username = Username.Trim(), onlineUnlocked = true };
        }, success, fail));

    /// <summary>The running game goes on; the device forgets who was logged in.</summary>
    public void Logout(Action success, Action<string> fail)
    {
        client.ForgetLogin();
        AuthToken = "";
        success();
    }

    public void ChangeUsernameAndPassword(string newUsername, string newPassword, Action success, Action<string> fail) =>
        client.Change(newUsername, newPassword, answer => Read(answer, it => Rename(it, newUsername), _ => success(), fail));

    public void ChangeUsername(string newUsername, Action success, Action<string> fail) =>
        client.Change(newUsername, null, answer => Read(answer, it => Rename(it, newUsername), _ => success(), fail));

    KQBackendDataUserMe Rename(CloudAnswer answer, string name)
    {
        var player = fetch(answer);
        (player.Username, player.onlineUnlocked) = (name.Trim(), true);
        return player;
    }

    public void ChangePassword(string password, string passwordConfirm, Action success, Action<string> fail)
    {
        if (password != passwordConfirm) fail("password!=passwordConfirm");
        else client.Change(null, password, answer => Finish(answer, success, fail));
    }

    // Loading

    void fetchAll(Action<KQBackendDataUserMe> success, Action<string> fail)
    {
        if (client.Authenticated) client.Fetch(answer => Read(answer, fetch, success, fail));
        else fail("nobody is logged in");
    }

    /// <summary>Takes over the profile that came with an answer; without one the present profile stays.</summary>
    KQBackendDataUserMe fetch(CloudAnswer answer)
    {
        var hub = Hub;
        if (answer.ScriptData is not { } data) return hub.UserData;
        var player = (Json.Read<KQBackendDataUserMe>(Needed(data, "player_Data").ToString(Formatting.None), forgiving: true) ?? new()).Mended();
        hub.Rank.Clear();
        hub.Rank.AddRange(Relationships(data["Rank"]));
        LoadMaterials(player);
        hub.UserData = player;
        hub.Recommended.Clear();
        hub.Recommended.AddRange(Relationships(data["RecommandedRelationships"]));
        player.Meet(hub.Recommended);
        ParseShop(data);
        player.News.RemoveAll(news => news.type == KQBackendNews.Type.VersionUpdate);
        if (!player.everyDayRenewed) return player;
        var renewed = _everyDayRenewed;
        _everyDayRenewed = delegate { };
        renewed(new KQBackendDataDailyRenewed());
        return player;
    }

    /// <summary>One odd card of somebody else must not keep this player out.</summary>
    static IEnumerable<KQBackendDataRelationship> Relationships(JToken? list) =>
        (list as JArray ?? []).Select(one => Json.Read<KQBackendDataRelationship>(one.ToString(Formatting.None), forgiving: true)).OfType<KQBackendDataRelationship>();

    static void ParseShop(JObject data)
    {
        if (data["Shop"] is not JObject shop) return;
        var (setting, seasoned) = (Hub.ServerSetting, Shop(Needed(shop, "Seasoned")));
        setting.Retail = Shop(Needed(shop, "Retail"));
        if (seasoned.ExpiringDate < Clock.Now.Date) Hub.LoadEverydaySeasoned();
        else setting.SeasonedItem = seasoned;
    }

    static ShopData Shop(JToken data)
    {
        var shop = new ShopData { ExpiringDate = Date(data["ExpiringDate"]) };
        Fill(shop, Needed((JObject)data, "Ids"));
        return shop;
    }

    static void Fill(ShopData shop, JToken ids)
    {
        shop.Ids.Clear();
        shop.Ids.AddRange(ids.Select(id => MIVOL.Utility.ParseEnum<ItemId>((string?)id)));
    }

    static DateTime Date(JToken? text) =>
        DateTime.TryParseExact((string?)text, "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date : DateTime.MinValue;

    // Saving

    public void SaveUserData(Action success) => Save(success, quietly: false);

    /// <summary>Clothes, talents and the hero whom he chose: whoever closes the window after that finds them as they were. He isn't kept waiting.</summary>
    public void Keep()
    {
        if (client.Authenticated) Save(null, quietly: true);
    }

    /// <param name="success">None where nothing goes on with it.</param>
    /// <param name="quietly">Nobody waits for it, so whatever the player reads stays open.</param>
    void Save(Action? success, bool quietly)
    {
        var hub = Hub;
        if (!quietly) hub.PopMessegeFill(Saving);
        if (!client.Authenticated)
        {
            CheckConnection(() => Save(success, quietly), delegate { }, () => client.Authenticated);
            return;
        }
        TidyNews(hub.UserData);
        SaveMaterials(hub.UserData);
        client.Event("userSave", answer =>
        {
            if (answer.Errors is { } errors && !(playsUnsaved && IsDisk(errors)))
            {
                // Over another question it would take away what goes on with that one. The next saving tells him.
                if (success != null || hub.BoxText == "") AskToSaveAgain(errors, success ?? delegate { });
                return;
            }
            playsUnsaved = answer.Errors != null;
            if (hub.BoxText == Saving) hub.PopMessegeClear();
            if (playsUnsaved) hub.PopMessegeTopAndFade("還不能存檔，這段進度沒有存下來");
            success?.Invoke();
        }, ("userData", Json.Write(hub.UserData, nulls: false)));
    }

    static bool IsDisk(string errors) => errors.Contains(CloudService.DiskRefuses, StringComparison.Ordinal);

    void AskToSaveAgain(string errors, Action success)
    {
        var (hub, reason) = (Hub, FailMessaageParse(errors));
        if (IsDisk(errors)) hub.PopMessegeFill(reason + "\n再試一次？取消就先繼續玩，但這段進度不會存下來。", () => SaveUserData(success), () =>
        {
            playsUnsaved = true;
            hub.PopMessegeClear();
            success();
        });
        else hub.PopMessegeFill(reason, () => SaveUserData(success));
    }

    /// <summary>A full inbox loses what was only to be read, never what still holds a gift, nor what the last victory has yet to tell.</summary>
    static void TidyNews(KQBackendDataUserMe player)
    {
        const int Most = 10;
        if (player.News.Count > Most) player.News.RemoveAll(news => news.Read && !news.BringsSomething());
    }

    // Cash and materials stay on the device, each account's own

    string MaterialsKey => "System.Materials." + Account;

    void SaveMaterials(KQBackendDataUserMe player)
    {
        Settings.Set(MaterialsKey, Json.Write(player.Materials.ToDictionary(pair => (int)pair.Material, pair => pair.Number)));
        Settings.Save();
    }

    void LoadMaterials(KQBackendDataUserMe player)
    {
        foreach (var (material, number) in Settings.GetRecord<Dictionary<int, int>>(MaterialsKey) ?? []) player.Materials[(Material)material].Number = number;
    }

    // Others

    /// <summary>The title also asks without a code, for what the service may have for this player. Nobody waits then, so no box is touched here.</summary>
    public void CouponRequest(ICouponListener coupon) => client.Event("coupon", answer =>
        Read(answer, it => Json.Read<CouponCallback>(Needed(it.ScriptData, "callback").ToString(Formatting.None)), callback => Save(() =>
        {
            coupon.Success(callback);
            Save(delegate { }, quietly: true);                      // the code is used up: its entry in the inbox must not be lost
        }, quietly: true), ((IFailListener)coupon).Fail), ("code", coupon.RequestCode));

    public void Send(KQBackendNews news, Action success, Action<string> fail)
    {
        news.Sender = Me.PublicForm;
        client.Event("newSend", answer => Finish(answer, success, fail), ("KQBackendNews", CloudClient.Parse(Json.Write(news))));
    }

    public void FetchOnlineUsers(Action<KQBackendDataRelationships> success, Action<string> fail) =>
        client.Event("onlineUsers", answer => Read(answer, it =>
        {
            var found = new KQBackendDataRelationships();
            found.AddRange(Relationships(Needed(it.ScriptData, "relationships")));
            return found;
        }, success, fail));

    public void RegisterPushNotifications(Action success, Action<string> fail)
    {
        if (KQPushNotifcation.instance is { } push) client.Push(push.token, answer => Finish(answer, success, fail));
        else fail("there are no push notifications");
    }

    public void FindUserWith(string IdOrUsername, Action<KQBackendDataRelationship> success, Action<string> fail) => throw new NotImplementedException();

    void Hear(JObject message)
    {
        var news = Json.Read<KQBackendNews>(message.ToString(Formatting.None))!;
        if (!string.IsNullOrEmpty(news.Sender.Username)) news.CouponCallback = default;         // players cannot give what only the game may
        Hub.PopMessegeTopAndFade("收到新訊息！");
        Hub.Inbox.Add(news);
        NewsIn(news);
    }

    // Waiting and failing

    /// <summary>Waits for the service, then goes on; asks the player again and again when it doesn't come.</summary>
    void CheckConnection(Action online, Action<string> offline, Func<bool>? ready = null)
    {
        if (Brivor.Version == Hub.ServerSetting.Version && client.Authenticated)
        {
            online();
            return;
        }
        client.EnsureHost();
        MivolAlarm.Coroutine(Wait());

        IEnumerator Wait()
        {
            for (var tries = 0; tries < ConnectionTries; tries++)
            {
                if (ready?.Invoke() ?? client.Available)
                {
                    online();
                    yield break;
                }
                yield return new WaitSeconds(ConnectionWait);
            }
            Hub.PopMessegeFill("無法與伺服端連線，再次嘗試？", () =>
            {
                Hub.PopMessegeClear();
                CheckConnection(online, offline, ready);
            });
        }
    }

    static string FailMessaageParse(string errors)
    {
        foreach (var (code, text) in failures)
            if (errors.Contains(code, StringComparison.Ordinal)) return text;
        return errors;
    }

    static void Finish(CloudAnswer answer, Action success, Action<string> fail)
    {
        if (answer.Errors is { } errors) fail(FailMessaageParse(errors));
        else success();
    }

    /// <summary>Whatever is wrong with an answer, the caller hears of it.</summary>
    static void Read<T>(CloudAnswer answer, Func<CloudAnswer, T> read, Action<T> success, Action<string> fail)
    {
        if (answer.Errors is { } errors)
        {
            fail(FailMessaageParse(errors));
            return;
        }
        T result;
        try { result = read(answer); }
        catch (Exception error)
        {
            Log.Error($"an answer of the service could not be read: {error}");
            fail(Unreadable);
            return;
        }
        success(result);
    }

    static JToken Needed(JObject? data, string key) => data?[key] ?? throw new JsonException($"\"{key}\" is missing");
}
