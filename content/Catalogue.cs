using Content.Scenes;
using Content.Scenes.Stages;
using Content.Scenes.Trials;
using Content.Templates;
using Theatre.Effects;
using Theatre.Figures;
using Theatre.Sound;
using Theatre.Streets;

namespace Content;

/// <summary>Everything that the game loads by name. A new scene or template is one more line here.</summary>
public static class Catalogue
{
    [Kept("made from files that don't change while the game runs")] static bool registered;

    /// <summary>Where the texts lie that figures, effects, sounds and icons are made from.</summary>
    public static readonly string ArtFolder = Cast.Main.Folder;

    public static readonly SoundPaths SoundPaths = new("Audio", "Voice", "BGM", Anybody: "Citizen", "Story", " 狀態台詞");

    [Kept("read once")] static readonly Lazy<EffectBook> effects = new(() => new(File.ReadAllText(Path.Combine(ArtFolder, "effects", "effects.txt"))));
    [Kept("read once")] static readonly Lazy<SoundBook> sounds = new(() => new(Path.Combine(ArtFolder, "sound"), SoundPaths));

    public static EffectBook Effects => effects.Value;
    public static SoundBook Sounds => sounds.Value;

    /// <summary>The street where a mission plays.</summary>
    public static StreetPlan? StreetOf(string mission) => StageScenes.StreetOf(mission);

    /// <summary>The game starts with the first one. Missions are added from their table.</summary>
    static readonly (string Name, Action Build)[] scenes =
    [
        ("Start", StartScene.Build),
        ("MainTitleUI", Title),

        // For developers: "./workbench run NAME"
        ("Wardrobe", WardrobeScene.Build),
        ("TitleResult", TitleResultScene.Build),
        ("FirstTitle", FirstTitleScene.Build),
        ("Street", StreetScene.Build),
        ("Practice", PracticeScene.Build),
        ("Cover", CoverScene.Build),
        ("Victories", VictoriesScene.Build),
        ("Crowd", CrowdScene.Build),
        ("Paints", PaintScene.Build),
        ("WidgetGallery", WidgetGallery.Build),
        ("Arena", ArenaScene.Build),
        ("ArenaCrowd", ArenaScene.BuildCrowd),
        ("ArenaLives", ArenaScene.BuildLives),
        ("HeroRange", HeroRangeScene.Build),
        ("BossGallery", BossGallery.Build),
        ("Zoo", ZooScene.Build),
        ("Reactions", ReactionScene.Build),
        ("BattleTest", BattleTestScene.Build),
        ("BattleTestFight", BattleTestScene.BuildFight),
        ("BattleTestEscort", BattleTestScene.BuildEscort),
        ("BattleResult", BattleResultScene.Build),
    ];

    /// <summary>Call once, before the first world starts.</summary>
    public static void Register()
    {
        if (registered) return;
        registered = true;
        Physics.Provide(Layers.Plan);
        Pools.Provide(MivolPoolPoolKit.MIVOLPOOL);
        Particles.Provide(Effects);
        Wording.Provide(LabelWords.Of);
        Resources.AddSource((path, type) => type == typeof(AudioClip) ? Sounds.Find(path) : null);
        Resources.AddSource(PictureBook.Main.Answer);
        Resources.AddSource(PropPictures.Answer);
        Resources.AddSource(TemplateList.Find);
        Resources.AddSource((path, type) => type == typeof(SkeletonData) ? Figure(path) : null);

        foreach (var (name, build) in scenes) Engine.Scenes.Provide(name, build);
        StageScenes.Provide();
    }

    /// <summary>Whoever lives in the first title comes home to it.</summary>
    static void Title()
    {
        if (FirstTitleScene.Home) FirstTitleScene.Build();
        else MainTitleUI.Build();
    }

    /// <summary>Who or what moves, by path: "SkeletonAnimations/hero_Vodi", "Food/food_Donut".</summary>
    static SkeletonData? Figure(string path)
    {
        const string hero = "hero_";
        if (path.Split('/') is not [("SkeletonAnimations" or "Food"), var name]) return null;
        var role = Cast.Main.Role(name) ?? (name.StartsWith(hero, StringComparison.OrdinalIgnoreCase) ? Cast.Main.Role(name[hero.Length..]) : null);
        return role == null ? null : new(role.Id);
    }
}
