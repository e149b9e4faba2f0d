namespace KQModel;

public static class KQMStage
{
    /// <summary>What kind of mission a stage is.</summary>
    public enum Category
    {
        None, Story, Challenge, Routine, Ultra, Ladder,
    }
}
