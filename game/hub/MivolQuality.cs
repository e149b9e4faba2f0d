/// <summary>For buttons and wired scenes that choose how sharp the picture is.</summary>
public class MivolQuality : Component
{
    public void setQuality(int index) => Hub.Quality = (Brivor.QualityOptions)index;
    public void onChange(float index) { }
}
