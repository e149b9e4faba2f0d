/// <summary>The room service as the game uses it.</summary>
public static partial class KQRelay
{
    [WorldState] static Link? link;

    /// <summary>The present connection; one to a service of its own unless somebody has named another.</summary>
    public static Link Here => link.OrNull() ?? Use(new RoomService());
    public static RoomClient Client => Here.Client;

    /// <summary>Asks without connecting.</summary>
    public static bool InRoom => link.OrNull()?.Client.Room != null;

    public static Link Use(RoomService service)
    {
        link.OrNull()?.Object.Destroy();
        return link = new SceneObject(nameof(KQRelay)) { Survives = true }.Add<Link>(it => it.Client = new(service));
    }

    /// <summary>Opens the scene. If this player is the host of a room, its members follow him.</summary>
    public static void LoadLevel(string scene)
    {
        link.OrNull()?.Client.LoadLevel(scene);
        Scenes.Load(scene);
    }

    internal static void Forget(NetworkView view) => link?.Views.Remove(view);

    /// <summary>Brings the messages of a room to the objects in the world, and theirs to the room.</summary>
    [TakesTurn(Engine.Turn.Early)]
    public sealed class Link : Component, IRoomListener
    {
        const int TicksBetweenStreams = 6;

        internal readonly List<NetworkView> Views = [];
        readonly List<object?> values = [];

        public RoomClient Client { get; internal set; } = null!;

        protected override void OnEnabled() => Client.Listen(this);
        protected override void OnDisabled() => Client.Forget(this);
        protected override void OnDestroyed() => Client.Disconnect();

        protected override void OnUpdate()
        {
            Client.Pump();
            if (Client.Players.Count < 2 || Clock.Frame % TicksBetweenStreams != 0) return;
            foreach (var view in Views.ToArray())
            {
                if (!view.IsMine || view.Get<INetworkStream>() is not { } stream) continue;
                values.Clear();
                stream.Write(values);
                if (values.Count > 0) Client.Stream(view.Id, [.. values]);
            }
        }

        /// <summary>Makes an object for everybody in the room.</summary>
        public NetworkView? Instantiate(string template, Vector3 position, Quaternion rotation, bool ofRoom, params object?[] data) =>
            Client.Instantiate(template, position, rotation, ofRoom, data) is { } message ? Make(message) : null;

        public void Destroy(NetworkView view)
        {
            Client.Destroy(view.Id);
            view.Object.Destroy();
        }

        /// <summary>Others can only ask for templates that were made to be shared.</summary>
        NetworkView? Make(RoomMessage message)
        {
            if (Resources.Load<SceneObject>(message.Text!) is not { } template || template.Get<NetworkView>() == null)
            {
                Log.Missing($"\"{message.Text}\" is nothing that players share");
                return null;
            }
            var view = template.Copy((Vector3)message.Values[0]!, (Quaternion)message.Values[1]!).Get<NetworkView>()!;
            (view.Id, view.Data) = (message.View, message.Values[2..]);
            foreach (var born in view.Object.All<INetworkBorn>().ToArray()) born.Instantiated(view);
            return view;
        }

        NetworkView? Find(int id) => Views.Find(view => view.Id == id);

        void IRoomListener.Instantiated(RoomMessage it) => Make(it);
        void IRoomListener.Gone(int view) => Find(view)?.Object.Destroy();
        void IRoomListener.Streamed(int view, object?[] values) => Find(view)?.Get<INetworkStream>()?.Read(values);
        void IRoomListener.Called(int view, string method) => Find(view)?.Get<INetworkCalls>()?.Called(method);
    }

    /// <summary>A player of the room with what he tells of himself.</summary>
    public readonly record struct Player(RoomPlayer player)
    {
        public static T? getKeyValue<T>(RoomPlayer player, string key) => player.Get<T>(key);
    }

    public sealed class Team : IKQNetworkTeam, IKQNetworkTeamConvenor
    {
        public KQNetworkUser convener => default;
        public IKQMStage stage { get; set; } = null!;
    }
}
