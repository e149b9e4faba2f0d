/// <summary>Who stands where beside the player's hero while nobody fights: in a story, on the way out of it and below his fireworks.</summary>
public partial class KQBattleManager
{
    /// <summary>Metres: from the hero to the first one, from one to the next, and within which somebody is where he belongs.</summary>
    const float BesideWinner = 1.8f, Shoulders = 1.05f, Arrived = .3f;

    /// <summary>So many more stand on one side of the winner than on the other at most: else the outermost are cut off by the picture's edge. Where nobody can pass behind him they stay on theirs as long as the picture has room.</summary>
    const int MostOnOneSide = 3, MostBeforeWall = 8;

    /// <summary>Metres around the player's hero in which nobody else is to stand in a story, and in which whoever came along is surely in his picture.</summary>
    const float Room = 1, Together = 5;

    /// <summary>Metres from the middle of a beaten boss to where one sees somebody beside him.</summary>
    const float HalfOfBoss = 2;

    /// <summary>Seconds until whoever was near is there.</summary>
    const float Gathers = 3;

    /// <summary>Metres behind the winner on which others go to his other side.</summary>
    const float PassesBehind = 1.3f;

    /// <summary>Metres from the hero to who was left behind and comes after him: outside the picture.</summary>
    const float Trails = 12;

    /// <summary>Who has come along with the hero through a story.</summary>
    readonly HashSet<LifeHandle> led = [];

    /// <summary>Metres from the winner to the middle of all who stand beside him in the last picture.</summary>
    internal float? MiddleOfCheers { get; private set; }

    /// <summary>
    /// Whoever came along has followed the hero to where the story begins: there he stands behind him, not on him. A story
    /// after the last blow ends in a picture of them all, so he comes to it from wherever he fought.
    /// </summary>
    void MakeRoom(KQShellHero mine)
    {
        var behind = BehindStart;
        foreach (var friend in teamAlly.Alives.OfType<KQShell>().Where(Brought))
        {
            Hurry(friend, mine);
            var place = KQShell.Standing(friend.MovingTarget);
            if (MathF.Min(Apart(place, mine.MovingTarget), Apart(place, mine.Position)) < Room || FightIsOver && MathF.Abs(place.X - mine.MovingTarget.X) > Together)
                friend.MovingTarget = KQShell.Standing(mine.MovingTarget - Vector3.UnitX * behind);
            behind += BetweenFollowers;
        }

        // Who stands nearer to the eye covers him from any distance.
        static float Apart(Vector3 friend, Vector3 mine) => new Vector2(friend.X - mine.X, MathF.Max(0, friend.Z - mine.Z)).Length();
    }

    /// <summary>After the last blow who is slow and far behind would still be on his way when the last picture ends. Nobody sees him leap.</summary>
    void Hurry(KQShell friend, KQShellHero mine)
    {
        if (!FightIsOver) return;
        var place = KQShell.Standing(friend.Position with { X = Math.Clamp(friend.Position.X, mine.Position.X - Trails, mine.Position.X + Trails) });
        if (MathF.Abs(place.X - friend.Position.X) > Arrived && Hides(friend.Position) && Hides(place)) friend.Position = place;
    }

    /// <summary>A story leads the hero away, and whoever has fought beside him comes along.</summary>
    /// <param name="but">Goes his own way.</param>
    /// <param name="side">Of the hero on which they all stand when something is in the way on the other: 1 is the right.</param>
    public void LeadTo(Vector3 place, KQShell? but = null, int side = 0)
    {
        if (MyHero.IsGone()) return;
        MyHero.MovingTarget = place;
        foreach (var (friend, beside) in PlacesBeside(place, teamAlly.OfType<KQShellMinion>().Where(friend => friend != but), side))
        {
            Hurry(friend, MyHero);
            led.Add(friend.Object.PresentLife);
            friend.MovingTarget = beside;
            if (FightIsOver) StartRoutine(GoBeside(friend, place));
        }
    }

