namespace Theatre;

/// <summary>The place from which every street is seen, and for which it is painted: 1.8 m in the middle of the strip are 200 lines.</summary>
public static class StreetEye
{
    public const float Height = 2.5f, Back = 6.72f;                 // metres above the ground, and before z = 0

    public static Lens At(float x) => new(new(x, Height, -Back));
}
