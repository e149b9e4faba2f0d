using Theatre.Streets;
using Sheet;

namespace Content.Scenes.Stages;

/// <summary>
/// A scene for every mission of the table. The street follows from the mission's district and map; a line in one of the
/// lists below gives it a script and the places that the script names. The others are fought by rule.
/// </summary>
static class StageScenes
{
    /// <summary>Metres: enough for five fights with a walk after each.</summary>
    const float UsualLength = 124;

    /// <summary>Commissions come early, and their enemies have all of their health: fewer strong waves.</summary>
    static readonly Curve commissions = new(new CurveKey(0, 0), new CurveKey(.5f, .5f), new CurveKey(.6f, .2f), new CurveKey(1, .75f));

    static readonly Dictionary<string, StagePlan> plans = new(
    [
        .. ChapterOne.Plans,
        .. SunsetRoutines.Plans,
        .. NightRoutines.Plans,
        .. RedRoutines.Plans,
        .. Challenges.Plans,
        .. SpecialStages.Plans,
        .. NightStory.Plans,
        .. RedStory.Plans,
        .. GreenStory.Plans,
        .. HellStory.Plans,
    ]);

    public static void Provide()
    {
        foreach (var row in Sheet.Stage.Instance.Rows) Engine.Scenes.Provide(row._scene, () => Build(row));
        foreach (var (scene, plan) in plans)
            if (plan.District != "") Engine.Scenes.Provide(scene, () => Dress(plan, plan.District, scene));
    }

    static void Build(StageRow row)
    {
        // Opened directly, the scene's own mission is the one to play.
        if (Brivor.Instance.DevelopMode && Brivor.Instance.StageData.scene != row._scene) Brivor.Instance.Mission.Stage = row.Id;
        var plan = plans.GetValueOrDefault(row._scene) ?? new(set => set.Script<KQStageAuto>());
        Dress(plan, District(row), row._scene, row._type == nameof(KQModel.KQMStage.Category.Routine) ? commissions : null).Offerings();
    }

    static StageSet Dress(StagePlan plan, string district, string scene, Curve? strength = null)
    {
        var set = new StageSet(Street(plan, district, scene)) { Dark = plan.Dark, Strength = strength };
        plan.Dress(set);
        if (Finds.All.TryGetValue(scene, out var finds)) set.Finds(finds);
        return set;
    }

    static StreetPlan Street(StagePlan plan, string district, string scene) => new(district, Map(scene), plan.Length ?? UsualLength, plan.Wishes);

    /// <summary>The street of a mission, before anybody goes there.</summary>
    internal static StreetPlan? StreetOf(string mission) => Sheet.Stage.Instance.Rows.FirstOrDefault(row => row.Id == mission) is not { } row ? null
        : Street(plans.GetValueOrDefault(row._scene) ?? new(_ => { }), District(row), row._scene);

    static string District(StageRow row) => Theatre.Streets.District.All.FirstOrDefault(d => d.Map == row._picbg)?.Name ?? "sunset";

    /// <summary>Missions on the same map play in the same street: "mapSunset6_story02" on the sixth.</summary>
    static int Map(string scene)
    {
        var map = scene.StartsWith("map", StringComparison.Ordinal) ? scene.Split('_')[0] : scene;
        return map.Aggregate(7, (seed, letter) => (seed * 31 + letter) % 9973);
    }
}

/// <summary>What stands in the street of a stage. <see cref="Wishes"/> are those of <see cref="Theatre.Streets.StreetPlan"/>.</summary>
sealed record StagePlan(Action<StageSet> Dress, float? Length = null, params string[] Wishes)
{
    /// <summary>For scenes that no mission leads to. They can be opened directly.</summary>
    public string District { get; init; } = "";

    /// <summary>It plays at night, whatever the district.</summary>
    public bool Dark { get; init; }
}
