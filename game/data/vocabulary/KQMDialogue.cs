public partial struct KQMDialogue
{
    /// <summary>The side of the speaker's portrait.</summary>
    public enum Layout
    {
        Right, Left,
    }
}
