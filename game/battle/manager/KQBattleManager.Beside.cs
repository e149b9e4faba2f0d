/// <summary>
/// Who stands where beside the player's hero while nobody fights. Wherever a story leads him, and from the last blow on, each
/// who came along has a place at his side: the free ones next to him, taken in the order in which they all stand, so that
/// nobody has to pass another. Whose place is on his other side goes round behind him.
/// </summary>
public partial class KQBattleManager
{
    /// <summary>Metres: from the hero to the first one, from one to the next, and within which somebody is where he belongs.</summary>
    const float BesideHero = 1.8f, Shoulders = 1.05f, Arrived = .3f;

    /// <summary>Places on each side of him.</summary>
    const int Places = 8;

    /// <summary>Metres by which a place must be nearer to him for somebody to go round him, and how far behind him that leads.</summary>
    const float WorthTheWay = 2.2f, PassesBehind = 1.3f;

    /// <summary>Metres around the hero in which nobody else is to stand in a story.</summary>
    const float Room = 1;

    /// <summary>Metres from the middle of a beaten boss, and of a pot, to where one sees somebody beside it.</summary>
    const float HalfOfBoss = 2, HalfOfPot = 1.3f;

    /// <summary>Metres beyond the picture's edge where nobody is seen, also when it moves his way.</summary>
    const float Unseen = 2;

    /// <summary>Seconds after which somebody would be late for the last picture, and metres a second at which he hurries then: a sheriff walks one.</summary>
    const float Late = 3, Hurries = 3;

    /// <summary>Who comes along besides those whom the player has brought.</summary>
    readonly HashSet<LifeHandle> led = [];

    /// <summary>What is served in the last picture: nobody stands behind it.</summary>
    public Transform? Pot { get; set; }

    /// <summary>Metres from the winner to the middle of all who stand beside him in the last picture.</summary>
    internal float? MiddleOfCheers { get; private set; }

    /// <summary>A story leads the hero away, and whoever has fought beside him comes along until they fight again.</summary>
    /// <param name="but">Goes his own way.</param>
    public void LeadTo(Vector3 place, KQShell? but = null)
    {
        MyHero.OrNull()?.MovingTarget = InView(place);
        Lead(teamAlly.OfType<KQShell>().Where(friend => friend != but));
    }

    /// <summary>Who lay on the ground when the others set out was in no team.</summary>
    internal void ComeToo(KQShell late)
    {
        if (KeepsTogether) Lead([late]);
    }

    void Lead(IEnumerable<KQShell> friends) => led.UnionWith(friends.Select(friend => friend.Object.PresentLife));

    bool ComesAlong(KQShell friend) => friend is KQShellHero || Brought(friend) || led.Contains(friend.Object.PresentLife);

    /// <summary>A story leads them, or nobody is left to fight.</summary>
    bool KeepsTogether => FightIsOver || led.Count > 0;

    /// <summary>Machines stay where they were put.</summary>
    static bool Walks(KQShell friend) => friend is not KQShellMinion { data.speedRun: <= 0 };

    void KeepCompany(KQShellHero mine)
    {
        if (KeepsTogether) StandTogether(mine);
        else MakeRoom(mine);
    }

    /// <summary>Before the last blow a story has places of its own for most. Whom the player has brought stands behind him then, not on him.</summary>
    void MakeRoom(KQShellHero mine)
    {
        var behind = BehindStart;
        foreach (var friend in teamAlly.Alives.OfType<KQShell>().Where(Brought))
        {
            var place = KQShell.Standing(friend.MovingTarget);
            if (MathF.Min(Apart(place, mine.MovingTarget), Apart(place, mine.Position)) < Room)
                friend.MovingTarget = KQShell.Standing(mine.MovingTarget - Vector3.UnitX * behind);
            behind += BetweenFollowers;
        }

        // Who stands nearer to the eye covers him from any distance.
        static float Apart(Vector3 friend, Vector3 mine) => new Vector2(friend.X - mine.X, MathF.Max(0, friend.Z - mine.Z)).Length();
    }

    void StandTogether(KQShellHero mine)
    {
        if (cheered)
        {
            // Who dashes as the last enemy falls hasn't come to a stand yet.
            if (mine.inControl) return;
            if (InView(mine.MovingTarget) is var seen && Vector3.Distance(seen, mine.MovingTarget) > Arrived) mine.MovingTarget = seen;
            // The sheriff lies outside his team until he gets up.
            Lead(teamAlly.OfType<KQShellMinion>().Where(late => late.InBattleMode));
        }
        var at = mine.MovingTarget;
        var places = PlacesBeside(at);
        if (cheered) MiddleOfCheers = (places.Values.Append(at).Min(place => place.X) + places.Values.Append(at).Max(place => place.X)) / 2 - at.X;
        foreach (var (friend, place) in places)
        {
            friend.AttackAllowed = false;
            // Who only now gets up would look for enemies.
            if (friend is KQShellMinion && friend.state == friend.StateIdle) friend.StoryMode();
            if (FightIsOver)
            {
                ComeNear(friend);
                Hurry(friend, place);
            }
            var next = WayRound(friend.Position, place, at);
            if (friend.MovingTarget != next) friend.MovingTarget = next;
            if (friend.velocity.Length() < Arrived) friend.FaceRight = friend.Position.X < mine.Position.X;
        }
    }

