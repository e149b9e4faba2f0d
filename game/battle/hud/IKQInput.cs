/// <summary>What the interface tells of the player's hands.</summary>
public interface IKQInput
{
    IKQInputStick? attack { get; }
    IKQInputStick move { get; }
    bool attackInputEnabled { get; set; }
}

public interface IKQInputStick
{
    /// <summary>1 is the stick's radius; a finger that is further away gives more.</summary>
    Vector2 axis { get; }
}
