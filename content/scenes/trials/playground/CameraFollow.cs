namespace Content.Scenes.Trials.Playground;

/// <summary>Keeps its object near another one, softly.</summary>
[TakesTurn(Engine.Turn.Camera)]
sealed class CameraFollow : Component
{
    const float Share = .08f;                                       // of the way, each tick
    const float Margin = 8;                                         // metres from the end of the street that stay out of sight

    [SceneSet] public Transform? Target;
    [SceneSet] public float Length = 150;

    protected override void OnUpdate()
    {
        var at = Transform.Position;
        at.X += (Math.Clamp(Target!.Position.X, Margin, Length - Margin) - at.X) * Share;
        Transform.Position = at;
    }
}