    /// <summary>Whom nobody sees comes from beyond the picture's edge: from further away he would still be on his way when the last picture ends.</summary>
    internal void ComeNear(KQShell friend)
    {
        if (MyHero.IsGone() || !Hides(friend.Position)) return;
        var (_, middle, half) = PictureAt(friend.Position.Z);
        var place = KQShell.Standing(friend.Position with { X = Math.Clamp(friend.Position.X, middle - half - Unseen, middle + half + Unseen) });
        // The picture may show somebody else.
        if (MathF.Abs(place.X - MyHero.Position.X) < MathF.Abs(friend.Position.X - MyHero.Position.X) - Arrived) friend.Position = place;
    }

    static void Hurry(KQShell friend, Vector3 place)
    {
        if (friend.speedRun is > 0 and < Hurries && Vector3.Distance(friend.Position, place) > friend.speedRun * Late && !friend.contains(KQMBuff.Ids.MovingSpeedScaller))
            friend.AddBuff(new KQMBuff(KQMBuff.Ids.MovingSpeedScaller) { duration = 999, value = Hurries / friend.speedRun });
    }

    /// <summary>As many of the free places next to the hero as there are friends, from left to right as they stand.</summary>
    Dictionary<KQShell, Vector3> PlacesBeside(Vector3 at)
    {
        var all = teamAlly.Alives.OfType<KQShell>().Where(friend => friend != MyHero).ToLookup(friend => ComesAlong(friend) && Walks(friend));
        KQShell[] friends = [.. all[true].OrderBy(friend => friend.Position.X)];
        var body = Body;
        var free = Row(at, -1).Concat(Row(at, 1))
            .Where(place => !IsHidden(place, body) && !all[false].Any(other => IsTaken(place, other.MovingTarget))).ToList();
        List<Vector3> taken = [];
        var left = friends.Count(friend => friend.Position.X < at.X);
        var right = friends.Length - left;
        while (left + right > 0 && free.Count > 0)
        {
            var next = free.MinBy(place => MathF.Abs(place.X - at.X) + ((place.X < at.X ? left : right) > 0 ? 0 : WorthTheWay));
            if (right == 0 || left > 0 && next.X < at.X) left--;
            else right--;
            taken.Add(next);
            free.Remove(next);
        }
        return friends.Zip(taken.OrderBy(place => place.X)).ToDictionary(it => it.First, it => it.Second);
    }

    /// <summary>Before somebody who stands further back there is room.</summary>
    static bool IsTaken(Vector3 place, Vector3 other) => MathF.Abs(other.X - place.X) < Shoulders - Arrived && other.Z - place.Z < Room;

    /// <summary>Two lanes, the second in the gaps of the first, as far as the street goes.</summary>
    static IEnumerable<Vector3> Row(Vector3 at, int side)
    {
        for (var place = 0; place < Places; place++)
        {
            var wanted = at + new Vector3(side * (BesideHero + place * Shoulders), 0, place % 2);
            var found = KQShell.Standing(wanted);
            if (MathF.Abs(found.X - wanted.X) < Arrived) yield return found;
        }
    }

    /// <summary>Nobody's way leads through the hero or before him.</summary>
    static Vector3 WayRound(Vector3 from, Vector3 place, Vector3 hero)
    {
        var side = MathF.Sign(place.X - hero.X);
        if ((from.X - hero.X) * side >= 0) return place;
        var isBehind = from.Z - hero.Z > PassesBehind / 2;
        return KQShell.Standing(hero + new Vector3((isBehind ? side : -side) * Room, 0, PassesBehind));
    }

    /// <summary>The nearest place where the hero is seen and others can pass behind him.</summary>
    Vector3 InView(Vector3 place)
    {
        if (Body is { } body && IsHidden(place, body))
            // Beside the body, at the street's end on its other side.
            place = new[] { -1, 1 }.Select(side => KQShell.Standing(place with { X = body.At.X + side * (body.Half + Arrived) }))
                .MinBy(beside => (IsHidden(beside, body), MathF.Abs(beside.X - place.X)));
        var missing = place.Z + PassesBehind - KQShell.Standing(place + Vector3.UnitZ * PassesBehind).Z;
        return missing < Arrived ? place : KQShell.Standing(place - Vector3.UnitZ * missing);
    }

    /// <summary>What nobody stands behind: a beaten boss, who stays where he fell, or the pot.</summary>
    (Vector3 At, float Half)? Body => World.FindFirst<KQShellBoss>() is { Dead: true } boss ? (boss.Position, HalfOfBoss) : Pot.IsAlive() ? (Pot.Position, HalfOfPot) : null;

    static bool IsHidden(Vector3 place, (Vector3 At, float Half)? body) => body is var (at, half) && MathF.Abs(place.X - at.X) < half && place.Z > at.Z - Room;
}
