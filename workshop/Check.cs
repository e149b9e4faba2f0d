using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text.RegularExpressions;
using Art.Interface;
using Art.Sound;
using Art.Streets;
using Content;
using Content.Scenes.Stages;
using Content.Templates;
using Theatre.Figures;
using Theatre.Streets;

namespace Workbench;

/// <summary>Proves the content complete before anybody plays it.</summary>
public static partial class Check
{
    /// <returns>The number of faults.</returns>
    public static int Run()
    {
        var faults = Faults();
        foreach (var fault in faults) Console.WriteLine(fault);
        Console.WriteLine(faults.Count == 0 ? "The content is complete." : $"{faults.Count} faults");
        return faults.Count;
    }

    public static List<string> Faults()
    {
        World.Start();
        Settings.Open(null);
        var faults = new List<string>();
        Log.ListenWith((level, text) => { if (level >= LogLevel.Warning) faults.Add(Brief(text)); });
        Look(() => Catalogue.Effects.Faults);
        Look(() => new SoundStudio(Catalogue.Sounds, "").Check());
        foreach (var part in ArtCheck.Parts) Look(part);
        // Tables name what the texts hold, and all else is made from both: a mistake is told once, not by everything that meets it.
        if (faults.Count > 0) return [.. faults.Distinct()];
        Look(TableCheck.Complaints);
        Look(() => TableCheck.MissingAssets());
        Look(ArtCheck.Weapons);
        Look(UnknownDialogues);
        Look(() => Sheet.TableReader.Tables.SelectMany(table => TableCheck.NamesIn(table, "")).SelectMany(cell => LostMarks(cell.Name).Select(mark => $"{cell.Where}: {mark}")));
        if (faults.Count > 0) return [.. faults.Distinct()];

        foreach (var path in TemplateList.Names) Look(() => Resources.Load<SceneObject>(path) is { } template ? Seen(template) : [], $"template {path}: ");
        foreach (var district in District.All) Look(() => Painted(district.Name), $"district {district.Name}: ");
        var unused = Scripts();
        foreach (var scene in Scenes.Names)
            Look(() =>
            {
                Scenes.Open(scene);
                foreach (var script in World.Roots.SelectMany(root => root.AllBelow<KQStageManager>())) unused.Remove(script.GetType());
                return World.Roots.SelectMany(Seen);
            }, $"scene {scene}: ");
        Look(() => unused.Select(script => $"no scene plays {script.Name}: a line for its street is missing in content/scenes/stages, or the scene of its mission is misspelt in game/data/tables/Stage.tsv"));
        Look(() => Finds.All.Keys.Where(scene => !Scenes.Exists(scene)).Select(scene => $"content/scenes/stages/Finds.cs: there is no scene \"{scene}\""));
        Look(UnitCheck.Faults);
        return [.. faults.Distinct()];

        // What throws is a fault as well, and keeps nobody from finding the others.
        void Look(Func<IEnumerable<string>> found, string where = "")
        {
            try { foreach (var fault in found()) faults.Add(where + AtHome(fault)); }
            catch (Exception error) { faults.Add(where + (Mistake(error) is { } mistake ? AtHome(mistake.Message) : Brief(error.GetBaseException().ToString()))); }
        }
    }

    /// <summary>All that play a mission: not what others build on, nor the one for missions without a script.</summary>
    static HashSet<Type> Scripts()
    {
        var all = typeof(KQStageManager).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(KQStageManager))).ToArray();
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        return [.. all.Except(all.Select(type => type.BaseType!)).Where(type => !type.IsAbstract && type != typeof(KQStageAuto) && type.GetMethods(own).Length > 0)];
    }

    /// <summary>Who reads a text says which line it was; who asked for it knows no more.</summary>
    static FormatException? Mistake(Exception? error)
    {
        while (error is not (null or FormatException)) error = error.InnerException;
        return (FormatException?)error;
    }

    /// <summary>The texts are read beside the program; who mends them does it where they were written.</summary>
    static string AtHome(string fault) => fault.Replace(Cast.Main.Folder, "content/art");

    /// <summary>What happened, and the three innermost places of ours: the cause is often one further out.</summary>
    static string Brief(string error)
    {
        var places = Places().Matches(error).Take(3).Select(place => place.Groups[1].Value).ToArray();
        var what = AtHome(error.Split('\n')[0].Trim());
        return places.Length == 0 ? what : $"{what} ({string.Join(", from ", places)})";
    }

    [GeneratedRegex(@" in .*[/\\](\w+(?:\.\w+)*\.cs:line \d+)")]
    private static partial Regex Places();

    /// <summary>What was forgotten below that object, and pictures that nobody can draw on its labels and over its shops.</summary>
    static IEnumerable<string> Seen(SceneObject top) =>
    [
        .. SceneCheck.Faults(top),
        .. top.AllBelow<Label>().SelectMany(label => LostMarks(label.Text)),
        .. top.AllBelow<StreetView>().SelectMany(street => street.Plan!.Layout.Houses).Where(house => house.Sign is { Length: > 0 })
            .Select(house => Sign.Read(house.Sign!).Icon).Where(icon => PictureBook.Main.Sign(icon) == null).Select(icon => $"no shop can show \"{icon}\""),
    ];

    static IEnumerable<string> LostMarks(string text) => Marks().Matches(text).Select(mark => (Kind: mark.Groups[1].Value, Name: mark.Groups[2].Value))
        .Where(mark => mark.Kind == "color" ? !TextSetting.HasColour(mark.Name) : Resources.Load<Sprite>(mark.Name.Contains('/') ? mark.Name : "Sign/" + mark.Name) == null)
        .Select(mark => $"<{mark.Kind}={mark.Name}>: {SourceFields.Unknown(mark.Name, mark.Kind == "color" ? [] : PictureBook.Main.Signs)}");

    [GeneratedRegex("<(icon|color)=\"?([^>\"]+)\"?>")]
    private static partial Regex Marks();

    /// <summary>The column's caption, and talks that found no place.</summary>
    static readonly string[] unsaid = ["段落 d id", "3_7_1", "5_3_3"];

    /// <summary>Scripts name what is said as "2_7_1": every such word in the compiled game must be a dialogue, and each dialogue such a word.</summary>
    static IEnumerable<string> UnknownDialogues()
    {
        var known = TableCheck.NamesIn("StoryLine", "section").ToLookup(cell => cell.Name, cell => cell.Where);
        var said = unsaid.ToHashSet();
        using var file = new PEReader(File.OpenRead(typeof(KQStageManager).Assembly.Location));
        var reader = file.GetMetadataReader();
        for (var at = MetadataTokens.UserStringHandle(1); !at.IsNil; at = reader.GetNextHandle(at))
        {
            var word = reader.GetUserString(at);
            said.Add(word);
            if (Section().IsMatch(word) && !known.Contains(word)) yield return $"there is no dialogue \"{word}\"";
        }
        foreach (var section in known)
            if (!said.Contains(section.Key)) yield return $"{section.First()}: no script says \"{section.Key}\"";
    }

    [GeneratedRegex(@"^\d{1,2}_\d+(_\d+)*$")]
    private static partial Regex Section();

    /// <summary>A short street of that district is painted only to see what prevents it.</summary>
    static IEnumerable<string> Painted(string district)
    {
        _ = new Street(new StreetPlan(district, 1, 40), .25f);
        yield break;
    }
}
