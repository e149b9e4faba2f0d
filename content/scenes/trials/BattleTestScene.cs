namespace Content.Scenes.Trials;

/// <summary>A battle from its first line to the way home, opened directly with the development profile: for whoever works on the interface.</summary>
static class BattleTestScene
{
    const float Length = 80, Start = 14;

    /// <summary>Metres from the ends of the street at which the camera stops.</summary>
    const float Edge = 9;

    static readonly BattleTestStage.Wave[] waves =
    [
        new(24, new(Minion.ZombieDidaDaZez, 4)),
        new(42, new(Minion.ZombieDidaDaZez_Rabid, 5)),
        new(60, new(Minion.ZombieOrvik, 4)),
    ];

    public static void Build() => _ = Build(story: true);

    /// <summary>Without the story.</summary>
    public static void BuildFight() => _ = Build(story: false);

    /// <summary>With somebody who must come through.</summary>
    public static void BuildEscort()
    {
        Transform Place(float x, float z) => Make($"To {x}", At(x, 0, z)).Transform;
        Build(story: false).Friend = Templates.Objectives.Caller("Escortee", Start + 3, 2, Place(30, 3), Place(48, 2), Place(66, 4));
    }

    static BattleTestStage Build(bool story)
    {
        StreetParts.Street(new("sunset", 11, Length, "-car"));
        return Make("Stage", At(Start, 0, 3), With<BattleTestStage>(s => (s.Story, s.Waves, s.Left, s.Right) = (story ? "1_2" : "", waves, Edge,
            Length - Edge))).Get<BattleTestStage>()!;
    }
}