    /// <summary>Who follows the winner out of a story stops with him.</summary>
    void StopFollowers(KQShellHero mine)
    {
        foreach (var friend in teamAlly.OfType<KQShell>().Where(friend => friend != mine && Vector3.Distance(friend.MovingTarget, mine.MovingTarget) < Together))
            friend.MovingTarget += mine.Position - mine.MovingTarget;
    }

    /// <summary>A story has led the others to the winner. Who only gets up for the cheers takes a place that is still free.</summary>
    void JoinCheers(KQShell late, KQShellHero mine)
    {
        if (!Walks(late)) return;
        Hurry(late, mine);
        var side = late.Position.X < mine.Position.X ? -1 : 1;
        late.MovingTarget = Row(mine.Position, side).Take(MostBeside(mine.Position)).Concat(Row(mine.Position, -side)).FirstOrDefault(Free, late.Position);
        StartRoutine(GoBeside(late, mine.Position));

        bool Free(Vector3 place) => !teamAlly.Alives.OfType<KQShell>().Any(other => other != late && MathF.Abs(other.MovingTarget.X - place.X) < Shoulders - Arrived);
    }

    /// <summary>To the place that he was sent to, where he looks at the winner, unless the story sends him elsewhere meanwhile.</summary>
    IEnumerator GoBeside(KQShell friend, Vector3 winner)
    {
        var (place, sent) = (friend.MovingTarget, friend.MovingTarget);
        yield return null;                                          // the others look for places that are free
        while (friend is { Dead: false, Exists: true } && friend.MovingTarget == sent)
        {
            var next = WayRound(friend.Position, place, winner);
            if (next != sent) friend.MovingTarget = sent = next;
            if (Stands(friend) && MathF.Abs(friend.Position.X - place.X) < Arrived)
            {
                friend.FaceRight = friend.Position.X < winner.X;
                yield break;
            }
            yield return null;
        }
    }

    static bool Stands(KQShell friend) => friend.velocity.Length() < Arrived;

    /// <summary>Whose place is on the other side of the winner goes round behind him, not through him; before him, where there is a wall.</summary>
    static Vector3 WayRound(Vector3 from, Vector3 place, Vector3 winner)
    {
        var side = MathF.Sign(place.X - winner.X);
        if ((from.X - winner.X) * side >= 0) return place;
        return KQShell.Standing(winner + new Vector3(side * Room, 0, HasRoomBehind(winner) ? PassesBehind : -PassesBehind));
    }

    static bool HasRoomBehind(Vector3 winner) => KQShell.Standing(winner + Vector3.UnitZ * PassesBehind).Z - winner.Z > Room;

    static int MostBeside(Vector3 winner) => HasRoomBehind(winner) ? MostOnOneSide : MostBeforeWall;

    /// <summary>Machines stay where they were put.</summary>
    static bool Walks(KQShell friend) => friend is not KQShellMinion { data.speedRun: <= 0 };

    /// <summary>They had been on their way to some enemy or other; one picture shows them all.</summary>
    IEnumerator GatherFriends(KQShellHero mine)
    {
        // Who dashes as the last enemy falls hasn't come to a stand yet.
        while (mine.inControl) yield return null;
        var at = BesideBody(mine.Position);
        if (at != mine.Position) mine.MovingTarget = at;
        var places = Gather();
        var since = Clock.Time;
        while (true)
        {
            // The sheriff lies outside his team until he gets up.
            if (teamAlly.OfType<KQShellMinion>().Where(late => late.InBattleMode && !helpers.Contains(late)).ToArray() is { Length: > 0 } risen)
            {
                helpers = [.. helpers, .. risen];
                places = Gather();
            }
            foreach (var (friend, place) in places)
            {
                if (friend is not { Dead: false, Exists: true }) continue;
                Hurry(friend, mine);
                // Who only now gets up would look for enemies.
                if (friend is KQShellMinion && friend.state == friend.StateIdle) friend.StoryMode();
                // Whom others keep off his place stays before it. Who still had to lower his gun has forgotten where he was sent.
                var kept = Clock.Time - since > Gathers && Stands(friend) && MathF.Abs(friend.Position.X - place.X) < BesideWinner;
                var next = kept ? friend.Position : WayRound(friend.Position, place, at);
                if (friend.MovingTarget != next) friend.MovingTarget = next;
            }
            yield return null;
        }

        Dictionary<KQShell, Vector3> Gather()
        {
            var found = PlacesBeside(at, helpers);
            var all = found.Values.Select(place => place.X).Append(at.X).ToArray();
            MiddleOfCheers = (all.Min() + all.Max()) / 2 - at.X;
            foreach (var friend in found.Keys) friend.AttackAllowed = false;
            return found;
        }
    }

