using Category = KQModel.KQMStage.Category;

namespace Workbench;

/// <summary>What a command line calls the missions of the map, and who plays them.</summary>
static class Missions
{
    public const float Longest = 900;                                   // seconds

    public static readonly KQMHero.Name[] Heroes = [KQMHero.Name.Rizade, KQMHero.Name.Vizoro, KQMHero.Name.Vodi, KQMHero.Name.Videro];

    /// <summary>All without a word. The world has to run.</summary>
    public static IKQMStage[] Meant(IReadOnlyCollection<string> words) =>
        [.. Brivor.Instance.Model.stages.Where(stage => words.Count == 0 || words.Any(word => Means(word, stage)))];

    public static ArgumentException Unknown => new("no such mission: 1-9 is one, 2 a chapter, Suburbs a district, Challenge a kind");

    /// <summary>Challenges and ultras share a name on the map.</summary>
    public static string Name(IKQMStage stage) => stage.category is Category.Story or Category.Routine ? stage.nameInList : stage.id;

    static bool Means(string word, IKQMStage stage) =>
        word == Name(stage) || word == stage.category.ToString() || word == stage.nameInList.Split('-')[0] || word == stage.nameInList.TrimEnd([.. "0123456789"]);
}
