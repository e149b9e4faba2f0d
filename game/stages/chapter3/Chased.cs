/// <summary>Somebody who has nothing to do with the fight runs through it, with a troop on his heels.</summary>
public class Chased : Component
{
    /// <summary>Metres: ahead of the troop, beside the hero, and beyond him until nobody sees the runner any more; metres a second.</summary>
    const float Ahead = 1.5f, Beside = 1.6f, Beyond = 13, Speed = 6.5f;

    /// <summary>Seconds after which he may come again.</summary>
    const float Rest = 9;

    [SceneSet(Needed = true)] public Skeleton? Figure;

    float left, way, restedAt;

    /// <summary>From the troop past the hero and away. Not while he still runs or has just been here, nor from the middle of the picture.</summary>
    public void Through(Vector3 troop, Vector3 hero)
    {
        if (left > 0 || Clock.Time < restedAt || MathF.Abs(troop.X - hero.X) < Beyond / 2) return;
        way = MathF.Sign(hero.X - troop.X);
        var from = Ground.Nearest(troop with { X = troop.X + way * Ahead, Z = hero.Z + Beside });
        Transform.Position = from - new Vector3(0, Skeleton.FootLine, 0);
        left = MathF.Abs(hero.X - from.X) + Beyond;
        Object.SetActive(true);
        Figure!.FlipX = way < 0;
        Figure.Set(0, "whole_Run", true);
    }

    protected override void OnUpdate()
    {
        if (left <= 0) return;
        var step = Speed * Clock.Delta;
        Transform.Position += new Vector3(way * step, 0, 0);
        left -= step;
        if (left > 0) return;
        restedAt = Clock.Time + Rest;
        Object.SetActive(false);
    }
}
