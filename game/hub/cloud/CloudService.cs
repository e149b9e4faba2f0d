using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Halvemont.MobileGameBrivor.Backend;

/// <summary>
/// The service behind the cloud client: requests and answers are JSON texts. It keeps its accounts as files, or in memory
/// when it has no folder. It trusts nobody: passwords and tokens are kept as hashes, a player can only write his own
/// profile, and what he sends to others carries his own name and nothing of value. Its neighbours are the cards of players
/// who are always there.
/// </summary>
public sealed class CloudService(string? folder, string version, IReadOnlyDictionary<string, CouponCallback> coupons, IReadOnlyList<string>? neighbours = null)
{
    public const string DiskRefuses = "DISKREFUSES";
    const int TriesBeforeLock = 5, HashRounds = 100_000, MostMails = 50, MostRanked = 20, MostRecommended = 12, LongestName = 40, LongestMail = 50_000;
    static readonly TimeSpan lockTime = TimeSpan.FromMinutes(5);

    /// <summary>What a player may send to another.</summary>
    static readonly KQBackendNews.Type[] sendable =
    [
        KQBackendNews.Type.teamInvite, KQBackendNews.Type.enterBattle, KQBackendNews.Type.teamInviteAccetped, KQBackendNews.Type.teamLeave,
        KQBackendNews.Type.stageId, KQBackendNews.Type.InviteRejection, KQBackendNews.Type.FriendshipCoin,
    ];

    sealed class Account
    {
        public string Id = "";
        public string? Name, DisplayName, Salt, Password, Device;
        public DateTime LastLogin;
        public List<string> Logins = [], UsedCoupons = [], Mails = [];
        [JsonIgnore] public int WrongTries;

        /// <summary>Mails that were sent to the player's game and wait for a profile that holds them; and those that one has held since he came.</summary>
        [JsonIgnore] public int MailsTold, MailsHeld;
        [JsonIgnore] public DateTime LockedUntil;
        [JsonIgnore] public string? Profile;

        /// <summary>The disk refused it when he came in. It goes with the next profile for which there is room, or nobody would know his name tomorrow.</summary>
        [JsonIgnore] public bool Unkept;

        /// <summary>One bad entry must not lock its player out.</summary>
        public Account Mended()
        {
            foreach (var list in new[] { Logins ??= [], UsedCoupons ??= [], Mails ??= [] }) list.RemoveAll(entry => entry == null);
            Mails.RemoveAll(mail => !IsWhole(mail));
            if (Name == null) Device ??= "";                        // whoever has no name plays on this device
            if (!IsHex(Salt) || !IsHex(Password)) Salt = Password = null;
            return this;
        }

        static bool IsHex(string? text) => text is { Length: > 0 } && text.Length % 2 == 0 && text.All(char.IsAsciiHexDigit);
    }

    sealed class Refused(string subject, string reason) : Exception
    {
        public JObject Error => new() { [subject] = reason };
    }

    readonly Lock working = new();
    List<Account>? accounts;

    /// <summary>For tests: nobody is there; requests get no answer; answers come so many seconds later; the next requests are refused.</summary>
    public bool Reachable { get; set; } = true;
    public bool Silent { get; set; }
    public float ExtraDelay { get; set; }
    public string? Refuses { get; set; }

    public static string NewSecret() => Convert.ToHexString(RandomNumberGenerator.GetBytes(32));

    public string Answer(string request)
    {
        lock (working)
            try
            {
                accounts ??= Load();
                return Handle(CloudClient.Parse(request)).ToString(Formatting.None);
            }
            catch (Refused refused) { return Failure(refused.Error); }
            catch (Exception error) when (SafeFile.IsRefusal(error))
            {
                Log.Warning($"the disk refuses: {error.Message}");
                return Failure(new() { ["disk"] = DiskRefuses });
            }
            catch (Exception error)
            {
                Log.Error($"the service failed: {error.GetType().Name} {error.StackTrace}");          // messages may quote the request
                return Failure(new() { ["service"] = "FAILED" });
            }
    }

    static string Failure(JObject error) => new JObject { ["error"] = error }.ToString(Formatting.None);

