/// <summary>A hit reaction that an attack asks for.</summary>
public partial class KQMControl(KQMControl.Type type, float time, float probability)
{
    public Type type { get; set; } = type;
    public float time { get; set; } = time;
    public float Probability { get; set; } = probability;
}
