using KQModel;

namespace Workbench;

/// <summary>
/// Hands that play with the keys, like somebody on his first evening: they answer late what the eyes have seen, run to the
/// nearest enemy, hold the key of the first weapon that reaches him, throw what they have into a crowd, and never dodge in time.
/// With a mouse or a finger they either steer or strike. A slow world makes them no slower.
/// </summary>
/// <param name="taps">How often a second he presses the key of his weapon; without, he holds it.</param>
public sealed class Beginner(Device device = Device.Keys, int taps = 0)
{
    /// <summary>Seconds between seeing and doing.</summary>
    const float Reaction = .25f;

    /// <summary>Metres: how far a blow reaches to somebody's side and a shot to his middle, on a lane of that depth, and how small a crowd is.</summary>
    const float Blow = 1.1f, Shot = 8, Lane = .7f, Crowd = 5;

    /// <summary>Share of the health below which he fetches what heals, metres to where he notices it, and to who holds him up while he strikes him.</summary>
    const float Hungry = .65f, Seen = 7, Grasp = 1.5f;

    /// <summary>Metres: of the street from its near edge to the far one, and from an edge to where he turns.</summary>
    const float StreetWidth = 6, Kerb = 1;
    const float WalksAround = 1.2f, Leaves = .7f;                   // seconds
    const int ManyInCrowd = 3;

    /// <summary>Share of the health below which he runs for a moment, and the seconds that he keeps running and fighting.</summary>
    const float Afraid = .35f, Flees = 1.2f, Fights = 3;

    /// <summary>Metres that he runs between two looks. Whoever is nearer is reached with a shorter press: he sees his own feet.</summary>
    const float Stride = 2.2f;

    sealed record Plan(Vector2 Way, Key Held, params Key[] Tapped)
    {
        /// <summary>Of the time until the next look: for how long he runs.</summary>
        public float Runs { get; init; } = 1;
    }

    static readonly Key[] hands = [Key.J, Key.K];

    /// <summary>Seconds for which a key that he taps is down.</summary>
    const float Tap = .08f;

    /// <summary>What a finger presses, and pixels that it pulls the stick.</summary>
    const string Stick = "Base", FirstWeapon = "Slot 1", SecondWeapon = "Slot 2";
    const float Pull = 110;

    /// <summary>Seconds until he takes the stick anew: a page that has come and gone doesn't hear the old touch.</summary>
    const float Lifts = 2;

    string under = "";
    Vector2 stick;
    Vector2? pulls;
    float liftsAt;

    Plan next = new(default, Key.None);
    Key held;
    float heldSince;
    Vector3 stoodAt;
    float health = 1, side = 1, around = 1, aroundUntil, leavesUntil;
    float thinksAt, stopsAt, fleesUntil, fightsUntil;

    static float Now => Clock.UnscaledTime;

    public void Play(KQBattleManager battle, KQShellHero hero, Vector3? wayOut, InputState keys)
    {
        if (Clock.Paused) return;
        if (pulls is { } to) (keys.Mouse, pulls) = (to, null);
        if (device != Device.Pointer)
        {
            if (Now > stopsAt) keys.Stick = default;
            Press(keys);
        }
        if (Now < thinksAt) return;
        thinksAt = Now + Reaction;
        stopsAt = Now + Reaction * next.Runs;
        Do(next, keys);
        next = Think(battle, hero, wayOut);
        // Whoever runs into a bench goes around it.
        if (next.Way != default && Vector3.Distance(hero.Position, stoodAt) < .1f && Now > aroundUntil) (aroundUntil, around) = (Now + WalksAround, -around);
        if (Now < aroundUntil) next = next with { Way = new(next.Way.X * .2f, around), Runs = 1 };
        stoodAt = hero.Position;
    }

    public void LetGo(InputState keys) => Do(new(default, Key.None), keys);

    void Do(Plan plan, InputState keys)
    {
        if (device == Device.Pointer)
        {
            Touch(plan, keys);
            return;
        }
        keys.Stick = plan.Way;
        if (plan.Held != held) (held, heldSince) = (plan.Held, Now);
        Press(keys);
        foreach (var key in plan.Tapped) keys.WentDown.Add(InHand(key));
    }

    void Press(InputState keys)
    {
        foreach (var hand in hands)
        {
            var key = InHand(hand);
            var down = hand == held && (taps == 0 || (Now - heldSince) * taps % 1 < Tap * taps);
            if (down ? keys.Held.Add(key) : keys.Held.Remove(key)) (down ? keys.WentDown : keys.WentUp).Add(key);
        }
    }

    Key InHand(Key key) => device != Device.Pad ? key : key == Key.Space ? Key.Joystick5 : Array.Find(KQGhostPlayer.itemKeys, item => item.Key == key).Button;

