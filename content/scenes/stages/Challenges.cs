namespace Content.Scenes.Stages;

/// <summary>Challenges lead through five parts of a long street; the ultra stages need nothing but room.</summary>
static class Challenges
{
    /// <summary>Metres: a part, from its beginning to where the hero stops and to where the squad stands, and between two of a squad.</summary>
    const float Part = 21, ToHero = 3, ToSquad = 10, Between = 1.1f;
    const float Length = 150;

    /// <summary>Before each part but the first lie so many meals, the first so many metres before it.</summary>
    const int Meals = 3;

    /// <summary>The first challenge is tried in the plainest things.</summary>
    const int MealsOfTheFirst = 5;
    const float FirstMeal = 2;

    public static readonly Dictionary<string, StagePlan> Plans = new()
    {
        ["redRoutineChallenge"] = new(Red, Length, "-car", "shop=刻字先付款|名字先空著|skull@21", "boxes@17", "lion@25.4") { Dark = true },
        ["NightCityRoutineChallenge"] = new(Night, Length, "-car", "shop=坐著看票口|魔王專用席|eye@21", "speaker@17", "speaker@25.4"),
        ["SunSetRoutineChallenge"] = new(Sunset, Length, "-car", "shop=排隊代排社|前面還有十一位|clock@21", "bench@16.6", "cone@25", "cone@26"),
        ["redRoutineUltra"] = new(set => set.Script<KQRedRoutineStageUltra>(), null, "shop=影子小館|端盤子的不領薪水|bowl@21", "cauldron@17", "cauldron@25.4"),
        ["RoutineUltraDivuv"] = new(set => set.Script<KQRedRoutineStageUltraDivuv>(), null, "shop=骷髏髮型沙龍|剪到見骨|scissors@21", "skulls@17.4", "skulls@25"),
        ["UltraZiroruz"] = new(set => set.Script<KQRedRoutineStageUltraZiroruz>(), null, "shop=四手按摩院|一次按完不講話|fist@21", "deadtree@16.6", "tomb@25.4"),
    };

    /// <summary>Where a part begins. The first is where the battle begins.</summary>
    static float From(StageSet set, int part) => set.Start - 4 + part * Part;

    static void Ways(StageSet set, KQRoutineChallengeManager script, int meals = Meals)
    {
        for (var part = 1; part <= 4; part++)
            for (var i = 0; i < meals; i++) set.Meal(From(set, part) - FirstMeal + i * Between);
        script.Trigger = set.Ways(4, From(set, 0), Part, beforeEnd: 0);
        script.go = set.Places("Hero", [.. Enumerable.Range(1, 4).Select(part => From(set, part) + ToHero)]);
        script.Pos = set.Places("Camera", [.. Enumerable.Range(1, 4).Select(part => From(set, part) + ToSquad - 1)]);
    }

    static Transform[] Squad(StageSet set, int part, string name, int count, float aside = 0) =>
        set.Places(name, [.. Enumerable.Range(0, count).Select(i => From(set, part) + ToSquad + aside + (i - (count - 1) / 2f) * Between)]);

    static void Red(StageSet set) => set.Script<KQRedRoutineStageChallenge>(s =>
    {
        Ways(set, s);
        (s.SSaiste, s.Assasin, s.SChobby, s.SAssasin) = (Squad(set, 1, "Shadows", 5), Squad(set, 2, "Assassins", 4), Squad(set, 3, "Fat shadows", 3), Squad(set, 4, "Blades", 4));
        s.wall = Barrier(set, 2);
        s.lastground = Hidden(set, "Last ground", Enumerable.Range(0, 4).Select(i => set.Prop(i % 2 == 0 ? "tomb" : "tomb/cracked", From(set, 4) + 3 + i * 4.5f, StreetBack)));
    });

    static void Sunset(StageSet set) => set.Script<KQRoutineStageChallengeZiroruz>(s =>
    {
        Ways(set, s, MealsOfTheFirst);
        (s.Saiste, s.Katana, s.Chobby, s.Badass) = (Squad(set, 1, "Crowd", 11), Squad(set, 2, "Fat ones", 4), Squad(set, 3, "Spitters", 3), Squad(set, 4, "Brutes", 3));
        s.Guards = [Barrier(set, 1), Barrier(set, 2), Barrier(set, 4)];
        s.polices = set.Group("Police", set.Figure("PoliceDidaDaZez_pistol", From(set, 2) + 5, StreetBack, "whole_Idle").Transform,
            set.Figure("PoliceOrvik", From(set, 2) + 6.2f, StreetBack, "whole_Idle").Transform).Object;
    });

    static void Night(StageSet set) => set.Script<KQNightRoutineStageChallenge>(s =>
    {
        Ways(set, s);
        (s.E_Saiste, s.E_Katana, s.E_Chobby, s.E_Badass) = (Squad(set, 1, "Elite", 5), Squad(set, 2, "Chainsaws", 4), Squad(set, 3, "Spitters", 3), Squad(set, 4, "Gunners", 3));
        s.E_Skull = Squad(set, 4, "Skulls", 4, aside: 4);
        s.Guards = Barrier(set, 4);
        // He sits in the picture when the last part begins.
        s.Pos[3].Position = s.Pos[3].Position with { X = From(set, 4) + 12 };
        s.Divuv = StageSet.Copy("Shells/[boss_Divuv]", From(set, 4) + 17, shown: false).Get<BossDivuvPrefabLinker>();
    });

    const float StreetBack = 5.6f;                // metres into the depth

    /// <summary>Police barriers at the beginning of a part: they look as if nobody went back. Hidden until the script needs them.</summary>
    static SceneObject Barrier(StageSet set, int part) => Hidden(set, $"Barrier {part}", [set.Prop("obstacle", From(set, part) - 2, StreetBack)]);

    static SceneObject Hidden(StageSet set, string name, IEnumerable<SceneObject> parts)
    {
        var group = set.Group(name, parts.Select(part => part.Transform)).Object;
        group.SetActive(false);
        return group;
    }
}
