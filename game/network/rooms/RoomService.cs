/// <summary>
/// The room service within this program: a lobby and rooms in which messages are handed on. Clients of different game
/// versions never meet. It is the other end for tests and for playing alone; a service on the net takes the same messages.
/// </summary>
public sealed class RoomService
{
    const int NoSuchRoom = 1, RoomIsFull = 2, NameIsTaken = 3, NotConnected = 4;

    /// <summary>One client's line to the service.</summary>
    public sealed class Seat
    {
        internal readonly Queue<RoomMessage> Inbox = new();
        internal readonly Dictionary<string, object?> Properties = [];
        internal string? Version;
        internal Room? Room;
        internal int Number;
    }

    internal sealed class Room
    {
        public required string Name, Version;
        public int Places;
        public bool Visible = true;
        public Dictionary<string, object?> Offered = [];
        /// <summary>
        /// In order of joining. The first seat is the host, so when he leaves the next in line
        /// takes his place by the removal alone.
        /// </summary>
        public readonly List<Seat> Seats = [];
        /// <summary>
        /// Instantiate messages that still count, replayed in their order to whoever joins later.
        /// HandOn adds and removes them, and LeaveRoom drops those of the player who goes.
        /// </summary>
        public readonly List<RoomMessage> Objects = [];
        /// <summary>
        /// Only counts up, so a departed player's number is not given out again: after three joins
        /// and one departure the next player is 4. Numbers start at 1, which leaves 0 free for
        /// things that belong to the room.
        /// </summary>
        public int Numbers;

        /// <summary>
        /// Places of zero or less mean no limit. With Places 2 the second player still gets in and
        /// the third is turned away.
        /// </summary>
        public bool Full => Places > 0 && Seats.Count >= Places;
    }

    readonly List<Room> rooms = [];

    /// <summary>For tests: nobody answers, or the connection is refused.</summary>
    public bool Silent { get; set; }
    public bool Refuses { get; set; }

    public void Close(Seat seat)
    {
        LeaveRoom(seat);
        seat.Version = null;
    }

    public void Send(Seat from, RoomMessage message)
    {
        if (Silent) return;
        switch (message.Word)
        {
            case RoomWord.Connect:
                if (!Refuses) from.Version = message.Text;
                Tell(from, Refuses ? new(RoomWord.ConnectFailed) { Text = "the service is closed" } : new(RoomWord.Connected));
                break;
            case RoomWord.JoinLobby when from.Version != null:
                LeaveRoom(from);
                Tell(from, new(RoomWord.LobbyJoined));
                break;
            case RoomWord.Create:
                Create(from, message);
                break;
            case RoomWord.Join:
                Join(from, rooms.Find(room => room.Name == message.Text && room.Version == from.Version));
                break;
            case RoomWord.JoinRandom:
                var open = rooms.Find(room => room.Visible && !room.Full && room.Version == from.Version && Offers(room, message.Table));
                if (open == null) Tell(from, new(RoomWord.RandomJoinFailed));
                else Join(from, open);
                break;
            case RoomWord.Properties:
                // Kept on the seat even outside a room, where HandOn does nothing, so that a later
                // Join can show them to the others. Keys that the message does not name keep their
                // value.
                foreach (var (key, value) in message.Table) from.Properties[key] = value;
                HandOn(from, message, toSender: true);
                break;
            case RoomWord.Visible when from.Room != null && message.Values is [bool visible]:
                // Only the search of JoinRandom looks at this; a hidden room can still be joined
                // by name.
                from.Room.Visible = visible;
                HandOn(from, message, toSender: false);
                break;
            case RoomWord.Call:
                HandOn(from, message, toSender: true);
                break;
            case RoomWord.Instantiate when from.Room is { } room && !Places(from, room, message.View):
                break;                                              // those present refuse it too
            case RoomWord.Instantiate or RoomWord.Destroy or RoomWord.Stream or RoomWord.Level:
                HandOn(from, message, toSender: false);
                break;
        }
    }

    /// <summary>Everybody places his own things, and only the host those of the room.</summary>
    static bool Places(Seat from, Room room, int view) => RoomClient.PlayerOf(view) is var owner && (owner == 0 ? room.Seats[0] == from : owner == from.Number);

    static void Tell(Seat to, RoomMessage message) => to.Inbox.Enqueue(message);