    JObject Handle(JObject request)
    {
        if (Refuses != null) throw new Refused("service", Refuses);
        switch (Text(request, "request"))
        {
            case "handset": return Welcome(FindDevice(request));
            case "login": return Welcome(CheckPassword(request));
            case "register": return Welcome(Register(request));
        }
        var player = WhoAsks(request);
        JObject answer;
        try { answer = Serve(player, request); }
        catch (Refused refused) { answer = new() { ["error"] = refused.Error }; }
        // With a profile no mail goes out: the game takes the profile for the newer one.
        return Text(request, "request") == "event" && Text(request, "event") != "fetchUser" ? WithMails(answer, player) : answer;
    }

    JObject Serve(Account player, JObject request) => Text(request, "request") switch
    {
        "change" => Change(player, request),
        "property" when Text(request, "code") == "serverSetting" => new JObject { ["scriptData"] = new JObject { ["version"] = version, ["versionConflictMessage"] = "" } },
        "event" => Event(player, request),
        "push" => [],
        _ => throw new Refused("request", "UNKNOWN"),
    };

    /// <summary>A mail is kept until a saved profile holds it.</summary>
    static JObject WithMails(JObject answer, Account player)
    {
        if (player.MailsTold == player.Mails.Count) return answer;
        answer["messages"] = new JArray(player.Mails.Skip(player.MailsTold).Select(mail => new JObject { ["type"] = "script", ["data"] = CloudClient.Parse(mail) }));
        player.MailsTold = player.Mails.Count;
        return answer;
    }

    JObject Event(Account player, JObject request)
    {
        switch (Text(request, "event"))
        {
            case "fetchUser":
                (player.MailsTold, player.MailsHeld) = (0, 0);
                return new() { ["scriptData"] = ProfileData(player) };
            case "userSave": return Save(player, Needed(request, "userData"), Number(request, "heard"));
            case "newSend": return Relay(player, request["KQBackendNews"] as JObject ?? throw new Refused("KQBackendNews", "MISSING"));
            case "onlineUsers": return new() { ["scriptData"] = new JObject { ["relationships"] = Relationships(Alike(player).Take(MostRanked)) } };
            case "coupon": return Redeem(player, Text(request, "code") ?? "");
            default: throw new Refused("event", "UNKNOWN");
        }
    }

    // Accounts

    Account FindDevice(JObject request)
    {
        if (Text(request, "login") is { Length: > 0 } login && accounts!.Find(a => a.Logins.Contains(Hash(login))) is { } known) return known;
        var device = Hash(Needed(request, "device"));
        if (accounts!.Find(a => a.Device == device) is { } own) return own;
        // The folder belongs to this device. Whoever has lost his settings, and his secret with them, is still the one who played here.
        if (folder == null || accounts.Where(a => a.Device != null).MaxBy(a => a.LastLogin) is not { } last) return Open(new Account { Device = device });
        last.Device = device;
        return last;
    }

    Account? Named(string? name) => string.IsNullOrWhiteSpace(name) ? null : accounts!.Find(a => string.Equals(a.Name, name.Trim(), StringComparison.OrdinalIgnoreCase));

    Account CheckPassword(JObject request)
    {
        var password = Text(request, "password") ?? "";
        var account = Named(Text(request, "userName")) ?? throw new Refused("DETAILS", "UNRECOGNISED");
        if (account.LockedUntil > DateTime.UtcNow) throw new Refused("DETAILS", "LOCKED");
        if (account.Salt != null && CryptographicOperations.FixedTimeEquals(Convert.FromHexString(account.Password!), Stretch(password, Convert.FromHexString(account.Salt))))
        {
            account.WrongTries = 0;
            return account;
        }
        if (++account.WrongTries >= TriesBeforeLock) (account.WrongTries, account.LockedUntil) = (0, DateTime.UtcNow + lockTime);
        throw new Refused("DETAILS", "UNRECOGNISED");
    }

    Account Register(JObject request)
    {
        var account = new Account();
        Rename(account, request);
        SetPassword(account, Needed(request, "password"));
        return Open(account);
    }

    JObject Change(Account player, JObject request)
    {
        var (name, shown, salt, password) = (player.Name, player.DisplayName, player.Salt, player.Password);
        try
        {
            if (request.ContainsKey("userName")) Rename(player, request);
            if (request.ContainsKey("newPassword")) SetPassword(player, Needed(request, "newPassword"));
            Keep(player);
        }
        catch
        {
            // He is told that nothing has changed, and will log in as before.
            (player.Name, player.DisplayName, player.Salt, player.Password) = (name, shown, salt, password);
            throw;
        }
        return [];
    }

