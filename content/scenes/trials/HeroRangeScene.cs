namespace Content.Scenes.Trials;

/// <summary>A hero in a street, with enemies that walk up, things to pick up and every weapon at a key: to feel what a hero is like.</summary>
static class HeroRangeScene
{
    const float Length = 60, Start = 16;

    public static void Build()
    {
        StreetParts.Street(new("sunset", 5, Length, "-car"));
        Make("Range", At(Start, 0, 3), With<HeroRange>(r => r.Length = Length));
    }
}