    void Touch(Plan plan, InputState keys)
    {
        var part = plan.Held switch { Key.J => FirstWeapon, Key.K => SecondWeapon, _ => plan.Way == default ? "" : Stick };
        var pull = plan.Way * Pull;
        if (part == under && part == Stick && Now < liftsAt)
        {
            keys.Mouse = stick + pull;
            return;
        }
        // Who has to turn strikes anew.
        if (part == under && plan.Way == default) return;
        keys.Buttons.Remove(0);
        under = "";
        if (part == "") return;
        // The first touch anywhere brings the controls for fingers.
        var shown = Canvas.Picture.LastOrDefault(it => it.Part.Object.Name == part);
        var spot = shown.Part == null ? new(Engine.Screen.Width / 2f, Engine.Screen.Height / 2f) : shown.Middle;
        keys.Mouse = spot;
        keys.Buttons.Add(0);
        keys.ButtonsWentDown.Add(0);
        if (shown.Part == null) return;
        under = part;
        if (part == Stick) (stick, pulls, liftsAt) = (spot, spot + pull, Now + Lifts);
    }

    Plan Think(KQBattleManager battle, KQShellHero hero, Vector3? wayOut)
    {
        var at = hero.Position;
        // What hurts is left, whatever it was.
        if (hero.Hp.rate < health) leavesUntil = Now + Leaves;
        health = hero.Hp.rate;
        var nearest = battle.teamEnemy.Alives.MinBy(enemy => Vector3.DistanceSquared(enemy.Position, at));
        var beaten = Now < leavesUntil && nearest != null && Vector3.Distance(nearest.Position, at) < Grasp;
        if (health < Hungry && !beaten && Meal(battle, at)?.Position is { } meal) return new(Towards(meal, at), Key.None) { Runs = Steps(at, meal) };
        if (nearest == null) return new(Towards(wayOut ?? at + Vector3.UnitX * 9, at), Key.None);

        var way = nearest.Position - at;
        if (health < Afraid && Now > fightsUntil) (fleesUntil, fightsUntil) = (Now + Flees, Now + Flees + Fights);
        var dashes = hero.slotItems[2]?.data.id.Contains("Dash") == true;
        if (Now < fleesUntil) return new(new(-MathF.Sign(way.X), way.Z > 0 ? -.5f : .5f), Key.None, dashes ? [Key.L] : []);

        if (at.Z is < Kerb or > StreetWidth - Kerb) side = at.Z < Kerb ? 1 : -1;
        var aside = Now < leavesUntil ? new Vector2(-.5f * MathF.Sign(way.X), side)
            : hero.FaceRight != way.X > 0 ? new(MathF.Sign(way.X), 0) : default;

        List<Key> taps = [Key.Space];
        if (!dashes && battle.teamEnemy.Alives.Count(enemy => Vector3.Distance(enemy.Position, at) < Crowd) >= ManyInCrowd) taps.Add(Key.L);
        if (MathF.Abs(way.Z) > Lane) return new(Towards(nearest.Position, at), Key.None) { Runs = Steps(at, nearest.Position) };
        var distance = MathF.Abs(way.X);
        var strikesOnly = hero.dsWeaponSwitch.weapons[0].isPureMelee;
        var blow = Blow + (nearest.DisplayTransform.Object.Get<Collider>()?.Radius ?? 0);
        if (distance < (strikesOnly ? blow : Shot)) return new(aside, Key.J, [.. taps]);
        if (strikesOnly && distance < Shot) return new(aside, Key.K, [.. taps]);
        return new(Towards(nearest.Position, at), Key.None);
    }

    /// <summary>The nearest meal in sight that lies where he can go, whoever left it there.</summary>
    static Transform? Meal(KQBattleManager battle, Vector3 at) => Physics.Overlap(at, Seen, Layers.Mask(Layers.Pickup))
        .Where(it => it.Get<KQItemDropHealth>() != null).Select(it => it.Transform)
        .Where(it => battle.cameraPrisoner is not { } walls || it.Position.X > walls.left - KQShell.WallOfHero && it.Position.X < walls.right + KQShell.WallOfHero)
        .MinBy(it => Vector3.DistanceSquared(it.Position, at));

    /// <summary>For which share of the time until he looks again he runs there.</summary>
    static float Steps(Vector3 from, Vector3 to) => MathF.Min(1, Vector3.Distance(from, to) / Stride);

    static Vector2 Towards(Vector3 goal, Vector3 from) => new Vector2(goal.X - from.X, goal.Z - from.Z) is var way && way.Length() > .3f ? Vector2.Normalize(way) : default;
}
