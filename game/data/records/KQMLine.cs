/// <summary>
/// Holds a line with its condition and duration, and loads the portrait by file name whenever
/// IKQMLine.portrait is read.
/// </summary>
public class KQMLine : IKQMLine
{
    public static string PATHPortrait => "Portraits/";

    public string text { get; set; } = "";
    public string portrait = "";
    public string condition { get; set; } = "";
    public float duration { get; set; }

    Sprite? IKQMLine.portrait => ModelAssets.Load<Sprite>(PATHPortrait + portrait);
}