    /// <summary>
    /// Every wanted pair must be offered with an equal value, so an empty table fits any room.
    /// Equals on boxed values compares the type too: an int 2 does not match a long 2.
    /// </summary>
    static bool Offers(Room room, IReadOnlyDictionary<string, object?> wanted) =>
        wanted.All(pair => room.Offered.TryGetValue(pair.Key, out var value) && Equals(value, pair.Value));

    void Create(Seat from, RoomMessage message)
    {
        var name = string.IsNullOrEmpty(message.Text) ? CloudService.NewSecret()[..16] : message.Text;
        if (from.Version == null) Tell(from, Failure(NotConnected, "not connected"));
        else if (rooms.Exists(room => room.Name == name)) Tell(from, Failure(NameIsTaken, "there is such a room already"));
        else
        {
            // The first value is the number of places, the texts after it name the table keys that
            // strangers may search by. Values [4, "map"] with a table of map and mood give Places
            // 4 and offer map alone.
            var offered = message.Values.Skip(1).OfType<string>().ToHashSet();
            var room = new Room
            {
                Name = name, Version = from.Version, Places = message.Values is [int places, ..] ? places : 0,
                Offered = message.Table.Where(pair => offered.Contains(pair.Key)).ToDictionary(),
            };
            rooms.Add(room);
            Join(from, room);
        }
    }

    void Join(Seat from, Room? room)
    {
        if (room == null || room.Full)
        {
            Tell(from, room == null ? Failure(NoSuchRoom, "there is no such room") : Failure(RoomIsFull, "the room is full"));
            return;
        }
        // Joining the room one is in already changes nothing. Otherwise LeaveRoom would give the
        // seat a new number, and a lone player's room would be struck from the list while he sits
        // in it.
        if (from.Room == room) return;
        LeaveRoom(from);
        (from.Room, from.Number) = (room, ++room.Numbers);
        // The others are told before the newcomer takes his seat, so he gets no PlayerJoined about
        // himself. He learns of everybody, himself included, from RoomJoined, which reaches his
        // inbox before the objects do.
        foreach (var other in room.Seats) Tell(other, new(RoomWord.PlayerJoined) { Player = from.Number, Table = from.Properties.ToDictionary() });
        room.Seats.Add(from);
        // Values hold the visibility, then a number and a property table for each seat, host
        // first: two players make five values. The tables are copies, so later changes on a seat
        // do not alter a message still waiting.
        Tell(from, new(RoomWord.RoomJoined)
        {
            Player = from.Number, Text = room.Name,
            Values = [room.Visible, .. room.Seats.SelectMany(seat => new object[] { seat.Number, seat.Properties.ToDictionary() })],
        });
        // What belongs to the room outlives the host who made it.
        foreach (var it in room.Objects) Tell(from, RoomClient.PlayerOf(it.View) == 0 ? it with { Player = room.Seats[0].Number } : it);
    }

    static RoomMessage Failure(int code, string reason) => new(RoomWord.JoinFailed) { Values = [code], Text = reason };

    void LeaveRoom(Seat seat)
    {
        if (seat.Room is not { } room) return;
        seat.Room = null;
        room.Seats.Remove(seat);
        // Things whose view belongs to the leaver go with him. Those of the room have owner 0,
        // which is no player's number, and stay for the next host.
        room.Objects.RemoveAll(it => RoomClient.PlayerOf(it.View) == seat.Number);
        if (room.Seats.Count == 0) rooms.Remove(room);
        foreach (var other in room.Seats) Tell(other, new(RoomWord.PlayerLeft) { Player = seat.Number });
    }

    static void HandOn(Seat from, RoomMessage message, bool toSender)
    {
        if (from.Room is not { } room) return;
        message = message with { Player = from.Number };
        // Who comes later must see what is there already.
        if (message.Word == RoomWord.Instantiate) room.Objects.Add(message);
        // The record is cleared only for the player who placed the object or for the host. Player
        // can be relied on here because the stamped copy was stored, not what the client wrote.
        if (message.Word == RoomWord.Destroy) room.Objects.RemoveAll(it => it.View == message.View && (it.Player == from.Number || room.Seats[0] == from));
        foreach (var seat in room.Seats)
            if (toSender || seat != from) Tell(seat, message);
    }
}
