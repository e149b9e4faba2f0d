using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

/// <summary>What the service has answered.</summary>
sealed class CloudAnswer(JObject body)
{
    /// <summary>Nobody answered in time.</summary>
    public static readonly CloudAnswer TimedOut = new(new JObject { ["error"] = new JObject { ["error"] = "timeout" } });

    public static readonly CloudAnswer DiskHangs = new(new JObject { ["error"] = new JObject { ["disk"] = CloudService.DiskRefuses } });

    /// <summary>The errors as JSON text; none when all went well.</summary>
    public string? Errors => (body["error"] as JObject)?.ToString(Formatting.None);
    public string AuthToken => Text("authToken") ?? "";
    public string? UserId => Text("userId");
    public bool NewPlayer => (bool?)body["newPlayer"] ?? false;
    public JObject? ScriptData => body["scriptData"] as JObject;
    public IEnumerable<JObject> Messages => (body["messages"] as JArray)?.OfType<JObject>() ?? [];

    string? Text(string key) => (string?)body[key];
}

/// <summary>Speaks with the service and delivers its answers in the game's own time. It knows who is logged in.</summary>
sealed class CloudClient
{
    /// <summary>Real seconds after which a request counts as lost.</summary>
    const float ResponseLimit = 30;

    /// <summary>Secrets of this device: one names it, the other stands for the last login by name.</summary>
    const string DeviceKey = "System.Device", LoginKey = "System.Login";

    sealed record Request(Task<string>? Answer, float Asked, Action<CloudAnswer> Then);

    /// <summary>Delivers answers every tick, in every scene.</summary>
    sealed class Host : Component
    {
        public CloudClient? Client;
        protected override void OnUpdate() => Client?.Deliver();
    }

    readonly List<Request> open = [];
    readonly Func<CloudLine> connect;
    CloudLine? line;
    Host? host;
    string session = "";

    /// <summary>Mails that have come since the profile did: the service keeps its own until a saved profile can hold them.</summary>
    int heard;

    public CloudClient(Func<CloudLine> connect) => this.connect = connect;

    public event Action<JObject> MessagePushed = delegate { };
    public event Action<string> SessionTerminated = delegate { };
    public event Action<string> LoggedIn = delegate { };

    public bool Available => host.IsAlive() && Line.Reachable;
    public bool Authenticated => Available && session != "";

    /// <summary>The account's own id, which no name change touches.</summary>
    public string UserId { get; private set; } = "";

    CloudLine Line => line ??= connect();

    public void EnsureHost()
    {
        if (host.IsAlive()) return;
        host = new SceneObject(nameof(KQBackendCloud)) { Survives = true }.Add<Host>(it => it.Client = this);
    }

    /// <summary>Another service from the next request on.</summary>
    public void Disconnect() => (line, session) = (null, "");

    /// <summary>Logs in without a name: as whoever this device was last.</summary>
    public void LoginByDevice(Action<CloudAnswer> then)
    {
        if (Settings.GetText(DeviceKey) == "") Settings.Set(DeviceKey, CloudService.NewSecret());
        Begin(new JObject { ["request"] = "handset", ["device"] = Settings.GetText(DeviceKey), ["login"] = Settings.GetText(LoginKey) }, then);
    }

    public void Login(string name, string password, Action<CloudAnswer> then) =>
        Begin(new JObject { ["request"] = "login", ["userName"] = name, ["password"] = password }, then);

    public void Register(string name, string password, Action<CloudAnswer> then) =>
        Begin(new JObject { ["request"] = "register", ["displayName"] = name, ["userName"] = name, ["password"] = password }, then);

    public void Change(string? name, string? password, Action<CloudAnswer> then)
    {
        var request = new JObject { ["request"] = "change" };
        if (name != null) request["displayName"] = request["userName"] = name;
        if (password != null) request["newPassword"] = password;
        Ask(request, then);
    }

    public void Property(string code, Action<CloudAnswer> then) => Ask(new JObject { ["request"] = "property", ["code"] = code }, then);
    public void Push(string id, Action<CloudAnswer> then) => Ask(new JObject { ["request"] = "push", ["id"] = id }, then);

    /// <summary>The profile, and from now on every mail that it doesn't hold yet.</summary>
    public void Fetch(Action<CloudAnswer> then) => Event("fetchUser", answer =>
    {
        if (answer.Errors == null) heard = 0;
        then(answer);
    });

    public void Event(string key, Action<CloudAnswer> then, params ReadOnlySpan<(string Name, JToken? Value)> attributes)
    {
        var request = new JObject { ["request"] = "event", ["event"] = key };
        foreach (var (name, value) in attributes) request[name] = value;
        Ask(request, then);
    }

    /// <summary>The next start begins as this device's own account.</summary>
    public void ForgetLogin()
    {
        Settings.Delete(LoginKey);
        Settings.Save();
        session = UserId = "";
    }

    void Begin(JObject request, Action<CloudAnswer> then) => Ask(request, answer =>
    {
        if (answer.Errors == null)
        {
            (session, UserId, heard) = (answer.AuthToken, answer.UserId ?? "", 0);
            Settings.Set(LoginKey, session);
            Settings.Save();                                        // whatever ends the program now, the next start finds this account
            LoggedIn(UserId);
        }
        then(answer);
    });

    void Ask(JObject request, Action<CloudAnswer> then)
    {
        EnsureHost();
        (request["authToken"], request["heard"]) = (session, heard);
        open.Add(new(Line.Reachable ? Line.Ask(request.ToString(Formatting.None)) : null, Clock.UnscaledTime, then));
    }

    void Deliver()
    {
        for (var i = 0; i < open.Count; i++)
        {
            var request = open[i];
            var waited = Clock.UnscaledTime - request.Asked;
            var due = request.Answer != null && Line.IsDue(request.Answer, waited);
            if (!due && waited < ResponseLimit) continue;
            open.RemoveAt(i--);
            var answer = due ? Read(request.Answer!) : request.Answer == null ? CloudAnswer.TimedOut : Line.Late;
            try { request.Then(answer); }
            catch (Exception error) { Log.Error(error); }
            foreach (var message in answer.Messages) Hear(message);
        }
    }

    static CloudAnswer Read(Task<string> answer)
    {
        try { return new(Parse(answer.GetAwaiter().GetResult())); }
        catch (Exception error)
        {
            Log.Warning($"the service cannot be understood: {error.Message}");
            return CloudAnswer.TimedOut;
        }
    }

    void Hear(JObject message)
    {
        try
        {
            if ((string?)message["type"] == "sessionTerminated") SessionTerminated((string?)message["authToken"] ?? "");
            else if (message["data"] is JObject data)
            {
                heard++;
                MessagePushed(data);
            }
        }
        catch (Exception error) { Log.Warning($"a message could not be read and is dropped: {error.Message}"); }
    }

    /// <summary>Texts stay texts, also those that look like a date.</summary>
    public static JObject Parse(string text)
    {
        using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
        return JObject.Load(reader);
    }
}
