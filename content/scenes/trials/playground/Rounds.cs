namespace Content.Scenes.Trials.Playground;

/// <summary>Walks up and down the street, so that a crowd has somebody to follow.</summary>
sealed class Rounds : Component
{
    const float Speed = 2.4f, Way = 18;                             // metres a second, metres to each side

    float middle, side = 1;

    protected override void OnStart() => middle = Transform.Position.X;

    protected override void OnUpdate()
    {
        if ((Transform.Position.X - middle) * side > Way)
        {
            side = -side;
            EventLog.Write($"{Object.Name} turns at {Transform.Position.X:0.00}");
        }
        Get<Character>()!.Move(new Vector3(side * Speed, 0, MathF.Sin(Clock.Time * .7f)) * Clock.Delta + Physics.Gravity * Clock.Delta * Clock.Delta);
        Gait.Show(Object.GetBelow<Skeleton>()!, side, true, "whole_Run_EquipKatana", "whole_Idle_EquipKatana");
    }
}
