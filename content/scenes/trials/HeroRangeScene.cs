using Content.Scenes.Stages;

namespace Content.Scenes.Trials;

/// <summary>A hero in a street, with enemies that walk up, things to break and to pick up, and every weapon at a key: to feel what a hero is like.</summary>
static class HeroRangeScene
{
    const float Length = 60, Start = 16;

    public static void Build()
    {
        new StageSet(new("sunset", 5, Length, "-car")).Finds("ball@26 gift@36 tank@46");
        Make("Range", At(Start, 0, 3), With<HeroRange>(r => r.Length = Length));
    }
}