    /// <summary>
    /// Borrowed heroes next to the player's, then whoever has fought beside him; each on the side from which he comes, unless
    /// the street ends there.
    /// </summary>
    Dictionary<KQShell, Vector3> PlacesBeside(Vector3 at, IEnumerable<KQShellMinion> others, int only = 0)
    {
        Dictionary<KQShell, Vector3> places = [];
        var (left, right) = (Row(at, -1).GetEnumerator(), Row(at, 1).GetEnumerator());
        var near = others.Where(helper => helper is { Dead: false, Exists: true } && Walks(helper)).OrderBy(helper => MathF.Abs(helper.Position.X - at.X));
        KQShell[] all = [.. teamAlly.OfType<KQShellHero>().Where(hero => hero != MyHero), .. near];
        var more = all.Sum(friend => friend.Position.X < at.X ? -1 : 1);        // on the right than on the left
        // The nearest ones change sides, before others stand in their way.
        var change = (Math.Abs(more) - MostBeside(at) + 1) / 2;
        foreach (var friend in all)
        {
            var fromLeft = friend.Position.X < at.X;
            if (only != 0) fromLeft = only < 0;
            else if (change > 0 && fromLeft == more < 0 && friend is KQShellMinion)
            {
                fromLeft = !fromLeft;
                change--;
            }
            var (side, other) = fromLeft ? (left, right) : (right, left);
            if (!side.MoveNext())
            {
                side = other;
                if (!side.MoveNext()) continue;
            }
            places[friend] = side.Current;
        }
        return places;
    }

    /// <summary>A beaten boss stays where he fell, and hides who stands behind him.</summary>
    static Vector3 BesideBody(Vector3 place)
    {
        if (World.FindFirst<KQShellBoss>() is not { Dead: true } boss || MathF.Abs(place.X - boss.Position.X) >= HalfOfBoss || place.Z < boss.Position.Z - Room) return place;
        var side = place.X < boss.Position.X ? -1 : 1;
        var beside = KQShell.Standing(place with { X = boss.Position.X + side * HalfOfBoss });
        // At the street's end he comes before him.
        return MathF.Abs(beside.X - boss.Position.X) > HalfOfBoss - Arrived ? beside : KQShell.Standing(place with { Z = boss.Position.Z - PassesBehind });
    }

    /// <summary>Two lanes, the second in the gaps of the first, as far as the street goes.</summary>
    static IEnumerable<Vector3> Row(Vector3 at, int side)
    {
        var aside = KQShell.Standing(at + Vector3.UnitZ * BesideWinner).Z - at.Z > Arrived ? Vector3.UnitZ : -Vector3.UnitZ;
        for (var place = 0; ; place++)
        {
            var wanted = at + Vector3.UnitX * side * (BesideWinner + place * Shoulders) + aside * (place % 2);
            var found = KQShell.Standing(wanted);
            if (MathF.Abs(found.X - wanted.X) > Arrived) yield break;
            if (BesideBody(found) == found) yield return found;
        }
    }
}
