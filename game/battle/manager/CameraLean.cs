/// <summary>
/// Stands between the camera's foot and the camera. While the player fights, the picture shows more of where his hero faces,
/// and leans over the foot's stop by what he needs to stay in it: his own walls lie further out.
/// </summary>
[TakesTurn(Engine.Turn.Camera)]
public sealed class CameraLean : Component
{
    /// <summary>Metres: that the picture looks ahead, and from the hero to its edge.</summary>
    const float Ahead = 2.4f, Room = 1.4f;

    /// <summary>Metres from where something bursts to the picture's edge: whoever throws it sees that, also at the end of a stretch.</summary>
    const float Blast = 3.2f;

    /// <summary>Metres before the hero in which he sees whom he strikes, as elsewhere in the street also at the end of a stretch: there his blows hold off who walks in.</summary>
    const float Sight = 7;

    /// <summary>Metres that the picture moves at most while it shows somebody else.</summary>
    const float Others = 7;

    /// <summary>Seconds: that he faces a way before the camera does, and that it takes about half of the way.</summary>
    const float Sure = .4f, Softness = .45f;

    /// <summary>The share of the way up or down that is gone in each tick.</summary>
    const float Rises = .12f;

    /// <summary>Metres that the picture comes up while somebody speaks over its foot.</summary>
    const float Talk = .42f;

    /// <summary>The speaker's face covers the left of the picture. Whoever looks there moves aside by so many metres, and stands in the middle if he is nearer to it.</summary>
    const float BesideFace = 4.5f, Middle = 1.5f;

    /// <summary>Metres that the eye comes nearer and goes down for the blow that ends a mission.</summary>
    const float CloseUp = 1.5f, EyesDown = .45f;

    float ahead, speed, lean, turnedAt;
    bool right = true;

    protected override void OnUpdate()
    {
        var foot = Transform.Parent!.Object.Get<MivolConstraintFixedStepPrisoner>()!;
        var battle = KQBattle.battleManager;
        var (wish, need) = battle is not { MyHero: { Destroyed: false } hero } ? default
            : battle.InControlMode && foot.Enabled ? InFight(battle, hero, foot) : InStory(battle, hero, foot);
        // As a spring that comes to rest without swinging.
        speed += ((wish - ahead) / (Softness * Softness) - 2 * speed / Softness) * Clock.Delta;
        ahead += speed * Clock.Delta;
        lean += (need - lean) * foot.rate;                          // together they glide, or the picture would swing there and back
        Transform.LocalPosition = new(ahead + lean, 0, 0);
        if (Camera.Main is not { } camera) return;
        var close = battle is { CloseUp: true };
        camera.Near += ((close ? CloseUp : 0) - camera.Near) * Rises;
        camera.Sunk += ((Talks(battle) ? Talk : close ? EyesDown : 0) - camera.Sunk) * Rises;
    }

    static bool Talks(KQBattleManager? battle) => battle?.DialoguePortrait is { InTalking: true };

    /// <summary>How far the picture would like to be from its foot, and how far it must go besides to keep the hero in it.</summary>
    (float Wish, float Need) InFight(KQBattleManager battle, KQShellHero hero, MivolConstraintFixedStepPrisoner foot)
    {
        var at = foot.Transform.Position.X;
        if (hero.FaceRight == right) turnedAt = Clock.Time;
        else if (Clock.Time - turnedAt > Sure) right = !right;
        // The close-up of the last blow is narrower.
        var (aside, reach) = (hero.Position.X - at, StreetEye.At(0).HalfWidth(hero.Position.Z - (Camera.Main?.Near ?? 0)) - Room);
        var need = Math.Clamp(ahead, aside - reach, aside + reach) - ahead;
        // Whoever else is watched for a moment stays in the picture too.
        if (foot.target != hero.display) return (0, Math.Clamp(need, -Others, Others));
        var wish = battle.MiddleOfCheers ?? Math.Clamp(right ? Ahead : -Ahead, MathF.Min(0, foot.left - at), MathF.Max(0, foot.right - at));
        var enemies = battle.teamEnemy.Alives;
        for (var i = 0; i < enemies.Count; i++)
            if (Before(enemies[i].Position) is > 0 and < Sight) Show(enemies[i].Position, Room);
        if (battle.Thrown is { Thing.IsSame: true, Place: var burst } && Before(burst) > 0) Show(burst, Blast);
        return (wish, need);

        float Before(Vector3 place) => (place.X - hero.Position.X) * hero.faceInFloat;

        void Show(Vector3 place, float room)
        {
            var seen = StreetEye.At(0).HalfWidth(place.Z) - room;
            wish = Math.Clamp(wish, place.X - at - seen, place.X - at + seen);
        }
    }

    /// <summary>The same while a story has the picture.</summary>
    static (float Wish, float Need) InStory(KQBattleManager battle, KQShellHero hero, MivolConstraintFixedStepPrisoner foot)
    {
        var x = hero.Position.X;
        // The walls of the last fight don't keep him out of the picture that follows him.
        var need = foot.Enabled && foot.target == hero.display ? x - Math.Clamp(x, foot.left, foot.right) : 0;
        var behindFace = Talks(battle) && !hero.FaceRight && MathF.Abs(x - foot.Transform.Position.X - need) < Middle;
        return (battle.MiddleOfCheers ?? (behindFace ? -BesideFace : 0), need);
    }
}