    void Rename(Account account, JObject request)
    {
        var name = Needed(request, "userName").Trim();
        if (name == "" || name.Length > LongestName) throw new Refused("USERNAME", "INVALID");
        if (name == KQBackendDataUserMe.DefaultUserName || Named(name) is { } other && other != account) throw new Refused("USERNAME", "TAKEN");
        (account.Name, account.DisplayName) = (name, Text(request, "displayName")?.Trim() ?? name);
    }

    static void SetPassword(Account account, string password)
    {
        var salt = RandomNumberGenerator.GetBytes(16);
        (account.Salt, account.Password) = (Convert.ToHexString(salt), Convert.ToHexString(Stretch(password, salt)));
    }

    Account Open(Account account)
    {
        account.Id = Guid.NewGuid().ToString("N");
        accounts!.Add(account);
        return account;
    }

    /// <summary>Begins a session; its token also serves for the next start on this device.</summary>
    JObject Welcome(Account player)
    {
        const int MostLogins = 5;
        var token = NewSecret();
        (player.MailsTold, player.MailsHeld, player.LastLogin) = (0, 0, DateTime.UtcNow);
        player.Logins.Add(Hash(token));
        if (player.Logins.Count > MostLogins) player.Logins.RemoveAt(0);
        // Who can be read can play, even where nothing can be written.
        try { Keep(player); }
        catch (Exception error) when (SafeFile.IsRefusal(error))
        {
            player.Unkept = true;
            Log.Warning($"a login is not kept for now: {error.Message}");
        }
        return new() { ["authToken"] = token, ["userId"] = player.Id, ["newPlayer"] = player.Profile == null, ["scriptData"] = ProfileData(player) };
    }

    Account WhoAsks(JObject request)
    {
        var token = Hash(Text(request, "authToken") ?? "");
        return accounts!.Find(a => a.Logins.Contains(token)) ?? throw new Refused("authentication", "NOTAUTHORIZED");
    }

    // Profiles

    JObject ProfileData(Account player) => new()
    {
        ["player_Data"] = player.Profile == null ? [] : CloudClient.Parse(player.Profile),
        ["Rank"] = Relationships(Cards(null).OrderByDescending(card => Number(card, "DPSRecord")).Take(MostRanked)),
        ["RecommandedRelationships"] = Relationships(Strangers(player).Take(MostRecommended)),
    };

    /// <param name="heard">Mails that had reached the game when it wrote this profile; others may still be on their way.</param>
    JObject Save(Account player, string profile, int heard)
    {
        if (!IsWhole(profile)) throw new Refused("userData", "INVALID");
        player.Profile = profile;                                   // for the rest of this run, whatever the disk says
        if (folder != null) SafeFile.Write(ProfileFile(player.Id), profile, keepsOld: true);
        var held = Math.Clamp(heard - player.MailsHeld, 0, player.MailsTold);
        if (held == 0 && !player.Unkept) return [];
        player.Mails.RemoveRange(0, held);
        (player.MailsTold, player.MailsHeld) = (player.MailsTold - held, player.MailsHeld + held);
        Keep(player);
        return [];
    }

    /// <summary>The cards of all others who have shown themselves by name.</summary>
    IEnumerable<JObject> Cards(Account? but) => accounts!
        .Where(a => a != but && a.Name != null && a.Profile != null)
        .Select(a => CloudClient.Parse(a.Profile!)["PublicForm"] is JObject card ? Signed(card, a.Name!) : null)
        .OfType<JObject>()
        .Concat((neighbours ?? []).Select(CloudClient.Parse));

    /// <summary>Those whose heroes are about as far as this player's come first.</summary>
    IEnumerable<JObject> Alike(Account player)
    {
        var own = player.Profile == null ? 0 : Level(CloudClient.Parse(player.Profile)["PublicForm"]);
        return Cards(player).OrderBy(card => Math.Abs(Level(card) - own));
    }

    /// <summary>Whom he has fought beside stays with him; all others are forgotten over night, and may be suggested again.</summary>
    IEnumerable<JObject> Strangers(Account player)
    {
        var known = player.Profile == null ? null : CloudClient.Parse(player.Profile)["Relationships"] as JArray;
        var friends = (known ?? []).OfType<JObject>().Where(one => one["keep"] is JValue { Value: true }).Select(one => $"{(one["user"] as JObject)?["Username"]}").ToHashSet();
        return Alike(player).Where(card => !friends.Contains($"{card["Username"]}"));
    }

