/*
 * Halts or releases the path agent by distance and picks the clip from the crowd agent's real
 * velocity, so a figure still on the move isn't shown standing.
 */
namespace Content.Scenes.Trials.Playground;

/// <summary>Stands still once it is near enough, and goes on when it was left behind.</summary>
sealed class Follow : Component
{
    const float Close = 1.6f, Far = 2.6f;                           // metres

    [SceneSet] public Transform? Whom;

    PathAgent path = null!;
    CrowdAgent crowd = null!;
    Skeleton figure = null!;
    float speed;

    protected override void OnStart()
    {
        path = Get<PathAgent>()!;
        crowd = Get<CrowdAgent>()!;
        figure = Object.GetBelow<Skeleton>()!;
        // Remembered because halting overwrites the agent's speed with 0.
        speed = path.Speed;
    }

    protected override void OnUpdate()
    {
        var way = Whom!.Position - Transform.Position;
        var distance = way.Length();
        // Between 1.6 and 2.6 metres the speed stays as it was, which keeps a figure at the border
        // from stopping and starting all the time.
        if (distance < Close) path.Speed = 0;
        else if (distance > Far) path.Speed = speed;
        var pace = crowd.Velocity.Length();
        Gait.Show(figure, way.X, pace > .25f, pace > 2 ? "whole_Run" : "whole_Walk", "whole_Idle");
    }
}
