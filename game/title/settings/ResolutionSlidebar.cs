/// <summary>Chooses the size of the screen in steps.</summary>
public class ResolutionSlidebar : Component
{
    /// <summary>
    /// Both steps have the proportions of the smallest size, so the picture stays 16:9: step 0
    /// gives 800x450, step 3 gives 1280x720.
    /// </summary>
    const int SmallestWidth = 800, SmallestHeight = 450, WidthStep = 160, HeightStep = 90;

    [SceneSet] public Label? res, res1;
    [SceneSet] public Button? apply;
    [SceneSet] public int w = SmallestWidth, h = SmallestHeight;

    /// <summary>
    /// Only notes and shows the size; the screen changes in ApplyRes.
    /// </summary>
    public void Resolution(float v)
    {
        Log.Info("Slide");
        (w, h) = (WidthStep * (int)v + SmallestWidth, HeightStep * (int)v + SmallestHeight);
        res?.Text = $"{w}x{h}";
    }

    public void ApplyRes()
    {
        App.SetResolution(w, h, fullScreen: true);
        res1?.Text = $"Now Resolution:{w}x{h}";
    }
}