    /// <summary>Nobody's card bears another's name.</summary>
    static JObject Signed(JObject card, string name)
    {
        foreach (var part in new[] { card, card["Hero"] as JObject }.OfType<JObject>())
        {
            foreach (var written in part.Properties().Where(it => it.Name.Equals("Username", StringComparison.OrdinalIgnoreCase)).ToArray()) written.Remove();
            part["Username"] = name;
        }
        return card;
    }

    static int Level(JToken? card) => Number((card as JObject)?["Hero"] as JObject, "Level");
    static int Number(JObject? from, string key) => from?[key] is JValue { Value: long number } ? (int)Math.Clamp(number, 0, int.MaxValue) : 0;
    static JArray Relationships(IEnumerable<JObject> cards) => new(cards.Select(card => new JObject { ["user"] = card, ["retinueAvailable"] = true }));

    /// <summary>Written anew from what a player may say: whatever else he has put into it, also under names that only nearly fit, stays here.</summary>
    JObject Relay(Account from, JObject news)
    {
        var type = Number(news, "type");
        if (!sendable.Contains((KQBackendNews.Type)type)) throw new Refused("type", "NOTALLOWED");
        if (Named(Text(news, "idUserReceiver")) is not { } receiver) return [];
        var mail = new JObject
        {
            ["type"] = type, ["idUserReceiver"] = receiver.Name, ["content"] = Text(news, "content"),
            ["Sender"] = Signed(news["Sender"] as JObject ?? [], from.Name ?? KQBackendDataUserMe.DefaultUserName),
        }.ToString(Formatting.None);
        if (mail.Length > LongestMail) throw new Refused("KQBackendNews", "TOOLONG");
        // Whoever writes to somebody all day long doesn't drive out the thanks that wait for him.
        if (receiver.Mails.Count >= MostMails && type != (int)KQBackendNews.Type.FriendshipCoin) throw new Refused("KQBackendNews", "FULL");
        receiver.Mails.Add(mail);
        if (receiver.Mails.Count > MostMails)
        {
            receiver.Mails.RemoveAt(0);
            if (receiver.MailsTold > 0) (receiver.MailsTold, receiver.MailsHeld) = (receiver.MailsTold - 1, receiver.MailsHeld + 1);
        }
        Keep(receiver);
        return [];
    }

    JObject Redeem(Account player, string code)
    {
        if (!coupons.TryGetValue(code, out var coupon)) throw new Refused("code", "INVALID");
        if (player.UsedCoupons.Contains(code)) throw new Refused("code", "USED");
        player.UsedCoupons.Add(code);
        try { Keep(player); }
        catch
        {
            player.UsedCoupons.Remove(code);
            throw;
        }
        return new() { ["scriptData"] = new JObject { ["callback"] = CloudClient.Parse(Json.Write(coupon)) } };
    }

    // Files

    string AccountFile(string id) => Path.Combine(folder!, id + ".account.json");
    string ProfileFile(string id) => Path.Combine(folder!, id + ".profile.json");

    void Keep(Account account)
    {
        if (folder != null) SafeFile.Write(AccountFile(account.Id), Json.Write(account), keepsOld: true);
        account.Unkept = false;
    }

    List<Account> Load()
    {
        if (folder == null || !Directory.Exists(folder)) return [];
        // Also those of whom the disk has taken nothing but the profile.
        var ids = Directory.GetFiles(folder, "*.json*").Select(file => Path.GetFileName(file).Split('.')[0]).Distinct().Order();
        var found = new List<Account>();
        foreach (var id in ids)
        {
            // An account that nobody can read any more is taken for this device's own: its profile is worth more than its name.
            var account = SafeFile.Read(AccountFile(id), IsWhole) is { } text && Json.Read<Account>(text, forgiving: true) is { } read ? read : new() { Device = "" };
            account.Mended().Id = id;
            account.Profile = SafeFile.Read(ProfileFile(id), IsWhole);
            found.Add(account);
        }
        return found;
    }

    static bool IsWhole(string text)
    {
        try { CloudClient.Parse(text); return true; }
        catch (JsonException) { return false; }
    }

    // Small things

    static string? Text(JObject from, string key) => from[key] is JValue { Type: JTokenType.String } text ? (string?)text : null;
    static string Needed(JObject from, string key) => Text(from, key) is { Length: > 0 } text ? text : throw new Refused(key, "MISSING");
    static string Hash(string token) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(token)));
    static byte[] Stretch(string password, byte[] salt) => Rfc2898DeriveBytes.Pbkdf2(password, salt, HashRounds, HashAlgorithmName.SHA256, 32);
}
