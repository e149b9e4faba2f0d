using Content.Scenes;
using Content.Scenes.Stages;
using Content.Templates;
using Engine.Effects;
using Engine.Sound;
using Engine.Streets;

namespace Content;

/// <summary>Everything that the game loads by name. A new scene or template is one more line here.</summary>
public static class Catalogue
{
    [Kept("made from files that don't change while the game runs")] static bool registered;

    /// <summary>Where the texts lie that figures, effects, sounds and icons are made from.</summary>
    public static readonly string ArtFolder = Path.Combine(AppContext.BaseDirectory, "art");

    [Kept("read once")] static readonly Lazy<EffectBook> effects = new(() => new(File.ReadAllText(Path.Combine(ArtFolder, "effects", "effects.txt"))));
    [Kept("read once")] static readonly Lazy<SoundBook> sounds = new(() => new(Path.Combine(ArtFolder, "sound")));

    public static EffectBook Effects => effects.Value;
    public static SoundBook Sounds => sounds.Value;

    /// <summary>The street where a mission plays.</summary>
    public static StreetPlan? StreetOf(string mission) => StageScenes.StreetOf(mission);

    /// <summary>Call once, before the first world starts.</summary>
    public static void Register()
    {
        if (registered) return;
        registered = true;
        Particles.Provide(Effects);
        Wording.Provide(LabelWords.Of);
        Resources.AddSource((path, type) => type == typeof(AudioClip) ? Sounds.Find(path) : null);
        Resources.AddSource(PictureBook.Main.Answer);
        Resources.AddSource(PropPictures.Answer);
        Resources.AddSource(TemplateList.Find);
        Resources.AddSource(Engine.Figures.Cast.Answer);

        Engine.Scenes.Provide("Start", StartScene.Build);
        Engine.Scenes.Provide("MainTitleUI", MainTitleUI.Build);
        Engine.Scenes.Provide("Wardrobe", WardrobeScene.Build);
        Engine.Scenes.Provide("TitleResult", TitleResultScene.Build);
        Engine.Scenes.Provide("FirstTitle", FirstTitleScene.Build);
        Engine.Scenes.Provide("Street", StreetScene.Build);
        Engine.Scenes.Provide("Practice", PracticeScene.Build);
        Engine.Scenes.Provide("Cover", CoverScene.Build);
        Engine.Scenes.Provide("Victories", VictoriesScene.Build);
        Engine.Scenes.Provide("Crowd", CrowdScene.Build);
        Engine.Scenes.Provide("Paints", PaintScene.Build);
        Engine.Scenes.Provide("WidgetGallery", WidgetGallery.Build);
        Engine.Scenes.Provide("Arena", ArenaScene.Build);
        Engine.Scenes.Provide("ArenaCrowd", ArenaScene.BuildCrowd);
        Engine.Scenes.Provide("ArenaLives", ArenaScene.BuildLives);
        Engine.Scenes.Provide("HeroRange", HeroRangeScene.Build);
        Engine.Scenes.Provide("BossGallery", BossGallery.Build);
        Engine.Scenes.Provide("Zoo", ZooScene.Build);
        Engine.Scenes.Provide("Reactions", ReactionScene.Build);
        Engine.Scenes.Provide("BattleTest", BattleTestScene.Build);
        Engine.Scenes.Provide("BattleTestFight", BattleTestScene.BuildFight);
        Engine.Scenes.Provide("BattleTestEscort", BattleTestScene.BuildEscort);
        StageScenes.Provide();
        Engine.Scenes.Provide("BattleResult", BattleResultScene.Build);
    }
}
