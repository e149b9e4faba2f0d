/// <summary>A hit reaction that an attack asks for.</summary>
public class KQMControl(KQMControl.Type type, float time, float probability)
{
    /// <summary>Reactions that a hit can force on its victim.</summary>
    public enum Type
    {
        none, faint, hurt, blowaway, repel, throwout, ballhurt, pull, scartter, shift,
    }

    public Type type { get; set; } = type;
    public float time { get; set; } = time;
    public float Probability { get; set; } = probability;
}
