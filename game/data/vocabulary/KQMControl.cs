public partial class KQMControl
{
    /// <summary>Reactions that a hit can force on its victim.</summary>
    public enum Type
    {
        none, faint, hurt, blowaway, repel, throwout, ballhurt, pull, scartter, shift,
    }
}
